// Hands jobs to workers, as many as the machine has cores.
import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';

/** Runs all jobs; `done` gets each result with its job. The first error ends the build. */
export async function crew(script, jobs, done) {
  const waiting = [...jobs];
  const count = Math.min(waiting.length, availableParallelism());
  await Promise.all(
    Array.from({ length: count }, () => {
      const worker = new Worker(new URL(script, import.meta.url));
      const work = new Promise((resolve, reject) => {
        let job;
        const next = () => {
          job = waiting.shift();
          if (job) worker.postMessage(job);
          else resolve();
        };
        worker.on('error', reject);
        worker.on('message', ({ made, error, stack }) => {
          if (error) {
            waiting.length = 0;
            reject(Object.assign(new Error(error), { stack }));
            return;
          }
          done(job, made);
          next();
        });
        next();
      });
      return work.finally(() => worker.terminate());
    }),
  );
}
