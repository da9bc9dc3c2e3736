// Light, water and coins that move in the rooms. What the game adds to the picture is drawn as light alone.
import { fade } from '../base/colour.mjs';
import { bubble, glint, glow, linear } from '../base/light.mjs';
import { dice, easeOut, lerp, TAU, wave } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pebble, pen, placed, rays, slab, solid, sparkle, star } from '../base/solid.mjs';
import { icon } from '../icons/icons.mjs';
import { caustics, godRays } from '../ponds/light.mjs';
import { SHAFTS } from '../ponds/ponds.mjs';
import { explosion } from '../shots/hits.mjs';
import { coin } from '../shots/treasure.mjs';

const clip = (size, frames, rate, draw, labels = { play: 1 }) => ({ size, frames, rate, origin: [0, 0], labels, draw });
const only = (name, made) => ({ clips: { [name]: made } });

/** Light that wanders over the whole pond; small, since it is soft and shown large. */
const waterLight = (color) =>
  clip([480, 270], 12, 7, (ctx, phase) => {
    ctx.scale(0.375, 0.375);
    godRays(ctx, { x: 250, y: -420, from: 360, to: 1150, color, alpha: 0.16, rays: SHAFTS }, phase);
    caustics(ctx, {
      tilesX: 3,
      tilesY: 1.2,
      mesh: 30,
      phase,
      color,
      alpha: 0.2,
      place: (u, v) => [u * 440 - 20, 720 - v ** 1.4 * 190],
    });
    caustics(ctx, {
      tilesX: 3,
      tilesY: 1,
      mesh: 30,
      phase: phase + 0.4,
      color,
      alpha: 0.24,
      place: (u, v) => [u * 440 - 20, v ** 1.6 * 130],
    });
  });

/** A wall of water that rolls in from the right; `t` is how far it has come, foam at its head. */
function breaker(ctx, w, h, t, phase) {
  const head = lerp(w * 1.25, -w * 0.3, t);
  const edge = (y, shift) =>
    head + shift + Math.sin(y / (h * 0.16) + phase * TAU) * w * 0.018 + Math.sin((y / h) * Math.PI) * -w * 0.08;
  const wall = (shift) => (c) => {
    c.moveTo(w + 10, -10);
    for (let y = -10; y <= h + 10; y += h / 24) c.lineTo(edge(y, shift), y);
    c.lineTo(w + 10, h + 10);
    c.closePath();
  };
  const rnd = dice(7);
  for (const [shift, color] of [
    [-w * 0.05, 'rgba(190,244,255,.4)'],
    [-w * 0.02, '#BFF4FF'],
    [w * 0.012, '#FFFFFF'],
    [w * 0.045, '#8FE4FF'],
    [w * 0.085, '#4FBCF4'],
    [w * 0.15, '#2C94E4'],
    [w * 0.26, '#1F78D0'],
  ]) {
    fillShape(ctx, wall(shift), color);
  }
  for (let i = 0; i < 70; i++) {
    const y = rnd() * h;
    const far = rnd() ** 2;
    const r = lerp(h * 0.028, h * 0.008, far) * (0.6 + rnd());
    fillShape(
      ctx,
      disc(edge(y, w * (0.02 - far * 0.12 + rnd() * 0.03)), y + Math.sin(phase * TAU + i) * 3, r),
      i % 4 ? 'rgba(255,255,255,.92)' : 'rgba(170,236,255,.9)',
    );
  }
  for (let i = 0; i < 26; i++) {
    const [x, y] = [edge(rnd() * h, w * (0.12 + rnd() * 0.9)), rnd() * h];
    bubble(ctx, x, y, h * (0.012 + rnd() * 0.026), 0.8);
  }
}

const spinning = (size, draw) =>
  clip([size, size], 8, 24, (ctx, phase) => {
    ctx.translate(size / 2, size / 2);
    draw(ctx, phase);
  });

/** A burst of coins and fire in a square field. */
const coinBurst = (size) =>
  clip([size, size], 14, 19, (ctx, phase) => {
    ctx.translate(size / 2, size / 2);
    const rnd = dice(12);
    explosion(ctx, phase * 0.98, size * 0.2, 4);
    for (let i = 0; i < 20; i++) {
      const [angle, speed, r, turn] = [rnd() * TAU, lerp(0.55, 1, rnd()), lerp(0.034, 0.062, rnd()) * size, rnd()];
      const out = easeOut(phase) * size * 0.42 * speed;
      ctx.save();
      ctx.globalAlpha = Math.min(1, (1 - phase) * 3.4);
      ctx.translate(Math.cos(angle) * out, Math.sin(angle) * out + phase ** 2 * size * 0.08);
      ctx.rotate(angle);
      coin(ctx, r * (1 - phase * 0.25), (phase * 2 + turn) % 1);
      ctx.restore();
    }
  });

