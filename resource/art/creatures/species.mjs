/*
 * Describes larger fish as data: body contours, palettes, fins, eyes and mouths in plain
 * coordinates, with the nose towards positive x and up as negative y. The back and belly lists of
 * a fish start at one shared nose point and end above and below the tail root, so together they
 * enclose the body. Skin details are painted by pattern and marks callbacks, which place
 * everything through a function of position along and across the body. The golden shark is spread
 * from the plain one, and one exported table gathers them all by key.
 */
import { area, disc, ramp, stroke } from '../base/figure.mjs';
import { curve } from '../base/points.mjs';
import { GOLD } from './details.mjs';
import { paddle } from './fish.mjs';
import { band, column, gills, scales, spots, underside, whiteBand } from './patterns.mjs';

/**
 * The golden variant spreads this object, so contours, tail, fins, eye and jaws are the very same
 * arrays and objects in both. An edit here changes both sharks, and code that altered one of these
 * lists while running would alter it for both. The two jaw lists meet at [19, -2], the corner of
 * the mouth; move that point in both or the mouth comes apart there.
 */
export const shark = {
  back: [
    [50, -3],
    [44, -13],
    [27, -22],
    [2, -21],
    [-20, -12],
    [-37, -4],
  ],
  belly: [
    [50, -3],
    [47, 5],
    [34, 16],
    [8, 18],
    [-18, 9],
    [-37, 4],
  ],
  colours: {
    ink: '#10295A',
    back: '#2E6DB4',
    body: '#4E97DC',
    light: '#7FC0F2',
    belly: '#BDE4FB',
    shade: '#8E9BE8',
    iris: '#FFB21F',
  },
  finLook: { colours: ['#63AAE8', '#3F84C9', '#2A62A8'], notch: 0, rays: 4 },
  tail: {
    root: [
      [-34, -4],
      [-34, 4],
    ],
    edge: [
      [-34, -4],
      [-43, -17],
      [-55, -31, 1],
      [-50, -11],
      [-46, -1],
      [-50, 10],
      [-54, 19, 1],
      [-43, 12],
      [-34, 4],
    ],
    rays: 6,
  },
  fins: [
    {
      root: [
        [14, -20],
        [-10, -17],
      ],
      edge: [
        [14, -20],
        [4, -33],
        [-12, -42, 1],
        [-11, -28],
        [-10, -17],
      ],
    },
    {
      root: [
        [-20, -11],
        [-28, -8],
      ],
      edge: [
        [-20, -11],
        [-30, -18, 1],
        [-28, -8],
      ],
      rays: 3,
    },
    {
      root: [
        [-12, 11],
        [-22, 7],
      ],
      edge: [
        [-12, 11],
        [-25, 19, 1],
        [-22, 7],
      ],
      rays: 3,
    },
    {
      root: [
        [24, 15],
        [12, 17],
      ],
      edge: [
        [24, 15],
        [18, 27],
        [8, 35, 1],
        [9, 25],
        [12, 17],
      ],
      flap: 0.1,
    },
  ],
  near: {
    root: [
      [12, 8],
      [-2, 11],
    ],
    edge: [
      [12, 8],
      [4, 22],
      [-14, 36, 1],
      [-10, 22],
      [-2, 11],
    ],
    flap: 0.14,
  },
  eye: { at: [30, -8], r: 5.4, lid: 0.3, frown: 0.42, look: [0.2, 0.14] },
  jaws: {
    upper: [
      [48.5, 1],
      [38, 3],
      [27, 1],
      [19, -2],
    ],
    lower: [
      [48, 3],
      [41, 11],
      [30, 11],
      [19, -2],
    ],
    teeth: 7,
    size: 3.6,
  },
  // The golden shark repeats this placement with its own colour, so a shift of the pale area has
  // to be made in both callbacks if the two are to keep matching.
  pattern(ctx, place) {
    underside(ctx, place, { v: 0.2, dip: -0.14, colour: '#F2FAFF' });
  },
  // Three gill slits starting from 0.42 along the body. Their placement is also written out again
  // in the golden variant, which does not call this function.
  marks(ctx, place, line) {
    gills(ctx, place, { t: 0.42, count: 3, gap: 0.04, reach: 0.36 }, '#1C4788', line);
  },
  sway: 8,
};

