/*
 * Sells packs under one tab for each price, with three steps that are bought in order. The
 * server's reply fills `times`, the purchases by pack id; `offered` derives the tabs from it, and
 * `show` paints the rows and the button for the tab at `at`. The first `open` asks the server,
 * later ones only put the tabs back. `renew` asks again and keeps the chosen pack, and `buy` takes
 * the shop id from the same state.
 */
import { T_Every2_Table } from '../../config/offers';
import { paid } from '../../config/packs';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { buyer } from '../../core/session/bonus';
import { getShop } from '../../core/session/purchases';
import { AwardRow } from '../../core/ui/AwardRow';
import { Buttons } from '../../core/ui/Buttons';
import { popTips } from '../../core/ui/tips';
import { setUsable } from '../../core/ui/usable';
import { group, own, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { lightUp } from '../parts/lights';
import { themeTile } from '../parts/themeTile';
import { type ShowTabs, THEME } from './theme';

const STEPS = ['首次购买', '第二次购买', '第三次购买'];
const [LINE, HEIGHT] = [118, 110];
const { carved, caption, words, bar, barOn, ink, button } = wearing(THEME);
const Tile = themeTile(THEME, 88);

const StepSkin = group({ width: PAGE.width, height: HEIGHT }).with({
  maskBmp: bar(ALL),
  dengBmp: barOn(ALL),
  nameLab: words('', { x: 36, centerY: -14, size: 27, bold: true }),
  nameOnLab: ink('', { x: 36, centerY: -14, size: 27, bold: true }),
  stateLab: words('', { x: 36, centerY: 22, size: 22 }),
  stateOnLab: ink('', { x: 36, centerY: 22, size: 22 }),
  awardGroup: own(() => new AwardRow(104, () => new Tile()), { x: 260, y: 11 }),
});
/** One of the three packs of a price. */
class StepRow extends skinned(StepSkin) {
  constructor(private readonly step: number) {
    super();
    this.nameLab.text = this.nameOnLab.text = STEPS[step];
  }
  setData(shopId: number, times: number): void {
    // Steps count from 0 and `times` is how many were bought, so the two meet at the step on sale.
    // With `times` 1, row 0 is bought, row 1 can be bought and row 2 waits.
    const isNext = times === this.step;
    this.dengBmp.visible = this.nameOnLab.visible = this.stateOnLab.visible = isNext;
    this.maskBmp.visible = this.nameLab.visible = this.stateLab.visible = !isNext;
    this.stateLab.text = times > this.step ? '已购买' : '购买上一档后开启';
    this.stateOnLab.text = '可购买';
    this.awardGroup.alpha = times > this.step ? 0.45 : 1;
    this.awardGroup.show(paid(shopId, buyer()).map(({ itemId, count, time }) => ({ itemId, count, expried: time })));
  }
}

const ChainSkin = group(PAGE).with({
  stepGroup: group(),
  emptyGroup: group(ALL).with({ emptyLab: carved('今日礼包已全部售出', 30, { centerX: 0, centerY: -30 }) }),
  buyBtn: button('', { x: PAGE.width / 2, y: 404, width: 290, height: 82 }).with({
    priceLab: caption('', 30),
  }),
});

/** Six prices, each with three packs that are sold in order. */
export class ChainPage extends skinned(ChainSkin) {
  private readonly buttons = new Buttons();
  private readonly light = lightUp(this.buyBtn, 'every_sg');
  private readonly rows = STEPS.map((_, step) => {
    const row = new StepRow(step);
    row.y = LINE * step;
    return this.stepGroup.addChild(row);
  });
  private times = new Map<number, number>();
  /**
   * Stays -1 until the first reply; `open` and `renew` read that as nothing loaded yet.
   */
  private at = -1;
  /** The packs come again: what was chosen stays so. */
  private isBack = false;

  constructor(private readonly showTabs: ShowTabs) {
    super();
    this.buttons.bind(this.buyBtn, this.buy, this, []);
    this.emptyGroup.visible = false;
  }
  private get offered() {
    // A count of -1 takes a pack off the list, while a pack the reply doesn't mention stays on it
    // with no purchases.
    return T_Every2_Table.getAllVo().filter(({ id }) => this.times.get(id) !== -1);
  }
  /** It comes up: the server tells of every purchase by itself. */
  open(): void {
    if (this.at >= 0) this.putTabs();
    else this.ask();
  }
  private ask(): void {
    NetManager.send(new AppMsg.EveryGiftReq({ type: 2 }), Id.EveryGiftReq);
  }
  renew(): void {
    // Before the first reply there is nothing to bring up to date, and `open` does the asking.
    this.isBack = this.at >= 0;
    if (this.isBack) this.ask();
  }
  setData({ everyitems, giftid }: AppMsg.EveryGiftRes): void {
    // Must be read before `times` is replaced: `offered` depends on it, and the old index could
    // then point at another pack. Without a choice to keep, the pack after `giftid` is wanted, so
    // 2 leads to id 3.
    const wanted = this.isBack ? this.offered[this.at]?.id : giftid + 1;
    this.isBack = false;
    this.times = new Map(everyitems.map(({ id, times }) => [id, times]));
    const { offered } = this;
    this.emptyGroup.visible = !offered.length;
    this.stepGroup.visible = offered.length > 0;
    const chosen = offered.findIndex(({ id }) => id === wanted);
    // If the wanted pack is no longer offered, the search gives -1 and the first tab is taken.
    this.show(Math.max(0, chosen));
    // The window's tabs are shared with the other page, so a reply that comes while this one is
    // hidden must not write them.
    if (this.parent) this.putTabs();
  }
  private putTabs(): void {
    const names = this.offered.map(({ price }) => `每日${price}元`);
    this.showTabs(names, this.at, (at) => this.show(at));
  }
  private show(at: number): void {
    // Set even when nothing is offered, so that an empty reply counts as loaded too.
    this.at = at;
    const pack = this.offered[at];
    if (!pack) return;
    const times = this.times.get(pack.id) ?? 0;
    this.rows.forEach((row, step) => {
      row.setData(pack.shopid[step], times);
    });
    const isOver = times >= STEPS.length;
    this.priceLab.text = isOver ? '今日已售完' : `${pack.price}元购买`;
    setUsable(this.buyBtn, !isOver);
    this.light.visible = !isOver;
  }
  private buy(): void {
    const pack = this.offered[this.at];
    // The number already bought is also the index of the next step: after one purchase,
    // `shopid[1]` is bought.
    if (pack) getShop(pack.shopid[this.times.get(pack.id) ?? 0]);
    else popTips('你太厉害了，都被你买光了~');
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    super.destroy({ children: true });
  }
}
