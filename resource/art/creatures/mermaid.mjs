/*
 * Builds one pose of a mermaid as a back-to-front list of parts, with phase driving the motion and
 * shut closing the eyes. A single swaying spine carries the figure: a tube around it gives the
 * torso, the shell top and the fish tail, and its last point anchors the flukes. Hair, arms and
 * sashes come from small builders that are called with different points and delays. The head is
 * assembled as a group, so one offset makes face, hair and jewels nod together.
 */
import { mix } from '../base/colour.mjs';
import { area, disc, group, halo, ramp, stroke, strokes } from '../base/figure.mjs';
import { TAU, wave } from '../base/numbers.mjs';
import { asDrawn, curve, evenly, profile, tube } from '../base/points.mjs';
import { gem, lock, MOUTHS, pearl } from './details.mjs';
import { fin } from './fish.mjs';

/**
 * Paints straight onto the context, with w and h as the half width and half height of the eye.
 * There is no half-closed state: up to a shut of 0.6 the eye is fully open, and above that only a
 * lid line is drawn.
 */
function maidenEye(ctx, x, y, w, h, ink, iris, shut) {
  if (shut > 0.6) {
    // The middle of the lid lies 0.45 h below the eye's centre, so the closed eye curves downward.
    const lid = [x, y + h * 0.45];
    stroke(ctx, curve([[x - w * 1.2, y], lid, [x + w * 1.1, y - h * 0.05]]), ink, h * 0.3);
    return;
  }
  // The clip keeps iris, pupil and glints inside the white. It has to be undone before the lash is
  // drawn, because the lash reaches 1.35 w to the side and would otherwise be cut off, as would
  // later drawing.
  ctx.save();
  ctx.beginPath();
  ctx.ellipse(x, y, w, h, 0, 0, TAU);
  ctx.fillStyle = '#FFFFFF';
  ctx.fill();
  ctx.clip();
  disc(
    ctx,
    x + w * 0.12,
    y + h * 0.05,
    w * 0.86,
    h * 0.95,
    ramp([mix(iris, '#180A3A', 0.75), iris, mix(iris, '#E8FFF8', 0.65)], [x, y - h], [x, y + h]),
  );
  disc(ctx, x + w * 0.14, y, w * 0.42, h * 0.5, '#1B0B3C');
  disc(ctx, x - w * 0.25, y - h * 0.38, w * 0.36, h * 0.3, '#FFFFFF');
  disc(ctx, x + w * 0.38, y + h * 0.45, w * 0.2, h * 0.16, '#FFFFFF');
  ctx.restore();
  // The lash runs out along its upper edge and back along the lower one. In the middle it is 1.08
  // h - 0.78 h = 0.3 h thick, and it narrows towards the corners.
  area(
    ctx,
    curve(
      [
        [x - w * 1.35, y - h * 0.1, 1],
        [x - w * 0.9, y - h * 0.72],
        [x, y - h * 1.08],
        [x + w * 0.95, y - h * 0.55],
        [x + w * 1.02, y - h * 0.25, 1],
        [x, y - h * 0.78],
        [x - w * 0.8, y - h * 0.4],
      ],
      true,
    ),
    ink,
  );
}

