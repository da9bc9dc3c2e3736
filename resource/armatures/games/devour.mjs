// The sea opens, and the devourer swallows all that swims above it. Then it sinks content, or it spits fire.
import {
  blow,
  burst,
  chain,
  crowd,
  flashing,
  later,
  ripple,
  sine,
  squash,
} from '../../../tools/pack/armature/moves.mjs';
import { dice } from '../../art/base/numbers.mjs';
import {
  ARM,
  blaze,
  box,
  bubble,
  core,
  cracks,
  EYES,
  eye,
  foam,
  gill,
  hole,
  horn,
  lowerJaw,
  rayed,
  shard,
  streak,
  throat,
  tongue,
  upperJaw,
  whirl,
} from '../../art/games/devour.mjs';
import { ring } from '../parts/lights.mjs';
import { tentacle } from '../parts/tentacles.mjs';

/**
 * The sign mirrors places and scales, and the name ends the names of bones and slots. Left comes
 * first, which `grips` relies on further down.
 */
const SIDES = { Left: -1, Right: 1 };
/**
 * Calls `make` once for each side and merges both results into one object, ready to be spread. The
 * keys must contain the name, or the right side would overwrite the left.
 */
const pairs = (make) => Object.assign({}, ...Object.entries(SIDES).map(([name, side]) => make(name, side)));
const GRIM = 0;
/**
 * Frames of the eye, after GRIM. `meal` leaves the eyes on SHUT, and `spits` then adds WIDE - SHUT
 * = -1 to that, which brings them back from 2 to 1. A new order of the frames has to keep this sum
 * right.
 */
const [WIDE, SHUT] = [1, 2];

// ── The meal ─────────────────────────────────────────────────────────────────

const streaks = crowd('streak', 26, { parent: 'stage', draw: streak, detail: 0.7 });
/**
 * Let loose once, as the jaws close.
 */
const bubbles = crowd('bubble', 16, { parent: 'stage', draw: bubble });
/**
 * The flames hang from the face at the same point as throat, core and blaze, so they shake and
 * shrink with it.
 */
const tongues = crowd('tongue', 12, { parent: 'face', at: [0, 20], draw: tongue, detail: 0.6 });
/**
 * The moment the jaws close. The tracks of `meal` are reckoned from it, but `sinks` and `spits` go
 * on with fixed times from about 4.6, and one event in START is fixed at 4.3. To move it, these
 * have to be moved as well.
 */
const SNAP = 4.4;

