/*
 * Builds the wish event window with its tabs for draws, tasks and gift packs, and handles server
 * replies for it. Pages are made through factories, with callbacks that lead from the draws to the
 * shop and from a task back to the draws. The info reply is heard twice: the task page joins the
 * statuses to the task table, while the mediator marks the task tab or closes the window on
 * failure. The mediator also pays out task rewards and goods from this shelf, so that does not
 * depend on the page in view.
 */
import { type T_GunWingDrawTask, T_GunWingDrawTask_Table } from '../../config/draws';
import { shelfOf, T_Shop_Table } from '../../config/general';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { Director } from '../../core/screens/Director';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { countdown } from '../../core/ui/countdown';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { PackPage, type PackShop } from '../parts/PackPage';
import { type Step, TaskList } from '../parts/TaskList';
import { WishPage } from './WishPage';

const THEME = 'wish';
const SHELF = 1701;
const DONE = 1;
/**
 * These are positions in the tabs array of ZZGiftView, so reordering the tabs there means changing
 * them here.
 */
const [DRAW, TASKS, SHOP] = [0, 1, 2];
const { words } = wearing(THEME);
const MARKED = 0xfef073;
/**
 * Indexed by the server's taskStatus: 0 is open, 1 is due and 2 is taken. The order of the entries
 * is therefore part of the protocol.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const RULES = `1.活动期间，可使用银币进行至臻祈愿抽奖；
2.每120次抽奖为1轮，每轮抽奖前需自选大奖内容；
3.幸运值满30/60/120时必得其一自选大奖，幸运值越高抽到自选大奖几率越高；
4.抽取全部自选大奖后可直接领取该轮剩余全部奖励。
5.概率公示：
   限时炮台（2小时） 20%
   限时翅膀（2小时） 20%
   传说·炮台碎片箱   20%
   传说·翅膀碎片箱   20%
   典藏·炮台碎片箱   12%
   自选稀有炮翅      5%
   自选传说炮翅      2%
   自选典藏至臻炮翅   1%`;

class TaskRow extends GoalRow {
  constructor(private readonly toDraw: () => void) {
    super(THEME);
  }
  /**
   * A task's reward is one flat pair such as [62001, 10], unlike the list of pairs in a draw cell,
   * so a row shows a single award.
   */
  setData({ id, condNum, reward: [itemId, count] }: T_GunWingDrawTask, done: number, state: Step): void {
    const take = (): void => askAndWait({ id }, Id.GunWingDrawTaskAwardReq);
    const text = [{ text: '至臻抽奖 ' }, { text: `${condNum}`, color: MARKED }, { text: ' 次' }];
    this.fillIn({ text, done, target: condNum, award: [{ itemId, count }], state, take, go: this.toDraw });
    // How many draws there were is told until the reward is taken.
    if (state === 'due') this.countLab.text = `${done}/${condNum}`;
  }
}
/** Draws bring coins for further draws. */
class TaskPage extends EventPage {
  private readonly list: TaskList<T_GunWingDrawTask>;

  constructor(toDraw: () => void) {
    super();
    this.list = new TaskList(GOAL_ROW, () => new TaskRow(toDraw));
    const holder = new Group();
    holder.addChild(this.list);
    this.addChild(Object.assign(new Scroller(holder), PAGE));
    const { zzCountDown, zzToldAt } = Director.getModelByKey(HDModel);
    const restLab = this.addChild(words('', { x: 590, y: -32, size: 22 })({}));
    // The end is worked out once, when the page is built, from the moment the server told the rest
    // plus that rest. With 3661 seconds left the label starts at 01:01:01.
    countdown(restLab, zzToldAt + zzCountDown, (left) => `${TimeUtil.dayHoursStr(left)}后刷新`);
    this.hear(Id.GunWingDrawInfoRes, ({ tasks }: AppMsg.GunWingDrawInfoRes) => this.fresh(tasks));
    // A claim changes a task's status, so the list is asked for again; that reply comes back
    // through fresh.
    this.hear(Id.GunWingDrawTaskAwardRes, () => this.ask());
  }
  override ask(): void {
    this.inquire({}, Id.GunWingDrawInfoReq);
  }
  private fresh(tasks: readonly AppMsg.GiftTaskInfo[]): void {
    // Progress is turned into a plain number here, and a numeric status into the step name the
    // rows work with.
    const goals = tasks.map(({ taskId, taskStatus, curParameterValue }) => ({
      id: taskId,
      done: Number(curParameterValue),
      state: STEPS[taskStatus],
    }));
    this.list.show(T_GunWingDrawTask_Table.getAllVo(), goals);
  }
}

