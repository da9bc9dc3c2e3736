import { PropEnum } from '../../config/enums/items';
import {
  T_RewardActive_Table,
  type T_RewardCJ,
  T_RewardCJ_Table,
  T_RewardExShop_Table,
  type T_RewardTask,
  T_RewardTask_Table,
} from '../../config/events';
import { T_FishKinds_Table } from '../../config/fish';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/payOut';
import { itemName } from '../../core/text/itemName';
import { Language } from '../../core/text/Language';
import { AwardRow } from '../../core/ui/AwardRow';
import { openConfirmByTwoButton } from '../../core/ui/dialogs';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { group, own, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Chest } from '../daily/Chest';
import { EventPage } from '../EventPage';
import { EventMediator, EventWindow, PAGE } from '../EventWindow';
import { GOAL_ROW, GoalRow } from '../GoalRow';
import { ProductCell, productPlace } from '../ProductCell';
import { type Step, TaskList } from '../TaskList';

const [THEME, RED, TOKEN] = ['bounty', 14, 60045] as const;
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const [MAIN, EXCHANGE, ACHIEVEMENTS] = [1, 2, 3];
const [REFRESH, LOCK] = [1, 2];
const LOCK_PRICE = 10;
const FULL = 300;
const BAR = 420;
const KINDS = ['捕获令', '乾坤令', '海王令', '击杀令', '神魔令'];
const PRICES = [0, 0, 0, 10, 30, 60, 90, 120, 150];
const priceOf = (refreshed: number): number => PRICES[refreshed] ?? 150;
const RULES = `1.每日可免费刷新任务3次，3次后按10/30/60/90/120/150符石消耗递增，最高为150符石。
2.活动任务，每次锁定需消耗10符石，锁定任务后刷新，锁定未完成任务不会被刷新。
   [捕获令]，经典场内，击杀非boss鱼类任务
   [乾坤令]，游戏过程中使用各种道具任务
   [海王令]，炮倍，累赢等开炮任务
   [击杀令]，经典场内，击杀boss类任务
   [神魔令]，众神战场内，击杀boss类任务
3.活动兑换，可以通过活动任务及活动成就获得活动奖励物品兑换游戏内道具，达单物品限购上限无法继续兑换。
4.活动成就，根据活动任务完成情况可以进行额外活动奖励物品领取。`;

const coins = (amount: number): string => CONFIG.reconvertCount(-1, amount);
const ASKS: Readonly<Record<number, (task: T_RewardTask) => string>> = {
  1: ({ target }) => `击杀任意鱼${target}条`,
  7: ({ target }) => `击杀黄金鱼${target}条`,
  3: ({ target, typeId }) => `击杀${Language.getText(T_FishKinds_Table.getVoByKey(typeId)?.name ?? 0)}${target}条`,
  5: ({ target, typeId }) => `使用${itemName(typeId)}${target}个`,
  13: ({ target }) => `累计获得金币${coins(target)}`,
  18: ({ target }) => `累计获得能量${coins(target)}`,
  21: ({ target, typeId }) => `使用${coins(1e6 * typeId)}以上炮倍开炮${target}次`,
};

