// The workers: as many as the machine has cores and memory for, started when there is work for them. They are processes: threads
// that all draw wait for each other whenever one of them takes or returns memory.
import { fork } from 'node:child_process';
import { availableParallelism, totalmem } from 'node:os';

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

/** What a worker takes, with all else that runs beside him. */
const ROOM = 1.2 * 2 ** 30;
/** Containers have less memory than their machine; without a limit this is 0, or more than there is. */
const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity);
/** Who ends that many workers isn't short of memory. */
const MOST_ENDS = 3;

export function hireCrew() {
  const waiting = [];
  const workers = new Set();
  const idle = [];
  let places = Math.max(1, Math.min(availableParallelism(), Math.floor(memory / ROOM)));

  /** Who has read a module goes on with it, and helps others when he is through with his own. */
  const orderFor = ({ read }) => {
    const own = waiting.findIndex(({ job }) => read.has(job.file));
    const [order] = waiting.splice(Math.max(own, 0), 1);
    read.add(order.job.file);
    return order;
  };
  const handOut = () => {
    while (waiting.length) {
      if (!idle.length && workers.size < places) idle.push(hire());
      const worker = idle.pop();
      if (!worker) return;
      worker.order = orderFor(worker);
      worker.process.send([worker.order.task, worker.order.job]);
    }
  };
  const hire = () => {
    const env = { ...process.env, ...KEEP_MEMORY };
    const worker = { process: fork(SCRIPT, { execArgv: FLAGS, env }), read: new Set() };
    workers.add(worker);
    worker.process.on('error', () => leave(worker));
    worker.process.on('exit', () => leave(worker));
    worker.process.on('message', ({ made, error }) => {
      const { order } = worker;
      worker.order = undefined;
      idle.push(worker);
      if (error) order.reject(new Error(error));
      else order.resolve(made);
      handOut();
    });
    return worker;
  };
  /** A system that is short of memory ends who takes most: the others go on, one fewer, and do his work. */
  const leave = (worker) => {
    if (!workers.delete(worker)) return;
    if (idle.includes(worker)) idle.splice(idle.indexOf(worker), 1);
    places = Math.max(1, places - 1);
    const { order } = worker;
    if (!order) return;
    order.ends++;
    if (order.ends < MOST_ENDS) waiting.unshift(order);
    else order.reject(new Error('a worker ended in the middle of its work'));
    handOut();
  };

  return {
    /** Has a task of `worker.mjs` done. */
    work: (task, job) =>
      new Promise((resolve, reject) => {
        waiting.push({ task, job, resolve, reject, ends: 0 });
        handOut();
      }),
    dismiss: () => {
      waiting.length = 0;
      for (const worker of workers) worker.process.kill();
      workers.clear();
    },
  };
}
