// Machines whose digits roll: one grown out of coral and gold, one frozen out of ice and silver.
import { tones } from '../base/palette.mjs';
import {
  castShadow,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pearl,
  pebble,
  pen,
  placed,
  radial,
  sheen,
  slab,
  solid,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { coin } from '../icons/money.mjs';
import { crystal } from '../icons/things.mjs';
import { finFan, scallop } from '../kit/ornaments.mjs';
import { planted } from '../ponds/grounds.mjs';

const { gold, silver, red, sky } = tones;
const frost = { light: '#FFFFFF', body: '#BFEFFF', shade: '#5FB0F0', rim: '#16408E' };

const LOOKS = {
  red: {
    trim: gold,
    body: ['#FF9C84', '#F0486A', '#B01A54'],
    rim: '#5E0A32',
    panel: ['#7A1044', '#A01C50', '#6A0C3C'],
    drum: ['#1A0624', '#5A1650', '#8A2A6A', '#5A1650', '#1A0624'],
    knob: red,
    lamp: ['#FFFFFF', '#FFF0A0', '#FFB02E'],
    windows: [130, 242, 354, 466],
    factor: 630,
  },
  blue: {
    trim: silver,
    body: ['#B8F0FF', '#4FA8F0', '#2C58C8'],
    rim: '#0E2470',
    panel: ['#173C96', '#2458B8', '#143084'],
    drum: ['#060E34', '#1C3A88', '#3A6ACC', '#1C3A88', '#060E34'],
    knob: sky,
    lamp: ['#FFFFFF', '#D8F8FF', '#6FD0FF'],
    windows: [136, 248, 360],
    factor: 524,
  },
};

const LEVEL = 206;
const CROSS = pebble(
  [
    [-5.5, -19],
    [5.5, -19],
    [5.5, -5.5],
    [19, -5.5],
    [19, 5.5],
    [5.5, 5.5],
    [5.5, 19],
    [-5.5, 19],
    [-5.5, 5.5],
    [-19, 5.5],
    [-19, -5.5],
    [-5.5, -5.5],
  ],
  2,
);
/** A window of 100 by 130 in front of a drum. */
function pane(ctx, x, { trim, drum }, wide = 100) {
  const shape = slab(x - wide / 2, LEVEL - 65, wide, 130, 14);
  fillShape(ctx, shape, vertical(ctx, LEVEL - 65, LEVEL + 65, ...drum));
  within(ctx, shape, () => {
    for (const y of [-46, 46])
      contour(ctx, pen(`M${x - wide / 2} ${LEVEL + y}L${x + wide / 2} ${LEVEL + y}`), 'rgba(255,255,255,.1)', 2);
  });
  hollow(ctx, shape, 'rgba(6,0,20,.9)', 10, 0, 5);
  tube(ctx, shape, 7, trim, 2.4);
}

function lamps(ctx, places, [core, light, body]) {
  for (const [x, y] of places) {
    sheen(ctx, x, y, 15, 15, body, 0.7);
    fillShape(ctx, disc(x, y, 6.6), 'rgba(30,4,30,.7)');
    fillShape(ctx, disc(x, y, 5.2), radial(ctx, x - 1.6, y - 1.8, 7, core, light, body));
  }
}

function lever(ctx, x, { trim, knob }) {
  solid(ctx, slab(x - 16, 196, 30, 62, 12), trim, { x, y: 226, r: 30, rim: 3 });
  tube(ctx, pen(`M${x} 226Q${x + 22} 190 ${x + 20} 128`), 10, silver, 2.6);
  solid(ctx, disc(x + 20, 118, 19), knob, { x: x + 20, y: 118, r: 19, rim: 3 });
  glint(ctx, x + 13, 110, 5.4, 3.4, -0.6, 0.9);
}

function machine(ctx, wide, look, { behind, before, crest }) {
  const style = LOOKS[look];
  const { trim, body, rim, panel, windows, factor } = style;
  const right = wide - 50;
  const middle = (30 + right) / 2;
  behind(ctx, middle, right);
  lever(ctx, right + 6, style);
  placed(ctx, middle, 98, 0, 1, () => crest(ctx));
  const hull = pen(
    `M76 92Q${middle} 62 ${right - 46} 92C${right - 16} 94 ${right} 116 ${right} 146L${right - 6} 290C${right - 8} 312 ${right - 24} 322 ${right - 44} 322L74 322C54 322 38 312 36 290L30 146C30 116 46 94 76 92Z`,
  );
  ctx.save();
  castShadow(ctx, 'rgba(6,2,40,.55)', 10, 0, 5);
  fillShape(ctx, hull, rim);
  ctx.restore();
  solid(
    ctx,
    hull,
    { ...trim, rim },
    { x: middle, y: 200, r: 200, rim: 3.4, edge: 1.8, fill: vertical(ctx, 74, 322, ...body) },
  );
  tube(ctx, hull, 9, trim, 2.8);
  const face = slab(54, 124, right - 78, 164, 26);
  fillShape(ctx, face, vertical(ctx, 124, 288, ...panel));
  hollow(ctx, face, 'rgba(14,0,30,.85)', 12, 0, 6);
  tube(ctx, face, 6, trim, 2.2);
  for (const x of windows) pane(ctx, x, style);
  // The factor has a frame of its own.
  const [from, to] = [windows.at(-1) + 50, factor - 58];
  placed(ctx, (from + to) / 2, LEVEL, Math.PI / 4, 1, () => {
    solid(ctx, CROSS, trim, { r: 18, rim: 2.6, edge: 1.1 });
  });
  const halo = slab(factor - 58, LEVEL - 76, 116, 152, 24);
  solid(ctx, halo, trim, { x: factor, y: LEVEL, r: 80, rim: 3, edge: 1.4 });
  pane(ctx, factor, style);
  solid(ctx, star(factor, LEVEL - 78, 16, 7.6, 5, 1.6), style.knob, { x: factor, y: LEVEL - 78, r: 14, rim: 2.4 });
  const across = Math.floor((right - 110) / 48);
  const step = (right - 130) / across;
  lamps(
    ctx,
    Array.from({ length: across + 1 }, (_, i) => [80 + i * step, 305]),
    style.lamp,
  );
  lamps(
    ctx,
    Array.from({ length: across + 1 }, (_, i) => [80 + i * step, 108 - 15 * Math.sin((i / across) * Math.PI)]),
    style.lamp,
  );
  glint(ctx, 92, 96, 18, 3, -0.12, 0.8);
  // The tray below, full of what it paid last.
  const tray = pen(
    `M${middle - 170} 322L${middle + 170} 322L${middle + 152} 358Q${middle + 150} 364 ${middle + 140} 364L${middle - 140} 364Q${middle - 150} 364 ${middle - 152} 358Z`,
  );
  fillShape(ctx, pen(`M${middle - 160} 312L${middle + 160} 312L${middle + 152} 340L${middle - 152} 340Z`), rim);
  for (let i = 0; i < 12; i++) placed(ctx, middle - 132 + i * 24, 323 - (i % 3) * 4, (i % 5) * 0.3 - 0.6, 0.5, coin);
  solid(
    ctx,
    tray,
    { ...trim, rim },
    { x: middle, y: 344, r: 140, rim: 3, edge: 1.4, fill: vertical(ctx, 322, 364, body[1], body[2]) },
  );
  tube(ctx, pen(`M${middle - 168} 325L${middle + 168} 325`), 7, trim, 2.2);
  before(ctx, middle, right);
}

const CORAL = {
  behind(ctx, middle) {
    for (const side of [-1, 1])
      placed(ctx, middle + side * 96, 66, side * 0.1, [side * 0.42, 0.42], () =>
        finFan(ctx, [130, 176, 206, 212, 198, 166, 120]),
      );
  },
  crest(ctx) {
    scallop(ctx, 84);
    pearl(ctx, 0, -14, 12);
  },
  before(ctx, _, right) {
    planted(ctx, {
      items: [
        ['branch', 66, 356, 78, '#FF7A5A'],
        ['anemone', 112, 360, 46, '#FFC24A'],
        ['tube', right - 8, 356, 66, '#B07CFF'],
        ['branch', right - 56, 360, 60, '#FFA03C'],
      ],
      haze: '#5A1460',
      seed: 6,
    });
  },
};

const growth = (ctx, list) => {
  for (const [x, foot, w, h, turn] of list) crystal(ctx, x, foot, w, h, turn, frost);
};
const ICE = {
  behind(ctx, middle) {
    growth(ctx, [
      [middle - 116, 100, 30, 62, -0.5],
      [middle + 116, 100, 30, 62, 0.5],
      [middle - 84, 96, 34, 84, -0.28],
      [middle + 84, 96, 34, 84, 0.28],
    ]);
  },
  crest(ctx) {
    scallop(ctx, 84, 9, frost);
    pearl(ctx, 0, -14, 12);
  },
  before(ctx, _, right) {
    growth(ctx, [
      [56, 356, 28, 78, -0.3],
      [88, 360, 26, 56, 0.1],
      [116, 362, 20, 36, 0.34],
      [right - 8, 356, 28, 72, 0.3],
      [right - 40, 360, 26, 52, -0.08],
      [right - 68, 362, 20, 34, -0.34],
    ]);
  },
};

export const pictures = {
  luckyRoll_red: { size: [780, 370], draw: (ctx) => machine(ctx, 780, 'red', CORAL) },
  luckyRoll_blue: { size: [680, 370], draw: (ctx) => machine(ctx, 680, 'blue', ICE) },
};
