// Things that swim: a body of wood, tin or cloth between the fins of a fish, with a face of its own.

import { area, disc, group, halo, outline, ramp, shine, stroke, strokes } from '../base/figure.mjs';
import { clamp, lerp, TAU, wave } from '../base/numbers.mjs';
import { curve, round, turned } from '../base/points.mjs';
import { coin, eye, GOLD, gem, goldPart, jaws, lock, MOUTHS, sparkle } from './details.mjs';
import { fin, paddle, swimming } from './fish.mjs';

/** The fins and the gait that all of them share. */
function gait(phase, { colours, ink, tip = '#FFC93C', sway = 6 }) {
  // One bend is computed here and handed to each fin that finOf makes, so tail, fans and paddle of
  // one fish move in step. The part is spread after tip and tipColour, so a part that brings its
  // own values for these wins over the shared ones.
  const bend = swimming(phase, sway);
  return { bend, finOf: (part) => fin({ colours, tip: 0.16, tipColour: tip, ...part }, ink, bend, phase) };
}

/**
 * x is where the tail joins the body and h is half its height. The edge starts and ends on the two
 * root points, so root and edge close without a gap. For tailAt(-28, 21) the tips lie at (-57,
 * -21) and (-57, 21), with the notch between them at (-50, 0).
 */
const tailAt = (x, h) => ({
  root: [
    [x, -h * 0.3],
    [x, h * 0.3],
  ],
  edge: [
    [x, -h * 0.3],
    [x - 13, -h * 0.8],
    [x - 29, -h],
    [x - 22, 0],
    [x - 29, h],
    [x - 13, h * 0.8],
    [x, h * 0.3],
  ],
  rays: 9,
});
/**
 * x and y mark the front end of the root, and w runs backwards from it, towards smaller x. Canvas
 * y grows downwards, so y - h lies above. fanAbove(4, -30, 20, 13) has its root from x 4 to -16,
 * its upper edge at y -43 and a rear corner that trails to x -22.
 */
const fanAbove = (x, y, w, h) => ({
  root: [
    [x, y],
    [x - w, y],
  ],
  edge: [
    [x, y],
    [x - w * 0.2, y - h],
    [x - w * 0.8, y - h],
    [x - w * 1.3, y - h * 0.5],
    [x - w, y],
  ],
  rays: 7,
  flow: 1,
});
/**
 * The counterpart of fanAbove, with h added to y so that it hangs down. For fanBelow(2, 31, 16,
 * 13) the root runs from x 2 to -14, the lower edge lies at y 44 and the rear corner trails to x
 * -17.2.
 */
const fanBelow = (x, y, w, h) => ({
  root: [
    [x, y],
    [x - w, y],
  ],
  edge: [
    [x, y],
    [x - w * 0.3, y + h],
    [x - w, y + h],
    [x - w * 1.2, y + h * 0.4],
    [x - w, y],
  ],
  rays: 5,
});

/**
 * The halo shares the centre and the radius of the disc, and its last colour is the same red at
 * zero alpha, so the cheek fades out instead of turning grey towards its rim.
 */
const blush = (ctx, x, y, r) =>
  disc(ctx, x, y, r, r * 0.66, halo(['rgba(255,90,100,.75)', 'rgba(255,90,100,0)'], [x, y], r));

/** A black bomb with a burning fuse and a grim grin. */
export function bombFish(phase) {
  const { finOf } = gait(phase, { colours: ['#B3142F', '#F5503A', '#FFB45C'], ink: '#5A0A1E', sway: 5 });
  const ink = '#12102E';
  // Just the last point moves with the phase, so the fuse sways at its tip while its foot stays in
  // the neck of the bomb.
  const fuse = curve([
    [4, -33],
    [10, -44],
    [22, -44],
    [26, -38 + wave(phase)],
  ]);
  // The burning end is read from the finished curve and not written down again, so the spark and
  // its outline follow the tip when the fuse sways or its points are changed.
  const [fx, fy] = fuse.at(-1);
  const spark = 0.7 + 0.3 * wave(phase * 3);
  return [
    finOf(tailAt(-28, 21)),
    finOf(fanBelow(2, 31, 16, 13)),
    {
      shape: curve(
        [
          [-8, -30, 1],
          [-7, -38, 1],
          [14, -38, 1],
          [15, -29, 1],
        ],
        true,
        4,
      ),
      ink,
      fill: ramp(['#8F9CC8', '#3C4678'], [-8, -38], [15, -30]),
    },
    {
      outlines: [fuse, round(fx, fy, 8)],
      // The wide dark stroke has to come before the narrower light one, since what sticks out of
      // it on both sides is the edge of the fuse. The glow, the star and the white core come last
      // and cover the end of the cord.
      draw(ctx, line) {
        stroke(ctx, fuse, '#5A2210', line * 3.4);
        stroke(ctx, fuse, '#E8B070', line * 1.8);
        shine(ctx, [fx, fy], 22 * spark, '#FFB52E', 1);
        sparkle(ctx, fx, fy, 11 * spark, '#FFE27A');
        disc(ctx, fx, fy, 4, 4, '#FFFFFF');
      },
    },
    {
      shape: round(3, 0, 34),
      ink,
      depth: 12,
      shade: '#6A5CB8',
      fill: halo(['#8E9AD8', '#4A5494', '#262C5E', '#151838'], [-8, -12], 48),
      // The dark stroke is 1 + line wider than the red one and so leaves a thin border on both
      // sides of the band.
      marks(ctx, line) {
        const band = curve([
          [-30, 8],
          [-6, 19],
          [20, 18],
          [37, 6],
        ]);
        stroke(ctx, band, '#12102E', 9 + line);
        stroke(ctx, band, '#F23D45', 8);
        // i takes the values 0, 2, 4, 6 and 8, which cuts the point pairs starting at 1, 5, 9, 13
        // and 17 out of the band. Each pair is one short piece, so yellow dashes stand apart on
        // the red. Their places depend on how many points curve returns, so a change to its steps
        // moves them.
        for (let i = 0; i < 9; i += 2) stroke(ctx, band.slice(i * 2 + 1, i * 2 + 3), '#FFD24A', 8);
      },
      // jaws returns a drawing function, which is called at once with ctx and line. The eyes
      // follow, with opposite signs for frown so that the two tilt towards each other, and the
      // front one is a little smaller.
      draw(ctx, line) {
        disc(ctx, -10, -20, 9, 4, 'rgba(255,255,255,.8)', -0.6);
        jaws(
          {
            upper: [
              [32, 6],
              [25, 9],
              [15, 8],
              [8, 2],
            ],
            lower: [
              [32, 6],
              [28, 15],
              [16, 16],
              [8, 2],
            ],
            teeth: 6,
            size: 3,
          },
          ink,
        )(ctx, line);
        eye(ctx, 27, -7, 6.4, { ink, iris: '#FF5A2E', skin: '#3A4380', lid: 0.3, frown: -0.35 });
        eye(ctx, 10, -8, 7.6, { ink, iris: '#FF5A2E', skin: '#3A4380', lid: 0.3, frown: 0.35 });
      },
    },
    finOf({ ...paddle([-10, 10], 2.7, 18, 8), rays: 5, flap: 0.5 }),
  ];
}

