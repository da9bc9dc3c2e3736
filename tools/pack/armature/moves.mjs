// Movement templates: each answers with the moves of an animation. They add up, shift (`later`) and spread (`inTurn`).
import { trackOf } from './compile.mjs';

const TAU = Math.PI * 2;
const lerp = (a, b, t) => a + (b - a) * t;

const SCATTER = [0.618034, 0.754878, 0.56984, 0.414214, 0.302776];

/** Evenly scattered numbers from 0 to 1, independent for each kind: neighbours never look alike, every build does. */
const chance = (i, kind = 0) => ((i + 1) * SCATTER[kind]) % 1;

// ── Declaring many bones at once ─────────────────────────────────────────────

/**
 * Bones in line, each the child of the one before: `names` to move them, `bones` to declare them.
 * @param {string} name
 * @param {number} count
 * @param {{ step: number[], parent?: string, at?: number[], turn?: number, curl?: number, loose?: number }} way
 */
export function chain(name, count, { parent, at, turn, curl, step, loose }) {
  const names = Array.from({ length: count }, (_, i) => `${name}${i + 1}`);
  const link = (i) => (i ? { parent: names[i - 1], at: step, turn: curl, loose } : { parent, at, turn, loose });
  return { names, bones: Object.fromEntries(names.map((own, i) => [own, link(i)])) };
}

/** Many alike, each on a bone of its own: coins, sparks, bubbles. They are out of sight until they are moved. */
export function crowd(name, count, { parent, at, ...slot }) {
  const names = Array.from({ length: count }, (_, i) => `${name}${i + 1}`);
  return {
    names,
    bones: Object.fromEntries(names.map((own) => [own, { parent, at }])),
    slots: Object.fromEntries(names.map((own) => [own, { alpha: 0, ...slot }])),
  };
}

// ── Time ─────────────────────────────────────────────────────────────────────

const delayed = (run, delay) => (time) => run(time - delay);
export const later = (delay, moves) =>
  [moves]
    .flat(Infinity)
    .map((move) =>
      Object.fromEntries(
        Object.entries(move).map(([part, channels]) => [
          part,
          Object.fromEntries(
            Object.entries(channels).map(([channel, track]) => [channel, delayed(trackOf(track), delay)]),
          ),
        ]),
      ),
    );

/** The same for many parts, one after the other. */
export const inTurn = (parts, gap, move) => parts.map((part, i) => later(i * gap, move(part, i)));

export const sine =
  (reach, every, delay = 0) =>
  (time) =>
    reach * Math.sin(TAU * (time / every - delay));

/** A blow is there at once and rings out. */
export const blow =
  (force, every = 0.24, calm = 0.16) =>
  (time) =>
    time > 0 ? force * Math.exp(-time / calm) * Math.cos((TAU * time) / every) : 0;

// ── Swimming ─────────────────────────────────────────────────────────────────

/** Each bone of a chain takes the heading that the one before it had a moment ago. */
export const course = (names, heading, delay = 0) =>
  names.map((bone, i) => ({
    [bone]: { turn: (time) => heading(time - i * delay, i) - (i ? heading(time - (i - 1) * delay, i - 1) : 0) },
  }));

/** A wave that runs from a steady head to a sweeping tail; the body shows `along` waves at once. */
export function wave(names, { reach, every, along = 1, grow = 0.4 }) {
  const strength = trackOf(reach);
  const heading = (time, i) => strength(time) * lerp(grow, 1, i / names.length) * Math.sin((TAU * time) / every);
  return course(names, heading, (every * along) / names.length);
}

/**
 * Swims along a way that is given by its heading at each distance, so that the body passes where the head passed.
 * `travel` tells the distance at each time, `home` the distance at which the root is in its place, `length` that of a bone,
 * and `hold` from 1 to 0 how the body lets go of the way and swings into line.
 */
export function swimAlong(root, names, { way, travel, home, length, hold = 1 }) {
  const [heading, distance, held] = [way, travel, hold].map(trackOf);
  const places = [[0, 0]];
  for (let at = 0; at < way.at(-2); at++) {
    const turn = (heading(at) * TAU) / 360;
    places.push([places[at][0] + Math.cos(turn), places[at][1] + Math.sin(turn)]);
  }
  const place = (at, axis) =>
    lerp(places[Math.floor(at)][axis], places[Math.ceil(at)][axis], at % 1) - places[home][axis];
  const behind = (time, bones) => heading(distance(time) - Math.max(0, bones) * length);
  return [
    {
      [root]: {
        x: (time) => place(distance(time), 0),
        y: (time) => place(distance(time), 1),
        turn: (time) => heading(distance(time)),
      },
    },
    names.map((bone, i) => ({
      [bone]: { turn: (time) => held(time) * (behind(time, i + 0.5) - behind(time, i - 0.5)) },
    })),
  ];
}

/** What lives is never still: it rises and sinks, leans and swells, each in its own time. */
export const breathe = (part, { every = 2, rise = 6, lean = 1.5, swell = 0.012 } = {}) => ({
  [part]: {
    y: sine(rise, every),
    turn: sine(lean, every, 0.3),
    wide: (time) => 1 - sine(swell, every, 0.1)(time),
    high: (time) => 1 + sine(swell, every, 0.1)(time),
  },
});

// ── Hits and ends ────────────────────────────────────────────────────────────

/** Pressed flat and springing back; what gets lower gets wider. */
export const squash = (part, force, every, calm) => {
  const pressed = blow(force, every, calm);
  return { [part]: { high: (time) => 1 - pressed(time), wide: (time) => 1 / (1 - pressed(time)) } };
};

