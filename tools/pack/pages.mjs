// Packs pieces on pages: what is loaded together lies together.
// The package's own entry is not a module.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import { markOf } from './sources.mjs';

const SIDE = 2048;
/** What no group lists comes one by one, like icons in a bag: a smaller page brings less that nobody asked for. */
const SIDE_OF_LOOSE = 1024;
const GAP = 2;
/** Larger pictures stand alone. */
const LARGE = 512 * 512;
/** Pieces that several groups share get a page of their own when they fill this much. */
const WORTH_A_PAGE = 256 * 256;
const LONG = 100;

export const standsAlone = ({ size: [width, height], opaque }) =>
  Boolean(opaque) || width * height > LARGE || Math.max(width, height) > SIDE_OF_LOOSE - GAP;

const areaOf = (pieces) => pieces.reduce((sum, { size: [width, height] }) => sum + width * height, 0);

/** A page is named after its groups; a file's name can't hold dozens of them. */
const nameOf = (users) => (users.length < LONG ? users : `${users.slice(0, LONG)}_${markOf(users).slice(0, 8)}`);

/** Sorts pieces into heaps by the groups that need them. `first` are the groups that start-up loads. */
function heapsOf(pieces, groups, first) {
  const needs = new Map();
  for (const [name, keys] of Object.entries(groups)) {
    for (const key of keys) needs.set(key, [...(needs.get(key) ?? []), name]);
  }
  const heaps = new Map();
  const put = (group, side, more) => {
    for (const piece of more) {
      const kind = piece.stretches ? 'stretching' : 'still';
      const name = piece.stretches ? `${group}_frames` : group;
      if (!heaps.has(name)) heaps.set(name, { name, side, kind, pieces: [] });
      heaps.get(name).pieces.push(piece);
    }
  };
  const shared = new Map();
  for (const piece of pieces) {
    const users = piece.keys.flatMap((key) => needs.get(key) ?? []);
    const home = users.find((name) => first.has(name)) ?? (new Set(users).size === 1 ? users[0] : undefined);
    if (home) put(home, SIDE, [piece]);
    else if (!users.length) put(`_${piece.folder}`, SIDE_OF_LOOSE, [piece]);
    else {
      const all = [...new Set(users)].join('+');
      shared.set(all, [...(shared.get(all) ?? []), piece]);
    }
  }
  // Too little for that, they lie with whoever has least of his own, if it is little: the others load it as well.
  const own = (group) => areaOf(heaps.get(group)?.pieces ?? []);
  for (const [users, its] of shared) {
    const [host] = users.split('+').toSorted((one, other) => own(one) - own(other));
    const fits = areaOf(its) < WORTH_A_PAGE && own(host) < WORTH_A_PAGE;
    put(fits ? host : nameOf(users), SIDE, its);
  }
  return [...heaps.values()];
}

export function pagesOf(pieces, groups, first) {
  return heapsOf(pieces, groups, first).flatMap(({ name, side, kind, pieces: heap }) => {
    const packer = new MaxRectsPacker(side, side, GAP, { smart: true, pot: false, square: false, border: 1 });
    packer.addArray(heap.map((piece) => ({ width: piece.size[0], height: piece.size[1], piece })));
    return packer.bins.map(({ width, height, rects }, number) => ({
      key: `page_${name}_${number}`,
      kind,
      width,
      height,
      places: rects.map(({ x, y, piece }) => ({ x, y, piece })),
    }));
  });
}
