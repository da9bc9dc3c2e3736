/*
 * Shows the small jackpot card: the climbing pool, two lamp pictures that alternate, and the
 * number of gold cards held. Creating it asks for the pool once; answers come in through setData
 * and go to the Jackpot, which does the counting on awardLab. The card count does not follow by
 * itself, so freshData has to be called when it changes.
 */
import { CONFIG } from '../../../core/CONFIG';
import { ALL, amount, gold, words } from '../../../core/kit';
import { fitIcon } from '../../../core/ui/fitIcon';
import { DARKENS, UIWrap } from '../../../core/ui/UIWrap';
import { group, picture, skinned } from '../../../engine/skin';
import { clearOwner, setRepeater } from '../../../engine/ticker';
import { type Growth, Jackpot } from './jackpot';
import { GOLD_CARD } from './parts';

const BLINK = 1000;
const TipsSkin = group({ width: 300, height: 110 }, picture('tips_ground_png', { borders: 30, ...ALL })).with({
  guang1: picture('tips_lamps1_png', ALL),
  guang2: picture('tips_lamps2_png', { ...ALL, visible: false }),
  arawGroup: group({ x: 150, y: 22, scale: 0.86 }).with({ awardLab: amount({}, 'font5_fnt') }),
  iconBmp: picture('', { x: 96, y: 76, middle: true }),
  nameLab: words('金牌', { x: 116, y: 64, size: 21, bold: true }),
  numLab: gold('', { x: 166, y: 61, size: 25 }),
});

/** The jackpot of the gold cards climbs in the pond, between lamps that take turns; a tap opens the cards. */
export class JPSLTipsView extends skinned(TipsSkin) {
  private readonly wrap = new UIWrap(this, ...DARKENS);
  private readonly jackpot = new Jackpot(this.awardLab);

  constructor() {
    super();
    fitIcon(this.iconBmp, GOLD_CARD, 38);
    this.wrap.onClick = () => CONFIG.openJPSL(0);
    // The repeater belongs to this view, so clearOwner in destroy stops it.
    setRepeater(() => this.blink(), BLINK, this);
    this.jackpot.ask();
    this.freshData();
  }
  private blink(): void {
    const { guang1, guang2 } = this;
    // A swap keeps exactly one lamp picture lit, because the skin starts with guang2 hidden.
    [guang1.visible, guang2.visible] = [guang2.visible, guang1.visible];
  }
  freshData(): void {
    this.numLab.text = `${CONFIG.getPropNum(GOLD_CARD)}`;
  }
  setData(pool: number, growth: Growth): void {
    this.jackpot.setData(pool, growth);
  }
  override destroy(): void {
    if (this.destroyed) return;
    clearOwner(this);
    // The Jackpot writes to awardLab, so it stops before the children go.
    this.jackpot.destroy();
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}
