// A rabbit drops in by plane, hangs himself on the lever and sets three reels going.
import { blow, burst, crowd, flashing, inTurn, later, ripple, sine } from '../../../tools/pack/armature/moves.mjs';
import { clamp } from '../../art/base/numbers.mjs';
import {
  aerofoil,
  arm,
  carrot,
  ear,
  FACES,
  face,
  foot,
  jacket,
  knob,
  post,
  propeller,
  puff,
  rod,
  scarf,
  whirl,
} from '../../art/games/digits.mjs';
import { coin, ring, star } from '../parts/lights.mjs';

/**
 * The order counts: paired gives index 0 the sign -1 and index 1 the mirrored set, and the names
 * end up in bone names such as footLeft.
 */
const SIDES = ['Left', 'Right'];
const LOOP = 1.6;
const [LAUGH, STRAIN] = [1, 2];

/** Where he waits: beside the reels, at the lever. */
const HOME = [448, 268];

// ── The rabbit ───────────────────────────────────────────────────────────────

const paired = (make) =>
  Object.assign({}, ...SIDES.map((side, i) => make(side, i ? { at: 1, scale: [-1, 1] } : { at: -1 })));
/**
 * Paired calls its maker once for each side and merges the results. Just the feet take the scale
 * it offers, so the right foot is the left one mirrored, while arms and ears merely stand and lean
 * the opposite way. Spin, hips and head have no slot of their own and serve to carry other bones,
 * which lets the somersault turn spin while hare is moved on its own path.
 */
const hare = {
  bones: {
    hare: { parent: 'stage', at: HOME, scale: 1.3 },
    // He turns over around his middle.
    spin: { parent: 'hare', at: [0, -74] },
    hips: { parent: 'spin', at: [0, 44] },
    ...paired((side, { at, scale }) => ({ [`foot${side}`]: { parent: 'hips', at: [at * 13, 25], scale } })),
    chest: { parent: 'hips' },
    scarf: { parent: 'chest', at: [-8, -52], turn: 8, scale: 0.8, loose: 0.5 },
    ...paired((side, { at }) => ({ [`arm${side}`]: { parent: 'chest', at: [at * 22, -44], turn: -at * 24 } })),
    head: { parent: 'chest', at: [0, -56] },
    ...paired((side, { at }) => ({ [`ear${side}`]: { parent: 'head', at: [at * 19, -76], turn: at * 9, loose: 0.5 } })),
    face: { parent: 'head', at: [0, -42] },
  },
  slots: {
    scarf: { draw: scarf },
    ...paired((side) => ({ [`foot${side}`]: { draw: foot } })),
    chest: { draw: jacket },
    ...paired((side) => ({ [`arm${side}`]: { draw: arm } })),
    ...paired((side) => ({ [`ear${side}`]: { draw: ear } })),
    face: { draw: face, frames: FACES },
  },
};
/**
 * Numbers at odd places are the values, so [0.4, 0, 0.56, 130] keeps its seconds and ends on -130.
 * The track must be plain pairs of second and value: a word such as 'in' among them would shift
 * the places, and the seconds after it would be negated.
 */
const mirrored = (track) =>
  typeof track === 'function'
    ? (time) => -track(time)
    : track.map((value, i) => (i % 2 && typeof value === 'number' ? -value : value));
/**
 * Both tracks are written as for the left arm, and the right one is mirrored here. Given one
 * track, the arms move as mirror images; given two with different shifts, as in waiting, they
 * swing out of step.
 */
const arms = (left, right = left) => ({ armLeft: { turn: left }, armRight: { turn: mirrored(right) } });
/**
 * Gathers loose arguments into one track of frame numbers. Both arrivals end it on 0, his plain
 * face for waiting, while the rescue leaves him on LAUGH.
 */
const mood = (...frames) => ({ face: { frame: frames } });

/** He rocks to the music and peers at the reels. */
const waiting = [
  { chest: { turn: sine(3, LOOP), high: (time) => 1 + sine(0.03, LOOP / 2)(time) } },
  { head: { turn: sine(5, LOOP, 0.12), y: sine(1.6, LOOP / 2) } },
  arms(sine(9, LOOP, 0.1), sine(9, LOOP, 0.6)),
  { earLeft: { turn: [0, 0, 0.9, 0, 1, -22, 1.16, 4, 1.3, 0] } },
];

// ── His plane and the lever ──────────────────────────────────────────────────

const puffs = crowd('puff', 9, { parent: 'stage', draw: puff, detail: 0.7 });
/**
 * Stamped throws these from a point given in stage coordinates, which is why their parent is the
 * stage and not the lever.
 */
