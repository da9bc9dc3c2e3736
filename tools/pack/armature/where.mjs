import { existsSync, readFileSync } from 'node:fs';

/** `file:line` of the first mention of a name, or the file alone. */
export function whereIs(file, name) {
  if (!name || !existsSync(file)) return file;
  const named = new RegExp(`(?<![\\w$])${name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}(?![\\w$])`);
  const line = readFileSync(file, 'utf8')
    .split('\n')
    .findIndex((each) => named.test(each));
  return line < 0 ? file : `${file}:${line + 1}`;
}
