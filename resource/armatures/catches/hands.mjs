// The show that names a hand of three cards: each hand has its own.
import {
  blow,
  burst,
  chain,
  crowd,
  inTurn,
  later,
  ripple,
  sine,
  slam,
  squash,
  twinkle,
  wave,
} from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { rays } from '../../art/base/solid.mjs';
import { HIGH, WIDE } from '../../art/catches/cards.mjs';
import { ball, petal, RAINBOW, rainbow, shade, stair, valve } from '../../art/catches/hands.mjs';
import { leopard } from '../../art/catches/leopard.mjs';
import { heavy } from '../parts/letters.mjs';
import { bubble, coin, ring, star } from '../parts/lights.mjs';

const CARD = [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2];
const CARDS = ['pog_1', 'pog_2', 'pog_3'];
const LETTERS = ['letter1', 'letter2', 'letter3'];
const SIGNS = [...'豹子同花顺对散牌'];
/**
 * The order of SIGNS counts twice: named finds a letter's frame by its place there, and the places
 * from 6 on, 散 and 牌, get the ice look while the six before them are gold.
 */
const signs = (ctx, frame) => heavy(SIGNS[frame], frame < 6 ? 'gold' : 'ice', 148)(ctx);

/**
 * Drawn in white, so that one picture serves three slots, each with its own tint from RAYS.
 */
const beams = (ctx) => {
  ctx.globalAlpha = 0.8;
  rays(ctx, 0, 0, 460, '#FFFFFF', { count: 14 });
};
const RAYS = { raysGold: '#FFC23C', raysRose: '#FF8CC0', raysSky: '#7FD8FF' };
const all = (names, make) => Object.fromEntries(names.map((name, i) => [name, make(name, i)]));

const bow = chain('bow', 9, { parent: 'tide', step: [RAINBOW / 9, 0] });
const low = chain('low', 9, { parent: 'swell', step: [RAINBOW / 9, 0] });
const band = { alpha: 0, detail: 0.4, box: [0, -112, RAINBOW, 96] };
const petals = crowd('petal', 10, { parent: 'flower', draw: petal, detail: 0.6 });
const falling = crowd('fallen', 9, { parent: 'stage', draw: petal, detail: 0.6 });
const coins = crowd('coin', 18, { parent: 'stage', draw: coin });
const glints = crowd('glint', 9, { parent: 'stage', draw: star('#FFF3B0'), detail: 0.7 });
const foam = crowd('foam', 12, { parent: 'stage', draw: bubble });
const STAIRS = ['stair1', 'stair2', 'stair3'];
const VALVES = { valve1: -1, valve2: 1 };
const BALLS = ['ball1', 'ball2', 'ball3'];

const tail = chain('tail', 4, { parent: 'cat', at: [-134, -30], turn: 205, step: [38, 0], loose: 0.5 });
const px = (parts) => drawn(parts, 1);
const head = px(leopard.skull);
const paw = px(leopard.paw);
/**
 * These slots start at alpha 0, so a part of the cat left out of this list would not appear in the
 * leap.
 */
const CAT = ['tail', 'farHind', 'farFront', 'trunk', 'nearHind', 'nearFront', 'skull'];

/** The cards fly together, one after another, and lie down in a row; `places` moves them away from it. */
const gather = (places = [], time = 0.34) =>
  CARDS.map((each, i) => {
    // A track is a row of times and values, with an ease word after the value it leads to. Card 0
    // sets off at 0.1, is 46 above its place at 0.38 and comes down at 0.52, when its squash
    // begins; each further card runs 0.07 later. The middle card has a side of 0, hence the 80 and
    // 190 that give it a path of its own.
    const [from, side] = [0.1 + i * 0.07, i - 1];
    const [x, y, turn] = places[i] ?? [0, 0, 0];
    const end = from + time;
    return [
      {
        [each]: {
          alpha: [0.08, 0, 0.1, 1],
          x: [from, side * 620 + (i === 1 ? 80 : 0), end, x, 'out'],
          y: [from, 520, end - 0.06, y - 46, 'out', end + 0.08, y, 'in'],
          turn: [from, side * 130 + (i === 1 ? 190 : 0), end, turn, 'out'],
          size: [from, 0.4, end - 0.06, 1.16, end + 0.08, 1, 'in'],
        },
      },
      later(end + 0.08, squash(each, 0.09, 0.18, 0.06)),
    ];
  });
