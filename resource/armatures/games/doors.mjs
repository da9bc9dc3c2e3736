// The thunder god's temple: behind small doors lie rates and stars, and through the roof fall the great ones that he guards.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popOut,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { rays } from '../../art/base/solid.mjs';
import {
  beam,
  board,
  brazier,
  column,
  crack,
  frame,
  gable,
  heaven,
  inside,
  keystone,
  laurel,
  leaf,
  portal,
  portalLeaf,
  portalLight,
  prize,
  roof,
  rubble,
  wall,
} from '../../art/games/doors.mjs';
import { flames, heart } from '../../art/games/fire.mjs';
import { CAST } from '../../art/heroes/gods.mjs';
import { alive } from '../parts/heroMoves.mjs';
import { FIERCE, GRIT, mood, SHOUT } from '../parts/heroStrikes.mjs';
import { coin, ring, star } from '../parts/lights.mjs';
import { hostOf } from './hosts.mjs';

/**
 * Colour of the star sparks and motes; the rays bring their own.
 */
const LIGHT = '#FFC24A';
/**
 * Starting values for slots that stay dark until an animation raises their alpha. The beams set
 * detail again after spreading this, and that order is what lets their 0.2 win.
 */
const light = { alpha: 0, additive: true, detail: 0.4 };
/**
 * Names of both the bones and the slots. The left bone is mirrored by its scale, so one track of
 * width folds both leaves towards their own hinges.
 */
const LEAVES = ['leafLeft', 'leafRight'];
/**
 * Drawn around 0, 0, so the rays bone alone decides place, size and turn. The small and the great
 * door share it.
 */
const beams = (ctx) => rays(ctx, 0, 0, 260, '#FFD24A');

// ── The temple ───────────────────────────────────────────────────────────────

const SIDES = { Left: -1, Right: 1 };
/**
 * Builds one entry for each side, with the sign -1 or 1 and the finished name handed to the maker.
 * For column that gives columnLeft at x -574 and columnRight at 574. The core slots use the second
 * argument to find their bone: coreLeft rides on fireLeft.
 */
const onBoth = (name, make) =>
  Object.fromEntries(Object.entries(SIDES).map(([side, way]) => [`${name}${side}`, make(way, `${name}${side}`)]));
/**
 * The seconds sent out as z1 to z4; the stage jolts 0.3 after each. The beams are spaced by a
 * fixed 0.4 from DROPS[0] - 0.2, so the gaps here must stay 0.4 for light and door to match.
 */
const DROPS = [0.8, 1.2, 1.6, 2];
/**
 * One beam for each drop, beam1 to beam4. Their bones stand at (i - 1.5) * 312, that is -468,
 * -156, 156 and 468; the 1.5 centres four of them and would have to change with their number.
 */
const BEAMS = DROPS.map((_, i) => `beam${i + 1}`);
/**
 * The first five fall as the roof opens and the other five as it shuts, so no crumb is driven by
 * two bursts.
 */
const crumbs = crowd('crumb', 10, { parent: 'stage', draw: rubble, detail: 0.7 });
/**
 * Their places and paths follow from their index in standing, so they need no table of positions.
 */
const motes = crowd('mote', 8, { parent: 'stage', draw: star(LIGHT), detail: 0.5 });
/**
 * The idle joins end to start because its movements repeat within these 4 seconds: the flames
 * every third of a second, the halos every second, the motes once. The motes' sway has its 4
 * written out, so a new length must be set there as well.
 */
const LOOP = 4;

/**
 * Each flame, its core and its halo take their shift from the same index, which keeps the three of
 * one side together and the two sides apart.
 */
