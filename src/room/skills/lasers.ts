import { type BeamRoom, LaserEffectBase } from './LaserEffectBase';

/** Beams of seats in rage that own skill 14, 7 or 19; the last one grows with the rage level. */
export class SuperLaserEffect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, { sheet: 'sLaserKill_ball2', muzzle: [238, 238], line: 71, impact: [269.5, 269.5] });
  }
}
export class SuperLaser1Effect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, { sheet: 'sLaserKill_ball1', muzzle: [238, 238], line: 73, impact: [296.5, 296.5] });
  }
}
export class SuperLaser2Effect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, { sheet: 'sLaserKill_ball3', muzzle: [195, 167], line: 100, impact: [206, 206] });
  }
}
export class SuperLaser3Effect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, { sheet: 'sLaserKill_ball4', muzzle: [219, 169.5], line: 116, impact: [256, 256] });
  }
}

const THICKNESS = [0.4, 0.55, 0.7, 0.9, 1.1];
/** The beam that energy cores feed: every second one makes it stronger, up to the eighth. */
export class CoreLaserEffect extends LaserEffectBase {
  constructor(view: BeamRoom) {
    super(view, { sheet: 'sLaserKill_ball4', muzzle: [219, 169.5], line: 116, impact: [256, 256] });
  }
  setLevel(level: number): void {
    this.size = THICKNESS[Math.min(THICKNESS.length - 1, Math.floor(level / 2))];
  }
}
