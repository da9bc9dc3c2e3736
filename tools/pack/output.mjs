// The served folder.
import { join } from 'node:path';
import { has, keep, markOf, OUT, sweep } from './sources.mjs';

const FOLDERS = ['pictures', 'data', 'files'];
/** A page that is open, or another build, may still want what this build no longer needs. */
const MINUTES = 30;

/** Puts a file into the pack under a name that changes with its content, and answers with its address. */
export function publish(key, content, ending) {
  const url = addressOf(key, markOf(content), ending);
  if (!has(join(OUT, url))) keep(join(OUT, url), content);
  return url;
}
export const addressOf = (key, mark, ending) => {
  const folder = { webp: 'pictures', json: 'data', bin: 'data' }[ending] ?? 'files';
  return `${folder}/${key.replace(/\W/g, '_')}-${mark.slice(0, 8)}.${ending}`;
};

export const sweepOutput = () => {
  for (const folder of FOLDERS) sweep(join(OUT, folder), MINUTES);
};
