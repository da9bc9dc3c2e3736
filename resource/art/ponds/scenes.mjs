// The ponds that rooms show, by their numbers: the same banks and lights under many waters.
import {
  bubbleStreams,
  garden,
  hills,
  mist,
  motes,
  pebbles,
  planted,
  seaBed,
  surface,
  vignette,
  water,
} from './grounds.mjs';
import { godRays } from './light.mjs';
import { DEEP_PLANTS, DUSK_PLANTS, FAR_REEF_PLANTS, PONDS, REEF_PLANTS, SHAFTS } from './ponds.mjs';
import { crystals, kelp, nebula, palaces, towers, wrecks } from './scenery.mjs';
import { avenue, lanterns, moonGate, pavement } from './temple.mjs';
import { embers, lavaBed, vents, volcano } from './vents.mjs';

// Left and right banks, far and near.
const BANKS = {
  valley: {
    far: [
      [
        [-40, 330],
        [120, 390],
        [270, 520],
        [420, 600],
        [560, 640],
      ],
      [
        [760, 640],
        [900, 590],
        [1040, 480],
        [1180, 350],
        [1320, 300],
      ],
    ],
    near: [
      [
        [-60, 470],
        [90, 520],
        [220, 620],
        [330, 700],
        [420, 750],
      ],
      [
        [880, 750],
        [980, 700],
        [1090, 610],
        [1190, 500],
        [1340, 430],
      ],
    ],
  },
  open: {
    far: [
      [
        [-40, 450],
        [130, 500],
        [300, 570],
        [470, 625],
      ],
      [
        [820, 625],
        [980, 575],
        [1150, 490],
        [1320, 430],
      ],
    ],
    near: [
      [
        [-60, 580],
        [80, 600],
        [190, 660],
        [300, 740],
      ],
      [
        [980, 740],
        [1090, 660],
        [1200, 600],
        [1340, 570],
      ],
    ],
  },
  left: {
    far: [
      [
        [-40, 260],
        [140, 330],
        [300, 470],
        [470, 580],
        [640, 640],
      ],
      [
        [940, 640],
        [1080, 580],
        [1200, 520],
        [1320, 480],
      ],
    ],
    near: [
      [
        [-60, 400],
        [110, 450],
        [260, 570],
        [400, 690],
        [480, 750],
      ],
      [
        [1030, 750],
        [1130, 680],
        [1230, 620],
        [1340, 590],
      ],
    ],
  },
  right: {
    far: [
      [
        [-40, 480],
        [90, 520],
        [220, 590],
        [350, 640],
      ],
      [
        [660, 640],
        [820, 580],
        [980, 450],
        [1140, 320],
        [1320, 250],
      ],
    ],
    near: [
      [
        [-60, 600],
        [70, 630],
        [180, 690],
        [270, 750],
      ],
      [
        [820, 750],
        [920, 680],
        [1040, 560],
        [1180, 440],
        [1340, 390],
      ],
    ],
  },
};

/**
 * A pond between two banks. `depths` are its waters from the surface to the ground, `middle` what stands
 * between the banks, `floor` what lies on the ground.
 */
