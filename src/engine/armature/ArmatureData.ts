import type { Texture } from 'pixi.js';
import { getBytes, getJson, getTexture } from '../resources';
import { cut } from '../textures';
import { type ArmatureFile, type Rig, readArmatures } from './read';

/** Where the pictures of an armature lie on its `_tex_png`: the content of its `_tex_json`. */
export interface ArmatureSheet {
  frames: Record<string, readonly [x: number, y: number, width: number, height: number]>;
}

/** One armature file with its pictures. It lives as long as anyone uses it: a factory or a display. */
export class ArmatureData {
  readonly rigs: ReadonlyMap<string, Rig>;
  readonly pictures: readonly Texture[];
  /** White shapes of the pictures that flash. */
  readonly shapes: readonly (Texture | undefined)[];
  private users = 0;

  constructor(
    readonly file: ArmatureFile,
    { frames }: ArmatureSheet,
    readonly page: Texture,
    private readonly forget: () => void = () => {},
  ) {
    const picture = (name: string): Texture => {
      const place = frames[name];
      if (!place) throw new Error(`the picture "${name}" is not on the sheet`);
      return cut(page, ...place);
    };
    this.rigs = new Map(file.rigs.map((rig) => [rig.name, rig]));
    this.pictures = file.pictures.map(({ name }) => picture(name));
    this.shapes = file.pictures.map(({ shape }) => (shape ? picture(shape) : undefined));
  }

  /** An armature by its name; a file that holds just one gives that, whatever it is called. */
  rig(name: string): Rig | undefined {
    return this.rigs.get(name) ?? (this.rigs.size === 1 ? this.file.rigs[0] : undefined);
  }
  hold(): this {
    this.users++;
    return this;
  }
  release(): void {
    if (--this.users === 0) this.forget();
  }
}

const loaded = new Map<string, ArmatureData>();

/** The data of a resource whose files are there: read once as long as these stay, however many names and factories it serves. */
export const armatureData = (resource: string): ArmatureData | undefined => {
  const known = loaded.get(resource);
  const page = getTexture(`${resource}_tex_png`);
  if (known && (!page || known.page === page)) return known;
  const bytes = getBytes(`${resource}_ske_dbbin`);
  const sheet = getJson<ArmatureSheet>(`${resource}_tex_json`);
  if (!bytes || !sheet || !page) return known;
  try {
    const data: ArmatureData = new ArmatureData(readArmatures(bytes), sheet, page, () => {
      if (loaded.get(resource) === data) loaded.delete(resource);
    });
    loaded.set(resource, data);
    return data;
  } catch (error) {
    console.error(`[Animation] ${resource}:`, error);
    return undefined;
  }
};
