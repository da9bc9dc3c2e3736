// Echoes of a turret that fire beside it: its barrel made of light. They turn about the middle, 180 below the top.
import { BARRELS, MUZZLE } from '../../armatures/parts/barrels.mjs';
import { glow } from '../base/light.mjs';
import { muzzleFlash } from '../shots/flashes.mjs';

const [WIDTH, HEIGHT, AXIS] = [200, 240, 180];
/**
 * The list of breaths in draw has one entry for each resting frame, so both must change together.
 */
const RESTING = 3;
const FIRING = 6;

/** Barrel, its metals, and the colour of its light. */
const CLONES = {
  gun_vClone0: ['cannon', 'ice silver ice', '#6FD0FF', 'crystal'],
  gungb1_clone: ['crystal', 'ice gold navy', '#6FD0FF', 'crystal'],
  gungb2_clone: ['twin', 'violet gold night', '#B99AFF', 'crystal'],
  gungb3_clone: ['bell', 'flame gold ruby', '#FFB25C', 'gold'],
  gungb4_clone: ['slim', 'jade gold navy', '#7CF0C0', 'dragon'],
  gungb5_clone: ['cannon', 'gold pearl ruby', '#FFE27A', 'gold'],
  gungb6_clone: ['crystal', 'ruby gold night', '#FF8A7A', 'bronze'],
  gungb7_clone: ['slim', 'silver gold ice', '#C8F0FF', 'steel'],
  gungb8_clone: ['bell', 'rose pearl violet', '#FFB0D8', 'crystal'],
  gungb9_clone: ['dragon', 'gold gold gold', '#FFE27A', 'dragon'],
};

function echo([barrel, metals, light, style]) {
  return {
    rate: 3,
    frames: RESTING + FIRING,
    size: [WIDTH, HEIGHT],
    labels: { idle: 1, attack: RESTING + 1 },
    // Frames count from 0 and labels from 1: attack is label 4, which is frame 3, where shot is 0.
    draw(ctx, _phase, frame) {
      const shot = (frame - RESTING) / FIRING;
      // The recoil is over before the clip ends: frame 5 gives nearly the full 16, frame 7 about
      // 3, and min holds frame 8 at 0.
      const kick = shot < 0 ? 0 : Math.sin(Math.PI * Math.min(1, shot * 1.4)) * 16;
      const breath = shot < 0 ? [0, 1.2, 0.6][frame] : 0;
      ctx.translate(WIDTH / 2, AXIS);
      glow(ctx, 0, -30, 78 + breath * 5, light, 0.55 + breath * 0.08);
      // The flash goes down before the barrel and before the kick is applied, so it lies behind
      // the barrel and stays put while that recoils.
      if (shot >= 0) {
        ctx.save();
        ctx.translate(0, 8 - MUZZLE);
        ctx.scale(0.9, 0.9);
        muzzleFlash(ctx, style, 0.04 + shot * 0.8);
        ctx.restore();
      }
      // Set after the glow and flash so that it thins the barrel alone.
      ctx.globalAlpha = 0.78;
      ctx.translate(0, kick + breath);
      BARRELS[barrel](ctx, ...metals.split(' '), light);
    },
  };
}

export const sheets = Object.fromEntries(
  Object.entries(CLONES).map(([name, look]) => [name, { clips: { [name]: echo(look) } }]),
);