const stars = crowd('star', 14, { parent: 'stage', draw: star('#FFD24A'), detail: 0.5 });
/**
 * They start at the same point and speed as the stars, but with a narrower spread and a weight of
 * 2600 against 900.
 */
const coins = crowd('coin', 10, { parent: 'stage', draw: coin, detail: 0.8 });
/**
 * In stage coordinates. Post, rod, ring, both bursts and PERCH take their x from here, so the
 * lever moves as a whole sideways; post and rod take their height from HOME instead.
 */
const KNOB = [558, 52];
/** How far the lever goes. */
const DEEP = 150;
/** From where he waits to the top of the lever. */
const PERCH = [KNOB[0] - HOME[0], KNOB[1] - 28 - HOME[1]];

/** Where the plane is: [second, x, y, lean], … */
const flight = (points) => {
  // Picks one column and puts the second before each value: axis 1 of arrival gives [0, -860,
  // 0.34, -330, …].
  const track = (axis) => points.flatMap((point) => [point[0], point[axis]]);
  return { plane: { x: track(1), y: track(2), turn: track(3) } };
};
/** The same for who sits in it. */
const seated = (points, axis) => points.flatMap((point) => [point[0], point[axis] - HOME[axis - 1] + (axis > 1 && 14)]);
/** It leaves small clouds wherever it was. */
const smoke = (points) => {
  // Takes the first and last point as start and end, so the points must stand in order of time.
  const [from, until] = [points[0][0], points.at(-1)[0]];
  // Reads one column of the flight at a given second, on a straight line between the two points
  // around it.
  const place = (time, axis) => {
    // At the very first second the index found is 0, which has no point before it, so 1 is taken
    // instead. A second after the last point would find -1 and fail below; the loop further down
    // stays short of that.
    const next = points.findIndex(([at]) => at >= time) || 1;
    // For arrival at 0.5 these are the points at 0.34 and 0.62.
    const [before, after] = [points[next - 1], points[next]];
    // In that example x is -330 + 390 * 0.16 / 0.28, about -107. The first two points need
    // different seconds, or the first cloud would divide 0 by 0.
    return before[axis] + ((after[axis] - before[axis]) * (time - before[0])) / (after[0] - before[0]);
  };
  // The step between clouds is the same share of the flight that is used for their places below,
  // so start and place stay matched. The extra 0.06 lets the plane get ahead of its cloud.
  return inTurn(puffs.names, (until - from) / puffs.names.length, (name, i) => {
    // With nine clouds the rescue, from 0.1 to 1, gives 0.1, 0.2 and so on up to 0.9, never the
    // end itself.
    const time = from + ((until - from) * i) / puffs.names.length;
    // The flights go from left to right, so 130 less puts the cloud behind the plane. It keeps
    // this x and drifts down by 16.
    const [x, y] = [place(time, 1) - 130, place(time, 2)];
    return later(from + 0.06, {
      [name]: {
        x,
        y: [0, y, 0.5, y + 16],
        size: [0, 0.4, 0.14, 1.5, 0.5, 0.3],
        alpha: [0, 0, 0.02, 0.9, 0.36, 0.8, 0.5, 0],
      },
    });
  });
};
/**
 * The cosine runs through zero to -1 and back nearly ten times a second, so the propeller seems to
 * turn by flattening and flipping over. Used wherever the plane flies.
 */
const engine = {
  propeller: { high: (time) => Math.cos(time * 61) },
  whirl: { alpha: (t) => 0.75 + sine(0.25, 0.1)(t) },
};
/**
 * Far beyond the left edge of the box at -640, so the plane is out of sight while he waits.
 */
const parked = { plane: { x: -2400 } };

/** The lever is stamped down, the stage answers, and then it throws him off. */
const stamped = [
  {
    knob: { y: [-0.04, 0, 0, DEEP, 'in', 0.1, DEEP - 4, 0.2, -12, 'out', 0.3, 0] },
    rod: { high: [-0.04, 1, 0, 0.06, 'in', 0.1, 0.08, 0.2, 1.08, 'out', 0.3, 1] },
    post: { high: [0, 1, 0.04, 0.9, 0.16, 1.04, 0.28, 1] },
    stage: { y: blow(10, 0.12, 0.1) },
    ring: { x: KNOB[0], y: HOME[1] - 30 },
  },
  ripple('ring', 1.7, 0.45),
  flashing(['post', 'knob'], 0.9, 0.24),
  burst(stars.names, {
    from: [KNOB[0], 190],
    spread: 250,
    speed: 1700,
    weight: 900,
    calm: 0.2,
    life: 0.42,
    size: 0.7,
  }),
  burst(coins.names, {
    from: [KNOB[0], 190],
    spread: 130,
    speed: 1700,
    weight: 2600,
    life: 0.42,
    flips: 2,
    size: 0.9,
  }),
];
/** How he is thrown off: keys from the blow on. */
const thrown = {
  // He stays over the lever for 0.1 after the blow and is home at 0.36. For a blow at 2.2 this
  // gives [2.3, 110, 2.56, 0].
  x: (at) => [at + 0.1, PERCH[0], at + 0.36, 0],
  // PERCH[1] is -244, so he stands at -94 at the blow, the moment the knob reaches DEEP. These
  // keys are spread behind an animation's own, whose last second must lie before the blow.
  y: (at) => [at, PERCH[1] + DEEP, 'in', at + 0.1, PERCH[1] + DEEP, at + 0.22, -210, 'out', at + 0.36, 0, 'in'],
};

