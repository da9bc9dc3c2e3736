// What events, boss calls and the forge ask for: keys, seals, slips, stones and points.
import { beast } from '../../armatures/parts/faces.mjs';
import { lettering } from '../base/lettering.mjs';
import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  disc,
  fillShape,
  glint,
  pebble,
  pen,
  placed,
  radial,
  ring,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
} from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';
import { FISH } from '../icons/signs.mjs';
import { FLAME } from '../icons/skills.mjs';
import { crystal } from '../icons/things.mjs';
import { bustOf } from '../kit/portraits.mjs';
import { ball, card, map, orbOf, ore, token } from './forms.mjs';
import { flagged, item, pieceOf } from './item.mjs';

/**
 * These tones are shared objects, and the constants below use them while the module loads, as in
 * cluster(red, red, coral), so this line must stay above them.
 */
const { gold, silver, bronze, red, sky, violet, leaf, navy, teal, orange, pearl, coral, wood, stone, paper } = tones;

/**
 * The rim grows with the letters at a fifth of their size: 23 gives 4.6. The fill runs from white
 * to amber, so the caller's rim colour should be dark enough to hold the word together.
 */
const carved = (c, text, x, y, size, rim) =>
  lettering(c, text, x, y, { size, rim: size * 0.2, ink: { fill: ['#FFFFFF', '#FFF0A0', '#FFC93C'], rim } });

/**
 * Gives back a drawing for one metal, gem and number of wards. The parts are laid out upright with
 * the bow at the top, and placed leans the whole by 0.62 radians, so change positions here as if
 * the key stood straight.
 */
const key =
  (metal, gem, wards = 2) =>
  (c) =>
    placed(c, 1, -1, 0.62, 1.02, () => {
      // Wards climb from the tip, 7 apart and 2 shorter each time: with three they sit at y 22, 15
      // and 8 and are 12, 10 and 8 wide. A seventh would have no width left. They start at x 1,
      // under the shaft, which is drawn next and hides their inner ends.
      for (let i = 0; i < wards; i++)
        solid(c, slab(1, 22 - i * 7, 12 - i * 2, 5, 1.6), metal, { x: 8, y: 22, r: 8, rim: 2 });
      solid(c, slab(-3.6, -6, 7.2, 36, 2.4), metal, { y: 12, r: 18 });
      solid(c, slab(-7, -3, 14, 5.4, 2.4), metal, { r: 8, rim: 1.8 });
      // The bow is three rings set as a trefoil; the gem comes after them because it covers the
      // spot where they meet.
      for (const [x, y] of [
        [-10, -14],
        [10, -14],
        [0, -23],
      ])
        solid(c, ring(x, y, 8.4, 3.6), metal, { x, y, r: 8, rim: 2 });
      solid(c, disc(0, -13, 6), gem, { y: -13, r: 6, rim: 1.8 });
      glint(c, -2, -15, 2.6, 1.4);
    });

/** A seal of stone with a beast's knob, its word on the side. */
const seal = (text, tone) => (c) => {
  // Ears go first so that the head overlaps their inner halves.
  for (const side of [-1, 1]) solid(c, disc(side * 10.6, -24, 4.6), gold, { x: side * 10, y: -24, r: 5, rim: 1.8 });
  solid(c, pen('M-12 -6C-16 -18 -10 -29 0 -29C10 -29 16 -18 12 -6Z'), gold, { y: -18, r: 13 });
  for (const side of [-1, 1]) fillShape(c, disc(side * 4.6, -18, 2), gold.rim);
  // A tube wants a whole tone, so the same dark colour is given four times to make the mouth a
  // flat line without light or shade.
  tube(
    c,
    pen('M-3.6 -12Q0 -9.6 3.6 -12'),
    1.6,
    { light: gold.rim, body: gold.rim, shade: gold.rim, rim: gold.rim },
    0.1,
  );
  // The body starts at -9, above the head's lower edge at -6, and the foot starts at 20 while the
  // body ends at 24. These overlaps, painted from top to bottom, keep gaps from showing at the
  // joints.
  solid(c, slab(-23, -9, 46, 33, 5), tone, { y: 8, r: 26 });
  solid(c, slab(-26, 20, 52, 8, 3), gold, { y: 24, r: 26, rim: 2 });
  carved(c, text, 0, 6, 23, tone.rim);
};

