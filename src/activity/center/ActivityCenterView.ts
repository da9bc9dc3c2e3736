/*
 * Shows the running events as tabs and builds the page of a tab when it is chosen. The mediator
 * passes the server's list to setData, which filters and sorts it, rebuilds the tabs and opens one
 * through showContent. There a panel's code and pictures are loaded, its maker is kept in makers,
 * and Pages builds the page with it. wanted holds the id of the chosen tab and is checked again
 * after a load, because the choice or the list may change meanwhile. Messages also go from the
 * mediator's hears through answer to the pages.
 */
import { type T_ACtogether, T_ACtogether_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL } from '../../core/kit';
import { cross, panel, type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { PanelView } from '../../core/screens/PanelView';
import type { Queue } from '../../core/screens/queues';
import { checkUserGunId } from '../../core/session/guns';
import { UIBase } from '../../core/UIBase';
import { isScreenFree } from '../../core/ui/gains';
import type { HButtonBar } from '../../core/ui/HButtonBar';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import { buildSettings } from '../../engine/page';
import { loadGroupFirst, releaseGroup } from '../../engine/resources';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { clearOwner, setTimer } from '../../engine/ticker';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import type { EventPage } from '../parts/EventPage';
import { PAGE } from '../parts/EventWindow';
import { Pages } from '../parts/Pages';
import { PANELS } from './panels';

const TAB = 85;
/** Five of them are in sight, and half of the next: there are more. */
const LIST = 471;
const TURN = 500;
const SOON = 1000;
/** Longer names are written smaller. */
const SHORT = 5;
/**
 * Stands for no particular tab: the first one opens, without a tip that the wanted event isn't
 * running.
 */
const FIRST = -1;
/** These wait until the player has a better gun. */
const FOR_GOOD_GUNS: ReadonlySet<number> = new Set([4, 9]);
const GOOD_GUN = 23;
const ALL_TABS = 0;
/** Nobody changes tabs while these draw, or closes the center while those do. */
const HOLD_TABS = [1, 4, 7, 10];
const HOLD_CENTER = [1, 4, 7, 12];
/** Panels without a place among the tabs show as well, when an operator's order has the server list them. */
const isOnTrial = buildSettings().buildKind !== 'release';

/** As ever, at the dragon boats, and at New Year. */
const DRESSES = ['center', 'laurel', 'spring'] as const;
/**
 * A skin number without an entry in DRESSES falls back to the usual dress.
 */
const dress = (): Theme => DRESSES[Director.getModelByKey(HDModel).getACSkin()] ?? 'center';

const centerSkin = (theme: Theme) =>
  panel(
    '活动中心',
    1150,
    590,
    {
      scroller: scroller({ x: 24, y: 82, width: 196, height: LIST }).with({ tabGroup: group({ x: 10, y: 4 }) }),
      /** Pages are written for dark ground, and festive windows are bright. */
      sheet: wearing('center').well({
        x: 222,
        y: 80,
        width: PAGE.width + 16,
        height: PAGE.height + 14,
        visible: theme !== 'center',
      }),
      contentGroup: group({ x: 230, y: 88, ...PAGE }),
      loadBmp: group(
        { x: 675, y: 310, width: 90, height: 90, middle: true, visible: false },
        picture('cui_busyRing_png', ALL),
      ),
      closeBtn: cross,
    },
    theme,
  );
/**
 * The skin named here gives the class its parts; the one in the theme of the day is handed to the
 * constructor when the view opens.
 */
class ActivityCenterUI extends skinned(centerSkin('center'), UIBase) {}

interface Activity {
  record: T_ACtogether;
  /** Its tab says how it is dressed. */
  name: string;
  from: string;
  to: string;
}

/** Tells them from those of another day: some begin anew each midnight, and their pages say when they run. */
const runsOf = (activities: readonly Activity[]): string =>
  activities.flatMap(({ record, name, from, to }) => [record.id, name, from, to]).join();

/** All small activities that run now, each with its panel. */
export class ActivityCenterView extends PanelView<ActivityCenterUI> {
  protected override readonly queues: readonly Queue[] = ['next'];
  private readonly theme = dress();
  private bar?: HButtonBar;
  /**
   * An entry means that the panel's code and pictures are there, so choosing its tab again needs
   * no load.
   */
  private readonly makers = new Map<number, () => EventPage>();
  /**
   * Groups this view has loaded and must release when it is destroyed.
   */
  private readonly groups: string[] = [];
  private isGone = false;
  private activities: Activity[] = [];
  private pages!: Pages<EventPage>;

  /** The tab whose panel is wanted: another may be chosen while it loads. */
  constructor(private wanted = FIRST) {
    super();
  }
  initView(): void {
    const ui = this.open(new ActivityCenterUI(centerSkin(this.theme)));
    // The cast holds because showContent stores the maker before it asks Pages to show that id.
    this.pages = new Pages(ui.contentGroup, (id) => (this.makers.get(id) as () => EventPage)());
    NetManager.send({}, Id.ChargeSevenReq);
    NetManager.send({}, Id.ActivityCenter);
  }

  setData(entries: AppMsg.ActivityCenter['info']): void {
    const events = Director.getModelByKey(HDModel);
    const activities = entries
      .flatMap(({ id, st, et }) => {
        const record = T_ACtogether_Table.getVoByKey(id);
        const times = { from: TimeUtil.longToDateStr(Number(st)), to: TimeUtil.longToDateStr1(Number(et)) };
        const isOpen = !FOR_GOOD_GUNS.has(id) || checkUserGunId(GOOD_GUN);
        const hasTab = record && (record.sort || isOnTrial);
        // A tab needs a record, a place in the order or a trial build, an entry in PANELS and, for
        // some events, a good enough gun. Later code reads PANELS without a check because of this.
        return hasTab && PANELS[id] && isOpen ? { record, name: events.getACTitle(id, record.aname), ...times } : [];
      })
      .sort((a, b) => a.record.sort - b.record.sort);
    // Drops a waiting retry, so that an older list can't replace this one later.
    clearOwner(this);
    // An empty list or an unchanged one leaves the open page alone, instead of building it anew in
    // front of the player.
    if (!activities.length || runsOf(activities) === runsOf(this.activities)) return;
    // Others run after midnight: what was drawn is seen first.
    if (this.activities.length && (this.pages.busy || !isScreenFree())) {
      setTimer(() => this.setData(entries), SOON, this);
      return;
    }
    this.pages.destroy();
    // Each maker holds the dates of the run it was made for, so none may outlive the old list.
    this.makers.clear();
    this.activities = activities;
    const names = activities.map(({ name }) => name);
    const asked = activities.findIndex(({ record }) => record.id === this.wanted);
    if (asked < 0 && this.wanted !== FIRST) popTips('当前活动暂未开启');
    const chosen = Math.max(0, asked);
    this.bar?.destroy();
    this.bar = this.ui.tabGroup.addChild(themeTabs(this.theme));
    this.bar.setData(names, (at) => this.choose(at), chosen, TAB, 'v', true);
    for (const tab of this.bar.getBtns()) if (tab.txt.text.length > SHORT) tab.setTextSize(23);
    // autoScrollVPos may leave the tab too low, so a least scroll follows: the seventh tab, chosen
    // 6, needs 85 × 7 - 471 = 124 for its lower edge to be in sight.
    if (this.wanted !== FIRST) {
      const { scroller: list } = this.ui;
      CONFIG.autoScrollVPos(list, LIST, TAB, names.length, chosen);
      // The one that was asked for is in sight.
      list.scrollV = Math.max(list.scrollV, TAB * (chosen + 1) - LIST);
    }
    this.freshRed(ALL_TABS);
    this.showContent(chosen);
  }
  /** 0 looks at every tab. */
  freshRed(id: number): void {
    const dots = Director.getModelByKey(RedPointModel);
    this.activities.forEach(({ record }, at) => {
      // A panel may name the id its dot goes by; otherwise the event's own id counts.
      const { isDue, dot = record.id } = PANELS[record.id];
      if (id !== ALL_TABS && id !== dot) return;
      if (isDue?.(dots)) this.bar?.setRedByIndex(at);
      else this.bar?.cancelRedByIndex(at);
    });
  }
  answer(id: number, message: object): boolean {
    // Messages may come before initView has made the pages; they then count as not taken.
    return this.pages?.answer(id, message) ?? false;
  }

  private isDrawing(panels: readonly number[]): boolean {
    // A page that isn't built yet can't be drawing and doesn't hold anything up.
    return panels.some((id) => this.pages.built(id)?.busy);
  }
  private choose(at: number): void {
    if (!this.isDrawing(HOLD_TABS)) {
      this.showContent(at);
      return;
    }
    popTips('抽奖进行中,稍后切换~');
    // Puts the mark back on the tab whose page is still shown.
    this.bar?.setSelect(this.activities.findIndex(({ record }) => record.id === this.wanted));
  }
  /** Brings the panel's code and pictures together, when it is first chosen. */
  private async showContent(at: number): Promise<void> {
    const activity = this.activities[at];
    const { record, from, to } = activity;
    const { id } = record;
    const { bring, leave } = PANELS[id];
    // Such a tab has no page of its own: the center closes first, and leave then takes the player
    // elsewhere.
    if (!bring) {
      Director.popViewOf(this, false);
      leave?.(from, to);
      return;
    }
    this.wanted = id;
    this.pages.clear();
    const isNew = !this.makers.has(id);
    this.spin(isNew);
    if (isNew) {
      const name = Director.getModelByKey(HDModel).getACResById(id, record.res);
      // Code and pictures load side by side. A failed import becomes undefined and a failed group
      // false, so one check below covers both.
      const [make, isLoaded] = await Promise.all([bring().catch(() => undefined), this.bringGroup(name)]);
      // Another tab was chosen, the list was replaced or the center closed during the load. The
      // ring is left alone, since it now belongs to the later choice.
      if (this.wanted !== id || this.activities[at] !== activity || this.isGone) return;
      this.spin(false);
      // No maker is stored after a failure, so choosing the tab again tries the load again.
      if (!make || !isLoaded) {
        popTips('活动源加载失败~');
        return;
      }
      this.makers.set(id, () => make(from, to));
    }
    this.pages.show(id);
  }
  private bringGroup(name: string): Promise<boolean> {
    if (!name) return Promise.resolve(true);
    return new Promise((done) => {
      loadGroupFirst(name, {
        done: (failed) => {
          // Once the center is gone, destroy has already been through the groups, so a late one is
          // released here.
          if (this.isGone || failed.length) releaseGroup(name);
          else this.groups.push(name);
          done(!failed.length);
        },
      });
    });
  }
  private spin(on: boolean): void {
    const { loadBmp } = this.ui;
    loadBmp.visible = on;
    if (on) TweenTools.rotationLoop(loadBmp, TURN);
    else TweenTools.clearTween(loadBmp);
  }

  override closeView(then?: () => void): void {
    if (this.isDrawing(HOLD_CENTER)) popTips('抽奖进行中,稍后关闭~');
    else super.closeView(then);
  }
  override destroy(): void {
    // Set first, so that loads still under way neither show a page nor keep their pictures.
    this.isGone = true;
    clearOwner(this);
    this.spin(false);
    // Pages go before the groups whose pictures they use.
    this.pages.destroy();
    this.bar?.destroy();
    for (const name of this.groups) releaseGroup(name);
    super.destroy();
  }
}

export class ActivityCenterMediator extends PanelMediator<ActivityCenterView> {
  constructor(view: ActivityCenterView) {
    super(view, 'ActivityCenterMediator');
    this.hear(Id.ActivityCenter, ({ info }: AppMsg.ActivityCenter) => view.setData(info));
    // Its panel takes it, once there is one.
    this.hear(Id.ChargeSevenRes, () => {});
    // Asks for the list again each new day; setData ignores the answer if the same events still
    // run on the same dates.
    this.onNewDay(() => NetManager.send({}, Id.ActivityCenter));
  }
  override onAdded(): void {
    this.subscrib(NotifyEnum.CLOSE_AC, () => Director.popViewOf(this.getView(), false));
    // Pages send the id of their dot with it, so only the tabs that go by that id are looked at.
    this.subscrib(NotifyEnum.FRESH_REDALERT_AC, (id: number) => this.getView().freshRed(id));
    super.onAdded();
  }
  override hears(id: number, message: object): boolean {
    const isOwn = super.hears(id, message);
    // The mediator's own handlers have run by now, so a new list is in place before the pages get
    // the message. The pages are asked even if the mediator took it.
    return this.getView().answer(id, message) || isOwn;
  }
}
