/** Shows that any screen may ask for: each loads with its own group. */
export const groups = {
  gainui: ['zq_gxhd'],
  multgain: ['zq_big_gxhd'],
  gamegainui: ['gameui_get'],
  lvUp: ['levelUp'],
};
