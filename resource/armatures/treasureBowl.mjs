// The treasure bowl: a golden toad keeps it full. Its window's parts have their places around it.
import {
  blow,
  burst,
  crowd,
  flashing,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { fade } from '../art/base/colour.mjs';
import { glow, linear } from '../art/base/light.mjs';
import { tones } from '../art/base/palette.mjs';
import { contour, disc, fillShape, pen, placed, rays, slab, tube } from '../art/base/solid.mjs';
import { coin as coinOf } from '../art/icons/money.mjs';
import { goldenToad } from '../art/looks/actors.mjs';
import { ingot } from '../art/looks/motifs.mjs';
import { treasureBowl } from '../art/looks/props.mjs';
import { coin, ring, star } from './parts/lights.mjs';
import { actor, shining } from './parts/scenes.mjs';

/**
 * Seconds in the loop of the bowl and of the award's light. Beats inside it should divide it
 * evenly, or the loop jumps where it closes.
 */
const LOOP = 3;
/**
 * The moment in `cx` when the bowl fills. Toad, heap, coins and ring start from it, and
 * jbp_awardGuang uses it too, so its beams and ring burst out at the same time.
 */
const FILL = 0.5;
/**
 * Coins of the heap as x, y and size, measured from the bowl. They are painted in this order, so
 * the middle one comes last and lies in front.
 */
const HEAP = [
  [-100, -146, 1],
  [100, -146, 1],
  [-50, -168, 1.1],
  [54, -168, 1.1],
  [0, -154, 1.2],
];
/**
 * One toad shared by both bowls; its `every` is the length of a hop, so its frames keep step with
 * its jumps.
 */
const toad = actor('toad', goldenToad, 200, { frames: 6, every: LOOP / 2 });
const HOP = LOOP / 2;

/** The bowl on the bone `bowl`, `scale` of 300 wide. `live` are slots for the window's parts: [x, y, width, height]. */
function bowl({ at, scale, live, thrown = 18, behind = {} }) {
  // The thrown coins wait at the bowl's mouth and fly in `cx`, at FILL. The five drops are a crowd
  // of their own because they fall in the loop, where the thrown ones have no part.
  const coins = crowd('coin', thrown, { parent: 'bowl', at: [0, -160], draw: coin });
  const rain = crowd('drop', 5, { parent: 'bowl', draw: coin });
  const glints = crowd('glint', 5, { parent: 'bowl', draw: star('#FFF3B0') });
  const light = shining('#FFC84A', 230, LOOP);
  // The order of `live` is the order in which the parts pop up in `cx`, 0.05 apart from 0.5 on.
  // With eleven parts the last starts at 1.0 and has settled at 1.32, inside the 1.9.
  const places = Object.entries(live);
  const spots = places.map(([name]) => name);
  // Drops start 0.6 apart and are gone after 0.58, so one falls at a time and five fill the loop.
  // Their x runs -92, 0, 92, -46, 46, so neighbours in time land apart. The glints' places are
  // lists of five, to match their crowd.
  const rest = [
    light.moves,
    toad.swims,
    // It hops on its heap, and the coins below it give way.
    {
      toad: {
        // Up is negative. It touches the heap at 0, 1.5 and 3 and is highest, 46 up, halfway
        // between.
        y: (time) => -46 * Math.abs(Math.sin((Math.PI * time) / HOP)),
        turn: sine(7, LOOP),
        // The eighth power keeps the squash to the landing: 0.9 at the touch, about 0.947 after
        // 0.19 seconds, and 0.994 after 0.375. The heap uses the same curve and sinks with it.
        high: (time) => 1 - 0.1 * Math.abs(Math.cos((Math.PI * time) / HOP)) ** 8,
      },
      heap: { high: (time) => 1 - 0.12 * Math.abs(Math.cos((Math.PI * time) / HOP)) ** 8 },
    },
    inTurn(rain.names, LOOP / 5, (each, i) =>
      later(0.02, {
        [each]: {
          alpha: [0, 0, 0.05, 1, 0.5, 1, 0.56, 0],
          x: (((i * 2) % 5) - 2) * 46,
          y: [0, -390, 0.54, -165, 'in'],
          // A coin turning over in flight, kept at a fifth of its width so that it doesn't vanish
          // edge-on.
          wide: (time) => Math.max(0.2, Math.abs(Math.cos(time * 9))),
          size: 0.8,
        },
      }),
    ),
    inTurn(glints.names, 0.5, (each, i) => [
      later(0.1, twinkle(each, { size: 0.8, time: 0.45 })),
      { [each]: { x: [-130, 60, 146, -60, 10][i], y: [-128, -176, -122, -66, -30][i] } },
    ]),
  ];
  // The window's parts hang from the stage, not the bowl, so they keep their own size and places
  // whatever the scale, yet shake with the stage when the money shoots out. Their slots are bare
  // boxes centred on their bones. In `cx` the bowl lands at 0.26 and is squashed before FILL, so
  // it comes down empty. For at [0, 26] and scale 0.62 the box is [-124, -197.2, 124, 38.4].
  return {
    light: '#FFFBE4',
    box: [at[0] - 200 * scale, at[1] - 360 * scale, at[0] + 200 * scale, at[1] + 20 * scale],
    bones: {
      stage: {},
      bowl: { parent: 'stage', at, scale },
      beams: { parent: 'bowl', at: [0, -190] },
      toad: { parent: 'bowl', at: [6, -214] },
      heap: { parent: 'bowl', at: [0, -130] },
      ring: { parent: 'bowl', at: [0, -150] },
      ...coins.bones,
      ...rain.bones,
      ...glints.bones,
      ...Object.fromEntries(places.map(([name, [x, y]]) => [name, { parent: 'stage', at: [x, y] }])),
    },
    slots: {
      ...behind,
      ...light.slots,
      ...rain.slots,
      heap: {
        draw(ctx) {
          // The heap's bone is at -130, so 130 is added to get back to the bowl's measure: -146
          // becomes -16. Coins lean outward with x, those at 100 by 1.11 radians, about 64
          // degrees.
          for (const [x, y, size] of HEAP) placed(ctx, x, y + 130, x / 90, size, () => coinOf(ctx));
        },
      },
      toad: toad.slot,
      bowl: {
        draw(ctx) {
          treasureBowl(ctx);
          for (const x of [-150, 150]) placed(ctx, x, -14, 0, 1.15, () => ingot(ctx));
        },
      },
      ring: { draw: ring('#FFF1B8'), detail: 0.5, alpha: 0 },
      ...coins.slots,
      ...glints.slots,
      ...Object.fromEntries(
        places.map(([name, [, , wide, high]]) => [name, { box: [-wide / 2, -high / 2, wide / 2, high / 2] }]),
      ),
    },
    animations: {
      loop: { length: LOOP, times: 0, moves: rest },
      // The empty bowl lands, money shoots up out of it, and the toad with it.
      cx: {
        length: 1.9,
        over: 'loop',
        moves: [
          { bowl: { y: [0, -420, 0.26, 0, 'in'] } },
          later(0.26, squash('bowl', 0.2, 0.3, 0.14)),
          { beams: { size: [FILL, 0, FILL + 0.3, 1.3, 'out', FILL + 0.6, 1], alpha: [0, 0, FILL, 0, FILL + 0.1, 1] } },
          { halo: { alpha: [0, 0, FILL, 0, FILL + 0.2, 1] } },
          { heap: { y: [0, 70, FILL, 70, FILL + 0.3, -12, FILL + 0.44, 0] } },
          {
            toad: {
              alpha: [0, 0, FILL, 0, FILL + 0.02, 1],
              y: [FILL, 150, FILL + 0.34, -130, 'out', FILL + 0.7, 0, 'in'],
              turn: [FILL, -30, FILL + 0.34, -10, FILL + 0.7, 0],
              size: [FILL, 0.6, FILL + 0.3, 1.15, FILL + 0.6, 1],
            },
          },
          later(FILL, [
            { stage: { y: blow(7, 0.13, 0.1) } },
            ripple('ring', 1.5, 0.6),
            flashing(['bowl'], 0.6, 0.3),
            burst(coins.names, {
              towards: -90,
              spread: 130,
              speed: 2100,
              weight: 2200,
              calm: 0.28,
              life: 1.3,
              flips: 1.4,
            }),
          ]),
          inTurn(spots, 0.05, (name) => later(0.5, { [name]: { size: [0, 0, 0.2, 1.12, 0.32, 1] } })),
        ],
      },
    },
  };
}

// ── What a task adds flies over to the bowl ──────────────────────────────────

const tail = (ctx) => {
  // The blunt end is at the left and the long point trails to the right, because the flight goes
  // left. The colour runs the same way, from white to fully clear.
  const shape = pen('M-18 0C-18 -18 0 -22 30 -18C120 -8 190 -3 250 0C190 3 120 8 30 18C0 22 -18 18 -18 0Z');
  fillShape(
    ctx,
    shape,
    linear(ctx, -18, 0, 250, 0, [
      [0, '#FFFFFF'],
      [0.15, '#FFF3B0'],
      [0.5, '#FFB83AB0'],
      [1, '#FF8A2E00'],
    ]),
  );
};
const sparks = crowd('spark', 9, { draw: star('#FFE38A') });
const followers = crowd('coin', 6, { draw: coin });
/**
 * When the light arrives; the ring and the sparks start at this moment.
 */
const LAND = 0.5;
/**
 * Where it arrives, 300 to the left of the start. Box, ring, flight and sparks all use it, so the
 * goal can be moved here alone.
 */
const REACH = -300;
/**
 * Tail and head first draw back to 34 on the right, then dash to REACH. The coins follow 0.04
 * apart, so the sixth arrives at 0.7, and each fades out as it lands.
 */
const mu_jbp_tx = {
  light: '#FFFBE4',
  box: [REACH, -40, 0, 40],
  bones: { tail: {}, head: {}, ring: { at: [REACH, 0] }, ...followers.bones, ...sparks.bones },
  slots: {
    tail: { draw: tail, alpha: 0, additive: true },
    ...followers.slots,
    head: { draw: star('#FFD65A'), alpha: 0 },
    ring: { draw: ring('#FFE38A'), detail: 0.4, alpha: 0 },
    ...sparks.slots,
  },
  animations: {
    tw: {
      length: 1,
      moves: [
        ['tail', 'head'].map((each) => ({
          [each]: { x: [0, 24, 0.14, 34, LAND, REACH, 'in'], alpha: [0, 0, 0.06, 1, LAND, 1, LAND + 0.12, 0] },
        })),
        {
          tail: { wide: [0, 0.1, 0.14, 0.2, LAND - 0.08, 1.15, LAND + 0.1, 0.1] },
          head: { size: [0, 0.3, 0.14, 1.3, LAND, 1] },
        },
        followers.names.map((each, i) => ({
          [each]: {
            x: [0, 30, 0.12 + i * 0.04, 40, LAND + i * 0.04, REACH, 'in'],
            // The shift of 2.1 a coin sets them weaving out of step, or they would swing as one
            // row.
            y: (time) => 15 * Math.sin(time * 13 + i * 2.1),
            alpha: [0, 0, 0.08 + i * 0.03, 1, LAND + i * 0.04 - 0.02, 1, LAND + i * 0.04, 0],
            wide: (time) => Math.max(0.2, Math.abs(Math.cos(time * 14 + i))),
            size: 0.55,
          },
        })),
        later(LAND, [
          ripple('ring', 0.5, 0.4),
          burst(sparks.names, { from: [REACH, 0], speed: 900, weight: 300, calm: 0.16, life: 0.5, size: 0.45 }),
        ]),
      ],
    },
  },
};

// ── Lights of the window ─────────────────────────────────────────────────────

/** Falls from the head of the window. */
const cui_db_guang = {
  box: [-200, -60, 200, 260],
  bones: { beams: {}, back: {}, flare: {} },
  slots: {
    halo: { bone: 'flare', draw: (ctx) => glow(ctx, 0, 0, 230, '#FFC84A', 0.8, 'source-over'), detail: 0.2 },
    back: { draw: (ctx) => rays(ctx, 0, 0, 330, '#FFE9A0', { count: 9 }), detail: 0.35 },
    beams: { draw: (ctx) => rays(ctx, 0, 0, 380, '#FFC84A', { count: 12 }), detail: 0.35 },
  },
  animations: {
    bgg: {
      length: 6,
      times: 0,
      moves: [
        { beams: { turn: (time) => time * 10 }, back: { turn: (time) => -(time / 6) * 40 } },
        { flare: { size: (time) => 1 + sine(0.08, 2)(time) } },
      ],
    },
  },
};

/** Runs around a prize that can be taken: 64 by 80. */
const [WIDE, HIGH] = [64, 80];
/**
 * A point on the edge of the 64 by 80 frame, measured from its middle, for a share of the way
 * round. It starts at the top left and goes right, down, left and up. At 0.25 the way is 72 of
 * 288: 64 along the top and 8 down the right side, which is [32, -32].
 */
const frameAt = (part) => {
  // In JavaScript % keeps the minus sign, and tail lights begin behind the start. Adding 1 and
  // taking % again brings -0.07 to 0.93, a way of about 267.8 on the left side.
  const way = (((part % 1) + 1) % 1) * 2 * (WIDE + HIGH);
  const [x, y] = [WIDE / 2, HIGH / 2];
  // The tests must stay in this order, since each counts on the sides before it being ruled out.
  if (way < WIDE) return [way - x, -y];
  if (way < WIDE + HIGH) return [x, way - WIDE - y];
  if (way < 2 * WIDE + HIGH) return [x - (way - WIDE - HIGH), y];
  return [-x, y - (way - 2 * WIDE - HIGH)];
};
/**
 * The index has a meaning: odd and even belong to the two different lights, and every further pair
 * lies one step back in the tail. The first pair are stars, the others embers.
 */
const runners = ['run1', 'run2', 'run3', 'run4', 'run5', 'run6'];
const ember = (ctx) => glow(ctx, 0, 0, 22, '#FFD65A', 1, 'source-over');
const runner = (ctx) => placed(ctx, 0, 0, 0, 0.42, () => star('#FFE38A')(ctx));
const cui_db_kuang = {
  box: [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2],
  bones: { frame: {}, halo: {}, ...Object.fromEntries(runners.map((each) => [each, {}])) },
  slots: {
    halo: {
      draw(ctx) {
        const shape = slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 12);
        // Wide and faint first, narrow and strong last; the strokes overlap and so soften outward.
        for (const [width, alpha] of [
          [20, 0.16],
          [13, 0.26],
          [8, 0.4],
        ])
          contour(ctx, shape, fade('#FFD65A', alpha), width);
      },
      additive: true,
    },
    frame: { draw: (ctx) => tube(ctx, slab(-WIDE / 2, -HIGH / 2, WIDE, HIGH, 12), 5, tones.gold, 1.8) },
    ...Object.fromEntries(runners.map((each, i) => [each, { draw: i < 2 ? runner : ember, additive: true }])),
  },
  animations: {
    loop: {
      length: 1.6,
      times: 0,
      moves: [
        { halo: { alpha: (time) => 0.75 + sine(0.25, 0.8)(time), size: (time) => 1 + sine(0.03, 0.8)(time) } },
        // Two lights chase each other, each with a tail of two.
        runners.map((each, i) => {
          // Even and odd runners are half a round apart. Each pair lags 0.035, about 10 units of
          // the 288, behind the one before. A round takes 1.6, the length of the loop, so it
          // closes.
          const part = (time) => time / 1.6 + (i % 2) / 2 - Math.floor(i / 2) * 0.035;
          return {
            [each]: {
              x: (time) => frameAt(part(time))[0],
              y: (time) => frameAt(part(time))[1],
              size: 1 - Math.floor(i / 2) * 0.28,
              turn: (time) => (time / 1.6) * 360,
            },
          };
        }),
      ],
    },
  },
};

