/** The equipment screen: every skill and blessing has a picture there. */
export const groups = {
  flygun: ['src/equip', 'art/items/skills.mjs', 'Talent_item*', 'shop_rail', 'shop_fill', 'shop_beams'],
};
