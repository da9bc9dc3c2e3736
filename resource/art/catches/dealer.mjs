// The dealer: a mermaid in a waistcoat, with quick hands and a face for every hand of cards.
import { disc, paint, stroke, strokes } from '../base/figure.mjs';
import { curve } from '../base/points.mjs';
import { gem, lock, pearl } from '../creatures/details.mjs';
import { torso } from '../heroes/bodies.mjs';
import { eyes, mouths } from '../heroes/faces.mjs';
import { ball, bar, gloss, piece, points, TONES } from '../heroes/forms.mjs';
import { headOf } from '../heroes/person.mjs';

const { fair, snow, gold, red } = TONES;
const HAIR = { light: '#FFD0EA', body: '#FF6FB4', shade: '#C42A8C', rim: '#5E0F52', dim: '#F07FC4' };
const VEST = { light: '#8A7CFF', body: '#4632B8', shade: '#27187C', rim: '#150A4A', dim: '#8478E0' };
/**
 * The fin spreads these tones and replaces light, body and shade, so a new rim or dim here
 * recolours the fin as well as the tail.
 */
const SCALES = { light: '#FFE38A', body: '#FF9A5A', shade: '#E8407E', rim: '#6E1440', dim: '#F08A9A' };

// ── Her face ─────────────────────────────────────────────────────────────────

const LOOK = { skin: fair.body, ink: '#5E0F52', iris: '#12B89A', lash: 1, wide: 5, high: 6.8 };
const [open] = eyes(LOOK);
const [laughing] = eyes({ ...LOOK, kind: true });
const [sly] = eyes({ ...LOOK, lid: 0.3 });
/** One half from each: a wink. */
const halves = (left, right) => [
  {
    // Each side is painted through its own clip. The two windows are 42 wide, from -40 to 2 and
    // from 2 to 44, so they meet at x = 2 without a gap or an overlap.
    draw(ctx, line) {
      for (const [parts, x] of [
        [left, -40],
        [right, 2],
      ]) {
        // A clip can only shrink until it is restored. Without a save and restore in each pass,
        // the second window would be cut by the first and nothing of the right eye would show.
        ctx.save();
        ctx.beginPath();
        ctx.rect(x, -60, 42, 80);
        ctx.clip();
        paint(ctx, parts, line);
        ctx.restore();
      }
    },
  },
];
/**
 * These numbers are positions in DEALER.pieces.eyes, so the two must change together: 2 picks the
 * pair made by halves, open on the left and laughing on the right.
 */
export const EYES = { open: 0, laughing: 1, wink: 2, sly: 3 };
/**
 * Positions in DEALER.pieces.mouth, in the same order as the three entries there.
 */
export const MOUTHS = { smile: 0, sly: 1, wow: 2 };

/**
 * One call yields three layers, mane, skull and hair, which DEALER spreads over separate pieces so
 * that other parts can lie between them.
 */
const head = headOf({ skin: fair, hair: HAIR, fringe: 'tousled', long: 26, iris: LOOK.iris, lash: 1 });
const shell = {
  draw(ctx, line) {
    for (let i = 0; i < 5; i++) {
      // The five ribs fan out from one root in steps of 0.55 radians: -2.1, -1.55, -1, -0.45 and
      // 0.1.
      const a = -2.1 + i * 0.55;
      paint(ctx, [lock([-17, -30], a, 11, 3.4, ['#FFB02E', '#FFE27A', '#FFFBE0'], '#8A4A00')], line * 0.7);
    }
    // Painted after the ribs, on the very point where they meet, so that it covers their roots.
    paint(ctx, [pearl([-17, -30], 2.8)], line * 0.8);
  },
};
/** A small hat, worn aslant, with her lucky card in its band. */
const hat = [
  piece(
    '6 -52, 12 -62 1, 21 -59 1, 17 -48',
    { light: '#FFFFFF', body: '#FFFAF0', shade: '#E8D4C0', rim: '#6E2A2A' },
    {
      depth: 1,
      // Two discs and a triangle make up a heart. The right disc lies 0.8 lower than the left and
      // the tip is off centre, which tilts the heart with the hat.
      draw(ctx) {
        disc(ctx, 13.2, -56.6, 1.7, 1.7, '#FF3A60');
        disc(ctx, 15.8, -55.8, 1.7, 1.7, '#FF3A60');
        paint(ctx, [{ shape: points('11.9 -55.6, 17 -54, 13.4 -51.6'), fill: '#FF3A60' }], 0.1);
      },
    },
  ),
  piece('-3 -44, -5 -59, 3 -61, 13 -58, 14 -42, 5 -39', VEST, { depth: 2.4 }),
  piece('-3.6 -48, 4 -46, 14 -47, 14 -42, 5 -39, -3.4 -43', red, { depth: 1.2 }),
  piece('-12 -42, -2 -45, 12 -43.6, 23 -38, 20 -34.6, 6 -38.6, -9 -37.6', VEST, { depth: 1.8 }),
  gloss(-0.6, -55, 1.4, 3.6, 0.1, 0.6),
];
const earring = {
  draw(ctx, line) {
    for (const x of [-17.4, 18.8]) paint(ctx, [pearl([x, -5.4], 1.9)], line * 0.7);
  },
};

