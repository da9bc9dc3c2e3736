// Figures on their own two feet. They share a stage under names of their own; their feet stand on 0, 0.
import { sine } from '../../../tools/pack/armature/moves.mjs';
import { drawn } from '../../art/base/figure.mjs';
import { framesOf, jointsOf, ORDER, originOf } from '../../art/heroes/puppet.mjs';

const TAU = Math.PI * 2;
/**
 * Where the shin hangs on the leg, and also the origin given for the boot's drawing. Both need the
 * same point, or the boot would shift off the knee.
 */
const KNEE = [0, 9.6];
/**
 * How far the root stands above the soles, before scaling: at size 2.4 it is lifted by 96.
 */
const GROUND = 40;
/** Closer than on those who stand and face the player. */
const LEGS = { nearLeg: { at: [-4, 6], turn: 0 }, farLeg: { at: [4, 6], turn: 0 } };
const OWN = {
  farShin: { parent: 'farLeg', at: KNEE },
  nearShin: { parent: 'nearLeg', at: KNEE },
  scarf: { parent: 'torso', at: [-6, -14] },
  mesh: { parent: 'foreHand', at: [0, -43] },
};
const HAIR = { at: [-2, -46] };

/** What a slot shows, and on which bone: a leg is drawn as thigh and boot. */
const layersOf = (look) => {
  const order = Object.entries({ scarf: 'scarf', ...ORDER }).filter(([slot]) => look.pieces[slot]);
  const layers = order.flatMap(([slot, joint]) => {
    const pieces = look.pieces[slot];
    if (!/Leg$/.test(slot)) return [[slot, joint, framesOf(pieces), originOf(look, slot)]];
    return [
      [slot, joint, [pieces.slice(0, 1)], [0, 0]],
      [slot.replace('Leg', 'Shin'), slot.replace('Leg', 'Shin'), [pieces.slice(1)], KNEE],
    ];
  });
  const net = look.pieces.mesh ? [['mesh', 'mesh', [look.pieces.mesh], [0, 0]]] : [];
  const tool = layers.filter(([slot]) => slot === 'tool');
  const body = layers.filter(([slot]) => slot !== 'tool');
  // Net and tool go just before the lower front arm, or first of all when shouldered. A tool that
  // isn't shouldered thus needs a figure with foreFore pieces.
  const at = look.shouldered ? 0 : body.findIndex(([slot]) => slot === 'foreFore');
  return [...body.slice(0, at), ...net, ...tool, ...body.slice(at)];
};

/**
 * Turns a look into bones, slots and a mover under one prefix, so that several figures can share a
 * stage. Positions are multiplied by the size here; turns are left as they are.
 */
export function runner(name, look, { parent = 'stage', at = [0, 0], joints = {} } = {}) {
  const own = (part) => `${name}_${part}`;
  const { size } = look;
  // Later entries win: the caller's joints replace the defaults, and OWN replaces what jointsOf
  // gives under the same names. A `joints` field in the look itself is replaced as a whole.
  const all = { ...jointsOf({ ...look, joints: { ...LEGS, plumes: HAIR, ...joints } }), ...OWN };
  const layers = layersOf(look);
  const shown = new Set(['hips', 'torso', 'head', 'foreHand', ...layers.map(([, joint]) => joint)]);
  const needed = (joint) => {
    if (!all[joint].parent || shown.has(all[joint].parent)) return;
    shown.add(all[joint].parent);
    needed(all[joint].parent);
  };
  // Adds the bones that show nothing but carry one that does. It loops over a copy because needed
  // adds to the set.
  for (const joint of [...shown]) needed(joint);
  const bones = Object.entries(all)
    .filter(([joint]) => shown.has(joint) && joint !== 'root')
    .map(([joint, { at: [x, y] = [0, 0], ...rest }]) => [
      own(joint),
      { ...rest, parent: own(rest.parent), at: [x * size, y * size] },
    ]);
  return {
    names: layers.map(([slot]) => own(slot)),
    bones: {
      [name]: { parent, at },
      [own('root')]: { parent: name, at: [0, -GROUND * size] },
      ...Object.fromEntries(bones),
    },
    slots: Object.fromEntries(
      layers.map(([slot, joint, frames, origin]) => {
        const draws = frames.map((parts) => drawn(parts, size, origin));
        return [own(slot), { bone: own(joint), draw: (ctx, frame) => draws[frame](ctx), frames: draws.length }];
      }),
    ),
    /** Moves written for one figure, under this one's name. */
    as: (moves) =>
      [moves]
        .flat(Infinity)
        .map((move) => Object.fromEntries(Object.entries(move).map(([part, tracks]) => [own(part), tracks]))),
  };
}

/** Legs go round, the trunk leans into the wind and bounces twice a cycle. `stride` is how far the legs swing. */
export const running = ({ every = 0.6, stride = 50, lean = 12, bounce = 9, delay = 0 } = {}) => {
  // Phase in radians, one turn in `every` seconds. `delay` is counted in cycles, so 0.25 holds the
  // figure back by a quarter.
  const turn = (time) => TAU * (time / every - delay);
  // The thigh swings `stride` to both sides of -8. The shin stays between 2 and 98, so the knee
  // bends one way, and `part` sets the two legs half a cycle apart.
  const leg = (name, part) => ({
    [`${name}Leg`]: { turn: (time) => -8 - stride * Math.sin(turn(time) + part) },
    [`${name}Shin`]: { turn: (time) => 50 + 48 * Math.cos(turn(time) + part) },
  });
  return [
    {
      root: { y: (time) => -bounce * 0.7 + bounce * Math.cos(2 * turn(time) - 0.5) },
      torso: {
        turn: (time) => lean + 2.4 * Math.cos(2 * turn(time)),
        high: (time) => 1 - 0.035 * Math.cos(2 * turn(time) - 0.9),
      },
      head: {
        // Takes back 0.6 of the trunk's lean: at lean 17 the head turns by about -10.2, which
        // leaves it 6.8 forward.
        turn: (time) => -lean * 0.6 + 3 * Math.cos(2 * turn(time) - 1.2),
        y: (time) => 3 * Math.cos(2 * turn(time) - 1.1),
      },
    },
    leg('near', 0),
    leg('far', Math.PI),
  ];
};

/**
 * `home` is the turn it swings around. The motion closes in a loop whose length is a multiple of
 * `every`.
 */
export const fluttering = (part, reach, every, home = 0) => ({
  [part]: { turn: (time) => home + sine(reach, every)(time), high: (time) => 1 + sine(0.16, every, 0.3)(time) },
});
