/*
 * Shows the paid-up tiers as tabs, with the days of the chosen tier listed below and a button that
 * claims them in one go. The page asks for the player's state, the answer goes into the shared
 * `ReBateModel`, and `fresh` redraws tabs, rows and footer from that model. A claim sends one
 * request; its answer updates the model first and then redraws. Claiming everything is a chain of
 * such single claims, each started once the payout of the one before is over.
 */
import { ShopIndex } from '../../config/enums/items';
import { type T_ReBate, T_ReBate_Table } from '../../config/offers';
import { pairsOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { ReBateModel } from '../../core/model/lotteries';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { payOut } from '../../core/session/prizes';
import { askPlayer } from '../../core/ui/dialogs';
import { themeTabs } from '../../core/ui/themeTabs';
import { setUsable } from '../../core/ui/usable';
import { group, own, scroller, skinned } from '../../engine/skin';
import type { TextRun } from '../../engine/text';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { CLAIM_ROW, ClaimRow } from '../parts/ClaimRow';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { type Step, TaskList } from '../parts/TaskList';

const [STATE, TAKE] = [1, 2];
/**
 * Indexed by the status number the model holds: 0 is open, 1 due, 2 taken. A day without a status
 * counts as open.
 */
const STEPS: readonly Step[] = ['open', 'due', 'taken'];
const DUE = 1;
const TOP = 104;
const FOOT = 72;
/** Six tabs find room. */
const TABS = { scale: 0.82, apart: 30 };
const BRIGHT = 0xfb8f20;

const { words, well, button } = wearing('center');
const ReBateSkin = group(PAGE).with({
  tabGroup: own(() => themeTabs('center'), { scale: TABS.scale }),
  tipLab: words('', { x: 10, y: 69, size: 25, bold: true }),
  timeLab: words('', { centerX: 60, y: 71, size: 21 }),
  totalLab: gold('', { right: 10, y: 68, size: 26 }),
  listScroll: scroller({ y: TOP, width: PAGE.width, height: PAGE.height - TOP - FOOT - 6 }).with({
    listGroup: group(),
  }),
  buttomGroup: group({ bottom: 0, width: PAGE.width, height: FOOT }, well(ALL)).with({
    info1Lab: words('', { x: 24, centerY: 0, size: 24 }),
    oneKeyBtn: button('一键领取', { x: PAGE.width - 116, centerY: 0, width: 200, height: 62, size: 27 }),
  }),
});

/** What a day of the tier brings; `day` counts from 0. */
type Day = T_ReBate & { day: number };

class ReBateItemView extends ClaimRow {
  setData({ id, award, day }: Day, _done: number, state: Step): void {
    this.fill({
      text: state === 'due' ? '今日可领' : `第${day + 1}天可领`,
      award: pairsOf(award).map(([itemId, count]) => ({ itemId, count })),
      state,
      head: '还未',
      missing: '达成',
      take: () => take(id),
    });
  }
}
const take = (id: number): void => NetManager.send({ type: TAKE, id }, Id.ReBateGiftReq);

/** What has been paid in all opens tiers; each gives something on every one of its days. */
export class ReBateGiftView extends skinned(ReBateSkin, EventPage) {
  private readonly model = Director.getModelByKey(ReBateModel);
  /**
   * A record's position within its group becomes its `day`, so the order of the table rows decides
   * which day a row is labelled with.
   */
  private readonly tiers: readonly Day[][] = T_ReBate_Table.getVosByType().map((days) =>
    days.map((record, day) => ({ ...record, day })),
  );
  private readonly list = new TaskList<Day>(CLAIM_ROW, () => new ReBateItemView('center'));
  private shown = 0;
  /** One tap takes everything, one after the other. */
  private takesAll = false;

  constructor(from: string, to: string) {
    super();
    this.timeLab.text = `${from}-${to}`;
    this.listGroup.addChild(this.list);
    const names = this.tiers.map(([{ type, price }]) => (type ? `累计${price}元` : '任意金额'));
    this.tabGroup.setData(names, (tab) => this.showTier(tab), 0, TABS.apart, 'h', true);
    this.bindClick(this.oneKeyBtn, () => this.takeAll());
    // Both setters come before the redraw, because `fresh` reads the sum paid as well as the
    // statuses.
    this.hear(Id.ReBateGiftRes, ({ count, items }: AppMsg.ReBateGiftRes) => {
      this.model.setCostMoney(count);
      this.model.setStatus(items);
      this.fresh();
    });
    this.hear(Id.ReBateGetAwardRes, this.taken);
    // Draws the first tier at once from what the model already holds; the answer to `ask` redraws
    // it later.
    this.showTier(0);
  }
  override ask(): void {
    NetManager.send({ type: STATE }, Id.ReBateGiftReq);
  }

  /** What is still to be paid until the whole tier can be taken at once; nothing in the last one. */
  private get missing(): number {
    // Measured against `nextprice`, not the tier's own `price`: with `nextprice` 100 and 30 paid,
    // 70 is missing. Having paid 120 gives -20, so callers compare with 0 instead of testing for
    // equality.
    const [{ nextprice }] = this.tiers[this.shown];
    return nextprice ? nextprice - this.model.getCostMoney() : 0;
  }
  private showTier(tier: number): void {
    this.shown = tier;
    this.listScroll.scrollV = 0;
    this.fresh();
  }
  /**
   * `keepsPlaces` is handed on to the list; it is true just after a claim, while a change of tab
   * or a full answer leaves it false.
   */
  private fresh(keepsPlaces = false): void {
    const { model, missing } = this;
    const days = this.tiers[this.shown];
    const due = model.checkRedAlert();
    this.tiers.forEach((_, tier) => {
      if (due.includes(tier)) this.tabGroup.setRedByIndex(tier);
      else this.tabGroup.cancelRedByIndex(tier);
    });
    const goals = days.map(({ id }) => ({ id, done: 0, state: STEPS[model.getStatusById(id)?.status ?? 0] }));
    this.list.show(days, goals, keepsPlaces);

    const [{ price, nextprice, totalPrice }] = days;
    const isAllTaken = goals.every(({ state }) => state === 'taken');
    const isReached = model.getCostMoney() >= price;
    const asked = price > 1 ? `累计充值${price}元，每日可领取` : '充值任意金额，每日可领取';
    this.tipLab.text = !isReached ? asked : isAllTaken ? '奖励已全部领取' : '已达成，每日可领取';
    this.totalLab.text = `总价值 ${totalPrice}元`;
    this.buttomGroup.visible = nextprice > 0;
    // The button goes dead only when the tier is reached and each day is taken. With money still
    // missing it stays live, since a tap then offers the way to the shop.
    setUsable(this.oneKeyBtn, !(isReached && isAllTaken));
    const bright = (text: string): TextRun => ({ text, color: 0xfdff6c, outline: 0xd45a00 });
    this.info1Lab.runs =
      missing > 0
        ? [
            { text: '再充' },
            bright(`${missing}`),
            { text: '元,立得' },
            bright(`${days.length}`),
            { text: '日全部奖励' },
          ]
        : [{ text: '点击按钮领取全部奖励' }];
  }
  private takeAll(): void {
    const { missing } = this;
    if (missing <= 0) {
      // Set before the first request, because the answer's `after` step looks at this flag to
      // decide whether to go on.
      this.takesAll = true;
      this.takeNext();
      return;
    }
    const bright = (text: string): TextRun => ({ text, color: BRIGHT });
    const days = bright(`${this.tiers[this.shown].length}日`);
    const pay = (): void => {
      _Notification_.send(NotifyEnum.CLOSE_AC);
      CONFIG.openShop(ShopIndex.Gold);
    };
    const text = [{ text: '再充' }, bright(`${missing}`), { text: '元，立得' }, days, { text: '全部奖励！' }];
    askPlayer(text, pay).setOkBtnLabel('去充值');
  }
  /**
   * Sends at most one claim, for the first due day of the shown tier. With days taken, due, due it
   * asks for the second; `taken` then marks that one and comes back here for the third. When none
   * is due the flag drops and the chain ends.
   */
  private takeNext(): void {
    const next = this.tiers[this.shown].find(({ id }) => this.model.getStatusById(id)?.status === DUE);
    if (next) take(next.id);
    else this.takesAll = false;
  }
  private readonly taken = ({ id, state, items }: AppMsg.ReBateGetAwardRes): void => {
    // The new status must be stored before anything else: `takeNext` searches the model, and a day
    // still marked due would be asked for again.
    this.model.setStatusById(id, state);
    this.fresh(true);
    const after = (): void => {
      // The page may be closed before the payout is over, so the chain stops if it was destroyed
      // meanwhile. A single claim leaves the flag false and ends here.
      if (this.takesAll && !this.destroyed) this.takeNext();
    };
    payOut(items, { after })();
  };
  override destroy(): void {
    if (this.destroyed) return;
    this.tabGroup.destroy();
    super.destroy();
  }
}
