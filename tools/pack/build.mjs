// The resource pack: drawings, armatures, fonts, sounds and groups become files and one list of them.
import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { isPicture, unmadeKeys } from './code.mjs';
import { hireCrew } from './crew.mjs';
import { drawings, plates } from './drawings.mjs';
import { fontEntries } from './fonts.mjs';
import { keysOfGroups, listedGroups } from './groups.mjs';
import { addressOf, publish, sweepOutput } from './output.mjs';
import { pagesOf } from './pages.mjs';
import { report } from './report.mjs';
import { contactSheets } from './sheets.mjs';
import { soundEntries } from './sounds.mjs';
import { CACHE, filesBelow, has, keep, markOf, markOfModule, OUT, place, sweep } from './sources.mjs';

const TYPES = { json: 'json', dbbin: 'binary', fnt: 'font', txt: 'text' };
const ENDINGS = { json: 'json', binary: 'bin', font: 'json', text: 'txt' };
const DAY = 24 * 60;
/** Builds for some channels ask for the list by the version, which the client reads from the same file. */
const { version } = JSON.parse(readFileSync(join(import.meta.dirname, '../../resource/version.json'), 'utf8'));
const LISTS = ['default.res.json', `default.res${version}.json`];
/** Where releases look for other names of files: the list names them by what they hold already. */
const OTHER_NAMES = `version_${version}.json`;

const nameOf = (key) => key.replace(/_[^_]+$/, '');

/** Builds the pack, and answers with its list and pieces; with `sheets` also pictures of all drawings, for looking at. */
export async function build({ sheets = false } = {}) {
  const started = performance.now();
  const crew = hireCrew();
  try {
    const [pieces, fonts] = await Promise.all([drawings(crew), fontEntries(crew, publish)]);
    const others = { ...dataEntries(), ...(await soundEntries(publish)), ...fonts };

    const known = new Map();
    const know = (name, keys, from = '') => {
      known.set(name, { keys: [...(known.get(name)?.keys ?? []), ...keys], from });
    };
    for (const { name, keys, also, file } of pieces) {
      const from = place(file).replace('resource/', '');
      know(name, keys, from);
      for (const key of also) know(nameOf(key), [key], from);
    }
    for (const key of Object.keys(others)) know(nameOf(key), [key]);

    const listed = await listedGroups();
    const { groups, undrawn } = keysOfGroups(listed, known);
    const all = new Set([...known.values()].flatMap(({ keys }) => keys));
    for (const [key, where] of unmadeKeys(all, listed)) if (!undrawn.has(key)) undrawn.set(key, where);
    pieces.push(...(await plates(crew, [...undrawn.keys()].filter(isPicture))));
    const first = new Set([...listed].filter(([, { start }]) => start).map(([name]) => name));

    const resources = { ...others, ...(await pictureEntries(crew, pieces, groups, first)), ...fileEntries(pieces) };
    const list = {
      resources: Object.fromEntries(Object.entries(resources).sort(([a], [b]) => (a < b ? -1 : 1))),
      groups,
    };
    for (const name of LISTS) keep(join(OUT, name), JSON.stringify(list));
    keep(join(OUT, OTHER_NAMES), '{}');
    sweepOutput();
    for (const folder of ['pieces', 'names', 'fonts']) sweep(join(CACHE, folder), 2 * DAY);
    report({ list, pieces, undrawn, seconds: (performance.now() - started) / 1000 });
    if (sheets) await contactSheets(crew, pieces);
    return { list, pieces };
  } finally {
    crew.dismiss();
  }
}

/** Pictures lie on pages, but for those that stand alone. */
async function pictureEntries(crew, pieces, groups, first) {
  const entries = {};
  const enter = ({ keys: [key], also, trim, size }, page, x = 0, y = 0) => {
    const entry = { type: 'frame', page, at: [x, y, ...size], ...(trim && { trim }) };
    for (const each of [key, ...also]) entries[each] = entry;
  };
  const look = markOfModule(join(import.meta.dirname, 'webp.mjs'));
  const pages = pagesOf(
    pieces.filter(({ alone }) => !alone),
    groups,
    first,
  );
  // The largest first: none is left for one worker alone at the end.
  pages.sort((a, b) => b.width * b.height - a.width * a.height);
  await Promise.all(
    pages.map(async ({ key, kind, width, height, places }) => {
      const marks = places.flatMap(({ x, y, piece }) => [`${x},${y}`, piece.mark]);
      const url = addressOf(key, markOf(look, ...marks), 'webp');
      entries[key] = { type: 'image', url, size: [width, height] };
      for (const { x, y, piece } of places) enter(piece, key, x, y);
      if (has(join(OUT, url))) return;
      const pictures = places.map(({ x, y, piece }) => ({ x, y, picture: join(piece.cache, 'picture.png') }));
      await crew.work('paint', { file: join(OUT, url), width, height, places: pictures, kind });
    }),
  );
  for (const piece of pieces.filter(({ alone }) => alone)) {
    const { key, also, trim, size, cache, mark } = piece;
    const url = addressOf(key, mark, 'webp');
    if (!has(join(OUT, url))) keep(join(OUT, url), readFileSync(join(cache, 'picture.webp')));
    const page = trim ? `${key}_page` : key;
    entries[page] = { type: 'image', url, size };
    if (trim) enter(piece, page);
    else for (const each of also) entries[each] = entries[page];
  }
  return entries;
}

/** What comes with pictures: clips, armatures and letters. */
function fileEntries(pieces) {
  const entries = {};
  for (const { files, cache } of pieces) {
    for (const key of files) {
      const type = TYPES[key.split('_').at(-1)] ?? 'binary';
      entries[key] = { type, url: publish(key, readFileSync(join(cache, key)), ENDINGS[type]) };
    }
  }
  return entries;
}

/** Plain files that the client reads as they are: `resource/data/global.json` is `global_json`. */
function dataEntries() {
  return Object.fromEntries(
    filesBelow('resource/data', '.json').map((file) => {
      const key = `${basename(file, '.json')}_json`;
      return [key, { type: 'json', url: publish(key, readFileSync(file), 'json') }];
    }),
  );
}
