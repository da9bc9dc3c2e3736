/*
 * Drives a skill button through idle, running and cooling down. useSkill merely sends a request;
 * the countdown starts when effectStatus(true) is called. At zero, tick switches the effect off,
 * sets the resting flag, starts the shade and sends 0. While resting, requests and changes of id
 * are refused, and the end of the shade calls changeSkillid to catch up with an id that changed
 * meanwhile.
 */
import { ChangeGunState } from '../../../config/enums/items';
import { DBCache } from '../../../core/armature/DBCache';
import { RoomModel } from '../../../core/model/RoomModel';
import { SkillMask } from '../../../core/motion/SkillMask';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { myId } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import * as UIUtil from '../../../core/ui/UIUtil';
import type { Armature } from '../../../engine/armature/Armature';
import { skinned } from '../../../engine/skin';
import { clearTimer, setRepeater } from '../../../engine/ticker';
import { AppMsg, MsgActionDefine } from '../../../proto';
import { MiShuSkillSkin } from './skillSkins';

/** The secretary helps for a while, then she rests. The server says when she begins. */
export class MiShuSkillBtn extends skinned(MiShuSkillSkin) {
  private readonly shade = new SkillMask(this.gpMask, 35);
  private glow?: Armature;
  private shown = 0;
  private using = false;
  private resting = false;
  private seconds = 0;
  private timer = -1;

  constructor() {
    super();
    this.pivot.set(40, 40);
    this.changeSkillid();
  }

  get isCD(): boolean {
    return this.resting;
  }
  get isUseing(): boolean {
    return this.using;
  }

  /** Another secretary has come. */
  changeSkillid(): void {
    const id = um().getMSId();
    if (this.resting) {
      popTips('技能使用中，停止使用后可切换');
      return;
    }
    if (!id || id === this.shown) return;
    this.shown = id;
    const key = `ms_${id}_UI`;
    // The condition holds while the button lives and this id is still the shown one, so that a
    // late load for an earlier id is not wanted any more.
    DBCache.Inst().bring(
      key,
      () => !this.destroyed && this.shown === id,
      (glow) => {
        DBCache.Inst().revert(this.glow);
        this.glow = glow;
        glow.position.set(40, 40);
        glow.eventMode = 'none';
        this.addChildAt(glow, 1);
        // The effect may have begun before the glow arrived, so its state is applied now.
        this.light();
      },
    );
  }
  useSkill(): void {
    if (this.resting) popTips('技能释放中,请稍后.');
    else this.ask(um().getMSId());
  }
  effectStatus(on: boolean): void {
    // Clearing first keeps a second call from leaving two repeaters counting the same seconds
    // down.
    clearTimer(this.timer);
    this.using = on;
    this.cdGroup.visible = on;
    this.light();
    if (!on) return;
    this.seconds = this.seat?.getMSSkillSecs() ?? 0;
    this.tell();
    this.timer = setRepeater(() => this.tick(), 1000);
  }
  override destroy(): void {
    clearTimer(this.timer);
    this.shade.stop();
    // The glow goes back to the cache before super.destroy, which would otherwise destroy it along
    // with the other children.
    DBCache.Inst().revert(this.glow);
    super.destroy({ children: true });
  }

  private get seat() {
    return Director.getModelByKey(RoomModel).getRoomerById(myId());
  }
  private light(): void {
    if (!this.glow) return;
    this.glow.visible = this.using;
    if (this.using) this.glow.play('idle2', 0);
    else this.glow.stop();
  }
  private tell(): void {
    this.timeLab.text = `${this.seconds}s`;
  }
  private tick(): void {
    // From 3 seconds the label goes 3s, 2s, 1s, 0s, and the third tick falls through to the
    // cooldown.
    this.seconds--;
    this.tell();
    if (this.seconds > 0) return;
    this.effectStatus(false);
    this.resting = true;
    this.shade.start(1000 * (this.seat?.getMSSkillCD() ?? 0), () => {
      this.resting = false;
      this.changeSkillid();
    });
    this.ask(0);
  }
  private ask(changeValue: number): void {
    UIUtil.startLoading();
    const type = ChangeGunState.CHANGE_MS_USE;
    NetManager.send(new AppMsg.ChangeGunReq({ type, changeValue }), MsgActionDefine.ChangeGunReq);
  }
}
