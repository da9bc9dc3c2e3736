/*
 * Shows three bounty cards and lets the player claim, lock or refresh them. Each task answer from
 * the server replaces the kept state and redraws the cards, the balances and the price. Clicks
 * change no card themselves: they are judged by that last state, then send a request or show a
 * tip, and the page moves on when the next answer comes. A refresh may cost stones, so it goes
 * through an order, which the next answer ends.
 */
import { T_Ttt_Task_Table } from '../../config/draws';
import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { popTips } from '../../core/ui/tips';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { HARDEST, TttaTab2ItemView } from './BountyCard';
import { KEY } from './ClimbPage';

const THEME = 'tower';
export const TASKS = 2;
/**
 * With two of the three locked, one card is still left open to a refresh.
 */
const LOCKS = 2;
const { button, words, worth } = wearing(THEME);
const SIGN = { width: 42, height: 42 };
const COUNT = { x: 48, y: 8, size: 24 };
const PageSkin = group(PAGE).with({
  itemGroup: group({ x: 12, y: 0 }),
  keyGroup: group({ x: 12, y: 404 }, picture(`goodsicon_${KEY}_png`, SIGN)).with({ keyLab: worth('', COUNT) }),
  stoneGroup: group({ x: 150, y: 404 }, picture(`goodsicon_${PropEnum.FORGE_STONE}_png`, SIGN)).with({
    stoneLab: worth('', COUNT),
  }),
  numLabel: words('', { x: 310, y: 412, size: 25, bold: true }),
  priceGroup: group({ x: 552, y: 404, visible: false }, picture(`goodsicon_${PropEnum.FORGE_STONE}_png`, SIGN)).with({
    priceLab: worth('', COUNT),
  }),
  freeLab: worth('免费', { x: 586, y: 412, size: 26, visible: false }),
  changeBtn: button('刷新', { x: 772, y: 427, width: 196, height: 60 }),
});
/** Bounties that pay in keys; others come for forge stones. */
export class TttaTab2View extends skinned(PageSkin, EventPage) {
  private readonly cards = [0, 1, 2].map((i) =>
    Object.assign(this.itemGroup.addChild(new TttaTab2ItemView()), { x: 300 * i }),
  );
  private readonly order = new Order();
  private state?: AppMsg.ActTttInfoTaskRes;

  constructor() {
    super();
    this.guard(this.order);
    this.bindClick(this.changeBtn, () => this.refresh());
    this.hear(Id.ActTttInfoTaskRes, (state: AppMsg.ActTttInfoTaskRes) => this.fresh(state));
  }
  override ask(): void {
    NetManager.send({ type: TASKS }, Id.ActTttInfoReq);
  }
  private fresh(state: AppMsg.ActTttInfoTaskRes): void {
    // No separate answer to a refresh is heard here, so the new state is what ends its order.
    if (this.order.isOpen) this.order.end();
    this.state = state;
    for (const [i, task] of state.task.entries()) {
      // A fourth task would find no card and is skipped. The callbacks hold this very task, so
      // they must be handed over anew with every state.
      this.cards[i]?.setData(
        task,
        () => this.take(task.id),
        () => this.lock(task),
      );
    }
    // A count of zero falls back to what the player's own bag holds, and so do the stones below.
    this.keyLab.text = `${state.itemNum || CONFIG.getPropNum(KEY)}`;
    this.stoneLab.text = `${state.stoneNum || CONFIG.getPropNum(PropEnum.FORGE_STONE)}`;
    // The server tells what is left, the label what is done: 2 left of 5 reads 3/5.
    this.numLabel.runs = [
      { text: '今日完成 ' },
      { text: `${state.awardMaxNum - state.awardNum}`, color: 0xb04400 },
      { text: `/${state.awardMaxNum}` },
    ];
    this.priceGroup.visible = state.costStone > 0;
    this.freeLab.visible = !this.priceGroup.visible;
    this.priceLab.text = `x${state.costStone}`;
  }
  private take(taskId: number): void {
    // No state yet and no rewards left both end in the tip.
    if (this.state?.awardNum) NetManager.send({ taskId }, Id.ActTttTaskRewardReq);
    else popTips('今日完成次数已达上限~');
  }
  private lock({ id, lock }: AppMsg.ActTttInfoTaskInfo): void {
    // With two held a third lock is refused, while unlocking is sent whatever the count.
    const held = this.state?.task.filter((task) => task.lock).length ?? 0;
    if (!lock && held >= LOCKS) popTips('悬赏令无法同时锁定三个哦~');
    else NetManager.send({ taskId: id, lock: !lock }, Id.ActTttLockTaskReq);
  }
  private refresh(): void {
    const { state } = this;
    if (!state) return;
    // A cost of zero or less becomes an empty cost list, which makes the refresh free.
    const count = Math.max(0, state.costStone);
    const cost = count ? [{ itemId: PropEnum.FORGE_STONE, count }] : [];
    // Keeps the cost of this click, even if the question below is answered later.
    const send = (): void => {
      this.order.ask(cost, {}, Id.ActTttRefreshTaskReq);
    };
    const isDear = state.task.some(({ id, lock }) => !lock && T_Ttt_Task_Table.getVoByKey(id)?.level === HARDEST);
    // The order matters: the question comes last, so it is put only for a refresh that is still
    // allowed and can be paid.
    if (!state.awardNum) popTips('今日完成次数已达上限~');
    else if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < count) popTips('符石不足~');
    else if (isDear) CONFIG.openTttaChooseView(count, send);
    else send();
  }
}
