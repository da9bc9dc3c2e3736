// Compiles the message schema for client and server: build/proto/messages.js with its types.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { tsImport } from 'tsx/esm/api';
import { codeOf } from './code.mjs';
import { messagesIn } from './schema.mjs';
import { typesOf } from './types.mjs';

const HERE = import.meta.dirname;
const ROOT = resolve(HERE, '../..');
const SCHEMAS = join(ROOT, 'src/proto');
const IDS = join(SCHEMAS, 'ids.ts');
const EVENTS = join(ROOT, 'src/config/eventList.ts');
const OUT = join(ROOT, 'build/proto');

const schemas = readdirSync(SCHEMAS).filter((file) => file.endsWith('.proto'));
/**
 * The generator's own files are hashed along with the event list, ids and schemas, so a change to
 * how code is written also compiles the messages anew.
 */
const sources = [
  EVENTS,
  IDS,
  ...schemas.map((file) => join(SCHEMAS, file)),
  ...readdirSync(HERE).map((file) => join(HERE, file)),
].map((file) => readFileSync(file));
const mark = createHash('sha256').update(Buffer.concat(sources)).digest('hex');
const note = join(OUT, 'mark');

/** An event's messages are numbered in their order, from the number in its row. */
const idsOf = (events, rows) => {
  // Comes before the numbering, which reads `rows[event].messages` and would fail there without
  // naming the file.
  const stray = events.find(([event]) => !rows[event]);
  if (stray) throw new Error(`${stray[0]}.proto bears the name of no event: other messages stand in messages.proto`);
  const known = readFileSync(IDS, 'utf8').matchAll(/^ {2}(\w+): (\d+),$/gm);
  // Begins with the numbers of ids.ts and grows with each event, so a clash is found against
  // either.
  const taken = new Map([...known].map(([, name, id]) => [Number(id), name]));
  const faults = [];
  const ids = events.flatMap(([event, messages]) =>
    messages.map(({ name }, i) => {
      // A row with `messages: 40` and three messages gives 40, 41 and 42. Without `messages` the
      // sum is NaN, which counts as missing and is not entered in `taken`.
      const id = rows[event].messages + i;
      if (!id || taken.has(id)) faults.push({ event, messages, fault: id ? `meets ${taken.get(id)}` : 'is missing' });
      if (id) taken.set(id, `${name} of ${event}.proto`);
      return [name, id];
    }),
  );
  if (!faults.length) return ids;
  const [{ event, messages, fault }] = faults;
  // Only the first fault is told. The search climbs until the event's whole block fits: for two
  // messages from 40, with 40 to 42 taken, it offers 43.
  let free = rows[event].messages ?? Math.min(...taken.keys());
  while (messages.some((_, i) => taken.has(free + i))) free++;
  throw new Error(
    `${event}.proto: \`messages\` in its row of eventList.ts ${fault}; ${free} is free for whichever is new`,
  );
};

if (!existsSync(note) || readFileSync(note, 'utf8') !== mark) {
  const { EVENTS: rows } = await tsImport(pathToFileURL(EVENTS).href, import.meta.url);
  const files = messagesIn(schemas.map((file) => [file, readFileSync(join(SCHEMAS, file), 'utf8')]));
  const messages = files.flatMap(([, own]) => own);
  // Messages of messages.proto get no number from a row, yet `codeOf` and `typesOf` receive them
  // with the rest.
  const ids = idsOf(
    files.flatMap(([file, own]) => (file === 'messages.proto' ? [] : [[file.replace('.proto', ''), own]])),
    rows,
  );
  mkdirSync(OUT, { recursive: true });
  writeFileSync(join(OUT, 'messages.js'), codeOf(messages, ids));
  writeFileSync(join(OUT, 'messages.d.ts'), typesOf(messages, ids));
  // Written last: if anything above throws, the old mark stays and the next run compiles again.
  writeFileSync(note, mark);
  console.log('Messages compiled');
}
