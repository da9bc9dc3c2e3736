/*
 * Tells the result of a draw in a popup, step by step. setData clears what the last draw left,
 * writes the old best score and place, opens the popup and runs the script tell. The script
 * reveals the marks in turn and rolls the numbers from old to new; the buttons stay hidden until
 * offer shows them. A running script is held in stop, and rest is the single way back to the quiet
 * state: it is called before a new result, before another draw, on closing and on destroy.
 */
import { CONFIG } from '../../../core/CONFIG';
import { TweenTools } from '../../../core/effects/TweenTools';
import { ALL, caption, cross, gold, panel, plate, well, words } from '../../../core/kit';
import { after, all, moved, played, run, type Script } from '../../../core/motion/script';
import { rolled } from '../../../core/text/rolled';
import { PopUp } from '../../../core/ui/PopUp';
import { popTips } from '../../../core/ui/tips';
import type { Container } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';
import { LUCKY_COIN } from './parts';

const NONE = '暂无';
/** The places that were gained are told so long after the score. */
const BUBBLE = 3000;
/**
 * Below zero stands for no value; 0 itself is shown as a number.
 */
const shown = (value: number): string => (value < 0 ? NONE : `${value}`);
const arrow = picture('jpsl_up_png', { x: 440, y: 34, middle: true });
const unchanged = (text: string) => words(text, { x: 470, y: 34, size: 22, middle: true });
const line = (y: number) => well({ x: 70, y, width: 560, height: 68 });
const name = (text: string) => words(text, { x: 30, centerY: 0, size: 27 });
const value = gold('', { x: 190, centerY: 0, size: 34 });

const RankChangeSkin = panel('抽奖结果', 700, 540, {
  scoreTitle: words('本次积分', { centerX: 0, y: 74, size: 25 }),
  scoreLab: gold('', { centerX: 0, y: 100, size: 64 }),
  newBmp: picture('jpsl_new_png', { x: 540, y: 138, middle: true }),
  maxLine: line(188).with({ maxName: name('最高积分'), maxLab: value, maxUpBmp: arrow, maxNone: unchanged('未刷新') }),
  rankLine: line(264).with({
    rankName: name('当前排名'),
    rankLab: value,
    rankUpBmp: arrow,
    rankNone: unchanged('未变化'),
  }),
  targetLine: line(340).with({ targetName: name('目标积分'), targetLab: value, targetUpBmp: arrow }),
  rankTip: group(
    { x: 350, y: 298, width: 300, height: 110, middle: true },
    picture('cui_tips_png', { borders: 24, ...ALL }),
  ).with({
    rankTipName: words('排名变化', { x: 36, centerY: 0, size: 28 }),
    rankTipLab: gold('', { x: 176, centerY: 0, size: 46 }),
  }),
  startBtn: plate({ x: 350, y: 464, width: 260, height: 80 }).with({
    startLab: caption('再来一次', 32),
  }),
  costLab: words('', { x: 500, y: 449, size: 23 }),
  closeBtn: cross,
});

/** What a draw of points has changed: the best score, the place on the board, and what is next to reach. */
export class RankChangeView extends skinned(RankChangeSkin, PopUp) {
  private stop?: () => void;

  constructor(
    private readonly cost: number,
    private readonly again: () => void,
  ) {
    super();
    this.costLab.text = `幸运币x${cost}`;
    this.bindUIClick(this.startBtn, () => this.drawAgain());
  }
  /**
   * All that the script may reveal. A mark missing here would stay visible from one draw to the
   * next.
   */
  private get marks(): Container[] {
    const { newBmp, maxUpBmp, rankUpBmp, targetUpBmp, maxNone, rankNone, rankTip } = this;
    return [newBmp, maxUpBmp, rankUpBmp, targetUpBmp, maxNone, rankNone, rankTip];
  }
  setData(drawn: AppMsg.JPSLScoreLotteryRes): void {
    // Comes first, so that the script of the last draw can no longer write to the labels that are
    // set next.
    this.rest();
    this.scoreLab.text = `${drawn.score}`;
    this.maxLab.text = `${drawn.highScore}`;
    // The place before this draw; tell rolls it to curRank later.
    this.rankLab.text = shown(drawn.maxRank);
    this.targetLab.text = shown(drawn.targetScore);
    this.open();
    this.stop = run(this.tell(drawn));
  }
  private rest(): void {
    this.stop?.();
    // The buttons are hidden too, so no new draw can begin before the script offers it.
    for (const mark of [...this.marks, this.startBtn, this.costLab, this.closeBtn]) {
      removeTweens(mark);
      mark.visible = false;
    }
  }