// ── What she wears ───────────────────────────────────────────────────────────

const waistcoat = {
  marks(ctx, line) {
    // A white shirt shows between its lapels.
    paint(ctx, [{ shape: points('-6.4 -20, 7.4 -20, 1 -5.4'), fill: '#FFFFFF', ink: VEST.rim }], line * 0.7);
    // The gold edges follow the two sides of the shirt and meet at 1, -5. They come after the
    // white so that they cover its border.
    strokes(ctx, [curve(points('-9 -20, -3 -11, 1 -5')), curve(points('10 -20, 5 -11, 1 -5'))], '#FFD24A', 1.5);
  },
};
const bow = {
  draw(ctx, line) {
    // The loops mirror each other about x = 0.6, where the knot sits; the knot comes last and
    // hides their inner tips.
    paint(
      ctx,
      [
        piece('0 -16, -7.6 -19.6, -8.2 -12.4', red, { depth: 1 }),
        piece('1 -16, 8.8 -19.6, 9.4 -12.4', red, { depth: 1 }),
        ball(0.6, -16, 2.2, 2.2, red, { depth: 0.8 }),
      ],
      line * 0.8,
    );
    for (const y of [-2, 3]) gem(ctx, 1, y, 1.5, '#FFC93C', line * 0.6);
  },
};
/**
 * Both upper arms share this one list, so a change shows on either side.
 */
const sleeve = [bar('0 0, 0.3 5, 0 11', [4.5, 3.9], snow)];
/** A lower arm with an open hand; the thumb shows to one side. */
const hand = (thumb) => [
  ...[
    [-2.4, 18, 1.5],
    [0, 19.4, 1.6],
    [2.4, 18.2, 1.5],
  ].map(([x, y, r]) => bar(`${x * 0.8} 14, ${x * 1.1} ${y}`, [r, r * 0.8], fair, { depth: 0.8 })),
  bar(`${thumb * 2} 13, ${thumb * 5} 15.4`, [1.7, 1.3], fair, { depth: 0.8 }),
  ball(0, 13.4, 3.7, 3.5, fair, { depth: 1.4 }),
  bar('0 -0.4, 0 9', [3.8, 3.1], snow),
  bar('0 8.2, 0 10.6', [3.7, 3.7], red, { depth: 1 }),
];

/** Her tail along the x axis, from the waist to the fin. */
export const TAIL = 54;
/**
 * Half the tail's breadth at x: 12.4 at the waist, about 8.4 halfway at 27, and 3 at the fin. Keep
 * x at nought or more, because a negative base with the power 1.25 gives NaN.
 */
const width = (x) => 12.4 - 9.4 * (x / TAIL) ** 1.25;
/**
 * With way at -1 this is the upper edge, with 1 the lower. The last station is 54 written out, so
 * it has to follow TAIL by hand.
 */
const side = (way) => [0, 10, 20, 30, 40, 48, 54].map((x) => [x, way * width(x)]);
/**
 * The lower edge is reversed so that the outline runs out along one side and back along the other;
 * unreversed, it would jump from the fin to the waist and cross itself. The point at -5 is given
 * directly since width cannot take it.
 */
