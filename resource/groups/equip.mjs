/** The equipment screen: every skill and blessing has a picture there. */
export const groups = {
  flygun: [
    'src/equip',
    'art/items/skills.mjs',
    'Talent_item*',
    'shop_rail',
    'shop_fill',
    'shop_beams',
    // Every page brings its ground, its lights and its portraits, and stars and artifacts bring their shows.
    '-flygun_bg1',
    '-flygun_bg11',
    '-flygun_bg6',
    '-flygun_TalentBg',
    '-zq_gmuplv',
    '-shenqi_huode',
    '-sqzl',
    '-zq_gmup_*',
    '-zq_sq_1bgbg',
    '-zq_sq_3bgbg',
    '-tf_dzzl',
    '-effect_talentBar_*',
    '-effect_upBtn',
    '-effect_sbg',
    '-sb_icon',
    '-ms_sx',
  ],
  gmup: ['zq_gmuplv', 'zq_gmup_*'],
};
