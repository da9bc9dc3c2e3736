import { PropEnum } from '../src/config/enums/items';
import { T_Fish_Table } from '../src/config/fish';
import { T_Item_Table, T_Language_Table } from '../src/config/general';
import { worded } from '../src/config/units';

export { worded };

/** What players write may neither break a line nor move the console's cursor. */
export const printable = (text: unknown): string => String(text).replace(/[\p{C}\p{Zl}\p{Zp}]/gu, ' ');

/** Amounts within a text stand apart from its words. */
const textOf = (id = 0): string => {
  const { value = '', valuePz } = T_Language_Table.getVoByKey(id) ?? {};
  return valuePz?.map(([text, isAmount]) => (isAmount ? worded(Number(text)) : text)).join('') ?? value;
};
export const nameOf = (itemId: number): string => textOf(T_Item_Table.getVoByKey(itemId)?.name);
export const fishNameOf = (kindId: number): string => textOf(T_Fish_Table.getVoByKey(kindId)?.name);
/** Each room has its own fish of a name: whoever reads the name means them all. */
export const isNamedAlike = (kindId: number, other: number): boolean => {
  if (kindId === other) return true;
  const name = fishNameOf(kindId);
  return name !== '' && name === fishNameOf(other);
};
/** How many of something there are, as every screen shows it. */
export const shownCount = (itemId: number, count: number): string =>
  itemId === PropEnum.GOLD || itemId === PropEnum.ENERGY ? worded(count) : `${count}`;
