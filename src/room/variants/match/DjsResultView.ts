/*
 * Shows how a finished run went, from the server's result and two values that the room's
 * controller has worked out beforehand. The panel is filled at once with texts, medal and prize,
 * and then a script plays the rolling score, the place and the bar one after another. The line
 * about the next run is kept apart, because it has to be told again when a new day begins while
 * the panel is open. The script and its tweens must be ended before the panel goes.
 */
import { CONFIG } from '../../../core/CONFIG';
import { ALL, amount, button, carved, cross, gold, ink, panel, sheet, words } from '../../../core/kit';
import { after, moved, run, type Script } from '../../../core/motion/script';
import { PanelMediator } from '../../../core/screens/PanelMediator';
import { PanelView } from '../../../core/screens/PanelView';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { rolled } from '../../../core/text/rolled';
import { UIBase } from '../../../core/UIBase';
import { AwardRow } from '../../../core/ui/AwardRow';
import { fitIcon } from '../../../core/ui/fitIcon';
import { fitText } from '../../../core/ui/fitText';
import type { Container, Picture } from '../../../engine/display';
import { group, own, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';
import { fee, matchHere, showFee, signUpAgain, standing } from './entry';
import { Purses } from './Purses';

/**
 * Places 1 to 3 have a medal picture whose name holds the place, so raising this needs further
 * pictures.
 */
const MEDALS = 3;
const PRIZE = 90;
/** Between the place and its prize. */
const SCORE = { x: 406, width: 310 };
const WAY = { width: 520, height: 30 };
/** The least that the bar's ends need. */
const BEGUN = 30;

const DjsResultUI = panel('比赛结果', 720, 560, {
  purses: own(() => new Purses(), { x: 44, y: 50 }),
  placeGroup: group({ x: 142, y: 166 }, words('今日排名', { y: -61, middle: true, size: 21 })).with({
    medal: picture('', { middle: true, scale: 1.6 }),
    placeLab: gold('', { middle: true, size: 46 }),
  }),
  scoreLab: amount({ x: SCORE.x, y: 136, middle: true, scale: 1.4 }),
  curLab: words('', { x: SCORE.x, y: 194, middle: true, size: 24 }),
  prizeGroup: group(
    { x: 574, y: 106, width: 96, height: 110 },
    words('名次奖励', { centerX: 0, y: 84, size: 21 }),
  ).with({
    prize: own(() => new AwardRow(PRIZE), { x: 8 }),
  }),
  way: sheet({ x: 60, y: 222, width: 600, height: 104 }).with({
    gapLab: ink({ centerX: 0, y: 16, size: 25, bold: true }),
    track: group({ x: 40, y: 56, ...WAY }, picture('cui_well_png', { borders: 10, ...ALL })).with({
      done: picture('loading_bar_png', { borders: 13, height: WAY.height, width: BEGUN }),
    }),
  }),
  firstGroup: group(
    { x: 60, y: 340, width: 600, height: 56 },
    words('首次达标奖励', { x: 60, centerY: 0, size: 24 }),
  ).with({
    awardIcon: picture('', { x: 260, y: 2 }),
    awardLab: gold('', { x: 322, centerY: 0, size: 26 }),
  }),
  nextLab: words('', { centerX: 0, y: 404, size: 24 }),
  signBtn: button('', { x: 360, y: 486, width: 300, height: 88, color: 'green' }).with({
    signLab: carved('再来一次', 32, { centerX: 0, y: 8 }),
    fee: fee(48),
  }),
  closeBtn: cross,
});
class DjsResultHolder extends skinned(DjsResultUI, UIBase) {}

/** What a run has come to: its score, the place it takes today, and how far the next one is. */
export class DjsResultView extends PanelView<DjsResultHolder> {
  private stop?: () => void;

  /**
   * finalScore already holds the bonus, while result.curScore is the score without it; both are
   * shown, one large and one in the line below.
   */
  constructor(
    private readonly result: AppMsg.MatchResultRes,
    private readonly finalScore: number,
    /** The day's first run beyond the goal earns it. */
    private readonly earnsFirst: boolean,
  ) {
    super();
  }
  initView(): void {
    const ui = this.open(new DjsResultHolder());
    const { curScore, power, rank, preRank, preRankScoreGap, awardItem } = this.result;
    const match = matchHere();
    ui.purses.fresh();
    // The roll starts from 0 after a pause, so the label must not show the end score before.
    ui.scoreLab.text = '0';
    fitText(ui.curLab, `本局积分：${curScore}，加成：${power}%`, ui.curLab.size, SCORE.width);
    // Place 2 gives the medal djsui_r2_png and an empty label; place 7 gives no medal and the
    // label with 7; place 0 counts as no place at all.
    ui.medal.key = rank && rank <= MEDALS ? `djsui_r${rank}_png` : '';
    ui.placeLab.text = ui.medal.key ? '' : rank ? `第${rank}名` : '无';
    if (rank === 1) ui.gapLab.text = '今日第1名！';
    else ui.gapLab.text = rank ? `距第${preRank}名还差${preRankScoreGap}分` : '今日还没有名次';
    // The bonus above is the one this run was counted with, from the result. This one comes from
    // the player's standing, which the controller has raised before opening the panel: a run at 4%
    // shows 6% here.
    this.tellNext();
    ui.firstGroup.visible = this.earnsFirst;
    // Without the first prize its row is hidden, and the line for the next run moves up from 404
    // into the gap.
    if (!this.earnsFirst) ui.nextLab.y = 366;
    else {
      fitIcon(ui.awardIcon, match.basicsReward, 52);
      ui.awardLab.text = `x${CONFIG.reconvertItemHB(match.basicsReward, match.basicCount)}`;
    }
    ui.prizeGroup.visible = !!awardItem;
    // An empty list clears the row, so no prize is drawn where the server gave none.
    ui.prize.show(awardItem ? [{ itemId: awardItem.itemId, count: awardItem.totalCount }] : []);
    ui.bindUIClick(ui.signBtn, signUpAgain);
    this.stop = run(this.script());
  }
  /** What another run counts, and what it costs. */
  tellNext(): void {
    this.ui.nextLab.text = `下局加成：${standing()?.power ?? 0}%`;
    showFee(this.ui);
  }
  /** The score rolls, the place springs up, and the bar runs towards the next one. */
  private *script(): Script {
    const { ui, finalScore } = this;
    const { score, preRankScoreGap } = this.result;
    // Shrunk to nothing first, so that the place stays unseen until the score has finished
    // rolling.
    ui.placeGroup.scale.set(0);
    yield after(300);
    yield rolled(ui.scoreLab, 0, finalScore, 1200);
    SoundMgr.playSound('ls_blinkc');
    yield moved(tween<Container>(ui.placeGroup).to(sized(1), 350, ease.backOut));
    // The bar compares the day's best score with the one needed for the next place: 900 with 300
    // missing gives 0.75, or 390 of 520 pixels. The 1 keeps 0 out of the division when both are 0,
    // and the bar then stays at its least width of 30.
    const share = score / Math.max(1, score + preRankScoreGap);
    yield moved(tween<Picture>(ui.done).to({ width: Math.max(BEGUN, WAY.width * share) }, 500, ease.quadOut));
  }
  override destroy(): void {
    // The script is stopped first, so it can't start another tween after those running are
    // removed; the parts themselves go last. The ui may not exist yet if the panel is destroyed
    // before it was opened.
    this.stop?.();
    if (this.ui) for (const part of [this.ui.placeGroup, this.ui.done]) removeTweens(part);
    super.destroy();
  }
}
export class DjsResultMediator extends PanelMediator<DjsResultView> {
  constructor(view: DjsResultView) {
    super(view, 'DjsResultMediator');
    // Only the line for the next run and the fee depend on the day; the result on show stays as it
    // is.
    this.onNewDay(() => view.tellNext());
  }
}
