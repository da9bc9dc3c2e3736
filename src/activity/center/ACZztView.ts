/*
 * Runs two reels, one for a pack's price and one for its bonus, and offers the pair for purchase.
 * The latest ZZTRes is kept in state, which labels, keys and lookups read. A spin's answer goes
 * through the script in show, which rolls the reels that aren't locked; other ZZTRes answers go to
 * stand, which stops a running script and draws the result at once. halt is set while a spin runs
 * and doubles as the busy flag. Spins and locks both leave through send, and awaits tells the
 * order's callback whether an answer has come.
 */
import type { T_ZZT } from '../../config/activities';
import { T_ZZT_Table } from '../../config/draws';
import { PropEnum } from '../../config/enums/items';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { HDModel } from '../../core/model/HDModel';
import { all, clipEnd, moved, played, run, type Script } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { askAndWait, Order } from '../../core/session/orders';
import { getShop } from '../../core/session/purchases';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { LabelEffect } from '../../core/text/LabelEffect';
import { written } from '../../core/text/written';
import { tellPlayer } from '../../core/ui/dialogs';
import { fitIcon } from '../../core/ui/fitIcon';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { setUsable } from '../../core/ui/usable';
import { Clip } from '../../engine/clip';
import type { Group } from '../../engine/display';
import { skinned } from '../../engine/skin';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { isSet } from '../../proto/message';
import { EventPage } from '../parts/EventPage';
import { Figure } from '../parts/Figure';
import { LaterArt } from '../parts/LaterArt';
import { lit } from '../parts/lights';
import { light } from '../steps/pieces';
import type { Reel } from './Reel';
import { BULBS, bonusFace, CAPTION, FRAMES, priceFace, REEL, ZztSkin } from './zztSkin';

/**
 * The types of a ZZTReq: how the reels stand, a spin, and a change of a lock. A lock is answered
 * by ZZTLockRes, the others by ZZTRes.
 */
const [STATE, SPIN, LOCK] = [1, 2, 3];
/** A spin leaves them alone, and needn't tell them. */
const KEPT = ['limit', 'lLockId', 'rLockId'] as const;
const [PRICES, BONUSES, SUPER_BONUSES] = [1, 2, 3];
const A_DAY = 3;
const [SPIN_PRICE, LOCK_PRICE] = [20, 50];
/** How long each reel runs before it looks for its goal. */
const RUNS = { price: 3000, bonus: 6000 };
/** What shoots along a reel as it starts. */
const START = { width: 310, height: 462 };
/** The bulbs change so often. */
const BLINK = 300;
/** So many times slower round an offer that isn't complete. */
const CALM = 3;
const UNKNOWN = '??????????';
const RULES = `1.福运转转台限时开启，请注意当前活动开启时间
2.按动按钮可获得价格和价格对应的道具加送比例，最高可加送1000%
3.每次摇动都有概率触发超实惠的史诗加成比例
4.转动到划算的加成比例或价格，可锁住它，二者只可锁其一，不可同时锁住
5.锁住后未购买，锁住状态持续到次日0点，锁住后购买，立即重置锁住状态
6.每天首次转动免费，若想继续转动，需消耗少量符石
7.福运转转台每日限购3次
8.活动期间每日0点重置状态`;

/**
 * Reels are aimed by position with lid - 1 and rid - 1, while price and bonus look rows up by sid.
 * Both agree only as long as the rows of a type come in order of sid, starting at 1.
 */
const prices = T_ZZT_Table.getVoByType(PRICES);
const bonusesOf = (rType: number) => T_ZZT_Table.getVoByType(rType ? SUPER_BONUSES : BONUSES);
/** A light that plays once around a place. */
function* flash(holder: Group, name: string, { x, y }: { x: number; y: number }): Script {
  const clip = holder.addChild(light(name, x, y));
  yield clipEnd(clip);
  clip.destroy();
}

