// The golden dragon: one long body that bends along its spine, and a head whose hair, whiskers and jaw live on their own.

import { trackOf } from '../../tools/pack/armature/compile.mjs';
import {
  blow,
  breathe,
  burst,
  chain,
  course,
  crowd,
  hit,
  inTurn,
  later,
  ripple,
  sine,
  swimAlong,
  wave,
} from '../../tools/pack/armature/moves.mjs';
import { aura, body, ember, eye, flame, HEAD, head, LONG, leg, SIZE, tuft, whisker } from './parts/dragon.mjs';
import { blast, coin, ring } from './parts/lights.mjs';

/**
 * Thirteen links share the drawn length of the body. The same 13 stands in `spine` and in the bend
 * of `strike`, so the three have to change together.
 */
const LINK = (LONG * SIZE) / 13;
/**
 * Turns a place given in the head's own units into armature units.
 */
const at = (x, y) => [x * HEAD, y * HEAD];
/**
 * The links step towards negative x, so the body trails behind the root.
 */
const spine = chain('spine', 13, { parent: 'root', step: [-LINK, 0] });
/**
 * Hangs on the last spine link by name; with another number of links this parent has to change
 * too.
 */
const tail = chain('tuft', 2, { parent: 'spine13', at: [-LINK, 0], step: [-12 * SIZE, 0], loose: 0.6 });
/**
 * `bone` is the number of the spine link that carries the limb, so a leg follows the bend of the
 * body at that link.
 */
const limb = (name, bone, turn) =>
  chain(name, 2, { parent: `spine${bone}`, at: [-20, -4], turn, step: [17 * SIZE, 0], loose: 0.3 });
/**
 * `slots` picks these by index and `alive` staggers them in this order, so reordering the list
 * gives a leg another slot and another beat.
 */
const legs = [limb('farHind', 9, 130), limb('farFore', 3, 70), limb('hind', 9, 100), limb('fore', 3, 40)];
/**
 * A child of the head, so the hair follows when a roar turns and enlarges it, with its own sway
 * added on top.
 */
const hair = (name, place, loose) => chain(name, 3, { parent: 'head', at: at(...place), step: at(-15, 0), loose });
const [crest, beard, fringe] = [
  hair('crest', [-4, -3], 0.35),
  hair('beard', [-4, 3], 0.42),
  hair('fringe', [-2, 1], 0.4),
];
/**
 * The two whiskers get `turn` and `curl` of opposite sign, which bends them apart.
 */
const feeler = (name, place, turn, curl) =>
  chain(name, 6, { parent: 'head', at: at(...place), turn, curl, step: at(10.5, 0), loose: 0.7 });
const whiskers = [feeler('farWhisker', [34, -8], -20, -22), feeler('whisker', [36, -1], 10, 26)];
/**
 * One list for what hangs loose on the head: `alive` waves it and `dragon` collects its bones.
 */
const strands = [crest, beard, fringe, ...whiskers];
/**
 * Parented to the stage and not to the mouth, so a ball in flight is not dragged along when the
 * head moves. `breath` runs its ten drawings as frames 0 to 9.
 */
const fire = crowd('fire', 9, { parent: 'stage', at: [500, 0], draw: blast(46), frames: 10, detail: 0.7 });
const coins = crowd('coin', 26, { parent: 'stage', draw: coin });
/**
 * Merges the bones of several chains or crowds into one table; if two shared a name, the later
 * group would win.
 */
const bonesOf = (...groups) => Object.assign({}, ...groups.map(({ bones }) => bones));

/**
 * Slots with `along` are drawn over a whole chain, the others on a single bone. The jaw and the
 * eye name no bone here; `dragon` has a bone of the same name for each.
 */
const slots = {
  aura: { along: spine.names, draw: aura, detail: 0.4 },
  farHind: { along: legs[0].names, draw: leg },
  farFore: { along: legs[1].names, draw: leg },
  farWhisker: { along: whiskers[0].names, draw: whisker },
  tuft: { along: tail.names, draw: tuft },
  body: { along: spine.names, draw: body },
  hind: { along: legs[2].names, draw: leg },
  fore: { along: legs[3].names, draw: leg },
  farHorn: { bone: 'head', draw: head.farHorn },
  crest: { along: crest.names, draw: head.crest },
  beard: { along: beard.names, draw: head.beard },
  throat: { bone: 'head', draw: head.throat },
  jaw: { draw: head.jaw },
  skull: { bone: 'head', draw: head.skull },
  fringe: { along: fringe.names, draw: head.fringe },
  horn: { bone: 'head', draw: head.horn },
  eye: { draw: eye, frames: 4 },
  brow: { bone: 'head', draw: head.brow },
  whisker: { along: whiskers[1].names, draw: whisker },
};
/**
 * Taken from `slots` before `dragon` adds the flame, rings, fire and coins, so the flash of a hit
 * or of death reaches the body and leaves the aura and those effects alone.
 */