/** Water rushes in on a spiral, from `from` to `until`. */
const drawnIn = (from, until) => {
  // All streaks draw from this one source in turn, four numbers each, so another draw in between
  // would change every streak after it.
  const rnd = dice(3);
  return streaks.names.map((name) => {
    // In order: where in its run the streak begins, how long a run takes, the angle it comes from
    // and how far out it starts. With numbers from 0 to 1 a run lasts 0.7 to 1.1 and starts 480 to
    // 720 beyond the inner rim.
    const [start, every, spin, far] = [rnd(), 0.7 + rnd() * 0.4, rnd() * Math.PI * 2, 480 + rnd() * 240];
    // How much of the current run is done, from 0 to 1 and then from 0 again. Before `from` it can
    // be negative, because the remainder keeps the sign in JavaScript.
    const part = (time) => ((time - from) / every + start) % 1;
    const place = (time) => {
      // The share of the way still to go. The power makes the streak start slowly and rush at the
      // end: after half of its run it still has about 0.69 of the way before it. A negative `part`
      // would give NaN here, so `place` may be asked only while `on` holds.
      const left = 1 - part(time) ** 1.7;
      // The angle winds on by 2.6 radians in a run and by another 2.4 for each run completed, so a
      // streak doesn't come back on the same path. The distance ends at 70, short of the middle.
      return [spin + (1 - left) * 2.6 + Math.floor((time - from) / every + start) * 2.4, 70 + left * far];
    };
    // Guards place, turn and alpha; outside this span the streak rests unseen at 0.
    const on = (time) => time > from && time < until;
    return {
      [name]: {
        x: (time) => (on(time) ? Math.cos(place(time)[0]) * place(time)[1] : 0),
        // Flattened by 0.8, the same proportion as the scale [1.2, 0.96] of the whirl's bone, so
        // that the streaks follow its oval.
        y: (time) => (on(time) ? Math.sin(place(time)[0]) * place(time)[1] * 0.8 : 0),
        // From radians to degrees. Half a turn would point straight at the middle; 152 is 28 less
        // and leans the streak along its spiral.
        turn: (time) => (on(time) ? (place(time)[0] * 180) / Math.PI + 152 : 0),
        // It stretches from 0.6 to 1.8 as it speeds up. This one needs no guard, since alpha is 0
        // whenever `part` is out of range.
        wide: (time) => 0.6 + part(time) * 1.2,
        high: 1.8,
        // It is 0 at both ends of a run, which hides the leap from the middle back to the outside.
        alpha: (time) => (on(time) ? Math.sin(part(time) * Math.PI) : 0),
      },
    };
  });
};
/** The whirl opens, the face rises out of it with its mouth wide open, breathes in, and snaps shut. */
const meal = (end) => [
  drawnIn(1, SNAP - 0.1),
  {
    whirl: {
      size: [0, 0.02, 0.5, 1.12, 'out', 0.7, 1, end - 0.6, 1, end, 0.02, 'in'],
      // The comparisons count as 1 or 0 and choose one of the last two terms. Until SNAP the
      // square makes the whirl spin ever faster, from 190 to about 296 degrees in a unit of time.
      // After it the term stays at 12 * 4.4 * 4.4 = 232.32, so the angle goes on without a jump
      // while the speed falls back to 190.
      turn: (time) => -190 * time - 12 * time * time * (time < SNAP) - 12 * SNAP * SNAP * (time >= SNAP),
    },
    foam: {
      size: [0.1, 0.02, 0.6, 1.1, 'out', 0.8, 1, end - 0.7, 1, end - 0.1, 0.02, 'in'],
      // Faster than the whirl even at its quickest, so the foam keeps sliding over it.
      turn: (time) => -330 * time,
    },
    face: {
      size: [0, 0, 0.5, 0, 0.56, 0.3, 0.86, 1.12, 'out', 1.04, 0.96, 1.2, 1],
      // The face shivers by 1.2 degrees for as long as the mouth is sucking in.
      turn: (time) => (time > 1.2 && time < SNAP ? 1.2 * Math.sin(time * 33) : 0),
      y: [0.5, 60, 0.86, -12, 1.1, 0],
    },
    upper: {
      y: [
        0.5,
        56,
        1,
        46,
        1.2,
        -58,
        'out',
        1.4,
        -44,
        SNAP - 0.3,
        -56,
        SNAP - 0.12,
        -76,
        SNAP,
        58,
        'in',
        SNAP + 0.16,
        46,
      ],
    },
    lower: {
      y: [
        0.5,
        -66,
        1,
        -56,
        1.2,
        62,
        'out',
        1.4,
        46,
        SNAP - 0.3,
        58,
        SNAP - 0.12,
        80,
        SNAP,
        -70,
        'in',
        SNAP + 0.16,
        -56,
      ],
    },
    throat: {
      high: [0.5, 0.4, 1, 0.45, 1.2, 1.4, 'out', 1.4, 1.28, SNAP - 0.12, 1.5, SNAP, 0.4, 'in'],
      turn: (time) => (time > 1.2 && time < SNAP ? sine(2, 0.4)(time) : 0),
    },
  },
  Object.keys(SIDES).map((side) => ({
    [`gill${side}`]: {
      // The gills beat every 0.6 while it rises, every 0.32 while it breathes in, and calmly, with
      // half the swing, once it has swallowed.
      turn: (time) => (time < SNAP ? sine(15, time < 1.2 ? 0.6 : 0.32)(time) : sine(8, 1)(time)),
      wide: [0.5, 0.3, 0.9, 1.15, 1.1, 1],
    },
    [`eye${side}`]: { frame: [0, GRIM, 1.2, WIDE, 'hold', SNAP, SHUT, 'hold'] },
    [`horn${side}`]: { turn: (time) => blow(7, 0.3, 0.2)(time - SNAP) },
  })),
  later(0.6, [ripple('ring', 3.4, 0.8), { stage: { y: blow(8, 0.14, 0.14) } }]),
  later(1.3, [ripple('ring', 4, 0.8), { stage: { y: blow(12, 0.14, 0.16) } }]),
  later(SNAP, [
    squash('face', 0.14, 0.3, 0.14),
    { stage: { y: blow(14, 0.14, 0.16) } },
    flashing(['upper', 'lower'], 0.6, 0.18),
    burst(bubbles.names, { spread: 360, speed: 1700, weight: -500, calm: 0.3, life: 1, size: 1.4 }),
    ripple('ring', 3.6, 0.6),
  ]),
];
/**
 * The events that both endings share, each name with its time. Either animation spreads them and
 * adds its own, so a change here is heard in both.
 */
