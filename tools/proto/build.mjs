// Compiles the message schema for client and server: build/proto/messages.js with its types.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { tsImport } from 'tsx/esm/api';
import { codeOf } from './code.mjs';
import { messagesIn } from './schema.mjs';
import { typesOf } from './types.mjs';

const HERE = import.meta.dirname;
const ROOT = resolve(HERE, '../..');
const SCHEMAS = join(ROOT, 'src/proto');
const EVENTS = join(ROOT, 'src/config/eventList.ts');
const OUT = join(ROOT, 'build/proto');

const schemas = readdirSync(SCHEMAS).filter((file) => file.endsWith('.proto'));
const sources = [
  EVENTS,
  ...schemas.map((file) => join(SCHEMAS, file)),
  ...readdirSync(HERE).map((file) => join(HERE, file)),
].map((file) => readFileSync(file));
const mark = createHash('sha256').update(Buffer.concat(sources)).digest('hex');
const note = join(OUT, 'mark');

/** An event's messages are numbered in their order, from the number in its row. */
const idsOf = (event, messages, rows) => {
  const first = rows[event]?.messages;
  if (!first) throw new Error(`${event}.proto: the row "${event}" in eventList.ts must say where its messages begin`);
  return messages.map(({ name }, i) => [name, first + i]);
};

if (!existsSync(note) || readFileSync(note, 'utf8') !== mark) {
  const { EVENTS: rows } = await tsImport(EVENTS, import.meta.url);
  const messages = [];
  const ids = [];
  for (const file of schemas) {
    const own = messagesIn(readFileSync(join(SCHEMAS, file), 'utf8'));
    messages.push(...own);
    if (file !== 'messages.proto') ids.push(...idsOf(file.replace('.proto', ''), own, rows));
  }
  mkdirSync(OUT, { recursive: true });
  writeFileSync(join(OUT, 'messages.js'), codeOf(messages, ids));
  writeFileSync(join(OUT, 'messages.d.ts'), typesOf(messages, ids));
  writeFileSync(note, mark);
  console.log('Messages compiled');
}
