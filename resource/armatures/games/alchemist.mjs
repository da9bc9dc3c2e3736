// The alchemist at the left of his furnace: he calls it, presents it, casts his power into it, and is singed when it fails.
import { blow, burst, crowd, inTurn, later, ripple, squash, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { glow } from '../../art/base/light.mjs';
import { smoke } from '../../art/games/smoke.mjs';
import { beards } from '../../art/heroes/hair.mjs';
import { CAST } from '../../art/heroes/sages.mjs';
import { alive } from '../parts/heroMoves.mjs';
import { FIERCE, GRIT, HURT, mood, SHOUT } from '../parts/heroStrikes.mjs';
import { ring, star } from '../parts/lights.mjs';
import { hostOf } from './hosts.mjs';

/**
 * Poses one figure and gives it a resting loop and six acts that play over that loop: arriving,
 * calling, presenting, two strengths of casting, and failing. The body comes from hostOf; this
 * code adds a flare and a ring at the whisk, light bolts, smoke puffs and a second, sooty beard.
 * casts() moves the body and sent() the bolts, and an act has to pass them matching moments, as
 * neither knows of the other. The acts return his limbs to 0 at their end, so that the loop takes
 * over without a jump.
 */
const LIGHT = '#FFC24A';
/**
 * Used three times, for the figure, for the resting moves and for the size of the sooty beard, so
 * swapping the look here keeps those in agreement.
 */
const look = CAST.laojun;
/**
 * Its bones and slots are spread into the armature below, and the acts address them by name: root,
 * head, beard, cloud, foreArm, foreFore, foreHand and hindArm. A figure without one of these would
 * leave a move with nothing to act on.
 */
const figure = hostOf(look, 0.88);
/**
 * Tones for the beard after the bang. They go to beards.long at the look's own size, so that the
 * sooty copy covers the same place as the beard it stands in for.
 */
const soot = { light: '#8E8496', body: '#4C4456', shade: '#2A2434', rim: '#14101C' };

/**
 * Nine is the highest count that sent() is asked for, in murvartfagong1; murvartfagong takes the
 * first seven. Asking for more would not fail, but slice would simply yield these nine.
 */
const bolts = crowd('bolt', 9, { parent: 'stage', draw: star(LIGHT), detail: 0.7 });
/**
 * In murvartshibai the first four burst out at once and rise, having a negative weight. The last
 * two are held back until 1.02, so they are in the air when the clean beard returns at 1.1, and
 * they are gone at 1.38, before the act ends at 1.4.
 */
const puffs = crowd('puff', 6, {
  parent: 'stage',
  draw: smoke({ ink: '#1A1420', body: ['#8A8296', '#544C64', '#2E2840', '#241C34'], curl: '#B4ACC4' }),
  detail: 0.6,
});

/**
 * Start and end of a bolt's path, in stage units. They are fixed points and do not follow his
 * hand, so a changed pose in casts() means setting WHISK anew. MOUTH lies to the right of the box,
 * whose edge is at 210. Between them the bolts fan out by i % 3, passing heights of -90, -10 and
 * 70 halfway, then meet again at the mouth.
 */
const [WHISK, MOUTH] = [
  [196, 6],
  [430, -50],
];
/** Light runs from his whisk into the furnace. */
const sent = (at, count, gap = 0.06) =>
  inTurn(bolts.names.slice(0, count), gap, (name, i) =>
    later(at, {
      [name]: {
        x: [0, WHISK[0], 0.32, MOUTH[0], 'in'],
        y: [0, WHISK[1], 0.16, -90 + (i % 3) * 80, 0.32, MOUTH[1], 'in'],
        size: [0, 0.3, 0.1, 0.9, 0.3, 0.5, 0.34, 0],
        turn: [0, 0, 0.34, 200],
        alpha: [-0.01, 0, 0, 1, 0.33, 1, 0.34, 0],
      },
    }),
  );

/** Draws back, and throws his whole arm forward `at` a moment. */
const casts = (at, end, force = 1) => [
  {
    root: {
      x: [0, 0, at - 0.1, -26 * force, at + 0.06, 26 * force, end - 0.3, 16, end, 0],
      y: [0, 0, at - 0.1, 10 * force, at + 0.06, -14 * force, end - 0.3, -8, end, 0],
      turn: [0, 0, at - 0.1, -7 * force, at + 0.06, 7 * force, end - 0.3, 4, end, 0],
    },
    foreArm: { turn: [0, 0, at - 0.12, -72, at + 0.06, -22, at + 0.2, -32, end - 0.3, -28, end, 0] },
    foreFore: { turn: [0, 0, at - 0.12, 44, at + 0.06, 34, end - 0.3, 30, end, 0] },
    foreHand: { turn: [0, 0, at - 0.12, -34, at + 0.08, 22, end - 0.3, 12, end, 0] },
    head: { turn: [0, 0, at - 0.1, -7, at + 0.08, 7, end - 0.3, 4, end, 0] },
    aura: { alpha: [0, 0, at, 0.9, end - 0.2, 0.5, end, 0], size: [0, 0.6, at, 1.1] },
  },
  mood(FIERCE, GRIT, 0.1, at),
  mood(FIERCE, SHOUT, at, end - 0.25),
  later(at, [twinkle('flare', { size: 1.5 * force, time: 0.4 }), ripple('ring', 0.9 * force, 0.45)]),
];

/**
 * The slots of the figure are copied in their order, with `singed` put in right after `beard` and
 * on the same bone, so it moves with it and lies directly over it. murvartshibai swaps the two by
 * alpha within 0.03 and back between 1.1 and 1.12; both tracks must keep the same times, or he
 * shows two beards or none. Bolts must land before their act ends: in murvartfagong1 the ninth
 * leaves at 0.64 + 8 * 0.075 = 1.24 and is out at 1.58, of 1.8.
 */
const luckydb_tsljrole = {
  light: '#FFFBE4',
  box: [-210, -260, 210, 260],
  bones: {
    ...figure.bones,
    flare: { parent: 'foreHand', at: [44, -118] },
    ring: { parent: 'foreHand', at: [44, -118] },
    ...bolts.bones,
    ...puffs.bones,
  },
  slots: {
    aura: { draw: (ctx) => glow(ctx, 0, 0, 230, LIGHT, 0.95, 'source-over'), alpha: 0, detail: 0.2 },
    ...Object.fromEntries(
      Object.entries(figure.slots).flatMap(([name, slot]) => [
        [name, slot],
        ...(name === 'beard'
          ? [['singed', { bone: 'beard', draw: drawn(beards.long(soot, 17), look.size), alpha: 0 }]]
          : []),
      ]),
    ),
    flare: { draw: star(LIGHT), alpha: 0 },
    ring: { draw: ring(LIGHT), alpha: 0, detail: 0.4, additive: true },
    ...bolts.slots,
    ...puffs.slots,
  },
  animations: {
    murvartdaiji: { length: 2.4, times: 0, moves: alive(look) },
    // He comes riding on his cloud, brakes, and lifts the whisk.
    murvartrwcx: {
      length: 1.2,
      over: 'murvartdaiji',
      events: { murvartwf_zh: 0.9 },
      moves: [
        {
          root: {
            x: [0, -620, 0.5, 36, 'out', 0.72, -10, 0.92, 0],
            y: [0, -90, 0.5, 16, 0.72, -6, 0.92, 0],
            turn: [0, 16, 0.36, 10, 0.54, -13, 0.74, 4, 0.92, 0],
          },
          cloud: { wide: [0, 1.35, 0.4, 1.2, 0.54, 0.84, 0.74, 1.06, 0.92, 1] },
          foreArm: { turn: [0.5, 0, 0.66, 20, 0.9, -66, 1.06, -56, 1.2, 0] },
          foreFore: { turn: [0.66, 0, 0.9, 46, 1.06, 42, 1.2, 0] },
          hindArm: { turn: [0, -30, 0.5, 40, 0.9, 0] },
        },
        later(0.9, twinkle('flare', { size: 1.2, time: 0.3 })),
      ],
    },
    // The whisk waves over his head.
    murvartzhaohuan: {
      length: 1.2,
      over: 'murvartdaiji',
      moves: [
        {
          root: { y: [0, 0, 0.16, 12, 0.4, -32, 0.86, -26, 1.16, 0], turn: [0, 0, 0.4, -4, 0.86, 3, 1.16, 0] },
          foreArm: { turn: [0, 0, 0.16, 14, 0.36, -82, 0.86, -74, 1.16, 0] },
          foreFore: { turn: [0.16, 0, 0.36, 56, 0.86, 50, 1.16, 0] },
          foreHand: { turn: [0.16, 0, 0.34, -44, 0.48, 40, 0.62, -40, 0.76, 34, 0.9, -16, 1.1, 0] },
          hindArm: { turn: [0, 0, 0.4, 56, 0.86, 48, 1.16, 0] },
          head: { turn: [0, 0, 0.4, -8, 0.86, -6, 1.16, 0] },
          aura: { alpha: [0.1, 0, 0.5, 0.8, 0.9, 0.6, 1.2, 0] },
        },
        mood(FIERCE, SHOUT, 0.3, 0.95),
        later(0.4, [ripple('ring', 1.1, 0.5), twinkle('flare', { size: 1.3, time: 0.45 })]),
      ],
    },
    // With a bow and a sweep of his sleeve he shows what he has.
    murvartxianji: {
      length: 1,
      over: 'murvartdaiji',
      moves: [
        {
          root: { turn: [0, 0, 0.14, -5, 0.36, 9, 0.7, 7, 1, 0], x: [0, 0, 0.14, -10, 0.36, 18, 0.7, 14, 1, 0] },
          foreArm: { turn: [0, 0, 0.14, 26, 0.38, -34, 0.5, -28, 0.7, -30, 1, 0] },
          foreFore: { turn: [0, 0, 0.14, -20, 0.38, 52, 0.7, 46, 1, 0] },
          head: { turn: [0, 0, 0.4, 9, 0.7, 7, 1, 0] },
          hindArm: { turn: [0, 0, 0.4, -26, 1, 0] },
        },
        later(0.36, twinkle('flare', { size: 1, time: 0.35 })),
      ],
    },
    murvartfagong: { length: 1.4, over: 'murvartdaiji', moves: [casts(0.4, 1.4), sent(0.42, 7, 0.07)] },
    murvartfagong1: {
      length: 1.8,
      over: 'murvartdaiji',
      moves: [
        casts(0.62, 1.8, 1.4),
        {
          root: {
            y: [0, 0, 0.5, -44, 0.66, -20, 1.4, -16, 1.8, 0],
            size: [0, 1, 0.5, 0.96, 0.68, 1.08, 1.4, 1.05, 1.8, 1],
          },
          hindArm: { turn: [0, 0, 0.5, 88, 0.68, 20, 1.4, 26, 1.8, 0] },
          stage: { x: (time) => (time > 0.66 && time < 1.4 ? 3 * Math.sin(time * 70) : 0) },
        },
        sent(0.64, 9, 0.075),
      ],
    },
    // The bang blows soot into his beard; he blinks, and shakes it off.
    murvartshibai: {
      length: 1.4,
      over: 'murvartdaiji',
      moves: [
        {
          root: { x: [0, 0, 0.06, -46, 0.3, -24, 1, -16, 1.3, 0], turn: [0, 0, 0.06, -13, 0.26, 4, 0.4, 0] },
          head: {
            // One function serves both movements, the recoil from the bang and the later shaking
            // of the head. Subtracting 0.94 makes the shake start from 0, and 0.3 * 62 = 18.6
            // radians is just under three full swings, so it also stops near 0, about -4 degrees,
            // instead of snapping back from the side. The shake spans the moment when the beard
            // comes clean.
            turn: (time) =>
              time > 0.94 && time < 1.24 ? 15 * Math.sin((time - 0.94) * 62) : blow(-9, 0.3, 0.14)(time),
          },
          hindArm: { turn: [0, 0, 0.06, 76, 0.36, 12, 0.9, 0] },
          foreArm: { turn: [0, 0, 0.06, -60, 0.36, 10, 0.9, 6, 1.2, 0] },
          foreFore: { turn: [0, 0, 0.06, 50, 0.36, 0] },
          singed: { alpha: [0, 0, 0.03, 1, 1.1, 1, 1.12, 0] },
        },
        { beard: { alpha: [0, 1, 0.03, 0, 1.1, 0, 1.12, 1], high: [0, 1, 0.05, 1.3, 0.2, 0.9, 0.34, 1] } },
        squash('root', 0.1, 0.24, 0.12),
        mood(HURT, SHOUT, 0.01, 0.6),
        mood(HURT, GRIT, 0.6, 1.26),
        burst(puffs.names.slice(0, 4), {
          from: [60, -40],
          towards: -110,
          spread: 130,
          speed: 900,
          weight: -220,
          calm: 0.22,
          life: 0.9,
          size: 0.95,
        }),
        later(
          1.02,
          burst(puffs.names.slice(4), {
            from: [0, -60],
            towards: -90,
            spread: 220,
            speed: 800,
            life: 0.36,
            weight: 0,
            calm: 0.2,
            size: 0.6,
          }),
        ),
      ],
    },
  },
};

export const armatures = { luckydb_tsljrole };