/** The name of the hand falls letter by letter. */
const named = (text, at, { y = 0, size = 1, gap = 0.13 } = {}) => {
  // The row is centred on the title: three letters of size 1 stand at -156, 0 and 156. A text may
  // have three letters at the most, as LETTERS holds three bones. The hand is knocked 0.2 after a
  // letter sets out, which is the time given to its slam.
  const step = 156 * size;
  return [
    { title: { y } },
    inTurn([...text], gap, (sign, i) =>
      later(at, [
        {
          [LETTERS[i]]: {
            x: (i - (text.length - 1) / 2) * step,
            frame: SIGNS.indexOf(sign),
            size,
          },
        },
        slam(LETTERS[i], 0.2),
        later(0.2, { hand: { y: blow(9, 0.16, 0.07) } }),
      ]),
    ),
    inTurn(glints.names.slice(0, 4), 0.12, (each, i) =>
      later(at + 0.35, [
        twinkle(each, { size: 0.8 }),
        { [each]: { x: ((i * 0.618) % 1) * 400 - 200, y: 150 + (i % 2) * 70 + y } },
      ]),
    ),
  ];
};
/**
 * The dusk comes at the start of the show whatever the value of at; the rays wait for it. They
 * grow a tenth beyond their size before they settle: 2.2 and then 2 for a size of 2.
 */
const lit = (name, at, size = 1.7) => ({
  dusk: { alpha: [0, 0, 0.2, 1] },
  [name]: {
    alpha: [at, 0, at + 0.1, 1],
    size: [at, 0.3, at + 0.3, size * 1.1, 'out', at + 0.5, size],
    turn: (time) => time * 16,
  },
});
/**
 * Values in more win, as they are spread last. With a life of 1.1 the coins of the third show,
 * started at 1.2, are done at 2.3, inside its length of 2.4; the usual 1.3 would run over.
 */
const shower = (at, more) =>
  later(
    at,
    burst(coins.names, {
      from: [0, 40],
      towards: -90,
      spread: 170,
      speed: 2600,
      weight: 2100,
      calm: 0.27,
      life: 1.3,
      flips: 1.6,
      ...more,
    }),
  );

// Out of the dark, over the cards and away; then it looks who has won.
const LEAP = 0.74;
/**
 * All times hang on LEAP. The jump lasts 0.62 and ends at 1.36, when the name sets out; that 1.36
 * is written out in pog_bao1 and has to move along with LEAP. The cat starts and ends 1240 from
 * the middle, far outside the box. Its x is linear, so it crosses the middle at LEAP + 0.31, just
 * as the middle card is blown aside at LEAP + 0.23 + 0.08.
 */
const leaping = [
  {
    cat: {
      x: [LEAP, -1240, LEAP + 0.62, 1240, 'linear'],
      y: [LEAP, 150, LEAP + 0.3, -96, LEAP + 0.62, 90],
      turn: [LEAP, -17, LEAP + 0.3, -1, LEAP + 0.62, 17],
    },
    nearFront: { turn: [LEAP, 46, LEAP + 0.2, -12, LEAP + 0.62, 24] },
    farFront: { turn: [LEAP, 50, LEAP + 0.24, -14, LEAP + 0.62, 18] },
    nearHind: { turn: [LEAP, -26, LEAP + 0.2, 12, LEAP + 0.45, 0, LEAP + 0.62, -50] },
    farHind: { turn: [LEAP, -30, LEAP + 0.24, 10, LEAP + 0.45, 0, LEAP + 0.62, -46] },
    skull: { turn: [LEAP, 10, LEAP + 0.3, -3, LEAP + 0.62, -14] },
  },
  CAT.map((each) => ({ [each]: { alpha: [LEAP, 0, LEAP + 0.01, 1, LEAP + 0.61, 1, LEAP + 0.62, 0] } })),
  // Its wind bends the cards.
  CARDS.map((each, i) =>
    later(LEAP + 0.23 + i * 0.08, [{ [each]: { turn: blow(9, 0.3, 0.13), x: [0, 0, 0.07, 26, 0.3, 0] } }]),
  ),
];
/**
 * The last key lies at PEEK + 1.1 = 3, exactly the length of the show, so a later start would cut
 * the movement off. The paws come first, at 1.8 and 1.87. The head rises from 190 below its bone;
 * its slot is listed before those of the cards, the paws' slots after them.
 */
