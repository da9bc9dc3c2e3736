/*
 * Turns a card by narrowing its back to nothing and then widening its face from nothing. Whoever
 * waits for the turn uses the promise-like field that is fulfilled at its end; subclasses hook
 * into its start and its middle.
 */
import { Word } from '../../../core/motion/script';
import { Group, Picture } from '../../../engine/display';
import { ease, removeTweens, tween } from '../../../engine/tween';
import { CardFace, type CardVO } from './cards';

/**
 * Milliseconds for half a turn: with a delay of 300 the card counts as opened after 300 + 600 +
 * 600 + 200 = 1700.
 */
const HALF = 600;

/** A card that lies face down until somebody turns it. */
export class TurnCard extends Group {
  private readonly back = this.addChild(Object.assign(new Picture('jpsl_back_png'), { middle: true }));
  private readonly face = this.addChild(new CardFace());
  private readonly word = new Word<void>();
  /** Its face can be read. */
  readonly opened = this.word.heard;
  /**
   * Never set back, so a click and a timer can both ask for the turn and the second is ignored.
   */
  private isTurning = false;

  constructor(card: CardVO) {
    super();
    this.face.setData(card);
    this.face.scale.x = 0;
  }
  playAni(delay: number): void {
    if (this.isTurning) return;
    this.isTurning = true;
    tween(this.back).wait(delay).to({ scaleX: 0 }, HALF, ease.backIn);
    tween(this.face)
      .wait(delay + HALF)
      .call(() => this.shows())
      .to({ scaleX: 1 }, HALF, ease.backOut)
      .wait(200)
      .call(() => this.word.give());
    // Runs at once, even when the turn itself is delayed.
    this.turns();
  }
  protected turns(): void {}
  protected shows(): void {}

  override destroy(): void {
    if (this.destroyed) return;
    removeTweens(this.back);
    removeTweens(this.face);
    super.destroy({ children: true });
  }
}
