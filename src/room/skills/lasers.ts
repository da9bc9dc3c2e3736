import { type BeamLook, type BeamRoom, LaserEffectBase } from './LaserEffectBase';

/** From the plainest to the strongest. */
const BEAMS: readonly BeamLook[] = [
  { sheet: 'sLaserKill_ball2', muzzle: [238, 238], line: 71, impact: [269.5, 269.5] },
  { sheet: 'sLaserKill_ball1', muzzle: [238, 238], line: 73, impact: [296.5, 296.5] },
  { sheet: 'sLaserKill_ball3', muzzle: [195, 167], line: 100, impact: [206, 206] },
  { sheet: 'sLaserKill_ball4', muzzle: [219, 169.5], line: 116, impact: [256, 256] },
];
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

/** The fifth look is the strongest beam, thicker. */
const THICKNESS = [0.6, 0.7, 0.8, 0.85, 1.15];
/** The beam that energy cores feed: every second one makes it stronger, up to the eighth. */
export class CoreLaserEffect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, PLAIN);
  }
  setLevel(level: number): void {
    const step = Math.min(THICKNESS.length - 1, Math.floor(level / 2));
    this.size = THICKNESS[step];
    this.look = BEAMS[step] ?? STRONGEST;
  }
}
