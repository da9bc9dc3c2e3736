// The modules that drawings come from, each with a mark that changes when it or anything it imports does.
import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join, resolve, sep } from 'node:path';
import { threadId } from 'node:worker_threads';

const PROJECT = resolve(import.meta.dirname, '../..');
/** Where sources are read, and where everything generated goes: tests and benchmarks have places of their own. */
export const ROOT = process.env.PACK_ROOT ?? PROJECT;
const HOME = process.env.PACK_HOME ?? join(ROOT, 'build');
export const OUT = join(HOME, 'pack');
export const CACHE = join(HOME, 'cache');

export const markOf = (...parts) => {
  const hash = createHash('sha256');
  for (const part of parts) hash.update(part).update('\0');
  return hash.digest('hex').slice(0, 20);
};

/** All files of a kind below a folder, in a fixed order. */
export function filesBelow(folder, ending) {
  const home = join(ROOT, folder);
  if (!existsSync(home)) return [];
  return readdirSync(home, { recursive: true })
    .filter((name) => name.endsWith(ending))
    .sort()
    .map((name) => join(home, name));
}

const texts = new Map();
const textOf = (file) => {
  if (!texts.has(file)) texts.set(file, readFileSync(file));
  return texts.get(file);
};
const IMPORTS = /(?:from|import)\s*\(?\s*['"](\.[^'"]+)['"]/g;

function closure(file, seen = new Set()) {
  if (seen.has(file)) return seen;
  seen.add(file);
  for (const [, path] of textOf(file).toString().matchAll(IMPORTS)) {
    const next = join(dirname(file), path);
    // Of its rows only a fish's own belongs to its drawing.
    if (next.endsWith('fishArt.mjs')) continue;
    if (texts.has(next) || existsSync(next)) closure(next, seen);
  }
  return seen;
}

/** What the builder itself does to drawings, and with which tools. */
const BUILDER = ['worker.mjs', 'pieces.mjs', 'edges.mjs', 'webp.mjs', 'armature/pictures.mjs'].map((name) =>
  readFileSync(join(import.meta.dirname, name)),
);
const { devDependencies } = JSON.parse(readFileSync(join(PROJECT, 'package.json'), 'utf8'));
const TOOLS = Object.entries(devDependencies).filter(([name]) => /canvas|fonts|packer/.test(name));

export const markOfModule = (file) =>
  markOf(...BUILDER, ...TOOLS.flat(), ...[...closure(file)].sort().flatMap((each) => [place(each), textOf(each)]));
/** A path, or a message that begins with one, as people read it: from the top of the project, with slashes on Windows too. */
export const place = (text) => text.replaceAll(`${ROOT}${sep}`, '').replaceAll(sep, '/');

let parts = 0;
/** Writes a file that is whole as soon as it is there, also when two builds run at once. */
export function keep(file, content) {
  const part = `${file}.${process.pid}.${threadId}.${parts++}`;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(part, content);
  renameSync(part, file);
}

/** Whether a file is there. It then counts as needed today, so that nothing sweeps it away. */
export function has(file) {
  try {
    const now = Date.now() / 1000;
    utimesSync(file, now, now);
    return true;
  } catch {
    return false;
  }
}

/** What no build has needed for so long goes. Others may be building at this moment. */
export function sweep(folder, minutes) {
  if (!existsSync(folder)) return;
  const old = Date.now() - minutes * 60_000;
  for (const name of readdirSync(folder)) {
    const path = join(folder, name);
    const age = statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? Date.now();
    if (age < old) rmSync(path, { recursive: true, force: true });
  }
}
