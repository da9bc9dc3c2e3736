/*
 * Shows a bowl of coins whose daily ratio grows with finished tasks, and lets the player claim
 * tasks, coins and the prizes for the accumulated ratio. fresh turns each JbpInfoRes into labels,
 * goals and steps. A claim marks its steps as taken at once, plays gather, and then requests the
 * state again. Claiming everything is a loop through that answer: fresh calls claimAll after a
 * short pause until no task is ready, and then the coins are requested. endShow holds whatever
 * show or pause is running and thereby blocks further claims.
 */
import { T_JbpTarget_Table, T_JbpTask_Table } from '../../config/events';
import { T_VipLevel_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { Act, after, all, moved, run, type Script, type Wait } from '../../core/motion/script';
import { NetManager } from '../../core/net/NetManager';
import { askAndWait } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { getShop } from '../../core/session/purchases';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { DARKENS } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { WIDE_PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { Milestones } from '../parts/Milestones';
import { DONE, JbpTaskItem, ROW, type Step, TAKEN, THEME } from './JbpTaskItem';

const ROUND = 1;
/**
 * The pack behind the renewal button, used both for the price on it and for the purchase.
 */
const RENEWAL = 188;
const PURSE = 384;
/**
 * Tasks come in groups of five records; fresh sorts by the position within a group.
 */
const KINDS = 5;
/** Another word of the server for a task that was taken. */
const GONE = -1;
/**
 * Left edge of the right-hand column. fly also uses it to find where a task's row begins.
 */
const RIGHT = WIDE_PAGE.width - ROW.width;
/**
 * Read once while the module loads, as is the price of the renewal pack, so the tables must be
 * filled before this module is imported.
 */
const GOALS = T_JbpTarget_Table.getListByLun(ROUND);
const ART = 'mu_jbp';
/** Runs round a prize that can be taken. */
const FRAME = (): Figure => new Figure({ art: 'cui_db_kuang', rests: 'loop' });
/** What a task adds flies from its row to the day's ratio: so far to the left when it isn't stretched. */
const [FLIGHT, REACH] = ['mu_jbp_tx', 300];
const COUNT = 400;
/** The bar grows so long for each pixel, and no longer than that. */
const [GROWS, GROWN] = [50, 300];
/** The server's news are seen for so long before all goes on being claimed. */
const SEEN = 200;

const { words, well, button } = wearing(THEME);
const PageSkin = group(WIDE_PAGE).with({
  guangGroup: own(() => new Figure({ art: 'cui_db_guang', rests: 'bgg', scale: 0.6 }), { x: PURSE / 2, y: 100 }),
  // Drawn around the window's middle, over the purse.
  bowl: own(() => new Figure({ art: ART, enters: 'cx', rests: 'loop' }), { x: 541, y: 203 }),
  purse: group({ y: 212, width: PURSE, height: 142 }, well(ALL)).with({
    saveLab: words('', { centerX: 0, y: 8, size: 22 }),
    addLab: words('今日加成', { x: 76, y: 37, size: 22 }),
    ratioLab: gold('', { x: 246, y: 50, size: 26, middle: true }),
    nowLab: gold('', { centerX: 0, y: 68, size: 34 }),
    tomorrowLab: words('', { centerX: 0, y: 109, size: 22 }),
  }),
  getAllBtn: button('立即领取', { x: PURSE / 2, y: 406, width: 260, height: 78, size: 32 }),
  taskListGroup: group({ x: RIGHT }),
  prizes: group({ x: RIGHT, y: 320, width: ROW.width, height: 134 }, well(ALL)).with({
    goals: own(
      () =>
        new Milestones(
          THEME,
          612,
          GOALS.map(({ targetValue, award: [itemId, count] }) => ({ at: targetValue, itemId, count, light: FRAME })),
          // All are taken together, with a tap anywhere on them.
          () => {},
        ),
      { x: 10, y: 8 },
    ),
    // It takes the place of the full bar.
    renewGroup: group({ x: 10, y: 93, width: 612, height: 40, visible: false }).with({
      fullLab: words('全部领完，可开启新一轮', { x: 120, centerY: 0, size: 22 }),
      renewBtn: button(`${packOf(RENEWAL)?.price[1] ?? 0}点券`, {
        x: 470,
        centerY: 0,
        width: 150,
        height: 50,
        size: 22,
      }),
    }),
  }),
});

/** Coins saved while fishing, multiplied by what the day's tasks add. */
export class BowlPage extends skinned(PageSkin, EventPage) {
  private readonly rows = new Rows(this.taskListGroup, ROW.step, () => new JbpTaskItem());
  /**
   * Rebuilt by each answer, and changed in place by claim until the next one arrives.
   */
  private steps: readonly Step[] = [];
  private hasCoins = false;
  /**
   * The ratio as last sent. A claim does not raise it; gather counts up from it and the next
   * answer replaces it.
   */
  private ratio = 0;
  /** What the bowl would hold at a hundred percent. */
  private base = 0;
  /** All is being claimed: task after task, as each makes room for the next, and the coins at last. */
  private claimsAll = false;
  /** Shows what tasks have just added. */
  private endShow?: () => void;
  private isPrizeDue = false;

  constructor() {
    super();
    // The whole panel is the button, so taps are ignored unless some prize is due.
    this.bindClick(this.prizes, () => this.isPrizeDue && askAndWait({}, Id.JbpAllRatioRewardReq), ...DARKENS);
    // Does nothing while a show or the pause between two rounds of claims is running.
    this.bindClick(this.getAllBtn, () => this.endShow || this.claimAll());
    // This button shows only when all prizes are taken. isPrizeDue is false then, so a tap that
    // also reaches the panel claims nothing.
    this.bindClick(this.renewBtn, () => getShop(RENEWAL));
    this.hear(Id.JbpInfoRes, (state: AppMsg.JbpInfoRes) => this.fresh(state));
    this.hear(Id.JbpAllRatioRewardRes, () => this.ask());
  }
  override ask(): void {
    this.inquire({}, Id.JbpInfoReq);
  }

  private get ready(): readonly Step[] {
    return this.steps.filter(({ status }) => status === DONE);
  }
  private claimAll(): void {
    // The getter filters into a new array, so the list stays complete after claim changes the
    // status of its steps.
    const { ready } = this;
    this.claimsAll = ready.length > 0;
    // With nothing ready, claimsAll is already false and the coins are requested with isGet 1, so
    // the answer to that does not start another round.
    if (this.claimsAll) this.claim(ready);
    else askAndWait({ isGet: 1 }, Id.JbpInfoReq);
  }
  private claim(steps: readonly Step[]): void {
    // Reached from a single row during a show. Starting a second one would overwrite endShow and
    // lose the means to stop the first.
    if (this.endShow) {
      popTips('奖励结算中，稍后再试');
      return;
    }
    for (const step of steps) {
      NetManager.send({ taskId: step.task.id }, Id.JbpTaskRewardReq);
      // Marked before the server answers, so the step leaves ready immediately and cannot be sent
      // twice.
      step.status = TAKEN;
      step.times += 1;
    }
    this.showSteps();
    this.endShow = run(this.gather(steps), () => {
      this.endShow = undefined;
      // isGet 0 asks only for the state. The request waits for the end of the show, so this answer
      // doesn't redraw the labels while they are counting.
      NetManager.send({ isGet: 0 }, Id.JbpInfoReq);
    });
  }

  private fresh({ baseGold, baseRatio, todayGotGold, allRatio, gotIndex, tasks, taskTimes }: AppMsg.JbpInfoRes): void {
    // A VIP level without a record uses that of level 0.
    const vip = T_VipLevel_Table.getVoByKey(um().getVipLevel()) ?? T_VipLevel_Table.getVoByKey(0);
    this.base = (vip?.jbpCoin ?? 0) + Number(baseGold);
    this.ratio = baseRatio;
    this.saveLab.text = `基础金币：${CONFIG.reconvertHB(this.base)}`;
    this.ratioLab.text = `${baseRatio}%`;
    this.nowLab.text = `${CONFIG.expandCurrency(Number(todayGotGold))}`;
    // With a base of 1005 and a ratio of 50 percent, 502.5 is rounded down to 502 before it is
    // formatted.
    this.tomorrowLab.text = `明日可领取:${StringUtils.formatNumToDotString(CONFIG.expandCurrency(Math.floor(this.base * baseRatio * 0.01)))}`;
    this.showGoals(allRatio, gotIndex);
    const isFull = gotIndex >= GOALS.length;
    this.renewGroup.visible = isFull;
    // The bar gives way to the offer of a new round once every goal has been collected.
    this.goals.bar.visible = !isFull;
    const steps = tasks.flatMap(({ taskId, taskStatus, curParameterValue }): Step[] => {
      const task = T_JbpTask_Table.getVoByKey(taskId);
      // A task without a record is left out of the list.
      if (!task) return [];
      const times = Number(taskTimes.find(({ id }) => id === taskId)?.state ?? 0);
      // The bitwise operation makes a signed 32-bit number, so a -1 that arrives as 4294967295 is
      // recognised too.
      const isGone = (taskStatus | 0) === GONE;
      const done = isGone ? task.target : Number(curParameterValue);
      // Progress outranks the status sent: a task that has reached its target is claimable unless
      // it is gone. Only below the target does the server's status count.
      const status = isGone ? TAKEN : done >= task.target ? DONE : taskStatus;
      // The closure refers to the step it belongs to, which works because take is called only
      // after the assignment.
      const step: Step = { task, done, status, times, take: () => this.claim([step]) };
      return [step];
    });
    // Records repeat the kinds in the order in which they are shown.
    steps.sort((a, b) => ((a.task.id - 1) % KINDS) - ((b.task.id - 1) % KINDS));
    this.steps = steps;
    this.hasCoins = Number(todayGotGold) > 0;
    this.showSteps();
    // Goes on only when everything is being claimed, and not while a show or pause from an earlier
    // answer is still running.
    if (!this.claimsAll || this.endShow) return;
    // The pause is kept in endShow as well, so it blocks taps like a show does and destroy can
    // cancel it.
    this.endShow = after(SEEN)(() => {
      // Must be cleared first, or claim would take the finished pause for a running show and
      // refuse.
      this.endShow = undefined;
      this.claimAll();
    });
  }
  private showSteps(): void {
    this.rows.show(this.steps);
    const isDue = this.ready.length > 0;
    // The button serves tasks and coins alike, so either is enough to enable it, while the page's
    // mark depends on tasks alone.
    setUsable(this.getAllBtn, this.hasCoins || isDue);
    this.mark(isDue);
  }
  private showGoals(ratio: number, taken: number): void {
    // Prizes are collected in order, so taken is also the index of the first one left. With goals
    // at 100, 200 and 300, one taken and a ratio of 250, the goal at 200 is due.
    this.isPrizeDue = GOALS.some(({ targetValue }, at) => at >= taken && targetValue <= ratio);
    const { fill } = this.goals;
    // Stopped before the goals are shown, or the old tween would go on overwriting the new width.
    removeTweens(fill);
    // May be a width halfway through an interrupted tween; the bar goes on from there.
    const before = fill.width;
    this.goals.show(
      ratio,
      `累计加成 ${ratio}%`,
      (at) => at < taken,
      (at) => `${at}%`,
    );
    const { width } = fill;
    // A bar that shrinks or stays as it is takes its new width at once, for example when a new
    // round begins.
    if (width <= before) return;
    fill.width = before;
    // 4 pixels take 200 ms; from 6 pixels on it is 300.
    tween(fill).to({ width }, Math.min(GROWN, GROWS * (width - before)));
  }

  /** What the tasks add flies to the day's ratio; it grows, and the coins with it. */
  private *gather(steps: readonly Step[]): Script {
    SoundMgr.playSound('zs_fei');
    // The lights of all steps fly at the same time, and the counting starts when the last one has
    // landed.
    yield all(...steps.map(({ task }) => this.fly(task.id)));
    SoundMgr.playSound('qpz_coin1');
    // The second number of a task's award is the percentage it adds, so tasks of 5 and 10 give 15.
    const added = steps.reduce((sum, { task }) => sum + task.award[1], 0);
    const { ratioLab, nowLab, ratio } = this;
    // The ratio counts up while its label swells and settles; the script goes on when both are
    // done.
    yield all(
      moved(TweenTools.TweenGoldAdd(ratioLab, ratio, ratio + added, COUNT, { suffix: '%' })),
      moved(
        tween(ratioLab)
          .to(sized(1.3), 167, ease.sineIn)
          .to(sized(1.35), 134)
          .to(sized(0.98), 434, ease.sineIn)
          .to(sized(1.02), 100)
          .to(sized(1), 134),
      ),
    );
    const now = Number(nowLab.text) || 0;
    const share = CONFIG.expandCurrency(Math.floor(this.base * added * 0.01));
    yield moved(TweenTools.TweenGoldAdd(nowLab, now, share, COUNT));
  }
  private fly(taskId: number): Wait {
    // The row is found in the sorted list that is on display. A task no longer in it gives -1 and
    // flies from the first row.
    const at = this.steps.findIndex(({ task }) => task.id === taskId);
    const [x, y] = [RIGHT + 40, ROW.step * Math.max(0, at) + ROW.height / 2];
    const { purse, ratioLab } = this;
    // Measured from the ratio label to the row, as the light's art reaches from its landing point
    // to the left when unscaled in thought of its length.
    const [wide, high] = [x - purse.x - ratioLab.x, y - purse.y - ratioLab.y];
    return (go) => {
      const light = this.addChild(DBFactory.instance.buildArmature(ART, ART, FLIGHT));
      light.position.set(x, y);
      light.rotation = Math.atan2(high, wide);
      // Only the length is stretched: 300 across and 400 down make a distance of 500, so the scale
      // is 500 / 300, about 1.67.
      light.scale.x = Math.hypot(wide, high) / REACH;
      const stop = new Act(light, 'tw').end(() => {
        light.destroy();
        go();
      });
      // Used when the show is stopped early: it removes the light without calling go, so the
      // script does not continue.
      return () => {
        stop();
        light.destroy();
      };
    };
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Stopping the show comes before the page is destroyed, because that also ends the flying
    // lights and keeps its closing request from being sent.
    this.endShow?.();
    removeTweens(this.goals.fill);
    super.destroy();
  }
}
