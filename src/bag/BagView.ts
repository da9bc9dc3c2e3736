/*
 * Lists the player's items by tab, keeps one of them chosen and offers the actions that fit it.
 * Changing tab clears the choice and calls fresh, which filters and sorts the held items, settles
 * the choice, redraws the list and fills the detail panel. Tapping a cell changes the choice alone
 * and takes the shorter way through choose. Actions that need the server go out through the object
 * handed to initView, so that must be called before the view is used; the others open further
 * screens.
 */
import { PropEnum, BagItemType as Type } from '../config/enums/items';
import { type T_Item, T_Item_Table } from '../config/general';
import { CONFIG } from '../core/CONFIG';
import { HDModel } from '../core/model/HDModel';
import { UserModel } from '../core/model/UserModel';
import { Director } from '../core/screens/Director';
import { FullView } from '../core/screens/FullView';
import { Language } from '../core/text/Language';
import { ButtonBar } from '../core/ui/ButtonBar';
import { ItemBagView } from '../core/ui/ItemBagView';
import { ItemUI } from '../core/ui/ItemUI';
import { LongList } from '../core/ui/LongList';
import { TitleUI } from '../core/ui/TitleUI';
import type { Item } from '../core/util/Item';
import { Group, stage } from '../engine/display';
import { ease, removeTweens, tween } from '../engine/tween';
import { BagViewUI } from './BagViewUI';

/**
 * A tab's number is its index here, and its types decide what it lists. An item type found in none
 * of the entries never appears in the bag.
 */
const TABS: readonly { font: string; types: readonly Type[] }[] = [
  {
    font: 'tab_font1_png',
    types: [Type.PROP_CARD, Type.WARHEAN, Type.BOX, Type.ZB_CARD, Type.GBBOX_CHOOSE, Type.NENGHE_CARD],
  },
  { font: 'tab_font19_png', types: [Type.BOSS_PROP, Type.FORGE_PROP, Type.BASE] },
  { font: 'tab_font24_png', types: [Type.EQUIP_CHIP, Type.SUPER_WEAPON_CHIP, Type.BAO_CHIP] },
  { font: 'tab_font23_png', types: [Type.YH_TICKET, Type.DK_TICKET] },
];
/**
 * Index of the ticket tab in TABS; its items come from a separate list of the player.
 */
const VOUCHERS = 3;
/** Here two lines would just fill the list: they stand closer, so that the next one peeps out. */
const LOW = 640;
/**
 * Numbers are ids of language texts, strings are shown as they are. Types that are absent get an
 * empty label.
 */
const KINDS: Readonly<Record<number, number | string>> = {
  [Type.BATTERY]: 16,
  [Type.HAMMER]: 17,
  [Type.PROP_CARD]: 18,
  [Type.FISH_TICKET]: 19,
  [Type.WARHEAN]: 20,
  [Type.BOSS_PROP]: 21,
  [Type.FORGE_PROP]: 22,
  [Type.WING]: 23,
  [Type.ZB_CARD]: '装备卡',
};
const typeName = (type: number): string => {
  const name = KINDS[type] ?? '';
  return typeof name === 'number' ? Language.getText(name) : name;
};
/** Never listed: they stand for something else. */
const HIDDEN: ReadonlySet<number> = new Set([PropEnum.LZ_COUNT, PropEnum.HIDE_DRAGON_CARD]);
/**
 * Marks a stock too large to count. Since it is negative, a test for count > 0 would drop such
 * items from the list.
 */
const COUNTLESS = -9999;
const WARHEAD_CHIPS: ReadonlySet<number> = new Set([PropEnum.CLIP_GOLD_WARHEAD, PropEnum.CLIP_NUCLEAR_WARHEAD]);
const NIGHT = [
  { text: '注:每日', color: 0x5a7fa8 },
  { text: '0点过期', color: 0xd2571a },
  { text: '自动补偿为', color: 0x5a7fa8 },
  { text: '金币', color: 0xd2571a },
];
const ANNIVERSARY = 60036;

/** What a button of the detail panel does with its item. */
interface Action {
  text: string;
  run(): void;
}
interface Actions {
  use(itemId: number): void;
}

/**
 * A cell that the long list can fill again with another item as it scrolls. It asks the view
 * whether its item is the chosen one and keeps no such state itself.
 */
class BagCell extends Group {
  private readonly cell = this.addChild(new ItemBagView(PropEnum.GOLD, 0));
  item?: Item;

