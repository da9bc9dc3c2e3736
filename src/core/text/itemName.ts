import { T_Item_Table } from '../../config/general';
import { Language } from './Language';

/** What players call an item. */
export const itemName = (itemId: number): string => Language.getText(T_Item_Table.getVoByKey(itemId)?.name ?? 0);
