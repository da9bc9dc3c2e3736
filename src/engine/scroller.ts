import { Group } from './display';

/** A window on a content that may be larger. */
export class Scroller extends Group {
  readonly content: Group;

  constructor(content = new Group()) {
    super();
    this.content = this.addChild(content);
  }

  /** How far the content is scrolled; it stays within its ends. */
  get scrollV(): number {
    return -this.content.y;
  }
  set scrollV(value: number) {
    this.content.y = -Math.max(0, Math.min(value, this.content.height - this.height));
  }
  get scrollH(): number {
    return -this.content.x;
  }
  set scrollH(value: number) {
    this.content.x = -Math.max(0, Math.min(value, this.content.width - this.width));
  }
}