/** Two reels: what a pack costs, and how much more it brings. */
export class ACZztView extends skinned(ZztSkin, EventPage) {
  private readonly order = new Order(() => {
    // Refused or unanswered: the reels may stand otherwise than they are shown, and a second tap would undo a lock.
    if (this.awaits && !this.destroyed) askAndWait({ type: STATE, direction: 0 }, Id.ZZTReq);
    this.awaits = false;
  });
  /**
   * Set by send and cleared by both kinds of answer before they end the order. Found set in the
   * order's callback, it means that no answer was taken.
   */
  private awaits = false;
  /**
   * Undefined until the first answer. A lock's answer changes only the one lock field in it.
   */
  private state?: AppMsg.ZZTRes;
  private halt?: () => void;
  /** Its ball has brought the price to the offer. */
  private isPriced = false;
  /** Reels on which nothing was drawn yet turn by themselves. */
  private idling: (() => void)[] = [];
  /** Which bonuses the right reel shows. */
  private shownType = -1;
  private bonusFaces: readonly Group[] = [];
  /**
   * Prices don't change with a spin, so their faces are built once; those of the bonuses depend on
   * rType and are built in freshBonuses.
   */
  private readonly priceFaces = prices.map(priceFace);
  private readonly roll = new LabelEffect();
  private readonly cat = new Figure({ art: 'fyzzt_cat' });
  private readonly invites = lit('zztmc', { x: 98, y: 36, scale: 0.8 }, false, 'btn');
  private readonly flames = lit('zztmc', { x: REEL.width / 2, y: REEL.height / 2, scale: 0.76 }, false, 'add');
  private caption?: Figure;
  /** What flies from the reels: it comes while they run. */
  private readonly balls = new LaterArt('zztShow');
  /** 1 sells energy. */
  private readonly edition = Director.getModelByKey(HDModel).getZZTSkin() ? 1 : 0;

  constructor(from: string, to: string) {
    super();
    this.dbGroup.addChild(this.cat);
    this.getBtn.addChild(this.invites);
    // Behind the face that counts.
    this.bonusGroup.addChildAt(this.flames, 2);
    this.flames.visible = this.invites.visible = false;
    let blinks = 0;
    setRepeater(
      () => {
        blinks++;
        // The side bulbs alternate only while a spin runs.
        if (this.halt) this.lGuangBmp.key = this.rGuangBmp.key = BULBS[blinks % 2];
        // The frame changes with every tick, each 300 ms, while the offer can be bought, and
        // otherwise with every third, each 900 ms: ticks 0 to 2 show one picture and 3 to 5 the
        // other.
        this.mGuangBmp.key = FRAMES[Math.floor(blinks / (this.invites.visible ? 1 : CALM)) % 2];
      },
      BLINK,
      this,
    );
    this.timeLab.text = `活动时间：${from}-${to}`;
    fitIcon(this.moneyBmp, this.edition ? PropEnum.ENERGY : PropEnum.GOLD, 50);
    this.bindClick(this.helpBtn, () => openRules(RULES));
    this.bindClick(this.startBtn, () => this.spin());
    this.bindClick(this.lLockBtn, () => this.lock(0));
    this.bindClick(this.rLockBtn, () => this.lock(1));
    this.bindClick(this.getBtn, () => this.buy());
    this.guard(this.order);
    this.hear(Id.ZZTRes, (answer: AppMsg.ZZTRes) => {
      // Kept for the fields a spin's answer leaves out, and for the place from which the bonus
      // reel starts.
      const before = this.state;
      this.state = answer;
      if (answer.type !== SPIN) {
        this.stand();
        return;
      }
      // Fills in the limit and the locks that the answer doesn't set, because show and freshKeys
      // read them from the new state.
      for (const name of KEPT) if (before && !isSet(answer, name)) answer[name] = before[name];
      this.awaits = false;
      this.order.end();
      // A stand-by value, since run hands over the real one only when it returns. If show takes
      // its first steps before that, freshKeys must already find a spin running and keep the buy
      // key off.
      this.halt = () => {};
      this.halt = run(this.show(answer, before), () => {
        this.halt = undefined;
        this.freshKeys();
      });
    });
    this.hear(Id.ZZTLockRes, ({ direction, lock }: AppMsg.ZZTLockRes) => {
      this.awaits = false;
      this.order.end();
      if (!this.state) return;
      // Direction 1 is the bonus on the right and 0 the price on the left, as lock sends them.
      this.state[direction ? 'rLockId' : 'lLockId'] = lock;
      this.freshKeys();
    });
  }
  override get isAsking(): boolean {
    return this.order.isOpen;
  }
  override get busy(): boolean {
    return !!this.halt || super.busy;
  }
  override ask(): void {
    if (!this.busy) this.inquire({ type: STATE, direction: 0 }, Id.ZZTReq);
  }

  /**
   * Undefined before the first answer, and while lid matches no row because no price was drawn.
   */
  private price(): T_ZZT | undefined {
    return prices.find(({ sid }) => sid === this.state?.lid);
  }
  private bonus(): T_ZZT | undefined {
    const { state } = this;
    // The same rid means another bonus under another rType, so the rows are chosen by rType first.
    return state && bonusesOf(state.rType).find(({ sid }) => sid === state.rid);
  }
  private shopOf({ shopId, ershopId }: T_ZZT): number {
    return this.edition ? ershopId : shopId;
  }
  /** What the price on the left buys without a bonus. */
  private coins(): number {
    const price = this.price();
    // 0 stands for no price drawn or a pack without money; the texts turn it into question marks
    // or a dash of unknown figures, and countOn can still reckon with it.
    return price ? (packOf(this.shopOf(price))?.money?.[1] ?? 0) : 0;
  }

