// The matchmaker hangs up his board by moonlight: columns shine, factors fall from the sky, and wishes rise at the end.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  beam,
  board,
  branch,
  cord,
  firework,
  flash,
  fly,
  flyWing,
  halo,
  heart,
  letter,
  litCell,
  locket,
  MOON,
  moon,
  night,
  plate,
  ray,
  shine,
  shownCell,
  streak,
  thread,
  trail,
  wish,
} from '../../art/games/grid.mjs';
import { armatures as heroes } from '../heroes.mjs';
import { guest } from '../parts/guests.mjs';
import { LOOP } from '../parts/heroMoves.mjs';
import { mood, SHOUT } from '../parts/heroStrikes.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';

/**
 * Left, top, right and bottom of the scene, 1680 by 1120 around the origin. The night slot uses
 * the same rectangle, so a change here resizes both.
 */
const STAGE = [-840, -560, 840, 560];
/**
 * Spread into slots that stay unseen until an animation raises their alpha. The order inside a
 * slot matters: a detail written after the spread replaces 0.4, as the firefly's ring does with
 * 0.25.
 */
const light = { alpha: 0, additive: true, detail: 0.4 };
/**
 * The same as light but without a detail, so a slot can name its own before or after the spread.
 */
const lamp = { alpha: 0, additive: true };

// ── The night and its host ───────────────────────────────────────────────────

const BOARD = [98, 24];
/** The board hangs from here, far above. */
const HOOK = -760;
/**
 * Each key names both a bone and its slot, and each number is the x of that cord on the hung bone.
 * Both cords sit at y -302 there.
 */
const CORDS = { cordLeft: -300, cordRight: 300 };
/**
 * The host's parts carry the prefix host_, and the moves below reach them by it, as in host_head
 * or host_foreArm. Changing the prefix means changing those keys and the faces helper too.
 */
const host = guest('host', heroes.zqfish_yuelao, { parent: 'stage', at: [-530, 104], size: 0.77, idle: 'idle' });
/**
 * These belong to the stage, beside the host at x -530, so a jolt of the board doesn't carry them
 * along.
 */
const hearts = crowd('heart', 10, { parent: 'stage', at: [-520, 0], draw: (ctx) => heart(ctx, 0, 0, 1.3) });
/**
 * Parented to hung, so the burst in catches can start at the column's own x and TOP without
 * turning them into stage coordinates.
 */
const sparks = crowd('spark', 16, { parent: 'hung', draw: star('#FFD25A'), detail: 0.6 });
const glowing = crowd('glow', 9, { parent: 'stage', draw: halo, additive: true, detail: 0.6 });
const glints = glintsOn('hung', [
  [-470, -306],
  [180, -304],
  [500, 160],
  [-240, 306],
]);
/**
 * Puts host_ before each part name that mood returns, leaving the moves as they are. Without it
 * the keys would miss the guest's bones.
 */
const faces = (moves) => Object.fromEntries(Object.entries(moves).map(([part, move]) => [`host_${part}`, move]));

/**
 * Movement for the idle loop alone. The periods written here are LOOP or half of it, so these
 * swings are back where they began when the loop restarts.
 */
const alive = [
  host.alive,
  { board: { turn: sine(0.2, LOOP) }, branch: { turn: sine(1.2, LOOP, 0.2) } },
  glowing.names.map((name, i) => ({
    [name]: {
      // Multiplying by 0.755 and keeping the fraction scatters the lights without random numbers,
      // so the layout is the same each time. Light 0 rests at -620, light 1 at about 316 and light
      // 2 at about 12; the sine then sways each by 34.
      x: (time) => -620 + ((i * 0.755) % 1) * 1240 + sine(34, LOOP, i * 0.27)(time),
      // A different factor, 0.57, keeps height from following x. The period is half that of x, so
      // a light rises and falls twice while it sways sideways once.
      y: (time) => -330 + ((i * 0.57) % 1) * 660 + sine(22, LOOP / 2, i * 0.4)(time),
      // Swings between 0 and 0.7, so alpha doesn't go below zero. Odd lights pulse twice in a LOOP
      // and even ones once, which keeps them from blinking together.
      alpha: (time) => 0.35 + sine(0.35, LOOP / (1 + (i % 2)), i * 0.3)(time),
      size: 0.3 + ((i * 0.414) % 1) * 0.3,
    },
  })),
];
/** The thread flies out of his hand, holds, and is drawn back. */
const thrown = (at, held) => [
  {
    host_hindArm: { turn: [at - 0.16, 0, at - 0.02, -52, at + 0.08, 44, at + held, 30, at + held + 0.24, 0] },
    host_torso: { turn: [at - 0.16, 0, at - 0.02, 7, at + 0.08, -9, at + held, -6, at + held + 0.24, 0] },
    host_root: { y: [at - 0.16, 0, at - 0.02, 10, at + 0.1, -16, at + held, -4, at + held + 0.2, 0] },
  },
  later(at, {
    thread: {
      alpha: [0, 0, 0.01, 1, held + 0.17, 1, held + 0.18, 0],
      wide: [0, 0.03, 0.16, 1.06, 'out', 0.24, 0.97, 0.32, 1, held, 1, held + 0.17, 0.04, 'in'],
      high: [0, 0.5, 0.12, 1.3, 0.24, 0.9, held, 1, held + 0.17, 0.3],
    },
  }),
  faces(mood(0, SHOUT, at, at + held)),
];
/** It catches the uppermost cell of the column whose middle lies there on the board. */
const COLUMNS = [-362, -181, 0, 181, 362];
/**
 * HAND is in stage coordinates and is where the thread bone sits; TOP is a height on the board.
 * REACH is the distance at which the thread has size 1, so it must change if the drawn thread's
 * length does.
 */
