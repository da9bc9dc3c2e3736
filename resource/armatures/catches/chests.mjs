// A dragon's claws hold the chest and drum on it. Then it leaps to the middle, trembles, bursts, and six gifts rise from it.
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
import { glow } from '../../art/base/light.mjs';
import { clamp } from '../../art/base/numbers.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  clasp,
  cloud,
  edge,
  finger,
  forearm,
  front,
  hoard,
  inside,
  lidOpen,
  lidShut,
} from '../../art/catches/chests.mjs';
import { slit } from '../../art/games/chest.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { glintsOn } from '../parts/ribbons.mjs';

/**
 * The sign mirrors places and angles about the chest's middle.
 */
const SIDES = { Left: -1, Right: 1 };
const FINGERS = [1, 2, 3];
/**
 * Gifts count from 1 because the number goes into the names of bones, slots and events. Lists such
 * as GIFT count from 0, hence the `i - 1` where they are read.
 */
const GIFTS = [1, 2, 3, 4, 5, 6];
/**
 * Merges what `make` returns for the left, then the right. The names must contain the side, or the
 * right one would replace the left. Key order is kept, and `drumming` relies on it to begin with
 * the left hand.
 */
const sides = (make) => Object.assign({}, ...Object.entries(SIDES).map(([name, side]) => make(name, side)));
/**
 * `make` is handed to `map` directly, so it gets the index as its second argument; the clouds use
 * that to find their place. An empty list gives an empty object.
 */
const each = (list, make) => Object.assign({}, ...list.map(make));

/**
 * One burst throws all 22, but their slots are split: twelve are listed before the open lid and
 * the chest, ten after them. So the shower passes both behind and in front.
 */
const coins = crowd('coin', 22, { parent: 'mouth', draw: coin });
const sparks = crowd('spark', 10, { parent: 'mouth', draw: star('#FFE38A'), detail: 0.7 });
/**
 * These run one after another: from 0.5 seconds in the idle loop, half a second apart, and from
 * BURST + 0.5 after the chest has burst.
 */
const glints = glintsOn('chest', [
  [-70, -150],
  [46, -168],
  [-96, -96],
  [88, -60],
]);

/**
 * One drawing serves both arms. The left gets scale 1 and stands as drawn, the right gets -1 and
 * is mirrored. The fingers do the same at 0.86, so a change to either drawing shows on both sides.
 */
const arms = sides((name, side) => ({
  [`arm${name}`]: { parent: 'hold', at: [side * 114, -8], turn: side * 6, scale: [-side, 1] },
}));
/** Each hand has three of them on the chest's lower edge. */
const fingers = sides((name, side) =>
  each(FINGERS, (i) => ({
    [`finger${name}${i}`]: {
      parent: 'hold',
      at: [side * (128 - i * 9), -52 + i * 14],
      turn: side * (6 - i * 9),
      scale: [-side * 0.86, 0.86],
    },
  })),
);
/**
 * The slots share one draw function. What tells them apart is the place, turn and scale of the
 * bone of the same name.
 */
const shownAs = (names, draw) => each(names, (name) => ({ [name]: { draw } }));
/**
 * Names and places in SKY go together by index, so a further cloud needs a further place. Those at
 * odd indices are mirrored, which hides that the four share a drawing.
 */
const CLOUDS = ['cloud1', 'cloud2', 'cloud3', 'cloud4'];
const SKY = [
  [-118, 26],
  [122, 28],
  [-44, 34],
  [50, 36],
];

/**
 * Both layers are drawn about 0, 0, which lies in the chest's mouth. Scaling the bone therefore
 * makes the light grow out of the opening.
 */
const beam = (ctx) => {
  rays(ctx, 0, 0, 420, '#FFC84A', { count: 18 });
  glow(ctx, 0, -10, 150, '#FFF3B0', 0.9, 'source-over');
};

// ── Where things lie ─────────────────────────────────────────────────────────

