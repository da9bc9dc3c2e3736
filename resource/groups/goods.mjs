/** Shop, bag, mail and what they open. */
export const groups = {
  shop: ['src/shop', 'shop_*', 'newshop_mc'],
  emailui: ['src/mail', 'mail_*'],
};
