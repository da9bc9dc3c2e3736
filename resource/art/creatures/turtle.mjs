/*
 * Builds a turtle for one look and one phase, as a list of layers from back to front: far
 * flippers, tail, near back flipper, underside, head, shell, near front flipper and face. Flippers
 * turn about their own pivots together with their spots, and the head and its features share one
 * vertical offset, while the shell stays still. The shell is a dome seen from a little above: its
 * plates are laid out on a flat plan and projected, and its outline, rim and gloss are drawn from
 * the same centre.
 */
import { fade, mix } from '../base/colour.mjs';
import { area, disc, halo, outline, paintOf, ramp, stroke, trace } from '../base/figure.mjs';
import { lerp, TAU, wave } from '../base/numbers.mjs';
import { between, curve, turned } from '../base/points.mjs';
import { eye, gem, MOUTHS } from './details.mjs';

/**
 * The looks share one set of keys, except gems, which is optional: where present, it puts a stone
 * on the shell plates and changes the shell's shade. The middle skin colour also serves for the
 * skin's shade and around the eye.
 */
export const TURTLES = {
  green: {
    skin: ['#C8F06A', '#86D645', '#3FA83E'],
    skinInk: '#1B5A2C',
    spot: 'rgba(38,130,60,.55)',
    shell: ['#1F8F6B', '#0E5A55'],
    shellInk: '#0B3B40',
    plate: ['#B9F7A0', '#3CCB84', '#138A73'],
    rim: ['#FFE9A8', '#E8A94A'],
    iris: '#7A4A1E',
  },
  blue: {
    skin: ['#BFF4FF', '#5CC4EE', '#2A7FC0'],
    skinInk: '#123A6E',
    spot: 'rgba(20,80,150,.5)',
    shell: ['#8A4FD0', '#4A2290'],
    shellInk: '#26105A',
    plate: ['#F0C8FF', '#B06CF0', '#6A35C0'],
    rim: ['#FFE9C0', '#F0A860'],
    iris: '#E0602E',
  },
  golden: {
    skin: ['#FFF6C4', '#FFCF42', '#F09A10'],
    skinInk: '#7A3B00',
    spot: 'rgba(232,120,0,.55)',
    shell: ['#D8252F', '#8A1028'],
    shellInk: '#6A2A00',
    plate: ['#FFFBD0', '#FFCB3C', '#E88A00'],
    rim: ['#FFF6C0', '#F0A010'],
    iris: '#1F9A6A',
    gems: ['#FF3B5C', '#23C48E'],
  },
};

/** A point of the shell from its plan: u runs forward, w towards the player, both -1 to 1. */
function onShell(u, w) {
  // Height of a unit dome over the plan; the 0 keeps the root real for points outside the circle.
  // The plan's middle (0, 0) has height 1 and lands at [-7, -21], the front edge (0, 1) has height
  // 0 and lands at [-7, 15].
  const high = Math.sqrt(Math.max(0, 1 - u * u - w * w));
  return [-7 + u * 33, 1 + w * 14 - high * 22];
}

