/*
 * Gives the beams of `LaserEffectBase` their looks. Four classes differ only in the sheet and
 * holding points they pass up, while the fifth draws with armatures and changes its animations
 * with a level. For that one the base still decides when to load, build and place the parts; the
 * overrides here only supply other answers.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { ResUtils } from '../../core/res/ResUtils';
import type { Armature } from '../../engine/armature/Armature';
import { type BeamLook, type BeamParts, type BeamRoom, LaserEffectBase } from './LaserEffectBase';

/** From the plainest to the strongest. */
const BEAMS: readonly BeamLook[] = [
  { sheet: 'sLaserKill_ball2', muzzle: [238, 238], line: 71, impact: [269.5, 269.5] },
  { sheet: 'sLaserKill_ball1', muzzle: [238, 238], line: 73, impact: [296.5, 296.5] },
  { sheet: 'sLaserKill_ball3', muzzle: [195, 167], line: 100, impact: [206, 206] },
  { sheet: 'sLaserKill_ball4', muzzle: [219, 169.5], line: 116, impact: [256, 256] },
];
/**
 * Taken by position, so moving a row in `BEAMS` gives a class another look.
 */
const [PLAIN, SHOCK, LASER, STRONGEST] = BEAMS;

/** Beams of seats in rage that own skill 14, 7 or 19; the last one grows with the rage level. */
export class SuperLaserEffect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, PLAIN);
  }
}
export class SuperLaser1Effect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, SHOCK);
  }
}
export class SuperLaser2Effect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, LASER);
  }
}
export class SuperLaser3Effect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, STRONGEST);
  }
}

export const CORE_BEAM = 'eff_nh_lazer';
/**
 * Reached at level 8, since 1 + 8 / 2 = 5.
 */
const STRONGEST_CORE = 5;
/** The beam that energy cores feed: every second one makes it stronger, up to the eighth. */
export class CoreLaserEffect extends LaserEffectBase {
  private strength = 1;
  private isLoaded = false;

  constructor(view: BeamRoom) {
    // Only `sheet` matters here: the points are read by the base's `initMovie`, which this class
    // replaces.
    super(view, { sheet: CORE_BEAM, muzzle: [0, 0], line: 0, impact: [0, 0] });
  }
  /**
   * Levels 2 and 3 give strength 2, level 7 gives 4, and 8 or more gives 5; level 0 leaves the
   * strength as it is. An unchanged strength returns early, so running animations are not started
   * again. Before the parts exist the strength is just kept, and `shine` reads it when the beam is
   * first hung.
   */
  setLevel(level: number): void {
    if (!level) return;
    const strength = Math.min(STRONGEST_CORE, 1 + Math.floor(level / 2));
    if (strength === this.strength) return;
    this.strength = strength;
    if (this.parts) this.shine(this.parts);
  }
  /**
   * The base looks for a clip named `line`, but this beam is made of armatures, so the callback of
   * `load` sets a flag instead. Until then `updatePos` keeps asking each frame and draws nothing.
   */
  protected override isThere(): boolean {
    return this.isLoaded;
  }
  protected override load(): void {
    ResUtils.loadDBRes(CORE_BEAM, () => {
      this.isLoaded = true;
    });
  }
  protected override initMovie(): BeamParts {
    const make = (): Armature => {
      const made = DBFactory.instance.creatArmature(CORE_BEAM, CORE_BEAM, CORE_BEAM);
      made.eventMode = 'none';
      return made;
    };
    return { muzzle: make(), line: make(), impact: make() };
  }
  protected override shine({ muzzle, line, impact }: BeamParts): void {
    muzzle.play(`pao${this.strength}`, 0);
    line.play(`main${this.strength}`, 0);
    impact.play(`bao${this.strength}`, 0);
  }
}
