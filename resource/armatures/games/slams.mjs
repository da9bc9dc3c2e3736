// The great words of the games: the more has been reached, the more stands behind them.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  slam,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { tones } from '../../art/base/palette.mjs';
import { placed } from '../../art/base/solid.mjs';
import { column, wing as fireWing, head as phoenix } from '../../art/games/eggs.mjs';
import { axe as axeOf } from '../../art/games/hunters.mjs';
import { cast, fume, spiderling, thread } from '../../art/games/luckySpider.mjs';
import { crown, rays } from '../../art/games/plate.mjs';
import { blaze } from '../../art/games/toys.mjs';
import { SIDES } from '../parts/barrels.mjs';
import { lightning } from '../parts/companions.mjs';
import { since } from '../parts/lasting.mjs';
import { heavy } from '../parts/letters.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { band, glintsOn, TAILS, tail } from '../parts/ribbons.mjs';

/**
 * Length of the loops, and the measure for the motions in `living` and `BEHIND`. Flicker, sway and
 * rise there make a whole number of rounds in it, so that the end of a loop meets its start; a new
 * motion has to do the same.
 */
const LOOP = 1.5;
/**
 * Length of the opening. `through` begins its stay here, and the rays in `span` turn towards angle
 * 0 at this moment.
 */
const SPAN = 1.6;
/** Half the ribbon, as it is drawn. */
const HALF = 318;
const WINGS = ['wingLeft', 'wingRight'];
/**
 * The longest word that uses these names has five characters; with a shorter one `set` hides the
 * letters left over.
 */
const LETTERS = Array.from({ length: 5 }, (_, i) => `letter${i + 1}`);
const axe = drawn(axeOf, 2.4);
/**
 * The highest rank throws 12 + 3 * 4 = 24 of them, so there must be at least that many.
 */
const coins = crowd('coin', 26, { parent: 'stage', draw: coin });
const stars = crowd('star', 12, { parent: 'stage', draw: star('#FFE27A'), detail: 0.5 });
const glints = glintsOn('ribbon', [
  [-262, -54],
  [110, -72],
  [286, 30],
  [-80, 46],
]);

/**
 * Looks without a wing of their own share this one function. `inLooks` compares by identity, so
 * together they take a single frame; a new function for each look would add frames that look
 * alike.
 */
const wing = (ctx) => {
  ctx.scale(3, 3);
  SIDES.feathers(ctx, 'pearl', 'gold');
};
/**
 * `BEHIND` is declared further down. That works because it is read in the inner function, which
 * runs only when the halo is drawn.
 */
const halo = (look) => (ctx) => {
  ctx.scale(1.9, 1);
  glow(ctx, 0, 0, 220, BEHIND[look].light, 0.9, 'source-over');
};
/**
 * The shift comes before the scale, so `y` is not enlarged with the drawing. The context stays
 * moved and scaled afterwards, which is why `weaver` calls this last.
 */
const enlarged =
  (draw, size, y = 0) =>
  (ctx) => {
    ctx.translate(0, y);
    ctx.scale(size, size);
    draw(ctx);
  };
/** They hang in front of the ribbon on a thread. */
const weaver = (tone) => (ctx) => {
  placed(ctx, 0, -80, -Math.PI / 2, 1.7, () => thread(ctx));
  enlarged((c) => spiderling(c, tone), 2.8, -40)(ctx);
};

const storm = {
  count: 4,
  slot: { draw: lightning, frames: 3 },
  moves: (names) =>
    names.map((name, i) => ({
      [name]: {
        // Ten steps of brightness are run through twice in a loop, so each lasts 0.075. The names
        // start about three steps apart: at time 0 the first reads step 0 and the second, at 3.1,
        // reads step 3, and both are lit.
        alpha: (time) => [1, 0, 0.6, 1, 0, 0, 0, 0, 0, 0][Math.floor(((time / LOOP) * 2 + i * 0.31) * 10) % 10],
        frame: i % 3,
        high: 0.86,
      },
    })),
};

