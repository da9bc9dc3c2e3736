/*
 * Draws the gold gun in pieces: a base with side wings, a fan of feathers for the right wing, and
 * a pipe that ends in a flower of petals. Each piece is drawn around the pivot and leans on the
 * order of its calls for depth.
 */
import { glow } from '../base/light.mjs';
import { lerp } from '../base/numbers.mjs';
import { SIDES } from './bases.mjs';
import { cabochon, feather, plate, platform, studs, trace, turned } from './metal.mjs';

/** The raised right wing in three rows of feathers. */
export const wing = (ctx) => {
  const rows = [
    { metal: 'pearl', width: 21, from: 1.95, to: 0.42, lengths: [48, 64, 79, 92, 101, 104, 100] },
    { metal: 'pearl', width: 19, from: 1.85, to: 0.5, lengths: [34, 46, 57, 65, 69, 66] },
    { metal: 'gold', width: 17, from: 1.7, to: 0.6, lengths: [24, 32, 39, 42, 40] },
  ];
  for (const { metal, width, from, to, lengths } of rows) {
    // Spreads a row evenly between its two angles. Seven feathers from 1.95 to 0.42 are 0.255
    // apart, starting a little below the horizontal. A row needs at least two lengths, or the
    // division is 0 / 0.
    lengths.forEach((length, i) => {
      feather(ctx, {
        x: 16,
        y: -8,
        length,
        width,
        metal,
        angle: lerp(from, to, i / (lengths.length - 1)),
      });
    });
  }
};

export const goldBase = (ctx) => {
  SIDES.wings(ctx, 'gold');
  platform(ctx, { foot: 'gold', drum: 'navy', top: 'gold', light: '#FFE38A' });
  studs(ctx, { y: 19, rx: 59, ry: 26, count: 8, r: 3, metal: 'pearl' });
  cabochon(ctx, { x: 0, y: 52, r: 8, color: '#F23D45' });
  for (const side of [-1, 1]) cabochon(ctx, { x: side * 36, y: 48, r: 5, color: '#2F9BFF' });
};

/** The barrel without its wings. */
export const goldPipe = (ctx) => {
  turned(ctx, [
    [40, 34, 8, 11, 'gold'],
    [34, 25, 17, 25, 'gold'],
    [25, -8, 29, 27, 'navy'],
    [-8, -17, 31, 29, 'gold', 1],
    [-17, -34, 25, 21, 'gold'],
    [-34, -39, 24, 24, 'pearl', 1],
    [-39, -76, 20, 18, 'gold'],
    [-76, -81, 22, 22, 'pearl', 1],
  ]);
  const petals = (list, drop) =>
    list.forEach(([x, lean]) => {
      // Petals further out end lower: the tip is at -118 for x 0 and at about -113.8 for x 19.
      const tip = [x + lean, -118 + Math.abs(x) * 0.22];
      const leaf = trace([
        [x - 9, -80 + drop],
        [x - 12 + lean * 0.5, -98, ...tip],
        [x + 12 + lean * 0.5, -98, x + 9, -80 + drop],
      ]);
      plate(ctx, leaf, 'gold', [x - 8, -116, x + 8, -80], { outline: 1.8, bevel: 1.2 });
    });
  petals(
    [
      [-12, -6],
      [12, 6],
    ],
    0,
  );
  // The glow lies between the two back petals and the three front ones, so the flower seems lit
  // from inside.
  glow(ctx, 0, -100, 30, '#FFF3B0', 0.9);
  petals(
    [
      [-19, -12],
      [19, 12],
    ],
    2,
  );
  petals([[0, 0]], 5);
  cabochon(ctx, { x: 0, y: 9, r: 11, color: '#F23D45' });
};
