/*
 * Runs a laser shot as one script: load the art, play the entrance, wait for the shot, play the
 * beam, end. show() starts it, and fire() reaches it through `firing` and `shoot`. The button and
 * the countdown only send a notice; the beam starts once fire() is called from outside. Angle and
 * result are handed in the same way and can be read back while the script runs.
 */
import { carved, plate } from '../../core/kit';
import { loadedArt } from '../../core/motion/art';
import { Act, first, run, type Script, type Wait } from '../../core/motion/script';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { Payout } from '../../core/session/payouts';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { UIWrap } from '../../core/ui/UIWrap';
import { fromStage, Group } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { Props } from '../shows/Props';

const ART = 'laserGun';
const AIMING = 20;
/** The beam leads away from the gun, this wide and long. */
const BEAM = { half: 100, length: 2000 };

/** What the beam has won, once the server has told. */
export interface Burnt {
  coins: number;
  pay: Payout;
}

/** A laser in the place of a turret: its owner has some seconds to aim one shot. */
export class LaserGameView extends Group {
  private readonly props = new Props();
  /**
   * Holds the gun's art and is also what covers() measures against, so one angle turns both.
   */
  private readonly aim = this.addChild(new Group());
  private readonly countDownLab = carved('', 26, { x: 100, centerY: -3 })({});
  /** The own turret stands at the stage's lower edge: there is little room below it. */
  private readonly fireBtn = this.addChild(
    plate({ color: 'red', width: 200, height: 72, y: 20 }, carved('发射', 30, { x: 28, centerY: -3 }))({}),
  );
  private readonly press = new UIWrap(this.fireBtn);
  private giveUp?: () => void;
  private shoot?: () => void;
  private timer = -1;
  private seat = 0;
  private isMe = false;
  private active = false;
  private firing = false;
  private won?: Burnt;

  constructor() {
    super();
    this.fireBtn.label = 'laserFire';
    this.fireBtn.addChild(this.countDownLab);
    this.press.onClick = () => this.tell('fire');
  }

  /**
   * Detaches the view from its parent, so it has to be added after this call. A result left from
   * the last shot is dropped.
   */
  show(seat: number, isMe: boolean): void {
    this.removeView();
    this.seat = seat;
    this.isMe = isMe;
    this.active = true;
    this.firing = false;
    this.won = undefined;
    this.offer(false);
    this.giveUp = run(this.script(), () => {
      this.tell('end');
      this.removeView();
    });
  }
  /** Clockwise from straight up. */
  setGunAngle(degrees: number): void {
    this.aim.angle = degrees;
  }
  /**
   * Works before the script is waiting: `firing` stays set, and the wait then passes at once.
   * Further calls do nothing.
   */
  fire(): void {
    if (this.firing) return;
    this.firing = true;
    this.offer(false);
    this.shoot?.();
  }
  setResult(won: Burnt): void {
    // A result that is about to be replaced is booked first, or its pay would be lost with it.
    this.won?.pay.book();
    this.won = won;
  }
  getResult(): Burnt | undefined {
    return this.won;
  }
  getPos(): number {
    return this.seat;
  }
  getIsMe(): boolean {
    return this.isMe;
  }
  getFireing(): boolean {
    return this.firing;
  }
  getStart(): boolean {
    return this.active;
  }
  getAngle(): number {
    return this.aim.angle;
  }
  /** Whether the beam lies over a point of the stage. */
  covers(x: number, y: number): boolean {
    // In the gun's own coordinates the beam runs up from 0, 0: (80, -300) is hit, (120, -300) is
    // too far aside, and (0, 50) lies behind.
    const at = fromStage(this.aim, { x, y });
    return Math.abs(at.x) <= BEAM.half && at.y <= 0 && at.y >= -BEAM.length;
  }
  removeView(): void {
    this.giveUp?.();
    this.active = false;
    this.shoot = undefined;
    clearTimer(this.timer);
    this.props.clear();
    this.removeFromParent();
  }
  override destroy(): void {
    this.removeView();
    this.press.destroy();
    super.destroy({ children: true });
  }

  private *script(): Script {
    yield loadedArt(ART);
    const gun = this.aim.addChild(this.props.armature(ART, { x: 0, y: 0 }));
    if (this.isMe) SoundMgr.playSound('jgy_change');
    // Used twice: a shot during the entrance cuts it short, and the second wait then finds
    // `firing` set and goes straight on.
    const shot: Wait = (go) => {
      if (this.firing) go();
      else this.shoot = go;
      return () => {
        this.shoot = undefined;
      };
    };
    const start = new Act(
      gun,
      this.isMe ? 'laser_start' : 'laser_other_start',
      this.isMe ? 'laser_idle' : 'laser_other',
    );
    yield first(start.end, shot);
    if (this.isMe && !this.firing) this.countDown();
    yield shot;
    SoundMgr.playSound('jgy_laser');
    const beam = new Act(gun, 'laser_fashe');
    // The script stops at each of the two events in turn; only the owner's view reports them, as
    // send_1 and send_2.
    for (const step of [1, 2]) {
      yield beam.at(`deadFish_${step}`);
      if (this.isMe) this.tell(`send_${step}`);
    }
    yield beam.end;
    yield new Act(gun, 'laser_end').end;
  }
  /** It fires by itself when the time is up. */
  private countDown(): void {
    let left = AIMING;
    // Must come before the repeater is set, since offer() clears the timer.
    this.offer(true);
    this.countDownLab.text = `(${left}s)`;
    this.timer = setRepeater(() => {
      this.countDownLab.text = `(${--left}s)`;
      // From 20, the twentieth tick shows 0 and sends the notice.
      if (left > 0) return;
      clearTimer(this.timer);
      this.tell('fire');
    }, 1000);
  }
  private tell(step: string): void {
    _Notification_.send(NotifyEnum.SPECIAL_SKILL, { type: 'laser', step, seat: this.seat });
  }
  private offer(on: boolean): void {
    clearTimer(this.timer);
    this.fireBtn.visible = on;
  }
}