/** A box without its corners. */
const slabOf = (x, y, width, height, r) => [
  [x + r, y],
  [x + width - r, y],
  [x + width, y + r],
  [x + width, y + height - r],
  [x + width - r, y + height],
  [x + r, y + height],
  [x, y + height - r],
  [x, y + r],
];

/** A phone between two fins, ringing. */
export function phoneFish(phase) {
  const { finOf } = gait(phase, { colours: ['#E0417E', '#FF8AB0', '#FFE0EA'], ink: '#7A1446', sway: 4 });
  const ink = '#0E2A6A';
  const lean = 0.06 * wave(phase * 2);
  // Both slabs and the glint on the glass turn about the same origin, so they lean as one piece.
  // The face is drawn at fixed coordinates, which fits the screen as long as the lean stays small.
  const to = (points) => turned(points, [0, 0], lean);
  // The corner points are turned first and rounded afterwards. slabOf(-26, -43, 52, 84, 9) gives a
  // box from y -43 to 41 whose top side runs from x -17 to 17, which leaves 9 units at both ends
  // for the corner. That cut must stay below half of the shorter side, or the points cross.
  const slab = (...place) => curve(to(slabOf(...place)), true, 4);
  // Runs from 0 up to 1 twice while the phase goes from 0 to 1, which gives two rings of the phone
  // in that span.
  const ring = (phase * 2) % 1;
  return [
    {
      draw(ctx) {
        // Two waves run half a cycle apart, so one is well under way when the other starts. With
        // ring at 0.75 the first has t 0.75, alpha 0.25 and radius 36.5, the second t 0.25, alpha
        // 0.75 and radius 29.5. A wave has faded to nothing by the time t falls back to 0, so it
        // isn't seen to shrink.
        for (const part of [0, 0.5]) {
          const t = (ring + part) % 1;
          ctx.globalAlpha = 1 - t;
          for (const side of [-1, 1]) {
            ctx.beginPath();
            // Adding Math.PI turns the same arc of 1.2 radians to the other side and does not
            // mirror it. The right arc therefore reaches further up, the left one further down.
            ctx.arc(side * 12, -12, 26 + t * 14, side > 0 ? -0.7 : Math.PI - 0.7, side > 0 ? 0.5 : Math.PI + 0.5);
            ctx.strokeStyle = '#BFF4FF';
            ctx.lineWidth = 2.6;
            ctx.stroke();
          }
        }
        // The context keeps its alpha between calls, so without this line whatever is drawn next
        // would be as faint as the last wave.
        ctx.globalAlpha = 1;
      },
    },
    finOf(tailAt(-23, 20)),
    finOf(fanBelow(10, 38, 18, 11)),
    {
      shape: slab(-26, -43, 52, 84, 9),
      ink,
      depth: 7,
      shade: '#8E9BE8',
      fill: ramp(['#DCF4FF', '#7FC8FF', '#2F78E0'], [-26, -42], [26, 42]),
    },
    {
      shape: slab(-21, -36, 42, 64, 5),
      ink,
      fill: ramp(['#FFF7C8', '#FFD24A', '#FF9A2E'], [0, -36], [0, 28]),
      marks: (ctx) => disc(ctx, 0, -6, 26, 26, halo(['rgba(255,255,255,.9)', 'rgba(255,255,255,0)'], [0, -6], 26)),
      draw(ctx, line) {
        // The button sits below the screen, which ends at y 28, in the strip of casing that runs
        // on to y 41.
        disc(ctx, 0, 34.6, 3.6, 3.6, ink);
        disc(ctx, 0, 34.6, 2.4, 2.4, '#DDF6FF');
        for (const x of [-14, 14]) blush(ctx, x, 8, 6);
        eye(ctx, -9, -9, 8, { ink: '#7A3B00', iris: '#2E8BFF', skin: '#FFD24A' });
        eye(ctx, 9, -9, 8, { ink: '#7A3B00', iris: '#2E8BFF', skin: '#FFD24A' });
        MOUTHS.laugh(ctx, [6, 6], 7, { ink: '#7A3B00' }, line);
        stroke(
          ctx,
          to([
            [-21, -20],
            [-8, -36],
          ]),
          'rgba(255,255,255,.6)',
          3.4,
        );
      },
    },
    finOf({ ...paddle([-22, 14], 2.7, 17, 8), rays: 5, flap: 0.5 }),
  ];
}

