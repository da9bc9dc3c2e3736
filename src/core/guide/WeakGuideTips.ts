/*
 * Chooses a hint for the player's situation and shows it as lettering with an arrow, swaying or
 * pulsing until a timer takes it off. getIndex gives the number of a hint; showGuide puts the one
 * instance into a parent and hands number and place to show, which looks up the lettering, lays
 * out the arrow and starts tween and timer. hide ends those two, and show calls it first, so that
 * a new hint doesn't inherit them from the last.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { type Container, Group, Picture } from '../../engine/display';
import { clearTimer, setTimer } from '../../engine/ticker';
import { removeTweens, sized, type Tween, tween } from '../../engine/tween';
import { CONFIG } from '../CONFIG';
import type { UserModel } from '../model/UserModel';
import { Director } from '../screens/Director';

/** Where a hint points: its place, the side its arrow is on, and how far along that side. */
export interface HintPlace {
  pos: readonly [x: number, y: number];
  dir: 'left' | 'right' | 'top' | 'down';
  /**
   * Counts from the label's left edge, for 'top' and 'down'; left out, the arrow is centred. At
   * the sides it isn't read.
   */
  offset?: number;
}

const HEIGHT = 39;
/** Width and height of an arrow that points up or down. */
const ARROW = [24, 18] as const;
const SWAY = 5;
const STEP = 400;
const REST = 2000;
const SHOWN = 10_000;
const WON_SHOWN = 15_000;
/** A warhead was won. */
export const WON_WARHEAD = 55;
/** What each hint says: the number of its lettering, and its width. */
const LETTERINGS: Readonly<Record<number, readonly [picture: number, width: number]>> = {
  1: [22, 215],
  2: [21, 259],
  3: [4, 238],
  5: [7, 189],
  51: [14, 214],
  52: [1, 213],
  53: [2, 168],
  54: [16, 292],
  [WON_WARHEAD]: [24, 224],
  100: [2, 168],
  103: [23, 286],
  105: [17, 227],
};
const GUN_FOR_WARHEADS = 36;

const owns = (...items: number[]): boolean => items.some((id) => CONFIG.getPropNum(id) > 0);
const inHall = (player: UserModel): number => {
  // Gun and coins matter only with hasWar, the gun before the coins. In the other cases chance
  // decides, and about half the time there is no hint.
  if (CONFIG.hasWar()) {
    if (player.getMaxGunID() >= GUN_FOR_WARHEADS) return 100;
    if (player.getCoins() <= 0) return 103;
  }
  return Math.random() > 0.5 ? 105 : 0;
};

/** A small label with an arrow that points at a button for some seconds and never takes a touch. There is one. */
export class WeakGuideTips extends Group {
  static instance?: WeakGuideTips;
  private readonly fontBmp = this.addChild(new Picture());
  private readonly arrowBmp = this.addChild(new Picture());
  private timer = -1;

  private constructor() {
    super();
    this.eventMode = 'none';
    this.interactiveChildren = false;
  }

  static showGuide(type: number, { pos, dir, offset }: HintPlace, parent?: Container | null): void {
    WeakGuideTips.instance ??= new WeakGuideTips();
    const hint = WeakGuideTips.instance;
    // Index 0 puts the hint behind the parent's other children.
    (parent ?? Director.getUILayer()).addChildAt(hint, 0);
    hint.show(type, pos, dir, offset);
  }
  static clearWeakGuide(): void {
    WeakGuideTips.instance?.hide();
  }
  /** Which hint fits where the player is and what the bag holds; 0 for none. */
  static getIndex(player: UserModel): number {
    const room = player.getRoomType();
    if (room === Room.HALL) return inHall(player);
    // Order matters: the hints that depend on single rooms come before 51 and 52, which fit ROOM1
    // to ROOM6 alike.
    if (room === Room.ROOM1 && owns(60001)) return 1;
    if (room === Room.ROOM2 && CONFIG.hasLZ()) return 2;
    if (room === Room.ROOM3 && owns(60003)) return 3;
    if (room >= Room.ROOM1 && room <= Room.ROOM6) return CONFIG.hasWar() ? 51 : 52;
    if (room === 3000) return owns(60029) ? 5 : owns(50003, 50002, 50005) ? 53 : 54;
    if (room >= 3001 && room <= 3003) return owns(50008, 50004) ? 53 : 54;
    return 0;
  }

  show(type: number, [x, y]: HintPlace['pos'], dir: HintPlace['dir'], offset?: number): void {
    // The hint already hangs in its parent by now, so it must stay there while the old timer and
    // tween go.
    this.hide(false);
    const lettering = LETTERINGS[type];
    if (!lettering) return;
    const [picture, wide] = lettering;
    const { fontBmp, arrowBmp } = this;
    const width = wide + 10;
    fontBmp.key = `gt_font${picture}_png`;
    Object.assign(fontBmp, { width, height: HEIGHT });
    arrowBmp.key = `gt_${dir === 'down' ? 'bottum' : dir}_png`;
    const aside = dir === 'left' || dir === 'right';
    const [long, high] = aside ? [ARROW[1], ARROW[0]] : ARROW;
    // A tween that was cut short may have left the scale below 1.
    this.scale.set(1);
    this.position.set(x, y);
    const middle = offset ?? (width - long) / 2;
    if (aside) {
      // The pivot is the arrow's outer edge, so that this edge touches pos. For type 1 the width
      // is 225: 'left' puts arrow and pivot at x -18, 'right' puts the arrow at 225 and the pivot
      // at 243.
      arrowBmp.position.set(dir === 'left' ? -long : width, (HEIGHT - high) / 2);
      this.pivot.set(dir === 'left' ? -long : width + long, HEIGHT / 2);
    } else {
      arrowBmp.position.set(middle, dir === 'top' ? -high : HEIGHT);
      this.pivot.set(middle, dir === 'top' ? -high : HEIGHT);
    }
    if (aside) this.sway(x, dir === 'left' ? -SWAY : SWAY);
    else this.pulse();
    this.timer = setTimer(() => this.hide(), type === WON_WARHEAD ? WON_SHOWN : SHOWN);
  }
  private moves(): Tween<WeakGuideTips> {
    return tween<WeakGuideTips>(this, { loop: true });
  }
  private sway(x: number, by: number): void {
    const there = { x: x + by };
    const back = { x: x - by };
    // Four steps of 400 and a rest of 2000 make a round of 3600. Both ends are reckoned from the x
    // given, not from the current one, so the hint doesn't drift.
    this.moves().to(there, STEP).to(back, STEP).to(there, STEP).to(back, STEP).wait(REST);
  }
  private pulse(): void {
    const small = sized(0.95);
    const full = sized(1);
    this.moves().to(small, STEP).to(full, STEP).to(small, STEP).to(full, STEP).wait(REST);
  }
  hide(leaves = true): void {
    clearTimer(this.timer);
    this.timer = -1;
    removeTweens(this);
    if (leaves) this.removeFromParent();
  }
  /**
   * Only hides, without the inherited destroy: the static instance is used again by the next
   * showGuide, even if a parent was destroyed with its children.
   */
  override destroy(): void {
    this.hide();
  }
}
