/*
 * Sells packs, one to a tab, and hands out what each brings day by day. An info answer is used
 * twice: JxhlView.tell works out the red marks and the first tab, and a page that is already built
 * redraws its rows and its buy button in fresh. Taking a day only sends a request. The award
 * answer shows the prizes, and the rows change with the next info answer. The info is asked for
 * when the window opens and again on a new day.
 */
import { EVENTS } from '../../config/eventList';
import { T_Item_Table } from '../../config/general';
import { packOf } from '../../config/packs';
import { type T_Firstcharge, T_Firstcharge_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import type { Queue } from '../../core/screens/queues';
import { moneyIn } from '../../core/session/bonus';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { Language } from '../../core/text/Language';
import { AwardRow } from '../../core/ui/AwardRow';
import { Rows } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import { group, own, skinned } from '../../engine/skin';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { EventPage } from '../parts/EventPage';
import { EventMediator, EventWindow, PAGE } from '../parts/EventWindow';
import { Figure } from '../parts/Figure';
import { lightUp, lit } from '../parts/lights';
import { Showpiece } from '../parts/Showpiece';
import type { Step } from '../parts/TaskList';
import { themeTile } from '../parts/themeTile';

const THEME = 'first';
const RED = EVENTS.chargeSigns.red;
const ART = 'jxhl';
/**
 * Each pair is a place and a scale. The places mirror each other about 575, and a negative scale
 * flips the lantern to face the other way.
 */
const LANTERNS = [
  [250, 0.5],
  [330, 0.36],
  [900, -0.5],
  [820, -0.36],
] as const;
/** What the window's letters say over each pack. */
const SIGNS = ['idle_05', 'idle_04', 'idle_03'];
const SIDE = 286;
/**
 * The distance from row to row; a row is 8 lower than this, which leaves the gap.
 */
const ROW = 152;
const TILE = 86;
/** The type of rewards that the player has already. */
const BOOKED = 0;
type Info = AppMsg.ActFirstChargeInfoRes;

const { carved, caption, words, bar, well, button } = wearing(THEME);
/** Light runs round everything that these packs bring. */
class AwardCell extends themeTile(THEME, TILE, { write: (id, count) => `×${CONFIG.reconvertCount(id, count)}` }) {
  constructor() {
    super();
    this.addChild(lit('effect_jxhlItem', { x: TILE / 2, y: TILE / 2 }));
  }
}

const RowSkin = group({ width: PAGE.width - SIDE - 12, height: ROW - 8 }, bar(ALL)).with({
  day: carved('', 28, { x: 22, centerY: 0 }),
  countLab: gold('', { x: 124, y: 12, size: 26 }),
  awardRow: own(() => new AwardRow(TILE + 8, () => new AwardCell()), { x: 124, y: 46 }),
  get: button('领取', { x: 494, centerY: 0, width: 138, height: 62, size: 26 }),
  geted: words('已领取', { x: 460, centerY: 0, size: 24 }),
  later: words('未到时间', { x: 448, centerY: 0, size: 22 }),
});
interface Day {
  award: T_Firstcharge['award'][number];
  state: Step;
  take(): void;
}
/** One of the days after the purchase. */
class JxhlItemView extends skinned(RowSkin) {
  /**
   * The button is visible only while the day is due, so take can send its request without checking
   * the state.
   */
  private readonly press = new UIWrap(this.get);
  private readonly glow = this.addChild(lit('effect_jxhlDe', { x: this.width / 2, y: this.height / 2 }));

  constructor() {
    super();
    lightUp(this.get, 'effect_jxhlLing');
  }

  setData({ award, state, take }: Day, index: number): void {
    this.day.text = `第${index + 1}天`;
    // The first entry of a day is read as coins whatever its id, and goes to the label. The others
    // become tiles: with three entries there is one amount and two tiles.
    const [[, coins], ...rest] = award;
    this.countLab.text = `${CONFIG.reconvertHB(coins)}金币`;
    this.awardRow.show(rest.map(([itemId, count]) => ({ itemId, count })));
    this.get.visible = this.glow.visible = state === 'due';
    this.geted.visible = state === 'taken';
    this.later.visible = state === 'open';
    this.press.onClick = take;
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const PageSkin = group(PAGE).with({
  side: group({ width: SIDE, height: PAGE.height - 4 }, well(ALL)).with({
    stand: own(() => new Figure({ art: ART, enters: '', rests: 'idle_01', scale: 0.72 }), { x: SIDE / 2, y: 222 }),
    showGroup: group({ x: -10, y: 30 }),
    nameLab: gold('', { centerX: 0, y: 300, size: 24 }),
    coinsLab: words('', { centerX: 0, y: 336, size: 22 }),
    priceGroup: button('', { x: SIDE / 2, y: 402, width: 230, height: 72 }).with({
      priceCount: caption('', 28),
    }),
  }),
  itemGroup: group({ x: SIDE + 12 }),
});

/** A pack with something to wear, and what its three days bring. */
class PackSignPage extends skinned(PageSkin, EventPage) {
  private readonly rows = new Rows(this.itemGroup, ROW, () => new JxhlItemView());
  private readonly piece = new Showpiece(0.62);
  private readonly glow = lightUp(this.priceGroup, 'effect_jxhlPr');
  private readonly price: number;

  constructor(
    private readonly row: T_Firstcharge,
    info: Info,
  ) {
    super();
    const { shopid } = row;
    const pack = packOf(shopid);
    this.price = pack?.price[1] ?? 0;
    this.bindClick(this.priceGroup, () => getShop(shopid));
    // Draws from the info at hand, then listens for later answers. Both come before the early
    // return below, so that a pack with nothing to wear still gets its rows and its button.
    this.fresh(info);
    this.hear(Id.ActFirstChargeInfoRes, (info: Info) => this.fresh(info));
    const worn = pack?.rest[0];
    if (!worn) return;
    this.piece.hold(worn.itemId);
    this.showGroup.addChild(this.piece);
    const item = T_Item_Table.getVoByKey(worn.itemId);
    // An item without a time is marked as permanent, and one that isn't in the table leaves the
    // name empty.
    this.nameLab.text = `${item ? Language.getText(item.name) : ''}(${worn.time ? `${worn.time}天` : '永久'})`;
  }

  private fresh({ list, isSignList }: Info): void {
    const { id, shopid, award } = this.row;
    const bought = list.find(({ itemId }) => itemId === shopid);
    // Another pack may have raised the player's bonus, and this one may have since it paid.
    const coins = moneyIn(shopid);
    // The coins are promised only while the pack can still be bought.
    this.coinsLab.text = coins && !bought ? `立得${CONFIG.reconvertHB(coins.count)}金币` : '';
    // Undefined when the pack isn't bought, otherwise the number of days taken. A 0 means bought
    // with nothing taken yet, so the tests below compare with undefined and don't ask whether it
    // is truthy.
    const paid = bought && Number(bought.count);
    // The list is in the order of the ids, which start at 1.
    const isSigned = !!isSignList[id - 1];
    // Days count from 0 here. With paid at 1, day 0 is taken, day 1 is due, or open if the pack is
    // already signed, and day 2 is open.
    const stateOf = (day: number): Step => {
      if (paid === undefined || day > paid) return 'open';
      return day < paid ? 'taken' : isSigned ? 'open' : 'due';
    };
    // The request counts the days from 1, so the first row sends 1.
    const take = (day: number) => (): void =>
      NetManager.send({ shopId: shopid, day: day + 1 }, Id.ActFirstChargeSignReq);
    this.rows.show(award.map((one, day) => ({ award: one, state: stateOf(day), take: take(day) })));
    this.glow.visible = paid === undefined;
    // Buying is possible only once: the glow, the button and its text all turn on the same test.
    setUsable(this.priceGroup, paid === undefined);
    this.priceCount.text = paid === undefined ? `${this.price}点券购买` : '已购买';
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The piece joins the page only when the pack has something to wear. Without that it has no
    // parent to destroy it, so it is destroyed here in either case.
    this.piece.destroy();
    super.destroy();
  }
}

/** Three packs for newcomers: each pays on three days more. */
export class JxhlView extends EventWindow {
  protected override readonly queues: readonly Queue[] = ['next', 'roomNext', 'bankupNext'];
  /** They hang on both sides of the window. */
  private readonly lanterns: Figure[] = [];
  /**
   * Starts as an empty answer, so that a page built before the first real one has something to
   * read.
   */
  private info = new AppMsg.ActFirstChargeInfoRes();
  /**
   * Ids of the rows with something to take; isDue answers from it.
   */
  private due: readonly number[] = [];
  /** The first answer leads to the best pack that isn't bought, or else to what waits. */
  private isChosen = false;

  constructor() {
    const rows = T_Firstcharge_Table.getAllVo();
    const tabs = rows.map((row, i) => ({
      name: `${packOf(row.shopid)?.price[1] ?? ''}点券豪礼`,
      red: row.id,
      sign: SIGNS[i],
      // Must stay a function: `this` can't be used before super returns, and a page built later
      // gets the info that has come in by then.
      page: () => new PackSignPage(row, this.info),
    }));
    const sign = { art: ART, rests: 'idle_03', isWhole: true };
    super(
      { theme: THEME, title: '惊喜豪礼', sign, event: 'chargeSigns', tabs, light: 'effect_jxhlSe' },
      rows.length - 1,
    );
  }

  override initView(): void {
    super.initView();
    for (const [x, scale] of LANTERNS) {
      const lantern = new Figure({ art: ART, enters: '', rests: 'idle_02', x, y: 40 });
      // Only the width may be negative; a negative height would turn the lantern upside down.
      lantern.scale.set(scale, Math.abs(scale));
      this.lanterns.push(this.ui.root.addChild(lantern));
    }
    this.ask();
  }
  ask(): void {
    NetManager.send({}, Id.ActFirstChargeInfoReq);
  }
  override destroy(): void {
    // The view made the lanterns itself and added them beside the skin's own parts, so it also
    // destroys them, before the window goes.
    for (const lantern of this.lanterns) lantern.destroy();
    super.destroy();
  }
  protected override isDue(id: number): boolean {
    return this.due.includes(id);
  }
  tell(info: Info): void {
    // Kept before all else, since showTab below may build a page that reads it.
    this.info = info;
    const { list, isSignList } = info;
    const rows = T_Firstcharge_Table.getAllVo();
    const paidOf = (shopId: number) => list.find(({ itemId }) => itemId === shopId);
    // A bought pack that isn't signed gives its id; the others give an empty array, which flatMap
    // drops.
    this.due = rows.flatMap(({ id, shopid }) => (paidOf(shopid) && !isSignList[id - 1] ? id : []));
    // The dot for the whole event is set from the new list, and freshRed comes after it because
    // isDue reads the same list.
    Director.getModelByKey(RedPointModel).markRed(RED, 1, this.due.length > 0);
    this.freshRed();
    // True once each pack has been taken for as many days as it has awards; a pack that isn't
    // bought counts as 0 and prevents it. The main screen is then told to refresh its top.
    if (rows.every(({ shopid, award }) => Number(paidOf(shopid)?.count ?? 0) >= award.length)) {
      Director.getModelByKey(HDModel).setJXHLSkin(0);
      _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'top');
    }
    // Later answers, such as the one after a day was taken, must not pull the player away from the
    // tab he is on.
    if (this.isChosen) return;
    this.isChosen = true;
    // The search runs from the end, so later rows win. If only row 1 isn't bought, tab 1 opens
    // even when row 2 has a day waiting; if all are bought and row 0 waits, tab 0 opens. With
    // neither, the result is -1 and the tab stays.
    const waiting = rows.findLastIndex(({ id }) => this.due.includes(id));
    const open = rows.findLastIndex(({ shopid }) => !paidOf(shopid));
    const tab = open >= 0 ? open : waiting;
    // The constructor already names the last tab as the one to start on, so that one needs no
    // switch.
    if (tab >= 0 && tab !== rows.length - 1) this.showTab(tab);
  }
}

export class JxhlMediator extends EventMediator<JxhlView> {
  constructor(view: JxhlView) {
    super(view, 'JxhlMediator');
    // A new day can make the next row due, which only a fresh answer tells.
    this.onNewDay(() => view.ask());
    this.hear(Id.ActFirstChargeInfoRes, (answer: Info) => view.tell(answer));
    this.hear(Id.ActFirstChargeAwardRes, ({ type, addItem }: AppMsg.ActFirstChargeAwardRes) => {
      // Goods that the player has already go in as `along` with an empty list to pay, so that they
      // aren't paid a second time.
      const show = type === BOOKED ? payOut([], { along: addItem }) : payOut(addItem);
      show();
    });
  }
}