const standing = [
  Object.keys(SIDES).map((side, i) => ({
    [`fire${side}`]: {
      // Twelve frames a second through four pictures, with the right side two pictures ahead. At
      // 0.25 the left shows 3 and the right 5 % 4 = 1. The core repeats this formula so that it
      // fits the flame around it.
      frame: (time) => Math.floor(time * 12 + i * 2) % 4,
      // Swings around 1, the natural height. The shift of a third keeps the two fires from
      // breathing in step.
      high: (time) => 1 + sine(0.06, 1, i / 3)(time),
    },
    [`core${side}`]: { frame: (time) => Math.floor(time * 12 + i * 2) % 4 },
    [`halo${side}`]: { size: (time) => 1 + sine(0.08, 1, i / 3)(time) },
  })),
  motes.names.map((name, i) => {
    // How far the mote is on its way, from 0 up to 1. The index spreads the starts, and the
    // remainder wraps them round: mote 3 at second 1 has 0.25 + 1.146, so 0.396.
    const part = (time) => (time / LOOP + i * 0.382) % 1;
    return {
      [name]: {
        // The remainder gives every mote its own column between -650 and 650, and the sway goes on
        // top. Index 2 has 0.236 - 0.5, times 1300, about -343.
        x: (time) => (((i * 0.618) % 1) - 0.5) * 1300 + sine(24, 4, i * 0.3)(time),
        // Rises from 300 to -260 and then jumps back to the bottom.
        y: (time) => 300 - 560 * part(time),
        size: 0.22 + ((i * 0.414) % 1) * 0.3,
        // Zero at both ends of the way, which hides that jump; strongest, at 0.8, halfway up.
        alpha: (time) => 0.8 * Math.sin(part(time) * Math.PI),
      },
    };
  }),
];
/**
 * The crest hangs on the left half of the roof and slides away with it. Heaven is lit at 0.12,
 * before the halves part at 0.14, and goes dark at 2.96, after they have met at 2.86, so no gap
 * shows without sky behind it. The halos have bones of their own beside the fires, so the flicker
 * of a flame doesn't stretch them.
 */
const zs_bg = {
  box: [-850, -560, 850, 560],
  bones: {
    stage: {},
    ...Object.fromEntries(BEAMS.map((name, i) => [name, { parent: 'stage', at: [(i - 1.5) * 312, 268] }])),
    ...onBoth('roof', (way) => ({ parent: 'stage', at: [0, -232], scale: [-way, 1] })),
    crest: { parent: 'roofLeft', at: [0, 396], scale: 1.4 },
    ...onBoth('column', (way) => ({ parent: 'stage', at: [way * 574, 292], scale: 0.94 })),
    ...onBoth('bowl', (way) => ({ parent: 'stage', at: [way * 466, 290] })),
    ...onBoth('fire', (way) => ({ parent: 'stage', at: [way * 466, 154], scale: 0.46 })),
    ...onBoth('halo', (way) => ({ parent: 'stage', at: [way * 466, 120] })),
    ...crumbs.bones,
    ...motes.bones,
  },
  slots: {
    wall: { bone: 'stage', draw: wall, detail: 0.4, box: [-850, -560, 850, 560] },
    heaven: { bone: 'stage', draw: heaven, detail: 0.25, box: [-850, -560, 850, -230], alpha: 0 },
    ...onBoth('halo', () => ({ draw: (ctx) => glow(ctx, 0, 0, 210, '#FFB52E', 0.7, 'source-over'), detail: 0.1 })),
    ...onBoth('roof', () => ({ draw: roof, detail: 0.42 })),
    crest: { draw: keystone },
    ...onBoth('column', () => ({ draw: column, detail: 0.7 })),
    ...onBoth('fire', () => ({ draw: flames, frames: 4, detail: 0.4, tint: '#FFA01E' })),
    ...onBoth('core', (_, name) => ({ bone: name.replace('core', 'fire'), draw: heart, frames: 4, detail: 0.4 })),
    ...onBoth('bowl', () => ({ draw: brazier, detail: 0.8 })),
    ...Object.fromEntries(BEAMS.map((name) => [name, { draw: beam, ...light, detail: 0.2 }])),
    ...crumbs.slots,
    ...motes.slots,
  },
  animations: {
    idle: { length: LOOP, times: 0, moves: standing },
    // The roof slides apart, and down each shaft of light comes a door.
    span: {
      length: 3,
      over: 'idle',
      events: { z1: DROPS[0], z2: DROPS[1], z3: DROPS[2], z4: DROPS[3] },
      moves: [
        { heaven: { alpha: [0.1, 0, 0.12, 1, 2.94, 1, 2.96, 0] } },
        onBoth('roof', () => ({
          x: [0, 0, 0.14, 12, 0.72, -690, 'both', 0.84, -664, 2.3, -664, 2.86, 0, 'in', 2.92, -14, 3, 0],
          // A rumble while the halves slide open. The smaller factor lets it grow from nothing to
          // its full 3 within a sixth of a second.
          y: (time) => (time < 0.7 ? 3 * Math.sin(time * 80) * Math.min(1, time * 6) : 0),
        })),
        {
          stage: {
            // Adds up five jolts so that one may still be fading when the next begins: the sum
            // starts with the roof's blow at 2.86 and takes one more 0.3 after each drop, at 1.1,
            // 1.5, 1.9 and 2.3. Each blow is asked with the time since its own moment, which is
            // negative before it.
            y: (time) =>
              DROPS.reduce((sum, at) => sum + blow(8, 0.12, 0.1)(time - at - 0.3), blow(7, 0.12, 0.1)(time - 2.86)),
          },
        },
        inTurn(BEAMS, 0.4, (name) =>
          later(DROPS[0] - 0.2, {
            [name]: { alpha: [0, 0, 0.12, 1, 0.6, 0.7, 1, 0], wide: [0, 0.1, 0.2, 0.8, 0.5, 1.25, 1, 0.3] },
          }),
        ),
        later(
          0.12,
          burst(crumbs.names.slice(0, 5), {
            from: [0, -220],
            towards: 90,
            spread: 170,
            speed: 900,
            weight: 1800,
            life: 0.8,
            size: 1,
          }),
        ),
        later(
          2.86,
          burst(crumbs.names.slice(5), {
            from: [0, -220],
            towards: 90,
            spread: 170,
            speed: 600,
            weight: 1200,
            life: 0.14,
            size: 0.9,
          }),
        ),
      ],
    },
  },
};

