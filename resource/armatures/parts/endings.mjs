// How a game ends: its plate arrives in a way of its own, tells what was won, and the dearer the win, the more it wears.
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
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { bloom, crown as kings, rays } from '../../art/games/plate.mjs';
import { icon } from '../../art/icons/icons.mjs';
import { SIDES } from './barrels.mjs';
import { since } from './lasting.mjs';
import { heavy } from './letters.mjs';
import { ring } from './lights.mjs';
import { glintsOn, TAILS, tail, turning } from './ribbons.mjs';

export const LOOP = 1.5;
const WINGS = ['wingLeft', 'wingRight'];
export const RANKS = [1, 2, 3].map((rank) => ({ name: rank, rank }));
const GREAT = [0.9, 1.08, 1.32];
/** From the landing of the plate to the end, for each rank. */
const REST = [1.04, 1.34, 1.74];

const wing = (ctx) => {
  ctx.scale(3, 3);
  SIDES.feathers(ctx, 'pearl', 'gold');
};
/** Gold, or energy where that is played for. */
const prize = (ctx, frame) => icon(ctx, frame ? '能量' : '金币', 0, 0, 60);

/** The plate has landed: light, ribbons and a ring run out of it. */
const landed = [
  squash('frame', 0.13, 0.26, 0.12),
  ripple('ring', 2.1, 0.5),
  { bloom: { alpha: [0, 0, 0.08, 1], size: [0, 0.3, 0.2, 1.16, 0.4, 1] } },
  { rays: { alpha: [0, 0, 0.2, 1], size: [0, 0.2, 0.4, 1, 'out'] } },
  TAILS.map((each) => ({
    [each]: { turn: [0, -80, 0.2, 16, 0.34, -6, 0.5, 0], wide: [0, 0.1, 0.2, 1.14, 0.36, 1] },
  })),
];
/** The crown drops onto what is below it, which gives way. */
const crowned = [
  {
    crown: {
      alpha: [0, 0, 0.02, 1],
      y: [0, -330, 0.24, 0, 'in', 0.36, -34, 0.48, 0, 'in'],
      turn: [0, 26, 0.24, -6, 0.36, 7, 0.48, 0],
    },
  },
  later(0.24, [
    squash('crown', 0.22, 0.22, 0.1),
    { frame: { y: blow(13, 0.22, 0.1) }, emblem: { y: [0, 0, 0.1, 14] } },
    flashing(['crown', 'plate'], 0.85, 0.26),
    ripple('ring', 2.7, 0.5),
  ]),
];
const unfolded = inTurn(WINGS, 0.05, (name) => ({
  [name]: {
    alpha: [0, 0, 0.03, 1],
    turn: [0, 78, 0.26, -18, 0.46, 8, 0.62, -3, 0.76, 0],
    wide: [0, 0.2, 0.26, 1.12, 0.5, 1],
  },
}));

const GLINTS = [
  [-268, -62],
  [150, -74],
  [322, -10],
  [-90, 70],
  [250, 62],
];

/**
 * `enter` brings the plate until it lands after `land` seconds, `stir` keeps alive what the game adds `behind` and `front`.
 * Each of `wins` has a `name` and a `rank`, and may say a `text` of its own instead of the amount that is put into `number`;
 * the first of a rank has neither that nor `frames`, which tell the plates of one armature apart.
 * One that has a `stay` is a single play under its own name; the others have an idle. With `energy` there is another of
 * each, whose name ends in an "a". The plate stands `low`, so that what rises behind it has room. The dearest ones spread
 * wings; each is a `pinion`, drawn as the right one. What is to be heard as it arrives are its `events`.
 */
