/*
 * Shows the energy games as tabs and starts a play for each pack bought. The server's list builds
 * the tabs; choosing one loads its resources, puts up its page and polls for its notices.
 * Purchases wait in a queue, and playNext() moves to the right tab first and starts the play once
 * that page is up. PLAYING is shared by all centres and holds the purchase in play, so that two
 * never run at once. What is still unplayed when the centre closes goes to checkAward.
 */
import { T_EnergyGame_Table } from '../../config/general';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL } from '../../core/kit';
import { cross, panel } from '../../core/kitThemes';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Marquee } from '../../core/notices/NoticeManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { checkAward } from '../../core/session/purchases';
import { UIBase } from '../../core/UIBase';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { loadGroupFirst, releaseGroup } from '../../engine/resources';
import { group, picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { DicePlay } from './DicePlay';
import { FeastPlay } from './FeastPlay';
import { GamePage } from './GamePage';
import { GridPlay } from './GridPlay';
import { PlayMediator } from './PlayView';

const [TAB, TURN, POLL] = [83, 500, 1000];
const NONE = -1;
type Bought = AppMsg.ChargeLogReq;
/**
 * By game id. An id without an entry here gets no tab, as setData filters by these keys. For dice,
 * the item's param is a JSON list of the bets won, and an empty one counts as none.
 */
const PLAYS: Readonly<Record<number, (bought: Bought, param: string) => PlayMediator>> = {
  1: (bought) => new PlayMediator(new GridPlay(bought), 'EGFMDZBigMediator'),
  2: (bought, won) => new PlayMediator(new DicePlay(bought, won ? JSON.parse(won) : []), 'EGXXSCBigMediator'),
  3: (bought) => new PlayMediator(new FeastPlay(bought), 'FoodPartyMediator'),
};

const EGCenter = panel(
  '能量玩法',
  1136,
  646,
  {
    tabGroup: group({ x: 24, y: 128 }),
    contentGroup: group({ x: 222, y: 64, width: 880, height: 562 }),
    loadBmp: group(
      { x: 662, y: 340, width: 90, height: 90, middle: true, visible: false },
      picture('cui_busyRing_png', ALL),
    ),
    closeBtn: cross,
  },
  'center',
);
class EGCenterUI extends skinned(EGCenter, UIBase) {}

/** Where energy is played for away from the pond: each pack that is bought here is one play. */
export class EGCenterView extends PanelView<EGCenterUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly bar = themeTabs('center');
  private readonly notices = new Marquee();
  private readonly pages = new Map<number, GamePage>();
  private readonly groups: string[] = [];
  /** Bought and not played yet. */
  private readonly purchases: Bought[] = [];
  /**
   * Empty until the server has answered with at least one game that can be shown; playNext() waits
   * for that.
   */
  private list: readonly AppMsg.ACItem[] = [];
  private shown = NONE;
  private isGone = false;

  constructor(
    private wanted: number,
    purchase?: Bought,
  ) {
    super();
    if (purchase) this.purchases.push(purchase);
  }
  initView(): void {
    this.open(new EGCenterUI()).tabGroup.addChild(this.bar);
    this.askInfo();
  }
  askInfo(): void {
    NetManager.send(new AppMsg.EnergyGameInfo(), Id.EnergyGameInfo);
  }
  setData(list: readonly AppMsg.ACItem[]): void {
    // Every answer refreshes the pages that exist, but the tabs are built only once, by the first
    // answer that leaves any game.
    const isFirst = !this.list.length;
    this.list = list
      .filter(({ id }) => id in PLAYS && T_EnergyGame_Table.getVoByKey(id)?.state)
      .toSorted((a, b) => sortOf(a.id) - sortOf(b.id));
    for (const item of this.list) this.pages.get(item.id)?.fresh(item);
    if (!isFirst || !this.list.length) return;
    const names = this.list.map(({ id }) => T_EnergyGame_Table.getVoByKey(id)?.aname ?? '');
    // If the wanted game is not in the list, findIndex gives -1 and the first tab is taken.
    const at = Math.max(
      0,
      this.list.findIndex(({ id }) => id === this.wanted),
    );
    this.bar.setData(names, (i) => this.showContent(this.list[i].id), at, TAB, 'v', true);
    this.showContent(this.list[at].id);
    _Notification_.send(NotifyEnum.FRESH_REDALERT_AC, 0);
  }

  showContent(id: number): void {
    if (id === this.shown) return;
    // Set before the loading starts, so that loaded() can tell whether its page is still the one
    // wanted.
    this.shown = this.wanted = id;
    // Pages are taken off but not destroyed; the map keeps them for the next visit.
    this.ui.contentGroup.removeChildren();
    // Stops the notice poll of the page that was left.
    clearOwner(this);
    const name = T_EnergyGame_Table.getVoByKey(id)?.res ?? '';
    if (this.pages.has(id)) this.showPage(id);
    else {
      this.spin(true);
      loadGroupFirst(name, { done: (failed) => this.loaded(id, name, failed.length > 0) });
    }
  }
  /**
   * Settles each load with one release: at once if it failed or the centre is gone, otherwise in
   * destroy(). If the player has gone to another tab meanwhile, the group is kept but its page is
   * not shown.
   */
  private loaded(id: number, name: string, hasFailed: boolean): void {
    if (this.isGone || hasFailed) releaseGroup(name);
    else this.groups.push(name);
    if (this.isGone || id !== this.shown) return;
    this.spin(false);
    if (hasFailed) {
      // A further tap tries again.
      this.shown = NONE;
      popTips('活动源加载失败~');
    } else this.showPage(id);
  }
  private showPage(id: number): void {
    const item = this.list.find((one) => one.id === id);
    const game = T_EnergyGame_Table.getVoByKey(id);
    if (!item || !game) return;
    const period = `${TimeUtil.longToDateStr(Number(item.st))}-${TimeUtil.longToDateStr1(Number(item.et))}`;
    const page = this.pages.get(id) ?? new GamePage(game, period);
    this.pages.set(id, page);
    page.fresh(item);
    // One marquee serves all pages and is handed to the page that comes up.
    page.freshNotice(this.notices);
    this.ui.contentGroup.addChild(page);
    setRepeater(
      () => NetManager.send(new AppMsg.EnergyGameXXSCNotice({ typeid: id }), Id.EnergyGameXXSCNotice),
      POLL,
      this,
    );
    // A purchase that had to wait for this page can begin now.
    this.playNext();
  }
  addNotice(params: readonly string[]): void {
    if (params.length) this.notices.addMessage(params);
  }
  private spin(on: boolean): void {
    const { loadBmp } = this.ui;
    loadBmp.visible = on;
    if (on) TweenTools.rotationLoop(loadBmp, TURN);
    else TweenTools.clearTween(loadBmp);
  }

  // ── What was bought is played ──────────────────────────────────────────────

  /** A purchase has come while the centre was open; the server tells again of those that it knows unplayed. */
  take(purchase: Bought): void {
    // A pack counts as known while it waits or is being played, so that a repeated message does
    // not start a second play. The comparison is by shopId alone.
    const isKnown = [...this.purchases, PLAYING.purchase].some((one) => one?.shopId === purchase.shopId);
    if (isKnown) return;
    this.purchases.push(purchase);
    this.playNext();
  }
  /**
   * Starts the oldest purchase if it can, and may be called at any time. It does nothing while a
   * play runs, before the list is there, or when the pack's game is not listed; the purchase then
   * stays first in the queue.
   */
  playNext(): void {
    const [next] = this.purchases;
    if (!next || PLAYING.purchase || !this.list.length) return;
    const id = gameOf(next.shopId);
    const item = this.list.find((one) => one.id === id);
    if (!item) return;
    if (id !== this.shown) {
      this.bar.setSelect(this.list.indexOf(item));
      this.showContent(id);
      // showPage() calls playNext() again when the page is up, either at once or after loading.
      return;
    }
    if (!this.pages.has(id)) return;
    // Taken from the queue only when the play really begins; until then destroy() would still find
    // it there.
    this.purchases.shift();
    PLAYING.purchase = next;
    const mediator = PLAYS[id](next, item.param);
    mediator.whenClosed(() => {
      PLAYING.purchase = undefined;
    });
    Director.pushView(mediator);
  }

  override destroy(): void {
    // Comes first, so that a load which ends later gives its group back instead of touching the
    // view.
    this.isGone = true;
    clearOwner(this);
    this.spin(false);
    this.notices.clear();
    for (const purchase of this.purchases.splice(0)) checkAward(purchase);
    // At most one page is on the display tree, so all are destroyed from the map, and before the
    // resources they draw with are released.
    for (const page of this.pages.values()) page.destroy();
    this.bar.destroy();
    for (const name of this.groups) releaseGroup(name);
    super.destroy();
  }
}
const sortOf = (id: number): number => T_EnergyGame_Table.getVoByKey(id)?.sort ?? 0;
/**
 * NONE matches no game in the list, so playNext() leaves a pack that no game sells alone.
 */
const gameOf = (shopId: number): number =>
  T_EnergyGame_Table.getAllVo().find(({ shopIds }) => shopIds.includes(shopId))?.id ?? NONE;
/** One at a time, whichever centre has begun it. */
const PLAYING: { purchase?: Bought } = {};

export class EGCenterMediator extends PanelMediator<EGCenterView> {
  constructor(view: EGCenterView) {
    super(view, 'EGCenterMediator');
  }
  override onAdded(): void {
    const view = this.getView();
    this.subscrib(NotifyEnum.CLOSE_EGC, () => Director.popViewOf(view, false));
    this.hear(Id.EnergyGameInfo, ({ info }: AppMsg.EnergyGameInfo) => view.setData(info));
    this.hear(Id.EnergyGameXXSCNotice, ({ params }: AppMsg.EnergyGameXXSCNotice) => view.addNotice(params));
    this.hear(Id.EnegryGamePlayEnd, () => {});
    super.onAdded();
  }
  /** A play is over: its pack is sold out, and the next may wait. */
  override update(): void {
    this.getView().askInfo();
    this.getView().playNext();
  }
}
