/*
 * Pictures of ponds kept as plain data: each entry of `PONDS` is a list of pairs, a painter and
 * the options it will be called with, and nothing is drawn while the lists are built. `drawScene`
 * in scenes.mjs walks such a list from first to last, so a later layer covers an earlier one, and
 * moving an entry changes what hides what. The plant lists and the shafts are also read by the
 * scenes there, so a change to them reaches far beyond these three ponds. Positions are picture
 * units over a width of 1280, with y growing downwards.
 */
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
import { avenue, lanterns, moonGate, pavement } from './temple.mjs';
import { basalt, embers, lavaBed, vents, volcano } from './vents.mjs';

// The colour that distance takes on in each pond, and what grows there.
const REEF = '#1A8AC6';

/**
 * The haze of `PONDS.temple`. The gate, the pavement, the avenue, the single plants, the lanterns
 * and both gardens take it, so one edit here shifts them together. Where a layer also gives a
 * `depth`, the number falls as the list comes nearer: 0.6 for the gate, 0.25 for the single
 * plants, 0.05 for the banks in front. Water, hills and vignette carry colours of their own and
 * have to be retuned by hand when this one moves. Scenes made by `lagoon` name their own haze and
 * do not follow this constant.
 */
const DUSK = '#5348B8';

/**
 * The haze of `PONDS.vents`, given to the four basalt banks, the vents and both gardens. The far
 * basalt pair has `depth` 0.4 and the near pair 0.03, while the gardens in front stand at 0. The
 * lava bed does not use it: its haze is '#251F74', the same value as the water's stop at 0.68, so
 * those two have to be changed together if the floor is to keep matching the water behind it.
 */
const DEEP = '#12386E';

/**
 * Each entry is a kind and its colour. Kinds may repeat: 'branch' and 'leaf' both stand here twice
 * in different colours, which is why this is a list of pairs and not an object keyed by kind,
 * where the second would replace the first and twelve entries would shrink to ten. The near banks
 * of the reef use it with `depth` 0, and so do the near banks of scenes 2, 8, 12, 15 and 16, under
 * hazes from blue to violet. A new colour therefore has to hold up in all of those waters, not
 * just in the reef.
 */
export const REEF_PLANTS = [
  ['branch', '#FF6F91'],
  ['branch', '#FF8A3D'],
  ['brain', '#7C5CFF'],
  ['star', '#35C27B'],
  ['tube', '#FFC93C'],
  ['anemone', '#E24FB0'],
  ['leaf', '#2FB8E6'],
  ['leaf', '#FF8A3D'],
  ['table', '#FF6F91'],
  ['bubble', '#A07BFF'],
  ['fan', '#FF5C7A'],
  ['grass', '#35C27B'],
];

// Warm colours turn grey when they sink into blue, so the far banks have cool ones of their own.
export const FAR_REEF_PLANTS = [
  ['branch', '#E88BD0'],
  ['branch', '#6FA8FF'],
  ['brain', '#5B7BE8'],
  ['star', '#3FD0C0'],
  ['tube', '#8FD8F0'],
  ['leaf', '#3FB8E8'],
  ['leaf', '#8A7BF0'],
  ['table', '#C88BF0'],
  ['bubble', '#7C8CFF'],
  ['fan', '#D48BE8'],
  ['grass', '#3FD0A8'],
];

/**
 * The temple's near banks draw from this list, but scenes 10, 14, 16 and 20 also set it on their
 * far banks, where `depth` is 0.42 instead of 0.05, so its colours have to work both close by and
 * deep in haze. The single plants of the temple repeat these colours as literals: the 'branch'
 * there is '#FF6FB5' as it is here, and one 'fan' wears the '#E070C8' that 'table' has in this
 * list. Recolouring an entry here leaves those plants as they were, so change both places to keep
 * the banks and the court in one palette.
 */
export const DUSK_PLANTS = [
  ['branch', '#FF6FB5'],
  ['brain', '#7C5CFF'],
  ['star', '#2FB8C6'],
  ['tube', '#C77BFF'],
  ['anemone', '#3FD0D8'],
  ['leaf', '#5A6BFF'],
  ['table', '#E070C8'],
  ['bubble', '#35C2B8'],
  ['fan', '#B060F0'],
  ['grass', '#2FB8A8'],
  ['grass', '#3F8FD8'],
];