function shellPlates(look) {
  const plates = [];
  // Rows run from the far side to the near one. Neighbouring rows are shifted by 0.25, half the
  // step of 0.5 between plates, so that the hexagons interlock.
  for (const [w, places] of [
    [-0.42, [-0.5, 0, 0.5]],
    [0, [-0.75, -0.25, 0.25, 0.75]],
    [0.42, [-0.5, 0, 0.5]],
    [0.84, [-0.25, 0.25]],
  ]) {
    for (const u of places) {
      // Corners beyond radius 0.97 are pulled back along their own direction, which keeps the
      // plates within the shell. For the plate at (0.25, 0.84), the corner (0.25, 1.09) has length
      // 1.118 and becomes about (0.217, 0.945).
      const corners = [
        [-0.215, -0.12],
        [0, -0.25],
        [0.215, -0.12],
        [0.215, 0.12],
        [0, 0.25],
        [-0.215, 0.12],
      ]
        .map(([du, dw]) => [u + du, w + dw])
        .map(([a, b]) =>
          Math.hypot(a, b) > 0.97 ? [(a / Math.hypot(a, b)) * 0.97, (b / Math.hypot(a, b)) * 0.97] : [a, b],
        );
      plates.push({ corners: corners.map(([a, b]) => onShell(a, b)), centre: onShell(u, w) });
    }
  }
  return (ctx, line) => {
    plates.forEach(({ corners, centre: [x, y] }, i) => {
      trace(ctx, corners);
      ctx.fillStyle = paintOf(ctx, halo(look.plate, [x - 3.5, y - 3.5], 14));
      // A stroke in the same paint widens the plate by 1 unit all round and narrows the gaps
      // between plates.
      ctx.strokeStyle = ctx.fillStyle;
      ctx.lineWidth = 2;
      ctx.fill();
      ctx.stroke();
      // Corners 5, 0 and 1 form the left and upper left edges, which get the highlight, drawn
      // slightly inside the plate.
      stroke(
        ctx,
        [corners[5], corners[0], corners[1]].map((corner) => between(corner, [x, y], 0.08)),
        'rgba(255,255,255,.55)',
        line * 0.6,
      );
      if (look.gems) gem(ctx, x, y, 2.5, look.gems[i % 2], line);
    });
  };
}

