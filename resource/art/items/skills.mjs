// Skills and blessings of guns, wings and weapons, and what a captain learns.

import { glow } from '../base/light.mjs';
import { TAU } from '../base/numbers.mjs';
import { tones } from '../base/palette.mjs';
import {
  centred,
  contour,
  disc,
  fillShape,
  glint,
  hollow,
  pebble,
  pen,
  placed,
  radial,
  rays,
  slab,
  solid,
  star,
  tube,
  within,
} from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';
import { BOLT } from '../icons/signs.mjs';
import { dial } from '../kit/dials.mjs';
import { FEASTS } from './feasts.mjs';
import { ball, card, ore } from './forms.mjs';
import { flagged, item, pieceOf } from './item.mjs';
import { PROPS } from './props.mjs';
import { GUARDIANS, WEAPONS } from './treasures.mjs';

/** A round skill: its picture in a dial; the strong ones burn at the edge. */
export const skill = (draw, kind = 'blue', strong = false) =>
  centred(96, (ctx) => {
    // Rays and ring go under the dial, which hides them up to its radius of 40, so just the outer
    // part shows. The rays stop at 47 to stay within 48, half of the picture's 96.
    if (strong) {
      rays(ctx, 0, 0, 47, '#FF8A3D', { count: 14 });
      contour(ctx, disc(0, 0, 43), '#FFE27A', 3.4);
    }
    dial(ctx, 40, kind);
    // A picture that keeps within 32 units reaches about 29 at this scale, well inside the dial's
    // 40.
    placed(ctx, 0, -1, 0, 0.92, draw);
  });
/** Fire that rains on the pond. */
export const meteors = (c) => {
  // The two small ones come first and the full-sized one last, so that the nearest lies on top.
  for (const [x, y, size] of [
    [-12, -10, 0.7],
    [13, -14, 0.56],
    [3, 9, 1],
  ]) {
    // Each is drawn upright, tail up and ember at the origin; the turn of 0.6 slants its fall.
    placed(c, x, y, 0.6, size, () => {
      solid(c, pen('M-9 0C-12 -16 -5 -26 0 -36C5 -26 12 -16 9 0Z'), tones.orange, { y: -14, r: 18, rim: 2 });
      solid(c, disc(0, 4, 11), tones.red, { y: 4, r: 11, rim: 2 });
      fillShape(c, disc(-3, 1, 4), '#FFE9A0');
    });
  }
};
/** A cut across the target. */
export const slash = (c) => {
  solid(c, disc(0, 0, 22), tones.gold, { r: 22 });
  solid(c, disc(0, 0, 15), tones.red, { r: 15, rim: 1.8 });
  // The blade is painted after the target and runs past it, to 28 against a radius of 22, so the
  // stroke reads as crossing it.
  solid(c, pen('M-28 22C-8 14 14 -6 28 -28C20 -2 2 20 -28 22Z'), tones.pearl, { r: 26, rim: 2.2 });
};

/**
 * Takes a tone and gives back a drawing; the glow uses the tone's light colour, so both change
 * together.
 */
const bolt = (tone) => (c) => {
  glow(c, 0, 0, 30, tone.light, 0.6, 'source-over');
  placed(c, 0, 0, 0, 1.12, () => solid(c, BOLT, tone, { r: 24 }));
};

const beam = (c) => {
  // A wide red tube and a thin pale one share one path, which makes the bright core. The star then
  // covers their end at 14, -14.
  tube(c, pen('M-24 22L14 -14'), 11, tones.red, 2);
  tube(c, pen('M-24 22L14 -14'), 4, tones.pearl, 0.4);
  solid(c, star(15, -15, 16, 7, 8, 1), tones.gold, { x: 15, y: -15, r: 15, rim: 2 });
};

const shield = (c) => {
  // One outline serves twice: the sky copy at 0.76 leaves a gold border that follows the shape, so
  // an edit to the path changes both.
  const plate = pen('M0 -29C8 -24 17 -22 25 -22C26 4 18 20 0 30C-18 20 -26 4 -25 -22C-17 -22 -8 -24 0 -29Z');
  solid(c, plate, tones.gold, { r: 28 });
  placed(c, 0, 0, 0, 0.76, () => solid(c, plate, tones.sky, { r: 28, rim: 2 }));
  solid(c, star(0, -1, 12, 6), tones.gold, { r: 11, rim: 1.8 });
};