  // ── The reels run, and what they bring is counted ──────────────────────────

  private *show({ lid, rid, lLockId, rLockId }: AppMsg.ZZTRes, before?: AppMsg.ZZTRes): Script {
    this.calm();
    // A locked price doesn't roll, so it stays in sight; otherwise it is hidden until a ball
    // arrives.
    this.showPrice(!!lLockId);
    // The bonus reel starts from where it stood: an earlier rid of 4 gives place 3, and none or 0
    // gives place 0.
    this.freshBonuses((before?.rid || 1) - 1);
    SoundMgr.playSound('turntable_start');
    this.disLab.text = rLockId ? this.bonusText() : '+???%';
    // The coins must be counted once, by the reel that ends last. Without a lock that is the bonus
    // reel, which runs 6000 ms against 3000; with a lock it is whichever reel still runs.
    const isAlone = !!lLockId || !!rLockId;
    const runs: Script[] = [];
    if (!rLockId) runs.push(this.turn(this.bonusReel, this.bonusGroup, rid - 1, RUNS.bonus, true));
    if (!lLockId) runs.push(this.turn(this.priceReel, this.priceGroup, lid - 1, RUNS.price, isAlone));
    yield all(...runs.map((one) => played(one)));
  }
  /** Its ball carries what it stands on to the offer; the last one counts the coins. */
  private *turn(reel: Reel, side: Group, to: number, ms: number, isLast: boolean): Script {
    const { flyGroup, offerGroup } = this;
    const middle = { x: side.x + REEL.width / 2, y: side.y + REEL.height / 2 };
    const start = new Clip('zztmc', 'start');
    start.blendMode = 'add';
    start.position.set(middle.x - START.width / 2, middle.y - START.height / 2);
    flyGroup.addChild(start);
    // Not waited for: it plays over the rolling reel and removes itself.
    start.play(1, 1, () => start.destroy());
    yield* reel.roll(to, ms);
    SoundMgr.playSound('turntable_reward');
    // The reel may stop before the art of the balls has loaded, so the script waits for it here.
    yield this.balls.here;
    yield* flash(flyGroup, 'bao', middle);
    const ball = flyGroup.addChild(light('fly', middle.x, middle.y));
    ball.play('play');
    const goal = { x: offerGroup.x + offerGroup.width / 2, y: offerGroup.y + 52 };
    // The position is that of the ball's corner, so half its size is taken off to bring its middle
    // to the goal.
    yield moved(tween(ball).to({ x: goal.x - ball.width / 2, y: goal.y - ball.height / 2 }, 600));
    ball.destroy();
    this.showPrice(true);
    yield* flash(flyGroup, 'bao1', goal);
    if (isLast) this.countOn();
  }
  /** What the pack costs, and its coins without a bonus. */
  private showPrice(isKnown: boolean): void {
    this.isPriced = isKnown;
    this.orginLab.text = isKnown ? this.priceText() : UNKNOWN;
    this.coinLab.text = isKnown ? written(this.coins()) : UNKNOWN;
    this.freshKeys();
  }
  private countOn(): void {
    const [coins, bonus] = [this.coins(), this.bonus()?.add ?? 0];
    this.disLab.text = this.bonusText();
    // With 20000 coins and a bonus of 150 the label counts from 20000 to 50000. stand uses the
    // same sum, so a page drawn again shows the same amount.
    const num = coins + Math.floor((bonus / 100) * coins);
    this.roll.playEffect(this.coinLab, { time: 2000, regulator: 50, initNum: coins, num, isEN: true });
  }

  // ── What stands there ──────────────────────────────────────────────────────

