import { whereIs } from './armature/where.mjs';

/** The same error, told with file and line: those where a drawing broke, else those that name it. */
export function located(error, file, name) {
  if (error.message.startsWith(file)) return error;
  const [, broken] = /file:\/\/(\/[^\n()]*\/resource\/[^\n()]+?:\d+)/.exec(error.stack) ?? [];
  return new Error(`${broken ?? whereIs(file, name)}: ${name ? `"${name}": ` : ''}${error.message}`);
}