const PEEK = 1.9;
const peeking = [
  {
    peek: {
      alpha: [PEEK, 0, PEEK + 0.01, 1],
      y: [PEEK, 190, PEEK + 0.2, -20, 'out', PEEK + 0.34, 0],
      high: [PEEK, 1.2, PEEK + 0.2, 1.08, PEEK + 0.32, 0.94, PEEK + 0.44, 1],
      turn: [PEEK + 0.4, 0, PEEK + 0.56, -9, PEEK + 0.8, -8, PEEK + 0.98, 4, PEEK + 1.1, 3],
    },
  },
  inTurn(['paw1', 'paw2'], 0.07, (each) =>
    later(PEEK - 0.1, {
      [each]: {
        alpha: [0, 0, 0.01, 1],
        y: [0, 40, 0.08, -26, 'out', 0.18, 0, 'in'],
        size: [0, 0.7, 0.08, 1.1, 0.2, 1],
      },
    }),
  ),
];

/** A rainbow that keeps rolling, and cards that ride on it. */
const ROLL = 1.2;
/**
 * ROLL is the period given to both waves, to the sines of tide and swell and to the ride of the
 * cards, so that they stay in step.
 */
const rolling = [
  wave(bow.names, { reach: 15, every: ROLL, along: 1.9, grow: 0.9 }),
  wave(low.names, { reach: 12, every: ROLL, along: 2.2, grow: 0.9 }),
  {
    tide: { x: [0.3, -2100, 0.95, 0, 'out'], y: sine(8, ROLL) },
    swell: { x: [0.45, 2300, 1.05, 0, 'out'], y: sine(6, ROLL, 0.3) },
    bow: { alpha: [0.3, 0, 0.31, 1] },
    low: { alpha: [0.45, 0, 0.46, 0.94] },
  },
  CARDS.map((each, i) => {
    // The swing stays at 0 until 0.7, as the last card of gather comes down at 0.66, and is full
    // by 1.03. At 0.8 it has 0.3 of its reach, 6 of the 20. The turn runs 0.22 of a period behind
    // the height, so a card tilts most at about the middle of its rise or fall.
    const rides = (reach, late) => (time) =>
      reach * Math.min(1, Math.max(0, time - 0.7) * 3) * Math.sin((time / ROLL - i * 0.21 - late) * Math.PI * 2);
    return { [each]: { y: rides(20, 0), turn: rides(7, 0.22) } };
  }),
];

/**
 * Ten petals at 36 degrees close the circle, so the size of the crowd and the 36 belong together.
 * Each petal unfolds from almost no height, swings 6 degrees too far and comes back. The flower as
 * a whole begins to turn at 0.9.
 */
const blooming = [
  { flower: { turn: (time) => Math.max(0, time - 0.9) * 7, size: [0.4, 0.7, 0.9, 1.08, 1.05, 1] } },
  inTurn(petals.names, 0.028, (each, i) =>
    later(0.44, {
      [each]: {
        alpha: [0, 0, 0.01, 1],
        turn: [0, i * 36 - 70, 0.3, i * 36 + 6, 'out', 0.44, i * 36],
        high: [0, 0.05, 0.22, 1.24, 'out', 0.36, 1.1, 0.46, 1.15],
        wide: [0, 0.3, 0.3, 1.06, 0.44, 1],
      },
    }),
  ),
  inTurn(falling.names, 0.1, (each, i) =>
    later(0.7, {
      [each]: {
        alpha: [0, 0, 0.08, 1, 1.1, 1, 1.4, 0],
        // Petal 1 falls around 130, as 0.618 * 1100 - 550 shows, and sways by up to 46 to either
        // side.
        x: (time) => ((i * 0.618) % 1) * 1100 - 550 + 46 * Math.sin(time * 4 + i),
        y: (time) => -400 + time * 460,
        turn: (time) => i * 70 + 40 * Math.sin(time * 5 + i * 2),
        size: 0.2 + (i % 3) * 0.05,
      },
    }),
  ),
];

