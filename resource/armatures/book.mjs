// Light on the cards of the collection book: it runs round their frames, and breaks out when a fish gets a star.
import { burst, crowd, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, fillShape, placed, rays, slab, solid, star as starShape, vertical } from '../art/base/solid.mjs';
import { ring, star } from './parts/lights.mjs';

/**
 * Slot settings shared by the light effects. They start unseen, so an animation has to raise their
 * alpha. It is spread first in each slot, so a detail given after it wins, as with the beams and
 * the halo.
 */
const light = { alpha: 0, additive: true, detail: 0.5 };
const [HALF_WIDTH, HALF_HEIGHT] = [92, 146];

/** Where the frame of a card runs, from 0 to 1 all the way round. */
const onFrame = (part) => {
  const [w, h] = [HALF_WIDTH * 2, HALF_HEIGHT * 2];
  // Turns the part into a distance along the 952 of the outline, clockwise from the top left
  // corner. The double remainder brings negative parts into range too: -0.25 becomes 0.75, a
  // distance of 714.
  let way = (((part % 1) + 1) % 1) * 2 * (w + h);
  for (const [from, step, length] of [
    [[-1, -1], [1, 0], w],
    [[1, -1], [0, 1], h],
    [[1, 1], [-1, 0], w],
    [[-1, 1], [0, -1], h],
  ]) {
    // Each side that is passed is taken off the distance. For 714 that leaves 530, 238 and then 54
    // on the left side, which runs upwards: the point is -92, 92.
    if (way <= length) return [from[0] * HALF_WIDTH + step[0] * way, from[1] * HALF_HEIGHT + step[1] * way];
    way -= length;
  }
  // Only a distance that rounding pushed past the last side would end here, and the path closes at
  // this same corner.
  return [-HALF_WIDTH, -HALF_HEIGHT];
};
const frame = (ctx) => {
  const shape = slab(-HALF_WIDTH, -HALF_HEIGHT, HALF_WIDTH * 2, HALF_HEIGHT * 2, 14);
  for (const [width, alpha] of [
    [26, 0.1],
    [14, 0.2],
    [4, 0.7],
  ])
    contour(ctx, shape, fade('#FFE7A0', alpha), width);
};
/**
 * Six is the most that shining is asked for; a higher count would find no more names to slice.
 */
const runners = crowd('runner', 6, { parent: 'stage', draw: star('#FFE7A0'), additive: true, detail: 0.5 });
/**
 * One crowd serves both the card and the popup, so a change to these bones or slots shows in both.
 */
const chips = crowd('chip', 12, { parent: 'stage', draw: star('#FFD24A'), additive: true, detail: 0.5 });
/** So many lights run round the frame. */
const shining = (count, strength) => ({
  length: 4,
  times: 0,
  moves: [
    { frame: { alpha: (time) => strength * (0.6 + sine(0.4, 2)(time)) } },
    runners.names.slice(0, count).map((each, i) => ({
      [each]: {
        alpha: 0.9,
        // Swells between 0.3 and 0.5 once per unit of time, each light at its own point of the
        // swell.
        size: (time) => 0.4 + sine(0.1, 1, i / count)(time),
        // One lap takes 4, the length of the animation, so the loop closes without a jump. The
        // lights are spaced evenly: with two of them, the second is half a lap ahead. The y below
        // must use the same part, or the light leaves the frame.
        x: (time) => onFrame(time / 4 + i / count)[0],
        y: (time) => onFrame(time / 4 + i / count)[1],
      },
    })),
  ],
});
const goldStar = (ctx) => solid(ctx, starShape(0, 1, 30, 15, 5, 3), tones.gold, { r: 30, rim: 3 });

/**
 * The idles loop with two, four and six runners, each brighter than the last; update and addstar
 * play once and share the wave and the chips. In addstar the star lands at 0.26, which is when its
 * ripple and burst begin.
 */
