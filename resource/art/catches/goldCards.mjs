// The gold cards: signs of the hands, reels, stamps, and gifts that are dearer at a glance.
import { drawn } from '../base/figure.mjs';
import { lettering } from '../base/lettering.mjs';
import { TAU } from '../base/numbers.mjs';
import { fonts, tones } from '../base/palette.mjs';
import {
  castShadow,
  centred,
  contour,
  disc,
  fillShape,
  glint,
  pearl,
  pen,
  placed,
  radial,
  slab,
  solid,
  sparkle,
  star,
  tube,
  vertical,
  within,
} from '../base/solid.mjs';
import { coinHeap } from '../icons/heaps.mjs';
import { scallop } from '../kit/ornaments.mjs';
import { both, gem, line } from '../looks/motifs.mjs';
import { suit } from './cards.mjs';
import { petal } from './hands.mjs';
import { leopard } from './leopard.mjs';

const { gold, red, coral, leaf, violet, teal } = tones;

// ── Signs of the hands, 90 by 70 ─────────────────────────────────────────────

/** A little card with a suit, or with a rank if that is what counts. */
const small = (c, name, x, y, turn = 0, rank = '') =>
  placed(c, x, y, turn, 0.56, () => {
    // The shadow is set for the brown plate alone; restoring before the face keeps face, suit and
    // rank from casting one as well. The face is 2 smaller all round, so the plate shows as a
    // border.
    c.save();
    castShadow(c, 'rgba(20,0,30,.5)', 4, 0, 2);
    fillShape(c, slab(-30, -41, 60, 82, 9), '#5A3A2C');
    c.restore();
    fillShape(c, slab(-28, -39, 56, 78, 8), vertical(c, -40, 40, '#FFFFFF', '#FFF1D8'));
    // An empty rank means the suit is drawn and the function ends here. Otherwise the ink is
    // looked up by suit.
    if (!rank) return placed(c, 0, 0, 0, 0.46, () => suit(c, name));
    lettering(c, rank, 0, -2, { size: 46, font: fonts.number, rim: 6, ink: INKS[name] });
  });
/**
 * Only these two suits have ink, so a card of clubs or diamonds can be drawn without a rank only,
 * until an entry is added here.
 */
const INKS = {
  hearts: { fill: ['#FF8A9A', '#F83A60', '#C81848'], rim: '#7D1039' },
  spades: { fill: ['#6C8CF8', '#2F50CC', '#1B2B94'], rim: '#0B1250' },
};
const fan = (c, names, spread) =>
  names.forEach((name, i) => {
    // Counts from the middle of the hand. Three cards give -1, 0 and 1: x is -22, 0 and 22, y is
    // 6.4, 3 and 6.4, and with a spread of 0.2 the outer two lean by 0.2 each way. Later cards lie
    // over earlier ones.
    const k = i - (names.length - 1) / 2;
    small(c, name, k * 22, Math.abs(k) * 3.4 + 3, k * spread);
  });
const sign = (draw) => centred([90, 70], (c) => draw(c));
/**
 * The method names become picture names in the table at the end, so renaming one renames the
 * picture, and a method added here is exported without further steps.
 */
const HANDS = {
  jpsl_hand1(c) {
    // Both cards go down before the head, which covers the place where they meet.
    for (const side of [-1, 1]) small(c, 'hearts', side * 24, 4, side * 0.3);
    placed(c, 0, 2, 0, 0.54, () => drawn(leopard.skull, 1)(c));
  },
  jpsl_hand2(c) {
    // The radii fall by 4.6, from 42 to 23.6, while each stroke is 5 wide, so neighbouring colours
    // overlap slightly and no gap shows. From PI to 2 PI is the upper half, since y grows
    // downwards.
    for (const [i, colour] of ['#FF5A7A', '#FF9A3C', '#FFE04A', '#5CE08A', '#3CC8FF'].entries())
      contour(c, (k) => k.arc(0, 12, 42 - i * 4.6, Math.PI, Math.PI * 2), colour, 5);
    fan(c, ['spades', 'spades', 'spades'], 0.2);
  },
  jpsl_hand3(c) {
    // Eight petals, an eighth of a turn apart. The extra 0.39 is about half a step, so the petals
    // straddle the axes; the cards then cover the middle.
    for (let i = 0; i < 8; i++) placed(c, 0, 2, (i / 8) * TAU + 0.39, 0.125, () => petal(c));
    fan(c, ['hearts', 'hearts', 'hearts'], 0.2);
  },
  jpsl_hand4(c) {
    // Each card stands 9 higher than the one to its left and lies over it, so the three read as a
    // rising run.
    for (const [name, x, y, rank] of [
      ['hearts', -25, 10, 'J'],
      ['spades', 0, 1, 'Q'],
      ['hearts', 25, -8, 'K'],
    ])
      small(c, name, x, y, 0, rank);
  },
  jpsl_hand5(c) {
    // The odd card goes down first and without a rank, so that the two aces lie over it and the
    // pair stands out.
    small(c, 'clubs', 25, 5, 0.34);
    small(c, 'spades', -19, 3, -0.2, 'A');
    small(c, 'hearts', 3, 1, 0.06, 'A');
  },
  jpsl_hand6(c) {
    small(c, 'clubs', -24, 6, -0.5);
    small(c, 'diamonds', 24, 7, 0.6);
    small(c, 'spades', 0, -4, 0.1);
  },
};

