import { ShopIndex } from '../../config/enums/items';
import type { Pair } from '../../config/table';
import { T_Sevencharge_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { itemName } from '../../core/text/itemName';
import { fitIcon } from '../../core/ui/fitIcon';
import { fitText } from '../../core/ui/fitText';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { Component } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { halo, light } from '../parts/lights';
import { OfferPiece } from '../parts/OfferPiece';

const GOAL = 7;
const STEP = 125;
const DAY = { width: 118, height: 78 };
/** The last day is the prize's: from the middle of the first to there. */
const WAY = STEP * (GOAL - 1);
const TITLE = 32;
const WEAPON: Pair = [91002, 1];
/** The kind whose prizes are guns and wings: they are small beside divine weapons. */
const GUNS = 1;
const STAGE = { x: 200, y: 146 };

const { words, ink, well, bar, barOn, button, caption, progress, fill } = wearing('center');

const DaySkin = group(DAY).with({
  restBg: bar(ALL),
  litBg: barOn(ALL),
  dayLabel: words('', { centerX: 0, top: 7, size: 24, bold: true }),
  litLabel: ink('', { centerX: 0, top: 7, size: 24, bold: true }),
  enough: picture('cui_checkOn_png', { centerX: 0, top: 38, width: 34, height: 34 }),
  unEnough: picture('cui_check_png', { centerX: 0, top: 38, width: 34, height: 34 }),
});
class DayView extends skinned(DaySkin, Component) {
  constructor(day: number) {
    super();
    this.dayLabel.text = this.litLabel.text = `第 ${day} 天`;
    this.finish(false);
  }
  finish(on: boolean): void {
    this.enough.visible = this.litBg.visible = this.litLabel.visible = on;
    this.unEnough.visible = this.restBg.visible = this.dayLabel.visible = !on;
  }
}

const SevenSkin = group(PAGE).with({
  awardGroup: group({ width: 400, height: 330 }, well(ALL)).with({
    haloBmp: halo({ centerX: 0, centerY: -16 }),
    iconBmp: picture('', { centerX: 0, centerY: -10, middle: true }),
    nameImg: gold('', { centerX: 0, bottom: 14, size: 28 }),
  }),
  titleImg: words('', { x: 440, y: 22, size: TITLE, bold: true }),
  targetLabel: gold('', { x: 440, y: 76, size: 28 }),
  freeGroup: group({ x: 440, y: 130, width: 410, height: 84 }, bar(ALL)).with({
    freePacket: light('freePacket', { x: 54, y: 36, scale: 0.74 }, true),
    freeLab: words('今日免费礼包', { x: 104, centerY: 0, size: 23 }),
    freeBtn: button('领取', { x: 330, centerY: 0, width: 138, height: 62, size: 26 }),
  }),
  chargeBtn: button('', { x: 645, y: 274, width: 260, height: 78 }).with({
    chargeBtnImg: caption('去充值', 30),
    chargeGlow: light('ChargeSao', { x: 130, y: 38, scale: 0.95 }),
  }),
  signGroup: group({ y: 342 }),
  goalGroup: well({ x: WAY, y: 342, ...DAY }).with({
    goalBmp: picture('', { centerX: 0, centerY: 0, middle: true }),
  }),
  progress: progress({ x: DAY.width / 2, y: 428, width: WAY, height: 24 }).with({ fillBmp: fill(WAY) }),
});

/** Three events of one kind: what their requests say, and their red dots. */
const KINDS: Readonly<Record<number, { type?: number; dots: readonly (readonly [type: number, sub: number])[] }>> = {
  19: {
    dots: [
      [25, 1],
      [25, 2],
    ],
  },
  20: { type: 1, dots: [[32, 1]] },
  21: { type: 2, dots: [[33, 1]] },
};

/** Seven days with a payment earn a great prize, and each day has a packet for nothing. */
export class ChargeSevenPage extends skinned(SevenSkin, EventPage) {
  private readonly type?: number;
  private readonly days: readonly DayView[];
  private times = 0;
  private isTaken = false;
  private shown = 0;
  private readonly piece: OfferPiece;

  constructor(private readonly id: number) {
    super();
    this.type = KINDS[id].type;
    this.piece = new OfferPiece(STAGE, this.type === GUNS ? 1.1 : 0.74);
    this.awardGroup.addChildAt(this.piece, 2);
    this.days = Array.from({ length: GOAL - 1 }, (_, i) => {
      const day = this.signGroup.addChild(new DayView(i + 1));
      day.x = STEP * i;
      return day;
    });
    this.freeGroup.visible = this.fillBmp.visible = false;
    this.bindClick(this.freeBtn, () => askAndWait({ type: this.type }, Id.ChargeSevenEveryDayReq));
    this.bindClick(this.chargeBtn, () => {
      if (this.times < GOAL) CONFIG.openShop(ShopIndex.Ticket);
      else this.claim();
    });
    this.bindClick(this.awardGroup, () => this.claim());
    this.hear(Id.ChargeSevenEveryDayRes, ({ addItem }: AppMsg.ChargeSevenEveryDayRes) => {
      this.showGift(false);
      payOut(addItem)();
    });
    this.hear(Id.ChargeSevenAwardRes, ({ addItem }: AppMsg.ChargeSevenAwardRes) => {
      this.putOut(this.freeGroup.visible, false);
      payOut(addItem)();
    });
    this.hear(Id.ChargeSevenRes, this.fresh);
  }
  /** No answer says of which kind it is: it is for the one in sight, and no other asks. */
  override ask(): void {
    if (this.parent) NetManager.send({ type: this.type }, Id.ChargeSevenReq);
  }
  override answer(id: number, message: object): boolean {
    return !!this.parent && super.answer(id, message);
  }

  private readonly fresh = ({ times, isGetReward, everyDay, sesson, dayCharge }: AppMsg.ChargeSevenRes): void => {
    this.times = times;
    this.isTaken = isGetReward === 1;
    this.days.forEach((day, i) => {
      day.finish(i < times);
    });
    this.fillBmp.visible = times > 1;
    this.fillBmp.width = STEP * (Math.min(times, GOAL) - 1);
    const season = T_Sevencharge_Table.getAllVo().find(({ type, seaon }) => type === this.type && seaon === sesson);
    this.targetLabel.text = season?.tk_money
      ? `今日已充值 ${dayCharge}/${season.tk_money}元`
      : `今日已充值 ${dayCharge}元`;
    this.chargeBtnImg.text = times < GOAL ? '去充值' : this.isTaken ? '已领取' : '领取大奖';
    this.chargeGlow.visible = !this.isTaken;
    const [prize] = season?.award ?? WEAPON;
    fitText(this.titleImg, `第${sesson}期：累充七天赢${itemName(prize)}`, TITLE, PAGE.width - 440);
    this.showPrize(prize);
    this.showGift(!everyDay);
  };
  private showPrize(itemId: number): void {
    if (this.shown === itemId) return;
    this.shown = itemId;
    this.nameImg.text = itemName(itemId);
    fitIcon(this.goalBmp, itemId, 66);
    if (!this.piece.present(itemId)) fitIcon(this.iconBmp, itemId, 180);
  }
  private showGift(isDue: boolean): void {
    this.freeGroup.visible = isDue;
    this.putOut(isDue, this.times >= GOAL && !this.isTaken);
  }
  /** The red dots of what waits no more. */
  private putOut(isGiftDue: boolean, isPrizeDue: boolean): void {
    const { dots } = KINDS[this.id];
    const due = dots.length > 1 ? [isGiftDue, isPrizeDue] : [isGiftDue || isPrizeDue];
    const red = Director.getModelByKey(RedPointModel);
    dots.forEach((dot, i) => {
      if (!due[i]) red.deleteRed(...dot);
    });
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, this.id);
  }
  private claim(): void {
    if (this.times < GOAL) popTips('累计天数不足！');
    else if (this.isTaken) popTips('已经领取过了哦~');
    else askAndWait({ type: this.type }, Id.ChargeSevenAwardReq);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.piece.destroy();
    super.destroy();
  }
}
