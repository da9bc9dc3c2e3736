import { T_Shop_Table } from '../../config/general';
import { type T_Every1, T_Every1_Table } from '../../config/offers';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { Buttons } from '../../core/ui/Buttons';
import { askPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { fitText } from '../../core/ui/fitText';
import { IconLongPress } from '../../core/ui/LongPress';
import { Copies } from '../../core/ui/Rows';
import { setUsable } from '../../core/ui/usable';
import type { Armature } from '../../engine/armature/Armature';
import { group, picture, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { PAGE } from '../parts/EventWindow';
import { lightUp } from '../parts/lights';
import { BallPicker } from './BallPicker';
import { TreasureOpening } from './TreasureOpening';
import { BALL, type ShowTabs, THEME } from './theme';

const STAGE = 300;
const CELL = { width: 176, height: 132 };
const GAP = 8;
const COLUMNS = 3;
/** The chest of the first treasure is called `1_close`. */
const FIRST = 89;

const { carved, words, bar, well, cell, button } = wearing(THEME);

const RangeSkin = group(CELL, bar(ALL)).with({
  cellGroup: cell({ centerX: 0, y: 8, width: 84, height: 84 }),
  iconBmp: picture('', { x: CELL.width / 2, y: 50, middle: true }),
  awardLab: words('', { centerX: 0, y: 97 }),
});
/** A reward with the least and the most that may come of it. */
class RangeCell extends skinned(RangeSkin) {
  private readonly tip = new IconLongPress(this);

  setData(itemId: number, least: number, most: number): void {
    this.tip.setTips(itemId);
    fitIcon(this.iconBmp, itemId, 66);
    const [from, to] = [least, most].map((count) => CONFIG.reconvertCount(itemId, count));
    fitText(this.awardLab, `${from}-${to}`, 25, CELL.width - 12);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.tip.destroy();
    super.destroy({ children: true });
  }
}

const TreasureSkin = group(PAGE).with({
  stageGroup: well({ width: STAGE, height: PAGE.height }).with({
    dbGroup: group({ x: STAGE / 2, y: 230, scale: 0.86 }),
    nameLab: carved('', 28, { centerX: 0, y: 18 }),
    resetCardLab: carved('', 25, { centerX: 0, bottom: 20 }),
  }),
  awardGroup: group({ x: STAGE + 14, y: 0 }),
  limitLab: words('', { x: STAGE + 24, y: 296, size: 26 }),
  ballBmp: picture('', { x: STAGE + 52, y: 390, middle: true }),
  ballLab: carved('', 27, { x: STAGE + 88, y: 374 }),
  addBtn: button('获取', { x: STAGE + 212, y: 390, width: 110, height: 62, size: 26 }),
  buyBtn: button('', { x: 740, y: 388, width: 250, height: 80 }).with({
    priceBmp: picture('', { x: 54, y: 37, middle: true }),
    priceLab: carved('', 28, { x: 90, centerY: -3 }),
  }),
});

/** Treasures for tech balls: what is inside is drawn between two amounts. */
export class TreasurePage extends skinned(TreasureSkin) {
  /** A treasure was paid elsewhere and opens as soon as the list is there. */
  isPaid = false;
  readonly opening = new TreasureOpening((bought) => this.done(bought));
  private readonly buttons = new Buttons();
  private readonly light = lightUp(this.buyBtn, 'every_sg');
  private readonly box: Armature = DBFactory.instance.buildArmature('every_box', 'every_box', 'every_box');
  private readonly treasures = T_Every1_Table.getAllVo();
  private readonly ranges = new Copies(
    this.awardGroup,
    (i) => ({ x: (CELL.width + GAP) * (i % COLUMNS), y: (CELL.height + GAP) * Math.floor(i / COLUMNS) }),
    () => new RangeCell(),
  );
  private bought = new Map<number, number>();
  private at = -1;
  /** The list comes again: what was chosen stays so. */
  private isBack = false;
  private picker?: BallPicker;

  constructor(private readonly showTabs: ShowTabs) {
    super();
    this.dbGroup.addChild(this.box);
    fitIcon(this.ballBmp, BALL, 58);
    fitIcon(this.priceBmp, BALL, 50);
    this.ballLab.text = `${CONFIG.getPropNum(BALL)}`;
    this.buttons.bind(this.addBtn, this.getBalls, this, []);
    this.buttons.bind(this.buyBtn, this.buy, this, []);
  }
  /** It comes up: what is bought from then on is counted here. */
  open(): void {
    if (this.at >= 0) this.putTabs();
    else this.ask();
  }
  private ask(): void {
    NetManager.send(new AppMsg.EveryGiftReq({ type: 1 }), Id.EveryGiftReq);
  }
  /** The list comes again, and knows best which day a treasure counts for that is open now. */
  renew(): void {
    this.isBack = this.at >= 0;
    this.opening.isCounted = true;
    this.ask();
  }
  setData({ everyitems, giftid }: AppMsg.EveryGiftRes): void {
    this.bought = new Map(everyitems.map(({ id, times }) => [id, times]));
    const chosen = this.isBack ? this.at : this.treasures.findIndex(({ id }) => id === giftid);
    this.isBack = false;
    this.show(Math.max(0, chosen));
    if (this.parent) this.putTabs();
    if (this.isPaid) this.opening.start(this.treasures[this.at], true);
    this.isPaid = false;
  }
  private putTabs(): void {
    const names = this.treasures.map(({ id }) => T_Shop_Table.getVoById(id)?.name ?? '');
    this.showTabs(names, this.at, (at) => this.show(at));
  }
  private show(at: number): void {
    this.at = at;
    const { id, award, minsection, maxsection, limitOrder, price, resetTimes } = this.treasures[at];
    const left = limitOrder - Math.min(limitOrder, this.bought.get(id) ?? 0);
    const items = award.split(',').map((entry) => Number(entry.split('_')[0]));
    for (const [i, range] of this.ranges.take(items.length).entries()) {
      range.setData(items[i], minsection[i], maxsection[i]);
    }
    this.awardGroup.y = items.length > COLUMNS ? 0 : CELL.height / 2;
    this.nameLab.text = T_Shop_Table.getVoById(id)?.name ?? '';
    this.limitLab.text = `今日剩余次数：${left}/${limitOrder}`;
    this.resetCardLab.text = `刷新次数x${resetTimes}`;
    this.priceLab.text = `x${price} 寻宝`;
    setUsable(this.buyBtn, left > 0);
    this.light.visible = left > 0;
    this.box.play(`${id - FIRST}_close`);
  }
  private buy(): void {
    const treasure: T_Every1 | undefined = this.treasures[this.at];
    if (!treasure) return;
    if (treasure.price > CONFIG.getPropNum(BALL) && !this.opening.isMissed(treasure.id)) {
      askPlayer('科技球数量不足~', () => this.getBalls()).setOkBtnLabel('去获得');
    } else this.opening.start(treasure);
  }
  private getBalls(): void {
    this.picker ??= new BallPicker();
    this.picker.show();
  }
  private done(bought?: number): void {
    this.ballLab.text = `${CONFIG.getPropNum(BALL)}`;
    if (bought) {
      this.bought.set(bought, (this.bought.get(bought) ?? 0) + 1);
      this.show(this.at);
    } else this.renew();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.buttons.release();
    this.opening.destroy();
    this.picker?.destroy();
    DBFactory.instance.destory(this.box);
    super.destroy({ children: true });
  }
}
