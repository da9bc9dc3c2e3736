// The end of a boss that many have fought: it lies beneath him, gathers his light, and lets it go.
import { blow, burst, crowd, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { glow } from '../art/base/light.mjs';
import { disc, fillShape, radial, rays } from '../art/base/solid.mjs';
import { rim } from '../art/room/energies.mjs';
import { blast, coin, ring, star } from './parts/lights.mjs';

/**
 * Each name takes its place from PLACES by index, so the two lists must keep the same length and
 * order. The first three go off during `enter`; `blast4`, whose place is the very middle, is kept
 * for `end`.
 */
const BLASTS = ['blast1', 'blast2', 'blast3', 'blast4'];
const PLACES = [
  [-230, 60],
  [240, -40],
  [-40, -170],
  [0, 0],
];
/**
 * The bones, the slots and the ripples of both animations are built from this list. In `enter` the
 * rings grow in size down the list, 2.4, 2.9, 3.4; in `end` they shrink, 3.4, 2.8, 2.2.
 */
const RINGS = ['ring1', 'ring2', 'ring3'];
/**
 * Both animations use this one crowd: `gathers` moves it anew in each, with its own times and
 * reach.
 */
const drawnIn = crowd('ray', 16, { parent: 'stage', draw: star('#FFC24A'), detail: 0.7 });
const sparks = crowd('spark', 16, { parent: 'stage', draw: star('#FFE38A') });
const coins = crowd('coin', 26, { parent: 'stage', draw: coin });

/** A well of night behind the boss, so that his light can be seen. */
const night = (ctx) =>
  fillShape(ctx, disc(0, 0, 520), radial(ctx, 0, 0, 520, '#1A0640E6', '#2A0A5AC0', '#2A0A5A60', '#2A0A5A00'));
/**
 * Painted from the widest glow to the narrowest, so that the white heart ends up on top. The glows
 * cover one another inside the drawing, and only the finished sun is added to what lies behind it.
 */
const sun = (ctx) => {
  glow(ctx, 0, 0, 330, '#FF7A2E', 1, 'source-over');
  glow(ctx, 0, 0, 210, '#FFD24A', 1, 'source-over');
  glow(ctx, 0, 0, 110, '#FFFFFF', 1, 'source-over');
};

/**
 * Made once and shared by the slots of BLASTS. Those slots hold 10 frames, which is why `explodes`
 * runs its frame from 0 to 9.
 */
const fire = blast(170);
/**
 * The moment of the first burst in `enter`, in seconds. The gathering ends on it and the flare,
 * rings, sparks, blasts and shaking count from it, so moving it moves them together.
 */
const FIRST = 0.95;
/**
 * Takes 0.8 seconds from `at`. The first blast of `enter` has `at` 1.15: it is hidden until 1.13,
 * full from 1.15 to 1.85 and gone at 1.95, just as its last frame is reached. Alpha is keyed to 0
 * shortly before `at`, or the first frame would stand there waiting.
 */
const explodes = (name, at, size) => ({
  [name]: {
    alpha: [at - 0.02, 0, at, 1, at + 0.7, 1, at + 0.8, 0],
    frame: [at, 0, at + 0.8, 9, 'linear'],
    size,
  },
});
/** What is drawn into the middle, from all around, until `at`. */
const gathers = (at, from, reach) =>
  drawnIn.names.map((name, i) => {
    // The golden angle in radians, about 137.5 degrees, so rays that follow one another come from
    // far apart and the crowd fills the circle without visible rows.
    const way = i * 2.39996;
    // The starts are scattered over the span that ends 0.3 seconds before `at`, so `at - from`
    // must be more than 0.3. With `at` 0.95 and `from` 0, ray 1 starts at 0.618 * 0.65, about
    // 0.40, and arrives at 0.93. In `end`, `from` is -0.2, so some rays are already on their way
    // when it begins.
    const [start, end] = [from + ((i * 0.618) % 1) * (at - from - 0.3), at - 0.02];
    // The height of the circle is 0.7 of its width: a reach of 560 gives 392 up and down. Alpha
    // falls to 0 at the moment of arrival, so the rays don't pile up in the middle.
    return {
      [name]: {
        x: [start, Math.cos(way) * reach, end, 0, 'in'],
        y: [start, Math.sin(way) * reach * 0.7, end, 0, 'in'],
        alpha: [start - 0.01, 0, start + 0.08, 1, end - 0.02, 1, end, 0],
        size: [start, 0.9, end, 0.25],
        turn: [start, 0, end, 300],
      },
    };
  });

/**
 * The moment of the great burst in `end`. Sun and beams shrink before it and spring open after it,
 * and the coins, sparks and shaking start on it.
 */
const BIG = 0.62;
/**
 * Slots here start with alpha 0 or leave it to their crowd, and the animations bring them up.
 * `end` starts from the values where `enter` stops: sun at alpha 0.85 and size 0.8, beams at 0.8
 * and 1, night at 1 and 1.1. Change such a pair together, or the light jumps between the two.
 */
const eff_boss_die = {
  light: '#FFF3DC',
  box: [-520, -360, 520, 360],
  bones: {
    stage: {},
    night: { parent: 'stage' },
    beams: { parent: 'stage' },
    sun: { parent: 'stage' },
    ...Object.fromEntries(RINGS.map((name) => [name, { parent: 'stage' }])),
    ...Object.fromEntries(BLASTS.map((name, i) => [name, { parent: 'stage', at: PLACES[i] }])),
    flare: { parent: 'stage' },
    ...drawnIn.bones,
    ...coins.bones,
    ...sparks.bones,
  },
  slots: {
    night: { draw: night, detail: 0.1, alpha: 0 },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 620, '#FFB84A', { count: 15 }), detail: 0.2, alpha: 0, additive: true },
    sun: { draw: sun, detail: 0.2, alpha: 0, additive: true },
    ...Object.fromEntries(
      RINGS.map((name) => [name, { draw: ring('#FFD27A'), detail: 0.5, alpha: 0, additive: true }]),
    ),
    ...Object.fromEntries(BLASTS.map((name) => [name, { draw: fire, frames: 10, detail: 0.5, alpha: 0 }])),
    flare: { draw: star('#FFE38A'), alpha: 0, additive: true },
    ...drawnIn.slots,
    ...coins.slots,
    ...sparks.slots,
  },
  animations: {
    // His light runs out of him, blow by blow; it burns on until the end is called for.
    enter: {
      length: 2.4,
      events: { shake_start: FIRST, shake_end: 2 },
      moves: [
        {
          night: { alpha: [0, 0, 0.4, 1], size: [0, 1.3, FIRST, 0.9, FIRST + 0.1, 1.1] },
          sun: {
            alpha: [0.2, 0, FIRST, 0.7, FIRST + 0.02, 1, 2.4, 0.85],
            size: [0.2, 0.1, FIRST - 0.05, 0.4, FIRST + 0.12, 1.25, 'out', 1.6, 0.9, 2.4, 0.8],
          },
          beams: {
            alpha: [FIRST - 0.02, 0, FIRST, 1, 2.4, 0.8],
            size: [FIRST - 0.02, 0.1, FIRST + 0.3, 1.05, 'out', 2.4, 1],
            // 16 degrees a second make 38.4 degrees by 2.4 seconds, and `end` goes on from 38.
            turn: (time) => time * 16,
          },
          stage: { x: (time) => blow(8, 0.1, 0.2)(time - FIRST), y: (time) => blow(12, 0.13, 0.2)(time - FIRST) },
        },
        gathers(FIRST, 0, 560),
        later(FIRST, [
          twinkle('flare', { size: 3, time: 0.35, turn: 40 }),
          inTurn(RINGS, 0.28, (name, i) => ripple(name, 2.4 + i * 0.5, 0.6)),
          burst(sparks.names, { speed: 2600, weight: 200, calm: 0.2, life: 1, size: 0.9 }),
        ]),
        BLASTS.slice(0, 3).map((name, i) => explodes(name, FIRST + 0.2 + i * 0.26, 0.8 + i * 0.16)),
      ],
    },
    // All of it falls together, holds its breath, and bursts into coins.
    end: {
      length: 2,
      events: { shake_start: BIG, shake_end: BIG + 0.6 },
      moves: [
        {
          night: { alpha: [0, 1, BIG, 1, 1.7, 0], size: [0, 1.1, BIG - 0.04, 0.7, BIG + 0.2, 1.3] },
          sun: {
            alpha: [0, 0.85, BIG, 1, BIG + 0.12, 1, 1.3, 0],
            size: [0, 0.8, BIG - 0.18, 0.16, 'in', BIG - 0.02, 0.12, BIG + 0.12, 2, 'out', 1.3, 1.3],
            // The shiver grows with `time / BIG`: half as strong at 0.31 as just before the burst,
            // then 0, so the burst itself stays centred.
            x: (time) => (time < BIG ? sine(5, 0.06)(time) * (time / BIG) : 0),
          },
          beams: {
            alpha: [0, 0.8, BIG - 0.2, 0.2, BIG - 0.02, 0, BIG, 1, 1.5, 0],
            size: [0, 1, BIG - 0.2, 0.2, 'in', BIG, 0.2, BIG + 0.3, 1.3, 'out'],
            // The 38 carries on from the angle the beams reach in `enter`; without it they would
            // snap back.
            turn: (time) => 38 + time * 20,
          },
          stage: { x: (time) => blow(12, 0.1, 0.14)(time - BIG), y: (time) => blow(16, 0.13, 0.14)(time - BIG) },
        },
        gathers(BIG - 0.04, -0.2, 420),
        explodes('blast4', BIG, 2.1),
        later(BIG, [
          twinkle('flare', { size: 4.4, time: 0.4, turn: 50 }),
          inTurn(RINGS, 0.1, (name, i) => ripple(name, 3.4 - i * 0.6, 0.7)),
          burst(coins.names, { speed: 3000, weight: 1500, calm: 0.24, life: 1.3, flips: 1.6, size: 1.1 }),
          burst(sparks.names, { speed: 3000, weight: 200, calm: 0.2, life: 1, size: 1, seed: 5 }),
        ]),
      ],
    },
  },
};

