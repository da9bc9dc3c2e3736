import { TweenTools } from '../../core/effects/TweenTools';
import { type Container, Group, Picture } from '../../engine/display';

const COMMON = 'gunbg_gb1_png';
/** The base hangs this far above its own point, the rings a little lower. */
const BASE = 20;
const TURN = 4000;
const PULSE = 500;

/** A turret's base, with the rings that show which skills run. */
export class GunZuoUI extends Group {
  private readonly circle: Picture;
  private readonly plate: Picture;
  private readonly rage: Picture;
  private readonly clone: Picture;

  /** The seat as it shows, and the key of the base. */
  constructor(seat: number, key: string) {
    super();
    this.eventMode = 'none';
    const above = seat > 1;
    const add = (): Picture => {
      const picture = this.addChild(new Picture());
      picture.middle = true;
      picture.y = above ? BASE : -BASE;
      return picture;
    };
    this.circle = add();
    this.plate = add();
    this.rage = add();
    this.clone = add();
    if (above) this.plate.angle = 180;
    this.changeSkin(key);
  }
  changeSkin(key: string): void {
    this.plate.key = key || COMMON;
  }

  /** Lock and clone share the magic circle: it goes with whichever ends first. */
  setLockedEffect(on: boolean): void {
    this.show(on, this.circle, 'ef_fazhen_png', (ring) => TweenTools.rotationLoop(ring, TURN));
  }
  setRageEffect(on: boolean): void {
    this.show(on, this.rage, 'ef_rage_png', (ring) => TweenTools.rotationLoop(ring, TURN, -1));
  }
  setCloneEffect(on: boolean): void {
    this.setLockedEffect(on);
    this.show(on, this.clone, 'ef_clone_png', (ring) => TweenTools.showOutAndInAndScale(ring, PULSE));
  }

  override destroy(): void {
    if (this.destroyed) return;
    for (const ring of [this.circle, this.rage, this.clone]) TweenTools.clearTween(ring);
    super.destroy({ children: true });
  }

  private show(on: boolean, ring: Picture, key: string, move: (ring: Container) => void): void {
    TweenTools.clearTween(ring);
    ring.visible = on;
    if (!on) return;
    ring.key = key;
    move(ring);
  }
}
