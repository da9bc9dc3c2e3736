import { fileURLToPath } from 'node:url';
import { whereIs } from './armature/where.mjs';

/** The same error, told with file and line: those where a drawing broke, else those that name it. */
export function located(error, file, name) {
  if (error.message.startsWith(file)) return error;
  const [broken] = /file:\S+?\/resource\/\S+?:\d+/.exec(error.stack) ?? [];
  const where = broken ? fileURLToPath(broken) : whereIs(file, name);
  return new Error(`${where}: ${name ? `"${name}": ` : ''}${error.message}`);
}
