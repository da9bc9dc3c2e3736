/** What only one tab of the activity center shows, and the posters that come up by themselves. */
export const groups = {
  actreasure: ['bingo_line', 'bingo_sup', 'bingo_efguang'],
  acdw1: ['acxh_ef', 'acdw1_*', 'acdw_bao'],
  acdw2: ['acxh_ef', 'acdw2_*', 'acdw_bao'],
  bossPop: ['lzzGift'],
  hdshow: ['fblc', 'sbsxy', 'zhjq', 'mhzx', 'zlsy'],
};
