// Toads, seahorses, crabs and crocodiles.
import { fade, mix } from '../base/colour.mjs';
import { area, disc, halo, ramp, stroke, strokes } from '../base/figure.mjs';
import { lerp, TAU, wave } from '../base/numbers.mjs';
import { curve, evenly, profile, trail, tube, turned } from '../base/points.mjs';
import { coin, eye, gem, toothRow } from './details.mjs';

/**
 * A look carries its own colours; only the golden one sets coin, which toad tests before it draws
 * one.
 */
export const TOADS = {
  green: {
    ink: '#244A12',
    skin: ['#D8F07A', '#8CC83F', '#4A8A24'],
    belly: ['#FFFDE0', '#F0E8A8'],
    wart: '#3F7A1E',
    iris: '#FF8A1E',
    shade: '#B0C070',
  },
  golden: {
    ink: '#7A3B00',
    skin: ['#FFF6BE', '#FFCB32', '#E88A00'],
    belly: ['#FFFDF0', '#FFE9A0'],
    wart: '#E05A1E',
    iris: '#E0283F',
    shade: '#FFA050',
    coin: true,
  },
};

/** A toad that kicks itself forward; the golden one brings a coin. */
export function toad(phase, look = TOADS.green) {
  const { ink } = look;
  // Turns a wave value of -1 into 0 and of 1 into 1, so that kick can serve as a share between
  // drawn in and stretched.
  const kick = 0.5 + 0.5 * wave(phase);
  // Fills in what the toad's skin pieces share. The extra fields are spread last, so they can
  // replace a default such as depth.
  const part = (shape, from, to, extra) => ({
    shape,
    ink,
    depth: 5,
    shade: look.shade,
    fill: ramp(look.skin, from, to),
    ...extra,
  });
  // The side is -1 for the far leg and 1 for the near one. As kick goes from 0 to 1, the foot
  // moves from 22 to 32 behind the hip and from 13 to 7 off its height, so the leg straightens
  // backwards.
  const leg = (x, y, side) => {
    const bend = lerp(0.9, 0.2, kick) * side;
    const thigh = evenly(
      curve([
        [x, y],
        [x - 14, y + side * 6 - 3],
        [x - 22 - 10 * kick, y + side * (13 - 6 * kick)],
      ]),
      12,
    );
    const foot = thigh.at(-1);
    // Three toes fan out half a radian apart about the direction straight back, tilted by the
    // leg's bend.
    const toes = [-0.5, 0, 0.5].map((spread) => trail(foot, Math.PI + bend * 0.5 + spread, 15, {}, 6));
    // Toes come before the thigh, so that it covers their roots. A toe thins to about 1.35 at t =
    // 0.85 and then swells to 2.6 at its tip, which makes the round pad.
    return [
      ...toes.map((toe) =>
        part(tube(toe, (t) => 2.2 - t + (t > 0.85 ? 1.4 : 0)).shape, foot, toe.at(-1), { depth: 1 }),
      ),
      part(tube(thigh, (t) => 9 - 5.6 * t).shape, [x, y - 8], foot),
    ];
  };
  // The elbow shifts by swing and the hand by twice as much, so the arm swings from a fixed
  // shoulder.
  const arm = (x, y, swing) => {
    const way = evenly(
      curve([
        [x, y],
        [x + 3 + swing, y + 10],
        [x + 9 + swing * 2, y + 17],
      ]),
      8,
    );
    const hand = way.at(-1);
    return [
      ...[0.1, 0.7, 1.3].map((angle) =>
        part(tube(trail(hand, angle, 8, {}, 5), (t) => 1.8 - t * 0.6).shape, hand, [hand[0] + 8, hand[1]], {
          depth: 1,
        }),
      ),
      part(tube(way, (t) => 4.6 - 1.8 * t).shape, [x, y], hand, { depth: 2 }),
    ];
  };
  // The body breathes twice per phase and by 3 percent in height only: at a wave value of 1 the
  // back rises from -23 to -23.69.
  const breath = 1 + 0.03 * wave(phase * 2);
  const body = [
    [44, 4],
    [38, -12],
    [22, -20],
    [-2, -23],
    [-24, -16],
    [-34, 0],
    [-28, 16],
    [-6, 24],
    [20, 23],
    [38, 15],
  ].map(([x, y]) => [x, y * breath]);
  // The list runs from back to front: far leg and arm, body, eyes, near leg and arm. The arms get
  // opposite signs, so one reaches ahead while the other goes back.
  return [
    ...leg(-20, -4, -1),
    ...arm(16, 8, -3 * wave(phase)),
    part(curve(body, true), [0, -24], [0, 26], {
      depth: 9,
      inside(ctx) {
        area(
          ctx,
          curve(
            [
              [48, 8],
              [20, 8],
              [-10, 14],
              [-34, 12],
              [-20, 34],
              [30, 34],
            ],
            true,
          ),
          ramp(look.belly, [0, 8], [0, 26]),
        );
      },
      // Each wart gets a small pale spot up and to the left of its middle, scaled with its radius.
      marks(ctx) {
        for (const [x, y, r] of [
          [-20, -6, 4],
          [-8, -15, 3.4],
          [-6, -3, 3],
          [-26, 3, 2.6],
          [6, -16, 2.8],
          [-16, 6, 2.4],
        ]) {
          disc(ctx, x, y, r, r * 0.84, fade(look.wart, 0.75));
          disc(ctx, x - r * 0.25, y - r * 0.3, r * 0.45, r * 0.36, 'rgba(255,255,255,.55)');
        }
      },
      // The smile is stroked before the coin, so that the coin lies over it and seems held in the
      // mouth. It rocks with the phase by a small angle.
      draw(ctx, line) {
        disc(ctx, -10, -20, 8, 1.8, 'rgba(255,255,255,.7)', -0.12);
        disc(ctx, 24, 6, 5.5, 3.6, halo(['rgba(255,90,80,.6)', 'rgba(255,90,80,0)'], [24, 6], 5.5));
        stroke(
          ctx,
          curve([
            [45, 2],
            [34, 7.5],
            [22, 7],
            [14, 1],
          ]),
          ink,
          line * 1.5,
        );
        if (look.coin) coin(ctx, 36, 10, 9, line, { angle: 0.15 * wave(phase) });
      },
    }),
    ...[
      [20, -19, 8],
      [34, -16, 7.4],
    ].flatMap(([x, y, r]) => [
      part(
        curve(
          [
            [x - r - 2, y + 5],
            [x - r - 1, y - 5],
            [x, y - r - 3],
            [x + r + 1, y - 5],
            [x + r + 2, y + 5],
          ],
          true,
        ),
        [x, y - r],
        [x, y + r],
        { depth: 2 },
      ),
      {
        // The eye is a little smaller than its bulge of skin, which leaves a rim round it. It is
        // listed straight after that bulge, so the second bulge overlaps the first eye.
        draw: (ctx) =>
          eye(ctx, x + 1, y - 1, r * 0.84, { ink, iris: look.iris, skin: look.skin[1], lid: 0.12, look: [0.2, 0.04] }),
      },
    ]),
    ...leg(-14, 10, 1),
    ...arm(22, 14, 3 * wave(phase)),
  ];
}

