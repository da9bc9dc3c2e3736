/*
 * Shows the season pass in three tabs: levels with their rewards, the tasks of the week and those
 * of the season. The window holds one BtpsInfo as its state; tell stores it, then refreshes the
 * page in view and the red marks. Pages don't talk to the server about rewards themselves: they
 * call the claim function they were given, and the window sends one request at a time. The answer
 * goes to claimed, which works out the next state from the old one, runs tell with it and pays out
 * what was won.
 */
import { T_Btpslv_Table, type T_Btpstask, T_Btpstask_Table } from '../../config/events';
import type { Pair } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { um } from '../../core/session/player';
import { payOut } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { Copies } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type PassLevel, PassTrack, SIDE, type Track, trackNames } from '../parts/PassTrack';
import { type Goal, goalsOf, type Step, TaskList } from '../parts/TaskList';
import { AcTypassLvView } from './AcTypassLvView';
import { afterClaim, capOf, LEVELS as EVERY_LEVEL, FREE, PAID, TASK, waitingIn, wonBy } from './claims';

const THEME = 'pass';
const EARLIER_FIRST = 2;
/**
 * Numbers of the tabs, in the order in which the constructor lists them. They also serve as the
 * keys by which isDue tells the tabs apart, so both places must change together.
 */
const [LEVELS, WEEK, SEASON] = [0, 1, 2];
const TOP = 50;
const FIRST_NEED = 1000;
const BAR = 320;
const LEAST = 36;
const WEEKS = 4;
const WEEK_TAB = { width: 116, height: 44 };
const RULES =
  '完成每周任务和赛季任务可获得经验，提升等级。\n每个等级都有奖励；激活突破后，还可领取高级奖励。\n每周任务的经验有上限，激活突破后上限翻倍。';

const { words, marked, ink, bar, barOn, button, progress, fill, worth } = wearing(THEME);
type Info = AppMsg.BtpsInfo;
type Claim = (type: number, typeId?: number, endId?: number) => void;

/**
 * An item id of 0 or an empty list means that there is no reward: [0, 5] and [] give undefined,
 * while [7] gives [7, 0].
 */
const pairOf = ([itemId, count = 0]: readonly number[]): Pair | undefined => (itemId > 0 ? [itemId, count] : undefined);
/**
 * The track has room for two paid rewards per level, so the first two entries of tsAward are
 * taken. An absent entry is kept from pairOf, which can't take undefined apart.
 */
const levels = (): PassLevel[] =>
  T_Btpslv_Table.getAllVo().map(({ id, muAward, tsAward: [paid, extra] }) => ({
    id,
    title: `Lv.${id}`,
    text: '',
    free: pairOf(muAward),
    paid: paid && pairOf(paid),
    extra: extra && pairOf(extra),
  }));

const TRACK_TOP = 88;
const TrackSkin = group(
  PAGE,
  bar({ left: 0, right: 0, top: 0, height: 80 }),
  ...trackNames(THEME, TRACK_TOP, '突破'),
).with({
  lvLab: gold('Lv.0', { x: 20, y: 20, size: 36 }),
  bar: progress({ x: 130, y: 14, width: BAR, height: 28 }).with({ fill: fill(BAR) }),
  expLab: words('', { x: 136, y: 46, size: 21 }),
  confirmBtn: button('激活突破', { x: 560, y: 40, width: 176, height: 60, size: 25 }),
  oneKeyBtn: button('一键领取', { x: 560, y: 40, width: 176, height: 60, size: 25 }),
  lvBtn: button('购买等级', { x: 758, y: 40, width: 176, height: 60, size: 25 }),
  awardGroup: group({ x: SIDE, y: TRACK_TOP }),
});
/** Fifty levels, each with its rewards. */
class LevelPage extends skinned(TrackSkin, EventPage) {
  private readonly track: PassTrack;
  /**
   * Made once and kept as long as the page, so that fresh can keep it up to date whether it is
   * open or not. The page therefore has to destroy it.
   */
  private readonly shop = new AcTypassLvView();
  private info = new AppMsg.BtpsInfo();

