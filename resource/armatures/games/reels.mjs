// The reels' frames, the box that adds up what they say, and the flash that carries over to the waking.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { contour, fillShape, placed, slab } from '../../art/base/solid.mjs';
import { bulb, burning, carrotSign, drum, glass, golden, LAMPS, scoreBox } from '../../art/games/digits.mjs';
import { rays, STAGE } from '../../art/games/fair.mjs';
import { rays as beams } from '../../art/games/plate.mjs';
import { lightning } from '../parts/companions.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';

// ── A reel ───────────────────────────────────────────────────────────────────

const half = (which, colour) => (ctx) => {
  // Picks every second lamp. y > 0 counts as 1, which swaps the halves below the middle: lamp 3
  // belongs to half 1 above it and to half 0 below.
  LAMPS.forEach(([x, y], i) => {
    if ((i + (y > 0)) % 2 === which) placed(ctx, x, y, 0, 1, bulb(colour));
  });
};
/**
 * The keys become parts of slot names, gold0 to red1, which blinking and off put together again
 * from the same words.
 */
const LIT = { gold: '#FFC24A', red: '#FF5A3A' };
const lamps = Object.entries(LIT).flatMap(([name, colour]) =>
  [0, 1].map((which) => [`${name}${which}`, half(which, colour)]),
);
/** Two halves of the lamps take turns, so many times in a second. */
const blinking = (name, pace) =>
  [0, 1].map((which) => ({
    [`${name}${which}`]: { alpha: (time) => (Math.floor(time * pace * 2) % 2 === which ? 1 : 0.12) },
  }));
/**
 * Lamp slots set no alpha of their own, so each animation of the reel has to say what both colours
 * do; this puts one out.
 */
const off = (name) => [0, 1].map((which) => ({ [`${name}${which}`]: { alpha: 0 } }));
/**
 * The resting look. At pace 2 the halves swap every 0.25 seconds, so a cycle takes 0.5 and fits
 * four times into the 2-second loop. The slot of the burning frame sets no alpha either, so it is
 * hidden here.
 */
const calm = [blinking('gold', 2), off('red'), { hot: { alpha: 0 } }];
/**
 * The periods 0.1, 0.125 and 0.5 go 10, 8 and 2 times into the 1-second loops that use this, so
 * the shaking closes without a jerk.
 */
const heat = {
  frame: { x: sine(1.6, 0.1), y: sine(1.2, 0.125) },
  blaze: { alpha: (time) => 0.85 + sine(0.15, 0.5)(time) },
};
/**
 * x, y and turn on the frame. In murvartsd the bolts strike 0.31 apart and last 0.24, so the third
 * is over at 0.86, before the loop ends.
 */
const bolts = [
  [-112, -30, 0],
  [112, 60, 0],
  [-20, 196, 90],
].map((place, i) => [`bolt${i + 1}`, place]);
const glints = glintsOn('frame', [
  [-112, -186],
  [112, 60],
  [-40, 190],
]);

/** Heat around the frame. */
const blaze = (ctx) => {
  ctx.lineJoin = 'round';
  // Ten strokes along one outline, from 150 down to 24 wide. Their faint colour adds up near the
  // frame and thins out with distance, which gives a soft edge.
  for (let wide = 150; wide > 10; wide -= 14) contour(ctx, slab(-118, -193, 236, 386, 26), 'rgba(255,90,40,.14)', wide);
};

/**
 * Drum, glass, lamps and bolts hang on `frame`, so its drop, stretch and shaking carry them all;
 * the blaze hangs on the stage and holds still. murvartcc_szg has a box and no drawing: it keeps a
 * place between drum and glass.
 */
