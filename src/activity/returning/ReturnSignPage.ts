/*
 * Shows the sign-in days as rows, each with its gifts and a state, beside a stand with the last
 * day's presents. HGSignRes brings the states of all days and HGSignResult changes one of them;
 * both end in fresh, which redraws the rows and sets the page's mark. A press goes from the row
 * through sign, which checks the price and places the order, and the result ends that order and
 * pays out.
 */
import { PropEnum } from '../../config/enums/items';
import { type T_HGsign, T_HGsign_Table } from '../../config/events';
import { CONFIG } from '../../core/CONFIG';
import { ALL } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { NetManager } from '../../core/net/NetManager';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { AwardRow } from '../../core/ui/AwardRow';
import { Rows } from '../../core/ui/Rows';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, own, scroller, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { lit } from '../parts/lights';
import { Showpiece } from '../parts/Showpiece';
import { EXPERIENCE } from './LevelPage';

const ROW = 105;
const MAKE_UP = 30;
/**
 * A state of 0, also used for a day the answer leaves out, means that the day is not open yet.
 */
const [TODAY, MISSED, SIGNED] = [1, 2, 3];
/** The last day's presents stand beside the days. */
const [GUN, WING] = [20068, 80010];
const STAND = { width: 226, piece: 0.75 };
const WIDTH = PAGE.width - STAND.width - 10;
const { words, bar, barOn, button, ink, well, worth } = wearing('returning');
const place = { x: WIDTH - 76, width: 128 };

const LIGHTS = 'hghdMc';
const RowSkin = group({ width: WIDTH, height: ROW - 8 }, bar(ALL)).with({
  todayBg: barOn(ALL),
  guang2: own(() => lit(LIGHTS, { x: WIDTH / 2, y: ROW / 2 - 4 }, true, 'guang2')),
  dayLab: words('', { x: 20, centerY: 0, size: 25, bold: true }),
  todayLab: ink('', { x: 20, centerY: 0, size: 25, bold: true }),
  awardRow: own(() => new AwardRow(84), { x: 116, centerY: 0 }),
  getBtn: button('领取', { ...place, centerY: 0, height: 64, size: 28 }),
  makeUpBtn: button('补签', { ...place, y: 36, height: 52, size: 25 }),
  priceLab: worth(`${MAKE_UP}符石`, { x: WIDTH - 108, y: 66, size: 22 }),
  statusLab: words('', { right: 40, centerY: 0, size: 24 }),
});
interface Day {
  day: T_HGsign;
  state: number;
  /**
   * The price is 0 for today's gifts and MAKE_UP for a missed day.
   */
  sign(price: number): void;
}
class DayRow extends skinned(RowSkin) {
  private readonly presses = [new UIWrap(this.getBtn), new UIWrap(this.makeUpBtn)];
  setData({ day: { id, Award }, state, sign }: Day): void {
    const isToday = state === TODAY;
    // Each part is set to shown or hidden on every call, so a row can be filled again after its
    // state has changed.
    this.todayBg.visible = this.todayLab.visible = this.getBtn.visible = this.guang2.visible = isToday;
    this.dayLab.visible = !isToday;
    this.dayLab.text = this.todayLab.text = `第${id}天`;
    this.awardRow.show(Award.map(([itemId, count, expried]) => ({ itemId, count, expried })));
    this.makeUpBtn.visible = this.priceLab.visible = state === MISSED;
    // Today and missed days have buttons and need no word here: 3 reads 已领取, 0 reads 未开启, and 1
    // and 2 stay blank.
    this.statusLab.text = state === SIGNED ? '已领取' : state ? '' : '未开启';
    const [get, makeUp] = this.presses;
    // Replaced on each call, so that a press signs for the day the row shows now.
    get.onClick = () => sign(0);
    makeUp.onClick = () => sign(MAKE_UP);
  }
  override destroy(): void {
    // A second call stops here, so the two button wraps are not destroyed twice.
    if (this.destroyed) return;
    for (const press of this.presses) press.destroy();
    super.destroy({ children: true });
  }
}

const sunAt = (y: number) => own(() => lit(LIGHTS, { x: STAND.width / 2, y }, false, 'guang1'));
/**
 * Centres a piece on the stand: 420 at scale 0.75 is 315, and (226 - 315) / 2 = -44.5, so it
 * reaches equally far over both sides.
 */
const pieceAt = (y: number) => own(() => new Showpiece(STAND.piece), { x: (STAND.width - 420 * STAND.piece) / 2, y });
const PageSkin = group(PAGE).with({
  scroll: scroller({ width: WIDTH, height: PAGE.height }).with({ dayGroup: group() }),
  dbGroup: group({ right: 0, y: 0, width: STAND.width, height: PAGE.height }, well(ALL)).with({
    gunSun: sunAt(114),
    wingSun: sunAt(300),
    gun: pieceAt(-66),
    wing: pieceAt(120),
    lastLab: words('第7天豪礼', { centerX: 0, bottom: 14, size: 23, bold: true }),
  }),
});

/** Seven days, each with its gifts; a missed one can be made up for. */
export class ReturnSignPage extends skinned(PageSkin, EventPage) {
  private readonly rows = new Rows(this.dayGroup, ROW, () => new DayRow());
  private readonly order = new Order();
  private states: number[] = [];

  constructor() {
    super();
    this.gun.hold(GUN);
    this.wing.hold(WING);
    this.guard(this.order);
    this.hear(Id.HGSignRes, ({ info }: AppMsg.HGSignRes) => {
      // Copied, because the result handler below writes into the list and should not change the
      // message.
      this.states = [...info];
      this.fresh();
    });
    this.hear(Id.HGSignResult, ({ id, state }: AppMsg.HGSignResult) => {
      this.order.end();
      // Day ids must run from 1 in table order: here the place is id - 1, while fresh reads the
      // states by row index.
      this.states[id - 1] = state;
      this.fresh();
      const won = (T_HGsign_Table.getVoByKey(id)?.Award ?? []).map(([itemId, count, expried]) => {
        return { itemId, count, expried };
      });
      // Experience is no thing in the bag.
      const along = won.filter(({ itemId }) => itemId === EXPERIENCE);
      // The gifts are split in two: things go in as the main list, experience goes along beside
      // them.
      payOut(
        won.filter(({ itemId }) => itemId !== EXPERIENCE),
        { days: true, along },
      )();
    });
  }
  override ask(): void {
    NetManager.send({ type: 1 }, Id.HGHDReq);
  }
  private fresh(): void {
    this.rows.show(
      T_HGsign_Table.getAllVo().map((day, i) => ({
        day,
        state: this.states[i] ?? 0,
        sign: (price: number) => this.sign(day.id, price),
      })),
    );
    // Only today's unclaimed gifts set the mark; a missed day, which costs stones, does not.
    this.mark(this.states.includes(TODAY));
  }
  private sign(id: number, price: number): void {
    // With a price of 0 this check lets the player through even without a stone.
    if (CONFIG.getPropNum(PropEnum.FORGE_STONE) < price) {
      popTips('符石不足~');
      return;
    }
    const cost = price ? [{ itemId: PropEnum.FORGE_STONE, count: price }] : [];
    // The type is the one ask sends for the whole list; the day in cmd is what makes it a claim.
    this.order.ask(cost, { type: 1, cmd: id }, Id.HGHDReq);
  }
}
