/*
 * Turns the solved bone matrices of an armature into what the renderer draws for each slot. A slot
 * with pictures gets a look: one bone carries sprites through a matrix, several bones bend a mesh
 * strip vertex by vertex. A slot's live object hangs on a holder that takes the bone's matrix as
 * it is. All of them read the same world array, so the bones must be solved before anything is
 * placed. Matrices are written straight into the nodes, which is why each write is followed by a
 * notice to the renderer.
 */
import { type Container, Mesh, MeshGeometry, Sprite, type Texture } from 'pixi.js';
import { Group } from '../display';
import type { ArmatureData } from './ArmatureData';
import { bend, COLUMNS, type Ribbon, ribbonOf } from './pose';
import type { Box, Rig, SlotData } from './read';

/** What is fainter than this shows nothing. */
export const UNSEEN = 0.004;

/** What a slot shows by itself. Hidden parts shrink to nothing: switching them off would rebuild the whole scene. */
export interface Look {
  /** From back to front. */
  readonly nodes: readonly Container[];
  /**
   * `frame` is an index into the slot's own pictures and must lie within them; Slot.place rounds
   * and clamps it first.
   */
  place(world: Float32Array, alpha: number, flash: number, frame: number): void;
}

/** The renderer asks for its place; the armature has written that already. */
export class Holder extends Group {
  override updateLocalTransform(): void {}

  hang(world: Float32Array, bone: number, alpha: number): void {
    // The first six numbers belong to the armature itself, so bone 2 begins at 18.
    const at = (bone + 1) * 6;
    this.localTransform.set(world[at], world[at + 1], world[at + 2], world[at + 3], world[at + 4], world[at + 5]);
    this.alpha = alpha;
    // Not just transparent: what hides takes no touches.
    this.visible = alpha > UNSEEN;
    // Writing to the matrix directly bypasses the setters that would report a change, so it is
    // reported here.
    this._onUpdate();
  }
}

class Piece extends Sprite {
  private gone = false;
  override updateLocalTransform(): void {}

  /** Stretches the picture over a box that hangs on a bone. */
  hang(texture: Texture, box: Box, world: Float32Array, at: number, alpha: number): void {
    // The first faint call flattens the matrix and reports it; further ones return early and cost
    // nothing until the piece is seen again.
    if (alpha < UNSEEN) {
      if (!this.gone) this.localTransform.set(0, 0, 0, 0, 0, 0);
      else return;
      this.gone = true;
      this._onUpdate();
      return;
    }
    this.gone = false;
    if (this.texture !== texture) this.texture = texture;
    // A box from -40 to 60 with a texture 50 wide gives (60 + 40) / 50 = 2, so the picture is
    // drawn at twice its width along the bone.
    const wide = (box[2] - box[0]) / texture.frame.width;
    const high = (box[3] - box[1]) / texture.frame.height;
    const to = this.localTransform;
    to.a = world[at] * wide;
    to.b = world[at + 1] * wide;
    to.c = world[at + 2] * high;
    to.d = world[at + 3] * high;
    // The picture's origin is its top left corner, so that corner of the box is carried through
    // the bone's matrix.
    to.tx = world[at] * box[0] + world[at + 2] * box[1] + world[at + 4];
    to.ty = world[at + 1] * box[0] + world[at + 3] * box[1] + world[at + 5];
    this.alpha = Math.min(1, alpha);
    this._onUpdate();
  }
}

/** A picture on one bone. A flash is its white shape in the colour of the light, laid over it. */
class Stiff implements Look {
  readonly nodes: readonly Piece[];
  private readonly piece: Piece;
  private readonly glow?: Piece;

  constructor(
    private readonly data: ArmatureData,
    private readonly slot: SlotData,
  ) {
    this.piece = dressed(new Piece(data.pictures[slot.pictures[0]]), slot, slot.tint);
    const shape = data.shapes[slot.pictures[0]];
    if (shape) this.glow = dressed(new Piece(shape), slot, slot.light);
    this.nodes = this.glow ? [this.piece, this.glow] : [this.piece];
  }

