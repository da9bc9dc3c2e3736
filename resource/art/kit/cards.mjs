import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { fonts, inks, tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  hollow,
  pearl,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';
import { icon } from '../icons/icons.mjs';
import { palace, wreck } from '../ponds/scenery.mjs';
import { scallop } from './ornaments.mjs';
import { tag } from './rewards.mjs';

/** Creatures in the water: [key, x, y, length, turn, phase]; a negative length swims to the left. */
export function swimmers(ctx, list) {
  for (const [key, x, y, length, turn = 0, phase = 0] of list) {
    placed(ctx, x, y, turn, [Math.sign(length), 1], () =>
      drawCreature(ctx, key, { x: 0, y: 0, size: Math.abs(length), phase }),
    );
  }
}

/** Soft light that fans out behind something great. */
export function sunburst(ctx, x, y, r, color, alpha) {
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  glow(ctx, x, y, r * 0.7, color, alpha);
  for (const phase of [0.35, 0.44, 0.53]) {
    ctx.globalAlpha = alpha * 0.4;
    rays(ctx, x, y, r, color, { count: 14, phase });
  }
  ctx.restore();
}

/** Tints the water from top to bottom. Multiplied, it grows deeper without turning grey; white leaves it as it is. */
export function deepen(ctx, ...colors) {
  ctx.save();
  ctx.globalCompositeOperation = 'multiply';
  ctx.fillStyle = vertical(ctx, 0, 720, ...colors);
  ctx.fillRect(0, 0, 1280, 720);
  ctx.restore();
}

/** Faint rows of waves, as on old silk, that keep wide blue grounds from looking empty. */
export function waveRows(ctx, x, y, w, h, r = 22) {
  const waves = (c) => {
    for (let row = 0; row * r * 0.5 < h + r; row++) {
      for (let left = x - (row % 2) * r; left < x + w + r; left += r * 2) {
        for (const part of [1, 0.66, 0.33]) {
          c.moveTo(left - r * part, y + row * r * 0.5);
          c.arc(left, y + row * r * 0.5, r * part, Math.PI, 0);
        }
      }
    }
  };
  within(ctx, slab(x, y, w, h, 0), () => contour(ctx, waves, 'rgba(140,215,255,.13)', 1.6));
}

/** A deep blue bar across the screen; its golden edge lies towards the middle. */
export function bar(ctx, y, h) {
  const edge = y || h;
  ctx.save();
  castShadow(ctx, 'rgba(2,10,40,.6)', 12, 0, y ? -4 : 4);
  fillShape(ctx, slab(-10, y, 1300, h, 0), '#0B2F78');
  ctx.restore();
  fillShape(ctx, slab(0, y, 1280, h, 0), vertical(ctx, y, y + h, '#1F68CC', '#12469C', '#0B2F78'));
  waveRows(ctx, 0, y, 1280, h);
  tube(
    ctx,
    (c) => {
      c.moveTo(-20, edge);
      c.lineTo(1300, edge);
    },
    6,
    tones.gold,
    2,
  );
}

/** The rooms: what swims there, which part of which pond the card shows, and the gun rate it asks for. */
export const ROOMS = [
  {
    name: '新手渔场',
    rate: '1-100 倍',
    tone: tones.leaf,
    pond: 'reef',
    view: 40,
    life: [
      ['clownfish', 122, 176, 196, -0.08, 0.1],
      ['butterflyfish', 62, 284, 66, 0, 0.2],
      ['butterflyfish', 186, 86, -54, 0, 0.6],
    ],
  },
  {
    name: '珊瑚海湾',
    rate: '100-1000 倍',
    tone: tones.coral,
    pond: 'reef',
    view: 880,
    offer: '推荐',
    life: [
      ['mermaid', 122, 176, 272, -0.1, 0.1],
      ['goldfish', 186, 290, -70, 0, 0.4],
    ],
  },
  {
    name: '沉船遗迹',
    rate: '1000-5000 倍',
    tone: tones.violet,
    pond: 'temple',
    view: 420,
    scenery: (c) => wreck(c, 116, 262, 1.08),
    life: [
      ['octopusKing', 126, 172, 236, 0, 0.1],
      ['lanternfish', 58, 288, 74, 0, 0.2],
    ],
  },
  {
    name: '龙宫深渊',
    rate: '5000-1万 倍',
    tone: tones.red,
    pond: 'vents',
    view: 560,
    scenery: (c) => palace(c, 122, 288, 1.02),
    lock: '炮倍 5000 解锁',
    life: [['goldenDragon', 122, 116, 220, 0, 0.15]],
  },
];

/** A room as a window into its pond; its creature leans out of the frame as long as the room is open. */
export function roomCard(ctx, { name, rate, tone, pond, view, scenery, offer, lock, life }, ponds, x, y, w, h) {
  const metal = lock ? tones.silver : tones.gold;
  placed(ctx, x, y, 0, 1, () => {
    const frame = slab(5, 5, w - 10, h - 10, 26);
    ctx.save();
    if (offer) castShadow(ctx, '#FFE27A', 28);
    else castShadow(ctx, 'rgba(2,12,46,.6)', 16, 0, 8);
    fillShape(ctx, slab(0, 0, w, h, 30), metal.rim);
    ctx.restore();
    within(ctx, frame, () => {
      const tall = h * 0.86;
      const part = (w / tall) * 720;
      ctx.drawImage(ponds[pond], Math.min(view, 1280 - part), 0, part, 720, 0, 0, w, tall);
      scenery?.(ctx);
      fillShape(
        ctx,
        disc(w / 2, 170, 150),
        radial(ctx, w / 2, 170, 150, 'rgba(235,255,255,.6)', 'rgba(200,248,255,.25)', 'rgba(200,248,255,0)'),
      );
    });
    const animals = () => swimmers(ctx, life);
    if (lock) within(ctx, frame, animals);
    hollow(ctx, frame, 'rgba(4,18,80,.75)', 16, 0, 8);
    plate(ctx, w, h, tone, name, rate);
    tube(ctx, slab(5, 5, w - 10, h - 10, 26), 9, metal, 2.4);
    if (lock) chained(ctx, w, h, frame, lock);
    placed(ctx, w / 2, 8, 0, 1, () => scallop(ctx, 30, 5, metal));
    pearl(ctx, w / 2, 10, 8);
    if (!lock) animals();
    if (offer) tag(ctx, offer, -8, 22);
  });
}

/** The foot of a card with the room's name and its gun rate. */
export function plate(ctx, w, h, tone, name, rate) {
  const top = h - 128;
  const crest = (c) => {
    c.moveTo(8, top + 14);
    c.quadraticCurveTo(w / 2, top - 18, w - 8, top + 14);
  };
  const shape = (c) => {
    crest(c);
    c.lineTo(w - 8, h - 8);
    c.lineTo(8, h - 8);
    c.closePath();
  };
  within(ctx, slab(5, 5, w - 10, h - 10, 26), () => {
    fillShape(ctx, shape, vertical(ctx, top, h, tone.body, tone.shade, tone.rim));
    within(ctx, shape, () => waveRows(ctx, 0, top - 4, w, 132, 24));
    contour(ctx, crest, 'rgba(4,14,60,.4)', 14, 0, -3);
    tube(ctx, crest, 5, tones.gold, 2);
  });
  lettering(ctx, name, w / 2, top + 44, { size: 41, ink: { fill: inks.title.fill, rim: tone.rim } });
  const strip = slab(22, top + 72, w - 44, 38, 19);
  fillShape(ctx, strip, 'rgba(4,14,56,.62)');
  hollow(ctx, strip, 'rgba(2,8,40,.8)', 5, 0, 2);
  icon(ctx, '炮台', 45, top + 90, 38);
  lettering(ctx, rate, w / 2 + 20, top + 91, { size: 20, font: fonts.number, ink: inks.amount, rim: 4 });
}

/** Chains and a padlock over a room that is still out of reach. */
export function chained(ctx, w, h, frame, condition) {
  const level = 232;
  within(ctx, frame, () => {
    fillShape(
      ctx,
      slab(0, 0, w, h, 0),
      vertical(ctx, 0, h, 'rgba(14,16,92,.05)', 'rgba(14,16,92,.52)', 'rgba(14,16,92,.12)'),
    );
    for (const side of [-1, 1]) {
      placed(ctx, w / 2, level, side * 0.5, 1, () => {
        for (let i = -8; i <= 8; i++) {
          if (i % 2)
            tube(
              ctx,
              (c) => {
                c.moveTo(i * 19 - 8, 0);
                c.lineTo(i * 19 + 8, 0);
              },
              6,
              tones.stone,
              2,
            );
          else tube(ctx, slab(i * 19 - 14, -7.5, 28, 15, 7.5), 5, tones.stone, 2);
        }
      });
    }
  });
  placed(ctx, w / 2, level, 0, 1.35, () => {
    tube(
      ctx,
      (c) => {
        c.moveTo(-13, -8);
        c.lineTo(-13, -18);
        c.arc(0, -18, 13, Math.PI, 0);
        c.lineTo(13, -8);
      },
      6,
      tones.silver,
      2,
    );
    solid(ctx, slab(-22, -10, 44, 36, 9), tones.gold, { y: 8, r: 24, rim: 2.4 });
    fillShape(ctx, disc(0, 5, 5), tones.gold.rim);
    fillShape(ctx, pen('M-2.6 6L2.6 6L4 16L-4 16Z'), tones.gold.rim);
  });
  lettering(ctx, condition, w / 2, level + 58, { size: 23, font: fonts.number, ink: inks.white, rim: 6 });
}
