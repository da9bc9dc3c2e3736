import { glowAround, outlinesOf, paint } from '../base/figure.mjs';
import { clamp, lerp, wave } from '../base/numbers.mjs';
import { sparkle } from './details.mjs';
import { goldenDragon, iceDragon } from './dragon.mjs';
import { fish } from './fish.mjs';
import { airship, monkeyKing } from './heroes.mjs';
import { lobster } from './lobster.mjs';
import { mermaid } from './mermaid.mjs';
import { octopusKing } from './octopus.mjs';
import { phoenix } from './phoenix.mjs';
import { pixiu } from './pixiu.mjs';
import { batRay } from './ray.mjs';
import { FISH } from './species.mjs';
import { treasureFish } from './treasure.mjs';
import { TURTLES, turtle } from './turtle.mjs';

const swimmer = (key) => (phase) => fish(FISH[key], phase);

/**
 * Every creature by its key: its name, its usual length on screen in pixels, and its parts at a phase of its movement.
 * The dear ones glow and sparkle.
 */
const CREATURES = {
  clownfish: { name: '小丑鱼', length: 70, parts: swimmer('clownfish') },
  butterflyfish: { name: '蝴蝶鱼', length: 74, parts: swimmer('butterflyfish') },
  puffer: { name: '河豚', length: 84, parts: swimmer('puffer') },
  lanternfish: { name: '灯笼鱼', length: 110, parts: swimmer('lanternfish') },
  goldfish: { name: '金鱼', length: 90, parts: swimmer('goldfish') },
  turtle: { name: '乌龟', length: 120, parts: (phase) => turtle(TURTLES.green, phase) },
  lobster: { name: '龙虾', length: 130, parts: lobster },
  swordfish: { name: '剑鱼', length: 180, parts: swimmer('swordfish') },
  batRay: { name: '蝙蝠鱼', length: 170, parts: batRay },
  shark: { name: '鲨鱼', length: 240, parts: swimmer('shark') },
  goldenShark: { name: '金鲨', length: 280, glow: '#FFE684', parts: swimmer('goldenShark') },
  goldenTurtle: { name: '金乌龟', length: 220, glow: '#FFE684', parts: (phase) => turtle(TURTLES.golden, phase) },
  treasureFish: { name: '宝箱鱼', length: 200, glow: '#FFE684', parts: treasureFish },
  pixiu: { name: '聚宝貔貅', length: 220, glow: '#FFE684', parts: pixiu },
  mermaid: { name: '美人鱼', length: 260, glow: '#FFB8D8', parts: mermaid },
  monkeyKing: { name: '美猴王', length: 220, glow: '#FFE684', parts: monkeyKing },
  airship: { name: '鲨鱼战机', length: 300, glow: '#9FE4FF', parts: airship },
  phoenix: { name: '凤凰', length: 420, glow: '#FFE684', parts: phoenix },
  octopusKing: { name: '章鱼王', length: 300, glow: '#FF9AD8', parts: octopusKing },
  iceDragon: { name: '冰龙', length: 420, glow: '#BFF4FF', parts: iceDragon },
  goldenDragon: { name: '金龙', length: 460, glow: '#FFE684', parts: goldenDragon },
};

/** The room that a figure takes in all phases of its movement, in its own units: left, top, right, bottom. */
export function roomOf(parts) {
  const points = [0, 1, 2, 3, 4, 5, 6, 7].flatMap((i) =>
    parts(i / 8)
      .flatMap(outlinesOf)
      .flat(),
  );
  const [xs, ys] = [0, 1].map((axis) => points.map((point) => point[axis]).sort((a, b) => a - b));
  return [xs[0], ys[0], xs.at(-1), ys.at(-1)];
}

/** Places around a figure, as parts of its room, and how far a star reaches there. */
export const TWINKLES = [
  [0.06, 0.12, 5],
  [0.4, 0, 4],
  [0.97, 0.1, 6],
  [1, 0.82, 4],
  [0.62, 1, 5],
  [0.08, 0.88, 4],
];

/** Small pictures keep a line that can be seen, large ones do not grow coarse. */
export const lineOf = (scale) => clamp(scale * 1.3, Math.min(1.15, scale * 2), 3.4) / scale;

/** Draws a figure with the middle of its room on the origin; what is dear glows and sparkles. */
export function drawFigure(ctx, parts, [left, top, right, bottom], { scale, phase = 0, glow }) {
  const figure = parts(phase);
  ctx.save();
  ctx.scale(scale, scale);
  ctx.translate(-(left + right) / 2, -(top + bottom) / 2);
  if (glow) glowAround(ctx, figure, glow, 2.5);
  paint(ctx, figure, lineOf(scale));
  if (glow) {
    TWINKLES.forEach(([u, v, r], i) => {
      const size = r * Math.abs(wave((phase + i / 6) / 2)) + 0.01;
      sparkle(ctx, lerp(left, right, u), lerp(top, bottom, v), size);
    });
  }
  ctx.restore();
}

const rooms = new Map();

/** Draws one creature centred on x, y; `size` is its length in pixels. */
export function drawCreature(ctx, key, { x, y, size = CREATURES[key].length, phase = 0 }) {
  const { parts, glow } = CREATURES[key];
  if (!rooms.has(key)) rooms.set(key, roomOf(parts));
  const room = rooms.get(key);
  ctx.save();
  ctx.translate(x, y);
  drawFigure(ctx, parts, room, { scale: size / (room[2] - room[0]), phase, glow });
  ctx.restore();
}