/** Rays that stand behind a win, for adding to the picture. */
const winLight = (size) =>
  clip([size, size], 12, 15, (ctx, phase) => {
    const grown = Math.min(1, phase * 3);
    const gone = Math.min(1, (1 - phase) * 2.4);
    ctx.globalAlpha = gone;
    glow(ctx, size / 2, size / 2, size * 0.5 * grown, '#FFC24A', 0.9);
    rays(ctx, size / 2, size / 2, size * 0.49 * grown, '#FFE9A0', { count: 12, phase: 0.3 + phase });
    rays(ctx, size / 2, size / 2, size * 0.36 * grown, '#FFFFFF', { count: 8, phase: 0.2 - phase });
  });

/** What a touch leaves in the water. */
const touch = clip([166, 122], 10, 24, (ctx, t) => {
  ctx.translate(83, 61);
  const out = easeOut(t);
  ctx.globalAlpha = Math.min(1, (1 - t) * 2.2);
  glow(ctx, 0, 0, 46 * (1 - t * 0.4), '#8FE8FF', 0.8 * (1 - t));
  contour(ctx, disc(0, 0, 8 + 44 * out, 8 + 40 * out), '#E8FCFF', 5 * (1 - t) + 0.6);
  contour(ctx, disc(0, 0, 3 + 30 * out, 3 + 27 * out), 'rgba(120,220,255,.9)', 3 * (1 - t) + 0.4);
  for (let i = 0; i < 7; i++) {
    const angle = (i / 7) * TAU + 0.4;
    const far = (16 + 34 * out) * (i % 2 ? 1 : 0.8);
    bubble(ctx, Math.cos(angle) * far, Math.sin(angle) * far - t * 8, 4.6 - t * 2.6, 1);
  }
  glint(ctx, 0, 0, 30 * (1 - t) + 2, 1);
});

/** A white glove that points and taps; the tip of its finger comes to the upper left. */
const finger = clip([130, 130], 12, 12, (ctx, phase) => {
  const press = Math.max(0, wave(phase));
  const ring = (phase + 0.55) % 1;
  ctx.globalAlpha = 1 - ring;
  contour(ctx, disc(30, 30, 8 + ring * 20), '#FFFFFF', 4 * (1 - ring) + 1);
  contour(ctx, disc(30, 30, 8 + ring * 20), '#FFD24A', 2 * (1 - ring) + 0.6);
  ctx.globalAlpha = 1;
  placed(ctx, 34 + (1 - press) * 9, 33 + (1 - press) * 9, -0.62, 1, () => {
    const glove = pen(
      'M-7 4C-8 -4 7 -4 8 4L9 30C14 24 20 26 20 32C26 28 31 31 30 37C36 35 40 39 38 45C38 62 30 72 14 72C-4 72 -10 62 -14 52L-24 38C-27 32 -19 27 -13 32L-6 40Z',
    );
    solid(ctx, glove, tones.pearl, { x: 8, y: 36, r: 40, rim: 3 });
    for (const x of [9, 20, 30])
      contour(
        ctx,
        (c) => {
          c.moveTo(x, x < 12 ? 30 : 34);
          c.lineTo(x - 0.6, 44);
        },
        '#9FB8DC',
        2,
      );
    solid(ctx, slab(-6, 68, 40, 13, 5), tones.red, { x: 14, y: 74, r: 20, rim: 2.4 });
    solid(ctx, disc(14, 74, 4.4), tones.gold, { x: 14, y: 74, r: 4, rim: 1.6, edge: 0.6 });
  });
});

