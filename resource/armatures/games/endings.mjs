// How the wheel, the compasses, the reef of shells and the two chests end.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  slam,
  squash,
} from '../../../tools/pack/armature/moves.mjs';
import { edge, front, inside, lidOpen, lidShut, lock } from '../../art/games/chest.mjs';
import { compasses, dial, hoop, shell } from '../../art/games/endings.mjs';
import { bloom, dull, plateOf, rays } from '../../art/games/plate.mjs';
import { crocodile } from '../../art/games/wheel.mjs';
import { pile } from '../../art/minigames/dig.mjs';
import { coralRed, crabClaw, crabTrunk } from '../../art/minigames/dishes.mjs';
import { ending, LOOP, RANKS } from '../parts/endings.mjs';
import { heavy } from '../parts/letters.mjs';
import { ring } from '../parts/lights.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * Wraps a drawing so that it comes out `size` times as large about its own origin. Only `ctx` is
 * handed on, so a drawing that needs a frame number can't go through here; `says` and `callOf`
 * take one and are used bare.
 */
const scaled = (draw, size) => (ctx) => {
  ctx.scale(size, size);
  draw(ctx);
};

// ── The wheel rolls in; its crocodile catches the plate ──────────────────────

const CAUGHT = 0.74;
/**
 * These names must match the paw bones in `wheelEnds`, since slots and moves are both keyed by
 * them. The order sets the timing: each index adds 0.05, so the left paw grows from 0.74 to 0.94
 * and the right from 0.79 to 0.99.
 */
const PAWS = ['pawLeft', 'pawRight'];
/** In the colours of its wheel. */
const wheelEnds = (kind) =>
  ending({
    plate: plateOf('wheel'),
    emblem: { parent: 'stage', at: [0, -58] },
    behind: {
      bones: { dial: { parent: 'emblem' } },
      slots: { dial: { draw: dial(kind), detail: 0.9 }, hoop: { bone: 'emblem', draw: hoop(kind) } },
    },
    front: {
      bones: {
        head: { parent: 'frame', at: [0, -44] },
        pawRight: { parent: 'frame', at: [134, -64], turn: 180 },
        pawLeft: { parent: 'frame', at: [-134, -64], turn: 180 },
      },
      slots: {
        head: { draw: scaled(crocodile(kind).head, 1.36) },
        ...Object.fromEntries(PAWS.map((each) => [each, { draw: scaled(crocodile(kind).paw, 0.9) }])),
      },
    },
    crown: { bone: { parent: 'head', at: [0, -142], scale: 0.5 } },
    land: CAUGHT,
    enter: [
      {
        emblem: {
          x: [0, -860, 0.46, 34, 'out', 0.62, -8, 0.74, 0],
          turn: [0, -330, 0.46, 14, 'out', 0.62, -4, 0.74, 0],
          y: [0, 0, 0.1, -26, 0.2, 0, 'in', 0.28, -12, 0.36, 0, 'in'],
        },
        dial: { turn: (time) => -1400 * Math.exp(-time / 0.7) },
        frame: {
          size: [0.46, 0, 0.48, 0.8, CAUGHT, 1],
          y: [0.46, -420, CAUGHT, 0, 'in'],
          turn: [0.46, 14, CAUGHT, 0],
        },
      },
      // It looks over the edge and bites.
      PAWS.map((each, i) => ({
        [each]: { size: [CAUGHT + i * 0.05, 0, CAUGHT + 0.1 + i * 0.05, 1.24, CAUGHT + 0.2 + i * 0.05, 1] },
      })),
      {
        head: {
          size: [CAUGHT + 0.04, 0, CAUGHT + 0.06, 0.8, CAUGHT + 0.2, 1.1, CAUGHT + 0.34, 1],
          y: [CAUGHT + 0.04, 60, CAUGHT + 0.22, -54, 'out', CAUGHT + 0.36, 6, 'in', CAUGHT + 0.46, 0],
          turn: [CAUGHT + 0.1, 0, CAUGHT + 0.24, -9, CAUGHT + 0.36, 2, CAUGHT + 0.5, 0],
        },
      },
      later(CAUGHT, [squash('emblem', 0.12, 0.24, 0.12), { emblem: { y: blow(10, 0.24, 0.12) } }]),
      later(CAUGHT + 0.36, [squash('head', 0.12, 0.22, 0.1), { frame: { y: blow(9, 0.2, 0.1) } }]),
    ],
    stir: [{ head: { turn: sine(2.4, LOOP), y: sine(2, LOOP / 2) }, dial: { turn: (time) => time * 16 } }],
    energy: true,
    wins: [{ name: 'luckyW_get', rank: 3, stay: 1.1 }],
  });

