/** Shop, bag, mail and what they open. */
export const groups = {
  shop: ['src/shop', 'shop_*', 'newshop_mc'],
  vipui: ['src/shop/vip', 'shop_rail', 'shop_fill'],
  vipLottery: ['vip_lamp', 'VIP_fish', 'vip_sd'],
  viplvupui: ['shop_beams', 'vipupui_guang'],
  exui: ['src/shop/exchange', 'shop_card', 'tab_font15', 'tab_font13', 'tab_font10'],
  energyShop: ['shop_card'],
  bag: ['src/bag', 'tab_font1', 'tab_font19', 'tab_font23', 'tab_font24'],
  gbchoose: [],
  emailui: ['src/mail', 'mail_*'],
};

// Only the table knows the numbers of these pictures.
groups.exui.push('ex_*', 'exchange_*');
