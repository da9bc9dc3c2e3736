// Energy that skills are made of: balls at muzzles and on fish, the beams between them, falling fire and the lights on buttons.
import { beam, bolt, led, spark } from '../base/beams.mjs';
import { mix } from '../base/colour.mjs';
import { glint, glow } from '../base/light.mjs';
import { dice, polar, TAU, wave } from '../base/numbers.mjs';

/** A clip that goes round: `draw` gets its middle, the phase and half the height. */
export const loop = (size, frames, draw, more = {}) => {
  const [w, h] = [size].flat().length > 1 ? size : [size, size];
  return {
    size: [w, h],
    frames,
    rate: 16,
    detail: 0.5,
    origin: [0, 0],
    labels: { play: 1 },
    draw(ctx, t, frame) {
      ctx.translate(w / 2, h / 2);
      draw(ctx, t, frame, h / 2, w / 2);
    },
    ...more,
  };
};

/** A white-hot core with arcs that run round it. */
export const ball =
  (color, { arcs = 4, size = 0.5 } = {}) =>
  (ctx, t, frame, half) => {
    const r = half * size;
    glow(ctx, 0, 0, half, color, 0.55 + 0.1 * wave(t));
    glow(ctx, 0, 0, r, mix(color, '#FFFFFF', 0.6), 0.95);
    glow(ctx, 0, 0, r * 0.6, '#FFFFFF', 1);
    for (let i = 0; i < arcs; i++) {
      const from = (i / arcs + t) * TAU;
      beam(ctx, led(spark(r * 1.15, from, from + 1.5, half * 0.08, frame * 7 + i)), color, 3.2, 0.9);
      const out = polar(from + 0.7, half * 0.88);
      beam(ctx, led(bolt(polar(from + 0.4, r * 0.8), out, half * 0.12, frame * 11 + i, 6)), color, 2.4, 0.8);
    }
  };
/** Light from end to end, with lightning along it. It is stretched to its length. */
export const strand =
  (color, { bolts = 3, thick = 0.2 } = {}) =>
  (ctx, _t, frame, half, along) => {
    ctx.save();
    ctx.scale(along / half, 1);
    glow(ctx, 0, 0, half * 0.98, color, 0.25);
    ctx.restore();
    const line = led([
      [-along, 0],
      [along, 0],
    ]);
    beam(ctx, line, color, half * thick, 0.9);
    beam(ctx, line, mix(color, '#FFFFFF', 0.7), half * thick * 0.4, 1);
    for (let i = 0; i < bolts; i++) {
      const swing = half * (0.35 + 0.14 * i);
      beam(ctx, led(bolt([-along, 0], [along, 0], swing, frame * 5 + i * 31, 14)), color, 3, 0.85);
    }
  };
/** The three clips of a beam; each look has its own sizes, by which the game holds them. */
const laser = (color, muzzle, line, impact, more) => ({
  clips: {
    ball1: loop(muzzle, 8, ball(color, { arcs: 3, size: 0.34, ...more }), { detail: 0.35 }),
    line: loop([320, line], 8, strand(color, more), { detail: 0.6 }),
    ball: loop(impact, 8, ball(color, { arcs: 6, size: 0.3, ...more }), { detail: 0.35 }),
  },
});
const orb = (color) => ({
  clips: {
    killsoon_ball: loop(350, 8, ball(color, { arcs: 5, size: 0.36 }), { detail: 0.4 }),
    killsoon_sd: loop([320, 140], 8, strand(color, { bolts: 4, thick: 0.16 }), { detail: 0.6 }),
  },
});

