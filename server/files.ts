import { once } from 'node:events';
import type { Stats } from 'node:fs';
import { open, readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { callerOf } from './local';
import { Desk } from './turns';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.action': 'text/plain; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
};
const PACKED = new Set(['.html', '.js', '.css', '.json', '.svg', '.bin', '.action', '.txt']);
const YEAR = 'public, max-age=31536000, immutable';
/** Names that change with their content may be kept for ever. */
const NAMED_BY_CONTENT = /-[\w-]{8,}\.\w+$/;

const brotli = promisify(brotliCompress);
const CODINGS = {
  br: (bytes: Buffer) => brotli(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 8 } }),
  gzip: promisify<Buffer, Buffer>(gzip),
};
type Coding = keyof typeof CODINGS;
const compressed = new Map<string, { tag: string; bytes: Promise<Buffer> }>();

/** Text files are sent compressed, worked out once for each version of the file. */
const packed = (file: string, tag: string, coding: Coding): Promise<Buffer> => {
  const known = compressed.get(coding + file);
  if (known?.tag === tag) return known.bytes;
  const bytes = readFile(file).then(CODINGS[coding]);
  compressed.set(coding + file, { tag, bytes });
  bytes.catch(() => compressed.delete(coding + file));
  return bytes;
};
/** Browsers offer brotli only to safe pages and to those of the machine itself. */
const codingFor = (file: string, request: IncomingMessage): Coding | undefined => {
  if (!PACKED.has(extname(file))) return undefined;
  const offered = String(request.headers['accept-encoding']);
  return (['br', 'gzip'] as const).find((coding) => new RegExp(`\\b${coding}\\b`).test(offered));
};

/** Reading shares its threads with hashing and the store, and who reads fast would have them all. */
const reading = new Desk(1);
const PIECE = 64 * 1024;

/** Sends so many bytes of a file, piece by piece: homes take turns, and whoever reads slowly keeps nobody waiting. */
const sendPieces = async (file: string, size: number, address: string, response: ServerResponse): Promise<void> => {
  const gone = new Promise((leaves) => response.once('close', leaves));
  const source = await open(file);
  try {
    for (let sent = 0; sent < size; ) {
      if (response.writableNeedDrain) await Promise.race([gone, once(response, 'drain')]);
      if (response.destroyed) return;
      const length = Math.min(PIECE, size - sent);
      const { bytesRead, buffer } = await reading.do(address, () => source.read(Buffer.allocUnsafe(length), 0, length));
      if (!bytesRead) throw new Error(`${file} has become shorter`);
      sent += bytesRead;
      response.write(buffer.subarray(0, bytesRead));
    }
    response.end();
  } finally {
    await source.close();
  }
};

const send = async (file: string, info: Stats, request: IncomingMessage, response: ServerResponse): Promise<void> => {
  const tag = `"${info.size.toString(36)}-${Math.floor(info.mtimeMs).toString(36)}"`;
  response.setHeader('Content-Type', TYPES[extname(file)] ?? 'application/octet-stream');
  response.setHeader('Cache-Control', NAMED_BY_CONTENT.test(file) ? YEAR : 'no-cache');
  response.setHeader('ETag', tag);
  response.setHeader('Vary', 'Accept-Encoding');
  response.setHeader('X-Content-Type-Options', 'nosniff');
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }
  const coding = codingFor(file, request);
  const bytes = coding && (await packed(file, tag, coding));
  if (coding) response.setHeader('Content-Encoding', coding);
  response.setHeader('Content-Length', bytes?.length ?? info.size);
  if (request.method === 'HEAD') response.end();
  else if (bytes) response.end(bytes);
  // The size is told already: what can't be sent whole breaks off.
  else await sendPieces(file, info.size, callerOf(request).address, response).catch(() => response.destroy());
};

/** Serves the files below some folders: each address prefix has one. The answer tells whether there was one. */
export const serveFiles = (folders: Readonly<Record<string, string>>) => {
  const prefixes = Object.entries(folders).sort(([a], [b]) => b.length - a.length);
  return async (request: IncomingMessage, response: ServerResponse): Promise<boolean> => {
    if (request.method !== 'GET' && request.method !== 'HEAD') return false;
    let path: string;
    try {
      path = decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname);
    } catch {
      return false;
    }
    const found = prefixes.find(([prefix]) => path.startsWith(prefix));
    if (!found || path.includes('\0')) return false;
    const [prefix, folder] = found;
    const file = join(folder, normalize(`/${path.slice(prefix.length) || 'index.html'}`));
    if (!file.startsWith(folder + sep)) return false;
    const info = await stat(file).catch(() => undefined);
    if (!info?.isFile()) return false;
    await send(file, info, request, response);
    return true;
  };
};
