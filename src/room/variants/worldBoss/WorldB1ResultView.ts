import { CONFIG } from '../../../core/CONFIG';
import { ALL, carved, gold, words } from '../../../core/kit';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { StringUtils } from '../../../core/util/StringUtils';
import { stage } from '../../../engine/display';
import { group, late, picture, skinned } from '../../../engine/skin';
import { ease, removeTweens, tween } from '../../../engine/tween';
import type { AppMsg } from '../../../proto';

const WOUND = 1;
const WorldB1Result = late(() =>
  group({ width: stage.width, height: stage.height }, picture('cui_shade_png', { ...ALL, alpha: 0.7 })).with({
    card: group({ x: stage.width / 2, y: stage.height / 2, width: 640, height: 260, middle: true }).with({
      titleLab: carved('', 96, { centerX: 0, y: 0 }),
      nameLab: words('', { centerX: 0, y: 130, size: 32, bold: true }),
      awardLab: gold('', { centerX: 0, y: 184, size: 54 }),
    }),
  }),
);

/** Who has wounded or felled the world's boss, and for how much. */
export class WorldB1ResultView extends skinned(WorldB1Result) {
  constructor() {
    super();
    this.eventMode = 'none';
  }
  play({ type, hitName, hitCoin }: AppMsg.WorldBoss1Notice, done: () => void): void {
    const { card } = this;
    this.titleLab.text = type === WOUND ? '击伤首领' : '击败首领';
    this.nameLab.text = StringUtils.replaceStr(hitName);
    this.awardLab.text = `+${CONFIG.reconvertHB(Number(hitCoin))}`;
    SoundMgr.playSound('tssl_tip');
    removeTweens(card);
    card.scale.set(3);
    card.alpha = 0;
    tween(card)
      .to({ scaleX: 1, scaleY: 1, alpha: 1 }, 260, ease.backOut)
      .wait(1900)
      .to({ alpha: 0 }, 200)
      .call(() => {
        this.removeFromParent();
        done();
      });
  }
  override destroy(): void {
    removeTweens(this.card);
    super.destroy({ children: true });
  }
}