// ── What was taken yesterday is paid once more ───────────────────────────────

const guang = shining('#FFC84A', 300, LOOP);
/**
 * Its `cx` has the same length as the bowl's and the floor swells until 0.26, when a bowl lands,
 * so the two fit together if started at once.
 */
const jbp_awardGuang = {
  box: [-200, -200, 200, 200],
  bones: { beams: {}, ring: {}, floor: {} },
  slots: {
    ...guang.slots,
    floor: {
      // A circle flattened to a fifth, 190 by 38 to each side of its middle, lies like a pool of
      // light on the ground.
      draw: (ctx) => placed(ctx, 0, 96, 0, [1, 0.2], () => fillShape(ctx, disc(0, 0, 190), '#FFE9A050')),
      detail: 0.3,
    },
    ring: { draw: ring('#FFF1B8'), detail: 0.4, alpha: 0 },
  },
  animations: {
    loop: { length: LOOP, times: 0, moves: [guang.moves] },
    cx: {
      length: 1.9,
      over: 'loop',
      moves: [
        { beams: { size: [0, 0, FILL, 0.1, FILL + 0.3, 1.25, 'out', FILL + 0.6, 1] } },
        { floor: { size: [0, 0, 0.26, 1.2, 0.4, 1] } },
        later(FILL, ripple('ring', 1.7, 0.6)),
      ],
    },
  },
};

