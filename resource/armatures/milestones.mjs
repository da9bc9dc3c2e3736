// What stands around the rewards of a bar that fills: a light on what can be taken, and a stage for the great ones.
import { inTurn, later, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow } from '../art/base/light.mjs';
import { TAU } from '../art/base/numbers.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, disc, fillShape, placed, radial, rays, slab, solid, tube } from '../art/base/solid.mjs';
import { scallop } from '../art/kit/ornaments.mjs';
import { star } from './parts/lights.mjs';

/**
 * The moves below repeat in 3 seconds or in a whole fraction of that, which lets the loops close
 * without a jump.
 */
const LOOP = 3;
/**
 * Half the side of the frame. The runners use the same number, so they stay on the line if it
 * changes.
 */
const HALF = 36;
/**
 * Three strokes on one outline, from wide and faint to narrow and bright, make a soft glow without
 * a blur. The widest reaches 10 beyond the line, to 46, and so fits the box of 48.
 */
const frame = (ctx) => {
  for (const [width, alpha] of [
    [20, 0.16],
    [12, 0.34],
    [5, 0.95],
  ])
    contour(ctx, slab(-HALF, -HALF, HALF * 2, HALF * 2, 13), fade('#FFE07A', alpha), width);
};
const spark = (ctx) => {
  glow(ctx, 0, 0, 22, '#FFF3B0', 1, 'source-over');
  glow(ctx, 0, 0, 9, '#FFFFFF', 1, 'source-over');
};
const stand = (ctx) => {
  placed(ctx, 0, 30, 0, 1, () => scallop(ctx, 74));
  solid(ctx, disc(0, 36, 62, 17), tones.gold, { y: 36, r: 50, rim: 3 });
  fillShape(ctx, disc(0, 33, 50, 11), radial(ctx, 0, 33, 50, '#FFFBE0', '#FFC24A', '#C8461A'));
  tube(ctx, disc(0, 33, 50, 11), 3, tones.gold, 1.2);
};
/** A point that runs round the frame. */
const round = (time) => {
  // The double remainder brings negative times into range as well: -0.25 becomes 0.75, which gives
  // side 3. The result stays below 4, so the index into the four sides is valid.
  const side = (((time % 1) + 1) % 1) * 4;
  // The place on the side, from -36 to 36. For a time of 0.375 the side is 1.5 and this is 0, the
  // middle of the right edge. The last two sides use it negated, so that each begins where the one
  // before it ended.
  const along = (side % 1) * HALF * 2 - HALF;
  return [
    [along, -HALF],
    [HALF, along],
    [-along, HALF],
    [-HALF, -along],
  ][Math.floor(side)];
};
const RUNNERS = [1, 2, 3, 4].map((i) => `runner${i}`);
const GLINTS = [1, 2, 3, 4, 5].map((i) => `glint${i}`);
/**
 * The glints are left out on purpose: they start at alpha 0 and show themselves by twinkling.
 */
const SLOTS = ['frame', 'beams', 'stand', ...RUNNERS];
/**
 * Hides what an idle does not name, since the three idles share one set of slots. A slot added to
 * the armature needs a place in `SLOTS`, or it will show in all of them.
 */
const only = (...shown) => SLOTS.filter((slot) => !shown.includes(slot)).map((slot) => ({ [slot]: { alpha: 0 } }));
/**
 * Steps of 2.4 radians scatter the glints without a visible order. With a reach of 30, index 1
 * lands near (-22, -1). They start 0.6 apart and each is over by 0.52 of its turn, so they shine
 * one at a time.
 */
const glitter = (reach, lift = 0) =>
  inTurn(GLINTS, LOOP / 5, (each, i) => [
    later(0.06, twinkle(each, { size: 0.55, time: 0.46 })),
    { [each]: { x: reach * Math.cos(i * 2.4), y: lift + reach * 0.8 * Math.sin(i * 2.4 + TAU / 8) } },
  ]);

/**
 * In `idle2` the rays turn 20 degrees a second, 60 in one loop. Eighteen rays stand 20 degrees
 * apart, so the loop ends on the picture it began with; another count or speed must keep that
 * match.
 */
const cj = {
  light: '#FFFBE4',
  box: [-48, -48, 48, 48],
  bones: {
    stage: {},
    beams: { parent: 'stage' },
    stand: { parent: 'stage' },
    frame: { parent: 'stage' },
    ...Object.fromEntries([...RUNNERS, ...GLINTS].map((each) => [each, { parent: 'stage' }])),
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 96, '#FFC84A', { count: 18 }), detail: 0.6 },
    stand: { draw: stand },
    frame: { draw: frame, detail: 0.7 },
    ...Object.fromEntries(RUNNERS.map((each) => [each, { draw: spark, detail: 0.6 }])),
    ...Object.fromEntries(GLINTS.map((each) => [each, { draw: star('#FFF3B0'), alpha: 0 }])),
  },
  animations: {
    idle1: {
      length: LOOP,
      times: 0,
      moves: [
        only('frame', ...RUNNERS),
        { frame: { alpha: (time) => 0.72 + sine(0.26, LOOP / 3)(time) } },
        RUNNERS.map((each, i) => ({
          [each]: {
            // One round takes one loop, and a quarter of a round between runners puts them one
            // side apart. At time 0 the second is at the upper right corner, (36, -36).
            x: (time) => round(time / LOOP + i / 4)[0],
            // The phase has to be the same as for x, or the spark leaves the frame.
            y: (time) => round(time / LOOP + i / 4)[1],
          },
        })),
        glitter(30),
      ],
    },
    idle2: {
      length: LOOP,
      times: 0,
      moves: [
        only('beams', 'stand'),
        { beams: { turn: (time) => time * 20, size: (time) => 1.12 + sine(0.12, LOOP / 3)(time) } },
        { stand: { high: (time) => 1 + sine(0.03, LOOP / 3)(time), wide: (time) => 1 - sine(0.02, LOOP / 3)(time) } },
        glitter(62, -14),
      ],
    },
    idle3: { length: LOOP, times: 0, moves: [only('stand'), glitter(48, -10)] },
  },
};

export const armatures = { cj };
