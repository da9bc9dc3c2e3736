// Compiles the message schema for client and server: build/proto/messages.js with its types.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { codeOf } from './code.mjs';
import { messagesIn } from './schema.mjs';
import { typesOf } from './types.mjs';

const HERE = import.meta.dirname;
const ROOT = resolve(HERE, '../..');
const SCHEMA = join(ROOT, 'src/proto/messages.proto');
const OUT = join(ROOT, 'build/proto');

const sources = [SCHEMA, ...readdirSync(HERE).map((file) => join(HERE, file))].map((file) => readFileSync(file));
const mark = createHash('sha256').update(Buffer.concat(sources)).digest('hex');
const note = join(OUT, 'mark');
if (!existsSync(note) || readFileSync(note, 'utf8') !== mark) {
  const messages = messagesIn(readFileSync(SCHEMA, 'utf8'));
  mkdirSync(OUT, { recursive: true });
  writeFileSync(join(OUT, 'messages.js'), codeOf(messages));
  writeFileSync(join(OUT, 'messages.d.ts'), typesOf(messages));
  writeFileSync(note, mark);
  console.log('Messages compiled');
}
