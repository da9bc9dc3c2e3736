// A ray that flies on two hands of cards.
import { area, disc, halo, outline, paint, ramp, stroke } from '../base/figure.mjs';
import { wave } from '../base/numbers.mjs';
import { plot } from '../base/plot.mjs';
import { curve, profile, round, trail, tube } from '../base/points.mjs';
import { eye, goldPart } from './details.mjs';

const INK = '#5E0A2E';
const [RED, BLUE] = ['#F02848', '#2C3A9E'];

/** Suits, some 20 high around 0, 0. */
const heart = curve(plot('0 10!, -9 1, -10 -6, -5 -10, 0 -6!, 5 -10, 10 -6, 9 1'), true);
const spade = [...curve(plot('0 -11!, 9 -1, 10 5, 4 7, 1.6 4.6!, 4 11!, -4 11!, -1.6 4.6!, -4 7, -10 5, -9 -1'), true)];
const diamond = curve(plot('0 -11!, 4 -4, 9 0!, 4 4, 0 11!, -4 4, -9 0!, -4 -4'), true);
/**
 * Centres of the three leaves. With radius 5.2 the lower two stand 10.8 apart and so miss each
 * other by 0.4; the top leaf overlaps both.
 */
const club = [
  [0, -5.4],
  [-5.4, 2],
  [5.4, 2],
];
/**
 * The order counts: `card` picks by index, and red falls on even indices, blue on odd ones, which
 * `wing` relies on.
 */
const suits = [
  (ctx) => area(ctx, heart, RED),
  (ctx) => area(ctx, spade, BLUE),
  (ctx) => area(ctx, diamond, RED),
  (ctx) => {
    for (const [x, y] of club) disc(ctx, x, y, 5.2, 5.2, BLUE);
    area(ctx, plot('-1.6 0, 1.6 0, 4 11, -4 11'), BLUE);
  },
];

/** A card that points away from the body. */
const card = (suit) => [
  {
    shape: curve(plot('0 -12!, 38 -13, 43 -12, 44.5 -8, 44.5 8, 43 12, 38 13, 0 12!'), true),
    ink: INK,
    depth: 3.4,
    shade: '#B8A8E8',
    fill: ramp(['#E8E0FF', '#FFFFFF', '#FFFFFF'], [0, 0], [44, 0]),
    marks(ctx, line) {
      outline(ctx, plot('-4 -9.4, 40 -10, 41.6 -8, 41.6 8, 40 10, -4 9.4'), '#FFC24A', line * 0.9);
      ctx.save();
      // The quarter turn sends a suit's top towards the outer end of the card: 0, -11 lands at 11,
      // 0 before scaling. At 0.84 it then reaches x 39.24, inside the gold frame at 41.6.
      ctx.translate(30, 0);
      ctx.rotate(Math.PI / 2);
      ctx.scale(0.84, 0.84);
      suits[suit](ctx);
      ctx.restore();
    },
  },
];
/**
 * Built once on loading and shared by both wings. Suits differ in their marks alone, so the shape
 * at any index serves for the outline.
 */
const hand = [0, 1, 2, 3].map(card);
/** From the hindmost: where each points, and how long it is, so that the wings come to a point. */
const SPREAD = [
  [156, 0.9],
  [127, 0.98],
  [98, 1.05],
  [69, 1.04],
];

/** One hand, seen shorter as it rises; the cards fan out when it is pressed down. */
const wing = (side, beat) => {
  // The two sides answer the beat in opposite ways: a beat of 1 gives 0.8 for side -1 and 1.09 for
  // side 1.
  const reach = side < 0 ? 0.92 - 0.12 * beat : 1 + 0.09 * beat;
  const places = SPREAD.map(([way, long], i) => {
    // At beat 0 the cards span 156 to 69 degrees. At beat 1 the outer two go to 158.1 and 60.9, so
    // the fan opens from 87 to 97.2 degrees.
    const angle = ((way + beat * (i - 1.5) * -3.4 - beat * 3) * Math.PI) / 180;
    return (points) =>
      points.map(([x, y]) => [
        6 + long * (x * Math.cos(angle) - y * Math.sin(angle)),
        side * (5 + long * (x * Math.sin(angle) + y * Math.cos(angle)) * reach),
      ]);
  });
  return places.map((place, i) => ({
    outlines: [place(hand[i][0].shape)],
    draw(ctx, line) {
      // `place` is affine, so the images of the origin and of the two unit points give the whole
      // canvas matrix. The drawn card therefore matches the placed outline; a `place` that bends
      // would break this.
      const [[x0, y0], [x1, y1], [x2, y2]] = place([
        [0, 0],
        [1, 0],
        [0, 1],
      ]);
      ctx.save();
      ctx.transform(x1 - x0, y1 - y0, x2 - x0, y2 - y0, x0, y0);
      // Shifting by 2 gives the wings different suits at the same place but keeps the index even
      // or odd, so the colours still match.
      paint(ctx, hand[side < 0 ? i : (i + 2) % 4], line);
      ctx.restore();
    },
  }));
};

