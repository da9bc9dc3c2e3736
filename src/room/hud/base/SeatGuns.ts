/*
 * Directs what happens at the seats of a room, from coins and rates to turret skins and clones,
 * and holds the own player's rate picker and auto fire button. The drawing is left to one SeatUI
 * per seat, found by its place on the screen. Methods that take a Roomer first turn its room
 * position into a screen seat with getPosByFlip; the others expect a screen seat already. makeGuns
 * must run before turrets can fire or be dressed, as calls to a missing turret are skipped.
 */
import { T_Gun_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { getGunListByRoomId } from '../../../core/session/guns';
import { um } from '../../../core/session/player';
import { isMe } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import type { Container } from '../../../engine/display';
import { tween } from '../../../engine/tween';
import { turretAngle } from '../../actors/aim';
import { getPosByFlip } from '../../actors/seats';
import { AutoFireGunUI } from '../AutoFireGunUI';
import type { BaseRoomUI } from '../BaseRoomUI';
import { GunRateUI } from '../GunRateUI';
import type { GunTempleUI } from '../GunTempleUI';
import type { GunZuoUI } from '../GunZuoUI';
import { SeatUI } from './SeatUI';

/** A bullet of a match: its count is the price. */
const ONE = 1;
/**
 * Duration of each half of the jump, out and back.
 */
const JUMP = 100;

/** Turrets, their bases, and the numbers beside them. */
export class SeatGuns {
  private readonly seats: readonly SeatUI[];
  private jumping = false;
  private picker?: GunRateUI;
  private auto?: AutoFireGunUI;

  constructor(protected readonly hud: BaseRoomUI) {
    this.seats = SeatUI.all(hud);
  }
  makeGuns(): void {
    for (const seat of this.seats) seat.makeGuns();
  }
  at(screenSeat: number): SeatUI | undefined {
    return this.seats[screenSeat];
  }
  /**
   * From the player's position in the room to the seat on this screen, which differs when the view
   * is flipped.
   */
  private of(roomer: Roomer, flip: boolean): SeatUI | undefined {
    return this.seats[getPosByFlip(roomer.getRoomPos(), flip)];
  }
  getGunTempByPos(screenSeat: number, clone = false, index = 0): GunTempleUI | undefined {
    // `index` counts only for clones; without `clone` the main turret answers, whatever the index.
    return this.seats[screenSeat]?.gun(clone ? index : 0);
  }
  getGunZuoByPos(screenSeat: number): GunZuoUI | undefined {
    return this.seats[screenSeat]?.stand();
  }

  // ── Numbers ────────────────────────────────────────────────────────────────

  /** `plain` counts bullets. One number jumps at a time. */
  updateRoomerCoins(screenSeat: number, coins: number, pulse = false, plain = false): void {
    const seat = this.seats[screenSeat];
    if (!seat) return;
    // A negative balance shows as 0.
    const amount = Math.max(0, coins);
    seat.showCoins(plain ? `${amount}` : CONFIG.reconvertHB(amount));
    // The text has already changed here; only the animation is left out. The flag is shared, so a
    // jump at one seat also holds back those at the others.
    if (!pulse || this.jumping) return;
    this.jumping = true;
    const label: Container = seat.coinLabel;
    // The resting scale may be read only while no jump is running. Taken at the peak, a scale of 1
    // would be remembered as 1.2 and the label would stay enlarged.
    const { scaleX, scaleY } = label;
    tween(label)
      .to({ scaleX: scaleX * 1.2, scaleY: scaleY * 1.2 }, JUMP)
      .to({ scaleX, scaleY }, JUMP)
      .call(() => {
        this.jumping = false;
      });
  }
  updateRoomerStone(screenSeat: number, stones: number): void {
    this.seats[screenSeat]?.showStones(stones);
  }
  /** 0 shows the seat's rate anew. */
  updateGunPow(screenSeat: number, rate: number, clone = false): void {
    // The reverse of what `of` does: the room model is asked by room position, so the screen seat
    // is turned back first.
    const server = getPosByFlip(screenSeat, CONFIG.isFlipY);
    const roomer = Director.getModelByKey(RoomModel).getRoomerByPos(server);
    if (!roomer) return;
    // With a rate of 100 and a surcharge of 20 the label is made from 120; with rate 0 the seat's
    // current rate takes the place of the 100.
    const cost = (rate > 0 ? rate : roomer.getCurGunRate()) + roomer.getGunAddCost();
    // If the table has no row for the greatest gun, infinity keeps the rate from counting as too
    // high.
    const own = T_Gun_Table.getVoByKey(roomer.getMaxGunID())?.bulletNum ?? Number.POSITIVE_INFINITY;
    const text = rate === ONE ? '1' : CONFIG.reconvertCount(-1, cost, 2);
    this.seats[screenSeat].showRate(text, rate > own && !roomer.getIsRobot());
    this.playAddGunRateEffect(screenSeat, clone);
  }
  playAddGunRateEffect(screenSeat: number, clone = false): void {
    // A clone call plays on both clones, as they share one rate.
    for (const index of clone ? [1, 2] : [0]) this.seats[screenSeat]?.gun(index)?.playGunChangeEff();
  }

  // ── Turrets ────────────────────────────────────────────────────────────────

  gunfire(screenSeat: number, angle: number, clone = false, index = 0): void {
    this.getGunTempByPos(screenSeat, clone, index)?.gunFireTw(turretAngle(screenSeat, angle));
  }
  setGunRageEff(screenSeat: number, on: boolean, clone = false, index = 0): void {
    this.getGunTempByPos(screenSeat, clone, index)?.setRage(on);
  }
  /** Shows or hides the clones. */
  setGunState(screenSeat: number, cloneOn: boolean, roomer?: Roomer | null): void {
    // With no roomer given, three turrets are assumed: the main one and two clones.
    this.seats[screenSeat]?.showClones(cloneOn, roomer?.getGunNum() ?? 3);
  }
  changeGunSkin(roomer: Roomer, flip: boolean, effect = true): void {
    const skin = CONFIG.getEquipSkinByRoomer(roomer);
    const seat = this.of(roomer, flip);
    // Without a skin the turret stays as it is, but for the own player the notification below
    // still goes out.
    if (skin) {
      seat?.wear(skin.id, roomer.getUserId(), effect, flip);
      seat?.setBase(skin.zuoUrl);
    }
    if (isMe(roomer.getUserId())) _Notification_.send(NotifyEnum.CHANGE_SKILL_SKIN, roomer);
  }
  changeWingSkin(roomer: Roomer, flip: boolean, effect = true): void {
    this.of(roomer, flip)?.gun()?.setGunFly(roomer.getWingId(), roomer.getUserId(), effect);
  }
  /** A bonus card makes the shots dearer; 0 ends it. */
  changeGunAddStatus(roomer: Roomer, surcharge: number, flip: boolean): void {
    const seat = getPosByFlip(roomer.getRoomPos(), flip);
    // The new price is read from the room model, not from `surcharge`, so the roomer must carry
    // its added cost before this call. The argument itself only decides about the flame.
    this.updateGunPow(seat, 0);
    this.seats[seat]?.burn(surcharge > 0);
  }
  setGunTempleMsEffect(roomer: Roomer, flip: boolean): void {
    this.of(roomer, flip)?.showSecretary(roomer);
  }

  // ── The own rate ───────────────────────────────────────────────────────────

  /** The own rates; closed it only takes in what has changed. */
  modifPowHandler(_event?: unknown, open = true): void {
    const roomType = um().getRoomType();
    if (CONFIG.isMatch(roomType)) {
      // The silent call, with `open` false, must not bother the player with a tip.
      if (open) popTips('比赛不可以切换炮倍哦~');
      return;
    }
    const roomer = Director.getModelByKey(RoomModel).getRoomerById(um().getUserId());
    if (!roomer) return;
    // Built once, with the room type, side and roomer of the first call. The rate is set on every
    // call, so a closed picker is right when it next opens.
    this.picker ??= new GunRateUI(getGunListByRoomId(roomType), this.hud.isLeft, roomer);
    this.picker.setRatePos(roomer.getGunRate());
    if (!open) return;
    this.hud.addChild(this.picker);
    this.picker.openUI();
  }
  hideGunRateView(): void {
    this.picker?.closeUI();
  }
  addAutoFire(): AutoFireGunUI {
    // Made on first demand; the caller gets it back and puts it on the display itself.
    if (!this.auto) {
      const room = um().getRoomType();
      this.auto = new AutoFireGunUI(!CONFIG.isNengheRoom(room) && !CONFIG.isBossFightNormal(room));
      // Equal pivot and position cancel out, so the button does not move, but scaling and turning
      // now work around the point (26, 26).
      this.auto.pivot.set(26, 26);
      this.auto.position.set(26, 26);
    }
    return this.auto;
  }
  setAutoFireGun(on: boolean): void {
    this.auto?.autoStatus(on);
  }
  stopAutoFireGun(): void {
    this.auto?.autoStatus(false);
  }
  freshAutoFireGun(): void {
    this.auto?.freshLastTime();
  }

  destroy(): void {
    // Neither part need be on the HUD at this time, so they are destroyed by hand.
    this.picker?.destroy();
    this.auto?.destroy();
    for (const seat of this.seats) seat.destroy();
  }
}