  constructor(claim: Claim) {
    super();
    const take = (level: number, track: Track): void => claim(track === 'free' ? FREE : PAID, level);
    this.track = this.awardGroup.addChild(new PassTrack(THEME, PAGE.width - SIDE, levels(), take));
    this.bindClick(this.oneKeyBtn, () => claim(EVERY_LEVEL));
    this.bindClick(this.lvBtn, () => this.shop.open());
    this.bindClick(this.confirmBtn, () => {
      Director.popView(false);
      CONFIG.openACTTypassPopView();
    });
  }
  override ask(): void {
    // The answer doesn't return here: the mediator hears it, and the window's tell passes it on to
    // fresh.
    NetManager.send({}, Id.BtpsInfo);
  }
  fresh(info: Info): void {
    // The page starts with an empty message that has no season number. Only until a real state has
    // come does the track jump to the present level; later answers, such as those after a claim,
    // leave it where the player scrolled.
    const isFirst = !this.info.seasonNum;
    this.info = info;
    const { curLv, curExp, muAwardId, tsAwardId, isHas } = info;
    // A level without a row in the table, such as 0 before the first level, needs 1000.
    const need = T_Btpslv_Table.getVoByKey(curLv)?.levelUpExp ?? FIRST_NEED;
    const exp = Math.min(curExp, need);
    this.lvLab.text = `Lv.${curLv}`;
    this.expLab.text = `经验 ${exp}/${need}`;
    // The fill has a least width, so at no experience it must be hidden or it would still show 36
    // pixels. With 1000 needed, 50 would give 16 and is raised to 36, while 500 gives 160.
    this.fill.visible = exp > 0;
    this.fill.width = Math.max(LEAST, (BAR * exp) / need);
    // Both buttons stand at the same place, so exactly one may show: claiming everything for
    // owners of the paid track, the offer for the others.
    this.oneKeyBtn.visible = !!isHas;
    this.confirmBtn.visible = !isHas;
    // At level 50 the button goes for players without the paid track, but stays for those who have
    // it.
    this.lvBtn.visible = curLv < TOP || !!isHas;
    const taken = { free: muAwardId, paid: tsAwardId };
    // Showing the track also tells whether the button for claiming everything can be used.
    setUsable(this.oneKeyBtn, this.track.show({ reached: curLv, taken, isPaid: !!isHas }));
    if (isFirst) this.track.goTo(curLv);
    this.shop.fresh(curLv, !!isHas);
  }
  override destroy(): void {
    // A second call must stop here, or it would destroy the shop again.
    if (this.destroyed) return;
    this.shop.destroy();
    super.destroy();
  }
}

class TaskRow extends GoalRow {
  private readonly expLab = this.addChild(worth('', { right: 206, centerY: 0, size: 26 })({}));

  constructor(private readonly claim: Claim) {
    super(THEME);
  }
  setData({ id, weekNum, type, desc, giveExp, target }: T_Btpstask, done: number, state: Step): void {
    // A task is claimed with its id as typeId and its week as endId; afterClaim looks the task up
    // by both. A level claim has the level as typeId.
    const take = (): void => this.claim(TASK, id, weekNum);
    // Tasks pay experience, not items, so it gets a label of its own and the award list below
    // stays empty.
    this.expLab.text = `经验 ${giveExp}`;
    this.fillIn({
      text: desc,
      done,
      target,
      deed: type,
      award: [],
      state,
      takenText: '已领取',
      take,
    });
  }
}
/**
 * Week 0 holds the tasks that last the whole season. A week without tasks gives an empty list.
 */
const goalsIn = (week: number, { taskInfo }: Info): Goal[] =>
  goalsOf(T_Btpstask_Table.getVoByWeek(week) ?? [], taskInfo);

const WeekSkin = group(WEEK_TAB, bar(ALL)).with({
  selBmp: barOn(ALL),
  weekGroup: group({ centerX: 0, centerY: 0, height: 30 }).with({
    lockBmp: picture('cui_lock_png', { width: 24, height: 30 }),
    btnLab: words('', { x: 30, y: 2, size: 22, bold: true }),
  }),
  selLab: ink('', { centerX: 0, centerY: 0, size: 22, bold: true }),
});
/** A week of the season: only the present one is open. */
class WeekTab extends skinned(WeekSkin) {
  private readonly press = new UIWrap(this);

