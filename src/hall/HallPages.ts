/*
 * Loads, creates and shows the pages that cover the hall. A page that already exists is shown at
 * once, while a first opening loads a resource group and builds the page in the callback. Going
 * home detaches the energy and match pages but keeps the objects for the next visit; destroy ends
 * whatever was made.
 */
import * as LoaderUtils from '../core/res/LoaderUtils';
import type { Container, Group } from '../engine/display';
import { EnergyView } from './EnergyView';
import { HallMoreView } from './HallMoreView';
import type { MainViewUI } from './MainViewUI';
import { MatchView } from './MatchView';

/** The pages that lie over the hall; each is made when it is first wanted, and kept. */
export class HallPages {
  private energy?: EnergyView;
  private more?: HallMoreView;
  private match?: MatchView;

  constructor(private readonly ui: MainViewUI) {}

  openMore(): void {
    if (this.more) this.showMore(this.more);
    else this.bring('hall1ui', () => this.showMore((this.more ??= new HallMoreView(() => this.closeMore()))));
  }
  private showMore(more: HallMoreView): void {
    const { moreGameGroup } = this.ui;
    moreGameGroup.visible = true;
    moreGameGroup.addChild(more);
    // Hides the texts first, so they are filled in out of sight and appear when the entrance ends.
    more.playAni();
    more.checkBossFightState();
  }
  private closeMore(): void {
    // The board stays a child of its group, ready to be shown again.
    this.ui.moreGameGroup.visible = false;
  }
  checkBossFightState(): void {
    this.more?.checkBossFightState();
  }
  openEnergy(): void {
    const { energy } = this;
    if (energy) {
      // A kept page may carry an old lock state, so it is renewed before showing.
      energy.setLock();
      energy.playAni();
      this.show(this.ui.energyGroup, energy);
    } else this.bring('hall2ui', () => this.show(this.ui.energyGroup, (this.energy ??= new EnergyView())));
  }
  openMatch(): void {
    const { match } = this;
    if (match) {
      this.show(this.ui.matchGroup, match);
      match.playAni();
    } else this.bring('hall3ui', () => this.show(this.ui.matchGroup, (this.match ??= new MatchView())));
  }
  private bring(group: string, then: () => void): void {
    LoaderUtils.loadGroup(group, [group], () => {
      // The hall may be gone by now.
      if (!this.ui.destroyed) then();
    });
  }
  private show(host: Group, page: Container): void {
    const { tipsGroup, moreGameGroup } = this.ui;
    // The tips stay hidden on returning home; MainViewUI shows them again when its bars have come
    // in.
    tipsGroup.visible = moreGameGroup.visible = false;
    host.visible = true;
    host.addChild(page);
  }
  freshLocks(): void {
    this.energy?.setLock();
  }
  returnHome(): void {
    this.energy?.stopAni();
    for (const page of [this.energy, this.match]) page?.removeFromParent();
    this.ui.energyGroup.visible = this.ui.matchGroup.visible = false;
  }
  destroy(): void {
    for (const page of [this.energy, this.match, this.more]) page?.destroy();
  }
}
