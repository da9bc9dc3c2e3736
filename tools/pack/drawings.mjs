// The drawings that modules offer, each made once and then taken from the cache.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { FISH_ART } from '../../src/config/data/fishArt.mjs';
import { whereIs } from './armature/where.mjs';
import { CACHE, filesBelow, has, keep, markOf, markOfModule, place } from './sources.mjs';

const FOLDERS = ['resource/armatures', 'resource/art', 'resource/fonts'];
/** What a module may offer, with the key of its picture. What takes longest comes first. */
const KINDS = {
  armatures: (name) => `${name}_tex_png`,
  sheets: (name) => `${name}_png`,
  digits: (name) => `${name}_png`,
  pictures: (name, { opaque }) => `${name}_${opaque ? 'jpg' : 'png'}`,
};

/** All drawings of the modules, as jobs. */
async function jobsOfModules(crew) {
  const files = FOLDERS.flatMap((folder) => filesBelow(folder, '.mjs'));
  const jobs = (await Promise.all(files.map((file) => jobsOf(crew, file)))).flat();
  const order = Object.keys(KINDS);
  return jobs.sort((a, b) => order.indexOf(a.kind) - order.indexOf(b.kind));
}
const placeOf = (...marks) => join(CACHE, 'pieces', markOf(...marks));

async function jobsOf(crew, file) {
  // A module that offers nothing is a helper: looking at its text is much quicker than loading it.
  const text = readFileSync(file, 'utf8');
  const kinds = Object.keys(KINDS).filter((kind) =>
    new RegExp(`export (const|let|function) ${kind}\\b|export \\{[^}]*\\b${kind}\\b`).test(text),
  );
  if (!kinds.length) return [];
  const mark = markOfModule(file);
  const names = await namesIn(crew, file, kinds, mark);
  const cacheOf = (kind, name, fish) =>
    placeOf(mark, kind, name, ...fish.map((one) => JSON.stringify(FISH_ART[one] ?? {})));
  return kinds.flatMap((kind) =>
    names[kind].map(([name, fish]) => ({ kind, name, file, cache: cacheOf(kind, name, fish) })),
  );
}

/** What a module offers, without loading it when it is unchanged. */
async function namesIn(crew, file, kinds, mark) {
  const note = join(CACHE, 'names', `${mark}.json`);
  if (has(note)) return JSON.parse(readFileSync(note, 'utf8'));
  const names = await crew.work('names', { file, kinds });
  keep(note, JSON.stringify(names));
  return names;
}

/** What came of a job, drawn if it isn't known yet. */
async function pieceOf(crew, job) {
  const note = join(job.cache, 'piece.json');
  const made =
    has(job.cache) && existsSync(note) ? JSON.parse(readFileSync(note, 'utf8')) : await crew.work('draw', job);
  const key = KINDS[job.kind]?.(job.name, made);
  const folder = place(job.file).split('/').slice(1, -1).join('_');
  return { ...made, name: job.name, key, keys: [key, ...made.files], folder, file: job.file, cache: job.cache };
}

/**
 * Every drawing as a piece: its `key`, all `keys` that come of it, its `size` and what was cut off around it, the `folder`
 * and `file` it is from, and its place in the `cache`. Pictures that are `like` another have no piece: their keys join it.
 */
export async function drawings(crew) {
  const all = await Promise.all((await jobsOfModules(crew)).map((job) => pieceOf(crew, job)));
  const owners = new Map();
  for (const { keys, file, name } of all) {
    for (const key of keys) {
      const other = owners.get(key);
      if (other) throw new Error(`${whereIs(file, name)}: the key "${key}" is taken by ${place(other.file)}`);
      owners.set(key, { file });
    }
  }
  const pieces = new Map(all.filter(({ like }) => !like).map((piece) => [piece.key, { ...piece, also: [] }]));
  for (const { like, key, file, name } of all) {
    if (!like) continue;
    const shared = pieces.get(`${like}_png`) ?? pieces.get(`${like}_jpg`);
    if (!shared) throw new Error(`${whereIs(file, name)}: "${name}" is like "${like}", which isn't drawn`);
    shared.also.push(key);
  }
  return [...pieces.values()];
}

/** Plates for what is listed and not drawn. */
export const plates = (crew, keys) =>
  Promise.all(
    keys.map(async (key) => {
      const name = key.replace(/_(png|jpg)$/, '');
      const file = join(import.meta.dirname, 'plates.mjs');
      const cache = placeOf(markOfModule(file), key);
      return {
        ...(await pieceOf(crew, { kind: 'plates', name, file, cache })),
        key,
        keys: [key],
        also: [],
        plate: true,
      };
    }),
  );
