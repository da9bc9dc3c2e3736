/*
 * Builds one frame of a golden four-legged creature ringed by three coins, as a list of parts
 * holding shapes, fills and painting callbacks. The local builders close over one phase and a few
 * shared palettes, so all movement comes from that single argument. The painting written here sits
 * in callbacks that receive a context and a line width later. List order is layer order: rear
 * coins, tail plumes, far legs, body, feathers, near legs, mane, head, front coins.
 */
import { fade } from '../base/colour.mjs';
import { area, disc, group, halo, outline, ramp, stroke, strokes } from '../base/figure.mjs';
import { TAU, wave } from '../base/numbers.mjs';
import { curve, round, turned } from '../base/points.mjs';
import { coin, eye, lock, toothRow } from './details.mjs';

export function pixiu(phase) {
  const ink = '#7A3000';
  const jadeInk = '#0A5450';
  const jade = ['#C8FFE0', '#35D6A0', '#0E9080'];
  const gold = ['#FFF6BE', '#FFD23A', '#F79A10'];
  // Spread into the legs, the body and several head shapes. A depth written after the spread
  // replaces the 7 given here, so it has to stay below the spread.
  const fur = { ink, depth: 7, shade: '#FF9F5A' };
  // Goes into both the mane's y and the head group's y. If only one of them used it, the curls
  // would slide against the face.
  const bob = 0.9 * wave(phase);
  const curl = (x, y, r) => ({
    shape: round(x, y, r),
    ink: jadeInk,
    fill: ramp(jade, [x - r, y - r], [x + r, y + r]),
    // The spiral winds inward through 20 points, and dividing by 19 makes t reach exactly 1. Its
    // radius shrinks from 0.66 r to 0.099 r over 9 radians: with r = 7 it starts 4.62 from the
    // centre and ends 0.69 from it.
    draw: (ctx, line) =>
      stroke(
        ctx,
        Array.from({ length: 20 }, (_, i) => i / 19).map((t) => [
          x + r * 0.66 * (1 - t * 0.85) * Math.cos(t * 9 + 2),
          y + r * 0.66 * (1 - t * 0.85) * Math.sin(t * 9 + 2),
        ]),
        fade(jadeInk, 0.8),
        line * 0.9,
      ),
  });
  // The tones are read at index 1, at index 0 and at the end, so a replacement list needs at least
  // two colours. The far legs pass a darker list than the default.
  const leg = (x, y, angle, tones = gold) => {
    // Points are written around the leg's own origin, swung about [0, -8] near its top and only
    // then moved to x, y. Outline, spiral, toe lines and gradient ends all pass through here, so
    // one angle turns the whole leg.
    const to = (points) => turned(points, [0, -8], angle).map(([a, b]) => [a + x, b + y]);
    const spiral = Array.from({ length: 22 }, (_, i) => i / 21).map((t) => [
      6 * (1 - t * 0.9) * Math.cos(t * 9.4 + 1),
      -6 + 6 * (1 - t * 0.9) * Math.sin(t * 9.4 + 1),
    ]);
    const contour = curve(
      to([
        [-10, -7, 1],
        [-9.6, -2],
        [-8.4, 5],
        [-3.5, 9],
        [4, 9],
        [9.6, 5.4],
        [9.6, -1],
        [10, -7, 1],
      ]),
    );
    // The filled shape reaches up to y = -15, while the open contour leaves out those two top
    // points. The gradient starts with zero alpha at y = -14 and is solid from 0.35 on, about y =
    // -5.6 before turning, so the leg melts into the body without a hard edge.
    return {
      shape: [...to([[-9, -15]]), ...contour, ...to([[9, -15]])],
      open: contour,
      ...fur,
      depth: 4,
      fill: ramp(
        [
          [0, fade(tones[1], 0)],
          [0.35, tones[1]],
          [0.58, tones[0]],
          [1, tones.at(-1)],
        ],
        to([[0, -14]])[0],
        to([[0, 10]])[0],
      ),
      marks: (ctx, line) => stroke(ctx, to(spiral), '#E07A00', line * 1.1),
      draw: (ctx, line) =>
        strokes(
          ctx,
          [
            to([
              [-1.4, 8.6],
              [-1.8, 5],
            ]),
            to([
              [4, 8.6],
              [3.8, 5],
            ]),
          ],
          ink,
          line * 0.9,
        ),
    };
  };
  // Each plume runs 0.1 of a phase behind the previous one: at phase 0.5 the three use 0.5, 0.4
  // and 0.3. The reversal makes a copy, which leaves jade in its own order for the curls.
  const plume = (from, angle, length, width, i) =>
    lock(from, angle, length, width, jade.toReversed(), jadeInk, {
      bend: 0.5,
      curl: 1.7,
      ripple: 0.4,
      phase: phase - i * 0.1,
    });
  // The feathers share one root and fan out by their base angle. Different delays keep them from
  // swinging as one stiff piece.
  const feather = (angle, length, delay) =>
    lock([-10, -12], angle + 0.18 * wave(phase - delay), length, 5.6, ['#FF4A3A', '#FF8A2E', '#FFE27A'], '#8C1A12', {
      bend: 0.6,
    });
  // Eleven curls from 1.95 to 5.55 radians run from below the face, round its left side and over
  // the top, leaving the right side free. Radii alternate between 6 and 7.
  const mane = Array.from({ length: 11 }, (_, i) => 1.95 + i * 0.36).map((a, i) =>
    curl(19 + 24.5 * Math.cos(a), -5 + 21.5 * Math.sin(a) + bob, i % 2 ? 7 : 6),
  );
  const back = ['#FFC22E', '#F7A81A', '#E07A00'];
  // Three coins circle around it: above they pass behind, below in front.
  const coins = (side) => {
    // One unit of phase moves a coin a third of a turn, to where its neighbour began, so the loop
    // closes without a jump. At phase 0 the angles are 0, 120 and 240 degrees: the second coin
    // goes to side 1, the third to side -1, and the first, with sine 0, to both.
    const places = [0, 1, 2].map((i) => ((phase + i) / 3) * TAU).filter((a) => Math.sin(a) * side >= 0);
    return {
      draw: (ctx, line) =>
        places.forEach((a) => {
          coin(ctx, -2 + 52 * Math.cos(a), 2 + 38 * Math.sin(a), 5, line, {
            angle: 0.4 * Math.sin(a),
            turn: 0.5 + 0.5 * Math.sin(a * 2),
          });
        }),
    };
  };
  // Diagonal legs share a phase: far hind and near front use phase + 0.5, the other two use phase.
  return [
    coins(-1),
    plume([-32, 2], Math.PI + 0.9, 24, 5.6, 0),
    plume([-34, 6], Math.PI + 0.35, 29, 6.6, 1),
    plume([-33, 11], Math.PI - 0.25, 23, 5.6, 2),
    leg(-13, 29, 0.5 + 0.4 * wave(phase + 0.5), back),
    leg(19, 29, -0.35 + 0.4 * wave(phase), back),
    {
      shape: curve(
        [
          [14, -16],
          [-8, -20],
          [-28, -12],
          [-37, 5],
          [-32, 23],
          [-13, 32],
          [10, 31],
          [26, 18],
        ],
        true,
      ),
      ...fur,
      depth: 10,
      fill: ramp(gold, [-18, -20], [0, 34]),
      marks(ctx, line) {
        const arcs = [];
        for (let row = 0; row < 4; row++) {
          // The bound drops by half per row, which gives 5, 5, 4 and 4 arcs.
          for (let i = 0; i < 5 - row * 0.5; i++) {
            // Odd rows shift by 3.2, half the spacing, so arcs sit under gaps. Row 1 starts at x =
            // -31 + 1.5 + 3.2 = -26.3 and y = -3.6.
            const [x, y] = [-31 + row * 1.5 + i * 6.4 + (row % 2) * 3.2, -9 + row * 5.4];
            arcs.push(
              curve(
                [
                  [x - 3, y - 1.4],
                  [x - 2, y + 2],
                  [x + 1, y + 2.6],
                  [x + 3.2, y - 0.6],
                ],
                false,
                4,
              ),
            );
          }
        }
        strokes(ctx, arcs, '#EE8E0A', line * 0.9);
      },
      draw: (ctx) => disc(ctx, -20, -11, 7, 2.2, 'rgba(255,255,255,.75)', -0.5),
    },
    feather(-2.2, 25, 0.1),
    feather(-2.6, 29, 0.05),
    feather(-3.0, 25, 0),
    leg(-22, 27, 0.5 + 0.4 * wave(phase)),
    leg(8, 30, -0.3 + 0.4 * wave(phase + 0.5)),
    ...mane,
    group(
      [
        {
          shape: curve(
            [
              [-15, -13],
              [-25, -19],
              [-25, -26],
              [-13, -21],
            ],
            true,
          ),
          ...fur,
          depth: 2,
          fill: ramp(gold, [-24, -26], [-14, -14]),
        },
        {
          shape: curve(
            [
              [17, -14],
              [25, -21],
              [25, -27],
              [14, -20],
            ],
            true,
          ),
          ...fur,
          depth: 2,
          fill: ramp(gold, [14, -26], [24, -14]),
        },
        {
          shape: curve(
            [
              [-21, 4],
              [-22, -8],
              [-14, -18],
              [2, -21.5],
              [17, -17.5],
              [23.5, -7],
              [23, 5],
              [17, 14],
              [2, 18],
              [-14, 14],
            ],
            true,
          ),
          ...fur,
          fill: ramp(gold, [-14, -22], [8, 18]),
        },
        lock([2, -16], -1.75, 24, 5, ['#FFB01A', '#FFE98A', '#FFFFFF'], ink, { bend: -0.7, curl: 1 }),
        {
          shape: curve(
            [
              [-11, 5],
              [-5, -1],
              [6, -1.6],
              [17, -1],
              [22, 5],
              [18, 13],
              [6, 15.5],
              [-7, 13],
            ],
            true,
          ),
          ink,
          fill: ramp(['#FFFFFF', '#FFF0C8'], [0, -2], [4, 16]),
          depth: 3,
          shade: '#FFC890',
        },
        {
          // Order matters here: the coin lies over the open mouth, the teeth over the coin, and
          // the nose and eyes come last.
          draw(ctx, line) {
            for (const x of [-14, 21])
              disc(ctx, x, 4, 5, 3.6, halo(['rgba(255,70,70,.7)', 'rgba(255,70,70,0)'], [x, 4], 5));
            const lips = curve(
              [
                [-6, 5, 1],
                [1, 8],
                [7, 5.4, 1],
                [13, 8],
                [19, 4.6, 1],
                [17, 13.5],
                [7, 18],
                [-3, 14],
              ],
              true,
            );
            area(ctx, lips, '#9A1630');
            outline(ctx, lips, ink, line * 1.1);
            coin(ctx, 7, 12.6, 7.4, line, { angle: 0.1 });
            toothRow(
              [
                [-2.4, 6.6, 3.2, 4.8],
                [16, 6.4, 3.2, 4.8],
              ],
              ink,
            )(ctx, line);
            const nose = curve(
              [
                [0.4, -3],
                [7, -5],
                [13.6, -3],
                [12, 1.4],
                [7, 3.4],
                [2, 1.4],
              ],
              true,
            );
            // Repeating the first point closes the loop. The stroke is double width because the
            // fill painted next covers its inner half.
            stroke(ctx, [...nose, nose[0]], ink, line * 2);
            area(ctx, nose, ramp(['#FF9A6A', '#E83A2E'], [4, -5], [10, 4]));
            disc(ctx, 4.8, -2.6, 2.2, 1, 'rgba(255,255,255,.85)', -0.15);
            eye(ctx, -6, -6.4, 7, { ink, iris: '#A8481A', look: [0.2, 0.04] });
            eye(ctx, 17, -6.4, 6.2, { ink, iris: '#A8481A', look: [0.1, 0.04] });
          },
        },
        lock([0.5, -12], -3.0, 15, 3.2, ['#0E9080', '#35D6A0', '#C8FFE0'], jadeInk, { bend: 0.5, curl: 1.3 }),
        lock([11, -12], -0.15, 14, 3, ['#0E9080', '#35D6A0', '#C8FFE0'], jadeInk, { bend: -0.5, curl: -1.3 }),
      ],
      [20, -5 + bob],
    ),
    coins(1),
  ];
}
