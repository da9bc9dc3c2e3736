// A crab carries a mechanical safe whose four windows take the digits that small boxes hold.
import {
  blow,
  breathe,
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
import { glow } from '../../art/base/light.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  boxBody,
  boxLid,
  boxMouth,
  clock,
  cog,
  door,
  frame,
  hoard,
  LAMPS,
  lit,
  porthole,
  WINDOWS,
} from '../../art/games/findBox.mjs';
import { claw, eye, shin, stalk, thumb } from '../parts/crab.mjs';
import { bubble, coin, ring, star } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';
import { dust } from '../parts/sand.mjs';

/**
 * The name is the ending of bone and slot names, the number the sign that mirrors places and
 * angles. In both() a list of keys has its odd entries multiplied by it, so [0, 34] becomes [0,
 * -34] on the left. Such a list must be bare pairs of time and value: an easing word would shift
 * the count and turn into NaN.
 */
const SIDES = { Left: -1, Right: 1 };
/**
 * Merges what `make` returns for the left and then the right. The keys have to contain the name,
 * or the right side overwrites the left. The left keys come first, which also sets the order of
 * the slots.
 */
const pairs = (make) => Object.assign({}, ...Object.entries(SIDES).map(([name, side]) => make(name, side)));
/** The same for both halves of the crab; turning outwards is positive. */
const both = (turns) =>
  Object.entries(SIDES).map(([name, side]) =>
    Object.fromEntries(
      Object.entries(turns).map(([part, track]) => [
        `${part}${name}`,
        {
          turn:
            typeof track === 'function'
              ? (time) => side * track(time)
              : track.map((value, i) => (i % 2 ? side * value : value)),
        },
      ]),
    ),
  );

/**
 * The lamps hang on the safe and shake with it; their alpha comes from chase, and after the burst
 * from a common flicker.
 */
const lamps = crowd('lamp', LAMPS.length, { parent: 'safe', draw: lit });
// Lamp i goes to LAMPS[i], and chase counts along the same index, so the order of LAMPS is the way
// the light runs.
lamps.names.forEach((name, i) => {
  lamps.bones[name].at = LAMPS[i];
});
/**
 * One crowd in two layers: the slots list puts the first 14 coins behind the crab and the last 10
 * in front, so the hoard seems to fly out around it.
 */
const coins = crowd('coin', 24, { parent: 'stage', draw: coin });
/**
 * Dust at the feet, thrown up once, at 0.36 when the safe hits the ground.
 */
const dusts = crowd('dust', 6, { parent: 'stage', at: [0, 160], draw: dust, detail: 0.5 });
/**
 * Thrown out at 0.9 together with the `boxes` event, as the claws clap.
 */
const bubbles = crowd('bubble', 8, { parent: 'stage', draw: bubble, detail: 0.8 });
const glints = glintsOn('safe', [
  [-204, -88],
  [88, -92],
  [214, 64],
  [-70, 88],
]);

/**
 * Seconds in the idle loop. The moves of `alive` take LOOP or half of it, so they are back at
 * their start when it begins again.
 */
const LOOP = 2;
/** Lamps light up one after another, `rounds` times in a second. */
const chase = (rounds, from = 0, to = 99) =>
  lamps.names.map((name, i) => ({
    [name]: {
      // Brightness of one lamp at a given time.
      alpha: (time) => {
        // Outside its span the lamp is dark. When the safe opens, the chase stops at BURST and the
        // flicker takes over.
        if (time < from || time > to) return 0;
        // The share of a round since the light last passed this lamp. Lamps half the row apart get
        // the same share, so two lights run at once. JavaScript's % keeps the sign of a negative
        // number, hence the added 1: lamp a quarter along at time 0 gives -0.5, which becomes 0.5.
        const part = ((((time - from) * rounds - (i * 2) / LAMPS.length) % 1) + 1) % 1;
        // Full as the light passes and out after 1 / 2.4, about 0.42 of a round, which leaves a
        // fading tail.
        return Math.max(0, 1 - part * 2.4);
      },
    },
  }));
/**
 * `speed` gives an angle for a time, not a rate. Each small cog turns against the large one beside
 * it, and the right side mirrors the left. On arrival the angle runs from about -374 to 0 and
 * slows to a stop at 1.2, where the idle takes over at 0. While opening it speeds up to 500
 * degrees at BURST, then goes on at 36 a second, the pace of the idle.
 */
const cogs = (speed) => [
  { cogLeft: { turn: speed }, cogRight: { turn: (time) => -speed(time) } },
  { smallLeft: { turn: (time) => 18 - speed(time) }, smallRight: { turn: (time) => speed(time) - 18 } },
];
/**
 * Both eyes get the same frames, with no mirroring, since these are indexes and not angles.
 */
