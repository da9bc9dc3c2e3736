// The bytes of `name_ske_dbbin`. `src/engine/armature/read.ts` is their other half: change both, and the version with them.
export const VERSION = 1;
const MARK = [0x5a, 0x53, 0x4b];

// How finely a channel is kept: x, y, turn, wide and high of a bone, then alpha, flash and frame of a slot.
const BONE_STEPS = [0.05, 0.05, 0.05, 0.001, 0.001];
const SLOT_STEPS = [0.005, 0.01, 1];

export function write(rigs, pictures) {
  const body = [];
  /** Small numbers, negative ones too, take one byte. */
  const int = (value) => {
    let rest = value < 0 ? -value * 2 - 1 : value * 2;
    while (rest > 127) {
      body.push((rest % 128) + 128);
      rest = Math.floor(rest / 128);
    }
    body.push(rest);
  };
  const real = (...values) => body.push(...new Uint8Array(Float32Array.from(values).buffer));
  const text = (value) => {
    const bytes = new TextEncoder().encode(value);
    int(bytes.length);
    body.push(...bytes);
  };
  const list = (items, each) => {
    int(items.length);
    for (const item of items) each(item);
  };

  list(pictures, ({ name, shape = '', box }) => {
    text(name);
    text(shape);
    real(...box);
  });
  list(rigs, (rig) => {
    text(rig.name);
    real(...rig.box);
    list(rig.parents, int);
    list(rig.slots, (slot) => {
      text(slot.name);
      list(slot.bones, int);
      list(slot.pictures, ({ number }) => int(number));
      real(...(slot.box ?? [0, 0, 0, 0]));
      int(colour(slot.tint ?? '#FFFFFF'));
      int(colour(slot.light));
      int(slot.additive ? 1 : 0);
    });
    real(...rig.rest);
    list(rig.clips, (clip) => {
      text(clip.name);
      int(clip.over);
      real(clip.length);
      int(clip.times);
      list(clip.events, ([name, time]) => {
        text(name);
        real(time);
      });
      int(clip.rows);
      int(clip.mixed);
      list(clip.places, int);
      clip.columns.forEach((column, i) => {
        const step = stepOf(rig, clip.places[i], column);
        real(step);
        let before = 0;
        for (const value of column) {
          const now = Math.round(value / step);
          int(now - before);
          before = now;
        }
      });
    });
  });
  const bytes = Uint8Array.from([...MARK, VERSION, 0, 0, 0, 0, ...body]);
  new DataView(bytes.buffer).setUint32(4, checksum(bytes), true);
  return bytes;
}

function stepOf({ parents }, place, column) {
  const inSlots = place - parents.length * 5;
  const step = inSlots < 0 ? BONE_STEPS[place % 5] : SLOT_STEPS[inSlots % 3];
  const most = column.reduce((sum, value) => Math.max(sum, Math.abs(value)), 0);
  return Math.max(step, most / 32767);
}

const colour = (hex) => Number.parseInt(hex.slice(1), 16);

/** Of all that follows the head. */
function checksum(bytes) {
  let sum = 0x811c9dc5;
  for (let i = 8; i < bytes.length; i++) sum = Math.imul(sum ^ bytes[i], 0x01000193);
  return sum >>> 0;
}
