// Money, tickets, coupons and cards of all kinds.
import { label } from '../base/lettering.mjs';
import { tones } from '../base/palette.mjs';
import { contour, disc, fillShape, pen, placed, slab, solid, sparkle, star, tube, within } from '../base/solid.mjs';
import { icons } from '../icons/icons.mjs';
import { ticketShape } from '../icons/money.mjs';
import { FISH } from '../icons/signs.mjs';
import { ball, card, map, number, orbOf, ore, token } from './forms.mjs';
import { flagged, item } from './item.mjs';

/** A coupon: what it takes off. The game writes its terms below. */
const coupon = (off, tone) => (c) => {
  // Everything is drawn inside one turned frame, so band, dashes and sum tilt together by 0.12
  // radians, about 7 degrees.
  placed(c, 0, 0, -0.12, 1, () => {
    solid(c, ticketShape(60, 40, 5.5), tone, { r: 32 });
    // The band is a plain rectangle as wide as the ticket, and the clip cuts it to the ticket's
    // outline. Two hex digits are appended to the rim colour as its opacity, so that colour must
    // be written as # and six digits.
    within(c, ticketShape(60, 40, 5.5), () => fillShape(c, slab(-30, 9, 60, 14, 0), `${tone.rim}90`));
    // The dash pattern belongs to the saved canvas state. Without the restore below, later strokes
    // would come out dashed too.
    c.save();
    c.setLineDash([2.4, 2.4]);
    contour(
      c,
      (k) => {
        k.moveTo(-24, 8.6);
        k.lineTo(24, 8.6);
      },
      tone.light,
      1.2,
    );
    c.restore();
    // Sums of three digits, such as 100 and 150, are set at 19 instead of 22 to fit the ticket.
    number(c, `¥${off}`, 0, -4, off > 99 ? 19 : 22, tone.rim);
  });
};

/** A plastic card for shops and phones. */
const payCard = (name, sum, tone) => (c) => {
  placed(c, 0, 0, -0.16, 1, () => {
    solid(c, slab(-30, -20, 60, 40, 6), tone, { r: 34 });
    fillShape(c, slab(-30, 6, 60, 14, 0), `${tone.rim}A0`);
    label(c, name, -25, 12.8, { size: 11 });
    solid(c, slab(-25, -14, 12, 9, 1.8), tones.gold, { x: -19, y: -10, r: 7, rim: 1, edge: 0.4 });
    // The length counts the currency sign: "¥100" has four characters and gets size 15, "¥50" has
    // three and gets 17.
    number(c, sum, 9, -5, sum.length > 3 ? 15 : 17, tone.rim);
  });
};

const gamepad = (c) => {
  solid(
    c,
    pen(
      'M-17 -14C-8 -11 8 -11 17 -14C28 -14 32 4 30 18C28 26 20 24 14 12C6 8 -6 8 -14 12C-20 24 -28 26 -30 18C-32 4 -28 -14 -17 -14Z',
    ),
    tones.violet,
    { r: 30 },
  );
  // Both bars lie in one path, the second begun with its own moveTo, so the cross is a single tube
  // and not two laid over each other.
  tube(
    c,
    (k) => {
      k.moveTo(-16, -8);
      k.lineTo(-16, 4);
      k.moveTo(-22, -2);
      k.lineTo(-10, -2);
    },
    4.4,
    tones.pearl,
    1.2,
  );
  for (const [x, y, tone] of [
    [16, -8, tones.gold],
    [16, 4, tones.red],
    [22, -2, tones.leaf],
    [10, -2, tones.sky],
  ])
    solid(c, disc(x, y, 3.2), tone, { x, y, r: 3, rim: 1.2, edge: 0.4 });
};

const moonBox = (c) => {
  solid(c, slab(-24, -6, 48, 30, 5), tones.navy, { y: 9, r: 26 });
  solid(c, pen('M-27 -4C-27 -18 -14 -25 0 -25C14 -25 27 -18 27 -4Z'), tones.violet, { y: -14, r: 26 });
  // The silver band runs from y -7 to 0 and is drawn after box and dome, so it hides the seam
  // where the box top at -6 meets the dome's foot at -4.
  solid(c, slab(-28, -7, 56, 7, 3), tones.silver, { y: -4, r: 27, rim: 1.8 });
  // Both curves bulge to the left, the outer to a control point at -8 and the inner to -2. The
  // sliver between them is the crescent.
  solid(c, pen('M5 -3C-8 -1 -8 17 5 19C-2 13 -2 3 5 -3Z'), tones.gold, { y: 8, r: 10, rim: 1.8 });
  sparkle(c, 10, 4, 6, '#FFF6C8');
  sparkle(c, -14, 14, 4, '#FFF6C8');
};