/** What burns, strikes or rises behind the ribbon, with its colours; `crest` and `wing` take the place of crown and wings. */
const BEHIND = {
  win: {
    light: '#FF8A2E',
    count: 9,
    slot: { draw: blaze, detail: 1.3 },
    moves: (names) =>
      names.map((name, i) => ({
        [name]: {
          wide: 1.5,
          // Three heights, 1.55, 1.79 and 2.03, take turns along the row, and each flickers by 0.2
          // five times in a loop. The 2.1 keeps neighbours out of step.
          high: (time) => 1.55 + (i % 3) * 0.24 + 0.2 * Math.sin((time / LOOP) * Math.PI * 2 * 5 + i * 2.1),
          // The flames fan out from the middle one, number 4 of 0 to 8, to 16 degrees on either
          // side. The 4 depends on the count of 9.
          turn: (time) => (i - 4) * 4 + 4 * Math.sin((time / LOOP) * Math.PI * 2 * 3 + i * 1.3),
        },
      })),
  },
  start: { light: '#4AA8FF', ...storm },
  phoenix: {
    ribbon: 'win',
    light: '#FF5A1E',
    wing: (ctx) => placed(ctx, 0, 10, -0.86, [-1.1, 1.1], () => fireWing(ctx)),
    crest: enlarged(phoenix, 0.86, -14),
    count: 5,
    slot: { draw: column, frames: 6, detail: 0.5 },
    // The middle column, number 2 of 0 to 4, stands upright and is the largest at 0.84; the outer
    // ones lean by 14 and shrink to about 0.63. Both depend on the count of 5.
    moves: (names) =>
      names.map((name, i) => ({
        [name]: {
          // Eighteen steps in a loop are three rounds of the six frames. The 600 is a multiple of
          // 6: it changes no frame, but keeps the remainder from going negative at times a little
          // before 0.
          frame: (time) => Math.floor((time / LOOP) * 18 + i * 2 + 600) % 6,
          size: 0.72 + 0.12 * Math.cos((i - 2) * 1.2),
          turn: (i - 2) * 7,
        },
      })),
  },
  // The boy's axe, and the storm that it calls.
  axe: {
    ...storm,
    ribbon: 'start',
    light: '#5A8CFF',
    crest(ctx) {
      // The second axe is the first one mirrored: `side` turns the place, the lean and the width
      // over together.
      for (const side of [-1, 1])
        placed(ctx, side * 34, -44, side * 0.62, [side, 1], () => placed(ctx, 0, 0, -Math.PI / 2, 1, () => axe(ctx)));
    },
  },
  venom: {
    ribbon: 'bonus',
    metal: 'venom',
    isLoss: true,
    light: '#5ADC3C',
    crest: weaver(tones.leaf),
    count: 9,
    slot: { draw: enlarged(fume, 2.6), detail: 0.3 },
    moves: (names) =>
      names.map((name, i) => {
        // How far a puff has risen, from 0 to 1 once in a loop, with the puffs spread over the
        // way. Adding 1 before the second remainder keeps it in that range for negative times too.
        const part = (time) => (((time / LOOP + i * 0.382) % 1) + 1) % 1;
        return {
          [name]: {
            y: (time) => 40 - 170 * part(time),
            x: (time) => 14 * Math.sin(part(time) * 6 + i),
            size: (time) => 0.7 + 0.7 * part(time),
            // It is 0 at both ends of the way, which hides the jump from the top, y = -130, back
            // to the start at 40.
            alpha: (time) => Math.sin(part(time) * Math.PI),
          },
        };
      }),
  },
  silk: {
    ribbon: 'bonus',
    light: '#C88AFF',
    crest: weaver(tones.gold),
    count: 3,
    slot: { draw: enlarged(cast, 1.9), detail: 0.6 },
    // The middle one of the three is larger and hangs 46 higher than its neighbours.
    moves: (names) =>
      names.map((name, i) => ({
        [name]: { turn: (time) => sine(7, LOOP, i * 0.3)(time), size: i === 1 ? 1.2 : 0.9, y: i === 1 ? -46 : 0 },
      })),
  },
};
/**
 * Takes the coins numbered `from` up to, but not including, `to`. `span` leaves it out for a look
 * with `isLoss`.
 */
