/*
 * Plays the packet game against a test server: shots are reported by hand, while requests go
 * through a real client. The first test follows one packet from filling to opening, then the
 * exchange of pearls and the rise to level 2. The second moves the clock past whole runs to see
 * which progress survives.
 */
import { expect, test } from 'vitest';
import { T_RedPak_Table } from '../../src/config/offers';
import { DAY, skip } from '../clock';
import { beginNow, closeRuns } from '../events';
import { packetNow, packets, packetsOf, pearlsOf } from '../packets';
import { amountOf } from '../player';
import { report } from '../room/news';
import type { Seat } from '../room/Seat';
import { newGuest, testServer } from '../testServer';

const server = testServer();

test('shots fill a packet, which opens once; pearls buy what they can pay', async () => {
  const { client, player } = await newGuest(server.host);
  const ask = (body: object) => client.ask('RedPakGetReq', body, 'RedPakGetRes');
  // The cast seat holds just player, purse and room type, which is all the packet watcher reads.
  const shoot = (coins: number, type = 1): void => {
    const seat = { player, purse: 'coins', room: { type } } as Seat;
    report(seat, (watcher) => watcher.paid?.(seat, coins));
  };
  player.maxGunId = 4;
  shoot(1.9e7);
  // Type 3001 lies above the classic ponds, so this payment must not count. If it did, the packet
  // would be full and the next answer 1.
  shoot(1e9, 3001);
  expect((await ask({ state: 1 })).state).toBe(0);
  shoot(1e9);
  // Nothing opens before a draw has begun, and nothing twice.
  expect((await ask({ hbCount: 4 })).state).toBe(0);
  expect((await ask({ state: 1 })).state).toBe(1);
  expect([(await ask({ hbCount: 4 })).state, (await ask({ hbCount: 4 })).state]).toEqual([2, 0]);
  expect([packetsOf(player).spent, pearlsOf(player).won]).toEqual([0, 1]);

  const exchange = () => client.ask('RedPakEcReq', { ecId: 40021 }, 'RedPakEcRes');
  // One exchange costs 50, so 99.9 pays for the first and leaves 49.9, too little for a second.
  pearlsOf(player).won = 99.9;
  const before = amountOf(player, 10012);
  expect([(await exchange()).getItems.length, (await exchange()).getItems.length]).toEqual([1, 0]);
  expect(amountOf(player, 10012)).toBe(before + 50);
  expect(await client.ask('RedPakEcInfoReq', {}, 'RedPakEcInfoRes')).toMatchObject({ getCount: 1, stateType: 0 });

  for (let opened = 1; opened < 5; opened++) {
    shoot(1e11);
    await ask({ state: 1 });
    await ask({ hbCount: 0 });
  }
  expect((await client.next('RedPakLevelUpNotify')).newLevel).toBe(2);
});

test('a new run goes on where the last one ended, and begins anew only after the last packet of all', async () => {
  const { player } = await newGuest(server.host);
  beginNow(packets);
  Object.assign(packetsOf(player), { level: 3, opened: 2, spent: 5e9 });
  skip(2 * packets.days * DAY);
  closeRuns(player);
  expect(packetsOf(player)).toMatchObject({ level: 3, opened: 2, spent: 5e9 });
  const last = Math.max(...T_RedPak_Table.getAllVo().map(({ roomId }) => roomId));
  // With opened equal to the number of packets in the last level, none is left to fill. This is
  // the one state that a new run resets.
  Object.assign(packetsOf(player), { level: last, opened: T_RedPak_Table.getVoByLevel(last).length });
  expect(packetNow(packetsOf(player))).toBeUndefined();
  skip(packets.days * DAY);
  expect(packetsOf(player)).toMatchObject({ level: 1, opened: 0 });
});
