// The sky over the furnace: a sea of clouds at sundown, and the burning heaven of the great grades.
import { crowd, sine } from '../../../tools/pack/armature/moves.mjs';
import { glow } from '../../art/base/light.mjs';
import { polar, TAU } from '../../art/base/numbers.mjs';
import { tones } from '../../art/base/palette.mjs';
import { fillShape, radial, vertical } from '../../art/base/solid.mjs';
import { seal } from '../../art/games/forge.mjs';
import { bank, peak } from '../../art/games/heavens.mjs';
import { star } from '../parts/lights.mjs';

/**
 * The picture is centred on the origin: it reaches from -850 to 850 across and from -560 to 560
 * down.
 */
const [WIDE, HIGH] = [1700, 1120];
/**
 * Whatever moves must be back where it looks the same after these 9 seconds: clouds go one tile,
 * sparks climb twice, the seal turns once.
 */
const LOOP = 9;
/**
 * Width of a cloud bank, distance between its copies and length of its drift in one. Three tiles
 * make 2580, just enough for the view of 1700 and a drift of 860.
 */
const TILE = 860;

const sky =
  (...colours) =>
  (ctx) => {
    // The last colour is reached at 403, above the lower edge at 560, so the glow of the horizon
    // lies behind the lowest clouds.
    ctx.fillStyle = vertical(ctx, -HIGH / 2, HIGH * 0.36, ...colours);
    ctx.fillRect(-WIDE / 2, -HIGH / 2, WIDE, HIGH);
  };
/**
 * Left, top, right and bottom; the armature and both sky slots share it.
 */
const box = [-WIDE / 2, -HIGH / 2, WIDE / 2, HIGH / 2];
/** Sixteen even rays. */
const rays = (ctx) => {
  // The last two digits of each colour are its alpha, falling to 00 at 900, so the rays fade out
  // before their cut ends could show.
  const light = radial(ctx, 0, 0, 900, '#FFF0B060', '#FFB45A38', '#FF8A4A00');
  for (let i = 0; i < 16; i++)
    fillShape(
      ctx,
      (c) => {
        c.moveTo(0, 0);
        // Each ray is 0.18 radians wide, about 10 degrees, and they stand 22.5 degrees apart. The
        // turn of 45 degrees in a loop is thus two places on, and the wheel looks as it did at the
        // start.
        for (const side of [-0.09, 0.09]) c.lineTo(...polar((i / 16) * TAU + side, 900));
      },
      light,
    );
};

// Grey, so that evening and fire can colour them.
const far = bank({
  wide: TILE,
  high: 130,
  seed: 3,
  colours: ['#F0F0F0', '#C0C0C0', '#8A8A8A'],
  ink: '#7C7C7C',
  curl: '#9C9C9C',
});
const near = bank({
  wide: TILE,
  high: 170,
  seed: 8,
  colours: ['#FFFFFF', '#E2E2E2', '#9A9A9A'],
  ink: '#848484',
  curl: '#B4B4B4',
});
/**
 * Painted in its final colours: its slots have no tint, so both islands look the same under either
 * sky.
 */
const island = peak({
  stone: { light: '#C88AA4', body: '#7E4470', shade: '#4A2454', rim: '#2A0E38' },
  grass: '#3C8A6A',
  roof: tones.red,
  wall: tones.paper,
  light: '#FFD27A',
});

/** Each bank lies three times side by side and wanders by its own length. */
const BANKS = { high: [far, 190, 1], mid: [far, 268, -1], low: [near, 352, 1] };
/**
 * The outer names must match the daySky and fireSky slots and the argument of under, the inner
 * ones the keys of BANKS. Cloud slots for a new mood follow by themselves, but its sky slot has to
 * be added by hand.
 */
const MOODS = {
  day: { high: '#F0A0B4', mid: '#FFC49A', low: '#FFE6C0' },
  fire: { high: '#8A2A7A', mid: '#C8304E', low: '#F2603A' },
};
/**
 * Nine pieces, with x at -1290, -430 and 430 in each bank. Each gets one slot for each mood.
 */
const pieces = Object.entries(BANKS).flatMap(([name, [draw, y, way]]) =>
  [0, 1, 2].map((i) => ({ name, draw, y, way, bone: `${name}${i + 1}`, x: (i - 1.5) * TILE })),
);
const sparks = crowd('spark', 5, { parent: 'stage', draw: star('#FFC24A'), detail: 0.6 });

