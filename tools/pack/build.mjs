// The resource pack: drawings, armatures, fonts, sounds and groups become files and one list of them.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { crew } from './crew.mjs';
import { fontEntries } from './fonts.mjs';
import { groupsFrom } from './groups.mjs';
import { pagesOf, standsAlone } from './pages.mjs';
import { soundEntries } from './sounds.mjs';
import { CACHE, filesBelow, keep, markOf, markOfModule, OUT, place } from './sources.mjs';

const KINDS = ['pictures', 'sheets', 'armatures', 'digits'];
const FOLDERS = ['resource/art', 'resource/armatures', 'resource/fonts'];
const QUALITY = 88;
const QUALITY_OPAQUE = 82;

/** Every drawing that the modules offer, with its place in the cache. */
async function drawings() {
  const found = [];
  for (const file of FOLDERS.flatMap((folder) => filesBelow(folder, '.mjs'))) {
    // A module that offers nothing is a helper: looking at its text is much quicker than loading it.
    const text = readFileSync(file, 'utf8');
    const kinds = KINDS.filter((kind) =>
      new RegExp(`export (const|let|function) ${kind}\\b|export \\{[^}]*\\b${kind}\\b`).test(text),
    );
    if (!kinds.length) continue;
    const mark = markOfModule(file);
    const names = await namesIn(file, kinds, mark);
    for (const kind of kinds) {
      for (const name of names[kind]) {
        found.push({ kind, name, file, shown: place(file), cache: join(CACHE, 'pieces', markOf(mark, kind, name)) });
      }
    }
  }
  return found;
}

/** What a module offers, without loading it when it is unchanged. */
async function namesIn(file, kinds, mark) {
  const note = join(CACHE, 'names', `${mark}.json`);
  if (existsSync(note)) return JSON.parse(readFileSync(note, 'utf8'));
  const module = await import(pathToFileURL(file).href);
  const names = Object.fromEntries(kinds.map((kind) => [kind, Object.keys(module[kind])]));
  keep(note, JSON.stringify(names));
  return names;
}

const PICTURE_KEY = {
  pictures: (name, { opaque }) => `${name}_${opaque ? 'jpg' : 'png'}`,
  sheets: (name) => `${name}_png`,
  armatures: (name) => `${name}_tex_png`,
  digits: (name) => `${name}_png`,
};

async function piecesOf(jobs) {
  const made = new Map();
  const missing = jobs.filter((job) => {
    const note = join(job.cache, 'piece.json');
    if (!existsSync(note)) return true;
    made.set(job, JSON.parse(readFileSync(note, 'utf8')));
    return false;
  });
  await crew('./draw.mjs', missing, (job, piece) => made.set(job, piece));
  const owners = new Map();
  return jobs.map((job) => {
    const piece = made.get(job);
    const key = PICTURE_KEY[job.kind](job.name, piece);
    const keys = [key, ...piece.files];
    for (const each of keys) {
      if (owners.has(each)) throw new Error(`${job.shown}: the key "${each}" is taken by ${owners.get(each)}`);
      owners.set(each, job.shown);
    }
    const folder = job.shown.split('/').slice(1, 3).join('_').replace('.mjs', '');
    return { ...piece, name: job.name, kind: job.kind, key, keys, folder, shown: job.shown, cache: job.cache };
  });
}

const TYPES = { json: 'json', dbbin: 'binary', fnt: 'font', txt: 'text' };
const ENDINGS = { json: 'json', binary: 'bin', font: 'json', text: 'txt' };

/** Puts a file into the pack under a name that changes with its content. */
export function publish(key, content, ending) {
  const url = `${ending === 'json' || ending === 'bin' ? 'data' : 'files'}/${key.replace(/\W/g, '_')}-${markOf(content).slice(0, 8)}.${ending}`;
  written.add(url);
  const file = join(OUT, url);
  if (!existsSync(file)) keep(file, content);
  return url;
}
const written = new Set();

