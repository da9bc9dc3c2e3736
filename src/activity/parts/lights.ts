import { Clip } from '../../engine/clip';
import type { Place } from '../../engine/display';
import { own } from '../../engine/skin';

/** A light that plays for ever around its place, as a part of a skin. With `isSolid` it covers what lies below. */
export const light = (sheet: string, place: Place = {}, isSolid = false) =>
  own(
    () => {
      const clip = new Clip(sheet);
      if (!isSolid) clip.blendMode = 'add';
      clip.eventMode = 'none';
      clip.play();
      return clip;
    },
    { middle: true, ...place },
  );
