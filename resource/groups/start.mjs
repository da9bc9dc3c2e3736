/** What start-up loads, in this order. */
export const groups = {
  loading: ['global_json'],
  first: [],
  mainUI: [],
  hallui: [],
  dbAni: [],
  common: ['cui_*', 'asyncui_*'],
  commonui: [],
};
