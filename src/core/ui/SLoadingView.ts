/*
 * Builds a centred box with a ring and two lines of text, for the time that something loads. play
 * only starts the ring turning, so the caller has to put the view on a parent itself. stop ends
 * the turning and takes the view off without destroying it, so the same view can be shown again.
 */
import { group, picture, skinned } from '../../engine/skin';
import { TweenTools } from '../effects/TweenTools';
import { ALL, words } from '../kit';
import { UIBase } from '../UIBase';

const SLoading = group().with({
  root: group(
    { width: 460, height: 250, centerX: 0, centerY: 0 },
    picture('cui_tips_png', { borders: 24, ...ALL }),
    picture('cui_busy_png', { centerX: 0, top: 22, width: 120, height: 120 }),
  ).with({
    circleBmp: group({ centerX: 0, top: 22, width: 120, height: 120, middle: true }, picture('cui_busyRing_png', ALL)),
    tipsLab: words('', { centerX: 0, top: 160, size: 24 }),
    loadLab: words('', { centerX: 0, top: 198, size: 22, color: 0xffdd55 }),
  }),
});

/** Covers the stage while a panel's resources come in. */
export class SLoadingView extends skinned(SLoading, UIBase) {
  setTips(text: string): void {
    this.tipsLab.text = text;
  }
  setProgress(text: string): void {
    this.loadLab.text = text;
  }
  play(): void {
    TweenTools.rotation(this.circleBmp, 1000);
  }
  stop(): void {
    TweenTools.clearTween(this.circleBmp);
    this.removeFromParent();
  }
}
