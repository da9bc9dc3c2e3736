/*
 * Draws a sprite as nine cells whose borders keep their shape while the middle stretches, within
 * Pixi's default batches. The pipe keeps one mesh for each frame and renderer, and computes its
 * vertices anew when the view has changed. Both axes are cut through the same two module-level
 * arrays, so each result must be copied out before the next cut. Updating and validating rely on
 * the batcher that an earlier adding has set on the mesh.
 */
import {
  type Batch,
  type Batcher,
  type BLEND_MODES,
  type DefaultBatchableMeshElement,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type Sprite,
  type Texture,
} from 'pixi.js';

export const FRAME_PIPE = 'frame';

interface Framed extends Sprite {
  readonly borders?: { readonly left: number; readonly top: number; readonly right: number; readonly bottom: number };
}

const SIDE = 4;
/**
 * Two triangles for each cell over a grid of four by four shared vertices: cell 4 starts at corner
 * 5 and gives 5, 6, 10 and 5, 10, 9.
 */
const INDICES = Uint16Array.from({ length: 9 * 6 }, (_, i) => {
  const cell = Math.floor(i / 6);
  const corner = Math.floor(cell / 3) * SIDE + (cell % 3);
  return corner + [0, 1, SIDE + 1, 0, SIDE + 1, SIDE][i % 6];
});

/** Where the four lines of one axis lie in the picture and on the frame. */
const from = new Float32Array(SIDE);
const to = new Float32Array(SIDE);
/**
 * A picture 30 wide with borders of 10 on a frame of 100 has its lines at 0, 10, 20, 30, which
 * land on 0, 10, 90, 100.
 */
const cutAxis = (size: number, whole: number, near: number, far: number, scale: number, start: number, end: number) => {
  const inner = whole - near - far;
  // Borders that use up the whole picture leave no middle to stretch, and the division must not
  // happen.
  const stretch = inner > 0 ? (size - (near + far) * scale) / inner : 0;
  from[0] = start;
  // Where the cut-off edge reaches past a border, the lines fall together and the cell between
  // them is empty instead of running backwards.
  from[1] = Math.min(end, Math.max(start, near));
  from[2] = Math.min(end, Math.max(from[1], whole - far));
  from[3] = end;
  for (let i = 0; i < SIDE; i++) {
    const at = from[i];
    const isNear = at <= near;
    const isFar = at >= whole - far;
    // Without a middle both cuts are one line of the picture, and two of the frame.
    if (isNear && !(isFar && i > 1)) to[i] = at * scale;
    else if (isFar) to[i] = size - (whole - at) * scale;
    else to[i] = near * scale + (at - near) * stretch;
  }
};

/** Nine cells of one picture. The renderer's own know nothing of pictures whose clear edges were cut off. */
class Slices implements DefaultBatchableMeshElement {
  readonly batcherName = 'default';
  /**
   * The batcher then takes positions, uvs and indices from here instead of building four corners
   * from bounds.
   */
  readonly packAsQuad = false;
  readonly topology = 'triangle-list';
  readonly attributeSize = SIDE * SIDE;
  readonly indexSize = INDICES.length;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly indices = INDICES;
  readonly positions = new Float32Array(SIDE * SIDE * 2);
  readonly uvs = new Float32Array(SIDE * SIDE * 2);
  roundPixels: 0 | 1 = 0;
  texture: Texture;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  /**
   * Set by the batcher when the mesh is added; undefined before that.
   */
  _batcher!: Batcher;
  _batch!: Batch;

  constructor(private readonly frame: Framed) {
    this.texture = frame._texture;
    this.fit();
  }
  /**
   * Read from the frame each time, so moving or tinting it needs no new fit.
   */
  get transform() {
    return this.frame.groupTransform;
  }
  get color(): number {
    return this.frame.groupColorAlpha;
  }
  get blendMode(): BLEND_MODES {
    return this.frame.groupBlendMode;
  }

  fit(): void {
    const { frame, positions, uvs } = this;
    const texture = frame._texture;
    this.texture = texture;
    const { orig, trim } = texture;
    const { left = 0, top = 0, right = 0, bottom = 0 } = frame.borders ?? {};
    // Borders of 20 and 20 on a width of 30 give a scale of 0.75, so each becomes 15; the smaller
    // scale of both axes serves for both.
    const { width, height } = frame;
    // Corners that don't fit shrink together and keep their shape.
    const scale = Math.min(1, width / (left + right || 1), height / (top + bottom || 1));
    const { x0, y0, x2, y2 } = texture.uvs;

    // The uvs span only the pixels that were kept, while the borders count from the uncut edge.
    // With 4 cut off and 22 kept, a line at 10 lies 6/22 of the way.
    const [startX, wide] = trim ? [trim.x, trim.width] : [0, orig.width];
    cutAxis(width, orig.width, left, right, scale, startX, startX + wide);
    for (let i = 0; i < SIDE * SIDE; i++) {
      positions[i * 2] = to[i % SIDE];
      uvs[i * 2] = x0 + ((x2 - x0) * (from[i % SIDE] - startX)) / wide;
    }
    const [startY, high] = trim ? [trim.y, trim.height] : [0, orig.height];
    // Overwrites the lines of the x axis, which the loop above has already used up.
    cutAxis(height, orig.height, top, bottom, scale, startY, startY + high);
    for (let i = 0; i < SIDE * SIDE; i++) {
      const row = Math.floor(i / SIDE);
      positions[i * 2 + 1] = to[row];
      uvs[i * 2 + 1] = y0 + ((y2 - y0) * (from[row] - startY)) / high;
    }
  }
  destroy(): void {}
}

class FramePipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: FRAME_PIPE } as const;
  constructor(private readonly renderer: Renderer) {}

  addRenderable(frame: Framed, instructions: InstructionSet): void {
    const slices = this.slicesOf(frame);
    if (frame.didViewUpdate) slices.fit();
    this.renderer.renderPipes.batch.addToBatch(slices, instructions);
  }
  updateRenderable(frame: Framed): void {
    const slices = this.slicesOf(frame);
    // Must come first: the batcher copies the vertices as they are now.
    if (frame.didViewUpdate) slices.fit();
    slices._batcher.updateElement(slices);
  }
  validateRenderable(frame: Framed): boolean {
    const slices = this.slicesOf(frame);
    // True asks for the batches to be built anew, because the current one doesn't hold the new
    // texture.
    return !slices._batcher.checkAndUpdateTexture(slices, frame._texture);
  }
  destroy(): void {}

  private slicesOf(frame: Framed): Slices {
    // Kept by renderer, since a mesh remembers its place in one renderer's batch.
    const known = frame._gpuData as unknown as Record<number, Slices | undefined>;
    return (known[this.renderer.uid] ??= new Slices(frame));
  }
}
extensions.add(FramePipe);