  constructor(
    private readonly isChosen: (item: Item) => boolean,
    choose: (item: Item) => void,
  ) {
    super();
    // The cell starts without an item, and a tap before the first setData does nothing.
    this.cell.on('pointertap', () => this.item && choose(this.item));
  }
  setData(item: Item): void {
    this.item = item;
    this.cell.setData(item.itemId, item.count, this.isChosen(item), item.expried);
  }
  override destroy(): void {
    this.cell.destroy();
    super.destroy();
  }
}

/** What the player owns, by kinds, and what can be done with it. */
export class BagView extends FullView {
  private readonly ui = this.addChild(new BagViewUI());
  private readonly title = this.addChild(new TitleUI());
  private readonly tabs = this.addChild(new ButtonBar());
  private readonly list: LongList<BagCell>;
  private icon?: ItemUI;
  private tab = 0;
  private chosen?: Item;
  /**
   * Set by initView and not by the constructor, hence the exclamation mark.
   */
  private actions!: Actions;

  constructor() {
    super();
    const { scroller, scrollerGroup } = this.ui;
    // The row step is fixed once from the stage height at construction: 226 below a height of 640,
    // otherwise 244.
    this.list = new LongList(
      scroller,
      scrollerGroup,
      { step: stage.height < LOW ? 226 : 244, columns: 3, across: 216 },
      () =>
        new BagCell(
          (item) => item === this.chosen,
          (item) => this.choose(item),
        ),
    );
  }

  initView(actions: Actions): void {
    this.actions = actions;
    const { ui, title, tabs } = this;
    ui.coverByBg();
    title.initData('bagui_title_png', () => this.closeView(), false);
    tabs.y = 82;
    tabs.setData(
      TABS.map(({ font }) => font),
      (tab) => this.onChangePage(tab),
    );
    ui.tipsLab.runs = NIGHT;
    // Comes last because it fills the list and the panel, which the lines above have set up.
    this.onChangePage(0);
  }

  // ── The list ───────────────────────────────────────────────────────────────

  private onChangePage(tab: number): void {
    this.tab = tab;
    // Clearing the choice makes fresh take the first item of the new tab.
    this.chosen = undefined;
    const { scroller } = this.ui;
    scroller.scrollV = 0;
    // A slide still running from a quick change of tab would fight the new one over y.
    removeTweens(scroller);
    // The list slides up from 40 to 10, and 10 is the scroller's resting top in the skin.
    tween(scroller).set({ y: 40 }).to({ y: 10 }, 250, ease.backOut);
    this.fresh();
  }
  /** Shows what the player holds now. */
  fresh(): void {
    const player = Director.getModelByKey(UserModel);
    const held = this.tab === VOUCHERS ? player.getTicketList() : player.getItemList();
    const { types } = TABS[this.tab];
    // Each item is paired with its table record, so that the filter and the sort need no second
    // lookup; returning [] drops the item. What remains must have no resUrl, be meant for the bag,
    // have a colour and belong to the tab.
    const items = held
      .flatMap((item) => {
        const record = T_Item_Table.getVoByKey(item.itemId);
        return record && !HIDDEN.has(item.itemId) && item.count !== 0 ? { item, record } : [];
      })
      .filter(({ record: { resUrl, inbag, bgcolor, type } }) => !resUrl && inbag && bgcolor && types.includes(type))
      .sort((a, b) => a.record.sort - b.record.sort)
      .map(({ item }) => item);
    // The choice is compared as an object. It survives a refresh while the same Item is still
    // listed, and otherwise the first item takes over, or none if the list is empty.
    if (!this.chosen || !items.includes(this.chosen)) this.chosen = items[0];
    this.ui.rightPanel.visible = items.length > 0;
    this.ui.emptyLab.visible = !items.length;
    // The cells ask for the chosen item as they are drawn, so the choice has to be settled before
    // this.
    this.list.show(items);
    if (this.chosen) this.setLeftMsg(this.chosen);
  }
  private choose(item: Item): void {
    this.chosen = item;
    // Redraws the cells so that the frame moves from the old item to the new one.
    this.list.fresh();
    this.setLeftMsg(item);
  }

  // ── The chosen item ────────────────────────────────────────────────────────

