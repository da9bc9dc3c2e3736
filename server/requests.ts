import type { IncomingMessage, ServerResponse } from 'node:http';
import { game } from './game';
import { callerOf } from './local';

const LARGEST = 8 * 1024;

const read = async (request: IncomingMessage): Promise<string | undefined> => {
  const pieces: Buffer[] = [];
  let size = 0;
  for await (const piece of request as AsyncIterable<Buffer>) {
    size += piece.length;
    if (size > LARGEST) return undefined;
    pieces.push(piece);
  }
  return Buffer.concat(pieces).toString('utf8');
};
type Value = string | number | boolean;
const isValue = (entry: [string, unknown]): entry is [string, Value] => /string|number|boolean/.test(typeof entry[1]);
/** Plain values only: strangers send what can't even be written out. */
const parsed = (text: string): Record<string, Value> => {
  try {
    return Object.fromEntries(Object.entries(JSON.parse(text) ?? {}).filter(isValue));
  } catch {
    return {};
  }
};

/** Answers what clients ask outside of their connection: each path belongs to a feature. */
export const answerRequest = async (request: IncomingMessage, response: ServerResponse): Promise<boolean> => {
  const path = (request.url ?? '/').slice(1).split('?')[0];
  const answer = request.method === 'POST' ? game.requests.get(path) : undefined;
  if (!answer) return false;
  // Who breaks off in the middle hears nothing, and is no error.
  const body = await read(request).catch(() => undefined);
  if (body === undefined) {
    response.writeHead(413, { Connection: 'close' }).end();
    return true;
  }
  const reply = await answer(parsed(body), callerOf(request), response);
  response.setHeader('Content-Type', 'text/plain; charset=utf-8');
  response.setHeader('Cache-Control', 'no-store');
  if (reply === undefined) response.writeHead(503).end();
  else response.end(typeof reply === 'string' ? reply : JSON.stringify(reply));
  return true;
};
