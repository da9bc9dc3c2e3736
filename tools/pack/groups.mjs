// Which resources are loaded together. Modules in resource/groups/ export `groups`: for each group a list of
//   coin                  all keys of that name: its picture, clips, sound …
//   coin_png, coin_*      one key, or all names like this
//   src/mail              what the code of that folder or file names: a panel's pictures load with it
//   art/room/marks.mjs    what is drawn in that folder or file of resource/
//   @common               another group
//   -coin                 and none of these: a later group brings them
import { pathToFileURL } from 'node:url';
import { whereIs } from './armature/where.mjs';
import { exists, isPicture, wordsIn } from './code.mjs';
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
 * Finds the keys of each group. `known` has for each name its `keys` and where it is `from`, below resource/. What is listed
 * and not there comes back as `undrawn`.
 */
export function keysOfGroups(listed, known) {
  const keys = new Set([...known.values()].flatMap((each) => each.keys));
  const undrawn = new Map();
  const keysLike = (test) => [...known].filter(test).flatMap(([, each]) => each.keys);

  const find = (member, file) => {
    const fail = (message) => {
      throw new Error(`${place(whereIs(file, member))}: ${message}`);
    };
    if (member.startsWith('@')) {
      const other = member.slice(1);
      return listed.has(other) ? [other] : fail(`there is no group "${other}"`);
    }
    if (member.includes('/')) {
      const inCode = member.startsWith('src/');
      if (!exists(inCode ? member : `resource/${member}`)) fail(`there is no ${member}`);
      if (!inCode) return keysLike(([, { from }]) => `${from}/`.startsWith(`${member}/`));
      return wordsIn(member).flatMap((word) => known.get(word)?.keys ?? (keys.has(word) ? [word] : []));
    }
    if (known.has(member)) return known.get(member).keys;
    if (keys.has(member)) return [member];
    if (member.includes('*')) {
      const like = new RegExp(`^${member.replaceAll('*', '.*')}$`);
      return keysLike(([name]) => like.test(name));
    }
    const key = /_(png|jpg|json|dbbin|fnt|mp3)$/.test(member) ? member : `${member}_png`;
    if (!undrawn.has(key)) undrawn.set(key, place(whereIs(file, member)));
    return isPicture(key) ? [key] : [];
  };

  const groups = {};
  for (const [group, { members, file }] of listed) {
    const without = members.filter((member) => member.startsWith('-'));
    const later = new Set(without.flatMap((member) => find(member.slice(1), file)));
    const wanted = members.filter((member) => !without.includes(member)).flatMap((member) => find(member, file));
    groups[group] = [...new Set(wanted)].filter((key) => !later.has(key));
  }
  return { groups, undrawn };
}
