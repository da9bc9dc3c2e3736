// The text font, cut down to what is written and what people type.
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { CACHE, filesBelow, has, keep, markOf, ROOT } from './sources.mjs';

const { resolve } = createRequire(import.meta.url);
const SOURCE = join(ROOT, 'resource/fonts/text.mjs');
const PLAIN =
  Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('') +
  '，。！？、：；（）【】《》“”‘’…—·～￥×％＋－';

/** The 3,755 most common characters, in the order of their standard. */
const common = () => {
  const bytes = [];
  for (let row = 0xb0; row <= 0xd7; row++) {
    for (let cell = 0xa1; cell <= (row === 0xd7 ? 0xf9 : 0xfe); cell++) bytes.push(row, cell);
  }
  return new TextDecoder('gb18030').decode(Uint8Array.from(bytes));
};
/** Every Chinese character that stands in the sources. */
const used = () => {
  const letters = new Set();
  for (const file of [
    ...filesBelow('src', '.ts'),
    ...filesBelow('server', '.ts'),
    ...filesBelow('resource/data', '.json'),
  ]) {
    for (const letter of readFileSync(file, 'utf8').match(/[\u2000-\uffee]/g) ?? []) letters.add(letter);
  }
  return [...letters].sort().join('');
};

export async function fontEntries(crew, publish) {
  if (!existsSync(SOURCE)) return {};
  const { faces } = await import(pathToFileURL(SOURCE).href);
  const written = PLAIN + used();
  const entries = await Promise.all(
    Object.entries(faces).map(async ([name, { file, typed }]) => {
      const wanted = [...new Set(typed ? written + common() : written)].sort().join('');
      const kept = join(CACHE, 'fonts', `${markOf(file, wanted)}.woff2`);
      if (!has(kept)) await crew.work('cutFont', { file, wanted, kept });
      return [`${name}_woff2`, { type: 'binary', url: publish(name, readFileSync(kept), 'woff2') }];
    }),
  );
  return Object.fromEntries(entries);
}

/** A worker's task: several seconds for a whole Chinese font. */
export async function cutFont({ file, wanted, kept }) {
  const { default: subset } = await import('subset-font');
  keep(kept, await subset(readFileSync(resolve(file)), wanted, { targetFormat: 'woff2' }));
}
