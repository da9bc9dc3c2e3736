/**
 * Which recording is heard under which names of the game: `name_mp3` is its key. `fish{1-8}` stands for eight names.
 * Recordings with sister takes change at every play.
 */
export const keys = {
  // ---- music
  hall: 'bgm_lobby',
  pond: 'bgm_scene1',
  deep: 'bgm_scene2',
  match: 'bgm_match',
  boss: 'bgm_boss jwh_bgm ydn_bgm',
  storm: 'bgm_tssl sound_anbsbgm_01 sound_qtlgbgm_01 nz_bgm zs_bgm',

  // ---- windows and buttons
  button: 'clickBtn',
  'window-close': 'clickBtn1',
  'window-open': 'rl_toppop',
  reward: 'getAward ls_diamond pet_ex_topet',
  'level-up': 'levelup forge_success',
  refused: 'forge_fail',
  charge: 'forge_ing byj_star zlj_ing',

  // ---- shots and catches
  'shot-medium': 'gunFire',
  'gun-change': 'jgy_change',
  'cry-small': 'fish{1-10}',
  'cry-medium': 'fish{11-21}',
  'cry-large': 'fish{22-40}',
  'boss-falls': 'fish{1001-1010} boss_die zw_die ydn_die{1-3} tssl_die jwh_die nz_die jwhren_die jwhren_die3',
  'caught-medium': 'baofish',
  coin: 'ls_blinkc',
  'coins-falling': 'drop_gold boss_coins1',
  'coins-counting': 'boss_coin_roll_{1-6} qpz_coin{1-4} sound_lianji rl_jiesuan_num',
  toggle: 'petboss_poppet',

  // ---- wins
  'caught-large': 'sEffect_baofu rl_act_succ',
  'big-win': 'big_win boss_coins bossFightSuccess rl_jiesuan_succ',
  'mega-win': 'boss_bonus',
  stamp: 'CoinLightMove sound_lianji_stop sound_qtlgfont rl_curpet_num jwhren_die{1-2} jwhren_die_plus ydn_die_span',
  lost: 'rl_act_fail rl_jiesuan_fail sMatch_end',

  // ---- powers
  explosion: 'zd_boom cycle_bomb byj_end',
  lightning: 'dm_boom',
  'beam-burning': 'jiguang',
  laser: 'jgy_laser',
  whoosh: 'ddz25',
  firework: 'godlamp_end',

  // ---- countdowns, wheels, warnings
  'countdown-tick': 'sMatch_count1 bossFightTimeDown',
  go: 'sMatch_start',
  tide: 'changefishzhen',
  'reel-turning': 'qie_bg',
  'wheel-tick': 'game_turntable cylw_lucky_move',
  'wheel-stop': 'turntable_reward qie_stop',
  'boss-alarm': 'warring tssl_tip',

  // ---- beasts
  'boss-roar': [
    'bossRoar jzzy_out lyjg_out hblw_out yjml_out jxjx_out dy_out zw_span nz_span qtlgspan jwh_span jwhren_span tssl_out',
    'lyjg_roar tssl_trans qtlg1_bian2 qtlg2_bian3 nz_bian sound_hj_02 nz_span{1-2}',
  ].join(' '),
  'boss-strike': [
    'jzzy_act lyjg_fight hblw_fight hblw_act yjml_fly yjml_fire jxjx_act{1-2} dy_act tssl_act{1-3}',
    'zw_attack1 zw_{1-3}attack2 zw_3attack1 ydn_{1-3}attack1 ydn_{1-3}attack2 ydn_2_attack2 jwhren_1attack{1-2}',
    'qtlg{1-3}_attack1 qtlg{1-3}_attack2 jwh_3attack{1-3} nz_attack1 nz_{1-3}attack2 sound_hz_01 sound_hj_01',
  ].join(' '),
  'boss-hurt': [
    'fish_1001 lyjg_str hblw_str yjml_str jxjx_str dy_str zw_shouji ydn_shouji jwhren_shouji jwh_3shouji nz_shouji',
    'sound_sj_01 jwh_runaway',
  ].join(' '),
  'chest-open': 'nz_die_idle1 nz_die2_idle{1-3} nz_die2_end sound_llz_01 qtlgdie_show_{1-2} jwh_dieshow{1-2}',
};