/** A little galleon that learnt to swim. */
export function boatFish(phase) {
  const wood = { ink: '#4A1E10', shade: '#C07A60' };
  const { finOf } = gait(phase, { colours: ['#12A5B8', '#35D6C8', '#B8FFF0'], ink: '#0B4A66', sway: 5 });
  const rock = 0.03 * wave(phase);
  // Hull, masts, sails, planks and rail go through this one turn about [0, 10], a point within the
  // hull. A part that should rock with the ship has to pass through it before it is drawn.
  const to = (points) => turned(points, [0, 10], rock);
  // x and y are the top of the sail at its mast. puff is added to the two points on the right
  // alone, so the cloth swells forward while its corners stay tied. A third value of 1 marks a
  // point as a corner for curve.
  const sail = (x, y, w, h, puff) => ({
    shape: curve(
      to([
        [x, y, 1],
        [x + w * 0.55 + puff, y + h * 0.3],
        [x + w * 0.6 + puff, y + h * 0.7],
        [x, y + h, 1],
        [x - w * 0.34, y + h * 0.94, 1],
        [x - w * 0.2, y + h * 0.5],
        [x - w * 0.34, y + h * 0.08, 1],
      ]),
      true,
    ),
    ink: '#7A2A10',
    depth: 5,
    shade: '#F0A0A0',
    fill: ramp(['#FFFFFF', '#FFF0D8', '#F4C8A0'], [x - w * 0.3, y], [x + w * 0.6, y + h]),
  });
  // y is the top and y + h the foot, which is a little wider. Both masts end at y 6, below the
  // deck line at about -1, so their feet are hidden by the hull that comes later in the list.
  const mast = (x, y, h) => ({
    shape: to([
      [x - 1.4, y],
      [x + 1.4, y],
      [x + 1.8, y + h],
      [x - 1.8, y + h],
    ]),
    ink: wood.ink,
    fill: ramp(['#F2B070', '#A85A28'], [x - 2, 0], [x + 2, 0]),
  });
  // The shift of 0.2 keeps the sails out of step with the rocking, which uses the plain phase.
  const puff = 2 * wave(phase + 0.2);
  return [
    finOf(tailAt(-46, 17)),
    finOf(fanBelow(6, 26, 22, 13)),
    mast(-16, -44, 50),
    mast(12, -50, 56),
    lock([12, -48], Math.PI - 0.1, 17, 3.4, ['#FF5A48', '#C81F35'], '#6E0A24', { ripple: 0.8, phase }),
    sail(-16, -38, 26, 32, puff),
    sail(12, -44, 32, 38, puff),
    {
      shape: curve(
        to([
          [-50, -12, 1],
          [-36, -9],
          [-32, -1, 1],
          [20, -1],
          [34, -8],
          [56, -13, 1],
          [50, 6],
          [36, 23],
          [6, 28],
          [-26, 26],
          [-42, 14],
        ]),
        true,
      ),
      ...wood,
      depth: 8,
      fill: ramp(['#F0A85C', '#C4682A', '#8E3F1A'], [0, -8], [0, 28]),
      // The planks run from x -56 to 60 while the hull spans -50 to 56, so no gap opens at bow or
      // stern.
      inside(ctx, line) {
        for (const y of [8, 17])
          stroke(
            ctx,
            to([
              [-56, y],
              [60, y - 2],
            ]),
            'rgba(90,34,16,.6)',
            line * 0.8,
          );
      },
      // The rail is one curve stroked twice, 5 wide in dark and then 3 wide in gold, which leaves
      // an edge of 1 on both sides. The two lists of points must stay the same, or the gold slips
      // off its border.
      draw(ctx, line) {
        stroke(
          ctx,
          curve(
            to([
              [-50, -11],
              [-33, 1],
              [18, 1.6],
              [36, -5],
              [56, -11],
            ]),
          ),
          GOLD.ink,
          5,
        );
        stroke(
          ctx,
          curve(
            to([
              [-50, -11],
              [-33, 1],
              [18, 1.6],
              [36, -5],
              [56, -11],
            ]),
          ),
          '#FFD24A',
          3,
        );
        for (const x of [-28, -14, 0]) {
          disc(ctx, x, 12, 5, 5, GOLD.ink);
          disc(ctx, x, 12, 3.8, 3.8, '#7FE4FF');
        }
        blush(ctx, 20, 16, 6);
        MOUTHS.laugh(ctx, [45, 9], 6, { ink: wood.ink }, line);
        eye(ctx, 26, 6, 9, { ink: wood.ink, iris: '#12A5B8', skin: '#C4682A' });
      },
    },
    finOf({ ...paddle([-4, 22], 2.6, 20, 8), rays: 6, flap: 0.45 }),
  ];
}

/**
 * Pairs of u and v on a face that spans -1 to 1 both ways, in a diagonal of three for the side of
 * the die.
 */
const PIPS = [
  [-0.5, -0.5],
  [0, 0],
  [0.5, 0.5],
];