const START = {
  '226_game_start': 0,
  murvartsbzp: 0.6,
  murvartkcx: 1.2,
  murvartzd: 1.3,
  murvartszd: 1.8,
  murvartszt: 4.3,
  murvartjz: SNAP,
};

/** It swallows twice, belches, and goes down. */
const sinks = [
  {
    face: {
      wide: [SNAP, 1, 4.66, 1.1, 4.8, 0.97, 4.96, 1.08, 5.12, 1],
      high: [SNAP, 1, 4.66, 0.94, 4.8, 1.04, 4.96, 0.95, 5.12, 1],
      size: [5.2, 1, 5.32, 1.06, 5.85, 0, 'in'],
      turn: [5.2, 0, 5.85, -80, 'in'],
    },
  },
  later(5.16, ripple('ring', 2, 0.5)),
];
/** Its cheeks swell and glow; then the fire breaks out on all sides. */
const spits = [
  {
    face: {
      wide: [SNAP, 1, 5.08, 1.2, 5.2, 0.94, 5.4, 1],
      high: [SNAP, 1, 5.08, 0.9, 5.2, 1.12, 5.4, 1],
      // The shaking widens with the pressure: nothing at 4.6, nearly 12 units to either side at
      // 5.14, and gone before the mouth bursts open at 5.2.
      x: (time) => (time > 4.6 && time < 5.14 ? 22 * (time - 4.6) * Math.sin(time * 95) : 0),
      size: [6.2, 1, 6.3, 1.06, 6.6, 0, 'in'],
    },
    upper: { y: [5.1, 0, 5.2, -124, 'out', 5.9, -116, 6.14, 0] },
    lower: { y: [5.1, 0, 5.2, 132, 'out', 5.9, 122, 6.14, 0] },
    throat: { high: [5.1, 1, 5.2, 3.6, 'out', 5.9, 3.4, 6.14, 1] },
    core: {
      alpha: [5.14, 0, 5.2, 1, 5.9, 1, 6.16, 0],
      // The smallest of three values wins: a steep rise that is full after 0.11, the limit of 1,
      // and a fall that starts at 5.96 and ends at 6.16. The outer `max` keeps the size from going
      // below 0 afterwards. The last factor lets it flicker between 0.77 and 0.91.
      size: (time) =>
        time > 5.14
          ? Math.max(0, Math.min(1, (time - 5.14) * 9, (6.16 - time) * 5)) * (0.84 + 0.07 * Math.sin(time * 40))
          : 0,
    },
    blaze: {
      alpha: [4.6, 0, 5.1, 0.6, 5.2, 1, 5.8, 1, 6.3, 0],
      size: [4.6, 0.3, 5.1, 0.8, 5.24, 1.7, 'out', 5.8, 1.8, 6.3, 0.5],
    },
  },
  Object.keys(SIDES).map((side) => ({
    [`eye${side}`]: { frame: [5.16, 0, 5.2, WIDE - SHUT, 'hold', 6.1, 0, 'hold'] },
  })),
  tongues.names.map((name, i) => {
    // A fan that opens downwards and leaves its eyes free.
    const side = (i * 5) % 12;
    // Three waves, at 5.16, 5.19 and 5.22. As 5 and 12 share no factor, the twelve tongues take
    // twelve different places in the fan, and neighbours there don't follow each other in number.
    const from = 5.16 + (i % 3) * 0.03;
    // Longest in the middle, about 2.4, and shortest at the edges, about 1.57; every second tongue
    // gets 0.3 more, which makes the outline ragged.
    const long = 2.5 - Math.abs(side - 5.5) * 0.17 + (i % 2) * 0.3;
    return {
      [name]: {
        x: (side - 5.5) * 13,
        y: 26,
        // 90 points straight down. Place 0 points to 183.5 and place 11 to -3.5, so the fan spans
        // a little more than the lower half; each tongue wavers by 5 degrees in its own rhythm.
        turn: (time) => 90 - (side - 5.5) * 17 + 5 * Math.sin(time * 13 + i * 1.7),
        wide: [from, 0, from + 0.14, long, 'out', from + 0.3, long * 0.8, 5.6, long, 5.9, long * 0.86, 6.1, 0, 'in'],
        // A quick flicker between 1.4 and 2, shifted for each tongue so that they don't pulse
        // together.
        high: (time) => 1.7 + 0.3 * Math.sin(time * 31 + i * 2),
        alpha: [from, 0, from + 0.02, 1, 6.08, 1, 6.1, 0],
      },
    };
  }),
  later(5.2, [ripple('ring', 5, 0.6), { stage: { y: blow(15, 0.14, 0.16) } }]),
  later(5.46, ripple('ring', 5, 0.6)),
];

