import { PropEnum } from '../src/config/enums/items';
import { T_Item_Table, T_Language_Table } from '../src/config/general';

/** Players read coins and energy a hundred times larger than they are, with their unit. */
const SHOWN = 100;
const UNITS = [
  [1e12, '万亿'],
  [1e8, '亿'],
  [1e4, '万'],
] as const;
export const worded = (coins: number): string => {
  const shown = coins * SHOWN;
  const [size, unit] = UNITS.find(([least]) => shown >= least) ?? [1, ''];
  return `${Math.floor((shown / size) * 100) / 100}${unit}`;
};
export const nameOf = (itemId: number): string =>
  T_Language_Table.getVoByKey(T_Item_Table.getVoByKey(itemId)?.name ?? 0)?.value ?? '';
/** How many of something there are, as every screen shows it. */
export const countOf = (itemId: number, count: number): string =>
  itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY ? worded(count) : `${count}`;
