import type { Pieces } from '../../table';

const coins = (amount: number): [string, '1'] => [String(amount), '1'];

const goods: [id: number, amount: number][] = [
  [101017, 1e7],
  [101018, 3e9],
  [101038, 1e9],
  [101039, 8e9],
  [101040, 1e10],
];

/** By how much the gun-add cards raise a gun, from text 101041 on. */
const RAISES = [5e7, 1e8, 3e8, 5e8, 1e9, 2e9, 5e9, 1e10];
const CHEST = [6_888_888_888, 8_888_888_888, 10_000_000_000, 12_888_888_888];

/** Texts that name coins, in pieces: screens write the amounts with their own unit. */
export const amounts = new Map<number, Pieces>([
  [
    240,
    [
      ['开启后随机获得一个如下奖励：金币*'],
      ...CHEST.flatMap((amount, place): Pieces => (place ? [[',金币*'], coins(amount)] : [coins(amount)])),
    ],
  ],
  [2038, [['房间内释放可获得约'], coins(100), ['亿金币。']]],
  [2039, [['房间内释放可获得约'], coins(10), ['亿金币。']]],
  ...goods.map(([id, amount]): [number, Pieces] => [id, [coins(amount), ['金币']]]),
  ...RAISES.flatMap((raise, place): [number, Pieces][] => [
    [101041 + 2 * place, [coins(raise), ['炮倍加成卡']]],
    [101042 + 2 * place, [coins(1e7), ['炮倍及以上可用，使用后当前炮倍上升'], coins(raise)]],
  ]),
]);
