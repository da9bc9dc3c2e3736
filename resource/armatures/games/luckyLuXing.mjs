// The sage of office at work: he bestows ranks, nods off over his lists, and may wake to all his power.
import { burst, later, ripple, sine } from '../../../tools/pack/armature/moves.mjs';
import { CAST as SAGES } from '../../art/heroes/sages.mjs';
import { hero } from '../parts/heroes.mjs';
import { generous, LOOP } from '../parts/heroMoves.mjs';
import { FIERCE, impact, mood, SHOUT, SPARKS, trembling } from '../parts/heroStrikes.mjs';

/**
 * The moment he wakes. The keys around it are written as offsets, so the leap, the shout, the
 * sparks and the trembling move together, but fixed keys such as 0.98 before it and 1.4 after it
 * limit how far it can shift.
 */
const START = 1.05;
const SHUT = 1;
/**
 * He sinks until 1.05, leaps to -58 at 1.17 and lands at 1.39, where impact() is timed as well.
 * Width and height change in opposite directions, so he seems to keep his bulk. The shut mood ends
 * 0.01 before the fierce one begins, so the two don't meet.
 */
const startled = {
  length: 2.1,
  over: 'idle',
  events: trembling(START),
  moves: [
    {
      head: {
        turn: [0, 0, 0.4, 14, 0.52, 9, 0.86, 20, 0.98, 22, START + 0.06, -13, 1.4, -6, 2, 0],
        y: [0, 0, 0.4, 6, 0.52, 4, 0.9, 11, START + 0.06, -9, 1.4, 0],
      },
      torso: { turn: [0, 0, 0.9, 7, START + 0.06, -6, 1.6, 0] },
      root: {
        y: [0, 0, 0.9, 12, START, 14, START + 0.12, -58, START + 0.34, 7, 'in', START + 0.5, 0],
        high: [0, 1, 0.9, 0.95, START, 0.9, START + 0.1, 1.14, START + 0.34, 0.92, START + 0.5, 1],
        wide: [0, 1, 0.9, 1.03, START, 1.06, START + 0.1, 0.93, START + 0.34, 1.06, START + 0.5, 1],
      },
      foreHand: { turn: [START, 0, START + 0.1, 56, 1.5, 38, 2, 0] },
      hindArm: { turn: [0, 0, 0.9, -24, START, -26, START + 0.1, 66, 1.5, 46, 2, 0] },
      foreArm: { turn: [0, 0, 0.9, 26, START, 28, START + 0.1, -58, 1.5, -40, 2, 0] },
      beard: { high: (time) => (time < 0.95 ? 1 + sine(0.16, 0.5)(time) : 1) },
      aura: { alpha: [START, 0, START + 0.08, 0.9, 1.8, 0] },
    },
    mood(SHUT, 0, 0.2, START),
    mood(FIERCE, SHOUT, START + 0.01, 1.6),
    impact(START + 0.34, 1.4),
    later(START, [
      ripple('ring1', 1.8, 0.5),
      burst(SPARKS, {
        from: [0, -30],
        towards: -90,
        spread: 200,
        speed: 1300,
        weight: 1300,
        calm: 0.28,
        life: 0.8,
        size: 0.55,
      }),
    ]),
  ],
};

/** His sceptre stays upright while the arm rises, from one moment to another. */
const upright = (turn, from, to) => ({ foreHand: { turn: [from - 0.2, 0, from, turn, to, turn * 0.8, to + 0.5, 0] } });

/** His head sinks, jerks up, and sinks again. */
const asleep = {
  length: LOOP,
  times: 0,
  over: 'idle',
  moves: [
    {
      head: { turn: [0, 21, 1.5, 27, 1.62, 13, 1.9, 17, LOOP, 21], y: [0, 10, 1.5, 14, 1.62, 6, LOOP, 10] },
      torso: { turn: 7 },
      root: { y: 12 },
      beard: { high: (time) => 1 + Math.max(0, sine(0.2, LOOP / 2)(time)) },
    },
    mood(SHUT, 0, 0, LOOP + 1),
  ],
};

/**
 * The negative delay pulls generous forward by one LOOP, so this animation opens at what would
 * otherwise come at time LOOP. The sceptre turns to 32 between 0.46 and 0.66, eases to 25.6 at 1.3
 * and is back at 0 by 1.8, within the length.
 */
const bestowing = {
  length: 2.1,
  over: 'idle',
  events: trembling(0.55, 0.2),
  moves: [later(-LOOP, generous), upright(32, 0.66, 1.3)],
};

/**
 * Copies the animation and nests its old moves in a new list, leaving the one from acts()
 * unchanged. Nested lists are fine here, since lean() flattens them.
 */
const awakened = (change) => ({ ...change, moves: [change.moves, upright(66, 1.3, 1.66)] });

/** Without the lights and coins that none of its animations shows. */
const lean = ({ slots, animations, ...rest }) => {
  // Gathers the moves of all the animations, however deeply nested, so each animation passed in
  // must have a moves list.
  const moves = Object.values(animations).flatMap((each) => each.moves.flat(Infinity));
  // Even a constant alpha of 0 counts as a mention; only a missing alpha does not.
  const appears = (slot) => moves.some((move) => move[slot]?.alpha !== undefined);
  // A slot without an alpha counts as 1 and stays. One that starts at 0 stays only if some move
  // sets its alpha, as startled does for the aura. Bones are left alone.
  const shown = Object.entries(slots).filter(([slot, { alpha = 1 }]) => alpha > 0 || appears(slot));
  return { ...rest, slots: Object.fromEntries(shown), animations };
};

export const armatures = {
  luckydb_luxrw: lean(
    hero({ ...SAGES.luxing, size: 4.4 }, ({ still, acts }) => {
      // The acts are built on 'idle', the same name that startled, asleep and bestowing give in
      // over, so the key idle has to remain in the object returned here.
      const { change, runaway } = acts('idle');
      return { idle: still(1), attack1: bestowing, attack2: startled, asleep, change: awakened(change), runaway };
    }),
  ),
};
