// Figures that travel through the pond without being fish.
import { area, disc, halo, outline, ramp, shine, stroke, strokes } from '../base/figure.mjs';
import { TAU, wave } from '../base/numbers.mjs';
import { curve, evenly, profile, round, trail, tube, turned } from '../base/points.mjs';
import { eye, GOLD, goldPart, lock, MOUTHS, sparkle } from './details.mjs';

const cloud = (phase, puffs, tones = ['#FFFFFF', '#FFE9C8', '#FFB86A'], ink = '#B0642A') =>
  puffs.map(([x, y, r], i) => {
    const at = [x + wave(phase + i * 0.17) * 0.8, y + wave(phase + i * 0.23) * 0.8];
    return {
      shape: round(...at, r, r * 0.84),
      ink,
      depth: r * 0.4,
      shade: '#F0A070',
      fill: ramp(tones, [at[0] - r * 0.4, at[1] - r], [at[0] + r * 0.4, at[1] + r]),
    };
  });

/** The monkey king on his cloud, staff in hand. */
export function monkeyKing(phase) {
  const ink = '#5A2210';
  const fur = ['#FFC98A', '#D87A34', '#9A4A1E'];
  const face = ['#FFF3E0', '#FFD8B0', '#F2A884'];
  const bob = 1.2 * wave(phase);
  const up = (points) => points.map(([x, y, corner]) => [x, y + bob, corner]);
  const swing = 0.16 * wave(phase);
  const part = (points, tones, from, to, extra) => ({
    shape: curve(up(points), true),
    ink,
    depth: 3,
    shade: '#D08A70',
    fill: ramp(tones, from, to),
    ...extra,
  });
  const staff = turned(
    [
      [-40, -1.9],
      [46, -1.9],
      [46, 1.9],
      [-40, 1.9],
    ],
    [0, 0],
    -0.72 + swing,
  ).map(([x, y]) => [x + 24, y - 2 + bob]);
  const end = (from, to) =>
    turned(
      [
        [from, -2.9],
        [to, -2.9],
        [to, 2.9],
        [from, 2.9],
      ],
      [0, 0],
      -0.72 + swing,
    ).map(([x, y]) => [x + 24, y - 2 + bob]);
  const plume = (side) =>
    lock(
      [4 + side * 5, -42 + bob],
      -1.9 + side * 0.35 + 0.08 * wave(phase + side * 0.2),
      34,
      3.2,
      ['#C81F35', '#FF5448', '#FFD24A'],
      '#6E0A24',
      { bend: -1.3, curl: 0.3, ripple: 0.3, phase },
    );
  const tail = tube(trail([-12, 14 + bob], 2.9, 44, { bend: 1.2, curl: -3, ripple: 0.5, phase }), (t) => 3 - t).shape;
  const fly = (x, y, late) => [x, y + bob + (x < -20 ? 3 : 1) * wave(phase - late)];
  const cape = [
    fly(-2, -15, 0),
    fly(-22, -17, 0.08),
    fly(-42, -12, 0.16),
    [...fly(-58, -14, 0.24), 1],
    fly(-50, -4, 0.22),
    [...fly(-56, 6, 0.26), 1],
    fly(-38, 8, 0.18),
    fly(-18, 8, 0.08),
    fly(-4, 2, 0),
  ];
  return [
    ...cloud(phase, [
      [-30, 34, 13],
      [34, 34, 12],
      [-14, 38, 15],
      [18, 39, 15],
      [2, 35, 16],
    ]),
    {
      shape: curve(cape, true),
      ink: '#6E0A24',
      depth: 4,
      shade: '#C050A0',
      fill: ramp(['#FF6A5C', '#DB1F4C', '#8A0E3A'], [-6, -14], [-50, 8]),
    },
    { shape: tail, ink, fill: ramp(fur, [-12, 10], [-40, 20]) },
    part(
      [
        [-10, 12],
        [-16, 24],
        [-10, 32],
        [4, 33],
        [6, 22],
        [4, 12],
      ],
      ['#FFE27A', '#F0A010'],
      [-12, 12],
      [4, 32],
    ),
    part(
      [
        [2, 12],
        [4, 24],
        [12, 32],
        [22, 30],
        [20, 20],
        [12, 11],
      ],
      ['#FFF0A0', '#FFB52E'],
      [4, 12],
      [20, 32],
    ),
    part(
      [
        [-12, -10],
        [-14, 8],
        [-9, 16],
        [6, 18],
        [16, 13],
        [15, -4],
        [10, -12],
      ],
      ['#FFF6BE', '#FFC93C', '#E07A00'],
      [-12, -12],
      [14, 18],
      {
        depth: 5,
        shade: '#FFA050',
        marks: (ctx, line) =>
          strokes(
            ctx,
            [
              [-4, 2],
              [2, 8],
              [-4, 14],
            ].map(([x, y]) =>
              curve(
                [
                  [x - 9, y - 2 + bob],
                  [x, y + 2 + bob],
                  [x + 12, y - 3 + bob],
                ],
                false,
                4,
              ),
            ),
            '#C86A00',
            line * 0.7,
          ),
      },
    ),
    part(
      [
        [-13, 10],
        [0, 15],
        [16, 9],
        [17, 14],
        [1, 20],
        [-13, 15],
      ],
      ['#FF6A5C', '#B0142F'],
      [0, 10],
      [0, 20],
    ),
    { shape: staff, ink: '#6E0A24', fill: ramp(['#FF9A86', '#E0283F', '#8A0E2E'], staff[0], staff[3]) },
    goldPart(end(34, 47), end(34, 47)[0], end(34, 47)[3]),
    goldPart(end(-41, -28), end(-41, -28)[0], end(-41, -28)[3]),
    part(
      [
        [10, -8],
        [20, -5],
        [27, -6],
        [26, 1],
        [16, 3],
        [8, 0],
      ],
      fur,
      [10, -8],
      [24, 4],
    ),
    plume(-1),
    plume(1),
    part(
      [
        [-16, -22],
        [-20, -30],
        [-14, -35],
        [-8, -28],
      ],
      face,
      [-20, -32],
      [-8, -24],
    ),
    part(
      [
        [20, -22],
        [25, -30],
        [20, -34],
        [14, -28],
      ],
      face,
      [14, -32],
      [24, -24],
    ),
    part(
      [
        [-14, -22],
        [-13, -38],
        [2, -46],
        [17, -38],
        [19, -22],
        [11, -11],
        [-6, -11],
      ],
      fur,
      [-8, -46],
      [10, -10],
      { depth: 5 },
    ),
    part(
      [
        [-7, -26],
        [-5, -34],
        [3, -31],
        [11, -35],
        [16, -27],
        [13, -16],
        [4, -11],
        [-4, -15],
      ],
      face,
      [-4, -36],
      [10, -10],
      {
        depth: 2,
        shade: '#F6A8A8',
        draw(ctx, line) {
          for (const [x, y] of [
            [-3, -18],
            [12, -19],
          ])
            disc(ctx, x, y + bob, 3.6, 2.4, halo(['rgba(255,60,60,.75)', 'rgba(255,60,60,0)'], [x, y + bob], 3.6));
          eye(ctx, 0, -25 + bob, 4.3, { ink, iris: '#FFB21F', skin: '#FFD8B0', lid: 0.2, frown: 0.3 });
          eye(ctx, 10.4, -25.4 + bob, 4, { ink, iris: '#FFB21F', skin: '#FFD8B0', lid: 0.2, frown: -0.3 });
          MOUTHS.laugh(ctx, [10.4, -17 + bob], 4.4, { ink }, line * 0.8);
        },
      },
    ),
    {
      draw(ctx, line) {
        const band = curve(
          up([
            [-14, -32],
            [2, -36.5],
            [18, -32.5],
          ]),
        );
        stroke(ctx, band, GOLD.ink, 4 + line);
        stroke(ctx, band, '#FFD24A', 3.4);
        disc(ctx, 3, -37 + bob, 3.6 + line * 0.4, 3.6 + line * 0.4, GOLD.ink);
        disc(ctx, 3, -37 + bob, 3.4, 3.4, '#FF4A5C');
        disc(ctx, 2, -38.2 + bob, 1.2, 0.9, '#FFFFFF');
      },
    },
  ];
}

