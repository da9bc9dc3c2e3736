import type { FishPathStep } from '../fish';
import { repeat } from './rewards';

/**
 * The ways across the pond, in design pixels. Each starts out of sight and leaves again; `room` is how much of a fish
 * the start hides, from its middle. Bosses stand still in the middle instead, for as long as their path lasts.
 */
export type Path = { id: number; start: [x: number, y: number]; room: number; points: FishPathStep[] };

const WIDTH = 1280;
const HEIGHT = 720;
const SMALL = 120;
const LARGE = 420;
const HUGE = 530;
/** A fish that dives or climbs this steeply needn't turn its belly down. */
const UPRIGHT = 0.2;

/** A bit of a way: how far, and how many degrees it turns meanwhile. */
type Leg = [length: number, turn?: number];
type Way = {
  /** Where it enters: height at the left edge, or with `top` the place along the upper one. */
  at: number;
  top?: true;
  heading?: number;
  legs?: Leg[];
  /** Pixels a second. */
  speed?: number;
  room?: number;
  /** How much further it goes than out of sight, for the last of a shoal. */
  tail?: number;
  /** Degrees that one step may turn: 12 look round, more suit a large fish or a wide ring. */
  grain?: number;
};

const radians = (degrees: number): number => (degrees * Math.PI) / 180;
/** A turn in steps. */
const pieces = ([length, turn = 0]: Leg, grain: number): Leg[] => {
  const count = Math.max(1, Math.ceil(Math.abs(turn) / grain));
  return repeat(count, () => [length / count, turn / count]);
};

/** Swims a way and notes its steps: whole pixels and degrees, whose rounding never adds up. */
const swim = (
  id: number,
  { at, top, heading = top ? 90 : 0, legs = [], speed = 74, room = SMALL, tail = 0, grain = 12 }: Way,
  back = false,
): Path => {
  // However large the fish, it comes into sight at the same place.
  const lead = (room - SMALL) / (top ? Math.sin(radians(heading)) : Math.cos(radians(heading)));
  let x = (top ? at : -SMALL) - lead * Math.cos(radians(heading));
  let y = (top ? -SMALL : at) - lead * Math.sin(radians(heading));
  let angle = heading;
  const shown = () => ({
    x: Math.round(back ? WIDTH - x : x),
    y: Math.round(y),
    r: Math.round(back ? 180 - angle : angle),
  });

  let last = shown();
  let mirrored = Math.cos(radians(last.r)) < -UPRIGHT;
  const first = { x: last.x, y: last.y };
  const points: FishPathStep[] = [{ x: 0, y: 0, r: last.r, d: 0, e: mirrored ? 2 : 0 }];
  const go = ([length, turn = 0]: Leg): void => {
    const middle = radians(angle + turn / 2);
    x += length * Math.cos(middle);
    y += length * Math.sin(middle);
    angle += turn;
    const now = shown();
    const ahead = Math.cos(radians(now.r));
    const flips = mirrored ? ahead > UPRIGHT : ahead < -UPRIGHT;
    if (flips) mirrored = !mirrored;
    points.push({
      x: now.x - last.x,
      y: now.y - last.y,
      r: now.r - last.r,
      d: Math.round((1000 * length) / speed),
      e: flips ? 2 : 0,
    });
    last = now;
  };
  if (lead && legs.length) go([lead]);
  for (const leg of legs) for (const piece of pieces(leg, grain)) go(piece);

  const dx = Math.cos(radians(angle));
  const dy = Math.sin(radians(angle));
  const until = (place: number, step: number, size: number): number =>
    Math.abs(step) < 0.01 ? Number.POSITIVE_INFINITY : ((step > 0 ? size + room : -room) - place) / step;
  go([Math.max(1, Math.min(until(x, dx, WIDTH), until(y, dy, HEIGHT)) + tail)]);
  return { id, start: [first.x, first.y], room, points };
};

/** Long ways to and fro for slow, large fish. */
const patrol = (crossings: number, at: number): Way => ({
  at,
  speed: 34,
  room: HUGE,
  grain: 45,
  legs: repeat(crossings - 1, (leg): Leg[] => [[leg ? 1262 : 1340], [130, leg % 2 ? -180 : 180]]).flat(),
});
const outAndBack = (at: number, reach: number): Way => ({
  at,
  speed: 100,
  legs: [[reach], [300, at < 360 ? 180 : -180]],
});
const ring = (at: number, radius: number, heading = 0): Way => ({
  at,
  heading,
  grain: 18,
  legs: [[420 - heading * 4], [2 * Math.PI * radius, at < 360 ? 360 : -360]],
});
/** A curve bends away from the nearer edge. */
const bend = (at: number, degrees: number, length = 1300): Way => {
  const turn = at < 360 ? -degrees : degrees;
  return { at, heading: -turn / 2, legs: [[length, turn]] };
};
const wave = (at: number, degrees: number): Way => ({
  at,
  heading: -degrees / 2,
  legs: [
    [480, degrees],
    [480, -degrees],
    [480, degrees],
  ],
});
/** Enters at the side and leaves above or below. */
const corner = (at: number, straight: number): Way => ({ at, legs: [[straight], [560, at < 360 ? 75 : -75]] });
const dive = (at: number, heading: number): Way => ({
  at,
  top: true,
  heading,
  speed: 97,
  grain: 4,
  legs: [
    [260, 90 - heading],
    [300, heading - 90],
  ],
});

