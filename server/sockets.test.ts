/*
 * Plays crowds, floods and idlers against the server's rules for its lines, most of them over real
 * connections. The tests share one server in this process, and with it one list of lines: what a
 * test leaves open takes places in the next. A forwarded header gives clients their addresses, and
 * spies reach the server's own objects.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect as call, type Socket } from 'node:net';
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { Client } from './client';
import { Connection } from './connection';
import { game } from './game';
import { MOST_LINES } from './limits';
import { seatOf, stepRooms } from './room/rooms';
import { checkLines, openSockets } from './sockets';
import { newGuest, testServer } from './testServer';
import { inTurn } from './turns';

// Hoisted above the imports, because a limit that a module works out while it loads must already
// find 100 open files.
vi.hoisted(() => {
  const few = { userLimits: { open_files: { soft: 100 } } };
  vi.spyOn(process.report, 'getReport').mockReturnValue(few as never);
});
const server = testServer();
const MINUTE = 60_000;
const connect = (address: string, host = server.host): Promise<Client> =>
  Client.connect(host, { 'x-forwarded-for': address });
const lost = (lines: Client[]): number => lines.filter(({ closed }) => closed).length;

test('a crowd of silent lines ends its own oldest: no newcomer, no player, and nobody whose room still loads', async () => {
  const CROWD = '10.0.0.1';
  const [first, hall] = [await connect(CROWD), await connect(CROWD)];
  await hall.ask('LoginReq', {}, 'LoginRes');
  const { client, player } = await newGuest(server.host);
  const { ip } = await client.ask('RoomInfoReq', { type: 1 }, 'RoomInfoRes');
  const loading = await connect(CROWD, ip);
  const elsewhere = await connect('10.0.0.2');
  const crowd = await Promise.all(Array.from({ length: MOST_LINES }, () => connect(CROWD)));
  // Beside the crowd stand first, hall, client, loading and elsewhere, so the limit is passed by
  // five. Hall and loading count for players of their own; the others at that address have none
  // and form one group, which loses its oldest five: first and four of the crowd.
  await vi.waitFor(() => expect([first.closed, lost(crowd)]).toEqual([true, 4]));
  const newcomer = await connect(CROWD);
  expect((await newcomer.ask('LoginReq', {}, 'LoginRes')).state).toBe(10);
  expect(elsewhere.closed).toBe(false);

  // Eleven minutes exceed the longest wait of ten. Loading has no player yet, but its path leads
  // to a taken seat, which sets its wait back to 0.
  checkLines(11 * MINUTE);
  await vi.waitFor(() => expect([elsewhere, ...crowd].every(({ closed }) => closed)).toBe(true));
  expect([hall, client, newcomer, loading].map(({ closed }) => closed)).toEqual([false, false, false, false]);
  // His seat is given up, and with it the way that the line leads.
  while (seatOf(player.id)) stepRooms(MINUTE);
  await loading.ask('IntoRoomReq', {}, 'IntoRoomRes');
  // The path leads to no seat now, so this time the minutes count.
  checkLines(11 * MINUTE);
  await vi.waitFor(() => expect(loading.closed).toBe(true));
  for (const line of [hall, client, newcomer]) line.close();
  await vi.waitFor(() => expect(lost([hall, client, newcomer])).toBe(3));
});

test('who logs in takes no more places: whoever has the most lines at the most crowded address loses them', async () => {
  // The further lines log in with the id and key that the first was given, so they count for one
  // player.
  const enter = async (address: string, count: number): Promise<Client[]> => {
    const lines = [await connect(address)];
    const { playerInfo, lsk } = await lines[0].ask('LoginReq', {}, 'LoginRes');
    while (lines.length < count) {
      const line = await connect(address);
      await line.ask('LoginReq', { userId: playerInfo?.userId, lsk, isFromQuit: 1 }, 'LoginRes');
      lines.push(line);
    }
    return lines;
  };
  const school = (await Promise.all(Array.from({ length: 15 }, () => enter('10.0.0.3', 1)))).flat();
  const neighbours = (await Promise.all(Array.from({ length: 5 }, () => enter('10.0.0.4', 1)))).flat();
  const greedy: Client[] = [];
  // Twenty others hold one line each, so the limit is passed by at least 20. At this address a
  // neighbour's one line stands against up to four of a greedy player, who therefore bears the
  // loss.
  while (greedy.length < MOST_LINES) greedy.push(...(await enter('10.0.0.4', 4)));
  await vi.waitFor(() => expect(greedy.length - lost(greedy)).toBe(MOST_LINES - school.length - neighbours.length));
  expect([lost(school), lost(neighbours)]).toEqual([0, 0]);
});

test('of a flood next to nothing waits for its turn', async () => {
  const receive = vi.spyOn(game, 'receive');
  const line = await connect('10.0.0.5');
  for (let i = 0; i < 4000; i++) line.send('Heartbeat');
  line.close();
  await vi.waitFor(() => expect(line.closed).toBe(true));
  expect(receive.mock.calls.length).toBeLessThan(2000);
});

test('of pings that come at once few are answered, but surely the last', async () => {
  const line = new WebSocket(`ws://${server.host}/ws`);
  await once(line, 'open');
  const answers: string[] = [];
  line.on('pong', (mark) => answers.push(String(mark)));
  // Each ping carries its number and the pong brings it back, which shows which ones were
  // answered.
  for (let i = 1; i <= 100; i++) line.ping(`${i}`);
  await vi.waitFor(() => expect(answers.at(-1)).toBe('100'));
  expect(answers.length).toBeLessThan(50);
});

test.each(['ping', 'pong'] as const)('who sends a %s without an end loses his line', async (kind) => {
  const line = new WebSocket(`ws://${server.host}/ws`);
  await once(line, 'open');
  // The loop never yields, so the whole flood is sent before this side can notice that its line
  // has ended.
  for (let i = 0; i < 5000; i++) line[kind]();
  await vi.waitFor(() => expect(line.readyState).toBe(WebSocket.CLOSED));
});

test('who pings and never reads loses it, too', async () => {
  // 16 MiB stand for answers that were sent and never read.
  const socket = { bufferedAmount: 2 ** 24, pong: vi.fn(), terminate: vi.fn() };
  new Connection(socket as unknown as WebSocket, '/ws', server.host, false, '').hearPing('?');
  await vi.waitFor(() => expect(socket.terminate).toHaveBeenCalled());
});

test('that he has got something counts after all that he said before, however busy the server is', async () => {
  let time = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => time);
  const socket = { readyState: 1, OPEN: 1, ping: vi.fn() };
  const line = new Connection(socket as unknown as WebSocket, '/ws', '', false, '10.0.0.5');
  const heard: string[] = [];
  line.whenGot(() => heard.push('got'));
  await vi.waitFor(() => expect(socket.ping).toHaveBeenCalled());
  // Time moves only here: the job seems to take 100 ms, which makes the server look busy. The pong
  // comes in after 'said' was handed over, and must not overtake it.
  inTurn('10.0.0.5', () => {
    time += 100;
  });
  inTurn('10.0.0.5', () => heard.push('said'));
  line.hearPong(socket.ping.mock.calls[0][0]);
  await vi.waitFor(() => expect(heard).toEqual(['said', 'got']));
  clock.mockRestore();
});

test('who asks wrongly for a line reads why, and keeps no socket if he reads nothing', async () => {
  const gate = createServer();
  openSockets(gate);
  // What the server sends ahead on the first and the second socket. 20 MB are more than the
  // buffers on the way take, so the second refusal is stuck behind them.
  const unread = [0, 20_000_000];
  const held: Socket[] = [];
  gate.on('connection', (socket) => {
    socket.write(Buffer.alloc(unread[held.length]));
    held.push(socket);
  });
  await once(gate.listen(0), 'listening');
  const ask = (): Socket => {
    const caller = call((gate.address() as AddressInfo).port).on('error', () => {});
    // The upgrade lacks the key that a WebSocket handshake demands, so it is refused.
    caller.write('GET /ws HTTP/1.1\r\nhost: sea\r\nconnection: upgrade\r\nupgrade: websocket\r\n\r\n');
    return caller;
  };
  const answer = vi.fn();
  ask().on('data', answer);
  await vi.waitFor(() => expect(answer.mock.calls.join()).toContain('400 Bad Request'));
  const idler = ask().pause();
  // The second never reads, so its socket can't finish by itself: it goes only because the server
  // destroys it without waiting.
  await vi.waitFor(() => expect(held.map(({ destroyed }) => destroyed)).toEqual([true, true]));
  idler.destroy();
  gate.close();
});
