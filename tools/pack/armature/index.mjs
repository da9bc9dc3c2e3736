// Armatures: skeletal animation, declared in code and compiled to the bytes that the game plays without allocating.
// Pixels, degrees and seconds; y grows downwards.
//
// Below resource/armatures/: export const armatures = { key: declaration }, or { key: { several: { name: declaration } } }
//
// A declaration holds
// box         [left, top, right, bottom]: its size and touch area; as it stands, what shows at rest
// light       the colour to which slots flash
// bones       name: { parent, at: [x, y], turn, scale, loose }     parents first; `loose` (0 to 1) trails by itself
// slots       name: { bone | along: [bones], draw(ctx, frame), frames, depth, alpha, tint, light, additive, detail, box }
//             A slot without `draw` waits for a live display object; `box` is the room it has. `detail` is how many pixels a
//             picture has for each of its own: soft lights need few.
// animations  name: { length, times, over, events: { name: second }, moves: [{ part: { channel: track } }] }
//
// A track is a number, a function of time, or keys in a row: [second, value, second, value, 'ease', …], where an ease tells
// how the value before it is reached. Tracks on one channel add up. An animation keeps what differs from rest, so an action
// is laid `over` a running loop and nothing jumps.
import { compile } from './compile.mjs';
import { castOf } from './pictures.mjs';
import { whereIs } from './where.mjs';
import { write } from './write.mjs';

const longerSide = ({ canvas }) => Math.max(canvas.width, canvas.height);

/**
 * What the resource `name` is made of: `bytes` for `name_ske_dbbin`, and the pictures to pack on `name_tex_png`. Their
 * places go to `name_tex_json` as `{ frames: { [texture name]: [x, y, width, height] } }`. `file` is named in errors.
 */
export function buildArmature(name, declaration, file = `resource/armatures/${name}.mjs`) {
  const cast = castOf();
  const rigs = Object.entries(declaration.several ?? { [name]: declaration }).map(([own, each]) => {
    try {
      return { name: own, ...compile(each, cast.add) };
    } catch (error) {
      throw new Error(`${whereIs(file, error.part)}: armature "${own}": ${error.message}`, { cause: error });
    }
  });
  // Laid out one after the other, the largest first need the least room.
  const textures = cast.textures().toSorted((one, other) => longerSide(other) - longerSide(one));
  return { bytes: write(rigs, cast.pictures), textures };
}
