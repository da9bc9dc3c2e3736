import { repeat } from './rewards';

/** Divine weapons that come down, season by season, from the thirteenth on; then they start anew. */
const WEAPONS = [91007, 91008, 91006, 91005];

export const descents = repeat(12, (place) => {
  const weapon = WEAPONS[place % WEAPONS.length];
  return { season: 13 + place, weapon, piece: weapon + 4000 };
});
export const STAR = 60063;
export const SCORE = 60064;