// ── Reels ────────────────────────────────────────────────────────────────────

const CELL = 100;
/** Nine on top, nought at the foot, one cell a digit; above and below it begins anew. */
const digits = (c) => {
  // The width is repeated in the size of jpsl_slot below, and both have to change together.
  const wide = 84;
  const drum = c.createLinearGradient(0, 0, wide, 0);
  for (const [at, colour] of [
    [0, '#B98A5C'],
    [0.12, '#FFF2D4'],
    [0.5, '#FFFFFF'],
    [0.88, '#FBE3BC'],
    [1, '#A87448'],
  ])
    drum.addColorStop(at, colour);
  fillShape(c, slab(0, 0, wide, CELL * 10, 0), drum);
  for (let i = 0; i < 10; i++) {
    // Digit d is centred at (9 - d) * 100 + 50, so 9 stands at 50, 7 at 250 and 0 at 950. Whatever
    // scrolls the strip depends on this order.
    const y = i * CELL + CELL / 2;
    // A line is drawn at the top of each cell and none at the foot of the strip; when strips are
    // stacked, the top line of the next one closes it.
    contour(c, line([0, i * CELL], [wide, i * CELL]), 'rgba(176,110,50,.5)', 2);
    lettering(c, String(9 - i), wide / 2, y - 3, {
      size: 84,
      font: fonts.number,
      rim: 8,
      ink: { fill: ['#FF7A7A', '#E8264E', '#A80E40'], rim: '#5A0624' },
    });
  }
};
/** Closed shells, each over its reel. */
const cover = (c) => {
  fillShape(c, slab(0, 0, 380, 112, 14), vertical(c, 0, 112, '#5A0A34', '#8E1440', '#4A0828'));
  // The centres of the four shells, 92 or 93 apart. They are fixed numbers that must agree with
  // where the reels stand behind them.
  for (const x of [51, 143, 236, 329]) {
    fillShape(c, disc(x, 62, 44, 46), radial(c, x, 60, 50, 'rgba(255,190,110,.6)', 'rgba(255,160,80,0)'));
    // Within each turn the order is glow, shell, gold foot, pearl, so the foot hides the point
    // where the ribs meet.
    placed(c, x, 88, 0, [1, 1.18], () =>
      scallop(c, 53, 7, { light: '#FFF0F4', body: '#FF9CB4', shade: '#E0507E', rim: '#6E0A34' }),
    );
    solid(c, disc(x, 93, 17, 9), gold, { x, y: 92, r: 15, rim: 2.6 });
    pearl(c, x, 92, 5.6);
  }
};

// ── Stamps and arrows ────────────────────────────────────────────────────────

const record = centred([150, 96], (c) =>
  placed(c, 0, 0, -0.16, 1, () => {
    const burst = star(0, 0, 66, 55, 18, 3);
    // Squeezing the height to 0.6 turns the round burst of 66 into one about 40 high, which fits
    // the 96 of the picture. Burst and ring are squeezed in calls of their own, so the lettering
    // keeps its true shape.
    placed(c, 0, 0, 0, [1, 0.6], () => solid(c, burst, red, { r: 66, rim: 4, edge: 1.4 }));
    placed(c, 0, 0, 0, [1, 0.56], () => contour(c, disc(0, 0, 50), '#FFD873', 3));
    lettering(c, '新纪录', 0, 0, {
      size: 34,
      rim: 7,
      ink: { fill: ['#FFFFFF', '#FFF3B0', '#FFC93C'], rim: '#7A0A24' },
    });
    sparkle(c, -50, -22, 11);
    sparkle(c, 50, 20, 9);
  }),
);
const up = centred([34, 42], (c) => {
  // The arrow reaches 14 sideways and 17 up in a picture of 34 by 42. That leaves 3 and 4 at the
  // edges for the rim, so a larger arrow needs a larger picture.
  const arrow = pen('M0 -17L14 0L6.4 0L6.4 16L-6.4 16L-6.4 0L-14 0Z');
  solid(c, arrow, leaf, { r: 17, rim: 2.6, edge: 1 });
  glint(c, -4, -4, 5, 1.6, -0.86);
});

