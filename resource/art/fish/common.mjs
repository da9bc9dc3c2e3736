// The fish of the ordinary rooms. Sizes are those of the frames, the middle is where the fish is.

import { CROCODILES, crocodile, TOADS, toad } from '../creatures/beasts.mjs';
import { fish } from '../creatures/fish.mjs';
import { lobster } from '../creatures/lobster.mjs';
import { batRay, RAYS } from '../creatures/ray.mjs';
import { SHOALS } from '../creatures/shoals.mjs';
import { FISH } from '../creatures/species.mjs';
import { TURTLES, turtle } from '../creatures/turtle.mjs';
import { VARIANTS } from '../creatures/variants.mjs';
import { alone, swim } from './clips.mjs';

/**
 * Shared with the atlas, where two clips glow in the same colour.
 */
export const GOLDEN = '#FFE684';
export const SILVERY = '#D8EEFF';

/**
 * Gives a function of the phase, as `swim` expects. The name is looked up anew at each call, in
 * FISH first, then SHOALS, then VARIANTS, so a name found in an earlier table hides the same one
 * in a later. A misspelt name is not noticed while the sheets are built, only when the fish is
 * asked for its parts.
 */
export const species = (name) => (phase) => fish(FISH[name] ?? SHOALS[name] ?? VARIANTS[name], phase);
/**
 * Spread into the options of a clip. What is written after the spread overrules it, so further
 * options such as `rate: 12` can follow.
 */
const golden = { glow: GOLDEN, frames: 10 };
const silver = { glow: SILVERY, frames: 10 };

/**
 * `hits` decides how large a fish appears, since its figure is scaled to cover that area; `size`
 * is just the frame around it and has to leave room for fins and glow. The clownfish thus serves
 * twice, for an area of 40 by 20 and for one of 120 by 70. The area need not lie in the middle:
 * for `tChanChu` its middle is (-2.5, 2.5), so in a frame of 230 by 150 the toad is drawn around
 * (112.5, 77.5). `alone` turns each key into a sheet and a clip of the same name.
 */
export const sheets = alone({
  tXiaoChouYu: swim(species('clownfish'), { hits: [-20, -10, 40, 20], size: [50, 40], rate: 12 }),
  tHuDieYu: swim(species('butterflyfish'), { hits: [-23, -31, 62, 50], size: [100, 90], rate: 12 }),
  tCaiHongYu: swim(species('rainbow'), { hits: [-30, -20, 70, 30], size: [100, 60], rate: 12 }),
  tLanDieYu: swim(species('tang'), { hits: [-30, -10, 60, 25], size: [80, 50], rate: 12 }),
  tReDaiYu: swim(species('angel'), { hits: [-15, -15, 50, 50], size: [80, 100], rate: 12 }),
  tDengLongYu: swim(species('lanternfish'), { hits: [-30, -30, 70, 50], size: [110, 80] }),
  tBanYu: swim(species('spotted'), { hits: [-25, -15, 60, 30], size: [80, 50], rate: 12 }),
  tHeTun: swim(species('puffer'), { hits: [-35, -45, 120, 90], size: [200, 140] }),
  tWuGui: swim((phase) => turtle(TURTLES.green, phase), { hits: [-60, -50, 110, 100], size: [150, 120] }),
  tChanChu: swim((phase) => toad(phase), { hits: [-65, -60, 125, 125], size: [230, 150] }),
  tJianYu: swim(species('swordfish'), { hits: [-70, -25, 150, 50], size: [180, 120] }),
  tBianFuYu: swim((phase) => batRay(phase), { hits: [-65, -75, 135, 150], size: [200, 170] }),
  tShaYu: swim(species('shark'), { hits: [-90, -40, 220, 60], size: [290, 220] }),
  tYinSha: swim(species('silverShark'), { hits: [-200, -45, 430, 80], size: [550, 420], ...silver }),
  tYinChiJuSha: swim(species('silverMegalodon'), { hits: [-90, -40, 260, 80], size: [400, 250], ...silver }),
  tJinHuDieYu: swim(species('goldenButterfly'), { hits: [-15, -30, 47, 60], size: [90, 80], ...golden, rate: 12 }),
  tJinBanYu: swim(species('goldenSpotted'), { hits: [-20, -15, 60, 30], size: [100, 70], ...golden, rate: 12 }),
  tJinChanChu: swim((phase) => toad(phase, TOADS.golden), { hits: [-70, -70, 140, 140], size: [270, 180], ...golden }),
  tJinHeTun: swim(species('goldenPuffer'), { hits: [-50, -50, 130, 90], size: [190, 170], ...golden }),
  tJinWuGui: swim((phase) => turtle(TURTLES.golden, phase), {
    hits: [-90, -70, 160, 120],
    size: [220, 190],
    ...golden,
  }),
  tJinBianFuYu: swim((phase) => batRay(phase, RAYS.golden), {
    hits: [-115, -120, 225, 240],
    size: [330, 280],
    ...golden,
  }),
  tJinSha: swim(species('goldenShark'), { hits: [-200, -45, 430, 80], size: [550, 420], ...golden }),
  tJinJuChiSha: swim(species('megalodon'), { hits: [-120, -55, 310, 90], size: [450, 320], ...golden }),
  zqfish_xiaochouyu: swim(species('clownfish'), { hits: [-50, -35, 120, 70], size: [160, 110], rate: 12 }),
  zqfish_jinyu: swim(species('goldfish'), { hits: [-55, -50, 110, 80], size: [130, 130], rate: 12 }),
  zqfish_hetun: swim(species('redPuffer'), { hits: [-50, -50, 120, 120], size: [170, 160] }),
  zqfish_longxia: swim(lobster, { hits: [-50, -50, 120, 80], size: [160, 140] }),
  zqfish_yaoyu: swim((phase) => batRay(phase), { hits: [-90, -90, 190, 180], size: [240, 200] }),
  zqfish_yinsha: swim(species('silverMegalodon'), { hits: [-180, -70, 380, 140], size: [480, 360], ...silver }),
  zqfish_jinsha: swim(species('megalodon'), { hits: [-180, -70, 380, 140], size: [480, 360], ...golden }),
  zqfish_bsjy: swim((phase) => crocodile(phase, CROCODILES.jewel), {
    hits: [-200, -40, 400, 80],
    size: [460, 140],
    glow: '#B8FFD0',
    frames: 10,
  }),
  jianyu: swim(species('arrow'), { hits: [-32, -12, 64, 24], size: [80, 40], rate: 12 }),
});
