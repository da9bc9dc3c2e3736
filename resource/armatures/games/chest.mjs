// One of two old chests: it holds gold, or a crab that lives there.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import { edge, front, inside, lidOpen, lidShut, lock, slit } from '../../art/games/chest.mjs';
import { pile } from '../../art/minigames/dig.mjs';
import { coralRed, crabClaw, crabTrunk } from '../../art/minigames/dishes.mjs';
import { coin, ring } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * Both openings turn on this moment, and both publish it as the event `open`. Their tracks mix
 * keys relative to it with fixed ones: the chest's key at OPEN + 0.04 has to come after its key at
 * 0.4, so a value of 0.36 or less would put the keys out of order.
 */
const OPEN = 0.45;
/**
 * The same names serve as bones and as slots. Both slots share one drawing; the left claw is
 * mirrored by the scale [-1, 1] of its bone.
 */
const CLAWS = ['clawLeft', 'clawRight'];
/**
 * The claws hang from the crab's bone and follow its movement, but their alpha is driven apart
 * from it. Whatever hides or shows the crab has to name all three.
 */
const CRAB = ['crab', ...CLAWS];

/**
 * The slots below take the first ten coins before `lidOpen` and the other eight at the very end,
 * so that one burst flies partly behind the chest and partly in front of it. Both slices must cut
 * at the same number, or a coin would be lost or moved.
 */
const coins = crowd('coin', 18, { parent: 'stage', at: [0, -110], draw: coin });
/**
 * Two animations share these seven: they spray from the ground at the landing in `ct_chuxian`, and
 * rise from the opening, at [0, -110], in `ct_shibai`.
 */
const dusts = crowd('dust', 7, { parent: 'stage', draw: dust, detail: 0.5 });
/**
 * The order of the points matters: the waiting loop lights the first three in turn, the success
 * all four.
 */
const glints = glintsOn('chest', [
  [-58, -140],
  [44, -156],
  [0, -176],
  [80, -120],
]);
/**
 * Wraps a drawing so that it comes out larger: with a size of 1.4, ten units of the drawing become
 * fourteen. Just the context is handed on, so a drawing that needs a frame number can't be wrapped
 * this way. The scale is not undone here and still holds on that context when the drawing returns.
 */
const scaled = (draw, size) => (ctx) => {
  ctx.scale(size, size);
  draw(ctx);
};

/**
 * The shift is made inside the scaled context, so 22 units to the left become 22 * 1.15 = 25.3. It
 * moves the drawing against its bone, and so decides the point about which the claw turns when it
 * snaps.
 */
const claw = scaled((ctx) => {
  ctx.translate(-22, 0);
  crabClaw(ctx, coralRed, 0.9);
}, 1.15);

/** The lid is thrown back: what was seen from outside shows its lining. `at` is when it stands upright. */
const thrownBack = (at, time) => ({
  lidShut: { high: [at - time, 1, at, 0.03, 'in'], alpha: [at, 1, at + 0.02, 0] },
  lidOpen: {
    high: [at - 0.01, 0.02, at + time * 0.8, 1.2, 'out', at + time * 1.7, 0.94, at + time * 2.5, 1],
    alpha: [at - 0.02, 0, at, 1],
  },
});
/**
 * One constant alpha track for each of the crab, its two claws, the gold and the open lid. CRAB is
 * itself a list, so without `flat` its three names would run together into a single key that fits
 * no slot.
 */
const hidden = [CRAB, 'gold', 'lidOpen'].flat().map((each) => ({ [each]: { alpha: 0 } }));

/**
 * Heights are negative upwards: the chest stands at 0 and its lids turn near -110. A slot without
 * `bone` goes by the bone of its own name, while `inside`, `front` and `edge` all ride on `chest`.
 * The order of the slots puts gold and crab between the inside and the front, so that they seem to
 * come out of the chest. The two lids are separate slots that change places by alpha at the
 * opening.
 */