// ── The compasses spin like a top, and the plate unfolds from their middle ───

const STOOD = 0.5;
/**
 * Slot names with the frame each shows. Plate and compass switch to their second picture together,
 * so a win that takes this map changes both or neither.
 */
const rings = { plate: 1, compass: 1 };
/**
 * One win for a fixed rate. The name stays a number while the text gets the suffix: `great(7777,
 * 2)` has the name 7777, rank 2 and the text 7777倍.
 */
const great = (rate, rank) => ({ name: rate, rank, text: `${rate}倍`, frames: rings });
/**
 * Its plate opens sideways: at 0.36 the frame has no width and 0.3 of its height, and by `STOOD`
 * it is slightly past full size both ways. The crown hangs from the frame and so unfolds with it.
 * Of the ten wins, `x`, `x1` and `x2` name no frames; 0 and the six rates take `rings`.
 */
const luopan_ban = ending({
  plate: plateOf('helm', 'rings'),
  plates: 2,
  tails: 'start',
  emblem: { parent: 'stage', at: [0, -38] },
  behind: { slots: { compass: { bone: 'emblem', draw: compasses, frames: 2, detail: 0.9 } } },
  crown: { bone: { parent: 'frame', at: [0, -231], scale: 0.62 } },
  land: STOOD,
  enter: [
    {
      emblem: {
        size: [0, 0, 0.26, 1.26, 'out', STOOD, 0.94, 'in', 0.62, 1.05, 0.74, 1],
        // Starts three full turns back and slows down cubically: -1080 at 0, -135 at 0.4, 0 at
        // 0.8. The `Math.min` holds it at rest from then on; without it the cube would turn
        // negative and the emblem would speed up again past its upright position.
        turn: (time) => -1080 * (1 - Math.min(1, time / 0.8)) ** 3,
        y: [0, 80, 0.26, 50, STOOD, 0],
      },
      frame: {
        wide: [0.36, 0, STOOD, 1.14, 'out', 0.64, 0.96, 0.76, 1],
        high: [0.36, 0.3, STOOD, 1.04, 0.66, 1],
      },
    },
  ],
  stir: [{ emblem: { turn: sine(5, LOOP) } }],
  energy: true,
  coins: 12,
  wins: [
    { name: 'x', rank: 1 },
    { name: 'x1', rank: 2 },
    { name: 'x2', rank: 3 },
    { name: 0, rank: 1, frames: rings },
    ...[7777, 8888, 9999].map((rate) => great(rate, 2)),
    ...[18888, 66666, 88888].map((rate) => great(rate, 3)),
  ],
});

// ── A shell claps open: a crab holds the plate up ────────────────────────────

const CLAWS = ['clawLeft', 'clawRight'];
/**
 * The moment the shell opens. Most keys of `baoxie_ban` are offsets from it, so moving it shifts
 * the whole scene. The early squeeze of the emblem has fixed keys at 0.14 and 0.22, and `OPEN -
 * 0.06` has to stay after them to keep the times rising.
 */
const OPEN = 0.5;
/**
 * The shift is made inside the scaled space, so -22 moves the drawing by 55 units. That sets which
 * point of the claw lies on the bone's origin, about which it turns. One drawing serves both
 * sides: the left bones mirror it with a scale of [-1, 1].
 */
const claw = scaled((ctx) => {
  ctx.translate(-22, 0);
  crabClaw(ctx, coralRed, 0.5);
}, 2.5);
/**
 * Takes the same colour and the same 0.5 as `claw`, so that the pieces match. Both crabs, the one
 * in the shell and the one in the chest, use this drawing.
 */