// ── A door ───────────────────────────────────────────────────────────────────

const FOOT = 158;
/**
 * The first one belongs to the twinkle of idle. The opening animations run over idle, so their
 * bursts begin at slice(1) and leave it alone.
 */
const doorSparks = crowd('spark', 10, { parent: 'stage', draw: star(LIGHT), detail: 0.6 });
/**
 * Slammed uses the first three. The blown door uses all six, which is free to do so because it
 * never slams.
 */
const chips = crowd('chip', 6, { parent: 'stage', draw: rubble, detail: 0.7 });
/** Leaves stand open by a part: 0 is shut. */
const leaves = (track) => LEAVES.map((each) => ({ [each]: { wide: track } }));
/**
 * The light of a door that opens at one second and shuts at another. The crack's idle glow reaches
 * 0.32 at most, so -0.4 puts it out while the leaves are open; both keys at the end bring it back.
 * The two seconds must lie more than 0.4 apart, or the keys for the rays' size fall out of order.
 * In start_01 they are 0.42 and 1.92.
 */
const lit = (from, to) => ({
  crack: { alpha: [from + 0.1, 0, from + 0.14, -0.4, to, -0.4, to + 0.05, 0] },
  inside: { alpha: [from, 0, from + 0.04, 1, to, 1, to + 0.05, 0] },
  rays: {
    alpha: [from, 0, from + 0.12, 1, to - 0.2, 0.8, to, 0],
    size: [from, 0.3, from + 0.24, 1.15, from + 0.4, 1, to, 0.6],
    // Counts from the start of the animation and not from the opening. The rays have already
    // turned about 11 degrees when start_01 lights them, which nobody sees because their alpha is
    // still 0.
    turn: (time) => time * 26,
  },
});
/**
 * Takes the second at which the door lands or its leaves meet, so it has to agree with the last
 * 'in' key of the movement before it: 0.6, 1.96 and 1.42 in the three animations that use it. The
 * chips fly up from FOOT, where the door bone stands.
 */
const slammed = (at) =>
  later(at, [
    squash('door', 0.08, 0.2, 0.1),
    burst(chips.names.slice(0, 3), {
      from: [0, FOOT],
      towards: -90,
      spread: 150,
      speed: 600,
      life: 0.36,
      weight: 2600,
      size: 0.4,
    }),
  ]);

/**
 * The door bone sits at the foot and not in the middle, so squashing and stretching keep it on the
 * ground. Ring, rays and prize hang on the stage and aren't bent with it. Start_01 and start_03
 * end shut and dark, ready for idle. Start_02 ends with its leaves gone and the inside still lit,
 * so whoever plays it gets an open door at the end.
 */
