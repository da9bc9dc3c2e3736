/*
 * Draws the levels of a pass as a row of columns that scrolls sideways, each with a reward for
 * everybody and up to two for buyers. `PassTrack.show` hands one state to the columns, which ask
 * `stepOf` about their rewards and pass the result down to the cells. What comes back up is
 * whether a reward waits. A tap on a waiting cell runs the other way, through the column to the
 * `claim` given at construction. Nothing here changes the state after a claim: the cells stay as
 * they are until `show` is called again.
 */
import type { Pair } from '../../config/table';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { Copies } from '../../core/ui/Rows';
import { UIWrap } from '../../core/ui/UIWrap';
import { Component, Group } from '../../engine/display';
import { Scroller } from '../../engine/scroller';
import { group, own, type Part, picture, skinned } from '../../engine/skin';
import { themeTile } from './themeTile';

const TILE = 84;
const STEP = { width: 108, height: 292 };
/**
 * The distance from one column to the next: the width of 108 and a gap of 6. `goTo` counts in the
 * same unit.
 */
const PITCH = 114;
const PULSE = 200;
/** Where the rewards of each track stand. */
const ROWS = { free: 76, paid: 190 };
/** The names of both tracks stand before them. */
export const SIDE = 62;
/**
 * `top` must be the height at which the track itself is placed, since the names are set off from
 * it by the same `ROWS` as the cells.
 */
export const trackNames = (theme: Theme, top: number, paid = '进阶'): Part[] => {
  const { well, words } = wearing(theme);
  const name = (text: string, y: number): Part =>
    group(
      { y: top + y, width: SIDE - 6, height: TILE },
      well(ALL),
      words(text, { centerX: 0, centerY: 0, size: 23, bold: true }),
    );
  return [name('免费', ROWS.free), name(paid, ROWS.paid)];
};

export type Track = 'free' | 'paid';
/**
 * `id` is compared with `reached` and `taken`, so it has to rise with the order of the levels.
 */
export interface PassLevel {
  id: number;
  title: string;
  text: string;
  /** A track may skip a level. */
  free?: Pair;
  paid?: Pair;
  /** Some levels pay buyers twice. */
  extra?: Pair;
}
export interface PassState {
  /** The last level that was reached, and the last whose reward was taken on each track. */
  reached: number;
  /**
   * There is no count for `extra`: it follows the one for `paid`.
   */
  taken: Readonly<Record<Track, number>>;
  /** The second track was bought. */
  isPaid: boolean;
}

/** A reward that waits was tapped. */
type Claim = (level: number, track: Track) => void;

export type PassStep = 'locked' | 'due' | 'taken';
/** Levels are taken in order: whatever lies below the last one is taken. */
export const stepOf = (level: number, reached: number, taken: number, isOpen: boolean): PassStep => {
  // This comes first, so a reward once taken shows as taken whether or not the track is open. With
  // `reached` 5 and `taken` 3 on an open track, level 3 is taken, 4 and 5 are due and 6 is locked;
  // on a closed track 4 and 5 are locked too.
  if (level <= taken) return 'taken';
  return isOpen && level <= reached ? 'due' : 'locked';
};

const cellSkin = (theme: Theme) =>
  group({ width: TILE, height: TILE }).with({
    glow: wearing(theme).look('rowOn', { borders: 24, left: -6, right: -6, top: -6, bottom: -6 }),
    tile: own(() => new (themeTile(theme, TILE, { room: STEP.width - 6 }))()),
    lock: picture('cui_lock_png', { right: -4, top: -6, width: 26, height: 32 }),
    tick: picture('cui_checkOn_png', { centerX: 0, centerY: 0, width: 44, height: 44 }),
  });
class CellUI extends skinned(cellSkin('center')) {}
class PassCell extends CellUI {
  private readonly press = new UIWrap(this);
  constructor(theme: Theme, claim: () => void) {
    super(cellSkin(theme));
    // The glow doubles as the flag for a waiting reward, so taps on locked or taken cells do
    // nothing. Hiding or showing it for another reason would change what can be claimed.
    this.press.onClick = () => this.glow.visible && claim();
  }
  fresh(award: Pair, step: PassStep): void {
    this.tile.setData(...award);
    this.tile.alpha = step === 'taken' ? 0.5 : 1;
    this.tick.visible = step === 'taken';
    this.lock.visible = step === 'locked';
    const isDue = step === 'due';
    // A refresh that changes nothing leaves a running pulse alone instead of starting it anew.
    if (isDue === this.glow.visible) return;
    this.glow.visible = isDue;
    TweenTools.clearTween(this.glow);
    if (isDue) TweenTools.alpha(this.glow, PULSE, 0.6, 1);
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.press.destroy();
    TweenTools.clearTween(this.glow);
    super.destroy({ children: true });
  }
}