/** A die with fins; it rolls a little as it swims. */
export function diceFish(phase) {
  const { finOf } = gait(phase, { colours: ['#2463D8', '#57B0FA', '#D0F0FF'], ink: '#0A2C78', sway: 6 });
  const ink = '#7D1039';
  // Maps u and v, from -1 to 1 across the front, to the canvas. The middle lands on (-8, 4), and
  // with the wave at 0 the corners are (-35.5, -20), (18.5, -20), (19.5, 28) and (-34.5, 28). The
  // last term moves left and right ends in opposite directions, which is the roll.
  const at = (u, v) => [-8 + u * 27 + v * 0.5, 4 + v * 24 + u * 1.5 * wave(phase)];
  // The side starts from the two right corners of the front and pushes them 15 to the right and 13
  // or 14 up for its far edge. Since they come from at, the side follows the roll.
  const side = [at(1, -1), [at(1, -1)[0] + 15, at(1, -1)[1] - 13], [at(1, 1)[0] + 15, at(1, 1)[1] - 14], at(1, 1)];
  // Takes its far right corner from side[1] and the other edges from at, so the three faces meet
  // without a gap at any phase.
  const top = [at(-1, -1), [at(-1, -1)[0] + 15, at(-1, -1)[1] - 13], side[1], at(1, -1)];
  // Replaces each corner by points at 12% and 88% of the edges, which curve then rounds off. The
  // edge from (-35.5, -20) to (18.5, -20) keeps the stretch from x -29.02 to 12.02. The wrap at 4
  // and the gradient from points[0] to points[2] need exactly four points, given in order around
  // the face.
  const face = (points, tones, extra) => ({
    shape: curve(
      points.flatMap(([x, y], i) => {
        const [nx, ny] = points[(i + 1) % 4];
        return [
          [lerp(x, nx, 0.12), lerp(y, ny, 0.12)],
          [lerp(x, nx, 0.88), lerp(y, ny, 0.88)],
        ];
      }),
      true,
      3,
    ),
    ink,
    fill: ramp(tones, points[0], points[2]),
    ...extra,
  });
  // The bright disc has 80% of the size and sits a little down and to the left, so a dark crescent
  // is left at the upper right and the pip looks sunk in. Different radii flatten it for the top
  // and the side.
  const pip = (ctx, x, y, rx, ry) => {
    disc(ctx, x, y, rx, ry, '#A80E34');
    disc(ctx, x - rx * 0.15, y + ry * 0.15, rx * 0.8, ry * 0.8, '#FF4A5C');
  };
  return [
    finOf(tailAt(-32, 20)),
    finOf(fanAbove(4, -30, 20, 13)),
    finOf(fanBelow(0, 27, 18, 13)),
    face(top, ['#FFFFFF', '#FFF4F0'], { marks: (ctx) => pip(ctx, 0, -26.5, 5, 2.8) }),
    face(side, ['#FFE0E0', '#E8A0B0'], {
      marks(ctx) {
        // Subtracting u * 7 from y lets the row climb to the right as the side does. The three
        // pips land at (22.5, -11.5), (26, -3) and (29.5, 5.5).
        for (const [u, v] of PIPS) pip(ctx, 26 + u * 7, -3 + v * 24 - u * 7, 2.8, 4.4);
      },
    }),
    face([at(-1, -1), at(1, -1), at(1, 1), at(-1, 1)], ['#FFFFFF', '#FFF0EC', '#FFD0D0'], {
      depth: 5,
      shade: '#F0A0B8',
      draw(ctx, line) {
        for (const [u, v] of [
          [-0.66, -0.66],
          [-0.66, 0.66],
          [0.7, 0.7],
        ])
          pip(ctx, ...at(u, v), 4.2, 4.2);
        blush(ctx, ...at(-0.3, 0.34), 5);
        MOUTHS.laugh(ctx, at(0.55, 0.3), 6, { ink }, line);
        eye(ctx, ...at(-0.2, -0.24), 8.4, { ink, iris: '#2E8BFF', skin: '#FFF0EC' });
        eye(ctx, ...at(0.52, -0.28), 7.6, { ink, iris: '#2E8BFF', skin: '#FFF0EC' });
      },
    }),
    finOf({ ...paddle([-18, 14], 2.7, 18, 8), rays: 5, flap: 0.5 }),
  ];
}

/** A little gambling machine with a lever; it has a window for each of its reels. */
export function slotFish(phase, reels) {
  const { finOf } = gait(phase, { colours: ['#6A2BD0', '#B07AFF', '#EBD8FF'], ink: '#34107A', sway: 5 });
  const ink = '#6E0A24';
  // w is half the width of the box. A reel adds 8.5 to it, so 17 to the whole, which is just the
  // pitch between windows, and the margins stay the same for any number. Three reels give a w of
  // 35.5.
  const [pitch, w] = [17, 10 + reels * 8.5];
  const slab = (...place) => curve(slabOf(...place), true, 4);
  const pull = 3 * wave(phase);
  // The foot and the elbow stay put and the upper end alone follows pull. The knob and its outline
  // add the same pull, 3 units higher, so they stay on the end of the rod.
  const lever = [
    [w - 2, 8],
    [w + 10, 4],
    [w + 11, -20 + pull],
  ];
  // Tail, lever and paddle are placed from w, so they move outwards as reels are added. With three
  // reels the tail starts at x -33.5, two units inside the left wall.
  return [
    finOf(tailAt(2 - w, 20)),
    finOf(fanBelow(4, 30, 18, 12)),
    {
      outlines: [lever, round(w + 11, -23 + pull, 7)],
      draw(ctx, line) {
        stroke(ctx, lever, GOLD.ink, 5 + line);
        stroke(ctx, lever, '#FFD24A', 4);
        disc(ctx, w + 11, -23 + pull, 6.6, 6.6, ink);
        disc(ctx, w + 11, -23 + pull, 5.4, 5.4, halo(['#FFC0B0', '#FF4A5C', '#C81F35'], [w + 9, -25 + pull], 8));
      },
    },
    {
      shape: slab(-w, -32, 2 * w, 64, 11),
      ink,
      depth: 9,
      shade: '#C050A0',
      fill: ramp(['#FF9A80', '#F2434A', '#B01434'], [-w, -30], [w, 30]),
      marks(ctx) {
        // The loop includes both ends, so three reels light 10 lamps, spread evenly from x -28.5
        // to 28.5 in alternating colours. reels must be at least 1, because 0 would turn the
        // division by lamps into 0 / 0.
        const lamps = reels * 3;
        for (let i = 0; i <= lamps; i++) {
          disc(ctx, -w + 7 + (i / lamps) * (2 * w - 14), -27, 2, 2, i % 2 ? '#FFF6BE' : '#FFB02E');
        }
      },
      draw(ctx, line) {
        // The dark slab comes first and the gold one is set in by 1.2 on all sides, so the rest of
        // it shows as a frame.
        area(ctx, slab(5 - w, 0, 2 * w - 10, 25, 5), GOLD.ink);
        area(ctx, slab(6.2 - w, 1.2, 2 * w - 12.4, 22.6, 4), ramp(['#FFF6BE', '#FFC93C', '#E58A00'], [0, 0], [0, 24]));
        for (let i = 0; i < reels; i++) {
          // Centres the row on 0 for odd and even counts: three reels stand at -17, 0 and 17, two
          // at -8.5 and 8.5. The windows are 14 wide, which leaves 3 between neighbours.
          const x = (i - (reels - 1) / 2) * pitch;
          area(ctx, slab(x - 7, 3.4, 14, 18, 2), ramp(['#C9AE62', '#FFFFFF', '#FFFFFF', '#C9AE62'], [0, 3], [0, 22]));
          const seven = [
            [x - 3.6, 7.4],
            [x + 3.6, 7.4],
            [x - 0.8, 18],
          ];
          stroke(ctx, seven, '#C81F35', 3);
        }
        for (const side of [-1, 1]) blush(ctx, side * (w - 8), -7, 5);
        MOUTHS.laugh(ctx, [2, -7], 5, { ink }, line);
        for (const side of [-1, 1]) eye(ctx, 2 + side * 10, -14, 8, { ink, iris: '#2E8BFF', skin: '#F2434A' });
      },
    },
    finOf({ ...paddle([-w + 6, 14], 2.7, 18, 8), rays: 5, flap: 0.5 }),
  ];
}

