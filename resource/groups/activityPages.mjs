/** Tabs of the activity center that have lights and figures of their own. */
const packets = ['ChargeSao', 'freePacket'];
/** Its shops wear a look for each season. */
const discounts = (look) => ['discmc_stitle', `look_${look}_*`];
export const groups = {
  aclottery: ['ac_lottery_*'],
  sqlottery: ['acbq_ani'],
  zzt: ['zztmc', 'fyzzt_*', 'zzt_f*'],
  zztShow: ['jiegsmc'],
  acenergy: ['acenergy_mc'],
  gqGift: ['gqGift', 'wb2mc'],
  discui: discounts('snow'),
  discui1: discounts('carnival'),
  discui2: discounts('sea'),
  discui3: discounts('national'),
  chargeSeven: packets,
  chargeSevenGun: packets,
  chargeSevenGb: packets,
};
