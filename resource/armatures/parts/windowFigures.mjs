// What stands in a window that sells something: light, a ground, whoever it is about, alive, and goods around them. It comes
// with "span" (the light opens, the figure lands, goods fly out of it, `shown` tells that the price may come) and lives in "idle".
//
//   import { armatures as spirits } from './spirits.mjs';
//   import { alive, good, windowFigure, windowFigures } from './parts/windowFigures.mjs';
//
//   {
//     nswz: windowFigure({
//       light: '#BFE4FF',
//       who: [alive(spirits.gb_ydn91005, { at: [0, 150], scale: 0.9 })],   // any armature: it keeps its way to live and to come
//       goods: [good('金币', -100, 120, 70), good(draw, 100, 120)],        // an icon's name, or a drawing around 0, 0
//     }),
//     // Several looks in one armature: each loops under its own name; `enters` names how it comes.
//     jqlb: windowFigures({ idle_01: { … }, idle_02: { enters: 'span_02', … } }),
//   };
//
// A figure has 300 by 400 pixels around 0, 0, as the stage of a pack has; its ground lies at FLOOR. More rows: ../packs/.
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
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { rays } from '../../art/base/solid.mjs';
import { icon } from '../../art/icons/icons.mjs';
import { pedestal } from '../../art/spirits/relics.mjs';
import { guest } from './guests.mjs';
import { coin, ring, star } from './lights.mjs';

export const ROOM = [-150, -200, 150, 200];
export const FLOOR = 138;
/** All loops are as long, so that whoever stands here keeps time. */
const LOOP = 4;
const RAYS = 12;
/** When the figure comes, when it has landed, and how much later its goods follow. */
const [COMES, LANDS, GOODS] = [0.16, 0.52, 0.33];
const GLINTS = [
  [-104, -126],
  [112, -70],
  [-118, 44],
  [96, 92],
  [30, -168],
];

/** The same drawing is the same function, so that all looks of an armature share its picture. */
const known = new Map();
const once = (key, make) => known.get(key) ?? known.set(key, make()).get(key);

// ── Who and what stands there ────────────────────────────────────────────────

const firstOf = (animations, names) => names.find((name) => animations[name]);
/** Lights and coins that this stage has for itself. */
const LIGHTS =
  /^(halo|sun|aureole|boom|beams?|floor|ring|echo\d|flash|hit[rR]ect\d?|(star|spark|glint|pay|froth|coin)\d+)$/;

/**
 * An armature as part of another one: the loop that it `rests` in, the movement that it `enters` with, and when, if it comes
 * after others. `sharp` below 1 is for those that are shown small.
 */
export const alive = (
  armature,
  { at = [0, 0], scale = 1, late = 0, rests, enters, without = LIGHTS, sharp, mirrored } = {},
) => ({
  armature,
  late,
  enters: enters ?? firstOf(armature.animations, ['span', 'appear_zuo', 'appear']),
  place: {
    at,
    size: scale,
    idle: rests ?? firstOf(armature.animations, ['idle', 'loop_zuo', 'loop', 'rest', 'swim']),
    without,
    sharp,
    mirrored,
  },
});

/** Something to be had: it hovers, and glitters when its turn comes. `far` goods hover behind the figure. */
export const good = (what, x, y, size = 64, { far = false, turn = 0 } = {}) => ({
  draw: typeof what === 'string' ? once(`${what} ${size}`, () => (ctx) => icon(ctx, what, 0, 0, size)) : what,
  at: [x, y],
  far,
  turn,
});

/** Who has no entrance of its own drops in and lands on its feet. */
const dropIn = (part) => [{ [part]: { y: [0, -420, 0.34, 0, 'in'] } }, later(0.34, squash(part, 0.2, 0.3, 0.14))];

