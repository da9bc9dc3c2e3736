import { type Container, Group, Picture, Rect, stage } from '../../engine/display';
import { drawn } from '../../engine/looks';

/** The stage in the dark, but for the shape of a stencil; it takes every touch, also in the light. */
export class Shade extends Picture {
  constructor(private readonly look: { color: number; alpha: number }) {
    super();
    this.eventMode = 'static';
  }
  cut(stencil: Container): void {
    const sheet = new Group();
    const dark = sheet.addChild(new Rect(stage.width, stage.height, this.look.color));
    dark.alpha = this.look.alpha;
    stencil.blendMode = 'erase';
    sheet.addChild(stencil);
    const old = this.texture;
    this.texture = drawn(sheet, stage.width, stage.height);
    if (old.source.uid !== this.texture.source.uid) old.source.unload();
    stencil.removeFromParent();
  }
  override destroy(): void {
    if (this.destroyed) return;
    this.texture.source.unload();
    super.destroy();
  }
}
