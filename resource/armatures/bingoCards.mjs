// The season's board of twenty-five cards: one turns away, and a line, a column or the whole board blazes up.
import { burst, crowd, flashing, inTurn, later, ripple, twinkle } from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, fillShape, hollow, pen, placed, radial, slab, solid, tube } from '../art/base/solid.mjs';
import { TRIMS } from '../art/looks/trims.mjs';
import { coin, ring, star } from './parts/lights.mjs';

/** From one card to the next, as the window lays them. */
const CARD = 76;
const BOARD = CARD * 5;
/**
 * Steps from the middle card; times CARD they give -152, -76, 0, 76 and 152.
 */
const CELLS = [-2, -1, 0, 1, 2];

const card =
  ({ tone, emblem }) =>
  (ctx) => {
    // The card's outline drawn in by inset on each side, with a corner that tightens as it
    // shrinks: edge(0) is 74 wide with radius 14, edge(6) is 62 wide with radius 9.8. At 74 it
    // leaves a gap of 2 within the 76 of CARD.
    const edge = (inset) => slab(inset - 37, inset - 37, 74 - inset * 2, 74 - inset * 2, 14 - inset * 0.7);
    solid(ctx, edge(0), tone, { r: 44, rim: 2.4 });
    fillShape(ctx, edge(6), radial(ctx, -12, -16, 66, tone.light, tone.body, tone.shade));
    hollow(ctx, edge(6), fade(tone.rim, 0.8), 6, 0, 2);
    tube(ctx, edge(4), 5.4, tones.gold, 1.6);
    placed(ctx, 0, 1, 0, 0.74, () => TRIMS[emblem].draw(ctx));
  };
const shard = (colour) => (ctx) => {
  glow(ctx, 0, 0, 17, colour, 0.8, 'source-over');
  fillShape(ctx, pen('M-8 -5L9 -2L-1 9Z'), '#FFFBE4');
};
/** A frame of light around some cards. */
const blaze = (w, h, colour) => (ctx) => {
  // Strokes on one path, each narrower and stronger than the one before, add up to a soft glow.
  // The path runs 4 inside the given size, so the widest stroke reaches 13 beyond it.
  for (const [width, alpha] of [
    [34, 0.14],
    [22, 0.26],
    [12, 0.55],
  ])
    contour(ctx, slab(4 - w / 2, 4 - h / 2, w - 8, h - 8, 15), fade(colour, alpha), width);
  // The pale core goes on last, or the coloured strokes would cover it.
  contour(ctx, slab(4 - w / 2, 4 - h / 2, w - 8, h - 8, 15), '#FFFFF4', 4.5);
};
const tile = (colour) => (ctx) => {
  fillShape(
    ctx,
    slab(-34, -34, 68, 68, 12),
    radial(ctx, 0, 0, 50, fade('#FFFFF0', 0.95), fade(colour, 0.8), fade(colour, 0.45)),
  );
};

/**
 * How far the card faces the viewer: 1 until 0.14, then two and a half half-turns, quickening, to
 * 0 (edge on) at 0.56. At 0.35 it has made about one half-turn and gives nearly -1. The clamp at 0
 * is needed because a negative number to the power 1.3 is NaN.
 */
const turns = (time) => Math.cos(Math.PI * 2.5 * Math.min(1, Math.max(0, (time - 0.14) / 0.42)) ** 1.3);

/**
 * Builds a whole armature for one colouring. Each call makes its own crowds, because the places of
 * the tiles are written into their bones below.
 */
