import { button, ink, sheet, words } from '../../core/kit';
import { UIBase } from '../../core/UIBase';
import { GunShowView } from '../../core/ui/GunShowView';
import { group, label, own, picture, skinned } from '../../engine/skin';

const ALL = { left: 0, right: 0, top: 0, bottom: 0 };
export const BAR = 180;
const line = (text: string, y: number) => ink({ text, x: 40, y, size: 26 });
const value = (y: number) => ink({ x: 176, y, size: 26, bold: true });

const UserView = group().with({
  bg: picture('hall_bg_png'),
  shade: picture('cui_shade_png', { ...ALL, alpha: 0.55 }),
  root: group({ width: 1220, height: 560, centerX: 0, centerY: 36 }).with({
    paper: sheet({ x: 30, y: 0, width: 700, height: 540 }).with({
      avater: group({ x: 40, y: 32, width: 140, height: 140 }).with({
        avaterBg: picture('nhall_roleKuang_png', ALL),
        avaterIcon: picture('', { centerX: 0, centerY: 0 }),
        avaterKuang: picture('', { centerX: 0, centerY: 0 }),
      }),
      changeHeadBtn: button('更换头像', { color: 'blue', x: 110, y: 214, width: 148, height: 52, size: 22 }),
      nameLabel: ink({ x: 214, y: 34, size: 32, bold: true }),
      editBtn: group(
        { y: 52, width: 44, height: 44, middle: true },
        picture('cui_round_blue_png', ALL),
        words('✎', { centerX: 0, centerY: -1, size: 24 }),
      ),
      changeNameTips: words('改个名字吧~', { y: 78, size: 18, color: 0xd2571a }),
      idTitle: ink({ text: 'ID', x: 214, y: 86, size: 24 }),
      userIdLabel: ink({ x: 250, y: 86, size: 24 }),
      levelLabel: ink({ x: 214, y: 134, size: 26, bold: true }),
      expGroup: group(
        { x: 300, y: 136, width: BAR, height: 24 },
        picture('cui_well_png', { borders: 10, ...ALL }),
      ).with({
        expBar: picture('loading_bar_png', { width: BAR, height: 24 }),
        proLab: label({ centerX: 0, centerY: 0, size: 16, bold: true, color: 0xffffff, outline: 0x17407d }),
      }),
      vipDBGroup: group({ x: 610, y: 90 }),
      gunTitle: line('最高炮倍', 280),
      gunLabel: value(280),
      monthTitle: line('月卡', 340),
      monthLabel: value(340),
      monthBtn: button('获取', { color: 'green', x: 420, y: 354, width: 130, height: 52, size: 24 }),
      phoneTitle: line('手机号', 400),
      phoneLab: value(400),
      bindBtn: button('绑定有礼', { x: 250, y: 414, width: 150, height: 52, size: 24 }),
      bindUnBtn: button('更换手机', { color: 'blue', x: 460, y: 414, width: 150, height: 52, size: 24 }),
    }),
    gunShow: own(() => new GunShowView(), { x: 772, y: 30 }),
  }),
});

export class UserInfoUI extends skinned(UserView, UIBase) {}
