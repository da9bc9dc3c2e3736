/*
 * Lays out the month's sign-in rewards as a grid of cells, beside a panel that signs today or buys
 * back a missed day. Taps end in `ask`, which sends one of two request types and remembers which;
 * the mediator hands the answer to `signedIn` or `refused`. Both write into the shared login
 * record, and `fresh` then redraws cells, buttons and scroll position from it, so the record has
 * to be changed before `fresh` runs.
 */
import { CurrencyEnum, PropEnum, ShopIndex } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { T_SQShow_Table } from '../../config/guns';
import { type T_GiftMonthSign, T_GiftMonthSign_Table } from '../../config/welfare';
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { um } from '../../core/session/player';
import { UIBase } from '../../core/UIBase';
import { awardTile } from '../../core/ui/awardTile';
import { askPlayer } from '../../core/ui/dialogs';
import { GunShowView } from '../../core/ui/GunShowView';
import { isEnough } from '../../core/ui/purse';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { Copies } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { setUsable } from '../../core/ui/usable';
import type { Container } from '../../engine/display';
import { group, own, picture, scroller, skinned } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { light } from '../parts/lights';
import { SignInView } from './SignInView';

const THEME = 'daily';
const [TODAY, MAKE_UP] = [1, 2];
/**
 * Counted in gems. The button's caption, the purse check and the cost given to the order all read
 * it, so they can't drift apart.
 */
const PRICE = 30;
const COLUMNS = 6;
const CELL = { width: 116, height: 144 };
const GAP = 6;
const ICON = 76;
/** The letters of a day, and the rims around them and around its amount. */
const PLAIN = { color: 0xffffff, outline: 0xad7dff, rim: 0x6f17cc };
const FINE = { color: 0xfea701, outline: 0x732003, rim: 0x7a1f03 };
/** The colours of what a day brings, by its quality. */
const LOOKS = [
  { ground: 'w3gift_b6_png', ...PLAIN },
  { ground: 'w3gift_b6_png', ...PLAIN },
  { ground: 'w3gift_b5_png', ...PLAIN },
  { ground: 'w3gift_b3_png', ...FINE },
  { ground: 'w3gift_b4_png', ...FINE },
  { ground: 'w3gift_b4_png', ...FINE },
];
/** The last day brings parts of it. */
const WEAPON = 181001;
/** The weapon stands small, its name is read all the same. */
const NAME = 40;

const { words, button, well } = wearing(THEME);
const IconSkin = group({ width: CELL.width, height: 104 }).with({
  iconBmp: picture('', { centerX: 0, y: 44, middle: true }),
  countLab: gold('', { right: 12, bottom: 2, size: 22 }),
});
class DayAward extends awardTile(IconSkin, 'countLab', { icon: ICON }) {}

const DaySkin = group(CELL).with({
  bg: picture('', ALL),
  glow: light('wb3mc', { x: CELL.width / 2, y: CELL.height / 2, scale: 0.76 }, false, 'get'),
  dayLab: words('', { centerX: 0, y: 6, size: 21, bold: true }),
  tile: own(() => new DayAward(), { y: 34 }),
  vipLab: gold('', { x: 10, y: 36, size: 22 }),
  selectBmp: picture('cui_checkOn_png', { centerX: 0, y: 66, width: 50, height: 50 }),
});

/** One of the month's thirty rewards. */
class DayCell extends skinned(DaySkin) {
  private readonly press = new UIWrap(this);

