// Equipment in resonance: the emblem that calls the list, and the great moment when stars come or go.
import { createCanvas } from '@napi-rs/canvas';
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
} from '../../tools/pack/armature/moves.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { disc, fillShape, placed, radial, rays, solid, tube, within } from '../art/base/solid.mjs';
import { SIDES } from './parts/barrels.mjs';
import { heavy } from './parts/letters.mjs';
import { ring, star } from './parts/lights.mjs';
import { KINDS, seal } from './parts/resonance.mjs';
import { arrive, band, glintsOn, LETTERS, ribbonBones, TAILS, tail, tray } from './parts/ribbons.mjs';

// ── The emblem ───────────────────────────────────────────────────────────────

const sign = (ctx, kind) => KINDS[kind].sign(ctx);
/**
 * The second argument is the frame number, and it doubles as the index into KINDS, so the three
 * frames follow the order of that list.
 */
const shine = (ctx, kind) => glow(ctx, 0, 0, 92, KINDS[kind].light, 0.9, 'source-over');
const echo = (ctx, kind) => ring(KINDS[kind].light)(ctx);
const emblemGlints = glintsOn('seal', [
  [-40, -40],
  [46, -22],
  [30, 44],
]);
/**
 * Builds the loop for one kind. The five parts with a frame for each kind must all be set to the
 * same one, or the sign of one kind would stand on the seal of another. The sign leaps at 0 and
 * 1.5, each time with an echo, and the swings of 1.5 and 3 fit whole into the length of 3, so the
 * loop closes without a jump.
 */
const calling = (kind) => ({
  length: 3,
  times: 0,
  moves: [
    ['shine', 'echo1', 'echo2', 'seal', 'sign'].map((part) => ({ [part]: { frame: kind } })),
    { shine: { size: (time) => 1 + sine(0.1, 1.5)(time) }, seal: { turn: sine(4, 3), y: sine(2, 1.5) } },
    // It rings: the sign leaps, and waves run outwards.
    inTurn([0, 1.5], 0, (at) =>
      later(at, [
        { sign: { turn: blow(9, 0.3, 0.22) } },
        squash('sign', 0.14, 0.3, 0.18),
        flashing(['sign'], 0.5, 0.26),
      ]),
    ),
    ripple('echo1', 0.44, 1),
    later(1.5, ripple('echo2', 0.44, 1)),
    inTurn(emblemGlints.names, 0.7, (each) => later(0.5, twinkle(each, { size: 0.5, time: 0.5 }))),
  ],
});
/**
 * The sign hangs on the seal and rocks with it, while its own leap leaves the seal alone. Kinds
 * count from 0 and animations from 1: `idle1` shows kind 0.
 */
const sb_icon = {
  light: '#FFFFFF',
  box: [-60, -60, 60, 60],
  bones: {
    shine: {},
    echo1: {},
    echo2: {},
    seal: {},
    sign: { parent: 'seal' },
    ...emblemGlints.bones,
  },
  slots: {
    shine: { draw: shine, frames: 3, detail: 0.3, additive: true },
    echo1: { draw: echo, frames: 3, detail: 0.4, alpha: 0, additive: true },
    echo2: { draw: echo, frames: 3, detail: 0.4, alpha: 0, additive: true },
    seal: { draw: seal, frames: 3 },
    sign: { draw: sign, frames: 3 },
    ...emblemGlints.slots,
  },
  animations: Object.fromEntries([0, 1, 2].map((kind) => [`idle${kind + 1}`, calling(kind)])),
};

// ── Stars come and go ────────────────────────────────────────────────────────

/** The emblem hangs in a round window between wings, the ribbon below it, and the sum of stars on a plate. */
const HEART = [0, -118];
/**
 * Five stars 92 apart stand at -184, -92, 0, 92 and 184, so an odd row is centred without a shift.
 */
const [STARS, GAP] = [['star1', 'star2', 'star3', 'star4', 'star5'], 92];
const STAR_LINE = 134;
const WINGS = ['wingLeft', 'wingRight'];
const window = (ctx) => {
  solid(ctx, disc(0, 0, 112), tones.gold, { r: 110, rim: 4 });
  fillShape(ctx, disc(0, 0, 95), tones.navy.rim);
  fillShape(ctx, disc(0, 0, 92), radial(ctx, -24, -30, 130, '#6FDCFF', '#2F86EE', '#1A46B4', '#0E2674'));
  tube(ctx, disc(0, 0, 103), 5, tones.gold, 1.4);
  for (let i = 0; i < 12; i++) {
    const angle = (i / 12) * Math.PI * 2;
    fillShape(ctx, disc(Math.cos(angle) * 103, Math.sin(angle) * 103, 4), '#FFFDE8');
  }
};
/** A seal that breaks along a jagged line. */
const CRACK = [
  [6, -90],
  [-10, -34],
  [12, -12],
  [-12, 16],
  [8, 40],
  [-4, 90],
];
/**
 * Makes the drawing for one side, -1 for left and 1 for right. Both sides clip along the same
 * CRACK points, so the halves fit together without a gap until they are moved apart.
 */
