// What counts over the pond while everybody looks on: the sea god's cards, and the star sword's steps.
import { blow, later, sine } from '../../../tools/pack/armature/moves.mjs';
import { tones } from '../../art/base/palette.mjs';
import { fallingSword } from '../../art/games/ladder.mjs';
import { plateOf } from '../../art/games/plate.mjs';
import { trident } from '../../art/looks/motifs.mjs';
import { ending, LOOP, RANKS } from '../parts/endings.mjs';

const { gold, silver, sky, teal } = tones;
/**
 * A slice and not the element itself, since `wins` takes a list.
 */
const PLAIN = RANKS.slice(0, 1);

/** Two weapons cross behind the plate: they fall from above, one after the other. */
const crossed = (draw, { plate, lean, at: [x, y], size }) => {
  // The value is the side: it mirrors place, lean, scale and entry, so one set of numbers does for
  // both. The order counts too: the right weapon starts at 0.26 and lands at 0.46, the left at 0.4
  // and 0.6, and the stage is shaken at 0.26 + 0.34 = 0.6, with the second landing.
  const weapons = { weaponRight: 1, weaponLeft: -1 };
  const entries = Object.entries(weapons);
  const land = 0.26;
  return ending({
    low: 0,
    plate: plateOf(plate),
    emblem: { at: [0, -40] },
    behind: {
      bones: Object.fromEntries(
        entries.map(([name, side]) => [
          name,
          { parent: 'emblem', at: [side * x, y], turn: side * lean, scale: [side * size, size] },
        ]),
      ),
      slots: Object.fromEntries(entries.map(([name]) => [name, { draw, detail: 0.9 }])),
    },
    land,
    enter: [
      { frame: { size: [0, 0, 0.18, 1.12, 'out', land, 1] } },
      entries.map(([name, side], i) =>
        later(land + i * 0.14, {
          [name]: { y: [0, -420, 0.2, 0, 'in'], turn: [0, side * -30, 0.2, 0, 'in', 0.28, side * 5, 0.4, 0] },
        }),
      ),
      later(land + 0.34, { stage: { y: blow(7, 0.14, 0.08) } }),
    ],
    stir: [entries.map(([name, side]) => ({ [name]: { turn: sine(side * 2, LOOP) } }))],
    energy: true,
    coins: 6,
    wins: PLAIN,
  });
};

/**
 * The right trident stands at 98 with a lean of 50, the left at -98 with -50 and a mirrored width.
 */
const hwkp_kuang = crossed((ctx) => trident(ctx, gold, 1), {
  plate: {
    metal: gold,
    body: ['#6AE8E0', '#1488A8', '#0A3C78'],
    field: ['#04203E', '#0C4A6C', '#083250'],
    light: '#8CF4FF',
    jewel: teal,
  },
  lean: 50,
  at: [98, -38],
  size: 2.5,
});
/**
 * Turns the falling sword upside down before it is drawn.
 */
const risingSword = (ctx) => {
  ctx.scale(1, -1);
  fallingSword(ctx);
};
/**
 * These stand closer together than the tridents, at 52 either side, and are drawn smaller.
 */
const luckydb_bjjc = crossed(risingSword, {
  plate: {
    metal: silver,
    body: ['#9CB4FF', '#3C50D8', '#20207A'],
    field: ['#0A0A3C', '#20207A', '#14145A'],
    light: '#B4C8FF',
    jewel: sky,
  },
  lean: 48,
  at: [52, -34],
  size: 1.8,
});

export const armatures = { hwkp_kuang, luckydb_bjjc };