const [HAND, TOP, REACH] = [[-462, 88], -90, 764];
/**
 * Builds the throw for one column, whose x is measured from the middle of the board. The thread
 * first overshoots 0.16 after it leaves the hand at 0.16, so the jolt, ring and sparks wait until
 * 0.32. Shifting the throw means shifting that moment as well.
 */
const catches = (x) => {
  // The way from the hand to the cell, with BOARD added to bring the cell into stage coordinates.
  // For x 0 it is 560 across and 154 up, about 581 long, which gives the thread a size of about
  // 0.76 and a turn of about -15 degrees.
  const way = [BOARD[0] + x - HAND[0], BOARD[1] + TOP - HAND[1]];
  return {
    length: 0.8,
    over,
    moves: [
      thrown(0.16, 0.34),
      { thread: { size: Math.hypot(...way) / REACH, turn: (Math.atan2(way[1], way[0]) * 180) / Math.PI } },
      later(0.32, [
        jolt(12),
        { ring: { x, y: TOP } },
        ripple('ring', 1.6, 0.4),
        burst(sparks.names, { from: [x, TOP], speed: 1700, weight: 900, calm: 0.2, life: 0.45, size: 0.7 }),
      ]),
    ],
  };
};
/**
 * Knocks the hung bone up or down and swings the board with 3 percent of the same force, so 12
 * gives 0.36 degrees. The swing stays this small because it pivots on the far hook. This constant
 * and the next are read inside catches, so catches may not be called above them.
 */
const jolt = (force) => ({ hung: { y: blow(force, 0.15, 0.09) }, board: { turn: blow(force * 0.03, 0.3, 0.16) } });
/**
 * Shared by the one-shot animations of this board through the shorthand property. Its value is the
 * key of the looping animation in the same armature, so the two must be renamed together.
 */
const over = 'idle';

/**
 * The board bone pivots at HOOK, while hung takes HOOK off again: -760 plus 784 puts its origin at
 * y 24, the board's resting height. So a turn on board swings everything from far above, and a y
 * on hung moves it straight. The frame, cords, ring, sparks and glints follow hung, but the thread
 * stays on the stage with the hand.
 */
