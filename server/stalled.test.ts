/*
 * Puts the limits on plain HTTP sockets to the test with real connections over loopback, against a
 * small server of its own. Clients made by the helper start paused, so an answer of 10 MB stays
 * unread until one resumes. How many connections the server still counts shows what it has ended.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { MOST_CALLS, MOST_STALLED } from './limits';
import { endStalled, watchSockets } from './stalled';

vi.hoisted(() => {
  const few = { userLimits: { open_files: { soft: 400 } } };
  vi.spyOn(process.report, 'getReport').mockReturnValue(few as never);
});
const SEA = Buffer.alloc(10_000_000);
const server = createServer(({ url }, answer) => answer.end(url === '/' ? SEA : 'foam'));
const ASK = 'GET / HTTP/1.1\r\nhost: sea\r\n\r\n';
const ASK_LITTLE = 'GET /foam HTTP/1.1\r\nhost: sea\r\n\r\n';
const clients: Socket[] = [];
const port = (): number => (server.address() as AddressInfo).port;
beforeAll(async () => {
  watchSockets(server);
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', 2000, done));
});
afterAll(() => {
  for (const client of clients) client.destroy();
  server.close();
});

const connections = promisify(server.getConnections.bind(server));
const connected = (count: number): Promise<void> => vi.waitFor(async () => expect(await connections()).toBe(count));
const call = (count: number, text = '', localAddress = '127.0.0.1'): Socket[] =>
  Array.from({ length: count }, () => {
    const client = connect({ port: port(), host: '127.0.0.1', localAddress }).pause();
    client.on('error', () => {}).write(text);
    clients.push(client);
    return client;
  });

test('of a home that says nothing or reads nothing the newest sockets stay, and all on which more than a trickle moves', async () => {
  const [reader, trickler] = call(2);
  call(10, ASK);
  await connected(12);
  call(MOST_STALLED);
  await connected(MOST_STALLED + 12);
  // The first look only notes what has moved: a new socket starts from minus infinity, so none
  // counts as stalled yet.
  endStalled();
  trickler.write('G');
  reader.write(ASK);
  await new Promise((done) => reader.once('data', done).resume());
  endStalled();
  // Counted from the newest back, the silent ones fill the allowance of MOST_STALLED. The ten
  // askers and the trickler, with its one byte against 1000, are older and go; the reader isn't
  // counted at all.
  await connected(MOST_STALLED + 1);
  expect(reader.destroyed).toBe(false);
});

test('whoever opens sockets without an end loses his own, and others still get in', async () => {
  for (const client of clients.splice(0)) client.destroy();
  await connected(0);
  const [other] = call(1, ASK, '127.0.0.2');
  await once(other.resume(), 'data');
  call(MOST_CALLS + 50);
  await connected(MOST_CALLS);
  const [newcomer] = call(1, ASK, '127.0.0.3');
  await once(newcomer.resume(), 'data');
  // The limit was passed by 51, then by one more, and the home with the most lost its oldest each
  // time, although other is older than all of those.
  await connected(MOST_CALLS);
  expect(other.destroyed).toBe(false);
});

test('one socket brings any number of requests, but not all at once', async () => {
  const client = connect(port(), '127.0.0.1');
  clients.push(client);
  for (let i = 0; i < 150; i++) {
    client.write(ASK_LITTLE);
    await once(client, 'data');
  }
  // Eight requests may wait on a socket and the ninth ends it. The 150 before were each sent only
  // after an answer had come.
  client.on('error', () => {}).write(ASK_LITTLE.repeat(100));
  const answer = vi.fn();
  client.on('data', answer);
  await once(client, 'close');
  expect(answer.mock.calls.join('').split('foam').length).toBeLessThan(20);
});

test('no line begins on a socket that leaves its answers unread', async () => {
  for (const client of clients.splice(0)) client.destroy();
  await connected(0);
  const line = 'GET /ws HTTP/1.1\r\nhost: sea\r\nconnection: upgrade\r\nupgrade: websocket\r\n\r\n';
  const [client] = call(1, ASK + line);
  // Without this wait a count of 0 could be met before the socket has even arrived.
  await once(client, 'connect');
  await connected(0);
});
