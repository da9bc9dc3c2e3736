import {
  BatchableSprite,
  CanvasPool,
  ExtensionType,
  extensions,
  GCManagedHash,
  getPo2TextureFromSource,
  type InstructionSet,
  type Renderer,
  type Texture,
  TexturePool,
  type ViewContainer,
} from 'pixi.js';

export const LABEL_PIPE = 'label';

/** What is drawn once and then shown as a picture. */
export interface Inked extends ViewContainer<Print> {
  /** Grows with every change of what is drawn. */
  readonly version: number;
  /** Where there is ink, in the object's own pixels; nothing when it is empty. */
  readonly ink: { x: number; y: number; width: number; height: number } | undefined;
  draw(context: CanvasRenderingContext2D): void;
  /** Asks for a new drawing. */
  redraw(): void;
}

/** The largest picture that every phone can hold. */
const MOST_PIXELS = 4096;
/** Browsers keep the shapes of all texts that a canvas has ever drawn: after so many it gives way to a new one. */
const DRAWS_MOST = 500;
/** Enlarged text is drawn larger; steps keep a growing one from being drawn anew in every frame. */
const STEPS = [1, 1.5, 2, 3, 4];
const stepOf = ({ a, b, c, d }: { a: number; b: number; c: number; d: number }): number => {
  const scale = Math.sqrt(Math.max(a * a + b * b, c * c + d * d));
  return STEPS.find((step) => scale <= step * 1.2) ?? 4;
};

class Print extends BatchableSprite {
  version = -1;
  step = 1;
  /** Whether there is anything to show. */
  filled = false;
  constructor(inked: Inked) {
    super();
    this.renderable = inked;
    this.transform = inked.groupTransform;
    this.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }
}

class LabelPipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: LABEL_PIPE } as const;
  private readonly managed: GCManagedHash<Inked>;
  /** Grown in this frame beyond what they were drawn for. */
  private readonly blurred: Inked[] = [];
  private drawn = 0;

  constructor(private readonly renderer: Renderer) {
    this.managed = new GCManagedHash<Inked>({
      renderer,
      type: 'renderable',
      name: 'labels',
      onUnload: (inked) => this.giveBack(inked._gpuData[renderer.uid]),
    });
    renderer.runners.resolutionChange.add(this);
    renderer.runners.contextChange.add(this);
    renderer.runners.postrender.add(this);
  }

  addRenderable(inked: Inked, instructions: InstructionSet): void {
    const print = this.freshPrint(inked);
    if (print.filled) this.renderer.renderPipes.batch.addToBatch(print, instructions);
    else print._batch = null as never;
  }
  updateRenderable(inked: Inked): void {
    const print = this.printOf(inked);
    if (!print._batch) return;
    if (stepOf(inked.groupTransform) > print.step) this.blurred.push(inked);
    print._batcher.updateElement(print);
  }
  /** True asks for a new order of drawing; most new texts fit where the old one stood. */
  validateRenderable(inked: Inked): boolean {
    const print = this.freshPrint(inked);
    if (!print.filled || !print._batch) return print.filled !== !!print._batch;
    return !print._batcher.checkAndUpdateTexture(print, print.texture);
  }

  postrender(): void {
    for (const inked of this.blurred) if (!inked.destroyed) inked.redraw();
    this.blurred.length = 0;
  }
  resolutionChange(): void {
    this.forget();
  }
  contextChange(): void {
    this.forget();
  }
  destroy(): void {
    this.managed.destroy();
  }

  private forget(): void {
    for (const inked of Object.values(this.managed.items)) inked?.unload();
  }
  private printOf(inked: Inked): Print {
    const known = inked._gpuData[this.renderer.uid];
    if (known) return known;
    const print = new Print(inked);
    inked._gpuData[this.renderer.uid] = print;
    this.managed.add(inked);
    return print;
  }

  private freshPrint(inked: Inked): Print {
    const print = this.printOf(inked);
    const step = Math.max(print.step, stepOf(inked.groupTransform));
    if (print.version !== inked.version || step > print.step) this.print(inked, print, step);
    return print;
  }

  private print(inked: Inked, print: Print, step: number): void {
    print.version = inked.version;
    print.step = step;
    const { ink } = inked;
    print.filled = !!ink;
    if (!ink) return;
    const density = Math.min(this.renderer.resolution * step, MOST_PIXELS / Math.max(ink.width, ink.height));
    const width = Math.ceil(ink.width * density);
    const height = Math.ceil(ink.height * density);
    if (++this.drawn % DRAWS_MOST === 0) CanvasPool.clear();
    const sheet = CanvasPool.getOptimalCanvasAndContext(width, height);
    const { canvas, context } = sheet;
    context.setTransform(density, 0, 0, density, -ink.x * density, -ink.y * density);
    inked.draw(context as CanvasRenderingContext2D);

    const old = print.texture as Texture | null;
    const source = old?.source;
    if (old && source?.pixelWidth === canvas.width && source.pixelHeight === canvas.height) {
      old.frame.width = width;
      old.frame.height = height;
      source.resource = canvas;
      source.emit('update', source);
      old.updateUvs();
    } else {
      this.giveBack(print);
      print.texture = getPo2TextureFromSource(canvas as never, width, height, 1);
      this.renderer.texture.initSource(print.texture.source);
    }
    CanvasPool.returnCanvasAndContext(sheet);
    print.bounds.minX = ink.x;
    print.bounds.minY = ink.y;
    print.bounds.maxX = ink.x + width / density;
    print.bounds.maxY = ink.y + height / density;
  }
  private giveBack(print: Print | undefined): void {
    const texture = print?.texture as Texture | null | undefined;
    if (!print || !texture) return;
    const { source } = texture;
    source.resource = null;
    source.uploadMethodId = 'unknown';
    source.alphaMode = 'no-premultiply-alpha';
    TexturePool.returnTexture(texture);
    print.texture = null as never;
  }
}
extensions.add(LabelPipe);
