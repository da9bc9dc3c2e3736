/*
 * Passes notices on to the HUD and the room, reports touches on the water to the desk, and lets a
 * held button glow. The notices are one-line hand-overs set up in listen. The glow is a single
 * armature that hold and letGo share with one timer: it is made at the first long hold, moved from
 * button to button, and destroyed in end.
 */
import { DBFactory } from '../../../core/armature/DBFactory';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import type { Armature } from '../../../engine/armature/Armature';
import type { Container, FederatedPointerEvent } from '../../../engine/display';
import { stage } from '../../../engine/display';
import { clearTimer, setTimer } from '../../../engine/ticker';
import { shakeWindowByFish } from '../../actors/shakes';
import { Duty } from './Duty';

const GLOW = 'eff_long_touch';
const HELD = 200;
/** How the water calls itself. */
const WATER = 'bgLayer';

/** Small things that the client's parts ask of the HUD and the pond. */
export class Touches extends Duty {
  private glow?: Armature;
  private timer = -1;

  override listen(): void {
    // Taken off the object, the method would lose its `this`, so it is bound first.
    const on = this.on.bind(this);
    on(NotifyEnum.AUTO_GUN_FIRE, (fire: boolean) => this.room.fire.setAutoGunFire(fire));
    on(NotifyEnum.FRESH_USERINFO, () => this.hud.guns.freshAutoFireGun());
    on(NotifyEnum.SHAKE_WINDOW, () => shakeWindowByFish(this.room));
    on(NotifyEnum.ROOM_SET_STATUS, (open: boolean) => this.hud.panels.setShrinkStatus(open));
    on(NotifyEnum.WEAKGUIDE_TIPS, (hint: number) => this.hud.panels.showWeakGuide(hint));
    on(NotifyEnum.RM_BOSSFIGHT_PROCESS, () => this.room.seats.hideBossFightProcess());
    on(NotifyEnum.HIDE_FIRST_CENTER_TIP, () => this.room.hideFirstEnter());
    on(NotifyEnum.OPEN_BIG_HAOJIAO, () => this.hud.horns.openBigHaoJiaoView());
    on(NotifyEnum.CHANGE_SANDAN, (itemId: number) => this.hud.skills.changeSanDian(itemId));
    on(NotifyEnum.OPEN_SANDAN, (open: boolean) => {
      if (open) this.hud.skills.openKillShandanBtnView();
      else this.hud.skills.closeKillShandanBtnView();
    });
    on(NotifyEnum.HUANYUAN_SKILL, () => this.hud.skills.changeSkillToYuanLayer());
    on(NotifyEnum.HIDE_ROOM_SKILLVIEW, (kind: string) => this.hud.skills.hideRoomSkillView(kind));
    on(NotifyEnum.CHANGE_ROOM_SKILL, (kind: string) => this.hud.skills.changeRoomSkill(kind));
    on(NotifyEnum.GET_TF_INFO_ROOM, (talents) => this.hud.skills.freshBtnUseCount(talents));
    on(NotifyEnum.FRESH_MONTHCARD_ZC, () => {
      // The own panel is brought up to date first, and only then are the other listeners told.
      this.hud.panels.freshYKStatus();
      _Notification_.send(NotifyEnum.ON_HOOK_FRESH);
    });
    on(NotifyEnum.USE_MS_SKILL, () => this.room.locks.useMiShuSkill());
    on(NotifyEnum.END_LASER_EFFECT, () => {
      const me = this.room.getMyRoomer();
      if (me) this.room.beams.endSuperLaser(me);
    });
    on(NotifyEnum.PLAY_LONG_TOUCH_EFF, (button: Container) => this.hold(button));
    on(NotifyEnum.STOP_LONG_TOUCH_EFF, () => this.letGo());
    for (const touch of ['pointertap', 'pointermove'] as const) stage.on(touch, this.onStage, this);
  }
  override end(): void {
    // The timer has to stop before the armature goes, or a hold still waiting would bring the glow
    // up after the end.
    this.letGo();
    DBFactory.instance.destory(this.glow, GLOW);
    // The listener is found by function and context together, so both must be the same as in
    // listen.
    for (const touch of ['pointertap', 'pointermove'] as const) stage.off(touch, this.onStage, this);
  }

  private onStage({ target }: FederatedPointerEvent): void {
    if (target?.label === WATER) this.desk.onHandStage();
  }
  /** A skill that is held begins to glow. */
  private hold(button?: Container): void {
    // A new hold replaces one that still waits. A call without a button does no more than cancel
    // it.
    clearTimer(this.timer);
    if (!button) return;
    this.timer = setTimer(() => {
      this.glow ??= DBFactory.instance.creatArmature(GLOW, GLOW, GLOW);
      // The glow lies on top of the button and must not catch the pointer events meant for it.
      this.glow.eventMode = 'none';
      DBFactory.instance.resetDB(this.glow);
      // The place is counted within the button, so one of 80 by 60 has its glow at 40, 30.
      this.glow.position.set(button.width / 2, button.height / 2);
      button.addChild(this.glow);
      this.glow.play('longtouch', 1);
    }, HELD);
  }
  private letGo(): void {
    clearTimer(this.timer);
    // After a tap shorter than HELD there may be no armature yet, so the field can still be
    // undefined here.
    DBFactory.instance.cacheDB(this.glow);
    this.glow?.removeFromParent();
  }
}
