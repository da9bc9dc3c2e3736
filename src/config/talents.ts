import { type T_TFLevel, T_TFLevel_Table } from './equipment';

/** The level that a player has of a talent. */
export type LevelOf = (id: number) => number;

/** Whether the next level can be bought: the talent before it decides, for a page's last one also the page's sum. */
export const canRise = ({ id, type, unlock }: T_TFLevel, levelOf: LevelOf): boolean => {
  const [level, before] = [levelOf(id), levelOf(id - 1)];
  if (unlock.length === 1) return level > 0 || before >= unlock[0];
  const page = T_TFLevel_Table.getVoByType(type).slice(0, -1);
  const others = page.reduce((sum, talent) => sum + levelOf(talent.id), 0);
  return before > 0 && others >= (unlock[level] ?? 0);
};

const [SKILLS, WING_USES, WEAPON_USES] = [4, 60, 61];
/** Further uses that the levels of all talents give the area skills: both of the wings, and the divine weapon's first. */
export const talentUses = (levels: readonly number[]): number[] => {
  const total = levels.reduce((sum, level) => sum + level, 0);
  const reached = T_TFLevel_Table.getVoByType(SKILLS).filter(({ unlock }) => total >= unlock[0]);
  const uses = (effect: number): number =>
    Math.max(0, ...reached.map(({ efStar: [[id, more]] }) => (id === effect ? more : 0)));
  return [uses(WING_USES), uses(WING_USES), uses(WEAPON_USES), 0];
};
