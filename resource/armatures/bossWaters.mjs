// The light of waters in which a great boss is fought, and the glow that closes in on them at the end.
import { crowd, sine } from '../../tools/pack/armature/moves.mjs';
import { area, halo, ramp } from '../art/base/figure.mjs';
import { star } from './parts/lights.mjs';

const [WIDE, HIGH] = [1280, 720];
const box = [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2];
const ROUND = 12;

/** Sparks that drift up for ever, each on its own way. */
const drifting = (sparks, size) =>
  sparks.names.map((spark, i) => {
    const part = (time) => (time / ROUND + i * 0.618) % 1;
    return {
      [spark]: {
        x: (time) => (((i * 0.755) % 1) - 0.5) * WIDE + sine(36, 4, i * 0.2)(time),
        y: (time) => HIGH * (0.54 - 1.08 * part(time)),
        size: size * (0.5 + ((i * 0.414) % 1)),
        alpha: (time) => Math.sin(part(time) * Math.PI),
      },
    };
  });

// ── Light from above ─────────────────────────────────────────────────────────

/** Where a shaft of light comes down, how it leans, and how wide it is. */
const SHAFTS = [
  [-520, 14, 0.8],
  [-330, 9, 1.3],
  [-120, 4, 0.7],
  [60, -2, 1.5],
  [270, -7, 0.8],
  [470, -12, 1.2],
];
const shaft = (ctx) => {
  for (const soft of [1, 0.7, 0.42]) {
    area(
      ctx,
      [
        [-34 * soft, 0],
        [34 * soft, 0],
        [96 * soft, 760],
        [-96 * soft, 760],
      ],
      ramp(['#D8F6FF50', '#B4E6FF28', '#B4E6FF00'], [0, 0], [0, 760]),
    );
  }
};
const motes = crowd('mote', 12, { draw: star('#CFF4FF'), detail: 0.6 });
const shafts = SHAFTS.map(([x, turn, wide], i) => ({ name: `shaft${i + 1}`, at: [x, -390], turn, wide }));

const wb1_bg = {
  box,
  bones: { ...Object.fromEntries(shafts.map(({ name, at }) => [name, { at }])), ...motes.bones },
  slots: {
    ...Object.fromEntries(shafts.map(({ name }) => [name, { draw: shaft, detail: 0.25, additive: true }])),
    ...motes.slots,
  },
  animations: {
    idle: {
      length: ROUND,
      times: 0,
      moves: [
        shafts.map(({ name, turn, wide }, i) => ({
          [name]: {
            turn: (time) => turn + sine(2.4, ROUND / 2, i * 0.27)(time),
            wide,
            alpha: (time) => 0.5 + sine(0.42, ROUND / (2 + (i % 2)), i * 0.37)(time),
          },
        })),
        drifting(motes, 0.24),
      ],
    },
  },
};

// ── The last phase ───────────────────────────────────────────────────────────

const HEAT = [
  [0.6, '#FF9A3A00'],
  [0.72, '#FF8A2A20'],
  [0.86, '#FF6A1E70'],
  [1, '#E8200AD0'],
];
/** A glowing edge, all around the stage. */
const frame = (ctx) => {
  ctx.scale(1, HIGH / WIDE);
  ctx.fillStyle = halo(HEAT, [0, 0], WIDE * 0.66)(ctx);
  ctx.fillRect(-WIDE / 2, -WIDE / 2, WIDE, WIDE);
};
const embers = crowd('ember', 16, { draw: star('#FFB04A'), detail: 0.6 });

const actef_wb1 = {
  box,
  bones: { frame: {}, ...embers.bones },
  slots: { frame: { draw: frame, detail: 0.2 }, ...embers.slots },
  animations: {
    idle: {
      length: ROUND,
      times: 0,
      moves: [{ frame: { alpha: (time) => 0.72 + sine(0.26, ROUND / 8)(time) } }, drifting(embers, 0.4)],
    },
  },
};

export const armatures = { wb1_bg, actef_wb1 };
