/*
 * Builds dragons as lists of parts for one phase of their movement, ordered from the hindmost to
 * the foremost. A few hand-set points become an evenly spaced, waving spine; `serpent` cuts the
 * body from it, and legs and tail ornaments take hold of it by point index. The head is built in
 * its own units and then placed by hand near the spine's end. One `look` runs through all of this:
 * it holds the colours, and its `icy` flag swaps soft locks and antlers for crystals. Nothing is
 * kept between calls, so the same phase gives the same figure.
 */
import { fade, mix } from '../base/colour.mjs';
import { area, disc, group, halo, outline, paintOf, ramp, stroke, strokes, trace } from '../base/figure.mjs';
import { clamp, lerp, wave } from '../base/numbers.mjs';
import { asDrawn, curve, evenly, profile, trail, tube } from '../base/points.mjs';
import { eye, lock, pearl, shard, toothRow } from './details.mjs';
import { fin } from './fish.mjs';

/**
 * Colour lists are read as ramps, and their direction depends on the user. `antler` runs `horn`
 * from the tip to the root, `shard` from the root to the tip, so the icy list is the other way
 * round. The icy look can do without the whisker colours because `dragonHead` makes whiskers just
 * for the others.
 */
export const DRAGONS = {
  golden: {
    ink: '#7A2600',
    back: '#F79200',
    body: '#FFC21F',
    light: '#FFEB8A',
    belly: '#FFFBE4',
    seam: '#C45A00',
    crest: ['#E01F2E', '#FF6A2A', '#FFD54A'],
    mane: ['#C8102E', '#FF4A2A', '#FFB53A'],
    brow: ['#FFFFFF', '#FFE9A0', '#FFB52E'],
    horn: ['#FFFFFF', '#FFF0C4', '#F7B94A'],
    iris: '#12B886',
    shade: '#FF9A4A',
    fringe: ['#FF5A2A', '#FF4A2A', '#FFB53A', '#FFE37A'],
    whisker: ['#FFF3B0', '#FFD24A'],
    whiskerInk: '#C25A00',
    claw: ['#FFE9B0', '#FFFFFF'],
    blush: '#FF4632',
  },
  silver: {
    ink: '#26346E',
    back: '#7D93CC',
    body: '#B4C8F0',
    light: '#EAF4FF',
    belly: '#FFFFFF',
    seam: '#5A70B0',
    crest: ['#2F5FD8', '#5CB8FF', '#D8F6FF'],
    mane: ['#2448B8', '#4F9CFF', '#BFEBFF'],
    brow: ['#FFFFFF', '#DDEEFF', '#8FB8F0'],
    horn: ['#FFFFFF', '#FFE9B0', '#E8A93A'],
    iris: '#FF9A1E',
    shade: '#8F9CF0',
    fringe: ['#3A6CE8', '#4F8CFF', '#9CD8FF', '#F0FCFF'],
    whisker: ['#FFFFFF', '#A8D0FF'],
    whiskerInk: '#3A5AB0',
    claw: ['#DCE8FF', '#FFFFFF'],
    blush: '#5A8CFF',
  },
  ice: {
    icy: true,
    ink: '#16307E',
    back: '#3D8BF0',
    body: '#7CC8FF',
    light: '#C9F1FF',
    belly: '#FFFFFF',
    seam: '#3566C8',
    crest: ['#5AA8FF', '#B9F0FF', '#FFFFFF'],
    mane: ['#3F7BEA', '#8FDCFF', '#FFFFFF'],
    fringe: ['#7A6BFF', '#A8D8FF', '#FFFFFF'],
    brow: ['#FFFFFF', '#D4F4FF', '#8FD0FF'],
    horn: ['#6A5CF0', '#9FE0FF', '#FFFFFF'],
    iris: '#FF3D8A',
    shade: '#8F9CF0',
    claw: ['#8F7BFF', '#FFFFFF'],
    blush: '#7A6BFF',
  },
};

