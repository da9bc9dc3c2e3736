/*
 * Lays out the star river's lottery panel as nested skins without behaviour: the view fills in
 * texts, turns the wheels and binds clicks through the names given here. The backdrop and the bank
 * lights stay outside the group that shrinks on low stages. Two smaller skins describe single
 * fields, which the view makes for its wheels. Their parts stand straight above the origin, so
 * turning a field about that point brings it to its place.
 */
import { ALL, amount, button, caption, carved, chosen, cross, gold, plate, well, words } from '../../../core/kit';
import { UIBase } from '../../../core/UIBase';
import { Clip } from '../../../engine/clip';
import { stage } from '../../../engine/display';
import { group, late, own, picture, skinned } from '../../../engine/skin';

export const [WIDTH, HEIGHT] = [1280, 720];
/** What stands on it is no higher: a low stage shows all of it smaller. */
const FILLED = 630;
/**
 * Shared by the armature's group, the wheels and the title below them, so they move together; the
 * title lands at y 380 + 211 = 591.
 */
const WHEEL = { x: 640, y: 380 };
/** How long the progress can be. */
export const BAR = 245;

/**
 * Adds half the size to what callers give: tab(262, 520) sets the plate at 330, 553.
 */
const tab = (x: number, y: number) => plate({ x: x + 68, y: y + 33, width: 136, height: 66, color: 'blue' });
const named = (text: string) => caption(text, 26);

/** Lights that sway at the river's banks. */
const bank = () => own(() => Object.assign(new Clip('xhbzmc', 'guang'), { blendMode: 'add' as const }));

/**
 * A stage 567 high gives a scale of 567 / 630 = 0.9; from 630 upwards it stays 1. showGroup and
 * superGroup are siblings of root, so the treasure can show while root is hidden. poolLab hangs
 * outside them because the view puts it into the machine's armature and later into the medal's.
 */
const LuckyXhbzSKin = group().with({
  bg: picture('xhbz_bg_jpg', ALL),
  leftMc: bank(),
  rightMc: bank(),
  fit: late(() =>
    group({ ...ALL, middle: true, scale: Math.min(1, stage.height / FILLED) }).with({
      root: group({ width: WIDTH, height: HEIGHT, centerX: 0, centerY: 16, middle: true }).with({
        dbGroup: group(WHEEL),
        wheels: group(WHEEL).with({
          bWGroup: group({}, picture('xhbz_wheel_png', { middle: true })),
          sWGroup: group({}, picture('xhbz_small_png', { middle: true })),
          hub: picture('xhbz_hub_png', { middle: true }),
          selGroup: own(() => new Clip('xhbzmc', 'select'), { visible: false }),
          tongue: picture('xhbz_tongue_png', { y: -252, middle: true }),
          multLab: gold('', { middle: true, size: 96, visible: false }),
        }),
        poolTitle: carved('星河巨奖', 21, { x: WHEEL.x, y: WHEEL.y + 211, middle: true }),
        btn1: tab(262, 520).with({ select1: chosen, name1: named('青铜宝藏') }),
        btn2: tab(215, 408).with({ select2: chosen, name2: named('白银宝藏') }),
        btn3: tab(206, 296).with({ select3: chosen, name3: named('黄金宝藏') }),
        btn4: tab(222, 184).with({ select4: chosen, name4: named('铂金宝藏') }),
        btn5: tab(272, 72).with({ select5: chosen, name5: named('钻石宝藏') }),
        redodeBtn: button('中奖记录', { x: 1089, y: 296, width: 200, height: 64, size: 26, color: 'violet' }),
        startBtn: button('开始抽奖', { x: 1089, y: 446, width: 270, height: 96, size: 38 }),
        progressBG: well({ x: 1089 - BAR / 2 - 6, y: 540, width: BAR + 12, height: 34 }),
        progressGroup: group({ x: 1089 - BAR / 2, y: 546, width: BAR, height: 22 }).with({
          progressBar: picture('loading_bar_png', { width: BAR, height: 22 }),
          proMask: picture('loading_bar_png', { width: BAR, height: 22 }),
          progressLab: words('', { centerX: 0, centerY: -1, size: 25, bold: true, outline: 0x0a2c66 }),
        }),
        descLab: words('', { x: 1089, y: 611, middle: true, size: 26 }),
        helpBtn: group({ x: 1130, y: 66, width: 60, height: 60, middle: true }, picture('cui_helpBtn_png', ALL)),
        corner: group({ y: 56, width: WIDTH - 60, height: 60 }).with({ closeBtn: cross }),
      }),
      showGroup: group({ width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0, middle: true, visible: false }),
      superGroup: group({ width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0, middle: true }),
    }),
  ),
  poolLab: amount({ middle: true, scale: 0.82 }, 'font5_fnt'),
});
/** The machine of the star river with its levels, its prizes and its stages. */
export class LuckyXhbzUI extends skinned(LuckyXhbzSKin, UIBase) {}

const PrizeSkin = group().with({
  icon: picture('', { y: -180, middle: true }),
  lab: gold('', { y: -135, middle: true, size: 26 }),
});
/** A field of a wheel, turned to its place. */
export class Prize extends skinned(PrizeSkin) {}
/**
 * box and lab share one spot, 72 above the origin: the view shows either the chest with an empty
 * text or the text with the chest hidden.
 */
const TimesSkin = group().with({
  box: picture('xhbz_chest_png', { y: -72, middle: true }),
  lab: gold('', { y: -72, middle: true, size: 28 }),
});
/** What multiplies a prize; the greatest opens the treasure. */
export class Times extends skinned(TimesSkin) {}
