import { CONFIG } from '../../core/CONFIG';
import { ALL, carved, gold, words } from '../../core/kit';
import { IconUtil } from '../../core/res/IconUtil';
import { Director } from '../../core/screens/Director';
import { fitText } from '../../core/ui/fitText';
import { StringUtils } from '../../core/util/StringUtils';
import { group, own, picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater, setTimer } from '../../engine/ticker';
import { Figure } from '../parts/Figure';
import { stillSize } from '../parts/stillSize';
import { nameOf } from './HunterRow';

const SECONDS = 5;
/** The words come when their ground is there. */
const LATER = 500;
const WORDS = { width: 440, height: 128 };
const STILL = 1.1;

const StarSkin = group(ALL, picture('cui_shade_png', ALL)).with({
  stage: group({ centerX: 0, centerY: 0, width: 0, height: 0 }).with({
    db: own(() => new Figure({ art: 'slb_mxskxjlts', enters: 'cx', rests: 'loop' })),
  }),
  closeTime: words('', { right: 40, top: 30, size: 26, bold: true }),
  tipsLab: words('点击屏幕继续', { centerX: 0, bottom: 26, size: 24 }),
});
const ContextSkin = group({ ...WORDS, middle: true }).with({
  bossName: carved('', 38, { centerX: 0, y: 10 }),
  goldNum: gold('', { centerX: 0, y: 66 }),
});
class ContextUI extends skinned(ContextSkin) {}

/** The newest great catch has its moment, once; a tap anywhere ends it. */
export class StarView extends skinned(StarSkin) {
  private rest = SECONDS;

  constructor({ fishId, coins }: { fishId: number; coins: number }) {
    super();
    const { icon } = IconUtil.getFishResById(fishId);
    this.db.put('4', picture(icon, { middle: true, scale: stillSize(icon, STILL) })({}));
    const context = new ContextUI();
    context.bossName.text = nameOf(fishId);
    fitText(context.goldNum, StringUtils.toEnInLocaleString(CONFIG.expandCurrency(coins), 1), 44, WORDS.width - 20);
    this.db.put('6', context);
    context.visible = false;
    setTimer(() => Object.assign(context, { visible: true }), LATER, this);
    this.on('pointertap', () => this.destroy());
    setRepeater(() => this.count(), 1000, this);
    this.closeTime.text = `${SECONDS}s`;
    Director.getUILayer().addChild(this);
  }
  private count(): void {
    this.closeTime.text = `${--this.rest}s`;
    if (!this.rest) this.destroy();
  }
  override destroy(): void {
    if (this.destroyed) return;
    clearOwner(this);
    this.db.destroy();
    super.destroy({ children: true });
  }
}
