/*
 * Paints one moment of a muzzle flash, with the muzzle at 0, 0 and the flames going up. The gun's
 * name picks a row of `FLASHES`, and `muzzleFlash` repeats the whole picture for each mouth in it:
 * glow, four layers of flame, a ring of smoke-like strokes and eight thrown pieces. The throwers
 * share one signature and draw around their own 0, 0, so the table can swap them freely.
 */
import { Path2D } from '@napi-rs/canvas';
import { glint, glow, spikes } from '../base/light.mjs';
import { between, dice, easeOut, lerp } from '../base/numbers.mjs';
import { METALS, shard } from '../guns/metal.mjs';

/**
 * The rim star is 1.3 times as large as the light one over it and serves as its outline.
 */
const throwStars = (ctx, size) => {
  ctx.fillStyle = METALS.gold.rim;
  ctx.fill(spikes(5, size * 1.3, size * 0.62, () => 1));
  ctx.fillStyle = METALS.gold.light;
  ctx.fill(spikes(5, size, size * 0.45, () => 1));
};

const throwShards = (ctx, size) => shard(ctx, { x: 0, y: size, length: size * 2.6, width: size * 0.9, outline: 0.8 });

const throwGlints = (ctx, size) => glint(ctx, 0, 0, size * 1.3);

/** What leaves each gun: colours from the core outwards, how high it leaps, where the mouths are and what it throws. */
const FLASHES = {
  bronze: { colors: ['#FFFFFF', '#FFF0A8', '#FFB02E', '#E8501F'], length: 78, mouths: [0], thrown: throwGlints },
  steel: { colors: ['#FFFFFF', '#D8FCFF', '#5CDCFF', '#1F7CF0'], length: 76, mouths: [-15, 15], thrown: throwGlints },
  crystal: { colors: ['#FFFFFF', '#E4FEFF', '#9CF0FF', '#3FA8F8'], length: 96, mouths: [0], thrown: throwShards },
  gold: { colors: ['#FFFFFF', '#FFF8CC', '#FFD84A', '#FF9A1E'], length: 104, mouths: [0], thrown: throwStars },
  dragon: { colors: ['#FFFFFF', '#D0FFF4', '#4FECDC', '#1488E0'], length: 122, mouths: [0], thrown: throwGlints },
};

/** The flash of a shot, standing on the muzzle: flames that leap up, let go and fade. */
export const muzzleFlash = (ctx, gun, t) => {
  const { colors, length, mouths, thrown } = FLASHES[gun];
  // The flames start at 0.6 of their length and reach 1.05 by half time; for gold that is from
  // 62.4 to 109.2.
  const grown = length * lerp(0.6, 1.05, easeOut(Math.min(1, t * 2)));
  const thin = 1 - t * 0.75;
  const petals = [
    [0, 1, 0.2],
    [-0.4, 0.76, 0.17],
    [0.44, 0.8, 0.17],
    [-0.86, 0.56, 0.15],
    [0.9, 0.52, 0.15],
    [-1.36, 0.4, 0.11],
    [1.36, 0.38, 0.11],
  ];
  // All seven petals go into one path and are filled together, so their overlaps do not show as
  // darker patches while the flash is half clear.
  const flames = (scale) => {
    const path = new Path2D();
    for (const [angle, reach, width] of petals) {
      const [l, w] = [grown * reach * scale, grown * width * thin * lerp(0.55, 1, scale)];
      // Turns a point by the petal's angle in the numbers themselves, which leaves the canvas
      // unturned for the shared path.
      const at = (x, y) => [x * Math.cos(angle) - y * Math.sin(angle), x * Math.sin(angle) + y * Math.cos(angle)];
      path.moveTo(...at(-w * 0.5, 0));
      path.quadraticCurveTo(...at(-w * 1.25, -l * 0.42), ...at(Math.sin(angle * 3) * w * 0.6, -l));
      path.quadraticCurveTo(...at(w * 1.25, -l * 0.42), ...at(w * 0.5, 0));
      path.quadraticCurveTo(...at(0, w * 0.9), ...at(-w * 0.5, 0));
    }
    return path;
  };
  for (const x of mouths) {
    // The seed comes from the place of the mouth, so a pair at -15 and 15 throws different pieces,
    // and each keeps its own from frame to frame.
    const rnd = dice(x + 40);
    ctx.save();
    ctx.translate(x, -t * length * 0.16);
    // The power holds the flash back from fading early: at half time it still has 0.82, at the end
    // nothing.
    ctx.globalAlpha = 1 - t ** 2.5;
    glow(ctx, 0, -grown * 0.36, grown * 0.95, colors[2], 0.6);
    // The largest flame takes the last colour and the smallest the first, so the white core is
    // painted last.
    [1, 0.86, 0.62, 0.36].forEach((scale, i) => {
      ctx.fillStyle = colors[3 - i];
      ctx.fill(flames(scale));
    });
    for (const [w, color] of [
      [5, colors[3]],
      [2.6, colors[1]],
    ]) {
      ctx.strokeStyle = color;
      ctx.lineWidth = w * thin;
      ctx.beginPath();
      ctx.ellipse(
        0,
        -grown * 0.04,
        grown * lerp(0.26, 0.6, easeOut(t)),
        grown * lerp(0.07, 0.16, easeOut(t)),
        0,
        0.15,
        Math.PI - 0.15,
      );
      ctx.stroke();
    }
    for (let i = 0; i < 8; i++) {
      const a = lerp(-1.15, 1.15, i / 7) + between(rnd, -0.1, 0.1);
      const d = grown * lerp(0.5, between(rnd, 0.85, 1.2), easeOut(t));
      ctx.save();
      ctx.rotate(a);
      // After the turn, up is the piece's own direction, so one shift sends it out along its ray.
      ctx.translate(0, -d);
      thrown(ctx, length * between(rnd, 0.04, 0.08) * (1.15 - t));
      ctx.restore();
    }
    ctx.restore();
  }
};
