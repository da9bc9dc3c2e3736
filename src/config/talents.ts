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
