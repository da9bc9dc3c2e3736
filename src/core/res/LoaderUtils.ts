/** Loads what panels, rooms and great effects need. */
export { getRoomGroup, getRoomGroupByServer } from './bossArt';
export {
  clearCallBack,
  clearCostomCallBack,
  clearLoadQueue,
  closeLoader,
  destoryCostomLoad,
  destoryGroups,
  dropBehind,
  loadBehind,
  loadCustomGroup,
  loadGroup,
  loadTextFile,
  setLoadProLab,
  setTipsLab,
  startLoader,
} from './loading';
export { getSuperSoonSkillRes, getSuperSRainkillRes } from './skillArt';
