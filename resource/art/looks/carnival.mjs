// What the carnival collects, and the two machines that draw it.
import { glow } from '../base/light.mjs';
import { tones } from '../base/palette.mjs';
import { centred, disc, fillShape, placed, radial, rays, slab, solid, sparkle } from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';
import { icon } from '../icons/icons.mjs';
import { FEASTS } from '../items/feasts.mjs';

const { coral, sky, gold, silver, violet, paper } = tones;
const CARD = [110, 132];

const feast = (id) => (ctx) => placed(ctx, 0, -2, 0, 1.25, () => FEASTS[id](ctx));
const creature = (name) => (ctx) => drawCreature(ctx, name, { x: 0, y: -2, size: 84 });
const sign = (name) => (ctx) => icon(ctx, name, 0, -2, 82);
/** Three albums, from the plainest to the dearest. */
const ALBUMS = {
  2: [coral, [61006, 61012, 61015, 61002, 60067, 61014, 61013, 60072, 61007].map(feast)],
  3: [
    sky,
    ['clownfish', 'butterflyfish', 'puffer', 'goldfish', 'turtle', 'lobster', 'mermaid', 'monkeyKing', 'phoenix'].map(
      creature,
    ),
  ],
  4: [violet, ['转盘', '骰子', '成就', '排行榜', '炮台', '王冠'].map(sign)],
};

const card = (tone, draw) =>
  centred(CARD, (ctx) => {
    solid(ctx, slab(-50, -61, 100, 122, 14), tone, { r: 60 });
    solid(ctx, slab(-42, -53, 84, 106, 9), paper, { r: 50, rim: 1.6 });
    fillShape(ctx, disc(0, -2, 40), radial(ctx, 0, -2, 40, `${tone.light}`, `${tone.light}00`));
    draw(ctx);
    sparkle(ctx, 32, -44, 9);
  });

/** A chest on a stand of light: what lies in it is drawn, not chosen. */
const machine = (chest, tone) =>
  centred([260, 250], (ctx) => {
    rays(ctx, 0, 0, 120, tone.light, { count: 12 });
    glow(ctx, 0, 10, 110, tone.body, 0.6, 'source-over');
    placed(ctx, 0, 92, 0, [1, 0.3], () => solid(ctx, disc(0, 0, 96), tone, { r: 96 }));
    icon(ctx, chest, 0, 4, 190);
  });

export const pictures = {
  hd_machine1: machine('银宝箱', silver),
  hd_machine2: machine('金宝箱', gold),
  ...Object.fromEntries(
    Object.entries(ALBUMS).flatMap(([album, [tone, draws]]) =>
      draws.map((draw, i) => [`hd_tj${album}${i + 1}`, card(tone, draw)]),
    ),
  ),
};
