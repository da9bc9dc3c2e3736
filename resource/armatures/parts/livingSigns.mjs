// What lives in an event's window: its sign with friends that look over the rim, and the figure that stands beside it.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  popIn,
  sine,
  slam,
  squash,
  twinkle,
} from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { disc, fillShape, placed, rays } from '../../art/base/solid.mjs';
import { drawCreature, drawFigure, roomOf } from '../../art/creatures/creatures.mjs';
import { LOOKS } from '../../art/looks/looks.mjs';
import { drawSign } from '../../art/looks/signs.mjs';
import { heavy } from './letters.mjs';
import { star } from './lights.mjs';

const FRAMES = 6;
export const LOOP = 4;
const STROKE = LOOP / 4;

const known = new Map();
/**
 * Any creature by its key or its parts, in the frames of one stroke; a negative size looks to the left. Whoever is in a window
 * twice and equally large is drawn once.
 */
const swimming = (who, size) => {
  const own = known.get(who) ?? {};
  known.set(who, own);
  own[size] ??= (ctx, frame) => {
    const phase = frame / FRAMES;
    placed(ctx, 0, 0, 0, [Math.sign(size), 1], () => {
      if (typeof who === 'string') return drawCreature(ctx, who, { x: 0, y: 0, size: Math.abs(size), phase });
      const room = roomOf(who);
      drawFigure(ctx, who, room, { scale: Math.abs(size) / (room[2] - room[0]), phase });
    });
  };
  return own[size];
};
const stroke = (every = STROKE, delay = 0) => ({
  frame: (time) => Math.floor((((time / every + delay) % 1) + 1) * FRAMES) % FRAMES,
});
const named = (name, list) => list.map((each, i) => [`${name}${i + 1}`, each]);
const all = (pairs, make) => Object.fromEntries(pairs.map(([name, each], i) => [name, make(each, i)]));

const glint = star('#FFF3B0');
/** What several titles of a window share is drawn once. */
const once = (make) => {
  const made = {};
  return (...of) => (made[of] ??= make(...of));
};
const boardOf = once((look) => (ctx) => drawSign(ctx, LOOKS[look]));
const letterOf = once((letter, size) => heavy(letter, 'gold', size));

/**
 * A window's title as it hangs over its frame, 420 wide like the still one. `friends` look over it, `hung` things swing from it:
 * `[draw, x, y]`. Where a window has several, `id` tells them apart.
 */
export function title({ id = '', look, words, friends = [], hung = [], size = 56 }) {
  const [whole, sign] = [`${id}title`, `${id}sign`];
  const letters = named(`${id}letter`, Array.from(words));
  const [fishes, things] = [named(`${id}friend`, friends), named(`${id}hung`, hung)];
  const glints = crowd(`${id}titleGlint`, 5, { parent: sign, draw: glint });
  const names = letters.map(([name]) => name);
  return {
    bones: {
      [whole]: { parent: 'stage' },
      ...all(fishes, ({ at, turn, scale }) => ({ parent: whole, at, turn, scale })),
      [sign]: { parent: whole },
      ...all(things, ([, x, y]) => ({ parent: sign, at: [x, y], loose: 0.2 })),
      ...all(letters, (_, i) => ({ parent: sign, at: [(i - (letters.length - 1) / 2) * (size + 5), 3] })),
      ...glints.bones,
    },
    slots: {
      ...all(fishes, ({ who, size: long }) => ({ draw: swimming(who, long), frames: FRAMES, detail: 0.8 })),
      ...all(things, ([draw]) => ({ draw })),
      [sign]: { draw: boardOf(look) },
      ...all(letters, (letter) => ({ draw: letterOf(letter, size) })),
      ...glints.slots,
    },
    idle: [
      { [sign]: { turn: sine(0.9, LOOP), y: sine(2, LOOP / 2) } },
      all(fishes, (_, i) => ({
        ...stroke(STROKE * (i ? 0.8 : 1), i * 0.4),
        y: sine(6, LOOP / 2, i * 0.3),
        turn: sine(3, LOOP / 2, 0.2 + i * 0.3),
      })),
      all(things, (_, i) => ({ turn: sine(9, LOOP / 2, i * 0.5) })),
      inTurn(names, 0.12, (each) =>
        later(0.5, [flashing([each], 0.6, 0.3), { [each]: { y: [0, 0, 0.14, -11, 0.32, 0, 'in', 0.4, -3, 0.5, 0] } }]),
      ),
      inTurn(glints.names, 0.6, (each, i) => [
        later(0.3, twinkle(each, { size: 0.5, time: 0.5 })),
        { [each]: { x: -150 + ((i * 127) % 300), y: i % 2 ? 34 : -36 } },
      ]),
    ],
    // The sign drops from its rope, the letters strike it one by one, and the friends come up to see.
    span: [
      {
        [sign]: {
          y: [0, -240, 0.24, 0, 'in'],
          turn: (time) => (time > 0.24 ? 5 * Math.exp((0.24 - time) * 6) * Math.sin((time - 0.24) * 17) : 0),
        },
      },
      later(0.24, squash(sign, 0.12, 0.24, 0.12)),
      inTurn(names, 0.09, (each) => later(0.4, slam(each, 0.16))),
      inTurn(
        fishes.map(([name]) => name),
        0.14,
        (each) =>
          later(0.75, {
            [each]: {
              alpha: [0, 0, 0.02, 1],
              y: [0, 70, 0.24, -24, 'out', 0.4, 6, 0.52, 0],
              size: [0, 0.36, 0.24, 1.06, 0.5, 1],
            },
          }),
      ),
    ],
  };
}

