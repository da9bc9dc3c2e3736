/** What lives in the pond: cries of the caught, and the great beasts. */
import { filterSound, RATE } from './studio/dsp.mjs';
import { hz, layers, noise, room, struck, tone } from './studio/synth.mjs';
import { bubbles, closing, phrase, sweep } from './studio/toys.mjs';

/**
 * A throat under water: a rough voice whose mouth opens and closes. `pitch` is where it begins and `rise` how far it climbs;
 * `slow` draws it out.
 */
function roar(random, { pitch = 74, rise = 1.4, slow = 1 } = {}) {
  // Both voice and breath get this length. At slow 0.42, as in cry-large, it is about 0.71
  // seconds.
  const length = 1.7 * slow;
  // The second tone lies 1.2 percent above the first, so at 74 Hz the two beat slowly, less than
  // once a second. The third is close to a fifth above.
  const voice = [1, 1.012, 1.498].map((detune, i) => [
    0,
    tone({
      from: pitch * detune,
      to: pitch * rise * detune,
      glide: 0.3 * slow,
      length,
      attack: 0.1 * slow,
      decay: 0.7 * slow,
      fm: 5,
      ratio: 0.5,
      drive: 4,
    }),
    -2 * i,
    (i - 1) * 0.4,
  ]);
  const breath = [0, noise({ length, low: 350, high: 2600, attack: 0.12, decay: 0.5 * slow, grain: 90, random }), -2];
  // Scales loudness between 0.3 and 1. The phase is quadratic in time, so the rate falls from 31
  // flutters a second to about 10.6 at the end, whatever slow is: 31 - 12 * 1.7.
  const flutter = (time) => 0.65 + 0.35 * Math.sin(2 * Math.PI * time * (31 - (6 * time) / slow));
  const throat = layers(...voice, breath).map((side) => side.map((x, i) => x * flutter(i / RATE)));
  // A higher voice gets a smaller mouth, up to 1.6 times: pitch 112 gives about 1.51, while
  // everything above 118.4 is capped.
  const high = Math.min(1.6, pitch / 74);
  const mouth = sweep(1.5 * slow, 420 * high, 980 * high);
  // The second peak follows the same mouth at 2.3 times its frequency, so both move together as in
  // a vowel: 420 goes with 966, 980 with 2254.
  const vowels = filterSound(filterSound(throat, 'peak', mouth, 2, 14), 'peak', (time) => 2.3 * mouth(time), 3, 12);
  return filterSound(filterSound(vowels, 'lowShelf', 220, 0.7, -9), 'low', 3200);
}

/** A small throat: a yelp that tips over and sinks. */
const yelp = (random, pitch, length) =>
  filterSound(
    layers(
      [
        0,
        tone({ from: pitch * 0.8, to: pitch, glide: 0.02, length: length * 0.4, attack: 0.01, fm: 1.2, ratio: 1 }),
        -2,
      ],
      [length * 0.25, tone({ from: pitch * 1.12, to: pitch * 0.55, glide: length * 0.35, length, fm: 1.6, ratio: 1 })],
      [0, noise({ length: length * 0.5, low: pitch, high: pitch * 3, attack: 0.01, random }), -18],
    ),
    'low',
    3600,
  );

/**
 * The keys here must match those in keys.mjs, which say under which names of the game each
 * recording is heard.
 */
export const beasts = {
  'cry-small': {
    level: -19,
    takes: 4,
    // The yelp's main part starts at 0.035 seconds and has a length of 0.14, so the bubbles at 0.1
    // overlap its end.
    make: (random) =>
      layers([0, yelp(random, random.between(820, 1180), 0.14)], [0.1, bubbles(random, 3, 0.12, 500, 1000), -8]),
  },
  'cry-medium': {
    level: -17,
    takes: 4,
    make: (random) =>
      layers([0, yelp(random, random.between(430, 620), 0.24)], [0.14, bubbles(random, 4, 0.2, 350, 800), -7]),
  },
  'cry-large': {
    level: -15,
    takes: 3,
    wide: true,
    // A rise below 1 makes the voice sink: 120 ends at 84.
    make: (random) =>
      room(
        layers(
          [0, roar(random, { pitch: random.between(120, 150), rise: 0.7, slow: 0.42 })],
          [0.3, bubbles(random, 7, 0.5, 250, 700), -9],
        ),
        { decay: 0.5, wet: -16, dull: 0.5 },
      ),
  },

  'boss-alarm': {
    level: -14,
    wide: true,
    // The phrase has to be awaited, so this make returns a promise. At 190 beats a minute a bar of
    // four lasts 1.263 seconds: one siren starts with each bar, and a new tempo needs a new
    // offset.
    make: async () =>
      layers(
        [
          0,
          await phrase(190, 'Bm | Bm', {
            tunes: [
              { by: 'brass', level: 0, A: '[6,6]--3--6,-' },
              { by: 'horns', level: -2, octave: -1, A: '6--3--6-' },
            ],
            drums: [{ by: 'taiko', level: -3, A: 'X..x..X.' }],
          }),
        ],
        ...[0, 1.263].map((start) => [
          start,
          tone({ from: hz('D4'), to: hz('A4'), glide: 0.4, length: 1.1, attack: 0.25, decay: 0.4, fm: 1, ratio: 1 }),
          -14,
        ]),
      ),
  },
  'boss-roar': { level: -14, wide: true, make: (random) => room(roar(random), { decay: 1, wet: -14, dull: 0.6 }) },
  'boss-hurt': {
    level: -16,
    takes: 3,
    wide: true,
    make: (random) =>
      room(roar(random, { pitch: random.between(88, 104), rise: 0.8, slow: 0.5 }), { decay: 0.6, wet: -15, dull: 0.6 }),
  },
  'boss-strike': {
    level: -14,
    takes: 3,
    wide: true,
    // Noise swells first, then the thud and the burst land together at 0.28; move both or the blow
    // splits.
    make: (random) =>
      room(
        layers(
          [0, noise({ length: 0.5, low: 250, high: sweep(0.45, 500, 3800), attack: 0.2, decay: 0.08, random }), -3],
          [0.28, tone({ from: random.between(200, 240), to: 48, glide: 0.06, length: 0.7, decay: 0.16, drive: 2 })],
          [0.28, noise({ length: 0.6, low: 300, high: closing(3800, 500, 0.1), decay: 0.1, random }), 1],
          [0.1, roar(random, { pitch: random.between(70, 84), slow: 0.6 }), -3],
        ),
        { decay: 0.8, wet: -14, dull: 0.5 },
      ),
  },
  'boss-falls': {
    level: -13,
    wide: true,
    // The roar lasts 2.21 seconds and sinks from 112 to 56. The fall lands at 1.3, still within
    // it, with iron and bubbles just after.
    make: (random) =>
      room(
        layers(
          [0, roar(random, { pitch: 112, rise: 0.5, slow: 1.3 })],
          [1.3, tone({ from: 150, to: 36, glide: 0.12, length: 1.2, decay: 0.3, drive: 2 }), -2],
          [1.3, noise({ length: 1.2, low: 200, high: closing(3200, 400, 0.2), decay: 0.25, random }), 1],
          [1.34, struck('iron', 190, { ring: 3 }), -12],
          [1.5, bubbles(random, 20, 1.2, 220, 800), -9],
        ),
        { decay: 1, wet: -14, dull: 0.6 },
      ),
  },
};