  private setLeftMsg(item: Item): void {
    const { ui } = this;
    const record = T_Item_Table.getVoByKey(item.itemId);
    if (!record) return;
    const { itemId, count, expried } = item;
    const isPower = itemId === PropEnum.ENERGY || itemId === PropEnum.BP_ENERGY;
    ui.itemNameTxt.text = Language.getText(record.name);
    ui.itemDesTxt.text = Language.getText(record.desc);
    ui.itemTypeTxt.text = typeName(record.type);
    // The uncountable stock gets a fixed text. Energy items are converted to a readable amount,
    // everything else shows its plain count.
    ui.itemCountTxt.text =
      count === COUNTLESS ? '9.999亿+' : `数量:${isPower ? CONFIG.reconvertCount(itemId, count, 2) : count}`;
    // Days left are shown only for equipment with a positive expiry; for the rest the label is
    // emptied, as it may still hold the text of the item before.
    const lasts = CONFIG.isEquip(record.type) && expried > 0;
    ui.lastDayLab.text = lasts ? `剩余${CONFIG.getDayByExpried(expried)}天` : '';
    const isAnniversary = itemId === Director.getModelByKey(HDModel).getZNProp(ANNIVERSARY);
    ui.tipsLab.visible = record.type !== Type.YH_TICKET && record.huishou > 0 && !isAnniversary;
    // One icon is kept for the whole life of the view and refilled for each item.
    this.icon ??= ui.iconGroup.addChild(new ItemUI(itemId));
    this.icon.setData(itemId);
    this.icon.setSize(110);
    this.setButtons(record);
  }
  private setButtons(record: T_Item): void {
    const [main, second] = this.actionsOf(record);
    const { ui } = this;
    // actionsOf gives the main action first. A missing entry hides its button, so an empty list
    // hides both.
    for (const [button, words, action] of [
      [ui.ctl1Btn, ui.ctl1Lab, main],
      [ui.ctl2Btn, ui.ctl2Lab, second],
    ] as const) {
      button.visible = action !== undefined;
      if (!action) continue;
      words.text = action.text;
      this.bindOnce(button, action);
    }
  }
  /**
   * Holds what each button does now. The click is bound once per button and looks its action up
   * here when tapped, so showing 10 items in turn does not pile up 10 listeners.
   */
  private readonly running = new Map<Group, Action>();
  private bindOnce(button: Group, action: Action): void {
    if (!this.running.has(button)) this.bindClick(button, () => this.running.get(button)?.run());
    this.running.set(button, action);
  }
  /** The golden button, and the one beside it. */
  private actionsOf(record: T_Item): (Action | undefined)[] {
    // For chips, everyTimeLimit holds the id of the item they build, hence the name given to it
    // here.
    const { id, type, recoins, everyTimeLimit: builds } = record;
    const use = (text: string): Action => ({ text, run: () => this.actions.use(id) });
    // Once the built item is held, further chips serve to upgrade it and the button says so.
    const isOwned = (CONFIG.getPropItem(builds)?.count ?? 0) > 0;
    const build = (run: () => void): Action => ({
      text: isOwned ? '去升级' : '去合成',
      // The next screen is handed to closeView as a callback instead of being opened on top of the
      // bag.
      run: () => this.closeView(run),
    });
    // The order of the checks counts. Warhead chips and boxes are settled by id or type first, so
    // that one with a recoins value does not end up with the plain 使用 button below.
    if (WARHEAD_CHIPS.has(id)) return [use('合成')];
    if (type === Type.BOX) return [use('打开')];
    if (type === Type.GBBOX_CHOOSE) return [{ text: '使用', run: () => CONFIG.openGbChoose(record) }];
    if (recoins > 0 && !CONFIG.isEquip(type)) {
      // Equipment chips are the one case with two buttons: building as the main one and selling
      // beside it.
      return type === Type.EQUIP_CHIP ? [build(() => this.toEquipment(builds)), use('出售')] : [use('使用')];
    }
    if (type === Type.SUPER_WEAPON_CHIP) {
      // The same chip type can build a secretary or a super weapon, so the record of the built
      // item decides which screen opens.
      const isSecretary = T_Item_Table.getVoByKey(builds)?.type === Type.MISHU;
      return [build(() => (isSecretary ? CONFIG.openMiShu(builds) : CONFIG.openSuperWeapon(0, builds)))];
    }
    if (type === Type.BAO_CHIP) {
      const tab = T_Item_Table.getVoByKey(builds)?.type === Type.WUFU ? 2 : 1;
      return [build(() => CONFIG.openSuperWeapon(tab, builds))];
    }
    return [];
  }
  private toEquipment(id: number): void {
    // The fallback uses ?? because tab 0 is a real answer: a battery gives 0, which || would turn
    // into 3.
    const tabs: Readonly<Record<number, number>> = { [Type.WING]: 1, [Type.BATTERY]: 0 };
    CONFIG.openEquip(tabs[T_Item_Table.getVoByKey(id)?.type ?? 0] ?? 3, id);
  }

  override destroy(): void {
    // The mediator destroys the view too, so a second call has to end here before the parts are
    // torn down twice.
    if (this.destroyed) return;
    super.destroy();
    removeTweens(this.ui.scroller);
    this.title.destory();
    this.tabs.destroy();
    this.icon?.destroy();
    this.ui.destroy();
    this.removeFromParent();
  }
}