const half = (side) => (ctx, kind) =>
  within(
    ctx,
    (c) => {
      c.moveTo(side * 120, -90);
      for (const [x, y] of CRACK) c.lineTo(x, y);
      c.lineTo(side * 120, 90);
      c.closePath();
    },
    () =>
      placed(ctx, 0, 0, 0, 1.35, () => {
        // The whole seal and its sign are drawn for either half; the clip alone does the cutting.
        seal(ctx, kind);
        KINDS[kind].sign(ctx);
      }),
  );
/** What is left of it: the same seal without its colours. */
const faded = (ctx, kind) => {
  // Worked on a canvas of its own, because the blending below would otherwise also change what
  // already lies on `ctx`.
  const picture = createCanvas(180, 180);
  const own = picture.getContext('2d');
  placed(own, 90, 90, 0, 1.35, () => {
    seal(own, kind);
    KINDS[kind].sign(own);
  });
  // Grey has no saturation, so this fill drains the colours and keeps light and dark; the multiply
  // after it lays a cool blue tint over the result.
  own.globalCompositeOperation = 'saturation';
  own.fillStyle = '#808080';
  own.fillRect(0, 0, 180, 180);
  own.globalCompositeOperation = 'multiply';
  own.fillStyle = '#DCE8FF';
  own.fillRect(0, 0, 180, 180);
  // The two fills also coloured the empty corners of the square. Keeping just what lies under a
  // second drawing of the seal, at the same place and scale, cuts them away again, along with any
  // part of the sign that reaches beyond the seal.
  own.globalCompositeOperation = 'destination-in';
  const shape = createCanvas(180, 180);
  placed(shape.getContext('2d'), 90, 90, 0, 1.35, () => seal(shape.getContext('2d'), kind));
  own.drawImage(shape, 0, 0);
  ctx.drawImage(picture, -90, -90);
};
/**
 * Sparks fly when stars are won and scraps when the seal breaks. Both hang on the heart, so they
 * burst from the emblem and not from the middle of the stage.
 */
const sparks = crowd('spark', 18, { parent: 'heart', draw: star('#FFE38A') });
const scraps = crowd('scrap', 10, {
  parent: 'heart',
  draw: (ctx) => solid(ctx, (c) => c.roundRect(-9, -6, 18, 12, 3), tones.gold, { r: 9, rim: 1.6, edge: 0.6 }),
});
/**
 * `place` picks one character and the frame picks the word: frame 0 is the rise in gold, frame 1
 * the fall in stone. Both words have four characters, so a place beyond 3 would hand over
 * undefined.
 */
const text = (place) => (ctx, fall) => heavy(['共鸣提升', '共鸣下降'][fall][place], fall ? 'stone' : 'gold', 112)(ctx);
const looks = (draw) => (ctx, fall) => draw(fall ? 'fail' : 'win')(ctx);
/**
 * Together with LETTERS these are the parts with two looks. `fallen` sets them all to frame 1, so
 * a new part with a second look has to be listed here to change with the rest.
 */
const CLOTHES = ['beams', 'halo', 'band', ...TAILS];
/**
 * Shared by rise and fall. Halo, window, wings, ribbon and plate follow one another, and the plate
 * is in place at 1.1, just when the first star drops. Both wings take the same turns, since the
 * left one is mirrored by its bone.
 */
const opening = [
  { halo: { alpha: [0, 0, 0.3, 1], size: [0, 0.3, 0.4, 1.1, 0.6, 1] } },
  later(0.1, popIn('window', 0.5)),
  WINGS.map((each) => ({ [each]: { turn: [0.15, 88, 0.5, -16, 0.7, 6, 0.9, 0], size: [0.15, 0, 0.5, 1.08, 0.8, 1] } })),
  later(0.3, arrive),
  later(0.7, popIn('plate', 0.4)),
];

/** Stars line up over the ribbon, whirl into the emblem, and the sum rises. `shift` centres an even number of them. */
const [LINE_UP, MELT] = [1.1, 2.1];
/**
 * Builds the rise, with whirl, flash and events hung on MELT. `changeNum` comes at 2.26, while
 * `sz2` swells from 2.24 to 2.34, so the number changes under cover of the leap. A shift of 46
 * puts the first four stars at -138, -46, 46 and 138.
 */
