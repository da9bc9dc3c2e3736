/** Shop, bag, mail and what they open. */
export const groups = {
  // The exchange and the VIP windows bring what is theirs.
  shop: [
    'src/shop',
    'shop_*',
    'newshop_mc',
    '-ex_*',
    '-exui_title',
    '-tab_font*',
    '-VIP_fish',
    '-vip_sd',
    '-vipupui_guang',
  ],
  vipui: ['src/shop/vip', 'shop_rail', 'shop_fill', '-VIP_fish', '-vip_sd', '-vip_lamp', '-vipupui_guang'],
  vipLottery: ['vip_lamp', 'VIP_fish', 'vip_sd'],
  viplvupui: ['shop_beams', 'vipupui_guang'],
  // It begins with a show; the cards of all goods come with their page.
  exui: ['src/shop/exchange', '-shop_card', 'tab_font15', 'tab_font13', 'tab_font10'],
  energyShop: ['shop_card', 'heap_energy*'],
  bag: ['src/bag', 'tab_font1', 'tab_font19', 'tab_font23', 'tab_font24'],
  gbchoose: [],
  emailui: ['src/mail', 'mail_*'],
};

// Only the table knows the numbers of these pictures.
groups.exui.push('ex_*', 'exchange_*');
