// The lights of the talent tree: a compass of stars under it, and around each medal what happens to it. One colour a page.
import { burst, crowd, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow, linear, radial } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, disc, fillShape, glint, pen, placed, solid, sparkle, star as starOf } from '../art/base/solid.mjs';
import { icon } from '../art/icons/icons.mjs';
import { ring, star } from './parts/lights.mjs';

/**
 * The index is the page and also the frame number of the coloured slots. A fourth page would also
 * need the 3 in `hidden` and the 3 in `orbit` raised.
 */
const PAGES = [
  { tone: tones.sky, light: '#5CC8FF' },
  { tone: tones.violet, light: '#B88CFF' },
  { tone: tones.orange, light: '#FFA840' },
];
/** The rim of a medal. */
const RIM = 46;
const CIRCLE = Math.PI * 2;
/**
 * Turns a drawing in page colours into one by frame number, so a single function serves all pages.
 * The frame must be 0, 1 or 2; with another there is no page to take colours from, and the drawing
 * throws.
 */
const inColour = (draw) => (ctx, page) => draw(ctx, PAGES[page]);

// ── Around a medal ───────────────────────────────────────────────────────────

const shine = inColour((ctx, { light }) => {
  // The ring runs from 36.8 to 80.5, and its brightest stop, 0.18, falls at about 44.7, just
  // inside the rim of 46. The first stop is clear, so the middle of the medal isn't covered.
  ctx.fillStyle = radial(ctx, 0, 0, RIM * 0.8, RIM * 1.75, [
    [0, fade(light, 0)],
    [0.18, fade(light, 0.95)],
    [0.5, fade(light, 0.3)],
    [1, fade(light, 0)],
  ]);
  ctx.beginPath();
  ctx.arc(0, 0, RIM * 1.75, 0, CIRCLE);
  ctx.fill();
});
/** Two lights that chase each other around the rim, each with its tail. */
const chase = inColour((ctx, { light }) => {
  for (const from of [0, Math.PI]) {
    // A tail is 44 short arcs, each stronger and thicker than the one before. Together they span
    // about 2.2 radians, less than the half circle between the two lights, so the tails don't
    // meet.
    for (let i = 0; i < 44; i++) {
      const [a, strength] = [from + i * 0.05, (i + 1) / 44];
      ctx.beginPath();
      // An arc is 0.052 long on a step of 0.05; the small overlap closes the seams.
      ctx.arc(0, 0, RIM + 2, a, a + 0.052);
      ctx.strokeStyle = fade(light, strength * 0.5);
      ctx.lineWidth = 5 + strength * 7;
      ctx.stroke();
      ctx.strokeStyle = `rgba(255,255,255,${strength})`;
      ctx.lineWidth = 1 + strength * 3;
      ctx.stroke();
    }
    // At 2.3 the light sits just ahead of the tail's strong end at about 2.2.
    const [x, y] = [Math.cos(from + 2.3) * (RIM + 2), Math.sin(from + 2.3) * (RIM + 2)];
    glow(ctx, x, y, 20, light, 1, 'source-over');
    sparkle(ctx, x, y, 13);
  }
});
/** Four golden claws hold the medal that is chosen. */
const claws = inColour((ctx, { tone }) => {
  // The half step puts the claws on the diagonals, at 45, 135, 225 and 315 degrees.
  for (let i = 0; i < 4; i++)
    placed(ctx, 0, 0, (i + 0.5) * (CIRCLE / 4), 1, () => {
      // Drawn once at the top and turned into place. Its inner tip at -40 reaches in over the rim
      // at 46.
      solid(ctx, pen('M-19 -50Q0 -62 19 -50L13 -46Q6 -50 0 -40Q-6 -50 -13 -46Z'), tones.gold, {
        y: -50,
        r: 14,
        rim: 2,
      });
      solid(ctx, starOf(0, -55, 7, 4.4, 4, 1), tone, { y: -55, r: 6, rim: 1.4, edge: 0.5 });
    });
});
/**
 * It looks the same on every page, so its slot sets frames to 1.
 */
const lock = (ctx) => icon(ctx, '锁', 0, 0, 62);
/** A column of light that carries it upwards. */
const pillar = inColour((ctx, { light }) => {
  // From wide to narrow, so the white core ends up on top of the coloured layers.
  for (const [half, ink, alpha] of [
    [50, light, 0.55],
    [34, light, 0.7],
    [16, '#FFFFFF', 0.9],
  ]) {
    // Clear at the top, strongest at 0.75, which is y -18, and down to half of that at the foot.
    ctx.fillStyle = linear(ctx, 0, -210, 0, 46, [
      [0, fade(ink, 0)],
      [0.75, fade(ink, alpha)],
      [1, fade(ink, alpha * 0.5)],
    ]);
    ctx.beginPath();
    ctx.moveTo(-half, 30);
    ctx.quadraticCurveTo(0, 52, half, 30);
    ctx.lineTo(half * 0.7, -210);
    ctx.lineTo(-half * 0.7, -210);
    ctx.fill();
  }
});
const arrow = (ctx) => {
  solid(ctx, pen('M0 -17L21 5L12 13L0 2L-12 13L-21 5Z'), tones.gold, { r: 16, rim: 2.4 });
  glint(ctx, -6, -6, 5, 1.8, -0.8);
};
const arrows = crowd('arrow', 3, { parent: 'medal', draw: arrow });
const sparks = crowd('spark', 10, { parent: 'medal', draw: star('#FFF0C0') });
const scraps = crowd('scrap', 8, {
  parent: 'medal',
  draw: (ctx) => solid(ctx, (c) => c.roundRect(-7, -4.5, 14, 9, 3), tones.gold, { r: 7, rim: 1.4, edge: 0.5 }),
});