const zs_m = {
  light: '#FFFBE4',
  box: [-95, -170, 95, 170],
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, 10] },
    door: { parent: 'stage', at: [0, FOOT] },
    leafRight: { parent: 'door', at: [70, 0] },
    leafLeft: { parent: 'door', at: [-70, 0], scale: [-1, 1] },
    ring: { parent: 'stage', at: [0, 10] },
    prize: { parent: 'stage', at: [0, 20] },
    ...chips.bones,
    ...doorSparks.bones,
  },
  slots: {
    rays: { draw: beams, alpha: 0, detail: 0.4 },
    frame: { bone: 'door', draw: frame },
    inside: { bone: 'door', draw: inside, alpha: 0, detail: 0.5 },
    ...Object.fromEntries(LEAVES.map((each) => [each, { draw: leaf }])),
    crack: { bone: 'door', draw: crack, alpha: 0, detail: 0.6 },
    keystone: { bone: 'door', draw: keystone },
    ring: { draw: ring('#FFE28C'), ...light },
    prize: { draw: prize, alpha: 0 },
    ...chips.slots,
    ...doorSparks.slots,
  },
  animations: {
    idle: {
      length: 2.4,
      times: 0,
      moves: [
        {
          door: { high: (time) => 1 + sine(0.007, 1.2)(time) },
          crack: { alpha: (time) => 0.16 + sine(0.16, 2.4)(time) },
        },
        later(1, twinkle('spark1', { size: 0.5, time: 0.45 })),
        { spark1: { x: -34, y: -96 } },
      ],
    },
    // It jumps, turns round once and lands.
    zhuan: {
      length: 0.8,
      over: 'idle',
      moves: [
        {
          door: {
            // The turn is played with width alone: a flat door turning round looks as wide as the
            // cosine of its angle.
            wide: (time) => {
              // Runs from 0 to 1 between 0.08 and 0.62. Held within these bounds, it keeps the
              // door at full width before the jump and after the landing.
              const t = Math.min(1, Math.max(0, (time - 0.08) / 0.54));
              // The polynomial starts and ends the turn gently, and the absolute value keeps the
              // door from being mirrored when its back is in front. At 0.35 t is 0.5, the angle
              // half a turn, and the width 1 again. At a quarter turn the cosine is 0, and 0.07
              // leaves a thin edge to see.
              return Math.max(0.07, Math.abs(Math.cos(Math.PI * 2 * t * t * (3 - 2 * t))));
            },
            y: [0, 0, 0.08, 5, 0.3, -30, 'out', 0.6, 0, 'in'],
          },
        },
        slammed(0.6),
      ],
    },
    start_01: {
      length: 2.2,
      over: 'idle',
      events: { s1: 0.6 },
      moves: [
        { door: { x: (time) => (time < 0.46 ? 3 * Math.sin(time * 70) * Math.min(1, time * 3) : 0) } },
        { crack: { alpha: [0, 0, 0.44, 1, 0.56, 0] } },
        leaves([0.4, 1, 0.47, 1.05, 0.64, 0.12, 'in', 0.74, 0.24, 0.86, 0.17, 1.74, 0.17, 1.96, 1, 'in']),
        lit(0.42, 1.92),
        later(0.6, [
          ripple('ring', 0.9, 0.45),
          burst(doorSparks.names.slice(1), {
            from: [0, 10],
            speed: 1100,
            weight: 300,
            calm: 0.22,
            life: 0.7,
            size: 0.5,
          }),
        ]),
        slammed(1.96),
      ],
    },
    // Something great is behind it: it bulges, and its leaves are blown at the player.
    start_02: {
      length: 1.6,
      over: 'idle',
      events: { m1: 0.9 },
      moves: [
        {
          door: {
            // The shaking swells slowly at first: 2.5 either way at half time, 7 just before 0.9.
            // There it stops at once, as the event goes out and the leaves are already flying.
            x: (time) => (time < 0.9 ? 7 * (time / 0.9) ** 1.5 * Math.sin(time * 75) : 0),
            wide: [0, 1, 0.8, 1.09, 0.88, 0.94, 0.94, 1.16, 1.1, 1],
            high: [0, 1, 0.8, 1.05, 0.88, 0.95, 0.94, 1.12, 1.1, 1],
          },
          crack: { alpha: [0, 0, 0.3, 0.6, 0.86, 1, 0.92, 1, 0.94, -0.2, 1.5, -0.2, 1.6, 0] },
        },
        LEAVES.map((each) => ({
          [each]: {
            x: [0.88, 0, 1.3, 290, 'out'],
            y: [0.88, 0, 1.06, -70, 'out', 1.36, 260, 'in'],
            turn: [0.88, 0, 1.36, 170],
            size: [0.88, 1, 1.3, 1.7],
            alpha: [1.2, 1, 1.36, 0],
          },
        })),
        {
          inside: { alpha: [0.86, 0, 0.9, 1] },
          rays: { alpha: [0.86, 0, 0.94, 1], size: [0.86, 0.4, 1.1, 1.9, 'out'], turn: (time) => time * 26 },
        },
        later(0.9, [
          ['frame', 'keystone'].map((each) => ({ [each]: { flash: [0, 0, 0.02, 1, 0.1, 1, 0.4, 0] } })),
          ripple('ring', 1.6, 0.5),
          burst(doorSparks.names.slice(1), {
            from: [0, 10],
            speed: 2000,
            weight: 600,
            calm: 0.22,
            life: 0.66,
            size: 0.7,
          }),
          burst(chips.names, { from: [0, 40], speed: 1500, weight: 700, calm: 0.2, life: 0.6, size: 0.8 }),
        ]),
      ],
    },
    // It only opens a little, and a star squeezes out.
    start_03: {
      length: 1.8,
      over: 'idle',
      events: { d: 0.6 },
      moves: [
        leaves([0.16, 1, 0.34, 0.82, 0.42, 0.9, 0.56, 0.56, 0.7, 0.8, 0.84, 0.74, 1.26, 0.74, 1.42, 1, 'in']),
        lit(0.16, 1.38),
        {
          prize: {
            alpha: [0.36, 0, 0.38, 1, 0.6, 1, 0.62, 0],
            size: [0.36, 0.2, 0.5, 0.7, 0.6, 1.1],
            turn: [0.36, -30, 0.44, 20, 0.52, -16, 0.6, 0],
          },
          door: { wide: [0.36, 1, 0.5, 1.05, 0.6, 0.95, 0.72, 1.02, 0.84, 1] },
        },
        later(
          0.6,
          burst(doorSparks.names.slice(1, 7), {
            from: [0, 20],
            speed: 900,
            weight: 300,
            calm: 0.2,
            life: 0.5,
            size: 0.45,
          }),
        ),
        slammed(1.42),
      ],
    },
  },
};