const trunk = scaled((ctx) => crabTrunk(ctx, coralRed, 0.5), 2.9);
/** What a crab does with its claws when it is glad. */
const snapping = CLAWS.map((each, i) => ({
  [each]: { turn: sine(13, LOOP / (2 + i)), y: sine(4, LOOP / 2, i * 0.5) },
}));
/**
 * The trunk is among the slots behind the plate and the claws are among those in front, which
 * makes the crab seem to grip it. The parts come in order: plate from 0.46, crab from 0.56, claws
 * from 0.6. While it stirs, the crab's `y` is a negated absolute value, so it only hops upwards
 * from its place and never sinks below it.
 */
const baoxie_ban = ending({
  plate: plateOf('shells'),
  emblem: { parent: 'stage', at: [0, -72] },
  behind: {
    bones: { crab: { parent: 'frame', at: [0, -142] } },
    slots: { shell: { bone: 'emblem', draw: shell, frames: 2 }, crab: { draw: trunk } },
  },
  front: {
    bones: {
      clawRight: { parent: 'frame', at: [106, -96] },
      clawLeft: { parent: 'frame', at: [-106, -96], scale: [-1, 1] },
    },
    slots: Object.fromEntries(CLAWS.map((each) => [each, { draw: claw }])),
  },
  crown: { bone: { parent: 'crab', at: [0, -98], scale: 0.6 } },
  land: OPEN,
  enter: [
    {
      // It trembles with what is in it.
      shell: { frame: [0, 1, OPEN - 0.02, 1, OPEN, 0, 'hold'], flash: [OPEN - 0.1, 0, OPEN, 0.9, OPEN + 0.2, 0] },
      emblem: {
        size: [
          0,
          0,
          0.14,
          0.92,
          0.22,
          0.8,
          OPEN - 0.06,
          0.72,
          OPEN + 0.06,
          1.2,
          'out',
          OPEN + 0.2,
          0.96,
          OPEN + 0.32,
          1,
        ],
        y: [0, 90, OPEN, 80, OPEN + 0.12, -8, OPEN + 0.26, 0],
        // The tremble grows with time: its reach is 4.5 at 0.25 and nearly 9 just before `OPEN`,
        // with a little over four swings in all. It drops to 0 at `OPEN`, the same moment the
        // shell changes its picture, so the jump in angle falls on the clap.
        turn: (time) => (time < OPEN ? 9 * (time / OPEN) * Math.sin(time * 54) : 0),
      },
      frame: {
        size: [OPEN - 0.04, 0, OPEN + 0.12, 1.16, 'out', OPEN + 0.26, 0.96, OPEN + 0.38, 1],
        y: [OPEN - 0.04, 60, OPEN + 0.12, -26, OPEN + 0.3, 0],
      },
      crab: { y: [OPEN + 0.06, 96, OPEN + 0.24, -16, 'out', OPEN + 0.4, 0] },
    },
    CLAWS.map((each) => ({
      [each]: {
        size: [OPEN + 0.1, 0, OPEN + 0.24, 1.2, OPEN + 0.36, 1],
        turn: [OPEN + 0.1, 70, OPEN + 0.28, -26, OPEN + 0.42, 16, OPEN + 0.54, -8, OPEN + 0.66, 0],
      },
    })),
  ],
  stir: [snapping, { crab: { y: (time) => -Math.abs(sine(6, LOOP)(time)), turn: sine(3, LOOP) } }],
  energy: true,
  wins: RANKS,
});

// ── The two chests ───────────────────────────────────────────────────────────

const FOUND = 0.62;
/**
 * Trades the closed lid for the open one at `at`. Both are pressed almost flat at that moment, and
 * the closed one fades only after the open one is fully visible, so no gap shows. With 0.5, the
 * closed lid folds from 0.43 to 0.5, and the open one springs to 1.2 at 0.56 and rests at 0.68.
 */
const thrownBack = (at) => ({
  lidShut: { high: [at - 0.07, 1, at, 0.03, 'in'], alpha: [at, 1, at + 0.02, 0] },
  lidOpen: {
    high: [at - 0.01, 0.02, at + 0.06, 1.2, 'out', at + 0.12, 0.94, at + 0.18, 1],
    alpha: [at - 0.02, 0, at, 1],
  },
});
/**
 * The row number is the frame of the `word` slot, so the number of rows must agree with `frames:
 * 2` there. `ct_lose` picks row 1.
 */
