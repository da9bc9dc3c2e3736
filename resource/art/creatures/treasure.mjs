/*
 * Builds a fish whose body is a half-open treasure chest, posed for one phase of its movement. The
 * result is a list of layers from back to front: three fins, the glow and coins, the lid, the box
 * with its gold bands, the face, and a paddle fin on top. Lid parts are written as if shut and
 * turned about one hinge, so they move together while box and face stay still. Fins, lid and glow
 * take their motion from the same phase, and the draw functions hold on to those values until they
 * are called.
 */
import { disc, halo, ramp, shine, stroke } from '../base/figure.mjs';
import { wave } from '../base/numbers.mjs';
import { curve, turned } from '../base/points.mjs';
import { coin, eye, goldPart, MOUTHS } from './details.mjs';
import { fin, paddle, swimming } from './fish.mjs';

export function treasureFish(phase) {
  const wood = { ink: '#5A2210', shade: '#C07A60' };
  const bend = swimming(phase, 7);
  // The part is spread after the shared colours, so a fin may override them; bend and phase are
  // common to the fins and keep them in step.
  const finOf = (part) =>
    fin(
      { colours: ['#12A5B8', '#35D6C8', '#B8FFF0'], tip: 0.16, tipColour: '#FFC93C', ...part },
      '#0B4A66',
      bend,
      phase,
    );
  // With wave at 0 the lid stands open by 0.25 radians, which lifts its free end at x 32, 59 units
  // from the hinge, by about 59 * sin(0.25) = 14.6.
  const open = 0.25 + 0.08 * wave(phase);
  const hinge = [-27, -6];
  // The angle is negative because y runs downwards. Whatever belongs to the lid has to pass
  // through here, or it stays behind when the lid moves.
  const lid = (points) => turned(points, hinge, -open);
  // Gives back a painter for level lines. The box passes -32 and 36, 2 units beyond its widest
  // points at -30 and 34, so the lines reach both sides.
  const planks = (ys, from, to) => (ctx, line) =>
    ys.forEach((y) => {
      stroke(
        ctx,
        [
          [from, y],
          [to, y],
        ],
        'rgba(90,34,16,.6)',
        line * 0.7,
      );
    });
  const dome = curve(
    lid([
      [-28, -5, 1],
      [-28, -17],
      [-20, -25],
      [2, -28],
      [24, -25],
      [32, -17],
      [32, -5, 1],
    ]),
    true,
  );
  const rays = 0.75 + 0.25 * wave(phase * 2);
  return [
    finOf({
      root: [
        [-25, 4],
        [-25, 18],
      ],
      edge: [
        [-25, 4],
        [-38, -8],
        [-53, -13],
        [-48, 4],
        [-46, 11],
        [-49, 20],
        [-54, 34],
        [-38, 28],
        [-25, 18],
      ],
      rays: 9,
    }),
    finOf({
      root: [
        [12, -26],
        [-14, -26],
      ],
      edge: [
        [12, -34],
        [2, -46],
        [-14, -46],
        [-24, -36],
        [-18, -24],
      ],
      rays: 7,
      flow: 1,
    }),
    finOf({
      root: [
        [2, 25],
        [-12, 25],
      ],
      edge: [
        [2, 25],
        [-6, 38],
        [-18, 38],
        [-20, 28],
        [-12, 25],
      ],
      rays: 5,
    }),
    // The lid's inside, the glow and the coins between lid and box.
    {
      shape: [
        ...lid([
          [-27, -6],
          [32, -6],
        ]),
        [31, 0],
        [-27, 0],
      ],
      ink: wood.ink,
      fill: ramp(['#FFD23A', '#FF8A1F'], [0, -20], [0, 4]),
    },
    {
      // Comes before the box in the list, so the box's top edge at y -1 hides the lower part of
      // the front coins. The coins keep their places while the lid moves.
      draw(ctx, line) {
        shine(ctx, [10, -9], 26, '#FFE27A', 0.9 * rays);
        for (const [x, y, r, angle] of [
          [-12, -4, 4.6, 0.3],
          [-2, -6, 5.4, -0.4],
          [8, -9, 6, 0.2],
          [19, -12, 6.4, -0.2],
          [28, -8, 5.6, 0.5],
          [2, -2, 5.4, 0.1],
          [14, -3, 6, 0.4],
          [25, -3, 5.4, -0.3],
          [-8, -1, 4.6, 0],
        ])
          coin(ctx, x, y, r, line, { angle });
      },
    },
    {
      shape: dome,
      ...wood,
      depth: 7,
      fill: ramp(['#F2A24E', '#C4682A', '#8E3F1A'], [0, -36], [0, -8]),
      // Not made with planks, which draws level lines: these have to tilt with the lid.
      inside: (ctx, line) => {
        for (const y of [-20, -13])
          stroke(
            ctx,
            lid([
              [-30, y],
              [34, y],
            ]),
            'rgba(90,34,16,.6)',
            line * 0.7,
          );
      },
      draw: (ctx) =>
        stroke(
          ctx,
          curve(
            lid([
              [-20, -21],
              [-6, -24.6],
              [12, -24.4],
            ]),
          ),
          'rgba(255,255,255,.6)',
          1.8,
        ),
    },
    goldPart(
      lid([
        [-29.5, -10],
        [33.5, -10],
        [33.5, -4],
        [-29.5, -4],
      ]),
      [0, -16],
      [0, -4],
    ),
    goldPart(
      curve(
        lid([
          [-18, -26.4, 1],
          [-11, -27.6, 1],
          [-11, -4, 1],
          [-18, -4, 1],
        ]),
        true,
        3,
      ),
      [-18, -24],
      [-8, -8],
    ),
    {
      shape: curve(
        [
          [-28, -1, 1],
          [32, -1, 1],
          [34, 12],
          [30, 25],
          [22, 28],
          [-18, 28],
          [-26, 25],
          [-30, 12],
        ],
        true,
      ),
      ...wood,
      depth: 8,
      fill: ramp(['#E08A3E', '#C4682A', '#96441C'], [0, 0], [0, 28]),
      inside: planks([8.5, 18], -32, 36),
    },
    goldPart(
      [
        [-30, -2.6],
        [34, -2.6],
        [34, 3],
        [-30, 3],
      ],
      [0, -3],
      [0, 4],
    ),
    goldPart(
      [
        [-18, -2.6],
        [-11, -2.6],
        [-11, 27.6],
        [-18, 27.6],
      ],
      [-18, 0],
      [-8, 24],
    ),
    {
      // The dark disc behind the lock is larger by one line width and shifted right and down, so
      // its rim is 0.8 of a line wide on the left and 1.2 on the right.
      draw(ctx, line) {
        for (const y of [0.2, 13, 24]) disc(ctx, -14.5, y, 1.4, 1.4, '#B86A00');
        const [lx, ly] = [-1, 3];
        disc(ctx, lx + line * 0.2, ly + 1 + line * 0.3, 6 + line, 6.6 + line, '#7A3B00');
        disc(ctx, lx, ly + 1, 6, 6.6, ramp(['#FFF6BE', '#FFC93C', '#E58A00'], [lx - 5, ly - 5], [lx + 5, ly + 8]));
        disc(ctx, lx, ly, 1.7, 1.7, '#5A2210');
        stroke(
          ctx,
          [
            [lx, ly],
            [lx, ly + 4.4],
          ],
          '#5A2210',
          1.6,
        );
        disc(ctx, 24, 18.5, 5, 3.4, halo(['rgba(255,90,80,.7)', 'rgba(255,90,80,0)'], [24, 18.5], 5));
        MOUTHS.pout(ctx, [34, 16], 4.6, { ink: '#7A1B20', lips: '#FF7A6A' }, line);
        eye(ctx, 20, 11, 9, { ink: wood.ink, iris: '#12A5B8', skin: '#C4682A' });
      },
    },
    finOf({ ...paddle([1, 18], 2.85, 20, 9), rays: 6, flap: 0.4 }),
  ];
}