/**
 * Keys after the spread replace those of the plain shark, so the spread has to come first. The
 * finLook object is replaced as a whole and not merged, which is why notch and rays are repeated
 * with the same values; without them the golden fins would lose both settings.
 */
const goldenShark = {
  ...shark,
  colours: GOLD,
  finLook: { colours: ['#FFF0A0', '#FFC93C', '#F59A0A'], notch: 0, rays: 4, tip: 0.2, tipColour: '#E8322E' },
  pattern(ctx, place) {
    underside(ctx, place, { v: 0.2, dip: -0.14, colour: '#FFFBE0' });
  },
  // Replaces the plain shark's marks completely, so the gills are drawn again here before the
  // flame shapes are added.
  marks(ctx, place, line) {
    gills(ctx, place, { t: 0.42, count: 3, gap: 0.04, reach: 0.36 }, '#B85A00', line);
    for (let i = 0; i < 4; i++) {
      // Each flame stands 0.115 further back and is 0.14 smaller than the one before: positions
      // 0.55, 0.665, 0.78 and 0.895 with sizes 1, 0.86, 0.72 and 0.58. The last one reaches 0.895
      // + 0.075 = 0.97, so a fifth at this spacing would run past 1, the tail end of the body.
      const [t, size] = [0.55 + i * 0.115, 1 - i * 0.14];
      // The first and last points lie at -1.05, slightly beyond the back line, so no strip of skin
      // shows above the flame. Only the height of the tip and the shoulders shrinks with size; the
      // width stays the same. Points go through place before the curve is made, so the smoothing
      // works on final positions, and the third value is put back because place is given only two
      // numbers.
      area(
        ctx,
        curve(
          [
            [t, -1.05, 1],
            [t + 0.05, -0.5 * size],
            [t + 0.03, 0.12 * size, 1],
            [t + 0.075, -0.5 * size],
            [t + 0.07, -1.05, 1],
          ].map(([a, v, corner]) => [...place(a, v), corner]),
          true,
        ),
        '#E8432A',
      );
    }
  },
};

/**
 * In the fins and tails written out here, the edge begins at the root's first point and ends at
 * its last, so both must move together. Each tail root sits 2 or 3 units inside the end of the
 * body: the clownfish body stops at x = -30 and its tail starts at -27. That overlap keeps a gap
 * from opening between them. A fish has either a mouth or jaws, except the swordfish, which has a
 * blade instead; the blade's base at x = 17 likewise lies inside a body that ends at x = 25.
 */
