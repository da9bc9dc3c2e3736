import { expect, test, vi } from 'vitest';
import { Client } from './client';
import { seatOf, stepRooms } from './room/rooms';
import { checkLines } from './sockets';
import { newGuest, testServer } from './testServer';

const server = testServer();
const CROWD = { 'x-forwarded-for': '10.0.0.1' };
const MINUTE = 60_000;

test('a crowd of silent lines ends its own oldest: no newcomer, no player, and nobody whose room still loads', async () => {
  const connect = (headers = CROWD, host = server.host): Promise<Client> => Client.connect(host, headers);
  const [first, hall] = [await connect(), await connect()];
  await hall.ask('LoginReq', {}, 'LoginRes');
  const { client, player } = await newGuest(server.host);
  const { ip } = await client.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  const loading = await connect(CROWD, ip);
  const elsewhere = await connect({ 'x-forwarded-for': '10.0.0.2' });
  const crowd = await Promise.all(Array.from({ length: 500 }, () => connect()));
  await vi.waitFor(() => expect(first.closed).toBe(true));
  const newcomer = await connect();
  expect((await newcomer.ask('LoginReq', {}, 'LoginRes')).state).toBe(10);

  checkLines(11 * MINUTE);
  await vi.waitFor(() => expect([elsewhere, ...crowd].every(({ closed }) => closed)).toBe(true));
  expect([hall, client, newcomer, loading].map(({ closed }) => closed)).toEqual([false, false, false, false]);
  // His seat is given up, and with it the way that the line leads.
  while (seatOf(player.id)) stepRooms(MINUTE);
  await loading.ask('IntoRoomReq', {}, 'IntoRoomRes');
  checkLines(11 * MINUTE);
  await vi.waitFor(() => expect(loading.closed).toBe(true));
});
