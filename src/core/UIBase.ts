import { Component, type Container, type Group, stage } from '../engine/display';
import { Buttons, type PressLook } from './ui/Buttons';
import type { Press } from './ui/UIWrap';

/** A skin holder as large as the stage: it places its background and its root, and makes its buttons. */
export class UIBase extends Component {
  declare readonly bg?: Container;
  declare readonly root?: Group;
  private readonly _btns = new Buttons();
  /** The background has a place of its own choice. */
  private grown = false;

  constructor() {
    super();
    this.width = stage.width;
    this.height = stage.height;
  }
  protected override childrenCreated(): void {
    super.childrenCreated();
    if (!this.grown) this.resetBg();
  }

  uibg(): Container | undefined {
    return this.bg;
  }
  getBg(): Container | undefined {
    return this.bg;
  }
  /** The background covers the stage. */
  resetBg(): void {
    if (this.bg) Object.assign(this.bg, { x: 0, width: stage.width, height: stage.height, scale: 1 });
  }
  /** Fits the background to the stage's height, in the middle: a low stage shows 1600 pixels of its width. */
  centerBgByHeight(): void {
    this.growBg(() => stage.height / 720);
  }
  /** Covers the stage with the background in its own proportions, from its middle. */
  coverByBg(): void {
    this.growBg(({ width, height }) => Math.max(stage.width / width, stage.height / height));
  }
  private growBg(by: (own: Container) => number): void {
    const { bg } = this;
    if (!bg) return;
    this.grown = true;
    // Its own size again, whatever it was stretched to.
    Object.assign(bg, { width: Number.NaN, height: Number.NaN });
    const scale = by(bg);
    bg.scale.set(scale);
    bg.position.set((stage.width - bg.width * scale) / 2, (stage.height - bg.height * scale) / 2);
  }
  /** Puts content that reaches this far around the root's origin into the middle of the stage. */
  setRootPos(left: number, top: number, right: number, bottom: number): void {
    this.setRootPosX(left, right);
    const { root } = this;
    if (root) root.y = (stage.height - top - bottom) / 2 + top + (root.middle ? root.pivot.y : 0);
  }
  setRootPosX(left: number, right: number): void {
    const { root } = this;
    if (root) root.x = (stage.width - left - right) / 2 + left + (root.middle ? root.pivot.x : 0);
  }

  /** Gives a button its look, its sound and its action. */
  bindUIClick(target: Container, handler: Press, receiver: unknown = this, ...look: PressLook): void {
    this._btns.bind(target, handler, receiver, look);
  }
  /** A button's look and sound alone. */
  pushUIClickTarget(target: Container, ...look: PressLook): void {
    this._btns.add(target, look);
  }

  /** Lets its buttons go. Whoever shows it takes it off the stage. */
  override destroy(): void {
    this._btns.release();
  }
}
