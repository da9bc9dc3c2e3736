// Where something in the pack comes from, and when the game has it.
import { whereIs } from './armature/where.mjs';
import { listedGroups } from './groups.mjs';
import { studioOf } from './sounds.mjs';
import { place } from './sources.mjs';

const ENDING = /_(png|jpg|json|fnt|mp3|ske_dbbin|tex_json|tex_png)$/;

/** The groups that bring one of these, also by way of another group. */
function groupsWith(keys, groups) {
  const found = new Set(keys);
  for (let before = 0; before !== found.size; ) {
    before = found.size;
    for (const [name, members] of Object.entries(groups)) if (members.some((one) => found.has(one))) found.add(name);
  }
  return [...found].filter((name) => groups[name] && !keys.includes(name));
}

/** Tells of a key, or of a name with all its keys. */
export async function originOf(wanted, { list, pieces }) {
  const name = wanted.replace(ENDING, '');
  const piece = pieces.find(({ keys, also }) =>
    [...keys, ...also].some((key) => key === wanted || key.replace(ENDING, '') === name),
  );
  const group = (await listedGroups()).get(wanted);
  if (group && !piece) return `${wanted}: a group, listed in ${place(whereIs(group.file, wanted))}`;
  const sound = piece ? undefined : await studioOf(name);
  if (!piece && !sound) return `${wanted}: nobody makes it`;
  const made = piece
    ? `${piece.plate ? 'still undrawn: a plate from' : 'drawn in'} ${place(whereIs(piece.file, piece.name))}`
    : `the recording "${sound.recording}", made in ${place(sound.where)}`;
  const keys = piece ? [...piece.keys, ...piece.also] : [`${name}_mp3`];
  const groups = groupsWith(keys, list.groups);
  const comes = groups.length ? `comes with ${groups.join(', ')}` : 'comes when it is first wanted';
  return `${wanted}: ${made}; ${comes}`;
}
