// Fish in other dress: gold and silver for dear ones, and larger cousins.

import { area, outline, stroke } from '../base/figure.mjs';
import { lerp } from '../base/numbers.mjs';
import { curve } from '../base/points.mjs';
import { GOLD } from './details.mjs';
import { column, gills, underside } from './patterns.mjs';
import { SHOALS } from './shoals.mjs';
import { FISH, shark } from './species.mjs';

/**
 * Describes the body by flank stops, pairs of position and colour in rising order, where the
 * dolphin's colours name back, light and belly. White at 0.36 makes the bright band.
 */
const SILVER = {
  ink: '#26346E',
  body: '#C4D6F4',
  shade: '#9FA8EC',
  iris: '#FF5A7A',
  flank: [
    [0, '#7D93CC'],
    [0.2, '#B8CCF0'],
    [0.36, '#FFFFFF'],
    [0.46, '#E0EBFC'],
    [0.75, '#A9BCE6'],
    [1, '#F2F8FF'],
  ],
};
const GOLD_FINS = ['#FFF0A0', '#FFC93C', '#F59A0A'];
const SILVER_FINS = ['#F6FAFF', '#BCD0F4', '#7F95D0'];

/** The same fish in gold; its marks stay when they are part of its face. */
const gilded = (species, { tip = '#E8322E', marks, pattern } = {}) => ({
  ...species,
  colours: GOLD,
  finLook: { ...species.finLook, colours: GOLD_FINS, tip: species.finLook.tip ?? 0.18, tipColour: tip },
  marks,
  pattern,
});

/**
 * Works like gilded, with other colours. Marks and pattern are written even when the caller leaves
 * them out, and then undefined replaces the species' own, so a marking survives only if it is
 * passed in again. The species must have a finLook; a tip it sets there is kept, even 0, and 0.16
 * fills in just for a missing one. The copy is shallow: fins and outlines are still the species'
 * own objects, so changing them here would change both fish.
 */
const silvered = (species, { tip = '#5A8CFF', marks, pattern } = {}) => ({
  ...species,
  colours: SILVER,
  finLook: { ...species.finLook, colours: SILVER_FINS, tip: species.finLook.tip ?? 0.16, tipColour: tip },
  marks,
  pattern,
});

/**
 * Takes the colour first and returns a pattern, so that one belly shape serves several fish.
 */
const paleBelly = (colour) => (ctx, place) => underside(ctx, place, { v: 0.2, dip: -0.14, colour });
/**
 * Returns a function with the signature of marks, which also needs the line width; scarred and the
 * tiger shark call it in two steps for that reason.
 */
const breath = (colour) => (ctx, place, line) =>
  gills(ctx, place, { t: 0.42, count: 3, gap: 0.04, reach: 0.36 }, colour, line);

/** An ancient shark: a heavier jaw, longer teeth, a saw along its back and old scars. */
const megalodon = {
  ...shark,
  back: [
    [51, -6],
    [45, -17],
    [28, -25],
    [2, -23],
    [-20, -13],
    [-37, -4.5],
  ],
  belly: [
    [51, -6],
    [49, 8],
    [36, 20],
    [8, 21],
    [-18, 11],
    [-37, 4.5],
  ],
  fins: [
    ...shark.fins.slice(0, 1),
    ...[
      [-12, -15],
      [-18, -13],
      [-24, -10],
    ].map(([x, y]) => ({
      root: [
        [x, y],
        [x - 6, y + 2],
      ],
      edge: [
        [x, y],
        [x - 7, y - 8, 1],
        [x - 6, y + 2],
      ],
      rays: 2,
    })),
    ...shark.fins.slice(2),
  ],
  eye: { at: [31, -11], r: 5.2, lid: 0.34, frown: 0.5, look: [0.2, 0.14] },
  jaws: {
    upper: [
      [50, -1],
      [39, 1],
      [27, -1],
      [17, -5],
    ],
    lower: [
      [49.5, 4],
      [43, 15],
      [29, 15],
      [17, -5],
    ],
    teeth: 8,
    size: 5.4,
  },
};
/**
 * Draws the gills and then three scars, since a fish has room for a single marks function.
 */
