import type { IncomingMessage, ServerResponse } from 'node:http';
import { game } from './game';
import { isLocal } from './local';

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
const parsed = (text: string): Record<string, unknown> => {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? { ...value } : {};
  } catch {
    return {};
  }
};

/** Answers what clients ask outside of their connection: each path belongs to a feature. */
export const answerRequest = async (request: IncomingMessage, response: ServerResponse): Promise<boolean> => {
  const path = (request.url ?? '/').slice(1).split('?')[0];
  const answer = request.method === 'POST' ? game.requests.get(path) : undefined;
  if (!answer) return false;
  const body = await read(request);
  if (body === undefined) {
    response.writeHead(413, { Connection: 'close' }).end();
    return true;
  }
  const reply = answer(parsed(body), isLocal(request));
  response.setHeader('Content-Type', 'text/plain; charset=utf-8');
  response.setHeader('Cache-Control', 'no-store');
  // Whoever reports a payment never does it again: no crash may take back what he was told.
  game.afterSaving(() => response.end(typeof reply === 'string' ? reply : JSON.stringify(reply)));
  return true;
};
