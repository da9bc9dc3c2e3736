import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { ResourceList } from '../../src/engine/resourceList';
import { ROOT } from '../setup.mjs';

const PACK = join(ROOT, 'build/pack');
/** Every window of an event wears a theme, whose frame is in its group. */
const FRAME = /^look_\w+_window_png$/;

/** What the heaviest window of an event loads. */
export const bench = async (): Promise<Record<string, string | number>> => {
  const { resources, groups } = JSON.parse(readFileSync(join(PACK, 'default.res.json'), 'utf8')) as ResourceList;
  const sizeOf = (keys: readonly string[]): number => {
    const files = keys.flatMap((key) => {
      const entry = resources[key];
      const file = entry?.type === 'frame' ? resources[entry.page] : entry;
      return file && 'url' in file ? [file.url] : [];
    });
    return [...new Set(files)].reduce((sum, file) => sum + statSync(join(PACK, file)).size, 0);
  };
  const windows = Object.entries(groups).filter(([, keys]) => keys.filter((key) => FRAME.test(key)).length === 1);
  const [[size, name]] = windows.map(([group, keys]) => [sizeOf(keys), group] as const).sort(([a], [b]) => b - a);
  return { 'window/art': `${Math.round(size / 1000)} kB (${name}, the heaviest of ${windows.length})` };
};
