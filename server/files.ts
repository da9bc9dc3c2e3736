import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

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
const PACKED = new Set(['.html', '.js', '.css', '.json', '.svg', '.bin']);
const YEAR = 'public, max-age=31536000, immutable';
/** Names that change with their content may be kept for ever. */
const NAMED_BY_CONTENT = /-[\w-]{8,}\.\w+$/;

const compress = promisify(brotliCompress);
const compressed = new Map<string, { time: number; bytes: Buffer }>();

/** Text files are sent compressed, worked out once for each version of the file. */
const packed = async (file: string, time: number): Promise<Buffer> => {
  const known = compressed.get(file);
  if (known?.time === time) return known.bytes;
  const bytes = await compress(await readFile(file), { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } });
  compressed.set(file, { time, bytes });
  return bytes;
};

/** Serves the files below some folders: each address prefix has one. */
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

    const type = extname(file);
    response.setHeader('Content-Type', TYPES[type] ?? 'application/octet-stream');
    response.setHeader('Cache-Control', NAMED_BY_CONTENT.test(file) ? YEAR : 'no-cache');
    response.setHeader('X-Content-Type-Options', 'nosniff');
    if (PACKED.has(type) && /\bbr\b/.test(String(request.headers['accept-encoding']))) {
      const bytes = await packed(file, info.mtimeMs);
      response.setHeader('Content-Encoding', 'br');
      response.setHeader('Content-Length', bytes.length);
      response.end(request.method === 'HEAD' ? undefined : bytes);
      return true;
    }
    response.setHeader('Content-Length', info.size);
    if (request.method === 'HEAD') response.end();
    else createReadStream(file).pipe(response);
    return true;
  };
};
