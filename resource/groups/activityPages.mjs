/** Tabs of the activity center that have lights and figures of their own. */
const packets = ['ChargeSao', 'freePacket'];
export const groups = {
  aclottery: ['ac_lottery_*'],
  sqlottery: ['acbq_ani'],
  zzt: ['zztmc', 'fyzzt_*', 'zzt_f*'],
  zztShow: ['jiegsmc'],
  acenergy: ['acenergy_mc'],
  chargeSeven: packets,
  chargeSevenGun: packets,
  chargeSevenGb: packets,
};
