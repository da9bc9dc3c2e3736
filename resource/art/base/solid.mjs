import { TAU } from './numbers.mjs';
import { tones } from './palette.mjs';

/** Shapes are functions that add their outline to the current path, so one shape can be filled, stroked and clipped. */
export const disc =
  (x, y, rx, ry = rx, turn = 0) =>
  (c) => {
    c.moveTo(x + rx * Math.cos(turn), y + rx * Math.sin(turn));
    c.ellipse(x, y, rx, ry, turn, 0, TAU);
  };

export const ring = (x, y, outer, inner) => (c) => {
  disc(x, y, outer)(c);
  c.moveTo(x + inner, y);
  c.ellipse(x, y, inner, inner, 0, 0, TAU, true);
};

export const slab = (x, y, w, h, r) => (c) => c.roundRect(x, y, w, h, r);

/** A polygon with rounded corners. */
export const pebble =
  (points, r = 3) =>
  (c) => {
    const [lastX, lastY] = points[points.length - 1];
    c.moveTo((lastX + points[0][0]) / 2, (lastY + points[0][1]) / 2);
    points.forEach(([x, y], i) => {
      const [nextX, nextY] = points[(i + 1) % points.length];
      c.arcTo(x, y, (x + nextX) / 2, (y + nextY) / 2, r);
    });
    c.closePath();
  };

/** The same shape elsewhere, smaller or turned. */
export const at =
  (shape, x, y, scale = 1, turn = 0) =>
  (c) =>
    placed(c, x, y, turn, scale, shape);

export const star = (x, y, outer, inner, rays = 5, r = 1.5) =>
  pebble(
    Array.from({ length: rays * 2 }, (_, i) => {
      const angle = (i / rays - 0.5) * Math.PI;
      const reach = i % 2 ? inner : outer;
      return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach];
    }),
    r,
  );

const VERBS = { M: 'moveTo', L: 'lineTo', Q: 'quadraticCurveTo', C: 'bezierCurveTo', Z: 'closePath' };

/** A free outline written as M, L, Q, C and Z steps. */
export const pen = (outline) => {
  const steps = outline
    .match(/[MLQCZ][^MLQCZ]*/g)
    .map((step) => [VERBS[step[0]], (step.match(/-?[\d.]+/g) ?? []).map(Number)]);
  return (c) =>
    steps.forEach(([verb, numbers]) => {
      c[verb](...numbers);
    });
};

/** Runs a drawing in its own place; `scale` is one number or [across, down], negative to mirror. */
export function placed(ctx, x, y, turn, scale, draw) {
  const [across, down = across] = [scale].flat();
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(turn);
  ctx.scale(across, down);
  draw(ctx);
  ctx.restore();
}

/** A picture that is drawn from its middle; `size` is one number or [width, height]. */
export const centred = (size, draw) => {
  const [width, height = width] = [size].flat();
  return {
    size: [width, height],
    draw: (ctx) => placed(ctx, width / 2, height / 2, 0, 1, () => draw(ctx, width / 2)),
  };
};

/** Canvas shadows ignore the transform: scale them along, or a picture drawn at double size loses its depth. */
export function castShadow(ctx, color, blur, dx = 0, dy = 0) {
  const { a, b } = ctx.getTransform();
  const k = Math.hypot(a, b);
  ctx.shadowColor = color;
  ctx.shadowBlur = blur * k;
  ctx.shadowOffsetX = dx * k;
  ctx.shadowOffsetY = dy * k;
}

/** A step away from the light at the top left of the picture, however the drawing is turned or mirrored. */
function awayFromLight(ctx, length) {
  const { a, b, c, d } = ctx.getTransform();
  const k = (Math.hypot(a, b) * length) / (a * d - b * c);
  return [(d * 0.6 - c * 0.8) * k, (a * 0.8 - b * 0.6) * k];
}

export function fillShape(ctx, shape, style) {
  ctx.beginPath();
  shape(ctx);
  ctx.fillStyle = style;
  ctx.fill();
}

export function vertical(ctx, top, bottom, ...colors) {
  const fade = ctx.createLinearGradient(0, top, 0, bottom);
  colors.forEach((color, i) => {
    fade.addColorStop(i / (colors.length - 1), color);
  });
  return fade;
}

export function radial(ctx, x, y, r, ...colors) {
  const fade = ctx.createRadialGradient(x, y, 0, x, y, r);
  colors.forEach((color, i) => {
    fade.addColorStop(i / (colors.length - 1), color);
  });
  return fade;
}

/** A soft oval light, gone at its edge. */
export function sheen(ctx, x, y, rx, ry, color, strength = 1) {
  const alpha = (part) =>
    color +
    Math.round(255 * part * strength)
      .toString(16)
      .padStart(2, '0');
  placed(ctx, x, y, 0, [rx, ry], () =>
    fillShape(ctx, disc(0, 0, 1), radial(ctx, 0, 0, 1, alpha(1), alpha(0.55), alpha(0.16), alpha(0))),
  );
}

/**
 * The one way a thing is made solid: deep rim, thicker on the shadow side, lit body,
 * shade gathering at the lower right and a crisp light along the upper left edge.
 * x, y and r say where the body lies, for its gradient; wide things bring their own `fill`.
 */