const thrown = (from, to, speed, seed = 0) =>
  burst(coins.names.slice(from, to), {
    towards: -90,
    spread: 220,
    speed,
    weight: 2300,
    calm: 0.26,
    life: 1,
    flips: 1.6,
    seed,
  });

/**
 * `words`: name of the animation: [what it says, rank from 1 to 3, name of the loop that follows, more]. Without a loop it
 * has its `stay`, to be read, and leaves. `more` may hold a `look` of its own, and names for the moments when the first
 * letter `lands`, when all `bursts`, and when it `fades`. `letters` names the slots.
 */
const slams = (look, words, { letters = LETTERS, detail = 1 } = {}) => {
  const all = Object.values(words);
  const lookOf = ([, , , more]) => more?.look ?? look;
  // The order of first appearance counts: the place of a look in this list is also the place of
  // its crowd in `crowds`.
  const looks = [...new Set(all.map(lookOf))];
  // Each pair of character and metal is drawn once, and its place here is its frame. The three
  // words of `luckyT_get` share six: 小, 满, 贯, 大, 超 and 级. The same character in gold and in venom
  // makes two.
  const glyphs = [
    ...new Set(all.flatMap((word) => [...word[0]].map((one) => `${one}${BEHIND[lookOf(word)].metal ?? 'gold'}`))),
  ];
  // Each look has its own crowd, since count and drawing differ. The first is called `behind`, the
  // next `behind1` and so on, so that their bones and slots do not overwrite each other when they
  // are merged below.
  const crowds = looks.map((own, at) => {
    const { count, slot } = BEHIND[own];
    const behind = crowd(`behind${at || ''}`, count, { parent: 'ribbon', ...slot, alpha: 1 });
    behind.names.forEach((name, i) => {
      // Spreads them evenly over 600 and bends the row. With nine, the first stands at x = -267, y
      // = 4 and the middle one at x = 0, y = -14.
      behind.bones[name].at = [((i + 0.5) / count - 0.5) * 600, 10 - 24 * Math.cos(((i + 0.5) / count - 0.5) * 3)];
    });
    return behind;
  });
  const ownCrowd = (word) => crowds[looks.indexOf(lookOf(word))];
  /** A drawing for each look, and those that look alike only once. */
  const inLooks = (kindOf, drawOf = (kind) => kind) => {
    // Fewer kinds than looks may remain. The looks start, silk and venom need three halos but two
    // ribbons, as silk and venom both wear `bonus`.
    const kinds = [...new Set(looks.map(kindOf))];
    return {
      slot: { draw: (ctx, frame) => drawOf(kinds[frame])(ctx), frames: kinds.length },
      frameOf: (own) => kinds.indexOf(kindOf(own)),
    };
  };
  const ribbonOf = (own) => BEHIND[own].ribbon ?? own;
  // Both tails, and both wings, share one set of frames, so left and right cannot end up in
  // different looks.
  const worn = { tail: inLooks(ribbonOf, tail), wing: inLooks((own) => BEHIND[own].wing ?? wing) };
  const dress = {
    halo: inLooks((own) => own, halo),
    band: inLooks(ribbonOf, band),
    crown: inLooks((own) => BEHIND[own].crest ?? crown),
    ...Object.fromEntries(TAILS.map((each) => [each, worn.tail])),
    ...Object.fromEntries(WINGS.map((each) => [each, worn.wing])),
  };
  // Takes a glyph apart again: its first unit is the character, the rest the metal. So each
  // character must be a single UTF-16 unit; `text.length` in `set` counts on that as well.
  const say = (ctx, frame) => heavy(glyphs[frame][0], glyphs[frame].slice(1), 158)(ctx);

  /** Where the letters stand, and which ones; what belongs to another look is away. */
  const set = (word) => {
    const [text] = word;
    // Up to four letters stand 172 apart; more share a width of 780, so five stand 156 apart.
    const apart = Math.min(172, 780 / text.length);
    const metal = BEHIND[lookOf(word)].metal ?? 'gold';
    // Letters at the sides hang lower along a shallow arc: the outer ones of five, at x = -312 and
    // 312, by about 16. The crowds of other looks have to be hidden here because their slots start
    // out visible.
    return [
      letters.map((name, i) => {
        const x = (i - (text.length - 1) / 2) * apart;
        return {
          [name]:
            i < text.length
              ? { x, y: -14 + (x / 100) ** 2 * 1.6, frame: glyphs.indexOf(`${text[i]}${metal}`) }
              : { alpha: 0 },
        };
      }),
      Object.entries(dress).map(([slot, { frameOf }]) => ({ [slot]: { frame: frameOf(lookOf(word)) } })),
      crowds
        .filter((behind) => behind !== ownCrowd(word))
        .map(({ names }) => names.map((name) => ({ [name]: { alpha: 0 } }))),
    ];
  };
  // Three letters give 1.1 and four 1.26; five would give 1.42 and are held at 1.34.
  const wide = (text) => Math.min(1.34, 0.62 + text.length * 0.16);
  // The crown comes with rank 2 and the wings with rank 3. Ranks other than 1, 2 and 3 have no
  // size for the rays.
  const rankOf = (rank) => [
    { crown: { alpha: rank > 1 ? 1 : 0 } },
    WINGS.map((name) => ({ [name]: { alpha: rank > 2 ? 1 : 0 } })),
    { rays: { size: [0.9, 1.1, 1.35][rank - 1] } },
  ];
  const stir = (word) => BEHIND[lookOf(word)].moves(ownCrowd(word).names);
  /** With the last letter all bursts. */
  const burstAt = (text) => 0.38 + (text.length - 1) * 0.13;
  const span = (word) => {
    const [text, rank, , { lands, bursts } = {}] = word;
    return {
      length: SPAN,
      events: { ...(lands && { [lands]: 0.38 }), ...(bursts && { [bursts]: burstAt(text) }) },
      moves: [
        set(word),
        rankOf(rank),
        stir(word),
        {
          ribbon: { wide: wide(text) },
          rays: {
            alpha: [0, 0, 0.14, 1],
            size: [0, 0.1, 0.3, 1.1, 'out', 0.5, 1],
            // Runs from -32 at the start up to 0 at `SPAN`, at the pace of `living`, whose rays
            // begin at 0.
            turn: (time) => ((time - SPAN) / LOOP) * 30,
          },
          halo: { alpha: [0, 0, 0.14, 1] },
        },
        { ribbon: { wide: [0, 0, 0.14, 1.1, 0.26, 0.96, 0.36, 1], high: [0, 0.5, 0.1, 0.9, 0.2, 1.1, 0.36, 1] } },
        TAILS.map((each) => ({
          [each]: { turn: [0, -70, 0.14, -50, 0.32, 14, 0.46, -5, 0.62, 0], wide: [0.05, 0.1, 0.26, 1.15, 0.44, 1] },
        })),
        ownCrowd(word).names.map((each, i) => ({
          [each]: { size: [0.1, 0, 0.24 + (i % 3) * 0.04, 1.3, 'out', 0.46, 1] },
        })),
        inTurn(letters.slice(0, text.length), 0.13, (each) =>
          later(0.2, [slam(each, 0.18), later(0.18, { ribbon: { y: blow(9, 0.18, 0.07) } })]),
        ),
        later(burstAt(text), [
          ripple('ring', 2.4, 0.6),
          flashing(['band'], 0.6, 0.2),
          BEHIND[lookOf(word)].isLoss ? [] : thrown(0, 12 + rank * 4, 1500 + rank * 300),
          burst(stars.names, { spread: 360, speed: 2000, weight: 300, calm: 0.2, life: 0.5 }),
          { stage: { y: blow(6 + rank * 3, 0.13, 0.12) } },
        ]),
        rank > 1
          ? {
              crown: {
                y: [0, -500, 0.78, -330, 1, 0, 'in', 1.1, -22, 1.2, 0],
                turn: [0.78, 24, 1, -5, 1.2, 0],
              },
            }
          : [],
        WINGS.map((each) => ({
          [each]: {
            alpha: [0.85, 0, 0.87, 1],
            turn: [0.86, 84, 1.1, -16, 1.28, 7, 1.44, 0],
            wide: [0.86, 0.1, 1.1, 1.1, 1.3, 1],
          },
        })),
      ],
    };
  };
  const living = [
    {
      ribbon: { y: sine(4, LOOP) },
      rays: { turn: (time) => (time / LOOP) * 30 },
      crown: { turn: sine(2, LOOP, 0.2) },
    },
    // A wave runs through the letters.
    letters.map((name, i) => ({
      [name]: { y: (time) => -10 * Math.max(0, Math.sin((time / LOOP) * Math.PI * 2 - i * 0.7)) ** 3 },
    })),
    TAILS.map((each) => ({ [each]: { turn: sine(3, LOOP, 0.15) } })),
    WINGS.map((name) => ({ [name]: { turn: sine(6, LOOP, 0.1) } })),
    inTurn(glints.names, 0.27, (name) => later(0.05, twinkle(name))),
  ];
  // Letters, frames, rank and width are set again here, because bones and slots hold no word of
  // their own: all words share them.
  const idle = (word) => {
    const [text, rank] = word;
    return {
      length: LOOP,
      times: 0,
      moves: [set(word), rankOf(rank), stir(word), { ribbon: { wide: wide(text) } }, living],
    };
  };
  /** It opens, stays to be read, and leaves with a leap. */
  const through = (word) => {
    const { events, moves } = span(word);
    const { fades, stay = LOOP } = word[3] ?? {};
    // `stay` counts from the end of the opening. Without one the leap begins at 1.6 + 1.5 = 3.1,
    // and `fades` is sent at that moment, not when the word has gone.
    const end = SPAN + stay;
    return {
      length: end + 0.3,
      events: { ...events, ...(fades && { [fades]: end }) },
      moves: [moves, since(SPAN, living), { stage: { size: [end, 1, end + 0.1, 1.06, end + 0.3, 0, 'in'] } }],
    };
  };

  // The coins are split at 14: those before it are listed ahead of the wings, the rest after the
  // letters, so that some fly behind the word and some in front. Both slices must use the same
  // number.
  return {
    light: '#FFFBE0',
    box: [-450, -210, 450, 210],
    bones: {
      stage: {},
      rays: { parent: 'stage' },
      halo: { parent: 'stage' },
      ring: { parent: 'stage' },
      ribbon: { parent: 'stage', at: [0, 10] },
      ...Object.assign({}, ...crowds.map(({ bones }) => bones)),
      wingRight: { parent: 'stage', at: [318, -16], turn: 24, scale: 0.94 },
      wingLeft: { parent: 'stage', at: [-318, -16], turn: -24, scale: [-0.94, 0.94] },
      tailRight: { parent: 'ribbon', at: [HALF - 26, 18], loose: 0.2 },
      tailLeft: { parent: 'ribbon', at: [26 - HALF, 18], scale: [-1, 1], loose: 0.2 },
      crown: { parent: 'stage', at: [0, -126], scale: 0.86 },
      ...Object.fromEntries(letters.map((name) => [name, { parent: 'stage' }])),
      ...coins.bones,
      ...stars.bones,
      ...glints.bones,
    },
    slots: {
      rays: { draw: rays, detail: 0.35, additive: true },
      halo: { ...dress.halo.slot, detail: 0.15 },
      ...Object.fromEntries(Object.entries(coins.slots).slice(0, 14)),
      ...Object.fromEntries(WINGS.map((each) => [each, { ...dress[each].slot, detail: 0.9 }])),
      ...Object.assign({}, ...crowds.map(({ slots }) => slots)),
      ...Object.fromEntries(TAILS.map((each) => [each, dress[each].slot])),
      band: { bone: 'ribbon', ...dress.band.slot },
      crown: dress.crown.slot,
      ...Object.fromEntries(letters.map((name) => [name, { draw: say, frames: glyphs.length, detail }])),
      ring: { draw: ring('#FFF1B8', 0.6), detail: 0.4, alpha: 0, additive: true },
      ...Object.fromEntries(Object.entries(coins.slots).slice(14)),
      ...stars.slots,
      ...glints.slots,
    },
    animations: Object.fromEntries(
      Object.entries(words).flatMap(([name, word]) =>
        word[2]
          ? [
              [name, span(word)],
              [word[2], idle(word)],
            ]
          : [[name, through(word)]],
      ),
    ),
  };
};
/**
 * A list of `letters` needs at least as many names as its longest word has characters; characters
 * beyond it would get no slot.
 */
