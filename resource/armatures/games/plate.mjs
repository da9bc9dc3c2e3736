// What a game has won, on a plate that all games may show: a shell opens behind it. A loss turns grey, cracks and sinks.
import { blow, burst, crowd, flashing, later, sine, squash } from '../../../tools/pack/armature/moves.mjs';
import { broken, plate } from '../../art/games/plate.mjs';
import { scallop } from '../../art/kit/ornaments.mjs';
import { ending, LOOP, RANKS } from '../parts/endings.mjs';
import { TAILS } from '../parts/ribbons.mjs';
import { dust } from '../parts/sand.mjs';

const dusts = crowd('dust', 6, { parent: 'stage', at: [0, 50], draw: dust, detail: 0.5 });
const LAND = 0.26;
const game_plate = ending({
  low: 0,
  coins: 30,
  plate,
  emblem: { at: [0, -40] },
  behind: { slots: { shell: { bone: 'emblem', draw: (ctx) => scallop(ctx, 128) } } },
  front: {
    bones: { lostLeft: { parent: 'frame' }, lostRight: { parent: 'frame' }, ...dusts.bones },
    slots: {
      lostLeft: { draw: broken(-1), alpha: 0 },
      lostRight: { draw: broken(1), alpha: 0 },
      ...dusts.slots,
    },
  },
  land: LAND,
  // It falls in on one side and swings as if it hung; then its ribbon unrolls and its shell opens.
  enter: [
    {
      frame: {
        y: [0, -330, LAND, 14, 'in', 0.4, -6, 0.52, 0],
        turn: (time) =>
          time < LAND ? -20 + 60 * time : -4.4 * Math.exp((LAND - time) / 0.2) * Math.cos((time - LAND) * 15),
        size: [0, 0.7, LAND, 1.05, 0.44, 1],
      },
    },
    later(LAND, { emblem: { y: [0, 110, 0.24, -14, 0.38, 5, 0.5, 0], turn: [0, -10, 0.26, 4, 0.5, 0] } }),
  ],
  stir: [{ emblem: { turn: sine(1.6, LOOP) } }],
  energy: true,
  wins: RANKS,
});

// ── A loss ───────────────────────────────────────────────────────────────────

const BREAK = 0.46;
const lost = [
  ['rays', 'bloom', 'shell', 'plate', ...TAILS].map((each) => ({ [each]: { alpha: 0 } })),
  ['lostLeft', 'lostRight'].map((each, i) => ({
    [each]: {
      // The halves hang on each other for a while before they let go.
      turn: [BREAK, 0, BREAK + 0.1, i ? 5 : -4, BREAK + 0.2, i ? 3 : -2.4, 1.02, i ? 3.6 : -3, 1.4, i ? 24 : -18, 'in'],
      x: [BREAK, 0, BREAK + 0.08, i ? 9 : -9, 1.02, i ? 7 : -7, 1.4, i ? 30 : -30],
      y: [1.0, 0, 1.08, -8, 1.4, i ? 400 : 340, 'in'],
      alpha: [1.26, 1, 1.4, 0],
    },
  })),
  {
    frame: { y: [0, -330, 0.28, 0, 'in'], turn: [0, 9, 0.28, 0] },
    number: {
      size: [0, 0, 0.2, 0.2, 0.34, 1.12, 0.44, 1, 1.04, 1, 1.32, 0.4, 'in', 1.34, 0],
      y: [1.04, 0, 1.34, 130, 'in'],
    },
  },
  later(0.28, [
    squash('frame', 0.16, 0.24, 0.1),
    burst(dusts.names.slice(0, 3), { towards: -90, spread: 180, speed: 700, life: 0.5 }),
  ]),
  later(BREAK, [
    { frame: { x: blow(10, 0.1, 0.08) } },
    flashing(['lostLeft', 'lostRight'], 0.6, 0.12),
    burst(dusts.names.slice(3), { from: [0, -40], speed: 600, weight: 500, life: 0.6 }),
  ]),
];

game_plate.animations.lose = { length: 1.4, moves: lost };

export const armatures = { game_plate };
