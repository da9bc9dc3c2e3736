// The laser that energy cores feed: the ball at the muzzle, the beam and where it burns, in five strengths.
import { sine } from '../../tools/pack/armature/moves.mjs';
import { ball, strand } from '../art/room/energies.mjs';

/**
 * An entry's place in this list, counted from 1, becomes the level in the slot and animation
 * names, so moving an entry renames its laser.
 */
const STRENGTHS = [
  { colour: '#38D6FF', thick: 0.16 },
  { colour: '#4DF08C', thick: 0.22 },
  { colour: '#FFC93A', thick: 0.28 },
  { colour: '#FF62D0', thick: 0.34 },
  { colour: '#FF5030', thick: 0.42 },
];
const FRAMES = 5;
/**
 * Shows 14 drawings a second and wraps at FRAMES: at 0.5 seconds, floor(7) % 5 gives drawing 2.
 * The loop of 10 / 7 seconds holds 20 such steps, four full rounds, so the flicker has no jump at
 * the seam.
 */
const flicker = (time) => Math.floor(time * 14) % FRAMES;
/** Half of the beam's length, as it is drawn. */
const HALF = 160;

/**
 * `make` returns a list of name and value pairs for one level. The lists are joined into one
 * object, so names must differ between levels or the later one wins.
 */
const each = (make) => Object.fromEntries(STRENGTHS.flatMap((strength, i) => make(strength, i + 1)));
/**
 * Slots start invisible; an animation has to raise the alpha of its own level.
 */
const lit = { frames: FRAMES, alpha: 0 };
const loop = (moves) => ({ length: 10 / 7, times: 0, moves: [moves] });

const eff_nh_lazer = {
  box: [0, -70, 2 * HALF, 70],
  bones: { core: {}, beam: { at: [HALF, 0] } },
  slots: each(({ colour, thick }, level) => [
    [
      `beam${level}`,
      {
        ...lit,
        bone: 'beam',
        detail: 0.5,
        // Bolts for levels 1 to 5: 3, 3, 4, 4, 5.
        draw: (ctx, frame) => strand(colour, { bolts: 2 + Math.ceil(level / 2), thick })(ctx, 0, frame, 70, HALF),
      },
    ],
    [
      `core${level}`,
      {
        ...lit,
        bone: 'core',
        detail: 0.45,
        draw: (ctx, frame) => ball(colour, { arcs: 2 + level, size: 0.36 })(ctx, frame / FRAMES, frame, 110),
      },
    ],
  ]),
  animations: each((_, level) => {
    // Runs from 0.82 at level 1 to 1.3 at level 5.
    const size = 0.7 + 0.12 * level;
    const core = { [`core${level}`]: { alpha: 1, frame: flicker } };
    return [
      [`pao${level}`, loop({ ...core, core: { size: (time) => size + sine(0.05, 3 / 7)(time) } })],
      [
        `main${level}`,
        loop({
          [`beam${level}`]: { alpha: 1, frame: flicker },
          beam: { high: (time) => size + sine(0.08, 2 / 7)(time) },
        }),
      ],
      [`bao${level}`, loop({ ...core, core: { size: (time) => 0.4 + size + sine(0.1, 2 / 7)(time) } })],
    ];
  }),
};

export const armatures = { eff_nh_lazer };
