// Equipment that has come, and equipment that has ended: it rises into the light before a shell, or sinks as the light goes.
import {
  breathe,
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { heavy } from './parts/letters.mjs';
import { bubble, ring, star } from './parts/lights.mjs';
import { regalia, spread } from './parts/regalia.mjs';
import {
  arrive,
  band,
  beams,
  crest,
  floating,
  GLINTS,
  glintsOn,
  halo,
  LETTERS,
  ribbonBones,
  TAILS,
  tail,
  turning,
} from './parts/ribbons.mjs';

/**
 * The idles swing in this period or in half of it, so their end meets their beginning.
 */
const LOOP = 3;
const ENTRANCE = 1.6;
/**
 * The position in this list is also the frame number of the slots that change their look, so the
 * order counts. Each text needs one character for each letter slot.
 */
const SHOWS = [
  { no: 1, text: '恭喜获得', look: 'win', metal: 'gold' },
  { no: 2, text: '装备到期', look: 'fail', metal: 'stone' },
  { no: 3, text: '获得装备', look: 'start', metal: 'gold' },
];
/**
 * These are the same objects as in the list, and the code below compares by identity, so a copy of
 * a show would not be recognised. The third show needs no name: it takes the common path, without
 * wings.
 */
const [NEW, ENDED] = SHOWS;
/**
 * Makes a slot with one frame for each show. The look is chosen while drawing, from the frame
 * number that is passed in.
 */
const perShow = (draw) => ({ draw: (ctx, show) => draw(SHOWS[show].look)(ctx), frames: SHOWS.length });

/** The piece stands here, its name below. */
const [PIECE, NAME, RIBBON] = [
  [0, -14],
  [0, 188],
  [0, -236],
];
/**
 * Thrown in all directions from the place of the piece at 0.56, as it reaches the top of its rise.
 * The ended show does not use them.
 */
const sparks = crowd('spark', 14, { parent: 'stage', at: PIECE, draw: star('#FFE38A'), detail: 0.6, depth: 1 });
/**
 * Used by the ended show alone. The count is tied to the 3.5 in `sunk`: seeds 0 to 7 give starting
 * points from -154 to 154, evenly about the centre.
 */
const bubbles = crowd('bubble', 8, { parent: 'stage', at: PIECE, draw: bubble, depth: 1 });
const glints = glintsOn('banner', GLINTS);

/**
 * Sets the frame of the parts that differ between shows. Both the entrance and the idle call it,
 * so neither relies on what played before. A new slot with frames belongs in this list too.
 */
const dressed = (show) => [
  ['beams', 'halo', 'band', ...TAILS, 'crest', ...LETTERS].map((part) => ({ [part]: { frame: SHOWS.indexOf(show) } })),
];
/**
 * The strength of the light, dim for what has ended. The entrance rises to this value and the idle
 * holds it, so there is no step between them.
 */
const bright = (show) => (show === ENDED ? 0.35 : 0.85);

/** A column of light brings it up. */
const risen = [
  {
    huode: {
      alpha: [0.2, 0, 0.3, 1],
      y: [0.2, 190, 0.62, -26, 'out', 0.86, 0],
      size: [0.2, 0.3, 0.6, 1.1, 'out', 0.8, 0.97, 0.94, 1],
    },
  },
  later(0.56, [
    ripple('echo', 1.7, 0.6),
    burst(sparks.names, { towards: -90, spread: 360, speed: 1500, weight: 500, calm: 0.24, life: 0.9, size: 0.6 }),
  ]),
];
/** It was there, and the light leaves it. */
const sunk = [
  {
    huode: { alpha: [0, 0, 0.25, 1, 0.8, 1, 1.3, 0.7], y: [0.7, 0, 1.2, 18, 'in', 1.4, 14], size: [0.7, 1, 1.3, 0.94] },
  },
  inTurn(bubbles.names, 0.07, (each, seed) =>
    later(0.8, burst([each], { seed, from: [(seed - 3.5) * 44, 110], spread: 60, speed: 90, weight: -300, life: 0.8 })),
  ),
];
/**
 * The last keys here must agree with `stays`: `sunk` leaves the piece at alpha 0.7, y 14 and size
 * 0.94, which are the constants of the ended idle. What comes in `more` is added at the end; the
 * new show passes its spreading wings there.
 */
const entrance = (show, ...more) => ({
  length: ENTRANCE,
  moves: [
    dressed(show),
    arrive,
    {
      beams: {
        turn: turning(LOOP, ENTRANCE),
        alpha: [0, 0, 0.5, bright(show)],
        size: [0, 0.3, 0.6, 1, 'out'],
      },
      halo: { alpha: [0, 0, 0.3, bright(show)], size: [0.1, 0.4, 0.6, 1] },
    },
    later(0.7, popIn('plate', 0.4)),
    show === ENDED ? sunk : risen,
    inTurn(glints.names, 0.09, (each) => later(0.7, twinkle(each, { size: 0.9 }))),
    more,
  ],
});
/** What an idle keeps of its entrance. */
const stays = (show, ...more) => ({
  length: LOOP,
  times: 0,
  moves: [
    dressed(show),
    {
      beams: { turn: turning(LOOP), alpha: bright(show) },
      halo: { alpha: bright(show), size: (time) => 1 + sine(0.05, LOOP / 2)(time) },
      crest: { turn: sine(1.6, LOOP) },
    },
    show === ENDED ? { huode: { alpha: 0.7, y: 14, size: 0.94 } } : breathe('huode', { every: LOOP, rise: 5, lean: 0 }),
    show === ENDED
      ? []
      : inTurn(LETTERS, 0.12, (each) => later(0.3, [hop(each, 20, 0.6), later(0.35, flashing([each], 0.4, 0.3))])),
    floating(LOOP, glints),
    more,
  ],
});
const WINGS = ['wingLeft', 'wingRight'];
/**
 * Given to the first idle alone. It holds the wings at alpha 1, because that idle does not run the
 * `spread` that brought them out.
 */
const open = WINGS.map((each) => ({ [each]: { alpha: 1, turn: sine(2.4, LOOP) } }));

/**
 * `huode` and `name` have boxes without a drawing, for the view to fill. `name` sits on the bone
 * of `plate`, so it pops up together with it. The wings are listed before `huode` and so lie
 * behind the piece. At the end each show yields two animations from its `no`: `span1` and `idle1`,
 * and so on to 3.
 */
const getORunEquipAni = {
  light: '#FFFDF0',
  box: [-460, -320, 460, 250],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: PIECE, scale: 1.25 },
    halo: { parent: 'stage', at: PIECE, scale: 1.2 },
    wingRight: { parent: 'stage', at: [96, 62], scale: 1.1 },
    wingLeft: { parent: 'stage', at: [-96, 62], scale: [-1.1, 1.1] },
    echo: { parent: 'stage', at: PIECE },
    huode: { parent: 'stage', at: PIECE },
    plate: { parent: 'stage', at: NAME, scale: 0.8 },
    ...ribbonBones({ at: RIBBON, scale: 0.58 }),
    ...glints.bones,
    ...sparks.bones,
    ...bubbles.bones,
  },
  slots: {
    beams: { ...perShow(beams), alpha: 0, additive: true, detail: 0.4 },
    halo: { ...perShow(halo), alpha: 0, detail: 0.2 },
    ...Object.fromEntries(WINGS.map((each) => [each, regalia.slots[each]])),
    echo: { draw: ring('#FFF0B0'), alpha: 0, detail: 0.4, additive: true },
    huode: { box: [-210, -230, 210, 230] },
    ...sparks.slots,
    ...bubbles.slots,
    ...Object.fromEntries(TAILS.map((each) => [each, perShow(tail)])),
    crest: { draw: (ctx, show) => crest(SHOWS[show].look, '锻造')(ctx), frames: SHOWS.length },
    band: { bone: 'banner', ...perShow(band) },
    ...Object.fromEntries(
      LETTERS.map((each, i) => [
        each,
        {
          // The letter is made inside the drawing function because text and metal depend on the
          // show, which is known only when a frame is drawn. For show 1 and i = 0 it is the first
          // character of the second text, in stone.
          draw: (ctx, show) => heavy(SHOWS[show].text[i], SHOWS[show].metal, 116)(ctx),
          frames: SHOWS.length,
          detail: 0.8,
        },
      ]),
    ),
    ...glints.slots,
    plate: regalia.slots.plate,
    name: { bone: 'plate', box: [-200, -40, 200, 40] },
  },
  animations: Object.fromEntries(
    SHOWS.flatMap((show) => [
      [`span${show.no}`, entrance(show, show === NEW ? spread('wing', 0.5, ENTRANCE + 1) : [])],
      [`idle${show.no}`, stays(show, show === NEW ? open : [])],
    ]),
  ),
};

export const armatures = { getORunEquipAni };
