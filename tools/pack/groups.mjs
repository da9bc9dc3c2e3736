// Which resources are loaded together. A group lists names (`coin` stands for all keys of that name), keys, names with a
// star, and other groups with an @ before them.
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { createCanvas } from '@napi-rs/canvas';
import { CACHE, filesBelow, keep, markOf, place } from './sources.mjs';

/** What start-up loads comes first: later groups find its pages there. */
const START = 'start.mjs';

export async function groupsFrom(names) {
  const listed = {};
  const files = filesBelow('resource/groups', '.mjs').sort((a, b) => b.endsWith(START) - a.endsWith(START));
  for (const file of files) {
    const module = await import(pathToFileURL(file).href);
    for (const [name, members] of Object.entries(module.groups)) {
      if (listed[name]?.length && members.length)
        throw new Error(`${place(file)}: the group "${name}" is listed twice`);
      if (!listed[name]?.length) listed[name] = members;
    }
  }
  const keys = new Set([...names.values()].flat());
  const undrawn = [];
  const standIns = new Map();
  const groups = {};
  for (const [group, members] of Object.entries(listed)) {
    const own = new Set();
    for (const member of members) {
      if (member.startsWith('@')) own.add(member.slice(1));
      else if (names.has(member)) for (const key of names.get(member)) own.add(key);
      else if (keys.has(member)) own.add(member);
      else if (member.includes('*')) {
        const like = new RegExp(`^${member.replaceAll('*', '.*')}$`);
        for (const [name, its] of names) if (like.test(name)) for (const key of its) own.add(key);
      } else {
        undrawn.push({ group, key: member });
        if (/_(json|dbbin|fnt|mp3)$/.test(member)) continue;
        const key = /_(png|jpg)$/.test(member) ? member : `${member}_png`;
        if (!standIns.has(key)) standIns.set(key, standIn(key));
        own.add(key);
      }
    }
    groups[group] = [...own];
  }
  return { groups, undrawn, standIns: [...standIns.values()] };
}

/** A plain plate with the key on it: nothing is invisible for want of a drawing. */
function standIn(key) {
  const [width, height] = [120, 90];
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext('2d');
  ctx.fillStyle = '#8a2be2aa';
  ctx.fillRect(0, 0, width, height);
  ctx.fillStyle = '#fff';
  ctx.font = '12px sans-serif';
  for (let line = 0; line * 17 < key.length; line++)
    ctx.fillText(key.slice(line * 17, line * 17 + 17), 6, 20 + line * 16);
  const cache = join(CACHE, 'pieces', markOf('stand-in', key));
  keep(join(cache, 'picture.png'), canvas.toBuffer('image/png'));
  return {
    name: key,
    key,
    keys: [key],
    kind: 'pictures',
    folder: 'undrawn',
    files: [],
    size: [width, height],
    whole: [width, height],
    cache,
  };
}
