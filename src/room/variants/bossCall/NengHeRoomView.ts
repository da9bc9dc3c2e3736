import { PropEnum } from '../../../config/enums/items';
import { CONFIG } from '../../../core/CONFIG';
import { ActivityBtnBase } from '../../../core/entries/ActivityBtnBase';
import { MarqueeRoom } from '../../base/MarqueeRoom';
import { BaseRoomUI } from '../../hud/BaseRoomUI';

/** The HUD of a hunt for a boss of one's own: energy, cores, and the key that calls the next one. */
export class NengHeRoomUI extends BaseRoomUI {
  /** Stands there while there is no boss. */
  readonly summon = new ActivityBtnBase('NengHeChooseButton');

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.panels.addBgResource();
    const { guideTaskGroup, leftBtnGroup, rightBtnGroup, getCoinsBtn, energyBtn } = this;
    const { callBtn, callBigBtn, onhookBtn } = this;
    for (const part of [guideTaskGroup, leftBtnGroup, rightBtnGroup, getCoinsBtn, energyBtn]) part.visible = false;
    for (const part of [callBtn, callBigBtn, onhookBtn]) part.visible = false;
    for (const icon of [this.glod0Bmp, this.glod1Bmp, this.glod2Bmp, this.glod3Bmp]) icon.key = 'common_energy_png';
    this.stone0Bmp.key = this.stone1Bmp.key = 'common_nenghe_png';
    this.summon.position.set(this.bfBtn.x, this.bfBtn.y + 50);
    this.addChild(this.summon);
    this.gunTemp();
    this.refreshNengHe();
  }
  /** The gun is as strong as the energy allows. */
  override layoutOtherBtn(isLeft: boolean): void {
    super.layoutOtherBtn(isLeft);
    for (const part of [this.addRateBtn_0, this.addRateBtn_1, this.rateLeftBg, this.rateRightBg]) part.visible = false;
    this.rateBG0.eventMode = this.rateBG1.eventMode = 'none';
  }
  refreshNengHe(): void {
    this.gemLab_num_0.text = this.gemLab_num_1.text = `${CONFIG.getPropNum(PropEnum.ENERGY_WARHEAD)}`;
  }
  override destory(): void {
    this.summon.destroy();
    super.destory();
  }
}

/** The pond of a boss that the player has called. */
export class NengHeRoomView extends MarqueeRoom<NengHeRoomUI> {
  constructor() {
    super(new NengHeRoomUI());
  }
}
