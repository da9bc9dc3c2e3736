// Who keeps the exchange shops of the festivals: a tiger behind its stone counter, and a phoenix over its isle.
import {
  blow,
  burst,
  crowd,
  flashing,
  hop,
  inTurn,
  later,
  ripple,
  sine,
  squash,
  twinkle,
} from '../../tools/pack/armature/moves.mjs';
import { drawn } from '../art/base/figure.mjs';
import { tones } from '../art/base/palette.mjs';
import { pebble, placed, slab, solid } from '../art/base/solid.mjs';
import { FEASTS } from '../art/items/feasts.mjs';
import { PROPS } from '../art/items/props.mjs';
import { island, pagoda, tipi } from '../art/looks/buildings.mjs';
import { blossom, cloud, flame } from '../art/looks/motifs.mjs';
import { tree } from '../art/looks/props.mjs';
import { tiger } from '../art/spirits/beasts.mjs';
import { ring, star } from './parts/lights.mjs';
import { actor, shining } from './parts/scenes.mjs';

/**
 * Builds two animated shops from one recipe. stall() takes scenery, a keeper, things in front and
 * three wares, and returns bones, slots and two animations, `idle` and `span`, the second played
 * over the first. The two shops at the end supply only drawings, places and the keeper's own
 * moves. A part's name ties its bone, its slot and its moves together, so a renamed part must
 * change in all three. The moments in `span` and `greets` are set by hand and lean on each other.
 */
const { stone, wood, teal, coral, pearl, orange, gold } = tones;
/**
 * The sine periods in `idle` and in both `alive` lists are 4, 2, 1 or 0.5, which all divide 4, so
 * the last picture meets the first. One-off moves must end in time too: the fifth spark starts at
 * 4 * 0.75 + 0.1 = 3.1 and is done at 3.6.
 */
const LOOP = 4;
/**
 * How long a piece of scenery falls. The first one lands at this moment, just as the stage shakes;
 * a further piece would follow 0.06 later.
 */
const LAND = 0.3;
/**
 * Matched to `wares` by position, so a stall needs exactly three: a fourth would be named
 * undefined, and with two the hop of ware3 would find no bone.
 */
const WARES = ['ware1', 'ware2', 'ware3'];

/**
 * `scenery` stands behind the keeper, `front` before it; both are { name: [draw, x, y, scale] }. `wares` are what is sold,
 * [id, x, y, size], the grand prize first. `greets` is what the keeper does when it has come.
 */
