/*
 * Shows pages side by side, turns them by swipe or by call, and draws the dots that mark the
 * current one. Turning rotates the list itself, so the page in front is at its start, while a
 * separate index remembers its place in the owner's first order. An animated turn keeps the view
 * busy until a timer announces it and lets the view rest. init must come before setData, which
 * places pages by the step set there.
 */
import {
  Component,
  type Container,
  type FederatedPointerEvent,
  Group,
  hits,
  Picture,
  type PointData,
} from '../../engine/display';
import { crop } from '../../engine/looks';
import { clearOwner, setTimer } from '../../engine/ticker';
import { removeTweens, tween } from '../../engine/tween';
import { FilterEnmu } from '../effects/FilterEnmu';

declare global {
  namespace PixiMixins {
    interface ContainerEvents {
      /** A page view has moved, by a finger or a button. */
      turned: [way: 'left' | 'right'];
    }
  }
}

/** A page: it says where it can be touched, and hears of a tap. */
export interface IPageItem extends Container {
  getRect(): Container;
  clicked(): void;
}

const SLIDE = 150;
/** A finger that moves further turns the page. */
const SWIPE = 30;

/** Shows one page of a line of equally wide ones; a swipe or the owner's buttons turn it. */
export class PageView extends Component {
  private readonly container = new Group();
  /** In the order of display: the owner's own list, turned in place. */
  private list: IPageItem[] = [];
  private step = 0;
  private loop = false;
  private showCount = -1;
  /**
   * The front page's place in the order given to setData. It is not an index into list, which is
   * rotated.
   */
  private current = 0;
  private busy = false;
  private begin?: PointData;
  private darkens = false;
  /** The page that is dark under the finger. */
  private dark?: IPageItem;

  constructor(private readonly clip = true) {
    super();
    // Takes no touches until init has given it a size.
    this.eventMode = 'none';
    this.addChild(this.container);
  }

  init(viewWidth: number, viewHeight: number, itemWidth: number, gap: number, loop = false, showCount = -1): void {
    this.width = viewWidth;
    this.height = viewHeight;
    this.step = itemWidth + gap;
    this.loop = loop;
    this.showCount = showCount;
    this.eventMode = 'static';
    if (this.clip) crop(this, { x: 0, y: 0, width: viewWidth, height: viewHeight });
  }
  startRegistEvent(darkenOnPress = false): void {
    this.darkens = darkenOnPress;
    this.on('pointerdown', this.press, this);
    this.on('pointerup', this.release, this);
    this.on('pointerupoutside', this.letGo, this);
    this.on('pointercancel', this.letGo, this);
  }

  setData(items: IPageItem[]): void {
    // An empty list is ignored and the pages from before stay; removeAllItem is what empties the
    // view.
    if (!items.length) return;
    this.list = items;
    this.current = 0;
    items.forEach((item, i) => {
      item.visible = i < this.count;
      item.position.set(item.visible ? i * this.step : 0, 0);
      this.container.addChild(item);
    });
    this.rest();
  }
  /** The page before comes in from the left. */
  nextPosition(animate = true): void {
    const last = this.list.length - 1;
    if (last < 0 || (!this.loop && this.current === 0)) return;
    // The last page moves to the front and the index goes down by one. In a loop, A B C at 0
    // becomes C A B at 2.
    this.list.unshift(...this.list.splice(last));
    this.current = this.current ? this.current - 1 : last;
    this.move('right', animate);
  }
  /** The page after comes in from the right. */
  prevPosition(animate = true): void {
    const last = this.list.length - 1;
    // Without a loop the last page is the end, and the call does nothing.
    if (last < 0 || (!this.loop && this.current === last)) return;
    this.list.push(...this.list.splice(0, 1));
    this.current = this.current < last ? this.current + 1 : 0;
    this.move('left', animate);
  }
  /** Jumps without a word. */
  gotoPage(index: number): void {
    if (this.busy || index < 0 || index >= this.list.length) return;
    // Turns page by page without animation, so no turned event goes out. The range check above
    // makes sure that both loops end, with or without a loop of pages.
    while (this.current < index) this.prevPosition(false);
    while (this.current > index) this.nextPosition(false);
  }

