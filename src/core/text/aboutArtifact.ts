import { T_SQShow_Table } from '../../config/equipment';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../CONFIG';
import { Language } from './Language';

/** The description of an artifact with the most that it can give: a share in percent, or an amount of coins. */
export const aboutArtifact = (itemId: number, before = ''): string => {
  const text = Language.getText(T_Item_Table.getVoByKey(itemId)?.desc ?? 0);
  const most = Number(T_SQShow_Table.getVoByKey(itemId)?.add?.at(-1) ?? 0);
  const shown = text.includes('{0}%') ? most : CONFIG.reconvertHB(most);
  return Language.getDynamicTextByStr(text, [`${before}${shown}`]);
};