const shop = (): PackShop => {
  // The first entry of the shelf is taken as the free gift and the others are sold as packs, so
  // the order of the shelf matters. An empty shelf would leave free undefined and break the lines
  // below.
  const [free, ...packs] = shelfOf(SHELF).map(({ id, dayLimit }) => ({ ids: [id], times: dayLimit }));
  return {
    theme: THEME,
    limit: (bought, times) => `每日限购(${bought}/${times})`,
    freeText: '免 费',
    badge: 4,
    // Pictures go by distance from the free gift's id. If that is 701, then 701 gets picture 1,
    // 702 and 703 get picture 2, and anything from 704 on gets picture 3.
    icon: (id) => `zz_gift_hb${id <= free.ids[0] ? 1 : id <= free.ids[0] + 2 ? 2 : 3}_png`,
    free,
    packs,
    ask: [{}, Id.GunWingDrawGiftReq],
    take: [{ id: free.ids[0] }, Id.FreeShop],
    bought: Id.GunWingDrawGiftRes,
    given: Id.FreeShop,
    // The reply's state is the number already bought, so it is passed on as the count that the
    // page compares with the daily limit.
    read: ({ idState }: AppMsg.GunWingDrawGiftRes) =>
      idState.map(({ id, state }) => ({ itemId: id, count: state }) as AppMsg.GetItem),
  };
};

/** Wishes for guns and wings: draws, what they bring on the way, and coins for more of them. */
export class ZZGiftView extends EventWindow {
  /**
   * The arrows that name this stand inside the super arguments. JavaScript permits that as long as
   * the showTab callbacks run only after super has returned.
   */
  constructor() {
    super({
      theme: THEME,
      title: '至臻祈愿',
      event: 'wishes',
      rules: RULES,
      hasHero: true,
      hurried: '抽奖中，请稍后关闭~',
      free: ['tabs'],
      tabs: [
        { name: '至臻祈愿', red: 0, page: () => new WishPage(() => this.showTab(SHOP)) },
        { name: '祈愿任务', red: 2, page: () => new TaskPage(() => this.showTab(DRAW)) },
        { name: '祈愿礼包', red: 1, page: () => new PackPage(shop()) },
      ],
    });
  }
  /** Rewards that wait are marked before their page has been seen. */
  markTasks(tasks: readonly AppMsg.GiftTaskInfo[]): void {
    // One due task is enough for the mark, and a list without any clears it again.
    this.mark(
      TASKS,
      tasks.some(({ taskStatus }) => STEPS[taskStatus] === 'due'),
    );
  }
}

export class ZZGiftMediator extends EventMediator<ZZGiftView> {
  constructor(view: ZZGiftView) {
    super(view, 'ZZGiftMediator');
    // Without this data the window has nothing to show, so a failed reply gives a message and
    // takes the view away.
    this.hear(Id.GunWingDrawInfoRes, ({ code, tasks }: AppMsg.GunWingDrawInfoRes) => {
      if (code === DONE) {
        view.markTasks(tasks);
        return;
      }
      popTips('数据获取失败~');
      Director.popViewOf(view, false);
    });
    this.hear(Id.GunWingDrawTaskAwardRes, ({ code, items }: AppMsg.GunWingDrawTaskAwardRes) => {
      // payOut returns a function, and the second pair of parentheses is what runs it.
      if (code === DONE) payOut(items)();
      else popTips('领取失败');
    });
    this.hear(Id.FreeShop, ({ id, addItem }: AppMsg.FreeShop) => {
      // FreeShop replies can concern goods of other shelves too; only those whose table row has
      // this shelf's type are paid here.
      if (T_Shop_Table.getVoById(id)?.type === SHELF) payOut(addItem)();
    });
  }
}
