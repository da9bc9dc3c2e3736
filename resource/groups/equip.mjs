/** The equipment screen: every skill and blessing has a picture there. */
export const groups = {
  flygun: [
    'src/equip',
    'art/items/skills.mjs',
    'Talent_item*',
    'shop_rail',
    'shop_fill',
    'shop_beams',
    // The other pages bring their grounds, and stars their show.
    '-flygun_bg11',
    '-flygun_bg6',
    '-flygun_TalentBg',
    '-zq_gmuplv',
  ],
  gmup: ['zq_gmuplv'],
};
