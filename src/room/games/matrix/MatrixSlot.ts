/*
 * Shows one round's winning sign, count and amount, or an offer with a countdown. `catch` puts in
 * the sign, and `win` builds on it to add the amount and the lit back. `offer` starts a repeater
 * that keeps changing the sign until `clear` or `destroy` stops it, so `clear` has to run before
 * the slot is used for a round again.
 */
import { CARD_RATES } from '../../../config/cardMatrix';
import { amount, carved, plate } from '../../../core/kit';
import { MathUtil } from '../../../core/util/MathUtil';
import { type Container, Group, Picture } from '../../../engine/display';
import { clearTimer, setRepeater } from '../../../engine/ticker';
import { ease, sized, tween } from '../../../engine/tween';
import { countText, type Round } from './Ladder';
import { signOf } from './MatrixCard';

const [CLOSED, WON] = ['luckySWK_slot_png', 'luckySWK_slotWon_png'];

const TIPS = -48;

/** A niche for what a round has won; the last one also offers another round. */
export class MatrixSlot extends Group {
  private readonly back = this.addChild(Object.assign(new Picture(CLOSED), { middle: true }));
  private readonly sign = this.addChild(Object.assign(new Picture(), { middle: true, y: -18, visible: false }));
  private readonly note = this.addChild(carved('', 24, { middle: true, x: 34, y: 12 })({}));
  private readonly rate = this.addChild(amount({ middle: true, y: 48 }, 'font5_fnt')({}));
  /** What the offer says, over the slot's own top. */
  private readonly tips = this.addChild(plate({ width: 176, height: 76, y: TIPS, visible: false, color: 'red' })({}));
  private readonly tipsLab = carved('', 26, { centerX: 0, centerY: -2, align: 'center' })({});
  private timer = -1;

  constructor() {
    super();
    this.tips.addChild(this.tipsLab);
  }

  /** A sign has flown in. */
  catch({ type, count }: Round): void {
    this.sign.key = signOf(type);
    this.sign.visible = true;
    this.note.text = countText(count);
    tween<Container>(this.sign).to(sized(1.3), 60).to(sized(1), 90);
  }
  win(round: Round): void {
    // Sets sign and count anew, so a slot can be filled without any sign having flown in.
    this.catch(round);
    this.back.key = WON;
    this.rate.text = `${round.bet}`;
    this.leap();
  }
  clear(): void {
    // Otherwise a running offer would go on replacing the sign's picture beneath the next round.
    clearTimer(this.timer);
    this.back.key = CLOSED;
    this.sign.visible = false;
    this.note.text = '';
    this.rate.text = '';
    this.tips.visible = false;
  }
  /** Whatever the next round may bring flickers by. */
  offer(text: string): void {
    // Stops an earlier repeater before its handle is overwritten, and empties the note and rate of
    // the last round.
    this.clear();
    this.tipsLab.text = text;
    this.tips.visible = true;
    this.back.key = WON;
    this.sign.visible = true;
    this.timer = setRepeater(() => {
      this.sign.key = signOf(MathUtil.RandInt(1, CARD_RATES.length + 1));
    }, 50);
    this.leap();
  }
  tick(left: number): void {
    // The label that otherwise holds the winnings counts the seconds here; `clear` empties it
    // afterwards.
    this.rate.text = `${left}S`;
    this.leap(1.05);
  }
  private leap(size = 1.2): void {
    tween<Container>(this).to(sized(size), 100, ease.quadOut).to(sized(1), 260, ease.backOut);
  }
  override destroy(): void {
    // The repeater would otherwise go on setting the key of a destroyed picture.
    clearTimer(this.timer);
    super.destroy({ children: true });
  }
}