const heart = (c) => {
  solid(c, pen('M0 27C-34 6 -32 -24 -14 -25C-6 -25 -1 -19 0 -14C1 -19 6 -25 14 -25C32 -24 34 6 0 27Z'), tones.coral, {
    r: 28,
  });
  glint(c, -14, -14, 7, 3.4);
  placed(c, 0, 1, 0, 0.5, icons.强化石);
};

/** A skill's picture in a square field. */
const tile = (draw, tone) => ({
  size: [84, 84],
  // Unlike the item drawings, this one counts from the top left corner of an 84 square. The point
  // 42, 41 is the middle of the field, and the picture is moved there.
  draw(ctx) {
    solid(ctx, slab(4, 3, 76, 76, 16), tones.gold, { x: 42, y: 40, r: 40, rim: 2.2 });
    const field = slab(10, 9, 64, 64, 11);
    fillShape(ctx, field, radial(ctx, 42, 36, 46, tone.light, tone.body, tone.shade));
    // The rays reach 48, beyond the field's straight corners at about 45, so they have to be kept
    // within it or they would run over the gold frame.
    within(ctx, field, () => rays(ctx, 42, 41, 48, '#FFFFFF', { count: 10 }));
    hollow(ctx, field, tone.rim, 6, 0, 2);
    placed(ctx, 42, 41, 0, 0.88, (c) => draw(c));
  },
});

/**
 * Taken from the shared tones, and later compared by identity, so a copy of a tone with equal
 * colours would not count as sky or teal.
 */
const { sky, violet, orange, teal, leaf, navy, red, gold } = tones;

/** By icon key: the picture and the colour of its rank. */
const EFFECTS = {
  xg1: [slash, orange],
  xg2: [icons.能量, violet],
  xg3: [meteors, sky],
  xg4: [icons.分身, orange],
  xg5: [icons.狂暴, sky],
  xg6: [icons.强化石, sky],
  xg7: [PROPS[60028], leaf],
  xg8: [icons.炮台, orange],
  xg9: [icons.黄金弹头, orange],
  xg10: [icons.白银弹头, violet],
  xg11: [icons.青铜弹头, sky],
  xg12: [beam, orange],
  xg13: [icons.翅膀, leaf],
  xg14: [bolt(gold), violet],
  xg15: [icons.分身, sky],
  xg16: [icons.强化石, violet],
  xg17: [icons.锻造, orange],
  xg18: [meteors, violet],
  xg19: [bolt(violet), sky],
  xg20: [PROPS[60047], leaf],
  icon14: [icons.能量, teal],
  icon16: [icons.商城, teal],
  icon17: [PROPS[60010], teal],
  icon18: [PROPS[60045], teal],
  icon19: [PROPS[60044], teal],
  icon20: [GUARDIANS[81004], teal],
  icon21: [icons.签到, teal],
  icon22: [icons.转盘, teal],
  icon23: [card(orange, icons.金币), teal],
  icon24: [icons.成就, teal],
  icon25: [icons.金宝箱, teal],
  icon26: [icons.聚宝盆, teal],
  icon27: [icons.号角, teal],
  icon28: [ball(4), teal],
  icon29: [PROPS[60055], teal],
  icon30: [icons.点券, teal],
  icon31: [shield, teal],
  icon32: [PROPS[60060], teal],
  icon33: [icons.晶魄, navy],
  icon34: [FEASTS[60077], teal],
  icon35: [heart, teal],
  icon36: [PROPS[60002], teal],
  icon37: [PROPS[60074], teal],
  icon38: [GUARDIANS[81003], teal],
  icon39: [GUARDIANS[81001], teal],
  icon40: [PROPS[60081], teal],
  icon41: [icons.金币, teal],
};

// Each weapon strikes, then calls its god, and the greatest have one skill more.
const STRIKES = [1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 5, 6, 6, 6, 7, 7, 7, 8, 8, 8, 9, 9].map((god, i, gods) => {
  // Counts how far a skill is into its weapon's run. For i 10 the god is 5, first found at 8, so
  // step is 2 and the rank red. Equal numbers must stay side by side, and a run of four would find
  // no colour.
  const step = i - gods.indexOf(god);
  // Names count from 1, so i 10 is skill11 and draws WEAPONS[91005].
  return [`skill${i + 1}`, [WEAPONS[91000 + god], [sky, violet, red][step], step]];
});

/**
 * Each entry yields three names: the square tile, a second name that points to it through like,
 * and the round dial. Sky and teal get a blue dial, other tones a violet one. Entries of EFFECTS
 * carry no step, and undefined > 0 is false, so they don't burn; a weapon's second and third
 * skills do.
 */