const look = (...frames) => Object.keys(SIDES).map((name) => ({ [`eye${name}`]: { frame: frames } }));
/**
 * The crab's own movement in the idle: the body breathes while stalks, claws and thumbs swing as
 * mirrored pairs.
 */
const alive = [
  breathe('safe', { every: LOOP, rise: 3, lean: 0.5, swell: 0.006 }),
  both({
    stalk: sine(6, LOOP, 0.1),
    claw: sine(5, LOOP, 0.3),
    // Swings 11 degrees around -10, twice in a loop. The arrival leaves the thumbs at -10 and the
    // opening picks them up there, so a new middle has to be set in all three.
    thumb: (time) => -10 - sine(11, LOOP / 2)(time),
  }),
];
/**
 * The moment in findBox_open when the doors fly off; before it everything winds up. The keys of
 * claws and thumbs from 1.3 on are plain times, so BURST + 0.08 must stay below 1.3. The doors
 * need another 0.6, which ends at 1.6 of the 1.8.
 */
const BURST = 1;

/**
 * Slots are listed from back to front: the hoard, the doors over it, then the frame over the
 * doors, so the hoard shows once the doors are gone. The slots number1 to number4 have a box and
 * no drawing of their own. Their bones hang on the safe, so whatever stands in the windows moves
 * with it, and in findBox_open they hop one after another, 0.07 apart.
 */
