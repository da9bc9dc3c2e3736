/*
 * Shows hands that were won: the best of the day in the upper panel, the latest ones in the list
 * below. Answers reach it through setRecode in two kinds. A list of the past replaces what is
 * shown at once; a list of the future is queued in coming, and a repeater moves entries into view
 * when their time is reached. The player's own queued hand is held back while the cards are still
 * being played, so that the list does not give the result away.
 */
import { T_Pog_Table } from '../../../config/rooms';
import { CONFIG } from '../../../core/CONFIG';
import { carved, gold, well, words } from '../../../core/kit';
import { um } from '../../../core/session/player';
import { Rows } from '../../../core/ui/Rows';
import { StringUtils } from '../../../core/util/StringUtils';
import { TimeUtil } from '../../../core/util/TimeUtil';
import type { Container } from '../../../engine/display';
import { group, own, picture, scroller, skinned } from '../../../engine/skin';
import { clearOwner, setRepeater } from '../../../engine/ticker';
import { ease, removeTweens, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';
import { coinIcon, SmallHand } from './parts';

const KEPT = 20;
/**
 * Milliseconds between two looks at the queue.
 */
const LOOK = 100;

const LINE = 92;
const LogSkin = group({ width: 316, height: LINE }).with({
  nameLab: words('', { x: 8, y: 4, size: 23 }),
  typeLab: words('', { x: 8, y: 33, size: 23, bold: true }),
  iconBmp: picture('', { x: 21, y: 75, width: 26, height: 26, middle: true }),
  awardLab: gold('', { x: 38, y: 62, size: 23 }),
  hand: own(() => new SmallHand(), { x: 166, y: 17 }),
});
/** A hand that was won. */
class JPSLTab1ItemView extends skinned(LogSkin) {
  setData({ name, coins, typeid, card }: AppMsg.PogLog): void {
    this.iconBmp.key = coinIcon();
    this.nameLab.text = StringUtils.fontNumber(name, 5);
    this.awardLab.text = CONFIG.reconvertCount(0, CONFIG.expandCurrency(Number(coins)));
    this.typeLab.text = T_Pog_Table.getTypeText(typeid);
    this.hand.show(card);
  }
}

const NewsSkin = group({ x: 672, y: 140 }).with({
  right1: well({ width: 330, height: 126 }).with({
    bestTitle: carved('', 24, { x: 12, y: 10 }),
    maxTypeLab: words('', { right: 14, y: 12, size: 22, bold: true }),
    iconBmp: picture('', { x: 26, y: 83, width: 36, height: 36, middle: true }),
    maxAwardLab: gold('', { x: 46, y: 70, size: 23 }),
    maxHand: own(() => new SmallHand(), { x: 178, y: 54 }),
  }),
  right2: well({ y: 134, width: 330, height: 380 }).with({
    logScroller: scroller({ left: 6, right: 6, top: 8, bottom: 8 }).with({ recodeGroup: group() }),
  }),
});
/** What others win: the best hand of the day, and the latest ones as their time comes. */
export class News extends skinned(NewsSkin) {
  private readonly list = new Rows(this.recodeGroup, LINE + 6, () => new JPSLTab1ItemView());
  private best?: AppMsg.PogLog;
  private logs: readonly AppMsg.PogLog[] = [];
  /** What others are about to win. */
  private coming: readonly AppMsg.PogLog[] = [];

  /**
   * Passed as a function, because it is asked anew at each look at the queue.
   */
  constructor(private readonly isPlaying: () => boolean) {
    super();
    this.iconBmp.key = coinIcon();
    setRepeater(() => this.checkRecode(), LOOK, this);
  }
  playAni(): void {
    for (const panel of [this.right1, this.right2]) {
      removeTweens(panel);
      panel.x = 128;
      tween<Container>(panel).to({ x: 0 }, 180, ease.backOut);
    }
  }

  /** The first of what was won is the best hand of the day; what is still to come shows when its time has come. */
  setRecode({ isFuture, list }: AppMsg.PogLogRes): void {
    if (isFuture) {
      // Added to the queue, since earlier entries may still be waiting.
      this.coming = [...this.coming, ...list];
      return;
    }
    // An empty list leaves best undefined, and showBest then shows 暂无 with no cards.
    const [best, ...logs] = list;
    this.best = best;
    this.showBest();
    // Turned round so that the last of the list stands on top: after the best, a, b, c is shown as
    // c, b, a.
    this.logs = logs.slice(0, KEPT).reverse();
    this.list.show(this.logs);
  }
  /** The amount is what that hand would pay for the chosen stake. */
  showBest(): void {
    // The title and the amount depend on the chosen rate, so this has to run again when the rate
    // changes, even without a new answer.
    const { typeid = 0, coins = 0, card = [] } = this.best ?? {};
    this.bestTitle.text = `今日最佳(${CONFIG.jpslPoolRate}倍)`;
    this.maxAwardLab.text = CONFIG.reconvertCount(0, CONFIG.expandCurrency(CONFIG.getJPSLPool(Number(coins))));
    this.maxTypeLab.text = typeid ? T_Pog_Table.getTypeText(typeid) : '暂无';
    this.maxHand.show(typeid ? card : []);
  }
  private checkRecode(): void {
    const now = TimeUtil.getCurrTime();
    // The own hand is news only once it has been seen.
    const secret = this.isPlaying() ? um().getUserName() : undefined;
    // With no play going on, secret is undefined and matches no name. During play an own entry is
    // not due, however late it is, and stays in the queue.
    const isDue = ({ time, name }: AppMsg.PogLog): boolean => time <= now && name !== secret;
    // One look adds one line: if three entries are due together, the last of them in the queue is
    // shown and all three leave the queue below.
    const news = this.coming.findLast(isDue);
    if (!news) return;
    this.coming = this.coming.filter((log) => !isDue(log));
    // The new line goes in front of at most 20 older ones.
    this.logs = [news, ...this.logs.slice(0, KEPT)];
    this.list.show(this.logs);
  }

  override destroy(): void {
    if (this.destroyed) return;
    // Stops the repeater first, which would otherwise go on writing to a destroyed list.
    clearOwner(this);
    for (const panel of [this.right1, this.right2]) removeTweens(panel);
    super.destroy({ children: true });
  }
}
