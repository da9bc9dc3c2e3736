// What lies behind the pages of the equipment window: an armoury, a forge, the sky of the divine and the map of talents.
// Pages stand on them, so they stay dark and calm, and soft enough to be shown half as large again as they are drawn.
import { fade, mix } from '../base/colour.mjs';
import { glint, glow, linear, softPolygon } from '../base/light.mjs';
import { dice, polar, TAU } from '../base/numbers.mjs';
import { bubbleStreams, motes, vignette, water } from '../ponds/grounds.mjs';
import { godRays } from '../ponds/light.mjs';
import { nebula } from '../ponds/scenery.mjs';
import { avenue, moonGate } from '../ponds/temple.mjs';
import { embers, lavaBed } from '../ponds/vents.mjs';

const SIZE = [1280, 540];
/** Scenes are 1280 to 720: their middle shows. */
const TOP = 120;

const ground = (...layers) => ({
  size: SIZE,
  draw(ctx) {
    ctx.translate(0, -TOP);
    for (const [paint, options] of layers) {
      ctx.save();
      paint(ctx, options);
      ctx.restore();
    }
  },
});

const sunk = (...colours) => colours.map((colour, i) => [i / (colours.length - 1), colour]);
const fall = (color, alpha) => [
  godRays,
  {
    x: 640,
    y: -60,
    from: 120,
    to: 860,
    color,
    alpha,
    rays: [
      [1.02, 0.1, 0.5],
      [1.3, 0.16, 0.9],
      [1.57, 0.22, 1],
      [1.86, 0.14, 0.8],
      [2.14, 0.1, 0.5],
    ],
  },
];
/** A floor that shines where a showcase stands. */
const floor = (ctx, { y, near, far, light }) => {
  ctx.fillStyle = linear(ctx, 0, y, 0, 720, [
    [0, fade(far, 0)],
    [0.12, far],
    [1, near],
  ]);
  ctx.fillRect(0, y, 1280, 720 - y);
  ctx.translate(640, y + 66);
  ctx.scale(1, 0.2);
  glow(ctx, 0, 0, 520, light, 0.6);
  for (const [r, alpha] of [
    [470, 0.16],
    [330, 0.24],
    [300, 0.12],
  ]) {
    ctx.beginPath();
    ctx.arc(0, 0, r, 0, TAU);
    ctx.strokeStyle = fade(light, alpha);
    ctx.lineWidth = 9;
    ctx.stroke();
  }
};

/** Great teeth of gears and chains in the dark, lit from below. */
const gears = (ctx, { wheels, colour, lit }) => {
  for (const [x, y, r, teeth] of wheels) {
    const outline = (grow) => {
      ctx.beginPath();
      for (let i = 0; i < teeth; i++)
        for (const [at, reach] of [
          [0.08, 0.86],
          [0.2, 1],
          [0.5, 1],
          [0.62, 0.86],
        ]) {
          const [px, py] = polar(((i + at) / teeth) * TAU, r * reach + grow);
          ctx.lineTo(x + px, y + py);
        }
      ctx.closePath();
      ctx.moveTo(x + r * 0.5, y);
      ctx.arc(x, y, r * 0.5 - grow, 0, TAU, true);
    };
    outline(0);
    ctx.fillStyle = linear(ctx, 0, y - r, 0, y + r, [
      [0, fade(colour, 0.75)],
      [1, colour],
    ]);
    ctx.fill('evenodd');
    ctx.strokeStyle = fade(lit, 0.28);
    ctx.lineWidth = 3;
    ctx.stroke();
  }
};