/**
 * A dragon's body, painted from tail to head in lengths, so that its coils pass over each other. Each length
 * shows a cut of the same long strips, so no joint is seen. The back lies to the left of its way.
 */
export function serpent(line, width, look, { lengths = 4, crestHeight = 1.2 } = {}) {
  const { ink, back, body, light, belly, seam, crest } = look;
  // `at` and `side` take a place across the body, -1 for the edge of the back, 0 for the middle
  // and 1 for the edge of the belly; values beyond 1 either way lie outside it.
  const { at, side, last } = tube(line, width);
  // Holds shifted indices within the spine, so spikes and scales near either end do not ask for
  // points that do not exist.
  const inside = (i) => clamp(i, 0, last);
  const step = last / lengths;
  // Nine steps from the back to just short of the belly at 0.4. Each is painted from its own place
  // right across to 1.1, so the next covers all but a narrow band of it.
  const tones = Array.from({ length: 9 }, (_, i) => i / 8).map((t) => [
    lerp(-1, 0.36, t),
    t < 0.5 ? mix(back, body, t * 2) : mix(body, light, t * 2 - 1),
  ]);
  return Array.from({ length: lengths }, (_, length) => {
    // The first length carries the outline of the whole body and the rest carry none, so the body
    // counts once and without inner cuts. The crest is not part of it.
    const outlines = length ? [] : [[...side(-1), ...side(1).reverse()]];
    // Starts one point early, so that neighbours overlap and no gap shows. With 150 steps in 5
    // lengths, the second runs from 29 to 60.
    const from = Math.max(0, Math.round(length * step) - 1);
    const to = Math.round((length + 1) * step);
    // Paint reaches five points past the cut at both sides, 24 to 65 in that example, while the
    // clip stops at the cut. Ends of strokes and strips thus stay hidden wherever the body goes
    // on.
    const [wideFrom, wideTo] = [inside(from - 5), inside(to + 5)];
    const strip = (v1, v2, a = wideFrom, b = wideTo) => [...side(v1, a, b), ...side(v2, a, b).reverse()];
    // Moves the middle line up and to the left on the picture rather than across the body; a
    // negative reach moves it down and to the right.
    const toLight = (reach) =>
      side(0, wideFrom, wideTo).map(([x, y], i) => {
        const size = width((wideFrom + i) / last);
        return [x - size * 0.5 * reach, y - size * 0.78 * reach];
      });
    return {
      outlines,
      draw(ctx, line) {
        const size = width((from + to) / 2 / last);
        // Starting from a multiple of 4 keeps the spikes on one rhythm across all lengths,
        // wherever a cut falls. They are painted before the body, which then hides their roots.
        for (let i = Math.ceil(from / 4) * 4; i < to; i += 4) {
          // The tip leans three points towards the tail. A crest height of 1.2 puts it at -2.4,
          // which is 1.4 half-widths beyond the edge of the back.
          const tip = at(inside(i - 3), -1.2 - crestHeight);
          const spike = look.icy
            ? [at(inside(i + 3), -1), tip, at(inside(i - 2), -1)]
            : curve([
                at(inside(i + 4), -1),
                at(inside(i + 1), -1.1 - crestHeight * 0.5),
                [...tip, 1],
                at(inside(i - 1), -1.2),
              ]);
          outline(ctx, spike, ink, line * 1.9, false);
          ctx.fillStyle = paintOf(ctx, ramp(crest, at(i, -1), tip));
          // Fills the path that `outline` has left on the context. The fill hides the inner half
          // of the line, which is why the line is drawn so wide.
          ctx.fill();
        }
        // Flat ends stop at the cut; round ones would stick out over the neighbouring length. The
        // round setting is put back for the strokes that follow.
        ctx.lineCap = 'butt';
        for (const v of [-1, 1]) stroke(ctx, side(v, from, to), ink, line * 2.4);
        ctx.lineCap = 'round';
        ctx.save();
        trace(ctx, strip(-1, 1, from, to));
        // The edge lines are already down, so the painting inside covers their inner half and the
        // outer half remains as the contour.
        ctx.clip();
        for (const [v, colour] of tones) {
          area(ctx, strip(v, 1.1), colour);
        }
        const arcs = [];
        for (let i = wideFrom; i <= wideTo; i += 2) {
          [-0.86, -0.5, -0.14, 0.22].forEach((v, row) => {
            // Odd rows shift by one point, half the spacing of 2, so the scales interlock like
            // roof tiles.
            const root = i + (row % 2) + 2;
            arcs.push(
              [-1, -0.85, -0.4, 0, 0.4, 0.85, 1].map((s) =>
                at(inside(Math.round(root - 2.4 * Math.sqrt(1 - s * s))), v + 0.2 * s),
              ),
            );
          });
        }
        strokes(ctx, arcs, fade(seam, 0.5), line * 0.55);
        // Laid over the scales and tones from 0.4 on, so the belly needs no limits of its own in
        // the steps above.
        area(ctx, strip(0.4, 1.1), belly);
        stroke(ctx, side(0.4, wideFrom, wideTo), seam, line * 0.8);
        const plates = [];
        for (let i = wideFrom; i <= wideTo; i += 2)
          plates.push(curve([at(i, 0.42), at(inside(i - 1), 0.7), at(i, 1)], false, 3));
        strokes(ctx, plates, fade(seam, 0.7), line * 0.6);
        // The shadow side and the shine follow the light, whichever way the body turns.
        stroke(ctx, toLight(-0.95), fade(seam, 0.22), size * 0.75);
        // A narrower, darker stroke over the wide one softens the shadow's edge; the shine below
        // is built in the same way.
        stroke(ctx, toLight(-1.05), fade(seam, 0.28), size * 0.4);
        stroke(ctx, toLight(0.52), 'rgba(255,255,240,.28)', size * 0.46);
        stroke(ctx, toLight(0.56), 'rgba(255,255,248,.6)', size * 0.17);
        ctx.restore();
      },
    };
  });
}

