/*
 * Runs the hall: it builds the skin, binds its buttons, shows the player's figures and keeps the
 * room cards, event bars, drawers and pages in step. initView makes only the skin; wire needs it
 * and creates everything else, so the methods that touch bars, cards or pages have to wait for
 * wire. Most buttons open nothing themselves but send CLICK_MAIN_BTN with a key. Figures go to the
 * labels here and, through EventCenter, to counters elsewhere. destroy also copes with a hall that
 * was never wired.
 */
import { PropEnum } from '../config/enums/items';
import { CenterEvent } from '../core/CenterEvent';
import { CONFIG } from '../core/CONFIG';
import type { Purses } from '../core/config/bag';
import type { EntryName } from '../core/entries/entries';
import { CacheModel } from '../core/model/CacheModel';
import { KFModel } from '../core/model/KFModel';
import { UserModel } from '../core/model/UserModel';
import { NotifyEnum } from '../core/NotifyEnum';
import { NoticeManager } from '../core/notices/NoticeManager';
import { EventCenter } from '../core/notify';
import { Director } from '../core/screens/Director';
import { FullView } from '../core/screens/FullView';
import { SoundMgr } from '../core/sound/SoundMgr';
import { fitText } from '../core/ui/fitText';
import { RedTipsUitls } from '../core/ui/RedTipsUitls';
import { popTips } from '../core/ui/tips';
import { DARKENS } from '../core/ui/UIWrap';
import { type Container, stage, type Texture } from '../engine/display';
import { buildSettings } from '../engine/page';
import { clearTimer, setRepeater } from '../engine/ticker';
import { ActivityBar, inLine } from './ActivityBar';
import { hintAtExchange } from './ExchangeHint';
import { FirstEntry, onStartButtonClick, playLobbyMusic } from './FirstEntry';
import { GiftPakBarView } from './GiftPakBarView';
import { HallDrawers } from './HallDrawers';
import { HallPages } from './HallPages';
import { MainViewUI, NAME } from './MainViewUI';
import { NormalView } from './NormalView';
import { COLUMN, cardScale, cardTop, ENDS } from './places';
import { redAlert } from './redDots';

const POLL = 300_000;
/**
 * Between the left columns and the cards, measured on the stage before the cards are scaled.
 */
const GAP = 16;
/** Parts of the skin that open something, with the key by which the controller knows it. */
const ROUTES = {
  bagBtn: 'bagBtn',
  roleAvaGroup: 'roleAvaGroup',
  shopBtn: 'shopBtn',
  gemGroup: 'charge_gem',
  goleGroup: 'charge_gold',
  ticketGroup: 'charge_ticket',
  emailBtn: 'emailBtn',
  vipBtn: 'vipBtn',
  makeBtn: 'makeBtn',
  bindBtn: 'bindBtn',
  smallGameBtn: 'smallGameBtn',
  sqBtn: 'sqBtn',
  msBtn: 'msBtn',
  sjBtn: 'sjBtn',
  achieveBtn: 'achieveBtn',
  w1Btn: 'w1Btn',
  w2Btn: 'w2Btn',
  w3Btn: 'w3Btn',
  jbpBtn: 'jbpBtn',
  hyflBtn: 'hyflBtn',
} as const;
/**
 * Here the name of the part is also the key that is sent.
 */
const BEHIND_MORE = ['noticeBtn', 'settingBtn', 'helpBtn'] as const;

/** The hall: who plays, the rooms to choose from, and the ways to everything else. */
export class FishMainView extends FullView {
  /**
   * Turns true partway through wire, before the room cards exist, and false again in destroy.
   */
  loaded = false;
  private ui!: MainViewUI;
  private bars!: Record<'right' | 'left' | 'left1' | 'up', ActivityBar>;
  private giftPakBar!: GiftPakBarView;
  drawers!: HallDrawers;
  pages!: HallPages;
  private _normalView!: NormalView;
  private readonly firstEntry = new FirstEntry();
  private poll = -1;
  /**
   * Takes the exchange hint away; it does nothing if there was no hint to give.
   */
  private endHint?: () => void;
  /** Which load of the service's talk is the newest. */
  private asked = 0;

  initView(): void {
    this.ui = new MainViewUI();
    this.addChild(this.ui);
  }
  getUI(): MainViewUI {
    return this.ui;
  }

  // ── Wiring ─────────────────────────────────────────────────────────────────