// ── Another card on a small button ───────────────────────────────────────────

const chips = crowd('chip', 9, { parent: 'stage', draw: star('#FFE27A'), detail: 0.6 });
/**
 * Plays once and leaves nothing behind: the puff is gone at 0.5, the swirl at 0.54, and the chips,
 * let go at 0.06 with a life of 0.5, at 0.56, all within the length of 0.6.
 */
const zq_fun_qhpb = {
  box: [-40, -40, 40, 40],
  bones: {
    stage: {},
    puff: { parent: 'stage' },
    ring: { parent: 'stage' },
    swirl: { parent: 'stage' },
    ...chips.bones,
  },
  slots: {
    puff: { draw: (ctx) => glow(ctx, 0, 0, 62, '#FFC24A', 1, 'source-over'), detail: 0.6, alpha: 0, additive: true },
    swirl: { draw: (ctx) => rays(ctx, 0, 0, 66, '#FFF0A8', { count: 8 }), alpha: 0, additive: true },
    ring: { draw: ring('#FFE9A0'), detail: 0.5, alpha: 0, additive: true },
    ...chips.slots,
  },
  animations: {
    bao: {
      length: 0.6,
      moves: [
        {
          puff: { alpha: [0, 0, 0.06, 1, 0.2, 1, 0.5, 0], size: [0, 0.4, 0.12, 1.1, 'out', 0.5, 0.8] },
          swirl: {
            alpha: [0, 0, 0.08, 1, 0.3, 0.9, 0.54, 0],
            size: [0, 0.3, 0.2, 1.1, 'out'],
            turn: [0, -60, 0.56, 80, 'out'],
          },
        },
        later(0.06, [
          ripple('ring', 0.36, 0.36),
          burst(chips.names, { speed: 620, weight: 260, calm: 0.16, life: 0.5, size: 0.24 }),
        ]),
      ],
    },
  },
};