/**
 * `lean` turns the beam and its branches together. The branches start at points 7 and 13 of the
 * beam and are painted first, so the beam covers their roots.
 */
function antler(look, [x, y], size, lean) {
  const beam = trail([x, y], -2.35 + lean, 36 * size, { bend: -0.55, curl: 1.5 });
  const branch = (i, angle, length) =>
    tube(trail(beam[i], angle + lean, length * size, { bend: -0.5 }, 8), (t) => 2.3 * size * (1 - t * 0.85)).shape;
  const part = (shape) => ({
    shape,
    ink: look.ink,
    fill: ramp(look.horn, [x - 24 * size, y - 26 * size], [x, y]),
    depth: 1.4,
    shade: '#FFE0B8',
  });
  return [
    part(branch(7, -1.1, 12)),
    part(branch(13, -1.0, 10)),
    part(tube(beam, (t) => 3.4 * size * (1 - t * 0.8)).shape),
  ];
}

/**
 * The short spike comes first, so the long one overlaps it at the shared root.
 */
function iceHorn(look, [x, y], size, lean) {
  return [
    [0.5, 20, 3],
    [-0.15, 38, 4.6],
  ].map(([turn, length, width]) =>
    shard([x, y], -2.45 + lean + turn, length * size, width * size, look.horn, look.ink),
  );
}

/**
 * The head looks to the right in its own units. The order makes the depth: the far horn and back
 * mane, then jaw, mouth and skull, then the front mane, near horn and eye, with brow and beard on
 * top. Moving a part in the list changes what it hides.
 */