/** A red bag of luck, tied with gold. */
export function bagFish(phase) {
  const { finOf } = gait(phase, { colours: ['#F09A10', '#FFD23A', '#FFF6BE'], ink: GOLD.ink, tip: '#FF5A48', sway: 5 });
  const ink = '#6E0A24';
  // The bag breathes sideways alone: x is stretched about 3, the middle of the knot, and y is left
  // as it is. At a value of 1.03 the point at x 38 moves to 39.05.
  const full = 1 + 0.03 * wave(phase);
  const body = [
    [-8, -20],
    [-28, -8],
    [-33, 14],
    [-22, 30],
    [6, 34],
    [30, 28],
    [38, 12],
    [31, -8],
    [14, -20],
  ].map(([x, y]) => [3 + (x - 3) * full, y]);
  return [
    finOf(tailAt(-28, 20)),
    finOf(fanBelow(4, 32, 16, 11)),
    {
      shape: curve(
        [
          [-6, -20],
          [-17, -37],
          [-8, -35],
          [0, -41],
          [7, -35],
          [18, -38],
          [12, -20],
        ],
        true,
      ),
      ink,
      depth: 4,
      shade: '#E0507A',
      fill: ramp(['#FF9A86', '#E8324F'], [-10, -38], [10, -20]),
    },
    {
      shape: curve(body, true),
      ink,
      depth: 10,
      shade: '#C050A0',
      fill: halo(['#FF9A80', '#FF5448', '#E0283F', '#B01434'], [-8, -2], 50),
      marks(ctx, line) {
        const [x, y] = [-5, 8];
        disc(ctx, x, y, 12 + line * 0.5, 12 + line * 0.5, GOLD.ink);
        disc(ctx, x, y, 12, 12, ramp(['#FFF6BE', '#FFC93C', '#E58A00'], [x - 9, y - 9], [x + 9, y + 9]));
        coin(ctx, x, y, 8.6, line, { angle: 0.2 * wave(phase) });
      },
      draw(ctx, line) {
        disc(ctx, -17, -4, 3.4, 7, 'rgba(255,255,255,.6)', 0.7);
        blush(ctx, 21, 15, 6);
        MOUTHS.pout(ctx, [36, 11], 4, { ink, lips: '#FFB09A' }, line);
        eye(ctx, 20, 3, 9, { ink, iris: '#B4561C', skin: '#FF5448' });
      },
    },
    {
      // The cord crosses y -20, where the neck ends and the bag begins, and hides the seam. It is
      // a part of its own at this place in the list because it belongs over both of them.
      draw(ctx, line) {
        const cord = curve([
          [-9, -21],
          [3, -17.5],
          [15, -21],
        ]);
        stroke(ctx, cord, GOLD.ink, 6.4 + line * 0.6);
        stroke(ctx, cord, '#FFD24A', 5);
        // side mirrors the loop about x 3, the same middle from which the bag swells, so the bow
        // stays centred on it.
        for (const side of [-1, 1]) {
          const loop = curve(
            [
              [3, -18],
              [3 + side * 11, -26],
              [3 + side * 16, -19],
              [3 + side * 9, -14],
            ],
            true,
          );
          // The first point is added again at the end so that the stroke comes back to its start
          // and leaves no opening in the loop.
          stroke(ctx, [...loop, loop[0]], GOLD.ink, 4.4);
          stroke(ctx, [...loop, loop[0]], '#FFD24A', 2.6);
        }
      },
    },
    finOf({ ...paddle([10, 24], 2.9, 16, 7), rays: 5, flap: 0.45 }),
  ];
}

