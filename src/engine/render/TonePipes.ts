import 'pixi.js/browser';
import {
  type BatchableElement,
  BatcherPipe,
  type ColorMatrix,
  ColorMatrixFilter,
  Container,
  colorBitGl,
  compileHighShaderGlProgram,
  extensions,
  type Filter,
  type FilterEffect,
  FilterPipe,
  type Geometry,
  GlBatchAdaptor,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type InstructionSet,
  type Renderer,
  roundPixelsBitGl,
  Shader,
  UniformGroup,
} from 'pixi.js';

/** So many different tones can be on the screen at once; more than these are drawn the slow way. */
const MOST = 24;
/** New red, green and blue: three factors each, and what is added. */
const SIZE = 12;

const table = new UniformGroup(
  { uTones: { value: new Float32Array(MOST * SIZE), type: 'vec4<f32>', size: MOST * 3 } },
  { isStatic: true },
);
const places = new Map<string, number>();
/** Where a tone stands in the table; 0 is none, and nothing means that the table is full. */
const placeOf = (rows: readonly number[]): number | undefined => {
  const name = rows.join();
  const known = places.get(name);
  if (known !== undefined) return known;
  const place = places.size + 1;
  if (place >= MOST) return undefined;
  places.set(name, place);
  table.uniforms.uTones.set(rows, place * SIZE);
  table.update();
  return place;
};

/** One tone seen through another. */
const through = (outer: readonly number[], inner: readonly number[]): number[] =>
  Array.from({ length: SIZE }, (_, i) => {
    const row = i - (i % 4);
    const [red, green, blue, plus] = outer.slice(row, row + 4);
    const column = i % 4;
    return red * inner[column] + green * inner[4 + column] + blue * inner[8 + column] + (column === 3 ? plus : 0);
  });

/** A colour matrix that objects share. Alone on an object it costs nothing: the colours change as the batch is drawn. */
export class Tone {
  readonly rows: readonly number[];
  private slow?: Filter;

  /** Four rows of five: the factors of red, green, blue and alpha, and what is added on the scale to 255. */
  constructor(private readonly matrix: readonly number[]) {
    this.rows = [0, 5, 10].flatMap((row) => [...matrix.slice(row, row + 3), matrix[row + 4] / 255]);
  }
  get filter(): Filter {
    if (!this.slow) {
      const filter = new ColorMatrixFilter();
      filter.matrix = this.matrix.map((value, i) => (i % 5 === 4 ? value / 255 : value)) as ColorMatrix;
      this.slow = filter;
    }
    return this.slow;
  }
}

const toneOf = ({ filters }: FilterEffect): Tone | undefined => {
  const [only] = (filters ?? []) as readonly unknown[];
  return filters?.length === 1 && only instanceof Tone ? only : undefined;
};

class ToneBatchPipe extends BatcherPipe {
  private tones: Array<{ rows: readonly number[]; place: number }> = [];

  /** Everything up to `close` is drawn in this tone; false when there is no room for one more. */
  open({ rows }: Tone): boolean {
    const outer = this.tones.at(-1);
    const seen = outer ? through(outer.rows, rows) : rows;
    const place = placeOf(seen);
    if (place === undefined) return false;
    this.tones.push({ rows: seen, place });
    return true;
  }
  close(): void {
    this.tones.pop();
  }
  override buildStart(instructions: InstructionSet): void {
    this.tones = [];
    super.buildStart(instructions);
  }
  override addToBatch(element: BatchableElement, instructions: InstructionSet): void {
    // The second lowest bit on is free in what the batch packs for each corner.
    (element as unknown as { roundPixels: number }).roundPixels = (this.tones.at(-1)?.place ?? 0) * 2;
    super.addToBatch(element, instructions);
  }
}

class ToneFilterPipe extends FilterPipe {
  private readonly batch: () => ToneBatchPipe;
  private readonly cheap = new Set<FilterEffect>();

  constructor(renderer: Renderer) {
    super(renderer);
    this.batch = () => renderer.renderPipes.batch as unknown as ToneBatchPipe;
  }
  override push(effect: FilterEffect, container: Container, instructions: InstructionSet): void {
    const tone = toneOf(effect);
    if (tone && this.batch().open(tone)) {
      this.cheap.add(effect);
      return;
    }
    this.cheap.delete(effect);
    const filters = (effect.filters as readonly unknown[]).map((one) => (one instanceof Tone ? one.filter : one));
    super.push({ ...effect, filters } as unknown as FilterEffect, container, instructions);
  }
  override pop(effect: FilterEffect, container: Container, instructions: InstructionSet): void {
    if (this.cheap.delete(effect)) this.batch().close();
    else super.pop(effect, container, instructions);
  }
}

const toneBit = {
  name: 'tone-bit',
  vertex: {
    header: `
      uniform vec4 uTones[${MOST * 3}];
      out float vTone;
      out vec4 vRed;
      out vec4 vGreen;
      out vec4 vBlue;
    `,
    main: `
      vTone = floor(aTextureIdAndRound.x / 2.);
      int tone = int(vTone) * 3;
      vRed = uTones[tone];
      vGreen = uTones[tone + 1];
      vBlue = uTones[tone + 2];
    `,
  },
  fragment: {
    header: `
      in float vTone;
      in vec4 vRed;
      in vec4 vGreen;
      in vec4 vBlue;
    `,
    // Colours come multiplied by alpha: what is added has to be so as well.
    end: `
      if (vTone > 0.5) {
        vec3 toned = vec3(dot(vRed, finalColor), dot(vGreen, finalColor), dot(vBlue, finalColor));
        finalColor.rgb = clamp(toned, 0., finalColor.a);
      }
    `,
  },
};

class ToneBatchAdaptor extends GlBatchAdaptor {
  private shader?: Shader;

  override start(pipe: BatcherPipe, geometry: Geometry): void {
    const { limits, shader } = pipe.renderer as Renderer & {
      shader: { updateUniformGroup(group: UniformGroup): void };
    };
    const { maxBatchableTextures } = limits;
    this.shader ??= new Shader({
      glProgram: compileHighShaderGlProgram({
        name: 'batch',
        bits: [colorBitGl, generateTextureBatchBitGl(maxBatchableTextures), roundPixelsBitGl, toneBit],
      }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxBatchableTextures), tones: table },
    });
    super.start(pipe, geometry, this.shader);
    shader.updateUniformGroup(table);
  }
}

extensions.remove(BatcherPipe, FilterPipe, GlBatchAdaptor);
extensions.add(ToneBatchPipe, ToneFilterPipe, ToneBatchAdaptor);

// The renderer only looks again when an object's first filter comes or its last one goes; a tone is part of the order of drawing.
const filters = Object.getOwnPropertyDescriptor(Container.prototype, 'filters') as Required<PropertyDescriptor>;
extensions.mixin(
  Container,
  Object.defineProperty({}, 'filters', {
    ...filters,
    set(this: Container, value: Filter | Filter[] | null) {
      filters.set.call(this, value);
      this._markStructureAsChanged();
    },
  }),
);