const luckydb_qtxscjl = {
  light: '#FFFBE0',
  box: [-125, -200, 125, 200],
  bones: {
    stage: {},
    blaze: { parent: 'stage' },
    frame: { parent: 'stage' },
    ...Object.fromEntries(
      bolts.map(([name, [x, y, turn]]) => [name, { parent: 'frame', at: [x, y], turn, scale: 0.4 }]),
    ),
    ...glints.bones,
  },
  slots: {
    blaze: {
      draw: blaze,
      detail: 0.2,
      alpha: 0,
      additive: true,
    },
    drum: { bone: 'frame', draw: drum, detail: 0.4 },
    murvartcc_szg: { bone: 'frame', box: [-115, -175, 115, 175] },
    glass: { bone: 'frame', draw: glass, detail: 0.5 },
    golden: { bone: 'frame', draw: golden },
    hot: { bone: 'frame', draw: burning, detail: 0.8 },
    ...Object.fromEntries(lamps.map(([name, draw]) => [name, { bone: 'frame', draw, detail: 0.7 }])),
    ...Object.fromEntries(bolts.map(([name]) => [name, { draw: lightning, frames: 3, alpha: 0, detail: 0.6 }])),
    ...glints.slots,
  },
  animations: {
    // It swings down on its hook and settles.
    murvartcjl_cx: {
      length: 0.4,
      moves: [
        calm,
        {
          frame: {
            y: [0, -620, 0.2, 16, 'in', 0.3, -7, 0.4, 0],
            high: [0, 1.1, 0.18, 1.1, 0.22, 0.88, 0.32, 1.04, 0.4, 1],
            wide: [0, 0.94, 0.18, 0.94, 0.22, 1.08, 0.32, 0.98, 0.4, 1],
          },
        },
        later(0.2, flashing(['golden'], 0.8, 0.18)),
      ],
    },
    murvartcjl: {
      length: 2,
      times: 0,
      moves: [calm, inTurn(glints.names, 0.6, (name) => later(0.1, twinkle(name, { size: 0.7 })))],
    },
    murvartcjlh: { length: 1, times: 0, moves: [off('gold'), blinking('red', 6), heat] },
    murvartsd: {
      length: 1,
      times: 0,
      moves: [
        off('gold'),
        blinking('red', 8),
        heat,
        bolts.map(([name], i) =>
          later(i * 0.31, {
            [name]: {
              alpha: [0, 0, 0.02, 1, 0.1, 1, 0.12, 0.3, 0.15, 1, 0.24, 0],
              frame: [0, i, 'hold', 0.12, (i + 1) % 3, 'hold'],
            },
          }),
        ),
      ],
    },
  },
};

// ── The box ──────────────────────────────────────────────────────────────────

const coins = crowd('coin', 26, { parent: 'stage', draw: coin });
/**
 * Shared by the box and the flash, both of which have the `stage` bone that is named here as the
 * parent.
 */
const stars = crowd('star', 14, { parent: 'stage', draw: star('#FFD24A'), detail: 0.5 });
const shines = glintsOn('box', [
  [-240, -58],
  [170, -66],
  [276, 20],
  [-60, 66],
]);
/** What goes into it makes it jump; its sign nods. */
const fed = (force) => [
  squash('box', 0.16 * force, 0.26, 0.11),
  { box: { y: [0, 0, 0.06, 12 * force, 0.2, -6 * force, 0.34, 0] }, sign: { turn: blow(17 * force, 0.3, 0.16) } },
  flashing(['plate'], 0.75, 0.22),
  ripple('ring', 1.5 * force, 0.5),
];
/**
 * Coins are taken by index, and `more` comes last so that it can override the defaults. The first
 * 14 coin slots are listed before the box's plate and the other 12 after it. In murvartzh_js two
 * groups of seven from the first 14 alternate every 0.45 seconds, so a group is thrown again after
 * 0.9, just when its life is over; the final burst takes the other 12.
 */
const spray = (from, to, speed, more) =>
  burst(coins.names.slice(from, to), {
    from: [0, -40],
    towards: -90,
    spread: 170,
    speed,
    weight: 2600,
    calm: 0.26,
    life: 0.9,
    flips: 2,
    ...more,
  });
/** The digits are in the box. */
const away = { murvartcc_szf: { alpha: 0 } };

/**
 * The digits hang on the stage, not on the box, so they can spring up and drop in while the box
 * slides on its own; total and sign move with the box. murvartszf hides the digits at 0.92, just
 * after they land, and the two counting animations keep them hidden through `away`.
 */