  setData({ id, itemId, count, vip }: T_GiftMonthSign, sign: () => void): void {
    this.dayLab.text = `第${id}天`;
    // `bgcolor` is the index into LOOKS. An item missing from the table counts as 1, and a value
    // past the list falls back to LOOKS[1] too. `rim` is split off since it outlines the amount;
    // `color` and `outline` go onto the day's letters.
    const { ground, rim, ...letters } = LOOKS[T_Item_Table.getVoByKey(itemId)?.bgcolor ?? 1] ?? LOOKS[1];
    this.bg.key = ground;
    Object.assign(this.dayLab, letters);
    this.tile.countLab.outline = rim;
    this.tile.setData(itemId, count);
    this.vipLab.text = vip ? `V${vip}双倍` : '';
    this.press.onClick = sign;
  }
  mark(isTaken: boolean, isNext: boolean): void {
    this.selectBmp.visible = isTaken;
    this.tile.alpha = isTaken ? 0.4 : 1;
    this.glow.visible = isNext;
  }
  override destroy(): void {
    // A second call ends here, so the press handler and the children are released once.
    if (this.destroyed) return;
    this.press.destroy();
    super.destroy({ children: true });
  }
}

const WelfaceMonth = panel(
  '每月签到',
  1150,
  590,
  {
    scroll: scroller({ x: 32, y: 78, width: COLUMNS * (CELL.width + GAP), height: 476 }).with({ listGroup: group() }),
    side: group({ x: 784, y: 78, width: 334, height: 476 }, well(ALL)).with({
      sqGiveTip: words('第30天可得神兵碎片', { centerX: 0, y: 252, size: 22, bold: true }),
      showEffectGroup: group({ x: 30, y: 0, scale: 0.55 }),
      signDayLab: gold('', { centerX: 0, y: 286, size: 26 }),
      signBtn: button('', { x: 167, y: 354, width: 230, height: 70 }).with({
        btnLabel: gold('签到', { centerX: 0, centerY: -3, size: 30 }),
      }),
      makeUpBtn: button(`补签  ${PRICE}钻石`, { x: 167, y: 420, width: 230, height: 58, size: 24 }),
      makeUplastLab: words('', { centerX: 0, y: 450, size: 22 }),
    }),
    closeBtn: cross,
  },
  THEME,
);
class WelfaceMonthUI extends skinned(WelfaceMonth, UIBase) {}

/** A reward for every day of the month that the player was here; missed days can be bought back. */
export class WelfaceMonthView extends SignInView<WelfaceMonthUI> {
  private readonly weapon = new GunShowView();
  private cells: readonly DayCell[] = [];
  /**
   * The kind of request that went out last; `refused` looks here to know which flag to set.
   */
  private asked = TODAY;
  /** Where no login has told: the server knows whether today can be signed. */
  private readonly unknown = new AppMsg.MonthSignActiveInfo({ cumulativeSignTimes: 7, remainMakeUpTimes: 4 });

  initView(): void {
    const ui = this.open(new WelfaceMonthUI());
    const days = T_GiftMonthSign_Table.getAllVo();
    // Fills the rows from the left: cell 7 lands at x = 122 × 1 = 122 and y = 150 × 1 = 150.
    const place = (i: number) => ({
      x: (CELL.width + GAP) * (i % COLUMNS),
      y: (CELL.height + GAP) * Math.floor(i / COLUMNS),
    });
    this.cells = new Copies(ui.listGroup, place, () => new DayCell()).take(days.length);
    for (const [i, cell] of this.cells.entries()) {
      // Both tests run at the tap, not when the cell is filled, so they follow the record. The
      // request names no day: a tap on any cell not yet taken signs for the next one in order.
      cell.setData(days[i], () => this.isOpen && i >= this.record.cumulativeSignTimes && this.sign());
    }
    ui.bindUIClick(ui.signBtn, () => this.sign());
    ui.bindUIClick(ui.makeUpBtn, () => this.makeUp());
    const shown = T_SQShow_Table.getVoByKey(WEAPON);
    if (shown) this.weapon.showBao(shown, false);
    this.weapon.gunNameLab.size = NAME;
    ui.showEffectGroup.addChild(this.weapon);
    // Comes in from the far right, runs 52 past the centre and settles at 0.
    tween<Container>(ui.sqGiveTip)
      .set({ centerX: 1068 })
      .to({ centerX: 68 }, 220, ease.cubicIn)
      .to({ centerX: -52 }, 90, ease.cubicOut)
      .to({ centerX: 0 }, 70, ease.cubicIn);
    this.fresh();
  }
  /** A login brings a new one, also while the window is open. */
  private get record(): AppMsg.MonthSignActiveInfo {
    // The fallback is one object for the whole view, so what `signedIn` writes to it is still
    // there for `fresh`.
    return um().getMonthSignActive() ?? this.unknown;
  }
  protected override get isOpen(): boolean {
    return this.record.isTodaySign === 0;
  }
  protected override sign(): void {
    this.ask(TODAY);
  }
  private ask(type: number, cost: readonly Reward[] = []): void {
    // `asked` changes only if the order accepts the request, so a tap it turns down leaves the
    // note about the earlier one intact.
    if (this.order.ask(cost, { type }, Id.GiftMonthSignReq)) this.asked = type;
  }
  private makeUp(): void {
    // The purse is checked first: a player short of gems is asked about the shop, and no request
    // goes out.
    if (isEnough(CurrencyEnum.MONEY, PRICE, false)) this.ask(MAKE_UP, [{ itemId: PropEnum.GEM, count: PRICE }]);
    else askPlayer('钻石不足，是否前往购买钻石', () => CONFIG.openShop(ShopIndex.Gold));
  }