/** A running light around a rounded frame; `frame` is [x, y, w, h, r]. */
function orbit(ctx, [x, y, w, h, r], phase, colors, width, count = 2) {
  const long = 2 * (w + h - 4 * r) + TAU * r;
  ctx.lineCap = 'round';
  for (const [color, wide, alpha] of [
    [colors[0], 5, 0.16],
    [colors[0], 2.6, 0.4],
    [colors[1], 1, 0.9],
  ]) {
    ctx.globalAlpha = alpha;
    ctx.strokeStyle = color;
    ctx.lineWidth = width * wide;
    for (let i = 0; i < count; i++) {
      for (let part = 0; part < 5; part++) {
        const run = (long / count) * (0.16 - part * 0.028);
        ctx.setLineDash([run, long - run]);
        ctx.lineDashOffset = -((phase + i) / count) * long - (part * run) / 6;
        ctx.globalAlpha = alpha * (0.25 + part * 0.18);
        ctx.beginPath();
        ctx.roundRect(x, y, w, h, r);
        ctx.stroke();
      }
    }
  }
  ctx.setLineDash([]);
  ctx.globalAlpha = 1;
}

const cellLight = (colors, dear) => (ctx, _, frame) => {
  const phase = (frame % 12) / 12;
  const beat = 0.5 + 0.5 * wave(phase);
  ctx.globalAlpha = 0.28 + 0.22 * beat;
  contour(ctx, slab(17, 17, 118, 118, 22), colors[0], 7);
  ctx.globalAlpha = 1;
  orbit(ctx, [17, 17, 118, 118, 22], phase, colors, 2.2);
  if (!dear) return;
  for (const [x, y, late] of [
    [22, 30, 0],
    [130, 22, 0.3],
    [126, 128, 0.55],
    [28, 118, 0.8],
  ])
    sparkle(ctx, x, y, 1 + 11 * Math.max(0, wave(phase + late)), '#FFF6C8');
};

/** A band of light that crosses a button or a tab and rests. */
const sweep = (w, h, frames = 16) =>
  clip([w, h], frames, 14, (ctx, phase) => {
    const t = phase * 1.7;
    ctx.beginPath();
    ctx.roundRect(3, 2, w - 6, h - 8, h * 0.36);
    ctx.clip();
    if (t < 1) {
      const x = lerp(-w * 0.3, w * 1.1, t);
      const light = linear(ctx, x, 0, x + w * 0.24, h * 0.3, [
        [0, 'rgba(255,255,255,0)'],
        [0.5, 'rgba(255,250,210,.75)'],
        [1, 'rgba(255,255,255,0)'],
      ]);
      ctx.fillStyle = light;
      ctx.fillRect(0, 0, w, h);
    }
    ctx.globalAlpha = 0.5 * Math.max(0, wave(phase));
    contour(ctx, slab(4, 3, w - 8, h - 10, h * 0.34), '#FFF0A0', 4);
  });

const tabLight = (w) =>
  clip([w, 93], 12, 30, (ctx, phase) => {
    const x = lerp(-w * 0.3, w, phase);
    ctx.fillStyle = linear(ctx, x, 0, x + w * 0.34, 20, [
      [0, 'rgba(255,255,255,0)'],
      [0.5, 'rgba(255,250,210,.8)'],
      [1, 'rgba(255,255,255,0)'],
    ]);
    ctx.fillRect(0, 4, w - 10, 82);
    for (const [u, v, late] of [
      [0.2, 0.3, 0],
      [0.55, 0.7, 0.4],
      [0.82, 0.25, 0.7],
    ])
      sparkle(ctx, w * u, 93 * v, 0.5 + 9 * Math.max(0, wave(phase + late)), '#FFFFFF');
  });

/** The star that leaves a plate: it swells in one place and sheds glints. */
const plateBurst = (ctx, t) => {
  ctx.translate(200, 200);
  ctx.globalAlpha = Math.min(1, (1 - t) * 1.8);
  glow(ctx, 0, 0, 190 * (0.4 + 0.6 * easeOut(t)), '#FFC24A', 0.95 * (1 - t));
  rays(ctx, 0, 0, 70 + 120 * easeOut(t), '#FFF0B0', { count: 10, phase: t * 0.6 });
  contour(ctx, disc(0, 0, 30 + 130 * easeOut(t)), '#FFF6D0', 16 * (1 - t) + 1);
  for (let i = 0; i < 14; i++) {
    const angle = (i / 14) * TAU + 0.2;
    const far = (40 + 130 * easeOut(t)) * (i % 3 ? 1 : 0.76);
    glint(ctx, Math.cos(angle) * far, Math.sin(angle) * far, (1 - t) * 20 + 2, 1);
  }
};
const plateGlint = (ctx, t) => {
  ctx.translate(150, 100);
  const high = Math.sin(t * Math.PI);
  glow(ctx, 0, 0, 130 * high + 1, '#FFE9A0', 0.9 * high);
  ctx.scale(1.9, 0.7);
  glint(ctx, 0, 0, 74 * high + 1, high);
  ctx.scale(1 / 1.9, 1 / 0.7);
  for (const [x, y, late] of [
    [-70, -18, 0.1],
    [58, 20, 0.2],
    [90, -22, 0.3],
  ])
    glint(ctx, x, y, 20 * Math.max(0, Math.sin((t - late) * Math.PI)) + 0.5, high);
};

