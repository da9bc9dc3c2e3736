// What a room celebrates: great wins with the amount that was won, and the bonuses on the way to a payout.
import { later, popIn, popOut } from '../../tools/pack/armature/moves.mjs';
import { armatures as great } from './bigwin.mjs';
import { announcements } from './parts/announcements.mjs';
import { heavy } from './parts/letters.mjs';
import { band, crest, LETTERS, TAILS, tail, tray } from './parts/ribbons.mjs';
import { armatures as twice } from './tz.mjs';

const { bigwin } = great;
const { tz } = twice;

/** The live amount of the game stands where the plaque's own numbers are drawn. */
const BOARD = { draw: tray(290, 60) };
/**
 * Has a place and a box but no drawing, since the digits come from the game. It shares the board's
 * bone and so moves with the plaque.
 */
const NUMBER = { bone: 'board', box: [-240, -40, 240, 40] };
/**
 * The way out starts at 2.8 + 0.7 = 3.5 and the span lasts 4.4, which leaves 0.9 for leaving.
 */
const HELD = 2.8;

/** The ribbon over a seat with other words. */
const ribbon = (text, look, sign, { amount, ...slots }, animations) => ({
  ...tz,
  slots: {
    ...slots,
    crest: { draw: crest(look, sign) },
    band: { bone: 'banner', draw: band(look) },
    ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail(look) }])),
    ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: heavy(text[i], 'gold', 116) }])),
    ...(amount && { amount }),
  },
  animations,
});
/**
 * `bare` gives a ribbon without the tray. The bone `amount` stays in the skeleton, so the borrowed
 * moves still find it. `ribbon` puts the tray back last, after the letters, while the slots it
 * redraws keep their places in the order.
 */
const { amount, ...bare } = tz.slots;
/**
 * Here `coins` and `bolts` are whole animations, not crowds. They are shared with tz as the same
 * objects, so changing one in place would change both.
 */
const { span_01: coins, span_02: bolts, idle, die } = tz.animations;

/**
 * In `gjqh` the number is set in right behind the board and the other slots keep their order. Its
 * single span joins the entrance and the exit of `bigwin`. In `djqh` the tray starts hidden and
 * the span turns it on. `nljh` publishes the throwing of bolts as `span_01`, though tz calls it
 * `span_02`.
 */
export const armatures = {
  djqh: announcements(
    {
      span: {
        text: '喜获大奖',
        look: 'win',
        icon: '金币',
        moves: [{ tray: { alpha: 1 } }, later(0.5, popIn('number', 0.4)), later(3.1, popOut('number', 0.3))],
      },
    },
    {
      length: 3.6,
      bones: { number: { parent: 'stage', at: [0, 122] } },
      slots: { tray: { bone: 'number', draw: tray(190, 42), alpha: 0 }, number: { box: [-180, -40, 180, 40] } },
    },
  ),
  gjqh: {
    ...bigwin,
    slots: Object.fromEntries(
      Object.entries(bigwin.slots).flatMap(([name, slot]) =>
        name === 'board'
          ? [
              ['board', BOARD],
              ['number', NUMBER],
            ]
          : [[name, slot]],
      ),
    ),
    animations: {
      span: {
        length: HELD + 1.6,
        moves: [bigwin.animations.popIn.moves, later(HELD + 0.7, bigwin.animations.out.moves)],
      },
    },
  },
  nljh: ribbon('能量汇聚', 'bonus', '能量', bare, { span_01: bolts, idle, end_01: die, end_02: die }),
  zqdb_tupo: ribbon('突破奖励', 'start', '强化石', { ...bare, amount }, { span: coins, idle, end: die }),
};