function guestOf({ armature, place, late, enters }, name, parent, { depth, size }) {
  const stand = `${name}.`;
  const {
    bones,
    slots,
    alive: idle,
    acting,
  } = guest(name, armature, {
    parent: stand,
    loop: LOOP,
    ...place,
    at: [0, 0],
    sharp: (place.sharp ?? 1) * size,
  });
  const start = COMES + late;
  return {
    bones: { [stand]: { parent, at: place.at }, ...bones },
    slots: Object.fromEntries(Object.entries(slots).map(([slot, look]) => [slot, { ...look, depth }])),
    idle,
    acting,
    span: [
      { [stand]: { size: [0, 0, start, 0, start + 0.01, 1, 'hold'] } },
      later(start, enters ? acting(enters) : dropIn(stand)),
    ],
    end: start + (enters ? armature.animations[enters].length : 0.8),
  };
}

// ── One look ─────────────────────────────────────────────────────────────────

/**
 * light          the colour of its rays, its halo and its sparks
 * who, goods     who stands there, and what is to be had
 * ground, front  what they stand on, as metals of a pedestal (foot, drum, plate) or drawn; and what is before them, like a counter
 * falls, rises   what drifts through the water around them
 * slots          what waits for the client: { name: { at, box, under } }, where `under` is drawn and holds it
 * sun, coins     how far its rays reach, and how many coins fly; words need neither
 * middle, size   where the figure stands in a wider window, and how large all of it is
 * lands, shown   when it has arrived, and when its event comes, if not with the last of its goods
 * acts           what its first figure does besides: { clip: [its own animation, when it pays] }
 * more           bones, slots, idle and span moves that only this one has
 */