/**
 * Offsets from a card's usual place, as x, y and turn. They rise by 82 a card, just as the bones
 * of the steps do, which leaves each step 111 below the middle of its card; change both together.
 */
const CLIMB = [
  [-6, 66, 0],
  [0, -16, 0],
  [6, -98, 0],
];
/** From card to card, each higher than the one before. */
const hops = [-96, -178, -248].flatMap((y, i) => [1.02 + i * 0.2, y - 58, 'out', 1.12 + i * 0.2, y, 'in']);
/** Steps slide under the cards, and a star hops up over them. */
const climbing = [
  STAIRS.map((each, i) => {
    const [at, side] = [0.16 + i * 0.12, i % 2 ? 1 : -1];
    return [
      {
        [each]: {
          alpha: [at, 0, at + 0.01, 1],
          x: [at, side * 900, at + 0.24, 0, 'out'],
          y: [at + 0.3, 0, at + 0.36, 12, at + 0.5, 0],
        },
      },
    ];
  }),
  {
    jumper: {
      alpha: [0.9, 0, 0.92, 1],
      x: [0.92, -440, 1.12, -196, 'linear', 1.52, 196, 'linear', 1.9, 232, 'out'],
      y: [0.92, 100, ...hops, 1.8, -262, 'out'],
      turn: (time) => time * 220,
      size: [0.9, 0.6, 1.52, 1, 1.7, 1.9, 1.9, 1.5],
    },
  },
  CARDS.map((each, i) =>
    later(1.12 + i * 0.2, [squash(each, 0.1, 0.2, 0.08), { [STAIRS[i]]: { y: blow(8, 0.2, 0.08) } }]),
  ),
];

/**
 * Shells, cards, rays, ring and the shake of the stage are all timed from this moment. sprung
 * gives just the end of a track, to be spread behind keys earlier than CLAP + 0.22.
 */
const CLAP = 0.5;
/** Out with a swing, then into place. */
const sprung = (beyond) => [CLAP + 0.22, beyond, 'out', CLAP + 0.36, 0];
/** Two shells meet like cymbals over the cards, which spring out between them. */
const clapping = [
  Object.entries(VALVES).map(([each, side]) => ({
    [each]: {
      alpha: [0.02, 0, 0.03, 1],
      x: [
        ...[0.02, side * 820, 0.3, side * 480, 'out', CLAP, side * 24, 'in'],
        ...[CLAP + 0.2, side * 530, 'out', CLAP + 0.36, side * 486],
      ],
      turn: [0.3, side * 16, CLAP, 0, 'in', CLAP + 0.2, side * 22, 'out', CLAP + 0.4, side * 12],
      wide: [CLAP - 0.02, 1, CLAP + 0.02, 1.1, CLAP + 0.16, 0.96, CLAP + 0.3, 1],
      high: [CLAP - 0.02, 1, CLAP + 0.02, 0.82, CLAP + 0.16, 1.04, CLAP + 0.3, 1],
    },
  })),
  CARDS.map((each, i) => {
    // Until the clap the outer cards are pulled inwards by 176 from bones 190 off the middle, so
    // the three lie 14 apart between the shells; then sprung takes them to their own places. These
    // tracks bring the cards in themselves, so the show has no gather.
    const side = i - 1;
    return {
      [each]: {
        alpha: [0.08, 0, 0.1, 1],
        x: [0.1, side * 60, CLAP - 0.1, side * -176, 'out', CLAP, side * -176, ...sprung(side * 24)],
        y: [0.1, 560, CLAP - 0.1, -14, 'out', CLAP, 0],
        size: [0.1, 0.5, CLAP - 0.1, 0.8, CLAP, 0.7, CLAP + 0.16, 1.18, 'out', CLAP + 0.3, 0.97, CLAP + 0.4, 1],
        turn: [0.1, side * 130 + 60, CLAP - 0.08, side * 14, 'out', CLAP, side * 40, ...sprung(side * -4)],
      },
    };
  }),
];

