import { T_ZZT_Table } from '../../config/draws';
import { PropEnum } from '../../config/enums/items';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { stepsTo } from '../../core/motion/ringRun';
import { after, all, played, run, type Script } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { getShop } from '../../core/session/purchases';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { openConfirm } from '../../core/ui/dialogs';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { setUsable } from '../../core/ui/usable';
import { Component } from '../../engine/display';
import { group, own, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';

const [STATE, SPIN, LOCK] = [1, 2, 3];
const [PRICES, BONUSES, SUPER_BONUSES] = [1, 2, 3];
const A_DAY = 3;
const [SPIN_PRICE, LOCK_PRICE] = [20, 50];
/** A reel runs so fast, and so slowly before it stands. */
const FAST = 70;
const BRAKES = [125, 250, 400, 600];
const RULES = `1.福运转转台限时开启，请注意当前活动开启时间
2.按动按钮可获得价格和价格对应的道具加送比例，最高可加送1000%
3.每次摇动都有概率触发超实惠的史诗加成比例
4.转动到划算的加成比例或价格，可锁住它，二者只可锁其一，不可同时锁住
5.锁住后未购买，锁住状态持续到次日0点，锁住后购买，立即重置锁住状态
6.每天首次转动免费，若想继续转动，需消耗少量符石
7.福运转转台每日限购3次
8.活动期间每日0点重置状态`;

const { words, ink, well, barOn, button, look } = wearing('center');
const FACE = { width: 250, height: 70 };
const ReelSkin = group({ width: FACE.width, height: 220 }, well(ALL)).with({
  nowBg: barOn({ left: 8, right: 8, top: 74, height: 72 }),
  above: gold('', { centerX: 0, top: 22, size: 30, alpha: 0.6 }),
  now: ink('', { centerX: 0, top: 88, size: 42, bold: true }),
  below: gold('', { centerX: 0, bottom: 22, size: 30, alpha: 0.6 }),
});
/** A reel of which three faces can be seen. */
class Reel extends skinned(ReelSkin, Component) {
  private faces: readonly string[] = [];
  private at = 0;

  /** Without a place nothing has been drawn yet. */
  show(faces: readonly string[], at: number): void {
    this.faces = faces;
    this.turn(Math.max(0, at));
    if (at < 0) this.now.text = '???';
  }
  /** Runs round twice and brakes before the place. */
  *roll(faces: readonly string[], to: number): Script {
    const { length } = faces;
    this.faces = faces;
    const steps = length * 2 + stepsTo(length, this.at % length, to);
    for (let left = steps; left > 0; left--) {
      yield after(BRAKES[BRAKES.length - left] ?? FAST);
      this.turn((this.at + 1) % length);
    }
    SoundMgr.playSound('turntable_reward');
  }
  private turn(at: number): void {
    const { faces } = this;
    const face = (place: number): string => faces[(place + faces.length) % faces.length] ?? '';
    this.at = at;
    this.above.text = face(at - 1);
    this.now.text = face(at);
    this.below.text = face(at + 1);
  }
}

const LockSkin = group({ width: 180, height: 66, middle: true }, look('btn', { borders: 30 })).with({
  lockLab: wearing('center').carved('', 28, { centerX: 0, centerY: -3 }),
});
class LockButton extends skinned(LockSkin, Component) {}

const ZztSkin = group(PAGE).with({
  timeLab: words('', { x: 12, y: 8, size: 23 }),
  limitLab: words('', { right: 80, y: 8, size: 23 }),
  helpBtn: group({ x: 842, y: 18, width: 48, height: 48, middle: true }, picture('cui_helpBtn_png', ALL)),
  priceReel: own(() => new Reel(), { x: 24, y: 56 }),
  bonusReel: own(() => new Reel(), { x: 300, y: 56 }),
  lLockBtn: own(() => new LockButton(), { x: 149, y: 316 }),
  rLockBtn: own(() => new LockButton(), { x: 425, y: 316 }),
  startBtn: button('', { x: 287, y: 402, width: 300, height: 76 }).with({
    startLab: wearing('center').carved('', 30, { centerX: 0, centerY: -3 }),
  }),
  offerGroup: group({ x: 576, y: 56, width: 290, height: 382 }, look('row', { borders: 24 })).with({
    coinBmp: picture('charge_104_png', { centerX: 0, y: 24 }),
    orginLab: words('', { centerX: 0, y: 172, size: 24 }),
    disLab: gold('', { centerX: 0, y: 206, size: 28 }),
    coinLab: gold('', { centerX: 0, y: 246, size: 36 }),
    getBtn: button('', { x: 145, y: 334, width: 230, height: 74 }).with({
      getLab: wearing('center').carved('', 28, { centerX: 0, centerY: -3 }),
    }),
  }),
});

const prices = T_ZZT_Table.getVoByType(PRICES);
const bonusesOf = (rType: number) => T_ZZT_Table.getVoByType(rType ? SUPER_BONUSES : BONUSES);
const priceFaces = prices.map(({ add }) => `${add}点券`);
const bonusFaces = (rType: number): string[] => bonusesOf(rType).map(({ add }) => `+${add}%`);

/** Two reels: what a pack costs, and how much more it brings. */
export class ACZztView extends skinned(ZztSkin, EventPage) {
  private readonly order = new Order(() => {
    // Refused or unanswered: the reels may stand otherwise than they are shown.
    if (this.awaits && !this.destroyed) this.ask();
    this.awaits = false;
  });
  private awaits = false;
  private state?: AppMsg.ZZTRes;
  private halt?: () => void;

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `活动时间：${from}-${to}`;
    this.bindClick(this.helpBtn, () => openRules(RULES));
    this.bindClick(this.startBtn, () => this.spin());
    this.bindClick(this.lLockBtn, () => this.lock(0));
    this.bindClick(this.rLockBtn, () => this.lock(1));
    this.bindClick(this.getBtn, () => this.buy());
    this.guard(this.order);
    this.hear(Id.ZZTRes, (answer: AppMsg.ZZTRes) => {
      const before = this.state;
      this.state = answer;
      if (answer.type !== SPIN) {
        this.stand();
        return;
      }
      this.awaits = false;
      this.order.end();
      this.fresh(false);
      this.halt = run(this.show(answer, before), () => this.stand());
    });
    this.hear(Id.ZZTLockRes, ({ direction, lock }: AppMsg.ZZTLockRes) => {
      this.awaits = false;
      this.order.end();
      if (!this.state) return;
      this.state[direction ? 'rLockId' : 'lLockId'] = lock;
      this.fresh(true);
    });
  }
  override get busy(): boolean {
    return this.order.isOpen || !!this.halt;
  }
  override ask(): void {
    if (!this.busy) NetManager.send({ type: STATE, direction: 0 }, Id.ZZTReq);
  }

  private *show({ lid, rid, rType, lLockId, rLockId }: AppMsg.ZZTRes, before?: AppMsg.ZZTRes): Script {
    const rolls: Script[] = [];
    if (!lLockId) rolls.push(this.priceReel.roll(priceFaces, lid - 1));
    if (!rLockId) rolls.push(this.bonusReel.roll(bonusFaces(rType), rid - 1));
    if (rType && !before?.rType) popTips('触发史诗加成！');
    yield all(...rolls.map((roll) => played(roll)));
  }
  private stand(): void {
    this.halt?.();
    this.halt = undefined;
    const { state } = this;
    if (!state || this.destroyed) return;
    this.priceReel.show(priceFaces, state.lid - 1);
    this.bonusReel.show(bonusFaces(state.rType), state.rid - 1);
    this.fresh(true);
  }
  /** While the reels run nobody knows the offer. */
  private fresh(isKnown: boolean): void {
    const { state } = this;
    if (!state) return;
    const price = isKnown ? prices.find(({ sid }) => sid === state.lid) : undefined;
    const bonus = isKnown ? bonusesOf(state.rType).find(({ sid }) => sid === state.rid) : undefined;
    const coins = price ? (packOf(price.shopId)?.money?.[1] ?? 0) : 0;
    this.limitLab.text = `今日已购买 ${state.limit}/${A_DAY}`;
    this.orginLab.text = price ? `原有 ${CONFIG.reconvertHB(coins)}` : '转动后揭晓';
    this.disLab.text = bonus ? `加送 ${bonus.add}%` : '+???%';
    this.coinLab.text = price && bonus ? CONFIG.reconvertHB(Math.floor(coins * (1 + bonus.add / 100))) : '??????';
    this.getLab.text = price ? `${price.add}点券` : '???';
    this.startLab.text = state.isFree ? '免费转动' : `转动（${SPIN_PRICE}符石）`;
    setUsable(this.getBtn, !!price && !!bonus && state.limit < A_DAY);
    this.lLockBtn.lockLab.text = state.lLockId ? '解除锁定' : '锁定价格';
    this.rLockBtn.lockLab.text = state.rLockId ? '解除锁定' : '锁定加成';
  }

  private spin(): void {
    const { state } = this;
    if (this.busy) popTips('抽奖进行中,稍后再试~');
    else if (!state) this.ask();
    else if (state.limit >= A_DAY) popTips('每日限购三次~');
    else this.send(SPIN, 0, state.isFree ? 0 : SPIN_PRICE);
  }
  private lock(reel: number): void {
    const { state } = this;
    if (this.busy) popTips('抽奖进行中,稍后再试~');
    if (this.busy || !state) return;
    const [drawn, isLocked, isOther] = reel
      ? [state.rid, state.rLockId, state.lLockId]
      : [state.lid, state.lLockId, state.rLockId];
    const ask = (text: string, label: string, price: number): void => {
      openConfirm(null, () => this.send(LOCK, reel, price), null, text).setOneOkBtnLabel(label);
    };
    if (!drawn) popTips('开始抽奖后可以锁定');
    else if (isLocked) ask('是否解除本次锁定,再次锁定仍需消耗50符石', '解除锁定', 0);
    else if (isOther) openConfirm(null, null, null, '价格和加成不能同时锁住，可以先解锁价格或者解锁加成再试');
    else ask('是否使用50符石进行锁定', '锁定', LOCK_PRICE);
  }
  private send(type: number, direction: number, price: number): void {
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < price) {
      popTips('符石不足~');
      return;
    }
    const cost = price ? [{ itemId: PropEnum.FORGE_STONE, count: price }] : [];
    this.awaits = true;
    this.order.ask(cost, { type, direction }, Id.ZZTReq);
  }
  private buy(): void {
    const price = prices.find(({ sid }) => sid === this.state?.lid);
    if (!price || !this.state?.rid) popTips('价格或者加成不能为空哦~');
    else getShop(price.shopId);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.halt?.();
    super.destroy();
  }
}