const ct_box = {
  light: '#FFFCE0',
  box: [-140, -240, 140, 20],
  bones: {
    stage: {},
    shade: { parent: 'stage' },
    rays: { parent: 'stage', at: [0, -120] },
    ring: { parent: 'stage', at: [0, -110] },
    chest: { parent: 'stage' },
    lidOpen: { parent: 'chest', at: [0, -112] },
    gold: { parent: 'chest', at: [0, -104] },
    crab: { parent: 'chest', at: [0, -120] },
    clawRight: { parent: 'crab', at: [30, 0] },
    clawLeft: { parent: 'crab', at: [-30, 0], scale: [-1, 1] },
    slit: { parent: 'chest', at: [0, -108] },
    lidShut: { parent: 'chest', at: [0, -104] },
    lock: { parent: 'chest', at: [0, -96], loose: 0.3 },
    ...coins.bones,
    ...dusts.bones,
    ...glints.bones,
  },
  slots: {
    rays: { draw: (ctx) => rays(ctx, 0, 0, 230, '#FFC84A', { count: 12 }), detail: 0.4, alpha: 0, additive: true },
    ring: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 10)),
    lidOpen: { draw: lidOpen, alpha: 0 },
    inside: { bone: 'chest', draw: inside },
    gold: { draw: scaled(pile(3), 1.4), alpha: 0 },
    ...Object.fromEntries(CLAWS.map((each) => [each, { draw: claw, alpha: 0 }])),
    crab: { draw: scaled((ctx) => crabTrunk(ctx, coralRed, 0.9), 1.25), alpha: 0 },
    front: { bone: 'chest', draw: front },
    edge: { bone: 'chest', draw: edge },
    lidShut: { draw: lidShut },
    slit: { draw: slit, alpha: 0, detail: 0.5, additive: true },
    lock: { draw: lock },
    ...dusts.slots,
    ...glints.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(10)),
  },
  animations: {
    // It falls like a stone, its lid claps, and it hops once more.
    ct_chuxian: {
      length: 0.6,
      moves: [
        {
          chest: {
            y: [0, -460, 0.24, 0, 'in', 0.36, -30, 0.47, 0, 'in'],
            turn: [0, 13, 0.24, 3, 0.36, -4, 0.47, 0],
          },
          lidShut: { y: [0.24, 0, 0.31, -20, 0.4, 0, 'in'], turn: [0.24, 0, 0.31, -5, 0.4, 0] },
          slit: { alpha: [0.24, 0, 0.3, 0.8, 0.42, 0] },
        },
        later(0.24, [
          squash('chest', 0.2, 0.22, 0.09),
          burst(dusts.names, { towards: -90, spread: 190, speed: 900, weight: 500, calm: 0.14, life: 0.34 }),
        ]),
      ],
    },
    // Something in it knocks: the lid jumps and lets light out.
    ct_chixu: {
      length: 2,
      times: 0,
      moves: [
        {
          chest: {
            // A quick shake under a slow arch. The second sine is 0 at 0.9 and at 1.5 and 1 in the
            // middle, at 1.2, so the shake swells to 2.4 degrees and dies away without a jump at
            // either end.
            turn: (time) =>
              time > 0.9 && time < 1.5
                ? 2.4 * Math.sin((time - 0.9) * 42) * Math.sin(((time - 0.9) / 0.6) * Math.PI)
                : 0,
            // A height rests at 1, not at 0, so the small swing is added to 1. Its period of 1
            // goes twice into the length of 2, which lets the loop close smoothly.
            high: (time) => 1 + sine(0.012, 1)(time),
          },
          lidShut: {
            y: [0.9, 0, 0.98, -13, 1.06, 0, 1.14, -18, 1.24, 0, 1.32, -10, 1.4, 0],
            turn: [0.9, 0, 0.98, 3, 1.06, 0, 1.14, -3.4, 1.24, 0, 1.32, 2, 1.4, 0],
          },
          slit: {
            alpha: [0, 0.3, 0.5, 0.42, 0.88, 0.3, 0.98, 1, 1.06, 0.5, 1.14, 1, 1.24, 0.5, 1.32, 0.9, 1.5, 0.36, 2, 0.3],
            high: [0.9, 0.7, 1.14, 1.6, 1.5, 0.7],
          },
        },
        inTurn(glints.names.slice(0, 3), 0.24, (each) => later(1, twinkle(each, { size: 0.6 }))),
      ],
    },
    ct_chenggong: {
      length: 1.2,
      events: { open: OPEN },
      moves: [
        {
          // It holds its breath, then bursts.
          chest: {
            high: [0, 1, 0.12, 1.04, 0.4, 0.8, OPEN + 0.04, 1.2, OPEN + 0.16, 0.93, OPEN + 0.28, 1.03, OPEN + 0.4, 1],
            wide: [0, 1, 0.12, 0.98, 0.4, 1.12, OPEN + 0.04, 0.9, OPEN + 0.16, 1.05, OPEN + 0.3, 1],
            // The trembling grows evenly with time: up to 1.7 degrees halfway to OPEN and up to
            // 3.4 just before it. From OPEN on it is cut to 0 at once, as the burst takes over.
            turn: (time) => (time < OPEN ? 3.4 * (time / OPEN) * Math.sin(time * 52) : 0),
          },
          slit: {
            alpha: [0, 0.3, 0.4, 1, OPEN + 0.06, 1, OPEN + 0.22, 0],
            high: [0, 0.7, 0.4, 1.7, OPEN + 0.1, 2.6],
          },
          lock: {
            y: [0.34, 0, 0.56, -150, 'out', 1, 260, 'in'],
            x: [0.34, 0, 1, 190],
            turn: [0.34, 0, 1, 640],
            alpha: [0.84, 1, 0.98, 0],
          },
          gold: {
            alpha: [OPEN - 0.02, 0, OPEN, 1],
            y: [OPEN, 70, OPEN + 0.16, -16, 'out', OPEN + 0.3, 4, OPEN + 0.42, 0],
            high: [OPEN, 0.6, OPEN + 0.16, 1.14, OPEN + 0.34, 1],
          },
          rays: {
            alpha: [OPEN, 0, OPEN + 0.12, 1],
            size: [OPEN, 0.2, OPEN + 0.3, 1.1, 'out'],
            // The rays turn from the start, though their alpha is 0 until OPEN. By then they stand
            // at 10.8 degrees, and they reach 28.8 at the end.
            turn: (time) => time * 24,
          },
        },
        thrownBack(OPEN, 0.07),
        later(OPEN, [
          ripple('ring', 1.3, 0.45),
          { stage: { y: blow(7, 0.12, 0.09) } },
          flashing(['front', 'gold', 'lidOpen'], 0.8, 0.2),
          burst(coins.names, {
            towards: -90,
            spread: 96,
            speed: 2300,
            weight: 2500,
            calm: 0.26,
            life: 0.75,
            flips: 1.7,
            size: 0.85,
          }),
          inTurn(glints.names, 0.09, (each) => later(0.16, twinkle(each))),
        ]),
      ],
    },
    // The lid creaks open by jerks, dust comes out, and someone who would like to be left alone.
    ct_shibai: {
      length: 1.2,
      events: { open: OPEN },
      moves: [
        {
          lidShut: {
            high: [0, 1, 0.1, 0.86, 0.17, 0.86, 0.26, 0.66, 0.33, 0.66, OPEN, 0.03, 'in'],
            alpha: [OPEN, 1, OPEN + 0.02, 0],
          },
          lidOpen: { high: [OPEN - 0.01, 0.02, OPEN + 0.14, 1.06, OPEN + 0.28, 1], alpha: [OPEN - 0.02, 0, OPEN, 1] },
          chest: { turn: (time) => (time < OPEN ? sine(1, 0.17)(time) : 0) },
          lock: {
            y: [0, 0, 0.2, 86, 'in', 0.28, 74, 0.36, 86, 'in'],
            turn: [0, 0, 0.28, 66, 0.36, 84],
            alpha: [0.5, 1, 0.8, 0],
          },
        },
        later(OPEN, [
          burst(dusts.names, {
            from: [0, -110],
            towards: -90,
            spread: 120,
            speed: 560,
            weight: -60,
            calm: 0.3,
            life: 0.7,
            size: 1.2,
          }),
          {
            crab: {
              alpha: [0.08, 0, 0.1, 1],
              y: [0.08, 66, 0.28, -34, 'out', 0.38, -22, 0.6, -22, 0.7, -28],
              turn: [0.28, 0, 0.4, -9, 0.5, -9, 0.6, 8, 0.75, 6],
              high: [0.08, 0.7, 0.28, 1.14, 0.4, 0.95, 0.5, 1],
            },
          },
          CLAWS.map((each) => ({
            [each]: {
              alpha: [0.08, 0, 0.1, 1],
              turn: [0.1, 60, 0.3, -20, 0.42, 12, 0.5, -14, 0.58, 12, 0.66, -10, 0.75, 0],
            },
          })),
        ]),
      ],
    },
  },
};
// The two animations with a closed chest state for themselves that the contents are out of sight,
// instead of leaning on the alpha with which the slots begin. The two openings must not get this
// list, since they drive the alpha of the open lid and of the gold or the crab. Both animations
// hold the same array, so a change to it reaches both.
for (const own of ['ct_chuxian', 'ct_chixu']) ct_box.animations[own].moves.push(hidden);

export const armatures = { ct_box };
