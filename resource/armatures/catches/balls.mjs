// Seven balls on a turning tide, the egg that their points open, and the dragon that comes when all of them are called.
import {
  blow,
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { clamp, TAU } from '../../art/base/numbers.mjs';
import { disc, fillShape, placed, radial, rays } from '../../art/base/solid.mjs';
import { ARMS, cracks, egg, face, foam, hammer, shard, stone, tide } from '../../art/catches/balls.mjs';
import { DRAGONS } from '../../art/creatures/dragon.mjs';
import { ball } from '../../art/items/forms.mjs';
import { guardian } from '../parts/guardians.mjs';
import { coin, ring, star } from '../parts/lights.mjs';

/**
 * Counted from 1, like the bones `ball1` to `ball7` and the stars on them, so looking into BALLS
 * takes one off.
 */
const STARS = [1, 2, 3, 4, 5, 6, 7];
/**
 * One painter for each ball, used both by the ring here and by the balls that race round in
 * `boss3_call`.
 */
const BALLS = STARS.map((stars) => (ctx) => placed(ctx, 0, 0, 0, 1.6, ball(stars)));

// ── The ring of balls ────────────────────────────────────────────────────────

const PLACES = [
  [0, -190],
  [170, -110],
  [170, 50],
  [0, 130],
  [-170, 50],
  [-170, -110],
  [0, -30],
];
/**
 * The tide, the foam and the swaying all come round in this time. The tide turns by three arms,
 * not a full circle, which looks the same at the seam as long as its arms are alike. The light
 * needs about five of the six seconds to pass all seven balls, so there is a short rest before it
 * starts again.
 */
const ROUND = 6;
const glints = crowd('glint', 7, { draw: star('#FFE38A'), detail: 0.6 });
// Each glint is hung on its own ball, up and to the left, so that it sways along. This has to
// happen before `boss3_lz` spreads the bones, since it puts new objects in place of the ones from
// `crowd`.
glints.names.forEach((name, i) => {
  glints.bones[name] = { parent: `ball${i + 1}`, at: [-14, -18] };
});
/**
 * Foam and ball are separate bones on the same spot, so the foam can spin while the ball just
 * rocks. All the foam slots come before the first ball, which keeps a neighbour's foam from
 * covering a ball.
 */
const boss3_lz = {
  light: '#FFFBE0',
  box: [-230, -250, 230, 190],
  bones: {
    stage: {},
    tide: { parent: 'stage', at: [0, -30] },
    ...Object.fromEntries(PLACES.flatMap((at, i) => [[`foam${i + 1}`, { parent: 'stage', at }]])),
    ...Object.fromEntries(PLACES.map((at, i) => [`ball${i + 1}`, { parent: 'stage', at }])),
    ...glints.bones,
  },
  slots: {
    tide: { draw: tide, detail: 0.7 },
    ...Object.fromEntries(STARS.map((i) => [`foam${i}`, { draw: foam, detail: 0.6, alpha: 0.8 }])),
    ...Object.fromEntries(STARS.map((i) => [`ball${i}`, { draw: BALLS[i - 1] }])),
    ...glints.slots,
  },
  animations: {
    boss3_lz: {
      length: ROUND,
      times: 0,
      moves: [
        { tide: { turn: (time) => (time / ROUND) * (360 / ARMS) * 3, size: (time) => 1 + sine(0.015, 3)(time) } },
        STARS.map((i) => ({
          [`ball${i}`]: { y: sine(5, 3, i * 0.29), x: sine(3, 6, i * 0.41), turn: sine(9, 6, i * 0.23) },
          [`foam${i}`]: {
            // Shifted by the same 0.29 for each place as the ball's bobbing, plus 0.2, so the foam
            // swells slightly out of step with the ball it surrounds.
            size: (time) => 1 + sine(0.06, 3, i * 0.29 + 0.2)(time),
            turn: (time) => (time / ROUND) * 360,
            alpha: (time) => 0.8 + sine(0.2, 3, i * 0.29)(time),
          },
        })),
        // A light passes from ball to ball, from one star to seven.
        inTurn(STARS, 0.66, (i) =>
          later(0.5, [
            flashing([`ball${i}`], 0.55, 0.4),
            { [`ball${i}`]: { size: [0, 1, 0.12, 1.1, 0.3, 0.98, 0.42, 1] } },
            twinkle(`glint${i}`, { size: 1, time: 0.45 }),
          ]),
        ),
      ],
    },
  },
};

// ── The egg ──────────────────────────────────────────────────────────────────

const BLOW = 0.5;
/**
 * When the new egg is at its largest, 1.14 times its height, before it settles at 1. It is hidden
 * from 0.61 to 0.88, and while unseen it is squeezed to 0.04, so that it can grow up from almost
 * nothing.
 */
const GROWN = 1.2;
/**
 * They burst at 0.6, a hundredth of a second before the egg goes out of sight, and so cover the
 * swap.
 */
const shards = crowd('shard', 10, { parent: 'stage', draw: shard });
const coins = crowd('coin', 16, { parent: 'stage', draw: coin, detail: 0.8 });
/**
 * All three animations of the egg use these, and two of them look up positions in lists of three,
 * so a larger crowd needs longer lists. In the idle one they start at 0.3, 1.1 and 1.9 and last a
 * second each, which ends just inside its length of 3.
 */
const dreams = crowd('dream', 3, { parent: 'stage', draw: star('#FFE38A'), detail: 0.4 });
/**
 * Takes a flat list of times and frames, with 'hold' where the face must switch at once. The slot
 * has three frames, 0 to 2.
 */
const look = (...frames) => ({ face: { frame: frames } });
/**
 * Face and cracks hang on the egg, so they are squashed and stretched with it. The hammer hangs on
 * the stage and swings on its own.
 */
const boss3_egg = {
  light: '#FFFBE0',
  box: [-120, -280, 120, 0],
  bones: {
    stage: { at: [-12, 0] },
    halo: { parent: 'stage', at: [0, -120] },
    egg: { parent: 'stage', at: [0, -46], scale: 0.96 },
    face: { parent: 'egg', at: [0, -68] },
    hammer: { parent: 'stage', at: [82, -180], turn: 20, scale: 0.82 },
    ring: { parent: 'stage', at: [0, -150] },
    ...shards.bones,
    ...coins.bones,
    ...dreams.bones,
  },
  slots: {
    halo: {
      draw: (ctx) => glow(ctx, 0, 0, 150, '#FFC24A', 1, 'source-over'),
      detail: 0.25,
      alpha: 0.3,
      additive: true,
    },
    stone: { bone: 'stage', draw: stone },
    egg: { draw: egg },
    face: { draw: face, frames: 3 },
    cracks: { bone: 'egg', draw: cracks, alpha: 0 },
    ...shards.slots,
    ...coins.slots,
    hammer: { draw: hammer },
    ring: { draw: ring('#FFF1B8'), detail: 0.3, alpha: 0, additive: true },
    ...dreams.slots,
  },
  animations: {
    // It snores: what it dreams of rises as sparks.
    boss3_egg_idle: {
      length: 3,
      times: 0,
      moves: [
        {
          egg: {
            // Taller while narrower and the other way round, which reads as breathing and not as
            // growing.
            high: (time) => 1 + sine(0.022, 3)(time),
            wide: (time) => 1 - sine(0.014, 3)(time),
            turn: sine(1.6, 3),
          },
          hammer: { y: sine(5, 3), turn: sine(4, 3) },
          halo: { alpha: (time) => 1 + sine(0.25, 3)(time) },
        },
        inTurn(dreams.names, 0.8, (name, i) =>
          later(0.3, {
            [name]: {
              alpha: [0, 0, 0.2, 0.9, 1, 0],
              x: [0, -34, 1, -62 - i * 10],
              y: [0, -190, 1, -252],
              size: [0, 0.1, 0.4, 0.45, 1, 0.3],
              turn: [0, 0, 1, 80],
            },
          }),
        ),
      ],
    },
    // It is ripe: it cannot stand still, and the hammer taps the air above it.
    boss3_egg_wait: {
      length: 1.2,
      times: 0,
      moves: [
        look(1, 1),
        hop('egg', 24, 0.6),
        later(0.62, hop('egg', 12, 0.5)),
        { egg: { turn: sine(5, 1.2) } },
        {
          hammer: {
            turn: [0, 0, 0.18, 20, 0.34, -24, 0.46, -10, 0.6, 12, 0.76, -24, 0.9, -8, 1.2, 0],
            y: [0, 0, 0.18, -10, 0.34, 8, 0.6, -8, 0.76, 8, 1.2, 0],
          },
          halo: { alpha: (time) => 2.6 + sine(0.7, 0.6)(time), size: (time) => 1.1 + sine(0.08, 0.6)(time) },
        },
        later(0.3, flashing(['egg'], 0.4, 0.4)),
        inTurn(dreams.names, 0.36, (name, i) => [
          twinkle(name, { size: 0.8, time: 0.4 }),
          { [name]: { x: [-58, 50, -10][i], y: [-160, -96, -206][i] } },
        ]),
      ],
    },
    boss3_egg_open: {
      length: 1.5,
      moves: [
        {
          // Far back, a moment of doubt, and down with all its weight.
          hammer: {
            x: [0, 0, 0.34, 26, BLOW, -22, 'in', 0.62, -10, 0.9, 8, 1.2, 0],
            y: [0, 0, 0.34, -22, BLOW, 2, 'in', 0.64, -40, 1, 0],
            turn: [0, 0, 0.34, 56, BLOW, -84, 'in', 0.64, -30, 0.9, 12, 1.15, 0],
            size: [0, 1, 0.34, 1.12, BLOW, 1.16, 0.8, 1],
          },
          egg: {
            high: [
              0.2,
              1,
              0.44,
              1.05,
              BLOW,
              1.05,
              BLOW + 0.05,
              0.74,
              0.6,
              0.82,
              0.61,
              0.04,
              0.9,
              0.04,
              GROWN,
              1.14,
              1.32,
              0.95,
              1.42,
              1.02,
              1.5,
              1,
            ],
            wide: [BLOW, 1, BLOW + 0.05, 1.18, 0.6, 1.24, 0.61, 0.04, 0.9, 0.04, GROWN, 1.1, 1.3, 0.98, 1.5, 1],
            // The trembling grows over the first third of a second and stops dead at the blow. At
            // that moment it stands at about -0.4 degrees, so the cut to 0 can't be seen.
            turn: (time) => (time < BLOW ? 3 * clamp(time * 3) * Math.sin(time * 50) : 0),
          },
          cracks: { alpha: [BLOW, 0, BLOW + 0.01, 1, 0.6, 1, 0.61, 0] },
          halo: { alpha: [0, 1, BLOW, 2, 0.6, 3.3, 1, 2, 1.5, 1], size: [BLOW, 1, 0.64, 1.5, 1, 1] },
        },
        ['egg', 'face'].map((each) => ({ [each]: { alpha: [0.6, 1, 0.61, 0, 0.88, 0, 0.9, 1] } })),
        look(0, 1, 0.06, 1, 'hold', 0.3, 2, 'hold', 0.88, 1, 'hold', 1.36, 0, 'hold'),
        later(BLOW, [
          { stage: { y: blow(7, 0.1, 0.08) } },
          inTurn(dreams.names, 0.02, (name, i) => [
            twinkle(name, { size: 1.8, time: 0.16 }),
            { [name]: { x: [-6, 30, -38][i], y: [-196, -180, -176][i] } },
          ]),
        ]),
        later(0.6, [
          ripple('ring', 1.05, 0.4),
          burst(shards.names, { from: [0, -120], speed: 1500, weight: 2600, calm: 0.2, life: 0.7, size: 1.1 }),
          burst(coins.names, {
            from: [0, -110],
            towards: -90,
            spread: 130,
            speed: 1750,
            weight: 2500,
            calm: 0.26,
            life: 0.85,
            flips: 1.6,
            size: 0.72,
          }),
        ]),
        later(GROWN, flashing(['egg'], 0.7, 0.24)),
      ],
    },
  },
};

// ── The call ─────────────────────────────────────────────────────────────────

const R = 250;
/**
 * Where on the ring the head lies, in degrees. With y downwards, -52 is at the upper right, and
 * `root` is put at about (154, -197).
 */
const HEAD = -52;
/**
 * The legs below are fastened to links by number, so a change here means choosing those links
 * again.
 */
const LINKS = 19;
/**
 * The share of the circle that the body fills: about 266 degrees, which leaves a gap of some 94
 * between head and tail.
 */
const PART = 0.74;
/**
 * How far the body turns from one link to the next, about 14 degrees.
 */
const BEND = (360 * PART) / LINKS;
/**
 * The direction of each link, counted from the head backwards. A quarter turn on from a point's
 * angle is the tangent there, and the half step takes it at the middle of the link, so that the
 * straight pieces follow the circle evenly. The first comes to about 31 degrees, the last to about
 * -221.
 */
const ways = Array.from({ length: LINKS }, (_, i) => HEAD + 90 - BEND * (i + 0.5));
/**
 * The length is the arc that `ways` describes, 250 * TAU * 0.74 or about 1162; change one without
 * the other and the body no longer fits the ring. Links are counted from 1 for the legs but from 0
 * in `ways`, which is why link 13 goes with `ways[12]`.
 */
const dragon = guardian(DRAGONS.golden, {
  ways,
  length: R * TAU * PART,
  size: 2.5,
  gaze: HEAD + 84,
  legs: [
    ['farHind', 13, ways[12] + 96, true],
    ['hind', 12, ways[11] + 62],
    ['farFore', 5, ways[4] + 96, true],
    ['fore', 4, ways[3] + 60],
  ],
});

/** Where gifts lie, by their number; the first of four lies in the middle, since it may come alone. */
const GIFTS = {
  2: [
    [-92, -16],
    [92, -16],
  ],
  3: [
    [0, -110],
    [-96, 52],
    [96, 52],
  ],
  4: [
    [0, -16],
    [-146, -42],
    [146, -42],
    [0, 138],
  ],
};
/**
 * Used both to draw the beams and to turn them. The two must agree, or the turn would not end on a
 * ray and the loop would jump.
 */
const RAYS = 16;
/**
 * The timetable of the call: the balls meet, the dragon appears, the first gift flies out, and
 * each further gift follows after GAP.
 */
const [FLASH, RISE, FIRST, GAP] = [1.2, 1.3, 2.4, 0.5];
/**
 * Made without a painter, because each ball looks different; the slots in `boss3_call` take theirs
 * from BALLS, and just the bones and names come from here.
 */
const called = crowd('ball', 7, { parent: 'stage' });
const treasure = crowd('coin', 16, { parent: 'stage', draw: coin });
/**
 * The call throws all nine, the idle animation twinkles with the first six.
 */
const sparks = crowd('spark', 9, { parent: 'stage', draw: star('#FFE38A'), detail: 0.8 });
/**
 * Builds the parts for gifts 1 to 4 and merges them into one object. All four are there whatever
 * the number of gifts; `absent` hides those that aren't needed.
 */
const each = (make) => Object.assign({}, ...[1, 2, 3, 4].map(make));

/** The light behind a gift. */
const shine = (ctx) => {
  // Ten rays, the same number that is given to `turning` for the shines. The glow goes on top and
  // softens the middle where they meet.
  rays(ctx, 0, 0, 96, '#FFE27A', { count: 10 });
  glow(ctx, 0, 0, 74, '#FFF3B0', 0.9, 'source-over');
};
/** They are dark inside the dragon's ring, so that gifts and numbers stand out. */
const beams = (ctx) => {
  // The rays have to be painted first, because 'destination-out' rubs out what is already there.
  // Just the opacity of the black counts: about four fifths is taken away in the middle and
  // nothing at a radius of 190.
  rays(ctx, 0, 0, 380, '#FFC84A', { count: RAYS });
  ctx.globalCompositeOperation = 'destination-out';
  fillShape(ctx, disc(0, 0, 190), radial(ctx, 0, 0, 190, '#000000D0', '#000000B8', '#00000080', '#00000000'));
};

/** The balls rise one after another, race round ever faster and fall together. */
const circling = called.names.map((name, i) => {
  // The balls start evenly spread, the first at the top. The cube is what makes them race: from
  // 2.2 radians a second at the start to about 32 at FLASH.
  const angle = (time) => (i / 7) * TAU - TAU / 4 + 2.2 * time + 7 * time ** 3;
  // Out to 225 within 0.3 seconds, each ball 0.04 after the last, then inwards from 0.84. The
  // square makes the fall start gently: halfway through, at 1.01, three quarters of the distance
  // are left. It reaches 0 at 1.18, just before the balls vanish at FLASH.
  const far = (time) => 225 * clamp((time - i * 0.04) / 0.3) * (1 - clamp((time - 0.84) / 0.34) ** 2);
  return {
    [name]: {
      x: (time) => far(time) * Math.cos(angle(time)),
      y: (time) => far(time) * Math.sin(angle(time)),
      alpha: [i * 0.04, 0, i * 0.04 + 0.03, 1, FLASH - 0.02, 1, FLASH, 0],
      size: [i * 0.04, 0.2, i * 0.04 + 0.24, 1.25, i * 0.04 + 0.4, 1, 0.9, 1, FLASH, 0.5],
      turn: (time) => 200 * time,
    },
  };
});

/**
 * Hides gifts and labels beyond the count: with 2 it is the third and fourth, with 4 the list is
 * empty. The animations for every count share one set of slots, so the spare ones have to be put
 * out each time.
 */
const absent = (count) =>
  [1, 2, 3, 4].slice(count).map((i) => ({ [`thing${i}`]: { alpha: 0 }, [`z${i}`]: { alpha: 0 } }));
/** Rays go on turning where an animation ends and the next begins: so many of them pass by in three seconds. */
const turning =
  (rays, passing, end = 0) =>
  (time) =>
    ((time - end) / 3) * (360 / rays) * passing;
/**
 * Neighbours bob in opposite directions around the places where `calling` set them down. The
 * shines turn 108 degrees in three seconds, exactly three of their ten rays, so the loop closes.
 * `calling` measures the same turn back from its own end, reaching 0 where this starts from 0.
 */
const resting = (count) =>
  GIFTS[count].map(([x, y], i) => ({
    [`gift${i + 1}`]: { x, y: (time) => y + sine(i % 2 ? 7 : -7, 3)(time) },
    [`shine${i + 1}`]: { alpha: 1, turn: turning(10, 3) },
  }));
/**
 * Leaves one GAP after the last gift sets off, enough for its 0.44 seconds of landing. Two gifts
 * take 3.4 seconds, four take 4.4.
 */
const lengthOf = (count) => FIRST + count * GAP;
/**
 * Each `show_` event falls on the moment its gift sets off, since both are counted as FIRST + i *
 * GAP; with three gifts that is 2.4, 2.9 and 3.4. Keep the two sums alike, or events and pictures
 * come apart.
 */
const calling = (count) => ({
  length: lengthOf(count),
  over: 'alive',
  events: Object.fromEntries(GIFTS[count].map((_, i) => [`show_${i + 1}`, FIRST + i * GAP])),
  moves: [
    circling,
    absent(count),
    {
      halo: {
        alpha: [0, 0, 0.9, 0.9, FLASH, 1.3, 2, 1],
        size: [0, 0.2, 1, 0.8, FLASH, 0.4, FLASH + 0.12, 1.9, 'out', 1.9, 1.1],
      },
      beams: {
        alpha: [FLASH, 0, FLASH + 0.08, 1, 2.2, 0.8],
        size: [FLASH, 0.2, 1.7, 1.2, 'out', 2.4, 1],
        turn: turning(RAYS, 1, lengthOf(count)),
      },
      flare: {
        alpha: [0.9, 0, FLASH, 1, FLASH + 0.3, 0],
        size: [0.9, 0.2, FLASH, 5, 'in', FLASH + 0.3, 8],
        turn: (time) => time * 70,
      },
      // It winds itself out of the light, ever larger, until it lies around its gifts.
      orbit: {
        turn: [RISE, -560, 2.1, 14, 'out', 2.34, 0],
        size: [RISE - 0.04, 0.02, RISE, 0.06, 1.74, 0.86, 2.04, 1.12, 2.26, 0.98, 2.4, 1],
        y: [RISE, 130, 1.8, -24, 2.2, 0],
      },
    },
    [...dragon.skin, 'aura'].map((slot) => ({ [slot]: { alpha: [RISE - 0.02, 0, RISE, 1] } })),
    dragon.skin.map((slot) => ({ [slot]: { flash: [RISE, 1, 1.9, 0] } })),
    {
      head: { turn: [1.9, 0, 2.1, 16, 2.3, -24, 2.6, -16, 2.9, 0], size: [2, 1, 2.3, 1.22, 2.7, 1.1, 3, 1] },
      jaw: { turn: [2, 0, 2.12, -8, 2.28, 30, 2.7, 24, 2.95, 0] },
      eye: { frame: [0, 2, 2.1, 1, 'hold', 2.9, 0, 'hold'] },
    },
    later(FLASH, [
      { stage: { y: blow(13, 0.12, 0.16) } },
      inTurn(['ring1', 'ring2', 'ring3'], 0.13, (name) => ripple(name, 3.1, 0.65)),
      burst(sparks.names, { speed: 2700, weight: 0, calm: 0.26, life: 0.9, size: 1.1 }),
    ]),
    later(2.26, [
      ripple('ring3', 2.6, 0.5),
      burst(treasure.names, {
        towards: -90,
        spread: 330,
        speed: 2500,
        weight: 1500,
        calm: 0.28,
        life: 1.2,
        flips: 1.6,
      }),
    ]),
    GIFTS[count].map((_, i) => ({ [`shine${i + 1}`]: { turn: turning(10, 3, lengthOf(count)) } })),
    GIFTS[count].map(([x, y], i) => {
      // The gift and its label are switched on together. The key just before 0 keeps them dark up
      // to their turn, as these slots have no alpha of 0 of their own.
      const slots = [`thing${i + 1}`, `z${i + 1}`];
      // Times in here count from the gift's own start. The second of three sets off at 2.9 from
      // (0, -40), rises to -18, dips to 60 and rests at (-96, 52) after 0.4 seconds, while the
      // dragon nods and opens its jaw as if it threw the gift.
      return later(FIRST + i * GAP, [
        slots.map((slot) => ({ [slot]: { alpha: [-0.01, 0, 0, 1] } })),
        {
          [`gift${i + 1}`]: {
            x: [0, 0, 0.26, x, 'out'],
            y: [0, -40, 0.14, y - 70, 'out', 0.28, y + 8, 'in', 0.4, y],
            turn: [0, -160, 0.28, 8, 0.42, 0],
          },
          [`shine${i + 1}`]: {
            alpha: [0.2, 0, 0.3, 1],
            size: [0.2, 0.2, 0.36, 1.3, 0.5, 1],
          },
        },
        popIn(`gift${i + 1}`, 0.44),
        { head: { turn: [0, 0, 0.08, -9, 0.26, 0] }, jaw: { turn: [0, 0, 0.06, 22, 0.26, 0] } },
      ]);
    }),
  ],
});
/**
 * Picks up where `calling` ends: the halo around 1.1, the beams around 0.8 and the rays at angle
 * 0. Everything that swings has a period of 3 or 1.5, and the last twinkle is over at about 2.65,
 * so it repeats without a seam.
 */
const idle = (count) => ({
  length: 3,
  times: 0,
  over: 'alive',
  moves: [
    resting(count),
    {
      orbit: { turn: sine(3, 3) },
      halo: { size: (time) => 1.1 + sine(0.04, 1.5)(time) },
      beams: { alpha: (time) => 0.8 + sine(0.1, 1.5)(time), turn: turning(RAYS, 1) },
      eye: { frame: [0, 0, 1.5, 3, 'hold', 1.62, 0, 'hold'] },
    },
    absent(count),
    inTurn(sparks.names.slice(0, 6), 0.42, (name, i) => [
      later(0.1, twinkle(name, { size: 0.8, time: 0.45 })),
      { [name]: { x: R * 1.1 * Math.cos(i * 2.2), y: R * Math.sin(i * 2.2) } },
    ]),
  ],
});

/**
 * The dragon hangs on `orbit` through `root`, so one bone can wind and grow it whole while the
 * gifts on `stage` stay put. The depths stack the rest: halo and beams far below, then from 20
 * upwards the balls, flare and rings, coins, shines, gifts, labels and, on top, the sparks.
 */
const boss3_call = {
  light: '#FFFBE0',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    halo: { parent: 'stage' },
    beams: { parent: 'stage', scale: 1.5 },
    orbit: { parent: 'stage', scale: 0.94 },
    root: { parent: 'orbit', at: [R * Math.cos((HEAD / 360) * TAU), R * Math.sin((HEAD / 360) * TAU)] },
    ...dragon.bones,
    ...called.bones,
    flare: { parent: 'stage' },
    ring1: { parent: 'stage' },
    ring2: { parent: 'stage' },
    ring3: { parent: 'stage' },
    ...treasure.bones,
    ...each((i) => ({
      [`gift${i}`]: { parent: 'stage', scale: 1.15 },
      [`shine${i}`]: { parent: `gift${i}` },
      [`label${i}`]: { parent: `gift${i}`, at: [0, 62] },
    })),
    ...sparks.bones,
  },
  slots: {
    halo: {
      draw: (ctx) => glow(ctx, 0, 0, 330, '#FFA83A', 0.9, 'source-over'),
      detail: 0.12,
      alpha: 1,
      additive: true,
      depth: -21,
    },
    beams: {
      draw: beams,
      detail: 0.25,
      alpha: 1,
      additive: true,
      depth: -20,
    },
    ...dragon.slots,
    ...Object.fromEntries(called.names.map((name, i) => [name, { draw: BALLS[i], alpha: 0, depth: 20 }])),
    flare: { draw: star('#FFF3C0'), detail: 0.8, alpha: 0, additive: true, depth: 21 },
    ...Object.fromEntries(
      ['ring1', 'ring2', 'ring3'].map((name) => [
        name,
        { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true, depth: 21 },
      ]),
    ),
    ...Object.fromEntries(Object.entries(treasure.slots).map(([name, slot]) => [name, { ...slot, depth: 22 }])),
    ...each((i) => ({
      [`shine${i}`]: { draw: shine, detail: 0.5, alpha: 0, depth: 23 },
      [`thing${i}`]: { bone: `gift${i}`, box: [-45, -47, 45, 47], depth: 24 },
      [`z${i}`]: { bone: `label${i}`, box: [-75, -22, 75, 22], depth: 25 },
    })),
    ...Object.fromEntries(Object.entries(sparks.slots).map(([name, slot]) => [name, { ...slot, depth: 26 }])),
  },
  animations: {
    alive: { length: 3, times: 0, moves: [dragon.alive(1.5)] },
    ...Object.fromEntries(
      [2, 3, 4].flatMap((count) => [
        [`boss3_bcall_${count}`, calling(count)],
        [`boss3_bcall_${count}_idle`, idle(count)],
      ]),
    ),
  },
};
export const armatures = { boss3_lz, boss3_egg, boss3_call };