export function solid(ctx, shape, tone, { x = 0, y = 0, r = 24, rim = 2.4, edge = 1, fill } = {}) {
  const [dx, dy] = awayFromLight(ctx, 1);
  ctx.save();
  ctx.lineJoin = 'round';
  ctx.save();
  castShadow(ctx, 'rgba(4,14,40,.4)', 3, 0.5, 2);
  contour(ctx, shape, tone.rim, rim * 2, dx * rim * 0.35, dy * rim * 0.35);
  ctx.restore();
  contour(ctx, shape, tone.rim, rim * 2);

  const body = ctx.createLinearGradient(x - dx * r, y - dy * r, x + dx * r, y + dy * r);
  body.addColorStop(0, tone.light);
  body.addColorStop(0.42, tone.body);
  body.addColorStop(1, tone.shade);
  fillShape(ctx, shape, fill ?? body);

  ctx.clip();
  const strength = ctx.globalAlpha;
  const along = (step, color, width, alpha) => {
    ctx.globalAlpha = strength * alpha;
    contour(ctx, shape, color, width * edge, dx * step * edge, dy * step * edge);
  };
  along(-2.6, tone.shade, 5.2, 0.4);
  along(-1.6, tone.shade, 3.2, 0.6);
  along(-0.6, tone.light, 1.2, 0.45);
  along(1.1, '#fff', 2.2, 0.85);
  ctx.restore();
}

/** A round bar along a line: rim, body and a light running along it. */
export function tube(ctx, line, width, tone, rim = 2.2) {
  const [dx, dy] = awayFromLight(ctx, width);
  const strength = ctx.globalAlpha;
  ctx.save();
  ctx.lineCap = ctx.lineJoin = 'round';
  ctx.save();
  castShadow(ctx, 'rgba(4,14,40,.4)', 3, 0.5, 2);
  contour(ctx, line, tone.rim, width + rim * 2, dx * 0.08, dy * 0.08);
  ctx.restore();
  contour(ctx, line, tone.shade, width);
  for (const [color, part, alpha] of [
    [tone.body, 0.8, 0.6],
    [tone.body, 0.62, 1],
    [tone.light, 0.4, 0.6],
    [tone.light, 0.22, 1],
  ]) {
    ctx.globalAlpha = strength * alpha;
    contour(ctx, line, color, width * part, -dx * (1 - part) * 0.25, -dy * (1 - part) * 0.25);
  }
  ctx.restore();
}

/** The crisp reflection that makes a surface glossy. */
export function glint(ctx, x, y, length, width, turn = -0.7, alpha = 0.9) {
  ctx.save();
  ctx.globalAlpha *= alpha;
  fillShape(ctx, disc(x, y, length, width, turn), '#fff');
  ctx.restore();
}

/** Pearls sit on frames, knobs and plates; their light shifts from rose to sea green. */
export function pearl(ctx, x, y, r) {
  solid(ctx, disc(x, y, r), tones.pearl, {
    x,
    y,
    r,
    rim: Math.min(2, r * 0.28),
    edge: 0.5,
    fill: radial(ctx, x - r * 0.3, y - r * 0.35, r * 1.6, '#FFFFFF', '#FFF4F8', '#DCD6F6', '#9FCBE6'),
  });
  glint(ctx, x - r * 0.34, y - r * 0.38, r * 0.26, r * 0.17, -0.6, 1);
}

export function sparkle(ctx, x, y, r, color = '#fff') {
  const waist = r * 0.13;
  ctx.save();
  castShadow(ctx, color, r);
  fillShape(
    ctx,
    (c) => {
      c.moveTo(x, y - r);
      c.quadraticCurveTo(x + waist, y - waist, x + r, y);
      c.quadraticCurveTo(x + waist, y + waist, x, y + r);
      c.quadraticCurveTo(x - waist, y + waist, x - r, y);
      c.quadraticCurveTo(x - waist, y - waist, x, y - r);
    },
    color,
  );
  ctx.restore();
}

export function eye(ctx, x, y, r, look = 0.15) {
  fillShape(ctx, disc(x, y, r * 1.14, r * 1.2), '#1B1038');
  fillShape(ctx, disc(x, y, r * 0.96, r * 1.04), '#fff');
  fillShape(ctx, disc(x + r * look, y + r * 0.1, r * 0.68, r * 0.78), '#221348');
  fillShape(ctx, disc(x + r * look - r * 0.22, y - r * 0.28, r * 0.28), '#fff');
  fillShape(ctx, disc(x + r * look + r * 0.24, y + r * 0.36, r * 0.14), '#fff');
}

/** A shadow that falls into a hollow from its upper edge. */
export function hollow(ctx, shape, color, blur, dx = 0, dy = 4) {
  ctx.save();
  ctx.beginPath();
  shape(ctx);
  ctx.clip();
  castShadow(ctx, color, blur, dx, dy);
  ctx.beginPath();
  ctx.rect(-4000, -4000, 8000, 8000);
  shape(ctx);
  ctx.fillStyle = color;
  ctx.fill('evenodd');
  ctx.restore();
}

/** Light fanning out behind something precious; turn it slowly with `phase`. */
export function rays(ctx, x, y, r, color, { count = 12, phase = 0.35 } = {}) {
  const light = radial(ctx, x, y, r, `${color}B0`, `${color}58`, `${color}00`);
  for (let i = 0; i < count; i++) {
    const angle = ((i + phase) / count) * TAU;
    const half = (i % 3 ? 0.2 : 0.3) * (TAU / count);
    for (const wide of [half, half * 0.55])
      fillShape(
        ctx,
        (c) => {
          c.moveTo(x, y);
          c.arc(x, y, r, angle - wide, angle + wide);
        },
        light,
      );
  }
}

export function contour(ctx, shape, color, width, dx = 0, dy = 0) {
  ctx.save();
  ctx.translate(dx, dy);
  ctx.beginPath();
  shape(ctx);
  ctx.restore();
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  ctx.stroke();
}

/** Draws only inside a shape. */
export function within(ctx, shape, draw) {
  ctx.save();
  ctx.beginPath();
  shape(ctx);
  ctx.clip();
  draw();
  ctx.restore();
}