// ── A card that works: fire runs round its button, and embers rise from it ───

const BURNS = 1.6;
/**
 * Frame count, divisor and modulus alike, so the frame runs from 0 to 7. At 10 frames a second,
 * the 1.6 seconds of BURNS hold 16 frames, two full rounds; keep BURNS a multiple of 0.8 or the
 * fire jumps at the seam.
 */
const TONGUES = 8;
const embers = crowd('ember', 7, { parent: 'stage', draw: star('#FF9A3C'), detail: 0.5 });
const zq_fun_lxsy = {
  box: [-40, -40, 40, 40],
  bones: { stage: {}, fire: { parent: 'stage' }, ...embers.bones },
  slots: {
    fire: { frames: TONGUES, draw: (ctx, frame) => rim('#FFA030')(ctx, frame / TONGUES, frame, 76), detail: 0.8 },
    ...embers.slots,
  },
  animations: {
    loop: {
      length: BURNS,
      times: 0,
      moves: [
        { fire: { frame: (time) => Math.floor(time * 10) % TONGUES } },
        Object.fromEntries(
          embers.names.map((name, i) => {
            // How far the ember has risen, from 0 up to 1. Each is shifted by an equal share of
            // the loop: ember 3 of 7 at 0.8 seconds stands at 0.5 + 0.43, about 0.93. A whole loop
            // adds exactly 1, so the seam doesn't show.
            const way = (time) => (time / BURNS + i / embers.names.length) % 1;
            // A fixed column for each ember, within 36 of the middle: 0 for the first, about 24
            // for the second.
            const side = 36 * Math.sin(i * 2.4);
            return [
              name,
              {
                x: (time) => side + 5 * Math.sin(way(time) * 9 + i),
                // Up is negative: it climbs from 26 to -48 and then starts again at the bottom.
                y: (time) => 26 - 74 * way(time),
                // Zero at both ends of the way, which hides the leap from top to bottom.
                alpha: (time) => Math.sin(Math.PI * way(time)),
                size: (time) => 0.2 - 0.1 * way(time),
              },
            ];
          }),
        ),
      ],
    },
  },
};

export const armatures = { eff_boss_die, zq_fun_qhpb, zq_fun_lxsy };