/** Light that rises around a turret when its gun grows. */
const upgrade = clip([170, 330], 14, 24, (ctx, t) => {
  const out = easeOut(t);
  ctx.globalAlpha = Math.min(1, (1 - t) * 2);
  for (const [part, color, alpha] of [
    [1, '#FFB52E', 0.3],
    [0.62, '#FFE27A', 0.5],
    [0.26, '#FFFFFF', 0.8],
  ]) {
    ctx.fillStyle = linear(ctx, 85 - 62 * part, 0, 85 + 62 * part, 0, [
      [0, fade(color, 0)],
      [0.5, fade(color, alpha)],
      [1, fade(color, 0)],
    ]);
    const top = lerp(300, 10, out);
    ctx.fillRect(85 - 62 * part, top, 124 * part, 300 - top);
  }
  for (let i = 0; i < 3; i++) {
    const level = 300 - ((t + i / 3) % 1) * 240;
    contour(ctx, disc(85, level, 66 - i * 8, 20 - i * 2), '#FFF6C4', 4 * (1 - t) + 1);
  }
  const rnd = dice(3);
  for (let i = 0; i < 12; i++) glint(ctx, 20 + rnd() * 130, 300 - ((rnd() + t * 1.2) % 1) * 270, 6 + rnd() * 10, 1);
  placed(ctx, 85, lerp(250, 90, out), 0, 1, () =>
    solid(ctx, pen('M0 -34L30 0L14 0L14 30L-14 30L-14 0L-30 0Z'), tones.gold, { r: 32, rim: 3 }),
  );
});

/** A purse that hangs over a fish which carries its worth. */
const pot = clip([110, 90], 8, 8, (ctx, phase) => {
  const lift = 2 * wave(phase);
  placed(ctx, 55, 52 + lift, 0.05 * wave(phase + 0.25), 1, () => {
    solid(ctx, pen('M-30 -16C-38 8 -30 30 0 30C30 30 38 8 30 -16Z'), tones.gold, { y: 6, r: 34, rim: 2.6 });
    for (const [x, y, r] of [
      [-17, -20, 11],
      [16, -20, 11],
      [0, -25, 13],
      [-7, -16, 10],
      [9, -15, 10],
    ])
      placed(ctx, x, y, 0, 1, () => icon(ctx, '金币', 0, 0, r * 2.2));
    solid(ctx, slab(-34, -17, 68, 10, 5), tones.gold, { y: -12, r: 34, rim: 2.2 });
    solid(ctx, star(0, 9, 11, 5.4), tones.red, { y: 9, r: 10, rim: 1.8 });
  });
  sparkle(ctx, 26, 22, 1 + 8 * Math.max(0, wave(phase)), '#FFFFFF');
  sparkle(ctx, 88, 34, 1 + 7 * Math.max(0, wave(phase + 0.5)), '#FFFFFF');
});

/** The golden plates that turn under dear fish in special rooms. */
const underPlate = (w, h, color) =>
  clip([w, h], 12, 10, (ctx, phase) => {
    ctx.translate(w / 2, h / 2);
    const r = Math.min(w, h) / 2 - 6;
    glow(ctx, 0, 0, r, color, 0.5);
    contour(ctx, disc(0, 0, r - 3), color, 3);
    for (let i = 0; i < 12; i++) {
      const angle = ((i + phase * 2) / 12) * TAU;
      placed(ctx, Math.cos(angle) * r * 0.82, Math.sin(angle) * r * 0.82, angle, r / 76, () =>
        fillShape(
          ctx,
          pebble(
            [
              [7, 0],
              [0, 4],
              [-7, 0],
              [0, -4],
            ],
            1,
          ),
          i % 2 ? '#FFFFFF' : color,
        ),
      );
    }
    contour(ctx, disc(0, 0, r * 0.62), 'rgba(255,255,255,.55)', 1.6);
  });

