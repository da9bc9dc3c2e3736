// The king's road: its name, the spear that waits at its end, and the throne.
import { crowd, flashing, inTurn, later, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { placed } from '../art/base/solid.mjs';
import { seahorse } from '../art/creatures/beasts.mjs';
import { crownIcon } from '../art/icons/hall.mjs';
import { WEAPONS } from '../art/items/treasures.mjs';
import { throne } from '../art/looks/buildings.mjs';
import { star } from './parts/lights.mjs';
import { actor, floating, shining, still, title, withScenes } from './parts/scenes.mjs';

/**
 * Length of the prize and court scenes. Sways run in half of it, so they fit twice and meet their
 * own start.
 */
const LOOP = 4;
/**
 * Returns a draw function for a slot, with the size fixed beforehand. The court draws the spear at
 * 2.7, twice the 1.35 of the prize.
 */
const spear = (size) => (ctx) => placed(ctx, 0, 0, 0, size, () => WEAPONS[91002](ctx));

/** A spear in its light, as large as a tile. */
const small = shining('#FF9A5C', 52, LOOP);
/**
 * Three, to match the lists of places in prize; one more would find no x or y there.
 */
const twinkles = crowd('glint', 3, { parent: 'stage', draw: star('#FFF3B0') });
const prize = {
  length: LOOP,
  bones: { stage: {}, beams: { parent: 'stage' }, spear: { parent: 'stage' }, ...twinkles.bones },
  slots: { ...small.slots, spear: { draw: spear(1.35) }, ...twinkles.slots },
  moves: [
    small.moves,
    { spear: { turn: sine(6, LOOP / 2), size: (time) => 1 + sine(0.05, LOOP / 2)(time) } },
    [1.2, 3.2].map((time) => later(time, flashing(['spear'], 0.8, 0.3))),
    inTurn(twinkles.names, 1.2, (each, i) => [
      later(0.3, twinkle(each, { size: 0.45 })),
      { [each]: { x: [24, -20, 6][i], y: [-24, 14, -6][i] } },
    ]),
  ],
};

/**
 * The court's own light, separate from the small one because its colour and size differ. Both rely
 * on a bone named beams, which each scene declares for itself.
 */
const great = shining('#FFE89A', 210, LOOP);
/**
 * One actor plays both heralds. Its slot is used twice, and its moves, keyed by the name given
 * here, are copied to heraldLeft, so renaming it breaks that copy. The two swim in step and only
 * bow apart: the right from 0.2 to 1.6 seconds, the left from 2.2 to 3.6.
 */
const herald = actor('heraldRight', seahorse, 96);
/**
 * Court sets them on an oval 120 to each side and 96 up and down around [0, -70], where the beams
 * also stand. Steps of 2.2 radians scatter them: the first is at [120, -70], the second near [-71,
 * 8].
 */
const sparks = crowd('spark', 6, { parent: 'stage', draw: star('#FFE38A') });
/** The spear stands over the throne, and two heralds bow to it in turn. */
const court = {
  length: LOOP,
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -70] },
    throne: { parent: 'stage', at: [0, 170] },
    spear: { parent: 'stage', at: [0, -84] },
    crown: { parent: 'stage', at: [0, 12] },
    heraldRight: { parent: 'stage', at: [132, 74], scale: [-1, 1] },
    heraldLeft: { parent: 'stage', at: [-132, 74] },
    ...sparks.bones,
  },
  slots: {
    ...great.slots,
    throne: { draw: throne },
    heraldRight: herald.slot,
    heraldLeft: herald.slot,
    spear: { draw: spear(2.7) },
    crown: { draw: still(crownIcon, { scale: 1.7 }).draw },
    ...sparks.slots,
  },
  moves: [
    great.moves,
    floating('spear', LOOP / 2, 8),
    { crown: { y: sine(3, LOOP / 2, 0.1) } },
    herald.swims,
    { heraldLeft: herald.swims.heraldRight },
    ['heraldRight', 'heraldLeft'].map((each, i) =>
      later(i * 2 + 0.2, { [each]: { turn: [0, 0, 0.5, 20, 0.9, 18, 1.4, 0], y: [0, 0, 0.5, 10, 0.9, 9, 1.4, 0] } }),
    ),
    later(1, flashing(['spear', 'crown'], 0.7, 0.35)),
    inTurn(sparks.names, 0.6, (each, i) => [
      later(0.1, twinkle(each, { size: 0.8, time: 0.5 })),
      { [each]: { x: 120 * Math.cos(i * 2.2), y: -70 + 96 * Math.sin(i * 2.2) } },
    ]),
  ],
};

/**
 * The three scenes share one box and one base light, though the title passes a light of its own.
 */
export const armatures = {
  wzzl: withScenes(
    { light: '#FFFBE4', box: [-190, -190, 190, 190] },
    {
      idle_01: title('王者之路', still(crownIcon, { y: -34, scale: 1.7 }).draw, { light: '#C9A8FF' }),
      idle_02: prize,
      idle_03: court,
    },
  ),
};