// ── A great door ─────────────────────────────────────────────────────────────

const god = hostOf(CAST.zs, 0.66);
/**
 * Leaves out the god's own stage bone. The limbs are spread after the door's bones, and a second
 * stage among them would replace the one defined here.
 */
const { stage: _, ...limbs } = god.bones;
/**
 * Unlike the small door's sparks, none is kept back for idle, so the strike throws all twelve.
 */
const greatSparks = crowd('spark', 12, { parent: 'stage', draw: star(LIGHT), detail: 0.6 });
/**
 * Thrown up from just above the floor when the door lands at 0.28 in span.
 */
const puffs = crowd('puff', 6, { parent: 'stage', draw: rubble, detail: 0.7 });
/**
 * The floor the great door stands on. The bone called all sits here, so the landing squashes
 * everything towards the ground.
 */
const BASE = 262;

/**
 * Door leaves and god both hang on the bone called all, so falling in and vanishing carry him
 * along. In start the strike is at 0.58: leaves, glare, rays, ring and sparks are timed from it,
 * and he begins his leap at 0.62 so as not to stand in the opening door. The exit begins at 1.84
 * and lasts 0.36, which fills the length of 2.2 exactly. After it the door is gone, so idle
 * doesn't follow on smoothly.
 */
const zs_rw = {
  light: '#FFFBE4',
  box: [-160, -280, 160, 280],
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, 70] },
    all: { parent: 'stage', at: [0, BASE] },
    doorRight: { parent: 'all', at: [88, 0] },
    doorLeft: { parent: 'all', at: [-88, 0], scale: [-1, 1] },
    host: { parent: 'all', at: [0, -92], scale: 0.56 },
    ...limbs,
    heart: { parent: 'host' },
    ring: { parent: 'stage', at: [0, 70] },
    ...puffs.bones,
    ...greatSparks.bones,
  },
  slots: {
    rays: { draw: beams, alpha: 0, detail: 0.4 },
    portal: { bone: 'all', draw: portal, detail: 0.9 },
    glare: { bone: 'all', draw: portalLight, alpha: 0, detail: 0.3 },
    doorLeft: { draw: portalLeaf, detail: 0.9 },
    doorRight: { draw: portalLeaf, detail: 0.9 },
    ...god.slots,
    ring: { draw: ring('#FFE28C'), ...light },
    ...puffs.slots,
    ...greatSparks.slots,
  },
  animations: {
    idle: { length: 2.4, times: 0, moves: alive(CAST.zs) },
    span: {
      length: 0.6,
      over: 'idle',
      moves: [
        { all: { y: [0, -900, 0.28, 0, 'in'] }, host: { y: [0.28, 0, 0.4, -54, 0.54, 0, 'in'] } },
        later(0.28, [
          squash('all', 0.16, 0.22, 0.09),
          flashing(['portal', 'doorLeft', 'doorRight'], 0.7, 0.2),
          burst(puffs.names, {
            from: [0, BASE - 6],
            towards: -90,
            spread: 150,
            speed: 1500,
            life: 0.32,
            weight: 5000,
            calm: 0.2,
            size: 0.8,
          }),
        ]),
      ],
    },
    // He lifts his lightning, strikes, and leaps aside as the door flies open.
    start: {
      length: 2.2,
      over: 'idle',
      events: { s1: 0.7, s2: 1.4 },
      moves: [
        {
          host: {
            x: [0.62, 0, 0.84, -98, 'out', 0.96, -90],
            y: [0, 0, 0.2, 8, 0.42, -30, 0.58, 0, 'in', 0.62, 0, 0.74, -70, 0.9, 26, 'in', 1, 14],
            size: [0.62, 1, 0.9, 0.8],
          },
          foreArm: { turn: [0, 0, 0.36, -62, 0.46, -66, 0.58, 18, 'in', 0.7, 8, 0.94, -50, 1.7, -46] },
          foreFore: { turn: [0, 0, 0.36, 40, 0.46, 40, 0.58, 20, 0.94, 40, 1.7, 40] },
          hindArm: { turn: [0, 0, 0.4, 50, 0.58, -10, 0.94, 76, 1.7, 70] },
          root: {
            turn: [0, 0, 0.4, -8, 0.58, 8, 0.94, 0],
            y: [0.94, 0, 1.08, -20, 1.2, 0, 1.34, -20, 1.46, 0, 1.6, -14, 1.72, 0],
          },
        },
        mood(FIERCE, GRIT, 0.1, 0.56),
        mood(FIERCE, SHOUT, 0.56, 1.9),
        ['doorLeft', 'doorRight'].map((each) => ({
          [each]: { wide: [0.58, 1, 0.74, 0.08, 'in', 0.84, 0.2, 0.96, 0.12] },
        })),
        {
          glare: { alpha: [0.57, 0, 0.6, 1] },
          rays: {
            alpha: [0.58, 0, 0.7, 1, 1.8, 0.9, 2, 0],
            size: [0.58, 0.4, 0.86, 1.5, 'out', 1.8, 1.35, 2.1, 0.4],
            // Turns from second 0, unseen until the alpha rises at 0.58.
            turn: (time) => time * 24,
          },
          stage: { x: (time) => blow(7, 0.1, 0.12)(time - 0.58) },
        },
        later(0.58, [
          flashing(['portal'], 0.9, 0.3),
          ripple('ring', 1.5, 0.5),
          burst(greatSparks.names, { from: [0, 70], speed: 1900, weight: 500, calm: 0.22, life: 0.8, size: 0.7 }),
        ]),
        // Its work done, it goes back into the light.
        later(1.84, [popOut('all', 0.36), { all: { y: [0, 0, 0.36, -120, 'in'] } }]),
        ['portal', ...god.skin].map((each) => ({ [each]: { flash: [1.84, 0, 2.16, 1] } })),
      ],
    },
  },
};