const findBox = {
  light: '#FFFBE0',
  box: [-320, -210, 320, 210],
  bones: {
    stage: {},
    rays: { parent: 'stage' },
    ring: { parent: 'stage' },
    safe: { parent: 'stage' },
    ...pairs((name, side) => ({
      [`shin${name}1`]: { parent: 'safe', at: [side * 150, 84], turn: side * -16, scale: 0.86 },
      [`shin${name}2`]: { parent: 'safe', at: [side * 198, 66], turn: side * -34, scale: 0.8 },
      [`stalk${name}`]: { parent: 'safe', at: [side * 46, -92], turn: side * 9, scale: 0.9, loose: 0.2 },
      [`eye${name}`]: { parent: `stalk${name}`, at: [0, -50] },
      [`claw${name}`]: { parent: 'safe', at: [side * 250, 44], turn: side * 14, scale: 0.62 },
      [`thumb${name}`]: { parent: `claw${name}`, at: [side * -26, -82] },
      [`cog${name}`]: { parent: 'safe', at: [side * 168, -104] },
      [`small${name}`]: { parent: 'safe', at: [side * 106, -116], scale: 0.6 },
      [`door${name}`]: { parent: 'safe' },
    })),
    clock: { parent: 'safe', at: [0, 165], loose: 0.15 },
    ...Object.fromEntries(WINDOWS.map((x, i) => [`number${i + 1}`, { parent: 'safe', at: [x, 0] }])),
    ...lamps.bones,
    ...glints.bones,
    ...coins.bones,
    ...dusts.bones,
    ...bubbles.bones,
  },
  slots: {
    rays: { draw: (ctx) => rays(ctx, 0, 0, 400, '#FFC84A', { count: 14 }), detail: 0.3, alpha: 0, additive: true },
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 14)),
    ...pairs((name, side) => {
      // Both legs of a side share one drawing. Leg 2, the outer one, is listed first and so lies
      // behind leg 1.
      const draw = shin(side);
      return { [`shin${name}2`]: { draw }, [`shin${name}1`]: { draw } };
    }),
    ...pairs((name) => ({ [`stalk${name}`]: { draw: stalk } })),
    ...pairs((name) => ({ [`cog${name}`]: { draw: cog }, [`small${name}`]: { draw: cog } })),
    ...pairs((name, side) => ({ [`eye${name}`]: { draw: eye(side), frames: 4 } })),
    clock: { draw: clock },
    hoard: { bone: 'safe', draw: hoard },
    ...pairs((name, side) => ({ [`door${name}`]: { draw: door(side) } })),
    frame: { bone: 'safe', draw: frame },
    ...lamps.slots,
    ...pairs((name, side) => ({
      [`thumb${name}`]: { draw: thumb(side) },
      [`claw${name}`]: { draw: claw(side) },
    })),
    ...Object.fromEntries(WINDOWS.map((_, i) => [`number${i + 1}`, { box: [-46, -55, 46, 55] }])),
    ring: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...dusts.slots,
    ...bubbles.slots,
    ...glints.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(14)),
  },
  animations: {
    // It comes down with its load, sinks to its knees, and claps the boxes out.
    findBox_span: {
      length: 1.2,
      events: { boxes: 0.9 },
      moves: [
        {
          safe: {
            y: [0, -620, 0.36, 26, 'in', 0.52, -16, 0.66, 4, 0.76, 0, 0.84, 14, 0.94, -26, 1.08, 0],
            turn: [0, -10, 0.36, 2, 0.54, -1, 0.7, 0],
          },
        },
        cogs((time) => -260 * (1.2 - time) ** 2),
        both({
          claw: [0, 34, 0.34, 44, 0.42, -8, 0.62, 0, 0.78, 34, 0.9, -20, 1.06, 0],
          thumb: [0, -34, 0.36, 0, 0.78, -40, 0.9, 10, 1.06, -10],
        }),
        look(0, 1, 0.38, 3, 'hold', 0.62, 1, 'hold', 1.1, 0, 'hold'),
        later(0.36, [
          squash('safe', 0.16, 0.28, 0.13),
          burst(dusts.names, { towards: -90, spread: 190, speed: 1200, weight: 300, calm: 0.16, life: 0.5 }),
          ripple('ring', 1.5, 0.4),
        ]),
        later(0.9, [
          ripple('ring', 2.4, 0.4),
          flashing(['frame'], 0.6, 0.2),
          burst(bubbles.names, { speed: 1500, weight: -300, calm: 0.2, life: 0.4 }),
        ]),
      ],
    },
    findBox_idle: {
      length: LOOP,
      times: 0,
      moves: [
        alive,
        cogs((time) => (time / LOOP) * 72),
        chase(1),
        look(0, 0, 0.8, 1, 'hold', 1.3, 0, 'hold', 1.66, 2.9, 'hold', 1.74, 0, 'hold'),
        inTurn(glints.names, 0.4, (each) => later(0.2, twinkle(each, { size: 0.7 }))),
      ],
    },
    // Lights race, cogs scream, and the doors fly off.
    findBox_open: {
      length: 1.8,
      moves: [
        chase(2.6, 0, BURST),
        later(
          BURST,
          lamps.names.map((name) => ({
            [name]: { alpha: (time) => (time > 0 ? 0.6 + 0.4 * Math.cos(time * 26) : 0) },
          })),
        ),
        cogs((time) => 500 * Math.min(time, BURST) ** 2 + 36 * Math.max(0, time - BURST)),
        {
          safe: {
            // The shaking grows with time, up to 2.6 degrees just before BURST, and stops dead
            // when the doors go.
            turn: (time) => (time < BURST ? 2.6 * time * Math.sin(time * 60) : 0),
            high: [
              0,
              1,
              BURST - 0.1,
              0.88,
              BURST + 0.04,
              1.14,
              BURST + 0.18,
              0.95,
              BURST + 0.32,
              1.02,
              BURST + 0.46,
              1,
            ],
            wide: [0, 1, BURST - 0.1, 1.05, BURST + 0.04, 0.94, BURST + 0.2, 1.03, BURST + 0.36, 1],
          },
        },
        Object.entries(SIDES).map(([name, side]) => ({
          [`door${name}`]: {
            x: [BURST, 0, BURST + 0.5, side * 520, 'out'],
            y: [BURST, 0, BURST + 0.16, -70, 'out', BURST + 0.6, 420, 'in'],
            turn: [BURST, 0, BURST + 0.6, side * 200],
            size: [BURST, 1, BURST + 0.2, 1.12, BURST + 0.6, 0.8],
            alpha: [BURST + 0.4, 1, BURST + 0.56, 0],
          },
        })),
        both({
          claw: [0, 0, 0.5, -14, BURST - 0.06, -18, BURST + 0.08, 40, 1.3, 26, 1.45, 38, 1.6, 26, 1.8, 30],
          thumb: [0, -10, 0.9, 6, BURST + 0.08, -40, 1.3, 0, 1.45, -36, 1.6, 0, 1.8, -20],
        }),
        look(0, 0, 0.3, 3, 'hold', BURST - 0.04, 1, 'hold'),
        later(BURST, [
          ripple('ring', 2.8, 0.5),
          { stage: { y: blow(12, 0.13, 0.1) } },
          { rays: { alpha: [0, 0, 0.1, 1], size: [0, 0.3, 0.3, 1.3, 'out'], turn: (time) => time * 24 } },
          flashing(['hoard', 'frame'], 1, 0.24),
          inTurn([1, 2, 3, 4], 0.07, (i) => [
            {
              [`number${i}`]: {
                y: [0, 0, 0.14, -34, 'out', 0.3, 0, 'in'],
                size: [0, 1, 0.14, 1.26, 0.3, 0.96, 0.42, 1.1],
              },
            },
          ]),
          burst(coins.names, {
            towards: -90,
            spread: 170,
            speed: 2500,
            weight: 2300,
            calm: 0.26,
            life: 0.9,
            flips: 1.7,
            size: 0.95,
          }),
          inTurn(glints.names, 0.1, (each) => later(0.2, twinkle(each))),
        ]),
      ],
    },
  },
};