const luckydb_yuelaoui = {
  light: '#FFF6E0',
  box: STAGE,
  bones: {
    stage: {},
    night: { parent: 'stage' },
    moon: { parent: 'stage', at: MOON },
    branch: { parent: 'stage', at: [650, -330] },
    board: { parent: 'stage', at: [BOARD[0], HOOK] },
    hung: { parent: 'board', at: [0, BOARD[1] - HOOK] },
    ...Object.fromEntries(Object.entries(CORDS).map(([name, x]) => [name, { parent: 'hung', at: [x, -302] }])),
    murvartwfjm: { parent: 'hung' },
    ...host.bones,
    thread: { parent: 'stage', at: HAND },
    ring: { parent: 'hung' },
    ...hearts.bones,
    ...sparks.bones,
    ...glowing.bones,
    ...glints.bones,
  },
  slots: {
    night: { draw: night, detail: 0.45, box: STAGE },
    moon: { draw: moon, detail: 0.7 },
    ...glowing.slots,
    branch: { draw: branch },
    frame: { bone: 'hung', draw: board, detail: 0.8 },
    ...Object.fromEntries(Object.keys(CORDS).map((name) => [name, { draw: cord }])),
    murvartwfjm: { box: [-475, -280, 475, 280] },
    ring: { draw: ring('#FFD0DA', 0.6), ...light },
    thread: { draw: thread, alpha: 0, detail: 0.8 },
    ...host.slots,
    ...hearts.slots,
    ...sparks.slots,
    ...glints.slots,
  },
  animations: {
    idle: {
      length: LOOP,
      times: 0,
      moves: [alive, inTurn(glints.names, 0.5, (each) => later(0.1, twinkle(each, { size: 0.8 })))],
    },
    // Night falls, he floats in and throws his thread; the board comes down on it and swings to rest, and he claps.
    murvartcx: {
      length: 2.2,
      over,
      moves: [
        {
          night: { alpha: [0, 0, 0.24, 1] },
          moon: { y: [0.06, 520, 0.5, -24, 'out', 0.66, 6, 0.78, 0] },
          branch: { x: [0.1, 330, 0.5, -16, 'out', 0.68, 0], turn: [0.1, 30, 0.5, -6, 0.72, 0] },
          host: { x: [0.16, -330, 0.62, 22, 'out', 0.8, 0], turn: [0.16, 16, 0.6, -8, 0.8, 0], y: [0.16, 60, 0.62, 0] },
          hung: { y: [0, -720, 0.98, -720, 1.26, 20, 'in', 1.4, -26, 1.54, 4, 1.64, 0] },
          board: {
            // A swing that dies away after the board comes down. The sine is zero at 1.2, so it
            // starts without a jump; the strength falls to about a third every 0.3 seconds, and by
            // 2.2 less than 0.07 degrees is left.
            turn: (time) => (time > 1.2 ? 1.7 * Math.exp((1.2 - time) / 0.3) * Math.sin((time - 1.2) * 11) : 0),
          },
        },
        thrown(0.82, 0.36),
        // It catches the board above, and he pulls.
        { thread: { turn: [0.82, -30, 1.06, -34, 1.24, 2, 'in', 1.4, 0] } },
        later(1.24, [
          ripple('ring', 3.4, 0.5),
          burst(sparks.names, { speed: 2600, weight: 900, calm: 0.24, life: 0.6, size: 0.8 }),
        ]),
        // Two claps and a nod.
        {
          host_foreArm: { turn: [1.5, 0, 1.6, 34, 1.68, -10, 1.78, 34, 1.86, -10, 2.1, 0] },
          host_hindArm: { turn: [1.5, 0, 1.6, -30, 1.68, 12, 1.78, -30, 1.86, 12, 2.1, 0] },
          host_head: { turn: [1.8, 0, 1.92, 11, 2.02, -3, 2.14, 0] },
        },
      ],
    },
    murvartgd: {
      length: 0.3,
      over,
      moves: [jolt(9), { host_head: { turn: [0, 0, 0.08, 9, 0.2, -2, 0.3, 0] } }],
    },
    ...Object.fromEntries(COLUMNS.map((x, i) => [`murvartxz${i}`, catches(x)])),
    // He laughs until his beard shakes.
    murvartx5: {
      length: 0.8,
      over,
      moves: [
        {
          host_root: { y: (time) => -18 * Math.abs(Math.sin(time * 15)) * (time < 0.63 ? 1 : 0) },
          host_head: {
            turn: [0, 0, 0.12, -13, 0.6, -10, 0.78, 0],
            // The cut at 0.63 falls after four and a half shakes of 0.14, where the sine passes
            // zero, so the head doesn't jump. The body's hops end there too: 15 times 0.63 is
            // close to three half turns. Change one of these numbers and the others need to
            // follow.
            y: (time) => (time < 0.63 ? sine(2.4, 0.14)(time) : 0),
          },
          host_foreArm: { turn: [0, 0, 0.14, -30, 0.6, -24, 0.78, 0] },
          host_hindArm: { turn: [0, 0, 0.14, 30, 0.6, 24, 0.78, 0] },
        },
        faces(mood(0, SHOUT, 0.06, 0.72)),
        later(0.08, [
          jolt(10),
          burst(hearts.names, { towards: -90, spread: 110, speed: 900, weight: -200, calm: 0.3, life: 0.68 }),
        ]),
      ],
    },
  },
};

// ── A cell turns over ────────────────────────────────────────────────────────

const crumbs = crowd('crumb', 7, { parent: 'stage', draw: star('#FFE27A'), detail: 0.5 });
/**
 * The cell is squeezed to 0.04 of its height at 0.17, and there the back gives way to the face.
 * The face is fully in at 0.17 and the back only leaves by 0.18, so no empty frame shows between
 * them. The content bone hangs from cell and is squeezed with it, while the crumbs sit on the
 * stage and fly free.
 */
const luckydb_yuelaowffz = {
  light: '#FFF6D0',
  box: [-89, -52, 89, 52],
  bones: { stage: {}, cell: { parent: 'stage' }, murvartsz1: { parent: 'cell' }, ...crumbs.bones },
  slots: {
    back: { bone: 'cell', draw: litCell, alpha: 0 },
    face: { bone: 'cell', draw: shownCell },
    murvartsz1: { box: [-75, -35, 75, 35] },
    ...crumbs.slots,
  },
  animations: {
    murvartfanzhuan: {
      length: 0.5,
      moves: [
        {
          cell: {
            high: [0, 1, 0.06, 1.06, 0.17, 0.04, 'in', 0.27, 1.16, 'out', 0.36, 0.95, 0.45, 1],
            y: [0, 0, 0.17, -12, 0.3, 0],
          },
          back: { alpha: [0, 1, 0.17, 1, 0.18, 0] },
          face: { alpha: [0.16, 0, 0.17, 1] },
          murvartsz1: { alpha: [0.16, 0, 0.17, 1], size: [0.17, 0.5, 0.29, 1.34, 0.39, 0.93, 0.48, 1] },
        },
        later(0.17, [
          flashing(['face'], 0.9, 0.2),
          burst(crumbs.names, { speed: 900, weight: 900, calm: 0.16, life: 0.3, size: 0.36 }),
        ]),
      ],
    },
  },
};

// ── What happens to a column ─────────────────────────────────────────────────

const shards = crowd('shard', 12, { parent: 'stage', draw: ray, detail: 0.6, additive: true });
/**
 * One set serves two uses: it is thrown outward by burst in the one-shot animations and climbs
 * through rising in the loops. An animation should give it one of these, since both steer the same
 * bones.
 */
const glitter = crowd('glitter', 10, { parent: 'stage', draw: star('#FFFFFF'), detail: 0.5, additive: true });
/**
 * An endless climb for looping animations. The animation's length must be a whole number of climbs
 * or the glitter jumps at the seam: 1.2 holds one climb of 1.2, or two of 0.6. The strength scales
 * the brightest alpha.
 */