export async function build() {
  const started = performance.now();
  written.clear();
  mkdirSync(join(OUT, 'pictures'), { recursive: true });
  const all = await piecesOf(await drawings());
  const [pieces, shared] = [all.filter(({ like }) => !like), all.filter(({ like }) => like)];
  const resources = {};
  const names = new Map();
  for (const { name, keys } of all) names.set(name, [...(names.get(name) ?? []), ...keys]);
  const sounds = soundEntries(publish);
  const fonts = await fontEntries(publish);
  for (const [key, entry] of Object.entries({ ...sounds, ...fonts })) {
    resources[key] = entry;
    names.set(key.replace(/_[^_]+$/, ''), [key]);
  }
  const { groups, undrawn, standIns } = await groupsFrom(names);
  for (const { key, like } of shared) {
    for (const keys of Object.values(groups)) if (keys.includes(key)) keys.push(`${like}_png`);
  }
  pieces.push(...standIns);

  // Pictures: pages for what is small, files of their own for the rest.
  const paintings = [];
  const painted = (key, width, height, places, opaque) => {
    const marks = places.map(({ x, y, piece }) => `${x},${y},${piece.cache}`);
    const url = `pictures/${key}-${markOf(...marks, `${QUALITY}`).slice(0, 10)}.webp`;
    written.add(url);
    const file = join(OUT, url);
    if (!existsSync(file)) {
      const pictures = places.map(({ x, y, piece }) => ({ x, y, picture: join(piece.cache, 'picture.png') }));
      paintings.push({ file, width, height, places: pictures, quality: opaque ? QUALITY_OPAQUE : QUALITY });
    }
    resources[key] = { type: 'image', url, size: [width, height] };
  };
  for (const { key, width, height, places } of pagesOf(pieces, groups)) {
    painted(key, width, height, places);
    for (const { x, y, piece } of places) {
      resources[piece.key] = {
        type: 'frame',
        page: key,
        at: [x, y, ...piece.size],
        ...(piece.trim && { trim: piece.trim }),
      };
    }
  }
  for (const piece of pieces.filter(standsAlone)) {
    const [width, height] = piece.size;
    if (!piece.trim) painted(piece.key, width, height, [{ x: 0, y: 0, piece }], piece.opaque);
    else {
      const page = `${piece.key}_page`;
      painted(page, width, height, [{ x: 0, y: 0, piece }]);
      resources[piece.key] = { type: 'frame', page, at: [0, 0, width, height], trim: piece.trim };
    }
  }
  await crew('./paint.mjs', paintings, () => {});

  for (const { key, like, shown } of shared) {
    const entry = resources[`${like}_png`];
    if (!entry) throw new Error(`${shown}: "${key}" is like "${like}", which isn't drawn`);
    resources[key] = entry;
  }

  for (const { files, cache } of pieces) {
    for (const key of files) {
      const type = TYPES[key.split('_').at(-1)] ?? 'binary';
      resources[key] = { type, url: publish(key, readFileSync(join(cache, key)), ENDINGS[type]) };
    }
  }
  for (const [key, entry] of Object.entries(dataFiles())) resources[key] = entry;

  const list = {
    resources: Object.fromEntries(Object.entries(resources).sort(([a], [b]) => (a < b ? -1 : 1))),
    groups,
  };
  keep(join(OUT, 'default.res.json'), JSON.stringify(list));
  sweep();
  report(pieces, undrawn, performance.now() - started);
}

/** Plain files that the client reads as they are: `resource/data/global.json` is `global_json`. */
function dataFiles() {
  return Object.fromEntries(
    filesBelow('resource/data', '.json').map((file) => {
      const key = `${file.split('/').at(-1).replace('.json', '')}_json`;
      return [key, { type: 'json', url: publish(key, readFileSync(file), 'json') }];
    }),
  );
}

/** Files of earlier builds go. */
function sweep() {
  for (const folder of ['pictures', 'data', 'files']) {
    const home = join(OUT, folder);
    for (const name of existsSync(home) ? readdirSync(home) : []) {
      if (!written.has(`${folder}/${name}`)) rmSync(join(home, name), { force: true });
    }
  }
}

function report(pieces, undrawn, ms) {
  const lines = [
    `${pieces.length} drawings, ${undrawn.length} keys still undrawn`,
    ...undrawn.map(({ group, key }) => `${group}: ${key}`),
  ];
  writeFileSync(join(OUT, '../pack-report.txt'), `${lines.join('\n')}\n`);
  console.log(`Pack: ${lines[0]} (build/pack-report.txt), ${(ms / 1000).toFixed(1)} s`);
}