/**
 * Horns and eyes hang from the upper jaw and jump with it when it snaps; the gills belong to the
 * face. The slots put the flames over the lower jaw and under the upper one, so that they seem to
 * come out of the mouth. Both animations begin with the same `meal`, which is told when the whirl
 * has to be closed: at 6 or at 6.6.
 */
const luckydb_ttxby = {
  light: '#FFE9FF',
  box: [-640, -360, 640, 360],
  bones: {
    stage: {},
    whirl: { parent: 'stage', scale: [1.2, 0.96] },
    foam: { parent: 'stage', scale: [1.2, 0.96] },
    ring: { parent: 'stage' },
    face: { parent: 'stage', at: [0, 14], scale: 0.86 },
    blaze: { parent: 'face', at: [0, 20] },
    core: { parent: 'face', at: [0, 20] },
    throat: { parent: 'face', at: [0, 20] },
    ...pairs((name, side) => ({ [`gill${name}`]: { parent: 'face', at: [side * 196, -4], scale: [side, 1] } })),
    lower: { parent: 'face' },
    upper: { parent: 'face' },
    ...pairs((name, side) => ({
      [`horn${name}`]: { parent: 'upper', at: [side * 150, -160], scale: [side, 1] },
      [`eye${name}`]: { parent: 'upper', at: [side * 118, -118], scale: [-side, 1] },
    })),
    ...streaks.bones,
    ...bubbles.bones,
    ...tongues.bones,
  },
  slots: {
    whirl: { draw: whirl, detail: 0.45 },
    foam: { draw: foam, detail: 0.6, additive: true },
    ...streaks.slots,
    ring: { draw: ring('#C88CFF', 0.8), detail: 0.4, alpha: 0, additive: true },
    ...pairs((name) => ({ [`gill${name}`]: { draw: gill, detail: 0.9 } })),
    throat: { draw: throat, detail: 0.7 },
    blaze: { draw: blaze, detail: 0.15, alpha: 0, additive: true },
    lower: { draw: lowerJaw, detail: 0.9 },
    ...tongues.slots,
    core: { draw: core, detail: 0.4, alpha: 0 },
    ...pairs((name) => ({ [`horn${name}`]: { draw: horn, detail: 0.9 } })),
    upper: { draw: upperJaw, detail: 0.9 },
    ...pairs((name) => ({ [`eye${name}`]: { draw: eye, frames: EYES, detail: 0.9 } })),
    ...bubbles.slots,
  },
  animations: {
    murvartsb: { length: 6, events: { ...START, '226_game_xuli_sb': 1.6 }, moves: [meal(6), sinks] },
    murvartcg: {
      length: 6.6,
      events: { ...START, '226_game_xuli_cg': 1.6, murvartztcx: 5.2, murvartszcx: 5.8 },
      moves: [meal(6.6), spits],
    },
  },
};

