/** Shop, bag, mail and what they open. */
export const groups = {
  shop: ['src/shop', 'shop_*', 'newshop_mc'],
  vipui: ['src/shop/vip', 'shop_rail', 'shop_fill'],
  vipLottery: ['vip_lamp'],
  viplvupui: ['shop_beams'],
  exui: ['src/shop/exchange', 'shop_card', 'tab_font15', 'tab_font13', 'tab_font10'],
  energyShop: ['shop_card'],
  bag: ['src/bag', 'tab_font1', 'tab_font19', 'tab_font23', 'tab_font24'],
  gbchoose: [],
  emailui: ['src/mail', 'mail_*'],
};