export function dragonHead(look, phase) {
  const { ink, shade } = look;
  // Both makers take the same leading arguments. `shard` ignores the seventh, so the movement
  // settings may be passed either way and crystals simply stay stiff.
  const strand = look.icy ? shard : lock;
  const horn = look.icy ? iceHorn : antler;
  // Each further lock lags by 0.09 of phase, which sends a ripple through the mane instead of
  // moving it as one piece.
  const flowing = (i) => ({ bend: -0.5, curl: 1.1, ripple: 0.45, phase: phase - i * 0.09 });
  // The angles go round the back of the head from above to below, passing from -3.05 to 2.95
  // across the half turn. Roots sit on an oval 4 by 11, so angle -2.7 starts near -9.6, -4.7.
  const backMane = [
    [-2.35, 40],
    [-2.7, 50],
    [-3.05, 54],
    [2.95, 52],
    [2.6, 44],
    [2.25, 34],
  ].map(([angle, length], i) =>
    strand(
      [-6 + Math.cos(angle) * 4, Math.sin(angle) * 11],
      angle,
      length * (look.icy ? 0.62 : 1),
      6.6,
      look.mane,
      ink,
      flowing(i),
    ),
  );
  const frontMane = [
    [-2.5, 24],
    [-2.95, 28],
    [2.95, 28],
    [2.55, 25],
    [2.15, 20],
  ].map(([angle, length], i) =>
    strand([-3 + Math.cos(angle) * 4, 1 + Math.sin(angle) * 11], angle, length, 5, look.fringe, ink, flowing(i + 2)),
  );
  const skin = { ink, depth: 5, shade };
  // The thickness starts at 0.84, is nearly full at t 0.15, where it is about 1.94, and ends at 0.
  const whisker = (from, angle, way) => {
    const { shape } = tube(
      trail(from, angle, 52, { ...way, phase }, 28),
      (t) => 2.1 * Math.min(1, 0.4 + t * 4) * (1 - t) ** 0.5,
    );
    return { shape, ink: look.whiskerInk, fill: ramp(look.whisker, from, [from[0], from[1] - 30]) };
  };
  return [
    ...(look.icy
      ? [shard([30, -12], -1.0, 15, 3.4, look.horn, ink)]
      : [whisker([35, -8], -0.5, { bend: -3.4, curl: 1.7, ripple: 0.5 })]),
    ...horn(look, [8, -14], 0.95, 0.42),
    ...backMane,
    {
      shape: curve(
        [
          [-8, 4],
          [6, 6],
          [18, 9],
          [28, 8],
          [35, 9],
          [33, 16],
          [21, 19],
          [4, 18],
          [-9, 12],
        ],
        true,
      ),
      ...skin,
      fill: ramp([look.light, look.belly], [0, 6], [0, 19]),
    },
    {
      shape: curve(
        [
          [0, 3, 1],
          [12, 1],
          [24, 0],
          [36, -1],
          [33, 10],
          [20, 11],
          [8, 10],
        ],
        true,
      ),
      ink,
      fill: ramp(['#4A0820', '#B3152F'], [2, 4], [32, 6]),
      // The tongue goes inside the mouth. The lower teeth have negative lengths and so rise from
      // the jaw; the skull comes later in the list and overlaps this part.
      inside: (ctx) => disc(ctx, 19, 11, 11, 5, ramp(['#FF8A9A', '#F0506A'], [0, 6], [0, 14]), -0.1),
      draw: toothRow(
        [
          [30, 9.5, 4, -7],
          [24, 10.5, 3, -4],
          [18.5, 10.8, 3, -4],
          [13, 10.4, 3, -3.4],
        ],
        ink,
      ),
    },
    {
      shape: curve(
        [
          [-12, 8],
          [-16, -3],
          [-11, -14],
          [-1, -18],
          [8, -17],
          [14, -11],
          [21, -10],
          [27, -15],
          [35, -15],
          [40, -7],
          [37, 0],
          [30, 2],
          [21, 0.5],
          [12, 2],
          [5, 8],
          [-4, 12],
        ],
        true,
      ),
      ...skin,
      fill: ramp([look.light, look.body, look.back], [0, -18], [0, 13]),
      marks(ctx, line) {
        for (const [x, y] of [
          [-9, 3],
          [-6, 7],
          [-10, -2],
          [-5, 1],
          [-1, 5],
        ])
          stroke(
            ctx,
            curve([
              [x + 2, y - 2],
              [x - 0.4, y],
              [x + 2, y + 2],
            ]),
            fade(look.seam, 0.55),
            line * 0.7,
          );
        for (let i = 0; i < 3; i++)
          stroke(
            ctx,
            curve([
              [16 + i * 3.2, -10],
              [17 + i * 3.2, -7.5],
              [16.4 + i * 3.2, -5],
            ]),
            fade(look.seam, 0.5),
            line * 0.7,
          );
      },
      draw(ctx, line) {
        // The upper teeth belong to the skull, not to the mouth, so they hang over the lower jaw:
        // the fang reaches from 0.6 down to 9.1.
        toothRow(
          [
            [33, 0.6, 4.6, 8.5],
            [26.5, 0.6, 3, 4.4],
            [21.5, 0.2, 3, 4.2],
            [16.5, 0.8, 3, 4],
          ],
          ink,
        )(ctx, line);
        disc(ctx, 30.5, -12.4, 4.4, 2, 'rgba(255,255,255,.85)', 0.1);
        disc(ctx, -3, -15, 5.5, 1.6, 'rgba(255,255,255,.75)', -0.15);
        stroke(
          ctx,
          curve([
            [37, -7],
            [33.5, -9],
            [31.4, -6],
            [34, -4],
          ]),
          ink,
          line * 1.2,
        );
        disc(ctx, -2, 6, 6, 4.5, halo([fade(look.blush, 0.55), fade(look.blush, 0)], [-2, 6], 6));
      },
    },
    ...frontMane,
    ...horn(look, [-1, -15], 1.15, 0.1),
    {
      // A part without a shape, painted after the mane and near horn so that neither can cover the
      // eye.
      draw: (ctx) =>
        eye(ctx, 9, -5.5, 7, { ink, iris: look.iris, skin: look.body, lid: 0.2, frown: 0.34, look: [0.22, 0.1] }),
    },
    lock([15, -10], -2.8, 24, 3.6, look.brow, ink, { bend: 0.5, curl: 0.9, ripple: 0.25, phase }),
    lock([12, 17], 2.4, 18, 3.6, look.brow, ink, { bend: 0.3, curl: 0.7, ripple: 0.3, phase }),
    lock([20, 18], 2.2, 18, 3.4, look.brow, ink, { bend: 0.3, curl: 0.7, ripple: 0.3, phase: phase - 0.1 }),
    ...(look.icy ? [] : [whisker([36, -1], 0.4, { bend: 3.2, curl: -1.9, ripple: 0.5 })]),
  ];
}

