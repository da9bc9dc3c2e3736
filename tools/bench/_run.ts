/** Runs one benchmark in a process of its own and prints its values. */
import '../../test/stage/setup';
import { GOALS } from './_goals';

const [name] = process.argv.slice(2);
const { bench } = (await import(`./${name}.ts`)) as { bench: () => Promise<Record<string, string | number>> };
for (const [line, value] of Object.entries(await bench())) {
  console.log(`${line}: ${value}${GOALS[line] ? ` (goal: ${GOALS[line]})` : ''}`);
}
process.exit();