export const flashing = (slots, strength = 1, time = 0.2) =>
  slots.map((slot) => ({
    [slot]: {
      flash: [0, 0, 0.02, strength, 0.07, strength, time, 0],
    },
  }));

/** A hit: bright for a moment, thrown back, shaken, and home again. */
export const hit = (part, slots, [x, y], turn = 3) => [
  {
    [part]: {
      x: [0, 0, 0.05, x, 0.2, -x * 0.2, 0.36, 0],
      y: [0, 0, 0.05, y, 0.2, -y * 0.2, 0.36, 0],
      turn: blow(turn, 0.18, 0.12),
    },
  },
  squash(part, 0.07, 0.22, 0.12),
  flashing(slots, 0.9),
];

/** The end of a creature: struck, it floats up with its belly to the light, then spins ever faster into a bright point. */
export const die = (part, slots, time = 1.6) => [
  hit(part, slots, [-44, -10]),
  {
    [part]: {
      y: [0.1, 0, time * 0.65, -46, time, -70],
      turn: [0.05, 0, time * 0.3, -196, time * 0.42, -172, time * 0.55, -184, time * 0.66, -168, time, -1080, 'in'],
      size: [time * 0.6, 1, time * 0.7, 1.12, time, 0.08, 'in', time + 0.04, 0],
    },
  },
  slots.map((slot) => ({
    [slot]: {
      flash: [time * 0.7, 0, time, 1],
    },
  })),
];

// ── Coins and lights ─────────────────────────────────────────────────────────

/** The width of a coin that turns on its upright axis; it never gets thinner than its edge. */
const flipped = (turn) => Math.max(0.2, Math.abs(Math.cos(TAU * turn)));

/** Thrown from a point: the water slows them, their weight wins. Coins flip as they fly; another `seed` scatters anew. */
export function burst(
  names,
  { from = [0, 0], towards = -90, spread = 360, speed, weight, calm = 0.35, life = 1.2, flips = 0, size = 1, seed = 0 },
) {
  return names.map((name, place) => {
    const i = place + seed;
    const way = ((towards + (chance(i) - 0.5) * spread) * TAU) / 360;
    const [pace, own, full] = [
      speed * lerp(0.45, 1, chance(i, 1)),
      life * lerp(0.75, 1, chance(i, 2)),
      size * lerp(0.7, 1.3, chance(i, 4)),
    ];
    const flown = (time) => Math.min(own, Math.max(0, time));
    const thrown = (time) => pace * calm * (1 - Math.exp(-flown(time) / calm));
    return {
      [name]: {
        x: (time) => from[0] + Math.cos(way) * thrown(time),
        y: (time) => from[1] + Math.sin(way) * thrown(time) + (weight / 2) * flown(time) ** 2,
        turn: (time) => 360 * (chance(i, 3) + (chance(i, 4) - 0.5) * flown(time)),
        wide: (time) => (flips ? flipped(chance(i) + flips * flown(time)) : 1),
        size: [0, full * 0.3, 0.12, full, own * 0.75, full, own, full * 0.4],
        alpha: [0, 0, 0.03, 1, own * 0.8, 1, own, 0],
      },
    };
  });
}

/** A short light where something happens: a bite, a spark, a coin that lands. */
export const twinkle = (part, { size = 1, time = 0.35, turn = 60 } = {}) => ({
  [part]: {
    alpha: [0, 0, 0.02, 1, time * 0.6, 1, time, 0],
    turn: [0, 0, time, turn, 'out'],
    size: [0, 0.1, time * 0.3, size, time, 0.1],
  },
});

/** A ring that runs outwards from a roar or a blow. */
export const ripple = (part, size, time = 0.6) => ({
  [part]: {
    alpha: [0, 0, 0.03, 1, time, 0],
    size: [0, size * 0.1, time, size, 'out'],
  },
});

// ── Banners ──────────────────────────────────────────────────────────────────

/** Pops up past its size and trembles into place; width and height follow each other like jelly. */
export const popIn = (part, time = 0.6) => ({
  [part]: {
    wide: [0, 0, time * 0.34, 1.16, time * 0.56, 0.95, time * 0.78, 1.02, time, 1],
    high: [0, 0, time * 0.4, 1.2, time * 0.62, 0.94, time * 0.84, 1.02, time, 1],
  },
});

/** Swells once and is gone. */
export const popOut = (part, time = 0.35) => ({
  [part]: {
    size: [0, 1, time * 0.4, 1.1, time, 0, 'in'],
  },
});

/** Falls in from the player's side and lands flat, with a flash. */
export const slam = (part, time = 0.22) => [
  {
    [part]: {
      alpha: [0, 0, 0.02, 1],
      size: [0, 2.1, time, 1, 'in'],
      y: [0, -130, time, 0, 'in'],
      turn: [0, 16, time, 0, 'in'],
    },
  },
  later(time, [squash(part, 0.24, 0.26, 0.13), flashing([part], 0.9, 0.22)]),
];

/** Crouches, jumps and lands. */
export const hop = (part, height = 40, time = 0.7) => ({
  [part]: {
    y: [0, 0, time * 0.2, height * 0.08, time * 0.45, -height, time * 0.68, 0, 'in', time, 0],
    high: [
      0,
      1,
      time * 0.18,
      0.86,
      time * 0.34,
      1.12,
      time * 0.5,
      1,
      time * 0.64,
      1.06,
      time * 0.74,
      0.88,
      time * 0.88,
      1.03,
      time,
      1,
    ],
    wide: [
      0,
      1,
      time * 0.18,
      1.1,
      time * 0.34,
      0.93,
      time * 0.5,
      1,
      time * 0.64,
      0.97,
      time * 0.74,
      1.09,
      time * 0.88,
      0.98,
      time,
      1,
    ],
  },
});
