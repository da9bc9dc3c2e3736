// The alchemist's reels, and the floors of his pagoda.
import { lettering } from '../base/lettering.mjs';
import { fonts } from '../base/palette.mjs';
import { contour, fillShape, hollow, pen, slab, solid, vertical } from '../base/solid.mjs';
import { gem, line } from '../looks/motifs.mjs';
import { JADE } from './furnace.mjs';

/**
 * Size of one reel cell. The tile, both reel pictures and their declared sizes build on it, so the
 * digit strip comes out 52 by 500.
 */
const [WIDE, CELL] = [52, 50];
/**
 * The colours run only across, dark at both sides and bright in the middle, which makes the reel
 * look round. Every cell has the same bands, so stacked cells join without a seam.
 */
const tile = (c, y) => {
  const across = c.createLinearGradient(0, 0, WIDE, 0);
  for (const [at, colour] of [
    [0, '#5A2E12'],
    [0.14, '#B0703A'],
    [0.5, '#F0BE78'],
    [0.86, '#A8662E'],
    [1, '#4E260E'],
  ])
    across.addColorStop(at, colour);
  fillShape(c, slab(0, y, WIDE, CELL, 0), across);
};
/** Nine on top, nought at the foot, one cell a digit; above and below it begins anew. */
const digits = (c) => {
  for (let i = 0; i < 10; i++) {
    tile(c, i * CELL);
    contour(c, line([0, i * CELL], [WIDE, i * CELL]), 'rgba(64,30,10,.55)', 1.6);
    // Counting down from 9 puts the 9 at y 23.4 and the 0 at 473.4. The 1.6 lifts each digit
    // slightly above the middle of its cell.
    lettering(c, String(9 - i), WIDE / 2, i * CELL + CELL / 2 - 1.6, {
      size: 43,
      font: fonts.number,
      rim: 5,
      ink: { fill: ['#E8FFF4', '#6CF0BE', '#1FA880'], rim: '#06352C' },
    });
  }
};
const shut = (c) => {
  tile(c, 0);
  const pane = slab(4, 4, WIDE - 8, CELL - 8, 8);
  fillShape(c, pane, vertical(c, 4, CELL - 4, '#0A4A44', '#138068', '#0A5048'));
  hollow(c, pane, 'rgba(0,24,22,.85)', 5, 0, 3);
  contour(c, pane, '#FFE29A', 1.8);
  lettering(c, '?', WIDE / 2, CELL / 2 - 1, {
    size: 32,
    font: fonts.number,
    rim: 5,
    ink: { fill: ['#FFFFF0', '#FFE58A', '#F0B03A'], rim: '#063A30' },
  });
};
/** A storey between two eaves of glazed tiles; its middle stretches. In one of them there is light. */
const floor = (tone) => (c) => {
  // These must agree with the size given in `pictures`. The shaped parts keep to the outer 26 that
  // `borders` names: the eaves curve ends at 20 and 100, the gems sit at 13 and 107.
  const [wide, high] = [120, 78];
  const body = slab(9, 14, wide - 18, high - 22, 8);
  solid(c, body, tone, { x: 60, y: 40, r: 60, rim: 3, edge: 1.1 });
  contour(c, slab(14, 20, wide - 28, high - 34, 5), 'rgba(190,255,232,.36)', 1.6);
  const roof = pen(`M1 17Q12 16 20 4L${wide - 20} 4Q${wide - 12} 16 ${wide - 1} 17L${wide - 10} 24L10 24Z`);
  solid(
    c,
    roof,
    { light: '#FFF0B4', body: '#F0AE44', shade: '#B0641C', rim: '#52260A' },
    { x: 60, y: 12, r: 50, rim: 2.2, edge: 0.9 },
  );
  solid(
    c,
    slab(5, high - 12, wide - 10, 9, 3),
    { light: '#FFE9B0', body: '#D8944A', shade: '#8E4C22', rim: '#40200E' },
    { x: 60, y: high - 8, r: 50, rim: 2.2, edge: 0.8 },
  );
  for (const x of [13, wide - 13]) gem(c, x, high - 7.6, 2.8, JADE);
};

/**
 * `solid` reads all four keys, so a further tone for `floor` needs light, body, shade and rim.
 */
const DIM = { light: '#8CF0D4', body: '#1F9E88', shade: '#0B6460', rim: '#053A3A' };
const LIT = { light: '#FFFFE0', body: '#FFCF52', shade: '#F0902A', rim: '#6A2E06' };

export const pictures = {
  ljl_font: { size: [WIDE, CELL * 10], draw: digits },
  ljl_flag: { size: [WIDE, CELL], draw: shut },
  ljl_floor: { size: [120, 78], borders: 26, draw: floor(DIM) },
  ljl_floorOn: { size: [120, 78], borders: 26, draw: floor(LIT) },
};