  place(world: Float32Array, alpha: number, flash: number, frame: number): void {
    const { data, slot } = this;
    const picture = slot.pictures[frame];
    const box = data.file.pictures[picture].box;
    const at = (slot.bones[0] + 1) * 6;
    this.piece.hang(data.pictures[picture], box, world, at, alpha);
    // A picture without a white shape leaves the last one on the glow.
    this.glow?.hang(data.shapes[picture] ?? this.glow.texture, box, world, at, alpha * flash);
  }
}

/**
 * Four numbers a column, u and v of the upper end, then of the lower: v is 0 above and 1 below, u
 * runs from 0 to 1 across the columns.
 */
const UVS = Float32Array.from({ length: COLUMNS * 4 }, (_, i) =>
  i % 2 ? Number(i % 4 === 3) : Math.floor(i / 4) / (COLUMNS - 1),
);
/**
 * Two triangles between neighbouring columns: the second gap gives 2, 3, 4 and 4, 3, 5.
 */
const TRIANGLES = Uint32Array.from(
  { length: (COLUMNS - 1) * 6 },
  (_, i) => Math.floor(i / 6) * 2 + [0, 1, 2, 2, 1, 3][i % 6],
);

/** A picture that bends along several bones: a mesh small enough to stay in the renderer's batch. */
class Bent implements Look {
  readonly nodes: readonly Mesh[];
  private readonly ribbons: readonly Ribbon[];
  private readonly positions = new Float32Array(COLUMNS * 4);
  private readonly geometry: MeshGeometry;
  private readonly glow?: Mesh;

  constructor(
    private readonly data: ArmatureData,
    private readonly slot: SlotData,
    rig: Rig,
  ) {
    this.ribbons = slot.pictures.map((picture) => ribbonOf(rig, slot.bones, data.file.pictures[picture].box));
    const { positions } = this;
    // Picture and glow share this geometry, so one bend moves both.
    this.geometry = new MeshGeometry({ positions, uvs: UVS, indices: TRIANGLES });
    const strip = (texture: Texture, colour: number): Mesh =>
      dressed(new Mesh({ geometry: this.geometry, texture }) as Mesh, slot, colour);
    const shape = data.shapes[slot.pictures[0]];
    if (shape) this.glow = strip(shape, slot.light);
    const piece = strip(data.pictures[slot.pictures[0]], slot.tint);
    this.nodes = this.glow ? [piece, this.glow] : [piece];
  }

  place(world: Float32Array, alpha: number, flash: number, frame: number): void {
    const { data, slot, positions, nodes } = this;
    const picture = slot.pictures[frame];
    // With all vertices on one point the triangles have no area; the next visible call writes
    // every one anew.
    if (alpha < UNSEEN) positions.fill(0);
    else bend(this.ribbons[frame], world, positions);
    nodes[0].alpha = Math.min(1, alpha);
    if (nodes[0].texture !== data.pictures[picture]) nodes[0].texture = data.pictures[picture];
    if (this.glow) this.glow.alpha = Math.min(1, alpha * flash);
    // The positions change in place, so the buffer has to be told to upload them again.
    this.geometry.getBuffer('aPosition').update();
  }
}

const dressed = <T extends Sprite | Mesh>(node: T, slot: SlotData, colour: number): T => {
  node.tint = colour;
  node.label = slot.name;
  if (slot.additive) node.blendMode = 'add';
  return node;
};

/**
 * Without pictures there is no look, and the slot puts its holder in the armature instead. A
 * ribbon needs at least two bones, since its reach comes from the step between them.
 */
export const lookOf = (data: ArmatureData, rig: Rig, slot: SlotData): Look | undefined => {
  if (!slot.pictures.length) return undefined;
  return slot.bones.length > 1 ? new Bent(data, slot, rig) : new Stiff(data, slot);
};
