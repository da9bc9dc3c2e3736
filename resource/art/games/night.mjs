// Mountains at night. Each range repeats after its own width, so that it can pass by without end.
import { fade, mix } from '../base/colour.mjs';
import { drawn } from '../base/figure.mjs';
import { glow } from '../base/light.mjs';
import { between, dice } from '../base/numbers.mjs';
import { contour, disc, fillShape, pen, placed, radial, sheen, slab, solid, vertical, within } from '../base/solid.mjs';
import { cloud as cloudOf } from '../spirits/auras.mjs';

export const [WIDE, HIGH] = [1700, 720];
const MIST = '#6A6AC8';

/**
 * The gradient ends 90 above the lower edge; a canvas gradient keeps its last colour beyond its
 * end.
 */
export const sky = (ctx) =>
  fillShape(
    ctx,
    slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 0),
    vertical(ctx, -HIGH / 2, HIGH / 2 - 90, '#0A0C3C', '#1A2470', '#3A48A8', '#7A7AD8', '#B49AE0'),
  );

export const moon = (ctx) => {
  fillShape(ctx, disc(0, 0, 132), radial(ctx, -40, -46, 190, '#FFFFFF', '#FFF8DC', '#FFE9A8', '#F2C878'));
  within(ctx, disc(0, 0, 132), () => {
    for (const [x, y, r] of [
      [44, -38, 30],
      [-52, 34, 22],
      [20, 60, 34],
      [84, 28, 16],
      [-14, -8, 13],
      [-78, -30, 14],
    ]) {
      // The darker disc goes first; the paler one, smaller and moved right and down, leaves a
      // crescent of it at the upper left.
      fillShape(ctx, disc(x, y, r, r * 0.92), '#F0CE8C8C');
      fillShape(ctx, disc(x + 3, y + 4, r * 0.86, r * 0.78), '#F8DFA4');
    }
    sheen(ctx, -50, -60, 90, 70, '#FFFFFF', 0.7);
  });
};
export const moonlight = (ctx) => {
  glow(ctx, 0, 0, 430, '#8FA0FF', 0.85, 'source-over');
  glow(ctx, 0, 0, 250, '#FFF0C0', 0.9, 'source-over');
};

export const bank = (size) => drawn(cloudOf('#FFFFFF', '#C4CCFF', '#7A86E0', '#3A429E'), size);
export const cloud = bank(3.6);

/** A range drawn once and again at both its ends. */
const repeated = (wide, draw) => (ctx) => {
  // The copies cover three widths, from -wide to twice wide, and what pokes over one end meets its
  // own continuation. draw runs three times, so it has to make its dice inside; a roll kept
  // outside would make the copies differ and show the seam.
  for (const x of [-wide, 0, wide]) placed(ctx, x, 0, 0, 1, () => draw(ctx));
};

const TREE = pen('M0 -34L12 -18L7 -19L18 -4L11 -6L22 10L-22 10L-11 -6L-18 -4L-7 -19L-12 -18Z');

