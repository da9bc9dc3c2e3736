/*
 * Lays out the weekly ranking page around a `BracketBoard` whose bands come from
 * `T_LJL_Rank_Table`. The board asks for its data as the page is built, and the answer is handed
 * in later through `showRankData`.
 */
import { T_LJL_Rank_Table } from '../../../config/awards';
import { carved, words } from '../../../core/kit';
import { group, own, skinned } from '../../../engine/skin';
import type { AppMsg } from '../../../proto';
import { BracketBoard } from '../BracketBoard';
import { DEEP } from './pills';

const newBoard = () =>
  new BracketBoard({ type: 18, bands: T_LJL_Rank_Table.getAllVo(), places: 500, page: 6, named: true });
const Tab2Skin = group({ width: 1280, height: 720 }).with({
  titleLab: carved('总丹气榜', 32, { x: 650, y: 94 }),
  descLab: words('', { x: 790, y: 100, size: 20, outline: DEEP }),
  board: own(newBoard, { x: 640, y: 144, width: 600, height: 510 }),
});

/** The week's greatest alchemists. */
export class LjlTab2View extends skinned(Tab2Skin) {
  constructor() {
    super();
    this.descLab.runs = [
      { text: '每周一', color: 0xffffff },
      { text: '0点', color: 0xfadf50 },
      { text: '发奖，每5分钟刷新1次', color: 0xffffff },
    ];
    // Runs once per page; `LjlView` keeps the page between tab changes, so returning to it doesn't
    // come through here again.
    this.board.ask();
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    this.board.show(answer);
  }
}
