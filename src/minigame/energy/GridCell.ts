import { DBFactory } from '../../core/armature/DBFactory';
import { ALL, gold } from '../../core/kit';
import { moved, type Script, type Wait } from '../../core/motion/script';
import type { Armature } from '../../engine/armature/Armature';
import { Picture } from '../../engine/display';
import { crop } from '../../engine/looks';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';

/** What landed: its kind, its value, and its cell. */
export type Entry = readonly [kind: number, value: number, cell: number];

const SIZE = { width: 134, height: 112 };
/** The reels run through three places: above, in sight, below. */
const PLACE = 112;
const STEPS = 9;
const STEP = 1000 / 6;
/** How often its value changes before it stays, how long each is read, and how far it comes up. */
const [ROLLS, READ, RISE] = [9, 1000 / 3, 14];
/** The great signs have light of their own. */
const HORSE = 5;
const LIGHTS: Readonly<Record<number, string>> = { 5: 'elsztw_kuang_3', 6: 'elsztw_kuang_2', 7: 'elsztw_kuang_1' };

const any = (): number => Math.floor(Math.random() * 8);
const signOf = (kind: number, isFast = false): string =>
  kind ? `enzssd_els${9 + kind}${isFast && kind >= HORSE ? '_2' : ''}_png` : '';
/** 12345 reads 1.2345万. */
export const pointsOf = (value: number): string => (value >= 10_000 ? `${value / 10_000}万` : value ? `${value}` : '');

const GridCellSkin = group({ ...SIZE, middle: true }).with({
  icon: picture('', ALL),
  desc: gold('', { centerX: 0, bottom: 12, size: 24 }),
});

/** One cell of the board: its reel spins, and what lands keeps its value. */
export class GridCell extends skinned(GridCellSkin) {
  entry?: Entry;
  private readonly reels = [new Picture(), new Picture()];
  private light?: Armature;
  private steps = 0;
  private ends = 0;

  constructor() {
    super();
    this.eventMode = 'none';
    for (const reel of this.reels) this.addChildAt(Object.assign(reel, { visible: false }), 0);
  }
  get kind(): number {
    return this.entry?.[0] ?? 0;
  }
  get value(): number {
    return this.entry?.[1] ?? 0;
  }

  /** Where the reels stand, in places they have passed. */
  get turned(): number {
    return this.steps;
  }
  set turned(to: number) {
    const [front, back] = this.reels;
    for (let step = Math.floor(this.steps) + 1; step <= to; step++) {
      if (step % 3 === 1) front.key = signOf(step === 7 ? this.ends : any(), true);
      if (step % 3 === 2) back.key = signOf(any(), true);
    }
    this.steps = to;
    const at = (from: number): number => {
      const way = (to + from) % 3;
      return way < 2 ? (way - 1) * PLACE : -PLACE;
    };
    front.y = to >= STEPS ? 0 : at(1);
    back.y = to >= STEPS ? -PLACE : at(0);
  }
  /** Spins until the entry stands there; without one it stays empty. */
  spin(entry: Entry | undefined, pace: number): Wait {
    return (go) => {
      const [front, back] = this.reels;
      this.ends = entry?.[0] ?? 0;
      this.steps = 0;
      front.key = signOf(entry ? any() : 0, true);
      back.key = '';
      front.visible = back.visible = true;
      crop(this, { x: 0, y: 0, ...SIZE });
      return moved(tween<GridCell>(this).to({ turned: STEPS }, STEPS * STEP * pace))(() => {
        front.visible = back.visible = false;
        crop(this);
        if (entry) this.land(entry);
        go();
      });
    };
  }
  /** The great signs show their value once they have gathered it. */
  land(entry: Entry, isLit = true): void {
    const [kind, value] = entry;
    this.entry = entry;
    this.icon.key = signOf(kind);
    this.desc.text = pointsOf(value);
    this.desc.visible = kind < HORSE;
    if (isLit && kind) this.shine();
  }
  shine(): void {
    this.light ??= this.addChildAt(DBFactory.instance.creatArmature('bk_Light', 'bk_Light', 'bk_Light'), 0);
    this.light.position.set(SIZE.width / 2, SIZE.height / 2);
    this.light.play(LIGHTS[this.kind] ?? 'elsztw_kuang_putong', 0);
  }
  /** The light stays, and stands still. */
  dim(): void {
    this.light?.stop();
  }
  /** It is worth one of the two: they run through before its own value stays. */
  *roll(lowest: number, highest: number): Script {
    const { desc } = this;
    desc.visible = true;
    for (let i = 0; i < ROLLS; i++) {
      desc.text = pointsOf(Math.random() < 0.5 ? lowest : highest);
      const runs = tween(desc)
        .set({ pivotY: -RISE, alpha: 0 })
        .to({ pivotY: 0, alpha: 1 }, READ / 2, ease.sineOut);
      yield moved(runs.to({ pivotY: RISE, alpha: 0 }, READ / 2, ease.sineIn));
    }
    Object.assign(desc, { text: pointsOf(this.value), pivotY: 0, alpha: 1 });
  }
  /** Swells, and its sign goes out over the board like a ring on the water. */
  pulse(): Wait {
    const echo = this.addChild(new Picture(this.icon.key));
    Object.assign(echo, { ...SIZE, middle: true, x: SIZE.width / 2, y: SIZE.height / 2 });
    this.parent?.addChild(this);
    tween<Picture>(echo)
      .wait(100)
      .to({ alpha: 0, ...sized(2) }, 1000, ease.sineOut)
      .call(() => echo.destroy());
    const up = sized(1.18);
    return moved(tween<GridCell>(this).to(up, 200, ease.backOut).to(sized(1), 200));
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this);
    if (this.light) DBFactory.instance.destory(this.light);
    super.destroy({ children: true });
  }
}
