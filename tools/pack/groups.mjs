// Which resources are loaded together. A group lists names (`coin` stands for all keys of that name), keys, names with a
// star, and other groups with an @ before them.
import { pathToFileURL } from 'node:url';
import { whereIs } from './armature/where.mjs';
import { filesBelow, place } from './sources.mjs';

/** What start-up loads comes first: later groups find its pictures there. */
const START = 'start.mjs';

/** All groups as they are listed, and which of them start-up loads. */
export async function listedGroups() {
  const listed = new Map();
  const files = filesBelow('resource/groups', '.mjs').sort((a, b) => b.endsWith(START) - a.endsWith(START));
  for (const file of files) {
    const module = await import(pathToFileURL(file).href);
    for (const [name, members] of Object.entries(module.groups)) {
      const known = listed.get(name);
      if (known?.members.length && members.length) {
        throw new Error(`${place(whereIs(file, name))}: the group "${name}" is listed in ${place(known.file)} too`);
      }
      if (!known?.members.length) listed.set(name, { members, file, start: file.endsWith(START) });
    }
  }
  return listed;
}

/**
 * Finds the keys of each group. `names` holds the keys of each name that is there; what is listed and not there comes back
 * as `undrawn`, and its picture as a plate.
 */
export function keysOfGroups(listed, names) {
  const keys = new Set([...names.values()].flat());
  const undrawn = [];
  const plates = new Set();
  const groups = {};
  for (const [group, { members, file }] of listed) {
    const own = new Set();
    const take = (found) => {
      for (const key of found) own.add(key);
    };
    for (const member of members) {
      if (member.startsWith('@')) {
        if (!listed.has(member.slice(1))) {
          throw new Error(`${place(whereIs(file, member))}: there is no group "${member.slice(1)}"`);
        }
        take([member.slice(1)]);
      } else if (names.has(member)) take(names.get(member));
      else if (keys.has(member)) take([member]);
      else if (member.includes('*')) {
        const like = new RegExp(`^${member.replaceAll('*', '.*')}$`);
        take([...names].filter(([name]) => like.test(name)).flatMap(([, its]) => its));
      } else {
        undrawn.push({ group, key: member });
        if (/_(json|dbbin|fnt|mp3)$/.test(member)) continue;
        const key = /_(png|jpg)$/.test(member) ? member : `${member}_png`;
        plates.add(key);
        take([key]);
      }
    }
    groups[group] = [...own];
  }
  return { groups, undrawn, plates: [...plates] };
}
