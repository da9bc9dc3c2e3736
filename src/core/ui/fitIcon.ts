import type { Picture } from '../../engine/display';
import { IconUtil } from '../res/IconUtil';

/** Which item each picture waits for: one that comes late belongs to an earlier one. */
const wanted = new WeakMap<Picture, number>();

/** Shows an item in a picture, as large as fits into a square. */
export const fitIcon = (icon: Picture, itemId: number, size: number): void => {
  wanted.set(icon, itemId);
  icon.key = '';
  if (!itemId) return;
  IconUtil.getPropIconAsync(itemId, (texture) => {
    if (!texture || icon.destroyed || wanted.get(icon) !== itemId) return;
    icon.texture = texture;
    icon.scale.set(size / Math.max(texture.width, texture.height));
  });
};