  private *tell({ score, highScore, curRank, maxRank, targetScore }: AppMsg.JPSLScoreLotteryRes): Script {
    yield after(500);
    // A score that only equals the best is no record, and then the place is not looked at either.
    if (score <= highScore) {
      this.fadeIn(this.maxNone);
      this.fadeIn(this.rankNone);
      yield* this.offer();
      return;
    }
    // Started here and waited for below, so that the record can run side by side with the pause
    // before the places.
    const record = played(this.record(highScore, score));
    // With a changed place, the longer of the two counts: the stamp takes 1600 ms and the roll
    // 1000, so the bubble waits for the full 3000. Otherwise the script goes on as soon as the
    // record is told.
    yield curRank > 0 && curRank !== maxRank ? all(record, after(BUBBLE)) : record;
    if (curRank === maxRank) {
      this.fadeIn(this.rankNone);
      yield* this.offer();
      return;
    }
    // A smaller number is a better place, and a negative maxRank means there was none before: 12
    // to 8 is better, and so is -1 to 40.
    const isBetter = curRank > 0 && (maxRank < 0 || curRank < maxRank);
    // From 12 to 8 the bubble counts up to 4.
    if (curRank > 0) yield* this.tellPlaces(Math.abs(curRank - maxRank));
    if (!isBetter) {
      this.fadeIn(this.rankNone);
      yield* this.offer();
      return;
    }
    this.raise(this.rankUpBmp);
    // The buttons appear before the roll, so the player need not wait for it to end.
    yield* this.offer();
    // Without an earlier place the roll starts at 0 instead of a negative number.
    yield rolled(this.rankLab, Math.max(0, maxRank), curRank, 1000);
    if (targetScore > 0) this.raise(this.targetUpBmp);
  }
  /** What the player can do next. */
  private *offer(): Script {
    yield after(100);
    this.startBtn.visible = this.costLab.visible = this.closeBtn.visible = true;
  }
  private *record(from: number, to: number): Script {
    yield* this.stamp();
    yield rolled(this.maxLab, from, to, 1000);
  }
  private *stamp(): Script {
    const { newBmp } = this;
    Object.assign(newBmp, { visible: true, alpha: 1 });
    newBmp.scale.set(0);
    // The stamp swells to four times its size and drops back to 1. With the waits this takes 1600
    // ms, and the score starts to roll after that.
    yield moved(
      tween<Container>(newBmp)
        .wait(500)
        .to(sized(4), 300, ease.cubicOut)
        .wait(200)
        .to(sized(1), 100, ease.cubicIn)
        .wait(500),
    );
    this.raise(this.maxUpBmp);
    // Loops and is not waited for; it ends when rest removes the tweens.
    tween<Container>(newBmp, { loop: true }).to({ alpha: 0.8 }, 300).to({ alpha: 1 }, 300);
  }
  private *tellPlaces(places: number): Script {
    const { rankTip, rankTipLab } = this;
    // The label still holds the count of the last draw, and the roll below starts at 1.
    rankTipLab.text = '1';
    rankTip.visible = true;
    rankTip.scale.set(0);
    yield moved(
      tween<Container>(rankTip)
        .to(sized(1.6), 300, ease.cubicOut)
        .to(sized(0.7), 200)
        .to(sized(1), 100, ease.backOut)
        .wait(200),
    );
    yield rolled(rankTipLab, 1, places, 1000);
    yield after(300);
    rankTip.visible = false;
  }
  private fadeIn(mark: Container): void {
    // rest hides a mark without touching its alpha, so the fade sets its own start.
    Object.assign(mark, { visible: true, alpha: 0 });
    tween<Container>(mark).wait(500).to({ alpha: 1 }, 1000);
  }
  /** An arrow springs up and bobs. */
  private raise(mark: Container): void {
    mark.visible = true;
    TweenTools.scale(mark, 1.15, 600);
  }

  private drawAgain(): void {
    // Checked before anything is cleared: with too few coins the popup stays as it is, and just a
    // tip appears.
    if (CONFIG.getPropNum(LUCKY_COIN) < this.cost) {
      popTips('道具不足,通过开牌赢奖获得~');
      return;
    }
    this.rest();
    this.removeFromParent();
    this.again();
  }
  override close(then?: () => void): void {
    // rest waits for the callback of the closing, so the marks do not vanish earlier, and it runs
    // before the caller's then.
    super.close(() => {
      this.rest();
      then?.();
    });
  }
  override destroy(): void {
    this.rest();
    super.destroy();
  }
}