// ── Gifts: dearer at a glance ────────────────────────────────────────────────

const goldCard = (c, x, y, turn, size = 1) =>
  placed(c, x, y, turn, 0.5 * size, () => {
    // Gives the card's outline drawn in by inset on all sides. At 0 it is 120 by 164 with corners
    // of 14; at 15 it is 90 by 134 with corners of 6.5, so the nested outlines keep an even
    // border.
    const at = (inset) => slab(-60 + inset, -82 + inset, 120 - inset * 2, 164 - inset * 2, 14 - inset * 0.5);
    solid(c, at(0), gold, { r: 88, rim: 5, edge: 2 });
    contour(c, at(12), '#FFF8D0', 3.4);
    fillShape(c, at(15), radial(c, -20, -30, 110, '#FFF3A8', '#FFC53A', '#F09A12'));
    placed(c, 0, 26, 0, 1, () =>
      scallop(c, 46, 7, { light: '#FFF8C8', body: '#FFDF6A', shade: '#E89A14', rim: '#8A4A00' }),
    );
    placed(c, -36, -54, 0, 0.26, () => suit(c, 'hearts'));
  });
/**
 * Lies at 104 and reaches down to 118, just inside the lower edge of a gift picture, which is 120
 * from the middle.
 */
const shadowAt = (c, wide) =>
  fillShape(c, disc(0, 104, wide, 14), radial(c, 0, 104, wide, 'rgba(20,0,30,.5)', 'rgba(20,0,30,0)'));
/**
 * Two digits of opacity are added to the colour, so it has to be a six-digit hex; a name or an
 * rgba value would give an invalid colour.
 */
const aura = (c, r, colour) =>
  fillShape(c, disc(0, -10, r), radial(c, 0, -10, r, `${colour}C0`, `${colour}50`, `${colour}00`));

