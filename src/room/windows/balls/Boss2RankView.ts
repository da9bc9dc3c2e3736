/*
 * Shows two ranking boards side by side, one for recycled balls and one for calls. The owner runs
 * checkRank to make both ask for their lists, and passes the answers to showRankData.
 */
import { T_BG3Rank_Table } from '../../../config/awards';
import { carved } from '../../../core/kit';
import { group, own, skinned } from '../../../engine/skin';
import type { AppMsg } from '../../../proto';
import { BracketBoard } from '../BracketBoard';

export const [RECYCLED, CALLED] = [4, 5];
/**
 * The page parameter picks the prize bands from the table; the option named page is 5 for both
 * boards.
 */
const board = (type: number, page: number) =>
  new BracketBoard({ type, bands: T_BG3Rank_Table.getVoByType(page) ?? [], places: 1000, page: 5, hint: true });
const BOARD = { y: 186, width: 560, height: 460 };

const Boss2RankSkin = group({ width: 1280, height: 720 }).with({
  title1: carved('龙珠回收榜', 32, { x: 340, y: 164, middle: true }),
  title2: carved('悬赏排行', 32, { x: 940, y: 164, middle: true }),
  board1: own(() => board(RECYCLED, 1), { ...BOARD, x: 60 }),
  board2: own(() => board(CALLED, 2), { ...BOARD, x: 660 }),
});
/** Who hands in the most balls today, and whose dragons are the greatest. */
export class Boss2RankView extends skinned(Boss2RankSkin) {
  private get boards(): BracketBoard[] {
    return [this.board1, this.board2];
  }
  checkRank(): void {
    for (const one of this.boards) one.ask();
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    // The answer isn't sorted by type here: both boards get it.
    for (const one of this.boards) one.show(answer);
  }
}