const levelSkin = (theme: Theme, height: number) => {
  const { bar, barOn, words, ink } = wearing(theme);
  return group({ ...STEP, height }).with({
    restBg: bar(ALL),
    litBg: barOn(ALL),
    titleLab: words('', { centerX: 0, top: 8, size: 24, bold: true }),
    litLab: ink('', { centerX: 0, top: 8, size: 24, bold: true }),
    textLab: words('', { centerX: 0, top: 37, size: 20 }),
    litText: ink('', { centerX: 0, top: 37, size: 20 }),
  });
};
class LevelUI extends skinned(levelSkin('center', STEP.height)) {}
class LevelView extends LevelUI {
  private readonly cells: Readonly<Record<Track | 'extra', PassCell>>;
  /**
   * The id of the level shown now. The cells read it when tapped, not when built, so a column can
   * be given another level without new handlers.
   */
  private level = 0;
  constructor(theme: Theme, height: number, claim: Claim) {
    super(levelSkin(theme, height));
    const place = (y: number, track: Track): PassCell => {
      const cell = this.addChild(new PassCell(theme, () => claim(this.level, track)));
      cell.position.set((STEP.width - TILE) / 2, y);
      return cell;
    };
    // The extra reward claims on the `paid` track, so a tap on either of the two cells sends the
    // same claim. It stands at 190 + 84 + 6 = 280, below the usual column's other cells.
    this.cells = {
      free: place(ROWS.free, 'free'),
      paid: place(ROWS.paid, 'paid'),
      extra: place(ROWS.paid + TILE + 6, 'paid'),
    };
  }
  fresh(level: PassLevel, { reached, taken, isPaid }: PassState): boolean {
    this.level = level.id;
    const isLit = level.id <= reached;
    // Lit and unlit labels lie on the same spots and both get the text below, so reaching a level
    // only swaps which set is visible.
    this.litBg.visible = this.litLab.visible = this.litText.visible = isLit;
    this.restBg.visible = this.titleLab.visible = this.textLab.visible = !isLit;
    this.titleLab.text = this.litLab.text = level.title;
    this.textLab.text = this.litText.text = level.text;
    let isDue = false;
    for (const part of ['free', 'paid', 'extra'] as const) {
      const track = part === 'free' ? part : 'paid';
      const award = level[part];
      const cell = this.cells[part];
      cell.visible = !!award;
      // A track without a reward here must not count as due, or the page would announce something
      // that can't be tapped.
      if (!award) continue;
      // The free track is open to everybody. For the other, buying the pass at `reached` 5 with
      // nothing taken turns levels 1 to 5 from locked to due at once.
      const step = stepOf(level.id, reached, taken[track], track === 'free' || isPaid);
      cell.fresh(award, step);
      isDue ||= step === 'due';
    }
    return isDue;
  }
}

/** Levels with a reward for everybody and one for buyers; it opens where the player stands. */
export class PassTrack extends Component {
  private readonly scroller: Scroller;
  private readonly views: Copies<LevelView>;

  constructor(
    theme: Theme,
    width: number,
    private readonly levels: readonly PassLevel[],
    claim: Claim,
  ) {
    super();
    const list = new Group();
    // One level with an extra reward makes all columns taller, 292 + 84 = 376, so that they keep a
    // common height.
    const height = STEP.height + (levels.some(({ extra }) => extra) ? TILE : 0);
    this.scroller = this.addChild(Object.assign(new Scroller(list), { width, height }));
    this.views = new Copies(
      list,
      (i) => ({ x: PITCH * i }),
      () => new LevelView(theme, height, claim),
    );
  }
  /** Tells whether a reward waits. */
  show(state: PassState): boolean {
    const views = this.views.take(this.levels.length);
    // `filter` rather than `some`, because `fresh` also redraws: stopping at the first waiting
    // reward would leave the later columns stale.
    const due = this.levels.filter((level, i) => views[i].fresh(level, state));
    return due.length > 0;
  }
  /** The player's level stands at the right edge. */
  goTo(reached: number): void {
    // Counts columns, so it fits levels numbered from 1 without gaps. With `reached` 10 and a
    // width of 900 it scrolls to 1140 - 900 = 240, and the tenth column ends 6 short of the edge.
    this.scroller.scrollH = PITCH * reached - this.scroller.width;
  }
}