function lagoon({
  depths,
  sun = ['#D8FFF0', 0.6, 330],
  haze,
  ridge,
  surfaceLight = '#E8FFF6',
  rays = ['#C9FFF2', 0.28],
  banks = 'valley',
  far,
  near,
  ground,
  seed,
  back = [],
  middle = [],
  floor,
  front = [],
  dark = ['#071B5F', 0.34],
  air = '#E8FFF6',
}) {
  // The ridges are renamed because `far` and `near` already hold the plant lists of this scene.
  // Each side of `BANKS` has two ridges, left bank first, and the index in the maps below turns
  // into the seed, so swapping them would regrow both banks. A `banks` name that is not in the
  // table gives undefined and fails here at once, while the module loads, and not later when the
  // scene is drawn.
  const { far: farRidges, near: nearRidges } = BANKS[banks];
  // Here `ridge` is a pair of colours, body and crest, while the option called `ridge` further
  // down is a list of points. Such tuples are replaced whole and never merged with a default: a
  // scene that sets `sun` has to give colour, strength and x together, as in ['#FFE08A', 0.55,
  // 640], or the sun loses its place.
  const [hillBody, hillCrest] = ridge;
  // The order is the depth of the picture, and the four slots sit at fixed places in it: `back`
  // behind the surface light, `middle` between hills and far banks, `floor` over the mist, `front`
  // over the near banks. Each is spread, so it must be a list of layers; `floor` has no default
  // and has to be given. `depths` needs five colours, because a sixth would find no stop. One
  // `seed` feeds everything that grows: with 3, the hills get 3, the far banks 8 and 12, the near
  // banks 18 and 26, the bubbles 4.
  return [
    [
      water,
      {
        depths: depths.map((color, i) => [[0, 0.1, 0.32, 0.62, 1][i], color]),
        sun: { x: sun[2], y: -120, reach: 900, color: sun[0], alpha: sun[1] },
      },
    ],
    ...back,
    [surface, { color: surfaceLight, alpha: 0.46, depth: 96 }],
    [
      hills,
      {
        ridge: [
          [0, 320],
          [260, 440],
          [560, 530],
          [840, 510],
          [1060, 400],
          [1280, 280],
        ],
        rough: 22,
        color: hillBody,
        crest: hillCrest,
        seed,
        melt: 330,
      },
    ],
    ...middle,
    ...farRidges.map((line, i) => [
      garden,
      { ridge: line, size: 80, rows: 6, spacing: 0.72, plants: far, haze, depth: 0.42, seed: seed + 5 + i * 4, ground },
    ]),
    [godRays, { x: 250, y: -420, from: 380, to: 1180, color: rays[0], alpha: rays[1], rays: SHAFTS }],
    [mist, { y: 480, height: 260, color: haze, alpha: 0.34 }],
    ...floor,
    ...nearRidges.map((line, i) => [
      garden,
      {
        ridge: line,
        size: 126,
        rows: 6,
        plants: near,
        haze,
        depth: 0.02,
        seed: seed + 15 + i * 8,
        ground,
        dapple: air,
      },
    ]),
    ...front,
    [vignette, { color: dark[0], alpha: dark[1] }],
    [motes, { color: air, count: 90, seed: 8 }],
    [
      bubbleStreams,
      {
        streams: [
          [232, 560, 420, 20],
          [1040, 600, 460, 22],
          [450, 690, 200, 8],
        ],
        seed: seed + 1,
      },
    ],
  ];
}

/**
 * Makes the `floor` of a scene as two layers, the bed first so that the pebbles lie on it. `low`
 * and `high` go to the bed as its pair of `colors`, in that order. The heights, the count and the
 * seed are fixed, so scenes differ here in colour alone; scenes 6 and 20 also bring their own
 * `stones`. This helper has to stay above `SCENES`: the scenes call it while the module loads, and
 * a const cannot be read before its line has run.
 */
const sand = (low, high, haze, ripple, stones = ['#E8C9A0', '#8FC7D8', '#F2A7B5', '#C9B2F0']) => [
  [seaBed, { y: 606, colors: [low, high], haze, ripple, light: '#FFFFE0', alpha: 0.5 }],
  [pebbles, { y: 630, spread: 90, colors: stones, count: 60, seed: 4 }],
];
/**
 * The other kind of `floor`, a single layer. The outer brackets matter: `lagoon` spreads the
 * result, and without them the painter and its options would land in the list as two broken
 * entries. The vanishing point is fixed at x 640, the middle of the 1280 wide picture. The first
 * five arguments are all colour strings, so their order is the one guard against a mix-up. `alpha`
 * is 0.3 unless given, as with 0.36 in scene 3 and 0.26 in scene 10.
 */
const stone = (near, far, joint, haze, light, alpha = 0.3) => [
  [pavement, { vanish: [640, 520], near, far, joint, haze, light, alpha }],
];

/**
 * Used close by in scene 4, far off in scene 19 and on both sides in scene 7. In scene 7 the same
 * list is therefore seen at `depth` 0.42 and at 0.02, and the haze '#A8606A' is what tells the
 * banks apart. 'branch' is listed twice, in orange and in yellow; 'grass' brings the one green
 * among warm colours.
 */