const skin = Object.keys(slots).filter((name) => name !== 'aura');

/**
 * The swimming that the entrance, the attack and the hit are laid over. Its periods are 1 and 2
 * seconds, which both fit the 2 second loop, so the pose at the end meets the one at the start.
 * The jaw swings around 5 rather than 0, which keeps it ajar on average. The eye changes at 1.5,
 * holds that drawing, and is back on frame 0 from 1.62: a blink.
 */
const alive = [
  breathe('root', { every: 2, rise: 10, lean: 2 }),
  wave(spine.names, { reach: 50, every: 2, along: 1.3 }),
  inTurn(legs, 0.45, ({ names: [shoulder] }) => ({ [shoulder]: { turn: sine(17, 2) } })),
  inTurn(strands, 0.13, ({ names }) => wave(names, { reach: 9, every: 1, along: 0.6 })),
  {
    head: { turn: sine(4, 2, 0.1) },
    jaw: { turn: (time) => 5 + sine(5, 2, 0.2)(time) },
    eye: {
      frame: [0, 0, 1.5, 3, 'hold', 1.62, 0, 'hold'],
    },
  },
];

/** The head rears towards the player, the jaw drops, the mane stands up and the water rings. */
const roar = [
  {
    root: {
      x: [0, 0, 0.18, -46, 0.36, 34, 0.9, 18, 1.2, 0],
      turn: [0, 0, 0.18, 6, 0.36, -12, 0.9, -8, 1.2, 0],
    },
  },
  {
    head: {
      turn: [0, 0, 0.16, 14, 0.34, -30, 0.9, -24, 1.2, 0],
      size: [0.1, 1, 0.34, 1.22, 0.9, 1.16, 1.2, 1],
    },
  },
  {
    jaw: {
      turn: [0.1, 0, 0.2, -9, 0.34, 34, 0.9, 28, 1.1, 0],
    },
  },
  {
    eye: {
      frame: [0, 0, 0.08, 2, 'hold', 0.28, 1, 'hold', 1, 0, 'hold'],
    },
  },
  later(0.34, [
    { head: { turn: blow(6, 0.08, 0.3) } },
    {
      crest1: {
        turn: [0, 0, 0.1, 24, 0.5, 16, 0.8, 0],
      },
      beard1: {
        turn: [0, 0, 0.1, -24, 0.5, -16, 0.8, 0],
      },
    },
    inTurn(['ring1', 'ring2'], 0.16, (each) => ripple(each, 2.2)),
  ]),
];

/** The body draws together before a strike and stretches with it. */
const coil = trackOf([0, 0, 0.5, 20, 0.62, 20, 0.76, -26, 1.1, -12, 1.7, 0]);
/**
 * The root draws back to -105 by 0.62 and is thrown to 150 at 0.74, the time of the `strike` event
 * in `attack`. The sine spreads the coil along the spine in a little over one full wave, as 7
 * radians exceed a full circle. While `coil` holds 20, link 3 bends by about 20 and link 8 by
 * about -18; at 0.76 `coil` is -26, so both bends flip and the body whips out.
 */
const strike = [
  {
    root: {
      x: [0, 0, 0.45, -95, 0.62, -105, 0.74, 150, 1, 125, 1.8, 0],
      y: [0, 0, 0.5, -36, 0.74, 16, 1.2, 0],
      turn: [0, 0, 0.5, -18, 0.74, 8, 1.1, -3, 1.6, 0],
    },
  },
  course(spine.names, (time, i) => coil(time) * Math.sin((i / 13) * 7)),
  {
    head: {
      turn: [0, 0, 0.5, 12, 0.74, -12, 1.1, -8, 1.5, 0],
    },
  },
  {
    jaw: {
      turn: [0.1, 0, 0.5, -9, 0.62, 0, 0.72, 34, 1.15, 28, 1.4, 0],
    },
  },
  {
    eye: {
      frame: [0, 0, 0.15, 2, 'hold', 0.66, 1, 'hold', 1.3, 0, 'hold'],
    },
  },
];
/**
 * Timed against the lunge in `strike`: the ember glows up to 0.6, the flame shows from 0.68 and
 * the first ball leaves at 0.72. Ember and flame both sit on the mouth bone, so its size track
 * swells them together. The balls fan out in three directions, -5, 4 and 13, by the remainder of
 * `i`. They start 0.04 apart, so the ninth leaves at 1.04 and, living 0.6, is gone by 1.64, within
 * the 1.8 seconds of `attack`.
 */