export const FISH = {
  clownfish: {
    back: [
      [49, 3],
      [46, -10],
      [33, -22],
      [10, -27],
      [-14, -20],
      [-30, -8],
    ],
    belly: [
      [49, 3],
      [46, 13],
      [33, 22],
      [10, 26],
      [-12, 19],
      [-30, 7],
    ],
    colours: {
      ink: '#86200C',
      back: '#F5500F',
      body: '#FF7A1A',
      light: '#FF9A2E',
      belly: '#FFC45C',
      shade: '#FF7A63',
      iris: '#B4561C',
    },
    finLook: { colours: ['#E03C06', '#FF7A1F', '#FFB24D'], tip: 0.16, tipColour: '#5C1630' },
    tail: {
      root: [
        [-27, -7],
        [-27, 7],
      ],
      edge: [
        [-27, -7],
        [-38, -17],
        [-50, -15],
        [-54, 0],
        [-50, 15],
        [-38, 17],
        [-27, 7],
      ],
      rays: 8,
    },
    fins: [
      {
        root: [
          [24, -22],
          [0, -22],
          [-20, -14],
        ],
        edge: [
          [24, -22],
          [15, -36],
          [3, -36],
          [-6, -30],
          [-16, -34],
          [-26, -26],
          [-20, -14],
        ],
        rays: 9,
        flow: 1,
      },
      {
        root: [
          [2, 21],
          [-20, 13],
        ],
        edge: [
          [2, 21],
          [-5, 34],
          [-17, 32],
          [-25, 21],
          [-20, 13],
        ],
        rays: 5,
        flow: 1,
      },
      {
        root: [
          [26, 20],
          [14, 23],
        ],
        edge: [
          [26, 20],
          [22, 34],
          [11, 38],
          [6, 30],
          [14, 23],
        ],
        rays: 4,
        flap: 0.15,
      },
    ],
    near: { ...paddle([11, 9], 2.95, 19, 9.5), rays: 6, flap: 0.35 },
    eye: { at: [33, -5], r: 9 },
    mouth: { kind: 'laugh', at: [46.5, 9], r: 5 },
    // The placement keys follow the spread, so they win over anything of the same name in the
    // shared band style.
    marks(ctx, place, line) {
      band(ctx, place, { ...whiteBand, t: 0.33, width: 0.11, bow: 0.07 }, line);
      band(ctx, place, { ...whiteBand, t: 0.65, width: 0.1, bow: 0.04 }, line);
      // Towards the tail the bands get narrower and straighter: width goes from 0.11 to 0.1 to
      // 0.06 and bow from 0.07 to 0.04 to 0. This last one is centred at 0.94, so a much greater
      // width would carry it past the end of the body at 1.
      band(ctx, place, { ...whiteBand, t: 0.94, width: 0.06, bow: 0 }, line);
    },
    sway: 9,
  },
  butterflyfish: {
    back: [
      [50, 5],
      [42, 0],
      [34, -12],
      [18, -30],
      [-4, -35],
      [-22, -24],
      [-32, -8],
    ],
    belly: [
      [50, 5],
      [43, 10],
      [34, 17],
      [18, 30],
      [-4, 34],
      [-22, 24],
      [-32, 8],
    ],
    colours: {
      ink: '#8A4300',
      back: '#FFBE00',
      body: '#FFD91F',
      light: '#FFEC7A',
      belly: '#FFFBE0',
      shade: '#FFC070',
      iris: '#3E7BFF',
    },
    finLook: { colours: ['#F58F00', '#FFCB14', '#FFEE80'], tip: 0.15, tipColour: '#FF7422' },
    tail: {
      root: [
        [-29, -7],
        [-29, 7],
      ],
      edge: [
        [-29, -7],
        [-40, -14],
        [-52, -16],
        [-49, 0],
        [-52, 16],
        [-40, 14],
        [-29, 7],
      ],
      rays: 8,
    },
    fins: [
      {
        root: [
          [18, -28],
          [-6, -32],
          [-28, -14],
        ],
        edge: [
          [18, -28],
          [8, -42],
          [-10, -48],
          [-28, -42],
          [-36, -24],
          [-28, -14],
        ],
        rays: 11,
        flow: 1,
      },
      {
        root: [
          [4, 32],
          [-12, 30],
          [-28, 14],
        ],
        edge: [
          [4, 32],
          [-4, 44],
          [-20, 46],
          [-34, 34],
          [-36, 20],
          [-28, 14],
        ],
        rays: 8,
        flow: 1,
      },
      {
        root: [
          [20, 28],
          [11, 31],
        ],
        edge: [
          [20, 28],
          [14, 44],
          [5, 46],
          [5, 38],
          [11, 31],
        ],
        rays: 4,
        flap: 0.15,
      },
    ],
    near: { ...paddle([12, 10], 2.9, 18, 8.5), rays: 6, flap: 0.35, tip: 0 },
    eye: { at: [29, 0], r: 8 },
    mouth: { kind: 'pout', at: [48.5, 5.5], r: 3.4, lips: '#FF7A4C' },
    // Painted from the bottom layer up: thin stripes, then the dark head band, then the eyespot,
    // which hides the stripes beneath it. Moving the loop to the end would draw lines across the
    // spot.
    marks(ctx, place, line) {
      for (let i = 0; i < 6; i++) {
        // Six stripes from 0.42 to 0.86 along the body. All start at -0.94 near the back, but the
        // lower end climbs by 0.05 each time, from 0.9 for the first to 0.65 for the last, so they
        // shorten towards the tail.
        stroke(ctx, column(place, 0.42 + i * 0.088, 0.07, -0.94, 0.9 - i * 0.05), '#8A5BFF', 1.8);
      }
      band(ctx, place, { t: 0.26, width: 0.11, bow: 0.02, colour: '#33207A', border: '#FFFFFF' }, line);
      // The position is worked out once and shared by the three discs, which keeps the rings
      // concentric.
      const [x, y] = place(0.83, -0.52);
      // The white disc is 1.8 larger in radius than the dark one painted over it, and that
      // difference is the visible ring.
      disc(ctx, x, y, 7.4, 7.4, '#FFFFFF');
      disc(ctx, x, y, 5.6, 5.6, '#33207A');
      // The glint sits up and to the left. Its centre is about 2.4 from the middle and its radius
      // is 1.9, so it reaches 4.3 at most and stays within the dark disc of 5.6.
      disc(ctx, x - 1.6, y - 1.8, 1.9, 1.9, '#9CC3FF');
    },
    sway: 8,
  },
  puffer: {
    back: [
      [45, 1],
      [40, -16],
      [22, -32],
      [-4, -34],
      [-24, -22],
      [-33, -6],
    ],
    belly: [
      [45, 1],
      [42, 16],
      [27, 34],
      [0, 39],
      [-22, 27],
      [-33, 6],
    ],
    colours: {
      ink: '#1D5A2E',
      back: '#3FBF5A',
      body: '#8BE04E',
      light: '#D5F27A',
      belly: '#FFFDE0',
      shade: '#F2D49A',
      iris: '#FF7A2E',
    },
    finLook: { colours: ['#E8651A', '#FFA02E', '#FFD25A'], rays: 5 },
    tail: {
      root: [
        [-30, -6],
        [-30, 6],
      ],
      edge: [
        [-30, -6],
        [-40, -13],
        [-51, -11],
        [-54, 0],
        [-51, 11],
        [-40, 13],
        [-30, 6],
      ],
      rays: 7,
    },
    fins: [
      {
        root: [
          [-8, -31],
          [-22, -22],
        ],
        edge: [
          [-8, -31],
          [-16, -45],
          [-29, -41],
          [-30, -28],
          [-22, -22],
        ],
        flow: 1,
      },
      {
        root: [
          [-8, 35],
          [-22, 25],
        ],
        edge: [
          [-8, 35],
          [-18, 46],
          [-30, 41],
          [-30, 30],
          [-22, 25],
        ],
        flow: 1,
      },
    ],
    near: { ...paddle([6, 8], 2.95, 21, 11, 5), rays: 7, flap: 0.5 },
    eye: { at: [28, -8], r: 10 },
    mouth: { kind: 'pout', at: [44.5, 9], r: 5, lips: '#FF7F6E' },
    blush: [30, 11],
    spikes: true,
    pattern(ctx, place) {
      // The gradient spans y = 0 to 36, while the belly goes down to 39, so the last few units
      // simply keep the end colour.
      underside(ctx, place, { v: 0.05, dip: 0.06, colour: ramp(['#FFFFF2', '#FFF3C4'], [0, 0], [0, 36]) });
      // Each entry gives the position along the body, the position across it and a radius. All the
      // across values are negative, between -0.85 and -0.15, so the spots stay on the green back
      // and clear of the pale underside that starts around 0.05.
      spots(
        ctx,
        place,
        [
          [0.42, -0.55, 4],
          [0.55, -0.78, 3.6],
          [0.6, -0.35, 4.6],
          [0.74, -0.62, 3.8],
          [0.8, -0.2, 3.2],
          [0.9, -0.5, 2.6],
          [0.3, -0.85, 3],
          [0.46, -0.15, 2.6],
        ],
        '#1F9A54',
      );
    },
    sway: 4,
    breath: 0.035,
  },
  lanternfish: {
    back: [
      [36, -6],
      [30, -19],
      [12, -28],
      [-10, -23],
      [-28, -11],
      [-39, -5],
    ],
    belly: [
      [36, -6],
      [45, 6],
      [40, 22],
      [18, 30],
      [-12, 21],
      [-39, 5],
    ],
    colours: {
      ink: '#2A1266',
      back: '#5A32C8',
      body: '#7C5CFF',
      light: '#A88BFF',
      belly: '#E2C9FF',
      shade: '#A07BE8',
      iris: '#2FD6C3',
    },
    finLook: { colours: ['#5A32C8', '#A85CFF', '#FF8AD8', '#FFC4EC'], notch: 0.1, rays: 6 },
    tail: {
      root: [
        [-36, -5],
        [-36, 5],
      ],
      edge: [
        [-36, -5],
        [-46, -15],
        [-58, -17],
        [-55, 0],
        [-58, 17],
        [-46, 15],
        [-36, 5],
      ],
      rays: 7,
    },
    fins: [
      {
        root: [
          [-4, -24],
          [-24, -13],
        ],
        edge: [
          [-4, -24],
          [-14, -38],
          [-28, -34],
          [-31, -22],
          [-24, -13],
        ],
        flow: 1,
      },
      {
        root: [
          [-6, 23],
          [-24, 14],
        ],
        edge: [
          [-6, 23],
          [-16, 35],
          [-29, 31],
          [-30, 21],
          [-24, 14],
        ],
        flow: 1,
      },
    ],
    near: { ...paddle([-1, 12], 2.9, 21, 10), rays: 6, flap: 0.4 },
    eye: { at: [19, -11], r: 8.4, look: [0.3, -0.18] },
    jaws: {
      upper: [
        [36, -2],
        [27, 4],
        [14, 5],
        [3, -1],
      ],
      lower: [
        [43, 2],
        [36, 18],
        [18, 18],
        [3, -1],
      ],
      teeth: 6,
      size: 6,
    },
    lantern: { from: [16, -26], over: [30, -47], at: [47, -28] },
    // The small dots begin at 0.6 and keep to the rear part of the body, since the long jaws take
    // up the front and reach back to x = 3. Unlike the puffer's spots they also go below the
    // middle line, down to 0.3.
    pattern(ctx, place) {
      spots(
        ctx,
        place,
        [
          [0.6, -0.6, 1.8],
          [0.68, -0.3, 1.4],
          [0.75, -0.58, 1.4],
          [0.82, -0.1, 1.6],
          [0.62, 0.05, 1.3],
          [0.72, 0.3, 1.7],
        ],
        '#7DF3FF',
      );
    },
    sway: 8,
  },
  goldfish: {
    back: [
      [52, 3],
      [49, -8],
      [37, -19],
      [18, -27],
      [-2, -21],
      [-16, -7],
    ],
    belly: [
      [52, 3],
      [49, 13],
      [37, 24],
      [18, 28],
      [0, 20],
      [-16, 6],
    ],
    colours: {
      ink: '#8C1018',
      back: '#F21F1F',
      body: '#FF4A1F',
      light: '#FF8A2A',
      belly: '#FFE2A6',
      shade: '#FF8A6A',
      iris: '#B5371A',
    },
    finLook: { colours: ['#E0240E', '#FF5A26', '#FF9A54', '#FFF2DC'], notch: 0.05 },
    tail: {
      root: [
        [-13, -7],
        [-14, 4],
      ],
      edge: [
        [-13, -7],
        [-22, -26],
        [-38, -41],
        [-54, -42],
        [-61, -30],
        [-57, -14],
        [-46, -2],
        [-30, 5],
        [-14, 4],
      ],
      rays: 11,
      flow: 5,
    },
    fins: [
      {
        root: [
          [-13, -3],
          [-14, 6],
        ],
        edge: [
          [-13, -3],
          [-30, -4],
          [-49, 2],
          [-62, 15],
          [-63, 30],
          [-52, 36],
          [-40, 33],
          [-26, 26],
          [-14, 6],
        ],
        rays: 10,
        flow: 5,
        delay: 0.12,
      },
      {
        root: [
          [28, -24],
          [8, -25],
          [-8, -15],
        ],
        edge: [
          [28, -24],
          [20, -42],
          [2, -46],
          [-16, -38],
          [-20, -26],
          [-8, -15],
        ],
        rays: 9,
        flow: 2,
      },
      {
        root: [
          [4, 19],
          [-8, 12],
        ],
        edge: [
          [4, 19],
          [0, 36],
          [-12, 42],
          [-16, 26],
          [-8, 12],
        ],
        rays: 5,
        flow: 3,
      },
      {
        root: [
          [26, 25],
          [16, 27],
        ],
        edge: [
          [26, 25],
          [20, 40],
          [8, 44],
          [6, 35],
          [16, 27],
        ],
        rays: 5,
        flap: 0.2,
        flow: 1,
      },
    ],
    near: { ...paddle([17, 11], 2.6, 23, 10), rays: 6, flap: 0.35 },
    eye: { at: [37, -4], r: 9 },
    mouth: { kind: 'pout', at: [50.5, 7], r: 3.6, lips: '#FF7A5E' },
    blush: [38, 10],
    // Eight rows of scales begin at 0.4. The gill line of this fish is set at 0.35, just ahead of
    // them, so a smaller start value would bring the scales up to the gills and onto the head.
    pattern(ctx, place, line) {
      scales(
        ctx,
        place,
        { from: 0.4, rows: 8, size: 0.075, dark: 'rgba(190,16,36,.5)', pale: 'rgba(255,240,200,.6)' },
        line,
      );
    },
    // Kept apart from the scales as a separate callback, although both depend on the same boundary
    // between head and body: if this line moves back, the start of the scales should move with it.
    marks(ctx, place, line) {
      gills(ctx, place, { t: 0.35, reach: 0.5 }, 'rgba(150,16,34,.7)', line);
    },
    sway: 8,
  },
  swordfish: {
    back: [
      [25, -3],
      [15, -14],
      [-2, -19],
      [-20, -12],
      [-40, -3.5],
    ],
    belly: [
      [25, -3],
      [18, 8],
      [0, 16],
      [-20, 9],
      [-40, 3.5],
    ],
    colours: {
      ink: '#0F2470',
      back: '#1D47C8',
      body: '#2F7BF0',
      light: '#54B4FF',
      belly: '#BDEBFF',
      shade: '#8FA3F0',
      iris: '#FF9F1C',
    },
    finLook: { colours: ['#3B7DF5', '#5A5BF0', '#8A4FF0'], notch: 0.05, rays: 5 },
    tail: {
      root: [
        [-37, -3],
        [-37, 3],
      ],
      edge: [
        [-37, -3],
        [-44, -14],
        [-56, -26, 1],
        [-48, -8],
        [-45, 0],
        [-48, 8],
        [-56, 26, 1],
        [-44, 14],
        [-37, 3],
      ],
      rays: 8,
      notch: 0,
    },
    fins: [
      {
        root: [
          [14, -12],
          [-4, -16],
          [-24, -9],
        ],
        edge: [
          [14, -12],
          [14, -31],
          [0, -42],
          [-20, -35],
          [-31, -18],
          [-24, -9],
        ],
        rays: 10,
        notch: 0.08,
        flow: 1,
      },
      {
        root: [
          [-16, 9],
          [-26, 6],
        ],
        edge: [
          [-16, 9],
          [-28, 18, 1],
          [-26, 6],
        ],
        rays: 3,
        notch: 0,
      },
    ],
    near: {
      root: [
        [6, 5],
        [-2, 8],
      ],
      edge: [
        [6, 5],
        [-2, 16],
        [-18, 25, 1],
        [-10, 14],
        [-2, 8],
      ],
      flap: 0.16,
      notch: 0,
    },
    eye: { at: [13, -4.5], r: 5.8, lid: 0.16, frown: 0.3 },
    blade: { base: [17, -3], tip: [56, -8], width: 4.4 },
    // The pale area begins at 0.15, below the middle line, while the light bars in marks end at
    // -0.25. A band of plain blue remains between the two.
    pattern(ctx, place) {
      underside(ctx, place, { v: 0.15, dip: 0.05, colour: '#EAF9FF' });
    },
    marks(ctx, place, line) {
      // The gill line at 0.39 lies ahead of the first bar at 0.46, so the two do not run into each
      // other.
      gills(ctx, place, { t: 0.39, reach: 0.45 }, 'rgba(15,36,112,.8)', line);
      for (let i = 0; i < 5; i++) {
        // Five faint bars stand at 0.46, 0.56, 0.66, 0.76 and 0.86 along the body. They cover only
        // the upper side, from -0.9 to -0.25, and the low alpha lets the blue of the back show
        // through.
        stroke(ctx, column(place, 0.46 + i * 0.1, 0.02, -0.9, -0.25), 'rgba(160,230,255,.55)', 1.3);
      }
    },
    sway: 8,
  },
  shark,
  goldenShark,
};
