/*
 * Runs a deal of three cards, from the price to the prizes. start() places the order,
 * startLottery() takes the server's answer, deal() turns the cards and shows the hand, and the
 * payout then leads to resetLottery(), which frees the table. The pending order and the field
 * "won" together mark a deal as going on, and while they do no other can start. The pool label is
 * let go during the deal and tied to the jackpot again at its end.
 */
import { CONFIG } from '../../../core/CONFIG';
import { ALL, amount, button, caption, carved, gold, plate, well, words } from '../../../core/kit';
import { run, type Script } from '../../../core/motion/script';
import { NetManager } from '../../../core/net/NetManager';
import { Order } from '../../../core/session/orders';
import { payOut } from '../../../core/session/prizes';
import { Buttons } from '../../../core/ui/Buttons';
import { fitIcon } from '../../../core/ui/fitIcon';
import { popTips } from '../../../core/ui/tips';
import type { Container, Group } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { type CardVO, cardOf, HandShow } from '../../games/poker/cards';
import { bring } from '../scene';
import { GREAT, JPSLCardView, lastTurn, Turn } from './JPSLCardView';
import { JPSLSuperCoinsView } from './JPSLSuperCoinsView';
import { jackpot } from './jackpot';
import { News } from './News';
import { GOLD_CARD, LUCKY_COIN } from './parts';
import { RateChoice } from './RateChoice';

/**
 * Gold cards for a deal at rate 1; at rate 2 it costs 6.
 */
const PRICE = 3;
const CARDS = [124, 330, 536].map((x) => ({ x, y: 322 }));

const Tab1Skin = group({ width: 1005, height: 720 }).with({
  mcGroup: group({ x: 330, y: 122, scale: 0.62 }),
  sign: group({ x: 150, y: 66, width: 360, height: 118 }, picture('tips_ground_png', { borders: 30, ...ALL })).with({
    lampsBmp: picture('tips_lamps1_png', ALL),
    poolTitle: carved('累积奖池', 25, { centerX: 0, y: 22 }),
    poolGroup: group({ x: 180, y: 56, scale: 1.04 }).with({ awardLab: amount({}, 'font5_fnt') }),
  }),
  card1: group(CARDS[0]),
  card2: group(CARDS[1]),
  card3: group(CARDS[2]),
  infoBtn: button('赢奖说明', { x: 548, y: 576, width: 164, height: 70, size: 26, color: 'violet' }),
  dbGroup: group({ x: 330, y: 570 }),
  startBtn: plate({ x: 330, y: 570, width: 244, height: 92 }).with({
    startLab: caption('开牌', 36),
  }),
  cost: well({ x: 208, y: 616, width: 244, height: 36 }).with({
    needIcon: picture('', { x: 24, centerY: 0, middle: true }),
    needLab: gold('', { x: 44, centerY: 0, size: 22 }),
    ownTitle: words('拥有', { x: 110, centerY: 0, size: 20 }),
    ownLab: gold('', { x: 156, centerY: 0, size: 22 }),
  }),
});

/** What the page asks of the window around it. */
interface Host {
  /** Shows that fill the stage. */
  readonly shows: Group;
  explain(): void;
  /** A deal has begun, or its prizes were seen; some of them may be coins for the next page. */
  fresh(luck: number): void;
}

/** Three cards for gold cards: the hand that they make is paid from the jackpot. */
export class JPSLTab1View extends skinned(Tab1Skin) {
  private readonly buttons = new Buttons();
  private readonly order = new Order();
  private readonly cards = [this.card1, this.card2, this.card3].map((place) => place.addChild(new JPSLCardView()));
  readonly news = this.addChild(new News(() => this.isPlaying));
  /**
   * The payout still owed for the deal on the table. It is set with the answer and cleared by
   * resetLottery().
   */
  private won?: () => void;
  private stop?: () => void;

  constructor(private readonly host: Host) {
    super();
    const shine = bring('jpsl_sg', this.dbGroup);
    shine.blendMode = 'add';
    for (const db of [shine, bring('jpsl_jb', this.mcGroup)]) db.play('idle', 0);
    this.buttons.bind(this.infoBtn, () => host.explain(), this, []);
    this.buttons.bind(this.startBtn, () => this.start(), this, []);
    this.addChild(new RateChoice(() => this.rated()));
    fitIcon(this.needIcon, GOLD_CARD, 34);
    this.showPool();
    this.showRate();
    this.freshProp();
    NetManager.send(new AppMsg.PogLogReq(), Id.PogPlayLogReq);
  }
  /**
   * The cards spring up one after another, with waits of 0, 80 and 160. Tweens still running are
   * removed first, so that showing the page again starts from nothing.
   */
  playAni(): void {
    this.news.playAni();
    this.cards.forEach((card, i) => {
      removeTweens(card);
      card.scale.set(0);
      tween<Container>(card)
        .wait(80 * i)
        .to(sized(1), 150, ease.backOut);
    });
  }
  /**
   * Object.assign() returns the label itself, so the jackpot is given the same object that
   * forget() names later.
   */
  private showPool(): void {
    jackpot()?.mirror(Object.assign(this.awardLab, { labAutoCenter: true }));
  }
  freshProp(): void {
    this.ownLab.text = `${CONFIG.getPropNum(GOLD_CARD)}`;
  }

