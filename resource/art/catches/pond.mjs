// The small cards that hang in a pond and tell what it has to offer: their glass, lamps, ribbons and the light around them.
import { fade } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pen,
  placed,
  slab,
  solid,
  sparkle,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { dial } from '../kit/dials.mjs';

const { gold, red } = tones;
/** A card's size, and how round its corners are. */
const [WIDE, HIGH, ROUND] = [300, 110, 22];

/** The place after a part of the way round a rectangle with round corners, from 0 to 1. */
const around = (x, y, w, h, r) => {
  const [across, down, corner] = [w - 2 * r, h - 2 * r, (r * TAU) / 4];
  const whole = 2 * (across + down) + 4 * corner;
  const sides = [
    [x + r, y, 1, 0, across],
    [x + w, y + r, 0, 1, down],
    [x + w - r, y + h, -1, 0, across],
    [x, y + h - r, 0, -1, down],
  ];
  const middles = [
    [x + w - r, y + r],
    [x + w - r, y + h - r],
    [x + r, y + h - r],
    [x + r, y + r],
  ];
  return (part) => {
    let rest = (((part % 1) + 1) % 1) * whole;
    for (let i = 0; i < 4; i++) {
      const [sx, sy, dx, dy, long] = sides[i];
      if (rest < long) return [sx + dx * rest, sy + dy * rest];
      rest -= long;
      if (rest < corner) {
        const a = ((i - 1) * TAU) / 4 + rest / r;
        return [middles[i][0] + Math.cos(a) * r, middles[i][1] + Math.sin(a) * r];
      }
      rest -= corner;
    }
    return [x + r, y];
  };
};

// ── The light that runs round a card ─────────────────────────────────────────

/** The game lays the frame 10 above and left of the card and shows it a little larger. */
const GROWN = 1.07;
const EDGE = 10;
const TRAIL = 26;
function running(ctx, phase) {
  ctx.scale(1 / GROWN, 1 / GROWN);
  const rim = slab(EDGE, EDGE, WIDE, HIGH, ROUND);
  const way = around(EDGE, EDGE, WIDE, HIGH, ROUND);
  for (let width = 19; width > 2; width -= 2) contour(ctx, rim, fade('#FFB83A', 0.045), width);
  // Two lights chase each other, so that half a round brings them home.
  for (const start of [0, 0.5])
    for (let i = TRAIL; i >= 0; i--) {
      const [x, y] = way(start + phase / 2 - i * 0.0085);
      const left = 1 - i / TRAIL;
      glow(ctx, x, y, 5 + 13 * left, '#FFC24A', 0.32 * left ** 1.4);
      glow(ctx, x, y, 2 + 4 * left, '#FFF6D0', 0.8 * left ** 2);
    }
  for (const start of [0, 0.5]) {
    const [x, y] = way(start + phase / 2);
    sparkle(ctx, x, y, 9, '#FFFBE4');
  }
}
const PLAY = {
  size: [Math.ceil((WIDE + 2 * EDGE) / GROWN), Math.ceil((HIGH + 2 * EDGE) / GROWN)],
  origin: [0, 0],
  detail: 0.75,
  frames: 10,
  rate: 10,
  labels: { play: 1, run: 1 },
  draw: running,
};
export const sheets = { boss_lg: { clips: { boss_lg: PLAY } } };

// ── The key, the glass, the lamps, the ribbon ────────────────────────────────

/** Two arrows that follow each other round. */
const change = centred(52, (ctx) => {
  placed(ctx, 0, 0, 0, 1, () => dial(ctx, 23, 'blue'));
  for (const turn of [0, Math.PI])
    placed(ctx, 0, 0, turn - 0.3, 1, () => {
      const arrow = pen(
        'M-12.6 2C-12.6 -9 -3 -14.4 5.4 -11.2L7.6 -16L14.2 -5.6L2.4 -2.2L3.8 -6.4C-1.6 -8.2 -6.6 -4.6 -6.4 2Z',
      );
      solid(
        ctx,
        arrow,
        { light: '#FFFFFF', body: '#FFF3B0', shade: '#FFC93C', rim: '#0B2C78' },
        { r: 14, rim: 1.8, edge: 0.7 },
      );
    });
});

