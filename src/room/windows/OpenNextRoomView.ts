/*
 * Announces an opened room with an armature gate that carries two pictures in its slots. `playAni`
 * starts the entrance, whose end leads into the idle animation. The player either closes the view,
 * which sends `CHECK_TASK_KING`, or goes to the room, which removes the view without that
 * notification.
 */
import { DBFactory } from '../../core/armature/DBFactory';
import { CONFIG } from '../../core/CONFIG';
import { ALL, button, crossAt } from '../../core/kit';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { gotoRoom } from '../../core/session/rooms';
import { UIBase } from '../../core/UIBase';
import * as UIUtil from '../../core/ui/UIUtil';
import { Picture, stage } from '../../engine/display';
import { group, late, picture, skinned } from '../../engine/skin';

const GATE = 'zq_nextRoomDB';
/** All stands around the middle, where the gate is. */
const OpenNextRoom = late(() =>
  group().with({
    bg: picture('cui_shade_png', ALL),
    groupDB: group({ x: stage.width / 2, y: stage.height / 2 }).with({
      closeBtn: crossAt({ x: 270, y: -200 }),
      gotoBtn: button('立即前往', { y: 250, width: 240, height: 80 }),
    }),
  }),
);

/** The next room is open: the player can go there at once. */
export class OpenNextRoomView extends skinned(OpenNextRoom, UIBase) {
  static readonly resName = 'nextRoom';
  private readonly gate = DBFactory.instance.creatArmature(GATE, GATE, GATE);

  constructor(target: number) {
    super();
    // Rooms up to `classicMaxId` have pictures of their own, so target 3 among them gives
    // `zq_nextR_role3_png`. Higher targets share one pair.
    const isClassic = target <= CONFIG.classicMaxId;
    this.closeBtn.label = CONFIG.CLOSE_STR;
    // Index 0 puts the gate beneath the two buttons, which are already in the group.
    this.groupDB.addChildAt(this.gate, 0);
    this.gate.on('complete', () => this.gate.play('idle', 0));
    this.hang('ren', isClassic ? `zq_nextR_role${target}_png` : 'zq_nextR_role3001_png');
    this.hang('kuang', isClassic ? `zq_nextR_${target}_png` : 'zq_nextR_3000_png');
    this.bindUIClick(this.closeBtn, () => UIUtil.closeView(this.groupDB, () => this.close()));
    this.bindUIClick(this.gotoBtn, () => {
      this.removeView();
      gotoRoom(target, CONFIG.isEnergy(target), false, false, CONFIG.isSpecialNormal(target));
    });
  }
  private hang(slot: string, key: string): void {
    const place = this.gate.slot(slot);
    // A gate without this slot is tolerated: the picture is simply not made.
    if (!place) return;
    const shown = new Picture(key);
    shown.middle = true;
    place.display = shown;
  }
  playAni(): void {
    // Full scale and a reset gate let the entrance start from the same state each time this is
    // called.
    this.groupDB.scale.set(1);
    this.gate.reset();
    this.gate.play('span', 1);
  }
  private close(): void {
    this.removeView();
    _Notification_.send(NotifyEnum.CHECK_TASK_KING);
  }
  removeView(): void {
    this.gate.stop();
    this.removeFromParent();
  }
  override destroy(): void {
    super.destroy();
    this.removeView();
    this.gate.destroy();
  }
}