const risen = (shift) => ({
  length: 3.3,
  events: {
    hideStar: 0.03,
    showStar: LINE_UP,
    shakestart: MELT,
    changeNum: MELT + 0.16,
    shakeend: MELT + 0.5,
    closeView: MELT + 0.9,
  },
  moves: [
    opening,
    {
      beams: {
        alpha: [0.1, 0, 0.5, 0.8],
        size: [0.1, 0.3, 0.5, 1, MELT, 0.8, MELT + 0.12, 1.35, MELT + 0.7, 1],
        turn: (time) => time * 16,
      },
    },
    { hz: { size: [0.2, 0, 0.5, 1.16, 0.7, 1, MELT - 0.1, 0.86, MELT + 0.08, 1.4, MELT + 0.5, 1] } },
    STARS.map((each, i) => {
      // Where the star rests, while the tracks are offsets from its bone. Star 1 of four rests at
      // -138 and ends with an offset of 184 from its bone at -184, which is 0, the emblem's
      // middle. The height does the same: 134 - 252 is -118, the heart.
      const x = (i - 2) * GAP + shift;
      // The times within a track must keep rising. The fifth star has landed at 1.8 and leaps from
      // 1.88 to 2.02, just short of the 2.06 where the whirl ends; a sixth would peak at 2.07 and
      // break the order.
      const [start, leap] = [LINE_UP + i * 0.09, MELT - 0.42 + i * 0.05];
      return {
        [each]: {
          x: [0, shift, leap, shift, MELT - 0.04, shift - x, 'in'],
          y: [
            start,
            -70,
            start + 0.24,
            0,
            'in',
            leap,
            0,
            leap + 0.14,
            -56,
            'out',
            MELT - 0.04,
            HEART[1] - STAR_LINE,
            'in',
          ],
          size: [start, 0, start + 0.18, 1.5, start + 0.34, 1, leap, 1, leap + 0.14, 1.3, MELT - 0.04, 0.4, 'in'],
          turn: [leap, 0, MELT, 360, 'in'],
        },
      };
    }),
    later(MELT, [
      ripple('ring1', 2.2, 0.6),
      later(0.12, ripple('ring2', 1.7, 0.6)),
      burst(sparks.names, { speed: 2300, weight: 500, calm: 0.22, life: 1, size: 0.9 }),
      flashing(['window', 'plate'], 0.9, 0.34),
      { nova: { alpha: [0, 0, 0.02, 1, 0.5, 0], size: [0, 0.4, 0.16, 1.5, 'out', 0.5, 1.8] } },
      WINGS.map((each) => ({ [each]: { turn: [0, 0, 0.12, -24, 0.4, 8, 0.7, 0] } })),
      later(0.14, { sz2: { size: [0, 1, 0.1, 1.6, 0.3, 0.94, 0.44, 1] } }),
    ]),
  ],
});
/** The seal trembles, breaks and falls; its light goes out. */
const BREAK = 1.25;
/**
 * Builds the fall for one kind. The halves lie together as a whole seal until BREAK, then part by
 * `side`, drop and fade, while the faded seal comes up in their place. The animations pass kinds
 * 0, 2 and 1 for `span4_01` to `span4_03`, so the number in the name is not the kind.
 */