export const armatures = {
  luckydb_luxtxs: slams('win', { murvartgjjs_s: ['官运亨通', 3, 'murvartgjjs_idle'] }),
  // The board is full, the player has had enough, or venom has eaten it all.
  luckydb_zhizhu_b1: slams(
    'start',
    {
      murvartzzj_wltx: ['网罗天下', 3, 'murvartzzj_idle'],
      murvartzzj_yjwx: ['见好就收', 2, 'murvartzzj_yjwx_idle', { look: 'silk' }],
      murvartzzj_dwts: ['毒网吞噬', 2, 'murvartzzj_dwts_idle', { look: 'venom' }],
    },
    { detail: 0.82 },
  ),
  luckydb_fehcg: slams(
    'phoenix',
    { murvartfh_cgz: ['凤凰涅槃', 2, '', { bursts: 'cgzp', fades: 'xs', stay: 3.1 }] },
    { letters: ['cc_f', 'cc_h', 'cc_n', 'cc_p'], detail: 0.82 },
  ),
  luckydb_fehzjnp: slams(
    'phoenix',
    {
      murvartfh_zjnp: ['终极涅槃', 3, '', { lands: 'xlzp', bursts: 'zjnpzp' }],
      murvartfh_jb: ['奖励加倍', 3, '', { bursts: 'jxzp', stay: 0.3 }],
    },
    { letters: ['cc_zhong', 'cc_ji', 'cc_nie', 'cc_pan'], detail: 0.82 },
  ),
  luckydb_ertx: slams(
    'axe',
    { murvartjgxlcx: ['神斧觉醒', 2, '', { bursts: 'murvartshake' }] },
    { letters: ['murvartcc_j', 'murvartcc_m', 'murvartcc_s', 'murvartcc_g'], detail: 0.82 },
  ),
  luckyT_get: slams('win', {
    luckyT_1_span: ['小满贯', 1, 'luckyT_1_idle'],
    luckyT_2_span: ['大满贯', 2, 'luckyT_2_idle'],
    luckyT_3_span: ['超级大满贯', 3, 'luckyT_3_idle'],
  }),
  luckyW_over: slams('start', {
    neimanguan_span: ['内满贯', 1, 'neimanguan_loop'],
    waimanguan_span: ['外满贯', 2, 'waimanguan_loop'],
    damanguan_span: ['大满贯', 3, 'damanguan_loop'],
  }),
};