/** A pearl with the stars of the dragon in it, carried by flames. */
export function dragonBall(phase) {
  // Fire clings to the ball and streams back and up from it.
  const flames = Array.from({ length: 12 }, (_, i) => {
    // The roots spread over 5 radians around the ball but the directions in the next line over
    // just 2.4, both about -2.5, which points up and to the left. So the flames leave the ball all
    // round and sweep together behind it.
    const from = -2.5 + (i / 11 - 0.5) * 5;
    const way = -2.5 + (i / 11 - 0.5) * 2.4;
    // Longest in the middle of the fan: about 47.7 for the sixth flame and 25 for the first and
    // last, before the flicker of 3 is added.
    const long = 40 * (1 - Math.abs(i / 11 - 0.5) * 1.25) + 10 + 3 * wave(phase * 2 + i * 0.3);
    // The roots lie 27 from the centre (0, 6) while the ball has a radius of 34, so their blunt
    // ends are hidden under it.
    const root = [Math.cos(from) * 27, 6 + Math.sin(from) * 27];
    // The two halves of the fan curl in opposite directions. With an even number of flames none
    // sits exactly in the middle, where the sign would be 0 and the flame would stay straight. The
    // step of 0.15 in phase lets the flicker run along the fan.
    return lock(root, way, long, 9.5, ['#FFF6C4', '#FFB02E', '#FF4A2A'], '#A32010', {
      bend: 0.7 * Math.sign(from + 2.5),
      ripple: 0.5,
      phase: phase * 2 - i * 0.15,
    });
  });
  // Ten points at equal angles, the even ones at r and the odd ones at 0.46 of it, beginning with
  // a tip straight up. A star with r 8 has its inner corners 3.68 from the centre.
  const star = (x, y, r) =>
    Array.from({ length: 10 }, (_, i) => [
      x + Math.sin((i / 10) * TAU) * (i % 2 ? r * 0.46 : r),
      y - Math.cos((i / 10) * TAU) * (i % 2 ? r * 0.46 : r),
    ]);
  return [
    ...flames,
    {
      shape: round(0, 6, 34),
      ink: '#8A3A00',
      depth: 14,
      shade: '#FF8A4A',
      fill: halo(['#FFFDE8', '#FFE06A', '#FFAA1E', '#F07A0A'], [-10, -6], 50),
      marks(ctx, line) {
        for (const [x, y, r] of [
          [0, -8, 8],
          [-13, 6, 7],
          [13, 6, 7],
          [0, 19, 8],
        ]) {
          // The star turns about its own centre, so it stays in its place in the ball. The shift
          // by x lets the left, middle and right stars rock one after the other.
          const turn = turned(star(x, y, r), [x, y], 0.2 * wave(phase + x * 0.02));
          area(ctx, turn, '#F2334A');
          outline(ctx, turn, '#8A1028', line * 0.7);
        }
      },
      draw(ctx) {
        disc(ctx, -13, -11, 10, 6, 'rgba(255,255,255,.9)', -0.7);
        disc(ctx, 16, 24, 8, 3, 'rgba(255,255,220,.5)', -0.7);
      },
    },
  ];
}

/** A seal on its way with something dear on its back. */
export function seal(phase, cargo) {
  const ink = '#24365C';
  const skin = ['#E4F0FC', '#9FB8DC', '#5F7AAE'];
  const beat = wave(phase);
  // Bends the seal from x 10 backwards. The swing grows with the distance, to about 3.7 at x -46,
  // and lags by up to 0.35 of a cycle there, so a wave runs to the tail. From x 10 forwards y is
  // unchanged. The third value is passed on so that a corner mark is not lost.
  const body = (points) =>
    points.map(([x, y, corner]) => [x, y + 4 * Math.max(0, (10 - x) / 60) * wave(phase - (10 - x) / 160), corner]);
  // The gradient runs from the pivot to points[3], so a flipper needs at least four points, with
  // the fourth near its tip.
  const flipper = (points, pivot, angle) => ({
    shape: curve(turned(points, pivot, angle), true),
    ink,
    depth: 3,
    shade: '#8E9BE8',
    fill: ramp(skin, pivot, points[3]),
  });
  // The tail flippers go through body before they turn, so they stay on the moving tail, and their
  // opposite angles open and close them. cargo is called with the phase and a spot on the back
  // that bobs with the beat. It must return an array of parts, and these come before the body,
  // which covers their lower edge.
  return [
    flipper(
      body([
        [-40, 2],
        [-52, -8],
        [-64, -9],
        [-56, 2],
        [-46, 7],
      ]),
      [-42, 4],
      0.2 * beat,
    ),
    flipper(
      body([
        [-40, 4],
        [-50, 12],
        [-62, 18],
        [-54, 7],
        [-44, 1],
      ]),
      [-42, 4],
      -0.2 * beat,
    ),
    flipper(
      [
        [12, 14],
        [10, 26],
        [-2, 36],
        [-4, 28],
        [2, 14],
      ],
      [8, 14],
      0.3 * beat + 0.1,
    ),
    ...cargo(phase, [-8, -13 + beat * 0.6]),
    {
      shape: curve(
        body([
          [-46, 3],
          [-30, -8],
          [-8, -15],
          [12, -16],
          [24, -24],
          [40, -26],
          [52, -16],
          [53, -4],
          [42, 6],
          [28, 14],
          [2, 20],
          [-26, 15],
        ]),
        true,
      ),
      ink,
      depth: 8,
      shade: '#9FA0E8',
      fill: ramp(skin, [0, -26], [0, 22]),
      // The belly uses the same bend as the outline and so keeps to the underside as the tail
      // swings.
      inside(ctx) {
        const belly = body([
          [-46, 6],
          [-10, 10],
          [26, 6],
          [44, 2],
          [50, 8],
          [20, 24],
          [-20, 22],
        ]);
        area(ctx, curve(belly, true), 'rgba(255,255,255,.55)');
      },
      marks(ctx) {
        for (const [x, y, r] of [
          [-28, -2, 2.4],
          [-20, -6, 1.8],
          [-14, 0, 2],
          [-34, 4, 1.6],
        ])
          disc(ctx, x, y, r, r * 0.8, 'rgba(70,90,140,.4)');
      },
      // The face can use fixed coordinates because it lies wholly to the right of x 10, where body
      // moves nothing. Features placed further back would drift off the skin unless they are bent
      // too.
      draw(ctx, line) {
        disc(ctx, 33, -22, 6, 2, 'rgba(255,255,255,.85)', -0.1);
        blush(ctx, 38, -4, 5.5);
        disc(ctx, 50.6, -12, 4.6, 3.6, ink);
        disc(ctx, 49.4, -13.2, 1.6, 0.9, '#FFFFFF');
        stroke(
          ctx,
          curve([
            [50, -9],
            [47, -4],
            [42, -5],
          ]),
          ink,
          line * 1.1,
        );
        // The whiskers start 2 apart and end 4.8 apart, because y counts 2.4 times at the far end.
        // That makes them fan out.
        strokes(
          ctx,
          [-1, 1, 3].map((y) => [
            [46, -6 + y],
            [57, -8 + y * 2.4],
          ]),
          'rgba(36,54,92,.6)',
          line * 0.5,
        );
        eye(ctx, 39, -14, 6.6, { ink, iris: '#3A2A5E', skin: '#9FB8DC', look: [0.2, 0.06] });
      },
    },
    flipper(
      [
        [20, 10],
        [20, 24],
        [8, 36],
        [3, 33],
        [8, 20],
        [8, 9],
      ],
      [14, 10],
      -0.35 * beat,
    ),
  ];
}

