// Figures that travel through the pond without being fish.
import { area, disc, halo, outline, ramp, shine, stroke, strokes } from '../base/figure.mjs';
import { TAU, wave } from '../base/numbers.mjs';
import { curve, evenly, profile, round, trail, tube, turned } from '../base/points.mjs';
import { eye, GOLD, gem, goldPart, lock, MOUTHS, sparkle } from './details.mjs';

/**
 * Winds inwards over 7.2 radians, a little more than one turn, while the radius shrinks from r to
 * 0.14 r. With way at 1 or -1 the sign cancels inside cos and sin and is left only in front of r,
 * so the two curls are mirror images.
 */
const spiral = ([x, y], r, way) =>
  Array.from({ length: 22 }, (_, i) => {
    const t = i / 21;
    const angle = way * (t * 7.2 - 1.1);
    return [x + way * r * (1 - t * 0.86) * Math.cos(angle * way), y + r * (1 - t * 0.86) * Math.sin(angle * way)];
  });

/** A cloud of good fortune: puffs that melt into one another, with curls. */
function cloud(phase) {
  // Each puff takes its own offset from its index, so they drift by up to 0.7 units out of step
  // instead of moving as one block.
  const puffs = [
    [-34, 39, 9],
    [37, 39, 9],
    [-20, 36, 13],
    [24, 36, 13],
    [2, 37, 15],
  ].map(([x, y, r], i) => [x + wave(phase + i * 0.17) * 0.7, y + wave(phase + i * 0.23) * 0.7, r]);
  // One ramp in fixed coordinates serves puffs and wisps alike, so where they overlap their
  // colours match and no seam shows.
  const fill = ramp(['#FFFFFF', '#FFF6DC', '#FFD08A', '#FF9A5A'], [0, 23], [4, 53]);
  const wisp = (x, y, length) => {
    const line = trail([x, y], Math.PI, length, { ripple: 0.25, phase }, 14);
    return { shape: tube(line, (t) => 5.4 * (1 - t) ** 0.8).shape, ink: '#B0642A', open: [], fill };
  };
  return [
    wisp(-34, 43, 34),
    wisp(-12, 48, 38),
    ...puffs.map(([x, y, r]) => ({ shape: round(x, y, r, r * 0.88), open: [], ink: '#B0642A', fill })),
    {
      // Curls and highlights wait until all puffs are listed, otherwise a later puff would cover
      // the curl of an earlier one. Odd and even puffs curl in opposite directions.
      draw(ctx, line) {
        const curls = puffs.map(([x, y, r], i) => spiral([x, y + r * 0.06], r * 0.6, i % 2 ? -1 : 1));
        strokes(ctx, curls, 'rgba(226,120,50,.8)', line * 0.8);
        for (const [x, y, r] of puffs) disc(ctx, x - r * 0.2, y - r * 0.68, r * 0.42, r * 0.1, '#FFFFFF', -0.1);
      },
    },
  ];
}