/**
 * Each kind appears once here, and there is no 'table', unlike the reef and dusk lists. Warm and
 * cool colours are mixed, and the list serves both sides of the water: the near banks of the vents
 * and of scenes 14 and 19, and the far banks of scene 4. In scene 4 the haze is the dark red
 * '#7A2348' and not a blue, so the warm entries sink into a colour of their own family there. Try
 * a changed colour against that red as well as against `DEEP`, since the same pair is used with
 * both.
 */
export const DEEP_PLANTS = [
  ['tube', '#FF6A4D'],
  ['anemone', '#2FD8D0'],
  ['branch', '#FF4F6F'],
  ['bubble', '#FF8A3D'],
  ['star', '#5A6BFF'],
  ['brain', '#6A4FE0'],
  ['fan', '#FF5C8A'],
  ['leaf', '#2F8FE0'],
  ['grass', '#2FB8B0'],
];

// The same seven shafts fall into every pond: [angle, width, strength].
export const SHAFTS = [
  [0.8, 0.06, 0.8],
  [0.95, 0.12, 1],
  [1.12, 0.06, 0.7],
  [1.24, 0.13, 1],
  [1.42, 0.06, 0.7],
  [1.55, 0.11, 1],
  [1.72, 0.06, 0.7],
];

/** A pond is a list of layers from far to near, each a painter with its numbers. */
export const PONDS = {
  reef: [
    [
      water,
      {
        depths: [
          [0, '#6FE3EA'],
          [0.1, '#35C3DC'],
          [0.32, '#1592CB'],
          [0.62, '#0C66B0'],
          [1, '#0A3F82'],
        ],
        sun: { x: 330, y: -120, reach: 900, color: '#D8FFF0', alpha: 0.6 },
      },
    ],
    [surface, { color: '#E8FFF6', alpha: 0.5, depth: 100 }],
    [
      hills,
      {
        ridge: [
          [0, 300],
          [200, 400],
          [460, 505],
          [760, 520],
          [980, 410],
          [1280, 270],
        ],
        rough: 22,
        color: '#1579B8',
        crest: '#3FB6DA',
        seed: 2,
        melt: 330,
      },
    ],
    [
      hills,
      {
        ridge: [
          [0, 380],
          [240, 500],
          [560, 560],
          [820, 552],
          [1060, 470],
          [1280, 360],
        ],
        rough: 20,
        color: '#0F67A8',
        crest: '#2C9CCB',
        seed: 7,
        melt: 330,
      },
    ],
    [
      garden,
      {
        ridge: [
          [-40, 330],
          [120, 390],
          [270, 520],
          [420, 600],
          [560, 640],
        ],
        size: 80,
        rows: 6,
        spacing: 0.72,
        plants: FAR_REEF_PLANTS,
        haze: REEF,
        depth: 0.42,
        seed: 5,
        ground: '#2A6FC8',
      },
    ],
    [
      garden,
      {
        ridge: [
          [760, 640],
          [900, 590],
          [1040, 480],
          [1180, 350],
          [1320, 300],
        ],
        size: 80,
        rows: 7,
        spacing: 0.72,
        plants: FAR_REEF_PLANTS,
        haze: REEF,
        depth: 0.42,
        seed: 9,
        ground: '#2A6FC8',
      },
    ],
    [godRays, { x: 250, y: -420, from: 380, to: 1180, color: '#C9FFF2', alpha: 0.3, rays: SHAFTS }],
    [mist, { y: 480, height: 260, color: '#1A8AC6', alpha: 0.35 }],
    [
      seaBed,
      { y: 606, colors: ['#63BFC8', '#F0DFA6'], haze: '#1272B4', ripple: '#2C7FA8', light: '#FFFFE0', alpha: 0.5 },
    ],
    [pebbles, { y: 630, spread: 90, colors: ['#E8C9A0', '#8FC7D8', '#F2A7B5', '#C9B2F0'], count: 60, seed: 4 }],
    [
      garden,
      {
        ridge: [
          [-60, 470],
          [90, 520],
          [220, 620],
          [330, 700],
          [420, 750],
        ],
        size: 130,
        rows: 4,
        plants: REEF_PLANTS,
        haze: REEF,
        depth: 0,
        seed: 15,
        ground: '#7A5FD8',
        dapple: '#FFF6C8',
      },
    ],
    [
      garden,
      {
        ridge: [
          [880, 750],
          [980, 700],
          [1090, 610],
          [1190, 500],
          [1340, 430],
        ],
        size: 130,
        rows: 5,
        plants: REEF_PLANTS,
        haze: REEF,
        depth: 0,
        seed: 23,
        ground: '#7A5FD8',
        dapple: '#FFF6C8',
      },
    ],
    [
      planted,
      {
        items: [
          ['starfish', 470, 680, 46, '#FF8A3D'],
          ['starfish', 760, 708, 38, '#FF6F91'],
          ['grass', 392, 712, 84, '#35C27B'],
          ['clam', 330, 686, 104, '#FFB08A'],
          ['grass', 905, 716, 70, '#35C27B'],
          ['leaf', 30, 748, 120, '#FF8A3D'],
          ['bubble', 178, 742, 96, '#A07BFF'],
        ],
        haze: REEF,
        seed: 3,
      },
    ],
    [vignette, { color: '#071B5F', alpha: 0.3 }],
    [motes, { color: '#E8FFF6', count: 90, seed: 8 }],
    [
      bubbleStreams,
      {
        streams: [
          [232, 560, 420, 26],
          [1040, 600, 460, 26],
          [430, 690, 200, 9],
        ],
        seed: 3,
      },
    ],
  ],
  temple: [
    [
      water,
      {
        depths: [
          [0, '#D8A8EC'],
          [0.12, '#9A7CE6'],
          [0.36, '#5A4CC6'],
          [0.66, '#3A3AA6'],
          [1, '#1E2270'],
        ],
        sun: { x: 300, y: -160, reach: 860, color: '#FFC8B0', alpha: 0.5 },
      },
    ],
    [surface, { color: '#FFE4EC', alpha: 0.42, depth: 90 }],
    [
      hills,
      {
        ridge: [
          [0, 330],
          [300, 430],
          [640, 500],
          [980, 430],
          [1280, 320],
        ],
        rough: 18,
        color: '#4A44B4',
        crest: '#7A68D8',
        seed: 3,
        melt: 330,
      },
    ],
    [moonGate, { x: 640, y: 452, r: 66, color: '#9A8AE8', haze: DUSK, depth: 0.6, light: '#8FE8F0' }],
    [
      pavement,
      {
        vanish: [640, 520],
        near: '#6F66D4',
        far: '#4A48B0',
        joint: '#1E1A66',
        haze: DUSK,
        light: '#D8D0FF',
        alpha: 0.3,
      },
    ],
    [
      avenue,
      {
        vanish: [640, 520],
        half: 585,
        rise: 400,
        drop: 150,
        r: 46,
        color: '#AE9CF4',
        haze: DUSK,
        pairs: [
          [4.1, 'whole', 'whole'],
          [3, 'whole', 'whole'],
          [2.15, 'whole', 'whole'],
          [1.5, 'whole', 'broken'],
          [1, 'broken', 'whole'],
        ],
      },
    ],
    [godRays, { x: 230, y: -420, from: 380, to: 1180, color: '#FFD8D0', alpha: 0.24, rays: SHAFTS }],
    [
      planted,
      {
        items: [
          ['grass', 205, 640, 90, '#2FB8A8'],
          ['fan', 310, 622, 70, '#E070C8'],
          ['bubble', 296, 640, 50, '#35C2B8'],
          ['branch', 1062, 640, 84, '#FF6FB5'],
          ['star', 990, 640, 52, '#2FB8C6'],
          ['grass', 1110, 636, 96, '#3F8FD8'],
          ['brain', 440, 604, 34, '#7C5CFF'],
          ['fan', 862, 604, 44, '#B060F0'],
        ],
        haze: DUSK,
        depth: 0.25,
        seed: 3,
      },
    ],
    [
      lanterns,
      {
        at: [
          [330, 668, 92],
          [950, 668, 92],
        ],
        color: '#9A8AE8',
        light: '#FFB35C',
        haze: DUSK,
      },
    ],
    [
      garden,
      {
        ridge: [
          [-60, 560],
          [60, 600],
          [170, 660],
          [280, 720],
          [360, 760],
        ],
        size: 110,
        rows: 4,
        plants: DUSK_PLANTS,
        haze: DUSK,
        depth: 0.05,
        seed: 31,
        ground: '#4A3FB8',
      },
    ],
    [
      garden,
      {
        ridge: [
          [960, 760],
          [1040, 710],
          [1130, 660],
          [1220, 610],
          [1340, 560],
        ],
        size: 110,
        rows: 4,
        plants: DUSK_PLANTS,
        haze: DUSK,
        depth: 0.05,
        seed: 12,
        ground: '#4A3FB8',
      },
    ],
    [vignette, { color: '#140A50', alpha: 0.55 }],
    [motes, { color: '#FFE4EC', count: 100, seed: 8 }],
    [
      bubbleStreams,
      {
        streams: [
          [190, 600, 400, 20],
          [1060, 620, 460, 22],
        ],
        seed: 6,
      },
    ],
  ],
  vents: [
    [
      water,
      {
        depths: [
          [0, '#2FA0BC'],
          [0.12, '#1A6CA4'],
          [0.38, '#12408A'],
          [0.68, '#251F74'],
          [1, '#4A1660'],
        ],
        sun: { x: 300, y: -160, reach: 820, color: '#8FF0E8', alpha: 0.42 },
      },
    ],
    [surface, { color: '#BDF6F0', alpha: 0.34, depth: 84 }],
    [
      volcano,
      { x: 770, y: 612, width: 800, height: 250, color: '#1E2C7C', crest: '#3A58B0', fire: '#FF5A2A', halo: '#8A2AB8' },
    ],
    [
      hills,
      {
        ridge: [
          [0, 330],
          [260, 470],
          [640, 570],
          [980, 500],
          [1280, 350],
        ],
        rough: 16,
        color: '#1C2A74',
        crest: '#2C50A0',
        seed: 3,
        melt: 300,
      },
    ],
    [
      basalt,
      {
        ridge: [
          [-30, 280],
          [110, 350],
          [230, 470],
          [360, 570],
          [470, 620],
        ],
        r: 20,
        rows: 7,
        color: '#2456C0',
        lit: '#4FD0E8',
        fire: '#FF5A2A',
        haze: DEEP,
        depth: 0.4,
        seed: 4,
      },
    ],
    [
      basalt,
      {
        ridge: [
          [850, 620],
          [960, 560],
          [1080, 450],
          [1190, 320],
          [1310, 250],
        ],
        r: 20,
        rows: 8,
        color: '#2456C0',
        lit: '#4FD0E8',
        fire: '#FF5A2A',
        haze: DEEP,
        depth: 0.4,
        seed: 6,
      },
    ],
    [godRays, { x: 230, y: -420, from: 380, to: 1130, color: '#8FF0E8', alpha: 0.22, rays: SHAFTS }],
    [lavaBed, { y: 606, crust: '#1C0F2C', haze: '#251F74', fire: '#FF4400' }],
    [
      vents,
      {
        at: [
          [300, 640, 150],
          [1010, 640, 180],
          [180, 670, 230],
          [1130, 690, 270],
        ],
        color: '#3F4FC0',
        fire: '#FF6A1E',
        smoke: '#6A2FA8',
        haze: DEEP,
      },
    ],
    [
      basalt,
      {
        ridge: [
          [-30, 450],
          [70, 520],
          [160, 640],
          [260, 740],
        ],
        r: 32,
        rows: 6,
        color: '#2F5FD8',
        lit: '#6FE4F0',
        fire: '#FF5A2A',
        haze: DEEP,
        depth: 0.03,
        seed: 14,
      },
    ],
    [
      basalt,
      {
        ridge: [
          [1040, 740],
          [1130, 650],
          [1220, 520],
          [1320, 420],
        ],
        r: 32,
        rows: 7,
        color: '#2F5FD8',
        lit: '#6FE4F0',
        fire: '#FF5A2A',
        haze: DEEP,
        depth: 0.03,
        seed: 16,
      },
    ],
    [
      garden,
      {
        ridge: [
          [-60, 620],
          [80, 650],
          [200, 700],
          [330, 760],
        ],
        size: 100,
        rows: 3,
        plants: DEEP_PLANTS,
        haze: DEEP,
        depth: 0,
        seed: 41,
        ground: '#3A2F90',
      },
    ],
    [
      garden,
      {
        ridge: [
          [960, 760],
          [1090, 700],
          [1200, 650],
          [1340, 610],
        ],
        size: 100,
        rows: 3,
        plants: DEEP_PLANTS,
        haze: DEEP,
        depth: 0,
        seed: 44,
        ground: '#3A2F90',
      },
    ],
    [vignette, { color: '#0A0838', alpha: 0.45 }],
    [embers, { color: '#FF7A2A', count: 60, seed: 8 }],
    [
      bubbleStreams,
      {
        streams: [
          [420, 650, 360, 14],
          [900, 640, 400, 16],
        ],
        seed: 6,
      },
    ],
  ],
};