/** A jolly flying boat with a shark's grin. */
export function airship(phase) {
  const ink = '#10295A';
  const red = ['#FF9A86', '#F23D45', '#B3142F'];
  const rock = 0.025 * wave(phase);
  const to = (points) => turned(points, [0, 0], rock);
  const part = (points, tones, from, to2, extra) => ({
    shape: curve(to(points), true),
    ink,
    depth: 5,
    shade: '#8E9BE8',
    fill: ramp(tones, from, to2),
    ...extra,
  });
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
  const fin = (points, flap) => ({
    shape: curve(turned(points, points[0], flap), true),
    ink,
    depth: 3,
    shade: '#8E9BE8',
    fill: ramp(['#5CE4FF', '#2463D8'], points[0], points[2]),
  });
  const charge = 0.6 + 0.4 * wave(phase * 2);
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
        disc(ctx, 40, 0, 7 + line, 10 + line, ink);
        disc(ctx, 40, 0, 6, 9.4, ramp(steel, [36, -8], [44, 8]));
        shine(ctx, [43, 0], 24 * charge, '#FF5C7A', 1);
        disc(ctx, 42, 0, 3.6, 6, halo(['#FFFFFF', '#FF8AA0', '#E0283F'], [42, 0], 6));
        sparkle(ctx, 44, 0, 12 * charge, '#FFFFFF');
      },
    },
  ];
}
