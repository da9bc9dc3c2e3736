/*
 * Builds an octopus king with crown and trident as parts listed from back to front, coloured by
 * one of two palettes. A slow bob and a squeeze, a quarter cycle apart, are computed once and
 * shared: the squeeze shortens the arms while it widens and flattens the head. The arms all come
 * from one local builder that differs by root, curve, delay and colours. The head comes after them
 * and hides their roots, and its own hook paints the face.
 */
import { disc, halo, paintOf, ramp, stroke } from '../base/figure.mjs';
import { wave } from '../base/numbers.mjs';
import { curve, trail, tube } from '../base/points.mjs';
import { crown, eye, GOLD, jaws, trident } from './details.mjs';

/**
 * The drawing code reads all nine keys of a look and has no fallback for a missing one, so a new
 * palette must supply each.
 */
export const OCTOPUSES = {
  rose: {
    ink: '#5E0A4E',
    near: ['#FF7FBC', '#EE3F98', '#B01E8C'],
    far: ['#B8267E', '#7E1674'],
    head: ['#FFB8DA', '#FF74B4', '#F0459C', '#BC2892'],
    shade: '#C888EC',
    cup: '#A0207E',
    spot: '#FFC4E4',
    skin: '#F2509F',
    iris: '#FFB21F',
  },
  golden: {
    ink: '#7A3000',
    near: ['#FFE27A', '#FFB52E', '#E07A00'],
    far: ['#D87A0A', '#9A4A08'],
    head: ['#FFFBD8', '#FFDC5A', '#FFB21F', '#E88A00'],
    shade: '#FFA05A',
    cup: '#B85A00',
    spot: '#FFFBE0',
    skin: '#FFC02E',
    iris: '#E8324F',
  },
};

