/*
 * Shows the goods on seven tabs, together with the player's VIP progress. The mediator calls
 * initView for the frame and setRecord once the server's list of purchases is there; showTab then
 * fills reusable cells with the goods of one tab. A press on a cell comes back to buy, which hands
 * the good to the free request, the count dialog or the direct purchase. The set of bought ids
 * outlives tab changes, so syncBuyed has to touch just the cells on show and other tabs catch up
 * when they are opened.
 */
import { PropEnum, ShopIndex, ShopType } from '../config/enums/items';
import { shelfOf, type T_Shop, T_VipLevel_Table } from '../config/general';
import { packOf } from '../config/packs';
import { CONFIG } from '../core/CONFIG';
import { ALL, carved, FROM_LEFT, gold, plate, words } from '../core/kit';
import { RedPointModel } from '../core/model/RedPointModel';
import { UserModel } from '../core/model/UserModel';
import { ResUtils } from '../core/res/ResUtils';
import { Director } from '../core/screens/Director';
import { FullView } from '../core/screens/FullView';
import { getShop } from '../core/session/GlobalManager';
import { UIBase } from '../core/UIBase';
import { HButtonBar } from '../core/ui/HButtonBar';
import { Copies } from '../core/ui/Rows';
import { TitleNewUI } from '../core/ui/TitleNewUI';
import { popTips } from '../core/ui/tips';
import { VipBadge } from '../core/ui/VipBadge';
import { stage } from '../engine/display';
import { group, own, picture, row, scroller, skinned } from '../engine/skin';
import { removeTweens, tween } from '../engine/tween';
import { ItemCoinShopView, ItemOtherShopView, ItemShopView, SHELF, type ShopCell } from './cells';
import { ShopBuyView } from './ShopBuyView';

const TOP = 84;
const BAR = 440;
const RAIL = { left: 15, right: 15, top: 0, bottom: 0 };
const STEP = 92;
const CHOSEN = 0xae4c11;
const RESTING = 0xffdb4e;
const NOT_LISTED = 301;
/**
 * Shop ids of the free packs, each with its sub-number among the red points. The same number finds
 * the tab in freshRed: 1 is the daily tab, 2 and 3 the two after it.
 */
const FREE_GOODS: Readonly<Record<number, number>> = { 248: 1, 253: 2, 258: 3 };
const FREE = 21;

/**
 * The position in this list is the tab's index, and the view's starting tab is a ShopIndex used
 * the same way. Reordering the entries therefore means changing ShopIndex as well.
 */
const TABS: readonly { text: string; type: ShopType }[] = [
  { text: '金币', type: ShopType.Gold },
  { text: '钻石', type: ShopType.Gem },
  { text: '点券', type: ShopType.Ticket },
  { text: '每日礼包', type: ShopType.DAY },
  { text: '每周礼包', type: ShopType.WEEK },
  { text: '每月礼包', type: ShopType.MONTH },
  { text: '道具', type: ShopType.Prop },
];

const ShopUI = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.72 }),
  tabGroup: group({ x: 0, top: TOP, bottom: 0, width: 186 }, picture('cui_buttonBarbg_png', ALL)),
  buttom: group({ left: 198, right: 8, top: TOP, bottom: 0 }).with({
    vip: group(
      { left: 6, right: 0, height: 70 },
      picture('cui_glass_png', { borders: 15, ...ALL, top: 8, bottom: 2 }),
    ).with({
      vipMCGroup: group({ x: 48, y: 38 }),
      vipDBGroup: own(() => new VipBadge(0.35), { x: 48, y: 38 }),
      progress: group(
        { x: 100, y: 24, width: BAR, height: 30 },
        picture('shop_rail_png', { borders: RAIL, ...ALL }),
      ).with({
        expProBmp: picture('shop_fill_png', { borders: RAIL, ...FROM_LEFT }),
        proLab: carved('', 22, { centerX: 0, centerY: -1 }),
      }),
      next: row({ x: 556, y: 21, height: 36, gap: 6, across: 'middle' }).with({
        tipLab: words('', { size: 22 }),
        nextTitle: carved('VIP', 24, { color: 0xffe27a }),
        nextVip: gold('', { size: 28 }),
      }),
      checkVipBtn: plate({ color: 'violet', right: 12, centerY: 3, width: 132, height: 52 }).with({
        checkVipLab: carved('VIP特权', 23, { centerX: 0, centerY: -2 }),
      }),
    }),
    scroller: scroller({ left: 0, right: 0, top: 80, bottom: 6 }).with({ listGroup: group() }),
  }),
});
class ShopViewUI extends skinned(ShopUI, UIBase) {}

type Kind = 'line' | 'pack' | 'box';
/**
 * Chooses the cell class and layout for a shelf. Types without an entry fall back to 'box' in
 * showTab.
 */