const GOLD_PLANTS = [
  ['branch', '#FF8A3D'],
  ['branch', '#FFC93C'],
  ['star', '#E8A02E'],
  ['leaf', '#FF6A4D'],
  ['fan', '#FF5C7A'],
  ['table', '#FFB04A'],
  ['grass', '#7FC83A'],
  ['bubble', '#FF8A5C'],
  ['tube', '#FFD45C'],
];
/**
 * The near banks of scenes 5 and 22 and the far banks of scene 15 grow from this list. It does not
 * bring the tall weeds: those come from the `kelp` painter, which scenes 15 and 22 add in `middle`
 * with a colour of its own, and which scene 5 goes without. To change the weeds, edit the scene;
 * to change what grows at their feet, edit this list. 'grass' stands in it twice, in two greens.
 */
const KELP_PLANTS = [
  ['grass', '#2FA86A'],
  ['leaf', '#2F9A8A'],
  ['star', '#5AB84A'],
  ['anemone', '#C04CE0'],
  ['bubble', '#8A5CF0'],
  ['grass', '#5AC27A'],
  ['tube', '#C77BFF'],
  ['fan', '#E070C8'],
];
/**
 * Scene 6 uses it on all its banks, and scene 23 just on the far ones, under the much darker haze
 * '#3A52AC'. The colours are pale already, so making them paler for the ice also changes how the
 * storm scene reads at a distance. Each kind appears once, and 'anemone', 'brain' and 'table' are
 * left out.
 */
const ICE_PLANTS = [
  ['branch', '#9FE4FF'],
  ['fan', '#BFD8FF'],
  ['star', '#7FC8F0'],
  ['leaf', '#8AB8FF'],
  ['grass', '#7FE0D8'],
  ['tube', '#D8F0FF'],
  ['bubble', '#A8B8FF'],
];
/**
 * Grows on all banks of scene 3 and on the near banks of scene 10. Two of its colours, '#2FE8F0'
 * and '#FF4FD8', are written out again for the towers of scene 3, and the first of them also
 * colours the joints of that scene's pavement. They are separate literals, so a new shade has to
 * be set in each place if plants, towers and floor are to stay in tune.
 */
const NEON_PLANTS = [
  ['branch', '#2FE8F0'],
  ['anemone', '#FF4FD8'],
  ['fan', '#8A5CFF'],
  ['grass', '#2FF0B8'],
  ['bubble', '#5A7BFF'],
  ['leaf', '#C04CFF'],
  ['star', '#2FB8FF'],
  ['tube', '#FF6AD0'],
];

/**
 * A function in spite of its capitals: it returns two layers, a cluster on the left from x -40 to
 * 300 and one on the right from 980 to 1320, with the middle left open. Scenes 6 and 20 pass the
 * result straight in as `middle`, so the far banks are painted over the feet of the crystals. The
 * right side takes `seed + 3`, or both clusters would draw the same numbers: scene 6 gives 4 and
 * gets 4 and 7. With three rows, the `depth` of 0.24 becomes 0.44, 0.34 and 0.24 from back to
 * front.
 */
const CRYSTAL_BANKS = (colors, haze, light, seed) => [
  [
    crystals,
    {
      ridge: [
        [-40, 470],
        [140, 540],
        [300, 640],
      ],
      size: 74,
      rows: 3,
      colors,
      haze,
      depth: 0.24,
      seed,
      light,
    },
  ],
  [
    crystals,
    {
      ridge: [
        [980, 640],
        [1140, 540],
        [1320, 460],
      ],
      size: 74,
      rows: 3,
      colors,
      haze,
      depth: 0.24,
      seed: seed + 3,
      light,
    },
  ],
];

