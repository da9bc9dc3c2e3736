// The weaver's cards: what lies on the board of silk, and what she does to it.
import { shades } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { dice, polar, TAU } from '../base/numbers.mjs';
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
  radial,
  sheen,
  slab,
  solid,
  within,
} from '../base/solid.mjs';
import { around, both, gem } from '../looks/motifs.mjs';

const { gold, coral, leaf, silver } = tones;
const plum = { light: '#F2B8FF', body: '#A83CC0', shade: '#641C86', rim: '#2E0846' };
const rose = shades('#EE4AA6');
const silk = '#FFF4FF';

const shape = (inset) => slab(-63 + inset, -63 + inset, 126 - inset * 2, 126 - inset * 2, 20 - inset * 0.8);
const card = (metal, [light, body, deep], draw) =>
  centred(126, (ctx) => {
    solid(ctx, shape(4), metal, { r: 60, rim: 2.8, edge: 1.3 });
    fillShape(ctx, shape(10), metal.rim);
    fillShape(ctx, shape(12), radial(ctx, -10, -16, 86, light, body, deep));
    within(ctx, shape(12), () => draw?.(ctx));
    hollow(ctx, shape(12), `${metal.rim}B0`, 7, 0, 3);
  });

/** Threads from a middle, and arcs that sag between them. */
export function web(ctx, r, { spokes = 8, rings = 4, width = 2.4, colour = silk, turn = 0.2 } = {}) {
  const at = (i, reach) => polar(turn + (i / spokes) * TAU, reach);
  const threads = (c) => {
    for (let i = 0; i < spokes; i++) {
      c.moveTo(0, 0);
      c.lineTo(...at(i, r * (i % 2 ? 1 : 1.08)));
    }
    for (let ring = 1; ring <= rings; ring++) {
      const reach = r * 0.94 * (ring / rings) ** 0.9;
      c.moveTo(...at(0, reach));
      for (let i = 0; i < spokes; i++) c.quadraticCurveTo(...at(i + 0.5, reach * 0.78), ...at(i + 1, reach));
    }
  };
  ctx.lineCap = ctx.lineJoin = 'round';
  contour(ctx, threads, 'rgba(46,8,70,.55)', width * 2.1, 0.6, 1.2);
  contour(ctx, threads, colour, width);
}

const leg = (c, side, angle, reach, knee) => {
  const [x, y] = polar(angle, reach);
  const [kx, ky] = polar(angle - 0.5, knee);
  c.moveTo(0, 0);
  c.quadraticCurveTo(side * kx, ky, side * x, y);
};
/** A small helper of the queen, some 50 across. */
export function spiderling(ctx, tone = rose) {
  ctx.lineCap = 'round';
  for (const [width, colour] of [
    [7, plum.rim],
    [3.4, '#6A2A8A'],
  ])
    for (const side of [-1, 1])
      for (const angle of [-0.62, -0.14, 0.36, 0.86]) contour(ctx, (c) => leg(c, side, angle, 29, 27), colour, width);
  solid(ctx, disc(0, -7, 15, 14), tone, { y: -7, r: 15, rim: 2.6, edge: 1 });
  solid(ctx, pen('M0 -17L5 -10L0 -2L-5 -10Z'), gold, { y: -10, r: 6, rim: 1.6, edge: 0.6 });
  solid(ctx, disc(0, 9, 11, 9.6), tone, { y: 9, r: 11, rim: 2.6, edge: 1 });
  both(ctx, () => {
    fillShape(ctx, disc(4.4, 8, 3.8, 4.4), '#2E0846');
    fillShape(ctx, disc(4.6, 8, 2.9, 3.5), '#FFFFFF');
    fillShape(ctx, disc(4, 8.8, 1.6, 2.2), '#2E0846');
  });
  glint(ctx, -6, -14, 4, 2, -0.6);
}

const back = (ctx) => {
  for (const [x, y] of [
    [-51, -51],
    [51, 51],
  ])
    placed(ctx, x, y, 0, 1, () => web(ctx, 66, { spokes: 12, rings: 4, width: 1.4, colour: 'rgba(255,230,255,.4)' }));
  web(ctx, 47, { spokes: 8, rings: 3, width: 2.4 });
  placed(ctx, 0, 2, 0, 0.84, () => spiderling(ctx));
};

