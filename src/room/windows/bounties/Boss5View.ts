/*
 * Puts two ranking boards side by side in one window, each built by the same helper from its own
 * board type and group of award rows. When the panel opens, both boards are asked for their data.
 * The mediator passes a GetRankDataRes on to the view, which hands it to both boards without
 * looking at its type, so telling the answers apart is left to them.
 */
import { T_BG5Rank_Table } from '../../../config/awards';
import { carved, cross, panel } from '../../../core/kit';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { UIBase } from '../../../core/UIBase';
import { own, skinned } from '../../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { BracketBoard } from '../BracketBoard';

/**
 * A group that the award table does not know gives an empty list of bands.
 */
const board = (type: number, group: number) =>
  new BracketBoard({ type, bands: T_BG5Rank_Table.getVoByType(group) ?? [], places: 1000, page: 5, hint: true });
const BOARD = { y: 118, width: 540, height: 444 };

const Boss5UISkin = panel('首领猎榜', 1180, 590, {
  title1: carved('海王争霸榜', 28, { x: 308, y: 94, middle: true }),
  title2: carved('最强捕获榜', 28, { x: 872, y: 94, middle: true }),
  board1: own(() => board(6, 1), { ...BOARD, x: 38 }),
  board2: own(() => board(7, 2), { ...BOARD, x: 602 }),
  closeBtn: cross,
});
class Boss5ViewUI extends skinned(Boss5UISkin, UIBase) {}

/** Who wins most from the bosses of the deep ponds, and who has caught the greatest one. */
export class Boss5View extends PanelView<Boss5ViewUI> {
  initView(): void {
    this.open(new Boss5ViewUI());
    for (const one of this.boards) one.ask();
  }
  private get boards(): BracketBoard[] {
    return [this.ui.board1, this.ui.board2];
  }
  showRankData(answer: AppMsg.GetRankDataRes): void {
    for (const one of this.boards) one.show(answer);
  }
  /**
   * The boards are reached through the ui, so they go before the base class takes the panel down.
   */
  override destroy(): void {
    for (const one of this.boards) one.destroy();
    super.destroy();
  }
}
export class Boss5Mediator extends PanelMediator<Boss5View> {
  constructor(view: Boss5View) {
    super(view, 'Boss5Mediator');
    this.hear(Id.GetRankDataRes, (answer) => view.showRankData(answer));
  }
}