const scarred = (gillColour, scar) => (ctx, place, line) => {
  breath(gillColour)(ctx, place, line);
  // Position, middle height and lean of each scar. The first runs from place(0.62, -0.72) to
  // place(0.67, -0.26); the last has a negative turn and leans the other way.
  for (const [t, v, turn] of [
    [0.62, -0.5, 0.05],
    [0.68, -0.42, 0.04],
    [0.8, -0.2, -0.04],
  ]) {
    stroke(ctx, [place(t, v - 0.22), place(t + turn, v + 0.24)], scar, line * 1.1);
  }
};
const tigerStripes = (colour) => (ctx, place) => {
  for (let i = 0; i < 5; i++) {
    // Stripes start 0.105 apart and shrink by 0.12 each time: the first begins at 0.48 in full
    // size, the fifth at 0.9 with size 0.52. Its furthest point is then 0.97, still below 1.
    const [t, size] = [0.48 + i * 0.105, 1 - i * 0.12];
    // The top edge is 0.065 wide, which leaves 0.04 between stripes. Only the depth follows size,
    // so the tip rises from 0.2 to about 0.1 while the top stays at -1.05.
    const stripe = [
      [t, -1.05, 1],
      [t + 0.045, -0.4 * size],
      [t + 0.02, 0.2 * size, 1],
      [t + 0.07, -0.4 * size],
      [t + 0.065, -1.05, 1],
    ];
    // place gets just the two body coordinates, so the corner flag is put back behind the point it
    // returns. Points without a flag carry undefined there.
    area(
      ctx,
      curve(
        stripe.map(([a, b, corner]) => [...place(a, b), corner]),
        true,
      ),
      colour,
    );
  }
};

/** A dolphin: smooth, bright-eyed, with a beak and a smile. */
const dolphin = {
  back: [
    [56, 2],
    [47, -1],
    [41, -10],
    [26, -17],
    [2, -18],
    [-20, -10],
    [-38, -3.5],
  ],
  belly: [
    [56, 2],
    [49, 6],
    [38, 10],
    [20, 15],
    [0, 14],
    [-18, 8],
    [-38, 3.5],
  ],
  colours: {
    ink: '#123A6E',
    back: '#2A78C0',
    body: '#4FA4E4',
    light: '#9FD8F8',
    belly: '#E8F9FF',
    shade: '#8FA4EC',
    iris: '#2A5AA8',
  },
  finLook: { colours: ['#6FBCEC', '#3F8ED0', '#2468A8'], notch: 0, rays: 4 },
  tail: {
    root: [
      [-36, -3],
      [-36, 3],
    ],
    edge: [
      [-36, -3],
      [-44, -13],
      [-58, -19, 1],
      [-50, -5],
      [-47, 1],
      [-50, 8],
      [-58, 19, 1],
      [-44, 12],
      [-36, 3],
    ],
    rays: 6,
  },
  fins: [
    {
      root: [
        [6, -17],
        [-12, -14],
      ],
      edge: [
        [6, -17],
        [-4, -28],
        [-20, -33, 1],
        [-16, -22],
        [-12, -14],
      ],
    },
  ],
  near: {
    root: [
      [16, 8],
      [5, 11],
    ],
    edge: [
      [16, 8],
      [10, 20],
      [-4, 29, 1],
      [-2, 18],
      [5, 11],
    ],
    flap: 0.2,
  },
  eye: { at: [31, -5], r: 5.4 },
  blush: [27, 4],
  pattern: (ctx, place) => underside(ctx, place, { v: 0.3, dip: -0.12, colour: '#F4FDFF' }),
  // The smile is given in the same fixed coordinates as the back and belly, not through place, so
  // it must be moved by hand if the beak changes. Its ink is fixed as well, and the golden
  // dolphin, which reuses this function, gets the same dark blue.
  marks(ctx, _place, line) {
    outline(
      ctx,
      curve([
        [56, 4],
        [46, 6.5],
        [36, 3.4],
      ]),
      '#123A6E',
      line * 1.1,
      false,
    );
  },
  sway: 9,
};

