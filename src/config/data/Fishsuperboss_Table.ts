/*
 * Names the animation resources of six large bosses, written as bare rows and turned into records.
 */
import type { T_FishSuperboss } from '../fish';

/**
 * Columns are told apart by position alone, so an unused one still needs its empty text.
 */
const rows = [
  ['anbs', 'boss_anbs_fire', 'boss_anbs_span:s1_bj1', 'boss_anbs', 'boss_anbs_die'],
  ['qdlg', 'boss_lg_elec', '', 'boss_lg', 'boss_lg_die:s2_bj1'],
  ['jwhdj', 'boss_jwh_fire', 'boss_jwh_wei:s3_bg,s3_bg1,s3_bg2', 'boss_jwh_hu', 'boss_jwh_die'],
  ['jwhren', 'boss_jwh_fire', 'boss_jwh_wei', 'boss_jwh_ren', ''],
  ['nezha', 'actef_b2', 'boss_nz:boss_nz_bg', '', 'boss_nz_awake'],
  ['yadianna', '', 'boss_ydn:boss_yadianna_bg', '', ''],
];

/**
 * The id is the row's place plus one, so new rows belong at the end.
 */
export const Fishsuperboss_Table: T_FishSuperboss[] = rows.map(([resRunUrl, dbfire, dbspan, dbshow, dbdie], index) => ({
  id: index + 1,
  resRunUrl,
  dbfire,
  dbspan,
  dbshow,
  dbdie,
}));