const pouch = (c) => {
  shadowAt(c, 100);
  // The middle card is last and highest. The bag comes after all three and hides their lower
  // parts, so they seem to stand inside it.
  goldCard(c, -36, -44, -0.28);
  goldCard(c, 34, -44, 0.26);
  goldCard(c, 0, -56, 0);
  const bag = pen('M-38 -16C-92 18 -104 70 -78 96C-54 112 54 112 78 96C104 70 92 18 38 -16Q0 -4 -38 -16Z');
  solid(c, bag, teal, { y: 50, r: 92, rim: 4, edge: 1.5 });
  within(c, bag, () => {
    // The folds start close together at the neck and spread as the bag widens: the one for 30
    // begins at x = 21 and ends at 57.
    for (const x of [-30, 0, 30]) contour(c, pen(`M${x * 0.7} -10Q${x * 1.8} 30 ${x * 1.9} 70`), 'rgba(0,60,90,.3)', 6);
  });
  solid(c, pen('M-48 -34Q-24 -22 -12 -32Q0 -22 12 -32Q24 -22 48 -34L36 -10Q0 0 -36 -10Z'), teal, {
    y: -22,
    r: 46,
    rim: 3.4,
  });
  // The cord covers the seam between the bag and the ruffle, so it must follow both.
  tube(c, pen('M-38 -12Q0 2 38 -12'), 9, gold, 2.6);
  solid(c, disc(0, 48, 30), gold, { y: 48, r: 30, rim: 3.4 });
  placed(c, 0, 48, 0, 0.4, () => suit(c, 'hearts'));
};
const box = (c) => {
  // The glow and the shadow go down first, then the cards from the outermost inwards, and last the
  // box that hides their feet.
  aura(c, 140, '#C48CFF');
  shadowAt(c, 120);
  for (const [x, y, turn] of [
    [-62, -42, -0.5],
    [62, -42, 0.5],
    [-32, -60, -0.24],
    [32, -60, 0.24],
    [0, -68, 0],
  ])
    goldCard(c, x, y, turn);
  const side = pen('M-104 -8L104 -8L94 96Q93 106 82 106L-82 106Q-93 106 -94 96Z');
  solid(c, side, violet, { y: 50, r: 104, rim: 4, edge: 1.6 });
  within(c, side, () => {
    for (const x of [-66, 66])
      for (const y of [24, 74])
        placed(c, x, y, 0, 0.22, () => fillShape(c, star(0, 0, 60, 26), 'rgba(255,255,255,.26)'));
  });
  solid(c, pen('M-18 -8L18 -8L16 106L-16 106Z'), gold, { y: 50, r: 54, rim: 3 });
  solid(c, slab(-112, -22, 224, 30, 8), violet, { y: -8, r: 110, rim: 4, edge: 1.4 });
  // The lid has just covered the top of the upright ribbon, so a piece of ribbon is laid over it
  // again.
  solid(c, slab(-20, -22, 40, 30, 4), gold, { y: -8, r: 30, rim: 3 });
  both(c, () => solid(c, pen('M2 -6C16 -34 52 -36 56 -18C56 0 22 6 2 -2Z'), gold, { x: 30, y: -16, r: 28, rim: 3 }));
  // Covers the place where the two loops of the bow meet.
  gem(c, 0, -6, 10, red);
};
const shellful = (c) => {
  aura(c, 150, '#FFC23C');
  // Each ray is about 0.2 radians wide and they start about 0.45 apart, so the gaps between them
  // are a little wider than the rays.
  for (let i = 0; i < 14; i++)
    placed(c, 0, 0, (i / 14) * TAU, 1, () =>
      fillShape(c, pen('M0 0L-12 -118L12 -118Z'), radial(c, 0, 0, 118, 'rgba(255,236,150,.7)', 'rgba(255,236,150,0)')),
    );
  shadowAt(c, 136);
  // The rear shell, behind the cards and the coins. The front lip drawn further down closes over
  // them, and together the two make an open shell.
  placed(c, 0, 44, 0, 1, () =>
    scallop(c, 138, 11, { light: '#FFF4F6', body: '#FF8FA8', shade: '#DC3E70', rim: '#6E0A34' }),
  );
  for (const [x, y, turn] of [
    [-84, -8, -0.72],
    [84, -8, 0.72],
    [-54, -32, -0.44],
    [54, -32, 0.44],
    [-26, -46, -0.2],
    [26, -46, 0.2],
    [0, -52, 0],
  ])
    goldCard(c, x, y, turn, 1.06);
  placed(c, 0, 44, 0, 1.16, () => coinHeap(c, 4));
  const lip = pen(
    'M-134 42Q-118 30 -100 46Q-82 30 -62 50Q-42 34 -21 54Q0 38 21 54Q42 34 62 50Q82 30 100 46Q118 30 134 42C126 88 60 112 0 112C-60 112 -126 88 -134 42Z',
  );
  solid(c, lip, coral, { y: 78, r: 126, rim: 4.4, edge: 1.7 });
  within(c, lip, () => {
    // The grooves begin near the notches of the lip's wavy edge and draw together towards the
    // foot: the one at 100 ends at 20. Moving a notch means moving its groove.
    for (const x of [-100, -62, -21, 21, 62, 100])
      contour(c, pen(`M${x} 40Q${x * 0.7} 80 ${x * 0.2} 116`), 'rgba(150,10,60,.4)', 5);
  });
  solid(c, disc(0, 100, 30, 16), gold, { y: 100, r: 28, rim: 3.4 });
  pearl(c, 0, 98, 10);
  for (const [x, y, r] of [
    [-112, -62, 14],
    [118, -50, 17],
    [4, -104, 12],
  ])
    sparkle(c, x, y, r, '#FFFBE0');
};
const gift = (draw) => centred([300, 240], (c) => draw(c));

/**
 * The two reel pictures are drawn from their top left corner and state their size here. The others
 * are drawn around 0, 0 and get theirs from centred.
 */
export const pictures = {
  ...Object.fromEntries(Object.entries(HANDS).map(([name, draw]) => [name, sign(draw)])),
  jpsl_slot: { size: [84, CELL * 10], draw: digits },
  jpsl_slotCover: { size: [380, 112], draw: cover },
  jpsl_new: record,
  jpsl_up: up,
  jpsl_gift1: gift(pouch),
  jpsl_gift2: gift(box),
  jpsl_gift3: gift(shellful),
};