/** The mouth of a cave, all around the picture. */
const cave = (ctx, { colour, lit }) => {
  const roll = dice(7);
  const mouth = Array.from({ length: 34 }, (_, i) => {
    const [x, y] = polar((i / 34) * TAU + 0.1, 1);
    const rough = 0.95 + roll() * 0.12;
    return [
      640 + Math.sign(x) * Math.abs(x) ** 0.7 * 600 * rough,
      400 + Math.sign(y) * Math.abs(y) ** 0.7 * 262 * rough,
    ];
  });
  const hole = softPolygon(mouth);
  ctx.strokeStyle = fade(lit, 0.4);
  ctx.lineWidth = 9;
  ctx.stroke(hole);
  hole.rect(-20, 0, 1320, 720);
  ctx.fillStyle = linear(ctx, 0, 120, 0, 660, colour);
  ctx.fill(hole, 'evenodd');
};

/** Constellations: a gun, a wing and a blade among the stars, far apart from each other. */
const FIGURES = [
  ['110 250, 190 210, 262 236, 330 196, 262 236, 236 320, 150 340, 110 250', '#8CC4FF'],
  ['980 190, 1050 240, 1130 210, 1204 252, 1130 292, 1056 300, 980 190', '#C8A8FF'],
  ['930 560, 1010 520, 1096 548, 1176 496, 1096 548, 1120 610', '#FFC890'],
  ['84 560, 170 520, 240 566, 336 540, 240 566, 206 616', '#8CF0E4'],
];
const constellations = (ctx) => {
  for (const [way, colour] of FIGURES) {
    const points = way.split(',').map((point) => point.trim().split(' ').map(Number));
    ctx.beginPath();
    for (const point of points) ctx.lineTo(...point);
    ctx.strokeStyle = fade(colour, 0.3);
    ctx.lineWidth = 1.6;
    ctx.stroke();
    for (const [i, [x, y]] of points.entries()) {
      glow(ctx, x, y, 16, colour, 0.7);
      glint(ctx, x, y, i % 2 ? 6 : 10, 0.9);
    }
  }
};
/** The wide band of a galaxy, from corner to corner. */
const galaxy = (ctx, { colour }) => {
  const roll = dice(12);
  ctx.translate(640, 390);
  ctx.rotate(-0.26);
  ctx.scale(1, 0.22);
  glow(ctx, 0, 0, 900, colour, 0.5);
  glow(ctx, 0, 0, 480, '#FFFFFF', 0.14);
  ctx.scale(1, 1 / 0.22);
  for (let i = 0; i < 260; i++) {
    const [x, y] = [(roll() - 0.5) * 1500, (roll() + roll() + roll() - 1.5) * 130];
    ctx.fillStyle = `rgba(226,236,255,${0.2 + roll() * 0.5})`;
    ctx.fillRect(x, y, 1 + roll() * 1.4, 1 + roll() * 1.4);
  }
};
/** Layers of cloud, each lit along its upper edge. */
const clouds = (ctx, { rows, lit }) => {
  for (const [y, r, colour, seed] of rows) {
    const roll = dice(seed);
    const puffs = [];
    for (let x = -40; x < 1320; x += r * 0.9) {
      const side = Math.abs(x - 640) / 640;
      puffs.push([x + roll() * r * 0.4, y - side ** 2 * r * 1.5 + roll() * r * 0.4, r * (0.7 + roll() * 0.5)]);
    }
    const body = linear(ctx, 0, y - r * 2.4, 0, y + r * 1.4, [
      [0, mix(colour, lit, 0.5)],
      [0.6, colour],
      [1, mix(colour, '#1A1460', 0.3)],
    ]);
    // A rim of light first, then each puff a little lower and smaller, so that they melt into one body.
    for (const [shrink, ink] of [
      [0, mix(colour, lit, 0.8)],
      [2.5, body],
      [r * 0.3, fade(colour, 0.5)],
    ]) {
      ctx.fillStyle = ink;
      ctx.beginPath();
      for (const [x, top, size] of puffs) {
        ctx.moveTo(x + size, top + shrink);
        ctx.arc(x, top + shrink, size - shrink * 0.3, 0, TAU);
      }
      ctx.rect(0, y + shrink, 1280, 720);
      ctx.fill();
    }
  }
};

