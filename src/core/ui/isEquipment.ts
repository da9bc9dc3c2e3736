import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../CONFIG';

/** Guns, wings and their like: they are shown alive, and lasting ones are had only once. */
export const isEquipment = ({ itemId }: { itemId: number }): boolean =>
  CONFIG.isEquip(T_Item_Table.getVoByKey(itemId)?.type ?? 0);
