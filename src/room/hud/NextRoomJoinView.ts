/*
 * Shows which room comes next and the gun rate that opens it, with an animated door that arrives
 * later from the armature cache. The constructor fills in everything from the target's id, and
 * setUnLock() replaces the line once the gun is reached. A press looks at the player's guns at
 * that moment, not at what the line says, and sends him on to the room, the gift or the forge.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_Gun_Table } from '../../config/guns';
import { DBCache } from '../../core/armature/DBCache';
import { CONFIG } from '../../core/CONFIG';
import { carved } from '../../core/kit';
import { ScreenFit } from '../../core/motion/ScreenFit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { checkUserGunId, getMinGunByRoomType } from '../../core/session/guns';
import { um } from '../../core/session/player';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import type { Armature } from '../../engine/armature/Armature';
import { group, late, picture, skinned } from '../../engine/skin';

/**
 * Targets above this id share its door animation.
 */
const ENERGY = 3000;
/** Between it and the edge of the stage. */
const MARGIN = 56;
const NAMES: Readonly<Record<number, number>> = {
  [Room.EnergyRoom_Normal]: 9,
  [Room.EnergyRoom_Middle]: 10,
  [Room.EnergyRoom_High]: 11,
  [Room.WorldB1Room_Energy]: 12,
};

const NextRoomJoin = late(() => {
  // Below it hangs the task's card, so that larger letters grow upwards.
  const size = ScreenFit.legible(17, 0.8);
  // At size 17 the name lies at y 74 and the line at 87; each further pixel of size lifts both by
  // one, so the foot of the line stays in place.
  return group({ width: 104, height: 106 }).with({
    dbGroup: group({ x: 44, y: 42 }),
    roomName: picture('', { x: 50, y: 91 - size, scale: 0.84, middle: true }),
    tipsLab: carved('', size, { centerX: 0, y: 104 - size }),
  });
});

/** The door to the next room, with the gun that opens it. */
export class NextRoomJoinView extends skinned(NextRoomJoin) {
  private door?: Armature;
  private readonly button = new UIWrap(this, ...DARKENS);

  constructor(readonly target: number) {
    super();
    this.label = 'NextRoomJoinView';
    // Ids up to classicMaxId are themselves the number of the name's picture, the energy rooms
    // take theirs from NAMES, and another id leaves the name empty.
    const name = target <= CONFIG.classicMaxId ? target : NAMES[target];
    if (name) this.roomName.key = `nextRs_info${name}_png`;
    const shot = T_Gun_Table.getVoByKey(getMinGunByRoomType(target))?.bulletNum ?? 0;
    this.tipsLab.text = `${CONFIG.expandGunRate(shot)}倍炮解锁`;
    // On a small phone a long line would begin beyond the edge.
    this.tipsLab.centerX = Math.max(0, (this.tipsLab.width - this.width) / 2 - MARGIN);
    this.button.onClick = () => this.press();
    const key = `room_join${Math.min(target, ENERGY)}`;
    // The door may arrive after the view is gone, so the second argument lets the cache ask
    // whether it is still wanted.
    DBCache.Inst().bring(
      key,
      () => !this.destroyed,
      (door) => this.hang(door),
    );
  }
  private hang(door: Armature): void {
    this.door = this.dbGroup.addChild(door);
    door.scale.set(0.85);
    door.play('idle', 0);
  }
  /** Where it ends at the right: on phones its line is longer than the picture. */
  get end(): number {
    // The line is centred, so when it is wider than the picture its right end lies beyond the
    // width.
    return Math.max(this.width, this.tipsLab.x + this.tipsLab.width);
  }
  setUnLock(reached: boolean): void {
    // False changes nothing: a line that says unlocked is not turned back.
    if (reached) Object.assign(this.tipsLab, { text: '已解锁', centerX: 0 });
  }

  private press(): void {
    // The order matters: who has the gun goes in, who lacks even the gift's gun and has not bought
    // the gift is offered it, and the forge comes last, if it is open to him. Otherwise the press
    // does nothing.
    if (checkUserGunId(getMinGunByRoomType(this.target))) _Notification_.send(NotifyEnum.OPEN_NEXT_ROOM);
    else if (!checkUserGunId(CONFIG.zeroGunRate) && !um().getLbBoughtById(um().getZeroGiftId())) {
      CONFIG.openZeroGunGift();
    } else if (CONFIG.isForgeGun()) _Notification_.send(NotifyEnum.OPEN_FORGE_VIEW);
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.button.destroy();
    // The door is on loan from the cache and goes back before the children are destroyed, or it
    // would be destroyed with them.
    DBCache.Inst().revert(this.door);
    super.destroy({ children: true });
  }
}
