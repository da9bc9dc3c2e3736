/*
 * Draws golden and coral ornaments from computed outlines: a ribbed scallop, a webbed fin and a
 * trident. Scallop and fin place their points by angle and reach, fill one outline, and then clip
 * their ribs to it, so that lines may run past the edge without showing.
 */
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, radial, solid, tube, within } from '../base/solid.mjs';

/** A golden scallop that opens upwards from its hinge at 0, 0. */
export function scallop(ctx, r, ribs = 9, tone = tones.gold) {
  // The ribs share 2.7 radians, centred on straight up; with 9 ribs each lobe takes 0.3.
  const angle = (i) => -Math.PI / 2 + (i / ribs - 0.5) * 2.7;
  const point = (i, reach) => [Math.cos(angle(i)) * reach * r, Math.sin(angle(i)) * reach * r];
  const shape = (c) => {
    c.moveTo(-r * 0.2, r * 0.1);
    c.lineTo(...point(0, 0.86));
    for (let i = 0; i < ribs; i++) c.quadraticCurveTo(...point(i + 0.5, 1.12), ...point(i + 1, 0.9));
    c.lineTo(r * 0.2, r * 0.1);
    c.closePath();
  };
  solid(ctx, shape, tone, { y: -r * 0.45, r: r * 0.8, rim: Math.min(4, r * 0.09) });
  within(ctx, shape, () => {
    for (let i = 0; i < ribs; i++) {
      // Every lobe is split at its middle into two triangles that reach past the rim and are cut
      // by the clip. The right half is darker than the left, so the surface looks folded.
      const [left, middle, right] = [i, i + 0.5, i + 1].map((each) => point(each, 1.1));
      fillShape(
        ctx,
        (c) => {
          c.moveTo(0, 0);
          c.lineTo(...middle);
          c.lineTo(...right);
        },
        radial(ctx, 0, 0, r * 1.1, tone.rim, tone.shade, tone.body),
      );
      fillShape(
        ctx,
        (c) => {
          c.moveTo(0, 0);
          c.lineTo(...left);
          c.lineTo(...middle);
        },
        radial(ctx, 0, 0, r * 1.1, tone.shade, tone.body, tone.light),
      );
    }
    // A last veil over all lobes darkens the hinge and lightens the rim. It appends an alpha to
    // the rim colour, which must be a six-digit hex value.
    fillShape(ctx, disc(0, 0, r * 1.1), radial(ctx, 0, 0, r * 1.1, `${tone.rim}80`, '#FFFFFF00', '#FFFFFF30'));
  });
}

/** A webbed fin that spreads to the right from 0, 0; its colour warms towards the tips. */
export function finFan(ctx, lengths, spread = 1.9) {
  const point = (i, reach) => {
    // Places the rays from -spread / 2 to spread / 2. At least two lengths are needed, as one
    // alone would divide 0 by 0.
    const turn = (i / (lengths.length - 1) - 0.5) * spread;
    return [Math.cos(turn) * reach, Math.sin(turn) * reach];
  };
  const shape = (c) => {
    c.moveTo(-30, -20);
    lengths.forEach((length, i) => {
      const [x, y] = point(i, length);
      // The first tip has no ray before it and is reached in a straight line. Later tips are
      // joined by a web that sags to 0.66 of the shorter neighbour: between 120 and 158 its
      // control point lies at 79.2.
      if (i === 0) c.lineTo(x, y);
      else c.quadraticCurveTo(...point(i - 0.42, Math.min(length, lengths[i - 1]) * 0.66), x, y);
    });
    c.lineTo(-30, 20);
    c.closePath();
  };
  // The longest ray sets the size of the gradient, so shorter rays end before its palest colour.
  const reach = Math.max(...lengths);
  const tone = { light: '#FFF3C0', body: '#FF7F8E', shade: '#E0386E', rim: '#7D1039' };
  solid(ctx, shape, tone, {
    rim: 4,
    fill: radial(ctx, 0, 0, reach, '#A3124E', '#E8327A', '#FF6A8A', '#FFA07A', '#FFE79A'),
  });
  within(ctx, shape, () => {
    ctx.lineCap = 'round';
    lengths.forEach((length, i) => {
      // The dark line is drawn first and turned slightly aside, as a shadow beside the light ray.
      for (const [shift, color, width] of [
        [0.05, '#A3124E90', 5],
        [0, '#FFE9B8', 3.4],
      ]) {
        contour(
          ctx,
          (c) => {
            c.moveTo(...point(i + shift, 20));
            c.lineTo(...point(i + shift, length));
          },
          color,
          width,
        );
      }
    });
  });
}

export function trident(ctx) {
  tube(
    ctx,
    (c) => {
      c.moveTo(-536, 0);
      c.lineTo(470, 0);
    },
    15,
    tones.gold,
    3,
  );
  // The sign is worked into the y coordinates, so one outline gives both the lower and the upper
  // prong.
  for (const side of [-1, 1]) {
    solid(
      ctx,
      pen(
        `M450 ${side * 5}C470 ${side * 40} 510 ${side * 52} 550 ${side * 46}L548 ${side * 60}L598 ${side * 34}L546 ${side * 20}L548 ${side * 30}C516 ${side * 34} 490 ${side * 24} 486 ${side * 5}Z`,
      ),
      tones.gold,
      { x: 520, y: side * 30, r: 40, rim: 3 },
    );
  }
  // The middle prong follows the side prongs and covers their inner roots.
  solid(ctx, pen('M470 -8L570 -8L568 -22L630 0L568 22L570 8L470 8Z'), tones.gold, { x: 550, r: 40, rim: 3 });
  // The red stone hides the joint where the shaft meets the prongs, so it has to come after them.
  solid(ctx, disc(470, 0, 17), tones.red, { x: 470, r: 16, rim: 3 });
  solid(ctx, disc(-536, 0, 17), tones.gold, { x: -536, r: 16, rim: 3 });
}