const breath = [
  {
    ember: {
      alpha: [0.15, 0, 0.6, 1, 0.9, 0.9, 1.15, 0],
    },
    mouth: {
      size: [0.15, 0.2, 0.62, 0.8, 0.76, 1.3, 1.15, 0.8],
    },
  },
  {
    flame: {
      alpha: [0.68, 0, 0.7, 1, 1.05, 1, 1.15, 0],
      frame: [0.7, 0, 1.15, 5, 'linear'],
    },
  },
  inTurn(fire.names, 0.04, (ball, i) =>
    later(0.72, [
      burst([ball], {
        towards: 4 + ((i % 3) - 1) * 9,
        spread: 0,
        speed: 1700,
        weight: -120,
        calm: 0.28,
        life: 0.6,
        size: 1.5,
        seed: i,
      }),
      {
        [ball]: {
          frame: [0.05, 0, 0.6, 9, 'linear'],
        },
      },
    ]),
  ),
];

/**
 * The whole dragon hangs from `heart`, while fire, blast and coins hang from `stage`. At death the
 * heart shrinks to nothing and takes the dragon with it, yet the blast and the coins keep their
 * full size. Events repeat times from the moves and must shift with them: `roar` at 2.74 is the
 * 2.4 delay plus the 0.34 at which the jaw opens widest, and `award` at 2.4 is when the coins
 * burst. Death is not laid over `swim`, so it brings its own wave, which dies out by 1.3.
 */
const dragon = {
  light: '#FFF3B8',
  bones: {
    stage: {},
    heart: { parent: 'stage' },
    root: { parent: 'heart', at: [250, -20] },
    ...bonesOf(spine, tail, ...legs),
    head: { parent: 'root', at: [4, -6] },
    jaw: { parent: 'head', at: at(2, 6) },
    eye: { parent: 'head', at: at(9, -5.5) },
    mouth: { parent: 'head', at: at(34, 6) },
    ring1: { parent: 'mouth' },
    ring2: { parent: 'mouth' },
    ...bonesOf(...strands, fire, coins),
  },
  slots: {
    ...slots,
    flame: { bone: 'mouth', draw: flame, frames: 6, detail: 0.6, alpha: 0 },
    ember: { bone: 'mouth', draw: ember, detail: 0.4, alpha: 0 },
    ring1: { draw: ring('#FFE28C'), alpha: 0, detail: 0.5, additive: true },
    ring2: { draw: ring('#FFE28C'), alpha: 0, detail: 0.5, additive: true },
    ...fire.slots,
    blast: { bone: 'stage', draw: blast(150), frames: 10, detail: 0.5, alpha: 0 },
    ...coins.slots,
  },
  animations: {
    swim: { length: 2, times: 0, moves: alive },
    entrance: {
      length: 3.6,
      over: 'swim',
      events: { roar: 2.74 },
      moves: [
        swimAlong('root', spine.names, {
          way: [0, -24, 500, 16, 720, 0, 1520, -360, 1920, -360],
          length: LINK,
          travel: [-0.5, 0, 0, 330, 1.5, 1440, 2.1, 1860, 2.5, 1920],
          home: 1920,
          hold: [1.9, 1, 2.6, 0],
        }),
        later(2.4, roar),
      ],
    },
    attack: { length: 1.8, over: 'swim', events: { strike: 0.74 }, moves: [strike, breath] },
    hit: {
      length: 0.5,
      over: 'swim',
      moves: [
        hit('root', skin, [-34, -10]),
        course(spine.names, blow(12, 0.22, 0.12), 0.016),
        {
          jaw: {
            turn: [0, 0, 0.05, 18, 0.4, 0],
          },
          eye: {
            frame: [0, 0, 0.03, 3, 'hold', 0.34, 0, 'hold'],
          },
        },
      ],
    },
    // Three last blows, then it closes into a ring that spins into a point of light, and that bursts.
    death: {
      length: 3.6,
      events: { award: 2.4 },
      moves: [
        wave(spine.names, {
          reach: [0, 50, 0.6, 34, 1.3, 0],
          every: 2,
          along: 1.3,
        }),
        inTurn(
          [
            [-46, -10],
            [-30, 20],
            [-50, -24],
          ],
          0.2,
          (push) => hit('heart', skin, push, 7),
        ),
        swimAlong('root', spine.names, {
          way: [0, 0, 120, -36, 2400, -1340],
          travel: [0.4, 0, 1.2, 420, 2.4, 2250],
          home: 0,
          length: LINK,
        }),
        {
          jaw: {
            turn: [0, 0, 0.1, 30, 2, 20],
          },
          eye: {
            frame: [0, 0, 0.03, 3, 'hold'],
          },
        },
        {
          heart: {
            size: [1.2, 1, 2.4, 0.1, 'in', 2.44, 0],
          },
        },
        skin.map((slot) => ({
          [slot]: {
            flash: [1.5, 0, 2.4, 1],
          },
        })),
        {
          blast: {
            alpha: [2.34, 0, 2.36, 1, 3.2, 1, 3.3, 0],
            frame: [2.36, 0, 3.3, 9, 'linear'],
          },
        },
        later(2.4, burst(coins.names, { speed: 2300, weight: 1500, calm: 0.22, life: 1.15, flips: 1.6 })),
      ],
    },
  },
};

export const armatures = { dragon };
