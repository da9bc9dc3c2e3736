/*
 * Shows one packet as a movie clip with its amount written over it. The owner drives it through
 * the play methods and learns from their callbacks when a shutting or opening has ended or a tap
 * has come. Timers carry the packet as their owner, so destroy can drop whatever still waits.
 */
import { Group } from '../../engine/display';
import { Label } from '../../engine/text';
import { clearOwner, setTimer } from '../../engine/ticker';
import { TweenTools } from '../effects/TweenTools';
import { ResUtils } from '../res/ResUtils';

const CLIP = 'redpak_bk';
const FOOT = { x: 100, y: 206 };
const SHOWN = 1000;
const SEEN = 300;

/** One red packet of a draw: it shows its amount, shuts, and opens for whoever has picked it. */
export class RedPakItemActivityView extends Group {
  private readonly movie = ResUtils.getMC(CLIP);
  private readonly amount = new Label({
    size: 45,
    color: 0xd33c22,
    bold: true,
    outline: 0xffffff,
    outlineWidth: 2,
    align: 'center',
  });

  constructor(
    private index: number,
    private money: number,
  ) {
    super();
    // The packet's position and its scaling both refer to this point, so the pulse of playScale
    // grows from it.
    this.pivot.copyFrom(FOOT);
    // The label takes no taps, so they reach the movie beneath it, where playScale listens.
    Object.assign(this.amount, { y: 72, width: 200, eventMode: 'none' });
    this.addChild(this.movie, this.amount);
    this.movie.stop('close');
    this.setData(index, money);
  }
  getIndex(): number {
    return this.index;
  }
  getMoney(): number {
    return this.money;
  }
  setData(index: number, money: number): void {
    this.index = index;
    this.money = money;
    this.amount.text = money;
    TweenTools.clearTween(this);
  }

  /** Lets the amount be read before it goes. */
  playClose(onDone?: () => void): void {
    this.amount.visible = true;
    // The amount goes in the same step that starts the clip, so no number hangs over a packet that
    // is shutting.
    setTimer(
      () => {
        this.amount.visible = false;
        this.movie.play('close', 1, onDone);
      },
      SHOWN,
      this,
    );
  }
  playOpen(onDone?: () => void): void {
    this.movie.play('open', 1, () => {
      this.amount.visible = true;
      setTimer(() => onDone?.(), SEEN, this);
    });
  }
  /** It can be picked, and says so. */
  playScale(on: boolean, onPick?: (packet: RedPakItemActivityView) => void): void {
    TweenTools.clearTween(this);
    this.scale.set(1);
    // The old listener goes before a new one comes; otherwise a second playScale(true) would
    // report each tap twice.
    this.movie.off('pointertap');
    this.movie.eventMode = on ? 'static' : 'none';
    if (!on) return;
    TweenTools.scale(this, 1.03, 1000);
    this.movie.on('pointertap', () => onPick?.(this));
  }
  override destroy(): void {
    if (this.destroyed) return;
    // Timers go first, since a late one would touch the label and movie of a destroyed packet.
    clearOwner(this);
    TweenTools.clearTween(this);
    this.movie.stop();
    super.destroy({ children: true });
  }
}
