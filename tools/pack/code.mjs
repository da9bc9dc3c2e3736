// The resources that the client's code names: a screen's pictures load with its group, and none is forgotten.
import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { filesBelow, place, ROOT } from './sources.mjs';

const WORD = /(['"])([A-Za-z]\w*)\1/g;
const PICTURE = /_(png|jpg)$/;
const OTHER = /_(json|fnt|mp3|ske_dbbin)$/;

const filesOf = (path) => {
  const whole = join(ROOT, path);
  return (path.endsWith('.ts') ? [whole] : filesBelow(path, '.ts')).filter((file) => !file.endsWith('.test.ts'));
};

/** All plain words that stand in quotes in a file or folder. */
export function wordsIn(path) {
  const words = new Set();
  for (const file of filesOf(path)) for (const [, , word] of readFileSync(file, 'utf8').matchAll(WORD)) words.add(word);
  return [...words];
}

/** What these are given is a name without an ending: a clip's, or an armature's. */
const PLAYED = {
  _json: /\b(?:new Clip|lit|getMC|getMovieClip|loadedClips)\(\s*'(\w+)'/g,
  _ske_dbbin: /\b(?:buildArmature|creatArmature|getDB|this\.bring)\(\s*'(\w+)'/g,
};
/** The keys that a file names, with their places in its text. */
function* keysIn(text, groups) {
  for (const { 2: word, index } of text.matchAll(WORD)) {
    if (PICTURE.test(word) || OTHER.test(word)) yield [word, index];
  }
  for (const [ending, played] of Object.entries(PLAYED)) {
    for (const { 1: name, index } of text.matchAll(played)) if (!groups.has(name)) yield [name + ending, index];
  }
}

/** Keys that code names and nobody has made, with the place where. The tables name much that no screen shows yet. */
export function unmadeKeys(known, groups) {
  const found = new Map();
  for (const file of filesOf('src')) {
    if (file.startsWith(join(ROOT, 'src/config/data/'))) continue;
    const text = readFileSync(file, 'utf8');
    for (const [key, index] of keysIn(text, groups)) {
      if (!known.has(key) && !found.has(key))
        found.set(key, `${place(file)}:${text.slice(0, index).split('\n').length}`);
    }
  }
  return found;
}

export const isPicture = (key) => PICTURE.test(key);
export const exists = (path) => Boolean(statSync(join(ROOT, path), { throwIfNoEntry: false }));
