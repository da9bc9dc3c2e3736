import { type EventName, rowOf } from '../../config/eventList';
import { AutoFFPopUtils } from '../../core/guide/AutoFFPopUtils';
import { cross, panel, roomAbove, signOf, type Theme, wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { RedPointModel } from '../../core/model/RedPointModel';
import { Director } from '../../core/screens/Director';
import { PanelMediator } from '../../core/screens/PanelMediator';
import { UIBase } from '../../core/UIBase';
import type { HButtonBar } from '../../core/ui/HButtonBar';
import { RedTipsUitls } from '../../core/ui/RedTipsUitls';
import { openRules } from '../../core/ui/RuleView';
import { themeTabs } from '../../core/ui/themeTabs';
import { popTips } from '../../core/ui/tips';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Clip } from '../../engine/clip';
import { type Group, stage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import type { EventPage } from './EventPage';
import { Figure, type FigureLook } from './Figure';
import { lit } from './lights';
import { Pages } from './Pages';
import { TimedWindow } from './TimedWindow';

const TAB = { width: 176, height: 74 };
/** Living letters are drawn larger than carved ones, and stand a little lower. */
const LETTERS = { scale: 0.72, whole: 0.82, least: 0.5, lift: 10 };
/** Who sits on a plate reaches so far above its middle, and the plate so far below. */
const [CREST, BASE] = [145, 70];
/** The time stands clear of them, on phones as well. */
const BESIDE_LETTERS = 112;
/** Some bring a plate of their own. */
export type SignLook = FigureLook & { isWhole?: boolean };
/** Living letters in the place of a window's carved title. */
export const hangSign = (root: Group, sign: SignLook, { width, height }: { width: number; height: number }): Figure => {
  const { place } = signOf(height);
  const letters = root.addChild(new Figure(sign));
  const plate = root.getChildByLabel('windowSign');
  if (plate) plate.visible = !sign.isWhole;
  const y = Number(place.y) + LETTERS.lift;
  const most = (sign.isWhole ? LETTERS.whole : LETTERS.scale) * Number(place.scale);
  // Nobody's head is cut off where the stage is low: the sign is smaller there, and then hangs deeper.
  const above = roomAbove(height);
  const fits = Math.max(LETTERS.least, (y + BASE * most + above) / (CREST + BASE));
  const scale = sign.isWhole ? Math.min(most, fits) : most;
  letters.position.set(width / 2, scale < most ? CREST * scale - above : y);
  letters.scale.set(scale);
  return letters;
};
/** What a page has for itself. */
export const PAGE = { width: 876, height: 454 };
/** The same for the only page of a window: it needs no tabs. */
export const WIDE_PAGE = { width: 1068, height: 454 };
/** From one tab to the next; beyond five they move together. */
const STEP = 82;
const CLOSE_STEP = 76;
/** The figure stands below the tabs, as large as they let it be. */
const HERO = { x: 124, foot: 568, most: 196 };
const heroBelow = (tabs: number): number => Math.min(HERO.most, HERO.foot - 96 - STEP * tabs);
/** All that lies within the frame, for a page that is alone and has no name. */
export const WHOLE = { width: 1150, height: 590 };
/** The window of an event in its theme: tabs on the left, beside them the page. */
export const eventSkin = (theme: Theme, title: string, isWhole = false, heroSize = 0) => {
  const { words, hero } = wearing(theme);
  return panel(
    title,
    WHOLE.width,
    WHOLE.height,
    {
      heroBmp: hero({
        x: HERO.x - heroSize / 2,
        y: HERO.foot - heroSize,
        width: heroSize,
        height: heroSize,
        visible: heroSize > 0,
      }),
      tabGroup: group({ x: 34, y: 92 }),
      contentGroup: group(isWhole ? WHOLE : { x: 226, y: 92, ...PAGE }),
      lastDayLab: words(
        '',
        isWhole ? { x: 650, y: 536, size: 22 } : { x: title ? 236 : BESIDE_LETTERS, y: 60, size: 22 },
      ),
      help: group(
        { right: 84, top: 18, width: 52, height: 52, middle: true },
        picture('cui_helpBtn_png', { width: 52, height: 52 }),
      ),
      closeBtn: cross,
    },
    theme,
  );
};
class EventUI extends skinned(eventSkin('center', ''), UIBase) {}

export interface EventTab {
  /** A page without a name has no tab and fills the window. */
  name: string;
  /** Which red dot of the event marks it. Its page says when something waits (`mark`); the first time the server does. */
  red?: number;
  /** What lights it as well: tickets that were won elsewhere wait to be spent. */
  waits?(): boolean;
  /** What the window's help tells while it shows, if not the event's own rules. */
  rules?: string;
  /** What the living letters say while it shows. */
  sign?: string;
  page(): EventPage;
}
export interface EventLook {
  theme: Theme;
  title: string;
  /** Its row, which knows its dots and when it runs; a window that is always there has none. */
  event?: EventName;
  /** Its type among the red dots, and the key of the dot on its button, where no row has them. */
  red?: readonly [type: number, key: string];
  rules?: string;
  tabs: readonly EventTab[];
  /** Its figure stands below the tabs, where there are few. */
  hasHero?: boolean;
  /** The land behind the window, drawn so high; narrow ones tell their width as well. */
  land?: FigureLook & { height: number; width?: number };
  /** Living letters in the place of the carved title. */
  sign?: SignLook;
  /** What runs round the chosen tab. */
  light?: string;
  /** What a tap on the cross or a tab hears while a draw plays. */
  hurried?: string;
  /** These work while it plays: what it has won comes up at once. */
  free?: readonly Way[];
}

/** How the player leaves a page. */
type Way = 'cross' | 'tabs';
const DRAWING = '正在抽奖中!';

/** A timed event with its pages: whatever the event is, it comes, changes tabs, marks what waits and closes in the same way. */
export class EventWindow extends TimedWindow<EventUI, EventLook> {
  protected pages!: Pages<EventPage>;
  private readonly bar: HButtonBar;
  private readonly step: number;
  private readonly glow?: Clip;
  /** Its land and its letters. */
  private readonly living: Figure[] = [];
  private letters?: Figure;
  protected shown = 0;

  constructor(
    look: EventLook,
    private readonly first = 0,
  ) {
    super(look);
    this.bar = themeTabs(look.theme);
    this.step = look.tabs.length > 5 ? CLOSE_STEP : STEP;
    if (look.light) this.glow = lit(look.light, { x: TAB.width / 2 }, true);
  }

  initView(): void {
    const { theme, title, tabs, event, hasHero, sign } = this.look;
    const time = event && Director.getModelByKey(HDModel).timeOf(event);
    const isWhole = !tabs[0].name;
    const ui = this.open(
      new EventUI(eventSkin(theme, sign ? '' : title, isWhole, hasHero ? heroBelow(tabs.length) : 0)),
    );
    this.enliven(ui);
    if (time?.[0]) ui.lastDayLab.text = TimeUtil.period(...time);
    ui.bindUIClick(ui.help, () => this.rules && openRules(this.rules));
    this.pages = new Pages(ui.contentGroup, (tab) => {
      return Object.assign(tabs[tab].page(), { onMark: (isDue: boolean) => this.mark(tab, isDue) });
    });
    const names = tabs.map(({ name }) => name);
    this.bar.setData(names, (tab) => this.showTab(tab), this.first, this.step, 'v', true);
    if (this.glow) this.bar.addChild(this.glow);
    if (tabs.length > 1) ui.tabGroup.addChild(this.bar);
    else if (!isWhole) ui.contentGroup.x = ui.tabGroup.x;
    this.showTab(this.first);
    this.freshRed();
  }

  private enliven(ui: EventUI): void {
    const { land, sign } = this.look;
    if (land) {
      const view = new Figure(land);
      this.living.push(view);
      view.position.set(stage.width / 2, stage.height / 2);
      view.scale.set(Math.max(stage.height / land.height, stage.width / (land.width ?? Number.POSITIVE_INFINITY)));
      ui.addChildAt(view, 1);
    }
    if (!sign) return;
    this.letters = hangSign(ui.root, sign, WHOLE);
    this.living.push(this.letters);
  }

  private get red(): EventLook['red'] {
    const { red, dot } = this.look.event ? rowOf(this.look.event) : {};
    return this.look.red ?? (red && dot ? [red, dot] : undefined);
  }
  private get rules(): string | undefined {
    return this.look.tabs[this.shown]?.rules ?? this.look.rules;
  }
  showTab(tab: number): void {
    const isRefused = this.holds('tabs');
    if (!isRefused) this.shown = tab;
    this.bar.setSelect(this.shown);
    if (this.glow) this.glow.y = this.step * this.shown + TAB.height / 2;
    this.ui.help.visible = !!this.rules;
    const { sign } = this.look.tabs[this.shown];
    if (sign) this.letters?.rest(sign);
    if (!isRefused) this.pages.show(tab);
  }
  /** Lights or puts out the dot of a tab, and with it the one on the button that leads here. */
  protected mark(tab: number, isDue: boolean): void {
    const { red } = this.look.tabs[tab];
    if (this.red && red !== undefined) Director.getModelByKey(RedPointModel).markRed(this.red[0], red, isDue);
    this.freshRed();
  }
  /** Marks the tabs on which something waits, and tells the hall. */
  freshRed(): void {
    this.look.tabs.forEach(({ red, waits }, tab) => {
      if (this.red && red !== undefined && waits?.()) {
        Director.getModelByKey(RedPointModel).setRed(this.red[0], red);
      }
      if (red !== undefined && this.isDue(red)) this.bar.setRedByIndex(tab);
      else this.bar.cancelRedByIndex(tab);
    });
    if (this.red) RedTipsUitls.refresh(this.red[1]);
  }
  protected isDue(red: number): boolean {
    return !!this.red && Director.getModelByKey(RedPointModel).getRed(this.red[0], red);
  }
  answer(id: number, message: object): boolean {
    return this.pages?.answer(id, message) ?? false;
  }

  /** A draw comes first; nobody leaves before its answer is there. */
  private holds(way: Way): boolean {
    const { pages, look } = this;
    const isHeld = look.free?.includes(way) ? pages.isAsking : pages.busy;
    if (isHeld) popTips(look.hurried ?? DRAWING);
    return isHeld;
  }
  override closeView(then?: () => void): void {
    if (!this.holds('cross')) super.closeView(then);
  }
  /** Whoever opened it by hand may see the next pop-up by itself again. */
  protected override leave(): void {
    super.leave();
    AutoFFPopUtils.isHandPoBing = false;
  }
  override destroy(): void {
    this.pages?.destroy();
    this.bar.destroy();
    for (const figure of this.living) figure.destroy();
    super.destroy();
  }
}

/** Hands the server's answers to the window's pages. */
export class EventMediator<V extends EventWindow = EventWindow> extends PanelMediator<V> {
  override hears(id: number, message: object): boolean {
    const isOwn = super.hears(id, message);
    return this.getView().answer(id, message) || isOwn;
  }
}
