// The white hound: it gallops, leaps and bites.
import { chain, later, sine, twinkle, wave } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { hound } from '../../art/games/hunters.mjs';
import { shadow } from '../../art/games/night.mjs';
import { star } from '../parts/lights.mjs';

const TAU = Math.PI * 2;

/**
 * Four bones run from the shoulder at x 46 back towards the tail, 34 apart. Both ends carry limbs:
 * spine1 holds the neck and front legs, spine4 the hind legs and the tail, so bending the spine
 * moves everything hung on it.
 */
const spine = chain('spine', 4, { parent: 'body', at: [46, 0], step: [-34, 0] });
const tail = chain('tail', 3, { parent: 'spine4', at: [-18, -12], turn: 20, step: [-22, 0] });
const px = (parts) => drawn(parts, 1);
/**
 * Two shank drawings serve four legs: the near one goes to nearHind and nearFront, the far one to
 * the other two.
 */
const SHANKS = { near: px(hound.lower(true)), far: px(hound.lower(false)) };
/**
 * Parent bone and offset of each upper leg. The order counts, because murvartts delays the odd
 * places by 0.02, and those are the near legs. The names count too: legSlots and springing read
 * near, Hind and Front out of them.
 */
const LEGS = {
  farHind: ['spine4', -4, 6],
  nearHind: ['spine4', 2, 8],
  farFront: ['spine1', -4, 8],
  nearFront: ['spine1', -14, 10],
};
/**
 * One entry becomes two bones: nearHind sits at [2, 8] on spine4, and nearHindShank at [0, 33] on
 * nearHind, so a turn of the upper leg carries the shank along.
 */
const legBones = Object.fromEntries(
  Object.entries(LEGS).flatMap(([name, [parent, x, y]]) => [
    [name, { parent, at: [x, y] }],
    [`${name}Shank`, { parent: name, at: [0, 33] }],
  ]),
);
/**
 * The shank is listed before its upper leg, and spreading the result into the slots keeps that
 * order.
 */
const legSlots = (name) => {
  const [near, hind] = [name.startsWith('near'), name.endsWith('Hind')];
  return {
    [`${name}Shank`]: { draw: near ? SHANKS.near : SHANKS.far },
    [name]: { draw: px(hound.upper(near, hind)) },
  };
};
/**
 * The mirror must be set before the parts are drawn, since a canvas transform affects only what is
 * drawn after it.
 */
const flipped = (parts) => (ctx) => {
  ctx.scale(-1, 1);
  px(parts)(ctx);
};
/**
 * The run clip lasts exactly one GALLOP and its waves share that period, so the last pose meets
 * the first.
 */
const GALLOP = 0.5;
/**
 * `late` is a share of the cycle and not a time: 0.03 holds a leg back by 0.015.
 */
const cycle = (late) => (time) => TAU * (time / GALLOP - late);
/** Each leg reaches out, pushes back straight and comes forward folded: `side` is 1 in front, -1 behind. */
const leap = (name, side, late) => {
  const at = cycle(late);
  // The shank bends between 4 and 108. The cube keeps it nearly straight for much of the cycle:
  // halfway up the sine it is 4 + 104 / 8 = 17. The 0.6 shifts the fold so that it peaks while the
  // leg swings forward.
  return {
    [name]: { turn: (time) => side * -56 * Math.cos(at(time)) },
    [`${name}Shank`]: { turn: (time) => 4 + 104 * ((1 - side * Math.sin(at(time) + side * 0.6)) / 2) ** 3 },
  };
};
/** Stretched out at 0, gathered half a cycle later. */
const gallop = [
  leap('nearFront', 1, 0.03),
  leap('farFront', 1, -0.08),
  leap('nearHind', -1, 0.02),
  leap('farHind', -1, -0.09),
  spine.names.map((bone, i) => ({ [bone]: { turn: (time) => (i ? -1 : 1.5) * sine(8, GALLOP, -0.25)(time) } })),
  wave(tail.names, { reach: 16, every: GALLOP, along: 0.5 }),
  {
    body: { y: (time) => -10 - sine(11, GALLOP, -0.2)(time), turn: sine(3, GALLOP, 0.1) },
    neck: { turn: (time) => 8 + sine(9, GALLOP, 0.3)(time) },
    head: { turn: sine(-8, GALLOP, 0.35) },
    jaw: { turn: (time) => 9 + sine(5, GALLOP, 0.1)(time) },
    nearEar: { turn: (time) => -22 + sine(16, GALLOP, 0.5)(time) },
    farEar: { turn: (time) => -22 + sine(16, GALLOP, 0.42)(time) },
  },
];
/**
 * The moment the jaws close and `hit` fires. It stands inside many key lists, so keep it between
 * 0.54 (the jaw's widest) and 0.66, or times and gestures fall out of order.
 */
const BITE = 0.6;
/**
 * Flat lists of time and value in pairs. Front and hind legs turn in opposite directions, so they
 * gather under the body at 0.24 and stretch apart around 0.4.
 */
