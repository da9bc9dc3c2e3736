import type { Container } from '../../engine/display';
import { CONFIG } from '../CONFIG';
import { CachePool } from '../res/CachePool';
import { TextTips, TIPS_POOL } from './TextTips';

/** Says something short to the player, in the middle of the stage or at a place. */
export const popTips = (
  text: string,
  pos?: readonly [x: number, y: number] | null,
  autoClose = true,
  parent?: Container | null,
): TextTips => {
  const tip = CachePool.getObj<TextTips>(TIPS_POOL) ?? new TextTips();
  const [x, y] = pos ?? [CONFIG.width / 2, CONFIG.height / 2];
  tip.position.set(x, y);
  tip.content = text;
  tip.show(autoClose, parent);
  return tip;
};