  private stand(): void {
    // Halted and cleared first, or freshKeys below would still take the reels for running and keep
    // the buy key off.
    this.halt?.();
    this.halt = undefined;
    const { state } = this;
    if (!state || this.destroyed) return;
    this.calm();
    this.isPriced = true;
    // A count still under way would go on writing over the coins set below.
    this.roll.clearEffect();
    // lid is 0 before anything is drawn, which would give -1, so the reel then shows its first
    // face.
    this.priceReel.show(this.priceFaces, Math.max(0, state.lid - 1));
    this.freshBonuses(Math.max(0, state.rid - 1));
    if (!state.lid) this.idling.push(run(this.priceReel.idle()));
    if (!state.rid) this.idling.push(run(this.bonusReel.idle()));
    const [coins, bonus] = [this.coins(), this.bonus()];
    this.orginLab.text = this.priceText();
    this.disLab.text = this.bonusText();
    this.coinLab.text = coins && bonus ? written(coins + Math.floor((bonus.add / 100) * coins)) : UNKNOWN;
    this.freshKeys();
  }
  private calm(): void {
    // splice empties the list as it hands out the stoppers, so a second call finds nothing left to
    // stop.
    for (const stop of this.idling.splice(0)) stop();
  }
  private priceText(): string {
    const coins = this.coins();
    return coins ? `原有 ${written(coins)}` : UNKNOWN;
  }
  private bonusText(): string {
    const bonus = this.bonus();
    return bonus ? `+${bonus.add}%` : '+???%';
  }
  /** The great bonuses are others, in flames. */
  private freshBonuses(at: number): void {
    const { rType = 0 } = this.state ?? {};
    const isSuper = rType > 0;
    // shownType starts at -1, which makes the first call build the faces; later they are rebuilt
    // only when rType changes.
    if (this.shownType !== rType) this.bonusFaces = bonusesOf(rType).map(bonusFace);
    this.shownType = rType;
    this.bonusReel.show(this.bonusFaces, at);
    this.superBGBmp.visible = this.flames.visible = isSuper;
    if (isSuper && !this.caption) this.caption = this.addChild(new Figure(CAPTION));
    else if (!isSuper) {
      this.caption?.destroy();
      this.caption = undefined;
    }
  }
  private freshKeys(): void {
    const { state } = this;
    if (!state) return;
    const price = this.price();
    // Buying needs standing reels, a drawn price and a drawn bonus, and a purchase left today: a
    // limit of 2 still allows one, 3 doesn't.
    const isReady = !this.halt && !!price && !!this.bonus() && state.limit < A_DAY;
    this.limitLab.text = `今日已购买 ${state.limit}/${A_DAY}`;
    this.getLab.text = price && this.isPriced ? `x${price.add}` : 'x???';
    this.startLab.text = state.isFree ? '免费转动' : `转动 ${SPIN_PRICE}符石`;
    setUsable(this.getBtn, isReady, true);
    this.invites.visible = isReady;
    this.lLockBtn.lockLab.text = state.lLockId ? '解除锁定' : '锁定价格';
    this.rLockBtn.lockLab.text = state.rLockId ? '解除锁定' : '锁定加成';
  }

  /**
   * Tells the first obstacle it meets. Without a state it asks for one instead of spinning,
   * because neither the limit nor the price of the spin is known yet.
   */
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
    // Both reels go through the same checks below: whether it was drawn, whether it is locked, and
    // whether the other one is.
    const [drawn, isLocked, isOther] = reel
      ? [state.rid, state.rLockId, state.lLockId]
      : [state.lid, state.lLockId, state.rLockId];
    // Nothing is sent until the player agrees. Locking and unlocking send the same message and
    // differ only in price, 50 or 0, so sending it twice would undo the first.
    const ask = (text: string, label: string, price: number): void => {
      tellPlayer(text, () => this.send(LOCK, reel, price)).setOneOkBtnLabel(label);
    };
    if (!drawn) popTips('开始抽奖后可以锁定');
    else if (isLocked) ask('是否解除本次锁定,再次锁定仍需消耗50符石', '解除锁定', 0);
    else if (isOther) tellPlayer('价格和加成不能同时锁住，可以先解锁价格或者解锁加成再试');
    else if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < LOCK_PRICE) popTips('符石不足~');
    else ask('是否使用50符石进行锁定', '锁定', LOCK_PRICE);
  }
  private send(type: number, direction: number, price: number): void {
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < price) {
      popTips('符石不足~');
      return;
    }
    // A free spin or an unlock gives the order an empty cost.
    const cost = price ? [{ itemId: PropEnum.FORGE_STONE, count: price }] : [];
    this.awaits = true;
    this.order.ask(cost, { type, direction }, Id.ZZTReq);
  }
  private buy(): void {
    const price = this.price();
    if ((this.state?.limit ?? 0) >= A_DAY) popTips('每日限购三次~');
    else if (this.busy || !price || !this.bonus()) popTips('价格或者加成不能为空哦~');
    else getShop(this.shopOf(price));
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Stops the blinking, which would otherwise go on setting pictures of a destroyed page.
    clearOwner(this);
    this.halt?.();
    this.calm();
    this.roll.destroy();
    this.balls.destroy();
    this.cat.destroy();
    this.caption?.destroy();
    super.destroy();
  }
}
