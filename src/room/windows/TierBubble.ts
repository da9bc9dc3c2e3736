import { PropEnum } from '../../config/enums/items';
import { CONFIG } from '../../core/CONFIG';
import type { Reward } from '../../core/config/bag';
import { ALL, gold, words } from '../../core/kit';
import { fitIcon } from '../../core/ui/fitIcon';
import { Rows } from '../../core/ui/Rows';
import { StringUtils } from '../../core/util/StringUtils';
import { type Container, fromStage, stage, toStage } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { ENDS } from '../../engine/touch';

const LINE = 50;
const EDGE = 16;
const GAP = 6;
const ICON = 42;

const LineSkin = group({ width: 330, height: LINE }).with({
  iconBmp: picture('', { x: 36, centerY: 0, middle: true }),
  descLab: words('', { x: 70, centerY: 0, size: 23 }),
  awardLab: gold('', { right: 18, centerY: 0, size: 25 }),
});
class Boss3InfoItemView extends skinned(LineSkin) {
  setData({ itemId, count }: Reward, tier: number): void {
    // Crystals come in any number up to the one that is told.
    const isAny = itemId === PropEnum.CRYSTAL;
    this.descLab.text = isAny ? '随机奖励:' : `${StringUtils.numberToChinese(tier + 1)}等奖:`;
    const amount = count ? `x${CONFIG.reconvertCount(itemId, count)}` : '无奖励';
    this.awardLab.text = isAny ? `1 - ${count}` : amount;
    fitIcon(this.iconBmp, itemId, ICON);
  }
}

const BubbleSkin = group({ width: 330 }, picture('cui_tips_png', { borders: 24, ...ALL })).with({
  tItemGroup: group({ y: EDGE }),
});

/** The tiers of a prize, from the best down, for as long as a finger rests on it. */
export class TierBubble extends skinned(BubbleSkin) {
  private readonly lines = new Rows(this.tItemGroup, LINE, () => new Boss3InfoItemView());

  constructor() {
    super();
    this.eventMode = 'none';
    this.visible = false;
  }
  /** To the right of a part, or to its left where the stage ends; never over it. */
  private show(tiers: readonly Reward[], part: Container): void {
    this.lines.show(tiers);
    this.height = LINE * tiers.length + 2 * EDGE;
    const { parent } = this;
    if (parent) {
      const end = fromStage(parent, { x: stage.width, y: stage.height });
      const left = fromStage(parent, toStage(part, { x: -GAP, y: 0 })).x - this.width;
      const { x, y } = fromStage(parent, toStage(part, { x: part.width + GAP, y: 0 }));
      this.position.set(x + this.width > end.x ? left : x, Math.max(0, Math.min(y, end.y - this.height)));
    }
    this.visible = true;
  }
  hide(): void {
    this.visible = false;
  }
  /** Shows them beside a part while it is held. */
  explain(part: Container, tiers: readonly Reward[]): void {
    part.eventMode = 'static';
    part.on('pointerdown', () => this.show(tiers, part));
    for (const end of ENDS) part.on(end, this.hide, this);
  }
}