const SAYS = [
  ['翻倍成功', 'gold'],
  ['下次好运', 'ice'],
];
/**
 * `heavy` returns a drawing, which is called at once with `ctx`. A frame without a row in `SAYS`
 * would throw here.
 */
const says = (ctx, frame) => heavy(SAYS[frame][0], SAYS[frame][1], 74)(ctx);
/**
 * The fall of the chest, shared by the win and the loss. It lands at 0.2, bounces 24 units and
 * lies still by 0.4. The lid starts to fold at 0.43 in the win and 0.49 in the loss, so keep both
 * after this.
 */
const dropped = {
  emblem: { y: [0, -420, 0.2, 0, 'in', 0.3, -24, 0.38, 0, 'in'], turn: [0, 12, 0.2, 3, 0.3, -3, 0.4, 0] },
};
/**
 * One set of bones and slots serves both outcomes. Crab, claws and `dull` start at alpha 0, and
 * the moves listed here for the win leave them so; `ct_lose` brings them out. Gold and crab are
 * listed between `inside` and `front`, so that they rise out of the chest.
 */
const ct_jl = ending({
  plate: plateOf('chest'),
  emblem: { parent: 'stage', at: [0, 24], scale: 1.3 },
  behind: {
    bones: {
      lidOpen: { parent: 'emblem', at: [0, -112] },
      gold: { parent: 'emblem', at: [0, -104] },
      crab: { parent: 'emblem', at: [0, -122], scale: 0.68 },
      clawRight: { parent: 'crab', at: [46, 0] },
      clawLeft: { parent: 'crab', at: [-46, 0], scale: [-1, 1] },
      lidShut: { parent: 'emblem', at: [0, -104] },
    },
    slots: {
      lidOpen: { draw: lidOpen, alpha: 0 },
      inside: { bone: 'emblem', draw: inside },
      gold: { draw: scaled(pile(3), 1.4), alpha: 0 },
      ...Object.fromEntries(CLAWS.map((each) => [each, { draw: claw, alpha: 0, detail: 0.8 }])),
      crab: { draw: trunk, alpha: 0, detail: 0.8 },
      front: { bone: 'emblem', draw: front },
      edge: { bone: 'emblem', draw: edge },
      lidShut: { draw: lidShut },
    },
  },
  front: {
    bones: { word: { parent: 'frame', at: [0, 134] } },
    slots: { dull: { bone: 'plate', draw: dull, alpha: 0 }, word: { draw: says, frames: 2 } },
  },
  land: FOUND,
  enter: [
    dropped,
    thrownBack(0.5),
    {
      emblem: { high: [0.38, 1, 0.47, 0.84, 0.54, 1.16, 0.64, 0.96, 0.74, 1] },
      gold: { alpha: [0.48, 0, 0.5, 1], y: [0.5, 70, 0.64, -14, 'out', 0.78, 0] },
      frame: {
        size: [0.44, 0, 0.46, 0.4, FOUND, 1.06, 0.78, 1],
        y: [0.44, -120, 0.54, -200, 'out', FOUND, 0, 'in'],
      },
      word: { size: [0.8, 0, 0.82, 2, 0.98, 1, 'in'], turn: [0.82, -10, 0.98, 0] },
    },
    later(0.98, [squash('word', 0.2, 0.24, 0.12), flashing(['word'], 0.9, 0.2)]),
  ],
  stir: [{ gold: { y: sine(2, LOOP) } }],
  wins: [{ name: 'ct_win', rank: 1, stay: 1.1 }],
});
// The other chest would have been the one: somebody lives in this one, and is sorry.
const LATE = 2.3;
// Added to the finished armature by hand, so its moves must themselves hide what a win shows:
// rays, bloom, plate and tails. The frame falls by 0.44, the lid opens at 0.56 and the crab shows
// from 0.64. The stage shrinks away from 2.3 to 2.6, which is exactly the length.
ct_jl.animations.ct_lose = {
  length: LATE + 0.3,
  moves: [
    ['rays', 'bloom', 'plate'].map((each) => ({ [each]: { alpha: 0 } })),
    ['tailLeft', 'tailRight'].map((each) => ({ [each]: { alpha: 0 } })),
    dropped,
    thrownBack(0.56),
    {
      dull: { alpha: 1 },
      word: { frame: 1, size: [0.9, 0, 1.06, 1.1, 1.2, 1] },
      frame: {
        size: [0.2, 0, 0.22, 1],
        y: [0.22, -420, 0.44, 0, 'in'],
        turn: [0.22, -7, 0.44, -2, 0.56, 1, 0.7, 0],
      },
      number: { size: [0.44, 0, 0.6, 1.12, 0.74, 1] },
      crab: {
        alpha: [0.64, 0, 0.66, 1],
        y: [0.64, 66, 0.84, -40, 'out', 0.96, -28, 1.3, -28, 1.4, -36, 1.5, -28],
        turn: [0.9, 0, 1.02, -9, 1.3, -9, 1.44, 8, 1.8, 8, 1.96, 0],
      },
      stage: { size: [LATE, 1, LATE + 0.3, 0, 'in'] },
    },
    CLAWS.map((each) => ({
      [each]: {
        alpha: [0.64, 0, 0.66, 1],
        // It shrugs twice.
        turn: [0.66, 60, 0.86, -10, 1.02, 34, 1.2, 34, 1.34, -14, 1.5, 30, 1.9, 30, 2.1, 10],
      },
    })),
    later(0.44, [squash('frame', 0.12, 0.24, 0.1), { emblem: { y: blow(8, 0.2, 0.1) } }]),
  ],
};

