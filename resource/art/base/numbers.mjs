// Every creature swims to the right, is about 100 units long and is centred on the origin.
// Light falls from the top left.
export const TAU = Math.PI * 2;

export const clamp = (value, low = 0, high = 1) => Math.min(high, Math.max(low, value));

export const lerp = (a, b, t) => a + (b - a) * t;

export const wave = (phase) => Math.sin(phase * TAU);

export const polar = (angle, distance) => [Math.cos(angle) * distance, Math.sin(angle) * distance];

/** A repeatable stream of numbers from 0 to 1, so that a picture looks the same on every build. */
export const dice = (seed) => {
  let s = Math.imul(seed + 1, 2654435761) >>> 0;
  return () => {
    s = (s + 0x6d2b79f5) >>> 0;
    let t = Math.imul(s ^ (s >>> 15), s | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
};

export const between = (rnd, lo, hi) => lo + (hi - lo) * rnd();

export const pick = (rnd, list) => list[Math.floor(rnd() * list.length)];

// `t` runs from 0 to 1 over the life of an effect; every effect is centred on its origin.
export const easeOut = (t) => 1 - (1 - t) ** 3;
