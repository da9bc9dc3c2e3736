// A card has been won: it turns its face to the player between the signs of its carnival. The game puts it into `icon`.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popIn,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { lettering } from '../art/base/lettering.mjs';
import { TAU } from '../art/base/numbers.mjs';
import { inks, tones } from '../art/base/palette.mjs';
import { pen, placed, solid } from '../art/base/solid.mjs';
import { cloud, flame, lantern, lotus } from '../art/looks/motifs.mjs';
import { cardBack } from './parts/cardBack.mjs';
import { heavy } from './parts/letters.mjs';
import { coin, ring } from './parts/lights.mjs';
import { arrive, band, glintsOn, LETTERS, ribbonBones, TAILS, tail, tray } from './parts/ribbons.mjs';
import { shining } from './parts/scenes.mjs';
import { flurry } from './parts/vistas.mjs';

/**
 * The swaying and the petals go by LOOP or by half of it, so they are back at their start when the
 * idle animation repeats. A new period must divide LOOP evenly.
 */
const LOOP = 4;
/**
 * Beams, ring, coins and card share this point, so the light stays centred behind the card.
 */
const CARD = [0, -6];
/** The card turns its face to the player. */
const TURN = 0.86;
/**
 * When the `show` event is sent in the opening animation. The plate with the points is timed from
 * it: it pops in from 1.2 and is squashed at 1.5.
 */
const SHOW = 1.3;
/** The ribbon is smaller here than it is drawn. */
const [RIBBON, SHOWN] = [0.62, 0.75];
/**
 * Places on the ribbon's banner, lit in the order given. They follow at 1.1 seconds after a wait
 * of 0.4, so the last one starts at 2.6, inside the loop of 4.
 */
const GLINTS = [
  [-240, -52],
  [110, -70],
  [270, 30],
];

/**
 * `sides` are signs on both sides, [draw, x, y, scale, hangs]; `fall` is what sinks through the light. `size` is how large the
 * card is shown.
 */
