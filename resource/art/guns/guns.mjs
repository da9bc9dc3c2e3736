import { dragonBarrel, dragonBase } from './dragon.mjs';
import { goldBarrel, goldBase } from './gold.mjs';
import { bronzeBarrel, bronzeBase, crystalBarrel, crystalBase, steelBarrel, steelBase } from './plain.mjs';

/** The guns by rank. `muzzle` is how far above the pivot the shot leaves. */
export const GUNS = [
  { name: 'bronze', base: bronzeBase, barrel: bronzeBarrel, muzzle: 86 },
  { name: 'steel', base: steelBase, barrel: steelBarrel, muzzle: 107 },
  { name: 'crystal', base: crystalBase, barrel: crystalBarrel, muzzle: 126 },
  { name: 'gold', base: goldBase, barrel: goldBarrel, muzzle: 104 },
  { name: 'dragon', base: dragonBase, barrel: dragonBarrel, muzzle: 120 },
];
