import { Path2D } from '@napi-rs/canvas';
import { through } from './light.mjs';
import { lerp } from './numbers.mjs';

// Every plant stands on (x, y), is about `size` high and takes its colours from shades().

/** A bent, tapering limb as a row of points [x, y, radius]. */
export const limb = (x, y, angle, length, r0, r1, bend, steps = 7) =>
  Array.from({ length: steps + 1 }, (_, i) => {
    const t = i / steps;
    const a = angle + bend * t;
    return [x + Math.cos(a) * length * t, y + Math.sin(a) * length * t, lerp(r0, r1, t)];
  });

/** All limbs as one outline, each `grow` wider than it is. */
const limbPath = (limbs, grow) => {
  const path = new Path2D();
  for (const points of limbs) {
    const side = (sign) =>
      points.map(([x, y, r], i) => {
        const [a, b] = [points[Math.max(0, i - 1)], points[Math.min(points.length - 1, i + 1)]];
        const [dx, dy] = [b[0] - a[0], b[1] - a[1]];
        const k = ((r + grow) * sign) / (Math.hypot(dx, dy) || 1);
        return [x - dy * k, y + dx * k];
      });
    const [tx, ty, tr] = points[points.length - 1];
    const [px, py] = points[points.length - 2];
    const heading = Math.atan2(ty - py, tx - px);
    side(-1).forEach((p, i) => {
      i ? path.lineTo(...p) : path.moveTo(...p);
    });
    path.arc(tx, ty, tr + grow, heading - Math.PI / 2, heading + Math.PI / 2);
    through(path, side(1).reverse());
    path.closePath();
  }
  return path;
};

/** Rim, body and a thin light on the lit side: together the limbs look like round tubes. */
export const paintLimbs = (ctx, limbs, { rim, body, light }, outline) => {
  ctx.fillStyle = rim;
  ctx.fill(limbPath(limbs, outline));
  ctx.fillStyle = body;
  ctx.fill(limbPath(limbs, 0));
  const shine = new Path2D();
  let width = 0;
  for (const points of limbs) {
    points.forEach(([x, y, r], i) => {
      shine[i ? 'lineTo' : 'moveTo'](x - r * 0.4, y - r * 0.3);
    });
    width += points[1][2] / limbs.length;
  }
  ctx.lineCap = 'round';
  ctx.lineJoin = 'round';
  ctx.strokeStyle = light;
  ctx.lineWidth = Math.max(0.5, width * 0.45);
  ctx.stroke(shine);
};
