// Wings that grow behind a turret, and their fragments.
import { SIDES } from '../../armatures/parts/barrels.mjs';
import { tones } from '../base/palette.mjs';
import { placed } from '../base/solid.mjs';
import { cabochon, METALS } from '../guns/metal.mjs';
import { item, pieceOf } from './item.mjs';

/** Number after 80000: what the wing is made of, its two metals, and the jewel between. */
export const WINGS = {
  1: ['feathers', 'silver', 'ice', 'navy'],
  2: ['feathers', 'pearl', 'gold', 'ruby'],
  3: ['bat', 'violet', 'rose', 'gold'],
  4: ['fins', 'ice', 'silver', 'violet'],
  5: ['petals', 'rose', 'pearl', 'gold'],
  6: ['flames', 'flame', 'gold', 'ruby'],
  7: ['shards', 'ice', 'frost', 'gold'],
  8: ['feathers', 'jade', 'gold', 'ruby'],
  9: ['clouds', 'gold', 'ruby', 'jade'],
  10: ['bat', 'night', 'ruby', 'flame'],
  11: ['claws', 'wood', 'pearl', 'jade'],
  12: ['blades', 'steel', 'ice', 'ruby'],
  13: ['petals', 'violet', 'ice', 'gold'],
  14: ['fins', 'jade', 'gold', 'navy'],
  15: ['flames', 'jade', 'ice', 'gold'],
  16: ['clouds', 'silver', 'rose', 'violet'],
  17: ['feathers', 'gold', 'flame', 'navy'],
  18: ['shards', 'violet', 'rose', 'ice'],
  19: ['plates', 'steel', 'navy', 'ice'],
  20: ['blades', 'gold', 'ruby', 'navy'],
  21: ['bat', 'ruby', 'gold', 'night'],
  22: ['feathers', 'ice', 'violet', 'gold'],
  23: ['flames', 'ruby', 'gold', 'jade'],
  24: ['petals', 'gold', 'pearl', 'rose'],
  25: ['fins', 'violet', 'gold', 'ice'],
  26: ['shards', 'gold', 'pearl', 'ruby'],
  27: ['feathers', 'night', 'violet', 'gold'],
  28: ['clouds', 'ice', 'pearl', 'gold'],
  29: ['blades', 'violet', 'silver', 'jade'],
  30: ['flames', 'gold', 'pearl', 'violet'],
  31: ['feathers', 'rose', 'gold', 'jade'],
  32: ['bat', 'gold', 'flame', 'ice'],
};

/**
 * Takes one row of WINGS and returns a painter, so nothing is drawn until that painter gets a
 * context. Row 7, for example, draws SIDES.shards in ice and frost with a gold cabochon.
 */
const pair =
  ([kind, main, inner, jewel]) =>
  (c) => {
    // A horizontal scale of -0.4 mirrors the same drawing for the left side, so each kind needs
    // just one wing.
    for (const side of [-1, 1]) placed(c, side * 2, 10, 0, [side * 0.4, 0.4], () => SIDES[kind](c, main, inner));
    // The jewel comes last because it has to cover the place where the two wings meet.
    placed(c, 0, 10, 0, 0.62, () => cabochon(c, { x: 0, y: 0, r: 9, color: METALS[jewel].body, metal: main }));
  };

const CHEAP = [1, 2, 3];
export const pictures = Object.fromEntries(
  Object.entries(WINGS).flatMap(([number, look]) => {
    // Object keys are strings, and without Number the plus would join text: 80000 + '7' gives
    // '800007' instead of 80007. The fragment of that wing becomes 85007.
    const id = 80000 + Number(number);
    // CHEAP is asked first, so 1 to 3 are sky, 4 to 16 violet and 17 to 32 orange.
    const tone = CHEAP.includes(Number(number)) ? tones.sky : Number(number) > 16 ? tones.orange : tones.violet;
    return [
      [`goodsicon_${id}`, item(pair(look))],
      [`goodsicon_${id + 5000}`, item(pieceOf(pair(look), tone))],
    ];
  }),
);
