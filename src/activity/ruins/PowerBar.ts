/*
 * Draws the power as a flowing light cut off by a mask. `show` takes an absolute value and derives
 * everything from it: the mask's width, the arrow at its edge, the percentage and the pulsing eye
 * of a full bar.
 */
import { TweenTools } from '../../core/effects/TweenTools';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { own, picture, rect, skinned } from '../../engine/skin';
import { lit } from '../parts/lights';

export const POWER = { width: 226, height: 30 };
/** Power that fills the bar. */
export const FULL = 100;
/** What flows keeps clear of the bar's rim. */
const RIM = 4;
/**
 * 218 × 22 after the rim is taken off on both sides.
 */
const FLOW = { width: POWER.width - 2 * RIM, height: POWER.height - 2 * RIM };

const SHEET = 'yijiMc';
const flow = () => {
  const clip = lit(SHEET, { x: POWER.width / 2, y: POWER.height / 2 }, true, 'pro');
  // Stretches the clip to the flow. A clip without width keeps its scale, as dividing by 0 would
  // make it infinite.
  if (clip.width) clip.scale.set(FLOW.width / clip.width, FLOW.height / clip.height);
  return clip;
};
const { progress } = wearing('ruins');
const PowerSkin = progress(POWER).with({
  flowClip: own(flow),
  proMask: rect({ x: RIM, y: RIM, ...FLOW }),
  proArrow: own(() => lit(SHEET, { y: POWER.height / 2, scale: 0.7 }, false, 'proArrow')),
  proLab: gold('', { centerX: 0, centerY: 0, size: 21 }),
  superBtn: picture('yij_full_png', { x: POWER.width - 8, y: 10, scale: 0.62, middle: true, visible: false }),
});

/** The god's power: it flows behind a spearhead, and his eye opens once it is full. */
export class PowerBar extends skinned(PowerSkin) {
  constructor() {
    super();
    this.flowClip.mask = this.proMask;
    this.superBtn.eventMode = 'none';
  }
  show(power: number): void {
    // 50 gives a mask 109 wide and the arrow at 4 + 109 = 113; 110 is capped and reads 100%.
    const part = Math.min(FULL, power) / FULL;
    const { proMask, proArrow, superBtn } = this;
    proMask.width = FLOW.width * part;
    proArrow.x = RIM + proMask.width;
    proArrow.visible = part > 0 && part < 1;
    this.proLab.text = `${Math.round(part * FULL)}%`;
    // Only a change between full and not full goes on, so repeated calls don't restart the pulse.
    if (superBtn.visible === part >= 1) return;
    superBtn.visible = part >= 1;
    TweenTools.clearTween(superBtn);
    if (superBtn.visible) TweenTools.alpha(superBtn, 700, 1, 0.3);
  }
  override destroy(): void {
    if (this.destroyed) return;
    TweenTools.clearTween(this.superBtn);
    super.destroy({ children: true });
  }
}