// ── The sum ──────────────────────────────────────────────────────────────────

const GLINTS = ['glint1', 'glint2', 'glint3'];
/**
 * A single rate throws the first eight, the counted sum all sixteen.
 */
const coins = crowd('coin', 16, { parent: 'stage', draw: coin });
/**
 * The left one is mirrored by its bone, so the same turn opens both outwards. They hang on the
 * board and follow its swing and swelling.
 */
const LAURELS = ['laurelRight', 'laurelLeft'];
/**
 * Shared by kuang_idle and end_3. Both last 2 seconds, the period of the swings here, so the loop
 * closes. The glints begin at 0.2, 0.7 and 1.2, one after another within the same loop. The
 * gable's small shift lets it trail behind the board.
 */
const waving = [
  { board: { y: sine(2.5, 2) }, gable: { y: sine(1.5, 2, 0.15) } },
  LAURELS.map((each) => ({ [each]: { turn: sine(2.4, 2, 0.1) } })),
  inTurn(GLINTS, 0.5, (each) => later(0.2, twinkle(each))),
];
/**
 * End_2 runs over end_3 and is written against it. The rays are fully lit there, so alpha -1 holds
 * them back until 0.3 and then lets them through by returning to 0. The board stands at 1.08
 * there, and 0.93 of that is about 1, so the swelling starts from the usual size. The sz slot has
 * a box but no draw function; its bone hangs on the board and moves with it.
 */
