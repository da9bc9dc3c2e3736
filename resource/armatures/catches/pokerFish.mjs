// The dealer of the poker fish: she leaps in, shuffles, and throws three cards in one of many ways.
import { trackOf } from '../../../tools/pack/armature/compile.mjs';
import { burst, chain, crowd, inTurn, later, sine, squash, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { clamp, TAU } from '../../art/base/numbers.mjs';
import { placed } from '../../art/base/solid.mjs';
import { back } from '../../art/catches/cards.mjs';
import { DEALER, EYES, MOUTHS, TAIL } from '../../art/catches/dealer.mjs';
import { framesOf, jointsOf, ORDER, originOf } from '../../art/heroes/puppet.mjs';
import { bubble, star } from '../parts/lights.mjs';

const { size, pieces } = DEALER;
const joints = jointsOf(DEALER);
const needed = [
  'root',
  'hips',
  'torso',
  'hindArm',
  'hindFore',
  'hindHand',
  'foreArm',
  'foreFore',
  'foreHand',
  'head',
  'eyes',
  'mane',
];
/**
 * Five links of equal length make up TAIL times size. The fluke hangs from the last one by the
 * name tail5, so a change in the number of links has to reach it too.
 */
const tail = chain('tail', 5, {
  parent: 'hips',
  at: [0.4 * size, 2 * size],
  turn: 97,
  curl: -23,
  step: [(TAIL * size) / 5, 0],
  loose: 0.25,
});

/** Where the dealt cards lie: the game puts its own there. */
const PLACES = [-300, 0, 300];
const LEVEL = 150;
/**
 * The first three cards are the ones that get dealt and the other seven make the wheel; the slices
 * at 3 further down rest on this split.
 */
const cards = crowd('card', 10, { parent: 'stage', draw: back });
const springs = crowd('spring', 8, { parent: 'stage', draw: back });
const bubbles = crowd('bubble', 14, { parent: 'stage', draw: bubble, detail: 0.8 });
const glints = crowd('glint', 7, { parent: 'stage', draw: star('#FFF3B0'), detail: 0.7 });
const small = 0.34;
/**
 * Drawn from the back forwards: the card at [6.6, -36.6] comes first and the one at [0, -30] last,
 * which puts it on top.
 */
const deck = (ctx) => {
  for (let i = 3; i >= 0; i--) placed(ctx, i * 2.2, -i * 2.2 - 30, 0.1, 0.3, back);
};

/** Turns of an arm beside its rest: up and outwards is positive for both. */
const arm = (which, { upper, lower }) => {
  // The track is first made a function of time, so that its sign can be turned for the fore arm:
  // 20 becomes -20 there and stays 20 for hind. Plain numbers pass through here as well, which is
  // how held keeps a pose.
  const turned = (track) => {
    const turn = trackOf(track);
    return { turn: (time) => (which === 'fore' ? -1 : 1) * turn(time) };
  };
  return { [`${which}Arm`]: turned(upper), [`${which}Fore`]: turned(lower) };
};
/**
 * Frames are numbers of pictures, so the tracks that change them use hold, to switch at once and
 * not run through the pictures between.
 */
const face = (eyes, mouth) => ({ eyes: { frame: eyes }, mouth: { frame: mouth } });

/**
 * The sines in alive all have this period and the idles last exactly as long, so the movement
 * meets itself where it begins again. Along the tail the swing grows from 4 to 10.4, shifted by
 * 0.13 a link, so it travels like a wave.
 */
const LOOP = 2.4;
/** She is never still: this goes on under whatever she does. */
const alive = [
  tail.names.map((bone, i) => ({ [bone]: { turn: sine(4 + i * 1.6, LOOP, i * 0.13) } })),
  {
    fluke: { turn: sine(13, LOOP, 0.62) },
    root: { y: sine(6, LOOP), turn: sine(0.8, LOOP, 0.25) },
    torso: { turn: sine(1.2, LOOP, 0.1), high: (time) => 1 + sine(0.012, LOOP, 0.2)(time) },
    head: { turn: sine(2, LOOP, 0.3) },
    mane: { turn: sine(2.4, LOOP, 0.42), high: (time) => 1 + sine(0.02, LOOP, 0.3)(time) },
  },
];

/** A card leaves her hand, spins, and lies down in its place. */
const dealt = (i, at, [x, y]) => {
  // x and y are a point on the stage, not on the hand. i picks card, place and glint at once, so
  // it must be 0 to 2 and come once in a deal. A card dealt at 0.7 lands at 1 and has settled to
  // its full size at 1.08.
  const land = at + 0.3;
  return [
    {
      [cards.names[i]]: {
        alpha: [at - 0.01, 0, at, 1],
        x: [at, x, land, PLACES[i], 'out'],
        y: [at, y, at + 0.12, y - 60, 'out', land, LEVEL, 'in'],
        turn: [at, (i - 1) * -60 - 300, land, 0, 'out'],
        size: [at, small, at + 0.14, small * 1.5, land, 1.08, 'in', land + 0.08, 1],
      },
    },
    later(land, squash(cards.names[i], 0.08, 0.14, 0.05)),
    later(land, [
      twinkle(glints.names[i], { size: 0.9, time: 0.22 }),
      { [glints.names[i]]: { x: PLACES[i] + 70, y: LEVEL - 100 } },
    ]),
  ];
};
/**
 * Mirrors places and turns on the stage when the hind hand leads. arm has the opposite sign inside
 * and already counts outwards for both arms, so its values must not be multiplied by this.
 */
const outwards = (which) => (which === 'fore' ? 1 : -1);

/** Once round on her own axis. */
const twirl = (from, time) => (now) => Math.max(0.16, Math.abs(Math.cos(TAU * clamp((now - from) / time))));

// ── Three gestures; each ends in a pose of its own ───────────────────────────

const GESTURES = [
  {
    // She takes card after card from the deck in her other hand and flicks it away.
    pose: { lead: [16, -26], other: [-6, 26] },
    keepsDeck: true,
    // The last arm keys equal the pose, as in the other gestures, because the idle that follows
    // holds the arms at the pose; change the two together. With the hind hand in the lead the
    // places are filled in reverse, 2, 1, 0.
    moves(lead, other) {
      const side = outwards(lead);
      const flicks = [0.3, 0.48, 0.66];
      // Each flick goes to away and is back 0.09 later. The slice drops the final way back, so
      // that the arm runs from the last flick at 0.66 straight into the keys that follow.
      const flicked = (away, back) => flicks.flatMap((at) => [at, away, 'out', at + 0.09, back]).slice(0, -2);
      return [
        arm(lead, {
          upper: [0, 0, 0.2, -24, ...flicked(20, -22), 0.9, 16],
          lower: [0, 0, 0.2, -128, ...flicked(-8, -120), 0.9, -26],
        }),
        arm(other, { upper: [0, 0, 0.2, -6], lower: [0, 0, 0.2, -44, 0.7, -44, 0.95, 26] }),
        { torso: { turn: [0, 0, 0.2, side * -7, ...flicked(side * 5, side * -5), 0.95, 0] } },
        flicks.map((at, i) => dealt(side > 0 ? i : 2 - i, at, [side * 150, -40])),
      ];
    },
  },
  {
    // A wheel of cards opens behind her head, and three fall out of it.
    pose: { lead: [46, 18], other: [30, -6] },
    // Reads this.pose, so it has to be called on its gesture, as deal does; taken off the object
    // it would fail.
    moves(lead, other) {
      const side = outwards(lead);
      const spread = (which, [upper, lower]) =>
        arm(which, {
          upper: [0, 0, 0.16, -26, 0.42, 54, 'out', 0.62, 48, 0.74, 10, 0.95, upper],
          lower: [0, 0, 0.16, -120, 0.42, 26, 'out', 0.62, 20, 0.74, -60, 0.95, lower],
        });
      return [
        spread(lead, this.pose.lead),
        spread(other, this.pose.other),
        cards.names.slice(3).map((each, i) => {
          // Seven cards, 27 degrees apart, fan out from -81 to 81 with 0 straight up. The middle
          // one gets [0, -1] and so opens to a height of -122 - 160 = -282.
          const angle = (i - 3) * 27;
          const [x, y] = [Math.sin((angle / 360) * TAU), -Math.cos((angle / 360) * TAU)];
          // The wheel opens and closes from the middle outwards: card 3 starts at 0.18 and the
          // outermost ones at 0.246.
          const [from, to] = [0.18 + Math.abs(i - 3) * 0.022, 0.66 + Math.abs(i - 3) * 0.02];
          return {
            [each]: {
              alpha: [0.16, 0, 0.18, 1, to + 0.1, 1, to + 0.13, 0],
              x: [from, 0, from + 0.2, x * 208, 'out', to, x * 200, to + 0.12, 0, 'in'],
              y: [from, -10, from + 0.2, -122 + y * 160, 'out', to, -122 + y * 154, to + 0.12, -60, 'in'],
              turn: [from, 0, from + 0.22, angle * 1.06, 'out', to, angle, to + 0.12, 0],
              size: [from, small * 0.6, from + 0.2, 0.62, 'out', to, 0.58, to + 0.12, small],
            },
          };
        }),
        [1, 0, 2].map((i, turn) => dealt(side > 0 ? i : 2 - i, 0.7 + turn * 0.06, [0, -70])),
      ];
    },
  },
  {
    // The deck springs from hand to hand; she twirls, and there they lie.
    pose: { lead: [22, 48], other: [18, -158] },
    // The springing cards leave 0.042 apart and the last one arrives at 0.624. The twirl runs from
    // 0.54 to 0.86, and the three cards are thrown during it, at 0.68, 0.75 and 0.82.
    moves(lead, other) {
      const side = outwards(lead);
      return [
        arm(lead, {
          upper: [0, 0, 0.16, 60, 'out', 0.5, 66, 0.66, -20, 0.76, -20, 0.96, 22],
          lower: [0, 0, 0.16, 30, 'out', 0.5, 30, 0.66, -110, 0.76, -110, 0.96, 48],
        }),
        arm(other, {
          upper: [0, 0, 0.16, -14, 0.5, -10, 0.66, -20, 0.96, 18],
          lower: [0, 0, 0.16, -20, 0.5, -34, 0.66, -110, 0.96, -158],
        }),
        springs.names.map((each, i) => {
          const from = 0.15 + i * 0.042;
          return {
            [each]: {
              alpha: [from, 0, from + 0.01, 1, from + 0.17, 1, from + 0.18, 0],
              x: [from, side * 96, from + 0.18, side * -126, 'linear'],
              y: [from, -176, from + 0.18, 30, 'out'],
              turn: [from, side * 20, from + 0.18, side * -160],
              size: small,
            },
          };
        }),
        { root: { wide: twirl(0.54, 0.32) } },
        [0, 1, 2].map((i) => dealt(side > 0 ? i : 2 - i, 0.68 + i * 0.07, [(i - 1) * 60, -50])),
      ];
    },
  },
];

/** What her face says while she deals and after it, and how she holds her head. */
const MOODS = [
  { busy: [EYES.open, MOUTHS.smile], done: [EYES.laughing, MOUTHS.smile], tilt: 5, hop: 16 },
  { busy: [EYES.sly, MOUTHS.sly], done: [EYES.wink, MOUTHS.sly], tilt: -9, hop: 6 },
  { busy: [EYES.open, MOUTHS.wow], done: [EYES.open, MOUTHS.smile], tilt: 2, hop: 24 },
];

const held = (which, [upper, lower]) => arm(which, { upper, lower });
/**
 * The lead hand's deck follows the track. The other follows it too, unless the gesture keeps its
 * deck. deal fades with a track that ends at 0 and keeping passes 0, so the two agree where one
 * follows the other.
 */
const decks = ([lead, other], { keepsDeck }, track) => ({
  [`${lead}Deck`]: { alpha: track },
  [`${other}Deck`]: { alpha: keepsDeck ? 1 : track },
});

const HANDS = [
  ['fore', 'hind'],
  ['hind', 'fore'],
];
/**
 * Three gestures, two orders of hands and three moods make 18 ways. The mood changes fastest and
 * the gesture slowest, so pog_7 is the first with the second gesture. The place in this list gives
 * the animation its number, and reordering any of the three tables renames them.
 */
const ways = GESTURES.flatMap((gesture) => HANDS.flatMap((hands) => MOODS.map((mood) => ({ gesture, hands, mood }))));
/**
 * The length leaves room for a card thrown at 0.82, the latest in the gestures: it lands at 1.12
 * and its last size key falls on 1.2. Head and face end on tilt and done, where keeping takes
 * over.
 */
const deal = ({ gesture, hands, mood: { busy, done, tilt, hop } }) => {
  const side = outwards(hands[0]);
  return {
    length: 1.2,
    over: 'alive',
    moves: [
      gesture.moves(...hands),
      decks(hands, gesture, [0.16, 1, 0.2, 0]),
      {
        head: { turn: [0, 0, 0.25, side * -6, 0.7, side * 5, 0.95, side * tilt], y: [0.7, 0, 0.85, -5, 1, 0] },
        root: { y: [0, 0, 0.16, 12, 0.4, -hop, 0.62, 4, 0.85, -hop, 1.05, 0] },
      },
      face([0, busy[0], 0.84, done[0], 'hold'], [0, busy[1], 0.84, done[1], 'hold']),
      tail.names.map((bone, i) => ({ [bone]: { turn: [0, 0, 0.25, side * 6, 0.6 + i * 0.03, side * -8, 1, 0] } })),
      later(0.86, [twinkle('wit', { size: 1.1, time: 0.3 }), { wit: { x: side * 20 } }]),
    ],
  };
};
/**
 * Eyes begin on the mood's last look, open at 0.9 and return to it at 2.2, before the loop ends,
 * so the seam does not show. The sine of half a LOOP on the lead forearm fits twice for the same
 * reason.
 */
const keeping = ({ gesture, hands, mood: { done, tilt } }) => ({
  length: LOOP,
  times: 0,
  over: 'alive',
  moves: [
    held(hands[0], gesture.pose.lead),
    held(hands[1], gesture.pose.other),
    decks(hands, gesture, 0),
    { head: { turn: outwards(hands[0]) * tilt }, [`${hands[0]}Fore`]: { turn: sine(3, LOOP / 2) } },
    face([0, done[0], 0.9, EYES.open, 'hold', 2.2, done[0], 'hold'], done[1]),
  ],
});

// ── Her entrance ─────────────────────────────────────────────────────────────

const LAND = 0.58;
/**
 * Cards cross between the hands by turns, even ones from -92 to 92 and odd ones back, each in
 * 0.15. The last leaves at 1.105 and is gone at 1.255, before the arms come to rest at 1.4.
 */
const riffle = springs.names.map((each, i) => {
  const from = 0.72 + i * 0.055;
  const side = i % 2 ? 1 : -1;
  return {
    [each]: {
      alpha: [from, 0, from + 0.01, 1, from + 0.14, 1, from + 0.15, 0],
      x: [from, side * 92, from + 0.15, -side * 92, 'linear'],
      y: [from, 40, from + 0.07, -8, 'out', from + 0.15, 40, 'in'],
      turn: [from, side * 30, from + 0.15, side * -200],
      size: small,
    },
  };
});
/** One hand gives way to the other. */
const shuffled = (at) => [0.8 + at, -46, 0.9 + at, -66];
/**
 * She starts 900 below her place, outside the box, and lands at LAND, when the squash and the
 * glints begin. The hind arm shuffles 0.05 after the fore one, so their dips alternate. Both arms
 * end at 0, where the gestures begin.
 */
const entrance = {
  length: 1.4,
  over: 'alive',
  moves: [
    {
      root: {
        y: [0, 900, 0.34, -90, 'out', LAND, 8, 'in', LAND + 0.14, -6, LAND + 0.26, 0],
        turn: [0, -24, 0.34, 10, LAND, 0],
        wide: twirl(0.02, 0.34),
      },
      mane: { turn: [0, 14, 0.34, -12, LAND, 8, 0.8, 0], high: [0, 1.2, 0.4, 0.86, LAND, 1.12, 0.8, 1] },
      spot: { alpha: [0, 0, 0.4, 1], size: [0, 0.4, 0.5, 1.1, 0.8, 1] },
    },
    later(LAND, squash('root', 0.09, 0.26, 0.1)),
    ['fore', 'hind'].map((each, i) =>
      arm(each, {
        upper: [0, 70, 0.34, 60, LAND, -4, 0.72, -20, 1.2, -20, 1.4, 0],
        lower: [0, 60, 0.34, 40, LAND, -30, 0.72, -62, ...[0, 0.2].flatMap((at) => shuffled(at + i * 0.05)), 1.4, 0],
      }),
    ),
    riffle,
    { head: { turn: [0.6, 0, 0.8, -5, 1.1, 6, 1.4, 0] } },
    face(
      [0, EYES.laughing, 0.5, EYES.open, 'hold', 0.72, EYES.sly, 'hold', 1.2, EYES.open, 'hold'],
      [0, MOUTHS.wow, LAND, MOUTHS.smile, 'hold', 0.72, MOUTHS.sly, 'hold', 1.2, MOUTHS.smile, 'hold'],
    ),
    later(
      0.1,
      burst(bubbles.names, {
        from: [0, 300],
        towards: -90,
        spread: 130,
        speed: 1900,
        weight: -100,
        calm: 0.24,
        life: 1,
        size: 1.4,
      }),
    ),
    later(LAND, [
      inTurn(glints.names, 0.05, (each, i) => [
        twinkle(each, { size: 0.9 }),
        { [each]: { x: Math.cos(i * 2.4) * 210, y: Math.sin(i * 2.4) * 170 - 90 } },
      ]),
    ]),
  ],
};

const slots = Object.fromEntries(
  Object.entries(ORDER)
    .filter(([slot]) => pieces[slot])
    .map(([slot, joint]) => {
      // The pictures of a piece are prepared once here, and draw merely picks one by its frame
      // number.
      const frames = framesOf(pieces[slot]).map((parts) => drawn(parts, size, originOf(DEALER, slot)));
      return [slot, { bone: joint, draw: (ctx, frame) => frames[frame](ctx), frames: frames.length }];
    }),
);
/**
 * Takes out the slots that need a place of their own in pog.slots. All the rest stay together as
 * headSlots, so a further piece of the dealer lands there by itself, in the order given by ORDER.
 */
const { mane, torso, hindFore, hindArm, foreFore, foreArm, ...headSlots } = slots;
/**
 * Listed before the body's slots in pog, while thrown comes after them; hence the one crowd is cut
 * in two.
 */
const wheel = Object.fromEntries(Object.entries(cards.slots).slice(3));
const thrown = Object.fromEntries(Object.entries(cards.slots).slice(0, 3));

const pog = {
  light: '#FFFFFF',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    spot: { parent: 'stage', at: [0, -60] },
    ...Object.fromEntries(
      needed.map((name) => {
        // Joint offsets are in units of size and are scaled here; root gets a fixed place instead.
        // A joint's own parent, spread after the default, replaces stage.
        const { at: [x, y] = [0, 0], ...joint } = joints[name];
        const place = name === 'root' ? [0, -28] : [x * size, y * size];
        return [name, { parent: 'stage', ...joint, at: place, loose: name === 'mane' ? 0.2 : undefined }];
      }),
    ),
    ...tail.bones,
    fluke: { parent: 'tail5', at: [(TAIL * size) / 5 - 3, 0], turn: -18, loose: 0.3 },
    wit: { parent: 'head', at: [0, -50 * size] },
    ...cards.bones,
    ...springs.bones,
    ...bubbles.bones,
    ...glints.bones,
  },
  slots: {
    spot: { draw: (ctx) => glow(ctx, 0, 0, 330, '#FFE9A0', 0.5, 'source-over'), detail: 0.15, additive: true },
    ...wheel,
    mane,
    fluke: { draw: drawn(DEALER.fluke, size) },
    tail: { along: tail.names, draw: drawn(DEALER.tail, size) },
    torso,
    ...headSlots,
    hindDeck: { bone: 'hindHand', draw: deck },
    foreDeck: { bone: 'foreHand', draw: deck },
    hindFore,
    foreFore,
    hindArm,
    foreArm,
    wit: { draw: star('#FFE27A'), alpha: 0 },
    ...springs.slots,
    ...thrown,
    ...bubbles.slots,
    ...glints.slots,
  },
  animations: {
    alive: { length: LOOP, times: 0, moves: alive },
    pog_span: entrance,
    ...Object.fromEntries(
      ways.flatMap((way, i) => [
        [`pog_${i + 1}`, deal(way)],
        [`pog_${i + 1}_idle`, keeping(way)],
      ]),
    ),
  },
};

export const armatures = { pog };
