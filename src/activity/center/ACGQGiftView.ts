/*
 * Offers a daily gift and at times a free one, both asked for with one message whose type tells
 * them apart. ask requests the state, which sets the two flags and shows the daily gift's value; a
 * tap requests a gift, and its answer pays it out and lowers the flag. When neither flag is left
 * after that, the event's reminder is taken away.
 */
import { EVENTS } from '../../config/eventList';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { light } from '../parts/lights';

const [STATE, FREE, DAILY] = [0, 1, 2];
const RED = [EVENTS.newYearGift.red, 0] as const;
const TAB = 15;

const { words, well, button, carved, caption } = wearing('center');
const GiftSkin = group(PAGE, well({ x: 430, y: 64, width: 420, height: 360 })).with({
  dbGroup: own(() => new Figure({ art: 'gqGift' }), { x: 214, y: 226, scale: 1.05 }),
  mcGroup: light('wb2mc', { x: 315, y: 365, scale: 1.5, visible: false }, false, 'get'),
  timeLab: words('', { x: 12, y: 4, size: 23 }),
  titleLab: carved('每日福利', 40, { x: 560, y: 92 }),
  purseBmp: picture('charge_106_png', { x: 640, y: 214, middle: true, scale: 0.9 }),
  valueLab: gold('', { x: 640, y: 300, size: 40, middle: true }),
  confirmBtn: button('', { x: 640, y: 376, width: 230, height: 74 }).with({
    btnLab: caption('明日领取', 30),
  }),
  giftBtn: group({ x: 250, y: 300, width: 130, height: 130, visible: false }).with({
    giftBmp: picture('look_center_ticket_png', { width: 130, height: 130 }),
    freeLab: gold('免费', { centerX: 0, y: 104, size: 26 }),
  }),
});

/** A gift for each day, and at times one more. */
export class ACGQGiftView extends skinned(GiftSkin, EventPage) {
  private readonly order = new Order();
  /**
   * Starts in step with the skin, where gift button and light are hidden. showFree relies on that,
   * as it does nothing when the flag stays the same.
   */
  private isFree = false;
  private isDue = false;

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `活动时间:${from}-${to}`;
    // The button can be tapped when no gift is due; it then gives a tip and sends nothing.
    this.bindClick(this.confirmBtn, () => {
      if (this.isDue) this.request(DAILY);
      else popTips('明日可领取~');
    });
    this.bindClick(this.giftBtn, () => this.request(FREE), ...DARKENS);
    this.guard(this.order);
    this.hear(Id.GetGQLimitRes, this.answered);
  }
  override ask(): void {
    this.request(STATE);
  }

  private request(type: number): void {
    // Nothing is paid for a gift or for the state, so the order carries an empty list.
    this.order.ask([], { type }, Id.GetGQLimitReq);
  }
  private readonly answered = ({ type, isFreeGet, isGet, list }: AppMsg.GetGQLimitRes): void => {
    this.order.end();
    if (type === STATE) {
      this.showFree(isFreeGet === 1);
      this.showDaily(isGet === 1);
      // In a state answer the list tells what the gift is worth and isn't paid out; an empty one
      // shows 0.
      this.valueLab.text = list.length ? CONFIG.reconvertHB(Number(list[0].count)) : '0';
      return;
    }
    if (type === FREE) this.showFree(false);
    else this.showDaily(false);
    payOut(list)();
    // With both gifts open, taking the free one leaves isDue true and the reminder stays; taking
    // the daily one then clears it.
    if (this.isFree || this.isDue) return;
    Director.getModelByKey(RedPointModel).deleteRed(...RED);
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, TAB);
  };
  private showDaily(isDue: boolean): void {
    this.isDue = isDue;
    this.btnLab.text = isDue ? '领取奖励' : '明日领取';
  }
  private showFree(isFree: boolean): void {
    // A repeated state must not start a second hop on a button that is hopping already.
    if (this.isFree === isFree) return;
    this.isFree = isFree;
    this.giftBtn.visible = this.mcGroup.visible = isFree;
    if (isFree) TweenTools.hop(this.giftBtn);
    else TweenTools.clearTween(this.giftBtn);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The hop works on the button, so it ends before the button is destroyed.
    TweenTools.clearTween(this.giftBtn);
    super.destroy();
  }
}
