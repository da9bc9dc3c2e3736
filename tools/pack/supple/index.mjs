// Figures that are drawn once and move by their points: `src/engine/supple.ts` shows them.
import { piecesOfBones } from './bones.mjs';
import { GAPE } from './grids.mjs';
import { piecesOf } from './layers.mjs';

/** Pixels for each step of a swing: finer than anyone sees. */
const UNIT = 0.1;
/** A mouth that opens less far stays shut. */
const SHUT = 2;
const round = (value) => Math.round(value * 10) / 10;

/** Fish are made where they are declared, so that a change of this folder draws them anew. */
export const living = (figure) => Object.defineProperty(figure, 'make', { value: () => made(figure) });
export const suppleFigure = (figure) => figure.make();

/** A figure's pictures, and how it is told of them once they have their places. */
function made(figure) {
  const { beat, middle, bends } = figure;
  const pieces = (figure.slots ? piecesOfBones : piecesOf)(figure);
  const corners = pieces.flatMap(({ box, swings }) =>
    swings.length ? [[box[0] + swings[0][0], box[1] + swings[0][5]]] : [],
  );
  const at = [0, 1].map((axis) => round(Math.min(...corners.map((corner) => corner[axis]))));
  const steps = (swing, from, to) => Array.from(swing.slice(from, to), (value) => Math.round(value / UNIT));
  const snaps = pieces.some(({ swings }) => swings.some((swing) => Math.hypot(...swing.slice(GAPE)) > SHUT));
  const told = (places) => ({
    at,
    beat,
    middle: middle.map(round),
    bends: Math.round(bends * 100) / 100,
    unit: UNIT,
    grids: pieces.map(({ box: [left, top, right, bottom], columns, rows, swings, shut }, i) => ({
      at: places[i],
      box: [left, top, right - left, bottom - top].map(round),
      cells: [columns, rows],
      swings: swings.flatMap((swing) => steps(swing, 0, GAPE)),
      ...(snaps && { gapes: swings.flatMap((swing) => steps(swing, GAPE)) }),
      ...(shut && { shut }),
    })),
  });
  return { canvases: pieces.map(({ canvas }) => canvas), pieces, told };
}
