/*
 * Wires both month card groups of the HUD to one tap action, greys the icon on the own side while
 * superCardEnd() is not above 0, and lays a glow over it. The glow loads asynchronously on the
 * first setSide, so `playing` keeps whether it should run once it arrives, and `closed` whether it
 * is still wanted. Later calls of setSide only move the same glow to the other group.
 */
import { DBCache } from '../../../core/armature/DBCache';
import { DBFactory } from '../../../core/armature/DBFactory';
import { CONFIG } from '../../../core/CONFIG';
import { FilterEnmu } from '../../../core/effects/FilterEnmu';
import type { Roomer } from '../../../core/model/Roomer';
import { superCardEnd } from '../../../core/session/player';
import type { Armature } from '../../../engine/armature/Armature';
import type { BaseRoomUI } from '../BaseRoomUI';
import { widen } from '../places';

const GLOW = ['ef_yklg', 'eff_ravqH5_ykicon'] as const;
/** It is drawn for a card of this width. */
const GLOWS = 42;

/** The month card beside the own turret: grey without one, and glowing while it works. */
export class MonthCard {
  private glow?: Armature;
  private playing = false;
  private closed = false;

  constructor(private readonly hud: BaseRoomUI) {
    for (const group of [hud.yk0Group, hud.yk1Group]) {
      // Both groups get their handler here, so a change of side needs no rewiring.
      group.eventMode = 'static';
      widen(group);
      group.on('pointertap', () => CONFIG.openYKZhaoCai());
    }
  }
  setSide(isLeft: boolean): void {
    const group = isLeft ? this.hud.yk0Group : this.hud.yk1Group;
    // The icon is picked by hud.isLeft, not by `isLeft`, so the HUD's own value must be up to date
    // before this call.
    this.freshYKStatus();
    if (this.glow) {
      group.addChild(this.glow);
      return;
    }
    DBCache.Inst().asyncGet(
      GLOW[0],
      (glow) => {
        // The load may end after destroy, or after another request has delivered; such a glow goes
        // straight back to the cache.
        if (this.closed || this.glow) {
          DBCache.Inst().revert(glow);
          return;
        }
        this.glow = group.addChild(glow);
        glow.eventMode = 'none';
        glow.position.set(group.width / 2, group.height / 2);
        // Where the group measures 84 in width, the scale becomes 84 / 42 = 2 on both axes.
        glow.scale.set(group.width / GLOWS);
        if (this.playing) glow.play('liuguang', 0);
        else DBFactory.instance.cacheDB(glow);
      },
      GLOW[1],
      GLOW[1],
    );
  }
  freshYKStatus(): void {
    const icon = this.hud.isLeft ? this.hud.yk0Icon : this.hud.yk1Icon;
    icon.filters = superCardEnd() > 0 ? null : FilterEnmu.getFilter(FilterEnmu.GRAY);
  }
  playYKLGEffect(): void {
    // A second skill starting while the glow runs must not reset its animation.
    if (this.playing) return;
    this.playing = true;
    DBFactory.instance.resetDB(this.glow);
    this.glow?.play('liuguang', 0);
  }
  /** It goes on while any of the seat's skills runs. */
  stopYKLGEffect(roomer: Roomer | null): void {
    // With rage and clone both running, the end of one changes nothing here. A null roomer also
    // leaves the glow as it is.
    if (!roomer || roomer.getIsRage() || roomer.getIsClone() || roomer.getIsLock()) return;
    this.playing = false;
    DBFactory.instance.cacheDB(this.glow);
  }
  destroy(): void {
    // Set first, so that a glow still loading is handed back when it arrives.
    this.closed = true;
    DBCache.Inst().revert(this.glow);
  }
}