// ── The box of the sum ───────────────────────────────────────────────────────

const grips = Object.entries(SIDES).map(([name, side]) =>
  chain(`grip${name}`, 7, {
    parent: 'stage',
    at: [side * 176, 92],
    turn: side > 0 ? 4 : 176,
    curl: side * -30,
    step: [34, 0],
  }),
);
/**
 * The two grips hang from the stage and not from the box, so the box bobs between them while they
 * sway by themselves. The swing grows along each chain, from 2 degrees at the first link to 6.8 at
 * the seventh, and each link runs 0.1 apart from the one before, which sends a wave to the tip.
 * The slot of the sum rides on the bone `box`.
 */
const luckydb_ttxbytx = {
  box: [-280, -80, 280, 80],
  bones: { stage: {}, box: { parent: 'stage' }, ...grips[0].bones, ...grips[1].bones },
  slots: {
    box: { draw: box },
    murvartcc_sz: { bone: 'box', box: [-220, -45, 220, 45] },
    ...Object.fromEntries(
      grips.map(({ names }, i) => [
        `grip${i}`,
        { along: names, draw: tentacle(ARM, { length: 238, width: 23, side: i ? -1 : 1 }) },
      ]),
    ),
  },
  animations: {
    murvartk_loop: {
      length: 2,
      times: 0,
      moves: [
        { box: { y: sine(3, 2), turn: sine(0.7, 2, 0.2) } },
        grips.map(({ names }, i) =>
          names.map((name, k) => ({ [name]: { turn: sine(2 + k * 0.8, 2, k * 0.1 + i * 0.4) } })),
        ),
      ],
    },
  },
};

// ── The factor ───────────────────────────────────────────────────────────────

const BREAK = 0.9;
/**
 * The three frames are dealt out by number when the ground breaks: six shards get the first, five
 * each of the others.
 */
const shards = crowd('shard', 16, { parent: 'stage', draw: shard, frames: 3 });
/**
 * Nine, so that number 4 is the middle one; the animation counts its fan from there, and another
 * number of sprays needs another middle.
 */
const sprays = crowd('spray', 9, { parent: 'stage', draw: tongue, detail: 0.5 });

/**
 * The cracks grow to 0.42, 0.74 and 1 right after the blows at 0.1, 0.38 and 0.66. These times are
 * fixed while the outbreak is counted from BREAK, which must therefore stay between 0.72 and 1.3:
 * earlier it would overtake the last crack, later the factor would still be settling at 1.9, when
 * everything begins to close. The slot `murvartcc_sz` has no drawing, only a box that moves with
 * the bone `factor`.
 */
