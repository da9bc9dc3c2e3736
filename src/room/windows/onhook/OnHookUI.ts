/*
 * Lays out the settings panel for automatic play: three skills with a tick box, a slider and step
 * buttons, then a row for the target and a row for the use of skills. It holds no behaviour; the
 * view binds the clicks and decides what is visible. The view builds many part names from a
 * number, such as check1Btn or slider2Group, so names here and its template strings have to change
 * together.
 */
import { ALL, button, caption, cross, gold, panel, plate, words } from '../../../core/kit';
import { UIBase } from '../../../core/UIBase';
import { group, type Part, picture, skinned } from '../../../engine/skin';
import { numbered } from '../../hud/places';

/**
 * Distance from one row to the next; the row itself is 8 pixels lower in height, which leaves the
 * gap.
 */
const ROW = 82;
/**
 * Rows count from 0: row 0 starts at 66 and row 4 at 66 + 328 = 394. Parts given in back are drawn
 * over the row's picture.
 */
const line = (row: number, ...back: Part[]) =>
  group(
    { left: 40, right: 40, y: 66 + ROW * row, height: ROW - 8 },
    picture('cui_row_png', { borders: 16, ...ALL }),
    ...back,
  );
/**
 * The empty box and its tick share this place, so a tick lies exactly on its box.
 */
const BOX = { x: 16, centerY: 0, width: 44, height: 44 };
const help = group({ right: 12, centerY: 0, width: 50, height: 41, middle: true }, picture('cui_helpBtn_png', ALL));
const sign = (text: string, x: number) =>
  plate({ color: 'blue', x, centerY: 0, width: 54, height: 54 }, caption(text, 34));

/** A skill that auto play may use, and how many cards it may take. */
const budget = <const N extends 1 | 2 | 3>(n: N, title: string) =>
  numbered(n, {
    'line#': line(n - 1).with(
      numbered(n, {
        'check#Btn': group(
          { width: 220, top: 0, bottom: 0 },
          picture('cui_check_png', BOX),
          words(title, { x: 74, centerY: 0, size: 26 }),
        ).with(numbered(n, { 'check#Sel': picture('cui_checkOn_png', BOX) })),
        'resouce#Btn': sign('－', 264),
        'slider#Group': group({ x: 310, centerY: 0, width: 257, height: 11 }),
        'add#Btn': sign('＋', 612),
        'num#Lab': gold('', { x: 676, centerY: 0, size: 26 }),
        'help#Btn': help,
      }),
    ),
  });
/** One of several ways. */
const choice = (x: number, title: string) =>
  group(
    { x, width: 176, top: 0, bottom: 0 },
    picture('cui_check_png', BOX),
    words(title, { x: 68, centerY: 0, size: 23 }),
  );
const tick = picture('cui_checkOn_png', BOX);
const title = (text: string) => words(text, { x: 20, centerY: 0, size: 25, bold: true });

/**
 * The lock group spans 60 to 470 and so covers the five rows, which reach from 66 to 468. The
 * start button and the card button lie on the same spot; the view shows one of them at a time.
 */
const OnHookSetting = panel('自动挂机', 880, 610, {
  ...budget(1, '自动锁定'),
  ...budget(2, '自动狂暴'),
  ...budget(3, '自动分身'),
  line4: line(3, title('锁定优先')).with({
    check4_1Btn: choice(136, '智能模式').with({ check4_1Sel: tick }),
    check4_2Btn: choice(316, '特殊鱼').with({ check4_2Sel: tick }),
    check4_3Btn: choice(474, 'BOSS').with({ check4_3Sel: tick }),
    help4Btn: help,
  }),
  line5: line(4, title('技能释放')).with({
    skill5_1Btn: choice(136, '自动释放').with({ skill5_1Sel: tick }),
    skill5_2Btn: choice(316, '不使用').with({ skill5_2Sel: tick }),
    help5Btn: help,
  }),
  changeBtn: plate({ centerX: 0, bottom: 30, width: 260, height: 78 }).with({ btnLab: caption('开始挂机', 32) }),
  lockGroup: group(
    { left: 30, right: 30, top: 60, height: ROW * 5, visible: false },
    picture('cui_shade_png', { ...ALL, alpha: 0.8 }),
    picture('cui_lock_png', { centerX: 0, centerY: -30 }),
    words('激活至尊月卡即可自动挂机', { centerX: 0, centerY: 50, size: 28, bold: true }),
  ),
  activeBtn: button('激活月卡', { centerX: 0, bottom: 30, width: 260, height: 78, color: 'green' }),
  closeBtn: cross,
});
export class OnHookUI extends skinned(OnHookSetting, UIBase) {}