export function mermaid(phase, shut = 0) {
  const ink = '#7A1C40';
  const hairInk = '#43125E';
  const crownOfHair = ['#C478F0', '#8440CC', '#5B2A9E'];
  const hair = ['#5B2A9E', '#A044C8', '#FF6FA8', '#FFC9B8'];
  const skin = ['#FFF3E6', '#FFDCC4', '#FBB29A'];
  // The sway grows with the square of the point's index: nothing at the neck, 1.7 at i = 4 and
  // about 5.2 at the tail tip. The delay of 0.07 per point makes the wave travel down the body.
  const spine = evenly(
    curve(
      [
        [18, -2],
        [14, 6],
        [7, 13],
        [-5, 19],
        [-19, 21],
        [-32, 17],
        [-41, 8],
        [-46, -3],
      ].map(([x, y], i) => [x, y + 1.7 * (i / 4) ** 2 * wave(phase - i * 0.07)]),
    ),
    60,
  );
  // The pairs give a place along the spine and the half width there. With 60 steps, the waist at
  // 0.25 is index 15 and the hips at 0.4 are index 24, the same indices that part and body.at
  // take.
  const body = tube(
    spine,
    profile([
      [0, 2.6],
      [0.05, 3],
      [0.11, 5.6],
      [0.17, 5.6],
      [0.25, 4.4],
      [0.4, 8.4],
      [0.6, 7],
      [0.85, 3.6],
      [1, 2.1],
    ]),
  );
  // Goes down one side and back up the other; without the reverse the outline would cross itself.
  // The skin uses 0 to 26 and the tail 20 to 60, and that overlap hides the seam under the tail's
  // hem.
  const part = (from, to) => [...body.side(-1, from, to), ...body.side(1, from, to).reverse()];
  // Curl cycles through -0.9, -0.6 and -0.3, and each lock lags the one before it by 0.11. The
  // wisps pass i + 1.5, which puts their curl and timing between those of the locks.
  const drift = (i) => ({ bend: 0.35, curl: -0.9 + 0.3 * (i % 3), ripple: 0.45, phase: phase - i * 0.11 });
  // Angles are in radians, so -3.0 and 3.08 are neighbours, only about 0.2 apart across the half
  // turn.
  const locks = [
    [[14, -28], -2.65, 40, 5.4],
    [[12, -26], -2.82, 54, 7],
    [[9, -22], -3.0, 63, 8.2],
    [[8, -16], 3.08, 61, 8.4],
    [[9, -10], 2.86, 50, 7.2],
    [[11, -6], 2.6, 36, 5.6],
  ].map(([from, angle, length, width], i) => lock(from, angle, length, width, hair, hairInk, drift(i)));
  const wisps = [
    [[10, -24], -2.92, 46, 3],
    [[9, -13], 3.0, 50, 3.2],
    [[10, -8], 2.72, 34, 2.6],
  ].map(([from, angle, length, width], i) =>
    lock(from, angle, length, width, ['#8440CC', '#E060C0', '#FFB0C0', '#FFE3D0'], hairInk, drift(i + 1.5)),
  );
  // Returns two parts, the tube and a hook for hand and bracelet, so callers spread the result.
  // The last point is the hand.
  const arm = (points) => {
    const [hand] = points.slice(-1);
    const { shape, at } = tube(
      evenly(curve(points), 16),
      profile([
        [0, 2.7],
        [0.5, 2.1],
        [1, 1.6],
      ]),
    );
    return [
      { shape, ink, fill: ramp(skin, points[0], hand), depth: 1.4, shade: '#F6A8A8' },
      {
        draw(ctx, line) {
          // The larger ink disc goes first and leaves a rim of half a line around the skin. The
          // bracelet works the same way, with a gold stroke over a wider ink one.
          disc(ctx, ...hand, 2.6 + line * 0.5, 2.2 + line * 0.5, ink);
          disc(ctx, ...hand, 2.6, 2.2, skin[1]);
          stroke(ctx, [at(12, -1.1), at(12, 1.1)], ink, line * 2.6);
          stroke(ctx, [at(12, -1), at(12, 1)], '#FFD24A', line * 1.6);
        },
      },
    ];
  };
  const sash = (points, width, delay) => {
    // The first point stays fixed and each later one moves 0.8 further, so point 5 swings by 4.
    // The delay per point sends the ripple along the cloth.
    const way = evenly(curve(points.map(([x, y], i) => [x, y + i * 0.8 * wave(phase - delay - i * 0.12)])), 48);
    // Three factors shape the width: a running wave between 0.4 and 1, a start that opens from
    // 0.15 to full by t = 0.17, and a square root that closes the end to nothing.
    return {
      shape: tube(
        way,
        (t) => width * (0.7 + 0.3 * Math.sin(t * 8 + phase * TAU)) * Math.min(1, t * 5 + 0.15) * (1 - t) ** 0.5,
      ).shape,
      ink: '#C8643C',
      fill: ramp(['#FFFBEA', '#FFE394', '#FFC07A', '#FFF4D0'], points[0], points.at(-1)),
      marks: (ctx, line) => stroke(ctx, way, 'rgba(255,255,255,.55)', line * 0.7),
    };
  };
  const [fx, fy] = spine.at(-1);
  // Edge points are relative to the moving tail tip. The first and last must match the two root
  // points, (2.5, 1) and (-2.5, 2), or the fin would come away from its root.
  const fluke = (edge, delay) =>
    fin(
      {
        root: [
          [fx + 2.5, fy + 1],
          [fx - 2.5, fy + 2],
        ],
        edge: edge.map(([x, y, corner]) => [fx + x, fy + y, corner]),
        rays: 7,
        notch: 0.09,
        flow: 4,
        delay,
        colours: ['#FF4F86', '#FF8A8A', '#FFCF9A', '#FFF8E0'],
        tip: 0.1,
        tipColour: '#FFE08A',
      },
      ink,
      asDrawn,
      phase,
    );
  const nod = 0.8 * wave(phase + 0.2);
  // The halo's centre is offset by 0.3 r and 0.4 r, a distance of 0.5 r, so a radius of 1.5 r
  // reaches the far side of the bun.
  const bun = (x, y, r) => ({
    shape: Array.from({ length: 24 }, (_, i) => (i / 24) * TAU).map((a) => [
      x + r * Math.cos(a),
      y + r * 0.94 * Math.sin(a),
    ]),
    ink: hairInk,
    fill: halo(crownOfHair, [x - r * 0.3, y - r * 0.4], r * 1.5),
    draw(ctx, line) {
      disc(ctx, x - r * 0.3, y - r * 0.45, r * 0.34, r * 0.2, 'rgba(255,235,255,.8)', -0.5);
      stroke(
        ctx,
        curve([
          [x - r * 0.75, y + r * 0.72],
          [x, y + r * 0.98],
          [x + r * 0.75, y + r * 0.72],
        ]),
        '#FFD24A',
        line * 1.7,
      );
    },
  });
  // Order decides what covers what: one sash, the hair and one arm lie behind the body, while the
  // wisps, the head, the second arm and the other sash lie in front. The pearl is last, so it
  // rests over both hands.
  return [
    sash(
      [
        [24, 4],
        [8, -2],
        [-8, 6],
        [-26, -2],
        [-38, -24],
        [-54, -30],
      ],
      3.2,
      0,
    ),
    ...locks,
    ...arm([
      [20, 4],
      [28, 9],
      [36, 4],
    ]),
    fluke(
      [
        [2.5, 1],
        [7, -10],
        [10, -24],
        [3, -35, 1],
        [-4, -24],
        [-5, -10],
        [-2.5, 2],
      ],
      0,
    ),
    fluke(
      [
        [2.5, 1],
        [-4, -12],
        [-14, -22],
        [-27, -24, 1],
        [-23, -10],
        [-13, 0],
        [-2.5, 2],
      ],
      0.1,
    ),
    { shape: part(0, 26), ink, fill: ramp(skin, [10, -2], [14, 20]), depth: 2, shade: '#F6A8A8' },
    {
      shape: part(6, 12),
      ink,
      fill: ramp(['#B8FFE8', '#2FD6B8', '#0E8A92'], [8, 0], [18, 14]),
      depth: 2,
      draw(ctx, line) {
        // Both ends of the shell top get a gold band, at the indices where its shape was cut.
        for (const i of [6, 12]) {
          stroke(ctx, [body.at(i, -1), body.at(i, 1)], ink, line * 2);
          stroke(ctx, [body.at(i, -1), body.at(i, 1)], '#FFD24A', line * 1.2);
        }
      },
    },
    {
      shape: [
        ...part(20, 60),
        ...curve([body.at(20, 1), body.at(17, 0.55), body.at(19, 0.1), body.at(17, -0.4), body.at(20, -1)]),
      ],
      ink,
      depth: 5,
      shade: '#E070B0',
      fill: ramp(['#FFD76B', '#FF9A6B', '#FF5A86', '#C43A9A'], [4, 12], [-44, 14]),
      inside(ctx, line) {
        const arcs = [];
        for (let i = 18; i < 58; i += 2) {
          for (let row = 0; row < 6; row++) {
            // Every second column is shifted by 0.17, half the row spacing of 0.34, so the scales
            // interlock: i = 18 is shifted and i = 20 is not. Each arc ends where the next in its
            // column begins.
            const v = -0.85 + row * 0.34 + (i % 4 ? 0.17 : 0);
            arcs.push(curve([body.at(i, v - 0.17), body.at(Math.min(60, i + 2), v), body.at(i, v + 0.17)], false, 4));
          }
        }
        strokes(ctx, arcs, 'rgba(255,246,214,.65)', line * 0.5);
      },
      draw(ctx, line) {
        stroke(
          ctx,
          spine.slice(24, 48).map(([x, y]) => [x - 1, y - 4.4]),
          'rgba(255,255,255,.6)',
          1.4,
        );
        // The ends at 1.15 lie just outside the tail's edge at 1, and the middle sits one index
        // further on, so the ring seems to wrap around.
        const ring = [body.at(57, -1.15), body.at(58, 0), body.at(57, 1.15)];
        stroke(ctx, curve(ring), ink, line * 3.4);
        stroke(ctx, curve(ring), '#FFD24A', line * 2.2);
        // The pearls zigzag between indices 18 and 20, close to the points that shape the wavy
        // hem.
        for (const [i, v] of [
          [20, -0.8],
          [18, -0.4],
          [20, 0.1],
          [18, 0.55],
          [20, 0.9],
        ]) {
          const [x, y] = body.at(i, v);
          disc(ctx, x, y, 1.3 + line * 0.4, 1.3 + line * 0.4, '#B0603A');
          disc(ctx, x, y, 1.3, 1.3, '#FFF6E0');
        }
      },
    },
    ...wisps,
    group(
      [
        bun(11, -34, 6.4),
        bun(31.5, -34, 5.6),
        {
          shape: curve(
            [
              [9, -20],
              [10, -11],
              [15, -5],
              [23, -1.4],
              [30, -4.6],
              [35, -11],
              [36, -20],
              [31, -28],
              [22, -30],
              [13, -28],
            ],
            true,
          ),
          ink,
          fill: ramp(skin, [12, -28], [30, 4]),
          depth: 3,
          shade: '#FBB8B0',
        },
        {
          draw(ctx, line) {
            for (const [x, y] of [
              [15.5, -7.6],
              [33, -8],
            ])
              disc(ctx, x, y, 4, 2.4, halo(['rgba(255,90,120,.65)', 'rgba(255,90,120,0)'], [x, y], 4));
            // Both eyes get the same shut value and so blink together. The second is narrower, 3.2
            // against 3.9, which suits a slightly turned face.
            maidenEye(ctx, 20, -13, 3.9, 5.2, hairInk, '#12A5B8', shut);
            maidenEye(ctx, 31, -13, 3.2, 4.9, hairInk, '#12A5B8', shut);
            MOUTHS.laugh(ctx, [28.4, -6.4], 2.5, { ink }, line * 0.8);
          },
        },
        {
          shape: curve(
            [
              [7, -7, 1],
              [4.6, -19],
              [9, -30],
              [20, -35.5],
              [31, -32.5],
              [38, -23],
              [38, -10, 1],
              [35.6, -18],
              [32, -22.6, 1],
              [29, -18.8, 1],
              [25, -24, 1],
              [20, -18, 1],
              [16, -22],
              [12.6, -16],
              [11, -10],
            ],
            true,
          ),
          ink: hairInk,
          fill: ramp(crownOfHair, [10, -34], [30, -14]),
          depth: 2.5,
          shade: '#B080E0',
          draw(ctx, line) {
            stroke(
              ctx,
              curve([
                [10, -25],
                [16, -30.5],
                [23, -32.4],
              ]),
              'rgba(255,230,255,.8)',
              1.6,
            );
            const band = evenly(
              curve([
                [6.2, -23],
                [14, -28.6],
                [24, -29.6],
                [37.4, -24],
              ]),
              10,
            );
            for (const [x, y] of band) {
              disc(ctx, x, y, 1.5 + line * 0.4, 1.5 + line * 0.4, '#A04A6A');
              disc(ctx, x, y, 1.5, 1.5, halo(['#FFFFFF', '#FFEFDC', '#F0B8A8'], [x - 0.5, y - 0.5], 2.2));
            }
            // Drawn after the pearls so that the gem covers the band near its highest point.
            gem(ctx, 24.5, -28.6, 2.8, '#12C5A8', line);
          },
        },
      ],
      [0, nod],
    ),
    ...arm([
      [13, 5],
      [19, 13],
      [29, 11],
      [37, 7],
    ]),
    sash(
      [
        [21, 13],
        [10, 23],
        [-4, 30],
        [-20, 30],
        [-38, 38],
      ],
      3.4,
      0.2,
    ),
    pearl([41, 2], 5),
  ];
}
