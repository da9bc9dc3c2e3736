// What the build tells: what is still to draw, and how heavy each group is.
import { statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { OUT } from './sources.mjs';

const REPORT = join(OUT, '../pack-report.txt');

/** The bytes that a group brings when nothing else is there. */
function weightsOf({ resources, groups }) {
  const filesOf = (name, seen = new Set()) => {
    if (seen.has(name)) return [];
    seen.add(name);
    return (groups[name] ?? []).flatMap((member) => {
      if (groups[member]) return filesOf(member, seen);
      const entry = resources[member];
      // Sounds come when they are first heard.
      if (!entry || entry.type === 'sound') return [];
      return [entry.type === 'frame' ? resources[entry.page].url : entry.url];
    });
  };
  return Object.keys(groups).map((name) => {
    const files = new Set(filesOf(name));
    const bytes = [...files].reduce((sum, url) => sum + statSync(join(OUT, url)).size, 0);
    return { name, files: files.size, kilobytes: Math.round(bytes / 1024) };
  });
}

/** One line for each value of a field, with what belongs to it. */
const listBy = (items, field, shown) =>
  [...new Set(items.map((item) => item[field]))].map((value) => {
    const its = items.filter((item) => item[field] === value);
    return `${value}: ${its.map((item) => item[shown]).join(' ')}`;
  });

export function report({ list, pieces, undrawn, seconds }) {
  const drawn = pieces.filter(({ plate }) => !plate);
  const grouped = new Set(Object.values(list.groups).flat());
  const loose = drawn.filter(({ keys, also }) => ![...keys, ...also].some((key) => grouped.has(key)));
  const section = (title, lines) => [title, ...lines.map((line) => `  ${line}`), ''];
  const text = [
    ...section(
      `Still undrawn: ${undrawn.size}`,
      [...undrawn].map(([key, where]) => `${key}  ${where}`),
    ),
    ...section(
      'Groups, with their files and kB',
      weightsOf(list)
        .filter(({ files }) => files)
        .map(({ name, files, kilobytes }) => `${name}: ${files}, ${kilobytes}`),
    ),
    ...section(
      `Drawn, but in no group: ${loose.length}. They come when they are first shown.`,
      listBy(loose, 'folder', 'name'),
    ),
  ];
  writeFileSync(REPORT, text.join('\n'));
  console.log(
    `Pack: ${drawn.length} drawings, ${undrawn.size} keys still undrawn (build/pack-report.txt), ${seconds.toFixed(1)} s`,
  );
}
