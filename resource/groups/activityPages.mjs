/** Tabs of the activity center that have lights and figures of their own. */
const packets = ['ChargeSao', 'freePacket'];
const discounts = ['discmc_stitle'];
export const groups = {
  aclottery: ['ac_lottery_*'],
  sqlottery: ['acbq_ani'],
  zzt: ['zztmc', 'fyzzt_*', 'zzt_f*'],
  zztShow: ['jiegsmc'],
  acenergy: ['acenergy_mc'],
  gqGift: ['gqGift', 'wb2mc'],
  discui: discounts,
  discui1: discounts,
  discui2: discounts,
  discui3: discounts,
  chargeSeven: packets,
  chargeSevenGun: packets,
  chargeSevenGb: packets,
};