/** The monkey king on his cloud, staff in hand. */
export function monkeyKing(phase) {
  const ink = '#5A2210';
  const wine = '#6E0A24';
  const fur = ['#FFC07A', '#D87A34', '#A4521E'];
  const skin = ['#FFF6E6', '#FFDFBE', '#F6B08E'];
  const bob = 1.2 * wave(phase);
  const sway = 0.05 * wave(phase - 0.1);
  // Adds the bob to a resting point and passes on the optional third value, which marks a sharp
  // corner. Since the result has three entries, code that needs a plain position cuts it with
  // slice(0, 2).
  const place = ([x, y, corner]) => [x, y + bob, corner];
  // Takes resting coordinates and adds the bob to the outline and to both ends of the ramp.
  // Whatever comes in `extra` is spread last, so it can replace ink, depth or shade, but its
  // callbacks get no bob: they must add it themselves, or their details slide against the shape
  // beneath.
  const part = (points, tones, from, to, extra) => ({
    shape: curve(points.map(place), true),
    ink,
    depth: 3,
    shade: '#D08A70',
    fill: ramp(tones, place(from).slice(0, 2), place(to).slice(0, 2)),
    ...extra,
  });
  // Thickens a line of joints into a tube whose half-width goes evenly from `from` to `to`. The
  // ramp starts 5 units above the first joint and ends 5 below the last, so it covers the rounded
  // ends too.
  const limbOf = (points, from, to, tones, outline = ink) => {
    const line = evenly(curve(points.map(place)), 16);
    return {
      shape: tube(line, (t) => from + (to - from) * t).shape,
      ink: outline,
      depth: 2.4,
      shade: '#D08A70',
      fill: ramp(tones, [line[0][0], line[0][1] - 5], [line.at(-1)[0], line.at(-1)[1] + 5]),
    };
  };
  // Converts a place on the staff, measured along and across it, to the picture: turn, shift by
  // (4, 1), then bob. Staff, rings and fists all go through here, so they tilt together. With sway
  // at 0, onStaff(30, 0) lands near (29.4, -14.9) before the bob.
  const onStaff = (along, across) =>
    place(turned([[along, across]], [0, 0], -0.56 + sway).map(([x, y]) => [x + 4, y + 1])[0]).slice(0, 2);
  const rod = (from, to, width) => [
    onStaff(from, -width),
    onStaff(to, -width),
    onStaff(to, width),
    onStaff(from, width),
  ];
  // At 3.4 the rings stand out beyond the staff's half-width of 2.1, and each one used below
  // overhangs its end by 2 units, for example 56 against 54.
  const ring = (from, to) => goldPart(rod(from, to, 3.4), onStaff(from, -3.4), onStaff(from, 3.4));
  // Expects a finished position from onStaff, with the bob already in it; passing it through place
  // again would move the hand twice as far as the arm.
  const fist = ([x, y]) => ({
    shape: round(x, y, 5, 4.7),
    ink,
    depth: 1.8,
    shade: '#D08A70',
    fill: ramp(skin, [x - 3, y - 5], [x + 3, y + 5]),
    marks: (ctx, line) =>
      strokes(
        ctx,
        [-1.7, 0.2, 2.1].map((dx) => [
          [x + dx, y - 2.6],
          [x + dx + 0.5, y + 1.8],
        ]),
        ink,
        line * 0.55,
      ),
  });
  // The side, -1 or 1, spreads the two plumes: it shifts the root by 3.4 units, turns the starting
  // angle by 0.28 radians and offsets the ripple. The added 0.3 keeps the tip from thinning to
  // nothing.
  const plume = (side) => {
    const line = trail([3 + side * 3.4, -48 + bob], -1.75 + side * 0.28, 56, {
      bend: -1.5 + side * 0.2,
      curl: -0.5,
      ripple: 0.3,
      phase: phase + side * 0.1,
    });
    return {
      shape: tube(line, (t) => 2.8 * (1 - t) ** 0.6 + 0.3).shape,
      ink: wine,
      fill: ramp(['#E0283F', '#FF6A4A', '#FFD24A'], line[0], line.at(-1)),
      // Keeps every third point of the trail, leaving out two at the root and three at the tip,
      // and crosses each with a short slanted bar.
      marks: (ctx, thick) =>
        strokes(
          ctx,
          line.slice(2, -3).flatMap(([x, y], i) =>
            i % 3
              ? []
              : [
                  [
                    [x - 3, y - 2],
                    [x + 3, y + 2],
                  ],
                ],
          ),
          'rgba(255,232,150,.9)',
          thick * 0.6,
        ),
    };
  };
  // Flutter for the cape: points left of x = -20 move by 3.4 units, the others by 1, and a larger
  // `late` makes the wave arrive later. The values grow towards the free end, so the wave runs
  // outwards from the shoulders. The bob is not included; part adds it for the outline.
  const fly = (x, y, late) => [x, y + (x < -20 ? 3.4 : 1) * wave(phase - late)];
  const cape = [
    fly(2, -13, 0),
    fly(-20, -14, 0.08),
    fly(-40, -7, 0.16),
    [...fly(-60, -12, 0.24), 1],
    fly(-54, -1, 0.22),
    [...fly(-62, 9, 0.26), 1],
    fly(-44, 13, 0.18),
    fly(-22, 14, 0.08),
    fly(0, 8, 0),
  ];
  // Drawn around the ankle at (0, 0), turned there and only then moved to x, y, so the foot tilts
  // in place instead of swinging around the picture's centre.
  const boot = (x, y, turn) =>
    part(
      turned(
        [
          [-6, -6],
          [5, -6],
          [6, 0],
          [13, 2],
          [14, 7],
          [-6, 7],
        ],
        [0, 0],
        turn,
      ).map(([px, py]) => [x + px, y + py]),
      ['#5B6BD8', '#2A3A9E', '#1A2470'],
      [x, y - 6],
      [x, y + 7],
      { ink: '#141A4E', shade: '#8E9BE8' },
    );
  // The half-width falls only from 3.2 to 2.2, so the tail keeps a blunt end, unlike the plumes.
  const tail = tube(trail([-10, 16 + bob], 2.75, 50, { bend: 1.4, curl: -3.4, ripple: 0.4, phase }), (t) => 3.2 - t);
  // The points marked with 1 are the tips of the fur tufts beside the face; without the mark the
  // curve would round them off.
  const head = [
    [-14, -24],
    [-21, -20, 1],
    [-15, -17],
    [-17, -10, 1],
    [-8, -11],
    [5, -7],
    [16, -11],
    [24, -10, 1],
    [21, -17],
    [27, -20, 1],
    [20, -25],
    [19, -38],
    [4, -48],
    [-12, -39],
  ];
  const skirt = [
    [-12, 8],
    [-19, 19],
    [-14, 25, 1],
    [-8, 22],
    [-3, 27, 1],
    [3, 23],
    [9, 27, 1],
    [13, 22],
    [20, 23, 1],
    [18, 14],
    [14, 7],
  ];
  // Listed from back to front, and the order carries the overlaps: cape, tail and plumes lie
  // behind the cloud, the legs stand before it, and the staff passes behind the chest but under
  // the fists. The cloud gets only the phase, so the king bobs above it.
  return [
    part(cape, ['#FF7A6A', '#DB1F4C', '#8A0E3A'], [0, -14], [-56, 10], {
      ink: wine,
      depth: 4,
      shade: '#C050A0',
      // The fold lines reuse fly with delays like those of the outline, so they flutter with the
      // cloth. This callback must add the bob by hand.
      marks: (ctx, line) =>
        strokes(
          ctx,
          [-4, 4].map((y, i) =>
            curve(
              [fly(-8, y, 0.05), fly(-30, y + 1 + i * 2, 0.14), fly(-50, y - 2 + i * 3, 0.22)].map(([px, py]) => [
                px,
                py + bob,
              ]),
            ),
          ),
          'rgba(110,10,36,.55)',
          line * 0.8,
        ),
    }),
    { shape: tail.shape, ink, fill: ramp(fur, [-12, 10], [-44, 24]) },
    plume(-1),
    plume(1),
    ...cloud(phase),
    limbOf(
      [
        [-7, 20],
        [-13, 26],
        [-12, 33],
      ],
      6,
      4.6,
      ['#FF8A6A', '#C81F35'],
      wine,
    ),
    boot(-13, 35, 0.12),
    limbOf(
      [
        [9, 20],
        [19, 22],
        [19, 31],
      ],
      6.4,
      4.8,
      ['#FF9A7A', '#D8283F'],
      wine,
    ),
    boot(18, 34, -0.04),
    {
      shape: rod(-52, 54, 2.1),
      ink: wine,
      fill: ramp(['#FF9A86', '#E0283F', '#8A0E2E'], onStaff(0, -2.4), onStaff(0, 2.4)),
    },
    ring(-54, -42),
    ring(44, 56),
    part(
      [
        [-11, -10],
        [-13, 3],
        [-11, 12],
        [3, 14],
        [15, 11],
        [15, -3],
        [12, -11],
      ],
      ['#FFF6BE', '#FFC93C', '#E07A00'],
      [-10, -12],
      [12, 14],
      {
        ink: GOLD.ink,
        depth: 5,
        shade: '#FFA050',
        // Four rows of seven small arcs. Odd rows shift by 2.5, half the spacing of 5, so each arc
        // sits below the joint of two others, as on roof tiles.
        marks(ctx, line) {
          const scales = [-4, 0, 4, 8].flatMap((y, row) =>
            [-14, -9, -4, 1, 6, 11, 16].map((x) =>
              curve(
                [
                  [x + (row % 2) * 2.5 - 2.5, y],
                  [x + (row % 2) * 2.5, y + 3],
                  [x + (row % 2) * 2.5 + 2.5, y],
                ].map(place),
                false,
                3,
              ),
            ),
          );
          strokes(ctx, scales, '#C86A00', line * 0.55);
        },
      },
    ),
    part(skirt, ['#FFD24A', '#FF9A2E', '#E0661A'], [0, 6], [2, 27], {
      depth: 4,
      // These marks bypass place, so the bob is added to both ends of each stripe.
      marks(ctx, line) {
        const stripes = [
          [-15, 14, -9, 16],
          [-17, 20, -11, 20],
          [-4, 12, -3, 19],
          [3, 15, 4, 22],
          [10, 12, 9, 19],
          [19, 14, 14, 16],
          [20, 20, 14, 21],
        ].map(([x1, y1, x2, y2]) => [
          [x1, y1 + bob],
          [x2, y2 + bob],
        ]);
        strokes(ctx, stripes, '#5A2210', line * 1.3);
      },
    }),
    part(
      [
        [-13, 6],
        [2, 10],
        [16, 5],
        [17, 10],
        [2, 15],
        [-14, 11],
      ],
      ['#FF7A6A', '#C81F35'],
      [0, 6],
      [0, 15],
      { ink: wine, draw: (ctx, line) => gem(ctx, 2, 12 + bob, 3.2, '#12C5A8', line) },
    ),
    limbOf(
      [
        [-9, -6],
        [-19, 1],
        [-22, 14],
      ],
      5.4,
      3.8,
      fur,
    ),
    fist(onStaff(-30, 0)),
    limbOf(
      [
        [13, -6],
        [25, -1],
        [28, -11],
      ],
      5.4,
      3.8,
      fur,
    ),
    fist(onStaff(30, 0)),
    part(
      [
        [-13, -13],
        [4, -8],
        [18, -14],
        [17, -6],
        [4, -1],
        [-13, -6],
      ],
      ['#FF7A6A', '#DB1F4C', '#A4143C'],
      [0, -14],
      [2, 0],
      { ink: wine },
    ),
    part(head, fur, [-6, -48], [10, -8], { depth: 5 }),
    part(
      [
        [4, -33],
        [-4, -37],
        [-10, -31],
        [-8, -21],
        [-5, -14],
        [5, -10],
        [14, -14],
        [17, -22],
        [18, -31],
        [12, -37],
      ],
      skin,
      [-2, -38],
      [8, -9],
      {
        depth: 2,
        shade: '#F6A8A8',
        // Everything on the face is placed by absolute coordinates plus bob. The cheek glow needs
        // the bob twice, once for the disc and once for the centre of its halo. The frowns have
        // opposite signs because the brows slant in mirrored directions.
        draw(ctx, line) {
          for (const [x, y] of [
            [-5, -19],
            [14.5, -19.5],
          ])
            disc(ctx, x, y + bob, 3.6, 2.4, halo(['rgba(255,60,60,.7)', 'rgba(255,60,60,0)'], [x, y + bob], 3.6));
          eye(ctx, -1, -26 + bob, 5.1, { ink, iris: '#FFA51F', skin: '#FFDFBE', lid: 0.14, frown: 0.24 });
          eye(ctx, 11, -26.4 + bob, 4.9, { ink, iris: '#FFA51F', skin: '#FFDFBE', lid: 0.14, frown: -0.24 });
          for (const x of [4.4, 6.8]) disc(ctx, x, -20.2 + bob, 0.7, 0.5, ink);
          MOUTHS.laugh(ctx, [10.6, -15 + bob], 5.2, { ink }, line * 0.8);
        },
      },
    ),
    // His golden circlet, rolled up over the brow, and the crown that holds the plumes.
    {
      draw(ctx, line) {
        const band = curve(
          [
            [-13.6, -32],
            [-5, -38],
            [4, -36],
            [13, -38.4],
            [20, -33],
          ].map(place),
        );
        // Three strokes build the band: the dark one shows 0.3 plus half a line width on each side
        // of the gold, and the thin light one, raised by 0.7, gives the upper edge its shine.
        stroke(ctx, band, GOLD.ink, 4.2 + line);
        stroke(ctx, band, '#FFB52E', 3.6);
        stroke(
          ctx,
          band.map(([x, y]) => [x, y - 0.7]),
          '#FFF0A0',
          1.2,
        );
      },
    },
    part(
      [
        [-7, -42],
        [-9, -50, 1],
        [-3, -47],
        [3, -56, 1],
        [8, -47],
        [14, -51, 1],
        [13, -42],
        [3, -40],
      ],
      ['#FFF6BE', '#FFC93C', '#E58A00'],
      [-4, -54],
      [8, -40],
      { ink: GOLD.ink, shade: '#FFA050', draw: (ctx, line) => gem(ctx, 3, -45.4 + bob, 2.8, '#FF2E55', line) },
    ),
  ];
}