const luckydb_ttx = {
  light: '#FFE9FF',
  box: [-350, -210, 350, 210],
  bones: {
    stage: {},
    rays: { parent: 'stage' },
    cracks: { parent: 'stage' },
    hole: { parent: 'stage' },
    ring: { parent: 'stage' },
    factor: { parent: 'stage' },
    ...sprays.bones,
    ...shards.bones,
  },
  slots: {
    rays: { draw: rayed, detail: 0.35, alpha: 0, additive: true },
    cracks: { draw: cracks, detail: 0.8 },
    hole: { draw: hole, detail: 0.8 },
    ...sprays.slots,
    murvartcc_sz: { bone: 'factor', box: [-150, -130, 150, 130] },
    ring: { draw: ring('#F0A8FF', 0.7), detail: 0.4, alpha: 0, additive: true },
    ...shards.slots,
  },
  animations: {
    // Three blows from below, each with longer cracks; with the last the ground flies off.
    murvartzttx: {
      length: 2.2,
      events: { murvartzp: BREAK },
      moves: [
        {
          cracks: {
            alpha: [0.09, 0, 0.1, 1, 2, 1, 2.16, 0],
            size: [
              0.1,
              0.2,
              0.16,
              0.42,
              0.38,
              0.4,
              0.44,
              0.74,
              0.66,
              0.7,
              0.72,
              1,
              BREAK,
              1,
              BREAK + 0.06,
              1.12,
              1.9,
              1.06,
              2.16,
              0.3,
              'in',
            ],
          },
          hole: {
            size: [
              0,
              0,
              BREAK - 0.01,
              0,
              BREAK + 0.1,
              1.12,
              'out',
              BREAK + 0.26,
              0.96,
              BREAK + 0.4,
              1,
              1.9,
              1,
              2.16,
              0,
              'in',
            ],
          },
          rays: {
            alpha: [BREAK - 0.02, 0, BREAK + 0.06, 1, 1.9, 1, 2.1, 0],
            size: [BREAK, 0.3, BREAK + 0.3, 1.16, 'out', 2, 1],
            // Turns from the start, though the rays stay unseen until the ground breaks.
            turn: (time) => time * 40,
          },
          factor: {
            size: [
              0,
              0,
              BREAK - 0.01,
              0,
              BREAK + 0.14,
              1.5,
              'out',
              BREAK + 0.32,
              0.9,
              BREAK + 0.46,
              1.05,
              BREAK + 0.6,
              1,
              1.9,
              1,
              2,
              1.12,
              2.18,
              0,
              'in',
            ],
            y: [BREAK, 90, BREAK + 0.16, -46, 'out', BREAK + 0.34, 8, BREAK + 0.5, 0],
            turn: [BREAK, -18, BREAK + 0.16, 7, BREAK + 0.34, -3, BREAK + 0.5, 0],
          },
        },
        [0.1, 0.38, 0.66].map((at) => later(at, { stage: { y: (time) => -blow(9, 0.12, 0.08)(time) } })),
        sprays.names.map((name, i) => ({
          [name]: {
            // -90 points straight up. The outer sprays lean to -174 and -6 and start 144 to either
            // side and a little lower, which gives a wide crown with 6 degrees of wavering.
            turn: (time) => -90 + (i - 4) * 21 + 6 * Math.sin(time * 13 + i),
            x: (i - 4) * 36,
            y: 34 + Math.abs(i - 4) * 4,
            wide: [
              BREAK,
              0,
              BREAK + 0.16,
              1.16 - Math.abs(i - 4) * 0.1,
              'out',
              BREAK + 0.4,
              0.8,
              1.8,
              0.86,
              2.04,
              0,
              'in',
            ],
            // Flickers between 0.5 and 0.74, each spray at its own point of the swing.
            high: (time) => 0.62 + 0.12 * Math.sin(time * 29 + i * 2),
            alpha: [BREAK, 0, BREAK + 0.02, 1, 2, 1, 2.04, 0],
          },
        })),
        later(BREAK, [
          { stage: { y: blow(15, 0.13, 0.14) } },
          ripple('ring', 2.2, 0.5),
          shards.names.map((name, i) => ({ [name]: { frame: i % 3 } })),
          burst(shards.names, { towards: -90, spread: 250, speed: 2100, weight: 2600, calm: 0.28, life: 1, size: 1.1 }),
        ]),
      ],
    },
  },
};

export const armatures = { luckydb_ttxby, luckydb_ttxbytx, luckydb_ttx };