export function ending({
  plate,
  plates = 1,
  tails = 'win',
  emblem,
  behind = {},
  front = {},
  crown = {},
  pinion = wing,
  enter,
  land,
  stir = [],
  events,
  wins,
  energy = false,
  coins: count = 18,
  low = 58,
}) {
  const coins = crowd('coin', count, { parent: 'stage', draw: prize, frames: energy ? 2 : 1 });
  const glints = glintsOn('frame', GLINTS);
  const texts = wins.flatMap(({ text }) => (text ? [text] : []));
  const glyphs = [...new Set(texts.join(''))];
  const letters = Array.from({ length: Math.max(0, ...texts.map((text) => text.length)) }, (_, i) => `letter${i + 1}`);
  const sayOne = (ctx, frame) => heavy(glyphs[frame], 'gold', 98)(ctx);

  const thrown = (from, to, speed, seed) =>
    burst(coins.names.slice(from, to), {
      from: [0, -40],
      towards: -90,
      spread: 230,
      speed,
      weight: 2200,
      calm: 0.26,
      life: 1.1,
      flips: 1.6,
      seed,
    });
  /** What tells one win from another of the same rank. */
  const marks = ({ text = '', frames = {} }, charged) => [
    Object.entries(frames).map(([slot, frame]) => ({ [slot]: { frame } })),
    charged ? ['rays', 'bloom', ...coins.names].map((slot) => ({ [slot]: { frame: 1 } })) : [],
    [...text].map((glyph, i) => ({
      [letters[i]]: {
        x: (i - (text.length - 1) / 2) * 76 + (i === text.length - 1 ? 14 : -6),
        frame: glyphs.indexOf(glyph),
      },
    })),
  ];
  const end = tail(tails);
  const third = (part) => Math.round((count * part) / 3);

  const span = (win, charged) => {
    const { rank, text = '' } = win;
    const length = land + REST[rank - 1] + (text ? 0.2 : 0);
    return {
      length,
      events,
      moves: [
        enter,
        marks(win, charged),
        { rays: { size: GREAT[rank - 1], turn: turning(LOOP, length) } },
        later(land, [
          landed,
          { number: { size: [0, 0, 0.02, 0.2, 0.2, 1.3, 0.34, 0.94, 0.46, 1] } },
          thrown(0, third(1), 1900, 0),
          inTurn(letters.slice(0, text.length), 0.1, (each) => slam(each, 0.16)),
          rank > 1 ? [later(0.34, crowned), later(0.58, thrown(third(1), third(rank), 2000 + rank * 240, 9))] : [],
          rank > 2 ? [later(0.58, unfolded), later(0.9, flashing([...WINGS, 'crown'], 0.6, 0.3))] : [],
        ]),
        inTurn(glints.names, 0.13, (each) => later(length - 0.75, twinkle(each))),
      ],
    };
  };
  /** Coins that fall all the time, each in a lane of its own. */
  const rain = coins.names.map((name, i) => {
    const part = (time) => (time / LOOP + i * 0.382) % 1;
    return {
      [name]: {
        x: (((i * 0.755) % 1) - 0.5) * 900,
        y: (time) => -330 + 660 * part(time),
        turn: (time) => 360 * (time / LOOP) * (i % 2 ? 1 : -1),
        wide: (time) => Math.max(0.2, Math.abs(Math.cos(Math.PI * (part(time) * 3 + i * 0.3)))),
        size: 0.55 + ((i * 0.755) % 1) * 0.4,
        alpha: (time) => Math.min(1, 5 * Math.sin(part(time) * Math.PI)),
      },
    };
  });
  const living = (rank) => [
    {
      rays: { turn: turning(LOOP) },
      bloom: { size: (time) => 1 + sine(0.06, LOOP)(time) },
      frame: { y: sine(4, LOOP) },
      number: { size: (time) => 1 + sine(0.025, LOOP)(time) },
    },
    stir,
    TAILS.map((each) => ({ [each]: { turn: sine(3, LOOP) } })),
    inTurn(glints.names.slice(0, 2 + rank), 0.24, (each) => later(0.05, twinkle(each))),
    rank > 1 ? { crown: { turn: sine(1.8, LOOP), y: (time) => -Math.abs(sine(3, LOOP)(time)) } } : [],
    rank > 2 ? WINGS.map((each) => ({ [each]: { turn: sine(6, LOOP) } })) : [],
  ];
  const idle = (rank) => ({
    length: LOOP,
    times: 0,
    moves: [
      living(rank),
      { rays: { size: GREAT[rank - 1] } },
      rank > 1 ? { crown: { alpha: 1 }, emblem: { y: 14 } } : [],
      rank > 2 ? [WINGS.map((each) => ({ [each]: { alpha: 1 } })), rain] : [],
    ],
  });
  /** Letters pass a wave on. */
  const wavy = (text) =>
    letters.slice(0, text.length).map((each, i) => ({
      [each]: { alpha: 1, y: (time) => -9 * Math.max(0, Math.sin((time / LOOP) * Math.PI * 2 - i * 0.6)) ** 3 },
    }));

  /** One play for the whole ending: it arrives, is looked at, and goes. */
  const whole = (win, charged) => {
    const { length, moves } = span(win, charged);
    const gone = length + win.stay;
    return {
      length: gone + 0.3,
      events,
      moves: [
        moves,
        since(length, living(win.rank)),
        { stage: { size: [gone, 1, gone + 0.12, 1.08, gone + 0.3, 0, 'in'] } },
      ],
    };
  };

  const bases = {};
  const animations = {};
  for (const win of wins) {
    const { name } = win;
    for (const charged of energy ? [false, true] : [false]) {
      const own = charged ? `${name}a` : name;
      if (win.stay) {
        animations[own] = whole(win, charged);
        continue;
      }
      animations[`span_${own}`] = span(win, charged);
      const over = bases[win.rank];
      animations[`idle_${own}`] = over
        ? { length: LOOP, times: 0, over, moves: [marks(win, charged), wavy(win.text ?? '')] }
        : idle(win.rank);
      bases[win.rank] ??= `idle_${own}`;
    }
  }

  return {
    light: '#FFFBE4',
    box: [-450, -210 - low, 450, 210],
    bones: {
      stage: {},
      rays: { parent: 'stage', at: [0, low / 4 - 14] },
      bloom: { parent: 'stage', at: [0, low / 2 - 8] },
      ring: { parent: 'stage', at: [0, low / 3] },
      frame: { parent: 'stage', at: [0, low] },
      wingRight: { parent: 'frame', at: [214, -18], turn: 24 },
      wingLeft: { parent: 'frame', at: [-214, -18], turn: -24, scale: [-1, 1] },
      emblem: { parent: 'frame', ...emblem },
      tailRight: { parent: 'frame', at: [308, 20], loose: 0.2 },
      tailLeft: { parent: 'frame', at: [-308, 20], scale: [-1, 1], loose: 0.2 },
      plate: { parent: 'frame' },
      ...behind.bones,
      ...front.bones,
      crown: { parent: 'frame', at: [0, -84], ...crown.bone },
      number: { parent: 'frame' },
      ...Object.fromEntries(letters.map((name) => [name, { parent: 'frame', at: [0, -7] }])),
      ...coins.bones,
      ...glints.bones,
    },
    slots: {
      rays: { draw: rays, frames: energy ? 2 : 1, additive: true, detail: 0.4 },
      bloom: { draw: bloom, frames: energy ? 2 : 1, detail: 0.15 },
      ...Object.fromEntries(Object.entries(coins.slots).slice(0, third(2))),
      ...Object.fromEntries(WINGS.map((each) => [each, { draw: pinion, alpha: 0, detail: 0.9 }])),
      ...behind.slots,
      ...Object.fromEntries(TAILS.map((each) => [each, { draw: end }])),
      plate: { draw: plate, frames: plates },
      ...front.slots,
      crown: { draw: crown.draw ?? kings, alpha: 0, detail: crown.detail },
      number: { box: [-260, -50, 260, 50] },
      ...Object.fromEntries(letters.map((name) => [name, { draw: sayOne, frames: glyphs.length, alpha: 0 }])),
      ring: { draw: ring('#FFF1B8', 0.6), detail: 0.4, alpha: 0, additive: true },
      ...glints.slots,
      ...Object.fromEntries(Object.entries(coins.slots).slice(third(2))),
    },
    animations,
  };
}
