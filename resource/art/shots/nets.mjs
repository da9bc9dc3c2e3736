/*
 * Draws one moment of a thrown net that opens, turns into place and fades as `t` runs from 0 to 1.
 * A style is a key of the table of looks or a look object, and its `mesh` picks the function that
 * lays the cords, `weave` if it names none. Those functions work in angle and part of reach, and
 * `at` turns both into pixels, so growth and turn stay in one place. Light and filling go down
 * first, then cords, knot, hem and beads.
 */
import { Path2D } from '@napi-rs/canvas';
import { fade } from '../base/colour.mjs';
import { glow, radial } from '../base/light.mjs';
import { easeOut, lerp, polar, TAU } from '../base/numbers.mjs';
import { cabochon, METALS } from '../guns/metal.mjs';

/** `slope` is how steeply the cords cross: 1 makes square meshes, less makes long ones, more makes flat ones. */
const NETS = {
  rope: { cord: METALS.wood, light: '#FFD08A', bead: '#FFB02E', setting: 'bronze', strands: 12, slope: 1, fill: 0.05 },
  steel: {
    cord: METALS.steel,
    light: '#5CE4FF',
    bead: '#2F9BFF',
    setting: 'steel',
    strands: 16,
    slope: 0.62,
    fill: 0.14,
  },
  frost: {
    cord: METALS.ice,
    light: '#BDF6F0',
    bead: '#D8FBFF',
    setting: 'silver',
    strands: 12,
    slope: 0.85,
    fill: 0.16,
    spokes: true,
  },
  royal: {
    cord: METALS.gold,
    light: '#FFE38A',
    bead: '#F23D45',
    setting: 'gold',
    strands: 16,
    slope: 1.25,
    fill: 0.18,
  },
};

/**
 * How the cords run, from the middle to the hem: `at` is a place on the net, by angle and by part of its reach.
 * The dearer a gun, the richer its mesh.
 */
const MESHES = {
  weave(mesh, at, { strands, slope = 1 }) {
    for (let i = 0; i < strands; i++) {
      for (const way of [-1, 1]) {
        for (let k = 0; k <= 14; k++) {
          // Distance grows by a constant factor, from 0.14 at k = 0 to about 0.95 at k = 14. Since
          // the angle follows its logarithm, a cord keeps one slant along its length; slope 1
          // gives 45 degrees to the radius, so the two ways cross squarely.
          const d = 0.14 * 6.8 ** (k / 14);
          mesh[k ? 'lineTo' : 'moveTo'](...at((i * TAU) / strands + way * slope * Math.log(d / 0.95), d));
        }
      }
    }
  },
  web(mesh, at, { strands }) {
    const step = TAU / strands;
    for (let i = 0; i < strands; i++) {
      mesh.moveTo(...at(i * step, 0.14));
      mesh.lineTo(...at(i * step, 0.95));
      for (const d of [0.28, 0.44, 0.61, 0.79]) {
        mesh.moveTo(...at(i * step, d));
        mesh.quadraticCurveTo(...at((i + 0.5) * step, d * 0.78), ...at((i + 1) * step, d));
      }
    }
  },
  rings(mesh, at, { strands }) {
    for (const [far, r, count] of [
      [0.68, 0.27, strands],
      [0.38, 0.24, strands / 2],
    ]) {
      for (let i = 0; i < count; i++) {
        const angle = ((i + (far < 0.5 ? 0.5 : 0)) / count) * TAU;
        for (let k = 0; k <= 20; k++) {
          const turn = (k / 20) * TAU;
          // A point on a circle away from the middle has to go back to angle and distance, as `at`
          // takes nothing else. The outer row spans 0.41 to 0.95, the inner 0.14 to 0.62, so they
          // overlap.
          const [x, y] = [Math.cos(angle) * far + Math.cos(turn) * r, Math.sin(angle) * far + Math.sin(turn) * r];
          mesh[k ? 'lineTo' : 'moveTo'](...at(Math.atan2(y, x), Math.hypot(x, y)));
        }
      }
    }
  },
  comb(mesh, at) {
    const size = 0.2;
    for (let row = -5; row <= 5; row++) {
      for (let col = -5; col <= 5; col++) {
        // 1.732 is about the root of 3, a hexagon's width for side 1; with rows 1.5 sides apart
        // and odd ones shifted by half a cell, neighbours share their walls.
        const [x, y] = [(col + (row % 2 ? 0.5 : 0)) * size * 1.732, row * size * 1.5];
        if (Math.hypot(x, y) > 0.8) continue;
        for (let k = 0; k <= 6; k++) {
          const turn = (k / 6 + 1 / 12) * TAU;
          const [px, py] = [x + Math.cos(turn) * size, y + Math.sin(turn) * size];
          // A centre at 0.8 could put a corner at 1.0, so the cap keeps it at the hem.
          mesh[k ? 'lineTo' : 'moveTo'](...at(Math.atan2(py, px), Math.min(0.96, Math.hypot(px, py))));
        }
      }
    }
  },
  petals(mesh, at, { strands }) {
    const count = strands / 2;
    for (const [reach, turn] of [
      [0.95, 0],
      [0.72, 0.5],
    ]) {
      for (let i = 0; i < count; i++) {
        const angle = ((i + turn) / count) * TAU;
        const wide = (0.92 * TAU) / count;
        mesh.moveTo(...at(angle, 0.14));
        mesh.quadraticCurveTo(...at(angle - wide, reach * 0.66), ...at(angle, reach));
        mesh.quadraticCurveTo(...at(angle + wide, reach * 0.66), ...at(angle, 0.14));
      }
    }
  },
  stars(mesh, at, { strands }) {
    // Strands must be even here: 12 give 6 points and a jump of 2, two crossed triangles; 16 give
    // 8 points and a jump of 3.
    const points = strands / 2;
    for (const [reach, jump, turn] of [
      [0.95, Math.floor(points / 2) - 1, 0],
      [0.6, Math.floor(points / 2) - 1, 0.5],
    ]) {
      for (let i = 0; i < points; i++) {
        mesh.moveTo(...at(((i + turn) / points) * TAU, reach));
        mesh.lineTo(...at(((i + jump + turn) / points) * TAU, reach));
      }
    }
  },
};

