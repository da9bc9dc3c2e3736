/*
 * Plays a bonus game in which stars are opened until one prize has three coins. The results are
 * fixed before play begins: whichever star is opened, by a tap or by the countdown, takes the next
 * result from the list. Its tier is sent out as a notification a moment later, and the owner calls
 * freshSuperFlags to put a mark on that prize. The third mark stops the countdown, plays the
 * winning show and sends the end notification. Delays and scripts that may outlast the view are
 * kept in stops and ended in destroy.
 */
import { CONFIG } from '../../../core/CONFIG';
import { ALL, amount, gold, well, words } from '../../../core/kit';
import { after, clipEnd, moved, run, type Script, type Wait } from '../../../core/motion/script';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import * as UIUtil from '../../../core/ui/UIUtil';
import { StringUtils } from '../../../core/util/StringUtils';
import { Clip } from '../../../engine/clip';
import type { Container } from '../../../engine/display';
import { group, own, picture, skinned } from '../../../engine/skin';
import { clearTimer, setRepeater } from '../../../engine/ticker';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';

const BALLS = 15;
const [ACROSS, DOWN, COLUMNS] = [145, 155, 5];
/**
 * Seconds that the player has to open a star before one is opened for them.
 */
const PATIENCE = 10;
/**
 * Milliseconds between the opening of a star and the notice of its coin.
 */
const OPENS = 800;
const MARKS = 3;
const BAN = { width: 320, height: 112 };
const MARK = { y: 19, width: 44, height: 44, middle: true, visible: false };
const PLACES = [-56, 0, 56];
/** Where a mark will lie. */
const SOCKET = { ...MARK, visible: true, alpha: 0.5, tint: 0x1a1050 };

/** Light that plays over something for a moment; it is there only meanwhile. */
const light = (name: string, x: number, y: number) =>
  own(() => Object.assign(new Clip('xhbzmc', name), { blendMode: 'add' as const, visible: false }), { x, y });
/**
 * The clip is seen only while it plays, and a script that waits for this one goes on after the
 * last repeat.
 */
function* shone(clip: Clip, times: number): Script {
  clip.visible = true;
  yield clipEnd(clip, 'play', times);
  clip.visible = false;
}
/**
 * Shrinks to the given size in 100 ms and springs back to full size in 150.
 */
const pulse = (part: Container, least: number): Wait =>
  moved(tween<Container>(part).to(sized(least), 100, ease.quadOut).to(sized(1), 150, ease.quadOut));

/**
 * The sockets come before the dots, so a won mark is drawn over its dim place.
 */
const LuckyXhbzSuperItem = group(BAN).with({
  root: group({ ...BAN, x: BAN.width / 2, y: BAN.height / 2, middle: true }).with({
    banBmp: picture('', ALL),
    dustMc: own(() => new Clip('xhbzmc', 'lizi')),
    rateLab: amount({ centerX: 0, y: 68, scale: 0.68 }, 'font5_fnt'),
    sockets: group({ x: 160, y: 16 }, ...PLACES.map((x) => picture('', { ...SOCKET, x }))),
    dots: group({ x: 160, y: 16 }).with({
      d1Bmp: picture('', { ...MARK, x: PLACES[0] }),
      d2Bmp: picture('', { ...MARK, x: PLACES[1] }),
      d3Bmp: picture('', { ...MARK, x: PLACES[2] }),
    }),
    hitMc: light('mz', 0, -10),
    winMc: light('xz', -35, -27),
  }),
});
/** One of the prizes, with the coins that were found for it. */
class LuckyXhbzSuperItemView extends skinned(LuckyXhbzSuperItem) {
  private marks = 0;
  private readonly dotBmps = [this.d1Bmp, this.d2Bmp, this.d3Bmp];

  constructor(
    position: number,
    readonly prize: number,
  ) {
    super();
    this.banBmp.key = `xhbz_ban${position + 1}_png`;
    const key = `xhbz_dian${position + 1}_png`;
    // Sockets and marks use the same picture; the sockets differ only by tint and alpha.
    for (const dot of [...this.sockets.children, ...this.dotBmps]) Object.assign(dot, { key });
    this.rateLab.text = StringUtils.formatNumToDotString(CONFIG.expandCurrency(prize));
    this.dustMc.rate = 8;
    this.dustMc.play('play');
  }
  addDian(): number {
    // The old count picks the dot and the new one is returned: the first call fills dot 0 and
    // returns 1. A fourth would use the last dot again and return 4.
    const dot = this.dotBmps[Math.min(this.marks++, MARKS - 1)];
    // The mark appears at double size above its socket and drops into it; the hit light and the
    // pulse wait for the landing.
    Object.assign(dot, { visible: true, ...sized(2), y: 5 });
    tween<Container>(dot)
      .to({ ...sized(1), y: MARK.y }, 200, ease.quadOut)
      .call(() => {
        run(shone(this.hitMc, 1));
        pulse(this.root, 0.8)(() => {});
      });
    // Returned at once, while the mark is still falling.
    return this.marks;
  }
  *playEnd(): Script {
    yield* shone(this.winMc, 2);
    yield pulse(this.root, 0.6);
  }
  override destroy(): void {
    // Tweens left running would go on writing to destroyed parts.
    for (const part of [this.root, ...this.dotBmps]) removeTweens(part);
    super.destroy({ children: true });
  }
}

