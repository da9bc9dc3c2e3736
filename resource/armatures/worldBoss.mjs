// What the fight for the world's boss calls out: who has wounded it, who has felled it, when it comes and when it is over.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popIn,
  popOut,
  ripple,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { contour, pen, placed } from '../art/base/solid.mjs';
import { scallop } from '../art/kit/ornaments.mjs';
import { announcements } from './parts/announcements.mjs';
import { helmet, stare } from './parts/diver.mjs';
import { heavy } from './parts/letters.mjs';
import { coin } from './parts/lights.mjs';
import { opened, regalia, spread } from './parts/regalia.mjs';
import {
  arrive,
  band,
  crest,
  GLINTS,
  glintsOn,
  halo,
  LETTERS,
  LOOKS,
  ribbonBones,
  TAILS,
  tail,
  tray,
} from './parts/ribbons.mjs';

/**
 * When the result starts to leave: name, plate, fins and wings go together, with 0.5 left of the
 * 3.6.
 */
const CLOSING = 3.1;
/**
 * The first crack is the one a dazed head shows; a broken head gets all four, so the order
 * matters.
 */
const CRACKS = ['M-64 -66L-38 -44L-50 -18L-30 -6', 'M-38 -44L-10 -50', 'M70 30L48 44L58 66', 'M20 -84L28 -58L14 -44'];
/** Its head in the shell of the ribbon: dazed, or broken. */
const trophy = (ctx, frame) => {
  // Frame 0 is the wounded boss and frame 1 the felled one, with the trims of the same looks that
  // the two announcements use.
  scallop(ctx, 132, 9, LOOKS[frame ? 'win' : 'bonus'].trim);
  // The cracks are drawn inside the callback so that they tilt and shrink with the helmet.
  placed(ctx, 0, -84, frame ? 0.16 : -0.08, 0.86, () => {
    helmet(ctx);
    stare(ctx, 2);
    for (const crack of frame ? CRACKS : CRACKS.slice(0, 1)) {
      contour(ctx, pen(crack), '#3A1A06', 9);
      // Over the dark line of 9 this leaves a rim of (9 - 2.4) / 2 = 3.3 on either side; in the
      // other order it would be buried.
      contour(ctx, pen(crack), '#FFF0B0', 2.4);
    }
  });
};
const money = crowd('money', 24, { parent: 'stage', at: [0, 40], draw: coin, depth: -0.5 });
/**
 * Deals the 24 coins into three bursts of eight: burst 1 takes indices 1, 4, 7 and on to 22. No
 * coin is in two bursts, which would move it from two sides at once. The last starts at about 1.7
 * and lives 1.3, so it ends just before CLOSING.
 */
const fountain = (i) =>
  burst(
    money.names.filter((_, own) => own % 3 === i),
    { towards: -90, spread: 130, speed: 2900, weight: 2300, calm: 0.24, life: 1.3, flips: 1.6, size: 1.1, seed: i * 7 },
  );
/**
 * Shared by both results. Crest, flash and jolt fall together at 0.62. The number has no move of
 * its own: its slot sits on the bone `plate` and comes and goes with it.
 */
const told = [
  later(0.45, popIn('name', 0.36)),
  later(0.6, popIn('plate', 0.4)),
  later(0.62, { crest: { turn: blow(16, 0.4, 0.3), x: blow(14, 0.12, 0.16) } }),
  later(0.62, flashing(['crest'], 0.9, 0.3)),
  later(CLOSING, [popOut('name', 0.3), popOut('plate', 0.3)]),
];

const glints = glintsOn('banner', GLINTS);
/**
 * The row is the frame of the letters: 0 for `span`, 1 for `end`, 2 for `start`, 3 for `dead`. The
 * crest takes the row's remainder by 2, so rows 0 and 2 show the first icon, 1 and 3 the second.
 * Reordering the rows changes both, and each row needs a character for every letter.
 */
const WAITING = ['首领来袭', '战斗结束', '战斗开始', '首领倒下'];
/** It stays as long as there is something to count. */
const waiting = (frame, isTimed = true) => ({
  length: 1.2,
  moves: [
    LETTERS.map((part) => ({ [part]: { frame } })),
    { crest: { frame: frame % 2 } },
    arrive,
    { halo: { alpha: [0, 0, 0.2, 1], size: [0, 0.3, 0.4, 1.1, 0.6, 1] } },
    isTimed ? later(0.3, popIn('plate', 0.4)) : { plate: { size: 0 } },
    inTurn(glints.names, 0.08, (each) => later(0.6, twinkle(each))),
  ],
});

/**
 * In `wb1_status` only `start` is untimed: its plate is set to size 0, and `end_time`, which hangs
 * on that bone, shrinks away with it. The drawings of crest and letters are chosen by frame at the
 * time of drawing, so one skeleton can say four things.
 */
export const armatures = {
  wb1_result: announcements(
    {
      jishang: { text: '击伤首领', look: 'bonus', moves: [told, later(0.62, ripple('echo', 1.4, 0.6))] },
      jibai: {
        text: '击败首领',
        look: 'win',
        moves: [
          told,
          opened(0.3, CLOSING),
          spread('fin', 0.45, CLOSING),
          spread('wing', 0.55, CLOSING),
          later(0.62, ripple('echo', 2.2, 0.8)),
          inTurn([0, 1, 2], 0.5, (i) => later(0.7, fountain(i))),
        ],
      },
    },
    {
      length: 3.6,
      bones: {
        ...regalia.bones,
        plate: { parent: 'stage', at: [0, 162] },
        name: { parent: 'stage', at: [0, 90] },
        ...money.bones,
      },
      slots: {
        ...regalia.slots,
        ...money.slots,
        crest: { draw: trophy, frames: 2 },
        name: { box: [-190, -20, 190, 20] },
        number: { bone: 'plate', box: [-190, -40, 190, 40] },
      },
    },
  ),
  wb1_status: {
    light: '#FFFDF0',
    bones: {
      stage: {},
      halo: { parent: 'stage', scale: [0.8, 0.7] },
      plate: { parent: 'stage', at: [0, 62] },
      ...ribbonBones({ at: [0, -24], scale: 0.6 }),
      ...glints.bones,
    },
    slots: {
      halo: { draw: halo('start'), detail: 0.25 },
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: tail('start') }])),
      crest: { draw: (ctx, frame) => crest('start', ['号角', '排行榜'][frame])(ctx), frames: 2 },
      plate: { draw: tray(210, 40) },
      end_time: { bone: 'plate', box: [-200, -36, 200, 36] },
      band: { bone: 'banner', draw: band('start') },
      ...Object.fromEntries(
        LETTERS.map((name, i) => [
          name,
          { draw: (ctx, frame) => heavy(WAITING[frame][i], 'gold', 116)(ctx), frames: WAITING.length },
        ]),
      ),
      ...glints.slots,
    },
    animations: {
      span: waiting(0),
      end: waiting(1),
      start: waiting(2, false),
      dead: waiting(3),
    },
  },
};