  signedIn({ isSign, isReSign, reSignTimes, addItems }: AppMsg.GiftMonthSignRes): void {
    // Serves both kinds of answer, since a day bought back fills the next cell just as a signing
    // does: the count goes from 7 to 8 either way and cell 7 gets its tick. The flags and the
    // tries left come from the server, but the count is raised here, so each answer must be
    // handled once.
    const { record } = this;
    record.isTodaySign = isSign;
    record.isTodayMakeUp = isReSign;
    record.remainMakeUpTimes = reSignTimes;
    record.cumulativeSignTimes++;
    this.pay(addItems);
    this.fresh();
  }
  /** A refusal without a reason: it was done before, and its answer was missed. */
  refused({ errId }: AppMsg.CommonErr): void {
    // An error heard while no order is waiting belongs to something else and must not touch the
    // record.
    if (!this.order.isOpen) return;
    if (!errId) this.record[this.asked === TODAY ? 'isTodaySign' : 'isTodayMakeUp'] = 1;
    RedTipsUitls.refresh(RedTipsUitls.GIFT);
    this.fresh();
    this.order.end(true);
  }
  private fresh(): void {
    const { ui, record, isOpen, cells } = this;
    const { cumulativeSignTimes: signed, remainMakeUpTimes: left } = record;
    cells.forEach((cell, i) => {
      // Days are taken in order without gaps, so the count alone tells the state: at 7, cells 0 to
      // 6 are ticked and cell 7 glows if today is still open.
      cell.mark(i < signed, isOpen && i === signed);
    });
    ui.signDayLab.text = `已签到 ${signed} / ${cells.length} 天`;
    ui.btnLabel.text = isOpen ? '签到' : '已签到';
    setUsable(ui.signBtn, isOpen);
    // Buying back hangs on its own flag and the tries left, not on whether today is signed.
    setUsable(ui.makeUpBtn, !record.isTodayMakeUp && left > 0);
    ui.makeUplastLab.text = `剩余补签次数：${left}`;
    // Keeps one row above the current one in view. At 14 signed days that is row 2, less 1, times
    // 150 = 150. Rows 0 and 1 both give 0, as Math.max stops it from going negative.
    ui.scroll.scrollV = Math.max(0, Math.floor(signed / COLUMNS) - 1) * (CELL.height + GAP);
  }
  override destroy(): void {
    this.weapon.destroy();
    super.destroy();
  }
}

export class WelfaceMonthMediator extends PanelMediator<WelfaceMonthView> {
  constructor(view: WelfaceMonthView) {
    super(view, 'WelfaceMonthMediator');
    this.hear(Id.GiftMonthSignRes, (answer: AppMsg.GiftMonthSignRes) => view.signedIn(answer));
    this.hear(Id.CommonErr, (reason: AppMsg.CommonErr) => view.refused(reason));
  }
}