/**
 * Colours come in the order left, right, middle, then the foot, which is plain stone unless given.
 * 60066 is teal, sky and teal on coral.
 */
const cluster =
  (left, right, middle, foot = stone) =>
  (c) => {
    // The side crystals are painted before the middle one, which must stand in front. The foot
    // follows and covers the places at y 21 to 23 where the three are set.
    crystal(c, -10, 21, 9, 31, -0.42, left);
    crystal(c, 12, 21, 8, 28, 0.48, right);
    crystal(c, 1, 23, 11, 49, 0.03, middle);
    solid(
      c,
      pebble(
        [
          [-25, 18],
          [-10, 14],
          [4, 18],
          [16, 14],
          [25, 19],
          [21, 27],
          [-20, 27],
        ],
        4,
      ),
      foot,
      { y: 21, r: 18 },
    );
    sparkle(c, -8, -15, 7);
  };

const hourglass = (c) => {
  for (const side of [-1, 1]) solid(c, slab(side * 17 - 2.4, -22, 4.8, 44, 2), gold, { x: side * 17, r: 22, rim: 1.8 });
  const glass = pen('M-13 -22C-14 -6 -3 -5 -3 0C-3 5 -14 6 -13 22L13 22C14 6 3 5 3 0C3 -5 14 -6 13 -22Z');
  // The sky tone gives the outline here, while the pale gradient passed as fill colours the glass
  // itself.
  solid(c, glass, sky, { r: 24, fill: vertical(c, -22, 22, '#F4FEFF', '#B4E8FF', '#E4FAFF') });
  // The upper sand narrows to a point in the neck at y 0, and the thread runs from there to y 10,
  // past the top of the heap at 7, so the three shapes read as one flow.
  fillShape(c, pen('M-9.6 -13L9.6 -13C7 -6 2 -5 0 0C-2 -5 -7 -6 -9.6 -13Z'), '#FFB52E');
  fillShape(c, pen('M-11 20C-9 12 -3 9 0 7C3 9 9 12 11 20Z'), '#FFB52E');
  fillShape(c, slab(-0.8, 0, 1.6, 10, 0.8), '#FFB52E');
  glint(c, -7, -13, 2, 6, 0.1, 0.8);
  // The plates come last: at -30 to -21 and 20 to 29 they cover the ends of the glass and posts at
  // -22 and 22.
  for (const y of [-30, 20]) solid(c, slab(-22, y, 44, 9, 4), gold, { y: y + 4, r: 22, rim: 2.2 });
};

/** A standing stone whose rune still burns. */
const runeStone = (c) => {
  // The glow has to be painted before the stone, or it would veil the face and the rune.
  glow(c, 0, -2, 30, '#5CF0E0', 0.55, 'source-over');
  solid(
    c,
    pebble(
      [
        [-19, 26],
        [-22, -6],
        [-10, -29],
        [11, -27],
        [21, -10],
        [20, 26],
      ],
      5,
    ),
    stone,
    { r: 30 },
  );
  // The path lifts once: after the zigzag it returns to the top at 0, -18 for the short stem.
  const rune = pen('M-8 -10L0 -18L8 -10L-7 6L7 16M0 -18L0 -4');
  tube(c, rune, 5, { light: '#FFFFFF', body: '#7FFFF0', shade: '#2FD0D0', rim: '#0B5A70' }, 1.6);
  // The strip of green begins at y 22 and hides the stone's lower edge at 26.
  solid(c, slab(-26, 22, 52, 7, 3.4), leaf, { y: 25, r: 26, rim: 2 });
};

