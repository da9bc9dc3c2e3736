/*
 * Reports made-up catches to the watchers of room news, with no real room, and follows them to the
 * boss's board, the board of luck and the mails after the day's end.
 */
import { beforeAll, expect, test } from 'vitest';
import { skipDays } from '../days';
import { mailsOf } from '../mails';
import { report } from '../room/news';
import type { Swimmer } from '../room/Pond';
import type { Seat } from '../room/Seat';
import { newGuest, testServer } from '../testServer';

const SHOT = 1.5e10;
/** The same one has a number of its own in other rooms. */
const [BOSS, ELSEWHERE] = [1240, 1238];
const server = testServer();
beforeAll(() => {
  // A new server has nothing to settle of the days before.
  skipDays(1);
});

test('the greatest catch of a day leads a board, and its place is paid at night', async () => {
  const { client, player } = await newGuest(server.host);
  // Holds just what the watcher reads. The purse must be coins, or the catch is passed over.
  const seat = { player, purse: 'coins', isBot: false, room: { type: 6, tell() {} } } as unknown as Seat;
  // The larger catch comes first, so the smaller one must not replace it, though both belong to
  // the same boss.
  for (const [id, coins] of [
    [ELSEWHERE, 9e13],
    [BOSS, 3e13],
  ]) {
    const fish = { kind: { id, isBoss: 1 } } as Swimmer;
    report(seat, (watcher) => watcher.caught?.(seat, fish, coins, SHOT));
  }
  const { bossVoids } = await client.ask('SLBInfoReq', {}, 'SLBInfoRes');
  // 9e13 is more than a hundred rivals with 5e11 each could bring to another boss.
  expect(bossVoids[0]).toBe(BOSS);
  const { ranklist } = await client.ask('SLBBossRankReq', { bossvoid: BOSS }, 'SLBBossRankRes');
  // The asking player's own entry stands last in the list, whatever its rank.
  const own = ranklist.at(-1)!;
  expect([own.rank, Number(own.rankValue), JSON.parse(own.otherParam).slice(2)]).toEqual([1, 9e13, [9e13, ELSEWHERE]]);
  const lucky = (await client.ask('GetRankDataReq', { rankType: 122 }, 'GetRankDataRes')).ranklist;
  // 9e13 / 1.5e10 is a multiple of 6000. Rivals may have up to 9000, so only some place is
  // certain, not the first.
  expect([lucky.at(-1)!.rank > 0, lucky.every(({ rankValue }) => Number(rankValue) >= 2000)]).toEqual([true, true]);
  skipDays(1);
  for (const name of ['猎人对决', '幸运捕猎']) {
    expect(mailsOf(player).filter(({ params }) => params[1] === name)).toHaveLength(1);
  }
});
