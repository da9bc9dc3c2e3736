// Scenes of events' windows: who swims in them, the great words above them, and how several share one armature.
import { breathe, crowd, flashing, inTurn, later, sine, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { placed, rays } from '../../art/base/solid.mjs';
import { drawCreature, drawFigure, roomOf } from '../../art/creatures/creatures.mjs';
import { heavy } from './letters.mjs';
import { star } from './lights.mjs';

/** A creature by its key or its parts, `size` long, in a few frames of one stroke; `every` is how long that takes. */
export function actor(name, who, size, { frames = 6, every = 1.2 } = {}) {
  const draw = (ctx, frame) => {
    const phase = frame / frames;
    if (typeof who === 'string') return drawCreature(ctx, who, { x: 0, y: 0, size, phase });
    const room = roomOf(who);
    drawFigure(ctx, who, room, { scale: size / (room[2] - room[0]), phase });
  };
  return {
    slot: { draw, frames, detail: 0.8 },
    swims: { [name]: { frame: (time) => Math.floor(((Math.max(0, time) * frames) / every) % frames) } },
  };
}

export const TITLE_LOOP = 4;
/** Letters in a row before their emblem, for the head of a window: about 100 high, each letter 80 wide. */
export function title(text, emblem, { metal = 'gold', light = '#FFD65A', size = 92 } = {}) {
  const letters = Array.from(text, (_, i) => `letter${i + 1}`);
  const step = size * 0.9;
  const half = ((letters.length - 1) / 2) * step;
  const glints = crowd('glint', 5, { parent: 'stage', draw: star('#FFF3B0') });
  return {
    length: TITLE_LOOP,
    bones: {
      stage: {},
      halo: { parent: 'stage', scale: [(half + size) / 100, 0.9] },
      emblem: { parent: 'stage', at: [0, -14] },
      ...Object.fromEntries(
        letters.map((each, i) => {
          const x = i * step - half;
          return [each, { parent: 'stage', at: [x, 6 + (x / half) ** 2 * 9], turn: (x / half) * 5 }];
        }),
      ),
      ...glints.bones,
    },
    slots: {
      halo: { draw: (ctx) => glow(ctx, 0, 0, 100, light, 0.7, 'source-over'), detail: 0.25 },
      emblem: { draw: emblem },
      ...Object.fromEntries(letters.map((each, i) => [each, { draw: heavy(text[i], metal, size) }])),
      ...glints.slots,
    },
    // A light runs over the word while its letters ride on a slow wave.
    moves: [
      { emblem: { size: (time) => 1 + sine(0.035, TITLE_LOOP / 2)(time), y: sine(3, TITLE_LOOP) } },
      { halo: { high: (time) => 1 + sine(0.1, TITLE_LOOP / 2)(time) } },
      letters.map((each, i) => ({ [each]: { y: sine(4, TITLE_LOOP / 2, i * 0.1) } })),
      inTurn(letters, 0.12, (each) => later(0.4, flashing([each], 0.7, 0.3))),
      inTurn(glints.names, 0.62, (each, i) => [
        later(0.5, twinkle(each, { size: 0.7, time: 0.5 })),
        { [each]: { x: ((((i * 2) % 5) - 2) / 2) * half, y: i % 2 ? 26 : -34 } },
      ]),
    ],
  };
}

/** Rays and a glow behind a thing, which turn by one ray in `loop` seconds. */
export const shining = (colour, r = 200, loop = 4) => ({
  slots: {
    halo: { bone: 'beams', draw: (ctx) => glow(ctx, 0, 0, r, colour, 0.75, 'source-over'), detail: 0.2 },
    beams: { draw: (ctx) => rays(ctx, 0, 0, r, colour, { count: 12 }), detail: 0.4 },
  },
  moves: { beams: { turn: (time) => (time / loop) * 30, size: (time) => 1 + sine(0.05, loop / 2)(time) } },
});

/** A drawing on its place, as a slot. */
export const still = (draw, { x = 0, y = 0, turn = 0, scale = 1, ...slot } = {}) => ({
  ...slot,
  draw: (ctx, frame) => placed(ctx, x, y, turn, scale, () => draw(ctx, frame)),
});

/**
 * `clips` are further loops of an armature, each { length, bones, slots, moves } with parts of its own: while one plays, all
 * others have no size. What has no parent only carries the rest.
 */
export function withScenes(figure, clips) {
  const { bones = {}, slots = {}, animations = {}, ...rest } = figure;
  const made = { ...rest, bones: { ...bones }, slots: { ...slots }, animations: { ...animations } };
  const rootsOf = (all) => Object.keys(all).filter((name) => !all[name].parent);
  const gone = rootsOf(bones).map((name) => ({ [name]: { size: 0 } }));
  for (const [clip, scene] of Object.entries(clips)) {
    const own = (name) => `${clip}_${name}`;
    for (const [name, { parent, ...bone }] of Object.entries(scene.bones))
      made.bones[own(name)] = parent ? { ...bone, parent: own(parent) } : { ...bone, scale: 0 };
    for (const [name, { bone = name, ...slot }] of Object.entries(scene.slots))
      made.slots[own(name)] = { ...slot, bone: own(bone) };
    const named = (move) => Object.fromEntries(Object.entries(move).map(([name, track]) => [own(name), track]));
    made.animations[clip] = {
      length: scene.length,
      times: 0,
      moves: [
        gone,
        rootsOf(scene.bones).map((name) => ({ [own(name)]: { size: 1 } })),
        scene.moves.flat(Infinity).map(named),
      ],
    };
  }
  return made;
}

export const floating = (name, every = 4, rise = 7) => breathe(name, { every, rise });