const zskm_kuang = {
  light: '#FFFBE4',
  box: [-310, -100, 310, 100],
  bones: {
    stage: {},
    rays: { parent: 'stage' },
    board: { parent: 'stage', at: [0, 14] },
    laurelRight: { parent: 'board', at: [262, 0] },
    laurelLeft: { parent: 'board', at: [-262, 0], scale: [-1, 1] },
    gable: { parent: 'board', at: [0, -64] },
    ring: { parent: 'stage', at: [0, 14] },
    sz: { parent: 'board' },
    glint1: { parent: 'board', at: [-190, -64] },
    glint2: { parent: 'board', at: [210, 60] },
    glint3: { parent: 'board', at: [60, -62] },
    ...coins.bones,
  },
  slots: {
    rays: {
      // Has its own drawing instead of beams, because the board is wide and needs stretched rays
      // in a known number.
      draw: (ctx) => {
        // Has to come before the rays, since it stretches what is drawn after it: a point at x 300
        // lands at 450.
        ctx.scale(1.5, 1);
        // The 14 also stands in end_3, which turns the rays by 360 / 14, about 25.7 degrees, in
        // its 2 seconds. That is the step from one ray to the next before stretching, so change
        // both together.
        rays(ctx, 0, 0, 300, '#FFD24A', { count: 14 });
      },
      alpha: 0,
      detail: 0.4,
    },
    gable: { draw: gable },
    board: { draw: board },
    ...Object.fromEntries(LAURELS.map((each) => [each, { draw: laurel }])),
    sz: { box: [-210, -50, 210, 50] },
    ring: { draw: ring('#FFE28C'), ...light },
    ...coins.slots,
    ...Object.fromEntries(GLINTS.map((each) => [each, { draw: star(LIGHT), alpha: 0, detail: 0.6 }])),
  },
  animations: {
    kuang_idle: { length: 2, times: 0, moves: waving },
    kuang_span: {
      length: 0.8,
      over: 'kuang_idle',
      moves: [
        {
          board: {
            y: [0, -260, 0.22, 12, 'out', 0.36, -5, 0.5, 0],
            wide: [0, 0.2, 0.16, 0.6, 0.32, 1.07, 0.46, 0.98, 0.58, 1],
          },
          gable: { y: [0, 70, 0.3, 70, 0.44, -14, 0.56, 4, 0.66, 0] },
          sz: { size: [0, 0, 0.34, 0, 0.5, 1.2, 0.64, 1] },
        },
        LAURELS.map((each) => ({
          [each]: { turn: [0, 90, 0.3, 70, 0.5, -12, 0.64, 5, 0.76, 0], size: [0, 0, 0.28, 0.2, 0.5, 1.12, 0.66, 1] },
        })),
      ],
    },
    // A rate lands in it.
    end_1: {
      length: 0.8,
      over: 'kuang_idle',
      moves: [
        squash('board', 0.16, 0.24, 0.13),
        { board: { y: blow(12, 0.24, 0.12) }, sz: { size: [0, 1, 0.06, 1.24, 0.3, 0.96, 0.42, 1] } },
        LAURELS.map((each) => ({ [each]: { turn: blow(10, 0.3, 0.16) } })),
        flashing(['board'], 0.8, 0.28),
        ripple('ring', 1.5, 0.45),
        burst(coins.names.slice(0, 8), {
          from: [0, 0],
          towards: -90,
          spread: 170,
          speed: 1500,
          weight: 2400,
          calm: 0.24,
          life: 0.66,
          flips: 1.8,
          size: 0.8,
        }),
      ],
    },
    end_3: {
      length: 2,
      times: 0,
      moves: [
        waving,
        {
          board: { size: 1.08 },
          rays: { alpha: 1, turn: (time) => (time / 2) * (360 / 14), size: (time) => 1 + sine(0.05, 1)(time) },
          sz: { size: (time) => 1 + sine(0.03, 1)(time) },
        },
      ],
    },
    // All of it is counted: the frame swells and shines.
    end_2: {
      length: 1.4,
      over: 'end_3',
      moves: [
        {
          board: {
            size: [0, 0.93, 0.24, 0.84, 0.42, 1.12, 0.56, 0.97, 0.7, 1],
            turn: [0, 0, 0.24, -3, 0.42, 2, 0.6, 0],
          },
          rays: { alpha: [0, -1, 0.3, -1, 0.46, 0], size: [0.3, 0.2, 0.6, 1.15, 0.8, 1] },
          gable: { y: [0.3, 0, 0.46, -26, 0.62, 0, 'in'] },
        },
        later(0.36, [
          flashing(['board', 'gable', ...LAURELS], 0.95, 0.4),
          ripple('ring', 2.4, 0.55),
          LAURELS.map((each) => ({ [each]: { turn: blow(20, 0.36, 0.2) } })),
          burst(coins.names, {
            from: [0, 0],
            towards: -90,
            spread: 260,
            speed: 2200,
            weight: 2100,
            calm: 0.24,
            life: 1,
            flips: 1.8,
            size: 1,
          }),
        ]),
      ],
    },
  },
};

