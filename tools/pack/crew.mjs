// The workers: as many as the machine has cores, started when there is work for them. They are processes: threads that all draw
// wait for each other whenever one of them takes or returns memory.
import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';

const SCRIPT = new URL('./worker.mjs', import.meta.url);
/**
 * Points and colours live for one stroke: with room for many they are gone before they are looked at again, and what a module
 * holds is looked at seldom. All cores draw: threads that collect garbage beside them would only take their turns.
 */
const FLAGS = ['--max-semi-space-size=32', '--initial-old-space-size=400', '--single-threaded-gc'];
/** Canvases come and go: memory that is given back to the system each time costs more than what is drawn on it. */
const KEEP_MEMORY = {
  MALLOC_MMAP_THRESHOLD_: `${2 ** 32}`,
  MALLOC_TRIM_THRESHOLD_: `${2 ** 33}`,
  MALLOC_TOP_PAD_: `${2 ** 26}`,
};

export function hireCrew() {
  const waiting = [];
  const workers = [];
  const idle = [];

  /** Who has read a module goes on with it, and helps others when he is through with his own. */
  const orderFor = ({ read }) => {
    const own = waiting.findIndex(({ job }) => read.has(job.file));
    const [order] = waiting.splice(Math.max(own, 0), 1);
    read.add(order.job.file);
    return order;
  };
  const handOut = () => {
    while (waiting.length) {
      if (!idle.length && workers.length < availableParallelism()) idle.push(hire());
      const worker = idle.pop();
      if (!worker) return;
      worker.order = orderFor(worker);
      worker.process.send([worker.order.task, worker.order.job]);
    }
  };
  const hire = () => {
    const env = { ...process.env, ...KEEP_MEMORY };
    const worker = { process: fork(SCRIPT, { execArgv: FLAGS, env }), read: new Set() };
    workers.push(worker);
    const end = (error, made) => {
      const { order } = worker;
      worker.order = undefined;
      if (error) order?.reject(error);
      else order.resolve(made);
    };
    worker.process.on('error', end);
    worker.process.on('exit', () => end(new Error('a worker ended in the middle of its work')));
    worker.process.on('message', ({ made, error }) => {
      end(error && new Error(error), made);
      idle.push(worker);
      handOut();
    });
    return worker;
  };

  return {
    /** Has a task of `worker.mjs` done. */
    work: (task, job) =>
      new Promise((resolve, reject) => {
        waiting.push({ task, job, resolve, reject });
        handOut();
      }),
    dismiss: () => {
      for (const worker of workers) worker.process.kill();
    },
  };
}
