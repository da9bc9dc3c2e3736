/*
 * Shows lifelong achievements in three categories, each with its kinds, above which a bar counts
 * the points earned. `AchieveMediator` takes the server's answers and files them in
 * `AchieveModel`; the pages keep no copy and read that model whenever they redraw. Claiming a
 * prize sends a request from its row, and the answer updates the model, pays the items and lets
 * the points fly to the bar. The bar belongs to the window, not to a page, so it stays when the
 * tab changes.
 */
import { OTHER_DOTS } from '../../config/eventList';
import { T_FishKinds_Table } from '../../config/fish';
import { type T_Achieve, T_Achieve_Table, T_Item_Table } from '../../config/general';
import { CONFIG } from '../../core/CONFIG';
import { flyPropToUI } from '../../core/GameUtil';
import { AchieveModel } from '../../core/model/tasks';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { answered, askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { Language } from '../../core/text/Language';
import type { HButtonBar } from '../../core/ui/HButtonBar';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { themeTabs } from '../../core/ui/themeTabs';
import { MathUtils } from '../../core/util/MathUtils';
import { group, scroller, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { type Goal, type Step, TaskList } from '../parts/TaskList';
import { AchievementBar } from './AchievementBar';

const THEME = 'bounty';
const RED = OTHER_DOTS.achievements;
const POINT = 60083;
/**
 * The two uses of `AchieveReq`: the point total, and taking one prize. The answer carries the same
 * number back, and both the page and the mediator choose by it what to do.
 */
const [TOTAL, TAKE] = [1, 2];
/**
 * The order matters: the server's number is used as an index, so 0 is open, 1 due and 2 taken.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const MILLION = 1e6;
/** What is to be reached, beside how far it is. */
const WHOLE = 0xfffefb;
const LARGE = { large: 10, page: 12 };

/**
 * Positions are keys here. A category's place plus 1 is its `cjid`, a kind's place plus 1 its
 * `cjtype`, and both pick table rows and red dots. Reordering the names would put them over the
 * wrong achievements.
 */
const CATEGORIES: readonly { name: string; kinds: readonly string[] }[] = [
  { name: '潮汐猎手', kinds: ['经典成就', '道具大师', '收藏大师'] },
  {
    name: '捕鱼传记',
    kinds: ['经典生涯', '章鱼海湾', '大圣领域', '深海龙宫', '魔龙禁区', '赛博秘境', '星河幻境', '众神战场'],
  },
  { name: '金碧辉煌', kinds: ['炮台收集者', '翅膀收集者', '头像收集者', '神器收集者'] },
];

/**
 * A row holds the number of a text, not the text itself. An unknown id gives an empty string, so a
 * sentence merely lacks the name.
 */
const nameOf = (named?: { name: number }): string => (named ? Language.getText(named.name) : '');
const itemName = (id: number): string => nameOf(T_Item_Table.getVoByKey(id));
const fishName = (id: number): string => nameOf(T_FishKinds_Table.getVoByKey(id));
/** What each kind of achievement asks for. */
const ASKS: Readonly<Record<number, (target: number, typeId: number) => string>> = {
  1: (target) => `游戏内累计击杀任意鱼${target}条`,
  2: (target) => `炮倍提升至${CONFIG.expandGunRate(target)}炮`,
  3: (target, typeId) => `累计捕获${fishName(typeId)}${target}个`,
  5: (target, typeId) => `累计使用${target}个${itemName(typeId)}`,
  7: (target) => `累计击杀任意黄金鱼${target}条`,
  11: (target) => `累计游戏时长${target}分钟`,
  19: (target) => `累计登录${target}天`,
  // `typeId` counts in millions here: 3 becomes 3,000,000 before it is turned into the shown rate.
  21: (target, typeId) => `使用${CONFIG.expandGunRate(typeId * MILLION)}倍炮,开炮${target}发`,
  23: (target, typeId) => `累计拥有${target}个${itemName(typeId)}`,
};

/** One achievement, at the step that comes next. */
class AchieveRow extends GoalRow {
  /**
   * The row gets a function, not a number, because its stage can change after it was built;
   * `setData` asks for it each time.
   */
  constructor(private readonly stageOf: (id: number) => number) {
    super(THEME);
  }
  setData({ id, type, typeId, target, award, cjd, des }: T_Achieve, done: number, state: Step): void {
    // Stages count from 1 and the lists from 0. With three targets, stage 1 gives index 0, and a
    // stage of 4, past the end, stays at index 2, so a finished achievement keeps showing its last
    // target.
    const at = Math.min(this.stageOf(id), target.length) - 1;
    const [itemId, count] = award[at];
    this.fillIn({
      text: `${des}：${ASKS[type]?.(target[at], typeId) ?? ''}`,
      done,
      target: target[at],
      deed: type,
      award: [
        { itemId, count },
        { itemId: POINT, count: cjd[at] },
      ],
      state,
      openText: '未领取',
      takeText: '领  取',
      take: () => askAndWait({ type: TAKE, param: id }, Id.AchieveReq),
    });
  }
  /**
   * The text is cut in two so that the goal gets a colour of its own; the slash belongs to the
   * second part.
   */
  protected override told(reached: string, all: string): readonly TextRun[] {
    return [{ text: reached }, { text: `/${all}`, color: WHOLE }];
  }
}

const TOP = 172;
/** Many kinds share the line in smaller tabs. */
const TABS = { gap: 33, middle: 134, height: 74, few: 4 };
const [LARGE_TAB, SMALL_TAB] = [
  { size: 30, scale: 0.74 },
  { size: 34, scale: 0.6 },
];
const PageSkin = group(PAGE).with({
  kindGroup: group(),
  scroll: scroller({ y: TOP, width: PAGE.width, height: PAGE.height - TOP }).with({ listGroup: group() }),
});

/** The achievements of one category, a kind at a time. */
class AchievePage extends skinned(PageSkin, EventPage) {
  /**
   * The stage of each achievement by its id. The list has no room for it in a `Goal`, so `fresh`
   * fills this map first and the rows read it while the list is shown.
   */
  private readonly stages = new Map<number, number>();
  private readonly list = new TaskList<T_Achieve>(GOAL_ROW, () => new AchieveRow((id) => this.stages.get(id) ?? 1));
  private readonly bar: HButtonBar = themeTabs(THEME);
  private kind = 1;

  constructor(private readonly cjid: number) {
    super();
    this.listGroup.addChild(this.list);
    const { kinds } = CATEGORIES[cjid - 1];
    // More than four kinds take the smaller tabs. That is the second category with its eight; the
    // others have three and four.
    const { size, scale } = kinds.length > TABS.few ? SMALL_TAB : LARGE_TAB;
    this.kindGroup.scale.set(scale);
    // Keeps the tabs centred on the same line in either size: 134 − 74 × 0.74 / 2 puts the large
    // ones at about 106.6, the small ones at 111.8.
    this.kindGroup.y = TABS.middle - (TABS.height * scale) / 2;
    this.bar.setTxtSzie(ScreenFit.legible(size, scale * ScreenFit.window));
    this.bar.setData(kinds, (at) => this.choose(at + 1), 0, TABS.gap, 'h', true);
    this.kindGroup.addChild(this.bar);
    this.hear(Id.AchieveInfoRes, (answer: AppMsg.AchieveInfoRes) => {
      // An answer for a kind the player has left meanwhile doesn't redraw this page. The redraw
      // reads the model, so it shows the new states only if the mediator has stored them before.
      if (answer.cjid === cjid && answer.cjtype === this.kind) this.fresh();
    });
    this.hear(Id.AchieveRes, ({ type }: AppMsg.AchieveRes) => {
      if (type === TAKE) this.fresh();
    });
  }
  override ask(): void {
    this.choose(this.kind);
    this.freshRed();
  }
  freshRed(): void {
    // `due` is read by kind, counting from 1, while the bar counts from 0. Dots are taken off as
    // well as set, so one goes out after its prize is claimed.
    const due = Director.getModelByKey(AchieveModel).getRedByCjid(this.cjid);
    CATEGORIES[this.cjid - 1].kinds.forEach((_name, at) => {
      if (due[at + 1]) this.bar.setRedByIndex(at);
      else this.bar.cancelRedByIndex(at);
    });
  }

  /**
   * Draws at once with whatever the model holds, then asks the server if that is nothing. A kind
   * that has been loaded is not asked for again; later changes reach the model through the answers
   * to claims.
   */
  private choose(kind: number): void {
    this.kind = kind;
    // Otherwise a short kind, opened after a long one was scrolled down, could start out of sight.
    this.scroll.scrollV = 0;
    this.fresh();
    if (!this.states.length) this.inquire({ cjid: this.cjid, cjtype: kind }, Id.AchieveInfoReq);
  }
  private get states(): readonly AppMsg.GetItem[] {
    return Director.getModelByKey(AchieveModel).getAchieveInfo(this.cjid, this.kind);
  }
  private fresh(): void {
    // The message type is that of an item, but its fields mean other things here: `itemId` is the
    // achievement, `count` the progress, `expried` the stage and `fromSq` the step. An entry of
    // 12, 40, 2 and 1 reads as achievement 12 at 40, on its second stage, with a prize due.
    const goals = this.states.map(({ itemId, count, expried, fromSq }): Goal => {
      this.stages.set(itemId, expried);
      return { id: itemId, done: Number(count), state: STEPS[fromSq] };
    });
    // The rows come from the table, nested by category and kind, and the goals add how far each
    // has come. Where the table has no such kind, the list is empty instead of failing.
    this.list.show(T_Achieve_Table.getAll()[this.cjid - 1]?.[this.kind - 1] ?? [], goals);
  }
}

/** Goals for a player's whole life, step by step. */
export class AchieveView extends EventWindow {
  /** All pages show the same. */
  readonly miles = new AchievementBar((id) => askAndWait({ id }, Id.AchieveTopAwardReq));

  constructor() {
    super({
      theme: THEME,
      title: '成就',
      red: [RED, RedTipsUitls.ACHIEVE],
      tabs: CATEGORIES.map(({ name }, at) => ({ name, red: at + 1, page: () => new AchievePage(at + 1) })),
    });
  }
  /**
   * The bar needs the window's groups, so it is placed after the parent has set them up. It goes
   * on `root` at the position of `contentGroup`, beside the pages. The request then brings the
   * point total, which the mediator passes on to the bar.
   */
  override initView(): void {
    super.initView();
    const { root, contentGroup } = this.ui;
    root.addChild(this.miles).position.copyFrom(contentGroup.position);
    NetManager.send({ type: TOTAL }, Id.AchieveReq);
  }
  protected override isDue(cjid: number): boolean {
    return Director.getModelByKey(AchieveModel).isRedByCjId(cjid);
  }
  override freshRed(): void {
    super.freshRed();
    // The dots of the kinds sit on the page, which may not be there yet while its tab is still
    // being opened.
    (this.pages.current as AchievePage | undefined)?.freshRed();
  }
  /** Points fly to where they are counted. */
  earn(points: number): void {
    const { miles } = this;
    // The prize pop-up may outlast the window, so the bar can be gone when this is called. It can
    // also go during the flight, which is why the landing looks again before counting.
    if (miles.destroyed) return;
    const [x, y] = MathUtils.localToGlobal(miles.pointLab, 40, 17);
    const middle = [CONFIG.width / 2, CONFIG.height / 2] as const;
    flyPropToUI({ itemId: POINT, count: points }, [x, y], ...middle, Director.getTopLayer(), () => {
      if (!miles.destroyed) miles.earn(points);
    });
  }
  override destroy(): void {
    Director.getModelByKey(AchieveModel).clearSubInfo();
    // The bar is destroyed here with its children, and from then on `earn` finds it gone and does
    // nothing.
    this.miles.destroy({ children: true });
    super.destroy();
  }
}

/**
 * Stands between the server and the window: it stores answers in the model, feeds the bar and pays
 * out prizes. The pages listen to the same messages but merely redraw.
 */
export class AchieveMediator extends EventMediator<AchieveView> {
  constructor(view: AchieveView) {
    super(view, 'AchieveMediator');
    const model = Director.getModelByKey(AchieveModel);
    this.subscrib(NotifyEnum.FRESH_ACHIEVE_REDALERT, () => view.freshRed());
    this.hear(Id.AchieveInfoRes, (answer: AppMsg.AchieveInfoRes) => {
      // The answer is split: the states go to the model for the pages, and the list of bar prizes
      // already taken goes straight to the bar.
      model.addAchieveInfo(answer);
      view.miles.show({ taken: answer.award });
    });
    this.hear(Id.AchieveRes, ({ type, cjd, taskInfo, items }: AppMsg.AchieveRes) => {
      if (type === TOTAL) view.miles.show({ points: cjd });
      if (type !== TAKE) return;
      for (const state of taskInfo) {
        // The answer names just the achievement, so its category and kind are looked up in the
        // table to find where the model keeps it. An id the table doesn't know is passed over.
        const row = T_Achieve_Table.getItemById(state.itemId);
        if (row) model.updateAchieveInfo(row.cjid, row.cjtype, state);
      }
      // Points come among the items under their own number. Five of item 40001 with 10 and 20 of
      // `POINT` add up to 30; without any the sum is 0 and nothing flies.
      const points = items.reduce((sum, { itemId, count }) => sum + (itemId === POINT ? Number(count) : 0), 0);
      payOut(items, { ...LARGE, after: () => points && view.earn(points) })();
    });
    this.hear(Id.AchieveTopAwardRes, ({ id, awards }: AppMsg.AchieveTopAwardRes) => {
      answered();
      // Marks this one prize as taken on the bar without asking for the whole list again.
      view.miles.mark(id);
      payOut(awards)();
    });
  }
}