/**
 * The figure of a window on 0, 0 of its ground, 400 wide and high: `back` is the large thing that drops in, `friend` leaps after
 * it, `props` pop up around them: `[draw, x, y, turn]`.
 */
export function figure({ light, back, friend, props = [] }) {
  const things = named('prop', props);
  const names = things.map(([name]) => name);
  const glints = crowd('glint', 9, { parent: 'scene', draw: star('#FFF3B0') });
  return {
    bones: {
      scene: { parent: 'stage', at: [0, 168] },
      beams: { parent: 'scene', at: [0, -180] },
      ground: { parent: 'scene' },
      back: { parent: 'scene', at: back.at, turn: back.turn },
      friend: { parent: 'scene', at: friend.at, turn: friend.turn },
      ...all(things, ([, x, y, turn]) => ({ parent: 'scene', at: [x, y], turn })),
      ...glints.bones,
    },
    slots: {
      beams: {
        detail: 0.3,
        draw(ctx) {
          glow(ctx, 0, 0, 196, light, 0.6, 'source-over');
          rays(ctx, 0, 0, 196, light, { count: 18 });
        },
      },
      ground: {
        detail: 0.3,
        draw: (ctx) => placed(ctx, 0, 2, 0, [1, 0.13], () => fillShape(ctx, disc(0, 0, 176), 'rgba(8,12,50,.32)')),
      },
      back: { draw: back.draw },
      ...all(things, ([draw]) => ({ draw })),
      friend: { draw: swimming(friend.who, friend.size), frames: FRAMES, detail: 0.9 },
      ...glints.slots,
    },
    idle: [
      { beams: { turn: (time) => time * 15, size: (time) => 1 + sine(0.05, LOOP / 2)(time) } },
      { back: { y: sine(4, LOOP), turn: sine(1.5, LOOP, 0.2) } },
      { friend: { ...stroke(), y: sine(8, LOOP / 2, 0.1), x: sine(5, LOOP, 0.3), turn: sine(3, LOOP / 2) } },
      names.map((each, i) => ({ [each]: { y: sine(4, LOOP / 2, i * 0.27), turn: sine(4, LOOP, i * 0.37) } })),
      later(1.5, flashing(['back'], 0.35, 0.5)),
      inTurn(glints.names.slice(0, 6), 0.58, (each, i) => [
        later(0.2, twinkle(each, { size: 0.8, time: 0.5 })),
        { [each]: { x: -150 + ((i * 211) % 300), y: -60 - ((i * 137) % 260) } },
      ]),
    ],
    span: [
      {
        beams: { size: [0.2, 0, 0.6, 1.25, 'out', 0.9, 1] },
        back: {
          y: [0, -420, 0.26, 0, 'in'],
          turn: [0, -24, 0.26, 3, 0.4, -2, 0.55, 0],
        },
      },
      later(0.26, [squash('back', 0.16, 0.26, 0.13), { scene: { y: blow(6, 0.14, 0.09) } }]),
      // It takes a run, leaps over everything and lands with a splash of light.
      {
        friend: {
          alpha: [0.4, 0, 0.44, 1],
          x: [0.4, -420, 0.84, 0, 'linear'],
          y: [0.4, 90, 0.62, -150, 'out', 0.86, 8, 'in', 1, 0],
          turn: [0.4, -52, 0.62, -8, 0.84, 30, 1.02, 0],
        },
      },
      later(0.86, [
        squash('friend', 0.1, 0.24, 0.12),
        flashing(['friend'], 0.6, 0.3),
        burst(glints.names, {
          from: friend.at,
          speed: 1300,
          spread: 220,
          weight: 700,
          calm: 0.22,
          life: 0.8,
          size: 0.7,
        }),
      ]),
      inTurn(names, 0.1, (each) => later(0.95, popIn(each, 0.45))),
    ],
  };
}

/** One armature out of several of these: each animation shows its own and hides the others. */
export function window(box, parts, plays) {
  const joined = (kind) => Object.assign({}, ...Object.values(parts).map((part) => part[kind]));
  const hidden = (shown) =>
    Object.entries(parts).flatMap(([name, { slots }]) =>
      name === shown
        ? []
        : Object.entries(slots).flatMap(([slot, { alpha }]) => (alpha === 0 ? [] : [{ [slot]: { alpha: 0 } }])),
    );
  const animations = Object.entries(plays).map(([name, [part, entrance]]) => {
    const { idle, span, lasts = 1.6 } = parts[part];
    const loop = [name, { length: LOOP, times: 0, moves: [idle, hidden(part)] }];
    return entrance ? [loop, [entrance, { length: lasts, over: name, moves: [span] }]] : [loop];
  });
  return {
    light: '#FFFBE4',
    box,
    bones: { stage: {}, ...joined('bones') },
    slots: joined('slots'),
    animations: Object.fromEntries(animations.flat()),
  };
}
