import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold, words } from '../../core/kit';
import { ResUtils } from '../../core/res/ResUtils';
import { fitIcon } from '../../core/ui/fitIcon';
import { fitText } from '../../core/ui/fitText';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { Clip } from '../../engine/clip';
import { group, picture, skinned } from '../../engine/skin';

const CARD = { width: 300, height: 110 };
const ICON = 78;
const GLOW = 'boss_lg';
const PULSE = 800;
/** Letters of this size, as long as they leave room for the ribbon. */
const COUNT = [32, 68] as const;

const TipsSkin = group(CARD, picture('tips_ground_png', { borders: 30, ...ALL })).with({
  iconBmp: picture('', { x: 58, y: 56, middle: true }),
  titleLab: words('', { x: 108, y: 18, size: 24, bold: true }),
  countLab: gold('', { x: 106, y: 52 }),
  badge: group(
    { x: 232, y: 74, width: 112, height: 38, middle: true, visible: false },
    picture('tips_badge_png', { borders: 18, ...ALL }),
  ).with({ badgeLab: words('', { centerX: 0, centerY: -2, size: 20, bold: true }) }),
});

/** A card in a pond that tells what its own play has ready; a tap opens it. */
export class TipsCard extends skinned(TipsSkin) {
  private readonly wrap = new UIWrap(this, ...DARKENS);
  private glow?: Clip;
  private glows = false;

  constructor({ title, itemId, open }: { title: string; itemId: number; open(): void }) {
    super();
    this.titleLab.text = title;
    fitIcon(this.iconBmp, itemId, ICON);
    this.wrap.onClick = open;
  }
  /** How many the player has; light runs round the card while they are enough. */
  tell(count: number, glows: boolean): void {
    fitText(this.countLab, `x${count}`, ...COUNT);
    this.shine(glows);
  }
  /** A word on a ribbon over the card; none takes it off. */
  mark(text = ''): void {
    const { badge, badgeLab } = this;
    if (text === badgeLab.text) return;
    badgeLab.text = text;
    badge.visible = text !== '';
    TweenTools.clearTween(badge);
    if (text) TweenTools.scale(badge, 1.05, PULSE);
  }

  protected shine(on: boolean): void {
    if (on === this.glows) return;
    this.glows = on;
    if (this.glow) this.glow.visible = on;
    if (on && !this.glow) {
      const glow = (this.glow = new Clip());
      this.addChild(Object.assign(glow, { x: -10, y: -10, scale: 1.07, eventMode: 'none', blendMode: 'add' }));
      ResUtils.loadRes(GLOW, () => {
        if (glow.destroyed) return;
        glow.fill(GLOW);
        glow.play('play');
      });
    }
  }
  override destroy(): void {
    if (this.destroyed) return;
    TweenTools.clearTween(this.badge);
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}
