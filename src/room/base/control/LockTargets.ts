/*
 * Keeps the guns of each seat pointed at fish while lock, rage or clone is on. `setLockedObj`
 * gives out the first targets when `ItemResults` starts a mode, `lockedFishDisappear` replaces an
 * own target that is gone, and `changeLocked` applies the choices that the server passes on. Own
 * choices are also sent out through `tell`. `lockedEnd` clears one mode and drops the lock once no
 * other mode needs it.
 */
import { PropEnum } from '../../../config/enums/items';
import { OnHookModel } from '../../../core/model/OnHookModel';
import type { Roomer } from '../../../core/model/Roomer';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { isMe } from '../../../core/ui/me';
import { getTimer } from '../../../engine/clock';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import type { FishBase } from '../../actors/FishBase';
import { getPosByFlip } from '../../actors/seats';
import {
  checkIsEqualFish,
  checkRobotLockFishIsScreen,
  getFishById,
  getInScreenMaxLockPriorityByNum,
  getMaxLockPriority,
  getMaxLockPriorityByNum,
} from '../../actors/targets';
import { setLockedEffect } from '../../shows/fishMarks';
import { Duty } from './Duty';

/**
 * Stands for a gun without a target, both in the list of held ids and in the lock entries.
 */
const NONE = -1;
/** A lost target is replaced once in so many milliseconds. */
const PATIENCE = 300;
/**
 * Picked by gun index; guns past the second reuse the second picture.
 */
const RING = ['locked_circle_png', 'locked_png'];

/** Chooses the fish that guns lock on, and ends the modes in which they do. */
export class LockTargets extends Duty {
  /** When each own gun last got another target. */
  private readonly replaced: number[] = [];

  override listen(): void {
    this.on(NotifyEnum.LOCKED_FISH_CHANGE, ({ fishId, gunIndex }: { fishId: number; gunIndex: number }) => {
      this.tell(fishId, gunIndex);
      const me = this.room.getMyRoomer();
      // With automatic lock on, the firing goes on undisturbed.
      if (!me?.getAutoLock()) me?.resetGunFire();
    });
    this.on(NotifyEnum.LOCKED_FISH_DISAPPEAR, ({ index, simple }: { index: number; simple: boolean }) =>
      this.lockedFishDisappear(index, simple),
    );
  }
  override start(): void {
    this.hear(Id.UseLockItem, (lock) => this.changeLocked(lock));
    this.hear(Id.LockItemEnd, ({ itemId, userId }) => this.lockedEnd(itemId, userId));
  }

  /** The own lock, as the others will see it. */
  private tell(fishId: number, gunIndex: number): void {
    const userId = this.room.getMyRoomer()?.getUserId() ?? 0;
    NetManager.send(new AppMsg.UseLockItem({ userId, fishId, gunIndex }), Id.UseLockItem);
  }

  /** A mode begins: each gun gets its fish, unless the player wants to choose. */
  setLockedObj(roomer: Roomer, isOwn: boolean, autoLock: boolean, guns = 1): void {
    const { locks } = this.room;
    const fishes = this.room.getFishList();
    const seat = roomer.getRoomPos();
    // Ids of fish that have left the list, and empty entries, become -1 while keeping their gun's
    // place: with fish 17 gone, [17, undefined] becomes [-1, -1].
    const held = Array.from(locks.getLockedObjByPos(seat)?.getLockedID() ?? [], (id = NONE) =>
      checkIsEqualFish(fishes, id) ? id : NONE,
    );
    const targets: FishBase[] = [];
    // In automatic play the fish of highest priority comes first, and the search below fills the
    // remaining guns: with two guns it is asked for one more.
    const wanted = Director.getModelByKey(OnHookModel).getUseing() ? getMaxLockPriority(fishes) : null;
    if (wanted) targets.push(wanted);
    targets.push(...getMaxLockPriorityByNum(fishes, guns - targets.length, held));
    if (roomer.getSuperCloneSkill()) targets.reverse();
    // Two guns share the fish if just one was found.
    if (guns > 1 && targets.length === 1) targets.push(targets[0]);
    if (autoLock) roomer.resetGunFire();
    for (let gun = 0; gun < guns; gun++) {
      const fish = targets[gun];
      // Without automatic lock the entry is still written, with -1, so the gun has a lock entry
      // but no fish.
      const id = autoLock && fish ? fish.getUniqId() : NONE;
      locks.updateLockedObj(seat, roomer.getUserId(), id, gun);
      // Marks and messages are for own guns that have a target; for other seats the entry above is
      // enough.
      if (!isOwn || id === NONE) continue;
      setLockedEffect(fish, `locked_${gun}`, RING[gun] ?? RING[1], true);
      this.tell(id, gun);
    }
  }