// ── Two chests come: which one? ──────────────────────────────────────────────

const CHESTS = ['left', 'right'];
/**
 * The keys become the endings of the slot names and must each have an entry in `boneOf`. Their
 * order is the order of the slots within a chest.
 */
const PIECES = { front, edge, lid: lidShut, lock };
/**
 * Gives each chest three bones, such as `left`, `leftLid` and `leftLock`. Lid and lock hang from
 * their chest, so they follow its fall and hops, and their own moves come on top.
 */
const chestBones = Object.fromEntries(
  CHESTS.flatMap((own, i) => [
    [own, { parent: 'stage', at: [i ? 250 : -250, 190], scale: 1.5 }],
    [`${own}Lid`, { parent: own, at: [0, -104] }],
    [`${own}Lock`, { parent: own, at: [0, -96], loose: 0.3 }],
  ]),
);
/**
 * What to add to the chest's name to get the bone of a piece. The empty ones stay on the chest
 * itself: `left_front` sits on `left`, `left_lid` on `leftLid`.
 */
const boneOf = { front: '', edge: '', lid: 'Lid', lock: 'Lock' };
const chestSlots = Object.fromEntries(
  CHESTS.flatMap((own) =>
    Object.entries(PIECES).map(([piece, draw]) => [`${own}_${piece}`, { bone: `${own}${boneOf[piece]}`, draw }]),
  ),
);
/**
 * Spreading the string gives one entry per character, five here, and the index serves as the frame
 * number.
 */
const CALL = [...'宝箱二选一'];
/**
 * Names count from 1 but frames from 0: `call3` shows frame 2. Each slot could draw any character;
 * the first moves of `ct_rukou` pin it to its own.
 */
const calls = CALL.map((_, i) => `call${i + 1}`);
const callOf = (ctx, frame) => heavy(CALL[frame], 'gold', 132)(ctx);
/**
 * Four puffs for each chest: the moves slice the names into 0 to 3 and 4 to 7, so this count and
 * those slices belong together.
 */
const dusts = crowd('dust', 8, { parent: 'stage', at: [0, 190], draw: dust, detail: 0.5 });
/**
 * When the left and the right chest land. Each fall begins 0.26 earlier, so the left one starts at
 * exactly 0 and its time can't be lowered without a key before the start.
 */
