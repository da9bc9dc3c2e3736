/*
 * Describes the layout of the profile page: a sheet with portrait, name, level and three rows of
 * facts on the left, and the gun showcase on the right. It holds no behaviour; texts, pictures and
 * visibility are filled in by `UserInfoView`, which also imports the bar width from here.
 */
import { ALL, button, ink, sheet, words } from '../../core/kit';
import { UIBase } from '../../core/UIBase';
import { GunShowView } from '../../core/ui/GunShowView';
import { group, label, own, picture, skinned } from '../../engine/skin';

/**
 * Full width of the experience bar. `UserInfoView` crops the bar to a share of this number, so the
 * drawing and the crop have to use the same one.
 */
export const BAR = 180;
/** The two halves of the page: as high as the showcase, which is made smaller. */
const TOP = 167;
/**
 * 460 * 0.9 = 414. The factor matches the scale given to `gunShow` below; change both together or
 * the halves differ in height.
 */
const HIGH = 460 * 0.9;
const ROW = 58;
/**
 * One framed row with its caption. Rows 0, 1 and 2 start at y 226, 284 and 342; being 52 high at a
 * step of 58, they leave gaps of 6.
 */
const line = (text: string, i: number) =>
  group(
    { x: 24, y: 226 + i * ROW, width: 590, height: 52 },
    picture('cui_row_png', { borders: 16, ...ALL }),
    words(text, { x: 20, centerY: 0, size: 24 }),
  );
/**
 * Shared by the gun, month card and phone rows, so a change here alters all three values.
 */
const value = words('', { x: 150, centerY: 0, size: 26, bold: true, color: 0xffe27a });
/**
 * `bindBtn` and `bindUnBtn` both take this place and lie on top of each other; `freshUI` shows one
 * or the other, depending on whether a phone is bound.
 */
const small = { width: 148, height: 50, size: 22, right: 6, centerY: 0 } as const;

/**
 * `editBtn` and `changeNameTips` have no x here because it depends on the width of the name;
 * `freshUI` sets it. The sheet ends at 112 + 638 = 750, which leaves 22 before the showcase at
 * 772.
 */
const UserView = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.55 }),
  root: group({ width: 1280, height: 640, centerX: 0, centerY: 0 }).with({
    paper: sheet({ x: 112, y: TOP, width: 638, height: HIGH }).with({
      avater: group({ x: 28, y: 14, width: 140, height: 140 }).with({
        avaterBg: picture('nhall_roleKuang_png', ALL),
        avaterIcon: picture('', { centerX: 0, centerY: 0 }),
        avaterKuang: picture('', { centerX: 0, centerY: 0, middle: true }),
      }),
      // Its rays reach below the words around it.
      vipDBGroup: group({ x: 552, y: 136 }),
      changeHeadBtn: button('更换头像', { color: 'blue', x: 98, y: 188, width: 150, height: 52, size: 22 }),
      nameLabel: ink({ x: 194, y: 22, size: 30, bold: true }),
      editBtn: group({ y: 37, width: 56, height: 58, middle: true }, picture('roleui_edit_png')),
      changeNameTips: label({ text: '改个名字吧~', y: 66, size: 21, color: 0xd2571a }),
      idTitle: ink({ text: 'ID', x: 194, y: 68, size: 24 }),
      userIdLabel: ink({ x: 230, y: 68, size: 24 }),
      levelLabel: ink({ x: 194, y: 112, size: 26, bold: true }),
      expGroup: group(
        { x: 284, y: 114, width: BAR, height: 24 },
        picture('cui_well_png', { borders: 10, ...ALL }),
      ).with({
        expBar: picture('loading_bar_png', { width: BAR, height: 24 }),
        proLab: label({ centerX: 0, centerY: 0, size: 21, bold: true, color: 0xffffff, outline: 0x17407d }),
      }),
      gunRow: line('最高炮倍', 0).with({ gunLabel: value }),
      monthRow: line('月卡', 1).with({ monthLabel: value, monthBtn: button('获取', { ...small, color: 'green' }) }),
      phoneRow: line('手机号', 2).with({
        phoneLab: value,
        bindBtn: button('绑定有礼', small),
        bindUnBtn: button('更换手机', { ...small, color: 'blue' }),
      }),
    }),
    gunShow: own(() => new GunShowView(), { x: 772, y: TOP, scale: 0.9 }),
  }),
});

export class UserInfoUI extends skinned(UserView, UIBase) {}