const KINDS: Readonly<Record<number, Kind>> = {
  [ShopType.Gold]: 'line',
  [ShopType.DAY]: 'pack',
  [ShopType.WEEK]: 'pack',
  [ShopType.MONTH]: 'pack',
};

/** Everything that is for sale, by shelves. */
export class ShopView extends FullView {
  /**
   * Field initialisers run from top to bottom: tabs hangs itself into ui, so ui has to come first.
   * The title is added after ui and so lies above it.
   */
  private readonly ui = this.addChild(new ShopViewUI());
  private readonly title = this.addChild(new TitleNewUI());
  private readonly tabs = this.ui.tabGroup.addChild(new HButtonBar());
  private readonly player = Director.getModelByKey(UserModel);
  /**
   * One pool of cells for each layout. All three share listGroup, so just one of them may have
   * cells in use at a time.
   */
  private readonly cells: Record<Kind, Copies<ShopCell>>;
  /**
   * The cells in use on the open tab, in the order of their goods.
   */
  private shown: readonly ShopCell[] = [];
  /**
   * Ids of bought goods over all tabs, not just the open one.
   */
  private readonly bought = new Set<number>();
  private dialog?: ShopBuyView;
  /** Asks for what costs nothing; its mediator sets it. */
  onFree?: (shopId: number) => void;

  constructor(private tab: ShopIndex = ShopIndex.Gold) {
    super();
    const { listGroup } = this.ui;
    const room = stage.height - TOP - 86;
    // A single row, centred in the height that is left but never closer than 4 to the top.
    const line = (i: number) => ({ x: 285 * i + 8, y: Math.max(4, (room - SHELF.height) / 2) });
    // Four to a row. Cell 5 has column 1 and row 1, which puts it at x 272 and y 304.
    const box = (i: number) => ({ x: 264 * (i % 4) + 8, y: 300 * Math.floor(i / 4) + 4 });
    const shelf = (place: typeof line, Cell: new () => ShopCell): Copies<ShopCell> =>
      new Copies(listGroup, place, () => {
        const cell = new Cell();
        // Set once when the cell is made. The cell passes the good it holds at the moment of the
        // press, so reuse for another good needs no new handler.
        cell.onBuy = (good) => this.buy(good);
        return cell;
      });
    this.cells = {
      line: shelf(line, ItemCoinShopView),
      pack: shelf(line, ItemOtherShopView),
      box: shelf(box, ItemShopView),
    };
  }

  initView(): void {
    const { ui, title, tabs } = this;
    ui.coverByBg();
    title.initData('', () => this.closeView(), false);
    title.changeBackSkin('newshop_close_png');
    title.hold({ 3: PropEnum.FORGE_STONE });
    tabs.setSkin('cui_barbg_png', 'cui_bar1_png', 0, 0);
    tabs.setDefColor(RESTING, CHOSEN);
    tabs.setTxtSzie(30);
    const names = TABS.map(({ text }) => text);
    tabs.setData(names, (index) => this.showTab(index), this.tab, STEP, 'v', true);
    // Seven tabs of 92 need 644. On a stage 720 high 636 are left, so the bar shrinks to about
    // 0.99; with more room it keeps its size.
    tabs.scale.set(Math.min(1, (stage.height - TOP) / (STEP * TABS.length)));
    this.bindClick(ui.checkVipBtn, () => this.closeView(() => CONFIG.openVIPView()));
    const glow = ui.vipMCGroup.addChild(ResUtils.getMC('shop_lg', 'shopui_lg'));
    glow.blendMode = 'add';
    glow.scale.set(0.62);
    glow.play();
    this.vipInfo();
    // The content starts invisible and fades in; destroy removes this tween.
    ui.buttom.alpha = 0;
    tween(ui.buttom).to({ alpha: 1 }, 300);
    this.freshRed();
  }

  // ── Goods ──────────────────────────────────────────────────────────────────

