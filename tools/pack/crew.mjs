// The workers: as many as the machine has cores, started when there is work for them.
import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';

const SCRIPT = new URL('./worker.mjs', import.meta.url);
/** Points and colours live for one stroke: with room for many they are gone before they are looked at again. */
const resourceLimits = { maxYoungGenerationSizeMb: 96 };

export function hireCrew() {
  const waiting = [];
  const workers = [];
  const idle = [];

  const handOut = () => {
    while (waiting.length) {
      if (!idle.length && workers.length < availableParallelism()) idle.push(hire());
      const worker = idle.pop();
      if (!worker) return;
      worker.order = waiting.shift();
      worker.postMessage([worker.order.task, worker.order.job]);
    }
  };
  const hire = () => {
    const worker = new Worker(SCRIPT, { resourceLimits });
    workers.push(worker);
    const end = (error, made) => {
      const { order } = worker;
      worker.order = undefined;
      if (error) order?.reject(error);
      else order.resolve(made);
    };
    worker.on('error', end);
    worker.on('message', ({ made, error }) => {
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
    dismiss: () => Promise.all(workers.map((worker) => worker.terminate())),
  };
}
