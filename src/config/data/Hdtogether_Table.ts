/*
 * Lists six tabs by name in a fixed order, all with status 1.
 */
import type { T_Hdtogether } from '../activities';
import { numbered } from './rewards';

const tabs = ['时光步履', '收录图鉴', '时光宝库', '时光任务机', '特惠礼包', '收集排行'];

export const Hdtogether_Table: T_Hdtogether[] = numbered(tabs.map((aname) => ({ aname, status: 1 })));
