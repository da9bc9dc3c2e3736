// The treasure of the day: one chest in six metals, closed, bursting open, and open.
import { blow, burst, crowd, hop, inTurn, later, ripple, sine, twinkle } from '../../tools/pack/armature/moves.mjs';
import { tones } from '../art/base/palette.mjs';
import { rays } from '../art/base/solid.mjs';
import { boxBeam, boxBody, boxLid, boxMouth } from '../art/draws/boxes.mjs';
import { coin, ring, star } from './parts/lights.mjs';

const { bronze, silver, orange, teal, red, violet } = tones;
/**
 * The position in this list carries meaning. The index is the frame that box, lid and mouth draw,
 * and the index plus one opens the animation's name, so bronze is 1_close and violet is 6_close.
 */
const METALS = [bronze, silver, orange, teal, red, violet];
const coins = crowd('coin', 22, { parent: 'stage', draw: coin });
/**
 * The first four also make the glitter of the closed and the open chest; the burst throws all
 * twelve.
 */
const sparks = crowd('spark', 12, { parent: 'stage', draw: star('#FFE38A') });
/**
 * The second at which the lid flies. It must stay above 0.74, the fixed key just before it in the
 * box's high and wide, or their times would run backwards.
 */
const OPEN = 0.8;

/**
 * Body, lid and mouth are separate pictures, so they need the same frame or the chest would mix
 * metals.
 */
const of = (metal) => ['box', 'lid', 'mouth'].map((part) => ({ [part]: { frame: metal } }));
/**
 * The angles step by 2 radians round an ellipse about [0, -40]: spark 0 sits at [90, -40], spark 1
 * near [-37, 24].
 */
const glitter = inTurn(sparks.names.slice(0, 4), 0.42, (each, i) => [
  later(0.1, twinkle(each, { size: 0.8, time: 0.4 })),
  { [each]: { x: 90 * Math.cos(i * 2), y: -40 + 70 * Math.sin(i * 2) } },
]);

const closed = (metal) => ({
  length: 2.6,
  times: 0,
  moves: [of(metal), later(0.3, hop('box', 20, 0.6)), { lid: { y: [0.42, 0, 0.6, -10, 0.76, 0, 'in'] } }, glitter],
});
/**
 * Inside `later` the times count from OPEN, so the beam's key at 0.06 falls at 0.86. The lid and
 * the mouth stand outside it and add OPEN themselves.
 */
const opening = (metal) => ({
  length: 1.9,
  events: { open: OPEN },
  moves: [
    of(metal),
    {
      box: {
        // The swing grows to its full 5 at about 0.42 (1 / 2.4) and ends at 0.62, as the box ducks
        // before the burst.
        turn: (time) => (time < 0.62 ? 5 * Math.sin(time * 38) * Math.min(1, time * 2.4) : 0),
        high: [0.6, 1, 0.74, 0.76, OPEN, 1.22, OPEN + 0.14, 0.93, OPEN + 0.3, 1],
        wide: [0.6, 1, 0.74, 1.15, OPEN, 0.9, OPEN + 0.14, 1.05, OPEN + 0.3, 1],
      },
      lid: {
        y: [OPEN, 0, OPEN + 0.5, -420, 'out'],
        x: [OPEN, 0, OPEN + 0.5, 130],
        turn: [OPEN, 0, OPEN + 0.5, 380],
        alpha: [OPEN + 0.3, 1, OPEN + 0.5, 0],
      },
      mouth: { alpha: [OPEN, 0, OPEN + 0.02, 1] },
    },
    later(OPEN, [
      { beam: { alpha: [0, 0, 0.06, 1], high: [0, 0.1, 0.22, 1.15, 0.4, 1] } },
      { beams: { alpha: [0, 0, 0.2, 1], size: [0, 0.2, 0.4, 1, 'out'], turn: (time) => time * 20 } },
      ripple('ring', 1.4, 0.5),
      { stage: { y: blow(7, 0.13, 0.1) } },
      burst(coins.names, {
        from: [0, 0],
        towards: -90,
        spread: 100,
        speed: 2000,
        weight: 2300,
        calm: 0.28,
        life: 1,
        flips: 1.5,
        size: 0.9,
      }),
      burst(sparks.names, { from: [0, -20], spread: 200, speed: 1500, weight: 500, calm: 0.2, life: 0.9, size: 0.7 }),
    ]),
  ],
});
/**
 * Lid, mouth and beams are set outright because the slots start with mouth and beams hidden;
 * nothing is left over from `opening`. In the 4 seconds of the loop the rays turn 360 / 14
 * degrees, one gap between 14 rays, so the restart shows no jump. Change the count, the length and
 * this turn together.
 */
const opened = (metal) => ({
  length: 4,
  times: 0,
  moves: [
    of(metal),
    {
      lid: { alpha: 0 },
      mouth: { alpha: 1 },
      beam: { alpha: (time) => 0.85 + sine(0.15, 1)(time) },
      beams: { alpha: 1, turn: (time) => 16 + (time * 360) / 14 / 4 },
    },
    glitter,
  ],
});

const named = (name, make) => Object.fromEntries(METALS.map((_, metal) => [`${metal + 1}_${name}`, make(metal)]));
/**
 * One skeleton serves six metals, and the animation chooses the frame. The mouth has no bone of
 * its own and rides on the box, as do lid and beam through their parent.
 */
const every_box = {
  light: '#FFFBE4',
  box: [-280, -330, 280, 160],
  bones: {
    stage: {},
    beams: { parent: 'stage', at: [0, -40] },
    ring: { parent: 'stage' },
    box: { parent: 'stage', at: [0, 90], scale: 1.3 },
    lid: { parent: 'box', at: [0, -92] },
    beam: { parent: 'box', at: [0, -100] },
    ...coins.bones,
    ...sparks.bones,
  },
  slots: {
    beams: { draw: (ctx) => rays(ctx, 0, 0, 330, '#FFC84A', { count: 14 }), detail: 0.4, alpha: 0 },
    mouth: { bone: 'box', draw: (ctx, metal) => boxMouth(METALS[metal])(ctx), frames: METALS.length, alpha: 0 },
    beam: { draw: boxBeam, detail: 0.4, alpha: 0 },
    box: { draw: (ctx, metal) => boxBody(METALS[metal])(ctx), frames: METALS.length },
    lid: { draw: (ctx, metal) => boxLid(METALS[metal])(ctx), frames: METALS.length },
    ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
    ...coins.slots,
    ...sparks.slots,
  },
  animations: { ...named('close', closed), ...named('open', opening), ...named('idle', opened) },
};

export const armatures = { every_box };