const body = curve(plot('44 0, 40 -9, 30 -15, 14 -17, -4 -13, -22 -6, -30 0, -22 6, -4 13, 14 17, 30 15, 40 9'), true);

export function cardRay(phase, lid = 0) {
  const beat = wave(phase);
  const sweep = trail([-26, 0], Math.PI, 34, { ripple: 0.8, phase });
  const tail = tube(
    sweep,
    profile([
      [0, 3.6],
      [0.4, 2.2],
      [1, 1.8],
    ]),
  ).shape;
  const [tipX, tipY] = sweep.at(-1);
  // The heart lies on its side with its point away from the body: y 10 lands 13.5 beyond the
  // tail's end, and the notch at y -6 lies 1.7 before it, so the tail runs in under the heart.
  const tip = heart.map(([x, y]) => [tipX - 4 - y * 0.95, tipY + x * 0.95]);
  const horn = (side) => ({
    shape: curve(
      plot('36 8, 44 13, 53 12, 56 6!, 50 6.6, 45 3, 38 2').map(([x, y, c]) => [x, y * side, c]),
      true,
    ),
    ink: INK,
    fill: ramp(['#D81E50', '#FFC24A'], [38, 0], [55, 0]),
    depth: 2.5,
  });
  return [
    { shape: tail, ink: INK, fill: ramp(['#E8305A', '#A01448'], [-26, 0], [-60, 0]), depth: 2 },
    { shape: tip, ink: INK, fill: halo(['#FF9AA8', '#F02848', '#B81444'], [tipX - 8, tipY - 4], 12), depth: 3 },
    ...wing(-1, beat),
    ...wing(1, beat),
    horn(-1),
    horn(1),
    {
      shape: body,
      ink: INK,
      depth: 8,
      shade: '#B070D8',
      fill: halo(['#FFA0A8', '#F84468', '#D01C50', '#8E1048'], [20, -4], 52),
      marks(ctx, line) {
        // The lozenges of a card's back.
        for (const [x, size] of [
          [7, 1],
          [-8, 0.8],
          [-19, 0.5],
        ]) {
          // The diamond's axes are swapped, which lays its longer one along the body; at size 1 it
          // reaches 6.82 along and 7.2 across.
          const lozenge = diamond.map(([px, py]) => [x + py * size * 0.62, px * size * 0.8]);
          area(ctx, lozenge, '#FFD25A');
          outline(ctx, lozenge, INK, line * 0.6);
        }
        for (const side of [-1, 1])
          disc(ctx, 36, side * 11, 4.4, 3, halo(['rgba(255,190,150,.9)', 'rgba(255,190,150,0)'], [36, side * 11], 4.4));
      },
      draw(ctx, line) {
        disc(ctx, 12, -12.4, 9, 1.9, 'rgba(255,255,255,.7)', -0.06);
        stroke(ctx, curve(plot('37 -7, 40.6 -4, 41.8 0, 40.6 4, 37 7')), INK, line * 1.3);
        for (const y of [-10, 10])
          eye(ctx, 27, y, 7, { ink: INK, iris: '#1FA8E8', look: [0.26, 0], skin: '#E8305A', lid });
      },
    },
    goldPart(
      round(17, 0, 3.6).map(([x, y]) => [x, y]),
      [14, -3],
      [20, 3],
    ),
  ];
}
