import { ALL, words } from '../../../core/kit';
import { group, picture, rect } from '../../../engine/skin';

const SIZE = { width: 80, height: 80 };

/** The secretary's button in the strip of strikes. */
export const MiShuSkillSkin = group(SIZE).with({
  propIcon: picture('btn_killms_png', ALL),
  gpMask: group({ x: 40, y: 40 }),
  cdGroup: group({ ...SIZE, visible: false }).with({
    timeLab: words('', { centerX: 0, bottom: 2, size: 22, bold: true, outline: 0x0a2c66 }),
  }),
  hitbmp: rect({ ...SIZE, alpha: 0 }),
});
/** The bonus card that is used next, and how many of it there are. */
export const SanDanBtnSkin = group(SIZE, picture('roomSkillRage_boBg_1_png', { left: 0, right: 0, bottom: 0 })).with({
  propIcon: picture('', { x: 5, width: 70, height: 70 }),
  gpMask: group({ x: 40, y: 40 }),
  sanDanInfoLab: words('', { centerX: 0, y: -14, size: 21, bold: true, outline: 0x0a2c66 }),
  hitbmp: rect({ ...SIZE, alpha: 0 }),
});
export const SanDanItem = group({ width: 72, height: 84 }).with({
  selectBmp: picture('cui_row_png', { borders: 16, ...ALL }),
  iconBmp: picture('', { x: 6, y: 2, width: 60, height: 60 }),
  numLab: words('', { centerX: 0, bottom: 0, size: 21, bold: true, outline: 0x0a2c66 }),
});
/** A divine weapon's charge, round its emblem. */
export const YdnSkillBtnSkin = group(SIZE).with({
  skillIcon: picture('', ALL),
  proGroup: group({ x: 40, y: 40 }),
  mcGroup: group({ x: 40, y: 40 }),
  proLabel: words('0%', { centerX: 0, bottom: -4, size: 21, bold: true, outline: 0x0a2c66 }),
});
