/*
 * Exchanges the holiday's tokens for goods on two tabs. ask fetches how often goods were
 * exchanged; these counts then set the order of the cells, the number still to be had and the
 * reminders. showTab builds the cells of one tab anew, fresh brings the shown ones up to date, and
 * both place them through lineUp. After an exchange the count is raised here, without asking for
 * the list again.
 */
import { type T_ACEx, T_ACEx_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { openRules } from '../../core/ui/RuleView';
import { popTips } from '../../core/ui/tips';
import { picture } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { GoodCell, goodPlace } from '../parts/GoodCell';
import { BESIDE, GREAT, GreatCell, greatPlace } from '../parts/GreatCell';
import { HolidayPage, LIST_HEIGHT } from './HolidayPage';

const [LIST, EXCHANGE] = [1, 2];
const TAB = 18;
const RULES = `1.完成相应任务可获得当期活动道具。
2.消耗指定活动道具可用于兑换限定宝器及炮台翅膀等游戏内道具。
3.当期活动道具会在活动结束后回收，请及时使用消耗。`;

/** What the holiday's tokens buy: great things on the first tab, common ones on the second. */
export class ACHYExView extends HolidayPage {
  private readonly order = new Order(() => this.count());
  private greats: GreatCell[] = [];
  private cells: GoodCell[] = [];
  /** How often each was exchanged, once the server has told. */
  private counts?: AppMsg.GetItem[];

  constructor(from: string, to: string) {
    super(from, to, 'hyex');
    const help = this.addChild(picture('cui_helpBtn_png', { x: 816, y: 44, width: 52, height: 52 })({}));
    this.bindClick(help, () => openRules(RULES));
    this.setTabs(['高级兑换', '普通兑换'], (tab) => this.showTab(tab));
    // The counts aren't known yet, so the limit text stays blank until the list answer comes in
    // and calls fresh.
    this.showTab(0);
    this.guard(this.order);
    this.hear(Id.ACHYExRes, ({ kucun }: AppMsg.ACHYExRes) => {
      this.counts = kucun;
      this.fresh();
    });
    this.hear(Id.ACHYExAwardRes, ({ exid, award }: AppMsg.ACHYExAwardRes) => {
      this.order.end();
      if (award) payOut([award])();
      // Raises the kept count by one, so that limit and order are right at once. Before the first
      // list there is nothing to raise, and both branches leave it at that.
      const made = this.counts?.find(({ itemId }) => itemId === exid);
      if (made) made.count = Number(made.count) + 1;
      // Not every server names what nobody has exchanged yet.
      else this.counts?.push(new AppMsg.GetItem({ itemId: exid, count: 1 }));
      this.fresh();
    });
  }
  override ask(): void {
    this.count();
    NetManager.send({ type: LIST }, Id.ACHYExReq);
  }

  private showTab(tab: number): void {
    // The former tab's cells are destroyed first, since the arrays that hold them are replaced
    // below.
    for (const cell of [...this.greats, ...this.cells]) cell.destroy();
    const dots = Director.getModelByKey(RedPointModel);
    const reminder = {
      // The model's list holds the goods whose reminder is off, so absence from it means on.
      isOn: (id: number) => !dots.getRedHYEx().includes(id),
      turn: (id: number, on: boolean) => {
        dots.setRedHYEx(id, on);
        this.checkRed();
      },
    };
    // Tabs count from 0 and the table's types from 1.
    const goods = T_ACEx_Table.getVoByType(tab + 1).map((good) => ({
      row: { ...good, token: this.token, award: good.award[this.dress], isDear: false },
      exchange: () => this.exchange(good),
    }));
    // Three allowed and one made leaves 2; five made of three reads 0 and not -2.
    const limit = (count: number, times: number): string =>
      this.counts ? `还可兑换${Math.max(0, times - count)}次` : '';
    // The first tab gives its first GREAT goods the large cells; on the second, slice(0, 0) yields
    // none and the goods all go into common ones.
    const greats = tab === 0 ? GREAT : 0;
    const look = { height: LIST_HEIGHT, size: 0.47, limit, reminder };
    this.greats = goods.slice(0, greats).map(({ row, exchange }, i) => {
      const cell = this.listGroup.addChild(new GreatCell('center', row, look, exchange));
      return Object.assign(cell, greatPlace(i));
    });
    this.cells = goods.slice(greats).map(({ row, exchange }) => {
      return this.listGroup.addChild(new GoodCell('center', row, reminder, exchange, limit));
    });
    this.lineUp();
    this.scoller.scrollV = 0;
  }
  /** What can't be had any more stands behind the others. */
  private lineUp(): void {
    // The cells get the counts before isLeft is read to sort them.
    for (const cell of [...this.greats, ...this.cells]) cell.fresh(this.counts ?? []);
    const [left, columns] = this.greats.length ? [BESIDE.x, 3] : [0, undefined];
    // Filtering twice keeps the former order within both halves: A, B, C with B used up becomes A,
    // C, B.
    const inOrder = [...this.cells.filter(({ isLeft }) => isLeft), ...this.cells.filter(({ isLeft }) => !isLeft)];
    for (const [i, cell] of inOrder.entries()) {
      const { x, y } = goodPlace(i, columns);
      cell.position.set(left + x, y);
    }
  }
  private fresh(): void {
    // Nothing calls for what is gone, on the other tab neither.
    const dots = Director.getModelByKey(RedPointModel);
    // Goes through the whole table and not the cells, which exist for the open tab alone. Without
    // counts nothing is switched off.
    for (const { id, times } of T_ACEx_Table.getAllVo()) {
      if (this.counts?.some(({ itemId, count }) => itemId === id && Number(count) >= times)) dots.setRedHYEx(id, false);
    }
    this.lineUp();
    this.checkRed();
  }
  private exchange({ id, price }: T_ACEx): void {
    if (CONFIG.getPropNum(this.token) < price) {
      popTips('道具数量不足~');
      return;
    }
    this.order.ask([{ itemId: this.token, count: price }], { type: EXCHANGE, exid: id }, Id.ACHYExReq);
    this.count();
  }
  private checkRed(): void {
    // The model gives a list of flags in the order of the tabs: 1, 0 marks the first and leaves
    // the second plain.
    this.markTabs(
      Director.getModelByKey(RedPointModel)
        .checkRedHYEx()
        .map((flag) => flag === 1),
    );
    RedTipsUitls.refresh(RedTipsUitls.REBATE);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, TAB);
  }
}
