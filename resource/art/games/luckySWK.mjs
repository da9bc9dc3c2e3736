// The monkey king's cards: what he is known for, from the dearest to the plainest, and the boards they lie on.
import { shades } from '../base/colour.mjs';
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import {
  castShadow,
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
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { both, cloud, gem, line } from '../looks/motifs.mjs';

const { gold, red, bronze, pearl, leaf, sky, orange } = tones;
const plum = shades('#A04CE0');

// ── His signs, within 40 units ───────────────────────────────────────────────

const cudgel = (ctx) => {
  glow(ctx, 0, 0, 42, '#FFD24A', 0.9, 'source-over');
  placed(ctx, 0, 0, 0.76, 1, () => {
    solid(ctx, slab(-5, -38, 10, 76, 3), red, { r: 20, rim: 2.8, edge: 1.1 });
    for (const y of [-14, -7, 0, 7, 14]) contour(ctx, line([-4.6, y + 1.8], [4.6, y - 1.8]), '#FFD24A', 2.6);
    for (const side of [-1, 1])
      placed(ctx, 0, 0, 0, [1, side], () => {
        solid(ctx, slab(-7.4, -44, 14.8, 18, 5.6), gold, { y: -35, r: 10, rim: 2.8, edge: 1.2 });
        solid(ctx, slab(-8.6, -27, 17.2, 5.6, 2.6), gold, { y: -24, r: 9, rim: 2.2 });
      });
    glint(ctx, -2.8, -35, 5, 1.3, Math.PI / 2);
  });
  solid(ctx, star(25, 22, 9, 3, 4, 0.6), pearl, { x: 25, y: 22, r: 8, rim: 1.6, edge: 0.6 });
};

const fieryEye = (ctx) => {
  const flame = pen(
    'M-38 10C-42 -4 -32 -14 -28 -26C-22 -22 -21 -16 -20 -12C-18 -26 -8 -30 -6 -42C4 -36 6 -26 8 -20C12 -24 12 -30 12 -35C24 -28 24 -16 26 -12C30 -15 31 -19 31 -23C40 -12 42 0 37 12C30 30 14 37 0 37C-14 37 -32 30 -38 10Z',
  );
  solid(
    ctx,
    flame,
    { light: '#FFE27A', body: '#FF7A1E', shade: '#DC2A1E', rim: '#6E0E14' },
    { y: 2, r: 40, rim: 2.8, edge: 1.1 },
  );
  placed(ctx, 0, 7, 0, 0.7, () => fillShape(ctx, flame, vertical(ctx, -40, 36, '#FFD24A', '#FFC23C', '#FFF0A0')));
  const lids = pen('M-32 10Q-16 -12 0 -12Q16 -12 32 10Q16 28 0 28Q-16 28 -32 10Z');
  fillShape(ctx, lids, '#5A0A14');
  const white = pen('M-27 10Q-14 -8 0 -8Q14 -8 27 10Q14 24 0 24Q-14 24 -27 10Z');
  fillShape(ctx, white, radial(ctx, 0, 8, 28, '#FFFFFF', '#FFF6D0', '#FFD27A'));
  within(ctx, white, () => {
    fillShape(ctx, disc(0, 8, 14), '#8A1A0E');
    fillShape(ctx, disc(0, 8, 12), radial(ctx, 0, 12, 14, '#FFF3A0', '#FFB01E', '#E04A0E'));
    fillShape(ctx, disc(0, 8, 5, 8.4), '#3A060E');
    fillShape(ctx, disc(-4, 2.4, 3.6, 3), '#FFFFFF');
  });
};

const somersault = (ctx) => {
  placed(ctx, 0, 4, 0, 1, () => {
    cloud(ctx, { light: '#FFFFFF', body: '#FFE9A8', shade: '#F2A83C', rim: '#7A3B00' }, 1.22);
    placed(ctx, -5, 19, 0, 1, () =>
      tube(
        ctx,
        pen('M-28 3Q-14 9 2 3Q16 -2 30 4'),
        5,
        { light: '#FFFFFF', body: '#FFE9A8', shade: '#F2A83C', rim: '#7A3B00' },
        2,
      ),
    );
  });
  for (const [x, y, r] of [
    [-28, -24, 6],
    [26, -28, 8],
  ])
    solid(ctx, star(x, y, r, r * 0.34, 4, 0.5), gold, { x, y, r, rim: 1.6, edge: 0.6 });
};

const peach = (ctx) => {
  both(ctx, () =>
    placed(ctx, 6, 26, 0.1, 1, () => {
      solid(ctx, pen('M0 0C8 -14 24 -14 32 -5C26 9 10 12 0 4Z'), leaf, { x: 16, r: 16, rim: 2.4 });
      contour(ctx, pen('M5 0Q16 -4 26 -4'), `${leaf.shade}`, 1.8);
    }),
  );
  solid(
    ctx,
    pen('M2 -38C10 -26 33 -20 33 4C33 24 16 32 0 32C-16 32 -33 24 -33 4C-33 -18 -12 -22 2 -38Z'),
    {
      light: '#FFF0C8',
      body: '#FFA08E',
      shade: '#F0427E',
      rim: '#7A1040',
    },
    { y: 0, r: 36, rim: 2.8, edge: 1.1 },
  );
  contour(ctx, pen('M1 -31C-9 -14 -10 8 -1 28'), 'rgba(190,30,90,.55)', 3);
  sheen(ctx, -15, -6, 11, 14, '#FFFFFF', 0.8);
  glint(ctx, -17, -9, 6, 3, -0.8, 0.9);
};

const gourd = (ctx) => {
  placed(ctx, 0, 1, 0.16, 1, () => {
    solid(ctx, disc(0, 15, 25, 22), plum, { y: 15, r: 25, rim: 2.8, edge: 1.1 });
    solid(ctx, disc(0, -13, 16, 15), plum, { y: -13, r: 16, rim: 2.8, edge: 1.1 });
    fillShape(ctx, disc(0, 3, 10, 5), plum.body);
    tube(ctx, pen('M-14 2Q0 8 14 2'), 5.6, red, 2);
    solid(ctx, slab(-5, -37, 10, 11, 3), gold, { y: -32, r: 8, rim: 2.2 });
    for (const turn of [0.5, -0.1]) placed(ctx, 13, 4, turn, 1, () => tube(ctx, pen('M0 0Q6 7 5 17'), 3.4, red, 1.6));
    solid(ctx, star(0, 18, 9, 4, 5, 1), gold, { y: 18, r: 9, rim: 1.8, edge: 0.7 });
    glint(ctx, -12, 7, 7, 3.4, -0.9);
    glint(ctx, -7, -18, 4.4, 2.2, -0.9);
  });
};

const banner = (ctx) => {
  tube(ctx, line([-25, 38], [-25, -34]), 5, gold, 2);
  const cloth = pen('M-22 -32C-6 -40 8 -26 38 -30C30 -18 22 -10 34 4C18 12 2 2 -22 12Z');
  solid(ctx, cloth, sky, { x: 4, y: -12, r: 34, rim: 2.8, edge: 1.1 });
  within(ctx, cloth, () => {
    contour(ctx, cloth, '#FFD24A', 7);
    contour(ctx, cloth, `${sky.rim}`, 1.6);
  });
  solid(ctx, star(5, -13, 11.6, 5.4, 5, 1), gold, { x: 5, y: -13, r: 11, rim: 2, edge: 0.8 });
  solid(ctx, pen('M-25 -45L-18.6 -35L-25 -30L-31.4 -35Z'), red, { x: -25, y: -37, r: 8, rim: 2 });
};

const fan = (ctx) => {
  placed(ctx, 0, 2, 0.36, 1, () => {
    tube(ctx, line([0, 38], [0, 16]), 6, bronze, 2);
    solid(ctx, pen('M0 21C-26 20 -37 -2 -29 -20C-24 -33 -10 -40 0 -42C10 -40 24 -33 29 -20C37 -2 26 20 0 21Z'), leaf, {
      y: -10,
      r: 36,
      rim: 2.8,
      edge: 1.1,
    });
    for (const [x, y, bend] of [
      [0, -38, 0],
      [13, -34, 5],
      [-13, -34, -5],
      [24, -21, 9],
      [-24, -21, -9],
      [28, -4, 10],
      [-28, -4, -10],
    ])
      contour(ctx, pen(`M0 18Q${bend} ${y * 0.3} ${x} ${y}`), 'rgba(5,74,52,.55)', 2.4);
    solid(ctx, disc(0, 18, 6.4), gold, { y: 18, r: 6, rim: 2 });
    glint(ctx, -15, -22, 8, 2.6, -0.7, 0.8);
  });
};

const pill = (ctx) => {
  solid(ctx, pen('M-33 8Q0 0 33 8C32 26 18 33 0 33C-18 33 -32 26 -33 8Z'), bronze, {
    y: 18,
    r: 32,
    rim: 2.8,
    edge: 1.1,
  });
  fillShape(ctx, disc(0, 8, 29, 6.4), '#5C2410');
  solid(ctx, disc(0, -8, 20), orange, { y: -8, r: 20, rim: 2.8, edge: 1.1 });
  within(ctx, disc(0, -8, 20), () =>
    contour(ctx, pen('M-20 -2Q-4 -14 6 -6Q14 0 20 -10'), 'rgba(255,240,170,.75)', 3.4),
  );
  fillShape(ctx, pen('M-29 8Q0 18 29 8Q30 14 26 15Q0 22 -26 15Q-30 14 -29 8Z'), bronze.body);
  contour(ctx, pen('M-29 9Q0 19 29 9'), bronze.rim, 2);
  glint(ctx, -7, -16, 6, 3.4, -0.6);
};

// ── Cards ────────────────────────────────────────────────────────────────────

const [CARD_WIDE, CARD_HIGH] = [104, 92];
const cardShape = (inset) =>
  slab(-CARD_WIDE / 2 + inset, -CARD_HIGH / 2 + inset, CARD_WIDE - inset * 2, CARD_HIGH - inset * 2, 17 - inset * 0.7);
const card = (metal, ground, draw) =>
  centred([CARD_WIDE, CARD_HIGH], (ctx) => {
    solid(ctx, cardShape(4), metal, { r: 50, rim: 2.8, edge: 1.2 });
    fillShape(ctx, cardShape(9.4), metal.rim);
    fillShape(ctx, cardShape(11), ground(ctx));
    hollow(ctx, cardShape(11), `${metal.rim}90`, 5, 0, 2);
    draw?.(ctx);
  });

const swirl = (ctx, size) => {
  const curl = pen('M-4 6C-10 4 -9 -6 -1 -7C9 -8 13 4 6 11C-3 19 -20 13 -19 -3');
  ctx.lineCap = 'round';
  placed(ctx, 0, 0, 0, size, () => {
    contour(ctx, curl, '#0A2C78', 8);
    contour(ctx, curl, '#FFFFFF', 4.6);
  });
};
const back = (ctx) => {
  within(ctx, cardShape(11), () => {
    for (let y = -44; y < 50; y += 15)
      for (let x = -60; x < 66; x += 30)
        for (const r of [13, 8, 3])
          contour(ctx, disc(x + (Math.round(y / 15) % 2) * 15, y + 8, r, r * 0.9), 'rgba(210,240,255,.26)', 1.8);
  });
  solid(ctx, disc(0, 0, 26), bronze, { r: 26, rim: 2.6, edge: 1.1 });
  fillShape(ctx, disc(0, 0, 20), radial(ctx, -6, -8, 30, '#7FD0FF', '#2E86E8', '#123F9C'));
  contour(ctx, disc(0, 0, 20), bronze.rim, 2);
  placed(ctx, 3, -1, 0, 0.86, () => swirl(ctx, 0.9));
};

// ── The board and the slots ──────────────────────────────────────────────────

const [WIDE, HIGH] = [400, 300];
function board(ctx) {
  const at = (inset) => slab(inset, inset, WIDE - inset * 2, HIGH - inset * 2, 36 - inset * 0.5);
  ctx.save();
  castShadow(ctx, 'rgba(2,10,40,.55)', 7, 0, 3);
  fillShape(ctx, at(12), bronze.rim);
  ctx.restore();
  tube(ctx, at(19), 15, bronze, 2.8);
  const inside = at(28);
  fillShape(ctx, at(26), bronze.rim);
  fillShape(ctx, inside, vertical(ctx, 28, HIGH - 28, '#1A56B0', '#144494', '#0E3478'));
  hollow(ctx, inside, 'rgba(2,12,50,.85)', 14, 0, 6);
  contour(ctx, at(35), 'rgba(140,210,255,.34)', 2);
  for (const x of [0, 1])
    for (const y of [0, 1])
      placed(ctx, x * WIDE, y * HIGH, 0, [x ? -1 : 1, 1], () => {
        placed(ctx, 32, y ? -24 : 29, 0, 1, () => cloud(ctx, pearl, 0.9));
      });
}

const slot = (won) =>
  centred([160, 170], (ctx) => {
    const at = (inset) =>
      pen(
        `M${-64 + inset} ${70 - inset}L${-64 + inset} ${-30}C${-64 + inset} ${-62 + inset * 0.7} -34 ${-74 + inset} 0 ${-74 + inset}C34 ${-74 + inset} ${64 - inset} ${-62 + inset * 0.7} ${64 - inset} -30L${64 - inset} ${70 - inset}Z`,
      );
    ctx.lineJoin = 'round';
    const metal = won ? gold : bronze;
    if (won) {
      ctx.save();
      castShadow(ctx, '#FFE27A', 11);
      for (let i = 0; i < 2; i++) fillShape(ctx, at(-1), gold.rim);
      ctx.restore();
    }
    solid(ctx, at(0), metal, { r: 76, rim: 3.2, edge: 1.4 });
    fillShape(ctx, at(10), metal.rim);
    fillShape(
      ctx,
      at(12),
      won
        ? radial(ctx, 0, -6, 78, '#FFFFFF', '#FFF3B0', '#FFC93C', '#F08A14')
        : radial(ctx, 0, -14, 84, '#2E78D0', '#174C9E', '#0B2C6A'),
    );
    hollow(ctx, at(12), won ? 'rgba(160,70,0,.6)' : 'rgba(0,8,40,.9)', 10, 0, 5);
    if (!won)
      placed(ctx, 4, -6, 0, 1.5, () => {
        ctx.globalAlpha = 0.16;
        swirl(ctx, 1);
        ctx.globalAlpha = 1;
      });
    both(ctx, () =>
      placed(ctx, 54, 67, 0, [-0.66, 0.66], () =>
        cloud(ctx, won ? { ...pearl, shade: '#FFC85A', rim: '#7A3B00' } : pearl, 0.9),
      ),
    );
    solid(ctx, slab(-17, -82, 34, 17, 8), metal, { y: -74, r: 18, rim: 2.4 });
    gem(ctx, 0, -74, 6, won ? red : sky);
  });

const [STEP_WIDE, STEP_HIGH] = [230, 80];
/** A rung of the ladder of rates. */
const step = (metal, ...colours) => ({
  size: [STEP_WIDE, STEP_HIGH],
  borders: 34,
  draw(ctx) {
    const at = (inset) => slab(inset, inset, STEP_WIDE - inset * 2, STEP_HIGH - inset * 2, 20 - inset * 0.7);
    solid(ctx, at(4), metal, { x: STEP_WIDE / 2, y: STEP_HIGH / 2, r: 90, rim: 2.8, edge: 1.2 });
    fillShape(ctx, at(9.4), metal.rim);
    fillShape(ctx, at(11), vertical(ctx, 11, STEP_HIGH - 11, ...colours));
    hollow(ctx, at(11), `${metal.rim}B0`, 6, 0, 3);
  },
});

const [BAR_WIDE, BAR_HIGH] = [120, 96];
/** Light that grows along a row of cards; it lies over them. */
const rowLight = {
  size: [BAR_WIDE, BAR_HIGH],
  borders: 44,
  draw(ctx) {
    const at = (inset) => slab(inset, inset, BAR_WIDE - inset * 2, BAR_HIGH - inset * 2, 26 - inset * 0.7);
    fillShape(ctx, at(8), 'rgba(255,236,150,.28)');
    for (const [width, colour] of [
      [14, 'rgba(255,170,30,.3)'],
      [9, 'rgba(255,205,70,.6)'],
      [5, '#FFE98A'],
      [2, '#FFFFFF'],
    ])
      contour(ctx, at(8), colour, width);
  },
};

const sign = (draw, size = 1) => centred(84, (ctx) => placed(ctx, 0, 0, 0, size, draw));

export const pictures = {
  murvartravh5_swk_icon01: sign(cudgel, 1.04),
  murvartravh5_swk_icon02: sign(fieryEye, 0.92),
  murvartravh5_swk_icon03: sign(somersault),
  murvartravh5_swk_icon04: sign(peach),
  murvartravh5_swk_icon05: sign(gourd),
  murvartravh5_swk_icon06: sign(banner, 0.9),
  murvartravh5_swk_icon07: sign(fan),
  murvartravh5_swk_icon08: sign(pill),
  luckySWK_back: card(bronze, (ctx) => radial(ctx, 0, -10, 66, '#5AB8F8', '#2678DC', '#1450AC'), back),
  luckySWK_face: card(bronze, (ctx) => radial(ctx, -8, -12, 70, '#FFFFFF', '#EAF7FF', '#B4DCF8')),
  luckySWK_lit: card(gold, (ctx) => radial(ctx, 0, -4, 62, '#FFFFFF', '#FFF6B8', '#FFD24A', '#FF9A1E')),
  luckySWK_step: step(bronze, '#2E78D0', '#174C9E', '#0B2C6A'),
  luckySWK_stepLit: step(gold, '#FFF6B8', '#FFC93C', '#F08A14'),
  murvartswk_quan_04: rowLight,
  luckySWK_board: { size: [WIDE, HIGH], borders: 60, draw: board },
  luckySWK_slot: slot(false),
  luckySWK_slotWon: slot(true),
};
