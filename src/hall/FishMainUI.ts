/*
 * Describes the hall's skin as data: a bar with the player and his purses above, a scrolling row
 * of room cards in the middle, and the menu and start button below. The heights of the bars and of
 * the card area are tied together by ABOVE and BELOW.
 */
import { ALL, gold, words } from '../core/kit';
import { UIBase } from '../core/UIBase';
import { stage } from '../engine/display';
import { group, late, picture, row, scroller, skinned } from '../engine/skin';

/** The cards lie between the bar above and the buttons below; they grow and shrink with the stage. */
const CARDS = 510;
/**
 * Beyond this the cards stop growing and the spare height is shared out above and below them.
 */
const LARGEST = 640;
/**
 * The same as the height of hall_up_png in headBar; change them together.
 */
const ABOVE = 84;
const BELOW = 124;
const purse = (icon: string) =>
  group(
    { width: 210, height: 44 },
    picture('hall_coinBg_png', { x: 16, y: 6, width: 190 }),
    picture(icon, { x: 0, y: 0, width: 44, height: 44 }),
  );
/**
 * What gold returns is still to be called, as EnergyView does with its hint, so one constant can
 * serve three purses. Its x of 56 clears the icon, which is 44 wide.
 */
const amount = gold('', { x: 56, centerY: 0, size: 22 });
const small = (key: string) => group({ width: 92, height: 104, middle: true }, picture(`hall_${key}_png`));

const FishMainSkin = group().with({
  bg: picture('hall_bg_png'),
  headBar: group(
    { left: 0, right: 0, top: 0, height: 110 },
    picture('hall_up_png', { left: 0, right: 0, top: 0, height: 84 }),
  ).with({
    headGroup: group({ x: 18, y: 8, width: 100, height: 100, middle: false }).with({
      avaterIcon: picture('', { x: 12, y: 12, width: 76, height: 76 }),
      avaterKuang: picture('nhall_roleKuang_png', ALL),
    }),
    nameLab: words('', { x: 128, y: 12, size: 24, bold: true }),
    levelLab: words('', { x: 128, y: 44, size: 20, color: 0xffe27a }),
    purses: row({ right: 24, y: 14, gap: 18 }).with({
      coinsGroup: purse('common_coins_png').with({ coinsLab: amount }),
      gemsGroup: purse('common_diamond_png').with({ gemsLab: amount }),
      ticketGroup: purse('cui_pt_png').with({ ticketLab: amount }),
    }),
  }),
  rooms: late(() => {
    // Inside a function, so the stage's height is read when that is called. At height 720 the area
    // is 512 high from 84 on, with cards at about 1.004. At 900 it is capped to 640, starts at 110
    // (84 plus half of the spare 52), and the cards are scaled to about 1.25.
    const height = Math.min(LARGEST, stage.height - ABOVE - BELOW);
    const top = ABOVE + (stage.height - ABOVE - BELOW - height) / 2;
    return scroller({ left: 0, right: 0, top, height }).with({ cards: row({ gap: 6, scale: height / CARDS }) });
  }),
  menu: row({ right: 24, bottom: 10, gap: 14 }).with({
    btnBind: small('bind'),
    btnNotice: small('notice'),
    btnHelp: small('help'),
    btnSetting: small('setting'),
  }),
  btnStart: group({ left: 34, bottom: 14, width: 332, height: 122, middle: true }, picture('hall_start_png')),
});

export class FishMainUI extends skinned(FishMainSkin, UIBase) {}
