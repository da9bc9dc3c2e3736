import type { T_Bs_BossSeason } from '../activities';
import { CRYSTAL, hunts } from './hunts';

export const Bs_BossSeason_Table: T_Bs_BossSeason[] = hunts.map(({ season, boss }) => ({
  id: season,
  season,
  skinId: 4,
  // Without art of its own the boss shows as the fish's picture.
  bossDb: '',
  bossKuangDb: 'kuang',
  bossFishId: boss,
  itemId: CRYSTAL,
  itemCount: 1,
  bossImg: '',
}));