/**
 * He leaves his seat at the point at 0.8. That second is repeated in his tracks, his somersault
 * and his arms, so they have to change together.
 */
const arrival = [
  [0, -860, -190, 10],
  [0.34, -330, 10, 4],
  [0.62, 60, -70, -22],
  [0.8, 260, -150, -16],
  [1.3, 1040, -330, -28],
];
/**
 * His tracks repeat the last two points by hand, with y 14 lower for the seat: 110 here is 124
 * there, and -270 is -256. Move both together.
 */
const rescue = [
  [0.1, -860, 60, 6],
  [0.54, 330, 130, 2],
  [0.64, 450, 110, -4],
  [1, 1040, -270, -34],
];
/**
 * He jumps out at 0.4, which until and his somersault repeat, and the plane flies on without him.
 */
const visit = [
  [0, -860, -260, 16],
  [0.4, 250, -160, 4],
  [0.56, 450, -190, -8],
  [1, 1100, -400, -28],
];
/** Once around. */
const turned = (time, from, long) => 360 * clamp((time - from) / long);
/**
 * The point at the given second is kept too, so his path in the seat ends exactly where the leap
 * begins. For arrival and 0.8, four points remain and seated puts him at x 260 - 448 = -188 and y
 * -150 - 268 + 14 = -404. For x the condition in seated is false, which adds 0.
 */
const until = (points, time) => points.filter(([at]) => at <= time);

/**
 * Both arrivals run thrown and stamped from one moment, 2.2 or 0.9, which is also when murvartbjl
 * is sent; shift these together. Thrown ends at 0, 0, which is HOME, so idle can take over there.
 * The rescue instead ends with him beyond the right edge, and its event at 1 bears the name of the
 * animation that brings him back.
 */
