/*
 * Draws the life of the boss as a stack of bars, two of which exist: the upper one shrinks over
 * the lower one, and a label counts those left. setHP tweens the hp property, and its setter works
 * out colours, width and count anew at each step.
 */
import type { T_Worldb_Conf } from '../../../config/events';
import { ALL, amount } from '../../../core/kit';
import { stage } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, tween } from '../../../engine/tween';

const COLOURS = 6;
/** From the last colour to the first, so that each bar bares the one that follows. */
const colourOf = (bars: number): string => `wb1_p${COLOURS - (bars % COLOURS)}_png`;
const LONG = 380;
const FALL = 250;
const bar = picture('', { x: 20, y: 13, width: LONG, height: 24, borders: { left: 10, top: 0, right: 10, bottom: 0 } });
const WorldB1HpBar = group({ width: 420, height: 52, middle: true }, picture('wb1_frame_png', ALL)).with({
  lower: bar,
  upper: bar,
  countLab: amount({ x: 368, y: 25, middle: true, scale: 0.62 }, 'wb1_font_fnt'),
});

/** The life of the world's boss: many bars over each other, of which the uppermost shrinks. */
export class WorldB1HpBarView extends skinned(WorldB1HpBar) {
  private readonly each: number;
  private readonly bars: number;
  private life = 0;

  constructor({ bloodEach, bloodCount }: T_Worldb_Conf) {
    super();
    this.eventMode = 'none';
    this.each = 2 * bloodEach;
    this.bars = bloodCount;
    this.position.set(stage.width / 2, 36);
  }
  playAni(): void {
    this.scale.x = 0;
    tween<WorldB1HpBarView>(this).to({ scaleX: 1 }, 600, ease.backOut);
  }
  setHP(hp: number): void {
    removeTweens(this);
    // The opening tween of playAni may have been cut off just now, which would leave the bar
    // squeezed.
    this.scale.x = 1;
    tween<WorldB1HpBarView>(this).to({ hp: Math.max(0, hp) }, FALL);
  }
  get hp(): number {
    return this.life;
  }
  /** What shows at this moment. */
  set hp(hp: number) {
    this.life = hp;
    // With 100 life to a bar, 250 gives 3 bars and a part of 0.5, so the upper one is 190 wide.
    // Life beyond the full stack is held to a full top bar.
    const bars = Math.min(this.bars, Math.ceil(hp / this.each));
    const part = hp / this.each - bars + 1;
    this.lower.key = bars > 1 ? colourOf(bars) : '';
    this.upper.key = colourOf(bars + 1);
    this.upper.visible = bars > 0;
    // Below 20 the two side borders of 10 would no longer fit.
    this.upper.width = Math.max(20, LONG * Math.min(1, part));
    this.countLab.visible = bars > 0;
    this.countLab.text = `x${bars}`;
  }
  override destroy(): void {
    removeTweens(this);
    super.destroy({ children: true });
  }
}
