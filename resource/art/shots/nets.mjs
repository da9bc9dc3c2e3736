import { Path2D } from '@napi-rs/canvas';
import { fade } from '../base/colour.mjs';
import { glow, radial } from '../base/light.mjs';
import { easeOut, lerp, polar, TAU } from '../base/numbers.mjs';
import { cabochon, METALS } from '../guns/metal.mjs';

/** `slope` is how steeply the cords cross: 1 makes square meshes, less makes long ones, more makes flat ones. */
export const NETS = {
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

/** A cast net that flies open, hangs for a moment and fades. */
export const net = (ctx, style, t, r = 70) => {
  const { cord, light, bead, setting, strands, slope, fill, spokes } = NETS[style];
  const open = t < 0.55 ? lerp(0.2, 1.08, Math.sin(((t / 0.55) * Math.PI) / 2)) : lerp(1.08, 0.97, (t - 0.55) / 0.45);
  const size = r * open;
  const start = (1 - easeOut(Math.min(1, t * 1.6))) * 1.8;
  const at = (a, d) => polar(a + start, size * d);
  const step = TAU / strands;
  const mesh = new Path2D();
  for (let i = 0; i < strands; i++) {
    for (const way of [-1, 1]) {
      for (let k = 0; k <= 14; k++) {
        const d = 0.14 * 6.8 ** (k / 14);
        mesh[k ? 'lineTo' : 'moveTo'](...at(i * step + way * slope * Math.log(d / 0.95), d));
      }
    }
    if (spokes && i % 2 === 0) {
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
