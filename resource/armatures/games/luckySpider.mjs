// What befalls a card of the weaver: silk doubles it, venom eats half of it.
import { burst, crowd, inTurn, later, ripple, sine, squash, twinkle } from '../../../tools/pack/armature/moves.mjs';
import { blot, cast, drop, fume, thread } from '../../art/games/luckySpider.mjs';
import { ring, star } from '../parts/lights.mjs';

/**
 * Both animations send their bound event at this moment. The silk is pulled tight here, and the
 * last venom drop has struck just before, at 0.37.
 */
const BOUND = 0.4;
/** Each thread flies in from its own corner and lies across the card. */
const THREADS = {
  thread1: [-96, -74, 38],
  thread2: [98, -62, 146],
  thread3: [-92, 80, -42],
  thread4: [94, 76, -140],
};
/**
 * One list of names serves the bones, the slots and the moves. Its order is also the order of
 * flight: the fourth thread starts at 0.135 and has settled by 0.335, before the pull at 0.4.
 */
const threads = Object.keys(THREADS);
/** Where drops burst, the largest first. */
const HITS = [
  [-26, -18, 1.1],
  [28, 6, 0.94],
  [-6, 34, 0.74],
  [32, -36, 0.6],
];
/**
 * The bones find their place through the last character of the name: 'drop3' gives '3' - 1 = 2,
 * the third row of HITS. That holds for up to nine rows, as 'drop10' would end in 0.
 */
const drops = HITS.map((_, i) => `drop${i + 1}`);
/**
 * Blots and drops share the index i, so a blot spreads exactly where its drop fell.
 */
const blots = HITS.map((_, i) => `blot${i + 1}`);
/**
 * Each fume gets a burst of its own with i as the seed. Three columns (-30, 0, 30) and two heights
 * (6, -18) combine so that all six start from different places.
 */
const fumes = crowd('fume', 6, { parent: 'stage', draw: fume, detail: 0.6 });
const glints = crowd('glint', 6, { parent: 'stage', draw: star('#F4B8FF'), detail: 0.5 });
/**
 * The same drawing as the big drops, shrunk to 0.26 for the splashes.
 */
const beads = crowd('bead', 7, { parent: 'stage', draw: drop, detail: 0.6 });
/**
 * Where a slot needs another detail, as the flare does, it has to be written after this is spread
 * in, or the 0.5 here would win.
 */
const light = { alpha: 0, additive: true, detail: 0.5 };

/**
 * Both animations play on this one set of bones. Threads, web, blots and drops all start at alpha
 * 0, so each animation has to bring up its own parts and leaves the other's hidden.
 */
