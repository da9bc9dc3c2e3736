/*
 * Asks a real HTTP server on the loopback address for files in a temporary folder, and checks
 * headers, paths that must find nothing, and that no file stays open. The last two tests break a
 * connection at chosen moments and then count this process's descriptors through /proc, which is
 * why they need Linux. All tests share the server and its folder.
 */
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readlinkSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { type FileHandle, open } from 'node:fs/promises';
import { createServer, request, type Server } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { serveFiles } from './files';
import { takingTurns } from './turns';

const home = mkdtempSync(join(tmpdir(), 'files-'));
let server: Server;
let origin: string;

beforeAll(async () => {
  writeFileSync(join(home, 'index.html'), '<p>潮汐</p>');
  writeFileSync(join(home, 'fish-0a1b2c3d.webp'), 'picture');
  // WebP isn't compressed, so both pictures go out in pieces of 65,536 bytes: this one in two
  // reads, 65,536 and 34,464, the next in sixteen.
  writeFileSync(join(home, 'shore.webp'), Buffer.alloc(100_000));
  writeFileSync(join(home, 'sea.webp'), Buffer.alloc(1_000_000));
  const files = serveFiles({ '/': home });
  server = createServer(
    takingTurns(async (asked, answer) => {
      // False means that nothing was answered yet, so the 404 is left to the caller.
      if (!(await files(asked, answer))) answer.writeHead(404).end();
    }),
  );
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.close();
  rmSync(home, { recursive: true });
});

test('a page comes packed and is asked for again; a picture named by its content stays', async () => {
  const page = await fetch(origin);
  expect(await page.text()).toBe('<p>潮汐</p>');
  expect(page.headers.get('content-encoding')).toBe('gzip');
  expect(page.headers.get('cache-control')).toBe('no-cache');
  const again = await fetch(origin, { headers: { 'if-none-match': page.headers.get('etag') ?? '' } });
  expect(again.status).toBe(304);
  const picture = await fetch(`${origin}/fish-0a1b2c3d.webp`);
  expect(picture.headers.get('cache-control')).toContain('immutable');
});

/** Asks for a path as it stands: `fetch` would tidy it up first. */
const statusOf = (path: string): Promise<number | undefined> =>
  new Promise((done) => request(origin, { path }, (answer) => done(answer.resume().statusCode)).end());

// They fail at different steps: the URL parser resolves plain and encoded dots, %2f survives it
// and is held below the folder by normalize, %00 is turned away, a lone % can't be decoded, and //
// is no valid URL.
test.each(['/../package.json', '/%2e%2e/%2e%2e/etc/passwd', '/..%2f..%2fetc%2fpasswd', '/%00', '/%', '/none', '//'])(
  'nothing is served at %s',
  async (path) => expect(await statusOf(path)).toBe(404),
);

/** Other tests run in the same process: only what is open of our own file counts. */
const timesOpen = (file: string): number =>
  readdirSync('/proc/self/fd').filter((name) => {
    try {
      return readlinkSync(`/proc/self/fd/${name}`) === file;
    } catch {
      return false; // closed meanwhile
    }
  }).length;

test.skipIf(process.platform !== 'linux')('who asks for much ahead and hangs up leaves no file open', async () => {
  // The links in /proc show real paths, so a temporary folder behind a symlink would never match.
  const sea = realpathSync(join(home, 'sea.webp'));
  const { port } = server.address() as AddressInfo;
  // Paused, it reads nothing: the buffers fill, and the answer waits for a drain with its file
  // open.
  const caller = connect(port, '127.0.0.1').pause();
  caller.write('GET /sea.webp HTTP/1.1\r\nhost: sea\r\n\r\n'.repeat(300));
  const heard = vi.fn();
  server.on('request', heard);
  await vi.waitFor(() => expect(heard).toHaveBeenCalledTimes(300));
  await vi.waitFor(() => expect(timesOpen(sea)).toBeGreaterThan(0));
  caller.destroy();
  // A plain reader comes after all that those requests have begun.
  expect((await fetch(`${origin}/sea.webp`).then((answer) => answer.arrayBuffer())).byteLength).toBe(1_000_000);
  await vi.waitFor(() => expect(timesOpen(sea)).toBe(0));
});

test.skipIf(process.platform !== 'linux')('nor does who hangs up while the end of an answer is read', async () => {
  const sea = realpathSync(join(home, 'sea.webp'));
  const { port } = server.address() as AddressInfo;
  const caller = connect(port, '127.0.0.1').resume();
  const [socket] = await once(server, 'connection');
  // Node doesn't export the class of file handles; an open one leads to the prototype whose read
  // is replaced.
  const handle = await open(sea);
  const files = Object.getPrototypeOf(handle) as FileHandle;
  const { read } = files;
  const hangUp = vi
    .spyOn(files, 'read')
    .mockImplementationOnce(read)
    .mockImplementationOnce(async function (this: FileHandle, ...all: unknown[]) {
      caller.destroy();
      // The read goes on only once the server has seen the close, so its bytes come back to an
      // answer that is already gone.
      await new Promise((closes) => socket.once('close', closes));
      return read.apply(this, all as never);
    });
  // Left open, this handle would itself count as an open sea.webp.
  await handle.close();
  // Both requests go out at once: the second read is the end of shore, with sea still queued
  // behind it on the same connection.
  caller.write(['shore', 'sea'].map((name) => `GET /${name}.webp HTTP/1.1\r\nhost: sea\r\n\r\n`).join(''));
  await vi.waitFor(() => expect(hangUp.mock.calls.length).toBeGreaterThan(1));
  expect((await fetch(`${origin}/sea.webp`).then((answer) => answer.arrayBuffer())).byteLength).toBe(1_000_000);
  await vi.waitFor(() => expect(timesOpen(sea)).toBe(0));
});