// ── A star ───────────────────────────────────────────────────────────────────

const shine = crowd('shine', 5, { parent: 'stage', draw: star(LIGHT), detail: 0.5 });
/**
 * Start grows the star out of nothing while it spins into place, and its tracks end on the resting
 * values 1 and 0, so idle carries on without a jump. Fly runs over no other animation and
 * therefore sets the star and all five glints itself. Its star makes one full turn in the 0.6
 * seconds, which lets the loop close.
 */
const zs_d = {
  light: '#FFFFFF',
  box: [-35, -35, 35, 35],
  bones: { stage: {}, prize: { parent: 'stage' }, ...shine.bones },
  slots: { prize: { draw: prize }, ...shine.slots },
  animations: {
    idle: {
      length: 2,
      times: 0,
      moves: [
        { prize: { turn: sine(7, 2), size: (time) => 1 + sine(0.04, 1)(time) } },
        { shine1: { x: 16, y: -16 } },
        later(0.8, twinkle('shine1', { size: 0.32, time: 0.45 })),
      ],
    },
    start: {
      length: 0.6,
      over: 'idle',
      moves: [
        { prize: { size: [0, 0, 0.16, 1.5, 'out', 0.3, 0.86, 0.42, 1.06, 0.52, 1], turn: [0, -200, 0.3, 10, 0.5, 0] } },
        flashing(['prize'], 1, 0.26),
        burst(shine.names, { speed: 420, weight: 0, calm: 0.2, life: 0.5, size: 0.34 }),
      ],
    },
    fly: {
      length: 0.6,
      times: 0,
      moves: [
        { prize: { turn: (time) => (time / 0.6) * 360, size: 1.08 } },
        shine.names.map((name, i) => {
          // Each glint's share of its way, a fifth apart, so one is setting out whenever another
          // fades. Glint index 2 at 0.3 has 0.5 + 0.4 = 0.9. After 0.6 seconds the share is the
          // same again.
          const part = (time) => (time / 0.6 + i / 5) % 1;
          return {
            [name]: {
              // The index times 2.4 radians, about 137 degrees, points the five in different
              // directions. Each moves outwards from 12 to 34 away from the middle.
              x: (time) => Math.cos(i * 2.4) * 12 + 22 * Math.cos(i * 2.4) * part(time),
              // Needs the same angle and distances as x, or the glints would leave their straight
              // lines.
              y: (time) => Math.sin(i * 2.4) * 12 + 22 * Math.sin(i * 2.4) * part(time),
              // Shrinks to nothing on the way out, then starts again at 0.34.
              size: (time) => 0.34 * (1 - part(time)),
              // Three times the sine, cut off at 1, keeps a glint at full strength from about 0.11
              // to 0.89 of its way. It is 0 at both ends, which hides the jump back to the middle.
              alpha: (time) => Math.min(1, 3 * Math.sin(part(time) * Math.PI)),
            },
          };
        }),
      ],
    },
  },
};

export const armatures = { zs_bg, zskm_kuang, zs_m, zs_rw, zs_d };
