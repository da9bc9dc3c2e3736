/*
 * Counts down the remaining time of the boss fight once a second and takes the player there on a
 * tap. The time is kept in BossFightModel: startProcess resets it, and each tick takes one second
 * off and writes it anew. At zero the view stops its timer and sends RM_BOSSFIGHT_PROCESS, but
 * does not remove itself.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { CONFIG } from '../../core/CONFIG';
import { ALL, carved } from '../../core/kit';
import { BossFightModel } from '../../core/model/BossFightModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { gotoBossRoom } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';
import { DARKENS, UIWrap } from '../../core/ui/UIWrap';
import { group, picture, skinned } from '../../engine/skin';
import { clearOwner, setRepeater } from '../../engine/ticker';
import { touch } from '../../engine/touch';

const SECOND = 1000;
/** Nobody has fired for so long. */
const CALM = 1500;
const BossFightProcess = group({ width: 274, height: 60 }).with({
  bg: picture('cui_well_png', { borders: 16, ...ALL }),
  nameLab: carved('众神领域激战中', 22, { centerX: 0, y: 4 }),
  timeLab: carved('', 21, { centerX: 0, y: 31, color: 0xffe27a }),
});

/** How long the fight of the camps still runs; a tap leads there. */
export class BossFightProcessView extends skinned(BossFightProcess) {
  private readonly model = Director.getModelByKey(BossFightModel);
  private readonly wrap = new UIWrap(this, ...DARKENS);

  constructor() {
    super();
    this.label = 'BossFightProcessView';
    this.wrap.onClick = () => this.join();
    this.appear();
    this.startProcess();
  }
  /** It hangs where fish swim: a finger that fires on there still means them. */
  appear(): void {
    this.eventMode = 'none';
    touch.whenFree(CALM, () => {
      // The wait can outlast the view, since destroy does not cancel it.
      if (!this.destroyed) this.eventMode = 'static';
    });
  }
  startProcess(): void {
    // Without this a second start would add another repeater and the time would run twice as fast.
    this.stopProcess();
    this.model.resetLastTime();
    this.write();
    // The last argument makes the view the owner by which stopProcess finds the repeater.
    setRepeater(() => this.tick(), SECOND, this);
  }
  stopProcess(): void {
    clearOwner(this);
  }
  private write(): void {
    this.timeLab.text = `活动剩余时间：${this.model.getTimerDesc()}`;
  }
  private tick(): void {
    this.model.reduceLastTime(1);
    this.write();
    // With 2 seconds left, the first tick leaves 1 and returns here; the second leaves 0 and ends
    // the countdown.
    if (this.model.getCountDown() > 0) return;
    this.stopProcess();
    _Notification_.send(NotifyEnum.RM_BOSSFIGHT_PROCESS);
  }
  private join(): void {
    // The room is checked first, so a player who is already in a boss room only gets a tip.
    // Without a Group in the model, openBossFight is called instead of entering the room.
    if (CONFIG.isBossRoom(um().getRoomType())) popTips('当前已经在世界Boss房间');
    else if (this.model.Group) gotoBossRoom(Room.BossFightRoom_Normal);
    else CONFIG.openBossFight();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.stopProcess();
    this.wrap.destroy();
    super.destroy({ children: true });
  }
}
