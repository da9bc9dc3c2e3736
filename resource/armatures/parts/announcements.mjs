// Short shows of four great characters on a ribbon: in with a bang, a moment to read, and gone.
import {
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  popOut,
  sine,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { heavy } from './letters.mjs';
import { bubble, coin } from './lights.mjs';
import {
  arrive,
  band,
  beams,
  crest,
  GLINTS,
  glintsOn,
  halo,
  LETTERS,
  LOOKS,
  ribbonBones,
  TAILS,
  tail,
} from './ribbons.mjs';

/**
 * One armature for related shows: `shows` gives each animation's name its text, look, icon, metal of the letters and
 * `mood`; `events` may tell when something else joins in. Parts of the same kind share a slot, one frame a show.
 */
export function announcements(shows, { slots = {}, bones = {}, length = 2.3 } = {}) {
  // The order of the shows is also the frame number for crest and letters. The animations below
  // are numbered from the same object, so the two agree.
  const all = Object.values(shows);
  // Only looks that are in use get a frame, in the order of `LOOKS` and not of the shows. Three
  // shows with two looks between them need two frames. A look that `LOOKS` lacks is dropped here
  // and would later get frame -1.
  const looks = Object.keys(LOOKS).filter((look) => all.some((show) => show.look === look));
  // A crowd brings names, bones and slots. The bones and slots must both go into the result below,
  // and the moods move the members by name.
  const coins = crowd('coin', 16, { parent: 'stage', draw: coin });
  const bubbles = crowd('bubble', 8, { parent: 'stage', draw: bubble });
  const glints = glintsOn('banner', GLINTS);
  // Turns a frame number back into the name of its look, for parts that shows of the same look can
  // share.
  const perLook = (draw) => ({ draw: (ctx, frame) => draw(looks[frame])(ctx), frames: looks.length });
  // Each show's text needs a character for each entry of `LETTERS`, because the letter's position
  // picks it.
  const letter = (i) => (ctx, frame) => heavy(all[frame].text[i], all[frame].metal, 116)(ctx);

  // Two frame numbers are at work: `frame` counts looks, for beams, halo, band and tails, and
  // `own` counts shows, for crest and letters.
  const animation = ({ look, mood = 'cheer', moves = [], events }, own) => {
    const frame = looks.indexOf(look);
    // The leaving starts here, at 1.8 for the usual 2.3. The crest drops from 1.9 and the banner
    // folds from 1.96 to 2.22, just before the end. With a length of 0.8 or less, this would no
    // longer come after the beams' key at 0.3.
    const end = length - 0.5;
    const bright = mood === 'sigh' ? 0.3 : 0.75;
    return {
      length,
      events,
      moves: [
        ['beams', 'halo', 'band', ...TAILS].map((part) => ({ [part]: { frame } })),
        ['crest', ...LETTERS].map((part) => ({ [part]: { frame: own } })),
        {
          beams: {
            turn: (time) => time * 16,
            alpha: [0, 0, 0.3, bright, end, bright, end + 0.3, 0],
            size: [0, 0.3, 0.4, 1, 'out'],
          },
        },
        {
          halo: {
            alpha: [0, 0, 0.14, 1, end + 0.1, 1, end + 0.35, 0],
            size: [0, 0.4, 0.3, 1.08, 0.5, 1],
          },
        },
        arrive,
        { banner: { y: sine(3, 2.3) } },
        MOODS[mood]({ coins, bubbles, glints }),
        inTurn(LETTERS, 0.04, (each) => later(end, popOut(each, 0.28))),
        later(end + 0.1, {
          crest: {
            y: [0, 0, 0.2, 120, 'in'],
          },
        }),
        later(end + 0.16, {
          banner: {
            wide: [0, 1, 0.08, 1.06, 0.26, 0, 'in'],
            high: [0, 1, 0.26, 0.7],
          },
        }),
        moves,
      ],
    };
  };

  // The caller's `bones` and `slots` are spread last, so an entry with a name used here replaces
  // the built-in one.
  return {
    light: '#FFFDF0',
    bones: {
      stage: {},
      beams: { parent: 'stage', at: [0, -20], scale: 1.1 },
      halo: { parent: 'stage', at: [0, -8], scale: 1.25 },
      ...ribbonBones(),
      ...glints.bones,
      ...coins.bones,
      ...bubbles.bones,
      ...bones,
    },
    slots: {
      beams: { ...perLook(beams), additive: true, detail: 0.4 },
      halo: { ...perLook(halo), detail: 0.2 },
      tailLeft: perLook(tail),
      tailRight: perLook(tail),
      crest: { draw: (ctx, frame) => crest(all[frame].look, all[frame].icon)(ctx), frames: all.length },
      ...coins.slots,
      band: { bone: 'banner', ...perLook(band) },
      ...Object.fromEntries(LETTERS.map((name, i) => [name, { draw: letter(i), frames: all.length }])),
      ...glints.slots,
      ...bubbles.slots,
      ...slots,
    },
    animations: Object.fromEntries(Object.entries(shows).map(([name, show], i) => [name, animation(show, i)])),
  };
}

/**
 * Each mood returns moves and takes only the crowds it needs. The name must be one of these keys,
 * since the result is called directly. The letters start between 0.85 and 0.95, so a much shorter
 * show would have them leaving before they are done. In `sigh`, neighbours tilt opposite ways, 9
 * and -8, and the eight bubbles start 74 apart, from -259 to 259, with a negative weight that
 * lifts them.
 */
const MOODS = {
  /** Coins leap up and the letters dance. */
  cheer: ({ coins, glints }) => [
    later(
      0.56,
      burst(coins.names, {
        from: [0, -10],
        towards: -90,
        spread: 200,
        speed: 2500,
        weight: 2300,
        calm: 0.24,
        life: 1.2,
        flips: 1.5,
        size: 0.9,
      }),
    ),
    inTurn(LETTERS, 0.08, (each) => later(0.95, [hop(each, 26, 0.55), later(0.3, flashing([each], 0.45, 0.25))])),
    inTurn(glints.names, 0.14, (each) => later(0.7, twinkle(each, { size: 0.9 }))),
  ],
  /** A light runs over the letters: off we go. */
  go: ({ glints }) => [
    inTurn(LETTERS, 0.06, (each) =>
      later(0.85, [
        {
          [each]: {
            size: [0, 1, 0.12, 1.16, 0.3, 1],
          },
        },
        flashing([each], 0.7, 0.28),
      ]),
    ),
    inTurn(glints.names, 0.12, (each) => later(0.8, twinkle(each, { size: 0.9 }))),
  ],
  /** The letters lose heart, one after the other, and bubbles rise. */
  sigh: ({ bubbles }) => [
    inTurn(LETTERS, 0.12, (each, i) =>
      later(0.95, {
        [each]: {
          y: [0, 0, 0.18, 17, 'in', 0.3, 12, 0.42, 15],
          turn: [0, 0, 0.2, i % 2 ? 9 : -8, 0.5, i % 2 ? 7 : -6],
        },
      }),
    ),
    later(1, {
      crest: {
        turn: [0, 0, 0.3, 9, 0.5, 7],
        y: [0, 0, 0.3, 16],
      },
    }),
    inTurn(bubbles.names, 0.09, (each, seed) =>
      later(
        0.9,
        burst([each], { seed, from: [(seed - 3.5) * 74, 20], spread: 60, speed: 90, weight: -300, life: 1, size: 0.9 }),
      ),
    ),
  ],
};