/** In the middle of the screen the chest stands lower and larger, below the arc of its gifts. */
const SHOWN = { y: 146, size: 1.16 };
/**
 * A parabola, with y growing downwards: the gifts at x = ±98 lie highest, at about -218, those at
 * ±282 at about -157, and the outer ones at ±440 lowest, at -226 + 168 = -58.
 */
const GIFT = [-440, -282, -98, 98, 282, 440].map((x) => [x, -226 + (x / 440) ** 2 * 168]);
/**
 * The state in which `boss2_box_open` leaves the chest. The loop after it must set this again,
 * because the slots themselves begin with the closed lid shown and the open one, hoard and light
 * hidden. If the end of the opening changes, this has to change with it.
 */
const open = {
  hold: { y: SHOWN.y, size: SHOWN.size },
  lidShut: { alpha: 0 },
  clasp: { alpha: 0 },
  lidOpen: { alpha: 1 },
  hoard: { alpha: 1 },
  beam: { alpha: 1 },
  xw: { alpha: 1 },
};
/**
 * In seconds: the lid flies off, the first gift rises, the step to the next gift, and the whole
 * length. The sixth gift starts at 2.7 + 5 * 0.22 = 3.8 and settles 0.54 later, at 4.34, just
 * inside 4.4. The `light` event and the keys of `xw` near 2.5 are written as plain numbers and
 * don't follow BURST.
 */
const [BURST, FIRST, GAP, LONG] = [2.4, 2.7, 0.22, 4.4];
/** Discs of light look the same after each second. */
const turning = (from) => (time) => (time - from) * (360 / 14);

/** Fingers lift one after another and drop on the wood, first on the left, then on the right. */
const drumming = inTurn(Object.keys(fingers), 0.1, (name) =>
  later(0.3, { [name]: { turn: [0, 0, 0.1, -24, 0.2, 3, 'in', 0.26, 0] } }),
);
/**
 * `strength` gives the common turn at a moment, and the factor varies it by finger: 1 for the
 * first, about 1.18 for the second, 0.85 for the third. In the opening it tightens towards -7 with
 * a growing tremor, jumps to -38 at BURST, and dies away to about -0.1 by the end, so the next
 * loop can take over without a visible step.
 */
const gripping = (strength) =>
  Object.keys(fingers).map((name, i) => ({ [name]: { turn: (time) => strength(time) * (1 + 0.2 * Math.sin(i * 2)) } }));
/**
 * The period of 3 seconds equals the length of `alive`, so the clouds close their path when the
 * loop starts again. The share of `i` sets them apart in time.
 */
const drifting = CLOUDS.map((name, i) => ({ [name]: { x: sine(7, 3, i * 0.27), y: sine(3, 3, i * 0.4) } }));

/**
 * `hold` carries chest, arms, fingers and clouds, so the leap moves them as one, while the gifts
 * hang from `stage` and keep their places. `boss2_box_span` ends at SHOWN, where `boss2_box_open`
 * begins. There the discs of light turn from a negative angle to 0 at LONG, and the last loop
 * starts from 0. That loop lasts a whole 4 seconds, so the discs look the same when it repeats.
 */
