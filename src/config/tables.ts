import { T_Btpstask_Table, T_HdjnhPix_Table, T_HGtask_Table, T_JPSLRank_Table, T_Year_Task_Table } from './activities';
import { T_Fish_Table, T_FishKinds_Table, T_FishPath_Table } from './fish';
import {
  T_Achieve_Table,
  T_BG3Rank_Table,
  T_BG5Rank_Table,
  T_Item_Table,
  T_KingTask_Table,
  T_Language_Table,
  T_Shop_Table,
} from './general';
import {
  T_Bullet_Table,
  T_FlyShow_Table,
  T_Gun_skin_Table,
  T_GunLvUp_Table,
  T_GunShow_Table,
  T_Net_Table,
} from './guns';
import { T_LittleGames_Table, T_Pog_Table, T_RoomType_Table } from './rooms';
import { fill } from './table';

/** The tables that start-up prepares. */
export const loadFirstTables = async (): Promise<void> => {
  fill(await import('./lists/first'));
};

/** All others: they are there before the first login request is sent. */
export const loadOtherTables = async (): Promise<void> => {
  const lists = await Promise.all([
    import('./lists/general'),
    import('./lists/fish'),
    import('./lists/rooms'),
    import('./lists/activities'),
  ]);
  for (const list of lists) fill(list);
};

const PREPARED = [
  T_FishPath_Table,
  T_Fish_Table,
  T_FishKinds_Table,
  T_Shop_Table,
  T_KingTask_Table,
  T_Item_Table,
  T_Gun_skin_Table,
  T_GunShow_Table,
  T_FlyShow_Table,
  T_Bullet_Table,
  T_Net_Table,
  T_RoomType_Table,
  T_GunLvUp_Table,
  T_Language_Table,
  T_BG3Rank_Table,
  T_BG5Rank_Table,
  T_HdjnhPix_Table,
  T_LittleGames_Table,
  T_Pog_Table,
  T_Btpstask_Table,
  T_Year_Task_Table,
  T_HGtask_Table,
  T_Achieve_Table,
  T_JPSLRank_Table,
];

/** Prepares the first tables, once they are loaded and before anything looks into them. */
export const parseTables = (): void => {
  for (const table of PREPARED) table.parse();
};

/** All tables, ready to look into: for the server, and for tests. */
export const loadTables = async (): Promise<void> => {
  await Promise.all([loadFirstTables(), loadOtherTables()]);
  parseTables();
};