const luckydb_zhizhu_b2 = {
  box: [-85, -85, 85, 85],
  light: '#FFF4FF',
  bones: {
    stage: {},
    web: { parent: 'stage' },
    ...Object.fromEntries(
      threads.map((name) => [name, { parent: 'stage', at: THREADS[name].slice(0, 2), turn: THREADS[name][2] }]),
    ),
    ring: { parent: 'stage' },
    flare: { parent: 'stage' },
    ...Object.fromEntries(
      [...drops, ...blots].map((name) => [name, { parent: 'stage', at: HITS[name.slice(-1) - 1].slice(0, 2) }]),
    ),
    ...fumes.bones,
    ...glints.bones,
    ...beads.bones,
  },
  slots: {
    ...Object.fromEntries(threads.map((name) => [name, { draw: thread, alpha: 0 }])),
    web: { draw: cast, alpha: 0 },
    ...Object.fromEntries(blots.map((name) => [name, { draw: blot, alpha: 0 }])),
    ...Object.fromEntries(drops.map((name) => [name, { draw: drop, alpha: 0 }])),
    ...beads.slots,
    ...fumes.slots,
    ring: { draw: ring('#F4B8FF'), ...light },
    flare: { draw: star('#FFE27A'), ...light, detail: 1 },
    ...glints.slots,
  },
  animations: {
    // Four threads, the net over them; it is drawn tight, flashes, and springs off in sparks.
    murvartzzw: {
      length: 0.8,
      events: { bound: BOUND },
      moves: [
        inTurn(threads, 0.045, (each) => ({
          [each]: {
            alpha: [0, 0, 0.01, 1],
            wide: [0, 0.04, 0.12, 1.06, 'out', 0.2, 0.98],
            high: [0, 1.6, 0.12, 1],
            // The thread quivers once it is taut. Counting from 0.1 makes the sine start at 0, so
            // there is no jump; the swing of 7 then fades to about a third every 0.07 seconds.
            y: (time) => (time > 0.1 ? 7 * Math.exp(-(time - 0.1) / 0.07) * Math.sin((time - 0.1) * 76) : 0),
          },
        })),
        threads.map((each) => ({ [each]: { size: [BOUND, 1, 0.56, 0.04, 'in'], alpha: [0.54, 1, 0.58, 0] } })),
        {
          web: {
            alpha: [0.14, 0, 0.16, 1, 0.7, 1, 0.76, 0],
            size: [0.14, 0.1, 0.3, 1.16, 'out', BOUND, 0.84, 'in', 0.48, 1.02, 0.58, 0.96, 0.75, 1.5, 'in'],
            turn: [0.14, -70, 0.32, 6, 'out', BOUND, 0, 0.75, 14],
            flash: [BOUND - 0.02, 0, BOUND, 1, 0.5, 0.7, 0.62, 0],
          },
        },
        later(BOUND, [
          ripple('ring', 0.46, 0.32),
          twinkle('flare', { size: 1.3, time: 0.3 }),
          burst(glints.names, { speed: 620, weight: 200, calm: 0.16, life: 0.38, size: 0.5 }),
        ]),
      ],
    },
    // Drop after drop bursts on the card, hisses, runs down and is gone with what it ate.
    murvartrj: {
      length: 0.9,
      events: { bound: BOUND },
      moves: [
        HITS.map(([, , size], i) => {
          // The drops strike at 0.16, 0.23, 0.30 and 0.37. The first needs the full 0.16 to fall,
          // since its track starts at at - 0.16 = 0. The later keys limit the number of rows: a
          // sixth would strike at 0.51 and put its key at 0.71 behind the fixed 0.66.
          const at = 0.16 + i * 0.07;
          // The drop vanishes within 0.01 of striking, just as the blot appears, so one seems to
          // become the other. The row's size scales both, and the blot then creeps down by 34 as
          // it shrinks.
          return {
            [drops[i]]: {
              alpha: [at - 0.16, 0, at - 0.15, 1, at, 1, at + 0.01, 0],
              y: [at - 0.16, -150, at, 0, 'in'],
              size,
              high: [at - 0.16, 1, at - 0.03, 1.35, at, 0.7],
            },
            [blots[i]]: {
              alpha: [at - 0.01, 0, at, 1, 0.84, 1, 0.88, 0],
              wide: [
                at,
                size * 0.3,
                at + 0.07,
                size * 1.3,
                'out',
                at + 0.15,
                size * 0.94,
                0.62,
                size * 1.06,
                0.87,
                size * 0.2,
                'in',
              ],
              high: [at, size * 0.2, at + 0.08, size * 0.86, at + 0.2, size, 0.66, size * 1.4, 0.87, size * 0.5, 'in'],
              y: [0.6, 0, 0.87, 34, 'in'],
              // The blot trembles as if hissing, but only after its first quick spread, which
              // peaks at at + 0.07.
              x: (time) => (time > at + 0.1 ? sine(0.9, 0.07, i * 0.3)(time) : 0),
            },
          };
        }),
        later(
          0.2,
          burst(beads.names, {
            from: [0, -8],
            towards: -90,
            spread: 170,
            speed: 520,
            weight: 1500,
            calm: 0.22,
            life: 0.4,
            size: 0.26,
          }),
        ),
        inTurn(fumes.names, 0.05, (each, i) =>
          later(
            0.26,
            burst([each], {
              seed: i,
              from: [(i % 3) * 30 - 30, 6 - (i % 2) * 24],
              towards: -90,
              spread: 40,
              speed: 190,
              weight: -170,
              life: 0.42,
              size: 0.95,
            }),
          ),
        ),
        later(BOUND, [ripple('ring', 0.36, 0.26), squash('blot1', 0.12, 0.16, 0.08)]),
      ],
    },
  },
};

export const armatures = { luckydb_zhizhu_b2 };