const FELL = [0.26, 0.46];
const GONE = 2.1;
/**
 * Written out in full rather than built by `ending`. The title is an arc about its middle
 * character, index 2: the five stand at x from -292 to 292, the outer ones 32 units lower and
 * tilted by 6 to either side. That centring holds for five characters only.
 */
const ct_rukou = {
  light: '#FFFCE0',
  box: [-450, -210, 450, 210],
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, -60] },
    ring: { parent: 'stage', at: [0, -150] },
    ...chestBones,
    ...Object.fromEntries(
      calls.map((name, i) => [
        name,
        { parent: 'stage', at: [(i - 2) * 146, -196 + (i - 2) ** 2 * 8], turn: (i - 2) * 3 },
      ]),
    ),
    ...dusts.bones,
  },
  slots: {
    rays: { draw: rays, detail: 0.4, additive: true },
    light: { bone: 'rays', draw: bloom, detail: 0.15 },
    ring: { draw: ring('#FFF1B8', 0.6), detail: 0.4, alpha: 0, additive: true },
    ...chestSlots,
    ...dusts.slots,
    ...Object.fromEntries(calls.map((name) => [name, { draw: callOf, frames: CALL.length }])),
  },
  animations: {
    ct_rukou: {
      length: GONE + 0.3,
      moves: [
        calls.map((name, i) => ({ [name]: { frame: i } })),
        CHESTS.map((own, i) => {
          const at = FELL[i];
          // Mirrors the tilts of the two chests, and times 250 it gives the x of the chest's bone,
          // so the dust bursts from under it.
          const side = i ? 1 : -1;
          // The later hop runs from 1.3 to 1.54 for the left chest and from 1.56 to 1.8 for the
          // right, so one is down before the other leaves. Each lid trails its chest by 0.04.
          return [
            {
              [own]: {
                y: [at - 0.26, -620, at, 0, 'in', at + 0.12, -44, at + 0.24, 0, 'in'],
                turn: [at - 0.26, side * 22, at, side * 4, at + 0.12, side * -6, at + 0.24, 0],
                // They hop in turns: take me!
                x: (time) => (time > 1.3 && time < GONE ? 5 * Math.sin((time - 1.3) * 44) * (i ? 1 : -1) : 0),
              },
              [`${own}Lid`]: {
                y: [at, 0, at + 0.07, -22, at + 0.16, 0, 'in'],
                turn: [at, 0, at + 0.07, side * 6, at + 0.16, 0],
              },
            },
            later(1.3 + i * 0.26, {
              [own]: { y: [0, 0, 0.12, -52, 'out', 0.24, 0, 'in'], turn: [0, 0, 0.12, side * 7, 0.24, 0] },
              [`${own}Lid`]: { y: [0.04, 0, 0.16, -20, 0.28, 0, 'in'] },
            }),
            later(at, [
              squash(own, 0.2, 0.22, 0.09),
              burst(dusts.names.slice(i * 4, i * 4 + 4), {
                from: [side * 250, 0],
                towards: -90,
                spread: 190,
                speed: 900,
                weight: 500,
                calm: 0.14,
                life: 0.4,
                size: 1.4,
              }),
              { stage: { y: blow(9, 0.12, 0.08) } },
            ]),
          ];
        }),
        inTurn(calls, 0.09, (name) => later(0.56, slam(name, 0.18))),
        later(1.1, ripple('ring', 2.6, 0.5)),
        { light: { alpha: [0.5, 0, 1, 1] } },
        { rays: { alpha: [0.5, 0, 1, 1], size: [0.5, 0.3, 1.1, 1.25, 'out'], turn: (time) => time * 20 } },
        // All leaps towards the player and makes room for the board.
        { stage: { size: [GONE, 1, GONE + 0.1, 0.9, GONE + 0.28, 0, 'in'] } },
      ],
    },
  },
};

/**
 * Both wheels come from the same builder, and the thunder one also names its win `luckyW_get`;
 * only the key here tells them apart by name. `ct_jl` holds both `ct_win` and `ct_lose`.
 */
export const armatures = {
  luckyW_get: wheelEnds('golden'),
  luckyW_get2: wheelEnds('thunder'),
  luopan_ban,
  baoxie_ban,
  ct_jl,
  ct_rukou,
};