function stall({ light, scenery, keeper, front, wares, alive, greets }) {
  // Only slots and moves are taken from this; the bone `beams` is declared by hand below, and
  // `span` makes it grow under that name.
  const shine = shining(light, 250, LOOP);
  // All twelve fly in the burst of `span`, while `idle` twinkles with the first five on an oval:
  // for i = 1, x is 150 * cos 2.3, about -100, and y is -40 + 120 * sin 2.3, about 49.
  const sparks = crowd('spark', 12, { parent: 'stage', draw: star('#FFE9A0') });
  // One lookup for both lists, so that bonesOf can work from names alone. A name used in both
  // would take its place from `front`.
  const things = { ...scenery, ...front };
  const bonesOf = (names) =>
    Object.fromEntries(
      names.map((name) => [name, { parent: 'stage', at: things[name].slice(1, 3), scale: things[name][3] }]),
    );
  const slotsOf = (list) => Object.fromEntries(Object.entries(list).map(([name, [draw]]) => [name, { draw }]));
  // In `span` the wares drop in reverse order, 0.14 apart: ware3 at 0.9, ware2 at 1.04, ware1 at
  // 1.18, each landing 0.24 later. The grand prize thus touches down at 1.42, just when the ring
  // and the sparks go off at its place, so these numbers must move together. A ware's id is looked
  // up when it is drawn, in FEASTS before PROPS; an id found in neither throws there.
  return {
    light: '#FFFDF0',
    box: [-200, -220, 200, 210],
    bones: {
      stage: {},
      beams: { parent: 'stage', at: [0, -50] },
      ...bonesOf(Object.keys(scenery)),
      ...keeper.bones,
      ...bonesOf(Object.keys(front)),
      ...Object.fromEntries(wares.map(([, x, y, size], i) => [WARES[i], { parent: 'stage', at: [x, y], scale: size }])),
      ring: { parent: 'stage', at: wares[0].slice(1, 3) },
      ...sparks.bones,
    },
    slots: {
      ...shine.slots,
      ...slotsOf(scenery),
      ...keeper.slots,
      ...slotsOf(front),
      ring: { draw: ring(light), detail: 0.5, alpha: 0 },
      ...Object.fromEntries(wares.map(([id], i) => [WARES[i], { draw: (ctx) => (FEASTS[id] ?? PROPS[id])(ctx) }])),
      ...sparks.slots,
    },
    animations: {
      idle: {
        length: LOOP,
        times: 0,
        moves: [
          shine.moves,
          alive,
          { ware1: { y: sine(5, LOOP / 2), size: (time) => 1 + sine(0.04, LOOP / 2)(time) } },
          // It hops one of its wares forward now and then.
          later(0.9, hop('ware2', 22, 0.6)),
          later(2.7, hop('ware3', 22, 0.6)),
          later(1.8, flashing(['ware1'], 0.8, 0.35)),
          inTurn(sparks.names.slice(0, 5), 0.75, (each, i) => [
            later(0.1, twinkle(each, { size: 0.7, time: 0.5 })),
            { [each]: { x: 150 * Math.cos(i * 2.3), y: -40 + 120 * Math.sin(i * 2.3) } },
          ]),
        ],
      },
      // The place lands, its keeper comes up, and what it sells drops into the light.
      span: {
        length: 2,
        over: 'idle',
        moves: [
          { beams: { size: [0, 0, 0.5, 1.25, 'out', 0.8, 1] } },
          Object.keys(scenery).map((name, i) =>
            later(i * 0.06, [{ [name]: { y: [0, -360, LAND, 0, 'in'] } }, later(LAND, squash(name, 0.12, 0.26, 0.12))]),
          ),
          Object.keys(front).map((name) => ({ [name]: { y: [0, 220, 0.34, -12, 'out', 0.46, 0] } })),
          later(LAND, { stage: { y: blow(6, 0.14, 0.09) } }),
          later(0.45, greets),
          inTurn([...WARES].reverse(), 0.14, (name) =>
            later(0.9, [
              { [name]: { y: [0, -260, 0.24, 0, 'in'], alpha: [0, 0, 0.02, 1] } },
              later(0.24, [squash(name, 0.2, 0.24, 0.1), flashing([name], 0.8, 0.25)]),
            ]),
          ),
          later(1.42, [
            ripple('ring', 0.9, 0.5),
            burst(sparks.names, {
              from: wares[0].slice(1, 3),
              speed: 1200,
              weight: 300,
              calm: 0.2,
              life: 0.6,
              size: 0.7,
            }),
          ]),
        ],
      },
    },
  };
}

const SIZE = 2.3;
/**
 * Scales a joint by the same factor that `drawn` gets, so head and tail stay on the body at any
 * SIZE: at(18, -8) gives 41.4, -18.4.
 */
const at = (x, y) => [x * SIZE, y * SIZE];
const counter = (ctx) => {
  solid(
    ctx,
    pebble(
      [
        [-160, 66],
        [-148, 4],
        [148, 0],
        [162, 66],
      ],
      10,
    ),
    stone,
    { y: 36, r: 150, rim: 3.6 },
  );
  // The top is drawn second because it covers the upper edge of the block, and it juts out by 24
  // on either side.
  solid(
    ctx,
    pebble(
      [
        [-184, 8],
        [-176, -22],
        [174, -26],
        [186, 6],
        [120, 14],
        [-110, 16],
      ],
      8,
    ),
    { ...stone, light: '#F2F7FF', body: '#B4C4DC' },
    { y: -6, r: 170, rim: 3.6 },
  );
  for (const x of [-104, 0, 104])
    solid(ctx, slab(x - 9, 28, 18, 26, 5), { ...stone, body: '#6F86A8' }, { x, y: 40, r: 14, rim: 2 });
};
const campfire = (ctx) => {
  for (const turn of [0.5, -0.5])
    placed(ctx, 0, 0, turn, 1, () => solid(ctx, slab(-32, -6, 64, 12, 6), wood, { r: 30, rim: 2.6 }));
  placed(ctx, 0, -28, 0, 1, () => flame(ctx, orange, gold, 1.3));
};
/**
 * Head and tail hang on the bone `keeper`, so they rise with the body. In `greets` he comes down
 * at 0.48, and the squash starts at that same moment; as `span` begins the greeting at 0.45, he
 * stands at 0.93, while the first ware is falling.
 */