export const pictures = {
  // Guns and wings: a hall of pillars under the sea.
  flygun_bg1: ground(
    [
      water,
      {
        depths: sunk('#2A9CDA', '#1670BE', '#0E4A98', '#0A2E70', '#071E52'),
        sun: { x: 640, y: 60, reach: 720, color: '#9CF0FF', alpha: 0.3 },
      },
    ],
    [moonGate, { x: 640, y: 470, r: 150, color: '#5CA8E0', haze: '#1460A8', depth: 0.55, light: '#8CE8FF' }],
    [
      avenue,
      {
        vanish: [640, 500],
        half: 560,
        rise: 420,
        drop: 170,
        r: 44,
        color: '#5C9CDC',
        haze: '#0E4A94',
        pairs: [
          [2.9, 'whole', 'whole'],
          [1.8, 'whole', 'whole'],
          [1.1, 'whole', 'whole'],
        ],
      },
    ],
    [floor, { y: 560, near: '#08245C', far: '#12509C', light: '#7CDCFF' }],
    fall('#BFF4FF', 0.2),
    [
      bubbleStreams,
      {
        streams: [
          [90, 640, 420, 16],
          [1200, 650, 460, 16],
        ],
        seed: 6,
      },
    ],
    [vignette, { color: '#041238', alpha: 0.6 }],
  ),
  // The forge in a mountain of fire.
  flygun_bg11: ground(
    [
      water,
      {
        depths: sunk('#241048', '#3C1650', '#64204C', '#94303C', '#5A1430'),
        sun: { x: 640, y: 640, reach: 640, color: '#FF8A2E', alpha: 0.5 },
      },
    ],
    [
      gears,
      {
        wheels: [
          [96, 250, 170, 14],
          [250, 420, 92, 10],
          [1190, 270, 190, 15],
          [1020, 452, 84, 9],
        ],
        colour: '#34103C',
        lit: '#FF9A4A',
      },
    ],
    [cave, { colour: sunk('#1C0A30', '#2A0C34', '#3C0E30'), lit: '#FF8A3C' }],
    [lavaBed, { y: 590, crust: '#2C0A24', haze: '#7A2444', fire: '#FF5A10' }],
    [embers, { color: '#FFB02E', count: 44, seed: 5 }],
    [vignette, { color: '#1A0426', alpha: 0.66 }],
  ),
  // Above the clouds, where divine weapons come from.
  flygun_bg6: ground(
    [
      water,
      {
        depths: sunk('#1C1A6C', '#3A2C9C', '#6A48C0', '#B070C8', '#F0A8B0'),
        sun: { x: 640, y: 380, reach: 620, color: '#FFE0A0', alpha: 0.44 },
      },
    ],
    [
      nebula,
      {
        clouds: [
          [200, 220, 300, '#4A6CF0', 0.3],
          [1090, 220, 320, '#A04CE0', 0.3],
        ],
        stars: 60,
        seed: 8,
      },
    ],
    fall('#FFF0C0', 0.2),
    [
      clouds,
      {
        rows: [
          [566, 44, '#A874CC', 3],
          [612, 58, '#7A58BC', 5],
          [668, 72, '#4E40A0', 9],
        ],
        lit: '#FFD8B0',
      },
    ],
    [vignette, { color: '#120A4A', alpha: 0.6 }],
  ),
  // The night on which talents are written.
  flygun_TalentBg: ground(
    [
      water,
      {
        depths: sunk('#0C1450', '#141E6C', '#1A2C84', '#12286C', '#0A1648'),
        sun: { x: 450, y: 380, reach: 620, color: '#4A8CF0', alpha: 0.34 },
      },
    ],
    [galaxy, { colour: '#6C5CE8' }],
    [
      nebula,
      {
        clouds: [
          [1040, 300, 360, '#7A3CE0', 0.3],
          [170, 470, 320, '#1E9CD0', 0.3],
        ],
        stars: 70,
        seed: 3,
      },
    ],
    [constellations],
    [motes, { color: '#DCE8FF', count: 60, seed: 2 }],
    [vignette, { color: '#050A30', alpha: 0.6 }],
  ),
};
