/*
 * Compares what the client's sources ask of armatures with what the declarations offer. The
 * client's files are searched as text for calls of relyOn, so they need not be loaded, while the
 * declarations are imported as modules. The merged armatures are handed to the check, which
 * answers with one line for each name that is missing, and with an empty list when nothing is.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Needs a single-quoted name and a flat object: the second group ends at the first closing brace.
 */
const CALL = /\brelyOn\(\s*'([^']+)',\s*\{([^}]*)\}/g;
const KINDS = { animations: 'animation', events: 'event', slots: 'slot' };

/** All armatures below a folder of declarations, by resource. */
export async function declarations(folder) {
  const files = readdirSync(folder, { recursive: true }).filter((name) => name.endsWith('.mjs'));
  // The folder must be a URL with a slash at its end, or its last part would be replaced by the
  // file's name.
  const modules = await Promise.all(files.map((name) => import(new URL(name, folder))));
  return Object.assign({}, ...modules.map(({ armatures }) => armatures));
}

/** What the client relies on and no armature has, as lines with file and line number. */
export function brokenReliance(folder, armatures) {
  const files = readdirSync(folder, { recursive: true }).filter(
    (name) => /\.ts$/.test(name) && !/\.test\.ts$/.test(name),
  );
  return files.flatMap((name) => {
    const file = join(folder, name);
    const source = readFileSync(file, 'utf8');
    return [...source.matchAll(CALL)].flatMap(([call, armature, needs]) => {
      const at = `${file}:${source.slice(0, source.indexOf(call)).split('\n').length}`;
      const declared = armatures[armature];
      if (!declared) return [`${at}: there is no armature "${armature}"`];
      const has = namesOf(declared);
      return Object.entries(KINDS).flatMap(([kind, word]) => {
        // A kind that the call leaves out gives an empty list, so nothing of it can be missing.
        const [, list = ''] = new RegExp(`${kind}:\\s*\\[([^\\]]*)\\]`).exec(needs) ?? [];
        const missing = [...list.matchAll(/'([^']+)'/g)].map(([, own]) => own).filter((own) => !has[kind].has(own));
        return missing.map((own) => `${at}: armature "${armature}" has no ${word} "${own}"`);
      });
    });
  });
}

function namesOf(declaration) {
  // Names of several declarations are pooled: it is enough that one of them has the name.
  const all = Object.values(declaration.several ?? [declaration]);
  const animations = all.flatMap((each) => Object.entries(each.animations));
  return {
    animations: new Set(animations.map(([name]) => name)),
    events: new Set(animations.flatMap(([, { events = {} }]) => Object.keys(events))),
    slots: new Set(all.flatMap(({ slots }) => Object.keys(slots))),
  };
}
