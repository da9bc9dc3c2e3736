// An armature as pictures on grids: what a small figure needs of its bones.
import { createCanvas } from '@napi-rs/canvas';
import { edgesOf, roomOf } from '../edges.mjs';
import { CELLS, wavesOf } from './grids.mjs';
import { MOMENTS } from './tracks.mjs';

const FAINT = 0.05;

/**
 * Slots are matched by their index, so `slots` must list them in the same order at every moment.
 * Each is drawn once, as it is at moment 0; only its corners move.
 */
export function piecesOfBones({ slots, detail, scale }) {
  const moments = Array.from({ length: MOMENTS }, (_, i) => slots(i / MOMENTS));
  return moments[0].flatMap((slot, number) => {
    // One alpha serves the whole stroke: a slot fully seen for half of it is painted at 0.5.
    const alpha = moments.reduce((sum, all) => sum + Math.min(1, all[number].alpha), 0) / MOMENTS;
    if (alpha < FAINT) return [];
    const sharp = scale * detail;
    const room = roomOf(slot.draw, slot.frame).map((edge) => edge * sharp);
    const [x, y] = room.map(Math.floor);
    const whole = createCanvas(Math.ceil(room[2]) - x, Math.ceil(room[3]) - y);
    const ctx = whole.getContext('2d');
    ctx.translate(-x, -y);
    ctx.scale(sharp, sharp);
    slot.draw(ctx, slot.frame);
    const [left, top, width, height] = edgesOf(whole);
    const canvas = createCanvas(width, height);
    const own = canvas.getContext('2d');
    own.globalAlpha = alpha;
    own.drawImage(whole, -left, -top);

    // A slot that hangs on several bones can bend, and needs columns to do so; otherwise four
    // corners will do.
    const columns = slot.world.length > 1 ? CELLS : 1;
    const swings = [0, 1].flatMap((row) =>
      Array.from({ length: columns + 1 }, (_, column) => {
        const at = [x + left + (width * column) / columns, y + top + height * row].map((each) => each / sharp);
        // With home at [0, 0] and an empty box, the swings hold full positions, not distances from
        // rest.
        return wavesOf(
          moments.map((all) => all[number].carry(...at)),
          [0, 0],
        );
      }),
    );
    return [{ canvas, box: [0, 0, 0, 0], columns, rows: 1, swings }];
  });
}
