import { COINS_A_TICKET, type Good, items, tickets } from './good';

/** What a room's game is played with; its panel offers a small and a large pack of it. */
const ROOMS: [room: number, name: string, find: number, ids: [small: number, large: number]][] = [
  [1, '章鱼', 60001, [153, 154]],
  [2, '大圣', 60014, [44, 45]],
  [3, '龙宫', 60003, [42, 43]],
  [4, '魔龙', 40011, [264, 265]],
  [5, '秘境', 40011, [266, 267]],
  [6, '星河', 40011, [268, 269]],
];
/** Older packs that no panel shows any more. */
const OLD: [id: number, name: string, type: number, price: number, find: number][] = [
  [46, '魔龙补给包（小）', 3041, 18, 40011],
  [47, '魔龙补给包（大）', 3042, 68, 40011],
  [53, '秘境补给包（小）', 3051, 18, 40011],
  [54, '秘境补给包（大）', 3052, 68, 40011],
];

/** The first rooms' finds, in a small pack and in a big one. */
const [FEW, MANY] = [50, 100];
const LARGE = 68;
const supply = (id: number, name: string, type: number, price: number, find: number, isEarly = false): Good => ({
  id,
  name,
  type,
  price: tickets(price),
  award: items(
    [find, isEarly ? (price === LARGE ? MANY : FEW) : Math.round(price / 3)],
    [10001, price * COINS_A_TICKET],
    [40004, price],
    [40005, price],
  ),
  desc: `${price * 4}`,
  dayLimit: 1,
});

export const roomPacks: Good[] = [
  ...ROOMS.flatMap(([room, name, find, [small, large]]) => [
    supply(small, `${name}补给包（小）`, 3001 + 10 * room, 18, find, room < 4),
    supply(large, `${name}补给包（大）`, 3002 + 10 * room, LARGE, find, room < 4),
  ]),
  ...OLD.map((pack) => supply(...pack)),
];
