// An armature as pictures on grids: what a small figure needs of its bones.
import { createCanvas } from '@napi-rs/canvas';
import { CELLS, wavesOf } from './grids.mjs';
import { MOMENTS } from './tracks.mjs';

/** Larger than any slot of a figure. */
const FIELD = 2400;
const FAINT = 0.05;

export function piecesOfBones({ slots, detail, scale }, edgesOf) {
  const moments = Array.from({ length: MOMENTS }, (_, i) => slots(i / MOMENTS));
  return moments[0].flatMap((slot, number) => {
    const alpha = moments.reduce((sum, all) => sum + Math.min(1, all[number].alpha), 0) / MOMENTS;
    if (alpha < FAINT) return [];
    const sharp = scale * detail;
    const side = Math.ceil(FIELD * Math.min(1, sharp));
    const whole = createCanvas(side, side);
    const ctx = whole.getContext('2d');
    ctx.translate(side / 2, side / 2);
    ctx.scale(sharp, sharp);
    slot.draw(ctx, slot.frame);
    const [left, top, width, height] = edgesOf(whole);
    const canvas = createCanvas(width, height);
    const own = canvas.getContext('2d');
    own.globalAlpha = alpha;
    own.drawImage(whole, -left, -top);

    const columns = slot.world.length > 1 ? CELLS : 1;
    const swings = [0, 1].flatMap((row) =>
      Array.from({ length: columns + 1 }, (_, column) => {
        const at = [left + (width * column) / columns, top + height * row].map((each) => (each - side / 2) / sharp);
        return wavesOf(
          moments.map((all) => all[number].carry(...at)),
          [0, 0],
        );
      }),
    );
    return [{ canvas, box: [0, 0, 0, 0], columns, rows: 1, swings }];
  });
}