/** A steep rock with light along its left edge, and trees that found a hold on it. */
function crag(ctx, { x, foot, high, half, lean, colour, lit, roll }) {
  const top = foot - high;
  // lean moves the upper points but not the foot, so the rock tilts and stays rooted. The control
  // point at top - 18 lifts the summit about 3.5 above top.
  const body = pen(
    `M${x - half * 1.3} ${foot}C${x - half * 1.1} ${foot - high * 0.45} ${x - half * 0.95 + lean} ${top + high * 0.2} ${x - half * 0.5 + lean} ${top + 10}Q${x + lean} ${top - 18} ${x + half * 0.42 + lean} ${top + 12}C${x + half * 0.8 + lean} ${top + high * 0.2} ${x + half * 0.8} ${foot - high * 0.5} ${x + half * 1.35} ${foot}Z`,
  );
  // Trees before the rock, so that its fill covers their feet.
  for (const [dx, size] of [
    [-0.2, 0.9],
    [0.24, 0.7],
  ])
    placed(ctx, x + lean + dx * half, top + 4, 0, (size * half) / 46, () =>
      fillShape(ctx, TREE, mix(colour, '#0A1040', 0.3)),
    );
  fillShape(ctx, body, vertical(ctx, top, foot, colour, mix(colour, MIST, 0.34), mix(colour, MIST, 0.8)));
  within(ctx, body, () => {
    // Moved to the right inside the rock, the light lies broad along the left edge and thin along
    // the right one, which dusk then darkens.
    contour(ctx, body, fade(lit, 0.55), half * 0.26, half * 0.09, 2);
    const dusk = ctx.createLinearGradient(x - half * 0.2, 0, x + half * 1.2, 0);
    dusk.addColorStop(0, fade('#0A1040', 0));
    dusk.addColorStop(1, fade('#0A1040', 0.5));
    fillShape(ctx, body, dusk);
    for (let i = 0; i < 4; i++) {
      // The lines sit at 14, 29, 44 and 59 percent of the height and follow the lean less the
      // lower they are: in full at i 0, by a quarter at i 3. roll comes from range, so these
      // throws go on from the ones that placed the crags.
      const [y, from] = [top + high * (0.14 + i * 0.15), x + lean * (1 - i / 4) - half * between(roll, 0.1, 0.6)];
      contour(
        ctx,
        pen(`M${from} ${y}Q${from + half * 0.3} ${y + 13} ${from + half * 0.7} ${y + 5}`),
        fade(lit, 0.34),
        4,
      );
    }
  });
}

const range = (wide, { foot, count, high, half, colour, lit, seed }) =>
  repeated(wide, (ctx) => {
    const roll = dice(seed);
    // The width is cut into count slots and a crag stays in the middle half of its own, so
    // neighbours stand 0.5 to 1.5 slots apart. For farRange a slot is 850 / 7, about 121, and the
    // first crag lands between 30 and 91.
    const places = Array.from({ length: count }, (_, i) => ({
      x: ((i + between(roll, 0.25, 0.75)) / count) * wide,
      high: high * between(roll, 0.5, 1.1),
      half: half * between(roll, 0.7, 1.25),
      lean: half * between(roll, -0.4, 0.4),
    }));
    // Tallest first, so that lower crags stand in front.
    for (const place of places.sort((a, b) => b.high - a.high)) crag(ctx, { ...place, foot, colour, lit, roll });
  });

/** Their widths: what is nearer passes faster. */
export const FAR = 850;
export const NEAR = 1700;
export const farRange = range(FAR, {
  foot: 0,
  count: 7,
  high: 270,
  half: 52,
  colour: '#4A58B8',
  lit: '#D8DCFF',
  seed: 5,
});
export const midRange = range(NEAR, {
  foot: 0,
  count: 9,
  high: 250,
  half: 84,
  colour: '#2A3A92',
  lit: '#A8B8FF',
  seed: 12,
});

const needles = { light: '#6A8CE0', body: '#264690', shade: '#152A66', rim: '#0A1440' };
export const pine = (ctx) => {
  fillShape(ctx, slab(-9, -34, 18, 44, 3), '#141A48');
  // Tiers go from the ground up. A tip rises past the base of the tier above it, -112 against -76
  // for the lowest, so the later needles cover it.
  for (const [y, half, high] of [
    [-20, 70, 92],
    [-76, 58, 84],
    [-128, 44, 76],
    [-176, 30, 66],
  ])
    solid(
      ctx,
      pen(
        `M0 ${y - high}C${half * 0.3} ${y - high * 0.5} ${half * 0.7} ${y - 16} ${half} ${y}Q${half * 0.7} ${y + 9} ${half * 0.5} ${y + 1}Q${half * 0.25} ${y + 15} 0 ${y + 5}Q${-half * 0.25} ${y + 15} ${-half * 0.5} ${y + 1}Q${-half * 0.7} ${y + 9} ${-half} ${y}C${-half * 0.7} ${y - 16} ${-half * 0.3} ${y - high * 0.5} 0 ${y - high}Z`,
      ),
      needles,
      { y: y - high / 2, r: half, rim: 3, edge: 1.6 },
    );
};
export const pines = repeated(NEAR, (ctx) => {
  for (const [x, y, size] of [
    [120, 6, 0.86],
    [236, 14, 1.12],
    [640, 4, 0.72],
    [980, 12, 1.2],
    [1090, 6, 0.8],
    [1420, 8, 0.96],
  ])
    placed(ctx, x, y, 0, size, () => pine(ctx));
});

