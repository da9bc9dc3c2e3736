import { spawn } from 'node:child_process';
import { Agent, get } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { Client } from '../../server/client';
import type { ResourceList } from '../../src/engine/resourceList';
import { whileServing } from './_server';

const NEWCOMERS = 200;
/** One comes after the other, while it gets worse. */
const EVERY = 100;
/** Longer than anybody waits: a busy machine alone shuts nobody out. */
const PATIENCE = 30_000;
/** What one process may open on many machines; what the server says of the attack is for nobody. */
const NARROW = 'ulimit -n 4096; exec 2>&1';

const reader = (host: string, address: string) => {
  const agent = new Agent({ keepAlive: true, maxSockets: 6 });
  const headers = { 'x-forwarded-for': address, 'accept-encoding': 'gzip' };
  const read = (path: string): Promise<Buffer> =>
    new Promise((done, fail) => {
      const call = get(`http://${host}/${path}`, { agent, headers }, (answer) => {
        if (answer.statusCode === 200) buffer(answer).then(done, fail);
        else fail(new Error(`${path}: ${answer.statusCode}`));
      });
      call.on('error', fail);
    });
  return { read, close: () => agent.destroy() };
};

/** What the page and its pack name for the login screen. */
const wantedFiles = async (host: string): Promise<string[]> => {
  const page = await (await fetch(`http://${host}/`)).text();
  const list = (await (await fetch(`http://${host}/resource/default.res.json`)).json()) as ResourceList;
  const scripts = [...page.matchAll(/(?:src|href)="\.\/(assets\/[^"]+)"/g)].map(([, path]) => path);
  const art = [...list.groups.loading, ...list.groups.first].flatMap((key) => {
    const entry = list.resources[key];
    return entry.type === 'frame' ? list.resources[entry.page] : (entry ?? []);
  });
  const files = art.flatMap((entry) => ('url' in entry ? `resource/${entry.url}` : []));
  return ['', ...scripts, 'resource/default.res.json', ...new Set(files)];
};

/** Loads the page as a browser does, and logs in; tells how long that took. */
const arrive = async (host: string, files: readonly string[], address: string): Promise<number> => {
  const began = performance.now();
  const { read, close } = reader(host, address);
  const enter = async (): Promise<void> => {
    await Promise.all(files.map(read));
    const line = await Client.connect(host, { 'x-forwarded-for': address });
    await line.ask('LoginReq', {}, 'LoginRes');
    line.close();
  };
  const late = wait(PATIENCE).then(() => {
    throw new Error('late');
  });
  await Promise.race([enter(), late]).finally(close);
  return performance.now() - began;
};

const crowd = async (host: string, files: readonly string[], net: number): Promise<string> => {
  const arrivals = Array.from({ length: NEWCOMERS }, async (_, i) => {
    await wait(i * EVERY);
    return arrive(host, files, `10.${net}.0.${i + 1}`);
  });
  const times = (await Promise.allSettled(arrivals)).flatMap((one) => (one.status === 'fulfilled' ? one.value : []));
  times.sort((a, b) => a - b);
  const [median, worst] = [times[times.length >> 1], times.at(-1)].map((ms) => `${ms?.toFixed(0)} ms`);
  return `${NEWCOMERS - times.length} shut out, median ${median}, worst ${worst}`;
};

/** Newcomers enter, each from an address of his own, while another address does all that might keep them out. */
export const bench = async (): Promise<Record<string, string>> =>
  whileServing(async (host) => {
    const files = await wantedFiles(host);
    const quiet = await crowd(host, files, 1);
    const picture = `/${files.find((file) => file.endsWith('.webp'))}`;
    const rude = spawn(process.execPath, ['--import', 'tsx', 'tools/bench/_rude.ts', host, picture], {
      stdio: 'inherit',
    });
    await wait(2000);
    const besieged = await crowd(host, files, 2);
    rude.kill('SIGKILL');
    return { 'doors/quiet': quiet, 'doors/besieged': besieged };
  }, NARROW);