const SEAHORSES = {
  coral: {
    ink: '#7A1446',
    skin: ['#FFD0DC', '#FF7FA8', '#D0396E'],
    belly: '#FFF0D8',
    ridge: '#FFE27A',
    fin: ['#FF9A5A', '#FFD08A', '#FFF6DC'],
    iris: '#2FA8B8',
  },
};

/** An upright seahorse with its tail curled. */
export function seahorse(phase, look = SEAHORSES.coral) {
  const { ink } = look;
  // The spine, the head, the crown and the face add this same lift; a new part of the head needs
  // it too, or it would slip against the rest.
  const bob = 1.4 * wave(phase);
  // The sway grows by 0.3 per point, from 0 at the neck to 2.7 at the tail's tip, and each point
  // lags the one before, so a ripple runs down the tail.
  const spine = evenly(
    curve(
      [
        [5, -30],
        [-5, -19],
        [-9, -4],
        [-4, 12],
        [-2, 25],
        [-9, 37],
        [-21, 39],
        [-25, 30],
        [-18, 25],
        [-14, 30],
      ].map(([x, y], i) => [x + 0.3 * i * wave(phase - i * 0.08), y + bob]),
    ),
    60,
  );
  const body = tube(
    spine,
    profile([
      [0, 7],
      [0.2, 11.5],
      [0.36, 12.4],
      [0.55, 7],
      [0.8, 4],
      [1, 2],
    ]),
  );
  // Three beats per phase. The fin and the rays inside it turn by this angle about the same pivot,
  // -18, 0, so the rays stay fixed to the fin.
  const flap = 0.3 * wave(phase * 3);
  const backFin = curve(
    turned(
      [
        [-18, -8, 1],
        [-31, -16],
        [-38, -5],
        [-35, 7],
        [-16, 7, 1],
      ],
      [-18, 0],
      flap,
    ),
    true,
  );
  // Seven spikes sit on the body's edge at samples 3, 7 and so on up to 27. They read their places
  // from the tube and therefore follow its sway.
  const crest = [0, 1, 2, 3, 4, 5, 6].map((i) => {
    const [x, y] = body.at(3 + i * 4, 1);
    return {
      shape: curve(
        [
          [x + 3, y - 3],
          [x - 7, y - 3 + i * 0.4, 1],
          [x + 2, y + 4],
        ],
        true,
        4,
      ),
      ink,
      fill: look.ridge,
    };
  });
  // The fin and crest precede the body, which covers their roots; the head then covers the neck,
  // and the crown goes on top.
  return [
    {
      shape: backFin,
      ink,
      fill: ramp(look.fin, [-16, 0], [-38, 0]),
      inside: (ctx, line) =>
        strokes(
          ctx,
          [-10, -3, 4].map((y) =>
            turned(
              [
                [-17, y * 0.5],
                [-36, y],
              ],
              [-18, 0],
              flap,
            ),
          ),
          fade(ink, 0.35),
          line * 0.6,
        ),
    },
    ...crest,
    {
      shape: body.shape,
      ink,
      depth: 7,
      shade: '#D88AD0',
      fill: ramp(look.skin, [-18, -20], [8, 10]),
      // The strip runs down one line of the body and back up another; without the reverse its
      // outline would cross itself. The value -1.2 lies past the edge at -1, so no skin shows
      // between belly and rim.
      inside(ctx) {
        area(ctx, [...body.side(-0.1, 3, 34), ...body.side(-1.2, 3, 34).reverse()], look.belly);
      },
      // Thirteen ribs start at samples 4 to 52, with their middles one sample further on, which
      // bows them along the body.
      marks(ctx, line) {
        strokes(
          ctx,
          Array.from({ length: 13 }, (_, i) =>
            curve([body.at(4 + i * 4, -0.9), body.at(5 + i * 4, 0), body.at(4 + i * 4, 0.9)], false, 4),
          ),
          fade(ink, 0.35),
          line * 0.8,
        );
      },
    },
    {
      shape: curve(
        [
          [0, -44],
          [12, -47],
          [20, -41],
          [27, -37],
          [39, -35],
          [41, -31],
          [38, -28],
          [27, -28],
          [18, -24],
          [6, -22],
          [-4, -30],
        ].map(([x, y]) => [x, y + bob]),
        true,
      ),
      ink,
      depth: 5,
      shade: '#D88AD0',
      fill: ramp(look.skin, [6, -46], [16, -22]),
      draw(ctx, line) {
        disc(ctx, 6, -42 + bob, 4, 1.6, 'rgba(255,255,255,.8)', -0.3);
        disc(ctx, 18, -28 + bob, 4.4, 3, halo(['rgba(255,60,80,.6)', 'rgba(255,60,80,0)'], [18, -28 + bob], 4.4));
        eye(ctx, 12, -36 + bob, 6.2, { ink, iris: look.iris, skin: look.skin[1] });
        stroke(
          ctx,
          [
            [40, -31 + bob],
            [36, -31 + bob],
          ],
          ink,
          line,
        );
      },
    },
    {
      shape: curve(
        [
          [-2, -43, 1],
          [-6, -53, 1],
          [1, -49],
          [5, -57, 1],
          [8, -49],
          [15, -53, 1],
          [12, -44, 1],
        ].map(([x, y]) => [x, y + bob]),
        true,
        4,
      ),
      ink,
      fill: ramp(['#FFF6BE', '#FFC93C'], [0, -55], [6, -44]),
    },
  ];
}