/** Each card rises in a bubble that bursts under it. */
const floating = CARDS.map((each, i) => {
  const pop = 0.62 + i * 0.13;
  const [x, y, turn] = [
    [-14, 14, -9],
    [6, -12, 4],
    [10, 16, 11],
  ][i];
  // The foam is shared out in fours, 0 to 3, 4 to 7 and 8 to 11, so that no two bursts move the
  // same bubble.
  return [
    {
      [each]: {
        alpha: [0.08, 0, 0.1, 1],
        y: [0.1, 560, pop, y - 60, 'out', pop + 0.16, y, 'in'],
        // The ball sways by the same formula and rises by the same y keys up to pop; they must
        // stay alike, or the card slips out of its bubble.
        x: (time) => x + (time < pop ? 18 * Math.sin(time * 8 + i * 2) : 0),
        turn: [0.1, -turn * 2, pop, turn * 0.4, pop + 0.16, turn * 1.6, pop + 0.34, turn],
        size: [0.1, 0.8, pop, 0.86, pop + 0.14, 1.04, pop + 0.26, 1],
      },
      [BALLS[i]]: {
        alpha: [0.08, 0, 0.1, 1, pop, 1, pop + 0.07, 0],
        y: [0.1, 560, pop, y - 60, 'out'],
        x: (time) => x + (time < pop ? 18 * Math.sin(time * 8 + i * 2) : 0),
        // Width and height change against each other, so the ball wobbles while its area hardly
        // alters: 1.05 * 0.95 is 0.9975.
        wide: (time) => 1 + 0.05 * Math.sin(time * 13 + i),
        high: (time) => 1 - 0.05 * Math.sin(time * 13 + i),
        size: [pop, 0.96, pop + 0.07, 1.24],
      },
    },
    later(pop + 0.16, squash(each, 0.06, 0.18, 0.06)),
    later(
      pop,
      burst(foam.names.slice(i * 4, i * 4 + 4), {
        from: [(i - 1) * 190, -40],
        speed: 900,
        weight: -300,
        calm: 0.2,
        life: 0.6,
        size: 1.1,
        seed: i * 4,
      }),
    ),
  ];
});

/**
 * The event at 0.1 falls on the time at which the cards have become visible in gather, clapping
 * and floating alike; a new way of bringing them in should keep to it.
 */
const show = (length, moves) => ({ length, events: { cards: 0.1 }, moves });
const slotsFor = (names, slot) => all(names, () => slot);

/**
 * One set of bones and slots serves all six shows, so what starts at alpha 0 stays out of sight
 * until a show turns it on. Cards, balls, head and paws hang from the hand, and a knock to it
 * moves them together, while the steps hang from the stage. The coins are split: nine slots are
 * listed before the cards and nine at the very end.
 */
