// The cards of the golden toad's board, and those of its dragon boats.
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import { centred, fillShape, hollow, pen, placed, slab, solid, star } from '../base/solid.mjs';
import { TOADS, toad } from '../creatures/beasts.mjs';
import { icon } from '../icons/icons.mjs';
import { swims } from '../looks/actors.mjs';

const { gold, silver, leaf, red } = tones;

/**
 * What is not named here comes from the golden toad, so both keep the same build unless a field is
 * overruled.
 */
const SILVER = {
  ...TOADS.golden,
  ink: '#2C4A70',
  skin: ['#FFFFFF', '#CFE2F2', '#86A6C6'],
  belly: ['#FFFFFF', '#E4F0FA'],
  wart: '#6E8EB4',
  shade: '#9DB6D2',
};

const boat = (ctx, tone, dragon) => {
  // The dragon is drawn first and the hull over it, so that it seems to sit in the boat.
  swims(ctx, dragon, 0, -14, 104);
  solid(ctx, pen('M-54 12Q0 26 54 12Q44 42 0 42Q-44 42 -54 12Z'), tone, { y: 26, r: 40, rim: 3 });
};
/**
 * The keys are the themes. In each pair the golden figure stands first and the silver one second;
 * `pictures` picks them by that position, so the order matters.
 */
const FIGURES = {
  1: [(ctx) => boat(ctx, gold, 'goldenDragon'), (ctx) => boat(ctx, silver, 'iceDragon')],
  2: [
    (ctx) => swims(ctx, (phase) => toad(phase, TOADS.golden), 0, 4, 96),
    (ctx) => swims(ctx, (phase) => toad(phase, SILVER), 0, 4, 96),
  ],
};
const card = (tone, draw) =>
  centred([120, 120], (ctx) => {
    // The glow takes the light colour of the card's own tone and lies behind the figure.
    glow(ctx, 0, 0, 60, tone.light, 0.8, 'source-over');
    draw(ctx);
  });

/** Luck: a dumpling in its leaf, or a lucky coin. */
const dumpling = (ctx) => {
  solid(ctx, pen('M0 -40L42 30Q0 44 -42 30Z'), leaf, { r: 40, rim: 3 });
  solid(ctx, pen('M-26 4Q0 14 26 4L30 14Q0 24 -30 14Z'), red, { r: 20, rim: 2 });
};
const luckyCoin = (ctx) => {
  icon(ctx, '金币', 0, 0, 96);
  placed(ctx, 0, 0, 0, 1, () => solid(ctx, star(0, 0, 22, 10), red, { r: 20, rim: 2 }));
};

const empty = (ctx) => {
  const place = slab(-50, -50, 100, 100, 22);
  fillShape(ctx, place, 'rgba(8,16,70,.45)');
  hollow(ctx, place, 'rgba(4,8,50,.8)', 12);
};

/**
 * Each theme yields four pictures, eight in all. Theme 1 gives `acdw1_jin`, `acdw1_yin`,
 * `acdw1_icon` and `acdw1_no`; the first two are cards with a glow, the others stand on bare
 * ground, and the empty place is the same for both themes.
 */
export const pictures = Object.fromEntries(
  [1, 2].flatMap((theme) => [
    [`acdw${theme}_jin`, card(gold, FIGURES[theme][0])],
    [`acdw${theme}_yin`, card(silver, FIGURES[theme][1])],
    [`acdw${theme}_icon`, centred([120, 120], theme === 1 ? dumpling : luckyCoin)],
    [`acdw${theme}_no`, centred([120, 120], empty)],
  ]),
);