const effects = [...Object.entries(EFFECTS), ...STRIKES].flatMap(([key, [draw, tone, step]]) => [
  [`flygun_${key}`, tile(draw, tone)],
  [`cui_flygun_${key}`, { like: `flygun_${key}` }],
  [`cui_flygun_${key}_circle`, skill((c) => draw(c), tone === sky || tone === teal ? 'blue' : 'violet', step > 0)],
]);

/** What a captain learns, by page; the last of each page is the great one. */
const TALENTS = [
  [icons.金币, PROPS[60047], pieceOf(icons.炮台, orange), icons.强化石],
  [icons.聚宝盆, ore(violet), icons.炮台碎片, icons.晶魄, icons.锻造],
  [icons.狂暴, PROPS[60002], PROPS[60053], PROPS[60081], WEAPONS[91004]],
  [icons.核弹, PROPS[60060], icons.冰冻, icons.锁定],
  [icons.分身, PROPS[60074], icons.能量, icons.号角, icons.神器],
  [shield, icons.黄色能量, icons.图鉴, WEAPONS[91007]],
].flat();
/**
 * Positions in the flattened list, where two rows make a page of nine. Adding or removing a talent
 * shifts these and the ids after it.
 */
const GREAT = [8, 17, 26];

const talent = (draw, tone, great) => (c) => {
  if (great) rays(c, 0, 0, 34, '#FFE27A', { count: 12 });
  // Sine and minus cosine put the first corner at the top and go clockwise: for 32, first 0, -32
  // and then about 27.7, -16.
  const hexagon = (r) =>
    pebble(
      Array.from({ length: 6 }, (_, i) => [Math.sin((i / 6) * TAU) * r, -Math.cos((i / 6) * TAU) * r]),
      4,
    );
  // The two hexagons differ by 6, which leaves the border: gold for a great talent, silver for the
  // rest.
  solid(c, hexagon(32), great ? gold : tones.silver, { r: 30 });
  solid(c, hexagon(26), tone, { r: 25, rim: 1.6 });
  placed(c, 0, 0, 0, 0.56, draw);
};
/**
 * The number is passed as text because flagged measures its length to size the flag.
 */
const secret = (draw, number, tone) => flagged(talent(draw, tone, true), number, navy);

/**
 * List talents get 90100 plus their position, up to 90126. Position 10 is 90110, on the second
 * page, hence violet; great ones are orange whatever their page. The four secrets follow directly,
 * so a 28th talent would take 90127 and be replaced by the one written below.
 */
const LEARNED = {
  ...Object.fromEntries(
    TALENTS.map((draw, i) => [
      90100 + i,
      talent((c) => draw(c), GREAT.includes(i) ? orange : [sky, violet, teal][Math.floor(i / 9)], GREAT.includes(i)),
    ]),
  ),
  90127: secret(meteors, 'Ⅰ', violet),
  90128: secret(slash, 'Ⅰ', red),
  90129: secret(meteors, 'Ⅱ', violet),
  90130: secret(slash, 'Ⅱ', red),
};

/**
 * Merges three sources under full picture names; a name given twice keeps the later picture. The
 * rage button goes from blue to violet to burning as its number rises.
 */
export const pictures = {
  ...Object.fromEntries(effects),
  ...Object.fromEntries(Object.entries(LEARNED).map(([id, draw]) => [`goodsicon_${id}`, item((c) => draw(c))])),
  Talent_skill_90128: item(talent(meteors, violet, true)),
  Talent_skill_90129: item(talent(slash, red, true)),
  cui_flygun_icon_circle: skill(icons.天赋),
  cui_flygun_skillRage_circle: skill(icons.狂暴, 'violet', true),
  cui_flygun_skillALZ_circle: skill(meteors, 'violet', true),
  cui_flygun_skillTLZ_circle: skill(slash, 'violet', true),
  rageBtn_0: skill(icons.狂暴),
  rageBtn_1: skill(icons.狂暴, 'violet'),
  rageBtn_2: skill(icons.狂暴, 'violet', true),
  cloneBtn: skill(icons.分身, 'violet', true),
  ms_skill_btn: skill(bolt(gold), 'violet', true),
  cui_ms_skill_0: tile(bolt(gold), violet),
  cui_ms_skill_1: tile(icons.金币, violet),
  cui_ms_skill_2: tile(icons.金宝箱, violet),
  cui_ms_skill_3: tile(icons.聚宝盆, violet),
};