export function turtle(look, phase) {
  const beat = wave(phase);
  // The far front flipper follows this delayed beat, so it doesn't move in unison with the near
  // one.
  const late = wave(phase - 0.12);
  const skin = (shape, from, to, marks) => ({
    shape,
    ink: look.skinInk,
    fill: ramp(look.skin, from, to),
    shade: mix(look.skin[1], '#FFFFFF', 0.15),
    depth: 5,
    marks:
      marks &&
      ((ctx) =>
        marks.forEach(([x, y, r]) => {
          disc(ctx, x, y, r, r * 0.8, look.spot);
        })),
  });
  // The fourth point has to be the flipper's tip, since the colour ramp runs from the pivot to it.
  // Spots are turned as bare points and get their radius back by index, so their order must not
  // change.
  const flipper = (points, pivot, angle, marks) => {
    const shape = curve(turned(points, pivot, angle), true);
    return skin(
      shape,
      pivot,
      turned([points[3]], pivot, angle)[0],
      marks &&
        turned(
          marks.map(([x, y]) => [x, y]),
          pivot,
          angle,
        ).map(([x, y], i) => [x, y, marks[i][2]]),
    );
  };
  // The head's outline, its spots, the mouth, the blush and the eye each add this offset; a new
  // feature needs it too, or it slides over the face.
  const dip = -1.2 * beat;
  const head = [
    [24, 5],
    [28, -6],
    [33, -16],
    [44, -19],
    [54, -12],
    [56, -3],
    [50, 5],
    [40, 8],
    [30, 11],
  ].map(([x, y]) => [x, y + dip]);
  // The upper half uses 26 because the projected dome reaches up to sqrt(14 * 14 + 22 * 22), about
  // 26; the lower half uses the plan's 14. Both halves meet at y 1, where the sine is 0.
  const shellTop = Array.from({ length: 41 }, (_, i) => Math.PI + (i / 40) * TAU).map((a) => [
    -7 + 33 * Math.cos(a),
    1 + Math.sin(a) * (Math.sin(a) < 0 ? 26 : 14),
  ]);
  return [
    flipper(
      [
        [18, -8],
        [26, -14],
        [28, -28],
        [20, -42],
        [12, -42],
        [13, -28],
        [8, -14],
      ],
      [16, -8],
      0.3 * late - 0.1,
    ),
    flipper(
      [
        [-30, -6],
        [-36, -13],
        [-49, -17],
        [-51, -11],
        [-40, -3],
        [-32, 2],
      ],
      [-30, -4],
      0.25 * beat,
    ),
    skin(
      curve(
        [
          [-34, 1],
          [-46, 3, 1],
          [-34, 9],
        ],
        true,
      ),
      [-34, 0],
      [-46, 6],
    ),
    flipper(
      [
        [-24, 8],
        [-30, 16],
        [-44, 27],
        [-50, 24],
        [-44, 13],
        [-34, 5],
      ],
      [-27, 8],
      -0.3 * beat,
      [
        [-36, 17, 2.4],
        [-42, 21, 1.8],
      ],
    ),
    {
      shape: curve(
        [
          [24, 4],
          [20, 14],
          [4, 20],
          [-18, 19],
          [-34, 9],
          [-10, 4],
        ],
        true,
      ),
      ink: look.skinInk,
      fill: ramp(['#FFF8D0', '#F2D07A'], [0, 6], [0, 20]),
      shade: '#E8B070',
      depth: 5,
    },
    skin(
      curve(head, true),
      [38, -18],
      [46, 9],
      [
        [33, -9 + dip, 2],
        [38, -14 + dip, 2.4],
        [30, -2 + dip, 1.6],
        [44, -16 + dip, 1.6],
      ],
    ),
    {
      shape: shellTop,
      ink: look.shellInk,
      fill: ramp(look.shell, [-20, -24], [10, 14]),
      depth: 9,
      shade: look.gems ? '#FFA050' : '#7FB8D8',
      inside: shellPlates(look),
      marks(ctx, line) {
        // The rim's plates: one light band around the lower edge, cut by short seams.
        const ring = (r) =>
          Array.from({ length: 33 }, (_, i) => (i / 32) * Math.PI).map((a) => [
            -7 + 33 * r * Math.cos(a),
            1 + 14 * r * Math.sin(a),
          ]);
        // The inner arc is reversed so that the two arcs join into one closed band instead of
        // crossing.
        const rim = [...ring(1.05), ...ring(0.83).reverse()];
        area(ctx, rim, ramp(look.rim, [-30, 0], [20, 16]));
        outline(ctx, rim, look.shellInk, line * 0.6);
        // Ten seams, from 0.22 to 2.92 radians, which leaves about the same space at both ends of
        // the half circle.
        for (let a = 0.22; a < Math.PI; a += 0.3) {
          stroke(
            ctx,
            [0.84, 1].map((r) => [-7 + 33 * r * Math.cos(a), 1 + 14 * r * Math.sin(a)]),
            fade(look.shellInk, 0.55),
            line * 0.6,
          );
        }
      },
      draw(ctx) {
        // The gloss lies on the upper left, as angles past PI point upwards here. Its inner arc is
        // shorter than its outer one, so the ends taper.
        const arc = (r, from, to) =>
          Array.from({ length: 13 }, (_, i) => lerp(from, to, i / 12)).map((a) => [
            -7 + 33 * r * Math.cos(a),
            1 + 26 * r * Math.sin(a),
          ]);
        area(ctx, [...arc(0.93, 3.7, 4.9), ...arc(0.84, 3.9, 4.8).reverse()], 'rgba(255,255,255,.75)');
      },
    },
    flipper(
      [
        [20, 4],
        [24, 16],
        [20, 32],
        [6, 44],
        [-1, 42],
        [4, 28],
        [6, 12],
      ],
      [14, 9],
      0.32 * beat,
      [
        [15, 21, 2.6],
        [13, 30, 2.2],
        [8, 37, 1.7],
        [19, 14, 1.7],
      ],
    ),
    {
      draw(ctx, line) {
        disc(ctx, 44, 1 + dip, 5, 3.4, halo(['rgba(255,100,90,.6)', 'rgba(255,100,90,0)'], [44, 1 + dip], 5));
        MOUTHS.laugh(ctx, [54, -1 + dip], 4.6, { ink: look.skinInk }, line);
        eye(ctx, 45, -8 + dip, 6.8, { ink: look.skinInk, iris: look.iris, skin: look.skin[1] });
      },
    },
  ];
}
