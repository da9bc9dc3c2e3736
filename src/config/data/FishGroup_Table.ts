import { FishGroupType } from '../enums/pond';
import type { T_FishGroup } from '../fish';
import { SHOAL_PATHS } from './paths';
import { repeat } from './rewards';

type Place = [x: number, y: number];

const TRIO: Place[] = [
  [1, 0],
  [-0.6, -0.9],
  [-0.6, 0.9],
];
const DIAMOND: Place[] = [
  [1, 0],
  [0, -0.8],
  [0, 0.8],
  [-1, 0],
];
const ARROW: Place[] = [
  [1, 0],
  [0.2, -0.6],
  [0.2, 0.6],
  [-0.7, -1.2],
  [-0.7, 1.2],
];

/** Fish that swim as one, each on a turning disk; `spread` is the distance between them. */
const together = (
  id: number,
  name: number,
  kind: number,
  places: Place[],
  spread: number,
  disk: number,
): T_FishGroup => ({
  id,
  name,
  type: FishGroupType.SIMPLE,
  num: places.length,
  fishId: kind,
  pos: places
    .map(([x, y]) => `${Math.round(x * spread)},${Math.round(y * spread)}`)
    .map((place) => `${kind},1,${disk},${place}_${place}`)
    .join('|'),
  move: '',
});

/** The sides that a shoal can come from, and how its own x runs there. */
const SIDES = [
  { paths: SHOAL_PATHS.right, ahead: 1 },
  { paths: SHOAL_PATHS.left, ahead: -1 },
];
const text = (places: Place[]): string => places.map(([x, y]) => `${x},${y}`).join('|');

/** A line of fish, one behind the other; `move` lists the paths that are long enough for it. */
const queues = (firstId: number, name: number, fishId: number, num: number, gap: number): T_FishGroup[] =>
  SIDES.map(({ paths, ahead }, side) => ({
    id: firstId + side,
    name,
    type: FishGroupType.QUEUE,
    num,
    fishId,
    pos: text(repeat(num, (place) => [-ahead * gap * place, place % 2 ? 14 : 0])),
    move: paths.join(','),
  }));

/** From the middle of the pond to where even the widest screen doesn't reach. */
const OUT_OF_SIGHT = 900;

/** A picture of fish that crosses the pond; each has its offset from the middle and a path of its own. */
const formations = (firstId: number, name: number, fishId: number, places: Place[]): T_FishGroup[] =>
  SIDES.map(({ paths, ahead }, side) => ({
    id: firstId + side,
    name,
    type: FishGroupType.GROUP,
    num: places.length,
    fishId,
    pos: text(places.map(([x, y]) => [-ahead * (OUT_OF_SIGHT - x), y])),
    move: places.map((_, place) => paths[place % paths.length]).join(','),
  }));

const circle = (count: number, radius: number): Place[] =>
  repeat(count, (place) => {
    const angle = (2 * Math.PI * place) / count;
    return [Math.round(radius * Math.cos(angle)) - radius, Math.round(radius * Math.sin(angle))];
  });
const wedge = (rows: number, gap: number): Place[] =>
  repeat(rows, (row): Place[] =>
    row
      ? [
          [-row * gap, -row * gap * 0.7],
          [-row * gap, row * gap * 0.7],
        ]
      : [[0, 0]],
  ).flat();
const columns = (count: number, rows: number, gap: number): Place[] =>
  repeat(count * rows, (place) => [
    -gap * (place % count),
    Math.round((Math.floor(place / count) - (rows - 1) / 2) * gap),
  ]);

export const FishGroup_Table: T_FishGroup[] = [
  together(1001, 2121, 33, ARROW, 90, 0.6),
  together(1002, 2123, 35, TRIO, 95, 0.9),
  together(1003, 2124, 28, TRIO, 85, 0.9),
  together(1004, 2125, 29, ARROW, 105, 0.6),
  together(1005, 2128, 32, ARROW, 105, 0.6),
  together(1006, 2129, 36, ARROW, 105, 0.6),
  together(1007, 2132, 37, ARROW, 80, 0.5),
  together(1008, 2134, 41, DIAMOND, 80, 0.5),
  together(1009, 2135, 38, ARROW, 80, 0.5),
  together(1010, 2140, 44, DIAMOND, 90, 0.6),
  together(1011, 2143, 39, TRIO, 90, 0.6),

  ...queues(2001, 4022, 523, 8, 56),
  ...queues(2003, 4019, 520, 8, 80),
  ...queues(2005, 4018, 519, 6, 90),
  ...queues(2007, 4016, 517, 6, 90),
  ...queues(2009, 4033, 522, 6, 100),
  ...queues(2011, 4017, 518, 5, 120),
  ...queues(2013, 2152, 42, 6, 110),
  ...queues(2015, 2149, 43, 8, 84),

  ...formations(3001, 4022, 523, circle(16, 180)),
  ...formations(3003, 4019, 520, wedge(6, 80)),
  ...formations(3005, 4018, 519, columns(5, 4, 110)),
  ...formations(3007, 4020, 521, circle(10, 220)),
  ...formations(3009, 4017, 518, wedge(5, 110)),
  ...formations(3011, 4015, 516, columns(3, 3, 190)),
  ...formations(3013, 4007, 508, circle(8, 190)),
];