const { words, bar, button, progress, fill } = wearing(THEME);
const CARD = { width: 210, height: 336, step: 222 };
const CardSkin = group(CARD, bar(ALL)).with({
  kindLab: gold('', { centerX: 0, y: 14, size: 28 }),
  starLab: gold('', { centerX: 0, y: 50, size: 22 }),
  descLab: words('', { x: 14, y: 88, width: 182, size: 20, align: 'center' }),
  awards: own(() => new AwardRow(80), { centerX: 0, y: 160 }),
  proLab: words('', { centerX: 0, y: 242, size: 18 }),
  getBtn: button('领取', { x: 105, y: 294, width: 150, height: 56, size: 24 }),
  lockBtn: button('锁定', { x: 105, y: 294, width: 150, height: 56, size: 24 }),
  getedLab: words('已领取', { centerX: 0, y: 280, size: 24 }),
});
class QlyxTaskView extends skinned(CardSkin) {
  private readonly taps = [new UIWrap(this.getBtn), new UIWrap(this.lockBtn)];
  isLocked = false;
  setData({ id, value, status, isLock }: AppMsg.RewardTask, lock: (id: number, isLocked: boolean) => void): void {
    const task = T_RewardTask_Table.getVoByKey(id);
    if (!task) return;
    this.isLocked = isLock > 0;
    this.kindLab.text = KINDS[task.bg - 1];
    this.starLab.text = '★'.repeat(task.level);
    this.descLab.text = ASKS[task.type]?.(task) ?? '';
    this.awards.show(task.award);
    const done = status === 2 ? task.target : Math.min(Number(value), task.target);
    this.proLab.text = `${CONFIG.reconvertCount(0, done)}/${CONFIG.reconvertCount(0, task.target)}`;
    this.getBtn.visible = status === 1;
    this.lockBtn.visible = !status;
    this.lockBtn.alpha = this.isLocked ? 0.6 : 1;
    this.getedLab.visible = status === 2;
    const [get, hold] = this.taps;
    get.onClick = () => NetManager.send({ taskId: id }, Id.RewardTaskReq);
    hold.onClick = () => lock(id, this.isLocked);
  }
  override destroy(): void {
    if (this.destroyed) return;
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}

const PageSkin = group(PAGE).with({
  taskGroup: group(),
  liveBar: progress({ x: 8, y: 404, width: BAR, height: 28 }).with({
    fill: fill(BAR),
    proLab: gold('', { centerX: 0, centerY: 0, size: 18 }),
  }),
  chestGroup: group({ x: 8, y: 346 }),
  gemsLab: words('', { x: 500, y: 408, size: 20 }),
  freshBtn: button('刷新', { x: 776, y: 416, width: 190, height: 64, size: 24 }),
});
/** Four bounties; others come for forge stones, and what they pay opens two chests. */
class TasksPage extends skinned(PageSkin, EventPage) {
  private readonly cards = Array.from({ length: 4 }, (_, i) => {
    const card = this.taskGroup.addChild(new QlyxTaskView());
    card.x = CARD.step * i;
    return card;
  });
  private readonly chests = T_RewardActive_Table.getAllVo().map(({ id, targetValue, award }, i) => {
    const open = (): void => NetManager.send({ liveId: id }, Id.RewardLiveReq);
    const tips = `活跃值达到${targetValue}可领取`;
    const art = `charge_10${3 + 2 * i}_png`;
    const chest = this.chestGroup.addChild(new Chest({ size: 62, art, text: `${targetValue}`, tips, award, open }));
    chest.x = (BAR * targetValue) / FULL - 31;
    return chest;
  });
  private readonly order = new Order(() => this.ask());
  private refreshed = 0;

  constructor(private readonly freshRed: () => void) {
    super();
    this.guard(this.order);
    this.bindClick(this.freshBtn, () => this.refresh());
    this.hear(Id.RewardInfoRes, (state: AppMsg.RewardInfoRes) => this.fresh(state));
    this.hear(Id.RewardFreshTaskRes, ({ code }: AppMsg.RewardFreshTaskRes) => this.order.end(code !== 0));
    for (const id of [Id.RewardTaskRes, Id.RewardLiveRes]) this.hear(id, () => this.ask());
  }
  override ask(): void {
    if (!this.destroyed) NetManager.send({ type: MAIN }, Id.RewardInfoReq);
  }
  private fresh({ freshTimes, tasks, liveness, liveStatus }: AppMsg.RewardInfoRes): void {
    this.refreshed = freshTimes;
    tasks.forEach((task, i) => {
      this.cards[i]?.setData(task, (id, isLocked) => this.lock(id, isLocked));
    });
    const live = Math.min(FULL, liveness);
    this.fill.visible = live > 0;
    this.fill.width = Math.max(36, (BAR * live) / FULL);
    this.proLab.text = `活跃 ${live}/${FULL}`;
    this.chests.forEach((chest, i) => {
      chest.show(STEPS[liveStatus[i]?.value ?? 0]);
    });
    const price = priceOf(freshTimes);
    this.gemsLab.text = `${price ? `刷新 ${price}符石` : '免费刷新'}\n持有 ${CONFIG.getPropNum(PropEnum.FORGE_STONE)}`;
    const dots = Director.getModelByKey(RedPointModel);
    if (tasks.some(({ status }) => status === 1)) dots.setRed(RED, 1);
    else dots.deleteRed(RED, 1);
    this.freshRed();
  }
  private spend(price: number, message: object): void {
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < price) popTips('符石不足~');
    else this.order.ask(price ? [{ itemId: PropEnum.FORGE_STONE, count: price }] : [], message, Id.RewardFreshTaskReq);
  }
  private refresh(): void {
    const cost = priceOf(this.refreshed);
    if (this.cards.every(({ isLocked }) => isLocked)) popTips('没有可刷新的任务~');
    else this.spend(cost, { type: REFRESH, cost });
  }
  private lock(taskId: number, isLocked: boolean): void {
    const text = isLocked ? '解锁后任务可被刷新' : `锁定任务需花费${LOCK_PRICE}符石？`;
    openConfirmByTwoButton(null, () => this.spend(isLocked ? 0 : LOCK_PRICE, { type: LOCK, taskId }), null, text);
  }
}