/**
 * Parts painted once a page. Their bones are made from this list and onPage sets their frames by
 * it, so a new coloured part belongs here; echo2 and lock have one frame and are added by hand.
 */
const OF_PAGE = ['shine', 'chase', 'claws', 'pillar', 'echo'];
const onPage = (page) => OF_PAGE.map((part) => ({ [part]: { frame: page } }));

/**
 * The four states of a medal on one page. '01' and '02' play once, '03' and '04' go on for ever.
 * Slots start out unseen, so a state shows just the parts whose alpha it raises.
 */
const around = (page) => ({
  /** Another level. */
  '01': {
    length: 1.1,
    moves: [
      onPage(page),
      {
        pillar: {
          alpha: [0, 0, 0.08, 1, 0.6, 0.9, 0.95, 0],
          high: [0, 0.1, 0.22, 1.1, 'out', 0.95, 1.25],
          wide: [0, 0.4, 0.14, 1.2, 0.4, 0.9, 0.95, 0.1],
        },
        shine: { alpha: [0, 0, 0.06, 1, 0.6, 1, 1.1, 0.4], size: [0, 0.8, 0.12, 1.5, 0.5, 1] },
      },
      ripple('echo', 0.62, 0.5),
      later(0.16, ripple('echo2', 0.5, 0.5)),
      inTurn(arrows.names, 0.12, (each) => ({
        [each]: {
          y: [0, 34, 0.6, -96, 'out'],
          size: [0, 0.4, 0.16, 1.1, 0.6, 0.8],
          alpha: [0, 0, 0.05, 1, 0.4, 1, 0.62, 0],
        },
      })),
      later(
        0.05,
        burst(sparks.names, { towards: -90, spread: 200, speed: 900, weight: -100, calm: 0.24, life: 0.9, size: 0.5 }),
      ),
    ],
  },
  /** Its lock trembles, springs open and is gone. */
  '02': {
    length: 1.2,
    moves: [
      onPage(page),
      {
        lock: {
          alpha: [0, 1, 0.56, 1, 0.6, 0],
          // The shaking grows to its full 13 degrees in a quarter of a second, at some eight
          // shakes a second, and stops at 0.46, before the lock swells and vanishes at 0.6.
          turn: (time) => (time < 0.46 ? 13 * Math.min(1, time * 4) * Math.sin(time * 52) : 0),
          size: [0, 0.8, 0.4, 0.94, 0.5, 0.78, 0.6, 1.6],
          flash: [0.3, 0, 0.54, 1],
        },
        shine: { alpha: [0.3, 0, 0.58, 1, 1.2, 0.7], size: [0.3, 0.7, 0.56, 0.8, 0.68, 1.6, 'out', 1.1, 1] },
      },
      later(0.56, [
        ripple('echo', 0.7, 0.5),
        burst(scraps.names, { spread: 360, speed: 900, weight: 900, calm: 0.22, life: 0.6 }),
        burst(sparks.names, { spread: 360, speed: 1000, weight: 100, calm: 0.2, life: 0.6, size: 0.55 }),
      ]),
    ],
  },
  /** Chosen. */
  '03': {
    length: 2.4,
    times: 0,
    moves: [
      onPage(page),
      {
        claws: { alpha: 1, size: (time) => 1.05 + sine(0.05, 0.8)(time) },
        chase: { alpha: 1, turn: (time) => (time / 2.4) * 360 },
        shine: { alpha: (time) => 0.8 + sine(0.2, 0.8, 0.25)(time) },
      },
    ],
  },
  /** Open, and at rest: a light goes round it now and then. */
  '04': {
    length: 3.6,
    times: 0,
    moves: [
      onPage(page),
      {
        shine: { alpha: (time) => 0.45 + sine(0.15, 1.8)(time) },
        chase: { alpha: [0.3, 0, 0.9, 0.7, 1.8, 0.7, 2.4, 0], turn: [0, 0, 2.6, 420, 'both'], size: 0.98 },
      },
      later(2.3, twinkle('spark1', { size: 0.4, time: 0.5 })),
      { spark1: { x: -30, y: -34 } },
    ],
  },
});