/** A short leg with four claws that grows out of the body; `angle` is the way it reaches. */
export function dragonLeg(look, from, angle, size, phase) {
  const strand = look.icy ? shard : lock;
  const swing = angle + 0.14 * wave(phase);
  // The step count of 18 matters: the tufts take points 8 and 12 of this arm, and the scales and
  // the shine also go by index.
  const arm = trail(from, swing + 0.4, 21 * size, { bend: -0.9, curl: 0.5 }, 18);
  const [x, y] = arm.at(-1);
  const hand = swing - 0.1;
  // A claw starts 2 units beyond the end of the arm in its own direction, scaled by `size`, so
  // that the four fan out from one palm.
  const talon = (spread, length = 9.5) =>
    lock(
      [x + Math.cos(hand + spread) * 2 * size, y + Math.sin(hand + spread) * 2 * size],
      hand + spread,
      length * size,
      2.2 * size,
      look.claw,
      look.ink,
      { bend: 0.9 },
    );
  // Widest at the shoulder, narrowest at 0.8 of the way for the wrist, and a little wider again at
  // the end for the hand.
  const limb = tube(
    arm,
    profile([
      [0, 7 * size],
      [0.3, 5.4 * size],
      [0.8, 3 * size],
      [1, 3.8 * size],
    ]),
  );
  const arcs = [7, 10, 13].flatMap((i) =>
    [-0.5, 0, 0.5].map((v) => curve([limb.at(i, v - 0.25), limb.at(i + 2, v), limb.at(i, v + 0.25)], false, 4)),
  );
  // Tufts and claws come before the limb, which hides their roots. The limb's fill begins with no
  // opacity and is solid at 0.38, so a leg painted after the body seems to grow out of its skin.
  return [
    strand(arm[12], swing + 2.5, 12 * size, 2.4 * size, look.fringe, look.ink, { bend: -0.6 }),
    strand(arm[8], swing + 2.7, 15 * size, 3 * size, look.fringe, look.ink, { bend: -0.6 }),
    talon(1.5, 7),
    talon(-0.8),
    talon(-0.2),
    talon(0.45),
    {
      shape: limb.shape,
      open: limb.from(6),
      ink: look.ink,
      depth: 3 * size,
      shade: look.shade,
      fill: ramp(
        [
          [0.12, fade(look.body, 0)],
          [0.38, look.body],
          [0.55, look.light],
          [0.78, look.body],
          [1, look.back],
        ],
        from,
        [x, y],
      ),
      marks(ctx, line) {
        strokes(ctx, arcs, fade(look.seam, 0.6), line * 0.6);
        stroke(ctx, limb.side(-0.45, 7, 15), 'rgba(255,255,255,.65)', 1.1 * size);
      },
    },
  ];
}

