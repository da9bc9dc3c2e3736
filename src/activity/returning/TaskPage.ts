/*
 * Lists the tasks of the returning event in four groups, one shown at a time, and pays experience
 * for finished ones. HGPassTask brings the counts, which are kept so that changing the group needs
 * no new request. Both a new count and a change of group go through fresh, which fills the list
 * and sets the red dots. A claim is sent by the row itself, and its answer leads to a new request
 * for the counts.
 */
import { type T_HGtask, T_HGtask_Table } from '../../config/events';
import { T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { NetManager } from '../../core/net/NetManager';
import { askAndWait } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { itemName } from '../../core/text/itemName';
import { Language } from '../../core/text/Language';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { group, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { GOAL_ROW, GoalRow } from '../parts/GoalRow';
import { goalsOf, type Step, TaskList } from '../parts/TaskList';
import { EXPERIENCE, TASK } from './LevelPage';

const GROUPS = ['勤劳渔夫', '勇气渔夫', '智慧渔夫', '富豪渔夫'];
const TOP = 78;
const MILLION = 1e6;

/**
 * Keyed by the task's type, which also decides what typeId means: a fish kind for 3, an item for
 * 5, one of two deeds for 15, a cannon multiple for 21 and 24.
 */
const TEXTS: Readonly<Record<number, (target: number, typeId: number) => string>> = {
  1: (target) => `击杀任意鱼${target}条`,
  3: (target, typeId) => `击杀${Language.getText(T_FishKinds_Table.getVoByKey(typeId)?.name ?? 0)}${target}条`,
  5: (target, typeId) => `使用${itemName(typeId)}${target}个`,
  7: (target) => `击杀黄金鱼${target}条`,
  13: (target) => `累计获取金币${CONFIG.reconvertCount(-1, target)}`,
  15: (target, typeId) => `${typeId === 1 ? '龙珠提炼' : '大圣领域召唤神龙'}${target}次`,
  18: (target) => `累计获取能量${CONFIG.reconvertCount(-1, target)}`,
  // Here typeId counts in millions, so 2 stands for 2,000,000; type 24 gives its number in full.
  21: (target, typeId) => `使用${CONFIG.reconvertCount(-1, MILLION * typeId)}倍炮,开炮${target}发`,
  24: (target, typeId) => `使用${CONFIG.reconvertCount(-1, typeId)}以上炮倍击杀任意Boss${target}个`,
};

class TaskRow extends GoalRow {
  constructor() {
    super('returning');
  }
  setData({ id, type, typeId, target, giveExp }: T_HGtask, done: number, state: Step): void {
    this.fillIn({
      text: TEXTS[type]?.(target, typeId) ?? '',
      done,
      target,
      deed: type,
      award: [{ itemId: EXPERIENCE, count: giveExp }],
      state,
      takenText: '已领取',
      take: () => askAndWait({ type: TASK, typeId: id }, Id.HGPassGetAward),
    });
  }
}

const PageSkin = group(PAGE).with({
  kindGroup: group({ x: 4, y: 2, scale: 0.86 }),
  scroll: scroller({ y: TOP, width: PAGE.width, height: PAGE.height - TOP }).with({ taskGroup: group() }),
});

/** Tasks in four groups: they pay what raises the pass. */
export class TaskPage extends skinned(PageSkin, EventPage) {
  private readonly bar = themeTabs('returning');
  private readonly list = new TaskList<T_HGtask>(GOAL_ROW, () => new TaskRow());
  private counted: readonly AppMsg.GetItem[] = [];
  private at = 0;

  constructor() {
    super();
    this.taskGroup.addChild(this.list);
    this.bar.setData(GROUPS, (at) => this.choose(at), 0, 44, 'h', true);
    this.kindGroup.addChild(this.bar);
    this.hear(Id.HGPassTask, ({ taskInfo }: AppMsg.HGPassTask) => {
      this.counted = taskInfo;
      this.fresh();
    });
    this.hear(Id.HGPassGetAward, ({ type, typeId, state }: AppMsg.HGPassGetAward) => {
      // The level pass gets its claims answered by this same message, and those must not be paid
      // here.
      if (type !== TASK) return;
      const count = T_HGtask_Table.getVo(typeId)?.giveExp ?? 0;
      if (state) popTips('领取失败~');
      else payOut([], { along: [{ itemId: EXPERIENCE, count }] })();
      this.ask();
    });
  }
  override ask(): void {
    NetManager.send({ type: 3 }, Id.HGHDReq);
  }
  private choose(at: number): void {
    this.at = at;
    // Back to the start, since the new group may be shorter than the place scrolled to.
    this.scroll.scrollV = 0;
    this.fresh();
  }
  private fresh(): void {
    // Runs through all four groups though one is shown, because each tab has a dot of its own and
    // the page's mark depends on them together.
    const due = GROUPS.map((_, at) => {
      // Tabs are numbered from 1 in the table and from 0 here, so the first group asks for tab 1.
      const tasks = T_HGtask_Table.getVoByTab(at + 1) ?? [];
      const goals = goalsOf(tasks, this.counted);
      if (at === this.at) this.list.show(tasks, goals);
      const isDue = goals.some(({ state }) => state === 'due');
      // The dot is also taken away, or it would stay after the last finished task was claimed.
      if (isDue) this.bar.setRedByIndex(at);
      else this.bar.cancelRedByIndex(at);
      return isDue;
    });
    this.mark(due.includes(true));
  }
}