const pog_bao = {
  light: '#FFFBE0',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    dusk: { parent: 'stage' },
    ...all(Object.keys(RAYS), () => ({ parent: 'stage', at: [0, -40] })),
    flower: { parent: 'stage', at: [0, -34] },
    tide: { parent: 'stage', at: [-RAINBOW / 2, 40] },
    swell: { parent: 'stage', at: [-RAINBOW / 2, 170] },
    hand: { parent: 'stage' },
    ring: { parent: 'stage', at: [0, -40] },
    peek: { parent: 'hand', at: [0, -212] },
    ...all(STAIRS, (_, i) => ({ parent: 'stage', at: [(i - 1) * 196, [137, 55, -27][i]] })),
    ...all(BALLS, (_, i) => ({ parent: 'hand', at: [(i - 1) * 190, -40] })),
    ...all(CARDS, (_, i) => ({ parent: 'hand', at: [(i - 1) * 190, -40] })),
    paw1: { parent: 'hand', at: [-60, -168] },
    paw2: { parent: 'hand', at: [60, -168] },
    ...all(Object.keys(VALVES), (name) => ({ parent: 'stage', at: [0, -40], turn: VALVES[name] * -90 })),
    cat: { parent: 'stage', scale: 1.35 },
    farHind: { parent: 'cat', at: [-112, -10] },
    farFront: { parent: 'cat', at: [108, -4] },
    trunk: { parent: 'cat' },
    nearHind: { parent: 'cat', at: [-96, 2] },
    nearFront: { parent: 'cat', at: [82, 12] },
    skull: { parent: 'cat', at: [150, -70], scale: 1.2 },
    jumper: { parent: 'stage' },
    title: { parent: 'stage', at: [0, 190] },
    ...all(LETTERS, () => ({ parent: 'title' })),
    ...bow.bones,
    ...low.bones,
    ...tail.bones,
    ...petals.bones,
    ...falling.bones,
    ...coins.bones,
    ...glints.bones,
    ...foam.bones,
  },
  slots: {
    dusk: { draw: shade, detail: 0.1, alpha: 0 },
    ...all(Object.keys(RAYS), (name) => ({ draw: beams, detail: 0.3, alpha: 0, additive: true, tint: RAYS[name] })),
    bow: { along: bow.names, draw: rainbow, ...band },
    ...petals.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 9)),
    peek: { draw: head, alpha: 0 },
    ...slotsFor(STAIRS, { draw: stair, alpha: 0 }),
    ...slotsFor(CARDS, { box: CARD, alpha: 0 }),
    ...slotsFor(BALLS, { draw: ball, alpha: 0, detail: 0.5 }),
    ...slotsFor(['paw1', 'paw2'], { draw: paw, alpha: 0 }),
    low: { along: low.names, draw: rainbow, ...band },
    ...slotsFor(Object.keys(VALVES), { draw: valve, alpha: 0, detail: 0.8 }),
    ring: { draw: ring('#FFF1B8'), alpha: 0, additive: true, detail: 0.4 },
    tail: { along: tail.names, draw: px(leopard.tail), alpha: 0 },
    farHind: { draw: px(leopard.far.hind), alpha: 0 },
    farFront: { draw: px(leopard.far.front), alpha: 0 },
    trunk: { draw: px(leopard.trunk), alpha: 0 },
    nearHind: { draw: px(leopard.near.hind), alpha: 0 },
    nearFront: { draw: px(leopard.near.front), alpha: 0 },
    skull: { draw: head, alpha: 0 },
    jumper: { draw: star('#FFD24A'), alpha: 0 },
    ...foam.slots,
    ...falling.slots,
    ...slotsFor(LETTERS, { draw: signs, frames: SIGNS.length, alpha: 0 }),
    ...glints.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(9)),
  },
  animations: {
    pog_bao1: show(3, [
      gather(),
      leaping,
      peeking,
      lit('raysGold', 1.5, 2),
      named('豹子', 1.36, { size: 1.12 }),
      later(1.56, [ripple('ring', 2.8, 0.5), { stage: { y: blow(10, 0.13, 0.1) } }]),
      shower(1.56),
    ]),
    pog_bao2: show(3, [
      gather(),
      rolling,
      lit('raysSky', 0.9, 2),
      named('同花顺', 1.1, { y: 34 }),
      later(1.5, ripple('ring', 2.6, 0.5)),
      shower(1.5),
    ]),
    pog_bao3: show(2.4, [
      gather(),
      blooming,
      lit('raysRose', 0.5),
      named('同花', 0.96, { y: 14 }),
      shower(1.2, { life: 1.1 }),
    ]),
    pog_bao4: show(2.4, [gather(CLIMB), climbing, lit('raysGold', 0.5), named('顺子', 1.5, { y: 64 })]),
    pog_bao5: show(2, [
      clapping,
      lit('raysRose', CLAP, 1.5),
      later(CLAP, [
        ripple('ring', 2.2, 0.4),
        { stage: { x: blow(10, 0.1, 0.08) } },
        burst(foam.names, { from: [0, -40], speed: 1500, weight: -260, calm: 0.2, life: 0.7, size: 1.2 }),
      ]),
      named('对子', 0.9, { size: 0.94 }),
    ]),
    pog_bao6: show(1.6, [
      floating,
      { dusk: { alpha: [0, 0, 0.2, 0.8] } },
      named('散牌', 0.98, { size: 0.8, gap: 0.1 }),
    ]),
  },
};

export const armatures = { pog_bao };
