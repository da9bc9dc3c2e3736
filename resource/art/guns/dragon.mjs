/*
 * Paints a gun barrel as a dragon's head, from back to front around the pivot. Horns and flame
 * spikes come first, then the turned pipe with its glowing bore, the open jaw, the fangs, the
 * skull and the snout, and last the features of each side. Every layer hides the roots of the one
 * before, so moving a step changes what shows. Paired parts are written once for the right and
 * mirrored by side.
 */
import { fade } from '../base/colour.mjs';
import { disc, glow, linear, radial, within } from '../base/light.mjs';
import { limb, paintLimbs } from '../base/limbs.mjs';
import { bore, cabochon, METALS, plate, trace, turned } from './metal.mjs';

/** A dragon's mask under the muzzle: it looks at the player while its horns aim. */
export const dragonBarrel = (ctx) => {
  // Mirrors a gradient box but keeps its left end on the left, so the light doesn't flip with the
  // shape. With side -1, the box 16 to 56 becomes -56 to -16.
  const across = (side, x0, y0, x1, y1) => (side > 0 ? [x0, y0, x1, y1] : [-x1, y0, -x0, y1]);
  for (const side of [-1, 1]) {
    plate(
      ctx,
      trace(
        [
          [14, -58],
          [42, -66, 40, -96],
          [40, -116, 30, -134],
          [50, -120, 51, -98],
          [62, -104, 64, -120],
          [70, -98, 52, -84],
          [48, -58, 22, -46],
        ],
        side,
      ),
      'pearl',
      across(side, 16, -130, 56, -50),
      { bevel: 1.2 },
    );
    // Root and tip of each spike, from the lowest to the highest, so an upper spike overlaps the
    // one below it.
    for (const [x, y, tx, ty] of [
      [20, 14, 44, 34],
      [26, 4, 62, 14],
      [30, -10, 72, -12],
      [30, -26, 74, -38],
      [26, -42, 66, -62],
    ]) {
      plate(
        ctx,
        trace(
          [
            [x - 10, y - 9],
            [x + 16, y - 14, tx, ty],
            [x + 18, y + 12, x - 8, y + 12],
          ],
          side,
        ),
        'flame',
        across(side, x, y - 8, tx, ty),
        { bevel: 1 },
      );
    }
  }
  // No ring fills the stretch between 16 and -50, because the jaw and skull drawn later cover it.
  turned(ctx, [
    [40, 33, 10, 14, 'gold'],
    [33, 16, 26, 28, 'gold'],
    [-50, -78, 19, 18.5, 'gold'],
    [-78, -85, 22, 22, 'ruby', 0.6],
    [-85, -112, 18, 26, 'gold'],
    [-112, -120, 28, 28, 'pearl', 1],
  ]);
  // Sits on the top of the last ring, also at -120. Its radius of 21 inside that ring's 28 leaves
  // a pearl lip around the hole.
  bore(ctx, { y: -120, r: 21, metal: 'ruby', light: '#35E0FF' });
  glow(ctx, 0, -122, 46, '#35E0FF', 0.65);
  // The jaw hangs open over a fire inside.
  plate(
    ctx,
    trace([
      [0, 28],
      [-16, 28, -22, 12],
      [-30, 0, -28, -14],
      [28, -14],
      [30, 0, 22, 12],
      [16, 28, 0, 28],
    ]),
    'ruby',
    [-24, -10, 20, 28],
  );
  ctx.fillStyle = radial(ctx, 0, 4, 1, 22, [
    [0, '#FFE27A'],
    [0.35, '#FF7A2E'],
    [0.8, '#A3122F'],
    [1, '#5A0A24'],
  ]);
  ctx.fill(
    trace([
      [0, 19],
      [-12, 19, -17, 8],
      [-23, -4, -22, -14],
      [22, -14],
      [23, -4, 17, 8],
      [12, 19, 0, 19],
    ]),
  );
  // The outline is prepared here but painted only after the fangs, so the skull hides their flat
  // upper ends.
  const skull = trace([
    [0, -74],
    [-24, -78, -34, -62],
    [-44, -46, -38, -28],
    [-36, -14, -27, -8],
    [-14, -2, 0, -7],
    [14, -2, 27, -8],
    [36, -14, 38, -28],
    [44, -46, 34, -62],
    [24, -78, 0, -74],
  ]);
  ctx.fillStyle = METALS.pearl.light;
  ctx.strokeStyle = METALS.ruby.rim;
  ctx.lineWidth = 2.4;
  // Centre, half width and length of each fang. All start at -9, so the long outer ones end at 10
  // and the middle one at -1.
  for (const [x, w, h] of [
    [-19, 5, 19],
    [19, 5, 19],
    [-9, 3, 9],
    [9, 3, 9],
    [0, 3, 8],
  ]) {
    const fang = trace([
      [x - w, -9],
      [x - w * 0.7, -9 + h * 0.6, x, -9 + h],
      [x + w * 0.9, -9 + h * 0.5, x + w, -9],
    ]);
    // Stroking first lets the fill cover the inner half of the line, which leaves 1.2 of the 2.4
    // outside.
    ctx.stroke(fang);
    ctx.fill(fang);
  }
  plate(ctx, skull, 'ruby', [-30, -74, 26, -6], { bevel: 2 });
  const snout = trace([
    [0, -44],
    [-12, -46, -16, -36],
    [-30, -34, -28, -20],
    [-26, -8, -13, -8],
    [-6, -7, 0, -11],
    [6, -7, 13, -8],
    [26, -8, 28, -20],
    [30, -34, 16, -36],
    [12, -46, 0, -44],
  ]);
  plate(ctx, snout, 'gold', [-24, -44, 20, -8], { outline: 1.7, bevel: 1.6 });
  for (const side of [-1, 1]) {
    // The dark nostril comes before the gold fold that arches over it.
    ctx.fillStyle = METALS.gold.rim;
    ctx.fill(
      trace(
        [
          [6, -24],
          [9, -34, 19, -32],
          [23, -26, 15, -22],
          [9, -20, 6, -24],
        ],
        side,
      ),
    );
    plate(
      ctx,
      trace(
        [
          [4, -26],
          [7, -39, 19, -38],
          [30, -36, 27, -23],
          [23, -32, 15, -32],
          [8, -32, 4, -26],
        ],
        side,
      ),
      'gold',
      across(side, 6, -38, 26, -26),
      { outline: 1.3, bevel: 0.9 },
    );
    ctx.strokeStyle = fade(METALS.ruby.rim, 0.45);
    ctx.lineWidth = 1.3;
    ctx.beginPath();
    for (const [x, y] of [
      [33, -34],
      [35, -27],
      [30, -21],
    ]) {
      // Each moveTo starts a separate curve, so the single stroke after the loop draws all three
      // marks without joining them.
      ctx.moveTo(side * (x - 3.5), y - 3);
      ctx.quadraticCurveTo(side * (x - 3), y + 2.5, side * (x + 3), y + 1);
    }
    ctx.stroke();
    const eye = trace(
      [
        [6, -46],
        [16, -62, 32, -54],
        [33, -42, 20, -40],
        [10, -39, 6, -46],
      ],
      side,
    );
    ctx.strokeStyle = METALS.ruby.rim;
    ctx.lineWidth = 3.4;
    ctx.stroke(eye);
    ctx.fillStyle = linear(ctx, 0, -56, 0, -40, [
      [0, '#C9DDF2'],
      [0.4, '#FFFFFF'],
    ]);
    ctx.fill(eye);
    // The clip cuts the round iris to the shape of the eye, since its radius of 7.4 reaches the
    // lids.
    within(ctx, eye, () => {
      disc(ctx, side * 18.5, -47, 7.4);
      ctx.fillStyle = radial(ctx, side * 18.5, -44, 1, 8, [
        [0, '#BDFFF4'],
        [0.6, '#12C5D8'],
        [1, '#075A8A'],
      ]);
      ctx.fill();
      disc(ctx, side * 18.5, -47, 3.6);
      ctx.fillStyle = '#06203F';
      ctx.fill();
      // The shift of -2.6 isn't multiplied by side, so the highlight sits on the left in both
      // eyes, as from one light.
      disc(ctx, side * 18.5 - 2.6, -49.6, 2.3);
      ctx.fillStyle = '#FFFFFF';
      ctx.fill();
      disc(ctx, side * 18.5 + 2.8, -44, 1.1);
      ctx.fill();
    });
    // The brow follows the eye so that it overlaps the upper lid.
    plate(
      ctx,
      trace(
        [
          [2, -46],
          [8, -58, 26, -61],
          [40, -62, 50, -76],
          [50, -56, 36, -53],
          [20, -54, 6, -43],
        ],
        side,
      ),
      'gold',
      across(side, 4, -66, 44, -46),
      { outline: 1.7, bevel: 1.2 },
    );
    // Mirroring an angle about the vertical means taking it from Math.PI, while the last bend only
    // changes its sign.
    const whisker = limb(side * 25, -20, side > 0 ? 0.5 : Math.PI - 0.5, 56, 3, 0.6, -side * 1.5, 12);
    paintLimbs(ctx, [whisker], { rim: METALS.gold.rim, body: METALS.gold.body, light: METALS.gold.light }, 1.5);
  }
  for (const [y, w] of [
    [-42, 7],
    [-48, 5.5],
  ])
    plate(
      ctx,
      trace([
        [-w, y - 1],
        [0, y - 5, w, y - 1],
        [0, y + 5, -w, y - 1],
      ]),
      'gold',
      [0, y - 4, 0, y + 4],
      { outline: 1.2, bevel: 0.7 },
    );
  cabochon(ctx, { x: 0, y: -63, r: 7, color: '#35E0C0' });
};
