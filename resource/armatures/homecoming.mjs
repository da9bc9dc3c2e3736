// An old friend sets off again: the turtle has grown wings, and the clouds fly past.
import { burst, crowd, flashing, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { tones } from '../art/base/palette.mjs';
import { fillShape, pen } from '../art/base/solid.mjs';
import { wing } from '../art/guns/gold.mjs';
import { icon } from '../art/icons/icons.mjs';
import { cloud } from '../art/looks/motifs.mjs';
import { ring, star } from './parts/lights.mjs';
import { actor, shining } from './parts/scenes.mjs';

/**
 * The sways and the passing clouds take either the whole of this time or half of it, so idle ends
 * as it began. A period that doesn't divide it would show a jump at each repeat.
 */
const LOOP = 2;
/**
 * Brings both slots and moves for the light; the armature has to supply the beams bone, which span
 * also scales up from nothing.
 */
const light = shining('#9FE4FF', 130, LOOP);
const turtle = actor('turtle', 'turtle', 170, { every: LOOP / 2 });
/**
 * Their slots are placed one by one below: two are listed ahead of the turtle and two after it.
 */
const banks = crowd('bank', 4, { parent: 'stage', draw: (ctx) => cloud(ctx, tones.pearl, 1.3) });
const gusts = crowd('gust', 5, {
  parent: 'stage',
  // A streak 80 long with pointed ends. It is only about 4 high, because a quadratic curve goes
  // just halfway to its control point.
  draw: (ctx) => fillShape(ctx, pen('M-40 0Q0 -4 40 0Q0 4 -40 0Z'), fade('#FFFFFF', 0.85)),
});
/**
 * Hung from the friend, so the burst in span goes with it as it shoots past its place. Idle uses
 * only the first three, one for each entry of its position lists.
 */
const sparks = crowd('spark', 12, { parent: 'friend', draw: star('#FFE9A0') });
/** From the right edge to the left, for ever. */
const passing = (names, y, every) =>
  names.map((each, i) => {
    // The share of the way covered, from 0 up to but not including 1. Names are spaced evenly, and
    // the second remainder keeps the result in range for negative times too. With four banks and a
    // period of 2, the second one at time 1 is at 0.5 + 0.25 = 0.75.
    const part = (time) => (((time / every + i / names.length) % 1) + 1) % 1;
    return {
      [each]: {
        // At 0.75 this gives 150 - 225 = -75. Both ends lie 20 units outside the box.
        x: (time) => 150 - 300 * part(time),
        y: y[i % y.length],
        // Zero at the right edge and near zero at the left, so the jump back is not seen. Full
        // alpha is reached after about 8 percent of the way.
        alpha: (time) => Math.min(1, 4 * Math.sin(Math.PI * part(time))),
        size: 0.7 + ((i * 3) % 4) * 0.14,
      },
    };
  });

/**
 * In span all tracks of the friend end at its resting pose, with offsets and turn at 0 and size 1,
 * which lets idle go on without a jump. The wings stay almost shut until 0.52 seconds; the flash,
 * ring and sparks at 0.58 fall within their sudden growth. Both wings and the pack are children of
 * the friend, so they inherit its run, while their loose values belong to them alone.
 */
const hghd_fly = {
  light: '#FFFDF0',
  box: [-130, -115, 130, 115],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    ...banks.bones,
    ...gusts.bones,
    friend: { parent: 'stage', at: [0, 10] },
    farWing: { parent: 'friend', at: [6, -24], turn: 12, scale: [-0.7, 0.8], loose: 0.1 },
    turtle: { parent: 'friend' },
    pack: { parent: 'friend', at: [-22, -44], turn: -6, loose: 0.12 },
    nearWing: { parent: 'friend', at: [-2, -14], scale: [-0.9, 1], loose: 0.1 },
    ring: { parent: 'friend' },
    ...sparks.bones,
  },
  slots: {
    ...light.slots,
    bank1: banks.slots.bank1,
    bank2: banks.slots.bank2,
    ...gusts.slots,
    farWing: { draw: wing },
    turtle: turtle.slot,
    pack: { draw: (ctx) => icon(ctx, '背包', 0, 0, 62) },
    nearWing: { draw: wing },
    bank3: banks.slots.bank3,
    bank4: banks.slots.bank4,
    ring: { draw: ring('#FFFFFF'), detail: 0.5, alpha: 0 },
    ...sparks.slots,
  },
  animations: {
    idle: {
      length: LOOP,
      times: 0,
      moves: [
        light.moves,
        turtle.swims,
        passing(banks.names, [-70, 66, 88, 74], LOOP),
        passing(gusts.names, [-92, -30, 30, 58, -62], LOOP / 2),
        { friend: { y: sine(8, LOOP), turn: sine(3, LOOP, 0.2) }, pack: { y: sine(3, LOOP / 2) } },
        ['farWing', 'nearWing'].map((each, i) => ({
          [each]: { turn: sine(20, LOOP / 2, i * 0.04), high: (time) => 1 + sine(0.14, LOOP / 2, 0.2)(time) },
        })),
        inTurn(sparks.names.slice(0, 3), 0.6, (each, i) => [
          later(0.1, twinkle(each, { size: 0.5 })),
          { [each]: { x: [-70, 40, -20][i], y: [-60, -40, 40][i] } },
        ]),
      ],
    },
    // It runs up small and heavy, its wings burst open, and it shoots past its place and back.
    span: {
      length: 1.7,
      over: 'idle',
      moves: [
        { beams: { size: [0, 0, 0.5, 0.2, 0.8, 1.3, 'out', 1.1, 1] } },
        {
          friend: {
            x: [0, -190, 0.4, -70, 0.56, -84, 0.84, 34, 'out', 1.2, 0],
            y: [0, 84, 0.4, 66, 0.56, 80, 0.84, -36, 'out', 1.2, 0],
            turn: [0, 0, 0.4, 4, 0.56, 10, 0.84, -20, 1.2, 0],
            size: [0, 0.4, 0.4, 0.7, 0.84, 1.14, 1.2, 1],
          },
        },
        ['farWing', 'nearWing'].map((each) => ({
          [each]: { size: [0, 0, 0.52, 0.05, 0.72, 1.3, 'out', 0.95, 1], turn: [0.5, 40, 0.7, -26, 1, 0] },
        })),
        later(0.58, [
          flashing(['farWing', 'nearWing'], 1, 0.4),
          ripple('ring', 0.75, 0.5),
          burst(sparks.names, { speed: 900, weight: 200, calm: 0.2, life: 0.7, size: 0.6 }),
        ]),
      ],
    },
  },
};

export const armatures = { hghd_fly };
