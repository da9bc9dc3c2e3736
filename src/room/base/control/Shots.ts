/*
 * Carries shots between this client and the server. Own shots, and hits of the own gun or of a
 * robot's, go out as requests; the shots of others come back through gunSendBack and are shown by
 * room.fire. For a robot the server may name a fish in place of an angle. This client then works
 * out the angle itself, or calls for another target without firing.
 */
import { NetManager } from '../../../core/net/NetManager';
import * as ProtobufUtil from '../../../core/net/ProtobufUtil';
import { isMe } from '../../../core/ui/me';
import { type AppMsg, MsgActionDefine as Id } from '../../../proto';
import { getAngle } from '../../actors/aim';
import { getPosByFlip } from '../../actors/seats';
import { checkRobotLockFishIsScreen, getFishById, sendRobotLockFish } from '../../actors/targets';
import { Duty } from './Duty';

/** An own shot, at an angle of the server's view. */
export interface Shot {
  angle: number;
  gunIndex: number;
  bulletId: number;
}
export interface Hit {
  fId: number;
  isRage: number | boolean;
  cost: number;
  /** The secretary's share in percent, or -1. */
  msAdd: number;
  nettingFishs: readonly number[];
  /** Of a robot, for whom this client looks. */
  userId?: number;
}
const OWN = 0;

/**
 * Seats 0 and 1 form one row, 2 and 3 the other.
 */
const isAbove = (seat: number): boolean => seat > 1;
const behindUpper = (angle: number): boolean => angle > 270 || angle < 90;
const behindLower = (angle: number): boolean => angle > 90 && angle < 270;

/** Tells the server what the own gun fires and hits, and shows what the others fire. */
export class Shots extends Duty {
  override start(): void {
    this.hear(Id.FishingGunRes, (shot) => this.gunSendBack(shot));
  }

  /** Guns that choose their fish fire by themselves, on every client. */
  sendFireReq({ angle, gunIndex, bulletId }: Shot): void {
    const { locks } = this.room;
    if (locks.getClone() || locks.getLocked() || locks.getRage()) return;
    const request = ProtobufUtil.getGunSend();
    request.angle = Math.trunc(angle);
    // The request takes no negative index, so -1 goes out as 0; the angle loses its fraction, 59.9
    // becoming 59.
    request.gunIndex = Math.max(0, gunIndex);
    request.bulletId = bulletId;
    NetManager.send(request, Id.FishingGunReq);
  }
  sendHitReq({ fId, isRage, cost, msAdd, userId }: Hit): void {
    const request = ProtobufUtil.getHitSend();
    request.fishId = fId;
    request.cost = cost;
    request.robotId = userId ?? OWN;
    const me = this.room.getMyRoomer();
    // A missing userId marks an own hit. Only then are the two surcharges filled in, as they
    // belong to the own gun and not to the robot's.
    if (userId === undefined && me) {
      request.gunAdd = me.getGunAddCost();
      request.msAdd = msAdd;
    }
    request.isRage = isRage ? 1 : 0;
    NetManager.send(request, Id.FishingHitReq);
  }

  private gunSendBack({ userId, gun, robotFishId }: AppMsg.FishingGunRes): void {
    // The own shots are left out here, as are those of a user without a seat.
    const roomer = isMe(userId) ? null : this.roomerOf(userId);
    if (!roomer || !gun) return;
    const { room } = this;
    const { gunIndex } = gun;
    const clone = roomer.getIsClone();
    const seat = roomer.getRoomPos();
    const place = getPosByFlip(seat, room.getIsFlip());
    let angle: number;
    if (robotFishId > 0) {
      const fishes = room.getFishList();
      const fish = getFishById(fishes, robotFishId);
      if (!fish) {
        sendRobotLockFish(userId, fishes, gunIndex);
        return;
      }
      checkRobotLockFishIsScreen(fish, userId, gunIndex, fishes);
      const { x, y } = this.hud.getGunByPos(place, clone, gunIndex);
      angle = getAngle(x, y, ...fish.getGlobalLockPos());
      // No gun fires at what lies behind it.
      const across = isAbove(seat) !== isAbove(room.getMyPosition());
      // A gun of the other row is drawn opposite the own one. Seen from seat 0, a robot at seat 2
      // may fire at 180 but not at 45; one at seat 1 may fire at 45 but not at 180. Exactly 90 and
      // 270 pass for both.
      if (across ? behindUpper(angle) : behindLower(angle)) {
        sendRobotLockFish(userId, fishes, gunIndex);
        return;
      }
    } else angle = room.fire.convertAngle(gun.angle);
    room.fire.otherGunFire(roomer, place, angle, clone, gunIndex, roomer.getIsRobot(), userId);
  }
}
