/*
 * Turns a plain list of chat phrases into table rows, with `numbered` supplying the ids for the `{
 * value }` objects.
 */
import type { T_QuickChat } from '../offers';
import { numbered } from './rewards';

const phrases = [
  '有能耐你再怼一只啊!',
  '哈哈，这鱼归我了!',
  '奥利给,爆发的节奏!',
  '我靠，抢我大鱼!',
  '来吧大BOSS跟爷走吧!',
  '求求，土豪招个BOSS吧!',
  '翻滚吧牛宝宝，别跟我抢鱼!',
  '小破炮去别的房间别抢我鱼!',
  '爷开单间去了，不跟你们玩了！',
];

export const QuickChat_Table: T_QuickChat[] = numbered(phrases.map((value) => ({ value })));