function glass(ctx) {
  const [size, edge] = [96, 3.4];
  const pane = slab(edge, edge, size - 2 * edge, size - 2 * edge, 20);
  solid(ctx, pane, gold, { x: 48, y: 48, r: 50, rim: 1.6, edge: 0.8 });
  const inside = slab(edge + 3, edge + 3, size - 2 * edge - 6, size - 2 * edge - 6, 17.4);
  // Cut out, so that the water shows through the glass.
  ctx.globalCompositeOperation = 'destination-out';
  fillShape(ctx, inside, '#000');
  ctx.globalCompositeOperation = 'source-over';
  fillShape(ctx, inside, vertical(ctx, 6, 90, 'rgba(30,88,164,.86)', 'rgba(14,48,112,.88)', 'rgba(8,28,78,.92)'));
  hollow(ctx, inside, 'rgba(2,10,44,.75)', 6, 0, 3);
  within(ctx, inside, () => {
    contour(ctx, inside, 'rgba(140,214,255,.34)', 2.4, 0, -1.6);
    fillShape(ctx, pen('M0 0L96 0L96 14Q48 22 0 14Z'), 'rgba(190,236,255,.13)');
  });
}

const LAMPS = 40;
const BAND = 13;
/** A lacquered band with lamps; every other one is lit. */
const lamps = (first) => ({
  size: [WIDE, HIGH],
  draw(ctx) {
    const edge = (inset) => slab(inset, inset, WIDE - 2 * inset, HIGH - 2 * inset, ROUND - inset * 0.6);
    const band = (c) => {
      edge(2)(c);
      edge(2 + BAND)(c);
    };
    ctx.beginPath();
    band(ctx);
    ctx.fillStyle = vertical(ctx, 0, HIGH, '#E8304A', '#B01638', '#8A0E34');
    ctx.fill('evenodd');
    for (const inset of [2.4, 1.6 + BAND]) tube(ctx, edge(inset), 2.6, gold, 1.1);
    const way = around(2 + BAND / 2, 2 + BAND / 2, WIDE - 4 - BAND, HIGH - 4 - BAND, ROUND - 6);
    for (let i = 0; i < LAMPS; i++) {
      const [x, y] = way(i / LAMPS);
      if (i % 2 !== first) {
        solid(
          ctx,
          disc(x, y, 3.5),
          { light: '#F0A060', body: '#B85A30', shade: '#7A2A20', rim: '#5A0A1E' },
          { x, y, r: 4, rim: 1.2, edge: 0.4 },
        );
        continue;
      }
      glow(ctx, x, y, 12, '#FFD24A', 0.85, 'source-over');
      fillShape(ctx, disc(x, y, 4.3), '#FFB52E');
      fillShape(ctx, disc(x, y, 3.5), '#FFF3B0');
      glint(ctx, x - 0.7, y - 0.9, 1.9, 1.5, 0, 1);
    }
  },
});

/** Its tails lie within the borders, so that only the middle grows with the words. */
function ribbon(ctx) {
  for (const side of [-1, 1])
    placed(ctx, 60, 0, 0, [side, 1], () => {
      const tail = pen('M40 12L58 12L53 24L58 37L40 37Z');
      solid(
        ctx,
        tail,
        { light: '#E84A5A', body: '#B81C3C', shade: '#8A1034', rim: red.rim },
        { x: 48, y: 24, r: 16, rim: 1.6, edge: 0.6 },
      );
      fillShape(ctx, pen('M42 32L50 32L42 37.4Z'), '#4A0420');
    });
  const cloth = slab(10, 3, 100, 30, 5);
  solid(ctx, cloth, red, {
    x: 60,
    y: 18,
    r: 30,
    rim: 1.8,
    edge: 0.9,
    fill: vertical(ctx, 3, 33, '#FF7A62', '#F23A44', '#C81F3A'),
  });
  for (const y of [6.6, 29.4]) contour(ctx, pen(`M12 ${y}L108 ${y}`), '#FFD86A', 1.5);
}

export const pictures = {
  room_ctipbtn: change,
  tips_ground: { size: [96, 96], borders: 30, draw: glass },
  tips_lamps1: lamps(0),
  tips_lamps2: lamps(1),
  tips_badge: { size: [120, 40], borders: 18, draw: ribbon },
};