  private rated(): void {
    jackpot()?.ask();
    this.showRate();
  }
  private showRate(): void {
    this.needLab.text = `x${PRICE * CONFIG.jpslPoolRate}`;
    this.news.showBest();
  }

  // ── A deal ─────────────────────────────────────────────────────────────────

  /** Until its prizes were seen. */
  get isPlaying(): boolean {
    // The order covers the wait for the answer, "won" the time from there until the prizes were
    // seen. startLottery() passes from one to the other in a single run, so no tap falls between
    // them.
    return this.order.isOpen || this.won !== undefined;
  }
  private start(): void {
    if (this.isPlaying) return;
    const cost = PRICE * CONFIG.jpslPoolRate;
    if (CONFIG.getPropNum(GOLD_CARD) < cost) {
      popTips('道具不足,通过打Boss获得~');
      return;
    }
    this.order.ask([{ itemId: GOLD_CARD, count: cost }], new AppMsg.JPSLLotteryReq({ cost }), Id.JPSLLotteryReq);
  }
  startLottery({ state, card, items, typeid }: AppMsg.JPSLLotteryRes): void {
    const isDealt = state === 1;
    this.order.end(!isDealt);
    this.freshProp();
    if (!isDealt) return;
    if (this.won) {
      // Nobody waited for it any more, and the next hand is on the table.
      payOut(items)();
      return;
    }
    // Adds up the lucky coins among the prizes: entries of 2 and 3 make 5. The host hears the sum
    // from resetLottery(), after the cards have told the result.
    const luck = items.reduce((sum, { itemId, count }) => sum + (itemId === LUCKY_COIN ? Number(count) : 0), 0);
    const won = payOut(items, { after: () => this.resetLottery(luck) });
    this.won = won;
    // After a great hand the pool falls back.
    jackpot()?.forget(this.awardLab);
    this.host.fresh(0);
    const coins = CONFIG.getCoinsByItems(items);
    const cards = card.map((code) => cardOf(Number(code)));
    // The payout is called when the script ends, and its "after" brings on resetLottery().
    this.stop = run(this.deal(cards, typeid, coins, won.renew), won);
  }
  /**
   * Cards turn strictly one by one, since yield* finishes each turn before the next begins. The
   * third turn depends on the first two: 7 and 9 of one type with hand 2 give Fire, with hand 4
   * Sparks, while 5 and 9 give Doubt. Hands 1 and 2 go on to the coin show; from hand 3 the script
   * ends after the name.
   */
  private *deal(cards: readonly CardVO[], hand: number, coins: number, renew: () => void): Script {
    const { shows } = this.host;
    for (const [i, card] of this.cards.entries())
      yield* card.turn(i < 2 ? Turn.Plain : lastTurn(cards, hand), cards[i]);
    renew();
    const name = shows.addChild(new HandShow());
    yield name.play(cards, hand);
    name.destroy();
    if (hand > GREAT) return;
    renew();
    const counter = shows.addChild(new JPSLSuperCoinsView());
    yield* counter.count(coins);
    counter.destroy({ children: true });
  }
  /**
   * This can also run after destroy(), which calls the payout last. Then only the field is
   * cleared, as cards and labels are gone.
   */
  private resetLottery(luck: number): void {
    this.won = undefined;
    if (this.destroyed) return;
    for (const card of this.cards) card.stopAni();
    this.showPool();
    this.freshProp();
    this.host.fresh(luck);
  }

  /**
   * The script is stopped before the cards it works on are destroyed, and the label is taken from
   * the jackpot so that it is not written to any more. A payout still owed is called at the very
   * end, so leaving in the middle of a deal does not drop the prizes.
   */
  override destroy(): void {
    if (this.destroyed) return;
    this.stop?.();
    const { won } = this;
    this.order.leave();
    this.buttons.release();
    jackpot()?.forget(this.awardLab);
    for (const card of this.cards) removeTweens(card);
    super.destroy({ children: true });
    won?.();
  }
}
