/*
 * Lays out the page of a collection: the list on the left, the chosen piece on its stage in the
 * middle, its details on the right. The skin names the parts, and they become fields of the page
 * class under those names. `layOut` switches between a narrow list and a wide one that covers the
 * stage; `columns` follows it, and arranging the cells anew is left to the caller.
 */
import { ALL, caption, carved, FROM_LEFT, gold, ink, plate, sheet, well, words } from '../core/kit';
import { GunShowView } from '../core/ui/GunShowView';
import { Rectangle, stage } from '../engine/display';
import { group, late, own, picture, row, scroller, skinned } from '../engine/skin';
import { Page, spare } from './Page';
import { WORN } from './PieceCell';

/** The list beside what is shown, and over it. */
const NARROW = { columns: 3, width: 392 };
/**
 * The cells get `EDGE` less than the list: 372 in the narrow one, 740 in this.
 */
const WIDE = { columns: 6, width: 760 };
/** Around the cells of the list. */
const EDGE = 20;
/** Words on it can be read before any figure. */
const GLASS = { borders: 15, ...ALL };
/**
 * Shared by the rail and its fill, so that both keep the same ends at any length.
 */
const RAIL = { left: 15, right: 15, top: 0, bottom: 0 };
/** How long the bar of fragments is. */
export const BAR = 190;

/** On a low stage what is shown still stands above the buttons, with its feet. */
const showSize = (): number => Math.min(1, (stage.height - 170) / 550);

/**
 * The stage group is given as a function, so its sizes aren't fixed when the module loads. On a
 * stage 610 high `showSize` gives 440 / 550 = 0.8, and x becomes 5 + 210 * 0.2 = 47. The point 210
 * into the show then lies at 47 + 168 = 215, the middle of the group's 430, as it does at full
 * size; from a height of 720 on the scale stays 1.
 */
const EquipPageSkin = group(ALL).with({
  list: well({ x: 16, top: 6, width: NARROW.width, bottom: 10 }).with({
    scroller: scroller({ x: 14, top: 14, width: NARROW.width - EDGE, bottom: 8 }).with({ listGroup: group() }),
  }),
  stageGroup: late(() =>
    group({ x: 414, top: 0, width: 430, bottom: 0 }).with({
      floor: picture('flygun_floor_png', { centerX: 0, bottom: 118 + spare() }),
      show: own(() => new GunShowView(), {
        x: 5 + 210 * (1 - showSize()),
        y: 4 + spare(),
        scale: showSize(),
      }),
      texGroup: group({ x: 24, y: 96 }),
      gmBtn: group({ x: 6, y: 8, width: 170, height: 72 }).with({
        starBg: picture('cui_glass_png', { borders: 15, left: 34, right: 0, top: 12, bottom: 12 }),
        dbGroup: group({ x: 36, y: 36 }),
        starBmp: picture('', { x: 76, centerY: 0, width: 32, height: 32 }),
        gmLevelLab: carved('', 24, { x: 112, centerY: 0 }),
      }),
      changeBtn: plate({ color: 'violet', right: 10, y: 34, width: 132, height: 52 }).with({
        changeLab: caption('', 21),
      }),
      shopBtnGroup: group({ right: 10, y: 100 }),
      limitGroup: group({ centerX: 0, y: 46 }).with({ limitLab: gold('', { size: 22 }) }),
      wornGroup: group({ centerX: 0, bottom: 94, width: 94, height: 34 }, picture('cui_glass_png', GLASS)).with({
        wornLab: carved('使用中', 22, { centerX: 0, centerY: 0, color: WORN }),
      }),
      btns: row({ centerX: 0, bottom: 18, gap: 18 }).with({
        ctl2Btn: plate({ color: 'blue', width: 180, height: 72 }).with({ ctl2Lab: caption('', 30) }),
        ctl1Btn: plate({ width: 180, height: 72 }).with({
          ctl1Lab: caption('', 30),
          hcGroup: group({ x: -3, y: -2, visible: false }),
        }),
      }),
    }),
  ),
  openBtn: plate({ color: 'blue', width: 48, height: 84, centerY: 0, middle: true }).with({
    openFlag: caption('>', 30),
  }),
  rightGroup: sheet({ right: 16, top: 6, width: 416, bottom: 10 }).with({
    nameLab: ink({ x: 22, y: 16, size: 28, bold: true }),
    nameimg: picture('', { x: 18, y: 6, scale: 0.78 }),
    pzImg: picture('', { right: 18, y: 14 }),
    come: row({ x: 22, y: 56, gap: 12 }).with({
      stars: group({ height: 38 }),
      lvLab: ink({ y: 4, size: 24, bold: true, color: 0xd2571a }),
      heldLab: ink({ y: 5, size: 22, bold: true }),
    }),
    effectGroup: group({ x: 22, y: 100 }),
    perkName: ink({ x: 22, y: 182, size: 23, bold: true }),
    texts: scroller({ x: 22, top: 214, width: 376, bottom: 104 }).with({
      textGroup: group().with({
        infoLab: ink({ width: 372, size: 21, color: 0x5a7fa8, lineSpacing: 4 }),
        lines: group({ width: 372 }),
      }),
    }),
    none3Bmp: words('该装备不能升星', { centerX: 0, bottom: 44, size: 22, color: 0x5a7fa8 }),
    lvGroup: group({ left: 22, right: 22, bottom: 18, height: 76 }).with({
      iconBmp: picture('', { x: 0, y: 0, width: 72, height: 72 }),
      spNameLab: ink({ x: 82, y: 3, size: 21 }),
      rail: group({ x: 82, y: 36, width: BAR, height: 30 }, picture('shop_rail_png', { borders: RAIL, ...ALL })).with({
        progressTop: picture('shop_fill_png', { borders: RAIL, ...FROM_LEFT }),
        progressLab: carved('', 22, { centerX: 0, centerY: -1 }),
      }),
      addSuiPBtn: plate({ color: 'green', right: 0, y: 18, width: 90, height: 50 }).with({
        addLab: caption('获取', 21),
      }),
    }),
  }),
});

/** Where the parts of a collection stand; its list can cover what is shown beside it. */
export class CollectionUI extends skinned(EquipPageSkin, Page) {
  isWide = false;

  /**
   * The button is 48 wide but answers from -12 to 60, 12 beyond each side. `layOut` needs the
   * parts that `super()` has built, and it gives the button its x, which the skin leaves open.
   */
  constructor() {
    super();
    // As wide as a finger on phones.
    this.openBtn.hitArea = new Rectangle(-12, 0, 72, 84);
    this.layOut(false);
  }
  /**
   * Changes with `isWide`, so whoever keeps a copy has to read it again after `layOut`.
   */
  get columns(): number {
    return (this.isWide ? WIDE : NARROW).columns;
  }
  /**
   * The button sits on the list's right edge: with the list at x 16 that is 408 when narrow and
   * 776 when wide. The wide list reaches over the stage, which starts at 414, so the stage is
   * hidden meanwhile.
   */
  layOut(isWide: boolean): void {
    const { width } = isWide ? WIDE : NARROW;
    this.isWide = isWide;
    this.list.width = width;
    this.scroller.width = this.listGroup.width = width - EDGE;
    this.openBtn.x = this.list.x + width;
    this.openFlag.text = isWide ? '<' : '>';
    this.stageGroup.visible = !isWide;
  }
}
