import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './setup.mjs';

const LIST = join(ROOT, 'build/pack/default.res.json');

/** While somebody works on the page it reloads for new drawings as it does for new code. */
export const packReload = () => ({
  name: 'pack-reload',
  apply: 'serve',
  configureServer({ watcher, ws }) {
    let last = readFileSync(LIST, 'utf8');
    watcher.add(LIST);
    watcher.on('all', (_, file) => {
      if (file !== LIST) return;
      const list = readFileSync(LIST, 'utf8');
      if (list !== last) ws.send({ type: 'full-reload' });
      last = list;
    });
  },
});