const rising = (length, strength = 1) =>
  glitter.names.map((name, i) => {
    // How far this glitter has climbed, from 0 up to 1, then over again. The offset of 0.57 for
    // each index spreads them out, so at time 0 glitter 1 is already 57 percent of the way.
    const part = (time) => (time / length + i * 0.57) % 1;
    return {
      [name]: {
        x: (((i * 0.755) % 1) - 0.5) * 160,
        // Goes from 150 below the middle to 150 above, then drops back to the bottom at once when
        // the part wraps.
        y: (time) => 150 - 300 * part(time),
        turn: (time) => 90 * part(time),
        size: 0.25 + ((i * 0.618) % 1) * 0.35,
        // Zero at both ends of the climb and full in the middle, which hides the leap from top to
        // bottom and the turn's leap from 90 to 0.
        alpha: (time) => strength * Math.sin(part(time) * Math.PI),
      },
    };
  });
/** Light on the frame's way round: two gleams that chase each other. */
const chasing = (length) =>
  ['streak1', 'streak2'].map((name, i) => {
    // Half the width and half the height of the path, which is 176 by 312 and lies inside the
    // armature's box of 220 by 350.
    const [half, high] = [88, 156];
    // Distance covered along the outline, whose full length is 976. The second gleam is half a lap
    // ahead, 488, so the two start at opposite corners. With a length of 1.2 one lap fills the
    // loop exactly.
    const way = (time) => (((time / length + i / 2) % 1) * 4 * (half + high)) % (4 * (half + high));
    // Turns a distance into x, y and turn, going along the top, down the right side, back along
    // the bottom and up the left. The sides end at 176, 488, 664 and 976, and the tests rely on
    // that order. After 0.3 of a 1.2 lap the first gleam has gone 244 and is at 88, -88 on the
    // right side.
    const at = (time) => {
      const done = way(time);
      if (done < 2 * half) return [done - half, -high, 0];
      if (done < 2 * half + 2 * high) return [half, done - 2 * half - high, 90];
      if (done < 4 * half + 2 * high) return [half - (done - 2 * half - 2 * high), high, 0];
      return [-half, high - (done - 4 * half - 2 * high), 90];
    };
    // The slots start at alpha 0, so it is set to 1 here or the gleams would run unseen.
    return { [name]: { alpha: 1, x: (time) => at(time)[0], y: (time) => at(time)[1], turn: (time) => at(time)[2] } };
  });
/** Rays that leave the frame on all sides. */
const bursting = (reach) =>
  shards.names.map((name, i) => {
    // One ray for each twelfth of the circle, pushed on by less than half a step so that they look
    // uneven but don't swap places. Ray 1 gets 1.309 steps of 30 degrees, about 39.
    const angle = ((i + 0.5 * ((i * 0.618) % 1)) / shards.names.length) * 2 * Math.PI;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    // Fast at first, then slowing towards reach: with 90 a ray has gone about 57 after 0.1 and
    // about 87 by 0.36, when it has faded. The floor of zero on time keeps the rays from being
    // drawn inward before the start.
    const way = (time) => reach * (1 - Math.exp(-Math.max(0, time) / 0.1));
    return {
      [name]: {
        // The starting radius is 80 across and, below, 140 in height, so the rays leave from an
        // oval near the tall frame instead of from its middle. The distance travelled is the same
        // in both directions.
        x: (time) => x * (80 + way(time)),
        y: (time) => y * (140 + way(time)),
        turn: (angle * 180) / Math.PI + 90,
        high: [0, 0.4, 0.08, 1.3, 0.36, 0.5],
        alpha: [0, 0, 0.02, 1, 0.36, 0],
      },
    };
  });
/**
 * The moment the closing wave reaches size 1 with no tilt and the frame takes its place. Both are
 * opaque at that instant, so the change doesn't show. The keys around it are counted from here
 * except the early 0.1 and the final 0.9, so it must stay above 0.1 and, with the 0.3 that follows
 * it, within 0.9.
 */
const CAUGHT = 0.34;
/**
 * Lights laid over a column. The beam, flash, frame, wave and streaks start at alpha 0, so an
 * animation has to raise whichever it wants seen. Frame and wave share one drawing: the frame
 * stays while the wave grows out of it and fades, or closes in on it from outside. The animations
 * with times 0 rely on periods that fit into 1.2.
 */