/** A falling star: its head in the middle, its tail behind it as it turns. */
const meteor = (color, heart) => (ctx, t, frame, half) => {
  const rnd = dice(frame);
  for (let i = 0; i < 9; i++) {
    const [x, y] = polar(Math.PI + (rnd() - 0.5) * 0.5, half * (0.25 + 0.6 * rnd()));
    glow(ctx, x, y, half * (0.34 - i * 0.02), color, 0.5);
  }
  glow(ctx, 0, 0, half * 0.7, color, 0.9);
  glow(ctx, 0, 0, half * 0.42, heart, 1);
  glow(ctx, 0, 0, half * 0.24, '#FFFFFF', 1);
  for (let i = 0; i < 3; i++) glint(ctx, ...polar((i / 3 + t) * TAU, half * 0.5), half * 0.16, 0.9);
};
/** A star without a tail, since it whirls as it flies. */
const whirl = (color, heart) => (ctx, t, _frame, half) => {
  glow(ctx, 0, 0, half * 0.75, color, 0.9);
  for (let arm = 0; arm < 5; arm++) {
    for (let part = 0; part < 1; part += 0.05) {
      const [x, y] = polar((arm / 5) * TAU + 1.3 * part, half * (0.25 + 0.55 * part));
      glow(ctx, x, y, half * (0.26 - 0.18 * part), heart, 0.5 - 0.3 * part);
    }
  }
  glow(ctx, 0, 0, half * (0.42 + 0.03 * wave(t)), heart, 1);
  glow(ctx, 0, 0, half * 0.24, '#FFFFFF', 1);
};
/** Rings of signs that turn against each other. */
const circle = (color) => (ctx, t, _frame, half) => {
  for (const [r, way, marks] of [
    [0.86, 1, 12],
    [0.6, -1, 6],
  ]) {
    beam(ctx, (c) => c.arc(0, 0, half * r, 0, TAU), color, 3, 0.9);
    for (let i = 0; i < marks; i++) {
      const at = (i / marks + (way * t) / marks) * TAU;
      beam(ctx, led([polar(at, half * r * 0.92), polar(at + 0.12, half * r * 1.06)]), color, 4, 1);
    }
  }
  glow(ctx, 0, 0, half * 0.8, color, 0.3 + 0.08 * wave(t));
};

/** What a button's light does: embers or lightning round its rim, a flare, and its rest. */
export const rim = (color) => (ctx, t, frame, half) => {
  glow(ctx, 0, 0, half * 0.98, color, 0.25 + 0.1 * wave(t));
  for (let i = 0; i < 3; i++) {
    const from = (t / 3 + i / 3) * TAU;
    beam(ctx, led(spark(half * 0.62, from, from + 1.4, half * 0.07, frame * 3 + i)), color, 3, 0.95);
  }
};
const flare = (ctx, t, _frame, half) => {
  ctx.globalAlpha = 1 - t;
  beam(ctx, (c) => c.arc(0, 0, half * (0.3 + 0.6 * t), 0, TAU), '#FFE08A', 9 * (1 - t) + 1, 1);
  glow(ctx, 0, 0, half * (0.5 + 0.4 * t), '#FFF3C4', 1 - t);
};
const rest = (ctx, t, _frame, half) => glow(ctx, 0, 0, half * 0.7, '#3A7CE0', 0.14 + 0.06 * wave(t));
const ROUND = 10;
const PARTS = [
  ['cx', rim('#FF9A3C')],
  ['sdcx', rim('#6FC8FF')],
  ['bao', flare],
  ['cd', rest],
];

export const sheets = {
  ef_killsoon: {
    clips: {
      ef_killsoon: loop(
        150,
        ROUND * PARTS.length,
        (ctx, _t, frame, half) => {
          const own = frame % ROUND;
          PARTS[Math.floor(frame / ROUND)][1](ctx, own / ROUND, own, half);
        },
        { labels: Object.fromEntries(PARTS.map(([name], i) => [name, 1 + i * ROUND])), detail: 0.8 },
      ),
    },
  },
  /** Round a card that is used again and again, and on a button that is fully charged. */
  wb3mc: { clips: { get: loop([177, 174], 12, rim('#FFD04A'), { rate: 12 }) } },
  effect_ydnSkill: {
    clips: { effect_ydnSkill: loop(150, 12, rim('#8CF0FF'), { labels: { run: 1 }, rate: 14 }) },
  },
  ef_fireRain: {
    clips: {
      fireRain_cx: loop(300, 12, circle('#FF8A3C')),
      fireRain_bullet: loop([360, 312], 6, whirl('#8A3CFF', '#FF9ADC')),
      fireRain_bullet1: loop([360, 312], 6, meteor('#FF7A1E', '#FFE27A')),
    },
  },
  killsoon_ball: orb('#4AA8FF'),
  killsoon_ball1: orb('#B26CFF'),
  sLaserKill_ball1: laser('#A05CFF', 476, 146, 593),
  sLaserKill_ball2: laser('#3F9CFF', 476, 142, 539),
  sLaserKill_ball3: laser('#2FE0D0', [390, 334], 200, 412, { thick: 0.3 }),
  sLaserKill_ball4: laser('#FFB22E', [438, 339], 232, 512, { thick: 0.34, arcs: 7 }),
};
