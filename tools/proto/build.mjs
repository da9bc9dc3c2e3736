// Compiles the message schema for client and server: build/proto/messages.js with its types.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import pbjs from 'protobufjs-cli/pbjs.js';
import { typesOf } from './types.mjs';

const ROOT = resolve(import.meta.dirname, '../..');
const SCHEMA = join(ROOT, 'src/proto/messages.proto');
const OUT = join(ROOT, 'build/proto');

const OPTIONS = [
  '--no-create',
  '--no-verify',
  '--no-convert',
  '--no-delimited',
  '--no-typeurl',
  '--no-service',
  '--no-comments',
];

const compiled = () =>
  new Promise((done, fail) => {
    pbjs.main(
      ['-t', 'static-module', '-w', 'es6', '--es6', '--keep-case', '--force-number', ...OPTIONS, SCHEMA],
      (error, output) => (error ? fail(error) : done(output)),
    );
  });

const sources = [SCHEMA, import.meta.filename, join(import.meta.dirname, 'types.mjs')].map((file) =>
  readFileSync(file),
);
const mark = createHash('sha256').update(Buffer.concat(sources)).digest('hex');
const note = join(OUT, 'mark');
if (!existsSync(note) || readFileSync(note, 'utf8') !== mark) {
  mkdirSync(OUT, { recursive: true });
  writeFileSync(join(OUT, 'messages.js'), await compiled());
  writeFileSync(join(OUT, 'messages.d.ts'), typesOf(readFileSync(SCHEMA, 'utf8')));
  writeFileSync(note, mark);
  console.log('Messages compiled');
}