const techBall = (c) => {
  solid(c, disc(0, 0, 24), navy, { r: 24, fill: radial(c, -7, -9, 38, '#BFF4FF', '#3FA0F0', '#1A4AB8', '#0A1F66') });
  const lines = pen('M-20 8L-10 8L-4 0L6 0L12 -8L19 -8M-14 -8L-6 -8L-2 -14M4 12L10 12L15 6');
  tube(c, lines, 2, { light: '#DFFFFF', body: '#7FFFF4', shade: '#3FE0E8', rim: '#0A3C8C' }, 0.8);
  // Each dot sits on a bend of the traces above, such as -10, 8 and 6, 0, so move both together.
  for (const [x, y] of [
    [-10, 8],
    [6, 0],
    [-6, -8],
    [10, 12],
  ])
    fillShape(c, disc(x, y, 2.4), '#EFFFFF');
  // Canvas angles run clockwise, so this arc is the lower, near half of the ring and a little
  // more. Its ends lie about 29 from the middle, outside the ball's 24, which makes the ring seem
  // to pass behind.
  placed(c, 0, 0, -0.4, 1, () => tube(c, (k) => k.ellipse(0, 0, 30, 9, 0, -0.2, Math.PI + 0.2), 4, silver, 1.6));
  glint(c, -10, -13, 6, 2.6);
};

const dragonPlate = (c) => {
  solid(c, disc(0, 0, 29), gold, { r: 29 });
  solid(c, disc(0, 0, 23.5), leaf, { r: 23, rim: 1.8 });
  // Eight studs stand 45 degrees apart at radius 26.2, about halfway between the green field's
  // 23.5 and the gold edge's 29. Keep the number even, or two of one colour meet where the circle
  // closes.
  for (let i = 0; i < 8; i++) {
    const [x, y] = [Math.cos((i / 8) * TAU) * 26.2, Math.sin((i / 8) * TAU) * 26.2];
    solid(c, disc(x, y, 1.9), i % 2 ? red : pearl, { x, y, r: 2, rim: 0.9, edge: 0.3 });
  }
  placed(c, 0, 2, 0, 0.52, beast({ tone: teal, mane: sky, horns: 'dragon', fangs: true }));
};

/**
 * The heart is the same flame at 0.66, lowered by 9 and with next to no rim, so it reads as inner
 * light and not as a second object.
 */
const fire = (tone, heart) => (c) => {
  solid(c, FLAME, tone, { r: 28 });
  placed(c, 0, 9, 0, 0.66, () => solid(c, FLAME, heart, { r: 28, rim: 0.2, edge: 0.4 }));
};

/** An elixir: a golden pearl in its fire. */
const elixir = (c) => {
  // The factory makes the flame and the second call paints it at once; the pearl must follow,
  // centred at y 9 where the inner flame is placed.
  fire(orange, gold)(c);
  solid(c, disc(0, 9, 14), gold, {
    y: 9,
    r: 14,
    fill: radial(c, -4, 4, 24, '#FFFFFF', '#FFE27A', '#FF9A1E', '#B84A00'),
  });
  tube(c, pen('M-7 11C-6 3 5 2 6 8C6 13 -1 13 -1 9'), 2, paper, 0.6);
};

const breath = (c) => {
  fire(teal, sky)(c);
  solid(c, disc(0, 12, 9), pearl, { y: 12, r: 9, rim: 1.8 });
};

const godStar = (c) => {
  glow(c, 0, 0, 32, '#D8A0FF', 0.7, 'source-over');
  // The eight violet points reach 30 and the four gold ones 22, so violet stays visible around the
  // gold.
  solid(c, star(0, 0, 30, 11, 8, 2), violet, { r: 28 });
  solid(c, star(0, 0, 22, 11, 4, 2), gold, { r: 21, rim: 2 });
  solid(c, disc(0, 0, 6), coral, { r: 6, rim: 1.8 });
  sparkle(c, -9, -11, 8);
};

const silverCoin = (c) => {
  // A disc set lower and to the right shows past the face as the coin's thickness.
  solid(c, disc(1.5, 2.5, 27), silver, { r: 27 });
  solid(c, disc(-1, -1, 26), silver, { r: 26, rim: 2 });
  solid(c, disc(-1, -1, 19.5), stone, { r: 19, rim: 0.8, fill: vertical(c, -20, 20, '#9FB8D4', '#DCE9F6') });
  placed(c, -1, -1, 0, 1.28, () => solid(c, FISH, pearl, { r: 12, rim: 1.4 }));
  glint(c, -13, -16, 6, 2.6);
};