const shiqi_show = stall({
  light: '#E2F58A',
  scenery: { tent: [tipi, 0, 132, 1.12] },
  keeper: {
    bones: {
      keeper: { parent: 'stage', at: [0, 96] },
      keeperTail: { parent: 'keeper', at: at(18, -8) },
      keeperHead: { parent: 'keeper', at: at(0, -46) },
    },
    slots: {
      keeperTail: { draw: drawn(tiger.tail, SIZE) },
      keeper: { draw: drawn(tiger.body, SIZE) },
      keeperHead: { draw: drawn(tiger.head, SIZE, [0, 12]) },
    },
  },
  front: { counter: [counter, 0, 124, 1], fire: [campfire, -168, 196, 1] },
  wares: [
    [60043, 0, 74, 1.5],
    [60041, -108, 82, 1.1],
    [60042, 108, 82, 1.1],
  ],
  alive: [
    {
      keeper: { high: (time) => 1 + sine(0.02, 2)(time) },
      keeperHead: { turn: sine(6, 4), y: sine(2, 2) },
      keeperTail: { turn: sine(14, 2) },
      fire: { high: (time) => 1 + sine(0.08, 0.5)(time), turn: sine(2, 1) },
    },
  ],
  greets: [
    ['keeper', 'keeperTail', 'keeperHead'].map((each) => ({ [each]: { alpha: [0, 0, 0.02, 1] } })),
    { keeper: { y: [0, 104, 0.28, -46, 'out', 0.48, 0, 'in'] } },
    later(0.48, squash('keeper', 0.12, 0.24, 0.1)),
    {
      keeperHead: { turn: [0, -12, 0.4, 14, 0.8, -6, 1.1, 0] },
      keeperTail: { turn: [0, 0, 0.3, 30, 0.6, -16, 0.9, 0] },
    },
  ],
});

/**
 * The first name must be that of the bone `keeper` below, which the slot and the swimming moves
 * belong to.
 */
const phoenix = actor('keeper', 'phoenix', 236, { frames: 5, every: 1 });
const temple = (ctx) => {
  placed(ctx, 56, -30, 0, 0.66, () =>
    pagoda(
      ctx,
      [
        [78, 56],
        [52, 44],
      ],
      teal,
    ),
  );
  placed(ctx, -84, -24, 0, 0.62, () => tree(ctx, coral, (c) => blossom(c, pearl)));
  // Drawn last, so that the ground covers the feet of the pagoda and the tree.
  island(ctx);
};
const bank = (size) => (ctx) => cloud(ctx, pearl, size);
/**
 * The right cloud is the left one mirrored by its scale of -1. The phoenix starts at x -6 - 420 =
 * -426, far beyond the box's edge at -200, so its greeting needs no alpha as the tiger's does.
 */
const xianxia_show = stall({
  light: '#B8FFE4',
  scenery: { isle: [temple, 0, 46, 1.12] },
  keeper: {
    bones: { keeper: { parent: 'stage', at: [-6, -122] } },
    slots: { keeper: phoenix.slot },
  },
  front: {
    cloudLeft: [bank(2.7), -112, 158, 1],
    cloudRight: [bank(2.7), 116, 162, [-1, 1]],
    cloud: [bank(3.3), 0, 172, 1],
  },
  wares: [
    [60052, 0, 108, 1.5],
    [60050, -112, 124, 1.1],
    [60051, 112, 124, 1.1],
  ],
  alive: [
    phoenix.swims,
    { keeper: { y: sine(9, 2), turn: sine(3, 4) }, isle: { y: sine(5, 4) } },
    { cloudLeft: { x: sine(7, 4) }, cloudRight: { x: sine(7, 4, 0.3) }, cloud: { y: sine(3, 2) } },
  ],
  greets: [
    {
      keeper: {
        x: [0, -420, 0.5, 40, 'out', 0.8, 0],
        y: [0, 130, 0.5, -40, 0.8, 0],
        turn: [0, -34, 0.5, 10, 0.8, 0],
        size: [0, 0.5, 0.5, 1.12, 0.8, 1],
      },
    },
  ],
});

export const armatures = { shiqi_show, xianxia_show };