  fresh(week: number, now: number): void {
    this.btnLab.text = this.selLab.text = `第${week}周`;
    this.selBmp.visible = this.selLab.visible = week === now;
    this.weekGroup.visible = week !== now;
    // Set anew each time, because it judges by the week and the present week of this call. With
    // week 2 present, tab 1 says that it is over, tab 3 that it opens later, and tab 2 says
    // nothing.
    this.press.onClick = () => {
      if (week !== now) popTips(week < now ? `第${week}周任务已过期~` : `第${week}周解锁~`);
    };
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const TOP_LINE = 52;
const TaskSkin = group(PAGE).with({
  btnGroup: group(),
  taskTipLab: words('', { right: 10, y: 12, size: 22 }),
  scroll: scroller({ y: TOP_LINE, width: PAGE.width, height: PAGE.height - TOP_LINE }).with({ taskGroup: group() }),
});
/** What brings experience: this week, or the whole season. */
class TaskPage extends skinned(TaskSkin, EventPage) {
  private readonly list: TaskList<T_Btpstask>;
  private readonly weeks = new Copies(
    this.btnGroup,
    (i) => ({ x: (WEEK_TAB.width + 8) * i }),
    () => new WeekTab(),
  );

  constructor(
    private readonly isWeekly: boolean,
    claim: Claim,
  ) {
    super();
    this.list = this.taskGroup.addChild(new TaskList(GOAL_ROW, () => new TaskRow(claim)));
  }
  override ask(): void {
    NetManager.send({}, Id.BtpsInfo);
  }
  fresh(info: Info): void {
    // The server counts weeks from 0, the tabs and the task table from 1, which leaves 0 for the
    // season's tasks.
    const week = this.isWeekly ? info.curWeekNum + 1 : 0;
    const cap = capOf(info);
    this.taskTipLab.runs = this.isWeekly
      ? [{ text: '本周累计获得经验:   ' }, { ...marked, text: `${Math.min(info.weekExp, cap)}` }, { text: `/${cap}` }]
      : [{ text: `第${info.seasonNum}期，整个赛季有效` }];
    if (this.isWeekly) for (const [i, tab] of this.weeks.take(WEEKS).entries()) tab.fresh(i + 1, week);
    this.list.show(T_Btpstask_Table.getVoByWeek(week) ?? [], goalsIn(week, info));
  }
}

/** The season pass. */
export class ACTypassView extends EventWindow {
  private info?: Info;
  private readonly order = new Order();

  constructor() {
    // This is made before super has run, which is allowed because it touches the window only when
    // a page calls it.
    const claim: Claim = (type, typeId, endId) => this.claim(type, typeId, endId);
    super({
      theme: THEME,
      title: '天元突破',
      sign: { art: 'bypass_show', enters: 'span_01', rests: 'idle_01', isWhole: true },
      event: 'seasonPass',
      red: [0, RedTipsUitls.TYTT],
      rules: RULES,
      tabs: [
        { name: '等级奖励', red: LEVELS, page: () => new LevelPage(claim) },
        { name: '每周任务', red: WEEK, page: () => new TaskPage(true, claim) },
        { name: '赛季任务', red: SEASON, page: () => new TaskPage(false, claim) },
      ],
    });
  }
  override showTab(tab: number): void {
    super.showTab(tab);
    // A page opened after the last message gets the stored state at once. Before the first answer
    // there is none to give.
    if (this.info) (this.pages.current as LevelPage | TaskPage | undefined)?.fresh(this.info);
  }
  tell(info: Info): void {
    // Must be stored before the red marks are worked out, as isDue reads it from here.
    this.info = info;
    const { tyST, tyET } = Director.getModelByKey(HDModel);
    // The model keeps seconds; the formatter is given milliseconds.
    const [from, to] = [tyST, tyET].map((seconds) => TimeUtil.longToDateStr3(seconds * 1000));
    this.ui.lastDayLab.text = `(第${info.seasonNum}期) ${from}-${to}`;
    (this.pages.current as LevelPage | TaskPage | undefined)?.fresh(info);
    um().setTypassRed([LEVELS, WEEK, SEASON].some((tab) => this.isDue(tab)));
    this.freshRed();
  }
  protected override isDue(tab: number): boolean {
    const { info } = this;
    if (!info) return false;
    // Counts unclaimed rewards up to the present level, on the paid track only for its owners. At
    // level 3 with free rewards taken up to 2, a free reward at level 3 makes the tab due.
    if (tab === LEVELS) return waitingIn(info, info.curLv).length > 0;
    return goalsIn(tab === WEEK ? info.curWeekNum + 1 : 0, info).some(({ state }) => state === 'due');
  }

  /** One after the other: the next may go once the answer is there. */
  private claim(type: number, typeId = 0, endId = 0): void {
    // A claim for one level leaves endId at 0, and a claim for all levels sends 0 for both.
    this.order.ask([], { type, typeId, endId }, Id.BtpsGetAward);
  }
  claimed(answer: AppMsg.BtpsGetAward): void {
    // Comes first, and for refusals too, because the next claim waits until this one has ended.
    this.order.end();
    const { info } = this;
    const { state, addItem } = answer;
    // Any state but 0 is a refusal. Without a stored state there is nothing to work the next one
    // out from, so that case asks the server again as well.
    if (state || !info) {
      popTips(state === EARLIER_FIRST ? '请先领取前面的奖励~' : '领取失败~');
      // What was tapped may have ended with its week.
      NetManager.send({}, Id.BtpsInfo);
      return;
    }
    // Gives a new object and leaves info as it was. That matters below: wonBy finds the rewards of
    // a claim for all levels by what was still unclaimed before it.
    const next = afterClaim(info, answer);
    // Claims for levels keep curLv, so this speaks up after a task whose experience brought a new
    // level.
    if (next.curLv !== info.curLv) popTips(`天神突破等级提升到${next.curLv}级`);
    this.tell(next);
    payOut([...wonBy(info, answer), ...addItem], { large: 10, page: 12 })();
  }
  override destroy(): void {
    // A claim may still be waiting for its answer when the window goes.
    if (this.order.isOpen) this.order.leave();
    super.destroy();
  }
}

export class ACTypassMediator extends EventMediator<ACTypassView> {
  constructor(view: ACTypassView) {
    super(view, 'ACTypassMediator');
    this.hear(Id.BtpsInfo, (info: Info) => view.tell(info));
    this.hear(Id.BtpsGetAward, (answer: AppMsg.BtpsGetAward) => view.claimed(answer));
  }
}
