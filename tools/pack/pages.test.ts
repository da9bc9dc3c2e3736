/*
 * Checks how `pagesOf` spreads pieces over pages: the first test looks at which keys share a page,
 * the second at where the boxes lie. Both make bare pieces with `piece` and read only the returned
 * keys, places and sides, so no picture is drawn.
 */
import { expect, test } from 'vitest';
import { pagesOf } from './pages.mjs';

const piece = (key: string, side = 300, folder = 'art') => ({ key, keys: [key], also: [], size: [side, side], folder });

test('a group brings what it needs and little else', () => {
  const groups = {
    common: ['button'],
    shop: ['button', 'shelf', 'coin', 'dot'],
    bag: ['button', 'sack', 'coin'],
    mail: ['dot'],
  };
  const names = ['button', 'shelf', 'sack', 'coin'].map((key) => piece(key));
  const pages = pagesOf([...names, piece('dot', 20), piece('loose')], groups, new Set(['common']));
  const places = Object.fromEntries(
    pages.map(({ key, places: all }) => [key, all.map((place: { piece: { key: string } }) => place.piece.key).sort()]),
  );
  expect(places).toEqual({
    page_common_0: ['button'],
    page_shop_0: ['shelf'],
    // Too small for a page of its own: it lies with who has least, so that the shop needn't come for it.
    page_mail_0: ['dot'],
    page_bag_0: ['sack'],
    'page_shop+bag_0': ['coin'],
    page__art_0: ['loose'],
  });
});

test('pieces never touch, so that no light of a neighbour shows at their edges', () => {
  // 37 shares no factor with 200, so all 90 sides differ, and none is over 259: i = 6 gives 60 +
  // 22 = 82.
  const pieces = Array.from({ length: 90 }, (_, i) => piece(`${i}`, 60 + ((i * 37) % 200)));
  for (const { places, width, height } of pagesOf(pieces, {}, new Set())) {
    expect(Math.max(width, height)).toBeLessThanOrEqual(1024);
    const boxes = places.map(({ x, y, piece: { size } }: { x: number; y: number; piece: { size: number[] } }) => [
      x,
      y,
      x + size[0],
      y + size[1],
    ]);
    for (const [i, [left, top, right, bottom]] of boxes.entries()) {
      for (const [l, t, r, b] of boxes.slice(i + 1)) {
        // `right` is the first column past a box, so a neighbour that begins just there fails too.
        expect(right < l || r < left || bottom < t || b < top).toBe(true);
      }
    }
  }
});
