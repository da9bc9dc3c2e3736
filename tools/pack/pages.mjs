// Packs pieces on pages: what is loaded together lies together.
// The package's own entry is not a module.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';

const SIDE = 2048;
const GAP = 2;
/** Larger pictures stand alone. */
const LARGE = 512 * 512;

export const standsAlone = ({ size: [width, height], opaque }) =>
  opaque || width * height > LARGE || Math.max(width, height) > SIDE / 2;

/** Groups come in the order in which they are loaded: a shared piece lies with the first that needs it. */
export function pagesOf(pieces, groups) {
  const home = new Map();
  for (const [name, keys] of Object.entries(groups)) {
    for (const key of keys) if (!home.has(key)) home.set(key, name);
  }
  const heaps = new Map();
  for (const piece of pieces) {
    if (standsAlone(piece)) continue;
    const group = home.get(piece.key) ?? `_${piece.folder}`;
    if (!heaps.has(group)) heaps.set(group, []);
    heaps.get(group).push(piece);
  }
  return [...heaps].flatMap(([group, heap]) => {
    const packer = new MaxRectsPacker(SIDE, SIDE, GAP, { smart: true, pot: false, square: false, border: 1 });
    packer.addArray(heap.map((piece) => ({ width: piece.size[0], height: piece.size[1], piece })));
    return packer.bins.map(({ width, height, rects }, number) => ({
      key: `page_${group}_${number}`,
      width,
      height,
      places: rects.map(({ x, y, piece }) => ({ x, y, piece })),
    }));
  });
}