const frameLight = clip([92, 92], 12, 14, (ctx, phase) =>
  orbit(ctx, [8, 8, 76, 76, 38], phase, ['#FFC93C', '#FFFFFF'], 2.4, 2),
);

const readyLight = clip([93, 93], 12, 12, (ctx, phase) => {
  glow(ctx, 46.5, 46.5, 42 + 4 * wave(phase), '#FFC24A', 0.7);
  rays(ctx, 46.5, 46.5, 45, '#FFF0B0', { count: 8, phase });
});

/** Soft lights show no pixels. */
const SOFT = 0.5;

export const sheets = {
  ef_boguang: only('ef_boguang', { ...waterLight('#E8FFF6'), detail: SOFT }),
  ef_boguang1: only('ef_boguang1', { ...waterLight('#FFF0C0'), detail: SOFT }),
  wave: only(
    'wave',
    clip([500, 225], 14, 12, (ctx, t) => breaker(ctx, 500, 225, Math.min(1, t * 1.25), t * 2)),
  ),
  ef_hailang: only(
    'ef_hailang',
    clip([500, 281], 14, 14, (ctx, t) => {
      // The wave that covered the screen runs off to the left.
      ctx.translate(500, 0);
      ctx.scale(-1, 1);
      breaker(ctx, 500, 281, 1 - t * 1.05, t * 2);
    }),
  ),
  iconEffect: only(
    'iconEffect',
    spinning(68, (ctx, phase) => coin(ctx, 27, phase)),
  ),
  energyEffect: only(
    'energyEffect',
    spinning(68, (ctx, phase) => {
      glow(ctx, 0, 0, 33, '#9A7CFF', 0.7);
      placed(ctx, 0, 0, 0.2 * wave(phase), [0.82 + 0.1 * wave(phase), 0.92], () => icon(ctx, '能量', 0, 0, 60));
      glint(ctx, -14, -14, 4 + 9 * Math.abs(wave(phase)), 1);
    }),
  ),
  ef_score: only(
    'ef_score',
    spinning(68, (ctx, phase) => {
      placed(ctx, 0, 0, 0.24 * wave(phase), 0.95 + 0.07 * wave(phase * 2), () => {
        solid(ctx, star(0, 0, 27, 13.4, 5, 4), tones.sky, { r: 26, rim: 2.6 });
        solid(ctx, star(0, 0, 15, 7.4, 5, 2), tones.gold, { r: 14, rim: 1.8 });
      });
    }),
  ),
  clickEffect: only('clickEffect', touch),
  ef_finger: only('ef_finger', finger),
  ef_pan: {
    clips: {
      ef_pan: {
        size: [400, 400],
        detail: SOFT,
        frames: 20,
        rate: 24,
        origin: [0, 0],
        labels: { bao: 1, shan: 11 },
        draw: (ctx, _, frame) => (frame < 10 ? plateBurst(ctx, frame / 10) : plateGlint(ctx, (frame - 9.5) / 10)),
      },
    },
  },
  ef_gunUpLv: only('ef_gunUpLv', upgrade),
  ef_baojinbi: only('ef_baojinbi', { ...coinBurst(600), detail: 0.7 }),
  ef_baojbguang: only('ef_baojbguang', { ...winLight(400), detail: SOFT }),
  ef_kuang: only('ef_kuang', frameLight),
  roommc: only('zfx', readyLight),
  pot: only('pot', pot),
  diCp1: only('diCp1', underPlate(153, 154, '#5CE4FF')),
  diCp2: only('diCp2', { ...underPlate(266, 266, '#FFC93C'), detail: 0.7 }),
  asyncui_SGSmallItem: {
    clips: {
      asyncui_SGSmallItem: {
        size: [152, 153],
        frames: 24,
        rate: 12,
        origin: [0, 0],
        labels: { sg: 1, lg: 13 },
        draw: (ctx, phase, frame) =>
          cellLight(frame < 12 ? ['#7FB8FF', '#FFFFFF'] : ['#FFC24A', '#FFF6D0'], frame >= 12)(ctx, phase, frame),
      },
    },
  },
  asyncui_SGButton: only('asyncui_SGButton', sweep(180, 70)),
  asyncui_tabSGShortTab: only('asyncui_tabSGShortTab', tabLight(186)),
  asyncui_tabSGLongTab: only('asyncui_tabSGLongTab', tabLight(216)),
};