function lookOf(
  mark,
  {
    light,
    middle = [0, 0],
    size = 1,
    sun = 1,
    ground,
    who = [],
    goods = [],
    coins = 16,
    front,
    falls,
    rises,
    lands = LANDS,
    shown,
    slots = {},
    more = {},
  },
) {
  const name = (own) => mark + own;
  const [stage, place] = [name('stage'), name('place')];
  const guests = who.map((one, i) => guestOf(one, name(`who${i + 1}`), place, { depth: 2 + i, size }));
  const money = crowd(name('coin'), coins, { parent: place, draw: coin, depth: 12 });
  const sparks = crowd(name('spark'), 12, { parent: place, draw: once(`star ${light}`, () => star(light)), depth: 13 });
  const leaves = crowd(name('leaf'), falls || rises ? 9 : 0, { parent: stage, draw: falls ?? rises, depth: 1.6 });
  const goodNames = goods.map((_, i) => name(`good${i + 1}`));
  const waiting = Object.keys(slots);
  const held = waiting.filter((each) => slots[each].under);
  const places = Object.fromEntries(goods.map(({ at }, i) => [goodNames[i], at]));
  // First what goods lie on, last what is said of them.
  const flying = [...held, ...goodNames, ...waiting.filter((each) => !held.includes(each))];
  const lastAt = lands + GOODS + 0.1 * flying.length;
  const shownAt = shown ?? lastAt + 0.2;
  // Whoever has coins to throw does it in a movement of its own; else they fly as it lands.
  const deed = who.find(({ armature, enters }) => armature.animations[enters]?.events?.dropcoin);
  const pays = deed && COMES + deed.late + deed.armature.animations[deed.enters].events.dropcoin;
  const foot =
    typeof ground === 'string' ? once(`${ground} ${light}`, () => pedestal(...ground.split(' '), light)) : ground;
  return {
    shownAt,
    /** What the first figure does besides, and pays at `at`. */
    act: ([own, at]) => ({
      length: Math.max(who[0].armature.animations[own].length, at + 1.2),
      moves: [
        guests[0].acting(own),
        { [name('halo')]: { size: [0, 1, at, 0.8, at + 0.1, 1.5, at + 0.5, 1] } },
        later(at, [ripple(name('ring'), 0.8, 0.5), fountain(money.names)]),
      ],
    }),
    // What swings after a movement comes to rest, too.
    length: Math.max(lastAt + 0.6, shownAt + 0.3, ...guests.map(({ end }) => end + 0.3)),
    bones: {
      [stage]: { scale: size },
      [place]: { parent: stage, at: middle },
      [name('sun')]: { parent: place, at: [0, -20], scale: sun },
      [name('halo')]: { parent: place, at: [0, -10], scale: Math.min(1, sun) },
      [name('ground')]: { parent: place, at: [0, FLOOR] },
      [name('floor')]: { parent: place, at: [0, FLOOR], scale: [1, 0.32] },
      ...Object.assign({}, ...guests.map(({ bones }) => bones)),
      ...Object.fromEntries(goods.map(({ at, turn }, i) => [goodNames[i], { parent: stage, at, turn }])),
      ...Object.fromEntries(waiting.map((each) => [each, { parent: stage, at: slots[each].at }])),
      [name('ring')]: { parent: place, at: [0, -10] },
      ...more.bones,
      ...leaves.bones,
      ...money.bones,
      ...sparks.bones,
    },
    slots: {
      ...(sun && {
        [name('sun')]: {
          draw: once(`rays ${light}`, () => (ctx) => rays(ctx, 0, 0, 230, light, { count: RAYS })),
          detail: 0.4,
        },
        [name('halo')]: {
          draw: once(`halo ${light}`, () => (ctx) => glow(ctx, 0, 0, 190, light, 0.8, 'source-over')),
          detail: 0.15,
        },
      }),
      ...(foot && { [name('ground')]: { draw: foot, depth: 1 } }),
      ...(front && { [name('front')]: { bone: name('ground'), draw: front, depth: 9 } }),
      [name('floor')]: { draw: once(`ring ${light}`, () => ring(light)), alpha: 0, detail: 0.4, depth: 1 },
      ...Object.assign({}, ...guests.map((guest) => guest.slots)),
      ...Object.fromEntries(
        goods.map(({ draw, far }, i) => [goodNames[i], { draw, detail: size, depth: far ? 1.5 : 10.1 }]),
      ),
      ...Object.fromEntries(held.map((each) => [`${each}_under`, { bone: each, draw: slots[each].under, depth: 10 }])),
      ...Object.fromEntries(waiting.map((each) => [each, { box: slots[each].box, depth: slots[each].depth ?? 11 }])),
      [name('ring')]: { draw: once(`ring ${light}`, () => ring(light)), alpha: 0, detail: 0.4, depth: 12 },
      ...more.slots,
      ...leaves.slots,
      ...money.slots,
      ...sparks.slots,
    },
    idle: [
      {
        [name('sun')]: {
          turn: (time) => (time / LOOP) * (360 / RAYS),
          size: (time) => 1 + sine(0.05, LOOP / 2)(time),
        },
        [name('halo')]: { size: (time) => 1 + sine(0.07, LOOP / 2, 0.2)(time) },
      },
      guests.map(({ idle }) => idle),
      goodNames.map((each, i) => ({ [each]: { y: sine(5, LOOP / 2, i * 0.37), turn: sine(3, LOOP, i * 0.29) } })),
      waiting.map((each, i) => ({ [each]: { y: sine(3, LOOP / 2, i * 0.3) } })),
      inTurn(goodNames, 0.5, (each) =>
        later(0.6, [flashing([each], 0.5, 0.4), { [each]: { size: [0, 1, 0.12, 1.12, 0.3, 0.98, 0.42, 1] } }]),
      ),
      inTurn(sun ? GLINTS : [], 0.72, ([x, y], i) => [
        later(0.2, twinkle(sparks.names[i], { size: 0.5, time: 0.5 })),
        { [sparks.names[i]]: { x, y } },
      ]),
      leaves.names.map((each, i) => sinking(each, i, falls ? 1 : -1)),
      more.idle ?? [],
    ],
    span: [
      {
        [name('sun')]: {
          size: [0, 0, lands, 0.5, 'out', lands + 0.16, 1.3, lands + 0.5, 1],
          turn: [0, -70, lands + 0.6, 0, 'out'],
        },
        [name('halo')]: { size: [0, 0, lands, 0.6, lands + 0.12, 1.5, lands + 0.5, 1] },
        [name('ground')]: { y: [0, 90, 0.18, -12, 0.28, 4, 0.36, 0], size: [0, 0, 0.18, 1.1, 0.3, 1] },
      },
      guests.map(({ span }) => span),
      // The blow: the ground gives way and springs back, light and coins run out from it.
      later(lands, [
        { [stage]: { y: blow(9, 0.15, 0.1) } },
        foot || front ? squash(name('ground'), 0.2, 0.28, 0.12) : [],
        sun ? ripple(name('floor'), 0.95, 0.6) : [],
        burst(sparks.names, { from: [0, 40], spread: 320, speed: 1000, weight: 300, calm: 0.2, life: 0.7, size: 0.55 }),
      ]),
      later(pays ?? lands, [
        pays ? ripple(name('ring'), 0.8, 0.5) : [],
        fountain(money.names, { force: sun > 2 ? 1.8 : 1, y: pays ? 0 : FLOOR - 60 }),
      ]),
      // Goods fly out of the figure, one after the other, past their places and back; what waits for the client grows there.
      inTurn(flying, 0.1, (each) =>
        later(lands + GOODS, places[each] ? flyOut(each, places[each], middle) : popIn(each, 0.45)),
      ),
      later(shownAt - 0.1, [sun && !pays ? ripple(name('ring'), 0.8, 0.5) : [], flashing(goodNames, 0.8, 0.3)]),
      more.span ?? [],
    ],
  };
}

