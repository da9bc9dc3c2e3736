import type { T_Fish } from '../../config/fish';
import type { BossBody, BossEnd } from './BossBody';
import { BossFishManager } from './BossFishManager';
import { SuperBossManager } from './SuperBossManager';

/** The body of a fish whose art is a boss. */
export const bossOf = ({ id, resRunUrl }: T_Fish, deadCall: BossEnd): BossBody | undefined =>
  SuperBossManager.addBossFish(resRunUrl, id, deadCall) ??
  BossFishManager.addBossFish(resRunUrl, id, deadCall) ??
  undefined;
