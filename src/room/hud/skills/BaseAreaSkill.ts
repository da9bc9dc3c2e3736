import { AreaSkillType } from '../../../config/enums/pond';
import { HistoryModel } from '../../../core/model/HistoryModel';
import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { SkillMask } from '../../../core/motion/SkillMask';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { oopenCheckBoxConfirm } from '../../../core/ui/dialogs';
import { myId } from '../../../core/ui/me';
import { popTips } from '../../../core/ui/tips';
import { Clip } from '../../../engine/clip';
import type { TextRun } from '../../../engine/text';
import { RoomSkillBtnSkin } from '../barSkins';

/** What a button asks for, as the server numbers it. */
export type AreaRequest = 1 | 2 | 4 | 5;

interface Rhythm {
  request: AreaRequest;
  /** Which of the seat's counts it refills from. */
  uses: number;
  /** Seconds until all uses are back. */
  rest(seat: Roomer): number;
  /** Milliseconds between two uses. */
  pause: number;
}
const RHYTHMS: Readonly<Record<AreaSkillType, Rhythm>> = {
  [AreaSkillType.KILL_SOON]: { request: 2, uses: 1, rest: (seat) => seat.getSoonKillCD(), pause: 2000 },
  [AreaSkillType.GB_KILL_SOON]: { request: 5, uses: 3, rest: (seat) => seat.getGbSoonKillCD(), pause: 2000 },
  [AreaSkillType.FIRE_RAIN]: { request: 1, uses: 0, rest: (seat) => seat.getRainKillCD(), pause: 650 },
  [AreaSkillType.GB_FIRE_RAIN]: { request: 4, uses: 2, rest: (seat) => seat.getGbRainKillCD(), pause: 650 },
};

/**
 * A skill that strikes an area. It has some uses with a short pause after each; the rest that brings them all back begins
 * with the first.
 */
export abstract class BaseAreaSkill extends RoomSkillBtnSkin {
  protected roomer = Director.getModelByKey(RoomModel).getRoomerById(myId());
  protected readonly request: AreaRequest;
  private readonly rhythm: Rhythm;
  private readonly restMask = new SkillMask(this.bCDGroup, 60, true);
  private readonly pauseMask = new SkillMask(this.sCDGroup, 60, false, 0.8);
  private useCount = 1;
  private maxUseCount = 1;
  private resting = false;
  private pausing = false;
  private light?: Clip;

  /** `glow` is the light that goes on while the skill is worth a use. */
  constructor(
    type: AreaSkillType,
    protected readonly glow: string,
  ) {
    super();
    this.rhythm = RHYTHMS[type];
    this.request = this.rhythm.request;
    this.pivot.set(40, 40);
    this.bCDGroup.mask = this.bCDBmp;
    this.sCDGroup.mask = this.sCDBmp;
    this.showCount();
  }

  // ── Uses ───────────────────────────────────────────────────────────────────

  get isHaveCount(): boolean {
    return this.useCount > 0;
  }
  canUseSkill(): boolean {
    return !this.pausing && this.isHaveCount;
  }
  /** While it rests, what the server tells of its uses comes with the refill. */
  setUseCount(count: number): void {
    if (this.resting) return;
    this.useCount = this.maxUseCount = count;
    this.showCount();
  }
  reduceUseCount(): void {
    this.useCount = Math.max(0, this.useCount - 1);
    this.showCount();
    this.pausing = true;
    this.pauseMask.start(this.getLittleCd(), this.stopSamllBtnTick, this);
  }
  getLittleCd(): number {
    return this.rhythm.pause;
  }
  stopSamllBtnTick(): void {
    this.pausing = false;
    this.pauseMask.stop();
  }

  startBtnTick(): void {
    if (!this.roomer || this.useCount !== this.maxUseCount) return;
    this.resting = true;
    this.restMask.start(this.getTimeTotal(this.rhythm.rest(this.roomer)), this.stopBtnTick, this);
  }
  stopBtnTick(): void {
    this.resting = false;
    this.restMask.stop();
    if (this.roomer) this.setUseCount(this.roomer.getSkillMaxNumByType(this.rhythm.uses));
  }
  getTimeTotal(seconds: number): number {
    return 1000 * (seconds + 0.3);
  }
  /** A rest that began with a request ends when that was refused: nothing has been used. */
  setCDStatus(on: boolean, start = false): void {
    if (start) this.startBtnTick();
    else if (!on && this.resting && this.useCount === this.maxUseCount) this.stopBtnTick();
  }

  // ── Asking ─────────────────────────────────────────────────────────────────

  sendUseSkill(skillType: AreaRequest, isAuto = false): void {
    if (this.canUseSkill()) _Notification_.send(NotifyEnum.KILL_SOON, { skillType, isAuto });
    else if (!isAuto) popTips(this.pausing ? '技能释放中,请稍后.' : '技能次数不足,请等待冷却完成。');
  }
  /** A bonus card makes the skill dearer: asks, until the player wants to hear no more of it. */
  checkGunAdd(skillType: AreaRequest, text: readonly TextRun[]): boolean {
    const history = Director.getModelByKey(HistoryModel);
    if (!this.roomer?.getGunAddCost() || history.getGunAddAndUseKill()) return false;
    oopenCheckBoxConfirm(text, (ticked) => {
      if (ticked) history.setGunAddAndUseKill(true);
      this.sendUseSkill(skillType);
    });
    return true;
  }

  // ── Light ──────────────────────────────────────────────────────────────────

  getMC(): Clip {
    if (!this.light) {
      this.light = new Clip('ef_killsoon');
      this.light.eventMode = 'none';
      this.light.pivot.set(75, 75);
      this.light.position.set(40, 40);
    }
    this.light.visible = true;
    return this.addChild(this.light);
  }
  /** "bao" flares up once and leaves the glow behind; anything else goes on. */
  playEF(label: string): void {
    if (label === 'bao') this.getMC().play(label, 1, () => this.getMC().play(this.glow));
    else this.getMC().play(label);
  }
  stopEF(): void {
    this.light?.stop();
    if (this.light) this.light.visible = false;
  }

  override destroy(): void {
    this.restMask.stop();
    this.pauseMask.stop();
    this.roomer = null;
    super.destroy({ children: true });
  }

  private showCount(): void {
    this.countLab.text = `x${this.useCount}`;
  }
}