const goldMedal = (c) => {
  // The ribbons cross and end at y -8; the medal reaches up to -12 and, painted later, covers
  // their ends.
  solid(c, pen('M-16 -31L-3 -31L6 -8L-6 -8Z'), red, { y: -20, r: 14, rim: 2 });
  solid(c, pen('M16 -31L3 -31L-6 -8L6 -8Z'), sky, { y: -20, r: 14, rim: 2 });
  solid(c, disc(0, 9, 21), gold, { y: 9, r: 21 });
  solid(c, disc(0, 9, 15.6), orange, { y: 9, r: 15, rim: 1.4 });
  carved(c, '1', 0, 9.4, 23, '#7A2600');
};

const luckyCoin = (c) => {
  solid(c, disc(0, 0, 28), gold, { r: 28 });
  fillShape(c, disc(0, 0, 22), radial(c, 0, -4, 24, '#FFF6C8', '#FFD24A', '#F0A010'));
  tube(c, pen('M1 4C4 10 4 14 2 19'), 3.4, leaf, 1.4);
  // One leaf is drawn with its tip at the origin and turned to 45, 135, 225 and 315 degrees. That
  // leaves a gap straight down for the stem, whose top the leaves cover.
  for (let i = 0; i < 4; i++)
    placed(c, 0, -1, (i / 4) * TAU + Math.PI / 4, 1, () =>
      solid(c, pen('M0 0C-9 -4 -10 -15 -4 -16C-1.6 -16.4 0 -14 0 -13C0 -14 1.6 -16.4 4 -16C10 -15 9 -4 0 0Z'), leaf, {
        y: -9,
        r: 8,
        rim: 1.8,
      }),
    );
  glint(c, -14, -16, 6, 2.6);
};

const dragonBall = flagged(ball(7), '万能', violet);
/**
 * The flag grows leftward from x 28 with its text: two characters give a half width of 14.4, so it
 * starts at -0.8.
 */
const trophy = (text, tone) => flagged(icons.排行榜, text, tone);
/**
 * Wrapped to take the context alone, as item and pieceOf expect of a drawing.
 */
const night = (c) => bustOf(c, 'secretary');

/**
 * Maps a goods id to a drawing that takes a context and paints around 0, 0. skills.mjs picks from
 * it by number, as in PROPS[60028]; an id removed here gives undefined there and fails when that
 * picture is drawn, not on loading. A repeated id silently replaces the earlier one.
 */
export const PROPS = {
  60002: cluster(red, red, coral),
  60010: map,
  60014: dragonBall,
  60015: pieceOf(icons.金宝箱, orange),
  60018: orbOf('海', sky),
  60021: cluster(red, red, coral),
  60028: hourglass,
  60030: pieceOf(map, gold),
  60031: orbOf('珠', orange),
  60032: orbOf('魔', violet),
  60033: orbOf('兑', teal),
  60035: orbOf('庆', red),
  60037: seal('春', red),
  60038: trophy('新春', red),
  60040: orbOf('古', wood),
  60042: seal('古', stone),
  60043: trophy('太古', wood),
  60044: key(gold, red),
  60045: token('赏', red),
  60046: flagged(orbOf('EXP', sky), '回归', coral),
  60047: runeStone,
  60049: orbOf('扶', sky),
  60051: seal('扶', teal),
  60052: trophy('天工', teal),
  60053: techBall,
  60055: dragonPlate,
  60056: orbOf('丹', bronze),
  60057: orbOf('丹', silver),
  60058: orbOf('丹', gold),
  60059: orbOf('气', orange),
  60060: elixir,
  60061: breath,
  60062: flagged(icons.活动, '加成', red),
  60063: godStar,
  60064: orbOf('神', violet),
  60066: cluster(teal, sky, teal, coral),
  60073: cluster(orange, gold, orange),
  60074: ore(gold),
  60076: orbOf('国', red),
  60078: seal('国', red),
  60079: trophy('国庆', red),
  60080: key(violet, gold, 3),
  60081: card(red, icons.号角),
  60082: flagged(icons.聚宝盆, '加成', red),
  60083: orbOf('成', leaf),
  62001: silverCoin,
  70006: cluster(sky, leaf, coral, gold),
  161008: goldMedal,
  161010: luckyCoin,
  171001: night,
  175001: pieceOf(night, violet),
};

/**
 * The key becomes the picture's name, so 60002 is goodsicon_60002, and item adds the size and the
 * scaling.
 */
export const pictures = Object.fromEntries(
  Object.entries(PROPS).map(([id, draw]) => [`goodsicon_${id}`, item((c) => draw(c))]),
);