const number = (ctx) => {
  for (const [x, y] of [
    [-51, -51],
    [51, 51],
  ])
    placed(ctx, x, y, 0, 1, () => web(ctx, 40, { spokes: 12, rings: 3, width: 1.6, colour: 'rgba(236,214,255,.7)' }));
  sheen(ctx, 0, 0, 50, 34, '#C08AFF', 0.5);
};

/** A question, wound of silk. */
const question = (ctx) => {
  web(ctx, 60, { spokes: 10, rings: 4, width: 1.5, colour: 'rgba(255,230,255,.42)' });
  const hook = pen('M-17 -16C-18 -38 19 -40 19 -17C19 -2 0 -2 0 13');
  ctx.lineCap = 'round';
  contour(ctx, hook, plum.rim, 21);
  contour(ctx, hook, '#C89AE4', 15.4, 0.6, 1.2);
  contour(ctx, hook, '#FFF8FF', 12, -1, -1);
  ctx.lineCap = 'butt';
  ctx.setLineDash([2.4, 5]);
  contour(ctx, hook, '#D8A8EC', 13);
  ctx.setLineDash([]);
  solid(
    ctx,
    disc(0, 33, 8.4),
    { light: '#FFFFFF', body: '#FFF0FF', shade: '#C89AE4', rim: plum.rim },
    { y: 33, r: 8, rim: 2.8 },
  );
};

/** All that lies around is drawn into its middle. */
const whirl = (ctx) => {
  around(ctx, 5, () => {
    const arm = pen('M4 -2C22 -6 36 -22 34 -46C54 -20 44 14 10 14Z');
    solid(
      ctx,
      arm,
      { light: '#D8F6FF', body: '#5AB8FF', shade: '#2A5ADC', rim: '#14206A' },
      { x: 26, y: -10, r: 26, rim: 2.4 },
    );
  });
  fillShape(ctx, disc(0, 0, 19), '#14206A');
  fillShape(ctx, disc(0, 0, 16), radial(ctx, 0, 0, 16, '#FFFFFF', '#A8F0FF', '#3A7AF0'));
  around(ctx, 5, () => gem(ctx, 47, 4, 4.4, gold), 0.3);
};

const twins = (ctx) => {
  web(ctx, 62, { spokes: 10, rings: 4, width: 1.4, colour: 'rgba(255,246,200,.5)' });
  placed(ctx, -20, -14, -0.2, 0.98, () => spiderling(ctx, coral));
  placed(ctx, 20, 16, 0.2, 0.98, () => spiderling(ctx, rose));
};

/** A drop with the face of death. */
export function venom(ctx) {
  solid(ctx, pen('M0 -45C8 -26 33 -12 33 12C33 31 18 42 0 42C-18 42 -33 31 -33 12C-33 -12 -8 -26 0 -45Z'), leaf, {
    y: 6,
    r: 36,
    rim: 3,
    edge: 1.3,
  });
  const skull = pen(
    'M0 -12C14 -12 23 -3 23 9C23 16 20 20 15 22L15 30Q0 35 -15 30L-15 22C-20 20 -23 16 -23 9C-23 -3 -14 -12 0 -12Z',
  );
  solid(ctx, skull, { light: '#FFFFFF', body: '#F0FFE4', shade: '#A8DCA0', rim: '#05402E' }, { y: 8, r: 22, rim: 2.2 });
  both(ctx, () => {
    fillShape(ctx, pen('M4 8C6 1 15 0 17 7C17 14 6 16 4 8Z'), '#05402E');
    fillShape(ctx, disc(10.6, 7.6, 2), '#B8FF6A');
  });
  fillShape(ctx, pen('M0 15L3 20L-3 20Z'), '#05402E');
  for (const x of [-7, 0, 7]) contour(ctx, pen(`M${x} 25L${x} 31`), '#05402E', 2);
  glint(ctx, -16, -8, 8, 3.6, -1, 0.9);
}
const poison = (ctx) => {
  const roll = dice(4);
  for (let i = 0; i < 9; i++) {
    const [x, y, r] = [(roll() - 0.5) * 100, (roll() - 0.5) * 100, 4 + roll() * 7];
    fillShape(ctx, disc(x, y, r), 'rgba(180,255,120,.3)');
    contour(ctx, disc(x, y, r), 'rgba(220,255,170,.5)', 1.6);
  }
  glow(ctx, 0, 4, 56, '#B8FF6A', 0.7, 'source-over');
  venom(ctx);
};

