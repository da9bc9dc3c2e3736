/*
 * Trades energy for nuclear warheads, one per request. merge checks the energy held and sends an
 * order with its price; the answer ends the order, puts the warhead in the bag and redraws both
 * counts. The counts are read from CONFIG.getPropNum at that moment, so setProp has to follow
 * wherever they may have changed.
 */
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Order } from '../../core/session/orders';
import { syncBagItem } from '../../core/session/rewards';
import { fitIcon } from '../../core/ui/fitIcon';
import { popTips } from '../../core/ui/tips';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { light } from '../parts/lights';

/** Energy becomes a warhead: the request's number, and its answer when it was done. */
const MERGE = 11;
/**
 * Answer states that bring no warhead: a failure, and the day's limit reached.
 */
const [FAILED, SPENT] = [0, 3];
const CARD = { width: 270, height: 270 };

const { words, carved, bar, button } = wearing('center');
/**
 * A framed card with its name at the top; the skin below adds a picture and a number to it.
 */
const card = (x: number, name: string) =>
  group({ x, y: 70, ...CARD }, bar(ALL), carved(name, 28, { centerX: 0, y: 18 }));
const EnergySkin = group(PAGE).with({
  timeLab: words('', { x: 12, y: 4, size: 23 }),
  energyGroup: card(90, '能量').with({
    energyBmp: picture('', { x: 135, y: 130, middle: true }),
    energyNumLab: gold('', { centerX: 0, y: 212, size: 30 }),
  }),
  propGroup: card(516, '核弹头').with({
    propBmp: picture('', { x: 135, y: 130, middle: true }),
    propNumLab: gold('', { centerX: 0, y: 212, size: 30 }),
  }),
  /** Runs from one to the other. */
  lightning: light('acenergy_mc', { x: PAGE.width / 2, y: 205 }, false, 'acenergy_lei'),
  costLab: words('', { centerX: 0, y: 350, size: 25 }),
  confirmBtn: button('聚 合', { x: PAGE.width / 2, y: 420, width: 230, height: 68 }),
});

/** Gathers energy into nuclear warheads. */
export class ACEnergyView extends skinned(EnergySkin, EventPage) {
  private readonly order = new Order(() => this.setProp());

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `${from}-${to}`;
    fitIcon(this.energyBmp, PropEnum.ENERGY, 110);
    fitIcon(this.propBmp, PropEnum.NUCLEAR_WARHEAD, 110);
    this.costLab.text = `每${CONFIG.reconvertHB(CONFIG.nuclearWar)}能量聚合1枚核弹头`;
    this.bindClick(this.confirmBtn, () => this.merge());
    this.guard(this.order);
    this.hear(Id.ExchangePetScoreRes, ({ state }: AppMsg.ExchangePetScoreRes) => {
      // When end returns false the answer is passed over: no warhead is added and no tip shown.
      if (!this.order.end(state === FAILED || state === SPENT)) return;
      // The warhead is added here for a state of 11, the same number that the request carried.
      if (state === MERGE) syncBagItem([{ itemId: PropEnum.NUCLEAR_WARHEAD, count: 1 }]);
      popTips(state === SPENT ? '今日兑换能量已达上限' : state === FAILED ? '兑换失败' : '兑换成功');
      this.setProp();
    });
  }
  override ask(): void {
    // Sends nothing to the server; both numbers come from what the player holds.
    this.setProp();
  }

  private setProp(): void {
    // The order holds this method as a callback, so it may be called when the labels are gone.
    if (this.destroyed) return;
    this.energyNumLab.text = CONFIG.reconvertHB(CONFIG.getPropNum(PropEnum.ENERGY));
    this.propNumLab.text = `x${CONFIG.getPropNum(PropEnum.NUCLEAR_WARHEAD)}`;
  }
  private merge(): void {
    // Exactly enough will do: at a price of 100, holding 99 gives the tip and holding 100 sends
    // the order.
    if (CONFIG.getPropNum(PropEnum.ENERGY) < CONFIG.nuclearWar) popTips('能量不足，请去众神战场获取能量~');
    else
      this.order.ask([{ itemId: PropEnum.ENERGY, count: CONFIG.nuclearWar }], { type: MERGE }, Id.ExchangePetScoreReq);
    this.setProp();
  }
}