const boss2_box = {
  light: '#FFFBE0',
  box: [-160, -130, 160, 130],
  bones: {
    stage: {},
    xw: { parent: 'stage', at: [0, 40] },
    hold: { parent: 'stage', at: [0, 74] },
    ...arms,
    chest: { parent: 'hold' },
    mouth: { parent: 'chest', at: [0, -100] },
    beam: { parent: 'mouth' },
    lidOpen: { parent: 'mouth', at: [0, -6] },
    hoard: { parent: 'chest' },
    lidShut: { parent: 'chest', at: [0, -100] },
    slit: { parent: 'mouth' },
    clasp: { parent: 'lidShut', at: [0, 4], loose: 0.12 },
    ...fingers,
    ...each(CLOUDS, (name, i) => ({ [name]: { parent: 'hold', at: SKY[i], scale: i % 2 ? [-1, 1] : 1 } })),
    ring1: { parent: 'mouth' },
    ring2: { parent: 'mouth' },
    ...coins.bones,
    ...sparks.bones,
    ...glints.bones,
    ...each(GIFTS, (i) => ({
      [`gift${i}`]: { parent: 'stage', at: GIFT[i - 1] },
      [`glow${i}`]: { parent: `gift${i}` },
      [`label${i}`]: { parent: `gift${i}`, at: [0, 76] },
    })),
  },
  slots: {
    xw: { box: [-210, -210, 210, 210], alpha: 0 },
    beam: { draw: beam, detail: 0.3, alpha: 0, additive: true },
    ...shownAs(Object.keys(arms), forearm),
    ...Object.fromEntries(Object.entries(coins.slots).slice(0, 12)),
    lidOpen: { draw: lidOpen, alpha: 0 },
    inside: { bone: 'chest', draw: inside },
    hoard: { draw: hoard, alpha: 0 },
    front: { bone: 'chest', draw: front },
    edge: { bone: 'chest', draw: edge },
    lidShut: { draw: lidShut },
    slit: { draw: slit, detail: 0.4, alpha: 0, additive: true },
    clasp: { draw: clasp },
    ...shownAs(Object.keys(fingers), finger),
    ...shownAs(CLOUDS, cloud(1.75)),
    ring1: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ring2: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0, additive: true },
    ...sparks.slots,
    ...glints.slots,
    ...Object.fromEntries(Object.entries(coins.slots).slice(12)),
    ...each(GIFTS, (i) => ({ [`glow${i}`]: { box: [-100, -100, 100, 100], alpha: 0 } })),
    ...each(GIFTS, (i) => ({ [`thing${i}`]: { bone: `gift${i}`, box: [-55, -55, 55, 55], alpha: 0 } })),
    ...each(GIFTS, (i) => ({ [`z${i}`]: { bone: `label${i}`, box: [-85, -22, 85, 22], alpha: 0 } })),
  },
  animations: {
    alive: { length: 3, times: 0, moves: [drifting] },
    boss2_box_idle: {
      length: 3,
      times: 0,
      over: 'alive',
      moves: [
        drumming,
        {
          hold: { y: sine(4, 3) },
          chest: { turn: [1.7, 0, 1.8, -1.6, 1.9, 1.6, 2, -1.2, 2.1, 0] },
          lidShut: { y: [1.7, 0, 1.8, -9, 1.92, 0, 2, -6, 2.12, 0], turn: [1.7, 0, 1.8, 2, 1.92, -1, 2.12, 0] },
          slit: { alpha: [1.68, 0, 1.8, 1, 1.92, 0.4, 2, 0.9, 2.2, 0] },
        },
        inTurn(glints.names, 0.5, (name) => later(0.5, twinkle(name, { size: 0.7 }))),
      ],
    },
    // The claws crouch with it and throw it before the player's eyes.
    boss2_box_span: {
      length: 0.9,
      over: 'alive',
      moves: [
        {
          hold: {
            x: [0, -330, 0.16, -338, 0.56, 0, 'both'],
            y: [0, 40, 0.16, 74, 0.38, -150, 'out', 0.6, SHOWN.y + 10, 'in', 0.72, SHOWN.y - 14, 0.84, SHOWN.y],
            size: [0, 1, 0.16, 0.98, 0.4, 1.3, 0.6, SHOWN.size],
            turn: [0.1, 0, 0.3, -13, 0.56, 7, 0.68, -2, 0.8, 0],
          },
        },
        later(0.6, [
          squash('hold', 0.17, 0.24, 0.11),
          { lidShut: { y: [0, 0, 0.07, -16, 0.17, 0, 'in'] }, slit: { alpha: [0, 0, 0.06, 1, 0.2, 0.4] } },
          burst(sparks.names, {
            from: [0, 110],
            towards: -90,
            spread: 190,
            speed: 1500,
            weight: 500,
            calm: 0.14,
            life: 0.3,
            size: 0.6,
          }),
        ]),
      ],
    },
    boss2_box_open: {
      length: LONG,
      over: 'alive',
      events: { light: 2.5, ...Object.fromEntries(GIFTS.map((i) => [`open_${i}`, FIRST + (i - 1) * GAP])) },
      moves: [
        // Something knocks, ever harder; the claws can hardly hold the lid down.
        gripping((time) =>
          time < BURST
            ? -7 * clamp(time / 2) + 3 * clamp(time / 2) * Math.sin(time * 40)
            : -38 * Math.exp((BURST - time) * 3),
        ),
        {
          hold: { y: SHOWN.y, size: SHOWN.size },
          chest: {
            // The shaking swells slowly at first: half way to BURST it reaches 3.4 * 0.5 ** 1.6,
            // about 1.1 degrees, and 3.4 just before. From BURST on it is 0, so the chest stands
            // straight while `high` and `wide` carry the recoil.
            turn: (time) => (time < BURST ? 3.4 * clamp(time / BURST) ** 1.6 * Math.sin(time * 47) : 0),
            high: [
              0,
              1,
              0.5,
              1,
              0.6,
              0.94,
              0.7,
              1.05,
              0.84,
              1,
              1.2,
              1,
              1.3,
              0.92,
              1.42,
              1.08,
              1.56,
              1,
              1.9,
              1,
              BURST - 0.08,
              0.78,
              BURST + 0.04,
              1.22,
              BURST + 0.17,
              0.93,
              BURST + 0.3,
              1.03,
              BURST + 0.42,
              1,
            ],
            wide: [1.9, 1, BURST - 0.08, 1.13, BURST + 0.04, 0.9, BURST + 0.18, 1.05, BURST + 0.34, 1],
          },
          lidShut: {
            y: [
              0.6,
              0,
              0.7,
              -13,
              0.82,
              0,
              'in',
              1.3,
              0,
              1.42,
              -22,
              1.56,
              0,
              'in',
              1.7,
              -7,
              1.8,
              0,
              1.92,
              -12,
              2.02,
              0,
              2.12,
              -16,
              BURST - 0.08,
              -4,
              BURST + 0.5,
              -560,
              'out',
            ],
            x: [BURST, 0, BURST + 0.5, 210],
            turn: [1.3, 0, 1.42, 4, 1.56, 0, 1.92, -4, 2.02, 0, BURST, 0, BURST + 0.5, 420],
            alpha: [BURST + 0.34, 1, BURST + 0.5, 0],
          },
          clasp: { alpha: [BURST + 0.34, 1, BURST + 0.5, 0] },
          slit: {
            alpha: [0, 0.3, 0.6, 0.4, 0.7, 1, 0.9, 0.5, 1.42, 1, 1.6, 0.7, 2.2, 1.4, BURST + 0.1, 1.6, BURST + 0.3, 0],
            high: [0, 0.7, 1.42, 1.4, 2.2, 2, BURST + 0.06, 5, BURST + 0.3, 3],
          },
          lidOpen: {
            alpha: [BURST + 0.02, 0, BURST + 0.04, 1],
            high: [BURST, 0.05, BURST + 0.14, 1.2, 'out', BURST + 0.28, 0.94, BURST + 0.4, 1],
          },
          hoard: {
            alpha: [BURST - 0.01, 0, BURST, 1],
            y: [BURST, 60, BURST + 0.16, -16, 'out', BURST + 0.3, 4, BURST + 0.42, 0],
          },
          beam: {
            alpha: [BURST, 0, BURST + 0.08, 1],
            high: [BURST, 0.1, BURST + 0.2, 1.15, BURST + 0.4, 1],
            wide: [BURST, 0.5, BURST + 0.24, 1.1, BURST + 0.4, 1],
          },
          xw: {
            alpha: [2.49, 0, 2.5, 1],
            size: [2.5, 0.2, 2.74, 1.3, 'out', 3, 1.05],
            turn: turning(LONG),
          },
        },
        GIFTS.map((i) => ({ [`glow${i}`]: { turn: turning(LONG) } })),
        later(BURST, [
          { stage: { y: blow(14, 0.12, 0.12) } },
          ripple('ring1', 3.2, 0.5),
          later(0.1, ripple('ring2', 2.2, 0.5)),
          flashing(['front', 'edge', 'hoard', 'lidOpen'], 1, 0.24),
          burst(coins.names, {
            towards: -90,
            spread: 130,
            speed: 2900,
            weight: 2500,
            calm: 0.28,
            life: 1.3,
            flips: 1.7,
          }),
          burst(sparks.names, { towards: -90, spread: 220, speed: 2300, weight: 300, calm: 0.22, life: 0.8 }),
        ]),
        inTurn(GIFTS, GAP, (i) => {
          // Keys are added to the gift's resting place, so the way starts from the negative of it.
          // The first gift rests at -440, -58; with 440 and 60 + 58 = 118 added it begins at 0,
          // 60, by the chest, and 0, 0 brings it home. The sign of x makes it overshoot outwards
          // and spin according to its side.
          const [x, y] = GIFT[i - 1];
          // FIRST plus the step of GAP is the time of the event `open_` with the same number: the
          // third gift starts at 2.7 + 0.44 = 3.14 in both. Change them together. The alpha keys
          // at -0.01 and 0 keep thing and label hidden until that moment and then show them at
          // once.
          return later(FIRST, [
            [`thing${i}`, `z${i}`].map((slot) => ({ [slot]: { alpha: [-0.01, 0, 0, 1] } })),
            {
              // Out of the chest in a high bow, over its place and back.
              [`gift${i}`]: {
                x: [0, -x, 0.34, 12 * Math.sign(x), 'out', 0.48, 0],
                y: [0, 60 - y, 0.24, -46, 'out', 0.4, 10, 0.52, 0],
                size: [0, 0.2, 0.26, 1.24, 0.42, 0.95, 0.54, 1],
                turn: [0, -80 * Math.sign(x), 0.34, 8 * Math.sign(x), 0.52, 0],
              },
              [`glow${i}`]: {
                alpha: [0.14, 0, 0.26, 1],
                size: [0.14, 0.2, 0.34, 1.35, 0.5, 1],
              },
            },
            { chest: { high: [0, 1, 0.05, 1.06, 0.12, 0.98, 0.18, 1] } },
          ]);
        }),
        inTurn(glints.names, 0.2, (name) => later(BURST + 0.5, twinkle(name))),
      ],
    },
    boss2_box_open_idle: {
      length: 4,
      times: 0,
      over: 'alive',
      moves: [
        open,
        {
          xw: { size: (time) => 1.05 + sine(0.05, 2)(time), turn: turning(0) },
          beam: { wide: (time) => 1 + sine(0.05, 2)(time) },
        },
        GIFTS.map((i) => ({
          [`gift${i}`]: { y: sine(i % 2 ? 8 : -8, 4), turn: sine(i % 3 ? 2.4 : -2.4, 2) },
          [`glow${i}`]: { alpha: 1, turn: turning(0) },
          [`thing${i}`]: { alpha: 1 },
          [`z${i}`]: { alpha: 1 },
        })),
        inTurn(sparks.names.slice(0, 6), 0.6, (name, i) => [
          later(0.1, twinkle(name, { size: 0.9, time: 0.45 })),
          { [name]: { x: 86 * Math.cos(i * 2.4), y: -10 - 40 * Math.sin(i * 1.7) ** 2 } },
        ]),
      ],
    },
  },
};
export const armatures = { boss2_box };
