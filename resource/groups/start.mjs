/** What start-up loads, in this order. Together with the hall it is the first download: keep it small. */
export const groups = {
  loading: ['global_json', 'loading_bg', 'loading_rail', 'loading_bar', 'loading_fish', 'loading_shade'],
  first: ['login_*', 'notice_title*', 'font4', 'ksyx'],
  mainUI: ['clickEffect', 'mainBtn_list'],
  hallui: ['src/hall', 'hall_*', 'nhall_*', 'newshop_close'],
  dbAni: [],
  common: ['src/core/kit.ts', 'art/ui/windows.mjs', 'art/ui/bars.mjs', 'asyncui_*'],
  commonui: ['common_*', 'cicon_*', 'charge_*', 'TalentIcon'],
};
