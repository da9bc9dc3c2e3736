import { SoundMgr } from '../../core/sound/SoundMgr';
import { MathUtils } from '../../core/util/MathUtils';
import { Clip } from '../../engine/clip';
import { type Container, Group, Picture, type PointData } from '../../engine/display';
import { removeTweens, tween } from '../../engine/tween';

/** What falls: its clip, how many hits it takes, what it is worth, and where a bullet hits it. */
export const KINDS = [
  { art: 'stg_coin', half: 120, scale: 0.7, hits: 1, worth: 2, area: [-25, -25, 48, 48], end: 'xiaojizhong' },
  { art: 'stg_coin', half: 120, scale: 1, hits: 2, worth: 6, area: [-23, -23, 48, 48], end: 'dajinzhong' },
  { art: 'stg_box', half: 160, scale: 1, hits: 4, worth: 40, area: [-60, -45, 125, 100], end: 'daji' },
  { art: 'stg_lei', half: 150, scale: 1, hits: 1, worth: -10, area: [-50, -40, 85, 95], end: 'baozha' },
] as const;
const [COIN, BOMB] = [0, 3];
/** Its life by the hits that are left. */
const BARS: Readonly<Record<number, readonly number[]>> = { 1: [5, 3, 1], 2: [5, 4, 3, 2, 1] };
/** Pixels in a sixtieth of a second, by the seconds that are left. */
const SPEEDS: readonly [above: number, speeds: readonly number[]][] = [
  [30, [2.3, 2.6, 2.8]],
  [25, [2.6, 3.3, 3.8]],
  [15, [3.3, 3.8, 4.3]],
  [Number.NEGATIVE_INFINITY, [4.6, 4.8, 5.3]],
];

/** Something that falls past the gun. */
export class Target extends Group {
  /** It has been shot down. */
  isDead = false;
  /** Its last show is over. */
  isGone = false;
  private readonly look;
  private readonly clip: Clip;
  private readonly speeds = SPEEDS.map(([, speeds]) => MathUtils.getRandomElement([...speeds]) ?? speeds[0]);
  private readonly bar?: Picture;
  private hits: number;

  constructor(private readonly kind: number) {
    super();
    this.eventMode = 'none';
    this.look = KINDS[kind];
    this.hits = this.look.hits;
    this.clip = this.addChild(new Clip(this.look.art));
    this.clip.pivot.set(this.look.half, this.look.half);
    this.clip.scale.set(this.look.scale);
    this.clip.play('chixu', -1);
    if (!BARS[kind]) return;
    this.bar = this.addChild(new Picture('stg_blood1_png'));
    this.bar.middle = true;
    this.bar.position.set(0, kind === 1 ? 50 : 62);
    this.bar.scale.set(kind === 1 ? 0.7 : 1.3, 0.8);
  }
  fall(frames: number, secondsLeft: number): void {
    if (!this.isDead) this.y += frames * this.speeds[SPEEDS.findIndex(([above]) => secondsLeft > above)];
  }
  isHitBy({ x, y }: PointData): boolean {
    const [left, top, width, height] = this.look.area;
    const [dx, dy] = [x - this.x - left, y - this.y - top];
    return !this.isDead && dx >= 0 && dy >= 0 && dx < width && dy < height;
  }
  /** Takes a hit; the answer is what it brings. */
  hit(): number {
    this.hits--;
    if (this.bar) this.bar.key = `stg_blood${BARS[this.kind][this.hits]}_png`;
    removeTweens(this.clip);
    tween<Container>(this.clip).to({ y: 20 }, 20).to({ y: -20 }, 20).to({ y: 0 }, 20);
    const { worth, end } = this.look;
    if (this.hits > 0) {
      SoundMgr.playSound('s_suc');
      return 0;
    }
    this.isDead = true;
    if (this.bar) this.bar.visible = false;
    SoundMgr.playSound(this.kind === BOMB ? 's_bao' : this.kind === COIN ? 's_suc' : 's_suc1');
    this.clip.play(end, 1, () => {
      this.isGone = true;
    });
    return worth;
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.clip);
    super.destroy({ children: true });
  }
}