  wire(): void {
    // The order matters below: bars and gift bar come before the drawers that receive them, and
    // the drawers before bindButtons, which takes them into a constant for its handlers.
    const { ui } = this;
    NoticeManager.initNotice(ui.msgItemGroup);
    this.giftPakBar = new GiftPakBarView();
    this.bars = {
      right: new ActivityBar('right', ui.nrightGroup.content),
      up: new ActivityBar('up', ui.upActivityBar, inLine),
      left: new ActivityBar('left', ui.nleftGroup.content),
      left1: new ActivityBar('left1', ui.nleft1Group.content),
    };
    this.pages = new HallPages(ui);
    this.drawers = new HallDrawers(ui, this.bars.right, this.giftPakBar);
    this.bindButtons();
    this.firstEntry.check();
    // Only after check, which sets passes for a newcomer. He hears the music later, if he is still
    // in the hall when FirstEntry's time is up.
    if (!this.firstEntry.passes) playLobbyMusic();
    this.giftStatus();
    CONFIG.addHallMouse();
    this.loaded = true;
    // Sent while the cards are still missing. Whoever calls activityStatus in answer to it is
    // covered by the test there.
    this.send(NotifyEnum.MAIN_UI_INIT, { step: 2 });
    this._normalView = ui.classicItemGroup.addChild(new NormalView([ui.energyBtn]));
    // Placed and locked before the entrance is played, so that it runs on cards that already stand
    // right.
    this.layOut();
    this.freshRoomUnLock();
    this._normalView.playAni();
    this.endHint = hintAtExchange(ui.exchangeBtn);
  }
  private bindButtons(): void {
    const { ui, drawers } = this;
    const open = (key: string): void => this.send(NotifyEnum.CLICK_MAIN_BTN, key);
    for (const [part, key] of Object.entries(ROUTES)) {
      // Tapping gemGroup sends charge_gem, for instance. A new entry in ROUTES is enough to bind
      // another part of the skin.
      this.bindClick(ui[part as keyof typeof ROUTES], () => open(key));
    }
    for (const part of BEHIND_MORE) {
      this.bindClick(ui[part], () => {
        // Closes the panel that holds the button before the new one opens.
        drawers.hideMorePanel();
        open(part);
      });
    }
    this.bindClick(ui.exchangeBtn, () => {
      // Asked at each tap, so a gun gained while the hall is open counts at once.
      if (this.player.getMaxGunID() >= CONFIG.unlockExchange) open('exchangeBtn');
      else popTips(`${CONFIG.reconvertItemHB(-1, 3_000_000)}倍炮开启兑换功能`);
    });
    this.bindClick(ui.otherBtn, () => this.pages.openMore(), this, ...DARKENS);
    this.bindClick(ui.moreBtn, () => drawers.onButtonMoreClick());
    this.bindClick(ui.welfaceBtn, () => drawers.onSelectWelfaceClick());
    this.bindClick(ui.ycBtn, () => drawers.onSelectYangChengClick());
    this.bindClick(ui.start_btn, onStartButtonClick, this, ...DARKENS);
  }
  private get player(): UserModel {
    return Director.getModelByKey(UserModel);
  }

  /** The cards fill what the columns of event buttons leave. */
  private layOut(): void {
    // Needs bars and _normalView. It is run again when the event bars change, as an empty second
    // column on the left gives its room to the cards.
    const { ui, bars } = this;
    const margin = ENDS();
    ui.nrightGroup.x = stage.width - COLUMN - margin;
    ui.nleftGroup.x = margin;
    ui.nleft1Group.x = margin + COLUMN;
    const columns = bars.left1.isEmpty ? 1 : 2;
    const scale = cardScale();
    this._normalView.y = cardTop();
    this._normalView.scale.set(scale);
    // The cards' view is itself scaled, so stage lengths are divided by the scale before they are
    // handed in. With a margin of 20, a COLUMN of 100, two columns and a scale of 0.8, the left
    // side is 20 + 200 + 16 = 236 and is passed as 295. The right side has one column and no GAP:
    // 120, passed as 150.
    const [width, left, right] = [stage.width, margin + COLUMN * columns + GAP, margin + COLUMN];
    this._normalView.layOut(width / scale, left / scale, right / scale);
  }

  // ── Who plays ──────────────────────────────────────────────────────────────

