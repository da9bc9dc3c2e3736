import * as LoaderUtils from '../core/res/LoaderUtils';
import { EnergyView } from './EnergyView';
import { HallMoreView } from './HallMoreView';
import type { MainViewUI } from './MainViewUI';

/** The pages that lie over the hall; each is made when it is first wanted, and kept. */
export class HallPages {
  private energy?: EnergyView;
  private more?: HallMoreView;

  constructor(private readonly ui: MainViewUI) {}

  openMore(): void {
    const { moreGameGroup } = this.ui;
    this.more ??= new HallMoreView(() => {
      moreGameGroup.visible = false;
    });
    moreGameGroup.visible = true;
    moreGameGroup.addChild(this.more);
    this.more.playAni();
    this.more.checkBossFightState();
  }
  checkBossFightState(): void {
    this.more?.checkBossFightState();
  }
  openEnergy(): void {
    const { ui } = this;
    const show = (): void => {
      // The hall may be gone by now.
      if (ui.destroyed) return;
      if (this.energy) {
        this.energy.setLock();
        this.energy.playAni();
      }
      this.energy ??= new EnergyView();
      ui.tipsGroup.visible = ui.moreGameGroup.visible = false;
      ui.energyGroup.visible = true;
      ui.energyGroup.addChild(this.energy);
    };
    if (this.energy) show();
    else LoaderUtils.loadGroup('hall2ui', ['hall2ui'], show);
  }
  freshLocks(): void {
    this.energy?.setLock();
  }
  returnHome(): void {
    this.energy?.stopAni();
    this.energy?.removeFromParent();
    this.ui.energyGroup.visible = this.ui.matchGroup.visible = false;
  }
  destroy(): void {
    this.energy?.destroy();
    this.more?.destroy();
  }
}
