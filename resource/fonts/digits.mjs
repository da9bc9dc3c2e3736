// Numbers in drawn letters: golden for what is won, white and pale for counters, in colours for warnings and events.

const gold = { fill: ['#FFF9C9', '#FFD93F', '#F08A10'], rim: '#5A2106' };
const white = { fill: ['#FFFFFF', '#EAF6FF', '#A9D4F5'], rim: '#14306E' };
const red = { fill: ['#FFD9B8', '#FF6A3D', '#C81E1E'], rim: '#4A0A12' };
const green = { fill: ['#F1FFD0', '#8CE63A', '#2C9A2A'], rim: '#0D3B1B' };
const blue = { fill: ['#E2FAFF', '#62C8FF', '#2263D8'], rim: '#0B1E5C' };
const violet = { fill: ['#FBE6FF', '#D08BFF', '#7A32D6'], rim: '#2A0B5A' };
/** As in a temple of green marble. */
const olympic = { fill: ['#FFFFFF', '#FFF0A0', '#FFC42E'], rim: '#0A5238' };
const grey = { fill: ['#F4F6F8', '#B9C2CC', '#77828E'], rim: '#2B3440' };

/** `size` is that of the letters; `more` are letters besides the numbers and their units. */
export const digits = {
  font3: { size: 34, ink: white },
  font4: { size: 44, ink: gold, more: '?' },
  font5: { size: 30, ink: gold, more: 'S' },
  font9: { size: 30, ink: white },
  font13: { size: 40, ink: gold },
  font14: { size: 30, ink: green },
  font15: { size: 24, ink: white },
  font17: { size: 36, ink: blue },
  font18: { size: 52, ink: gold },
  font19: { size: 60, ink: gold },
  font20: { size: 56, ink: red },
  font21: { size: 56, ink: olympic },
  font23: { size: 64, ink: red },
  giftFont: { size: 64, ink: gold },
  heifont: { size: 72, ink: gold },
  mu_cs_fnt01: { size: 40, ink: gold },
  mu_cs_fnt02: { size: 30, ink: gold },
  mu_yl_blue: { size: 34, ink: blue },
  mu_yl_number: { size: 34, ink: white },
  mu_yl_purple: { size: 34, ink: violet },
  mu_yl_red: { size: 34, ink: red },
  mu_yl_yellow: { size: 34, ink: gold },
  num_gy: { size: 34, ink: grey },
  num_newhy: { size: 40, ink: red },
  num_newhy_bai: { size: 40, ink: white },
  number: { size: 36, ink: gold },
  superBoss: { size: 84, ink: gold, more: '连击觉醒超牛啊' },
  wb1_font: { size: 44, ink: red },
  wzt_num: { size: 170, ink: gold },
};
