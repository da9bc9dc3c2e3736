// The emblems that stand in the great show of resonance, in the light of their stars.

import { KINDS, seal } from '../../armatures/parts/resonance.mjs';
import { tones } from '../base/palette.mjs';
import { centred, placed } from '../base/solid.mjs';
import { resonance } from './equipment.mjs';

const emblem = (kind) =>
  centred(168, (ctx) =>
    placed(ctx, 0, 0, 0, 1.3, () => {
      seal(ctx, kind);
      KINDS[kind].sign(ctx);
    }),
  );

export const pictures = {
  zq_gmup_hong: emblem(0),
  zq_gmup_lan: emblem(1),
  zq_gmup_zi: emblem(2),
  zq_gmup_hongsrat: resonance(tones.red, '#FF8A6C'),
  zq_gmup_lanstar: resonance(tones.sky, '#5CC4FF'),
  zq_gmup_zistar: resonance(tones.violet, '#C58CFF'),
};
