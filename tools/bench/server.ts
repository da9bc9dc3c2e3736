/*
 * Seats all clients at once, lets them fire, and reports the answer time that nine tenths of the
 * measured answers don't exceed.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { sitDown } from './_guest';
import { whileServing } from './_server';

const CLIENTS = 200;
const WARM = 2000;
const MEASURED = 8000;

/** A full house against the real server in a process of its own. */
export const bench = async (): Promise<Record<string, string>> =>
  whileServing(async (host) => {
    let answers: number[] = [];
    const leave = await Promise.all(
      Array.from({ length: CLIENTS }, () => sitDown(host, { onAnswer: (ms) => answers.push(ms) })),
    );
    await wait(WARM);
    // The callbacks look the variable up at each call, so the new array drops the warm-up's times.
    answers = [];
    await wait(MEASURED);
    answers.sort((one, other) => one - other);
    for (const end of leave) end();
    // Of 1000 sorted answers this is index 900.
    const slow = answers[Math.floor(answers.length * 0.9)];
    return {
      server: `slowest tenth of ${answers.length} hit answers ${slow.toFixed(1)} ms, ${CLIENTS} clients firing`,
    };
  });
