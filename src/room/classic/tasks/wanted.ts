import { T_FishKinds_Table } from '../../../config/fish';
import { T_Item_Table } from '../../../config/general';
import { unitOf } from '../../../config/welfare';
import { CONFIG } from '../../../core/CONFIG';
import { IconUtil } from '../../../core/res/IconUtil';
import { Language } from '../../../core/text/Language';
import type { RoomTaskData } from './RoomTaskData';

const FISH = 3;
const ITEM = 5;
/** The word for a type; some have one for each object. */
const WORDS: Readonly<Record<number, string | Readonly<Record<number, string>>>> = {
  1: '捕获任意鱼',
  2: '提升炮倍',
  5: '任意技能卡',
  6: '消耗金币',
  7: '任意黄金鱼',
  9: '任意Boss',
  11: '累计在线',
  13: '捕鱼获得',
  14: '前往众神战场',
  15: { 1: '龙珠提炼', 2: '砸金蛋', 3: '大召唤' },
  18: '获取能量',
  21: '发射子弹',
  22: '累计充值',
  23: '获得道具',
  27: '任意boss',
  28: '宝库抽奖',
  29: { 1: '活跃奖励', 2: '成就奖励', 3: '免费礼包' },
  30: '开炮次数',
  31: '升级天赋',
};
/** This picture is missing among the kinds. */
const NO_PICTURE = 1107;

const textOf = (id?: number): string => (id === undefined ? '' : Language.getText(id));

/** What a task asks for, in words and with the picture of a thing. */
export const wantedOf = ({ type, typeId }: RoomTaskData, catches: string): { text: string; icon?: string } => {
  if (type === FISH) {
    const kind = T_FishKinds_Table.getVoByKey(typeId);
    const icon = kind?.fishkindIcon === NO_PICTURE ? 'goodsicon_69999_png' : `fishkind_${kind?.fishkindIcon}_png`;
    return { text: catches + textOf(kind?.name), icon };
  }
  if (type === ITEM && typeId) {
    return { text: textOf(T_Item_Table.getVoByKey(typeId)?.name), icon: IconUtil.getPropRes(typeId) };
  }
  const words = WORDS[type] ?? '';
  return { text: typeof words === 'string' ? words : (words[typeId] ?? '') };
};
/** How far a task is, in words. */
export const progressOf = ({ type, typeId, target, curProgress }: RoomTaskData): string => {
  const isThing = type === FISH || (type === ITEM && typeId > 0);
  const amount = (count: number): string => (isThing ? `${count}` : CONFIG.reconvertCount(unitOf(type), count));
  return `${amount(curProgress)}/${amount(target)}`;
};