/**
 * The four gem colours are used twice over along the back, so a change in their number also
 * changes how many gems there are.
 */
export const CROCODILES = {
  jewel: {
    ink: '#0B3B2E',
    skin: ['#8FF0A8', '#2FB868', '#12784A'],
    belly: '#F6F4C0',
    gems: ['#FF3B5C', '#2E9BFF', '#FFC21F', '#C04CFF'],
    shade: '#7FB8A8',
    iris: '#FFB21F',
  },
};

/** A long crocodile with jewels along its back. */
export function crocodile(phase, look = CROCODILES.jewel, open = 0, lid = 0) {
  // Here open widens the jaws by degrees, while lid is only tested for being set.
  const { ink } = look;
  // The spine runs from x 22 to -106 in 61 points, so samples go from 0 to 60. The swing grows
  // with t squared: 0 at the head, 1.75 halfway and 7 at the tip, which keeps the neck still under
  // the fixed skull.
  const spine = Array.from({ length: 61 }, (_, i) => i / 60).map((t) => [
    22 - t * 128,
    3 + 7 * t * t * Math.sin((phase - t * 0.8) * TAU),
  ]);
  const body = tube(
    spine,
    profile([
      [0, 9.5],
      [0.18, 13.5],
      [0.42, 12],
      [0.6, 7],
      [1, 1],
    ]),
  );
  // The foot moves 1.6 times as far as the knee, from a fixed hip.
  const limb = (x, y, swing, far) => {
    const way = evenly(
      curve([
        [x, y],
        [x - 5 + swing, y + 9],
        [x - 14 + swing * 1.6, y + 14],
      ]),
      10,
    );
    const hand = way.at(-1);
    const claws = [0.5, 1, 1.5].map((angle) => ({
      shape: curve(
        [
          [hand[0], hand[1] - 2],
          [hand[0] - Math.cos(angle - 1) * 8, hand[1] + Math.sin(angle) * 6, 1],
          [hand[0] + 2, hand[1] + 2],
        ],
        true,
        3,
      ),
      ink,
      fill: '#FFF6D8',
    }));
    // Far legs are mixed with three tenths of ink, which darkens them and sets them behind the
    // body.
    const skin = far ? look.skin.map((tone) => mix(tone, ink, 0.3)) : look.skin;
    return [
      ...claws,
      { shape: tube(way, (t) => 5.4 - 2 * t).shape, ink, depth: 2, shade: look.shade, fill: ramp(skin, [x, y], hand) },
    ];
  };
  // A plate spans two samples with a gap of one before the next: 2 to 4, 5 to 7, and so on up to
  // 52. Its height falls from 6 to about 3.4 towards the tail. The feet lie at 0.9, just inside
  // the edge, where the body painted later hides them.
  const scutes = Array.from({ length: 17 }, (_, i) => {
    const at = 3 + i * 3;
    const [[ax, ay], [bx, by]] = [body.at(Math.min(60, at + 1), 0.9), body.at(at - 1, 0.9)];
    return {
      shape: [
        [ax, ay],
        [(ax + bx) / 2 - 2, (ay + by) / 2 - 6 + i * 0.16],
        [bx, by],
      ],
      ink,
      fill: look.skin[1],
    };
  });
  // At rest the angle breathes between 0.05 and 0.12 radians; open = 1 adds 0.26, for 0.38 at
  // most.
  const gape = 0.05 + 0.07 * (0.5 + 0.5 * wave(phase)) + 0.26 * open;
  // The lower jaw turns by the full angle and the upper one by 0.8 of it the other way, about
  // nearby hinges. Teeth go through the same functions as their jaw, so they stay in place at any
  // opening.
  const jaw = (points) => turned(points, [20, 3], gape);
  const snout = [
    [14, -9],
    [24, -13],
    [33, -9],
    [48, -6],
    [66, -6],
    [75, -9],
    [80, -3],
    [76, 2],
    [50, 2],
    [22, 4],
    [10, 4],
  ];
  const upper = (points) => turned(points, [16, 0], -gape * 0.8);
  // Legs of one side get opposite signs, and so do the two front and the two hind ones, so the
  // crocodile steps with diagonal pairs.
  const swing = 3 * wave(phase);
  return [
    ...limb(-14, 8, -swing, true),
    ...limb(16, 8, swing, true),
    ...scutes,
    {
      shape: body.shape,
      ink,
      depth: 7,
      shade: look.shade,
      fill: ramp(look.skin, [0, -12], [0, 14]),
      inside(ctx) {
        area(ctx, [...body.side(-0.42), ...body.side(-1.2).reverse()], look.belly);
      },
      // Rows of small arcs mark the scales. The last starts at sample 54 and reaches 56, still
      // within the spine.
      marks(ctx, line) {
        const arcs = [];
        for (let i = 3; i < 56; i += 3)
          for (const v of [0.5, 0])
            arcs.push(curve([body.at(i, v - 0.2), body.at(i + 2, v), body.at(i, v + 0.2)], false, 3));
        strokes(ctx, arcs, fade(ink, 0.35), line * 0.7);
      },
      // Eight gems sit at samples 7 to 42, five apart, and shrink from 3.8 to 1.84 as the tail
      // narrows.
      draw(ctx, line) {
        look.gems.concat(look.gems).forEach((color, i) => {
          const [x, y] = body.at(7 + i * 5, 0.45);
          gem(ctx, x, y, 3.8 - i * 0.28, color, line);
        });
      },
    },
    {
      shape: curve(
        jaw([
          [12, 3],
          [24, 5],
          [50, 4],
          [74, 4],
          [78, 8],
          [70, 11],
          [44, 12],
          [20, 14],
          [8, 10],
        ]),
        true,
      ),
      ink,
      depth: 4,
      shade: look.shade,
      fill: ramp([look.skin[1], look.belly], [0, 3], [0, 14]),
      draw: toothRow(
        [
          [72, 4.6, 3.4, -4.6],
          [64, 4.8, 3.2, -4],
          [56, 5, 3.2, -4.2],
          [48, 5.2, 3, -3.6],
          [40, 5.4, 3, -3.4],
        ].map(([x, y, w, h]) => [...jaw([[x, y]])[0].slice(0, 2), w, h]),
        ink,
      ),
    },
    {
      shape: curve(upper(snout), true),
      ink,
      depth: 5,
      shade: look.shade,
      fill: ramp(look.skin, [0, -14], [0, 5]),
      // The upper teeth have positive heights and the lower ones negative, so the rows point at
      // each other. This row is painted within the snout's own drawing, ahead of the nostril, the
      // shine and the eye.
      draw(ctx, line) {
        toothRow(
          [
            [75, 0.6, 4, 6],
            [67, 1.4, 3.4, 4.6],
            [59, 1.4, 3.4, 5],
            [51, 1.6, 3.2, 4],
            [43, 1.8, 3.2, 4],
          ].map(([x, y, w, h]) => [...upper([[x, y]])[0].slice(0, 2), w, h]),
          ink,
        )(ctx, line);
        disc(ctx, 74, -9.6, 1.5, 1, ink);
        disc(ctx, 44, -6.6, 12, 1.2, 'rgba(255,255,255,.6)', 0.02);
        // Any lid other than 0 gives a value above 1 and drops the frown and the gaze; there is no
        // halfway state.
        const gaze = lid ? { lid: 1.1 } : { lid: 0.28, frown: 0.36, look: [0.24, 0.1] };
        eye(ctx, 27, -10, 5.4, { ink, iris: look.iris, skin: look.skin[1], ...gaze });
      },
    },
    ...limb(-22, 11, swing),
    ...limb(6, 11, -swing),
  ];
}