/**
 * Each call of bowl makes its own bones, slots and moves, so the two windows differ freely in
 * place, scale, parts and coins thrown. The window's bowl shares its entry with the light that
 * flies to it, under `several`.
 */
export const armatures = {
  mu_jbp: {
    several: {
      mu_jbp: bowl({
        at: [-349, -12],
        scale: 0.64,
        live: {
          effect: [-349, -112, 248, 248],
          jblab: [-349, 31, 300, 26],
          addLab: [-295, 59, 120, 30],
          getLab: [-349, 97, 340, 40],
          descLab: [-349, 131, 340, 24],
          btnGroup: [-349, 203, 260, 78],
          task: [207, -50, 640, 300],
          totalAddLab: [30, 137, 200, 26],
          bottomGroup: [207, 184, 640, 134],
          helpBtn: [465, -251, 52, 52],
          closeBtn: [545, -265, 60, 60],
        },
      }),
      mu_jbp_tx,
    },
  },
  jbp_award: bowl({
    at: [0, 26],
    scale: 0.62,
    thrown: 26,
    live: { guang: [0, -80, 380, 380], sz: [0, 82, 400, 40], btn: [0, 173, 230, 74] },
  }),
  jbp_awardGuang,
  cui_db_guang,
  cui_db_kuang,
};
