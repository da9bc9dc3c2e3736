import { CONFIG } from '../../core/CONFIG';
import { ALL, gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { HDModel } from '../../core/model/HDModel';
import { run } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { group, picture, skinned } from '../../engine/skin';
import { burst } from '../parts/burst';

const WIDTH = 238;
/** So much luck on the whole server makes the places' prizes so many times as high. */
const STEPS: readonly (readonly [luck: number, times: number])[] = [
  [10e6, 2],
  [15e6, 3],
  [20e6, 4],
  [25e6, 5],
  [30e6, 8],
];
const MOST = 30e6;
/** The steps stand evenly on the bar. */
const partOf = (luck: number): number => {
  const value = Math.min(luck, MOST);
  return value < STEPS[0][0] ? value / 50e6 : (value - 5e6) / 25e6;
};

export const [GOLD_CARD, SILVER_CARD, LUCK] = [1, 2, 3];
const ARTS: Readonly<Record<number, string>> = { [GOLD_CARD]: 'jin', [SILVER_CARD]: 'yin', [LUCK]: 'icon' };
/** The hoard belongs to the dragon boats, or to a golden toad. */
export const atBoats = (): boolean => Director.getModelByKey(HDModel).getACSkin() === 1;
/** A card, luck, or the place of a card. */
export const artOf = (prize: number): string => `acdw${atBoats() ? 1 : 2}_${ARTS[prize] ?? 'no'}_png`;

const { words, well, progress, fill } = wearing('center');
const SLOT = { width: 104, height: 104 };
const SlotSkin = group(SLOT, well(ALL)).with({
  iconBmp: picture('', { centerX: 0, centerY: 0, width: 90, height: 90 }),
});
/** The place of a card. */
class Slot extends skinned(SlotSkin) {
  show(card: number): void {
    this.iconBmp.key = artOf(card);
    this.iconBmp.alpha = card ? 1 : 0.5;
    if (card) run(burst(this, 'acdw_bao', SLOT.width / 2, SLOT.height / 2, 'acdw_bao'));
  }
}

const SideSkin = group({ width: WIDTH, height: 230 }).with({
  plusLab: gold('+', { x: 119, y: 52, size: 30, middle: true }),
  allLab: words('全服福气', { y: 112, size: 23 }),
  allluckyLab: gold('', { right: 0, y: 111, size: 24 }),
  luckBar: progress({ y: 142, width: WIDTH, height: 26 }).with({ progressBmp: fill(WIDTH) }),
  stepGroup: group({ y: 170 }),
  myLab: words('我的福气', { y: 199, size: 23 }),
  luckyLab: gold('', { right: 0, y: 198, size: 24 }),
});

/** Beside the hoard: the two cards that open it, and the luck of everybody, which raises what the places bring. */
export class LuckSide extends skinned(SideSkin) {
  /** How many times as high the places' prizes are. */
  times = 1;
  private readonly slots = [0, WIDTH - SLOT.width].map((x) => this.addChild(Object.assign(new Slot(), { x })));
  private readonly steps = STEPS.map(([, times], i) => {
    const x = (WIDTH * (i + 1)) / STEPS.length - 14;
    return this.stepGroup.addChild(gold(`x${times}`, { x, y: 12, size: 22, middle: true })({}));
  });

  setCards(held: number, drawn: number): void {
    const [first, second] = this.slots;
    first.show(held);
    second.show(drawn);
  }
  setLuck(luck: number): void {
    this.allluckyLab.text = CONFIG.reconvertHB(luck);
    this.times = STEPS.findLast(([from]) => luck >= from)?.[1] ?? 1;
    this.steps.forEach((step, i) => {
      step.alpha = luck >= STEPS[i][0] ? 1 : 0.45;
    });
    const part = partOf(luck);
    this.progressBmp.visible = part > 0;
    this.progressBmp.width = Math.max(36, WIDTH * part);
  }
}