  private lockedFishDisappear(gun: number, simple: boolean): void {
    const { room } = this;
    const me = room.getMyRoomer();
    const now = getTimer();
    // The wait is counted for each gun apart. After a change at 1000, a loss at 1200 is ignored
    // and one at 1300 is handled. The default of -300 lets the first loss through even at time 0.
    if (!me || now - (this.replaced[gun] ?? -PATIENCE) < PATIENCE) return;
    // Set before the search, so a search that finds nothing also starts the wait.
    this.replaced[gun] = now;
    const guns = simple ? 1 : me.getGunNum();
    const seen = getInScreenMaxLockPriorityByNum(room.getFishList(), guns);
    const taken = Array.from({ length: guns }, (_, i) => room.locks.getLockedFishId(me.getUserId(), i));
    // A lone visible fish is taken even if a gun already holds it. Otherwise the last one that no
    // gun holds is chosen: from [5, 8] with 8 taken, it is 5. If there is none, the super laser
    // ends.
    const fish = seen.length === 1 ? seen[0] : seen.findLast((one) => !taken.includes(one.getUniqId()));
    if (!fish) {
      room.beams.endSuperLaser(me);
      return;
    }
    room.locks.changeLockedFish(me.getUserId(), fish, gun);
    this.tell(fish.getUniqId(), gun);
  }

  private changeLocked({ userId, fishId, gunIndex }: AppMsg.UseLockItem): void {
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    const fishes = this.room.getFishList();
    const fish = getFishById(fishes, fishId);
    if (fish && roomer.getIsRobot()) checkRobotLockFishIsScreen(fish, userId, gunIndex, fishes);
    if (!roomer.getAutoLock()) roomer.resetGunFire();
    // `fish` may be undefined here if its id isn't in the list; the call is made all the same.
    this.room.locks.changeLockedFish(userId, fish, gunIndex);
  }

  private lockedEnd(itemId: number, userId: number): void {
    const roomer = this.roomerOf(userId);
    if (!roomer) return;
    const { room, hud } = this;
    const { locks } = room;
    const seat = roomer.getRoomPos();
    const isOwn = isMe(userId);
    if (itemId === PropEnum.LOCK) {
      roomer.setIsLock(false);
      locks.setLockedEffect(false, seat);
      if (isOwn) locks.setLocked(false);
      // Lock and rage each leave the target alone while another mode still uses it.
      if (!roomer.getIsClone() && !roomer.getIsRage()) locks.deleteLockedObj(seat, true);
    } else if (itemId === PropEnum.RAGE || itemId === PropEnum.FREE_RAGE) {
      roomer.setIsRage(false);
      locks.setRageEffect(false, seat);
      if (isOwn) locks.setRage(false);
      if (!roomer.getIsClone() && !roomer.getIsLock()) locks.deleteLockedObj(seat, true);
      room.beams.endSuperLaser(roomer);
    } else if (itemId === PropEnum.CLONE || itemId === PropEnum.FREE_CLONE) {
      roomer.setIsClone(false);
      locks.setCloneEffect(false, seat);
      if (isOwn) locks.setClone(false);
      else hud.guns.setGunState(getPosByFlip(seat, room.getIsFlip()), false, roomer);
      // A clone that ends during rage or lock takes the narrower removal, since the remaining mode
      // still needs a target.
      if (roomer.getIsRage() || roomer.getIsLock()) locks.deleteLockedObj1(seat, 1);
      else locks.deleteLockedObj(seat, true);
      room.beams.endSuperLaser(roomer);
    }
    // Checked after the flags above are cleared. If rage ends while lock is still on, the skill
    // displays stay as they are until the lock ends too.
    if (isOwn && !locks.getLocked() && !locks.getRage() && !locks.getClone()) {
      hud.skills.fireRainStaus(false);
      hud.skills.gbFireRainStaus(false);
    }
  }
}