/** The ridge that all run on; its edge lies at 0. */
export const ridge = repeated(NEAR, (ctx) => {
  // Starts and ends at y 8 and runs from -6 to 1706, so that copies 1700 apart overlap by 12
  // without a step. It stays open, because the two lines below follow the top alone and not the
  // sides and bottom that ground adds.
  const edge =
    'M-6 8C90 -8 190 -4 300 4C420 12 520 -8 660 -4C800 0 900 12 1030 6C1180 -2 1290 -8 1420 0C1540 8 1610 12 1706 8';
  const ground = pen(`${edge}L1706 190L-6 190Z`);
  fillShape(ctx, ground, vertical(ctx, 0, 180, '#3E5CC0', '#26398C', '#141E5A', '#0C1240'));
  contour(ctx, pen(edge), '#0A1440', 5, 0, -2);
  contour(ctx, pen(edge), '#A8C0FF', 4, 0, 3);
  const roll = dice(31);
  for (let i = 0; i < 26; i++) {
    // Slots of about 65, from left to right. These three rolls come before the branch and a streak
    // takes a fourth, so turning a stone into a streak changes what follows.
    const [x, y, size] = [((i + roll() * 0.8) / 26) * NEAR, between(roll, 22, 150), between(roll, 0.7, 1.4)];
    if (i % 3) {
      const long = between(roll, 40, 120);
      contour(ctx, pen(`M${x} ${y}Q${x + long / 2} ${y + 7} ${x + long} ${y}`), fade('#8FA8FF', 0.3), 4);
    } else {
      fillShape(ctx, disc(x, y + 4, 24 * size, 8 * size), fade('#080C30', 0.5));
      solid(
        ctx,
        pen(
          `M${x - 20 * size} ${y + 4}Q${x - 18 * size} ${y - 13 * size} ${x - 2} ${y - 14 * size}Q${x + 18 * size} ${y - 12 * size} ${x + 20 * size} ${y + 4}Z`,
        ),
        { light: '#A8BCF4', body: '#5A70BC', shade: '#34468E', rim: '#0E1648' },
        { x, y: y - 4, r: 20 * size, rim: 2.4 },
      );
    }
  }
});

/** Grass and reeds right before the player. */
export const reeds = repeated(NEAR, (ctx) => {
  const roll = dice(8);
  for (let i = 0; i < 64; i++) {
    const [x, long, lean] = [(i / 64) * NEAR + between(roll, -10, 10), between(roll, 44, 118), between(roll, -34, 10)];
    // One gradient span serves blades of any length: the colour depends on the height above the
    // ground, so a short blade has a darker tip than a tall one.
    fillShape(
      ctx,
      pen(
        `M${x - 9} 10Q${x - 4 + lean * 0.2} ${-long * 0.5} ${x + lean} ${-long}Q${x + 9 + lean * 0.2} ${-long * 0.5} ${x + 11} 10Z`,
      ),
      vertical(ctx, -110, 10, '#2A3C98', '#0C1248'),
    );
  }
});

/** Speed made visible. */
export const streak = (ctx) => sheen(ctx, 0, 0, 230, 5, '#DCE6FF', 1);

/** Under whoever stands on the ridge. */
export const shadow = (ctx) => sheen(ctx, 0, 0, 84, 19, '#04061E', 0.95);