/** Numbered as rooms name them. */
export const SCENES = {
  // A sunny reef.
  1: PONDS.reef,
  // The palace of the dragon king in blue depths.
  2: lagoon({
    depths: ['#5AC8EE', '#2A9CDA', '#1470BC', '#0C4C98', '#08306E'],
    haze: '#1668AC',
    ridge: ['#125A9C', '#2F94C8'],
    banks: 'open',
    far: FAR_REEF_PLANTS,
    near: REEF_PLANTS,
    ground: '#3A5CC8',
    seed: 3,
    middle: [
      [
        palaces,
        {
          at: [
            [640, 560, 1.5],
            [420, 590, 0.94],
            [866, 590, 0.94],
          ],
          look: 'far',
        },
      ],
    ],
    floor: stone('#4C8CC8', '#2F6CAC', '#0E2F6E', '#1668AC', '#C8F4FF'),
    front: [
      [
        lanterns,
        {
          at: [
            [352, 664, 84],
            [928, 664, 84],
          ],
          color: '#7FA8E8',
          light: '#FFC85C',
          haze: '#1668AC',
        },
      ],
    ],
  }),
  // A city of light below the sea.
  3: lagoon({
    depths: ['#5A4CE0', '#3A34B8', '#232A92', '#161C6C', '#0C0E44'],
    sun: ['#9F8CFF', 0.5, 640],
    haze: '#20267C',
    ridge: ['#1C2270', '#4A4CC0'],
    surfaceLight: '#B0A8FF',
    rays: ['#8FB4FF', 0.2],
    banks: 'open',
    far: NEON_PLANTS,
    near: NEON_PLANTS,
    ground: '#2E2A92',
    seed: 6,
    middle: [[towers, { base: 610, colors: ['#2FE8F0', '#FF4FD8', '#8A7CFF'], haze: '#20267C', seed: 5 }]],
    floor: stone('#3A3AA8', '#26287C', '#2FE8F0', '#20267C', '#7FF0FF', 0.36),
    dark: ['#06062E', 0.5],
    air: '#A8F4FF',
  }),
  // Fire under the water.
  4: lagoon({
    depths: ['#FF9A5C', '#E0583A', '#A82E44', '#6E1C4C', '#3A0E3A'],
    sun: ['#FFE08A', 0.55, 640],
    haze: '#7A2348',
    ridge: ['#6A1C44', '#C84A4A'],
    surfaceLight: '#FFE6B0',
    rays: ['#FFD08A', 0.26],
    banks: 'valley',
    far: DEEP_PLANTS,
    near: GOLD_PLANTS,
    ground: '#7A2A58',
    seed: 4,
    middle: [
      [
        volcano,
        {
          x: 640,
          y: 612,
          width: 860,
          height: 230,
          color: '#5A1A40',
          crest: '#A83A4C',
          fire: '#FFB02E',
          halo: '#FF5A2A',
        },
      ],
    ],
    floor: [[lavaBed, { y: 606, crust: '#2C0A20', haze: '#7A2348', fire: '#FF4A10' }]],
    front: [[embers, { color: '#FFB02E', count: 46, seed: 3 }]],
    dark: ['#2A0420', 0.45],
    air: '#FFE6B0',
  }),
  // The graveyard of ships.
  5: lagoon({
    depths: ['#6FD8D0', '#36ACB8', '#1C7E9C', '#11587E', '#0A3458'],
    haze: '#1A6C90',
    ridge: ['#175E80', '#3C9CB0'],
    banks: 'right',
    far: FAR_REEF_PLANTS,
    near: KELP_PLANTS,
    ground: '#2F6C8C',
    seed: 8,
    middle: [
      [
        wrecks,
        {
          at: [
            [430, 520, 1.9],
            [250, 590, 1.1, -1],
          ],
          look: 'teal',
        },
      ],
    ],
    floor: sand('#5CA8B0', '#D8D0A0', '#166488', '#2C7088'),
  }),
  // Ice that never melts.
  6: lagoon({
    depths: ['#D8F8FF', '#96DCF8', '#54ACE8', '#2F78C8', '#1C4C98'],
    haze: '#4A94D8',
    ridge: ['#4A94D4', '#A8DCF8'],
    surfaceLight: '#FFFFFF',
    rays: ['#FFFFFF', 0.26],
    banks: 'open',
    far: ICE_PLANTS,
    near: ICE_PLANTS,
    ground: '#6AA4E0',
    seed: 12,
    middle: CRYSTAL_BANKS(['#8FE0FF', '#B8CCFF', '#D8F6FF'], '#4A94D8', '#E0FAFF', 4),
    floor: sand('#8CC8EC', '#E8F6FF', '#3F88D0', '#6AA8D8', ['#FFFFFF', '#BFE8FF', '#9FC4F8']),
    dark: ['#12307E', 0.3],
    air: '#FFFFFF',
  }),
  // The great sage's garden: golden water between pillars.
  7: lagoon({
    depths: ['#FFE49A', '#F4B45C', '#C8785C', '#8A4A70', '#4C2A66'],
    sun: ['#FFF6C8', 0.55, 640],
    haze: '#A8606A',
    ridge: ['#9A5468', '#E89A6C'],
    surfaceLight: '#FFF8D8',
    rays: ['#FFF0B0', 0.28],
    banks: 'valley',
    far: GOLD_PLANTS,
    near: GOLD_PLANTS,
    ground: '#A05A6C',
    seed: 21,
    middle: [[moonGate, { x: 640, y: 446, r: 74, color: '#E8B48C', haze: '#A8606A', depth: 0.3, light: '#FFF0A0' }]],
    floor: stone('#D8A07A', '#A86A6C', '#5A2A50', '#A8606A', '#FFF0C0'),
    dark: ['#3A0E44', 0.36],
    air: '#FFF6D0',
  }),
  // The inner court of the palace.
  8: lagoon({
    depths: ['#8FE8D8', '#3CB8C0', '#1A86A8', '#125C90', '#0A3870'],
    haze: '#17749C',
    ridge: ['#146690', '#3CA8B8'],
    banks: 'open',
    far: FAR_REEF_PLANTS,
    near: REEF_PLANTS,
    ground: '#2F78B0',
    seed: 17,
    middle: [
      [palaces, { at: [[640, 548, 1.1]], look: 'far' }],
      [
        avenue,
        {
          vanish: [640, 520],
          half: 585,
          rise: 400,
          drop: 150,
          r: 46,
          color: '#8FD0D8',
          haze: '#17749C',
          pairs: [
            [3.4, 'whole', 'whole'],
            [2.3, 'whole', 'whole'],
            [1.5, 'whole', 'whole'],
            [1, 'whole', 'broken'],
          ],
        },
      ],
    ],
    floor: stone('#5CB0C0', '#3A88A8', '#0E3F6E', '#17749C', '#E8FFF0'),
  }),
  // A river of stars.
  10: lagoon({
    depths: ['#3A2C9C', '#2A2480', '#1C1C68', '#12144E', '#0A0A34'],
    sun: ['#C88AFF', 0.4, 900],
    haze: '#1C1E64',
    ridge: ['#1E1C66', '#5A48C0'],
    surfaceLight: '#C8B8FF',
    rays: ['#A89CFF', 0.16],
    banks: 'valley',
    far: DUSK_PLANTS,
    near: NEON_PLANTS,
    ground: '#3A2C9C',
    seed: 27,
    back: [
      [
        nebula,
        {
          clouds: [
            [300, 200, 420, '#8A3CE0', 0.5],
            [860, 150, 460, '#2F6CF0', 0.5],
            [640, 330, 380, '#E04CB8', 0.34],
            [1100, 360, 300, '#2FC8E0', 0.3],
          ],
          stars: 130,
          seed: 4,
        },
      ],
    ],
    floor: stone('#3C38A8', '#28287C', '#B08CFF', '#1C1E64', '#D8C8FF', 0.26),
    dark: ['#04042A', 0.42],
    air: '#DDE4FF',
  }),
  // The shallow lagoon where everyone begins.
  12: lagoon({
    depths: ['#C8FFF0', '#7FECE4', '#3CC4DC', '#2298C8', '#1470A4'],
    sun: ['#FFFFE0', 0.7, 420],
    haze: '#2CA4CC',
    ridge: ['#2CA0CC', '#7FDCE4'],
    surfaceLight: '#FFFFFF',
    rays: ['#F4FFE8', 0.3],
    banks: 'open',
    far: FAR_REEF_PLANTS,
    near: REEF_PLANTS,
    ground: '#3CA8C8',
    seed: 33,
    floor: sand('#8CDCD4', '#FFEEB8', '#24A0C8', '#5CB8B8'),
    front: [
      [
        planted,
        {
          items: [
            ['starfish', 420, 690, 44, '#FF6F91'],
            ['clam', 860, 690, 92, '#FFB08A'],
            ['starfish', 700, 706, 34, '#FF8A3D'],
          ],
          haze: '#2CA4CC',
          seed: 5,
        },
      ],
    ],
    dark: ['#0E4C8A', 0.22],
  }),
  // Where gods are fought.
  14: lagoon({
    depths: ['#8A5CE0', '#5A34B0', '#3A1F84', '#26125E', '#14083A'],
    sun: ['#FFB0E0', 0.4, 640],
    haze: '#34207A',
    ridge: ['#2E1A70', '#6A44C0'],
    surfaceLight: '#F0D0FF',
    rays: ['#E8B8FF', 0.22],
    banks: 'open',
    far: DUSK_PLANTS,
    near: DEEP_PLANTS,
    ground: '#3A2288',
    seed: 41,
    middle: [
      [
        avenue,
        {
          vanish: [640, 520],
          half: 600,
          rise: 430,
          drop: 150,
          r: 50,
          color: '#9A74E8',
          haze: '#34207A',
          pairs: [
            [3.2, 'whole', 'whole'],
            [2, 'whole', 'whole'],
            [1.3, 'broken', 'whole'],
            [0.95, 'whole', 'whole'],
          ],
        },
      ],
      [moonGate, { x: 640, y: 436, r: 92, color: '#B08CF0', haze: '#34207A', depth: 0.35, light: '#FF8AD0' }],
    ],
    floor: stone('#5A3CB8', '#3C2890', '#140A40', '#34207A', '#FFB8F0'),
    front: [[embers, { color: '#FF7AC8', count: 40, seed: 6 }]],
    dark: ['#0E0430', 0.5],
    air: '#FFD8F4',
  }),
  // Old waters, green and gold.
  15: lagoon({
    depths: ['#B8F4C0', '#5CCCA8', '#2A9C98', '#1A7084', '#0E4A68'],
    haze: '#1F8488',
    ridge: ['#1C7880', '#5CC0A0'],
    banks: 'left',
    far: KELP_PLANTS,
    near: REEF_PLANTS,
    ground: '#2F8C8C',
    seed: 45,
    middle: [
      [
        kelp,
        {
          at: [
            [980, 660, 430],
            [1060, 660, 520],
            [1150, 650, 470],
            [1230, 640, 560],
          ],
          color: '#3AA86A',
          haze: '#1F8488',
          depth: 0.34,
          seed: 4,
        },
      ],
    ],
    floor: sand('#7CC0A0', '#F0E4A8', '#1C7C84', '#3C8C80'),
  }),
  16: lagoon({
    depths: ['#FFD0C0', '#F092B0', '#B85CB8', '#7038A0', '#3C1E74'],
    sun: ['#FFF0C8', 0.55, 860],
    haze: '#8A48A8',
    ridge: ['#7C40A0', '#D880B8'],
    surfaceLight: '#FFF4E4',
    rays: ['#FFE0D0', 0.26],
    banks: 'right',
    far: DUSK_PLANTS,
    near: REEF_PLANTS,
    ground: '#8A48A8',
    seed: 49,
    floor: sand('#C088C0', '#FFD8C0', '#7E429E', '#9A5AA8'),
    dark: ['#280E5C', 0.36],
    air: '#FFF0F0',
  }),
  // The lair of the fire bird.
  19: lagoon({
    depths: ['#FFC85C', '#F4803A', '#C83C34', '#861E40', '#46103C'],
    sun: ['#FFF6C0', 0.6, 420],
    haze: '#982A42',
    ridge: ['#8A2440', '#E8603C'],
    surfaceLight: '#FFF4C0',
    rays: ['#FFE8A0', 0.28],
    banks: 'left',
    far: GOLD_PLANTS,
    near: DEEP_PLANTS,
    ground: '#962C50',
    seed: 53,
    middle: [
      [
        vents,
        {
          at: [
            [880, 630, 150],
            [1010, 640, 190],
          ],
          color: '#7A2C60',
          fire: '#FFC83C',
          smoke: '#C84A3C',
          haze: '#982A42',
          depth: 0.15,
        },
      ],
    ],
    floor: [[lavaBed, { y: 606, crust: '#360C22', haze: '#982A42', fire: '#FF6A10' }]],
    front: [[embers, { color: '#FFC83C', count: 56, seed: 9 }]],
    dark: ['#36041E', 0.42],
    air: '#FFF0B0',
  }),
  // Amethyst caves.
  20: lagoon({
    depths: ['#C8A8FF', '#9070E8', '#6048C4', '#40309A', '#241C6A'],
    haze: '#5A46B8',
    ridge: ['#5440B0', '#9C7CE8'],
    surfaceLight: '#F4E8FF',
    rays: ['#E8D8FF', 0.24],
    banks: 'open',
    far: DUSK_PLANTS,
    near: DUSK_PLANTS,
    ground: '#5A44B4',
    seed: 57,
    middle: CRYSTAL_BANKS(['#C08CFF', '#FF8AE0', '#8A9CFF'], '#5A46B8', '#F0C8FF', 9),
    floor: sand('#9080D0', '#E8D8F8', '#4E3CAC', '#7A64C0', ['#D8B8FF', '#FFB8EC', '#B8C8FF']),
    dark: ['#160A50', 0.42],
    air: '#F8ECFF',
  }),
  // The bay of the octopus, thick with weeds.
  22: lagoon({
    depths: ['#9FF0E8', '#4CC8D4', '#2A94C4', '#2A62A8', '#24387C'],
    haze: '#2F7CB4',
    ridge: ['#2C70AC', '#58B0D0'],
    banks: 'valley',
    far: FAR_REEF_PLANTS,
    near: KELP_PLANTS,
    ground: '#4A58B8',
    seed: 61,
    middle: [
      [
        kelp,
        {
          at: [
            [130, 620, 420],
            [210, 630, 520],
            [300, 640, 380],
            [980, 640, 400],
            [1070, 630, 540],
            [1160, 620, 440],
          ],
          color: '#2FA884',
          haze: '#2F7CB4',
          depth: 0.36,
          seed: 6,
        },
      ],
    ],
    floor: sand('#78B8C8', '#E8DCB0', '#2A74B0', '#4C8CA8'),
    front: [
      [
        planted,
        {
          items: [
            ['clam', 360, 692, 96, '#C77BFF'],
            ['anemone', 900, 706, 100, '#E24FB0'],
          ],
          haze: '#2F7CB4',
          seed: 8,
        },
      ],
    ],
  }),
  // Storm light over broken columns.
  23: lagoon({
    depths: ['#A8C8FF', '#6A90E8', '#4260C0', '#2C3E94', '#182260'],
    sun: ['#E8F0FF', 0.5, 900],
    haze: '#3A52AC',
    ridge: ['#344CA4', '#7C98E0'],
    surfaceLight: '#FFFFFF',
    banks: 'left',
    far: ICE_PLANTS,
    near: DUSK_PLANTS,
    ground: '#4458B4',
    seed: 65,
    middle: [
      [
        avenue,
        {
          vanish: [700, 520],
          half: 560,
          rise: 400,
          drop: 150,
          r: 44,
          color: '#A8BCF0',
          haze: '#3A52AC',
          pairs: [
            [2.8, 'broken', 'whole'],
            [1.8, 'whole', 'broken'],
            [1.2, 'broken', 'whole'],
          ],
        },
      ],
    ],
    floor: stone('#6C84D0', '#465CB0', '#141E5C', '#3A52AC', '#F0F8FF'),
    dark: ['#0A1048', 0.42],
  }),
  // The burning deep of the dragons.
  24: PONDS.vents,
  // An old temple at dusk.
  25: PONDS.temple,
};

