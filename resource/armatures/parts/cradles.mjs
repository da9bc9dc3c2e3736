// What gifts of a chain lie in: a shell or a flower that is folded while it waits, opens for whoever is next, and gives.
// It is about 230 wide around 0, 0; icons lie on its middle.
import { flashing, later, sine, squash } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { fillShape, pen, placed, solid } from '../../art/base/solid.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';

const FOOT = 74;
/** The upper valve stands up from the foot, the lower one lies before it. */
export const clam = (tone) => ({
  back: (ctx) => scallop(ctx, 148, 11, tone),
  front: (ctx) => placed(ctx, 0, 0, 0, [1, -0.3], () => scallop(ctx, 136, 11, tone)),
});

const PETAL = pen('M0 8C-46 -22 -44 -96 0 -142C44 -96 46 -22 0 8Z');
const petals = (ctx, turns, size, tone) => {
  for (const turn of turns)
    placed(ctx, 0, 0, turn, size, () => {
      solid(ctx, PETAL, tone, { y: -70, r: 80, rim: 3 });
      fillShape(ctx, pen('M0 0C-14 -30 -12 -76 0 -112C12 -76 14 -30 0 0Z'), `${tone.light}90`);
    });
};
export const lotus = (tone) => ({
  back: (ctx) => petals(ctx, [-1.2, 1.2, -0.8, 0.8, -0.4, 0.4, 0], 1, tone),
  front: (ctx) => {
    ctx.translate(0, 6);
    petals(ctx, [-1.45, 1.45, -1.05, 1.05, -0.6, 0.6, 0], 0.46, tone);
  },
});

export const cradle = ({ back, front }, light) => ({
  light: '#FFFFFF',
  box: [-120, -90, 120, 90],
  bones: {
    foot: { at: [0, FOOT] },
    back: { parent: 'foot' },
    shine: { parent: 'foot', at: [0, -70] },
    front: { parent: 'foot' },
  },
  slots: {
    back: { draw: back },
    shine: { draw: (ctx) => glow(ctx, 0, 0, 96, light, 0.9, 'source-over'), detail: 0.3 },
    front: { draw: front },
  },
  animations: {
    idle: {
      length: 4,
      times: 0,
      moves: [
        {
          back: { high: (time) => 1 + sine(0.03, 2)(time), wide: (time) => 1 - sine(0.015, 2)(time) },
          shine: { size: (time) => 1 + sine(0.1, 2, 0.2)(time) },
        },
      ],
    },
    shut: {
      length: 4,
      times: 0,
      moves: [
        { back: { high: (time) => 0.56 + sine(0.01, 4)(time), wide: 0.94 }, front: { high: 1.2 }, shine: { size: 0 } },
      ],
    },
    // It folds, trembles, and flings itself open.
    give: {
      length: 1.1,
      over: 'idle',
      moves: [
        {
          back: { high: [0, 1, 0.2, 0.44, 0.34, 0.5, 0.46, 1.22, 'in', 0.6, 0.94, 0.74, 1.03, 0.9, 1] },
          shine: { size: [0, 1, 0.2, 0.3, 0.46, 2.1, 0.9, 1] },
          foot: { turn: (time) => (time > 0.14 && time < 0.4 ? 4 * Math.sin(time * 50) : 0) },
        },
        later(0.46, [squash('foot', 0.16, 0.26, 0.12), flashing(['back', 'front'], 0.9, 0.4)]),
      ],
    },
  },
});
/** When it gives. */
export const GIVES = 0.46;
