/** What every room loads before it opens. Rare fish, nets and turrets come when they are first seen. */
export const groups = {
  fishing: [
    'src/room',
    'art/room/effects.mjs',
    'art/room/marks.mjs',
    'art/room/hud.mjs',
    'roomui_*',
    'bullet',
    'bullet_v1',
    'gunnet_v1',
    'gunbg_v1',
    'gunbg_gb1',
  ],
  fishes: [
    'fishAtlas*',
    'tXiaoChouYu',
    'tHuDieYu',
    'tCaiHongYu',
    'tLanDieYu',
    'tReDaiYu',
    'tDengLongYu',
    'tBanYu',
    'tHeTun',
    'tWuGui',
    'fish_shadow*',
  ],
  zqbosscome: ['zq_bc*', 'zq_bigFish_*', 'sbosstips*', 'boss_coming_bg'],
};