function gift({ tone, look, light, size, words, points, sides, fall }, [span, idle]) {
  const glints = glintsOn('banner', GLINTS);
  // The idle moves space the petals by `i / 4` and lay them in four columns, so another count
  // needs those numbers changed as well.
  const petals = crowd('petal', 4, { parent: 'stage', draw: flurry(fall) });
  const coins = crowd('coin', 20, { parent: 'stage', at: CARD, draw: coin });
  const shine = shining(light, 330, LOOP);
  // Every entry gives a right sign and then its mirror on the left. [hanging, 184, -120, 1.05,
  // true] becomes sign1Right at 184 and sign1Left at -184, whose scale across is -1.05. In the
  // moves `i` counts these finished signs, so the two of a pair sway out of step.
  const signs = sides.flatMap(([draw, x, y, scale, hangs], i) =>
    [1, -1].map((side) => ({
      name: `sign${i + 1}${side > 0 ? 'Right' : 'Left'}`,
      bone: { parent: 'stage', at: [side * x, y], scale: [side * scale, scale], loose: hangs ? 0.15 : 0 },
      draw,
      hangs,
    })),
  );
  // Half the width and height of the icon's box. The back is enlarged by its bone, but the icon's
  // bone has no scale, so the size goes into the box instead: 1.7 gives 93.5 by 112.2.
  const [half, high] = [55 * size, 66 * size];
  // The `icon` slot has a box and no drawing of its own. `points` names both a bone and its slot,
  // and differs between the gifts. Icon and back hang from `card`, so moving or narrowing the card
  // carries both.
  return {
    light: '#FFFDF0',
    box: [-330, -260, 330, 230],
    bones: {
      stage: {},
      beams: { parent: 'stage', at: CARD },
      ring: { parent: 'stage', at: CARD },
      ...Object.fromEntries(signs.map(({ name, bone }) => [name, bone])),
      card: { parent: 'stage', at: CARD },
      back: { parent: 'card', scale: size },
      icon: { parent: 'card' },
      plate: { parent: 'stage', at: [0, 178] },
      [points]: { parent: 'plate' },
      ...ribbonBones({ at: [0, -186], scale: RIBBON }),
      ...glints.bones,
      ...petals.bones,
      ...coins.bones,
    },
    slots: {
      ...shine.slots,
      ring: { draw: ring(light), detail: 0.5, alpha: 0 },
      ...Object.fromEntries(signs.map(({ name, draw }) => [name, { draw }])),
      ...petals.slots,
      back: { draw: cardBack(tone), alpha: 0 },
      icon: { box: [-half, -high, half, high] },
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail(look), detail: SHOWN }])),
      band: { bone: 'banner', draw: band(look), detail: SHOWN },
      ...Object.fromEntries(LETTERS.map((each, i) => [each, { draw: heavy(words[i], 'gold', 112), detail: SHOWN }])),
      plate: { draw: tray(150, 25) },
      [points]: { draw: (ctx) => lettering(ctx, '收入图鉴', 0, 0, { size: 28, ink: inks.amount }) },
      ...coins.slots,
      ...glints.slots,
    },
    animations: {
      [idle]: {
        length: LOOP,
        times: 0,
        moves: [
          shine.moves,
          { card: { y: sine(6, LOOP), turn: sine(1.6, LOOP, 0.2) }, banner: { y: sine(3, LOOP, 0.1) } },
          signs.map(({ name, hangs }, i) => ({
            [name]: hangs
              ? { turn: sine(7, LOOP / 2, i * 0.1) }
              : { y: sine(7, LOOP, i * 0.23), x: sine(5, LOOP, i * 0.4) },
          })),
          // They sink one after the other, for ever.
          petals.names.map((each, i) => {
            // How far the petal has sunk, from 0 up to 1, each a quarter of the loop after the
            // other. The second remainder keeps it in that range even when the time is negative.
            const part = (time) => (((time / LOOP + i / 4) % 1) + 1) % 1;
            return {
              [each]: {
                // `(i * 3) % 4` runs 0, 3, 2, 1, which puts the petals at -230, 230, 77 and -77,
                // so two that follow each other in the list fall far apart. The swing of 26 goes
                // twice to and fro in a loop and closes with it.
                x: (time) => ((((i * 3) % 4) - 1.5) / 1.5) * 230 + 26 * Math.sin(TAU * (time / LOOP) * 2 + i),
                // From -250 to 220, just inside the top and bottom of the box.
                y: (time) => -250 + 470 * part(time),
                turn: (time) => 90 * part(time) + i * 50,
                // Raised by 1.6 and cut at 1, so a petal is fully seen from about 0.21 to 0.79 of
                // its way. It is 0 at both ends, where height and turn jump back.
                alpha: (time) => Math.min(1, Math.sin(Math.PI * part(time)) * 1.6),
                size: 0.8,
              },
            };
          }),
          inTurn(glints.names, 1.1, (each) => later(0.4, twinkle(each, { size: 0.9 }))),
        ],
      },
      // Its back whirls up out of the light, slows, and with a flash it is the face.
      [span]: {
        length: 2,
        over: idle,
        events: { show: SHOW },
        moves: [
          { beams: { size: [0, 0, 0.3, 0.7, TURN, 0.8, TURN + 0.2, 1.3, 'out', TURN + 0.5, 1] } },
          {
            back: { alpha: [0, 1, TURN - 0.01, 1, TURN, 0, 'hold'] },
            icon: { alpha: [0, 0, TURN - 0.01, 0, TURN, 1, 'hold'] },
            card: {
              y: [0, 320, 0.42, -34, 'out', TURN, -20, TURN + 0.3, 0],
              size: [0, 0.2, 0.42, 0.92, TURN - 0.08, 0.84, TURN + 0.14, 1.16, TURN + 0.34, 0.97, TURN + 0.5, 1],
              // The cosine makes the width of a spinning card, and the square slows the spin. It
              // makes 2.25 turns by TURN, so the width is 0 there: the card stands edge-on exactly
              // when `back` gives way to `icon`. A whole number of turns would show the change.
              // Afterwards it stays 1, and the move that starts at TURN opens the face.
              wide: (time) => (time < TURN ? Math.cos(TAU * 2.25 * (1 - (1 - Math.max(0, time) / TURN) ** 2)) : 1),
            },
          },
          later(TURN, [
            { card: { wide: [0, 1, 0.001, 0.05, 'hold', 0.1, 1.04, 0.2, 1] } },
            { stage: { y: blow(8, 0.13, 0.1) } },
            ripple('ring', 2, 0.6),
            flashing(['band'], 0.8, 0.3),
            burst(coins.names, {
              spread: 360,
              speed: 2100,
              weight: 1500,
              calm: 0.28,
              life: 1.05,
              flips: 1.4,
              size: 0.8,
            }),
          ]),
          later(0.4, arrive),
          inTurn(signs, 0.06, ({ name }) => later(0.3, [{ [name]: { size: [0, 0, 0.22, 1.2, 0.36, 1] } }])),
          later(SHOW - 0.1, popIn('plate', 0.45)),
          later(SHOW + 0.2, squash('plate', 0.06, 0.2, 0.1)),
        ],
      },
    },
  };
}

/**
 * Gives back a drawing for the tone, which `flurry` then takes as what falls.
 */
const petal = (tone) => (ctx) =>
  solid(ctx, pen('M0 16C-15 4 -11 -13 0 -18C11 -13 15 4 0 16Z'), tone, { r: 15, rim: 2 });

/**
 * Drawn 44 below the bone's origin, so that when the bone turns, the lantern swings from above
 * instead of spinning on the spot.
 */
const hanging = (ctx) => placed(ctx, 0, 44, 0, 2, () => lantern(ctx));

/**
 * The names come as opening first, then idle, the reverse of what `machine` takes in
 * cardMachines.mjs. `words` is read by index, one character for each of LETTERS, so a new text
 * must be as long as that list.
 */
export const armatures = {
  happy_get: gift(
    {
      tone: tones.teal,
      look: 'start',
      light: '#9FF5DA',
      size: 1.7,
      words: '恭喜获得',
      points: 'number',
      sides: [
        [(ctx) => cloud(ctx, tones.pearl, 2.5), 176, 92, 1],
        [(ctx) => lotus(ctx, tones.coral, 1.7), 148, 128, 1],
        [(ctx) => flame(ctx, tones.teal, tones.pearl, 1.5), 196, -40, 1],
      ],
      fall: petal(tones.coral),
    },
    ['happy_get', 'happy_idle'],
  ),
  jnh_gongxi: gift(
    {
      tone: tones.red,
      look: 'win',
      light: '#FFC84A',
      size: 1.4,
      words: '恭喜发财',
      points: 'text_1',
      sides: [
        [hanging, 184, -120, 1.05, true],
        [hanging, 126, -96, 0.7, true],
        [(ctx) => placed(ctx, 0, 0, 0, 1, () => cloud(ctx, tones.gold, 1.8)), 160, 116, 1],
      ],
      fall: petal(tones.coral),
    },
    ['span', 'idle'],
  ),
};
