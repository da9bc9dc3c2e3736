import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { Group, PointData } from '../../engine/display';
import { getGunPointByPos, getPosByFlip } from '../actors/seats';
import type { ShowHud } from '../shows/ShowRoom';
import { BossNotices } from './base/BossNotices';
import { GunUnlock } from './base/GunUnlock';
import { Horns } from './base/Horns';
import { LaserHost } from './base/LaserHost';
import { RoomSkills } from './base/RoomSkills';
import { SeatGuns } from './base/SeatGuns';
import { SidePanels } from './base/SidePanels';
import { TopButtons } from './base/TopButtons';
import { GameFishingUI } from './GameFishing';

/**
 * What lies over the pond: four seats with their places for effects, and the widgets of the parts below. Anchors and
 * whatever takes a `Roomer` speak of server seats and the flip; everything else means the seat as it shows.
 */
export class BaseRoomUI extends GameFishingUI implements ShowHud {
  uiOffsetX = 0;
  readonly guns = new SeatGuns(this);
  readonly skills = new RoomSkills(this);
  readonly laser = new LaserHost(this);
  readonly topButtons = new TopButtons(this);
  readonly horns = new Horns(this);
  readonly bossNotices = new BossNotices(this);
  readonly panels = new SidePanels(this);
  readonly gunUnlock = new GunUnlock(this);

  /** Makes the turrets. The room starts inside this call: the HUD must be complete. */
  gunTemp(): void {
    _Notification_.send(NotifyEnum.ROOM_UI_INIT_END);
  }

  // ── Places ─────────────────────────────────────────────────────────────────

  getGunPointByPos(seat: number, flip: boolean): Group {
    return [this.posEff_0, this.posEff_1, this.posEff_2, this.posEff_3][getPosByFlip(seat, flip)];
  }
  getUserRoomStateByPos(seat: number, flip: boolean): Group {
    return [this.posEff_8, this.posEff_9, this.posEff_10, this.posEff_11][getPosByFlip(seat, flip)];
  }
  getSuperEffectPointByPos(seat: number, flip: boolean): Group {
    return [this.posEff_30, this.posEff_31, this.posEff_32, this.posEff_33][getPosByFlip(seat, flip)];
  }
  getUserRoomHuoBiByPos(seat: number, flip: boolean): Group {
    const places = [this.huoBiEffect_0, this.huoBiEffect_1, this.huoBiEffect_2, this.huoBiEffect_3];
    return places[getPosByFlip(seat, flip)];
  }
  /** The muzzle, on the stage. */
  getGunByPos(screenSeat: number, _clone = false, _index = 0): PointData {
    return getGunPointByPos(screenSeat, false) ?? this.position;
  }

  // ── Seats ──────────────────────────────────────────────────────────────────

  /** A free seat waits for a player. */
  setGunVisableByPos(_screenSeat: number, _shown: boolean): void {}
  /** Something else stands in the turret's place. */
  hideGunByPos(_screenSeat: number, _shown: boolean): void {}
  /** Puts what belongs to the own seat on its side. */
  layoutOtherBtn(_isLeft: boolean): void {}
  showYourPos(_screenSeat: number): void {}
  hideYourPos(_screenSeat: number, _hidden?: () => void): void {}

  destory(): void {
    this.destroy();
    this.removeFromParent();
  }
}
