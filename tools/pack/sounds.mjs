// Sounds by the keys that the game knows; `resource/sounds/keys.json` says which recording serves which key.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './sources.mjs';

const HOME = join(ROOT, 'resource/sounds');
const table = (name) => (existsSync(join(HOME, name)) ? JSON.parse(readFileSync(join(HOME, name), 'utf8')) : {});

export function soundEntries(publish) {
  const loops = table('loops.json');
  const addresses = new Map();
  const urlOf = (name) => {
    if (!addresses.has(name)) {
      const file = ['music', 'effects'].map((folder) => join(HOME, folder, `${name}.mp3`)).find(existsSync);
      if (!file) throw new Error(`resource/sounds/keys.json: there is no recording "${name}"`);
      addresses.set(name, publish(name, readFileSync(file), 'mp3'));
    }
    return addresses.get(name);
  };
  const entries = {};
  for (const [key, name] of Object.entries(table('keys.json'))) {
    const loop = loops[name];
    entries[`${key}_mp3`] = { type: 'sound', url: urlOf(name), ...(loop && { loop: [loop.start, loop.end] }) };
  }
  return entries;
}