class FeatRow extends GoalRow {
  constructor() {
    super(THEME);
  }
  setData({ id, type, times, award }: T_RewardCJ, done: number, state: Step): void {
    const take = (): void => NetManager.send({ cjTaskId: id }, Id.RewardCJReq);
    this.fillIn({
      text: `累计 ${KINDS[type - 1]} 任务${times}次`,
      done,
      target: times,
      award: award ? [award] : [],
      state,
      take,
    });
  }
}
const FeatsSkin = group(PAGE).with({ scroll: scroller(PAGE).with({ listGroup: group() }) });
/** What finished bounties of a kind add up to. */
class FeatsPage extends skinned(FeatsSkin, EventPage) {
  constructor(freshRed: () => void) {
    super();
    const list = this.listGroup.addChild(new TaskList<T_RewardCJ>(GOAL_ROW, () => new FeatRow()));
    this.hear(Id.RewardCJInfoRes, ({ cjTasks }: AppMsg.RewardCJInfoRes) => {
      const goals = cjTasks.map(({ id, value, status }) => ({ id, done: Number(value), state: STEPS[status] }));
      const dots = Director.getModelByKey(RedPointModel);
      if (list.show(T_RewardCJ_Table.getAllVo(), goals)) dots.setRed(RED, 2);
      else dots.deleteRed(RED, 2);
      freshRed();
    });
    this.hear(Id.RewardCJRes, () => this.ask());
  }
  override ask(): void {
    NetManager.send({ type: ACHIEVEMENTS }, Id.RewardInfoReq);
  }
}

/** What the tokens of bounties buy. */
class TokensPage extends EventPage {
  private readonly order = new Order(() => this.ask());
  constructor() {
    super();
    const list = new Group();
    this.addChild(Object.assign(new Scroller(list), PAGE));
    const goods = T_RewardExShop_Table.getAllVo().toSorted((a, b) => a.sort - b.sort);
    const cells = goods.map(({ id, price, itemId, count, kucun, name }, i) => {
      const good = { id, token: TOKEN, price, award: [itemId, count] as [number, number], times: kucun, isDear: false };
      const buy = (): void => {
        if (CONFIG.getPropNum(TOKEN) < price) popTips('道具数量不足~');
        else this.order.ask([{ itemId: TOKEN, count: price }], { id }, Id.RewardExReq);
      };
      const text = `您正在兑换${Language.getText(name)}\n确认兑换吗！`;
      return list.addChild(
        Object.assign(
          new ProductCell(THEME, good, () => openConfirmByTwoButton(null, buy, null, text)),
          productPlace(i),
        ),
      );
    });
    this.guard(this.order);
    this.hear(Id.RewardExRes, () => this.order.end());
    this.hear(Id.RewardExInfoRes, ({ liveStatus }: AppMsg.RewardExInfoRes) => {
      const used = liveStatus.map(({ key, value }) => ({ itemId: key, count: value }));
      for (const cell of cells) cell.fresh(used);
    });
  }
  override ask(): void {
    if (!this.destroyed) NetManager.send({ type: EXCHANGE }, Id.RewardInfoReq);
  }
}

export class QlyxView extends EventWindow {
  constructor() {
    const freshRed = (): void => this.freshRed();
    super({
      theme: THEME,
      title: '悬赏令',
      red: [RED, RedTipsUitls.QLYX],
      rules: RULES,
      tabs: [
        { name: '悬赏任务', red: 1, page: () => new TasksPage(freshRed) },
        { name: '悬赏成就', red: 2, page: () => new FeatsPage(freshRed) },
        { name: '悬赏兑换', page: () => new TokensPage() },
      ],
    });
  }
}
export class QlyxMediator extends EventMediator<QlyxView> {
  constructor(view: QlyxView) {
    super(view, 'QlyxMediator');
    this.hear(Id.RewardTaskRes, ({ task }: AppMsg.RewardTaskRes) =>
      payOut(T_RewardTask_Table.getVoByKey(task?.id ?? 0)?.award ?? [])(),
    );
    this.hear(Id.RewardLiveRes, ({ id }: AppMsg.RewardLiveRes) =>
      payOut(T_RewardActive_Table.getVoByKey(id)?.award ?? [])(),
    );
    this.hear(Id.RewardCJRes, ({ cjTasks }: AppMsg.RewardCJRes) => {
      const award = T_RewardCJ_Table.getVoByKey(cjTasks?.id ?? 0)?.award;
      if (award) payOut([award])();
    });
    this.hear(Id.RewardExRes, ({ awards }: AppMsg.RewardExRes) => payOut(awards ? [awards] : [])());
  }
}
