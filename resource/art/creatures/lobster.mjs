/*
 * Builds one pose of a lobster, chosen by phase, as a list of parts ordered from back to front.
 * Feelers and legs go in first, then the tail fan, the tail plates and the claws, and last the
 * shell and the eyes, so roots and joints vanish under what follows. Limbs are written for one
 * side and flipped for the other. Hard pieces share one style helper, and everything on the tail
 * passes through the same swing so that it moves as one.
 */
import { fade } from '../base/colour.mjs';
import { disc, ramp, stroke } from '../base/figure.mjs';
import { wave } from '../base/numbers.mjs';
import { curve, evenly, mirrored, tube, turned } from '../base/points.mjs';
import { eye } from './details.mjs';

export function lobster(phase) {
  const ink = '#6E0A22';
  const red = ['#FF9A5C', '#F53A34', '#C2142F'];
  // Extra is spread last, so a plate can add hooks or replace a default, as the shell does with
  // its depth of 7.
  const plate = (shape, from, to, extra) => ({
    shape,
    ink,
    fill: ramp(red, from, to),
    shade: '#E0708A',
    depth: 4,
    ...extra,
  });
  const snap = 0.5 + 0.5 * wave(phase);
  // The tail swings behind the steady shell.
  const swing = (points) =>
    points.map(([x, y, ...corner]) => [
      x,
      y + 5 * (Math.max(0, -6 - x) / 40) ** 1.6 * wave(phase - (-6 - x) / 160),
      ...corner,
    ]);
  const parts = [];
  for (const side of [-1, 1]) {
    const flip = (points) => (side < 0 ? points : mirrored(points));
    const feeler = evenly(
      curve(
        flip([
          [24, -3],
          [34, -16],
          [30, -37],
          [10, -46 + 2 * wave(phase)],
          [-12, -42 + 4 * wave(phase - 0.2)],
        ]),
      ),
      32,
    );
    parts.push({
      shape: tube(feeler, (t) => 1.6 - 0.9 * t).shape,
      ink,
      fill: ramp(['#FF6A4A', '#FFC08A'], feeler[0], feeler.at(-1)),
    });
    for (let leg = 0; leg < 4; leg++) {
      // Neighbouring legs are a quarter cycle apart and the two sides half a cycle, so leg 0 on
      // one side steps together with leg 2 on the other.
      const step = 2.5 * wave(phase + leg / 4 + (side > 0 ? 0.5 : 0));
      const x = 10 - leg * 6;
      // The hip stays fixed while the knee takes 0.4 of the step and the foot takes all of it. The
      // shell is added later and hides the hips.
      const way = evenly(
        curve(
          flip([
            [x, -8],
            [x - 1 + step * 0.4, -18],
            [x - 8 + step, -26 + leg],
          ]),
        ),
        12,
      );
      parts.push({
        shape: tube(way, (t) => 2.1 - 1.1 * t).shape,
        ink,
        fill: '#F5503A',
        // The highlight is shifted by the same amount on both sides instead of being mirrored, so
        // the light keeps one direction.
        draw: (ctx) =>
          stroke(
            ctx,
            way.slice(1, 9).map(([px, py]) => [px - 0.5, py - 0.5]),
            'rgba(255,210,160,.6)',
            0.8,
          ),
      });
    }
  }
  // Tail fan: the middle blade lies on top.
  for (const [angle, reach] of [
    [-0.95, 15],
    [0.95, 15],
    [-0.48, 17],
    [0.48, 17],
    [0, 17],
  ]) {
    // For wave values from -1 to 1 the fan opens between 0.7 and 1 times its angle: 0.95 varies
    // from 0.665 to 0.95, and the middle blade stays straight.
    const spread = angle * (0.85 + 0.15 * wave(phase));
    // The turn comes before the swing because the swing depends on the final x. Its shift is zero
    // from x = -6 forward and 5 times the wave at x = -46, where (40 / 40) ** 1.6 is 1. Clamping
    // at zero also avoids a fractional power of a negative number, which is NaN.
    const blade = curve(
      swing(
        turned(
          [
            [-39, -2],
            [-44, -5],
            [-39 - reach, -6],
            [-41 - reach, 0],
            [-39 - reach, 6],
            [-44, 5],
            [-39, 2],
          ],
          [-39, 0],
          -spread,
        ),
      ),
      true,
    );
    parts.push(
      plate(blade, [-38, -10], [-58, 10], {
        // The rays repeat the blade's turn and swing; without both they would drift off it.
        marks(ctx, line) {
          for (const offset of [-2.5, 0, 2.5]) {
            stroke(
              ctx,
              swing(
                turned(
                  [
                    [-44, offset * 0.5],
                    [-37 - reach, offset],
                  ],
                  [-39, 0],
                  -spread,
                ),
              ),
              fade(ink, 0.45),
              line * 0.5,
            );
          }
        },
      }),
    );
  }
  // Counting down adds the smallest plate first, i = 5 near x = -36 with half height 6. Each plate
  // nearer the shell then overlaps the one behind it, and the first covers the fan's pivot at x =
  // -39.
  for (let i = 5; i >= 0; i--) {
    const x = -8 - i * 5.6 + 0.5 * wave(phase);
    const w = 11.5 - i * 1.1;
    parts.push(
      plate(
        curve(
          swing([
            [x + 5, -w + 1],
            [x - 1, -w - 0.4],
            [x - 5, -w + 1.6],
            [x - 6.5, 0],
            [x - 5, w - 1.6],
            [x - 1, w + 0.4],
            [x + 5, w - 1],
          ]),
          true,
        ),
        [x, -w],
        [x, w],
        {
          marks: (ctx, line) =>
            stroke(
              ctx,
              curve(
                swing([
                  [x - 2.6, -w + 2],
                  [x - 4, 0],
                  [x - 2.6, w - 2],
                ]),
              ),
              'rgba(255,205,150,.6)',
              line * 0.8,
            ),
        },
      ),
    );
  }
  for (const side of [-1, 1]) {
    // Unlike the flip used for the legs, this one also closes the curve.
    const flip = (points) => curve(side < 0 ? points : mirrored(points), true);
    const size = side < 0 ? 0.9 : 1.08;
    // The bite follows snap from 0.1 to 0.4 on the first side and from 0.08 to 0.32 on the larger
    // claw.
    const bite = (0.1 + 0.3 * snap) * (side < 0 ? 1 : 0.8);
    // Scaling is done about the wrist, so a claw of any size stays on its arm: x = 61 becomes 57.6
    // at size 0.9 and 63.72 at 1.08.
    const wrist = [27, -21];
    const grown = (points) =>
      points.map(([x, y, corner]) => [wrist[0] + (x - wrist[0]) * size, wrist[1] + (y - wrist[1]) * size, corner]);
    // Gradients are not mirrored, so each side needs its own start height to have its upper edge
    // lit.
    const light = side < 0 ? -34 : 12;
    // The moving finger is turned before it is scaled, about a pivot that the palm, added after
    // it, covers.
    parts.push(
      plate(
        flip([
          [12, -9],
          [16, -17],
          [24, -25],
          [30, -21],
          [24, -15],
          [20, -7],
        ]),
        [14, light],
        [26, light + 16],
      ),
      plate(
        flip(
          grown(
            turned(
              [
                [40, -19],
                [46, -13],
                [56, -10],
                [61, -14, 1],
                [55, -17],
                [48, -20],
              ],
              [42, -19],
              bite,
            ),
          ),
        ),
        [40, light],
        [52, light + 24],
      ),
      plate(
        flip(
          grown([
            [25, -21],
            [29, -30],
            [40, -36],
            [52, -33],
            [61, -22, 1],
            [52, -23],
            [46, -20],
            [45, -15],
            [38, -12],
            [29, -15],
          ]),
        ),
        [34, light],
        [44, light + 26],
        {
          draw(ctx) {
            const [x, y] = grown([[37, -30]])[0];
            // On the mirrored claw y is -30.72, so -y - 14 gives 16.72, which puts the gloss near
            // that claw's upper edge too.
            disc(ctx, x, side < 0 ? y : -y - 14, 6, 2.2, 'rgba(255,255,255,.75)', -0.25);
          },
        },
      ),
    );
  }
  parts.push(
    plate(
      curve(
        [
          [30, 0, 1],
          [23, -5],
          [17, -10],
          [6, -14],
          [-6, -13],
          [-13, -9],
          [-15, 0],
          [-13, 9],
          [-6, 13],
          [6, 14],
          [17, 10],
          [23, 5],
        ],
        true,
      ),
      [4, -14],
      [8, 14],
      {
        depth: 7,
        marks(ctx, line) {
          stroke(
            ctx,
            curve([
              [-4, -10],
              [1, 0],
              [-4, 10],
            ]),
            fade(ink, 0.6),
            line * 0.9,
          );
          for (const [x, y] of [
            [8, -7],
            [12, -4],
            [6, -3],
            [9, 6],
            [3, 7],
            [13, 3],
          ])
            disc(ctx, x, y, 1.2, 1, 'rgba(255,220,160,.75)');
        },
        draw: (ctx) => disc(ctx, 3, -9.4, 8, 1.9, 'rgba(255,255,255,.75)', 0.06),
      },
    ),
    {
      // This part has no shape, only a draw hook, and comes last so that the eyes sit on the
      // shell.
      draw(ctx) {
        for (const y of [-7.6, 7.6]) eye(ctx, 20, y, 5.4, { ink, iris: '#2E6BE0', look: [0.25, 0] });
      },
    },
  );
  return parts;
}
