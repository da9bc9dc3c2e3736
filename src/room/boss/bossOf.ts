import type { T_Fish } from '../../config/fish';
import type { BossBody, BossEnd } from './BossBody';
import { BossFishManager } from './BossFishManager';

/** The body of a fish whose art is a boss. */
export const bossOf = ({ id, resRunUrl }: T_Fish, deadCall: BossEnd): BossBody | undefined =>
  BossFishManager.addBossFish(resRunUrl, id, deadCall) ?? undefined;
