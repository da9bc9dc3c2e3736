/*
 * Shows the player's beginner pack on a board and, beside it, a panel with the summed rewards of
 * the guns still ahead. The rewards are worked out once, as the window is made, and decide the
 * layout: without them the board takes the full width and the panel stays hidden. bought() redraws
 * only the board, and leaving sends a notification for the shop check.
 */
import { T_Gun_Table, T_GunLvUp_Table } from '../../config/guns';
import { packOf, pairsOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { Queue } from '../../core/screens/queues';
import { um } from '../../core/session/player';
import { ItemUtils } from '../../core/ui/ItemUtils';
import { group, skinned } from '../../engine/skin';
import { OfferBoard } from './OfferBoard';
import { type PackUI, PackWindow, WHOLE } from './PackWindow';

const THEME = 'gun';
const [CELL, STEP, COLUMNS] = [90, 100, 3];
const SIDE = 336;
const GOLD_SHELF = 0;
/** The gun that the window promises, as its shots cost. */
const PROMISED = 10_000_000;

const FIGURE = { art: 'zspb', enters: 'span1', rests: 'idle1' };
/** Prices that are said aloud. */
const TINY = [1, 3, 6];

const { bar, carved } = wearing(THEME);
const GainsSkin = group({ x: WHOLE.width - SIDE, width: SIDE, height: WHOLE.height }, bar(ALL)).with({
  rateLab: carved('', 24, { centerX: 0, y: 18 }),
  firstGroup: group({ centerX: 0, y: 70 }),
});
class Gains extends skinned(GainsSkin) {}

/** All that guns from one up to another bring with them. */
const gainsOf = (from: number, to: number): [itemId: number, count: number][] => {
  // Keyed by item, so the same item from several guns ends up as one entry with the counts added.
  const sums = new Map<number, number>();
  const add = (itemId: number, count: number): void => void sums.set(itemId, (sums.get(itemId) ?? 0) + count);
  for (const { id, upgradeOrForgeAward } of T_Gun_Table.getAllVo()) {
    // This table pays for the gun that is left behind, so from counts and to doesn't. Going from 3
    // to 5 takes rows 3 and 4.
    if (id >= from && id < to) for (const pair of pairsOf(upgradeOrForgeAward)) add(...pair);
  }
  for (const { gunId, award } of T_GunLvUp_Table.getAllVo()) {
    // Here the gun that is reached pays, so the bounds are the other way round: from 3 to 5 takes
    // rows 4 and 5. When from is at or past to, neither loop adds anything.
    if (gunId > from && gunId <= to) for (const { itemId, count } of award) add(itemId, count);
  }
  return [...sums].sort(([a], [b]) => a - b);
};

/** A pack for next to nothing that leads beginners to a great gun, and what waits on the way there. */
export class ZeroGiftView extends PackWindow {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly shopId = um().getZeroGiftId();
  /** Great guns have nothing more to win on that way. */
  private readonly won = gainsOf(um().getMaxGunID(), CONFIG.zeroGunRate);
  /**
   * Fields are set in the order they are written, so won must stay above this one, which reads its
   * length. The 10 is the gap between board and panel.
   */
  private readonly board = new OfferBoard(
    THEME,
    this.won.length ? { width: WHOLE.width - SIDE - 10, height: WHOLE.height } : WHOLE,
  );
  private readonly gains = new Gains();

  constructor() {
    super({ theme: THEME, title: '升炮礼包' });
  }
  protected fill(ui: PackUI): void {
    const { board, gains } = this;
    ui.wholeGroup.addChild(board, gains);
    gains.rateLab.text = `升至${CONFIG.expandGunRate(PROMISED)}倍炮可得`;
    gains.visible = this.won.length > 0;
    for (const [i, [itemId, count]] of this.won.entries()) {
      const cell = ItemUtils.getItemUI(itemId, count);
      cell.setSize(CELL);
      // Rows of three, with 10 between cells of 90: entry 4 lands in column 1 of row 1, at 100,
      // 100.
      cell.position.set(STEP * (i % COLUMNS), STEP * Math.floor(i / COLUMNS));
      gains.firstGroup.addChild(cell);
    }
    this.bought();
    TweenTools.shakeBubble(board.markGroup);
  }
  protected override bought(): void {
    const isSold = um().getLbBoughtById(this.shopId);
    const price = packOf(this.shopId)?.price[1] ?? 0;
    // An unknown pack has price 0, which isn't in TINY, and so gets no mark.
    const mark = TINY.includes(price) ? `仅需${price}元` : '';
    this.board.show({ shopId: this.shopId, isSold, mark, limit: isSold ? '已购买' : '仅限购买一次', figure: FIGURE });
  }
  protected override leave(): void {
    super.leave();
    _Notification_.send(NotifyEnum.CHECK_DELAY_SHOP, GOLD_SHELF);
  }
  override destroy(): void {
    // The cells came from ItemUtils and go back through it first, before the panel destroys the
    // children it still has.
    ItemUtils.destoryByParent(this.gains.firstGroup);
    this.gains.destroy({ children: true });
    // The shaking has to stop while the group it moves still exists, so this comes before the
    // board is destroyed.
    TweenTools.clearTween(this.board.markGroup);
    this.board.destroy();
    super.destroy();
  }
}