const luckydb_yuelaowf = {
  box: [-110, -175, 110, 175],
  bones: {
    stage: {},
    beam: { parent: 'stage', at: [0, -20] },
    frame: { parent: 'stage' },
    flash: { parent: 'stage' },
    wave: { parent: 'stage' },
    streak1: { parent: 'stage' },
    streak2: { parent: 'stage' },
    ...shards.bones,
    ...glitter.bones,
  },
  slots: {
    beam: { draw: beam, detail: 0.4, ...lamp },
    flash: { draw: flash, detail: 0.3, ...lamp },
    frame: { draw: shine, detail: 0.8, ...lamp },
    wave: { draw: shine, detail: 0.8, ...lamp },
    streak1: { draw: streak, detail: 0.6, ...lamp },
    streak2: { draw: streak, detail: 0.6, ...lamp },
    ...shards.slots,
    ...glitter.slots,
  },
  animations: {
    murvartkuangbao: {
      length: 0.6,
      moves: [
        {
          flash: { alpha: [0, 0, 0.04, 0.7, 0.3, 0], size: [0, 0.9, 0.1, 1.06] },
          frame: { alpha: [0.02, 0, 0.06, 1, 0.6, 0.85], size: [0, 0.8, 0.12, 1.1, 0.26, 0.98, 0.38, 1] },
          wave: { alpha: [0.08, 0, 0.1, 1, 0.42, 0], size: [0.08, 1, 0.42, 1.5, 'out'] },
        },
        later(0.05, [
          bursting(90),
          burst(glitter.names, { speed: 1300, weight: 700, calm: 0.2, life: 0.5, size: 0.6 }),
        ]),
      ],
    },
    murvartlgjs: {
      length: 1.2,
      times: 0,
      moves: [
        { frame: { alpha: (time) => 0.8 + sine(0.18, 0.6)(time), size: (time) => 1 + sine(0.012, 0.6)(time) } },
        chasing(1.2),
        rising(1.2, 0.8),
      ],
    },
    // A frame closes in from outside and snaps shut.
    murvartkuangxz: {
      length: 0.9,
      moves: [
        {
          wave: {
            alpha: [0, 0, 0.1, 0.9, CAUGHT, 1, CAUGHT + 0.02, 0],
            size: [0, 1.9, CAUGHT, 1, 'in'],
            turn: [0, -7, CAUGHT, 0, 'in'],
          },
          frame: {
            alpha: [CAUGHT - 0.01, 0, CAUGHT, 1],
            size: [CAUGHT, 1, CAUGHT + 0.06, 0.93, CAUGHT + 0.18, 1.05, CAUGHT + 0.3, 1],
          },
          flash: { alpha: [CAUGHT, 0, CAUGHT + 0.03, 0.75, CAUGHT + 0.3, 0] },
          beam: {
            alpha: [CAUGHT, 0, CAUGHT + 0.08, 1, 0.9, 0.5],
            wide: [CAUGHT, 0.2, CAUGHT + 0.14, 1.1, CAUGHT + 0.26, 1],
          },
        },
        later(CAUGHT, burst(glitter.names, { speed: 1200, weight: 800, calm: 0.2, life: 0.5, size: 0.55 })),
      ],
    },
    // Three pulses, each harder, and the column is worth more.
    murvartzjjs: {
      length: 0.9,
      moves: [
        {
          frame: { alpha: 1, size: [0, 1, 0.08, 1.06, 0.18, 1, 0.26, 1.09, 0.36, 1, 0.46, 1.2, 0.62, 0.97, 0.74, 1] },
          flash: { alpha: [0, 0, 0.05, 0.35, 0.16, 0, 0.2, 0, 0.25, 0.5, 0.36, 0, 0.42, 0, 0.47, 0.7, 0.8, 0] },
          wave: { alpha: [0.46, 0, 0.48, 1, 0.84, 0], size: [0.46, 1, 0.84, 1.6, 'out'] },
        },
        later(0.46, [
          bursting(120),
          burst(glitter.names, { speed: 1500, weight: 700, calm: 0.2, life: 0.42, size: 0.7 }),
        ]),
      ],
    },
    murvartbsgs: {
      length: 1.2,
      times: 0,
      moves: [
        { beam: { alpha: (time) => 0.85 + sine(0.15, 0.4)(time), wide: (time) => 1 + sine(0.07, 0.6)(time) } },
        rising(0.6),
      ],
    },
  },
};

// ── Fireflies ────────────────────────────────────────────────────────────────

const motes = crowd('mote', 8, { parent: 'stage', draw: star('#FFD25A'), detail: 0.45, additive: true });
/**
 * Eight beats in the given length, so a loop closes on a whole beat: 0.1 seconds each for 0.8, and
 * 0.05 for 0.4. The opposite signs make the wings open and close against each other.
 */
const wings = (length) => ({ wingFar: { turn: sine(26, length / 8) }, wingNear: { turn: sine(-26, length / 8) } });
/**
 * The wings hang from fly, so they shrink and tumble with it. The halo, ring and motes hang from
 * the stage and outlast it: when it plunges, the fly is gone at 0.18 and the halo swells to 1.6 at
 * 0.24.
 */