const luckydb_qtxscx = {
  light: '#FFFBE0',
  box: [-640, -330, 640, 330],
  bones: {
    stage: {},
    post: { parent: 'stage', at: [KNOB[0], HOME[1] + 4], scale: 1.25 },
    rod: { parent: 'stage', at: [KNOB[0], HOME[1] - 56], scale: [1.25, 1.02] },
    knob: { parent: 'stage', at: KNOB, scale: 1.25 },
    plane: { parent: 'stage', scale: 1.16 },
    propeller: { parent: 'plane', at: [128, 2] },
    ring: { parent: 'stage' },
    ...hare.bones,
    ...puffs.bones,
    ...stars.bones,
    ...coins.bones,
  },
  slots: {
    ...puffs.slots,
    rod: { draw: rod },
    post: { draw: post },
    knob: { draw: knob },
    ...hare.slots,
    carrot: { bone: 'plane', draw: carrot },
    aerofoil: { bone: 'plane', draw: aerofoil },
    propeller: { draw: propeller },
    whirl: { bone: 'propeller', draw: whirl, detail: 0.6 },
    ring: { draw: ring('#FFE27A', 0.5), detail: 0.4, alpha: 0, additive: true },
    ...coins.slots,
    ...stars.slots,
  },
  animations: {
    idle: { length: LOOP, times: 0, moves: [waiting, parked] },
    // He turns a somersault out of his seat, totters on the lever, gathers himself, leaps, and stamps it down.
    murvarttz_cx: {
      length: 2.6,
      events: { '245_game_start': 0.1, '245_game_xuli1': 1.4, murvartbjl: 2.2 },
      moves: [
        engine,
        flight(arrival),
        smoke(arrival),
        {
          hare: {
            x: [...seated(until(arrival, 0.8), 1), 1.2, PERCH[0], 2.2, PERCH[0], ...thrown.x(2.2)],
            y: [
              ...seated(until(arrival, 0.8), 2),
              0.96,
              -470,
              'out',
              1.2,
              PERCH[1],
              'in',
              1.28,
              PERCH[1] + 14,
              1.36,
              PERCH[1],
              1.76,
              PERCH[1] + 8,
              1.84,
              PERCH[1],
              2.06,
              PERCH[1] - 120,
              'out',
              2.18,
              PERCH[1],
              'in',
              ...thrown.y(2.2),
            ],
            // The last factor falls from 1 to 0 over the 0.56 seconds, so the totter dies out
            // without a jerk. At 1.48 half the swing is left, 5.5 degrees at most.
            turn: (time) =>
              time > 1.2 && time < 1.76 ? 11 * Math.sin((time - 1.2) * 17) * (1 - (time - 1.2) / 0.56) : 0,
            high: [
              1.18, 1, 1.26, 0.86, 1.38, 1.04, 1.46, 1, 1.74, 0.72, 1.84, 1.2, 2.04, 1, 2.16, 1.14, 2.22, 0.7, 2.34,
              1.1, 2.5, 1,
            ],
            wide: [
              1.18, 1, 1.26, 1.12, 1.38, 0.97, 1.46, 1, 1.74, 1.2, 1.84, 0.88, 2.04, 1, 2.16, 0.92, 2.22, 1.26, 2.34,
              0.95, 2.5, 1,
            ],
          },
          spin: { turn: (time) => turned(time, 0.8, 0.38) - turned(time, 2.3, 0.26) },
          knob: { y: [1.2, 0, 1.28, 14, 1.36, 0, 1.76, 8, 1.84, 0] },
        },
        // He rows for his balance, then swings his arms back for the leap.
        arms([0.8, 0, 0.95, 90, 1.62, 90, 1.74, 6, 1.86, 140, 2.44, 140, 2.58, 0]),
        SIDES.map((side, i) => ({
          [`arm${side}`]: {
            // Half a turn of phase gives the right arm the opposite sign, so the two beat up and
            // down together around the outstretched pose. The window holds almost exactly two
            // strokes (0.42 * 30 is about 4π), so they end close to 0.
            turn: (time) => (time > 1.2 && time < 1.62 ? 40 * Math.sin((time - 1.2) * 30 + i * Math.PI) : 0),
          },
          [`foot${side}`]: { y: [0.8, 0, 0.96, -16, 1.18, 0, 1.86, 0, 2.02, -14, 2.16, 0] },
        })),
        mood(0, LAUGH, 'hold', 1.22, STRAIN, 'hold', 2.2, LAUGH, 'hold', 2.56, 0, 'hold'),
        later(2.2, stamped),
      ],
    },
    // The plane comes back for him.
    murvarttz_zc: {
      length: 1.2,
      events: { '245_game_continue': 0.1, murvartxfj_zc: 1 },
      moves: [
        engine,
        flight(rescue),
        smoke(rescue),
        {
          hare: {
            x: [0.34, 0, 0.64, 450 - HOME[0], 1, 1040 - HOME[0]],
            y: [0.28, 0, 0.48, -250, 'out', 0.64, 124 - HOME[1], 'in', 1, -256 - HOME[1]],
            turn: [0.62, 0, 1, -26],
            high: [0, 1, 0.24, 0.74, 0.34, 1.18, 0.56, 1, 0.68, 0.84, 0.8, 1],
            wide: [0, 1, 0.24, 1.18, 0.34, 0.9, 0.56, 1, 0.68, 1.12, 0.8, 1],
          },
          spin: { turn: (time) => turned(time, 0.32, 0.28) },
        },
        arms([0, 0, 0.24, -20, 0.36, 140, 0.6, 120, 0.76, 60]),
        mood(0, LAUGH, 'hold', 1.2, LAUGH),
      ],
    },
    // He leaps off in full flight, right onto the lever.
    murvartxfj_zc: {
      length: 1.3,
      events: { '245_game_xuli1': 0.3, murvartbjl: 0.9 },
      moves: [
        engine,
        flight(visit),
        smoke(visit),
        {
          hare: {
            x: [...seated(until(visit, 0.4), 1), 0.64, PERCH[0] - 10, 0.9, PERCH[0], ...thrown.x(0.9)],
            y: [...seated(until(visit, 0.4), 2), 0.64, -540, 'out', 0.87, PERCH[1], 'in', ...thrown.y(0.9)],
            high: [0.7, 1, 0.86, 1.16, 0.92, 0.7, 1.04, 1.1, 1.2, 1],
            wide: [0.7, 1, 0.86, 0.9, 0.92, 1.26, 1.04, 0.95, 1.2, 1],
          },
          spin: { turn: (time) => turned(time, 0.4, 0.42) - turned(time, 1, 0.26) },
        },
        arms([0.4, 0, 0.56, 130, 0.9, 140, 1.1, 100, 1.28, 0]),
        mood(0, LAUGH, 'hold', 1.28, 0, 'hold'),
        later(0.9, stamped),
      ],
    },
  },
};

export const armatures = { luckydb_qtxscx };
