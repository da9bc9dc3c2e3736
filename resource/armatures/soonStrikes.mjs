// One blow at one fish, by the weapon that strikes it. Four more have their place beside their spirits, in strikes.mjs.
import { blowOf } from './parts/weaponBlows.mjs';

/** By the resource: the weapon, and the light of those that are still to be forged and borrow one. */
const STRIKES = {
  sbkill_01: [91001],
  sbkill_03: [91002],
  sbkill_05: [91003],
  sbkill_07: [91004],
  sbkill_19: [91009],
  sbkill_21: [91001, '#1FC46C'],
  sbkill_23: [91004, '#FF3C84'],
  sbkill_25: [91007, '#8A4CFF'],
};

export const armatures = Object.fromEntries(
  Object.entries(STRIKES).map(([key, [weapon, light]]) => {
    const blow = blowOf(weapon, key, light && { light, heat: '#FFFFFF' });
    return [key, { light: '#FFFFFF', box: [-180, -180, 180, 180], ...blow }];
  }),
);
