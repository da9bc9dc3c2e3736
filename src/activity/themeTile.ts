import { gold } from '../core/kit';
import { type Theme, wearing } from '../core/kitThemes';
import { type AwardLook, awardTile } from '../core/ui/awardTile';
import { fitText } from '../core/ui/fitText';
import { group, picture } from '../engine/skin';

/** On a phone smaller amounts can't be read. */
const LEAST = 21;
const lettersOf = (size: number): number => Math.max(LEAST, size * 0.21);

interface TileLook extends AwardLook {
  /** How wide an amount may be. */
  room?: number;
}
/** Awards in the frame of a theme, for windows that have no room for the common cell. */
export const themeTile = (theme: Theme, size: number, { room = size * 0.94, ...look }: TileLook = {}) => {
  const skin = group({ width: size, height: size }, wearing(theme).look('cell', { borders: 36 })).with({
    iconBmp: picture('', { centerX: 0, centerY: -size * 0.06, middle: true }),
    countLab: gold('', { size: lettersOf(size), right: size * 0.05, bottom: size * 0.02 }),
  });
  return class extends awardTile(skin, 'countLab', { icon: size * 0.66, ...look }) {
    /** A long amount may stand out on both sides; what finds no room there is written smaller. */
    override setData(itemId: number, count: number, days?: number): void {
      super.setData(itemId, count, days);
      const { countLab } = this;
      fitText(countLab, countLab.text, lettersOf(size), room);
      countLab.right = Math.min(size * 0.05, (size - countLab.width) / 2);
    }
  };
};