/** The pearl which a dragon chases, with the flames that trail behind it. */
export const pearlOnFire = ([x, y], r, phase) => [
  ...[-2.2, -2.7, 3.1, 2.6].map((angle, i) =>
    lock(
      [x + Math.cos(angle) * r * 0.5, y + Math.sin(angle) * r * 0.5],
      angle,
      r * 2.7,
      r * 0.6,
      ['#FFF3B0', '#FF9A2E', '#FF4A3A'],
      '#A32010',
      { bend: 0.5, ripple: 0.5, phase: phase * 2 - i * 0.2 },
    ),
  ),
  pearl([x, y], r),
];

/**
 * Moves points up and down but not sideways. The phase falls by 2 over the length of the list:
 * with 16 points, each lags 0.125 behind the one before. `steps` decides what a spine index means,
 * so callers that pick points by number depend on it.
 */
const undulating = (points, phase, reach, steps = 108) =>
  evenly(curve(points.map(([x, y], i) => [x, y + reach * wave(phase - (i / points.length) * 2)])), steps);

export function goldenDragon(phase, look = DRAGONS.golden) {
  const spine = undulating(
    [
      [-66, -17],
      [-64, -2],
      [-53, 9],
      [-41, 3],
      [-33, -12],
      [-19, -20],
      [-5, -12],
      [5, 5],
      [9, 21],
      [1, 34],
      [-13, 33],
      [-18, 20],
      [-10, 6],
      [4, -4],
      [17, -10],
      [27, -12],
    ],
    phase,
    2,
    150,
  );
  const body = serpent(
    spine,
    profile([
      [0, 1.6],
      [0.25, 4.4],
      [0.6, 6.6],
      [1, 6.2],
    ]),
    look,
    { lengths: 5 },
  );
  // Three short to long layers, the longest in the middle and painted last. The bend follows the
  // sign of the spread, so the side locks curl away from each other and the middle one has none.
  const tuft = [
    [-0.9, 15],
    [0.9, 15],
    [-0.45, 21],
    [0.45, 21],
    [0, 25],
  ].map(([spread, length], i) =>
    lock(spine[3], -1.75 + spread, length, 3.8, i % 2 ? look.fringe : look.mane, look.ink, {
      bend: 0.6 * spread,
      ripple: 0.6,
      phase,
    }),
  );
  // Legs listed before the body are the far ones and are partly hidden by it; those after it are
  // the near ones. Indices such as 138 count on the 150 steps above and would run past a spine of
  // the default 108. The head goes last to cover the neck's open end.
  return [
    ...pearlOnFire([56, 22], 6.5, phase),
    ...dragonLeg(look, spine[44], 2.0, 0.8, phase + 0.5),
    ...dragonLeg(look, spine[138], 0.25, 0.95, phase + 0.3),
    ...body,
    ...tuft,
    ...dragonLeg(look, spine[50], 1.2, 0.95, phase),
    ...dragonLeg(look, spine[130], 0.75, 1.1, phase),
    group(dragonHead(look, phase), [30, -14], 0.66, 0.04),
  ];
}