  setMainStateInfo(user: UserModel): void {
    const { ui } = this;
    this.updateAllHB(user.getCoins(), user.getMoney(), user.getTicket(), user.getFishTicket(), user.getStone());
    ui.user_id.text = `ID:${user.getUserId()}`;
    this.setUserName(user.getUserName());
    ui.userLevTxt.text = `Lv.${user.getLevel()}`;
    this.setVipLab(user.getVipLevel());
    // Shown to a player without a phone number, and to one who has a number while getGetBindAward
    // gives 1.
    ui.bindBtn.visible = !user.getPhone() || user.getGetBindAward() === 1;
  }
  updateAllHB(coins: number, gems: number, tickets: number, fishTickets: number, stones: number): void {
    // Only coins, stones and tickets have labels here. Gems and fish tickets are just passed on
    // with the rest. All five are numbers, so a wrong order of arguments isn't caught by the
    // compiler.
    const { ui } = this;
    ui.labelGoldNum.text = CONFIG.reconvertHB(coins);
    ui.labelStoneNum.text = CONFIG.reconvertItemHB(PropEnum.FORGE_STONE, stones);
    ui.labelTicketNum.text = CONFIG.reconvertItemHB(PropEnum.TICKET, tickets);
    this.tellPurses(CONFIG.getHBObj(coins, gems, tickets, fishTickets, stones));
  }
  updateCoins(coins: number): void {
    this.ui.labelGoldNum.text = CONFIG.reconvertHB(coins);
    // Names only the purse that changed, unlike updateAllHB, which sends all of them.
    this.tellPurses({ coins });
  }
  updateStones(stones: number): void {
    this.ui.labelStoneNum.text = CONFIG.reconvertItemHB(PropEnum.FORGE_STONE, stones);
    this.tellPurses({ stones });
  }
  updateTickets(tickets: number): void {
    this.ui.labelTicketNum.text = CONFIG.reconvertItemHB(PropEnum.TICKET, tickets);
    this.tellPurses({ tickets });
  }
  updateFishTickets(fishticket: number): void {
    this.tellPurses({ fishticket });
  }
  /** Panels over the hall have counters of their own. */
  private tellPurses(purses: Purses): void {
    EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB, purses);
  }
  setUserName(name: string): void {
    fitText(this.ui.user_name, name, NAME.size, NAME.width);
  }
  setVipLab(level: number): void {
    // A negative level is shown as 0, so that the key stays cui_vipLv0_png.
    this.ui.vipLbl.key = `cui_vipLv${Math.max(0, level)}_png`;
  }
  setHeadIcon(key: string): void {
    this.ui.imageAva.key = key;
  }
  setHeadKuang(texture: Texture): void {
    this.ui.kuangBmp.texture = texture;
  }

  // ── Events ─────────────────────────────────────────────────────────────────

  activityStatus(): void {
    // Bars first: layOut asks whether left1 is empty, and that has to be the new state.
    for (const bar of Object.values(this.bars)) bar.activityStatus();
    // May be called from within wire, before the cards are made; wire lays them out itself
    // afterwards.
    if (this._normalView) this.layOut();
    this.giftStatus();
    this.checkKeFuRedPoint();
    RedTipsUitls.refresh(RedTipsUitls.ALL);
  }
  giftStatus(): void {
    this.giftPakBar.freshUI();
  }
  redAlert(key: string): void {
    // A name found in the skin wins over an event's button of the same name. If neither exists the
    // target is undefined.
    redAlert(key, (target) =>
      target in this.ui ? (this.ui[target as keyof MainViewUI] as Container) : this.button(target as EntryName),
    );
  }
  /** The button of an event, wherever it stands. */
  button(entry: EntryName): Container | undefined {
    // Searched in the order in which wire lists them: right, up, left, left1, then the gift bar.
    // The first hit counts.
    for (const bar of [...Object.values(this.bars), this.giftPakBar]) {
      const found = bar.button(entry);
      if (found) return found;
    }
    return undefined;
  }
  /** Asks now and then whether customer service has replied. */
  checkKeFuRedPoint(): void {
    if (buildSettings().buildKind === 'debug') return;
    clearTimer(this.poll);
    // Each call gets a number, and an answer that isn't the newest is dropped. If calls 1 and 2
    // overlap, answer 1 finds asked at 2 and returns. Otherwise both would start a repeater, and
    // poll could stop only the later one.
    const turn = ++this.asked;
    const service = Director.getModelByKey(KFModel);
    service.getCache(`${Director.getModelByKey(CacheModel).getCurRecord()?.userid ?? 0}`, () => {
      if (turn !== this.asked) return;
      service.kefuRedPoint();
      this.poll = setRepeater(() => service.kefuRedPoint(), POLL);
    });
  }

  // ── Pages ──────────────────────────────────────────────────────────────────

  returnHome(): void {
    // Locks are read again on the way back, as the player's gun or VIP level may have risen
    // meanwhile.
    this._normalView.playAni();
    this.freshRoomUnLock();
    this.ui.playAnimation(false);
    this.drawers.returnHome();
    this.pages.returnHome();
  }
  freshRoomUnLock(): void {
    this._normalView.setLock();
    this.pages.freshLocks();
    this.ui.setLock(this.player.getVipLevel());
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.loaded = false;
    // Makes an answer of customer service that is still under way outdated, so that it can't start
    // a new repeater after clearTimer.
    this.asked++;
    clearTimer(this.poll);
    // The optional calls from here on are for a view that is destroyed before wire, or even
    // initView, has run.
    this.endHint?.();
    this.firstEntry.destroy();
    SoundMgr.clearBGMSoung();
    RedTipsUitls.remoceAllKeyPool();
    RedTipsUitls.removeAllRed();
    CONFIG.removeHallMouse();
    NoticeManager.clear();
    this.drawers?.destroy();
    this.pages?.destroy();
    for (const bar of Object.values(this.bars ?? {})) bar.destroy();
    this.giftPakBar?.destroy();
    this._normalView?.destroy();
    this.ui?.destroy();
    this.removeFromParent();
  }
}
