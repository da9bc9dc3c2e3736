/*
 * Shows a bowl picture with a number on it that starts at 0. Both sit in an inner group, so a
 * nudge squashes them together and leaves the bowl's own scale alone.
 */
import { amount } from '../../../core/kit';
import { fitNumber } from '../../../core/ui/fitText';
import { type Container, Group, Picture } from '../../../engine/display';
import { ease, removeTweens, sized, tween } from '../../../engine/tween';

const BELLY = { y: 28, room: 116 };

/** A treasure bowl with what it holds on its belly. */
export class Bowl extends Group {
  /** What flies in, flies in here. */
  readonly mouth = { x: 0, y: -50 };
  private readonly held = amount({ middle: true, y: BELLY.y })({});
  private readonly picture: Group;

  constructor(kind: number) {
    super();
    this.picture = this.addChild(new Group());
    this.picture.addChild(Object.assign(new Picture(`murvartcaiShen_jbp0${kind}_png`), { middle: true }));
    this.picture.addChild(this.held);
    this.text = '0';
  }
  get text(): string {
    return this.held.text;
  }
  set text(text: string) {
    fitNumber(this.held, text, BELLY.room);
  }
  /** Something fell in. */
  nudge(): void {
    const { picture } = this;
    // A second nudge within 160 ms ends the first one's tween, so two never pull at the same
    // scale, and starts again from the full squash.
    removeTweens(picture);
    picture.scale.set(1.08, 0.9);
    tween<Container>(picture).to(sized(1), 160, ease.backOut);
  }
}
