import { gold } from '../core/kit';
import { type Theme, wearing } from '../core/kitThemes';
import { type AwardLook, awardTile } from '../core/ui/awardTile';
import { group, picture } from '../engine/skin';

/** Awards in the frame of a theme, for windows that have no room for the common cell. */
export const themeTile = (theme: Theme, size: number, look?: AwardLook) => {
  const skin = group({ width: size, height: size }, wearing(theme).look('cell', { borders: 36 })).with({
    iconBmp: picture('', { centerX: 0, centerY: -size * 0.06, middle: true }),
    countLab: gold('', { size: size * 0.21, right: size * 0.08, bottom: size * 0.05 }),
  });
  return class extends awardTile(skin, 'countLab', { icon: size * 0.66, ...look }) {
    /** A long amount is written smaller. */
    override setData(itemId: number, count: number, days?: number): void {
      super.setData(itemId, count, days);
      const { countLab } = this;
      countLab.size = size * 0.21;
      countLab.size *= Math.min(1, (size * 0.84) / countLab.width);
    }
  };
};