const SPRING = {
  front: [0, 0, 0.24, 26, 0.4, -66, BITE, -40, 0.7, 10, 0.98, 0],
  hind: [0, 0, 0.24, -34, 0.38, 62, BITE, 40, 0.7, -16, 0.98, 0],
};
/**
 * A leg's keys end at 0.98, so the near legs, 0.02 late, finish exactly at the clip's length of 1.
 */
const springing = (name, late) =>
  later(late, {
    [name]: { turn: SPRING[name.endsWith('Front') ? 'front' : 'hind'] },
    [`${name}Shank`]: { turn: [0, 0, 0.24, 46, 0.4, 12, BITE, 30, 0.7, 16, 0.98, 0] },
  });
/**
 * The shadow hangs on the stage and does not follow the body's leap. It repeats the body's x keys
 * instead, so a change to one list belongs in the other as well.
 */
const luckydb_erxtq = {
  bones: {
    stage: {},
    shadow: { parent: 'stage', at: [-8, 0], scale: [1.5, 1] },
    body: { parent: 'stage', at: [0, -86] },
    ...spine.bones,
    ...tail.bones,
    ...legBones,
    neck: { parent: 'spine1', at: [10, -8] },
    head: { parent: 'neck', at: [14, -34], scale: 1.16 },
    jaw: { parent: 'head', at: [0, 8] },
    farEar: { parent: 'head', at: [-8, -32] },
    nearEar: { parent: 'head', at: [-20, -28] },
    snap: { parent: 'head', at: [40, 6] },
  },
  slots: {
    shadow: { draw: shadow, detail: 0.5 },
    farEar: { draw: px(hound.ear(false)) },
    ...legSlots('farHind'),
    ...legSlots('farFront'),
    tail: { along: tail.names, draw: flipped(hound.tail) },
    neck: { draw: px(hound.neck) },
    trunk: { bone: 'spine1', along: spine.names, draw: px(hound.trunk) },
    ...legSlots('nearHind'),
    ...legSlots('nearFront'),
    collar: { bone: 'neck', draw: px(hound.collar) },
    jaw: { draw: px(hound.jaw) },
    skull: { bone: 'head', draw: px(hound.skull) },
    nearEar: { draw: px(hound.ear(true)) },
    snap: { draw: star('#FFFFFF'), alpha: 0, additive: true },
  },
  animations: {
    run: { length: GALLOP, times: 0, moves: gallop },
    // Low on its haunches, through the air, and its jaws snap shut.
    murvartts: {
      length: 1,
      events: { hit: BITE },
      moves: [
        Object.keys(LEGS).map((name, i) => springing(name, (i % 2) * 0.02)),
        {
          body: {
            x: [0, 0, 0.24, -26, BITE, 92, 0.72, 96, 0.98, 0],
            y: [0, 0, 0.24, 24, 0.44, -62, BITE, -44, 0.72, 8, 0.86, -10, 0.98, 0],
            turn: [0, 0, 0.24, 9, 0.36, -20, BITE, 10, 0.74, 3, 0.98, 0],
          },
          neck: { turn: [0, 0, 0.24, 16, 0.44, -16, BITE, 16, 0.98, 0], x: [0.44, 0, BITE, 10, 0.8, 0] },
          head: {
            // A shake of the prey that starts from zero at BITE. At 0.84 the angle is 0.24 * 52 =
            // 12.48, just short of two full swings (12.57), so the head is almost level when the
            // shake is cut off.
            turn: (time) => (time > BITE && time < 0.84 ? 11 * Math.sin((time - BITE) * 52) : 0),
            size: [0.3, 1, 0.5, 1.16, BITE, 1.1, 0.9, 1],
          },
          jaw: { turn: [0, 4, 0.24, 6, 0.46, 42, 0.54, 44, BITE, 0, 'in'] },
          nearEar: { turn: [0, 0, 0.24, 10, 0.44, -40, BITE, -30, 0.7, 14, 0.98, 0] },
          farEar: { turn: [0, 0, 0.24, 10, 0.46, -40, BITE, -30, 0.72, 14, 0.98, 0] },
        },
        spine.names.map((bone, i) => ({
          [bone]: { turn: [0, 0, 0.24, i ? -7 : 10, 0.42, i ? 5 : -8, BITE, i ? -4 : 6, 0.8, 0] },
        })),
        tail.names.map((bone) => ({ [bone]: { turn: [0, 0, 0.24, 12, 0.44, -14, 0.66, 16, 0.84, -8, 0.98, 0] } })),
        { shadow: { x: [0, 0, 0.24, -26, BITE, 92, 0.72, 96, 0.98, 0], size: [0.24, 1, 0.44, 0.8, 0.72, 1] } },
        later(BITE, twinkle('snap', { size: 1.5, time: 0.28 })),
      ],
    },
  },
};

export const armatures = { luckydb_erxtq };