export function iceDragon(phase) {
  const look = DRAGONS.ice;
  // Keeps the default of 108 steps, which the leg indices 48 to 86 below are chosen for.
  const spine = undulating(
    [
      [-55, -12],
      [-58, 4],
      [-48, 18],
      [-32, 21],
      [-16, 16],
      [0, 12],
      [12, 8],
      [21, -1],
      [26, -10],
    ],
    phase,
    1.6,
  );
  const width = profile([
    [0, 1.6],
    [0.3, 4.6],
    [0.68, 10],
    [0.85, 8],
    [1, 6],
  ]);
  const wing = ([x, y], size, delay) => {
    // A wave of 1 gives a lift of 1.04 and a wave of -1 gives 0.64, so the wing shortens but does
    // not fold flat.
    const lift = 0.84 + 0.2 * wave(phase - delay);
    // Height shrinks with the lift, and high points also slide back. At size 1 and lift 0.64 the
    // tip at -10, -52 goes to about -17.5, -33.3. The corner mark must be passed on, or the tip
    // would lose it.
    const to = ([dx, dy, corner]) => [x + dx * size + dy * (1 - lift) * 0.4, y + dy * size * lift, corner];
    return fin(
      {
        root: [
          [7, 2],
          [-12, 5],
        ].map(to),
        edge: [
          [7, 2],
          [9, -16],
          [2, -34],
          [-10, -52, 1],
          [-26, -47],
          [-42, -36],
          [-50, -20],
          [-48, -4],
          [-30, 4],
          [-12, 5],
        ].map(to),
        rays: 7,
        notch: 0.2,
        bones: 1.5 * size,
        colours: ['#3B62E0', '#5FA4FF', '#A8E6FF', '#FFFFFF'],
      },
      look.ink,
      asDrawn,
      phase,
    );
  };
  // The long middle spike comes last, over the two side ones at the same root.
  const tailSpikes = [
    [0.55, 14],
    [-0.5, 14],
    [0, 20],
  ].map(([spread, length]) => shard(spine[1], -1.6 + spread, length, 3.4, look.horn, look.ink));
  // The far wing lies behind everything and trails the near one by 0.08 of phase. The near wing
  // goes over the body and the near hind leg but under the near foreleg and the head, which nods
  // by 0.03 times the wave.
  return [
    wing([17, -2], 0.86, 0.08),
    ...tailSpikes,
    ...dragonLeg(look, spine[48], 2.3, 0.9, phase + 0.5),
    ...dragonLeg(look, spine[86], 0.5, 1, phase + 0.3),
    ...serpent(spine, width, look, { crestHeight: 0.75 }),
    ...dragonLeg(look, spine[54], 2.1, 1.1, phase),
    wing([1, 4], 1, 0),
    ...dragonLeg(look, spine[80], 0.8, 1.2, phase),
    group(dragonHead(look, phase), [26, -14], 0.76, 0.06 + 0.03 * wave(phase)),
  ];
}
