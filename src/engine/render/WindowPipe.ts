import {
  type Container,
  type Effect,
  ExtensionType,
  extensions,
  type Instruction,
  type InstructionSet,
  Matrix,
  Point,
  type RenderTarget,
  type WebGLRenderer,
} from 'pixi.js';
import { Rect } from '../display/Picture';

interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Shows only what lies in a rectangle of an object's own pixels, and lets touches hit only that. */
export class Window implements Effect {
  readonly pipe = 'window';
  readonly priority = 0;
  constructor(public area: Area) {}
  covers(x: number, y: number): boolean {
    const { area } = this;
    return x >= area.x && y >= area.y && x < area.x + area.width && y < area.y + area.height;
  }
  destroy(): void {}
}

/** A plain rectangle as the mask of another object: it may move, and needs no pass of its own either. */
class RectMask implements Effect {
  static readonly extension = { type: ExtensionType.MaskEffect, priority: 1 } as const;
  static test(mask: unknown): boolean {
    return mask instanceof Rect;
  }
  readonly pipe = 'window';
  readonly priority = 0;
  mask?: Rect;

  get area(): Area {
    return { x: 0, y: 0, width: this.mask?.width ?? 0, height: this.mask?.height ?? 0 };
  }
  init(mask: Rect): void {
    this.mask = mask;
    // It stands in no batch: a visible one that moves would be looked for there.
    mask.renderable = mask.measurable = false;
  }
  reset(): void {
    if (this.mask) this.mask.renderable = this.mask.measurable = true;
    this.mask = undefined;
  }
  destroy(): void {
    this.reset();
  }
}

interface Opening extends Instruction {
  window?: Window | RectMask;
  /** Whose pixels the window is measured in. */
  container?: Container;
}
/** What a window leaves of a target, in its own pixels. */
class Box {
  target?: RenderTarget;
  left = 0;
  top = 0;
  right = 0;
  bottom = 0;
}

const way = new Matrix();
const corner = new Point();

/** Cuts with the graphics card's own scissors: no mask is drawn. */
class WindowPipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'window' } as const;
  /** One for each window that is open now, from the outermost; the others wait for the next frame. */
  private readonly boxes: Box[] = [];
  private open = 0;

  constructor(private readonly renderer: WebGLRenderer) {
    renderer.runners.prerender.add(this);
    const { adaptor } = renderer.renderTarget;
    const start = adaptor.startRenderPass;
    // Another target has pixels of its own, and is cleared as it begins.
    adaptor.startRenderPass = (...pass: Parameters<typeof start>) => {
      renderer.gl.disable(renderer.gl.SCISSOR_TEST);
      start.apply(adaptor, pass);
      this.cut(pass[0]);
    };
  }

  push(window: Window | RectMask, container: Container, instructions: InstructionSet): void {
    this.add(instructions, { window, container: window instanceof RectMask ? window.mask : container });
  }
  pop(_window: unknown, _container: Container, instructions: InstructionSet): void {
    this.add(instructions, {});
  }
  execute({ window, container }: Opening): void {
    if (window && container) this.fit(window, container);
    else this.open--;
    this.cut(this.renderer.renderTarget.renderTarget);
  }
  prerender(): void {
    this.open = 0;
  }
  destroy(): void {}

  private add(instructions: InstructionSet, opening: Partial<Opening>): void {
    this.renderer.renderPipes.batch.break(instructions);
    instructions.add({ renderPipeId: 'window', canBundle: false, ...opening });
  }

  private cut(target: RenderTarget): void {
    const { gl } = this.renderer;
    const box = this.boxes[this.open - 1] as Box | undefined;
    if (box?.target !== target) {
      gl.disable(gl.SCISSOR_TEST);
      return;
    }
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(box.left, box.top, Math.max(0, box.right - box.left), Math.max(0, box.bottom - box.top));
  }

  private fit({ area }: Window | RectMask, container: Container): void {
    const { renderTarget, globalUniforms } = this.renderer;
    const { viewport, renderTarget: target } = renderTarget;
    const { projectionMatrix, worldTransformMatrix, offset } = globalUniforms.globalUniformData;
    way.copyFrom(worldTransformMatrix);
    way.translate(-offset.x, -offset.y).prepend(projectionMatrix).append(container.groupTransform);
    let left = Infinity;
    let top = Infinity;
    let right = -Infinity;
    let bottom = -Infinity;
    for (let i = 0; i < 4; i++) {
      corner.set(area.x + (i & 1 ? area.width : 0), area.y + (i & 2 ? area.height : 0));
      way.apply(corner, corner);
      const x = viewport.x + ((corner.x + 1) / 2) * viewport.width;
      const y = viewport.y + ((corner.y + 1) / 2) * viewport.height;
      left = Math.min(left, x);
      top = Math.min(top, y);
      right = Math.max(right, x);
      bottom = Math.max(bottom, y);
    }
    const around = this.boxes[this.open - 1] as Box | undefined;
    const outer = around?.target === target ? around : undefined;
    this.boxes[this.open] ??= new Box();
    const box = this.boxes[this.open++];
    box.target = target;
    box.left = Math.max(Math.round(left), outer?.left ?? -Infinity);
    box.top = Math.max(Math.round(top), outer?.top ?? -Infinity);
    box.right = Math.min(Math.round(right), outer?.right ?? Infinity);
    box.bottom = Math.min(Math.round(bottom), outer?.bottom ?? Infinity);
  }
}
extensions.add(WindowPipe, RectMask);