const tail = [
  piece(curve([[-5, 0], ...side(-1), ...side(1).reverse()], true), SCALES, {
    depth: 4,
    // Columns stand at x = 4, 9, 14 and so on to 49. For 4, x / 5 % 2 is 0.8, for 9 it is 1.8, so
    // each second column moves down half a row. Starting on a multiple of 5 would give just 0 or 1
    // and lose that stagger.
    marks(ctx, line) {
      const arcs = [];
      for (let x = 4; x < TAIL; x += 5)
        for (let row = -3; row < 4; row++) {
          // Size and spacing both scale with the breadth, so the scales shrink towards the fin. An
          // arc is 0.33 of the half breadth tall and rows are 0.32 apart, so neighbours just
          // touch.
          const [wide, y] = [width(x) * 0.3, width(x) * (row + ((x / 5) % 2 > 1 ? 0.5 : 0)) * 0.32];
          arcs.push(
            curve(
              [
                [x, y - wide * 0.55],
                [x + 3.6, y],
                [x, y + wide * 0.55],
              ],
              false,
              4,
            ),
          );
        }
      strokes(ctx, arcs, 'rgba(255,255,255,.55)', line * 0.55);
    },
  }),
];
const fluke = [
  piece(
    '-3 -3, 8 -8, 20 -20, 34 -27 1, 32 -13, 22 -2, 30 12, 31 26 1, 18 19, 8 8, -3 3',
    { ...SCALES, light: '#FFF6D0', body: '#FF8AA8', shade: '#B04AE0' },
    {
      depth: 3,
      marks: (ctx, line) =>
        strokes(
          ctx,
          ['2 -2, 16 -12, 30 -23', '3 -1, 16 -7, 28 -14', '3 1, 15 7, 27 13', '2 2, 14 12, 27 22'].map((way) =>
            curve(points(way)),
          ),
          'rgba(255,255,255,.6)',
          line * 0.7,
        ),
    },
  ),
  ball(-1, 0, 2.6, 4.2, gold, { depth: 1 }),
];
const girdle = {
  draw(ctx, line) {
    const band = curve(points('-12 -0.6, -6 2.6, 0.6 3.6, 7 2.6, 12.8 -0.8'));
    // The band is stroked three times from wide to narrow: dark, gold, then a highlight raised by
    // 1. With line at 2 the dark stroke is 7 wide and shows 1.2 on each side of the gold.
    stroke(ctx, band, '#7A3B00', 5 + line);
    stroke(ctx, band, '#FFC93C', 4.6);
    stroke(
      ctx,
      band.map(([x, y]) => [x, y - 1]),
      '#FFF6C8',
      1.2,
    );
    for (const x of [-8, 9]) paint(ctx, [pearl([x, 2], 1.7)], line * 0.7);
    gem(ctx, 0.6, 3.4, 3, '#12C5A8', line * 0.8);
  },
};

/**
 * The turns of one arm add up to nought (38 + 66 - 104), and the other arm has them with opposite
 * signs, so change them in pairs. Each hand is drawn as part of its lower arm's piece. In hair the
 * hat comes last, to lie over hair and shell.
 */
export const DEALER = {
  size: 4.5,
  joints: {
    hips: { parent: 'root', at: [0, 12] },
    hindArm: { at: [-11.4, -12], turn: 38 },
    hindFore: { at: [0, 11], turn: 66 },
    hindHand: { at: [0, 15], turn: -104 },
    foreArm: { at: [12.4, -12], turn: -38 },
    foreFore: { at: [0, 11], turn: -66 },
    foreHand: { at: [0, 15], turn: 104 },
  },
  pieces: {
    mane: head.mane,
    torso: [torso(VEST, waistcoat), girdle, bow],
    hindFore: hand(1),
    hindArm: sleeve,
    foreFore: hand(-1),
    foreArm: sleeve,
    skull: [...head.skull, earring],
    eyes: [open, laughing, halves(open, laughing), sly],
    mouth: [
      mouths(3, -4.2, 4.2, fair.rim)[0],
      mouths(3, -4.8, 4.6, fair.rim, { smile: 'line' })[0],
      mouths(3, -4, 3.4, fair.rim)[1],
    ],
    hair: [...head.hair, shell, ...hat],
  },
  tail,
  fluke,
};
