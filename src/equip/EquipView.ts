import { PropEnum, ShopIndex, BagItemType as Type } from '../config/enums/items';
import { RequesetRoomState } from '../config/enums/status';
import { DBCache } from '../core/armature/DBCache';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import { flyPropToUI } from '../core/effects/itemFlights';
import { ALL } from '../core/kit';
import { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { type CenterMessage, EventCenter } from '../core/notify';
import { ResUtils } from '../core/res/ResUtils';
import { Director } from '../core/screens/Director';
import { FullView } from '../core/screens/FullView';
import { SimpleMediator } from '../core/screens/SimpleMediator';
import { UIBase } from '../core/UIBase';
import { HButtonBar } from '../core/ui/HButtonBar';
import { isMe } from '../core/ui/me';
import { openRules } from '../core/ui/RuleView';
import { TitleNewUI } from '../core/ui/TitleNewUI';
import { popTips } from '../core/ui/tips';
import type { Armature } from '../engine/armature/Armature';
import { type Picture, stage, toStage } from '../engine/display';
import { dropRes } from '../engine/resources';
import { group, picture, skinned } from '../engine/skin';
import { ease, removeTweens, tween } from '../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../proto';
import { type Page, TOP } from './Page';

const [TABS, TAB_TOP] = [16, 81];
/** So far the tabs come in from the side. */
const SLIDE = 50;
const [TALENTS, TALENT_POINT] = [4, 90_003];
const TALENT_POINTS: Readonly<Record<number, number>> = { [Type.BATTERY]: 1, [Type.WING]: 1, [Type.GB]: 3 };

/** The hall lies deeper in the dark than the grounds that are made for these pages. */
const [HALL_SHADE, SHADE] = [0.6, 0.2];
const LOCK = { right: 6, top: -10, scale: 0.44 };

const EquipSkin = group().with({
  bg: picture('hall_bg_png'),
  dbGroup: group(),
  shade: picture('cui_shade_png', { ...ALL, alpha: HALL_SHADE }),
  tabs: group({ x: TABS, y: TAB_TOP }),
  help: group(
    { right: 18, y: TAB_TOP - 4, width: 60, height: 60 },
    picture('cui_helpBtn_png', { width: 54, height: 54 }),
  ),
  content: group({ left: 0, right: 0, top: TOP, bottom: 0 }),
});
class EquipUI extends skinned(EquipSkin, UIBase) {}

/** A page of the window. */
export interface PageRow {
  name: string;
  make(itemId: number): Page;
  /** The picture behind it; pages without one choose their own. */
  ground?: string;
  /** What its help tells. */
  rules?: string;
}
/** What keeps pages closed. */
interface Gates {
  isClosed(tab: number): boolean;
  /** The same, and tells the player why not. */
  isOpen(tab: number): boolean;
}
const OPEN: Gates = { isClosed: () => false, isOpen: () => true };

/** A whole screen of equipment, page by page. */
export class EquipView extends FullView {
  private readonly ui = this.addChild(new EquipUI());
  private readonly title: TitleNewUI;
  private readonly tabs = this.ui.tabs.addChild(new HButtonBar());
  private readonly built = new Map<number, Page>();
  private readonly locks = new Map<number, Picture>();
  private shown = -1;
  private ground = '';
  /** Grounds come with their pages, and go with the window. */
  private readonly grounds = new Set<string>();
  /** The weapon whose living sky lies behind the page, and that sky. */
  private skyOf = 0;
  private sky?: Armature;

  constructor(
    private readonly pages: readonly PageRow[],
    private readonly first: number,
    private itemId = 0,
    private readonly gates: Gates = OPEN,
  ) {
    super();
    // Where nothing has to be forged, no purse is needed.
    this.title = this.addChild(new TitleNewUI(gates !== OPEN));
  }
  initView(): void {
    const { ui, title, tabs, pages } = this;
    ui.coverByBg();
    title.initData('', () => this.leave(), false);
    title.changeBackSkin('newshop_close_png');
    title.hold({ 3: PropEnum.FORGE_STONE });
    tabs.setTxtSzie(26);
    tabs.setDefColor(0xffffff, 0x8c4600);
    tabs.setData(
      pages.map(({ name }) => name),
      (index) => this.tapped(index),
      this.first,
      8,
    );
    tabs.visible = pages.length > 1;
    this.freshLocks();
    title.leadFishTickets(() => this.openShop());
    ui.bindUIClick(ui.help, () => openRules(pages[this.shown].rules ?? ''));
    this.changePage(this.first);
    tween(ui.tabs)
      .set({ x: TABS - SLIDE })
      .to({ x: TABS }, 300, ease.backOut);
  }

  private tapped(index: number): void {
    if (!this.isFree() || !this.gates.isOpen(index)) this.tabs.setSelect(this.shown);
    else this.changePage(index);
  }
  changePage(index: number): void {
    if (index === this.shown || !this.pages[index]) return;
    this.tabs.setSelect(index);
    this.shown = index;
    this.changeBg(0);
    const { ground } = this.pages[index];
    if (ground) this.changeSQBackGround(ground);
    const known = this.built.get(index);
    const page = known ?? this.pages[index].make(this.itemId);
    this.itemId = 0;
    this.ui.help.visible = !!this.pages[index].rules;
    this.built.set(index, page);
    this.ui.content.removeChildren();
    this.ui.content.addChild(page);
    page.height = this.ui.content.height;
    if (known) page.fresh();
    page.opened(this.title.backBtn);
  }
  /** Guns open pages: their padlocks fall. */
  freshLocks(): void {
    for (const [index, tab] of this.tabs.getBtns().entries()) {
      const isClosed = this.gates.isClosed(index);
      const lock = this.locks.get(index);
      if (isClosed && !lock) {
        // The whole tab answers, also beneath its lock.
        const padlock = Object.assign(picture('cui_lock_png', LOCK)({}), { eventMode: 'none' as const });
        this.locks.set(index, tab.addChild(padlock));
      } else if (lock) lock.visible = isClosed;
    }
  }

  // ── What lies behind ───────────────────────────────────────────────────────

  /** Another picture lies behind the page as soon as it is there. */
  changeSQBackGround(key: string): void {
    if (key === this.ground) return;
    this.ground = key;
    this.grounds.add(key);
    ResUtils.loadResSingle(key, (texture) => {
      const { ui } = this;
      if (!texture || key !== this.ground || this.destroyed) return;
      ui.bg.texture = texture;
      ui.coverByBg();
      removeTweens(ui.shade);
      tween(ui.shade).set({ alpha: 0.9 }).to({ alpha: SHADE }, 320, ease.quadOut);
    });
  }
  /** The living sky of a divine weapon; 0 for none. */
  changeBg(weapon: number): void {
    if (weapon === this.skyOf) return;
    this.skyOf = weapon;
    DBCache.Inst().retire(this.sky);
    this.sky = undefined;
    if (!weapon) return;
    DBCache.Inst().bring(
      `gb_yj${weapon}_uibg`,
      () => weapon === this.skyOf && !this.sky && !this.destroyed,
      (sky) => {
        this.sky = this.ui.dbGroup.addChild(sky);
        sky.position.set(stage.width / 2, stage.height / 2);
        sky.scale.set(Math.max(1, stage.height / 720));
        sky.play('idle', 0);
      },
    );
  }

  /** All pages that were built hear of a change; each knows what is its own. */
  each(tell: (page: Page) => void): void {
    for (const page of this.built.values()) tell(page);
  }
  /** A new star earns talent points: they fly to their page. */
  flyTalent(type: number): void {
    const tab = this.tabs.getBtns()[TALENTS];
    const count = TALENT_POINTS[type];
    if (!tab || !count) return;
    const { x, y } = toStage(tab, { x: tab.width / 2, y: tab.height / 2 });
    flyPropToUI({ itemId: TALENT_POINT, count }, [x, y], stage.width / 2, stage.height / 2, Director.getTopLayer());
  }
  private isFree(): boolean {
    const isFree = ![...this.built.values()].some(({ isBusy }) => isBusy);
    if (!isFree) popTips('正在锻造中~');
    return isFree;
  }
  private leave(): void {
    if (this.isFree()) this.closeView();
  }
  private openShop(): void {
    if (this.isFree()) this.closeView(() => CONFIG.openShop(ShopIndex.Prop));
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.changeBg(0);
    for (const part of [this.ui.shade, this.ui.tabs]) removeTweens(part);
    this.each((page) => page.destroy());
    this.tabs.destroy();
    this.title.destory();
    this.ui.destroy();
    this.removeFromParent();
    dropRes([...this.grounds]);
  }
}

export const ARTIFACT_WINDOW = 'SuperWeaponMediator';
export class EquipMediator extends SimpleMediator<EquipView> {
  /** Windows with other pages have names of their own, and no way leads to their pages. */
  constructor(
    view: EquipView,
    private readonly ownName?: string,
  ) {
    super(view, ownName ?? 'EquipMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    const forged = (answer: AppMsg.UpgradeOrForgeRes): void => view.each((page) => page.forged(answer));
    // At a seat the room hears it, and passes it on.
    if (this.getModel(UserModel).getRoomType() === RequesetRoomState.HALL) this.hear(Id.UpgradeOrForgeRes, forged);
    this.hear(Id.UpgradeGWBMsg, ({ id, type }: AppMsg.UpgradeGWBMsg) => {
      view.each((page) => page.raised(id));
      view.flyTalent(type);
    });
    this.hear(Id.SWUpgradeRes, ({ state, equipid }: AppMsg.SWUpgradeRes) => {
      view.each((page) => (state === 0 ? page.raised(equipid) : page.refused()));
    });
    this.hear(Id.FreeGiftRes, (answer: AppMsg.FreeGiftRes) => {
      view.each((page) => page.gifted(answer));
      // The forge asks for its gifts after every new gun.
      view.freshLocks();
    });
    this.hear(Id.ForgeRonglianMsg, (answer) => view.each((page) => page.smelted(answer)));
    this.hear(Id.TFLvUpRes, (answer: AppMsg.TFLvUpRes) => view.each((page) => page.talentRaised(answer)));
    if (!this.ownName) this.beReached(forged);
    // These may lie over the equipment: a notification that both subscribed would end with them.
    else EventCenter.addMsg(CenterEvent.CHANGE_SKIN, this.changed, this);
    if (this.ownName === ARTIFACT_WINDOW)
      this.subscrib(NotifyEnum.CHANGE_SQ_BG, (key: string) => view.changeSQBackGround(key));
    view.initView();
  }
  private freshWorn({ userId, state }: Pick<AppMsg.ChangeGunRes, 'userId' | 'state'>): void {
    if (isMe(userId) && state === 1) this.getView().each((page) => page.freshWorn());
  }
  private changed({ data }: CenterMessage<AppMsg.ChangeGunRes>): void {
    this.freshWorn(data);
  }
  private beReached(forged: (answer: AppMsg.UpgradeOrForgeRes) => void): void {
    const view = this.getView();
    const jumps = [
      NotifyEnum.OPEN_EQUIP_GUN,
      NotifyEnum.OPEN_EQUIP_WING,
      NotifyEnum.OPEN_EQUIP_UPGUN,
      NotifyEnum.OPEN_EQUIP_SHEN,
    ];
    for (const [page, jump] of jumps.entries()) this.subscrib(jump, () => view.changePage(page));
    this.subscrib(NotifyEnum.CHANGE_EQUIP_BG, (weapon: number) => view.changeBg(weapon));
    this.subscrib(NotifyEnum.ASYNC_UPDATE_GUN, forged);
    this.subscrib(NotifyEnum.CHANGE_GUN_UI_LOADED, ({ m }) => this.freshWorn(m));
    this.subscrib(NotifyEnum.GET_GM_INFO, () => view.each((page) => page.resonates()));
    this.subscrib(NotifyEnum.GET_TF_INFO, (answer: AppMsg.TFInfoRes) => view.each((page) => page.talents(answer)));
    CONFIG.isOpenEquip = true;
  }
  override destroy(): void {
    EventCenter.removeMsg(CenterEvent.CHANGE_SKIN, this.changed, this);
    if (!this.ownName) CONFIG.isOpenEquip = false;
    this.getView().destroy();
  }
}
