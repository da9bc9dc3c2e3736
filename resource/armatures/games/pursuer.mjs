// Who hunts the boy through the night: a god with three eyes. He comes down from the sky, strikes, and runs.
import { blow, burst, crowd, flashing, later, ripple, sine, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { fade } from '../../art/base/colour.mjs';
import { glow } from '../../art/base/light.mjs';
import { fillShape, pen, vertical } from '../../art/base/solid.mjs';
import { shadow } from '../../art/games/night.mjs';
import { CAST } from '../../art/heroes/gods.mjs';
import { ring, star } from '../parts/lights.mjs';
import { dust } from '../parts/sand.mjs';
import { fluttering, runner, running } from './runner.mjs';

/**
 * Scale of the whole figure. runner multiplies its own joints by it, but bones added by hand have
 * to do so themselves, as `third` and `ray` do: -27 * 2.4 = -64.8.
 */
const SIZE = 2.4;
/**
 * The cloud is left out of the pieces, so the runner makes no slot for it; CAST itself stays as it
 * is.
 */
const { cloud, ...pieces } = CAST.erlangshen.pieces;
/**
 * Gives bones and slots named `god_...`, and `as`, which puts that prefix on moves written with
 * plain joint names. The joints given here replace runner's own defaults of the same name as a
 * whole, not field by field.
 */
const god = runner(
  'god',
  { ...CAST.erlangshen, size: SIZE, pieces },
  {
    joints: {
      hindArm: { turn: 40 },
      hindFore: { turn: -70 },
      foreArm: { turn: -40 },
      foreFore: { turn: -66 },
      foreHand: { turn: 150, scale: 0.92 },
      cape: { at: [-4, -15], turn: 128, loose: 0.3 },
    },
  },
);

const gaze = (ctx) => {
  glow(ctx, 0, 0, 44, '#5CB4FF', 1, 'source-over');
  star('#8CD0FF')(ctx);
};
/** What the third eye throws: a narrow fan of light, from 0, 0 to the right. */
const ray = (ctx) => {
  // From the widest and faintest to the narrowest and brightest, so the white core ends up on top.
  // Each starts 6 high at the eye and is twice `half` high at 620: 180, 108 and 40.
  for (const [half, colour, alpha] of [
    [90, '#3A8BFF', 0.35],
    [54, '#7CC8FF', 0.5],
    [20, '#FFFFFF', 0.95],
  ]) {
    // Reading the style back gives the same gradient object, so its stops can be added through the
    // context.
    ctx.fillStyle = ctx.createLinearGradient(0, 0, 620, 0);
    ctx.fillStyle.addColorStop(0, fade(colour, alpha));
    ctx.fillStyle.addColorStop(1, fade(colour, 0));
    ctx.beginPath();
    // On an empty path the first lineTo acts as a moveTo, and fill closes the shape, so four
    // points are enough.
    for (const point of [
      [0, -3],
      [620, -half],
      [620, half],
      [0, 3],
    ])
      ctx.lineTo(...point);
    ctx.fill();
  }
};
/** The light he falls in. */
const fall = (ctx) => {
  // Three shafts, half as wide at the top as at the foot. The middle is covered by all three and
  // so is the brightest.
  for (const half of [70, 44, 20])
    fillShape(
      ctx,
      pen(`M${-half} 0L${-half * 0.5} -720L${half * 0.5} -720L${half} 0Z`),
      vertical(ctx, -720, 0, fade('#8CD0FF', 0), fade('#CFEAFF', 0.5)),
    );
};
const gust = (ctx) => {
  ctx.lineCap = 'round';
  for (const [y, long, width] of [
    [-14, 150, 4],
    [0, 210, 6],
    [13, 120, 3],
  ]) {
    // Runs from nothing at the left end to almost full at 0, and is made anew for each line
    // because their lengths differ.
    ctx.strokeStyle = ctx.createLinearGradient(-long, 0, 0, 0);
    ctx.strokeStyle.addColorStop(0, 'rgba(190,226,255,0)');
    ctx.strokeStyle.addColorStop(1, 'rgba(230,246,255,.9)');
    ctx.lineWidth = width;
    ctx.beginPath();
    ctx.moveTo(-long, y);
    ctx.quadraticCurveTo(-long / 2, y - 8, 0, y);
    ctx.stroke();
  }
};

/**
 * One set serves several animations: the bursts throw all eight, while the trail of the run takes
 * the first four.
 */
const puffs = crowd('dust', 8, { parent: 'stage', at: [0, -10], draw: dust, detail: 0.5 });
const gusts = crowd('gust', 4, { parent: 'stage', draw: gust, detail: 0.6 });
const sparks = crowd('spark', 8, { parent: 'stage', at: [0, -20], draw: star('#8CD0FF'), detail: 0.5 });
/**
 * Has to match what runner builds from the name 'god' and the joint 'head'. The third eye and its
 * ray hang on this bone and follow each nod.
 */
const EYE = 'god_head';
/**
 * One full cycle of the legs. running is called without `every` and falls back on its own default
 * of 0.6, so this number must stay equal to that, or the stride would break at the loop's end.
 */
const RUN = 0.6;
/**
 * Length of the idle loop. The periods in `standing` are this or half of it, so they come round
 * together when it repeats.
 */
const STAND = 1.6;

const standing = [
  {
    root: { y: sine(2.4, STAND) },
    torso: { turn: sine(1.6, STAND, 0.1), high: (time) => 1 + sine(0.02, STAND, 0.2)(time) },
    head: { turn: sine(2.2, STAND, 0.3) },
    nearLeg: { turn: 15 },
    farLeg: { turn: -15 },
  },
  fluttering('cape', 7, STAND / 2, 4),
];
/** Dust that his feet leave, again and again. */
const trail = puffs.names.slice(0, 4).map((name, i) => {
  // From 0 to 1 once a cycle, each puff a quarter ahead of the one before: at time 0.3 the second
  // one is at 0.5 + 0.25 = 0.75.
  const part = (time) => (time / RUN + i / 4) % 1;
  return {
    [name]: {
      x: (time) => -20 - 210 * part(time),
      y: (time) => -26 * part(time) + (i % 2) * 8,
      size: (time) => 0.3 + 0.5 * part(time),
      // Zero at both ends of the path, so the jump from -230 back to -20 isn't seen; 0.9 in its
      // middle.
      alpha: (time) => Math.sin(part(time) * Math.PI) * 0.9,
    },
  };
});
const wind = gusts.names.map((name, i) => {
  // Steps of 0.382 keep the four gusts unevenly apart: they start at 0, 0.382, 0.764 and 0.146.
  const part = (time) => (time / RUN + i * 0.382) % 1;
  return {
    [name]: {
      x: (time) => 40 - 300 * part(time),
      y: -60 - i * 52,
      alpha: (time) => Math.sin(part(time) * Math.PI),
      wide: (time) => 0.5 + 0.8 * part(time),
    },
  };
});

/**
 * The moment he reaches the ground. Fall, event, shadow, shake, wave and bursts are timed from it,
 * so this one number moves the landing. The fixed times 1.6 and 1.7 in the same tracks must stay
 * later than the keys counted from it, the last of which is LANDS + 0.76.
 */
const LANDS = 0.62;
/**
 * The moment of the hit in the lunge, equal to LANDS but independent of it. Tracks step from 0.52
 * to it and on to 0.8, so it has to stay between those for the key times to keep rising.
 */
const THRUST = 0.62;
/**
 * Light shaft, wave and shadow hang on the stage, not on his root, so they stay on the ground
 * while he drops from -760. The slots of light start at alpha 0 and show where an animation raises
 * them. Moves inside god.as use joint names; those for the effects use full bone names and so must
 * stand outside it.
 */
const luckydb_erdz = {
  light: '#E8F6FF',
  box: [-130, -270, 130, 10],
  bones: {
    stage: {},
    fall: { parent: 'stage' },
    wave: { parent: 'stage', at: [0, -8], scale: [1, 0.32] },
    shadow: { parent: 'stage' },
    ...god.bones,
    third: { parent: EYE, at: [1.6 * SIZE, -27 * SIZE] },
    ray: { parent: EYE, at: [1.6 * SIZE, -27 * SIZE] },
    ...gusts.bones,
    ...puffs.bones,
    ...sparks.bones,
  },
  slots: {
    fall: { draw: fall, detail: 0.3, alpha: 0, additive: true },
    wave: { draw: ring('#A8DCFF'), alpha: 0, additive: true, detail: 0.4 },
    shadow: { draw: shadow, detail: 0.5 },
    ...gusts.slots,
    ...god.slots,
    third: { draw: gaze, alpha: 0, additive: true, detail: 0.7 },
    ray: { draw: ray, alpha: 0, additive: true, detail: 0.4 },
    ...puffs.slots,
    ...sparks.slots,
  },
  animations: {
    idle: { length: STAND, times: 0, moves: god.as(standing) },
    // He drops out of the sky, and the ground gives way; then he looks up, and his third eye opens.
    murvartcxdz: {
      length: 1.9,
      over: 'idle',
      events: { '212_game_start_battle': LANDS },
      moves: [
        god.as([
          {
            root: {
              y: [0, -760, LANDS, 0, 'in', LANDS + 0.08, 26, LANDS + 0.42, 18, LANDS + 0.72, 0],
              turn: [0, -10, LANDS, 0, 'in'],
              high: [
                LANDS - 0.02,
                1.14,
                LANDS + 0.06,
                0.82,
                LANDS + 0.26,
                0.95,
                LANDS + 0.5,
                0.95,
                LANDS + 0.72,
                1.03,
                1.6,
                1,
              ],
              wide: [LANDS - 0.02, 0.9, LANDS + 0.06, 1.14, LANDS + 0.26, 1.03, LANDS + 0.72, 0.98, 1.6, 1],
            },
            torso: { turn: [0, -8, LANDS, 16, LANDS + 0.4, 18, LANDS + 0.76, -5, 1.6, 0] },
            head: { turn: [0, 0, LANDS, 16, LANDS + 0.4, 20, LANDS + 0.74, -12, 1.7, 0] },
            nearLeg: { turn: [0, 30, LANDS - 0.1, 10, LANDS + 0.06, 32, LANDS + 0.4, 30, LANDS + 0.74, 0] },
            farLeg: { turn: [0, -44, LANDS - 0.1, -10, LANDS + 0.06, -36, LANDS + 0.4, -32, LANDS + 0.74, 0] },
            cape: { turn: [0, 70, LANDS, 84, LANDS + 0.3, -10, LANDS + 0.5, 14, LANDS + 0.8, 0] },
            hindArm: { turn: [0, 66, LANDS, 80, LANDS + 0.3, 20, LANDS + 0.74, 0] },
            foreArm: {
              turn: [0, -60, LANDS - 0.1, -74, LANDS + 0.04, 18, 'in', LANDS + 0.4, 12, LANDS + 0.74, -4, 1.7, 0],
            },
          },
        ]),
        {
          fall: { alpha: [0, 0, 0.06, 1, LANDS, 1, LANDS + 0.25, 0], wide: [LANDS, 1, LANDS + 0.25, 0.1] },
          shadow: { size: [0, 0.2, LANDS, 1, 'in'] },
          stage: { y: (time) => blow(9, 0.13, 0.1)(time - LANDS) },
        },
        later(LANDS, [
          ripple('wave', 1.4, 0.5),
          burst(puffs.names, { towards: -90, spread: 190, speed: 900, weight: -40, calm: 0.18, life: 0.7, size: 1 }),
          burst(sparks.names, { towards: -90, spread: 170, speed: 1100, weight: 900, calm: 0.2, life: 0.6, size: 0.5 }),
        ]),
        later(LANDS + 0.62, [twinkle('third', { size: 1.5, time: 0.55, turn: 50 }), flashing(god.names, 0.35, 0.3)]),
      ],
    },
    // He levels his blade, gathers himself and lunges, as if out of the picture.
    murvartdc: {
      length: 1.2,
      over: 'idle',
      events: { murvarts1: THRUST },
      moves: [
        god.as([
          {
            root: {
              x: [0, 0, 0.36, -44, 0.5, -50, THRUST, 66, 'in', 0.84, 58, 1.2, 0],
              y: [0, 0, 0.4, 14, 0.52, 14, THRUST, -6, 0.8, 4, 1.2, 0],
              size: [0.5, 1, THRUST, 1.16, 'in', 0.84, 1.12, 1.2, 1],
            },
            torso: { turn: [0, 0, 0.4, -18, 0.5, -20, THRUST, 26, 'in', 0.84, 22, 1.15, 0] },
            head: { turn: [0, 0, 0.4, 12, THRUST, -16, 0.84, -12, 1.15, 0] },
            nearLeg: { turn: [0, 0, 0.4, 16, THRUST, 34, 0.84, 30, 1.15, 0] },
            farLeg: { turn: [0, 0, 0.4, -24, THRUST, -46, 0.84, -42, 1.15, 0] },
            foreArm: { turn: [0, 0, 0.4, 66, 0.5, 70, THRUST, -32, 'in', 0.84, -28, 1.15, 0] },
            foreFore: { turn: [0, 0, 0.4, -30, THRUST, 50, 'in', 0.84, 46, 1.15, 0] },
            foreHand: { turn: [0, 0, 0.36, 26, 0.5, 26, THRUST, 0, 0.84, 2, 1.15, 0] },
            hindArm: { turn: [0, 0, 0.4, -30, THRUST, 60, 0.84, 52, 1.15, 0] },
            cape: { turn: [0, 0, 0.4, -16, THRUST + 0.06, 56, 0.9, 36, 1.2, 0] },
          },
        ]),
        twinkle('third', { size: 1.6, time: 0.7, turn: 80 }),
        {
          ray: {
            alpha: [THRUST - 0.04, 0, THRUST, 1, 0.8, 0.8, 0.96, 0],
            wide: [THRUST - 0.04, 0.1, THRUST + 0.08, 1, 'out'],
            turn: 6,
          },
          stage: { x: (time) => blow(10, 0.12, 0.09)(time - THRUST) },
        },
        later(THRUST, [
          ripple('wave', 1.1, 0.4),
          burst(puffs.names, {
            from: [-40, 0],
            towards: 200,
            spread: 60,
            speed: 800,
            weight: -60,
            calm: 0.2,
            life: 0.5,
            size: 0.8,
          }),
        ]),
      ],
    },
    // He crouches like a runner at the start, and is off.
    murvartjtxj: {
      length: 0.9,
      over: 'idle',
      moves: [
        god.as([
          {
            root: {
              x: [0, 0, 0.44, -26, 0.56, -26, 0.9, 0, 'in'],
              y: [0, -90, 0.18, 0, 'in', 0.26, 20, 0.5, 26, 0.7, -12, 0.9, 0],
              high: [0.16, 1.06, 0.24, 0.84, 0.4, 0.92, 0.56, 0.88, 0.7, 1.08, 0.9, 1],
            },
            torso: { turn: [0, 0, 0.24, 20, 0.52, 34, 0.72, 16, 0.9, 10] },
            head: { turn: [0, 0, 0.24, -8, 0.52, -26, 0.9, -6] },
            nearLeg: { turn: [0, 0, 0.24, 24, 0.54, 40, 0.74, -40, 0.9, -20] },
            farLeg: { turn: [0, 0, 0.24, -30, 0.54, -44, 0.74, 40, 0.9, 20] },
            hindArm: { turn: [0, 0, 0.5, 40, 0.7, -40, 0.9, 0] },
            cape: { turn: [0, 60, 0.2, 70, 0.4, -6, 0.6, 10, 0.8, 60, 0.9, 50] },
          },
        ]),
        later(0.18, [ripple('wave', 0.7, 0.35), twinkle('third', { size: 1, time: 0.4 })]),
        later(
          0.56,
          burst(puffs.names, { towards: 200, spread: 50, speed: 1100, weight: -80, calm: 0.2, life: 0.5, size: 0.9 }),
        ),
      ],
    },
    murvartyjp: {
      length: RUN,
      times: 0,
      moves: [
        god.as([
          running({ lean: 17, stride: 54, bounce: 10 }),
          fluttering('cape', 9, RUN / 2, 48),
          {
            hindArm: { turn: sine(44, RUN) },
            foreArm: { turn: (time) => 12 + sine(9, RUN, 0.5)(time) },
            foreHand: { turn: (time) => 8 + sine(5, RUN / 2, 0.2)(time) },
            mane: { turn: (time) => 14 + sine(5, RUN / 2, 0.2)(time) },
          },
        ]),
        trail,
        wind,
        { third: { alpha: (time) => 0.45 + sine(0.2, RUN)(time), size: 0.7 } },
      ],
    },
  },
};
export const armatures = { luckydb_erdz };