/** Ways that were measured, step by step: x, y, turn, time, event. */
const MEASURED: [id: number, start: Path['start'], room: number, steps: string][] = [
  [1000212, [-100, 360], 100, '0,0,0,0,0 1480,0,0,20000,0'],
  [1000213, [1380, 360], 100, '0,0,180,0,2 -1480,0,0,20000,0'],
  [1000209, [-60, 820], 60, '0,0,-54,0,0 600,-800,0,12000,0 30,-30,9,500,0 460,-260,15,5000,0'],
  [1000210, [1500, 250], 200, '0,0,180,0,0 -16,0,0,1069,2 -750,4,-1,9375,0 -939,14,0,11725,0'],
  [1000211, [-200, 460], 200, '0,0,1,1069,0 752,4,0,15000,0 939,14,0,15000,0'],
  [
    1000227,
    [400, -24],
    24,
    '0,0,68,0,0 36,85,0,925,0 74,102,-13,1262,0 42,132,18,1385,0 20,124,8,1251,0 68,125,-19,1428,0 90,88,-17,1254,0 50,112,21,1234,0',
  ],
  [
    1000229,
    [800, 744],
    24,
    '0,0,245,0,2 -50,-107,0,1176,0 -92,-140,-8,1679,0 -36,-121,17,1266,0 -44,-117,-4,1251,0 -62,-92,-13,1106,0 -40,-104,12,1117,0 -14,-94,13,947,0',
  ],
  [
    1000230,
    [-120, 180],
    120,
    '0,0,1,0,0 618,4,0,6181,0 562,32,3,5630,0 394,47,3,3968,0 40,55,47,1,0 -2,47,38,1,2 -46,2,85,1,0 -400,24,-1,4027,0 -548,51,-2,5504,0 -428,34,1,4294,0 -206,15,0,1,0',
  ],
  [
    1000316,
    [-100, 220],
    100,
    '0,0,0,0,0 50,0,0,500,0 1280,0,0,40000,0 0,0,90,0,0 4,30,-7,1,2 -20,0,97,0,0 -1264,30,-2,40000,0 0,0,-88,0,0 -16,30,28,1,2 16,0,-118,0,0 1480,20,1,40000,0 100,0,-1,1,0',
  ],
  [
    1000317,
    [1380, 220],
    100,
    '0,0,180,0,2 -50,0,0,500,0 -1280,0,0,40000,0 0,0,-90,0,0 -22,30,36,1,2 22,0,-126,200,0 1280,30,2,40000,0 0,0,88,0,0 18,30,-30,1,2 -18,0,120,0,0 -1480,20,-1,40000,0 -100,0,1,200,0',
  ],
];
const measured: Path[] = MEASURED.map(([id, start, room, steps]) => ({
  id,
  start,
  room,
  points: steps.split(' ').map((step) => {
    const [x, y, r, d, e] = step.split(',').map(Number);
    return { x, y, r, d, e };
  }),
}));

/** The first ways of each kind; every second one comes from the right. */
const NUMBERED: [firstId: number, ways: Way[]][] = [
  [1000202, [ring(230, 150), ring(500, 170), wave(360, 40), ring(300, 200), bend(560, 30)]],
  [1000220, [bend(180, 50), bend(560, 60), dive(360, 70), dive(700, 80), wave(200, 60), wave(520, 70), dive(500, 60)]],
  [1000228, [dive(820, 65)]],
  [
    1000231,
    [outAndBack(200, 900), outAndBack(540, 1000), outAndBack(260, 1100), outAndBack(600, 850), outAndBack(330, 950)],
  ],
  [1000236, [corner(220, 300), corner(470, 420), bend(300, 70)]],
  [
    1000250,
    [
      bend(300, 70),
      corner(470, 420),
      corner(560, 500),
      wave(430, 50),
      bend(420, 80),
      wave(280, 80),
      corner(160, 620),
      bend(620, 60),
    ],
  ],
  [1000301, [ring(260, 210, 20), ring(450, 230, -20)].map((way) => ({ ...way, speed: 44 }))],
  [1000304, [2, 3, 4, 5, 6, 7, 2, 3, 4, 5].map((crossings, index) => patrol(crossings, 110 + 35 * (index % 5)))],
  [1000315, [patrol(3, 280)]],
];

/** The same shapes at other heights, for small fish and for large ones. */
const ROWS = [140, 260, 460, 580];
const shapes = (at: number): Way[] => [
  { at },
  { at, heading: at < 360 ? 9 : -9 },
  bend(at, 36),
  bend(at, 64),
  wave(at, 44),
  wave(at, 76),
  corner(at, 380),
  ring(at, 140),
  outAndBack(at, 980),
  dive(2 * at, 70),
];
const crossings: Way[] = [SMALL, LARGE].flatMap((room) =>
  ROWS.flatMap((at, row) => shapes(at).map((way) => ({ speed: room === SMALL ? 84 : 66 - 4 * row, ...way, room }))),
);

/** Straight and far enough for a whole shoal to leave; formations start in the middle of the pond, plus an offset. */
export const SHOAL_PATHS = { right: [1000701, 1000703, 1000705], left: [1000702, 1000704, 1000706] };
const shoals: Way[] = [150, 360, 570].map((at) => ({ at, room: LARGE, tail: 900, speed: 90 }));

/** Each way from the left, and the same from the right under the next id. */
const bothSides = (firstId: number, ways: Way[]): Path[] =>
  ways.flatMap((way, index) => [swim(firstId + 2 * index, way), swim(firstId + 2 * index + 1, way, true)]);

export const PATHS: Path[] = [
  ...measured,
  ...NUMBERED.flatMap(([firstId, ways]) => ways.map((way, index) => swim(firstId + index, way, index % 2 === 1))),
  ...bothSides(1000401, crossings),
  ...bothSides(1000701, shoals),
].sort((one, other) => one.id - other.id);