// ── What she throws over a card ──────────────────────────────────────────────

/** A thread from its end at 0, 0, twisted of two. */
export const thread = (ctx) => {
  ctx.lineCap = 'round';
  const way = (side) =>
    pen(`M0 0Q25 ${side * 7} 50 0Q75 ${side * -7} 100 0Q125 ${side * 7} 150 0Q175 ${side * -7} 200 0`);
  for (const side of [-1, 1]) contour(ctx, way(side), 'rgba(46,8,70,.6)', 6.4, 0.6, 1.4);
  contour(ctx, way(-1), '#D8A8EC', 3.4);
  contour(ctx, way(1), '#FFFFFF', 3.4);
};
export const cast = (ctx) => {
  glow(ctx, 0, 0, 84, '#F4B8FF', 0.5, 'source-over');
  web(ctx, 78, { spokes: 10, rings: 4, width: 3.4 });
};

const acid = { light: '#F0FFB0', body: '#9CF04A', shade: '#34A83C', rim: '#0A4428' };
export const drop = (ctx) => {
  solid(ctx, pen('M0 -26C5 -12 16 -4 16 8C16 19 9 25 0 25C-9 25 -16 19 -16 8C-16 -4 -5 -12 0 -26Z'), acid, {
    y: 4,
    r: 18,
    rim: 2.4,
  });
  glint(ctx, -6, 2, 5, 2.4, -1.1);
};
/** Where a drop has burst: it runs down from there. */
export const blot = (ctx) => {
  solid(
    ctx,
    pen(
      'M-26 -6C-34 -16 -20 -24 -13 -17C-12 -30 8 -30 9 -18C18 -26 31 -16 24 -7C34 -2 30 12 20 10C21 18 20 32 14 32C8 32 9 20 6 15C3 18 3 24 -2 24C-7 24 -6 18 -8 14C-12 16 -11 42 -17 42C-23 42 -20 18 -21 10C-32 10 -35 0 -26 -6Z',
    ),
    acid,
    { y: 2, r: 30, rim: 2.6 },
  );
  for (const [x, y, r] of [
    [-8, -6, 5],
    [9, -2, 4],
    [0, 6, 3],
  ]) {
    fillShape(ctx, disc(x, y, r), acid.shade);
    fillShape(ctx, disc(x + 0.8, y + 1, r * 0.7), '#6ACC3C');
  }
  glint(ctx, -12, -14, 5, 2, -0.4);
};
export const fume = (ctx) => {
  for (const [x, y, r] of [
    [-8, 4, 17],
    [9, 2, 18],
    [0, -9, 17],
  ])
    fillShape(
      ctx,
      disc(x, y, r),
      radial(ctx, x, y, r, 'rgba(200,255,140,.75)', 'rgba(110,210,90,.5)', 'rgba(60,160,80,0)'),
    );
};

export const pictures = {
  murvartzzj_pai0: card(silver, ['#B85AE0', '#7A2AA8', '#3E0E62'], back),
  murvartzzj_pai1: card(gold, ['#8A4AE0', '#4E229E', '#260C5E'], number),
  murvartzzj_pai2: card(gold, ['#D868D8', '#8E2EA8', '#4A1070'], question),
  murvartzzj_pai3: card(gold, ['#5A6AE0', '#2C2E9C', '#161258'], whirl),
  murvartzzj_pai4: card(gold, ['#FFE27A', '#F0922A', '#A83A12'], twins),
  murvartzzj_pai5: card(gold, ['#2E7A66', '#10403E', '#061E28'], poison),
};