const fallen = (kind) => ({
  length: 2.7,
  events: {
    hideStar: 0.03,
    shakestart: BREAK,
    changeNum: BREAK + 0.2,
    shakeend: BREAK + 0.45,
    closeView: BREAK + 1,
  },
  moves: [
    opening,
    [...CLOTHES, ...LETTERS].map((part) => ({ [part]: { frame: 1 } })),
    { beams: { alpha: [0.2, 0, 0.5, 0.4, BREAK, 0.4, BREAK + 0.3, 0] } },
    [-1, 1].map((side) => ({
      [side < 0 ? 'left' : 'right']: {
        frame: kind,
        alpha: [0.2, 0, 0.24, 1, BREAK + 0.8, 1, BREAK + 1, 0],
        size: [0.2, 0, 0.5, 1.14, 0.7, 1],
        x: [BREAK, 0, BREAK + 0.1, side * 9, BREAK + 0.4, side * 14, BREAK + 1, side * 60],
        y: [BREAK + 0.36, 0, BREAK + 1, 230, 'in'],
        turn: [BREAK, 0, BREAK + 0.1, side * 7, BREAK + 0.4, side * 11, BREAK + 1, side * 70, 'in'],
      },
    })),
    {
      heart: {
        // The trembling starts from nothing at 0.8 and has grown to 2.25 at BREAK, where it stops
        // so that the blow on `y` takes over.
        x: (time) => (time > 0.8 && time < BREAK ? 5 * (time - 0.8) * Math.sin(time * 90) : 0),
        y: (time) => blow(9, 0.13, 0.12)(time - BREAK),
      },
    },
    { faded: { frame: kind, alpha: [BREAK, 0, BREAK + 0.3, 1], size: [BREAK, 0.7, BREAK + 0.5, 0.92] } },
    later(BREAK, [
      flashing(['left', 'right'], 1, 0.26),
      burst(scraps.names, { towards: -90, spread: 260, speed: 1000, weight: 1600, calm: 0.3, life: 1, size: 1 }),
      WINGS.map((each) => ({ [each]: { turn: [0.2, 0, 0.8, 34], high: [0.2, 1, 0.8, 0.86] } })),
      later(0.18, { sz2: { y: [0, 0, 0.1, -26, 0.26, 8, 'in', 0.4, 0], size: [0, 1, 0.1, 1.2, 0.3, 0.9, 0.44, 1] } }),
    ]),
  ],
});
/**
 * Window, halves, wings and light hang on the heart, so its trembling shakes them all, while
 * ribbon and plate stay out of it. `hz`, `sz2` and the stars have a box but no drawing here,
 * though the tracks move them like the others.
 */
const zq_gmuplv = {
  light: '#FFFBE4',
  box: [-380, -290, 380, 260],
  bones: {
    stage: {},
    heart: { parent: 'stage', at: HEART },
    beams: { parent: 'heart', scale: 1.5 },
    halo: { parent: 'heart' },
    wingRight: { parent: 'heart', at: [64, 24], scale: 2.5, loose: 0.06 },
    wingLeft: { parent: 'heart', at: [-64, 24], scale: [-2.5, 2.5], loose: 0.06 },
    window: { parent: 'heart' },
    hz: { parent: 'heart' },
    faded: { parent: 'heart' },
    left: { parent: 'heart' },
    right: { parent: 'heart' },
    nova: { parent: 'heart' },
    ring1: { parent: 'heart' },
    ring2: { parent: 'heart' },
    ...ribbonBones({ at: [0, 46], scale: 0.84 }),
    plate: { parent: 'stage', at: [0, 216] },
    sz2: { parent: 'plate' },
    ...Object.fromEntries(STARS.map((each, i) => [each, { parent: 'stage', at: [(i - 2) * GAP, STAR_LINE] }])),
    ...sparks.bones,
    ...scraps.bones,
  },
  slots: {
    beams: {
      // The frame number serves as a yes or no: 0 is the golden rise, 1 the blue fall.
      draw: (ctx, fall) => rays(ctx, 0, 0, 380, fall ? '#8CB4F0' : '#FFC24A', { count: 14 }),
      frames: 2,
      alpha: 0,
      detail: 0.35,
      additive: true,
    },
    halo: {
      draw: (ctx, fall) => glow(ctx, 0, 0, 330, fall ? '#5C84C8' : '#FFB84A', 0.8, 'source-over'),
      frames: 2,
      detail: 0.15,
      alpha: 0,
    },
    ...Object.fromEntries(
      WINGS.map((each) => [each, { draw: (ctx) => SIDES.feathers(ctx, 'pearl', 'gold'), detail: 2 }]),
    ),
    window: { draw: window },
    hz: { box: [-80, -80, 80, 80] },
    faded: { draw: faded, frames: 3, alpha: 0 },
    left: { draw: half(-1), frames: 3, alpha: 0 },
    right: { draw: half(1), frames: 3, alpha: 0 },
    nova: { draw: (ctx) => glow(ctx, 0, 0, 220, '#FFF6D0', 1, 'source-over'), detail: 0.2, alpha: 0, additive: true },
    ring1: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ring2: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...scraps.slots,
    ...Object.fromEntries(TAILS.map((each) => [each, { draw: looks(tail), frames: 2 }])),
    band: { bone: 'banner', draw: looks(band), frames: 2 },
    ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: text(i), frames: 2 }])),
    plate: { draw: tray(130, 40) },
    sz2: { box: [-110, -34, 110, 34] },
    ...Object.fromEntries(STARS.map((each) => [each, { box: [-36, -36, 36, 36] }])),
    ...sparks.slots,
  },
  animations: {
    span_4: risen(GAP / 2),
    span_5: risen(0),
    span4_01: fallen(0),
    span4_02: fallen(2),
    span4_03: fallen(1),
  },
};

export const armatures = { sb_icon, zq_gmuplv };
