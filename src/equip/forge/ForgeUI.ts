/*
 * Lays out the forge page: gun and odds at the top, then slots, crystals in stock and buttons,
 * with the card of gun levels at the right. The rows at the foot have fixed heights and the gun
 * takes what is left, shrinking on a low stage. The names given to the parts become fields of the
 * class, which ForgePage and ForgeSlots use to write texts, bind taps and place cells.
 */
import { ALL, caption, carved, FROM_LEFT, gold, plate, well } from '../../core/kit';
import { GunShowView } from '../../core/ui/GunShowView';
import { stage } from '../../engine/display';
import { group, label, late, own, picture, row, skinned } from '../../engine/skin';
import { Page, spare, TOP } from '../Page';
import { GunLevelCard } from './GunLevelCard';

/**
 * Only the ends, 15 wide on each side, keep their shape when a bar is stretched.
 */
const RAIL = { left: 15, right: 15, top: 0, bottom: 0 };
/** How long the bar of stones is. */
export const BAR = 220;
/** From the lower edge: the buttons, the crystals, the slots. The gun stands above them, as large as there is room. */
const [FOOT, STOCK, SLOT] = [76, 118, 112];
const EquipForge1Skin = late(() => {
  // The three rows and a margin of 24 take 330 off the height below TOP.
  const room = stage.height - TOP - FOOT - STOCK - SLOT - 24;
  // At most full size; a room of 150 gives a scale of 0.75.
  const size = Math.min(1, room / 200);
  // gunImgGroup starts 210 times its scale left of x 395, so shrinking keeps it on the axis of
  // gunGroup: x is 185 at full size and 290 at half.
  return group(ALL).with({
    forgeGroup: group({ x: 16, top: 0, width: 790, bottom: 8 }).with({
      floor: picture('flygun_floor_png', { centerX: 0, bottom: FOOT + STOCK + SLOT - 40 + spare() }),
      gunImgGroup: own(() => new GunShowView(), { x: 395 - 210 * size, y: 16 + room / 2 - 270 * size, scale: size }),
      paobeiTips: carved('当前炮倍', 24, { x: 118, y: 4 }),
      paobeiNum: gold('', { x: 116, y: 36, size: 42 }),
      titleTips: carved('锻造至', 24, { x: 486, y: 4 }),
      titleShow: gold('', { x: 484, y: 36, size: 42, color: 0xedee48 }),
      successLab: label({ x: 486, y: 82, size: 24, bold: true, outline: 0x2b3387 }),
      btnGroup: group({ right: 0, y: 4, width: 92 }),
      slots: group({ centerX: 0, bottom: FOOT + STOCK + 8, width: 560, height: SLOT }),
      bottomGroup: well({ left: 0, right: 0, bottom: FOOT, height: STOCK }).with({
        listGroup: group({ centerX: 0, centerY: 2, width: 560, height: SLOT, middle: true }),
      }),
      btns: row({ centerX: 0, bottom: 0, gap: 18, across: 'middle' }).with({
        cost: group({ width: BAR + 60, height: 60 }).with({
          gemIcon: picture('', { width: 52, height: 52, y: 2 }),
          rail: group(
            { x: 58, y: 12, width: BAR, height: 34 },
            picture('shop_rail_png', { borders: RAIL, ...ALL }),
          ).with({
            progress: picture('shop_fill_png', { borders: RAIL, ...FROM_LEFT }),
            progressLab: carved('', 23, { centerX: 0, centerY: -1 }),
          }),
        }),
        putBtn: plate({ color: 'blue', width: 190, height: 70 }).with({ putLab: caption('一键放入', 28) }),
        upBtn: plate({ width: 200, height: 70 }).with({ upLab: caption('锻 造', 32) }),
        ronglianBtn: plate({ color: 'violet', width: 230, height: 70 }).with({ ronglianLab: caption('一键熔炼', 30) }),
      }),
      gunGroup: group({ x: 395, y: 16 + room / 2 - 16 * size, scale: size }),
    }),
    pages: own(() => new GunLevelCard(), { right: 16, top: 4, bottom: 8 }),
  });
});

/** Where the parts of the forge stand. */
export class ForgeUI extends skinned(EquipForge1Skin, Page) {}
