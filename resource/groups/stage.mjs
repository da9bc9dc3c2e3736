/** What the engine's own stage shows. */
export const groups = {
  stage: [
    'background_1',
    'dragon',
    'mugun_20000',
    'bullet_v1',
    'gunbg_v1',
    'gunnet_v1*',
    'tXiaoChouYu',
    'tHuDieYu',
    'tCaiHongYu',
    'tLanDieYu',
    'tReDaiYu',
    'tDengLongYu',
    'tHeTun',
    'tWuGui',
    'tShaYu',
    'iconEffect',
    '@common',
  ],
};