const shoujicard_db = {
  box: [-110, -166, 110, 166],
  bones: {
    stage: {},
    frame: { parent: 'stage' },
    flash: { parent: 'stage' },
    wave: { parent: 'stage' },
    ...runners.bones,
    ...chips.bones,
    star: { parent: 'stage' },
  },
  slots: {
    frame: { ...light, draw: frame },
    flash: { ...light, draw: (ctx) => fillShape(ctx, slab(-98, -152, 196, 304, 16), '#FFF3C8') },
    wave: { ...light, draw: ring('#FFF1B8') },
    ...runners.slots,
    ...chips.slots,
    star: { draw: goldStar, alpha: 0 },
  },
  animations: {
    idle1: shining(2, 0.35),
    idle2: shining(4, 0.6),
    idle3: shining(6, 0.9),
    update: {
      length: 0.9,
      times: 1,
      moves: [
        { flash: { alpha: [0, 0, 0.06, 0.9, 0.4, 0] }, frame: { alpha: [0, 0, 0.08, 1, 0.9, 0] } },
        later(0.04, ripple('wave', 0.9, 0.5)),
        burst(chips.names, { speed: 420, weight: 260, life: 0.8, size: 0.5 }),
      ],
    },
    // Drops into its place among the stars.
    addstar: {
      length: 0.7,
      times: 1,
      moves: [
        {
          star: {
            alpha: [0, 0, 0.04, 1],
            size: [0, 3.2, 0.26, 0.62, 'in', 0.36, 0.8, 0.5, 0.6],
            turn: [0, -140, 0.26, 0],
          },
        },
        later(0.26, [
          ripple('wave', 0.22, 0.4),
          burst(chips.names, { speed: 170, weight: 120, life: 0.4, size: 0.22 }),
        ]),
      ],
    },
  },
};

/**
 * In popuplizi each mote sits 2.4 radians, about 137.5 degrees, on from the last, so they scatter
 * over an oval without bunching. The tenth starts at 3.88 and is done by 4.78, before the loop of
 * 5 ends.
 */
const motes = crowd('mote', 10, { parent: 'stage', draw: star('#FFE38A'), additive: true, detail: 0.5 });
/**
 * The beams turn 10.286 per unit, or 51.43 degrees in 5: two gaps between 14 rays, so the wrap
 * cannot be seen. A change to the count or the length needs a new speed.
 */
const shoujipopup_db = {
  box: [-280, -270, 280, 270],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    halo: { parent: 'stage' },
    wave: { parent: 'stage' },
    ...motes.bones,
    ...chips.bones,
  },
  slots: {
    beams: { ...light, draw: (ctx) => rays(ctx, 0, 0, 300, '#FFE9A0', { count: 14 }), detail: 0.3 },
    halo: { ...light, draw: (ctx) => glow(ctx, 0, 0, 240, '#FFC85A', 0.8, 'source-over'), detail: 0.2 },
    wave: { ...light, draw: ring('#FFF1B8') },
    ...motes.slots,
    ...chips.slots,
  },
  animations: {
    popuplizi: {
      length: 5,
      times: 0,
      moves: [
        { beams: { alpha: 0.35, turn: (time) => time * 10.286 } },
        inTurn(motes.names, 0.42, (each, i) => [
          later(0.1, twinkle(each, { size: 0.5, time: 0.9 })),
          { [each]: { x: 210 * Math.cos(i * 2.4), y: 170 * Math.sin(i * 2.4) } },
        ]),
      ],
    },
    popupspan: {
      length: 0.95,
      times: 1,
      moves: [
        { halo: { alpha: [0, 0, 0.1, 1, 0.95, 0], size: [0, 0.3, 0.3, 1.2, 'out'] } },
        { beams: { alpha: [0, 0, 0.1, 1, 0.95, 0], turn: [0, 0, 0.95, 40] } },
        ripple('wave', 1.5, 0.6),
        later(0.16, ripple('wave', 1.2, 0.6)),
        burst(chips.names, { speed: 760, weight: 300, life: 0.85, size: 0.8 }),
      ],
    },
  },
};

/**
 * The edge pulses twice in each loop, from dark to 0.8. The sweep crosses from -90 to 90 in the
 * first 0.8 and stays dark until the loop starts again.
 */
const shouji_btndb = {
  box: [-110, -36, 110, 36],
  bones: { stage: {}, edge: { parent: 'stage' }, sweep: { parent: 'stage' } },
  slots: {
    edge: { ...light, draw: (ctx) => contour(ctx, slab(-104, -32, 208, 62, 24), '#FFF1B8', 6) },
    sweep: {
      ...light,
      // A leaning bar that is clear at both ends and white in the middle, so it has no hard tips.
      draw: (ctx) =>
        placed(ctx, 0, 0, 0.3, 1, () =>
          fillShape(ctx, slab(-10, -28, 20, 56, 8), vertical(ctx, -28, 28, '#FFFFFF00', '#FFFFFF', '#FFFFFF00')),
        ),
    },
  },
  animations: {
    btn: {
      length: 2,
      times: 0,
      moves: [
        { edge: { alpha: (time) => 0.4 + sine(0.4, 1)(time) } },
        { sweep: { alpha: [0, 0, 0.1, 0.8, 0.7, 0.8, 0.8, 0], x: [0, -90, 0.8, 90] } },
      ],
    },
  },
};

/**
 * The constants' own names become the armature names, so renaming one here renames it for whoever
 * plays it.
 */
export const armatures = { shoujicard_db, shoujipopup_db, shouji_btndb };