  /** The server's record is there: the shelves fill. Each day has its own. */
  setRecord(boughtIds: readonly number[]): void {
    // The list replaces what was known rather than adding to it, so goods missing from it can be
    // bought again.
    this.bought.clear();
    for (const id of boughtIds) this.bought.add(id);
    this.tabs.setSelect(this.tab);
    this.showTab(this.tab);
    this.freshRed();
  }
  private showTab(index: number): void {
    const { type } = TABS[index];
    // Goods whose s is -1 are kept off the shelf. For the others s is the sorting key, lowest
    // first.
    const goods = shelfOf(type).filter(({ id, s }) => id !== NOT_LISTED && s !== -1);
    const kind = KINDS[type] ?? 'box';
    // Empties the other two pools first, otherwise their cells would remain in the shared group
    // beside the new ones.
    for (const other of Object.values(this.cells)) if (other !== this.cells[kind]) other.take(0);
    this.shown = this.cells[kind].take(goods.length);
    for (const [i, good] of goods.toSorted((a, b) => a.s - b.s).entries()) {
      this.shown[i].initData(good, this.bought.has(good.id));
    }
    // Filled anew, a shelf stays where it was.
    if (index !== this.tab) this.ui.scroller.scrollV = this.ui.scroller.scrollH = 0;
    // Stored last, because the scroll reset above compares the new index with the old one.
    this.tab = index;
  }
  /**
   * The order of the checks matters. A good without a pack or with a zero price counts as free and
   * skips the VIP check; props leave for the dialog before the gem check, since their cost depends
   * on the chosen count.
   */
  private buy(good: T_Shop): void {
    const [currency, amount] = packOf(good.id)?.price ?? [0, 0];
    if (!amount) this.onFree?.(good.id);
    else if (good.viplimit > this.player.getVipLevel()) popTips(`VIP${good.viplimit}以上可以购买`);
    else if (good.type === ShopType.Prop) this.askCount(good);
    else if (currency === PropEnum.GEM && amount > this.player.getMoney()) popTips('钻石不足~');
    else getShop(good.id);
  }
  /**
   * Keeps one dialog for all props. The constructor calls setData itself, so a new dialog is
   * filled once, just like a reused one.
   */
  private askCount(good: T_Shop): void {
    if (this.dialog) this.dialog.setData(good);
    this.dialog ??= new ShopBuyView(good);
    this.addChild(this.dialog);
  }
  setFreeStatus(id: number): void {
    this.syncBuyed(id);
    const sub = FREE_GOODS[id];
    // Ids outside FREE_GOODS give no sub-number and leave the red points alone.
    if (sub) Director.getModelByKey(RedPointModel).deleteRed(FREE, sub);
    this.freshRed();
  }
  /**
   * Does nothing for an id already known, so a repeated report doesn't redraw the cell. If the
   * good is on another tab no cell is found, and showTab reads the set later.
   */
  syncBuyed(id: number): void {
    if (this.bought.has(id)) return;
    this.bought.add(id);
    this.shown.find((cell) => cell.getData().id === id)?.freshFirstStatus(true);
  }
  private freshRed(): void {
    const red = Director.getModelByKey(RedPointModel);
    for (const sub of Object.values(FREE_GOODS)) {
      const tab = ShopIndex.DAY + sub - 1;
      if (red.getRed(FREE, sub)) this.tabs.setRedByIndex(tab);
      else this.tabs.cancelRedByIndex(tab);
    }
  }

  // ── The player ─────────────────────────────────────────────────────────────

  vipInfo(): void {
    const { ui, player } = this;
    const level = player.getVipLevel();
    const charged = player.getTatolChargeRMB();
    const levels = T_VipLevel_Table.getAllVo();
    const isHighest = level >= CONFIG.vipMaxLevel;
    // levels is indexed by VIP level, and the goal stands in the row of the next level. At the
    // highest level its own row is used and the bar is full; a missing row gives a goal of 0.
    const goal = levels[isHighest ? level : level + 1]?.levelUpExp ?? 0;
    const reached = isHighest ? goal : Math.min(charged, goal);
    // With 250 charged of 1000 the fill is 440 * 250 / 1000 = 110 wide. It never gets narrower
    // than 30, the sum of its two fixed borders, and a goal of 0 divides by 1.
    ui.expProBmp.width = Math.max(RAIL.left * 2, (BAR * reached) / (goal || 1));
    ui.expProBmp.visible = reached > 0;
    ui.proLab.text = `${isHighest ? goal : charged}/${goal}`;
    ui.nextVip.text = `${isHighest ? CONFIG.vipMaxLevel : level + 1}`;
    ui.tipLab.visible = !isHighest;
    ui.tipLab.runs = [
      { text: '再充值  ', color: 0xf8df99 },
      { text: `${Math.floor(goal - charged)}`, color: 0x61ff47 },
      { text: '  元即可升级到', color: 0xf8df99 },
    ];
    ui.vipDBGroup.show(level);
  }

  override destroy(): void {
    // Lets a view that is already destroyed pass without a second round.
    if (this.destroyed) return;
    super.destroy();
    removeTweens(this.ui.buttom);
    // Walks a copy of the list, so that children leaving the group while they are destroyed can't
    // make the loop skip one.
    for (const glow of [...this.ui.vipMCGroup.children]) glow.destroy();
    this.ui.vipDBGroup.destroy();
    this.dialog?.destroy();
    this.title.destory();
    this.ui.destroy();
    this.removeFromParent();
  }
}
