/*
 * Lets the player look at the possible grand prizes of one pack and settle on one. The prizes come
 * from the pack's row in the table and fill a scrolling line of cells. Tapping a cell records the
 * choice, moves the frame there and shows the prize on the stage. Nothing is sent until the player
 * confirms, and then the window closes without waiting for an answer.
 */
import { T_GBShow_Table } from '../../config/equipment';
import { T_Jszx_Shop_Table } from '../../config/events';
import { ALL } from '../../core/kit';
import { cross, panel, type Theme, wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { PanelView } from '../../core/screens/PanelView';
import { itemName } from '../../core/text/itemName';
import { UIBase } from '../../core/UIBase';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { Rows } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { Figure } from '../parts/Figure';
import { OfferPiece } from '../parts/OfferPiece';

const THEME: Theme = 'national';
const LINE = { width: 940, height: 138 };
const CELL = { width: 138, height: 134 };
const GAP = 10;
const STAGE = { width: 560, height: 300 };

const { carved, words, well, bar, barOn, button } = wearing(THEME);

const CellSkin = group(CELL, bar(ALL)).with({
  selectImg: barOn(ALL),
  iconBmp: picture('', { x: CELL.width / 2, y: 54, middle: true }),
  nameLab: words('', { centerX: 0, y: 100, size: 24 }),
});
class PrizeCell extends skinned(CellSkin) {
  private readonly press = new UIWrap(this, false, 2);
  private readonly tip = new IconLongPress(this);
  itemId = 0;

  constructor(choose: (itemId: number) => void) {
    super();
    // The id is read at the time of the tap, so the cell may be given another prize without a new
    // handler.
    this.press.onClick = () => choose(this.itemId);
  }
  setData(itemId: number): void {
    this.itemId = itemId;
    this.tip.setTips(itemId);
    fitIcon(this.iconBmp, itemId, 88);
    this.nameLab.text = itemName(itemId);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

const ChooseSkin = panel(
  '选择大奖',
  1010,
  620,
  {
    stageGroup: well({ centerX: 0, y: 70, ...STAGE }).with({
      nameLab: carved('', 28, { centerX: 0, bottom: 12, outlineWidth: 4 }),
    }),
    list: scroller({ centerX: 0, y: 382, ...LINE }).with({ itemGroup: group() }),
    choosBtn: button('确定', { x: 505, y: 566, width: 230, height: 74 }),
    closeBtn: cross,
  },
  THEME,
);
class ChooseUI extends skinned(ChooseSkin, UIBase) {}

/** Lets the buyer of a pack choose its grand prize. */
export class GqjsChooseView extends PanelView<ChooseUI> {
  /**
   * Undefined when the table has no such card. The window then opens with an empty line and no
   * choice made.
   */
  private readonly good;
  private readonly piece = new OfferPiece({ x: STAGE.width / 2, y: 140 }, 0.76);
  /** Fireworks, and what the prize stands on. */
  private readonly figures = [
    new Figure({ art: 'gqsj', enters: '', rests: 'idle_02', x: STAGE.width / 2, y: 140 }),
    new Figure({ art: 'gqsj', enters: '', rests: 'idle_05', x: STAGE.width / 2, y: 112, scale: 0.9 }),
  ];
  /**
   * There is a single frame for all cells, and it travels to the one that is picked.
   */
  private readonly frame = new Figure({
    art: 'gqsj',
    enters: '',
    rests: 'idle_06',
    x: CELL.width / 2,
    y: CELL.height / 2,
  });
  private cells: readonly PrizeCell[] = [];
  private picked = 0;

  constructor(cardId: number) {
    super();
    this.good = T_Jszx_Shop_Table.getVoByKey(cardId);
  }
  initView(): void {
    const ui = this.open(new ChooseUI());
    const prizes = this.good?.exaward ?? [];
    const [sky, foot] = this.figures;
    // All three go in at index 1, so the later ones push the earlier ones up. From below the order
    // is sky, foot, prize and then the name, with whatever is at 0 behind them.
    ui.stageGroup.addChildAt(this.piece, 1);
    ui.stageGroup.addChildAt(foot, 1);
    ui.stageGroup.addChildAt(sky, 1);
    const line = new Rows(
      ui.itemGroup,
      (i) => ({ x: (CELL.width + GAP) * i }),
      () => new PrizeCell((itemId) => this.pick(itemId)),
    );
    // Kept before the first pick, because picking goes through these cells to mark them.
    this.cells = line.show(prizes);
    ui.bindUIClick(ui.choosBtn, () => this.confirm());
    // The first prize is chosen from the start, so confirming at once sends a real item.
    if (prizes.length) this.pick(prizes[0]);
  }
  private pick(itemId: number): void {
    this.picked = itemId;
    for (const cell of this.cells) {
      cell.selectImg.visible = cell.itemId === itemId;
      // Adding the frame to a cell takes it out of the one before, so no old frame has to be
      // removed.
      if (cell.selectImg.visible) cell.addChild(this.frame);
    }
    // Weapons' spirits float.
    this.figures[1].visible = !T_GBShow_Table.getVoByKey(itemId);
    this.ui.nameLab.text = itemName(itemId);
    this.piece.present(itemId);
  }
  /** The choice holds for both currencies. */
  private confirm(): void {
    const { shopidc = 0, shopidp = 0 } = this.good ?? {};
    // The pack has one shop id for coins and one for the other currency. Both get the same prize,
    // so it doesn't matter in which room the pack is bought later.
    for (const shopId of [shopidc, shopidp]) {
      NetManager.send(new AppMsg.YearZxShopReq({ shopId, zxId: this.picked }), Id.YearZxShopReq);
    }
    this.closeView();
  }
  override destroy(): void {
    this.piece.destroy();
    // The frame has no parent until something is picked, so destroying the window's tree alone
    // could miss it.
    for (const figure of [...this.figures, this.frame]) figure.destroy();
    super.destroy();
  }
}
