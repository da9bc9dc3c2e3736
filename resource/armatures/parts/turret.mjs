// The golden gun in its parts, and the crystal one that it replaces.
import { fade } from '../../art/base/colour.mjs';
import { crystalBarrel, crystalBase } from '../../art/guns/crystal.mjs';
import { goldBase, goldPipe, wing as wingOf } from '../../art/guns/gold.mjs';
import { muzzleFlash } from '../../art/shots/flashes.mjs';

/** How far above the pivot the shot leaves the golden gun. */
export const muzzle = 104;
export const base = (ctx, frame) => (frame ? crystalBase(ctx) : goldBase(ctx));
export const barrel = (ctx, frame) => (frame ? crystalBarrel(ctx) : goldPipe(ctx));
export const wing = (ctx) => {
  ctx.translate(-16, 8);
  wingOf(ctx);
};

export const FLASHES = 7;
export const flash = (ctx, frame) => muzzleFlash(ctx, 'gold', 0.04 + frame * 0.11);

/** Light that stands on the ground and fades upwards. */
export const pillar = (ctx) => {
  const across = ctx.createLinearGradient(-62, 0, 62, 0);
  for (const [place, alpha] of [
    [0, 0],
    [0.3, 0.55],
    [0.5, 1],
    [0.7, 0.55],
    [1, 0],
  ])
    across.addColorStop(place, fade('#FFE2A0', alpha));
  ctx.fillStyle = across;
  ctx.moveTo(62, -420);
  ctx.ellipse(0, 0, 62, 26, 0, 0, Math.PI);
  ctx.lineTo(-62, -420);
  ctx.fill();
  const veil = ctx.createLinearGradient(0, -420, 0, 30);
  veil.addColorStop(0, '#000');
  veil.addColorStop(0.7, 'transparent');
  ctx.globalCompositeOperation = 'destination-out';
  ctx.fillStyle = veil;
  ctx.fillRect(-80, -430, 160, 470);
};