/** A jolly flying boat with a shark's grin. */
export function airship(phase) {
  const ink = '#10295A';
  const red = ['#FF9A86', '#F23D45', '#B3142F'];
  const rock = 0.025 * wave(phase);
  // Rocks points around the centre of the picture. Only points sent through here turn; the eye,
  // the propeller, the jet and the ramps keep fixed coordinates. The angle is small: 0.025 radians
  // moves a point 52 units out by about 1.3.
  const to = (points) => turned(points, [0, 0], rock);
  // The end of the ramp is called to2 because `to` is the rocking function, which the shape still
  // needs here.
  const part = (points, tones, from, to2, extra) => ({
    shape: curve(to(points), true),
    ink,
    depth: 5,
    shade: '#8E9BE8',
    fill: ramp(tones, from, to2),
    ...extra,
  });
  // Fraction of a turn the propeller has made; it goes round three times while phase runs from 0
  // to 1.
  const blade = (phase * 3) % 1;
  const jet = 16 + 6 * wave(phase * 3);
  return [
    lock([-50, 4], Math.PI, jet + 12, 7, ['#FFFFFF', '#8FE8FF', '#2F9BFF'], '#1268C8', {
      ripple: 0.4,
      phase: phase * 3,
    }),
    part(
      [
        [-40, -4],
        [-58, -28, 1],
        [-46, -30],
        [-30, -10],
      ],
      red,
      [-56, -30],
      [-34, -4],
    ),
    part(
      [
        [8, -8],
        [-8, -30],
        [-24, -33, 1],
        [-14, -6],
      ],
      red,
      [-20, -32],
      [6, -6],
    ),
    part(
      [
        [-46, 0],
        [-36, -12],
        [-8, -17],
        [24, -15],
        [44, -7],
        [50, 3],
        [40, 13],
        [10, 18],
        [-24, 14],
        [-42, 8],
      ],
      ['#F4FAFF', '#9FC4F0', '#4A7AC8'],
      [0, -16],
      [4, 18],
      {
        depth: 8,
        // The gold belly and the two red bands are drawn larger than the hull: the gold goes down
        // to y = 26, while the hull's lowest point lies at 18. Both pass through `to`, so they
        // rock with it.
        inside(ctx) {
          area(
            ctx,
            curve(
              to([
                [-50, 6],
                [-10, 9],
                [30, 9],
                [56, 4],
                [40, 26],
                [-40, 26],
              ]),
              true,
            ),
            ramp(['#FFD24A', '#E88A00'], [0, 6], [0, 18]),
          );
          for (const x of [-34, -27])
            area(
              ctx,
              to([
                [x, -22],
                [x + 4, -22],
                [x + 1, 20],
                [x - 3, 20],
              ]),
              '#F23D45',
            );
        },
        draw(ctx, line) {
          disc(ctx, -8, -12.4, 14, 1.8, 'rgba(255,255,255,.9)', 0.02);
          const grin = to([
            [47, 4],
            [36, 8],
            [24, 7],
            [18, 3],
          ]);
          // The upper lip runs from front to back and the lower lip is reversed to come forward
          // again, which makes one closed outline. Both use the same back corner at (18, 3), so
          // the mouth closes in a point there.
          const mouth = [
            ...curve(grin),
            ...curve(
              to([
                [47, 5.4],
                [38, 14],
                [26, 13],
                [18, 3],
              ]),
            ).reverse(),
          ];
          area(ctx, mouth, '#7A1030');
          strokes(
            ctx,
            [24, 29, 34, 39, 43].map((x) =>
              to([
                [x, 4],
                [x, 14],
              ]),
            ),
            '#FFFFFF',
            2.6,
          );
          // Drawn after the teeth, so the line of the lips runs over them.
          outline(ctx, mouth, ink, line);
          eye(ctx, 34, -3, 5.4, { ink, iris: '#FF8A1E', skin: '#9FC4F0', lid: 0.26, frown: 0.34 });
        },
      },
    ),
    part(
      [
        [-6, -15],
        [2, -27],
        [18, -27],
        [27, -14],
      ],
      ['#E8FFFF', '#5CD0F4', '#1C7AC8'],
      [0, -28],
      [22, -12],
      { draw: (ctx) => disc(ctx, 5, -21, 4, 2, 'rgba(255,255,255,.9)', -0.7) },
    ),
    part(
      [
        [14, 8],
        [-4, 26],
        [-26, 32, 1],
        [-20, 20],
        [-10, 8],
      ],
      red,
      [8, 6],
      [-24, 30],
    ),
    {
      outlines: [round(52, 3, 4, 20)],
      draw(ctx, line) {
        disc(ctx, 52, 3, 3.4, 21, 'rgba(200,236,255,.45)');
        // Seen from the side, a spinning blade only seems to grow and shrink, so the cosine gives
        // its visible half-length. At blade = 0 it is 20, at 0.25 about 0, and at 0.5 it is -20,
        // which swaps the ends and looks the same as 20.
        const tip = 20 * Math.cos(blade * TAU);
        strokes(
          ctx,
          [
            [
              [52, 3 - tip],
              [52, 3 + tip],
            ],
          ],
          ink,
          4.4 + line,
        );
        strokes(
          ctx,
          [
            [
              [52, 3 - tip],
              [52, 3 + tip],
            ],
          ],
          '#FFE27A',
          4,
        );
        disc(ctx, 52, 3, 4.6, 5, GOLD.ink);
        disc(ctx, 52, 3, 3.6, 4, '#FFC93C');
      },
    },
  ];
}

