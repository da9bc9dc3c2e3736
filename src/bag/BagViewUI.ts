/*
 * Lays out the bag screen: the scrolling list on the left, the detail panel on the right, and a
 * note in place of the list when it is empty. It holds no logic; BagView fills the named parts and
 * switches their visibility.
 */
import { ALL, caption, ink, plate, sheet, words } from '../core/kit';
import { UIBase } from '../core/UIBase';
import { nothing } from '../core/ui/nothing';
import { group, label, picture, row, scroller, skinned } from '../engine/skin';

/**
 * Shared by the list and the panel, which sits 12 lower, at 96.
 */
const TOP = 84;
/**
 * Both buttons start hidden until an item has an action for them. Side by side they take 172 + 10
 * + 172 = 354 of the panel's 386.
 */
const BTN = { width: 172, height: 68, visible: false };

const BagUI = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.72 }),
  listPlace: group({ left: 206, top: TOP, width: 650, bottom: 0 }).with({
    scroller: scroller({ left: 0, right: 0, top: 10, bottom: 4 }).with({ scrollerGroup: group({ width: 648 }) }),
  }),
  rightPanel: sheet({ right: 20, top: TOP + 12, width: 386, bottom: 16 }).with({
    iconGroup: group({ x: 40, y: 30, width: 100, height: 100 }),
    itemNameTxt: ink({ x: 160, y: 30, width: 210, size: 28, bold: true }),
    itemTypeTxt: ink({ x: 160, y: 69, size: 21, color: 0x5a7fa8 }),
    itemCountTxt: ink({ x: 160, y: 102, size: 22 }),
    lastDayLab: ink({ x: 28, y: 145, size: 21, color: 0xd2571a }),
    line: picture('cui_line_png', { x: 20, y: 172, width: 346 }),
    itemDesTxt: ink({ x: 28, y: 188, width: 332, size: 23, lineSpacing: 8 }),
    tipsLab: label({ x: 28, bottom: 112, width: 332, size: 21, bold: true }),
    btnGroup: row({ centerX: 0, bottom: 26, gap: 10 }).with({
      ctl2Btn: plate({ color: 'blue', ...BTN }).with({ ctl2Lab: caption('', 28) }),
      ctl1Btn: plate(BTN).with({ ctl1Lab: caption('', 28) }),
    }),
  }),
  emptyLab: nothing(words('这里空空的', { size: 30 }), { centerX: 93, centerY: 30, visible: false }),
});
export class BagViewUI extends skinned(BagUI, UIBase) {}
