/*
 * Runs the page with four bounty cards, the activity bar with its chests, and the refreshing and
 * locking paid for with forge stones. RewardInfoRes is the one source of what is shown: fresh
 * spreads it over cards, chests, bar and purses. Refreshing and locking both go through spend to
 * one Order, whose callback clears refreshed and asks for the state again. While refreshed is
 * undefined, both actions give only a hint to wait, so nothing is paid on the strength of an
 * outdated view.
 */
import { PropEnum } from '../../config/enums/items';
import { T_RewardActive_Table } from '../../config/events';
import { refreshPrice } from '../../config/refreshes';
import { CONFIG } from '../../core/CONFIG';
import { gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { askAndWait, Order } from '../../core/session/orders';
import { askPlayer } from '../../core/ui/dialogs';
import { popTips } from '../../core/ui/tips';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { Chest } from '../daily/Chest';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import type { Step } from '../parts/TaskList';
import { MAIN, TOKEN } from './bounty';
import { CARD, QlyxTaskView } from './QlyxTaskView';

/**
 * Indexed by the status of a chest: 0 is open, 1 due, 2 taken.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
/**
 * The two kinds of request that share the message RewardFreshTaskReq.
 */
const [REFRESH, LOCK] = [1, 2];
const LOCK_PRICE = 10;
/**
 * The activity that fills the bar, and the bar's width in pixels.
 */
const [FULL, BAR] = [300, 420];
const CHEST = 76;
const DONE = 1;
const WAIT = '正在刷新，请稍后~';

const purse = (itemId: number, x: number) =>
  group({ x, y: 398 }, picture(`goodsicon_${itemId}_png`, { width: 38, height: 38 }));
const pageSkin = (theme: Theme) => {
  const { caption, progress, fill, button, worth } = wearing(theme);
  return group(PAGE).with({
    taskGroup: group(),
    liveBar: progress({ x: 8, y: 416, width: BAR, height: 28 }).with({
      fill: fill(BAR),
      proLab: gold('', { x: 16, centerY: 0, size: 22 }),
    }),
    chestGroup: group({ x: 8, y: 342 }),
    tokens: purse(TOKEN, 478).with({ propLab: worth('', { x: 42, y: 6, size: 24 }) }),
    stones: purse(PropEnum.FORGE_STONE, 582).with({ gemsLab: worth('', { x: 42, y: 6, size: 24 }) }),
    freshBtn: button('', { x: 776, y: 412, width: 190, height: 68 }).with({
      countLab: caption('', 24),
    }),
  });
};
class PageUI extends skinned(pageSkin('bounty'), EventPage) {}

/** Four bounties; others come for forge stones, and what they pay opens two chests. */
export class TasksPage extends PageUI {
  private readonly cards: readonly QlyxTaskView[];
  /**
   * Built before the constructor's body runs but after the skin's parts exist. The chests keep the
   * order of the table, which fresh relies on when it pairs them by index.
   */
  private readonly chests = T_RewardActive_Table.getAllVo().map(({ id, targetValue, award }, i) => {
    const open = (): void => askAndWait({ liveId: id }, Id.RewardLiveReq);
    const tips = `活跃值达到${targetValue}可领取`;
    // The first chest gives charge_103_png, the second charge_105_png.
    const art = `charge_10${3 + 2 * i}_png`;
    const look = { size: CHEST, art, text: `${targetValue}`, tips, award, open, taken: '奖励已领取~' };
    const chest = this.chestGroup.addChild(new Chest(look));
    // Centres the chest over its point on the bar: a target of 150 lies at 420 * 150 / 300 = 210,
    // so the chest starts at 210 - 38 = 172.
    chest.x = (BAR * targetValue) / FULL - CHEST / 2;
    return chest;
  });
  /** Stand empty until the first answer. */
  private readonly told = [this.taskGroup, this.tokens, this.stones, this.freshBtn];
  /**
   * Clearing the count before asking is what blocks another refresh or lock until the new state is
   * in.
   */
  private readonly order = new Order(() => {
    this.refreshed = undefined;
    this.ask();
  });
  /** How often today. Nobody pays again before he has seen what he got. */
  private refreshed?: number;

  constructor(theme: Theme) {
    super(pageSkin(theme));
    const claim = (taskId: number): void => askAndWait({ taskId }, Id.RewardTaskReq);
    this.cards = Array.from({ length: 4 }, (_, i) => {
      const card = new QlyxTaskView(theme, claim, (id, isLocked) => this.lock(id, isLocked));
      // Cards are placed by their middle, so they turn about their own centre when they flip.
      card.position.set(CARD.step * i + CARD.width / 2, CARD.height / 2);
      return this.taskGroup.addChild(card);
    });
    this.fill.visible = false;
    for (const part of this.told) part.visible = false;
    this.guard(this.order);
    this.bindClick(this.freshBtn, () => this.refresh());
    this.hear(Id.RewardInfoRes, (state: AppMsg.RewardInfoRes) => this.fresh(state));
    this.hear(Id.RewardFreshTaskRes, ({ code }: AppMsg.RewardFreshTaskRes) => this.order.end(code !== 0));
    // A claimed bounty or chest changes the state on the server, so the page fetches it again
    // instead of adjusting its parts.
    for (const id of [Id.RewardTaskRes, Id.RewardLiveRes]) this.hear(id, () => this.ask());
  }
  override ask(): void {
    // The order's callback and answers to claims lead here as well, so a page that is already
    // destroyed sends nothing.
    if (!this.destroyed) this.inquire({ type: MAIN }, Id.RewardInfoReq);
  }

  private fresh({ freshTimes, tasks, liveness, liveStatus }: AppMsg.RewardInfoRes): void {
    // Ends the wait: from here on refresh and lock work again.
    this.refreshed = freshTimes;
    for (const part of this.told) part.visible = true;
    tasks.forEach((task, i) => {
      // Tasks fill the cards in the order sent; any beyond the fourth are ignored.
      this.cards[i]?.setData(task);
    });
    const live = Math.min(FULL, liveness);
    this.fill.visible = live > 0;
    // 150 activity gives 420 * 150 / 300 = 210 pixels. 10 would give 14, so the fill is raised to
    // 36. Activity above 300 counts as 300.
    this.fill.width = Math.max(36, (BAR * live) / FULL);
    this.proLab.text = `${live}/${FULL}`;
    T_RewardActive_Table.getAllVo().forEach(({ id }, i) => {
      // A chest the server does not mention is shown as open.
      this.chests[i].show(STEPS[liveStatus.find(({ key }) => key === id)?.value ?? 0]);
    });
    const price = refreshPrice(freshTimes);
    this.countLab.text = price ? `刷新 x${price}` : '免费刷新';
    this.propLab.text = `${CONFIG.getPropNum(TOKEN)}`;
    this.gemsLab.text = `${CONFIG.getPropNum(PropEnum.FORGE_STONE)}`;
    this.mark(tasks.some(({ status }) => status === DONE));
  }

  /** Some things are free for those who could pay for them. */
  private spend(price: number, message: object, needs = price): void {
    // needs is what the purse must hold, price what is taken. Unlocking passes 0 and 10: with 9
    // stones it is refused, with 10 it goes through and costs nothing.
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < needs) popTips('符石不足~');
    else this.order.ask(price ? [{ itemId: PropEnum.FORGE_STONE, count: price }] : [], message, Id.RewardFreshTaskReq);
  }
  private refresh(): void {
    const { refreshed } = this;
    // Compared with undefined on purpose, as 0 is a valid count and means that none has been made
    // today.
    if (refreshed === undefined) {
      popTips(WAIT);
      return;
    }
    const cost = refreshPrice(refreshed);
    // Refused when every card is locked or waiting to be claimed, since a refresh would then
    // replace nothing.
    if (this.cards.every(({ isKept }) => isKept)) popTips('没有可刷新的任务~');
    else this.spend(cost, { type: REFRESH, cost });
  }
  private lock(taskId: number, isLocked: boolean): void {
    if (this.refreshed === undefined) {
      popTips(WAIT);
      return;
    }
    const text = isLocked ? '解锁后任务可被刷新' : `锁定任务需花费${LOCK_PRICE}符石？`;
    // Runs only after the player agrees in the dialog, so the purse is checked at that moment and
    // not when the button is tapped.
    const turn = (): void => this.spend(isLocked ? 0 : LOCK_PRICE, { type: LOCK, taskId }, LOCK_PRICE);
    askPlayer(text, turn);
  }
}