  /** Whether it moves just now. */
  getInTouch(): boolean {
    return this.busy;
  }
  getCurrentPageIndex(): number {
    return this.current;
  }
  removeAllItem(): void {
    for (const item of this.list) removeTweens(item);
    // A new array, because the old one belongs to the owner and must keep its pages.
    this.list = [];
    this.container.removeChildren();
    this.rest();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.removeAllItem();
    clearOwner(this);
    // The pages were taken out before, so this destroys the container but not the owner's pages.
    // Clearing the timers keeps a running slide from reporting on a view that is gone.
    super.destroy({ children: true });
  }

  private get count(): number {
    return this.showCount === -1 ? this.list.length : Math.min(this.showCount, this.list.length);
  }
  private rest(): void {
    this.busy = false;
    this.letGo();
  }
  private move(way: 'left' | 'right', animate: boolean): void {
    this.busy = true;
    // Pages start one step off their new place. With a step of 300 and one page shown, turning
    // left brings the new page from 300 to 0 while the old one slides from 0 to -300.
    const from = way === 'left' ? this.step : -this.step;
    this.list.forEach((item, i) => {
      const x = i * this.step;
      // An earlier slide still running would go on pulling the page to its old goal.
      removeTweens(item);
      // After a turn to the left the page that was in front is last in the list. It stays visible
      // beyond the count until it has slid out.
      const leaves = animate && way === 'left' && i === this.list.length - 1;
      item.visible = i < this.count || leaves;
      item.x = i < this.count ? x : 0;
      if (!animate) return;
      if (i < this.count) {
        item.x = x + from;
        tween(item).to({ x }, SLIDE);
      } else if (leaves) tween(item).to({ x: -this.step }, SLIDE).set({ x: 0, visible: false });
    });
    if (!animate) {
      this.rest();
      return;
    }
    setTimer(
      () => {
        // Goes out while the view is still busy: a listener that calls gotoPage here gets no jump.
        this.emit('turned', way);
        this.rest();
      },
      SLIDE,
      this,
    );
  }

  // ── Fingers ────────────────────────────────────────────────────────────────

  private at(point: PointData): IPageItem | undefined {
    return this.list.find((item) => item.visible && hits(item.getRect(), point));
  }
  private press({ global: { x, y } }: FederatedPointerEvent): void {
    // A single page neither turns nor hears taps, and a second finger does not replace the first
    // one's starting point.
    if (this.list.length < 2 || this.begin) return;
    this.begin = { x, y };
    if (this.darkens) this.dark = this.at(this.begin);
    if (this.dark) this.dark.filters = FilterEnmu.getFilter(FilterEnmu.DARK);
  }
  private release({ global }: FederatedPointerEvent): void {
    const { begin } = this;
    // During a slide the release is dropped. The starting point is cleared when the slide comes to
    // rest.
    if (!begin || this.busy) return;
    this.letGo();
    const moved = global.x - begin.x;
    // Up to and including 30 pixels it is a tap, given to the page under the point of release.
    // Beyond that, a move to the right brings the page before.
    if (Math.abs(moved) <= SWIPE) this.at(global)?.clicked();
    else if (moved > 0) this.nextPosition();
    else this.prevPosition();
  }
  /**
   * Also ends a touch that was cancelled or lifted outside, which then neither turns nor taps.
   */
  private letGo(): void {
    if (this.dark) this.dark.filters = null;
    this.dark = undefined;
    this.begin = undefined;
  }
}

const GAP = 5;

/** The dots under a page view: one is lit. */
export class PageViewNum extends Group {
  private readonly dots: Picture[] = [];

  constructor(private readonly dianRes: string) {
    super();
  }
  resetUI(total: number, current: number): void {
    this.removeChildren();
    // Dots are kept when the total falls, and are used again when it grows.
    while (this.dots.length < total) this.dots.push(new Picture());
    // Pictures come first, because the widths read below depend on them.
    this.selectByIndex(current);
    let x = 0;
    for (const dot of this.dots.slice(0, total)) {
      dot.x = x;
      x += dot.width + GAP;
      this.addChild(dot);
    }
    // Centres the row without the gap after the last dot: three dots 10 wide end at 45, less 5 is
    // 40, so the pivot is 20. With no dots it is 0.
    this.pivot.x = Math.max(0, x - GAP) / 2;
  }
  selectByIndex(index: number): void {
    this.dots.forEach((dot, i) => {
      // The lit dot has the plain name, the others a 1 after it: 'dot' gives dot_png and dot1_png.
      dot.key = `${this.dianRes}${i === index ? '' : '1'}_png`;
    });
  }
}