const tentacle = (c) => {
  // The path starts at the thick foot and curls in at the tip. The suckers below are placed by
  // hand along this curve, so a change here means moving them as well.
  const arm = (k) => {
    k.moveTo(-14, 26);
    k.bezierCurveTo(-22, 0, 2, 6, 4, -8);
    k.bezierCurveTo(6, -22, 24, -18, 18, -8);
    k.bezierCurveTo(15, -3, 9, -7, 12, -11);
  };
  tube(c, arm, 13, { light: '#FFB8DA', body: '#F0459C', shade: '#B01E8C', rim: '#5E0A4E' }, 2.4);
  for (const [x, y, r] of [
    [-13, 18, 3],
    [-10, 9, 2.8],
    [-1, 4, 2.6],
    [5, -4, 2.2],
    [9, -15, 1.9],
  ]) {
    // A dark disc 0.9 wider goes under each pale one and shows as its outline. The radii fall from
    // 3 to 1.9 towards the tip.
    fillShape(c, disc(x, y, r + 0.9), '#A0207E');
    fillShape(c, disc(x, y, r), '#FFE0EE');
  }
};

/**
 * Builds the finished card drawing and calls it at once with the context, then writes the raise
 * over the card's lower part, where the smaller picture leaves room.
 */
const gunPlus = (raise) => (c) => {
  card(tones.red, icons.炮台, 0.6)(c);
  number(c, raise, 0, 19, 18, tones.violet.rim);
};
/**
 * The position sets the item id: the first entry becomes 2040026 and the eighth 2040033. Inserting
 * or reordering entries would move the labels to other items.
 */
const RAISES = ['50亿', '100亿', '300亿', '500亿', '1000亿', '2000亿', '5000亿', '1万亿'];
const gold = icons.金币;

/**
 * Each value must be a function that takes the context, so factories such as coupon or token are
 * called here while plain drawings are passed by name. Balls one to six get their star count from
 * the position of their id in the list, and the seventh has an id apart. The wrapper hands on the
 * context alone.
 */
export const pictures = Object.fromEntries(
  Object.entries({
    10001: gold,
    10002: icons.钻石,
    10003: orbOf('EXP', tones.leaf),
    10004: orbOf('积', tones.orange),
    10005: icons.能量,
    10006: icons.黄色能量,
    10007: icons.点券,
    10012: icons.点券,
    // The coin is drawn first and the second icon lies over its lower right at 0.56.
    10013: (c) => {
      gold(c);
      placed(c, 11, 11, 0, 0.56, icons.能量);
    },
    30002: icons.渔票,
    // FISH is a path and not a finished picture, so it needs solid to give it colour and rim. Card
    // 10000001 instead scales the path itself by 2 inside solid, which leaves the rim out of the
    // scaling.
    30003: (c) => {
      solid(c, star(0, 1, 28, 14, 5, 4), tones.gold, { r: 27 });
      placed(c, 0, 1, 0, 0.9, () => solid(c, FISH, tones.orange, { r: 10, rim: 1.4 }));
    },
    30004: payCard('购物卡', '¥100', tones.red),
    30005: payCard('话费卡', '¥50', tones.sky),
    30006: orbOf('王', tones.violet),
    30007: payCard('购物卡', '¥50', tones.orange),
    30008: coupon(5, tones.leaf),
    30009: coupon(15, tones.teal),
    30010: coupon(30, tones.sky),
    30011: coupon(50, tones.violet),
    30012: coupon(3, tones.leaf),
    30013: coupon(20, tones.sky),
    30014: coupon(40, tones.violet),
    30015: coupon(60, tones.orange),
    30016: coupon(100, tones.coral),
    30017: coupon(150, tones.red),
    40001: icons.锁定,
    40002: icons.冰冻,
    40003: icons.葫芦,
    40004: icons.狂暴,
    40005: icons.分身,
    40006: flagged(icons.狂暴, '免费', tones.leaf),
    40007: flagged(icons.分身, '免费', tones.leaf),
    40008: icons.号角,
    40009: icons.改名卡,
    40010: moonBox,
    40011: card(tones.sky, icons.号角),
    40012: token('斩', tones.red),
    40013: token('龙', tones.violet),
    40014: icons.强化石,
    40015: token('令', tones.navy),
    40016: gamepad,
    50001: icons.黄金弹头,
    50002: icons.白银弹头,
    50003: icons.青铜弹头,
    50004: icons.核弹,
    50005: flagged(icons.黄金弹头, '绑', tones.navy),
    50008: icons.能核,
    60001: tentacle,
    ...Object.fromEntries([60004, 60005, 60006, 60007, 60008, 60009].map((id, i) => [id, ball(i + 1)])),
    60013: ball(7),
    60029: map,
    63001: flagged(gold, '加成', tones.red),
    69999: ball(4),
    70001: ore(tones.leaf),
    70002: ore(tones.sky),
    70003: ore(tones.violet),
    70004: ore(tones.orange),
    70005: icons.晶魄,
    90001: icons.自动,
    90003: icons.天赋,
    10000001: card(tones.teal, (c) => solid(c, (k) => placed(k, 0, 0, 0, 2, FISH), tones.orange, { r: 22 })),
    ...Object.fromEntries(RAISES.map((raise, i) => [2040026 + i, gunPlus(raise)])),
  }).map(([id, draw]) => [`goodsicon_${id}`, item((c) => draw(c))]),
);