/** On a great stage coins are larger and fly farther. */
const fountain = (names, { force = 1, y = FLOOR - 60 } = {}) =>
  burst(names, {
    from: [0, y],
    towards: -90,
    spread: 130,
    speed: 1500 * force,
    weight: 2000,
    calm: 0.26,
    life: 1,
    flips: 1.6,
    size: 0.7 * force,
  });

const flyOut = (each, at, from) => {
  const [x, y] = [at[0] - from[0], at[1] - from[1]];
  return {
    [each]: {
      x: [0, -x, 0.26, x * 0.1, 'out', 0.44, 0],
      y: [0, 20 - y, 0.15, -46 - y * 0.3, 0.3, 8, 0.44, 0],
      size: [0, 0, 0.22, 1.3, 0.36, 0.92, 0.48, 1],
      turn: [0, x < 0 ? 200 : -200, 0.34, x < 0 ? -12 : 12, 0.48, 0],
    },
  };
};

/** Petals, leaves and flakes, or balloons: each has its own way, rocks as it goes, and is clear where it begins and ends. */
function sinking(each, i, way) {
  const part = (time) => (time / LOOP + i * 0.618) % 1;
  return {
    [each]: {
      x: (time) => (((i * 0.755) % 1) - 0.5) * 310 + 26 * Math.sin(part(time) * 9 + i),
      y: (time) => way * (430 * part(time) - 215),
      turn: (time) => 70 * Math.sin(part(time) * 7 + i * 2),
      size: 0.5 + ((i * 0.414) % 1) * 0.5,
      alpha: (time) => Math.min(1, 5 * Math.sin(part(time) * Math.PI)),
    },
  };
}

// ── The armature ─────────────────────────────────────────────────────────────

/** Looks by the name of their loops. Only one is seen at a time; alone, it needs no marks before its names. */
export function windowFigures(looks, { box = ROOM, event = 'shown' } = {}) {
  const names = Object.keys(looks);
  const built = names.map((name, i) => lookOf(names.length > 1 ? `${i + 1}.` : '', looks[name]));
  const stageOf = (i) => (names.length > 1 ? `${i + 1}.stage` : 'stage');
  const others = (shown) => names.flatMap((_, i) => (i === shown ? [] : [{ [stageOf(i)]: { size: 0 } }]));
  const clips = names.map((name, i) => {
    const { idle, span, length, shownAt } = built[i];
    const { enters, acts = {} } = looks[name];
    return {
      [name]: { length: LOOP, times: 0, moves: [idle, others(i)] },
      ...(enters && {
        [enters]: {
          length,
          over: name,
          events: { [event]: shownAt },
          moves: span,
        },
      }),
      ...Object.fromEntries(Object.entries(acts).map(([act, deed]) => [act, { ...built[i].act(deed), over: name }])),
    };
  });
  return {
    light: '#FFFFFF',
    box,
    bones: Object.assign({}, ...built.map(({ bones }) => bones)),
    slots: Object.assign({}, ...built.map(({ slots }) => slots)),
    animations: Object.assign({}, ...clips),
  };
}

/** The usual one: it comes with "span" and lives in "idle". */
export const windowFigure = (look, options) => windowFigures({ idle: { enters: 'span', ...look } }, options);