const LuckyXhbzQiu = group({ width: 130, height: 130 }).with({
  ballMc: own(() => new Clip('xhbzmc_qiu', 'ani'), { x: 65, y: 65 }),
});
/** A closed star; what it holds is decided only when it opens. */
class LuckyXhbzQiuView extends skinned(LuckyXhbzQiu) {
  private isOpen = false;

  getIsEnd(): boolean {
    return this.isOpen;
  }
  come(after: number): void {
    const ball = this.ballMc;
    ball.pivot.set(125, 125);
    // Hidden until its turn, so the stars appear one after another.
    ball.visible = false;
    tween<Container>(ball)
      .wait(after)
      .call(() => {
        ball.visible = true;
        this.play('span', 'idle');
      });
  }
  playResult(tier: number): void {
    this.isOpen = true;
    // A star opened before its entrance has run must lose that tween, or the entrance would later
    // play over the result. It may still be hidden then, so it is shown here too.
    removeTweens(this.ballMc);
    this.ballMc.visible = true;
    this.play(`show${tier}`, `idle${tier}`);
  }
  private play(once: string, then: string): void {
    // The second animation follows when the first has run once.
    this.ballMc.play(once, 1, () => this.ballMc.play(then));
  }
  override destroy(): void {
    removeTweens(this.ballMc);
    super.destroy({ children: true });
  }
}

const LuckyXhbzSuper = group({ width: 1164, height: 616 }).with({
  super: group({ width: 1164, height: 616, x: 582, y: 308, middle: true }, well(ALL)).with({
    barGroup: group({ x: 25 }),
    tipLab: words('点开星球，集齐3枚相同的星河币即可获得奖励', { x: 380, y: 26, size: 24 }),
    timeLab: gold('', { x: 1090, y: 40, middle: true, size: 36 }),
    itemGroup: group({ x: 396, y: 100 }),
  }),
});

/** Fifteen stars with coins in them: three of a kind win their prize. The server has said in which order they come. */
export class LuckyXhbzSuperView extends skinned(LuckyXhbzSuper) {
  private readonly tiers: LuckyXhbzSuperItemView[];
  private readonly balls: LuckyXhbzQiuView[];
  private results: number[] = [];
  private seconds = PATIENCE;
  private timer = -1;
  /**
   * Functions that call off pending notices and running scripts.
   */
  private readonly stops: (() => void)[] = [];

  constructor(prizes: readonly number[]) {
    super();
    this.pivot.set(582, 308);
    this.tiers = prizes.map((prize, tier) =>
      this.barGroup.addChild(
        Object.assign(new LuckyXhbzSuperItemView(tier, prize), { y: 118 * (prizes.length - 1 - tier) + 18 }),
      ),
    );
    this.balls = Array.from({ length: BALLS }, (_, i) => {
      const ball = this.itemGroup.addChild(new LuckyXhbzQiuView());
      // Filled row by row: star 7 is in column 2 of row 1, at 290, 155.
      ball.position.set((i % COLUMNS) * ACROSS, Math.floor(i / COLUMNS) * DOWN);
      // The last of the 15 stars starts 350 ms after the first.
      ball.come(25 * i);
      ball.on('pointertap', () => this.open(ball));
      return ball;
    });
  }

  playAni(results: readonly number[]): void {
    UIUtil.popView(this.super, () => {
      // Copied, because open takes results off the front of the list.
      this.results = [...results];
      // Stars accept taps only after the panel has popped up and the results are there.
      for (const ball of this.balls) ball.eventMode = 'static';
      this.rest();
      this.timer = setRepeater(() => this.tick(), 1000);
    });
  }
  private rest(): void {
    this.seconds = PATIENCE;
    this.timeLab.text = `${PATIENCE}`;
  }
  private tick(): void {
    this.timeLab.text = `${--this.seconds}`;
    if (this.seconds > 0) return;
    const closed = this.balls.filter((ball) => !ball.getIsEnd());
    // With no star left closed the index is 0 and the pick undefined, which open ignores.
    this.open(closed[Math.floor(Math.random() * closed.length)]);
    this.rest();
  }
  private open(ball?: LuckyXhbzQiuView): void {
    if (!ball || ball.getIsEnd()) return;
    const tier = this.results.shift();
    // Checked before the star is marked as open, so once the results run out the remaining stars
    // stay closed.
    if (tier === undefined) return;
    // An opened star gives the player the full time again.
    this.rest();
    SoundMgr.playSound('turntable_reward');
    ball.playResult(tier);
    this.stops.push(after(OPENS)(() => _Notification_.send(NotifyEnum.LUCKY_SEL_XHBZ, tier)));
  }

  freshSuperFlags(tier: number): void {
    const item = this.tiers[tier];
    // Only the third mark ends the game. An unknown tier gives undefined, and a further coin gives
    // 4, so neither ends it a second time.
    if (item?.addDian() !== MARKS) return;
    clearTimer(this.timer);
    // Sent when the winning show is over; the index counts from 1, unlike the tier.
    const ended = (): void => _Notification_.send(NotifyEnum.LUCKY_END, { result: item.prize, index: tier + 1 });
    this.stops.push(run(item.playEnd(), ended));
  }

  override destroy(): void {
    if (this.destroyed) return;
    clearTimer(this.timer);
    // Ended before the parts go, so that no late notice or animation step comes from a destroyed
    // view.
    for (const stop of this.stops) stop();
    removeTweens(this.super);
    for (const part of [...this.tiers, ...this.balls]) part.destroy();
    super.destroy({ children: true });
  }
}
