import type { Component, Picture } from '../../engine/display';
import { type Skin, skinned } from '../../engine/skin';
import type { Label } from '../../engine/text';
import { CONFIG } from '../CONFIG';
import { IconUtil } from '../res/IconUtil';
import { isEquipment } from './isEquipment';
import { IconLongPress } from './LongPress';

export interface AwardLook {
  /** The icon is made to fit a square of so many pixels; without, it has its own size. */
  icon?: number;
  /** What the tile says of its award; most say how many there are, and of equipment how long it lasts. */
  write?(itemId: number, count: number, days: number): string;
}

/** How many there are, or how long equipment lasts. */
export const amountOf = (itemId: number, count: number, days = 0): string => {
  if (!isEquipment({ itemId })) return `x${CONFIG.reconvertCount(itemId, count)}`;
  return days > 0 ? `${days}天` : '永久';
};

interface Tile {
  setData(itemId: number, count: number, days?: number): void;
}

/**
 * A window's own way to show an award: its skin with an `iconBmp` and the label that takes the amount. The item tells about
 * itself under the finger.
 *
 *   class DayAward extends awardTile(DaySkin, 'countLab', { icon: 64 }) {}
 */
export const awardTile = <P extends { readonly iconBmp: Picture }, A extends keyof P>(
  skin: Skin<P>,
  amount: P[A] extends Label ? A : never,
  { icon, write = amountOf }: AwardLook = {},
): (new () => Component & P & Tile) => {
  const Base = skinned(skin as Skin<{ readonly iconBmp: Picture }>);
  class AwardTile extends Base implements Tile {
    readonly #press = new IconLongPress(this);
    #shown = 0;

    setData(itemId: number, count: number, days = 0): void {
      this.#shown = itemId;
      this.#press.setTips(itemId);
      const parts = this as unknown as Record<A, Label>;
      parts[amount].text = write(itemId, count, days);
      const { iconBmp } = this;
      iconBmp.key = '';
      IconUtil.getPropIconAsync(itemId, (texture) => {
        if (this.#shown !== itemId || !texture || this.destroyed) return;
        iconBmp.texture = texture;
        if (icon) iconBmp.scale.set(icon / Math.max(texture.width, texture.height));
      });
    }
    override destroy(): void {
      if (this.destroyed) return;
      this.#press.destroy();
      super.destroy({ children: true });
    }
  }
  return AwardTile as unknown as new () => Component & P & Tile;
};