const luckydb_qtxsjsk = {
  light: '#FFFBE0',
  box: [-310, -100, 310, 100],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    ring: { parent: 'stage' },
    box: { parent: 'stage' },
    sign: { parent: 'box', at: [0, -74], loose: 0.15 },
    total: { parent: 'box' },
    digits: { parent: 'stage' },
    ...coins.bones,
    ...stars.bones,
    ...shines.bones,
  },
  slots: {
    beams: { draw: beams, detail: 0.35, alpha: 0, additive: true },
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 14)),
    plate: { bone: 'box', draw: scoreBox },
    murvartcc_jssz: { bone: 'total', box: [-210, -45, 210, 45] },
    sign: { draw: carrotSign },
    murvartcc_szf: { bone: 'digits', box: [-300, -150, 300, 150] },
    ring: { draw: ring('#FFF1B8', 0.5), detail: 0.4, alpha: 0, additive: true },
    ...Object.fromEntries(Object.entries(coins.slots).slice(14)),
    ...stars.slots,
    ...shines.slots,
  },
  animations: {
    // The digits spring up, the box slides under them, and they drop in.
    murvartszf: {
      length: 1.6,
      events: { '245_game_num_fly': 0.1, murvartjs: 0.9, murvarttz_zc: 1.5 },
      moves: [
        {
          murvartcc_szf: { alpha: [0.91, 1, 0.92, 0] },
          digits: {
            y: [0, 0, 0.14, 26, 0.46, -226, 'out', 0.62, -236, 0.9, 0, 'in'],
            high: [0, 1, 0.14, 0.8, 0.26, 1.14, 0.46, 0.7, 0.7, 0.62, 0.9, 0.2],
            wide: [0, 1, 0.14, 1.14, 0.26, 0.9, 0.46, 0.7, 0.7, 0.56, 0.9, 0.16],
          },
          box: { y: [0.3, 560, 0.62, -14, 'out', 0.74, 4, 0.84, 0] },
        },
        later(0.9, [
          fed(1),
          burst(stars.names, { spread: 360, speed: 1700, weight: 500, calm: 0.2, life: 0.5 }),
          spray(0, 10, 1700),
        ]),
      ],
    },
    // They swell until all is light.
    murvartszfd: {
      length: 1.2,
      events: { murvartpx: 0.9 },
      moves: [
        { box: { y: 900 } },
        {
          digits: {
            size: [0, 1, 0.16, 0.9, 0.8, 1.12, 1.2, 1.5, 'in'],
            // The trembling grows during the first second and then stays at 7. The rates 84 and 61
            // differ, so shift and turn don't swing in step.
            x: (time) => 7 * Math.min(1, time) * Math.sin(time * 84),
            turn: (time) => 1.6 * Math.min(1, time) * Math.sin(time * 61),
          },
          beams: { alpha: [0.1, 0, 0.4, 1], size: [0.1, 0.3, 1.2, 2.2], turn: (time) => time * 50 },
        },
        inTurn([0, 1, 2], 0.26, () =>
          later(0.14, { ring: { alpha: [0, 0, 0.02, 1, 0.24, 0], size: [0, 2.6, 0.24, 0.4] } }),
        ),
      ],
    },
    murvartpt_js: {
      length: 0.7,
      events: { murvarttyjs: 0.2 },
      moves: [
        away,
        later(0.1, fed(0.8)),
        later(0.2, { total: { size: [0, 1, 0.08, 1.28, 0.24, 0.96, 0.36, 1] } }),
        inTurn(shines.names, 0.07, (name) => later(0.16, twinkle(name, { time: 0.26 }))),
      ],
    },
    // The end: the box trembles while it counts, and bursts into coins.
    murvartzh_js: {
      length: 2.8,
      events: { murvarttyjs: 0.2, murvartjsg: 0.3 },
      moves: [
        away,
        popIn('box', 0.3),
        {
          box: {
            size: [0.3, 1, 0.5, 1.12, 2.2, 1.18, 2.32, 1.34, 2.5, 1.14, 2.66, 1.18],
            // Trembles from the end of popIn at 0.3 to the burst at 2.3, the same span in which
            // the total throbs.
            x: (time) => (time > 0.3 && time < 2.3 ? 3.4 * Math.sin(time * 70) : 0),
          },
          total: { size: (time) => (time > 0.3 && time < 2.3 ? 1 + 0.05 * Math.abs(Math.sin(time * 21)) : 1) },
          beams: {
            alpha: [0.2, 0, 0.5, 0.8, 2.3, 0.9, 2.4, 1.2],
            size: [0.2, 0.2, 0.6, 1, 2.3, 1.1, 2.5, 1.5],
            turn: (time) => time * 26,
          },
        },
        later(0.2, fed(1)),
        [0.5, 0.95, 1.4, 1.85].map((at, i) => later(at, spray((i % 2) * 7, (i % 2) * 7 + 7, 1700, { seed: i * 9 }))),
        later(2.3, [
          fed(1.3),
          spray(14, 26, 2500, { spread: 240, life: 0.5, seed: 40 }),
          burst(stars.names, { spread: 360, speed: 2100, weight: 400, calm: 0.2, life: 0.5 }),
        ]),
      ],
    },
  },
};

