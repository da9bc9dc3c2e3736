import { Clip } from '../../engine/clip';
import type { Place } from '../../engine/display';
import { own } from '../../engine/skin';

/** A light that plays for ever around its place. With `isSolid` it covers what lies below. */
export const lit = (sheet: string, place: Place = {}, isSolid = false): Clip => {
  const clip = Object.assign(new Clip(sheet), { middle: true, ...place });
  if (!isSolid) clip.blendMode = 'add';
  clip.eventMode = 'none';
  clip.play();
  return clip;
};
/** The same as a part of a skin. */
export const light = (sheet: string, place?: Place, isSolid?: boolean) => own(() => lit(sheet, place, isSolid));
