// Great moments of the activity center: a line that is full, the whole board, and the golden toad's hoard.
import { burst, crowd, flashing, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { icon } from '../art/icons/icons.mjs';
import { goldenToad, swims } from '../art/looks/actors.mjs';
import { treasureBowl } from '../art/looks/props.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring, star } from './parts/lights.mjs';
import {
  arrive,
  band,
  beams,
  floating,
  GLINTS,
  glintsOn,
  halo,
  LETTERS,
  ribbonBones,
  TAILS,
  tail,
  tray,
  turning,
} from './parts/ribbons.mjs';

/**
 * Length of the entrance in seconds. It also goes to `turning`, because the rays already turn
 * during this time before the loop takes over.
 */
const ENTRANCE = 1.6;
/**
 * Swings in the loop use this or half of it as their period, so each completes whole swings and
 * the end meets the beginning. A new period should divide it evenly too.
 */
const LOOP = 3;

/** A ribbon with four great letters in its light; `under` stands above it, `more` are slots that the view fills. */
function moment({ text, look = 'win', under, more = {}, spots = {}, thrown = 24 }) {
  // The coins are split between two depths further down. With 24 thrown, the first 8 are drawn
  // over everything and the other 16 behind the figure; with 12 it is 4 and 8. Both slices cut at
  // the same index, so no coin is lost or listed twice.
  const coins = crowd('coin', thrown, { parent: 'stage', draw: coin });
  const glints = glintsOn('banner', GLINTS);
  // The figure lands first, and the ring and coins go off at 0.4 while it settles. The places
  // named in `spots` pop up from 0.6 and are at rest by 0.94, well inside the entrance. With no
  // spots that step is an empty list.
  const come = [
    arrive,
    { beams: { turn: turning(LOOP, ENTRANCE), alpha: [0, 0, 0.4, 1], size: [0, 0.3, 0.5, 1, 'out'] } },
    { halo: { alpha: [0, 0, 0.2, 1], size: [0.1, 0.4, 0.4, 1.1, 0.6, 1] } },
    {
      figure: {
        y: [0, 60, 0.3, -16, 0.44, 6, 0.56, 0],
        size: [0, 0.2, 0.3, 1.12, 0.44, 0.96, 0.56, 1],
      },
    },
    later(0.4, [
      ripple('ring', 1.8, 0.6),
      burst(coins.names, { speed: 2600, weight: 1900, calm: 0.24, life: 1.1, flips: 1.5 }),
    ]),
    Object.keys(spots).map((name) => later(0.6, { [name]: { size: [0, 0, 0.2, 1.15, 0.34, 1] } })),
    inTurn(glints.names, 0.09, (each) => later(0.7, twinkle(each, { size: 0.9 }))),
  ];
  // The loop starts from the resting pose of the entrance: the halo swings about size 1, the
  // figure about its own place. The letters flash one after another, 0.12 apart.
  const stay = [
    { beams: { turn: turning(LOOP) }, halo: { size: (time) => 1 + sine(0.06, LOOP / 2)(time) } },
    { figure: { y: sine(7, LOOP / 2), turn: sine(1.6, LOOP) } },
    inTurn(LETTERS, 0.12, (each) => later(0.6, flashing([each], 0.4, 0.3))),
    floating(LOOP, glints),
  ];
  // The order of the slots is the order of depth, from the light at the back to the front coins.
  // Slots in `more` need a bone, so their names match those in `spots`. `text` has to supply a
  // character for each of the letters.
  return {
    come: { length: ENTRANCE, moves: come },
    stay: { length: LOOP, times: 0, moves: stay },
    box: [-420, -300, 420, 260],
    bones: {
      stage: {},
      beams: { parent: 'stage', at: [0, -90], scale: 1.4 },
      halo: { parent: 'stage', at: [0, -70], scale: 1.3 },
      ring: { parent: 'stage', at: [0, -90] },
      figure: { parent: 'stage', at: [0, -40] },
      ...ribbonBones({ at: [0, 40], scale: 0.84 }),
      ...Object.fromEntries(Object.entries(spots).map(([name, at]) => [name, { parent: 'stage', at }])),
      ...glints.bones,
      ...coins.bones,
    },
    slots: {
      beams: { draw: beams(look), additive: true, detail: 0.4 },
      halo: { draw: halo(look), detail: 0.2 },
      ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
      ...Object.fromEntries(Object.entries(coins.slots).slice(thrown / 3)),
      figure: { draw: under },
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail(look) }])),
      band: { bone: 'banner', draw: band(look) },
      ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: heavy(text[i], 'gold', 116) }])),
      ...more,
      ...glints.slots,
      ...Object.fromEntries(Object.entries(coins.slots).slice(0, thrown / 3)),
    },
  };
}
/**
 * Takes `come` and `stay` out, so the armature keeps just its box, bones and slots beside the
 * animations. A pair without a second value, such as `['bingo_supspan']`, leaves `isLoop`
 * undefined and gets the entrance. Several names may share one and the same animation object.
 */
const played = ({ come, stay, ...figure }, names) => ({
  ...figure,
  animations: Object.fromEntries(names.map(([name, isLoop]) => [name, isLoop ? stay : come])),
});

const map = (ctx) => icon(ctx, '金宝箱', 0, -46, 190);
/**
 * The bowl is drawn first and the toad over it, 150 higher; the first shift lifts both together by
 * 10.
 */
const toad = (ctx) => {
  ctx.translate(0, -10);
  treasureBowl(ctx);
  swims(ctx, goldenToad, 0, -150, 190);
};
/**
 * Plate and number stand on the same spot, so the plate has to come first to lie under the number
 * that the view fills in.
 */
const amount = { plate: { draw: tray(250, 40) }, number: { box: [-230, -30, 230, 30] } };
/**
 * Built once outside the table because `bingo_line` needs both its armature and the bare moves of
 * its entrance.
 */
const line = moment({ text: '连线成功', look: 'start', under: star('#FFE38A'), thrown: 12 });

/**
 * `bingo_line` asks for no played names and then replaces the empty animations with a single clip
 * that comes and goes. The parts shrink from 1.2 and are gone at 1.48, just inside its length of
 * 1.5.
 */
export const armatures = {
  bingo_line: {
    ...played(line, []),
    animations: {
      bingo_line: {
        length: 1.5,
        moves: [
          line.come.moves,
          ['banner', 'beams', 'halo', 'figure'].map((each) => later(1.2, { [each]: { size: [0, 1, 0.28, 0, 'in'] } })),
        ],
      },
    },
  },
  bingo_sup: played(
    moment({
      text: '寻宝大奖',
      under: map,
      spots: { award: [0, 150], number: [0, 236] },
      more: { award: { box: [-60, -60, 60, 60] }, number: { box: [-230, -20, 230, 20] } },
    }),
    [['bingo_supspan'], ['bingo_suploop', true]],
  ),
  acxh_ef: played(
    moment({
      text: '金蟾献宝',
      under: toad,
      spots: { name: [0, 118], plate: [0, 184], number: [0, 184] },
      more: { name: { box: [-200, -20, 200, 20] }, ...amount },
    }),
    [['acxh_ef_span'], ['acxh_ef_idle', true], ['acxh_hd_span'], ['acxh_hd_idle', true]],
  ),
};