const luckydb_yuelaolg = {
  light: '#FFFBE0',
  box: [-60, -60, 60, 60],
  bones: {
    stage: {},
    trail: { parent: 'stage' },
    halo: { parent: 'stage' },
    fly: { parent: 'stage' },
    wingFar: { parent: 'fly', at: [2, -3], turn: -24 },
    wingNear: { parent: 'fly', at: [2, -3] },
    ring: { parent: 'stage' },
    ...motes.bones,
  },
  slots: {
    trail: { draw: trail, ...lamp },
    halo: { draw: halo, additive: true, detail: 0.7 },
    wingFar: { draw: flyWing },
    fly: { draw: fly },
    wingNear: { draw: flyWing },
    ring: { draw: ring('#FFE27A'), ...light, detail: 0.25 },
    ...motes.slots,
  },
  animations: {
    murvartsycsdl: {
      length: 0.8,
      times: 0,
      moves: [
        wings(0.8),
        {
          fly: { y: sine(7, 0.8), turn: sine(7, 0.8, 0.2) },
          halo: { y: sine(7, 0.8), size: (time) => 1 + sine(0.14, 0.4)(time) },
        },
      ],
    },
    // It plunges in and becomes light.
    murvartsycsjia: {
      length: 0.4,
      moves: [
        wings(0.4),
        {
          fly: { size: [0, 1, 0.08, 1.25, 0.18, 0, 'in'], turn: [0, 0, 0.18, 200, 'in'] },
          halo: { size: [0, 1, 0.18, 0.5, 0.24, 1.6, 0.4, 0], alpha: [0.24, 1, 0.4, 0] },
        },
        later(0.14, [
          ripple('ring', 0.34, 0.26),
          burst(motes.names, { speed: 700, weight: 500, calm: 0.12, life: 0.25, size: 0.5 }),
        ]),
      ],
    },
    // Its light is taken: it flickers, goes out, and tumbles away.
    murvartsycsbao: {
      length: 0.4,
      moves: [
        wings(0.4),
        {
          halo: { alpha: [0, 1, 0.05, 0.2, 0.1, 1, 0.16, 0], size: [0, 1, 0.1, 1.7, 0.16, 0.6] },
          fly: { y: [0, 0, 0.1, -14, 0.4, 46, 'in'], turn: [0.1, 0, 0.4, 160], size: [0.1, 1, 0.38, 0, 'in'] },
        },
        later(0.1, burst(motes.names, { speed: 620, weight: 700, calm: 0.12, life: 0.28, size: 0.4 })),
      ],
    },
  },
};

/** What follows a number on its way: light alone, so that many of them are drawn at once. */
const luckydb_yuelaotw = {
  box: [-60, -60, 60, 60],
  bones: { stage: {}, trail: { parent: 'stage' }, halo: { parent: 'stage' }, ...motes.bones },
  slots: { trail: { draw: trail, ...lamp }, halo: { draw: halo, ...lamp, detail: 0.7 }, ...motes.slots },
  animations: {
    murvarttw: {
      length: 1,
      moves: [
        {
          halo: { alpha: [0, 0, 0.1, 0.9, 0.85, 0.9, 1, 0], size: 0.9 },
          trail: { alpha: [0, 0, 0.16, 0.9, 0.8, 0.9, 1, 0], turn: -90, wide: [0, 0.1, 0.4, 0.9, 0.8, 0.7, 1, 0.1] },
        },
        inTurn(motes.names, 0.1, (name, i) =>
          burst([name], { seed: i, towards: 90, spread: 70, speed: 300, weight: 300, life: 0.4, size: 0.4 }),
        ),
      ],
    },
  },
};

// ── The chosen factor ────────────────────────────────────────────────────────

const petals = crowd('petal', 9, { parent: 'stage', draw: (ctx) => heart(ctx, 0, 0, 0.9) });
/**
 * The content bone hangs from the locket and takes on its beat, its size and its fall. When the
 * locket opens, the content stays at size 0 until 0.18, after the first swell. Rays, ring and
 * petals are on the stage, so they remain when the locket shrinks away; the ring and petals are
 * moved to y 130 to meet its fall to 150.
 */
const luckydb_yuelaobs = {
  light: '#FFF6E0',
  box: [-130, -100, 130, 100],
  bones: {
    stage: {},
    rays: { parent: 'stage' },
    ring: { parent: 'stage' },
    locket: { parent: 'stage' },
    murvartdbs: { parent: 'locket', at: [0, -8] },
    ...petals.bones,
  },
  slots: {
    rays: { draw: (ctx) => rays(ctx, 0, 0, 190, '#FFC84A', { count: 12 }), ...light },
    locket: { draw: locket },
    murvartdbs: { box: [-100, -60, 100, 60] },
    ring: { draw: ring('#FFD0DA'), ...light },
    ...petals.slots,
  },
  animations: {
    // It beats once before it shows what it holds.
    murvartbsxz: {
      length: 0.5,
      moves: [
        {
          locket: {
            wide: [0, 0, 0.14, 1.24, 0.24, 0.9, 0.34, 1.06, 0.44, 1],
            high: [0, 0, 0.16, 1.2, 0.26, 0.92, 0.36, 1.05, 0.46, 1],
            turn: [0, -24, 0.16, 6, 0.3, 0],
          },
          murvartdbs: { size: [0.18, 0, 0.19, 0.3, 0.31, 1.26, 0.4, 0.95, 0.48, 1] },
        },
        later(0.12, [ripple('ring', 0.8, 0.34), flashing(['locket'], 0.8, 0.2)]),
      ],
    },
    // Two heartbeats, then it gives itself to the column below.
    murvartbszx: {
      length: 1,
      moves: [
        {
          rays: { alpha: [0, 0, 0.1, 1, 0.6, 1, 0.74, 0], size: [0, 0.5, 0.4, 1.1], turn: (time) => time * 60 },
          locket: {
            size: [0, 1, 0.08, 1.16, 0.18, 1, 0.26, 1.2, 0.38, 1, 0.52, 1.26, 0.74, 0.3, 'in', 0.76, 0],
            y: [0.4, 0, 0.54, -36, 0.74, 150, 'in'],
          },
        },
        later(0.7, [
          { ring: { y: 130 } },
          ripple('ring', 0.9, 0.3),
          burst(petals.names, { from: [0, 130], speed: 1100, weight: 900, calm: 0.18, life: 0.3 }),
        ]),
      ],
    },
  },
};

