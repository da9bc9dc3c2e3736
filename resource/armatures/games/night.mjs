// Mountains under a large moon: still, or rushing past those who run.
import { sine } from '../../../tools/pack/armature/moves.mjs';
import {
  cloud,
  FAR,
  farRange,
  HIGH,
  midRange,
  moon,
  moonlight,
  NEAR,
  pines,
  reeds,
  ridge,
  sky,
  streak,
  WIDE,
} from '../../art/games/night.mjs';
import { star } from '../parts/lights.mjs';

/**
 * Both the length of the rushing loop and the divisor of the paths in it, so a change here keeps
 * them closing together.
 */
const RUSH = 2.4;
/** Bones for the copies of a range, side by side: as many as its passing needs. */
const LAYERS = {
  far: { draw: farRange, wide: FAR, at: 150, box: [-350, 4], passed: 1, detail: 0.45 },
  mid: { draw: midRange, wide: NEAR, at: 196, box: [-360, 4], passed: 1, detail: 0.45 },
  pines: { draw: pines, wide: NEAR, at: 172, box: [-318, 24], passed: 2, detail: 0.6 },
  ridge: { draw: ridge, wide: NEAR, at: 172, box: [-14, 190], passed: 2, detail: 0.5 },
  reeds: { draw: reeds, wide: NEAR, at: 362, box: [-122, 4], passed: 3, detail: 0.4 },
};
/**
 * The copies that fill the picture, plus as many as slide out of it on the left: a layer half as
 * wide as the picture with `passed` 2 gets 2 + 2 = 4. `passed` has to be whole, because the rush
 * shifts the layer by that many widths and the restart must find a copy wherever one stood.
 */
const copies = Object.entries(LAYERS).flatMap(([name, layer]) =>
  Array.from({ length: Math.ceil(WIDE / layer.wide) + layer.passed }, (_, i) => ({
    name: `${name}${i}`,
    layer,
    parent: name,
    i,
  })),
);
const clouds = ['cloud1', 'cloud2', 'cloud3', 'cloud4', 'cloud5'];
const twinkles = Array.from({ length: 9 }, (_, i) => `twinkle${i + 1}`);
const spark = star('#C8D4FF');
const streaks = Array.from({ length: 7 }, (_, i) => `streak${i + 1}`);
/** Each cloud takes the next one's place in a loop. */
const drifting = (length) =>
  clouds.map((each, i) => {
    // Place in the row, from i to i + 1 within a loop. Position, height and size depend on it
    // alone, so a cloud ends as the next one begins.
    const way = (time) => i + time / length;
    return {
      [each]: {
        // cloud1 goes from 1110 to 666, where cloud2 started. cloud5 ends at -1110 and jumps back
        // to -666, so both outer places must lie out of sight.
        x: (time) => 1110 - way(time) * 444,
        y: (time) => -190 + 70 * Math.sin(way(time) * 2.51),
        size: (time) => 0.8 + 0.3 * Math.sin(way(time) * 1.257),
      },
    };
  });

/**
 * Copies hang on their layer's bone, so one track on a layer moves its whole row. A copy's box
 * reaches 2 past its width on both sides, which makes neighbours overlap.
 */
const luckydb_erbj = {
  box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2],
  bones: {
    stage: {},
    moon: { parent: 'stage', at: [-330, -176] },
    ...Object.fromEntries(
      twinkles.map((name, i) => [
        name,
        { parent: 'stage', at: [((i * 0.618) % 1) * 1300 - 560, -330 + ((i * 0.414) % 1) * 200] },
      ]),
    ),
    ...Object.fromEntries([...clouds, ...streaks].map((name) => [name, { parent: 'stage' }])),
    ...Object.fromEntries(
      Object.entries(LAYERS).map(([name, { at }]) => [name, { parent: 'stage', at: [-WIDE / 2, at] }]),
    ),
    ...Object.fromEntries(copies.map(({ name, parent, layer, i }) => [name, { parent, at: [i * layer.wide, 0] }])),
  },
  slots: {
    sky: { bone: 'stage', draw: sky, detail: 0.2, box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2] },
    ...Object.fromEntries(twinkles.map((name) => [name, { draw: spark, detail: 0.5 }])),
    moonlight: { bone: 'moon', draw: moonlight, detail: 0.2 },
    moon: { draw: moon, detail: 0.8 },
    ...Object.fromEntries(clouds.map((name) => [name, { draw: cloud, detail: 0.5 }])),
    ...Object.fromEntries(
      copies.map(({ name, layer: { draw, wide, box, detail } }) => [
        name,
        { draw, detail, box: [-2, box[0], wide + 2, box[1]] },
      ]),
    ),
    ...Object.fromEntries(streaks.map((name) => [name, { draw: streak, alpha: 0, detail: 0.5, additive: true }])),
  },
  animations: {
    murvartbj_loop: {
      length: 6,
      times: 0,
      moves: [
        drifting(6),
        twinkles.map((each, i) => ({
          [each]: { size: (time) => 0.24 + (i % 3) * 0.07 + sine(0.1, i % 2 ? 2 : 3, i * 0.3)(time), turn: 20 * i },
        })),
        { reeds: { y: sine(4, 3) }, moonlight: { alpha: (time) => 0.92 + sine(0.08, 3)(time) } },
      ],
    },
    murvartcj_loop: {
      length: RUSH,
      times: 0,
      moves: [
        drifting(RUSH),
        twinkles.map((each, i) => ({ [each]: { size: 0.24 + (i % 3) * 0.07, turn: 20 * i } })),
        Object.entries(LAYERS).map(([name, { wide, passed }]) => ({
          [name]: { x: (time) => (-passed * wide * time) / RUSH },
        })),
        streaks.map((each, i) => {
          // Four flights in a loop, a whole number so that the loop closes; 0.618 staggers the
          // streaks. Scaled to 1.9, the flight is the part below 1, about 0.32 of each 0.6
          // seconds, and the rest is a pause.
          const part = (time) => (((time / RUSH) * 4 + i * 0.618) % 1) * 1.9;
          return {
            [each]: {
              x: (time) => 1150 - 2300 * Math.min(1, part(time)),
              y: -250 + ((i * 0.382) % 1) * 520,
              // Nothing at both ends of the flight and 0.7 in its middle; the zero during the
              // pause hides the jump back to the right.
              alpha: (time) => (part(time) < 1 ? 0.7 * Math.sin(part(time) * Math.PI) : 0),
              wide: 0.8 + (i % 3) * 0.3,
            },
          };
        }),
      ],
    },
  },
};

export const armatures = { luckydb_erbj };