/** A small treasure chest, closed, for a back that carries it. */
export const boxCargo = (phase, [x, y]) => [
  group(
    [
      {
        shape: curve(
          [
            [-16, -6, 1],
            [-15, -17],
            [0, -21],
            [15, -17],
            [16, -6, 1],
          ],
          true,
        ),
        ink: '#5A2210',
        depth: 4,
        shade: '#C07A60',
        fill: ramp(['#F2A24E', '#A8501F'], [0, -21], [0, -6]),
      },
      {
        shape: [
          [-16, -6],
          [16, -6],
          [14, 8],
          [-14, 8],
        ],
        ink: '#5A2210',
        depth: 4,
        shade: '#C07A60',
        fill: ramp(['#E08A3E', '#96441C'], [0, -6], [0, 8]),
      },
      goldPart(
        [
          [-17, -8],
          [17, -8],
          [17, -4],
          [-17, -4],
        ],
        [0, -8],
        [0, -3],
      ),
      goldPart(
        [
          [-4, -11],
          [4, -11],
          [4, 0],
          [0, 3],
          [-4, 0],
        ],
        [-4, -10],
        [4, 2],
      ),
      { draw: (ctx, line) => gem(ctx, 0, -5, 2, '#2E8BFF', line) },
    ],
    [x, y],
    1,
    -0.06 + 0.04 * wave(phase),
  ),
];

/** A rolled map with its red cross showing. */
export const mapCargo = (phase, [x, y]) => [
  group(
    [
      {
        shape: curve(
          [
            [-19, -14, 1],
            [0, -17],
            [19, -13, 1],
            [20, 4, 1],
            [0, 1],
            [-18, 4, 1],
          ],
          true,
        ),
        ink: '#7A4A20',
        depth: 3,
        shade: '#E8B070',
        fill: ramp(['#FFFBEA', '#F4D8A0'], [-18, -14], [18, 4]),
        draw(ctx) {
          // strokes takes a list of lines, which is why this single curve stands in an array of
          // its own. The trail ends at (5, -9), just short of the cross around (10.5, -7.5).
          strokes(
            ctx,
            [
              curve([
                [-13, -2],
                [-7, -9],
                [0, -5],
                [5, -9],
              ]),
            ],
            '#B0703A',
            1.6,
          );
          strokes(
            ctx,
            [
              [
                [7, -11],
                [14, -4],
              ],
              [
                [14, -11],
                [7, -4],
              ],
            ],
            '#E0283F',
            2.8,
          );
        },
      },
      {
        shape: curve(
          [
            [-22, -16],
            [-17, -17],
            [-15, 5],
            [-20, 7],
          ],
          true,
        ),
        ink: '#7A4A20',
        fill: ramp(['#FFFFFF', '#D8A868'], [-22, 0], [-15, 0]),
      },
      {
        shape: curve(
          [
            [17, -15],
            [22, -14],
            [23, 6],
            [18, 6],
          ],
          true,
        ),
        ink: '#7A4A20',
        fill: ramp(['#FFFFFF', '#D8A868'], [17, 0], [23, 0]),
      },
    ],
    [x, y],
    0.96,
    -0.08 + 0.05 * wave(phase),
  ),
];