// ── The end ──────────────────────────────────────────────────────────────────

const coins = crowd('coin', 20, { parent: 'stage', draw: coin });
/**
 * Both prize animations send these up through ascending, which works out lanes and start times
 * from each one's index, so a change in their number needs no other edit.
 */
const wishes = crowd('wish', 9, { parent: 'stage', draw: wish });
/**
 * Each row holds x, y, scale and starting second. The bones take the first three and the great
 * prize the last. A firework lasts 0.9 from its start, so the one at 2.7 is over at 3.6, well
 * inside 4.2.
 */
const FIREWORKS = [
  [-330, -150, 0.95, 0.7],
  [330, -170, 1.05, 1.0],
  [-170, -230, 0.8, 1.5],
  [200, -240, 0.9, 1.9],
  [-380, 10, 0.85, 2.4],
  [390, 0, 0.9, 2.7],
];
/**
 * Names counted from 1 and kept in step with the rows above by index. Bones, slots and moves all
 * read them from here.
 */
const works = FIREWORKS.map((_, i) => `firework${i + 1}`);
/**
 * The order of the keys sets place and time. The letters stand at x -150, 0 and 150, the middle
 * one 10 higher and the outer ones tilted 4 degrees, and they start 0.2 apart. The layout takes
 * index 1 as the middle, so a fourth letter would pull it off centre.
 */
const LETTERS = { letter1: '大', letter2: '满', letter3: '贯' };
/**
 * Points on the plate bone, so the glints drop and tilt with it. They are lit in two rounds, the
 * first only at 0.8, when the plate has settled.
 */
const sparkling = glintsOn('plate', [
  [-270, -74],
  [130, -82],
  [308, 46],
  [-120, 78],
]);
/** They rise past the plate, each in a lane and at a time of its own. */
const ascending = (length) =>
  wishes.names.map((name, i) => {
    // The start is spread over the length less 1.9, the time a wish is visible, so the length must
    // be more than that. With a length of 3, wish 1 starts at about 0.73 and climbs about 278 a
    // second.
    const [from, pace] = [0.1 + ((i * 0.57) % 1) * (length - 1.9), 210 + ((i * 0.618) % 1) * 110];
    return {
      [name]: {
        // Odd wishes go right and even ones left, at least 150 from the middle before a sway of
        // 16. Wish 1 gets about 369 and wish 2 about -298.
        x: (time) => (i % 2 ? 1 : -1) * (150 + ((i * 0.755) % 1) * 290) + sine(16, 1.6, i * 0.3)(time),
        // Waits at 250, just under the box, until its start, then climbs steadily. The floor of
        // zero keeps it from sitting lower still beforehand.
        y: (time) => 250 - pace * Math.max(0, time - from),
        turn: sine(6, 1.6, i * 0.3 + 0.2),
        size: 0.7 + ((i * 0.414) % 1) * 0.6,
        alpha: [from, 0, from + 0.2, 1, from + 1.5, 1, from + 1.9, 0],
      },
    };
  });
/**
 * Coins fall between two moments. Each is visible for 0.8, and that is taken off the span, so the
 * last is gone before the end given; the span must therefore be longer than 0.8.
 */
const raining = (from, to) =>
  coins.names.map((name, i) => {
    // For the span from 0.4 to 2.7, coin 1 starts at 0.4 plus 0.57 of 1.5, about 1.26, and has
    // vanished by about 2.06.
    const start = from + ((i * 0.57) % 1) * (to - from - 0.8);
    return {
      [name]: {
        x: (((i * 0.755) % 1) - 0.5) * 900,
        // Starts 90 above the box and gathers speed. After 0.8 it has dropped about 598, to 268,
        // which is below the bottom edge at 240, so it fades out on its way past.
        y: (time) => -330 + 300 * Math.max(0, time - start) + 560 * Math.max(0, time - start) ** 2,
        // Counted from the start of the animation and not of the fall; the coin is unseen until
        // then, so only its angle on appearing differs. Neighbours spin opposite ways.
        turn: (time) => 300 * time * (i % 2 ? 1 : -1),
        // The cosine narrows the coin as if it turned edge on, and the floor of 0.2 keeps it from
        // thinning to nothing.
        wide: (time) => Math.max(0.2, Math.abs(Math.cos(Math.PI * (time * 2.4 + i * 0.3)))),
        size: 0.6 + ((i * 0.382) % 1) * 0.5,
        alpha: [start, 0, start + 0.06, 1, start + 0.64, 1, start + 0.8, 0],
      },
    };
  });
/**
 * When the plate strikes. The squash, ring, flash, rays and content are timed from here, so moving
 * it moves them together. The great prize's letters begin at 0.6 on their own clock and must stay
 * after it.
 */
const LANDS = 0.34;
/**
 * Brings the plate in, keeps it and takes it away; low is its resting height. The great prize
 * passes 76 to leave room for the letters above. The keys at the end count back from length, which
 * must be more than 1.04 or they would fall before the landing has settled.
 */
