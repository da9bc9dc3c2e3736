// Sounds by the keys that the game knows; `resource/sounds/keys.mjs` says which recording serves which of them.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { whereIs } from './armature/where.mjs';
import { ROOT } from './sources.mjs';

const HOME = join(ROOT, 'resource/sounds');
const KEYS = join(HOME, 'keys.mjs');

/** `fish{1-8}` is eight names. */
function spelledOut(name) {
  const [whole, from, to] = /\{(\d+)-(\d+)\}/.exec(name) ?? [];
  if (!whole) return [name];
  const numbers = Array.from({ length: to - from + 1 }, (_, i) => Number(from) + i);
  // Goes on until no range is left: `a{1-2}b{1-2}` gives a1b1, a1b2, a2b1 and a2b2.
  return numbers.flatMap((number) => spelledOut(name.replace(whole, number)));
}

/**
 * Looks in `music` first; undefined when neither folder has the recording.
 */
const fileOf = (recording) =>
  ['music', 'effects'].map((folder) => join(HOME, folder, `${recording}.mp3`)).find(existsSync);

/**
 * Answers with entries by `<name>_mp3`; all names of one recording share one entry object. Without
 * a key list there are no sounds, which is no error.
 */
export async function soundEntries(publish) {
  if (!existsSync(KEYS)) return {};
  const { keys } = await import(pathToFileURL(KEYS).href);
  const loops = JSON.parse(readFileSync(join(HOME, 'loops.json'), 'utf8'));
  const entries = {};
  for (const [recording, names] of Object.entries(keys)) {
    const fail = (message) => {
      throw new Error(`${whereIs(KEYS, recording)}: ${message}`);
    };
    const files = [];
    // Further takes are called `-2`, `-3` and so on. The search stops at the first gap, so a `-3`
    // without a `-2` is not found. The first take becomes `url`, the rest `others`.
    for (let take = 1, file = fileOf(recording); file; file = fileOf(`${recording}-${++take}`)) files.push(file);
    if (!files.length) fail(`there is no recording "${recording}"`);
    const [url, ...others] = files.map((file) => publish(recording, readFileSync(file), 'mp3'));
    const loop = loops[recording];
    const entry = {
      type: 'sound',
      url,
      ...(others.length && { others }),
      ...(loop && { loop: [loop.start, loop.end] }),
    };
    for (const name of names.split(' ').flatMap(spelledOut)) {
      // A name belongs to one recording only; otherwise the later would silently replace the
      // earlier.
      if (entries[`${name}_mp3`]) fail(`"${name}" has a recording already`);
      entries[`${name}_mp3`] = entry;
    }
  }
  return entries;
}
