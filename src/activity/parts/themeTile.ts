import { ALL, gold } from '../../core/kit';
import { type Theme, wearing } from '../../core/kitThemes';
import { type AwardLook, awardTile } from '../../core/ui/awardTile';
import { fitAmount } from '../../core/ui/fitText';
import { group, picture } from '../../engine/skin';

/** On a phone smaller amounts can't be read. */
const LEAST = 22;
/** The glass behind an amount reaches so far beyond it, and as far up into the icon. */
const [AROUND, OVER] = [5, 9];

interface TileLook extends AwardLook {
  /** How wide an amount may be. */
  room?: number;
}
/** Awards in the frame of a theme, for windows that have no room for the common cell. */
export const themeTile = (theme: Theme, size: number, { room = size, ...look }: TileLook = {}) => {
  const letters = Math.max(LEAST, size * 0.21);
  const plate = letters + 5;
  const top = size * 0.08;
  const icon = Math.min(size * 0.66, size - plate + OVER - top);
  const above = (top + size - plate + OVER - size) / 2;
  const skin = group({ width: size, height: size }, wearing(theme).look('cell', { borders: 36 })).with({
    iconBmp: picture('', { centerX: 0, middle: true }),
    countBg: group({ centerX: 0, bottom: 1, height: plate }, picture('cui_glass_png', { borders: 12, ...ALL })).with({
      countLab: gold('', { centerX: 0, centerY: 0 }),
    }),
  });
  return class extends awardTile(skin, 'countLab', { icon, ...look }) {
    /** A long amount may stand out on both sides; what finds no room there is written smaller. */
    override setData(itemId: number, count: number, days?: number): void {
      super.setData(itemId, count, days);
      const { countLab, countBg, iconBmp } = this;
      fitAmount(countLab, countLab.text, letters, room - 2 * AROUND);
      countBg.visible = !!countLab.text;
      countBg.width = countLab.width + 2 * AROUND;
      iconBmp.centerY = countBg.visible ? above : 0;
    }
  };
};