// ── The small boxes ──────────────────────────────────────────────────────────

const puffs = crowd('puff', 6, { parent: 'stage', draw: bubble, detail: 0.6 });
/**
 * These fly at the moment of opening together with the puffs; the puffs are drawn behind the box
 * and the sparks in front.
 */
const sparks = crowd('spark', 9, { parent: 'stage', draw: star('#FFE38A'), detail: 0.6 });
/**
 * The moment the lid jumps, also given out as the `open` event. The box settles at OPEN + 0.28 and
 * the sparks live 0.3, so with a length of 0.6 there is hardly room to move it later.
 */
const OPEN = 0.3;
/** The box stands on its bone, so that it can crouch. */
const lifted = (draw) => (ctx) => {
  // The bone is at the foot of the box, at 60, and the drawing is raised by 54, so its origin
  // comes to 6, the height of the halo. Scaling the bone then squeezes the box towards the ground
  // and not towards its middle.
  ctx.translate(0, -54);
  draw(ctx);
};

/**
 * The lid lies between the mouth and the body, so its lower edge is hidden until it jumps. Lid and
 * porthole hang on the box bone and crouch with it. On opening, the porthole winds up to 200
 * degrees, then changes to its second frame at OPEN and is back at 0 within 0.01, so the change of
 * picture covers the turn back.
 */
const findBox_box = {
  light: '#FFFCE0',
  box: [-60, -65, 60, 65],
  bones: {
    stage: {},
    halo: { parent: 'stage', at: [0, 6] },
    box: { parent: 'stage', at: [0, 60] },
    lid: { parent: 'box', at: [0, -80] },
    porthole: { parent: 'box', at: [0, -38] },
    ...puffs.bones,
    ...sparks.bones,
  },
  slots: {
    halo: { draw: (ctx) => glow(ctx, 0, 0, 74, '#FFC24A', 0.9, 'source-over'), detail: 0.4, alpha: 0.5 },
    ...puffs.slots,
    mouth: { bone: 'box', draw: lifted(boxMouth) },
    lid: { draw: boxLid },
    body: { bone: 'box', draw: lifted(boxBody) },
    porthole: { draw: porthole, frames: 2 },
    ...sparks.slots,
  },
  animations: {
    glow: {
      length: 1.2,
      times: 0,
      moves: [
        {
          halo: { alpha: (time) => 1 - sine(0.5, 1.2)(time), size: (time) => 1 - sine(0.08, 1.2)(time) },
          lid: { y: [0, 0, 0.3, 0, 0.42, -6, 0.54, 0, 0.62, -4, 0.72, 0], turn: [0.3, 0, 0.42, 3, 0.54, 0] },
          box: { high: (time) => 1 + sine(0.02, 0.6)(time) },
        },
        later(0.76, flashing(['porthole'], 0.5, 0.3)),
      ],
    },
    // The spring is wound up: the lid jumps off and the porthole fills with light.
    open: {
      length: 0.6,
      events: { open: OPEN },
      moves: [
        {
          box: {
            high: [0, 1, OPEN - 0.06, 0.76, OPEN + 0.06, 1.18, OPEN + 0.16, 0.95, OPEN + 0.28, 1],
            wide: [0, 1, OPEN - 0.06, 1.14, OPEN + 0.06, 0.92, OPEN + 0.18, 1.03, OPEN + 0.28, 1],
            // A rattle that grows evenly to 5 degrees at OPEN, at most 2.5 halfway there, and then
            // stops.
            turn: (time) => (time < OPEN ? 5 * Math.sin(time * 64) * (time / OPEN) : 0),
          },
          lid: {
            y: [OPEN, 0, OPEN + 0.14, -46, 'out', 0.6, -28],
            x: [OPEN, 0, 0.6, 26],
            turn: [OPEN, 0, OPEN + 0.14, 24, 0.6, 36],
          },
          porthole: {
            turn: [0, 0, OPEN, 200, 'in', OPEN + 0.01, 0],
            frame: [0, 0, OPEN, 1, 'hold'],
            size: [OPEN, 1, OPEN + 0.08, 1.3, OPEN + 0.2, 1.1],
          },
          halo: { alpha: [0, 1, OPEN, 1, OPEN + 0.08, 2], size: [OPEN, 1, OPEN + 0.1, 1.4, 0.6, 1.2] },
        },
        later(OPEN, [
          burst(sparks.names, { from: [0, 10], speed: 900, weight: 500, calm: 0.14, life: 0.3, size: 0.3 }),
          burst(puffs.names, {
            from: [0, -20],
            towards: -90,
            spread: 120,
            speed: 420,
            weight: -300,
            life: 0.3,
            size: 0.5,
          }),
        ]),
      ],
    },
  },
};

export const armatures = { findBox, findBox_box };
