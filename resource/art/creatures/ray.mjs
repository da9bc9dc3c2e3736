/*
 * Builds one frame of a ray seen from above, nose towards positive x, in one of two palettes. Half
 * of the outline is written once and a per-side mapping turns it into both wings; bones and dots
 * use the same mapping, so they move with the skin. Tail and horns come before the body in the
 * returned list, which lets the body cover their roots.
 */
import { fade } from '../base/colour.mjs';
import { area, disc, halo, outline, ramp, stroke } from '../base/figure.mjs';
import { wave } from '../base/numbers.mjs';
import { curve, profile, trail, tube } from '../base/points.mjs';
import { eye } from './details.mjs';

/** What a ray wears, from its middle to the tips of its wings. */
export const RAYS = {
  violet: {
    ink: '#33105A',
    hide: ['#B98AFF', '#8F55EE', '#7A3ED8', '#E85AAE', '#FF9AC8'],
    tail: ['#8A4FE8', '#5A2AB8'],
    horn: ['#8A4FE8', '#FF8AC8'],
    shade: '#B080E0',
    bone: '#C79BFF',
    dots: '#8CF0FF',
    iris: '#FF9A2E',
  },
  golden: {
    ink: '#7A3B00',
    hide: ['#FFF6BE', '#FFD23A', '#F9A81A', '#F0641E', '#FFB04A'],
    tail: ['#FFC21F', '#E07A00'],
    horn: ['#FFC21F', '#FF7A4A'],
    shade: '#FFA050',
    bone: '#FFF0A0',
    dots: '#FF4A5C',
    iris: '#12B886',
  },
};

export function batRay(phase, look = RAYS.violet) {
  const { ink } = look;
  const beat = wave(phase);
  // Both wings rise and sink together; the near one is longer.
  const wing = (side) => {
    // The same beat shortens one side and lengthens the other, so both tips shift the same way on
    // screen. As beat goes from 0 to 1, the tip at y = -50 moves from -43 to -36.5 on side -1 and
    // from 48 to 53 on side 1.
    const reach = side < 0 ? 0.86 - 0.13 * beat : 0.96 + 0.1 * beat;
    // The x shift grows with distance from the middle line, so points on the spine stay still and
    // the tips move most. The rest element carries an optional third value through to the curve.
    return ([x, y, ...corner]) => [x - Math.abs(y) * 0.08 * beat, side * -y * reach, ...corner];
  };
  const half = [
    [43, -9],
    [36, -17],
    [24, -21],
    [10, -34],
    [-4, -50, 1],
    [-5, -41],
    [-12, -35, 1],
    [-12, -27],
    [-21, -22, 1],
    [-20, -14],
    [-30, -4],
  ];
  // The second wing is reversed so that the path runs out along one side and back along the other.
  // In the original order it would jump across the body.
  const shape = curve([[45, 0], ...half.map(wing(-1)), ...half.map(wing(1)).reverse()], true);
  const tail = tube(
    trail([-24, 0], Math.PI, 42, { ripple: 0.9, phase }),
    profile([
      [0, 3.4],
      [0.3, 1.8],
      [1, 0.7],
    ]),
  ).shape;
  const horn = (side) => ({
    shape: curve(
      [
        [38, side * 9],
        [46, side * 13],
        [55, side * 11],
        [57, side * 5, 1],
        [51, side * 6],
        [46, side * 3],
        [40, side * 2],
      ],
      true,
    ),
    ink,
    fill: ramp(look.horn, [38, 0], [56, 0]),
    depth: 2.5,
  });
  return [
    { shape: tail, ink, fill: ramp(look.tail, [-24, 0], [-64, 0]) },
    horn(-1),
    horn(1),
    {
      shape,
      ink,
      depth: 8,
      shade: look.shade,
      fill: halo(look.hide, [16, 0], 56),
      marks(ctx, line) {
        for (const side of [-1, 1]) {
          const map = wing(side);
          for (const end of [
            [-4, -49],
            [-12, -34.5],
            [-21, -21.5],
          ]) {
            // Ends lie just inside the outline's three points. For [-4, -49] the middle point is
            // [6.8, -34.38] before mapping.
            const bone = curve([[16, -14], [8 + end[0] * 0.3, end[1] * 0.62 - 4], end].map(map));
            // A wide dark stroke under a narrower bright one leaves a thin rim on both sides of
            // the bone.
            stroke(ctx, bone, fade(ink, 0.5), line * 1.7);
            stroke(ctx, bone, look.bone, line * 0.9);
          }
          for (const [x, y, r] of [
            [6, -8, 2.6],
            [-3, -12, 2],
            [-8, -5, 2.2],
            [13, -5, 1.7],
            [-15, -9, 1.5],
          ])
            disc(ctx, ...map([x, y]), r, r * 0.85, look.dots);
          // Placed without the mapping, as the eyes and smile are, so the face keeps still while
          // the wings beat.
          disc(ctx, 37, side * 11, 4, 3, halo(['rgba(255,110,150,.85)', 'rgba(255,110,150,0)'], [37, side * 11], 4));
        }
      },
      draw(ctx, line) {
        disc(ctx, 12, -11, 8, 2, 'rgba(255,255,255,.6)', -0.3);
        const smile = curve([
          [36.5, -8],
          [40.5, -5],
          [42, 0],
          [40.5, 5],
          [36.5, 8],
        ]);
        // The fangs are painted before the smile, whose line then covers their bases.
        for (const y of [-4, 4]) {
          const fang = [
            [40.4, y - 1.7],
            [45.4, y * 0.94],
            [40.4, y + 1.7],
          ];
          area(ctx, fang, '#FFFFFF');
          outline(ctx, fang, ink, line * 0.6);
        }
        stroke(ctx, smile, ink, line * 1.2);
        for (const y of [-10.4, 10.4]) eye(ctx, 27, y, 7, { ink, iris: look.iris, look: [0.26, 0] });
      },
    },
  ];
}
