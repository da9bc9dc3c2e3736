import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { endStalled, watchSockets } from './stalled';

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

test('of a home that says nothing or reads nothing the newest sockets stay, and all on which more than a trickle moves', async () => {
  const connections = promisify(server.getConnections.bind(server));
  const connected = (count: number): Promise<void> => vi.waitFor(async () => expect(await connections()).toBe(count));
  const call = (count: number, text = ''): void => {
    for (let i = 0; i < count; i++) {
      const client = connect(port(), '127.0.0.1').pause();
      client.on('error', () => {}).write(text);
      clients.push(client);
    }
  };

  call(2);
  call(10, ASK);
  await connected(12);
  call(1000);
  await connected(1012);
  endStalled();
  const [reader, trickler] = clients;
  trickler.write('G');
  reader.write(ASK);
  await new Promise((done) => reader.once('data', done).resume());
  endStalled();
  await connected(1001);
  expect(reader.destroyed).toBe(false);
});

test('one socket brings any number of requests, but not all at once', async () => {
  const client = connect(port(), '127.0.0.1');
  clients.push(client);
  for (let i = 0; i < 150; i++) {
    client.write(ASK_LITTLE);
    await once(client, 'data');
  }
  client.on('error', () => {}).write(ASK_LITTLE.repeat(1000));
  const answer = vi.fn();
  client.on('data', answer);
  await once(client, 'close');
  expect(answer.mock.calls.join('').split('foam').length).toBeLessThan(200);
});
