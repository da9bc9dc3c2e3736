import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { Clip } from '../../engine/clip';
import { type Group, Picture, type Place } from '../../engine/display';
import { own, picture } from '../../engine/skin';

/** Rays go round once in so long. */
const TURN = 24_000;

/** A light that plays for ever around its place. With `isSolid` it covers what lies below. */
export const lit = (sheet: string, place: Place = {}, isSolid = false, name = sheet): Clip => {
  const clip = Object.assign(new Clip(sheet, name), place);
  // Its frames lie somewhere in the clip.
  clip.pivot.set(clip.offsetX + clip.width / 2, clip.offsetY + clip.height / 2);
  if (!isSolid) clip.blendMode = 'add';
  clip.eventMode = 'none';
  // What it lies on keeps its size, wherever the light runs.
  clip.measurable = false;
  clip.play();
  return clip;
};
/** The same as a part of a skin. */
export const light = (...look: Parameters<typeof lit>) => own(() => lit(...look));

/** Rays behind a prize, as a part of a skin. */
export const halo = (place: Place) =>
  own(
    () => {
      const rays = new Picture('pack_halo_png');
      TweenTools.rotationLoop(rays, TURN);
      return rays;
    },
    { middle: true, alpha: 0.8, ...place },
  );

/** Dims the whole stage behind what plays before it. */
export const dimmer = () => picture('cui_shade_png', { width: CONFIG.width, height: CONFIG.height })({});

/** Lets a light run over a key, as wide as that. */
export const lightUp = (key: Group, sheet: string, name = sheet): Clip => {
  const clip = lit(sheet, { x: key.width / 2, y: key.height / 2 - 3 }, false, name);
  if (clip.width) clip.scale.set(key.width / clip.width);
  return key.addChild(clip);
};
