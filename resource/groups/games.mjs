/** What every bonus game may show. `number` is a slot, not the font of that name. */
const ALL = ['src/room/games/BonusGame.ts', '-number'];
/** Lights over what is hit and what is chosen. */
const LIT = ['game_burst', 'game_ring'];

/** A bonus game loads as one, with what its code names. */
export const groups = {
  luckyRoll: ['src/room/games/roll', ...ALL],
  lucky3Z: ['src/room/games/rings', ...ALL],
  luckyWheel: ['src/room/games/wheel', 'luckyW_*', '-luckyW_awardBg*', 'lucky_circle', 'game_burst', ...ALL],
  luckyTurn: ['src/room/games/lamps', 'luckyT_*', ...LIT, ...ALL],
  luckyZZ: ['src/room/games/compass', 'luckyZZ_*', 'guhuaijinzhong', 'game_burst', ...ALL],
  luckyTgt: ['src/room/games/digits', 'luckydb_qtxs*', '245_game_*', 'qtxs_jx_*', ...ALL],
  luckyYueLao: ['src/room/games/grid', 'luckydb_yuelao*', 'murvartyuelao_*', 'mu_yl_*', ...ALL],
  luckyBox: ['src/room/games/boxes', 'ground_luckyBox', 'luckyBox_*', ...LIT, ...ALL],
  luckyZS: ['src/room/games/doors', 'armatures/games/doors.mjs', ...ALL],
  luckyYH: ['src/room/games/tower', 'boss_yhjzt', 'upArrow', ...ALL],
  luckyCaiShen: [
    'src/room/games/bowl',
    'ground_caiShen',
    'luckyCaiShen_*',
    'murvartcaiShen_*',
    'luckyT_get',
    'csy_gt*',
    'game_burst',
    ...ALL,
  ],
  luckyErDog: ['src/room/games/hunt', 'luckydb_er*', 'luckyErDog_*', 'wzt_num', 'els_*', 'game_burst', ...ALL],
  miniLb: ['src/room/games/blows', 'luckydb_lb', 'luckydb_lb_ly', 'ground_miniLb', ...ALL],
  luckyBaojian: ['src/room/games/ladder', 'ground_baojian', 'luckydb_bj*', 'dbj_*', ...ALL],
  luckyWZT: ['src/room/games/icons', 'luckydb_wzt*', 'lulckydb_wztjc', 'murvartwzt_*', 'wzt_*', 'game_burst', ...ALL],
  luckyZW: ['src/room/games/tokens', 'eff_long_mode', 'luckyZW_*', 'zw1_*', 'game_burst', ...ALL],
  luckyHS: ['src/room/games/cards', 'ground_luckyHS', 'hwkp', ...ALL],
  luckyTSTX: ['src/room/games/devour', 'luckydb_ttx*', ...ALL],
  luckytslj: ['src/room/games/forge', 'tslj_*', 'murvarttslj_*', ...ALL],
  luckyFenghuang: ['src/room/games/eggs', 'ground_fenghuang', 'luckydb_feh*', ...ALL],
  luckySpider: ['src/room/games/web', 'ground_spider', 'luckydb_zhizhu_b2', 'murvartzzj_*', 'psdx_click*', ...ALL],
  luckySWK: ['src/room/games/matrix', 'ground_swk', 'luckySWK_*', 'murvartravh5_swk_*', 'sx_bao*', ...ALL],
  luckyLuXing: [
    'src/room/games/sage',
    'ground_luXing',
    'luckydb_luxrw',
    'luckyLuXing_*',
    'lx_hit*',
    'lx_sheng*',
    ...ALL,
  ],
  chooseTreasure: ['src/room/games/chests', 'ground_chest', 'ct_*', ...ALL],
  findBox: ['src/room/games/findBox', 'ground_findBox', 'findBox', 'findBox_box', ...ALL],
  findMLBox: ['src/room/games/findBox', 'ground_findML', 'bossml', 'bossml_zhu', ...ALL],
  miniJZ: ['src/room/games/cells', 'luckydb_jz', 'luckyJz_board', ...ALL],
  pakGame: ['src/room/games/packets', 'pak_drop', 'ground_caiShen', ...ALL],
};