/**
 * Both animations share this. A bank drifts from -430 to 430, or back for way -1; the jump at the
 * end is exactly one tile, so each copy lands where its neighbour was.
 */
const drifting = [
  Object.keys(BANKS).map((name) => ({ [name]: { x: (time) => BANKS[name][2] * TILE * (time / LOOP - 0.5) } })),
  { rays: { turn: (time) => (time / LOOP) * 45, size: (time) => 1 + sine(0.04, LOOP / 3)(time) } },
  { left: { y: sine(9, LOOP / 2) }, right: { y: sine(11, LOOP / 2, 0.4) } },
  sparks.names.map((name, i) => {
    // How far the spark has climbed, from 0 to 1. Two climbs fit into a loop, so the phase at 9
    // seconds equals that at 0; the second spark starts at 0.382.
    const part = (time) => ((time * 2) / LOOP + i * 0.382) % 1;
    return {
      [name]: {
        // Scatters the sparks without chance, so that they come out the same each time: the first
        // at -750, the second at 177, the third at -396.
        x: (time) => (((i * 0.618) % 1) - 0.5) * 1500 + sine(30, LOOP / 2, i * 0.2)(time),
        y: (time) => 420 - 840 * part(time),
        size: 0.2 + ((i * 0.414) % 1) * 0.3,
        // Zero at both ends of the climb, which hides the leap from -420 back down to 420.
        alpha: (time) => Math.sin(part(time) * Math.PI),
      },
    };
  }),
];
/** One of the two skies is seen, and the clouds in its light. */
const under = (mood) => [
  { [`${mood}Sky`]: { alpha: 1 } },
  pieces.map(({ bone }) => ({ [`${bone}${mood}`]: { alpha: 1 } })),
];

/**
 * Skies, seal and clouds start at alpha 0, so an animation must call under with its mood or the
 * backdrop stays empty. Only murvarttiankong raises the seal.
 */
const luckydb_tsljbj = {
  box,
  bones: {
    stage: {},
    rays: { parent: 'stage', at: [0, 40] },
    seal: { parent: 'stage', at: [0, -20], scale: 2 },
    left: { parent: 'stage', at: [-500, -20], scale: 0.9 },
    right: { parent: 'stage', at: [520, -110], scale: [-0.66, 0.66] },
    ...Object.fromEntries(Object.entries(BANKS).map(([name, [, y]]) => [name, { parent: 'stage', at: [0, y] }])),
    ...Object.fromEntries(pieces.map(({ bone, name, x }) => [bone, { parent: name, at: [x, 0] }])),
    ...sparks.bones,
  },
  slots: {
    daySky: { bone: 'stage', draw: sky('#2E1A6E', '#7A2E8A', '#E0607A', '#FFC07A'), box, detail: 0.06, alpha: 0 },
    fireSky: { bone: 'stage', draw: sky('#12042A', '#3E0838', '#8E1030', '#F0502A'), box, detail: 0.06, alpha: 0 },
    sun: { bone: 'rays', draw: (ctx) => glow(ctx, 0, 0, 520, '#FFD27A', 0.7, 'source-over'), detail: 0.08 },
    rays: { draw: rays, detail: 0.15, additive: true },
    seal: { draw: seal, detail: 0.42, alpha: 0, additive: true },
    left: { draw: island, detail: 0.62 },
    right: { draw: island, detail: 0.62 },
    ...Object.fromEntries(
      pieces.flatMap(({ bone, name, draw }) =>
        Object.keys(MOODS).map((mood) => [
          `${bone}${mood}`,
          { bone, draw, detail: 0.5, alpha: 0, tint: MOODS[mood][name] },
        ]),
      ),
    ),
    ...sparks.slots,
  },
  animations: {
    murvartyunhai_loop: { length: LOOP, times: 0, moves: [drifting, under('day')] },
    murvarttiankong: {
      length: LOOP,
      times: 0,
      moves: [drifting, under('fire'), { seal: { alpha: 0.6, turn: (time) => (time / LOOP) * -360 } }],
    },
  },
};

export const armatures = { luckydb_tsljbj };