/** A long fish full of lightning. */
export function eel(phase) {
  const ink = '#2A1070';
  // 41 points from the head at x 52 to the tail at x -60. The sway grows from 2 to 11 on the way,
  // and t * 1.15 puts a little more than one wave on the body and sends it backwards. One whole
  // step of phase brings back the same shape.
  const spine = Array.from({ length: 41 }, (_, i) => i / 40).map((t) => [
    52 - t * 112,
    1 + (2 + 9 * t) * Math.sin((phase - t * 1.15) * TAU),
  ]);
  // Half the thickness at t: 7 at the head, widening to about 10.4 just behind it, some 7.2 at t
  // 0.56 and 0.8 at the tip, so the tail stays a thin end and not a bare point.
  const half = (t) => (t < 0.12 ? 7 + t * 22 : 9.6 * (1 - clamp((t - 0.12) / 0.88) ** 1.6) + 0.8);
  // way is -1 for the back and 1 for the belly. grow widens the line, and a negative value pulls
  // it inside the skin.
  const side = (way, grow = 0) => spine.map(([x, y], i) => [x, y + way * (half(i / 40) + grow)]);
  // From the snout the outline runs along the back to the tail and then returns along the belly.
  // Without the reverse it would jump from the tail to the head and cross itself.
  const body = [[59, spine[0][1] + 1], ...side(-1), ...side(1).reverse()];
  // Points 12 to 38 of the side, pushed out by 1.8 to 5 units in a moving ripple. i counts from
  // the start of the slice, so the last factor falls from 1 to 0.35 and the fringe narrows towards
  // the tail.
  const fringe = (way) =>
    side(way, 0)
      .slice(12, 39)
      .map(([x, y], i) => [x, y + way * (3.4 + 1.6 * Math.sin(i * 1.3 + phase * TAU)) * (1 - i / 40)]);
  // The starting point jumps 30 times per unit of phase, which makes the bolts crackle. The
  // remainder keeps the index between 8 and 33: at phase 0 the bolts stand on points 8, 19 and 30,
  // at 0.5 on 23, 8 and 19. phase must not be negative, as the remainder could then fall below 0
  // and miss the spine.
  const bolts = [0, 1, 2].map((i) => {
    const at = spine[8 + ((i * 11 + Math.floor(phase * 30)) % 26)];
    return [
      [0, 0],
      [5, -7],
      [1, -9],
      [8, -18],
    ].map(([x, y]) => [at[0] + x * (i % 2 ? -1 : 1), at[1] + (i === 1 ? -y : y) * 1.1]);
  });
  // The inner edge of each fringe lies 2 units inside the skin, so no gap shows where the two
  // meet. It takes the same slice as the outer edge, which is reversed to close the ring.
  return [
    ...[-1, 1].map((way) => ({
      shape: [...side(way, -2).slice(12, 39), ...fringe(way).reverse()],
      ink,
      fill: '#FFE14A',
    })),
    {
      shape: body,
      ink,
      depth: 5,
      shade: '#8A6CF0',
      fill: ramp(['#5A35E0', '#8A5CFF', '#B99AFF', '#FFF3A8'], [0, -14], [0, 14]),
      marks(ctx) {
        for (let i = 8; i < 38; i += 4) disc(ctx, spine[i][0], spine[i][1] - half(i / 40) * 0.3, 2.2, 1.7, '#FFF06A');
      },
      draw(ctx, line) {
        // Jaws and eye take their height from the second spine point, so the face rises and sinks
        // with the head.
        const y = spine[1][1];
        jaws(
          {
            upper: [
              [58, y + 2],
              [51, y + 3],
              [44, y + 1],
            ],
            lower: [
              [58, y + 2],
              [52, y + 7],
              [44, y + 1],
            ],
            teeth: 5,
            size: 2,
          },
          ink,
        )(ctx, line);
        eye(ctx, 47, y - 3.4, 5, { ink, iris: '#FFB21F', skin: '#7A4CF5', lid: 0.22, frown: 0.35 });
      },
    },
    {
      outlines: bolts.map((points) => points),
      // The same bolts are stroked in wide blue and then in thin white, which gives them a bright
      // core with a coloured rim. The glow sits on point 20, halfway along the spine.
      draw(ctx) {
        shine(ctx, spine[20], 30, '#9FE4FF', 0.5 + 0.3 * wave(phase * 3));
        strokes(ctx, bolts, '#5CC8FF', 3.4);
        strokes(ctx, bolts, '#FFFFFF', 1.5);
      },
    },
  ];
}

/** A game pad that plays with everyone it meets. */
export function padFish(phase) {
  const { finOf } = gait(phase, { colours: ['#2463D8', '#57B0FA', '#D0F0FF'], ink: '#0A2C78', sway: 5 });
  const ink = '#26107C';
  const tilt = 0.05 * wave(phase);
  // The outline, the cross and the places of the buttons and the face share this turn about [0,
  // 4], so nothing slides over the pad as it tilts.
  const to = (points) => turned(points, [0, 4], tilt);
  // to works on lists, so the point is wrapped and unwrapped again. The cut to two values matters
  // where the result is spread into a call: a third one would land in the place of the radius.
  const spot = (x, y) => to([[x, y]])[0].slice(0, 2);
  // The dark disc is larger and sits 0.2 of the radius lower, so the rim is thicker below and the
  // button seems to stand up. The glint comes last, towards the upper left.
  const button = (ctx, x, y, r, colour, line) => {
    const [px, py] = spot(x, y);
    disc(ctx, px, py + r * 0.2, r + line * 0.6, r + line * 0.6, ink);
    disc(ctx, px, py, r, r, ramp([colour, colour], [px, py - r], [px, py + r]));
    disc(ctx, px - r * 0.3, py - r * 0.35, r * 0.4, r * 0.26, 'rgba(255,255,255,.85)', -0.5);
  };
  return [
    finOf(tailAt(-36, 17)),
    finOf(fanAbove(8, -19, 18, 15)),
    {
      shape: curve(
        to([
          [-24, -20],
          [0, -17],
          [24, -20],
          [38, -10],
          [43, 12],
          [36, 27],
          [25, 24],
          [14, 12],
          [-14, 12],
          [-25, 24],
          [-36, 27],
          [-43, 12],
          [-38, -10],
        ]),
        true,
      ),
      ink,
      depth: 8,
      shade: '#B080E8',
      fill: ramp(['#F4E8FF', '#B58CFF', '#6A3FE0'], [0, -20], [0, 26]),
      draw(ctx, line) {
        // Both dark arms are drawn before either white one. Stroking one arm complete and then the
        // other would lay a dark edge across the middle of the cross.
        for (const arm of [
          [
            [-27, -13],
            [-27, 1],
          ],
          [
            [-34, -6],
            [-20, -6],
          ],
        ])
          strokes(ctx, [to(arm)], ink, 6 + line);
        for (const arm of [
          [
            [-27, -13],
            [-27, 1],
          ],
          [
            [-34, -6],
            [-20, -6],
          ],
        ])
          strokes(ctx, [to(arm)], '#FFFFFF', 5);
        // The four buttons stand 6 units around (27, -6), the mirror image of the centre of the
        // cross at (-27, -6).
        button(ctx, 27, -12, 3.6, '#FFC93C', line);
        button(ctx, 27, 0, 3.6, '#FF5448', line);
        button(ctx, 33, -6, 3.6, '#43CE7E', line);
        button(ctx, 21, -6, 3.6, '#4FB8FF', line);
        for (const x of [-12, 13]) blush(ctx, ...spot(x, 4), 4.6);
        eye(ctx, ...spot(-7, -5), 6.8, { ink, iris: '#FF5A8A', skin: '#B58CFF' });
        eye(ctx, ...spot(8, -5), 6.8, { ink, iris: '#FF5A8A', skin: '#B58CFF' });
        MOUTHS.laugh(ctx, spot(5, 5), 5.4, { ink }, line);
      },
    },
    finOf({ ...paddle([-16, 12], 2.4, 16, 7), rays: 5, flap: 0.5 }),
  ];
}
