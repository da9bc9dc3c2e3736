// The cards that carnivals collect: three albums for each dress, from the plainest to the dearest.
import { armatures as luck } from '../../armatures/fortuneShows.mjs';
import { lettering } from '../base/lettering.mjs';
import { tones } from '../base/palette.mjs';
import { centred, disc, fillShape, pen, placed, radial, rays, slab, solid, sparkle } from '../base/solid.mjs';
import { drawCreature } from '../creatures/creatures.mjs';
import { portrait } from '../creatures/posed.mjs';
import { packet } from '../draws/packets.mjs';
import { pictures as bosses } from '../fish/bosses.mjs';
import { pictures as lords } from '../fish/lords.mjs';
import { pictures as heroes } from '../heroes/cards.mjs';
import { icon } from '../icons/icons.mjs';
import { FEASTS } from '../items/feasts.mjs';
import { blossom, ingot, lantern } from './motifs.mjs';
import { giftBox, treasureBowl } from './props.mjs';
import { doughnut, haws, iceCream } from './snacks.mjs';

const { coral, sky, violet, teal, gold, red, paper } = tones;
const CARD = [110, 132];

/**
 * The maker returns a drawer, so the tables below only hold functions and an id is looked up in
 * FEASTS when its card is drawn. An id without an entry therefore fails at drawing, not at
 * loading. It takes a single parameter, so it can be handed straight to map.
 */
const feast = (id) => (ctx) => placed(ctx, 0, -2, 0, 1.25, () => FEASTS[id](ctx));
const creature = (name) => (ctx) => drawCreature(ctx, name, { x: 0, y: -2, size: 84 });
const sign = (name) => (ctx) => icon(ctx, name, 0, -2, 82);
const sized =
  (draw, size, y = -2) =>
  (ctx) =>
    placed(ctx, 0, y, 0, size, () => draw(ctx));
/** Bosses and heroes have stills already. */
const STILLS = { ...bosses, ...lords, ...heroes };
/**
 * The second parameter is why the lists below wrap this in an arrow: handed straight to map it
 * would get the index as its size, so the first still would be drawn at 0 and the third at 2.
 */
const still =
  (name, size = 0.78) =>
  (ctx) =>
    placed(ctx, 0, -2, 0, size, () => {
      // Brings the point 75, 60 of the still to the card's middle. The shift is made inside the
      // scaling, so at 0.78 it amounts to 58.5 by 46.8 units of the card.
      ctx.translate(-75, -60);
      STILLS[`c_${name}`].draw(ctx);
    });

const diamond = (ctx) => solid(ctx, pen('M0 -44L42 0L0 44L-42 0Z'), red, { r: 44, rim: 3 });
/**
 * Diamond and letter are both set at -2, so they must be moved together to keep the letter in the
 * middle.
 */
const blessing = (letter) => (ctx) => {
  placed(ctx, 0, -2, 0, 1, () => diamond(ctx));
  lettering(ctx, letter, 0, -2, { size: 46, ink: { fill: ['#FFFDE0', '#FFD84A'], rim: '#8E0F30' } });
};
const couplets = (ctx) => {
  for (const [x, text] of [
    [-20, '迎春'],
    [20, '接福'],
  ]) {
    // Each strip is 30 wide around its x, so the pair covers -35 to -5 and 5 to 35 and leaves a
    // gap of 10.
    solid(ctx, slab(x - 15, -42, 30, 80, 4), red, { y: -2, r: 42, rim: 2.6 });
    // Spreading the text gives whole characters, which are set one below the other at -20 and 16.
    for (const [i, letter] of [...text].entries())
      lettering(ctx, letter, x, -20 + 36 * i, { size: 25, ink: { fill: ['#FFFDE0', '#FFD84A'], rim: '#8E0F30' } });
  }
};
const fireworks = (ctx) => {
  solid(ctx, slab(-38, -46, 76, 88, 8), tones.navy, { r: 46, rim: 2 });
  for (const [x, y, r, tone] of [
    [-14, -22, 34, gold],
    [20, 6, 26, coral],
    [-18, 24, 20, sky],
  ]) {
    rays(ctx, x, y, r, tone.body, { count: 14 });
    // The two digits added to the colour are its alpha, so the tone's light has to be a six-digit
    // hex colour. It fades to the same hue at no strength and leaves no hard edge.
    fillShape(ctx, disc(x, y, r * 0.5), radial(ctx, x, y, r * 0.5, '#FFFFFF', `${tone.light}00`));
    sparkle(ctx, x, y, r * 0.5);
  }
};
const beckoning = portrait(luck.zcm, [206, 206], { without: /^(sun|aureole|note|ball)/ });
const cat = (ctx) =>
  placed(ctx, 0, -2, 0, 0.44, () => {
    // Half of the portrait's 206 across and one unit more than half upwards. Scaled by 0.44 the
    // portrait takes about 91 units, which fits the card's 110.
    ctx.translate(-103, -104);
    beckoning.draw(ctx);
  });
