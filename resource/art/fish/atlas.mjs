// The most common fish share two sheets, so that a room need not load them one by one.
import { seahorse } from '../creatures/beasts.mjs';
import { padFish, phoneFish } from '../creatures/toys.mjs';
import { TURTLES, turtle } from '../creatures/turtle.mjs';
import { swim } from './clips.mjs';
import { GOLDEN, species } from './common.mjs';

/**
 * `hits` is x, y, width and height measured from the middle of the frame, and the fish is drawn
 * around the middle of that area. For fish5 this is (15, -10), which in a frame of 270 by 160 is
 * the point (150, 70). The figure is scaled until it covers the area both ways, so changing `hits`
 * also changes the size of the picture, while `size` only gives it room. Small fish set `rate` to
 * 12 in place of the usual 9. Turtles need a wrapper because their colours come before the phase.
 */
export const sheets = {
  fishAtlas0: {
    clips: {
      fish5: swim(species('dolphin'), { hits: [-90, -30, 210, 40], size: [270, 160] }),
      fish6: swim(species('swordfish'), { hits: [-70, -10, 130, 30], size: [160, 110] }),
      fish7: swim((phase) => seahorse(phase), { hits: [-10, -70, 80, 150], size: [190, 180] }),
      fish8: swim((phase) => turtle(TURTLES.blue, phase), { hits: [-80, -60, 130, 70], size: [180, 180] }),
      fish9: swim(species('grouper'), { hits: [-50, -50, 110, 80], size: [140, 120] }),
      fish10: swim(species('bream'), { hits: [-30, -40, 80, 60], size: [130, 90], rate: 12 }),
      fish11: swim(species('rainbow'), { hits: [-60, -40, 130, 50], size: [160, 110] }),
      fish12: swim(species('mint'), { hits: [-25, -35, 70, 55], size: [110, 90], rate: 12 }),
      fish13: swim(species('violet'), { hits: [-35, -30, 70, 55], size: [90, 70], rate: 12 }),
      fish14: swim(species('ember'), { hits: [-40, -30, 90, 50], size: [130, 70], rate: 12 }),
      fish15: swim(species('koi'), { hits: [-55, -35, 110, 70], size: [130, 90] }),
      huafeiyu: swim(phoneFish, { hits: [-62, -62, 126, 128], size: [200, 200], rate: 12, glow: GOLDEN }),
    },
  },
  fishAtlas1: {
    clips: {
      fish1: swim(species('violetSail'), { hits: [-120, -35, 300, 40], size: [390, 260] }),
      fish2: swim(species('tigerShark'), { hits: [-120, -35, 240, 50], size: [270, 240] }),
      fish3: swim(species('tuna'), { hits: [-90, -30, 190, 40], size: [220, 150] }),
      fish4: swim(species('puffer'), { hits: [-45, -45, 90, 80], size: [110, 110] }),
      gamefish: swim(padFish, { hits: [-80, -80, 150, 150], size: [300, 200], glow: GOLDEN }),
    },
  },
};
