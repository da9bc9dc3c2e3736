/*
 * Runs the sound engine against a scripted page: an audio context that records what it is asked
 * and a fetch that answers from a table. Modules are loaded afresh before each test, so no
 * buffers, turns or context pass from one test to the next, and the resource list goes to the same
 * instance that the engine imports. `audio` is set when the engine makes its context, which
 * happens on the first load, so tests look at it only after one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useResourceList } from './resources';

/** What the page's audio is asked to do. */
class Source {
  onended?: () => void;
  loop = false;
  loopStart = 0;
  loopEnd = 0;
  buffer?: { duration: number };
  start = vi.fn();
  stop = vi.fn();
  connect = (next: unknown) => next;
}
class Audio {
  state = 'suspended';
  currentTime = 10;
  readonly sources: Source[] = [];
  constructor() {
    audio = this;
  }
  /**
   * The state changes before the promise is handed back, so a test can check it right after a
   * touch without waiting.
   */
  resume = async () => {
    this.state = 'running';
  };
  createBufferSource = () => {
    const source = new Source();
    this.sources.push(source);
    return source;
  };
  createGain = () => ({
    gain: { value: 1, setTargetAtTime: vi.fn() },
    connect: (next: unknown) => next,
    disconnect: vi.fn(),
  });
  createDynamicsCompressor = () => {
    const knob = () => ({ value: 0 });
    const knobs = { threshold: knob(), knee: knob(), ratio: knob(), attack: knob(), release: knob() };
    return { ...knobs, connect: (next: unknown) => next };
  };
  /**
   * One byte counts as one second: the length of an answer decides whether a sound is kept as
   * music, which begins above 20 seconds.
   */
  decodeAudioData = async (bytes: ArrayBuffer) => ({ duration: bytes.byteLength });
}
const WAVES = Array.from({ length: 12 }, (_, i) => `wave${i}_mp3`);
let audio: Audio;
let sound: typeof import('./sound');
const load = (key: string): Promise<boolean> => new Promise((done) => sound.loadSound(key, done));

beforeEach(async () => {
  vi.resetModules();
  vi.stubGlobal('AudioContext', Audio);
  vi.stubGlobal('fetch', async (url: string) => {
    const seconds =
      { 'pond.mp3': 60, 'boss.mp3': 50, 'coin.mp3': 1, 'coin-2.mp3': 1 }[url] ?? (url.startsWith('wave') ? 15 : 0);
    return seconds ? new Response(new Uint8Array(seconds)) : new Response('', { status: 404 });
  });
  const resources = await import('./resources');
  resources.useResourceList(
    {
      resources: {
        pond_mp3: { type: 'sound', url: 'pond.mp3', loop: [0.5, 58] },
        boss_mp3: { type: 'sound', url: 'boss.mp3' },
        coin_mp3: { type: 'sound', url: 'coin.mp3', others: ['coin-2.mp3'] },
        ...Object.fromEntries(WAVES.map((key) => [key, { type: 'sound', url: key }])),
        gone_mp3: { type: 'sound', url: 'gone.mp3' },
      },
      groups: { pond: ['pond_mp3', 'coin_mp3'] },
    },
    '',
  );
  sound = await import('./sound');
});
afterEach(() => {
  vi.unstubAllGlobals();
  useResourceList({ resources: {}, groups: {} }, '');
});

test('a silent page keeps the wanted music for its first touch, and lets effects go', async () => {
  const page = new EventTarget();
  sound.unlockSound(page);
  await Promise.all([load('pond_mp3'), load('coin_mp3')]);
  sound.startSound('pond_mp3', { times: 0 });
  sound.startSound('coin_mp3');
  // The context is still suspended: endless music gets its source at once, while the coin, played
  // once, gets a silent voice and no source.
  expect(audio.sources).toHaveLength(1);
  expect(audio.sources[0]).toMatchObject({ loop: true, loopStart: 0.5, loopEnd: 58 });
  page.dispatchEvent(new Event('pointerdown'));
  expect(audio.state).toBe('running');
  audio.state = 'interrupted';
  page.dispatchEvent(new Event('pointerdown'));
  expect(audio.state).toBe('running');
});

test('a sound tells its own end, and is silent about being stopped', async () => {
  await load('coin_mp3');
  audio.state = 'running';
  const onEnd = vi.fn();
  sound.startSound('coin_mp3', { onEnd });
  audio.sources[0].onended?.();
  expect(onEnd).toHaveBeenCalledTimes(1);
  // The first start has moved the coin on to its other take, so this waits for coin-2.mp3; until
  // that is decoded a start makes no second source.
  await load('coin_mp3');
  sound.startSound('coin_mp3', { onEnd }).stop();
  audio.sources[1].onended?.();
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('only the newest music stays in memory, and a missing sound says so', async () => {
  await load('pond_mp3');
  await load('boss_mp3');
  // boss_mp3 has no loop, yet its 50 decoded seconds make it music in memory, where it drives out
  // pond_mp3.
  expect([sound.isSoundReady('pond_mp3'), sound.isSoundReady('boss_mp3')]).toEqual([false, true]);
  expect(await load('gone_mp3')).toBe(false);
});

test('music waits for a line that breaks, an effect is given up', async () => {
  vi.useFakeTimers();
  const whole = fetch;
  // `back` is read only when a fetch runs, by which time the next line has set it.
  vi.stubGlobal('fetch', (url: string) => (Date.now() < back ? Promise.reject(new TypeError()) : whole(url)));
  const back = Date.now() + 10_000;
  const found = Promise.all([load('pond_mp3'), load('coin_mp3')]);
  // Rests grow by 500 ms each: five add up to 7.5 seconds and six to 10.5, so music tries again
  // after the line returns at 10. The coin's single try falls into the break.
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  expect(await found).toEqual([true, false]);
});

test('with its group an effect is ready for its first time, music only when it is wanted', async () => {
  const { loadGroup } = await import('./resources');
  loadGroup('pond');
  await vi.waitFor(() => expect(sound.isSoundReady('coin_mp3')).toBe(true));
  expect(sound.isSoundReady('pond_mp3')).toBe(false);
});

test('of many effects those stay that were heard last', async () => {
  const [first, second, ...others] = WAVES;
  await load(first);
  await load(second);
  await audio.resume();
  sound.startSound(first);
  for (const key of others.slice(0, 8)) await load(key);
  expect([sound.isSoundReady(first), sound.isSoundReady(second)]).toEqual([true, true]);
  // Ten waves of 15 seconds make 150 and fit below 160; the eleventh makes 165. Playing the first
  // had moved it behind the second, so the second is now the oldest and goes.
  await load(others[8]);
  expect([sound.isSoundReady(first), sound.isSoundReady(second)]).toEqual([true, false]);
});

test('an effect that is to be heard now no longer waits with those for later', async () => {
  const asked: string[] = [];
  vi.stubGlobal('fetch', (url: string) => {
    asked.push(url);
    return new Promise(() => {});
  });
  for (const key of WAVES.slice(0, 3)) sound.loadSound(key, () => {});
  sound.loadSound('coin_mp3', () => {}, true);
  expect(asked).toHaveLength(3);
  // Without the third argument the coin counts as wanted now: the waiting job is moved to rank 0
  // instead of a second one being made.
  sound.loadSound('coin_mp3', () => {});
  expect(asked.at(-1)).toBe('coin.mp3');
});
