/*
 * Lays out the smelting panel as a tree of named parts, which LuckySmeltView reaches as its own
 * fields. The states noGroup, uiGroup, yesGroup and resultGroup share one root, and the view's
 * show() leaves at most one of them visible; the pool, the award row and the furnaces lie outside
 * them. The exported sizes are shared with the view, which places light bursts by ITEM, PRIZE and
 * GAP and fills the progress bar up to WAY, so a change here moves both.
 */
import { ALL, button, carved, cross, gold, plate, words } from '../../../core/kit';
import { AwardRow } from '../../../core/ui/AwardRow';
import { stage } from '../../../engine/display';
import { group, late, own, picture } from '../../../engine/skin';

/** The furnaces are drawn smaller than they stand. */
const ZOOM = 1 / 0.7;
/**
 * Positions inside root are in this 1280 by 720 space. The surrounding group shrinks on lower
 * stages but doesn't grow on higher ones: a height of 540 gives a scale of 0.75, and 900 stays at
 * 1. The award row starts at 640 - 2 * 100 = 440, which centres four steps of 100.
 */
const [WIDTH, HEIGHT] = [1280, 720];
/** From one award to the next: beside the pool, and in the result. */
export const [ITEM, PRIZE, GAP] = [100, 137, 10];
/** The full bar of what is caught before a run. */
export const WAY = 330;
/** Phones show all of it at half its size. */
const KEY = { y: 652, height: 86 };
/**
 * Here x is the left edge, not the middle: keys at 220 and 400, each 174 wide, leave a gap of 6.
 * The caption sits at the top, and the amount is added through with(), so that the view can reach
 * it by name.
 */
const stake = (text: string, x: number) =>
  plate({ ...KEY, x, width: 174, color: 'violet' }, carved(text, 25, { centerX: 0, y: 9 }));
/**
 * Each key calls this for a label of its own, placed under the caption. It stays empty until the
 * view's showPool() writes the whole or the half pool into it.
 */
const amountOf = () => gold('', { centerX: 0, y: 42, size: 25 });

/** Two furnaces under a pool, with what can be staked, and the result of a run. */
export const LuckySmeltSkin = group().with({
  bg: picture('cui_shade_png', ALL),
  fit: late(() =>
    group({ ...ALL, middle: true, scale: Math.min(1, stage.height / HEIGHT) }).with({
      root: group({ width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0, middle: true }).with({
        dbGroup: group({ x: WIDTH / 2, y: HEIGHT / 2, scale: ZOOM }),
        awardGroup: group(
          { x: 60, y: 40, width: 300, height: 84 },
          picture('cui_well_png', { borders: 16, ...ALL }),
          words('通关奖励', { centerX: 0, y: 9, size: 25 }),
        ).with({
          awardLab: gold('', { centerX: 0, y: 42, size: 26 }),
        }),
        hasLab: gold('', { x: WIDTH / 2, y: 170, middle: true, size: 28 }),
        addLab: gold('', { x: WIDTH / 2, y: 235, middle: true, size: 30, visible: false }),
        itemRow: own(() => new AwardRow(ITEM), { x: WIDTH / 2 - 2 * ITEM, y: 262 }),
        noGroup: group(
          { x: WIDTH / 2, y: 640, width: 560, height: 60, middle: true },
          picture('cui_well_png', { borders: 16, ...ALL }),
          words('捕获奖金鱼', { x: 34, centerY: 0, size: 26 }),
        ).with({
          progress: group(
            { right: 24, y: 14, width: WAY, height: 32 },
            picture('cui_well_png', { borders: 10, ...ALL }),
          ).with({
            doneBmp: picture('loading_bar_png', { borders: 13, height: 32 }),
            progressLab: words('', { centerX: 0, centerY: 0, size: 24, bold: true, outline: 0x0a2c66 }),
          }),
        }),
        uiGroup: group({ width: WIDTH, height: HEIGHT }).with({
          allLeftBtn: stake('全部投入', 220).with({ allLeftLab: amountOf() }),
          banLeftBtn: stake('投入一半', 400).with({ banLeftLab: amountOf() }),
          allRightBtn: stake('全部投入', 880).with({ allRightLab: amountOf() }),
          banRightBtn: stake('投入一半', 1060).with({ banRightLab: amountOf() }),
        }),
        yesGroup: group({ width: WIDTH, height: HEIGHT }).with({
          backBtn: button('收取能量', { ...KEY, x: 520, color: 'green' }),
          goBtn: button('继续熔炼', { ...KEY, x: 760 }),
        }),
        resultGroup: group(
          { x: WIDTH / 2, y: HEIGHT / 2, width: 792, height: 480, middle: true },
          picture('cui_window_png', { borders: 90, ...ALL }),
        ).with({
          titleBmp: picture('luckyS_title1_png', { centerX: 0, y: 22 }),
          wonRow: own(() => new AwardRow(PRIZE), { centerX: 0, y: 174 }),
          wonLab: gold('', { x: 396, y: 330, middle: true, size: 44 }),
          okBtn: button('确定', { centerX: 0, y: 404, height: KEY.height, color: 'green' }),
        }),
        helpBtn: group({ x: 1130, y: 60, width: 56, height: 56, middle: true }, picture('cui_helpBtn_png', ALL)),
        fishkindBtn: group(
          { x: 1040, y: 62, width: 96, height: 84, middle: true },
          picture('room_menu2_png', { centerX: 0, centerY: 0 }),
        ),
        corner: group({ y: 50, width: WIDTH - 40, height: 60 }).with({ closeBtn: cross }),
      }),
    }),
  ),
});