function board({ tone, emblem, light }) {
  const shards = crowd('shard', 12, { parent: 'stage', draw: shard(light) });
  // The start animation asks for 'glint1' by name, so the crowd's name cannot change alone.
  const glints = crowd('glint', 14, { parent: 'stage', draw: star(light) });
  const coins = crowd('coin', 16, { parent: 'stage', draw: coin });
  const tiles = crowd('tile', 5, { parent: 'line', draw: tile(light), detail: 0.5 });
  tiles.names.forEach((each, i) => {
    // The tiles lie along the line bone's own axis, so turning that bone by 90 makes the row a
    // column. That is the whole difference between idle_01 and idle_02, apart from the glints.
    tiles.bones[each].at = [CELLS[i] * CARD, 0];
  });
  /** A light runs through the cards and leaves a blazing frame. */
  const filled = (angle) => ({
    length: 1.2,
    moves: [
      { line: { turn: angle } },
      { card: { alpha: 0 } },
      inTurn(tiles.names, 0.07, (each) => ({
        [each]: { alpha: [0, 0, 0.05, 1, 0.45, 0.7, 0.8, 0], size: [0, 0.5, 0.1, 1.16, 0.24, 1] },
      })),
      {
        row: {
          alpha: [0.24, 0, 0.34, 1, 0.85, 1, 1.18, 0],
          wide: [0.24, 0.3, 0.44, 1.04, 'out', 0.58, 1],
          high: [0.3, 0.8, 0.46, 1.18, 0.6, 1, 1.18, 1.14],
        },
      },
      inTurn(glints.names.slice(0, 7), 0.07, (each, i) => {
        // Seven glints from -180 to 180 along the line, by turns 26 to either side. They hang from
        // the stage and do not turn with the line, so for a column x and y are swapped by hand.
        const [along, across] = [(i - 3) * 60, i % 2 ? 26 : -26];
        return later(0.2, [
          twinkle(each, { size: 0.8, time: 0.5 }),
          { [each]: angle ? { x: across, y: along } : { x: along, y: across } },
        ]);
      }),
    ],
  });
  // The box covers a single card around 0, 0, though the frames and coins reach far beyond it.
  return {
    light: '#FFFBE4',
    box: [-CARD / 2, -CARD / 2, CARD / 2, CARD / 2],
    bones: {
      stage: {},
      line: { parent: 'stage' },
      row: { parent: 'line' },
      all: { parent: 'stage' },
      card: { parent: 'stage' },
      ring: { parent: 'stage' },
      ...tiles.bones,
      ...shards.bones,
      ...coins.bones,
      ...glints.bones,
    },
    slots: {
      card: { draw: card({ tone, emblem }) },
      ...tiles.slots,
      row: { draw: blaze(BOARD, CARD, light), detail: 0.5, alpha: 0 },
      all: { draw: blaze(BOARD, BOARD, light), detail: 0.4, alpha: 0 },
      ring: { draw: ring(light), detail: 0.4, alpha: 0 },
      ...shards.slots,
      ...coins.slots,
      ...glints.slots,
    },
    animations: {
      // It crouches, springs up whirling and flies to pieces; what lay beneath shows from the event on.
      start: {
        length: 0.9,
        events: { k: 0.14 },
        moves: [
          {
            card: {
              size: [0, 1, 0.1, 0.86, 0.36, 1.42, 'out', 0.56, 1.3],
              // The sign is dropped so that the back shows the same face unmirrored, and 0.06
              // keeps a sliver when the card is edge on. It ends on that sliver at 0.56, while the
              // card fades out between 0.55 and 0.58 and the shards fly.
              wide: (time) => Math.max(0.06, Math.abs(turns(time))),
              turn: [0.1, 0, 0.56, 14],
              alpha: [0.55, 1, 0.58, 0],
            },
          },
          flashing(['card'], 0.5, 0.14),
          later(0.4, { card: { flash: [0, 0, 0.16, 1] } }),
          later(0.55, [
            ripple('ring', 0.42, 0.34),
            burst(shards.names, { speed: 900, weight: 900, calm: 0.16, life: 0.36, size: 1 }),
            twinkle('glint1', { size: 1, time: 0.3 }),
          ]),
        ],
      },
      idle_01: filled(0),
      idle_02: filled(90),
      idle_03: {
        length: 2,
        moves: [
          { card: { alpha: 0 } },
          {
            all: {
              alpha: [0, 0, 0.08, 1, 0.3, 0.5, 0.42, 1, 0.64, 0.5, 0.76, 1, 1.5, 1, 2, 0],
              size: [0, 0.2, 0.24, 1.08, 'out', 0.4, 0.98, 0.56, 1, 1.5, 1, 2, 1.12],
            },
          },
          later(0.2, ripple('ring', 1.5, 0.6)),
          later(0.6, ripple('ring', 1.5, 0.6)),
          later(
            0.24,
            burst(coins.names, {
              speed: 2100,
              weight: 1700,
              calm: 0.28,
              life: 1.2,
              flips: 1.4,
              spread: 360,
              size: 0.8,
            }),
          ),
          inTurn(glints.names, 0.09, (each, i) => [
            later(0.2, twinkle(each, { size: 1, time: 0.5 })),
            { [each]: { x: -170 + ((i * 127) % 340), y: -170 + ((i * 211) % 340) } },
          ]),
        ],
      },
    },
  };
}

const { navy, violet, teal } = tones;
/**
 * The three differ in tone, emblem and light alone. An emblem has to be a key of TRIMS; it is
 * looked up when the card is drawn, so a wrong name fails there and not here.
 */
export const armatures = {
  kuang: board({ tone: navy, emblem: 'shell', light: '#FFD65A' }),
  zs_kuang: board({ tone: violet, emblem: 'bolt', light: '#FFE98A' }),
  yh_kuang: board({ tone: teal, emblem: 'lotus', light: '#FFC8E4' }),
};