const violetSail = {
  ...FISH.swordfish,
  colours: {
    ink: '#3A0E5A',
    back: '#8A2AC8',
    body: '#C04CE8',
    light: '#F08AE0',
    belly: '#FFE0F4',
    shade: '#B08AE8',
    iris: '#2FB8D8',
  },
  finLook: { ...FISH.swordfish.finLook, colours: ['#FF7FA8', '#E04CC0', '#7A35D6'] },
  pattern: (ctx, place) => underside(ctx, place, { v: 0.15, dip: 0.05, colour: '#FFF0FA' }),
  // Replaces whatever marks the spread swordfish brings along. Six stripes start at -0.9, and
  // their lower ends climb from -0.1 to -0.5, so their length falls from 0.8 to 0.4.
  marks(ctx, place) {
    for (let i = 0; i < 6; i++)
      stroke(ctx, column(place, 0.42 + i * 0.095, 0.02, -0.9, lerp(-0.1, -0.5, i / 5)), 'rgba(70,10,110,.4)', 2.4);
  },
};

/** Everything that the fish builder makes in other dress, by name. */
export const VARIANTS = {
  dolphin,
  violetSail,
  tigerShark: {
    ...shark,
    colours: {
      ink: '#123A3A',
      back: '#2A8A7A',
      body: '#4CB8A0',
      light: '#A0E4C8',
      belly: '#E8FFF0',
      shade: '#8FB0E0',
      iris: '#FF8A1E',
    },
    finLook: { ...shark.finLook, colours: ['#7FD8C0', '#3FA08C', '#1F6E66'] },
    pattern: paleBelly('#F4FFF4'),
    // Stripes come first so that the gills lie over them where they meet.
    marks(ctx, place, line) {
      tigerStripes('rgba(14,70,70,.6)')(ctx, place);
      breath('#125050')(ctx, place, line);
    },
  },
  silverShark: silvered(shark, { pattern: paleBelly('#FFFFFF'), marks: breath('#5A6AA8') }),
  megalodon: gilded(megalodon, { pattern: paleBelly('#FFFBE0'), marks: scarred('#B85A00', '#FFF6D0') }),
  silverMegalodon: silvered(megalodon, { pattern: paleBelly('#FFFFFF'), marks: scarred('#5A6AA8', '#FFFFFF') }),
  goldenPuffer: gilded(FISH.puffer, {
    // The puffer's own pattern is painted first and the pale belly over it, so the belly covers
    // markings that reach that far down.
    pattern(ctx, place) {
      FISH.puffer.pattern(ctx, place);
      underside(ctx, place, { v: 0.05, dip: 0.06, colour: '#FFFBE4' });
    },
  }),
  goldenButterfly: gilded(FISH.butterflyfish, {
    // The columns' lower ends go from 0.9 to 0.65 across the six stripes. Their width is a fixed
    // 2.2 and doesn't follow the line width.
    marks(ctx, place) {
      for (let i = 0; i < 6; i++)
        stroke(ctx, column(place, 0.42 + i * 0.088, 0.07, -0.94, 0.9 - i * 0.05), '#F0502E', 2.2);
    },
  }),
  goldenSail: gilded(FISH.swordfish, {
    pattern: (ctx, place) => underside(ctx, place, { v: 0.15, dip: 0.05, colour: '#FFFBE0' }),
    // Count and gap are left to gills here, unlike in breath.
    marks(ctx, place, line) {
      gills(ctx, place, { t: 0.39, reach: 0.45 }, '#B85A00', line);
    },
  }),
  goldenDolphin: gilded(dolphin, {
    pattern: (ctx, place) => underside(ctx, place, { v: 0.3, dip: -0.12, colour: '#FFFBE0' }),
    marks: dolphin.marks,
  }),
  goldenLantern: gilded(FISH.lanternfish),
  goldenGoldfish: gilded(FISH.goldfish, { pattern: FISH.goldfish.pattern }),
  goldenSpotted: gilded(SHOALS.spotted, { pattern: SHOALS.spotted.pattern }),
  redPuffer: {
    ...FISH.puffer,
    colours: {
      ink: '#7A1430',
      back: '#F0486A',
      body: '#FF8A8A',
      light: '#FFC8B0',
      belly: '#FFFDF0',
      shade: '#F0B0B8',
      iris: '#2F9A6A',
    },
    finLook: { ...FISH.puffer.finLook, colours: ['#E0324F', '#FF7A6A', '#FFD0A0'] },
    // Takes the place of the puffer's own pattern, whereas the golden puffer paints over it.
    pattern: (ctx, place) => underside(ctx, place, { v: 0.05, dip: 0.06, colour: '#FFF6E8' }),
  },
};