const shown = (length, low = 0) => [
  {
    plate: {
      y: [
        0,
        -420,
        LANDS,
        low + 12,
        'in',
        LANDS + 0.14,
        low - 20,
        LANDS + 0.28,
        low + 3,
        LANDS + 0.4,
        low,
        length - 0.3,
        low,
        length - 0.18,
        low + 16,
        length,
        low - 420,
        'in',
      ],
      // Straightens evenly from -8 degrees to 0 by the landing, about -4 halfway, and then
      // wobbles. The landing time is taken off so that the wobble starts with the blow.
      turn: (time) => (time < LANDS ? -8 + (time / LANDS) * 8 : blow(2.4, 0.3, 0.16)(time - LANDS)),
    },
    murvartshuziz: { size: [LANDS, 0, LANDS + 0.01, 0.3, LANDS + 0.16, 1.26, LANDS + 0.28, 0.94, LANDS + 0.4, 1] },
    rays: {
      y: low,
      alpha: [LANDS, 0, LANDS + 0.14, 1, length - 0.4, 1, length - 0.2, 0],
      size: [LANDS, 0.3, LANDS + 0.3, 1, 'out'],
      // A steady 26 degrees a second, about 78 over a length of 3, so the rays keep moving however
      // long the plate stays.
      turn: (time) => time * 26,
    },
  },
  later(LANDS, [
    squash('plate', 0.14, 0.24, 0.11),
    { ring: { y: low } },
    ripple('ring', 2.6, 0.5),
    flashing(['plate'], 0.7, 0.24),
  ]),
  inTurn(sparkling.names, 0.3, (each) => later(0.8, twinkle(each))),
  inTurn(sparkling.names, 0.3, (each) => later(2, twinkle(each))),
];
/**
 * The content hangs from the plate and falls with it, while the letters stand on the stage and
 * only knock the plate as they land. Letters and fireworks start at alpha 0 and are raised by the
 * great prize alone, so the plain prize shares this armature without showing them.
 */
const luckydb_yuelaojs = {
  light: '#FFF6E0',
  box: [-450, -240, 450, 240],
  bones: {
    stage: {},
    rays: { parent: 'stage' },
    ...Object.fromEntries(FIREWORKS.map(([x, y, scale], i) => [works[i], { parent: 'stage', at: [x, y], scale }])),
    ...wishes.bones,
    ring: { parent: 'stage' },
    plate: { parent: 'stage' },
    murvartshuziz: { parent: 'plate' },
    ...Object.fromEntries(
      Object.keys(LETTERS).map((name, i) => [
        name,
        { parent: 'stage', at: [(i - 1) * 150, -118 + Math.abs(i - 1) * 10], turn: (i - 1) * 4 },
      ]),
    ),
    ...sparkling.bones,
    ...coins.bones,
  },
  slots: {
    rays: { draw: (ctx) => rays(ctx, 0, 0, 400, '#FFB84A', { count: 14 }), ...light, detail: 0.3 },
    ...Object.fromEntries(works.map((name) => [name, { draw: firework, ...lamp }])),
    ...coins.slots,
    ...wishes.slots,
    plate: { draw: plate },
    murvartshuziz: { box: [-300, -60, 300, 60] },
    ring: { draw: ring('#FFD0DA', 0.6), ...light },
    ...Object.fromEntries(Object.entries(LETTERS).map(([name, sign]) => [name, { draw: letter(sign), alpha: 0 }])),
    ...sparkling.slots,
  },
  animations: {
    murvartpt: { length: 3, moves: [shown(3), ascending(3), raining(0.4, 2.7)] },
    // The great prize: its name slams down letter by letter under fireworks.
    murvartdmg: {
      length: 4.2,
      moves: [
        shown(4.2, 76),
        ascending(4.2),
        raining(0.9, 4),
        inTurn(Object.keys(LETTERS), 0.2, (name) =>
          later(0.6, [
            {
              [name]: {
                alpha: [0, 0, 0.02, 1, 3.2, 1, 3.4, 0],
                size: [0, 2.6, 0.18, 1, 'in', 0.24, 0.84, 0.36, 1.08, 0.48, 1, 3.12, 1, 3.2, 1.14, 3.38, 0, 'in'],
                turn: [0, 16, 0.18, 0, 'in'],
                // The time here is the letter's own, counted from its start. It has settled by
                // 0.48, so the bobbing begins at 0.6 from zero, without a jump. Dropping the sign
                // keeps it above its resting place, by up to 9.
                y: (time) => (time > 0.6 ? -Math.abs(sine(9, 1.4)(time - 0.6)) : 0),
              },
            },
            later(0.18, [flashing([name], 0.9, 0.2), { plate: { y: blow(9, 0.16, 0.08) } }]),
          ]),
        ),
        FIREWORKS.map(([, , , at], i) =>
          later(at, {
            [works[i]]: {
              alpha: [0, 0, 0.02, 1, 0.5, 1, 0.9, 0],
              size: [0, 0.06, 0.34, 1, 'out', 0.9, 1.12],
              y: [0.3, 0, 0.9, 34, 'in'],
            },
          }),
        ),
      ],
    },
  },
};

/**
 * The shorthand makes each constant's name the armature's key, so renaming a constant also renames
 * it for whoever imports this.
 */
export const armatures = {
  luckydb_yuelaoui,
  luckydb_yuelaowffz,
  luckydb_yuelaowf,
  luckydb_yuelaolg,
  luckydb_yuelaotw,
  luckydb_yuelaobs,
  luckydb_yuelaojs,
};
