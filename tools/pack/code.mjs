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

/** Keys that code names and nobody has made, with the place where. The tables name much that no screen shows yet. */
export function unmadeKeys(known) {
  const found = new Map();
  for (const file of filesOf('src')) {
    if (file.startsWith(join(ROOT, 'src/config/'))) continue;
    const text = readFileSync(file, 'utf8');
    for (const { 2: word, index } of text.matchAll(WORD)) {
      if (known.has(word) || found.has(word) || !(PICTURE.test(word) || OTHER.test(word))) continue;
      found.set(word, `${place(file)}:${text.slice(0, index).split('\n').length}`);
    }
  }
  return found;
}

export const isPicture = (key) => PICTURE.test(key);
export const exists = (path) => Boolean(statSync(join(ROOT, path), { throwIfNoEntry: false }));