/**
 * Paints one whole scene onto `ctx`, far layers first. `id` must be a key of `SCENES`; the numbers
 * have gaps, and an id such as 9 gives undefined and throws at the loop before anything is drawn.
 * `phase` is a share of one full turn: `godRays` multiplies it by TAU inside a sine, so its shafts
 * look the same at 0 and at 1, and a loop of frames can run from one to the other without a jump.
 */
export const drawScene = (ctx, id, phase = 0) => {
  // The lists and their options were built once, when the module loaded, and every call reads the
  // same objects. A painter must treat its options as read-only, since a changed value would carry
  // over into the next frame. Ponds taken from `PONDS` and those made by `lagoon` have the same
  // shape, so no case is needed here.
  for (const [paint, options] of SCENES[id]) {
    // Painters are free to leave the context changed: `kelp` sets a round `lineCap` and `towers`
    // its last `fillStyle`, and neither puts them back. Saving around each layer keeps such
    // settings, and any transform, clip or blend mode, from leaking into the next one, so layers
    // can be reordered without a hidden tie between them.
    ctx.save();
    // Each painter gets the same three arguments. Those that stand still, such as `palaces`,
    // `crystals` and `nebula`, declare two and ignore the phase, so a new painter needs the third
    // one just when it moves. What has to stay still between frames must come from a fixed seed,
    // as `dice(seed)` does for the scenery, or it would jump with every call.
    paint(ctx, options, phase);
    ctx.restore();
  }
};
