/*
 * Shows the season's privilege packs, one tier at a time: what a pack pays at once, how much of
 * its refund is caught, and the one button that fits its state. The view keeps the server's list
 * and the open tab, and redraws the tier from both whenever either changes. A negative count in
 * that list means the refund was taken, and the buttons, the bar, the red dots and the check on
 * leaving all rest on this. Claims go out through a single order, which ends when the prize
 * arrives or is left when the view is destroyed.
 */
import { CoinChangeType, PropEnum } from '../../config/enums/items';
import { EVENTS } from '../../config/eventList';
import { type T_OneShop, T_OneShop_Table } from '../../config/offers';
import { packOf } from '../../config/packs';
import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { cross, panel, type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { moneyIn } from '../../core/session/bonus';
import { Order } from '../../core/session/orders';
import { payOut } from '../../core/session/prizes';
import { getShop } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { AddBtn } from '../../core/ui/AddBtn';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { openRules } from '../../core/ui/RuleView';
import { themeTabs } from '../../core/ui/themeTabs';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import { group, picture, skinned } from '../../engine/skin';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import { hangSign } from '../parts/EventWindow';
import type { Figure } from '../parts/Figure';
import { heapOf } from '../parts/heapOf';
import { lightUp } from '../parts/lights';
import { TimedWindow } from '../parts/TimedWindow';
import { BossStill } from './BossStill';
import { dressNow, type SeasonDress } from './dress';
import { hunt } from './huntRooms';

const PRIVILEGE = 1;
/**
 * Kept as a tuple so that it can be spread into markRed ahead of the flag.
 */
const RED = [EVENTS.season.red, 5] as const;
const WINDOW = { width: 1150, height: 600 };
const TIER = { width: 600, height: 394 };
const BAR = 520;
const STEP = 100;
/**
 * One dot for each tab, in the order of the tiers: position i here belongs to tab i.
 */
const DOTS = [RedTipsUitls.HSBSDTAB1, RedTipsUitls.HSBSDTAB2, RedTipsUitls.HSBSDTAB3];

/**
 * The price is the second entry of the pack's price; a missing pack is shown as 0 rather than
 * failing.
 */
const priceOf = (shopId: number): string => `${packOf(shopId)?.price[1] ?? 0}点券`;
const rules = (what: string): string => `1、活动期间内每个特权礼包限购一次；
2、购买特权礼包后击杀指定BOSS可获得特权${what}返还奖励；
3、三档特权礼包购买多个情况下，击杀指定BOSS特权返还${what}全部计算；
4、特权返还${what}未达最高上限，活动结束后通过邮件发放；
5、特权返还${what}达到最高上限，可直接在活动页面领取，未领取活动结束后通过邮件发放；
`;

const tierSkin = (theme: Theme) => {
  const { bar, words, button, progress, fill, caption, worth } = wearing(theme);
  // The three buttons share this place, with the label for a taken refund over it, so setData must
  // leave just one of the four visible.
  const place = { x: TIER.width / 2, y: 338, width: 240, height: 76, size: 30 };
  const told = { x: 264, width: 326, align: 'center' } as const;
  return group({ x: 494, y: 104, ...TIER }, bar(ALL)).with({
    moneyBmp: picture('', { x: 142, y: 122, middle: true, scale: 1.3 }),
    nowLab: words('购买立得', { ...told, y: 34, size: 26 }),
    totalLab: worth('', { ...told, y: 66, size: 38 }),
    maxTip: words('特权最高返还', { ...told, y: 130, size: 26 }),
    maxLab: worth('', { ...told, y: 162, size: 38 }),
    bar: progress({ x: 40, y: 244, width: BAR, height: 34 }).with({
      fill: fill(BAR),
      curLab: gold('', { centerX: 0, centerY: 0, size: 24 }),
    }),
    priceGroup: button('', place).with({ priceCount: caption('', 30) }),
    getBtn: button('领取', place),
    goToBtn: button('前往捕猎', place),
    getedImg: words('已领取', { centerX: 0, y: 320, size: 32, bold: true }),
  });
};
/**
 * The theme here serves only to type the parts; each Tier passes its own skin to super.
 */
class TierUI extends skinned(tierSkin('boss')) {}

/** What was bought of a privilege, under either number. */
const ownOf = ({ shopidc, shopidp }: T_OneShop, list: readonly AppMsg.GetItem[]): AppMsg.GetItem | undefined =>
  list.find(({ itemId }) => itemId === shopidc || itemId === shopidp);
/** Its refund can be taken. */
const isFull = (tier: T_OneShop, list: readonly AppMsg.GetItem[]): boolean =>
  Number(ownOf(tier, list)?.count ?? 0) >= tier.coin_max;

/** One privilege: what it brings at once, and how much of its refund is caught. */
class Tier extends TierUI {
  /**
   * The wraps are made once and kept: setData only swaps their onClick, so redrawing doesn't pile
   * up handlers, and destroy can release them.
   */
  private readonly taps = [new UIWrap(this.priceGroup), new UIWrap(this.getBtn), new UIWrap(this.goToBtn)];
  private readonly unit: string;
  private shopId = 0;

  constructor(
    private readonly dress: SeasonDress,
    private readonly take: (shopId: number) => void,
  ) {
    super(tierSkin(dress.theme));
    this.unit = dress.forEnergy ? '能量' : '金币';
    lightUp(this.getBtn, 'effect_hsbsdGet');
  }
  /**
   * Redraws the whole tier, as one Tier serves all tabs. With a coin_max of 1000, no entry shows
   * the price, a count of 400 the way to the hunt, 1000 the claim button, and -1 the label for
   * taken.
   */
  setData(tier: T_OneShop, list: readonly AppMsg.GetItem[]): void {
    const { forEnergy, boss } = this.dress;
    const { shopidc, shopidp, coin_max: most } = tier;
    // Set before anything else is written, since writeMoney and the click handlers read the number
    // from the field.
    this.shopId = forEnergy ? shopidp : shopidc;
    this.moneyBmp.key = heapOf(this.shopId, !forEnergy);
    this.maxLab.text = `${CONFIG.reconvertCount(PropEnum.GOLD, most)}${this.unit}`;
    this.priceCount.text = priceOf(this.shopId);
    this.writeMoney();

    const own = ownOf(tier, list);
    // A pack that wasn't bought counts as 0, the same as one bought with nothing caught yet; only
    // own tells the two apart.
    const caught = Number(own?.count ?? 0);
    const isTaken = caught < 0;
    const isDue = isFull(tier, list);
    this.priceGroup.visible = !own;
    this.getBtn.visible = isDue;
    this.getedImg.visible = isTaken;
    this.goToBtn.visible = !!own && !isDue && !isTaken;
    // A taken refund has lost its amount to the negative count, so the full maximum is written
    // instead. A catch above the maximum is cut down to it.
    this.curLab.text = own
      ? `${CONFIG.reconvertCount(PropEnum.GOLD, isTaken ? most : Math.min(caught, most))}${this.unit}`
      : '未激活';
    this.fill.visible = caught !== 0;
    // The fill never gets narrower than 36. For a maximum of 1000, 400 caught gives 520 * 0.4 =
    // 208, while 20 would give 10.4 and is raised to 36. A taken refund fills the whole bar.
    this.fill.width = Math.max(36, BAR * (isTaken ? 1 : Math.min(1, caught / most)));
    const [buy, claim, go] = this.taps;
    buy.onClick = () => getShop(this.shopId);
    claim.onClick = () => this.take(this.shopId);
    go.onClick = () => hunt(boss, forEnergy);
  }
  /** What it brings at once, with the player's bonus. */
  writeMoney(): void {
    this.totalLab.text = `${CONFIG.reconvertCount(PropEnum.GOLD, moneyIn(this.shopId)?.count ?? 0)}${this.unit}`;
  }
  override destroy(): void {
    if (this.destroyed) return;
    // The wraps are let go while their buttons still exist; super then destroys the buttons with
    // the other children.
    for (const tap of this.taps) tap.destroy();
    super.destroy({ children: true });
  }
}

const viewSkin = (theme: Theme, title: string) => {
  const { words, worth } = wearing(theme);
  return panel(
    title,
    WINDOW.width,
    WINDOW.height,
    {
      timeLab: words('', { x: 56, y: 64, size: 22 }),
      tipLab: words('', { x: 108, y: 514, width: 934, size: 22, wrap: true, lineSpacing: 2 }),
      bossGroup: group({ x: 168, y: 260 }),
      bossName: worth('', { x: 50, y: 372, width: 236, align: 'center', size: 28 }),
      addGroup: group({ x: 58, y: 424 }),
      selectGroup: group({ x: 306, y: 124 }),
      help: group(
        { right: 84, top: 18, width: 52, height: 52, middle: true },
        picture('cui_helpBtn_png', { width: 52, height: 52 }),
      ),
      closeBtn: cross,
    },
    theme,
  );
};
class PrivilegeUI extends skinned(viewSkin('boss', ''), UIBase) {}

/** Packs whose buyers get back their greatest catch of the season's boss. */
export class PrivilegeView extends TimedWindow<PrivilegeUI, { event: 'season' }> {
  protected override readonly queues = ['next', 'roomNext', 'bankupNext'] as const;
  /**
   * Must stay the first of the fields that use it: initialisers run from top to bottom, and the
   * boss, badge, bar and tier below read it.
   */
  private readonly dress = dressNow();
  /**
   * Centred on bossGroup at x 168, a width of 236 spans 50 to 286, just as the name's label does,
   * and ends before the tabs at 306.
   */
  private readonly boss = new BossStill(this.dress, 0.68, { width: 236, height: 230 });
  private readonly badge = new AddBtn(this.dress.forEnergy ? CoinChangeType.PET : CoinChangeType.COIN);
  private sign?: Figure;
  /**
   * Opened by a claim, ended in won, and left in destroy if no prize came before that.
   */
  private readonly order = new Order();
  private readonly tiers = T_OneShop_Table.getAllVo();
  private readonly bar = themeTabs(this.dress.theme);
  private readonly tier = new Tier(this.dress, (shopId) => {
    this.order.ask([], { shopId, type: Number(this.dress.forEnergy) }, Id.ActHSBossGiftAwardReq);
  });
  private shown = 0;
  private list: readonly AppMsg.GetItem[] = [];

  constructor() {
    super({ event: 'season' });
  }
  initView(): void {
    const { theme, privilege, time, forEnergy, sign, bossName } = this.dress;
    const ui = this.open(new PrivilegeUI(viewSkin(theme, privilege)));
    const [from, to] = time;
    if (sign) this.sign = hangSign(ui.root, sign, WINDOW);
    ui.bossGroup.addChild(this.boss);
    ui.bossName.text = bossName;
    // The bonus is part of the sum paid at once, so a change in the badge rewrites that one label
    // and leaves the rest of the tier alone.
    ui.addGroup.addChild(this.badge).onChange = () => this.tier.writeMoney();
    ui.timeLab.text = TimeUtil.period(from, to);
    ui.bindUIClick(ui.help, () => openRules(rules(forEnergy ? '能量' : '金币')));
    ui.root.addChild(this.tier);
    const prices = this.tiers.map(({ shopidc }) => priceOf(shopidc));
    this.bar.setData(prices, (tier) => this.showTier(tier), 0, STEP, 'v');
    ui.selectGroup.addChild(this.bar);
    // The list is still empty here, so the first tier appears as not bought until setData brings
    // the real one.
    this.showTier(0);
    NetManager.send({ type: PRIVILEGE }, Id.ActHSInfoReq);
  }
  private showTier(at: number): void {
    const { theme, forEnergy } = this.dress;
    const tier = this.tiers[at];
    const { marked } = wearing(theme);
    const what = forEnergy ? '能量' : '金币';
    // Remembered so that a new list redraws the tab the player is on instead of jumping back to
    // the first.
    this.shown = at;
    this.tier.setData(tier, this.list);
    this.ui.tipLab.runs = [
      { text: '购买礼包后立得 ' },
      { ...marked, text: `${what}返还` },
      { text: `特权：活动期间内捕获试炼BOSS获得最高一笔${what}` },
      { ...marked, text: `（不超过${CONFIG.reconvertCount(PropEnum.GOLD, tier.coin_max)}）` },
      { text: `活动结束后，通过邮件发放，如达到特权最高可返${what}则可提前领取。` },
    ];
  }
  setData(list: readonly AppMsg.GetItem[]): void {
    // Stored before showTier, which reads the field and would otherwise draw the old counts.
    this.list = list;
    this.showTier(this.shown);
    // If the first of three tiers is full, the second half caught and the third not bought, this
    // is [true, false, false]: one tab gets its dot, and the event's own mark is lit as well.
    const due = this.tiers.map((tier) => isFull(tier, list));
    for (const [i, tab] of this.bar.getBtns().entries()) {
      if (due[i]) RedTipsUitls.addRed(tab, DOTS[i], 166, 6);
      else RedTipsUitls.removeRed(DOTS[i]);
    }
    Director.getModelByKey(RedPointModel).markRed(...RED, due.includes(true));
    RedTipsUitls.refresh(RedTipsUitls.HSBSD);
  }
  won(addItem: readonly AppMsg.GetItem[]): void {
    this.order.end();
    payOut(addItem)();
  }
  protected override leave(): void {
    // The length is compared first because every is true for an empty list, which would make a
    // player without packs look finished. Three entries of -1 for three tiers pass; two such
    // entries don't.
    const isEmpty = this.list.length >= this.tiers.length && this.list.every(({ count }) => Number(count) < 0);
    if (isEmpty && !this.isOver) {
      // With all refunds taken before the event is over, the skin is set to 0 first, and then the
      // main screen is told to update.
      Director.getModelByKey(HDModel).setHSBSDSkin(0);
      _Notification_.send(NotifyEnum.UPDATE_MAIN_DATA, 'hsbsd');
    }
    super.leave();
  }
  override destroy(): void {
    if (this.order.isOpen) this.order.leave();
    // Dots are removed by their ids through RedTipsUitls, so it has to be done here for every tab,
    // lit or not.
    for (const dot of DOTS) RedTipsUitls.removeRed(dot);
    for (const part of [this.boss, this.badge, this.sign, this.bar]) part?.destroy();
    super.destroy();
  }
}

export class PrivilegeMediator extends PanelMediator<PrivilegeView> {
  constructor(view: PrivilegeView) {
    super(view, 'PrivilegeMediator');
    // The list arrives as a notification, whereas prizes are heard straight from their message.
    this.subscrib(NotifyEnum.FRESH_HSBSD_VIEW, ({ list }: AppMsg.ActHSBossGiftRes) => view.setData(list));
    this.hear(Id.ActHsAwardRes, ({ addItem }: AppMsg.ActHsAwardRes) => view.won(addItem));
  }
}
