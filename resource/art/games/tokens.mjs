// The tyrant's tokens, the gong that calls them, and the black dragon that guards both.
import { fade } from '../base/colour.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow, glint as star } from '../base/light.mjs';
import { dice, easeOut, TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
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
  solid,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { clip } from '../draws/clips.mjs';
import { both, gem } from '../looks/motifs.mjs';
import { BLACK } from './blackDragon.mjs';

const { gold, silver, bronze, red, violet } = tones;
const night = { light: '#8A7CB0', body: '#3A2E58', shade: '#1E1636', rim: '#0C0618' };

/**
 * BLACK is spread first so that the keys below replace its own; keys not named here keep what
 * BLACK has.
 */
export const TYRANT = {
  ...BLACK,
  glow: '#FFB81E',
  ink: '#100818',
  back: '#1A1230',
  body: '#3E3258',
  light: '#9A8CC0',
  belly: '#FFC93C',
  seam: '#7A4A00',
  crest: ['#8A4A00', '#F0A01E', '#FFF3A8'],
  mane: ['#A85A00', '#FFB52E', '#FFF6B8'],
  fringe: ['#7A3B00', '#E08A00', '#FFC93C', '#FFFBE0'],
  brow: ['#FFFBE0', '#FFC93C', '#C87000'],
  horn: ['#5A3200', '#F0A82E', '#FFFBD0'],
  iris: '#E83AF0',
  shade: '#5A3AA0',
  whisker: ['#FFF3A8', '#F0A01E'],
  whiskerInk: '#5A2E00',
  blush: '#FFB52E',
};

// ── Tokens, 120 by 170 around 0, 0 ───────────────────────────────────────────

const TABLET = pen(
  'M-34 -62Q-22 -66 -18 -76Q-8 -84 0 -84Q8 -84 18 -76Q22 -66 34 -62L50 -60Q58 -58 57 -48L52 30Q50 46 34 54L0 70L-34 54Q-50 46 -52 30L-57 -48Q-58 -58 -50 -60Z',
);
const GRADES = [
  { metal: bronze, field: ['#6A3418', '#3A1808'], ink: ['#FFE9CC', '#F0A870', '#B8683A'], jewel: tones.orange },
  { metal: silver, field: ['#2E4A80', '#142450'], ink: ['#FFFFFF', '#DCEBFA', '#8CACD0'], jewel: tones.sky },
  { metal: gold, field: ['#A8142E', '#4A0420'], ink: ['#FFFFF0', '#FFE566', '#FF9E10'], jewel: red },
];

export function token(ctx, grade) {
  // grade has to be 0, 1 or 2: any other number finds no entry, and taking the fields from
  // undefined throws.
  const { metal, field, ink, jewel } = GRADES[grade];
  // The cords, and the horns after them, are painted before the tablet, which covers their inner
  // ends.
  for (const x of [-7, 0, 7]) tube(ctx, pen(`M${x * 0.5} 66Q${x * 1.3} 74 ${x * 1.2} 84`), 4, red, 1.4);
  // The dearer it is, the more it wears.
  if (grade > 0)
    both(ctx, () => {
      solid(ctx, pen('M48 -44C62 -52 64 -66 56 -80C50 -68 40 -64 30 -62Z'), metal, { x: 50, y: -60, r: 16, rim: 2.6 });
      if (grade > 1)
        solid(ctx, pen('M48 26C62 22 66 8 60 -8C56 2 52 4 48 4Z'), metal, { x: 56, y: 10, r: 14, rim: 2.4 });
    });
  solid(ctx, TABLET, metal, { r: 78, rim: 3.6, edge: 1.4 });
  // The same outline at 0.76 gives the field, so the metal shows around it as a frame. Line widths
  // shrink with it: 3.4 comes out as about 2.6.
  placed(ctx, 0, -2, 0, [0.76, 0.76], () => {
    fillShape(ctx, TABLET, vertical(ctx, -80, 70, ...field));
    hollow(ctx, TABLET, fade(metal.rim, 0.9), 9, 0, 5);
    contour(ctx, TABLET, metal.rim, 3.4);
    contour(ctx, TABLET, metal.light, 1.4, -1, -1);
  });
  gem(ctx, 0, -66, 8.5, jewel);
  lettering(ctx, '令', 0, -4, { size: 66, font: fonts.number, ink: { fill: ink, rim: metal.rim }, rim: 8 });
  glint(ctx, -34, -44, 10, 3, -0.9, 0.8);
}

// ── The gong, 300 across ─────────────────────────────────────────────────────

export function gong(ctx) {
  solid(ctx, disc(0, 0, 150), night, { r: 150, rim: 5, edge: 1.8 });
  for (let i = 0; i < 16; i++) {
    // 133 is the middle of the dark ring between the gold at 116 and the edge at 150.
    const [x, y] = [Math.cos((i / 16) * TAU) * 133, Math.sin((i / 16) * TAU) * 133];
    solid(ctx, disc(x, y, 8.5), gold, { x, y, r: 9, rim: 2.4 });
  }
  solid(ctx, disc(0, 0, 116), gold, {
    rim: 4.4,
    edge: 1.8,
    fill: radial(ctx, -40, -48, 190, '#FFFBE0', '#FFE27A', '#F2A81E', '#B86A06', '#7A3B00'),
  });
  within(ctx, disc(0, 0, 116), () => {
    for (const r of [104, 96, 70]) {
      contour(ctx, disc(0, 0, r), '#8A4A0090', 3);
      contour(ctx, disc(0, 0, r), '#FFF6C880', 2, 1.6, 2.4);
    }
    // Clouds are beaten into the rim.
    for (let i = 0; i < 8; i++)
      placed(ctx, 0, 0, (i / 8) * TAU, 1, () => {
        for (const [colour, shift] of [
          ['#8A4A00A0', 0],
          ['#FFFBE0A0', 2],
        ])
          contour(
            ctx,
            pen('M-22 -80Q-24 -92 -12 -92Q-2 -92 -4 -84Q-6 -78 -12 -82M22 -80Q24 -92 12 -92Q4 -92 4 -84'),
            colour,
            3,
            shift * 0.6,
            shift,
          );
      });
  });
  solid(ctx, disc(0, 0, 58), gold, {
    r: 58,
    rim: 3.4,
    fill: radial(ctx, -18, -24, 90, '#FFFFF0', '#FFE27A', '#F2A81E', '#A85A06'),
  });
  glint(ctx, -22, -30, 16, 7, -0.7, 0.8);
  glint(ctx, -72, -74, 26, 7, -0.78, 0.6);
}

/** The plate that its jaws bring, with room for a sum of 520 by 100. */
export const board = (ctx) => {
  const shape = pen(
    'M-274 -62L274 -62Q300 -62 306 -36L318 0L306 36Q300 62 274 62L-274 62Q-300 62 -306 36L-318 0L-306 -36Q-300 -62 -274 -62Z',
  );
  // The shadow belongs to this first fill alone; the restore takes it off before the coloured fill
  // covers the same shape.
  ctx.save();
  castShadow(ctx, 'rgba(8,2,24,.6)', 14, 0, 8);
  fillShape(ctx, shape, night.rim);
  ctx.restore();
  fillShape(ctx, shape, vertical(ctx, -62, 62, '#4A3A78', '#241A48', '#150D30'));
  hollow(ctx, shape, 'rgba(6,2,20,.9)', 16, 0, 8);
  tube(ctx, shape, 12, gold, 3.2);
  both(ctx, () => {
    solid(ctx, pen('M300 -34C334 -44 352 -30 356 0C352 30 334 44 300 34C316 14 316 -14 300 -34Z'), gold, {
      x: 330,
      r: 34,
      rim: 3.4,
    });
    gem(ctx, 334, 0, 12, violet);
    for (const y of [-62, 62])
      solid(ctx, pen(`M230 ${y - 9}L276 ${y - 9}L288 ${y}L276 ${y + 9}L230 ${y + 9}L218 ${y}Z`), gold, {
        x: 252,
        y,
        r: 24,
        rim: 2.8,
      });
  });
};

// ── Lights ───────────────────────────────────────────────────────────────────

/** A token rises: light climbs over it and bursts out at its top. */
const upgrade = (ctx, t) => {
  const [out, rest] = [easeOut(t), 1 - t];
  // t has to stay between 0 and 1: just beyond that the sine turns negative, and a negative number
  // to the power 0.6 is NaN.
  glow(ctx, 0, 4, 62, '#FFC24A', Math.sin(t * Math.PI) ** 0.6, 'source-over');
  placed(ctx, 0, 4, 0, 0.62 + 0.16 * out, () => {
    // The flash is gone once t reaches 1 / 2.4, about 0.42; at t 0.25 its alpha is 0.4. Math.max
    // keeps it from going below zero after that.
    fillShape(ctx, TABLET, fade('#FFFBE0', Math.max(0, 1 - t * 2.4)));
    for (const [wide, alpha] of [
      [16, 0.25],
      [6, 0.9],
    ])
      contour(ctx, TABLET, fade('#FFF3B0', rest * alpha), wide * rest + 0.6);
  });
  // Made anew from the same 9 on every call, so that a spark keeps its place and delay from frame
  // to frame.
  const rnd = dice(9);
  for (let i = 0; i < 9; i++) {
    // Both rolls are taken before the skip below, so a spark that isn't shown doesn't change the
    // places of the others.
    const [x, delay] = [(rnd() - 0.5) * 84, rnd() * 0.3];
    // The spark's own time, from 0 at its delay to 1 when t is 1. With t 0.5 and delay 0.2 it is
    // 0.3 / 0.8 = 0.375, and y is 46 - 36 = 10.
    const part = Math.min(1, Math.max(0, (t - delay) / (1 - delay)));
    // Not yet begun or already over. The star's size has 2 added to it, so without this skip it
    // would still show at both ends.
    if (!part || part === 1) continue;
    const y = 46 - part * 96;
    fillShape(ctx, pen(`M${x - 2.4} ${y}L${x} ${y + 34}L${x + 2.4} ${y}Z`), fade('#FFD24A', (1 - part) * 0.9));
    star(ctx, x, y, 11 * Math.sin(part * Math.PI) + 2);
  }
};
/** Light that stands around a token: threads of it rise at the sides. */
const aura = (colour, hot) => (ctx, phase) => {
  placed(ctx, 0, 16, 0, [0.62, 1], () => glow(ctx, 0, 0, 102, colour, 0.55, 'source-over'));
  // The scale goes around the path alone: the outline is traced 1.06 times as large, while the
  // stroke widths below are given outside that scale.
  const edge = (c) => placed(c, 0, 6, 0, 1.06, TABLET);
  for (const [wide, alpha] of [
    [12, 0.16],
    [4, 0.6],
  ])
    contour(ctx, edge, fade(colour, alpha), wide);
  for (let i = 0; i < 10; i++) {
    // phase runs through one loop, and the remainder wraps it, so the last frame leads into the
    // first. For i 3 at phase 0.5, 1.646 leaves t 0.646 and y about -26. alpha is 0 where t wraps,
    // which hides the jump from the top back to the bottom.
    const t = (phase + i * 0.382) % 1;
    // Spreads the threads between -1 and 1 by a fixed rule instead of dice: i 0 gives -1, i 1
    // gives 0.236.
    const side = ((i * 0.618) % 1) * 2 - 1;
    const [x, y] = [side * 48 + Math.sin((t + i * 0.3) * TAU) * 4, 88 - t * 176];
    const alpha = Math.sin(t * Math.PI);
    fillShape(ctx, pen(`M${x - 2} ${y}L${x} ${y + 42}L${x + 2} ${y}Z`), fade(hot, alpha * 0.6));
    glow(ctx, x, y, 9, colour, alpha, 'source-over');
    star(ctx, x, y, 7 * alpha + 0.5);
  }
};
/**
 * Frames in one loop of the aura. guang holds two loops, blue and then gold; its labels count from
 * 1, so jin at 11 is the frame that the test below sees as 10.
 */
const LOOP = 10;

export const pictures = {
  ...Object.fromEntries(
    [0, 1, 2].map((grade) => [`luckyZW_i${grade + 1}`, centred([130, 180], (ctx) => token(ctx, grade))]),
  ),
  luckyZW_i4: centred([150, 190], (ctx) => {
    placed(ctx, -24, -6, -0.16, 0.88, () => token(ctx, 0));
    placed(ctx, 22, 6, 0.13, 0.88, () => token(ctx, 0));
  }),
  luckyZW_i5: centred([150, 190], (ctx) => {
    // From the outside in, so that the middle token lies on top. The inner shift of -26 puts the
    // turning point below the tokens' middles, so they spread like a fan.
    for (const way of [-0.62, 0.62, -0.32, 0.32, 0])
      placed(ctx, way * 40, 26 + Math.abs(way) * 8, way * 0.8, 0.68, () =>
        placed(ctx, 0, -26, 0, 1, () => token(ctx, 0)),
      );
  }),
};
export const sheets = {
  luckyZW_mc: {
    clips: {
      upgrade: clip([125, 125], 10, 12, upgrade, { detail: 0.8 }),
      guang: {
        ...clip([128, 256], LOOP * 2, 12, (ctx, _phase, frame) =>
          frame < LOOP
            ? aura('#7FC4FF', '#FFFFFF')(ctx, frame / LOOP)
            : aura('#FFB52E', '#FFF3B0')(ctx, (frame - LOOP) / LOOP),
        ),
        labels: { yin: 1, jin: LOOP + 1 },
        detail: 0.5,
      },
    },
  },
};