// ── Under the tree ───────────────────────────────────────────────────────────

const thin = (ctx, r, alpha, width = 2) => contour(ctx, disc(0, 0, r), `rgba(190,226,255,${alpha})`, width);
const dial = (ctx) => {
  glow(ctx, 0, 0, 210, '#3C7CE8', 0.5, 'source-over');
  for (const [r, alpha, width] of [
    [196, 0.6, 3],
    [186, 0.28, 1.6],
    [128, 0.3, 1.6],
  ])
    thin(ctx, r, alpha, width);
  // Every fourth mark is long, 15 against 7, which makes twelve long ones. They hang inward from
  // the circle at 186.
  for (let i = 0; i < 48; i++)
    placed(ctx, 0, 0, (i / 48) * CIRCLE, 1, () =>
      fillShape(ctx, (c) => c.rect(-1, -186, 2, i % 4 ? 7 : 15), 'rgba(200,232,255,.55)'),
    );
  // Rays alternate between 172 and 104, long ones on the quarters. Two halves in different tints
  // give each a lit and a shaded side.
  for (let i = 0; i < 8; i++)
    placed(ctx, 0, 0, (i / 8) * CIRCLE, 1, () => {
      const long = i % 2 ? 104 : 172;
      fillShape(ctx, pen(`M0 ${-long}L11 -16L0 0Z`), 'rgba(150,206,255,.34)');
      fillShape(ctx, pen(`M0 ${-long}L-11 -16L0 0Z`), 'rgba(214,238,255,.5)');
    });
};
/** Planets on their way: one for each page. */
const orbit = (ctx) => {
  // The same radius as the planets below, which ride on this line.
  thin(ctx, 156, 0.36);
  for (const [i, { tone, light }] of PAGES.entries())
    placed(ctx, 0, 0, (i / 3) * CIRCLE, 1, () => {
      glow(ctx, 0, -156, 34, light, 0.9, 'source-over');
      solid(ctx, disc(0, -156, 10), tone, { y: -156, r: 10, rim: 2, edge: 0.7 });
    });
};
const motes = crowd('mote', 6, { parent: 'sky', draw: star('#A8DCFF') });
/**
 * The dial repeats itself every quarter turn, so 90 degrees in 12 seconds closes the loop unseen.
 * The planets differ in colour and need the full circle. The last mote starts at 9.8 and is out by
 * 10.8, within the loop.
 */
const idle = {
  length: 12,
  times: 0,
  moves: [
    {
      dial: { alpha: 0.75, turn: (time) => (time / 12) * 90 },
      orbit: { alpha: 0.9, turn: (time) => (time / 12) * -360 },
    },
    inTurn(motes.names, 1.9, (each, i) => [
      later(0.3, twinkle(each, { size: 0.5, time: 1 })),
      { [each]: { x: Math.cos(i * 2.4) * 150, y: Math.sin(i * 2.4) * 130 } },
    ]),
  ],
};

/**
 * Unseen until an animation raises its alpha, and three frames, one a page, unless the slot says
 * otherwise: its own values are spread last.
 */
const hidden = (slot) => ({ alpha: 0, frames: 3, ...slot });
/**
 * Sky and medal are separate roots: `idle` moves what hangs from the first, the page states what
 * hangs from the second. State names count pages from 1 and frames from 0, so idle1_03 is the
 * chosen medal in the colours of PAGES[0].
 */
const tf_dzzl = {
  light: '#FFFFFF',
  box: [-RIM, -RIM, RIM, RIM],
  bones: {
    sky: {},
    dial: { parent: 'sky' },
    orbit: { parent: 'sky' },
    ...motes.bones,
    medal: {},
    ...Object.fromEntries([...OF_PAGE, 'echo2', 'lock'].map((part) => [part, { parent: 'medal' }])),
    ...arrows.bones,
    ...sparks.bones,
    ...scraps.bones,
  },
  slots: {
    dial: hidden({ draw: dial, frames: 1, detail: 0.8 }),
    orbit: hidden({ draw: orbit, frames: 1, detail: 0.8 }),
    ...motes.slots,
    shine: hidden({ draw: shine, detail: 0.5 }),
    pillar: hidden({ draw: pillar, detail: 0.5 }),
    claws: hidden({ draw: claws }),
    chase: hidden({ draw: chase }),
    echo: hidden({ draw: inColour((ctx, { light }) => ring(light)(ctx)), detail: 0.35, additive: true }),
    echo2: hidden({ draw: ring('#FFFFFF'), frames: 1, detail: 0.35, additive: true }),
    lock: hidden({ draw: lock, frames: 1 }),
    ...scraps.slots,
    ...arrows.slots,
    ...sparks.slots,
  },
  animations: {
    idle,
    ...Object.fromEntries(
      PAGES.flatMap((_, page) => Object.entries(around(page)).map(([what, its]) => [`idle${page + 1}_${what}`, its])),
    ),
  },
};

export const armatures = { tf_dzzl };
