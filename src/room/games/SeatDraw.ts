import { all, moved, run, type Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { isMe } from '../../core/ui/me';
import { Group, Picture } from '../../engine/display';
import { ease, removeTweens, sized, type Tween, tween } from '../../engine/tween';
import type { Win } from '../shows/Win';
import { caipanPopup } from '../shows/wins/payout';
import { Reel } from './Reel';

const WINDOW = { x: 21, y: 24, pitch: 62 };
const HEIGHT = 120;
const widthOf = (digits: number): number => digits * WINDOW.pitch + 36;

/** A seat draws the multiple of its catch, digit by digit; then the prize is paid. */
export abstract class SeatDraw extends Group {
  isPlaying = false;
  /** The machine with its reels, about its middle. */
  protected readonly drum = this.addChild(new Group());
  private readonly machine = this.drum.addChild(new Picture());
  private readonly reels = [0, 1, 2].map((i) =>
    this.drum.addChild(Object.assign(new Reel(), { x: WINDOW.x + i * WINDOW.pitch, y: WINDOW.y })),
  );
  private giveUp?: () => void;
  private sound = -1;

  constructor(private readonly over: (seat: number) => void) {
    super();
    this.eventMode = 'none';
  }

  protected draw(digits: readonly number[], win: Win): void {
    this.isPlaying = true;
    win.pay.renew();
    this.giveUp = run(this.script(digits, isMe(win.roomer.getUserId())), () => {
      this.clear();
      caipanPopup(win, false);
      this.isPlaying = false;
      this.over(win.roomer.getRoomPos());
    });
  }
  /** Only the own machine is heard. */
  private *script(digits: readonly number[], isOwn: boolean): Script {
    const { machine, reels, drum } = this;
    machine.key = `slot_frame${digits.length}_png`;
    drum.pivot.set(widthOf(digits.length) / 2, HEIGHT / 2);
    for (const [i, reel] of reels.entries()) reel.visible = i < digits.length;
    this.scale.set(0);
    tween<Group>(this).to(sized(1), 250, ease.backOut);
    if (isOwn) this.sound = SoundMgr.playRun('qie_bg');
    // The first one that stands ends the spin for the ear.
    const stopped = (): void => {
      this.hush();
      if (isOwn) SoundMgr.playSound('qie_stop');
    };
    const spins = digits.map((digit, i) => this.spin(reels[i], digit, i, digits.length).call(stopped));
    yield all(...spins.map(moved));
    yield* this.result();
  }
  /** Brings a digit into its window, the i-th of so many. */
  protected abstract spin(reel: Reel, digit: number, i: number, count: number): Tween<Reel>;
  /** What follows once all digits stand. */
  protected abstract result(): Script;

  private hush(): void {
    if (this.sound !== -1) SoundMgr.stopEffectSoundById(this.sound);
    this.sound = -1;
  }
  protected clear(): void {
    this.giveUp?.();
    this.hush();
    for (const part of [this, ...this.reels]) removeTweens(part);
    this.removeFromParent();
  }
  override destroy(): void {
    this.clear();
    this.isPlaying = false;
    super.destroy({ children: true });
  }
}