/** A clear bubble in which a light burns: the laser that swims. */
export function laserFish(phase) {
  const ink = '#0A3C8C';
  const steel = ['#F4FAFF', '#A9C8F0', '#5570A8'];
  // The spine moves by 2 units at the tail and by 1.2, a little later, at x = -16, while its two
  // front points stay at y = 0. Eye, muzzle and lens use fixed coordinates and depend on that
  // still front. The half-width peaks at 17, at 62% of the length from the tail.
  const body = tube(
    evenly(
      curve([
        [-44, 2 * wave(phase)],
        [-16, 1.2 * wave(phase - 0.1)],
        [12, 0],
        [40, 0],
      ]),
      24,
    ),
    profile([
      [0, 7],
      [0.3, 15],
      [0.62, 17],
      [0.86, 12],
      [1, 9],
    ]),
  ).shape;
  // Turns the fin around its first point, so that point must be the one fixed to the body. The
  // ramp runs from it to the third point, so a fin needs at least three.
  const fin = (points, flap) => ({
    shape: curve(turned(points, points[0], flap), true),
    ink,
    depth: 3,
    shade: '#8E9BE8',
    fill: ramp(['#5CE4FF', '#2463D8'], points[0], points[2]),
  });
  // Strength of the light, pulsing twice as fast as the swimming. It stays between 0.2 and 1 while
  // wave runs from -1 to 1, so the glow's radius goes from 4.8 to 24 and never vanishes.
  const charge = 0.6 + 0.4 * wave(phase * 2);
  // The fins come before the body, which hides their roots. The upper one gets a flap of 0 and
  // stays still, while the tail and the lower fin beat.
  return [
    fin(
      [
        [-40, 0],
        [-54, -17],
        [-66, -18, 1],
        [-58, 0],
        [-66, 18, 1],
        [-54, 17],
      ],
      0.16 * wave(phase),
    ),
    fin(
      [
        [6, -14],
        [-8, -30],
        [-26, -33, 1],
        [-18, -12],
      ],
      0,
    ),
    fin(
      [
        [2, 14],
        [-10, 28],
        [-26, 30, 1],
        [-16, 12],
      ],
      0.1 * wave(phase),
    ),
    {
      shape: body,
      ink,
      depth: 7,
      shade: '#8E9BE8',
      fill: ramp(steel, [0, -16], [0, 17]),
      marks(ctx, line) {
        strokes(
          ctx,
          [-26, -14].map((x) =>
            curve([
              [x, -18],
              [x + 4, 0],
              [x, 18],
            ]),
          ),
          'rgba(16,41,90,.7)',
          line * 1.1,
        );
        // The glowing strip follows the same forward bow as the two seams and lies midway between
        // them, at x = -20.
        strokes(
          ctx,
          [
            curve([
              [-20, -14],
              [-16, 0],
              [-20, 14],
            ]),
          ],
          '#5CF0FF',
          3.4,
        );
      },
      draw(ctx, line) {
        disc(ctx, -2, -10.5, 14, 2.4, 'rgba(255,255,255,.85)');
        eye(ctx, 14, -2, 8.6, { ink, iris: '#FF3D5C', skin: '#A9C8F0', lid: 0.2, frown: 0.3 });
        // Builds the muzzle over the end of the spine at (40, 0): a dark disc that shows as a rim,
        // then the steel one. The glow follows, and the lens and sparkle go on top of it so that
        // their white centre stays crisp.
        disc(ctx, 40, 0, 7 + line, 10 + line, ink);
        disc(ctx, 40, 0, 6, 9.4, ramp(steel, [36, -8], [44, 8]));
        shine(ctx, [43, 0], 24 * charge, '#FF5C7A', 1);
        disc(ctx, 42, 0, 3.6, 6, halo(['#FFFFFF', '#FF8AA0', '#E0283F'], [42, 0], 6));
        sparkle(ctx, 44, 0, 12 * charge, '#FFFFFF');
      },
    },
  ];
}
