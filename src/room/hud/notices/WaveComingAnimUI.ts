import { stage } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { newsEnd } from '../places';

const [BAND, WORDS] = [790, 606];
const WaveComing = group().with({
  leftBmp: picture('tide_band_png'),
  rightBmp: picture('tide_words_png', { y: 50 }),
});

/** Warns of the tide that brings another shoal: it slides in from both sides, stays and goes. */
export class WaveComingAnimUI extends skinned(WaveComing) {
  constructor(private readonly onComplete: () => void) {
    super();
    this.eventMode = 'none';
    // On low stages it passes below the news, and below the gift that would cover its words.
    this.y = Math.max(stage.height / 2 - 140, newsEnd() + 12);
    const { leftBmp, rightBmp } = this;
    Object.assign(leftBmp, { x: -BAND, alpha: 0 });
    Object.assign(rightBmp, { x: stage.width, alpha: 0 });
    const parts = [
      [leftBmp, (stage.width - BAND) / 2, -BAND],
      [rightBmp, (stage.width - WORDS) / 2, stage.width],
    ] as const;
    for (const [part, here, away] of parts) {
      tween(part)
        .to({ alpha: 1, x: here }, 600, ease.backIn)
        .wait(1500)
        .to({ alpha: 0, x: away }, 300, ease.backOut)
        .call(() => part === rightBmp && this.end());
    }
  }
  private end(): void {
    this.destroy();
    this.onComplete();
  }
  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.leftBmp);
    removeTweens(this.rightBmp);
    super.destroy({ children: true });
  }
}