// ── The flash ────────────────────────────────────────────────────────────────

const BLINDS = 11;
const blinds = crowd('blind', BLINDS, {
  parent: 'stage',
  // 168 wide but set 160 apart, so neighbours overlap by 8 and leave no gap until they fold.
  // Eleven of them reach from -884 to 884 before their slight tilt.
  draw: (ctx) => fillShape(ctx, slab(-84, -620, 168, 1240, 0), '#FFFDF0'),
  detail: 0.03,
});
const sun = (ctx) => {
  // The wider golden glow goes first, and the white one covers its middle.
  glow(ctx, 0, 0, 500, '#FFE9A0', 1, 'source-over');
  glow(ctx, 0, 0, 380, '#FFFFFF', 1, 'source-over');
};

/**
 * The sun hands over to the blinds: they come in from 0.36 and are full at 0.46, before the sun is
 * cut at 0.52, so the light has no break. The first fold starts at 0.62, when sun and rays are
 * gone.
 */
const luckydb_qtxspx = {
  box: STAGE,
  bones: {
    stage: {},
    sun: { parent: 'stage' },
    rays: { parent: 'stage' },
    ring: { parent: 'stage' },
    ...blinds.bones,
    ...stars.bones,
  },
  slots: {
    sun: { draw: sun, detail: 0.15, alpha: 0 },
    rays: { draw: rays, detail: 0.2, alpha: 0, additive: true },
    ...blinds.slots,
    ring: { draw: ring('#FFD24A'), detail: 0.4, alpha: 0, additive: true },
    ...stars.slots,
  },
  animations: {
    // A sun bursts out of the middle; the light then folds away from there to both sides.
    murvartpx: {
      length: 1.4,
      events: { '245_game_jx': 0.1 },
      moves: [
        {
          sun: { alpha: [0, 0, 0.03, 1, 0.5, 1, 0.52, 0], size: [0, 0.05, 0.1, 0.3, 0.2, 0.24, 0.44, 4, 'in'] },
          rays: { alpha: [0, 0, 0.06, 2, 0.5, 2, 0.6, 0], size: [0, 0.1, 0.44, 1.4], turn: (time) => time * 70 },
        },
        blinds.names.map((name, i) => {
          // Steps from the middle blind: 0 for i = 5, and 5 for both outer ones.
          const far = Math.abs(i - (BLINDS - 1) / 2);
          // The middle starts to fold at 0.62 and the outer ones at 0.97. Each takes 0.3 and is
          // hidden 0.02 later, so the last is gone at 1.29; that has to stay within the
          // animation's length of 1.4.
          const open = 0.62 + far * 0.07;
          return {
            [name]: {
              x: (i - (BLINDS - 1) / 2) * 160,
              turn: 5,
              alpha: [0.36, 0, 0.46, 1, open + 0.3, 1, open + 0.32, 0],
              wide: [open, 1, open + 0.3, 0, 'both'],
            },
          };
        }),
        later(0.56, [
          ripple('ring', 5, 0.7),
          burst(stars.names, { speed: 3000, weight: 200, calm: 0.3, life: 0.8, size: 1.3 }),
        ]),
      ],
    },
  },
};

export const armatures = { luckydb_qtxscjl, luckydb_qtxsjsk, luckydb_qtxspx };