const redPacket = (ctx) =>
  placed(ctx, 0, -2, 0, 0.5, () => {
    ctx.translate(-100, -100);
    packet(ctx, 0);
  });

/** By the beginning of their keys, which carries on with the album and the card. */
const DRESSES = {
  hd_tj: [
    [
      coral,
      [
        ...[61006, 61012, 61015, 61002, 60067, 60041].map(feast),
        ...[iceCream, haws, doughnut].map((draw) => sized(draw, 1.25)),
      ],
    ],
    [
      sky,
      ['clownfish', 'butterflyfish', 'puffer', 'goldfish', 'turtle', 'lobster', 'mermaid', 'monkeyKing', 'phoenix'].map(
        creature,
      ),
    ],
    [violet, ['转盘', '骰子', '成就', '排行榜', '炮台', '王冠'].map(sign)],
  ],
  hdnew_tj: [
    [
      teal,
      [
        ...['spider', 'juxie', 'bigzhangyu', 'jingang', 'tunshitianxia', 'molong'].map((name) => still(name, 0.62)),
        ...['jwhdj', 'lvbufish', 'zw'].map((name) => still(name)),
      ],
    ],
    [
      sky,
      ['luxing', 'shouxing', 'yuelao', 'caishenbig', 'laojun', 'erlangshen', 'qdlg', 'hs', 'zs'].map((name) =>
        still(name),
      ),
    ],
    [gold, ['qitianxiaosheng', 'nezha', 'jwhren', 'wuzetian', 'yadianna', 'yh'].map((name) => still(name))],
  ],
  hdxn_tj: [
    [
      red,
      [
        sized(lantern, 1.3),
        feast(61005),
        sized(ingot, 1.25),
        sized(blossom, 1.5),
        couplets,
        redPacket,
        feast(60077),
        sized(giftBox, 0.34, 26),
        sized(treasureBowl, 0.26, 22),
      ],
    ],
    [
      coral,
      [
        feast(61006),
        feast(61009),
        feast(60072),
        feast(61013),
        feast(60067),
        fireworks,
        sign('邮件'),
        still('goldlong', 0.66),
        cat,
      ],
    ],
    [gold, [...'福禄寿喜财吉'].map(blessing)],
  ],
};

/**
 * The layers go from back to front: a frame in the album's tone, paper 8 units further in, a halo,
 * the motif, and a sparkle that stays on top of it.
 */
const card = (tone, draw) =>
  centred(CARD, (ctx) => {
    solid(ctx, slab(-50, -61, 100, 122, 14), tone, { r: 60 });
    solid(ctx, slab(-42, -53, 84, 106, 9), paper, { r: 50, rim: 1.6 });
    fillShape(ctx, disc(0, -2, 40), radial(ctx, 0, -2, 40, `${tone.light}`, `${tone.light}00`));
    draw(ctx);
    sparkle(ctx, 32, -44, 9);
  });

/**
 * Place in the table makes the name: album numbers begin at 2 and cards at 1, so the first card of
 * hd_tj is hd_tj21 and its last is hd_tj46. Inserting a card renames those after it in its album.
 */
export const pictures = Object.fromEntries(
  Object.entries(DRESSES).flatMap(([key, albums]) =>
    albums.flatMap(([tone, draws], album) => draws.map((draw, i) => [`${key}${album + 2}${i + 1}`, card(tone, draw)])),
  ),
);