export function octopusKing(phase, look = OCTOPUSES.rose, shut = 0) {
  const { ink, near, far } = look;
  const bob = 1.5 * wave(phase);
  const squeeze = wave(phase + 0.25);
  // Way is spread after the defaults, so an arm can set its own ripple or phase. The squeeze
  // changes the length by up to 5 percent: 44 varies between 41.8 and 46.2.
  const arm = (from, angle, length, width, way, { colours = near, ring } = {}) => {
    const path = trail(from, angle, length * (1 - 0.05 * squeeze), { ripple: 0.7, phase, ...way }, 30);
    const { shape, at, last } = tube(path, (t) => width * (1 - t * 0.8));
    // The sign of bend plus curl picks the side for the suckers, and the highlight takes the
    // opposite one. A bend of -0.6 with a curl of 2.6 gives 1; a sum of zero would put both on the
    // centre line.
    const inner = Math.sign((way.bend ?? 0) + (way.curl ?? 0));
    return {
      shape,
      ink,
      depth: width * 0.6,
      shade: '#C080E8',
      fill: ramp(colours, from, path[22]),
      marks(ctx, line) {
        for (let i = 3; i < last; i += 3) {
          // Suckers shrink with the arm: at width 7.2, halfway along, r = 7.2 * 0.6 * 0.4, about
          // 1.73.
          const r = width * (1 - (i / last) * 0.8) * 0.4;
          const [x, y] = at(i, inner * 0.66);
          disc(ctx, x, y, r + line * 0.3, r + line * 0.3, look.cup);
          disc(ctx, x, y, r, r, ramp(['#FFF0F6', '#FFC4DC'], [x, y - r], [x, y + r]));
        }
      },
      draw(ctx, line) {
        stroke(
          ctx,
          Array.from({ length: 12 }, (_, i) => at(i + 4, -inner * 0.55)),
          'rgba(255,255,255,.4)',
          width * 0.14,
        );
        // Ring is an index along the arm; arms without one stop here.
        if (!ring) return;
        const band = curve([at(ring, -0.94), at(ring + 1, 0), at(ring, 0.94)]);
        stroke(ctx, band, GOLD.ink, 3 + line * 1.2);
        stroke(ctx, band, paintOf(ctx, ramp(['#FFF6BE', '#FFC93C', '#E58A00'], band[0], band.at(-1))), 3);
      },
    };
  };
  // The head is scaled about (8, 9), wider as it gets lower, and the bob is added afterwards so
  // that it is not scaled. At a squeeze of 1 the top moves from -41 to -38.75, a drop of 2.25 that
  // the crown follows with its 2.2.
  const head = [
    [37, 0],
    [41, -14],
    [35, -31],
    [18, -41],
    [-4, -41],
    [-21, -30],
    [-24, -13],
    [-15, 2],
    [3, 10],
    [24, 9],
  ].map(([x, y]) => [8 + (x - 8) * (1 + 0.035 * squeeze), (y - 9) * (1 - 0.045 * squeeze) + 9 + bob]);
  // The trident stands between the far and near arms, so the first near arm crosses in front of
  // it. That arm has a ripple of only 0.15, which keeps it steadier than the rest.
  return [
    arm([-12, -4], 3.3, 44, 6, { bend: -0.6, curl: 2.6 }, { colours: far }),
    arm([0, 4], 2.5, 46, 6.2, { bend: 0.5, curl: -2.8, phase: phase - 0.3 }, { colours: far }),
    arm([20, 2], 1.2, 36, 6, { bend: 0.3, curl: 2.4, phase: phase - 0.5 }, { colours: far }),
    trident([49, -2 + bob], 0.82, 0.12),
    arm([26, 3], 0.75, 36, 6.4, { bend: -1.2, curl: -2.9, ripple: 0.15 }, { ring: 9 }),
    arm([-12, 0], 2.9, 48, 7.2, { bend: -0.4, curl: 2.8, phase: phase - 0.15 }, { ring: 11 }),
    arm([-4, 4], 2.2, 44, 7.2, { bend: 0.6, curl: 2.4, phase: phase - 0.45 }),
    arm([12, 5], 1.5, 39, 7, { bend: 0.6, curl: 2.8, phase: phase - 0.6 }),
    {
      shape: curve(head, true),
      ink,
      depth: 11,
      shade: look.shade,
      fill: halo(look.head, [-2, -27 + bob], 54),
      marks(ctx) {
        for (const [x, y, r] of [
          [-15, -20, 3.2],
          [-10, -29, 2.2],
          [-17, -10, 2.2],
          [-9, -13, 1.8],
          [-13, -3, 1.6],
        ])
          disc(ctx, x, y + bob, r, r * 0.86, look.spot);
      },
      draw(ctx, line) {
        const y = bob;
        disc(ctx, -8, -33 + y, 7.4, 2.8, 'rgba(255,255,255,.85)', -0.6);
        disc(ctx, -16.4, -25 + y, 1.8, 1.3, 'rgba(255,255,255,.85)', -0.6);
        for (const [x, r] of [
          [1, 5.5],
          [35, 4],
        ])
          disc(ctx, x, -3 + y, r, 3.6, halo(['rgba(255,50,80,.65)', 'rgba(255,50,80,0)'], [x, -3 + y], r));
        // The call returns a painter that is run at once. Both lips share their end points, so the
        // mouth closes at the corners.
        jaws(
          {
            upper: [
              [33, -4 + y],
              [25, -0.6 + y],
              [16, -0.6 + y],
              [6, -5 + y],
            ],
            lower: [
              [33, -4 + y],
              [28, 6 + y],
              [14, 6.6 + y],
              [6, -5 + y],
            ],
            teeth: 6,
            size: 2.4,
          },
          ink,
        )(ctx, line);
        // The lid never opens beyond 0.22, which keeps a heavy-eyed look even when shut is 0.
        const lids = { ink, iris: look.iris, skin: look.skin, lid: Math.max(0.22, shut) };
        eye(ctx, 29, -14 + y, 7, { ...lids, frown: -0.3, look: [0.16, 0.1] });
        eye(ctx, 9, -14 + y, 8.4, { ...lids, frown: 0.32, look: [0.24, 0.1] });
        // The curved closing lines are added only once shut reaches 1; before that the lid value
        // alone does the work.
        if (shut < 1) return;
        for (const [x, r] of [
          [29, 7],
          [9, 8.4],
        ])
          stroke(
            ctx,
            curve([
              [x - r, y - 13],
              [x, y - 9],
              [x + r, y - 13],
            ]),
            ink,
            line * 1.5,
          );
      },
    },
    crown([7, -43 + 2.2 * squeeze + bob], 1.12, -0.1),
  ];
}
