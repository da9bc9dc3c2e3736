// Two bosses that pay as they go: they come back, shake their coins out, and give the last part with a blow of their own.
import { burst, crowd, later } from '../../../tools/pack/armature/moves.mjs';
import { armatures as turtles } from '../dragonTurtle.mjs';
import { COINS, clash, quake, roar } from '../parts/boss.mjs';
import { star } from '../parts/lights.mjs';
import { payday } from '../parts/payday.mjs';
import { comes, fails, puffs } from '../parts/turtleActs.mjs';
import { armatures as wonders } from '../wonders.mjs';

const DROPS = () => ['dropcoin'];
const { boss_lsc: axe } = wonders;
const turtle = turtles.act_mylgyc.several['222_mylgyc'];

/** It swings far back and comes down with all its weight. */
const chop = {
  events: { shake_start: 0.62 },
  moves: [
    {
      heart: {
        x: [0, 0, 0.42, -70, 0.52, -76, 0.62, 64, 'in', 0.84, 40, 1.2, 0],
        y: [0, 0, 0.42, -84, 0.52, -90, 0.62, 48, 'in', 0.74, 22, 1.2, 0],
        turn: [0, 0, 0.42, -74, 0.52, -80, 0.62, 62, 'in', 0.72, 50, 0.86, 56, 1.2, 0],
        size: [0, 1, 0.5, 1.1, 0.62, 1.3, 0.9, 1.2, 1.2, 1],
      },
    },
  ],
};

const clashes = crowd('spark', 3, { parent: 'stage', draw: star('#FFB04A'), depth: 9 });

/** Nobody dies here: what bosses burst into stays away. */
const living = ({ slots, ...boss }) => ({
  ...boss,
  slots: Object.fromEntries(Object.entries(slots).filter(([name]) => !/^(blast|slash|scrap)/.test(name))),
});

const paying = living(
  payday(
    {
      ...turtle,
      bones: { ...turtle.bones, ...clashes.bones, ...puffs.bones },
      slots: { ...turtle.slots, ...clashes.slots, ...puffs.slots },
    },
    ['leap', 'attack1'],
    DROPS,
  ),
);

const HITS = 0.8;
/** It charges from where it stands, and coins fly. */
const charges = {
  over: 'loop',
  length: 2.2,
  events: { '222_game_xulicg': 0.05, boom: HITS, jsk: HITS + 0.2, ...quake(HITS, HITS + 0.5) },
  moves: [
    turtle.animations.attack1.moves,
    later(HITS, [
      roar(2.4),
      clash([0, 0], 2.4, 2),
      burst(COINS.slice(0, 18), { speed: 1750, weight: 1500, calm: 0.24, life: 1.1, flips: 1.6 }),
    ]),
  ],
};

export const armatures = {
  lukcydb_lsc: living(payday({ ...axe, animations: { ...axe.animations, chop } }, ['leap', 'chop'], DROPS)),
  luckydb_mylg: { ...paying, animations: { loop: turtle.animations.idle, cx: comes, cg: charges, sb: fails } },
};