/** A cast net that flies open, hangs for a moment and fades. */
export const net = (ctx, style, t, r = 70) => {
  const look = typeof style === 'string' ? NETS[style] : style;
  const { cord, light, bead, setting, strands, fill, spokes, mesh: kind = 'weave' } = look;
  // The quarter sine ends flat at 1.08, just where the second part begins, so there is no jump at
  // t = 0.55.
  const open = t < 0.55 ? lerp(0.2, 1.08, Math.sin(((t / 0.55) * Math.PI) / 2)) : lerp(1.08, 0.97, (t - 0.55) / 0.45);
  const size = r * open;
  // The cap ends the unwinding at t = 0.625.
  const start = (1 - easeOut(Math.min(1, t * 1.6))) * 1.8;
  const at = (a, d) => polar(a + start, size * d);
  const step = TAU / strands;
  const mesh = new Path2D();
  MESHES[kind](mesh, at, look);
  if (spokes) {
    for (let i = 0; i < strands; i += 2) {
      mesh.moveTo(...at(i * step, 0.14));
      mesh.lineTo(...at(i * step, 0.95));
    }
  }
  const hem = new Path2D();
  hem.moveTo(...at(0, 0.96));
  for (let i = 0; i < strands; i++) hem.quadraticCurveTo(...at((i + 0.5) * step, 1.1), ...at((i + 1) * step, 0.96));
  hem.closePath();
  const knot = new Path2D();
  knot.arc(0, 0, size * 0.14, 0, TAU);

  ctx.save();
  ctx.globalAlpha = t > 0.7 ? lerp(1, 0.3, (t - 0.7) / 0.3) : 1;
  glow(ctx, 0, 0, size * 1.4, light, 0.2);
  ctx.fillStyle = radial(ctx, -size * 0.3, -size * 0.35, 0, size * 1.4, [
    [0, fade(light, fill * 2.4)],
    [1, fade(light, fill * 0.6)],
  ]);
  ctx.fill(hem);
  ctx.lineJoin = 'round';
  const thick = lerp(0.65, 1, open);
  for (const [path, w] of [
    [mesh, 1.7],
    [knot, 2.6],
    [hem, 4.2],
  ]) {
    // Dark rim, body, then a thin spark moved up and left. For the hem the widths are 6.4, 4.2 and
    // about 1.6 before `thick`. Finishing one path before the next lets knot and hem cover the
    // ends of the cords.
    for (const [grow, color, shift] of [
      [2.2, cord.rim, 0],
      [0, cord.body, 0],
      [-w * 0.62, cord.spark, -w * 0.2],
    ]) {
      ctx.save();
      ctx.translate(shift, shift);
      ctx.strokeStyle = color;
      ctx.lineWidth = (w + grow) * thick;
      ctx.stroke(path);
      ctx.restore();
    }
  }
  for (let i = 0; i < strands; i += 2) {
    const [x, y] = at(i * step, 0.98);
    cabochon(ctx, { x, y, r: 4.4 * thick, color: bead, metal: setting });
  }
  cabochon(ctx, { x: 0, y: 0, r: size * 0.1, color: bead, metal: setting });
  ctx.restore();
};
