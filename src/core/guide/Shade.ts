import { Component, type Container, Rect, stage } from '../../engine/display';
import { apart } from '../../engine/looks';

/** The stage in the dark, but for the shape of a stencil; it takes every touch, also in the light. */
export class Shade extends Component {
  private stencil?: Container;

  constructor({ color, alpha }: { color: number; alpha: number }) {
    super();
    Object.assign(this, { width: stage.width, height: stage.height });
    this.addChild(new Rect(stage.width, stage.height, color)).alpha = alpha;
    this.filters = apart();
  }
  cut(stencil: Container): void {
    if (stencil !== this.stencil) this.stencil?.destroy({ children: true });
    this.stencil = this.addChild(stencil);
    stencil.blendMode = 'erase';
  }
}
