// The lamps over what the exchange recommends: three shells on a golden rail, each with a pearl that shines down.
import { crowd, flashing, inTurn, later, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { disc, fillShape, pearl, pen, placed, slab, solid, tube, vertical } from '../art/base/solid.mjs';
import { scallop } from '../art/kit/ornaments.mjs';
import { star } from './parts/lights.mjs';

const { gold, sky } = tones;
/** From one lamp to the next: each hangs over a column of goods. */
const APART = 250;
/**
 * The lamp's drawing and the places of cone and halo are measured from this, so a longer cord
 * carries the light down with it.
 */
const CORD = 42;
/**
 * The sway takes one LOOP and the pulses of light half of it, so both close at the seam.
 */
const LOOP = 4;
const names = (name) => [1, 2, 3].map((i) => `${name}${i}`);
/**
 * Three lists in step: the same index gives a lamp, its cone and its halo.
 */
const [LAMPS, CONES, HALOS] = ['lamp', 'cone', 'halo'].map(names);
/**
 * Builds an object with one entry per name; `value` receives the index from 0, although the names
 * count from 1.
 */
const each = (list, value) => Object.fromEntries(list.map((name, i) => [name, value(i)]));

const rail = (ctx) => {
  tube(ctx, pen('M-340 6Q-330 -10 -300 -6L300 -6Q330 -10 340 6'), 11, gold, 2.6);
  for (const side of [-1, 1]) pearl(ctx, side * 341, 10, 9);
  // Small shells midway between the lamps, which hang at -250, 0 and 250.
  for (const x of [-125, 125]) placed(ctx, x, -4, 0, 0.24, () => scallop(ctx, 100));
  placed(ctx, 0, -6, 0, 0.42, () => scallop(ctx, 100));
};
/**
 * Drawn downwards from the hook at 0, 0, so turning the bone swings the lamp about the rail.
 */
const lamp = (ctx) => {
  tube(ctx, pen(`M0 -4L0 ${CORD}`), 4, gold, 1.6);
  placed(ctx, 0, CORD + 40, 0, 1, () => {
    // Pearl and glow go first, so that the shell laid over them hides their upper part and the
    // pearl peeps out below.
    solid(ctx, disc(0, 10, 16), tones.pearl, { y: 10, r: 16, rim: 2 });
    glow(ctx, 0, 14, 34, '#FFF3A8', 1, 'source-over');
    // The shell hangs open side down.
    placed(ctx, 0, -42, Math.PI, [1.06, 0.92], () => scallop(ctx, 56));
    solid(ctx, slab(-16, -46, 32, 12, 5), sky, { y: -40, r: 14, rim: 2.2 });
  });
};
const halo = (ctx) => glow(ctx, 0, 0, 66, '#FFEFA0', 0.9, 'source-over');
/** Its light falls on both rows of goods. */
const cone = (ctx) => {
  // Eight wedges lie inside one another, the widest last. The middle is covered by all eight and
  // the border by just one, so the faint fills add up to a beam that softens towards its sides.
  for (let i = 1; i <= 8; i++) {
    const part = i / 8;
    // The fill fades to nothing at 470, where the wedge ends, so the light has no lower edge.
    fillShape(
      ctx,
      pen(`M${-24 * part} 0L${24 * part} 0L${118 * part} 470L${-118 * part} 470Z`),
      vertical(ctx, 0, 470, 'rgba(255,240,190,.13)', 'rgba(255,234,160,.06)', 'rgba(255,240,170,0)'),
    );
  }
};

/**
 * Held by the stage, so the dust floats freely and does not swing with a lamp.
 */
const motes = crowd('mote', 9, { parent: 'stage', draw: star('#FFF3B0'), detail: 0.6 });
const glints = crowd('glint', 3, { parent: 'rail', draw: star('#FFF3B0') });
// Sets the glints on the first lamp's hook, the middle shell and near the right end of the rail.
// There are three places for three glints; a larger crowd would need more of them. As children of
// the rail they drop in with it.
glints.names.forEach((name, i) => {
  glints.bones[name].at = [
    [-250, -8],
    [6, -30],
    [322, -2],
  ][i];
});
/**
 * Each lamp is offset by 0.16 from the one before, so they do not swing as one. Cones and halos
 * are children of the lamps and need no sway of their own.
 */
const swaying = LAMPS.map((name, i) => ({ [name]: { turn: sine(2.6, LOOP, i * 0.16) } }));

/**
 * The cone hangs at CORD + 50, the centre of the pearl in `lamp` (CORD + 40 + 10), so the beam
 * seems to come out of it. `span` is laid over the `ex_deng` loop and adds the arrival: the rail
 * falls, the lamps swing, then the lights flicker 0.14 apart. Its `light` event at 0.6 falls into
 * the flicker of the first lamp.
 */
const ex_deng = {
  light: '#FFFBE0',
  box: [-350, -60, 350, 60],
  bones: {
    stage: {},
    rail: { parent: 'stage', at: [0, -56] },
    ...each(LAMPS, (i) => ({ parent: 'rail', at: [(i - 1) * APART, 0] })),
    ...each(CONES, (i) => ({ parent: LAMPS[i], at: [0, CORD + 50] })),
    ...each(HALOS, (i) => ({ parent: LAMPS[i], at: [0, CORD + 52] })),
    ...motes.bones,
    ...glints.bones,
  },
  slots: {
    ...each(CONES, () => ({ draw: cone, detail: 0.25, additive: true })),
    ...each(LAMPS, () => ({ draw: lamp })),
    rail: { draw: rail },
    ...each(HALOS, () => ({ draw: halo, detail: 0.3, additive: true })),
    ...motes.slots,
    ...glints.slots,
  },
  animations: {
    // They sway a little; dust floats through their light.
    ex_deng: {
      length: LOOP,
      times: 0,
      moves: [
        swaying,
        CONES.map((name, i) => ({ [name]: { alpha: (time) => 0.88 + sine(0.12, LOOP / 2, i * 0.3)(time) } })),
        HALOS.map((name, i) => ({ [name]: { size: (time) => 1 + sine(0.1, LOOP / 2, i * 0.3)(time) } })),
        motes.names.map((name, i) => {
          // The remainder keeps a start below 2.2, and a mote lives 1.8 seconds, so it has faded
          // out before the 4 second loop begins again. For the ninth, 8 * 0.37 = 2.96 becomes
          // 0.76.
          const from = (i * 0.37) % 2.2;
          return {
            [name]: {
              x: [
                from,
                ((i % 3) - 1) * APART - 50 + ((i * 37) % 100),
                from + 1.8,
                ((i % 3) - 1) * APART - 30 + ((i * 53) % 90),
              ],
              y: [from, 90 + ((i * 71) % 150), from + 1.8, 150 + ((i * 71) % 190)],
              alpha: [from, 0, from + 0.5, 0.8, from + 1.2, 0.8, from + 1.8, 0],
              size: [from, 0.12, from + 0.9, 0.24, from + 1.8, 0.1],
            },
          };
        }),
        inTurn(glints.names, 1.2, (name) => later(0.5, twinkle(name, { size: 0.5, time: 0.5 }))),
      ],
    },
    // They drop in, swing out, flicker and are lit, one after the other.
    span: {
      length: 1.5,
      over: 'ex_deng',
      events: { light: 0.6 },
      moves: [
        { rail: { y: [0, -190, 0.26, 12, 'in', 0.4, -4, 0.52, 0] } },
        LAMPS.map((name, i) => ({
          [name]: {
            // Begins as the falling rail nears its lowest point at 0.26. The sine is 0 at that
            // start, so the lamp does not jerk out of rest. The swing dies away quickly: the
            // widest, 21, is down to about 0.3 when the 1.5 seconds are over, which lets the sway
            // of the loop take over without a visible step.
            turn: (time) =>
              time > 0.24 ? [-19, 15, 21][i] * Math.exp(-(time - 0.24) * 3.4) * Math.sin((time - 0.24) * 11) : 0,
          },
        })),
        inTurn([0, 1, 2], 0.14, (i) =>
          [CONES[i], HALOS[i]].map((name) => ({
            [name]: {
              alpha: [
                0,
                0,
                0.52,
                0,
                0.54,
                0.8,
                'hold',
                0.6,
                0.1,
                'hold',
                0.66,
                0.6,
                'hold',
                0.7,
                0,
                'hold',
                0.76,
                1.5,
                1,
                1,
              ],
            },
          })),
        ),
        inTurn([0, 1, 2], 0.14, (i) => later(0.74, flashing([LAMPS[i]], 0.8, 0.24))),
      ],
    },
  },
};

export const armatures = { ex_deng };
