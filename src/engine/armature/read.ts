// The bytes of an armature file. `tools/pack/armature/write.mjs` is their other half.
import { BONE, SLOT } from './pose';

const VERSION = 1;
const MARK = [0x5a, 0x53, 0x4b];

/** Rows a second: what callers count as frames. */
export const FRAME_RATE = 30;

export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** What an armature reports: a moment inside an animation, the end of a pass, the end of a play. */
export interface ArmatureEvent {
  readonly type: 'frameEvent' | 'loopComplete' | 'complete';
  /** The moment's name; the end of a pass has none. */
  readonly name: string;
  readonly animation: string;
}

/** An animation as rows of differences from rest. */
export interface Clip {
  readonly name: string;
  /** Seconds. */
  readonly length: number;
  /** How often it plays of its own accord; 0 is endless. */
  readonly times: number;
  /** The loop that goes on beneath an action. */
  over?: Clip;
  readonly moments: readonly { readonly at: number; readonly event: ArmatureEvent }[];
  readonly looped: ArmatureEvent;
  readonly completed: ArmatureEvent;
  readonly rows: number;
  /** How many of the places are mixed between rows; frames of pictures, which come last, are not. */
  readonly mixed: number;
  readonly places: Uint16Array;
  readonly steps: Float32Array;
  readonly values: Int16Array;
}

export interface SlotData {
  readonly name: string;
  /** One that carries it, or several along which it bends. */
  readonly bones: readonly number[];
  /** Numbers of its pictures, one for each frame; none where a live object is awaited. */
  readonly pictures: readonly number[];
  /** The room of a live object. */
  readonly box: Box;
  readonly tint: number;
  readonly light: number;
  readonly additive: boolean;
}

export interface Rig {
  readonly name: string;
  readonly box: Box;
  readonly parents: Int16Array;
  readonly rest: Float32Array;
  readonly slots: readonly SlotData[];
  readonly clips: ReadonlyMap<string, Clip>;
}

export interface PictureData {
  readonly name: string;
  /** Its white shape, where it is ever seen to flash. */
  readonly shape: string;
  readonly box: Box;
}

export interface ArmatureFile {
  readonly pictures: readonly PictureData[];
  readonly rigs: readonly Rig[];
}

/** Reads a file; one that is damaged, cut short or of another version is refused whole. */
export const readArmatures = (buffer: ArrayBuffer): ArmatureFile => {
  const bytes = new Uint8Array(buffer);
  const view = new DataView(buffer);
  if (bytes.length < 8 || MARK.some((byte, i) => bytes[i] !== byte)) throw new Error('this is no armature');
  if (bytes[3] !== VERSION) throw new Error(`version ${bytes[3]} of the armature format, ${VERSION} is known`);
  if (view.getUint32(4, true) !== checksum(bytes)) throw new Error('the armature is damaged');

  let at = 8;
  const int = (): number => {
    let value = 0;
    for (let unit = 1; ; unit *= 128) {
      const byte = bytes[at++];
      value += (byte & 127) * unit;
      if (byte < 128) break;
    }
    return value % 2 ? -(value + 1) / 2 : value / 2;
  };
  const real = (): number => {
    at += 4;
    return view.getFloat32(at - 4, true);
  };
  const letters = new TextDecoder();
  const text = (): string => {
    const length = int();
    at += length;
    return letters.decode(bytes.subarray(at - length, at));
  };
  const list = <T>(each: () => T): T[] => Array.from({ length: int() }, each);
  const box = (): Box => [real(), real(), real(), real()];

  const readSlot = (): SlotData => ({
    name: text(),
    bones: list(int),
    pictures: list(int),
    box: box(),
    tint: int(),
    light: int(),
    additive: int() === 1,
  });
  const readClip = (): [Clip, over: number] => {
    const name = text();
    const event = (type: ArmatureEvent['type'], own = ''): ArmatureEvent => ({ type, name: own, animation: name });
    const over = int();
    const head = {
      name,
      length: real(),
      times: int(),
      moments: list(() => ({ event: event('frameEvent', text()), at: real() })),
      looped: event('loopComplete'),
      completed: event('complete'),
    };
    const [rows, mixed] = [int(), int()];
    const places = Uint16Array.from(list(int));
    const steps = new Float32Array(places.length);
    const values = new Int16Array((rows + 1) * places.length);
    for (let column = 0; column < places.length; column++) {
      steps[column] = real();
      let value = 0;
      for (let row = 0; row <= rows; row++) values[row * places.length + column] = value += int();
    }
    return [{ ...head, rows, mixed, places, steps, values }, over];
  };
  const readRig = (): Rig => {
    const [name, area, parents, slots] = [text(), box(), Int16Array.from(list(int)), list(readSlot)];
    const rest = Float32Array.from({ length: parents.length * BONE + slots.length * SLOT }, real);
    const clips = list(readClip);
    for (const [clip, over] of clips) clip.over = clips[over]?.[0];
    return { name, box: area, parents, rest, slots, clips: new Map(clips.map(([clip]) => [clip.name, clip])) };
  };
  return { pictures: list(() => ({ name: text(), shape: text(), box: box() })), rigs: list(readRig) };
};

/** Of all that follows the head. */
const checksum = (bytes: Uint8Array): number => {
  let sum = 0x811c9dc5;
  for (let i = 8; i < bytes.length; i++) sum = Math.imul(sum ^ bytes[i], 0x01000193);
  return sum >>> 0;
};
