/*
 * Checks that what the pots hold back from catches agrees with what they pay out, first through a
 * client's requests, then on seats built without a connection. Notes are written into the player
 * by hand, to put a pot at a chosen level. The last test adds up average prizes instead of drawn
 * ones, so luck with a prize doesn't sway its result.
 */
import { expect, test, vi } from 'vitest';
import { PropEnum } from '../src/config/enums/items';
import { FunctionKillType, GetLotteryState as State } from '../src/config/enums/pond';
import { T_Fish_Table } from '../src/config/fish';
import { T_LuckyXhbz_Table } from '../src/config/rooms';
import type { AppMsg } from '../src/proto';
import type { Session } from './connection';
import { handlers as river } from './features/starRiver';
import { amountOf, newPlayer } from './player';
import { worthCarried } from './room/drops';
import { games } from './room/games';
import { report, reportCatch } from './room/news';
import type { Swimmer } from './room/Pond';
import { Room } from './room/Room';
import { worthOf } from './room/shots';
import { enter, newGuest, testServer } from './testServer';

/** What the gears cost, and bring on average. */
const DRAWS = [
  [5e9, 2.11e8],
  [2e10, 1.197e9],
  [1e11, 3.787e9],
  [5e11, 8.55e9],
  [2.5e12, 3.314e10],
];

const server = testServer();

test('the star river pays once what its wheels and its treasure show, and only for the gear that is reached', async () => {
  const { client, player } = await newGuest(server.host);
  const { room } = await enter({ client });
  const draw = (gear: number) => room.ask('DrawLotteryReq', { gear }, 'DrawLotteryRes');
  // The points are enough for gear 1, which costs 2e10, so it is the four catches that fall short;
  // with the fifth the draw succeeds below.
  player.notes.starRiver = { points: 2e10, catches: 4 };
  expect((await draw(1)).state).toBe(State.FISH_NOT_ENOUGH);
  player.notes.starRiver = { points: 2e10 + 7, catches: 5 };
  // Gear 0 costs less and could be paid, but the points already reach gear 1.
  expect((await draw(0)).state).toBe(State.C_S_INCONFORMITY);

  const before = player.coins;
  // The first of everything: coins, and the box that opens the treasure.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const { state, xhbzRst } = await draw(1);
  vi.restoreAllMocks();
  const [large, small, balls, prizes] = JSON.parse(xhbzRst) as [number, number, number[], number[]];
  const [itemId, count] = T_LuckyXhbz_Table.getVoByKey(large)!.award[1];
  const times = T_LuckyXhbz_Table.getVoByKey(small)!.rate[1];
  expect([state, itemId, times]).toEqual([State.GET_SUCC, PropEnum.GOLD, 10]);
  // The last ball names the tier that won, and that tier must have come up three times.
  const won = balls.at(-1)!;
  expect(balls.filter((tier) => tier === won)).toHaveLength(3);
  expect(player.coins).toBe(before + count * times + prizes[won]);
  expect(player.notes.starRiver).toMatchObject({ points: 7, catches: 0 });
  const { ranklist } = await room.ask('GetRankDataReq', { rankType: 17, lastTime: 0 }, 'GetRankDataRes');
  // Tiers count from 0, ranks from 1.
  expect(ranklist).toMatchObject([{ userId: player.id, rank: won + 1 }]);

  const { giftTaskInfo } = await room.ask('GiftTaskListReq', {}, 'GiftTaskListRes');
  expect(giftTaskInfo).toContainEqual(expect.objectContaining({ taskId: 5, taskStatus: 1 }));
  // Seven points and no catches are left, so the same savings can't be drawn twice.
  expect((await draw(1)).state).toBe(State.FISH_NOT_ENOUGH);
  expect(amountOf(player, PropEnum.GOLD)).toBe(player.coins);
});

test('pots make bonus fish rarer by what they can still give back, and no more', () => {
  const seatIn = (type: number) => new Room(1, type, true).sit(newPlayer(1, '', ''))!;
  const fish = { kind: T_Fish_Table.getVoByKey(103)! } as Swimmer;
  const { score } = fish.kind;
  const energy = seatIn(3003);
  const [small, large] = [4e8, 2e10];
  expect(worthOf(energy, fish, small)).toBeCloseTo(1.1 * score);
  energy.player.notes.furnace = { pool: 1.5e11, kills: 3, smelts: 0, items: [] };
  // The furnace is full at 2e11, so only 5e10 still fit: 2.5 times this price, in place of a tenth
  // of the score.
  expect(worthOf(energy, fish, large)).toBeCloseTo(score + 5e10 / large);
  energy.player.notes.furnace = { pool: 2e11, kills: 3, smelts: 0, items: [] };
  expect(worthOf(energy, fish, large)).toBe(score);
  const classic = seatIn(7);
  // Coins held back beyond the score and beyond what worthCarried accounts for. Per coin of score
  // they must come to 0.042, give or take 0.005.
  const saved = (price: number): number =>
    (worthOf(classic, fish, price) - score) * price - worthCarried(classic, fish, price, score * price);
  expect(saved(1e5) / 1e5 / score).toBeCloseTo(0.042, 2);
});

test('a game that is played later fills no pot that its catch has found full', () => {
  const seat = new Room(1, 3003, true).sit(newPlayer(1, '', ''))!;
  const { player } = seat;
  const fish = { kind: T_Fish_Table.getVoByKey(103)! } as Swimmer;
  player.notes.furnace = { pool: 2e11, kills: 10, smelts: 1, items: [] };
  games.get(FunctionKillType.BOX_START)!.pay(seat, fish, 1e7);
  // The pot is emptied between the catch and the payment. If its level were looked up only when
  // the game pays, it would now take a share.
  player.notes.furnace = undefined;
  const before = player.energys;
  // Leaving settles the game that is still open, which the gain in energys shows.
  report(seat, (watcher) => watcher.left?.(seat));
  expect(player.energys).toBeGreaterThan(before);
  expect(player.notes.furnace).toBeUndefined();
});

test.each([
  ['ten alike', Array(10).fill(2e7)],
  ['nine cheap ones and a dear one', [...Array(9).fill(1e5), 2e8]],
  ['dear ones, then cheap ones', [2e9, ...Array(9).fill(1e7)]],
])('draws pay what their catches have held back: %s', (_, prices) => {
  const seat = new Room(1, 3, true).sit(newPlayer(1, '', ''))!;
  const fish = { kind: T_Fish_Table.getVoByKey(103)! } as Swimmer;
  // What the fish is worth without the star river's share; whatever worthOf adds to this is held
  // back.
  const bare = (price: number): number =>
    (fish.kind.score * price + worthCarried(seat, fish, price, fish.kind.score * price)) / price;
  let [held, paid] = [0, 0];
  for (let draw = 0; draw < 300; draw++) {
    for (const price of prices) {
      // Added up before the catch is reported, since the report changes what the player has saved.
      held += (worthOf(seat, fish, price) - bare(price)) * price;
      reportCatch(seat, fish, fish.kind.score * price, price);
    }
    const { points } = seat.player.notes.starRiver as { points: number };
    // The dearest gear that the points reach: 3e10 would give gear 1, at 2e10. Below 5e9 there is
    // none, and the points stay for the next round.
    const gear = DRAWS.findLastIndex(([cost]) => points >= cost);
    if (gear < 0) continue;
    river.DrawLotteryReq!({ seat, player: seat.player } as Session, { gear } as AppMsg.DrawLotteryReq);
    paid += DRAWS[gear][1];
  }
  expect(paid / held).toBeGreaterThan(0.9);
  expect(paid / held).toBeLessThan(1.02);
});
