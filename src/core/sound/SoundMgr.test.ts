import { beforeEach, expect, test, vi } from 'vitest';
import { fill } from '../../config/table';
import { handClock } from '../../engine/handClock';
import { useResourceList } from '../../engine/resources';
import type { SoundOptions } from '../../engine/sound';
import { CONFIG } from '../CONFIG';
import { Sound } from './Sound';
import { SoundMgr } from './SoundMgr';

/** What is still on its way, and who waits for it; what began and ended meanwhile. */
const { late, told } = vi.hoisted(() => ({ late: new Map<string, (found: boolean) => void>(), told: [] as string[] }));
vi.mock('../../engine/sound', async (original) => {
  const real = await original<typeof import('../../engine/sound')>();
  return {
    ...real,
    isSoundReady: (key: string) => !late.has(key),
    loadSound: (key: string, done: (found: boolean) => void) => late.set(key, done),
    startSound: (key: string, options: SoundOptions) => {
      const voice = real.startSound(key, options);
      told.push(key);
      return {
        ...voice,
        stop: () => {
          told.push(`no ${key}`);
          voice.stop();
        },
      };
    },
  };
});

let clock: ReturnType<typeof handClock>;
const names = Array.from({ length: 20 }, (_, i) => `sound${i}`);

beforeEach(() => {
  clock = handClock();
  const files = [...names, 'gunFire', 'fish1', 'bgm_lobby'];
  const resources = Object.fromEntries(files.map((name) => [`${name}_mp3`, { type: 'sound', url: name } as const]));
  useResourceList({ resources, groups: {} }, '');
  SoundMgr.dispose();
});

/** Plays endlessly, so that channels stay busy, at the given moments; answers with what was heard. */
const heard = (name: string, times: readonly number[]): boolean[] => {
  let now = 0;
  return times.map((time) => {
    clock.now += time - now;
    now = time;
    return SoundMgr.playSound(name, 0) >= 0;
  });
};

test('of what comes fast the oldest ends, but never what goes on', () => {
  const runs = SoundMgr.playRun('sound1');
  const hits = [60, 120, 180, 240, 300].map((time) => {
    clock.now = time;
    return SoundMgr.playSound('sound1');
  });
  expect(hits[4]).toBe(hits[0]);
  expect(hits).not.toContain(runs);
});

test('music plays on until the next one is there', () => {
  SoundMgr.playBGM('sound1');
  late.set('sound2_mp3', () => {});
  told.length = 0;
  SoundMgr.playBGM('sound2');
  expect(told).toEqual([]);
  const come = late.get('sound2_mp3');
  late.clear();
  come?.(true);
  expect(told).toEqual(['no sound1_mp3', 'sound2_mp3']);
});

test('thirteen effects are heard at once', () => {
  expect(names.filter((name) => SoundMgr.playSound(name, 0) >= 0)).toHaveLength(13);
  SoundMgr.stopEffectSoundById(4);
  expect(SoundMgr.playSound('sound19', 0)).toBe(4);
});

test.each([
  [
    [0, 40, 80],
    [true, false, true],
  ],
  [
    [0, 20, 60],
    [true, false, true],
  ],
  [
    [0, 40, 60],
    [true, false, false],
  ],
])('an effect at %j is heard %j', (times, expected) => expect(heard('sound1', times)).toEqual(expected));

test('nothing starts while effects are off or the app sleeps, and unknown names are dropped', () => {
  SoundMgr.setEFState(false, false);
  expect(SoundMgr.playSound('sound1')).toBe(-1);
  SoundMgr.setEFState(true, false);
  CONFIG.isDeactivate = true;
  expect(SoundMgr.playSound('sound1')).toBe(-1);
  CONFIG.isDeactivate = false;
  expect(SoundMgr.playSound('unknown')).toBe(-1);
  expect(SoundMgr.playSound('sound1')).toBe(0);
});

test.each([
  ['small ones now and then', 3, 1000, 1],
  ['small ones now and then', 3, 1600, 2],
  ['dear ones nearly always', 7, 100, 1],
  ['dear ones nearly always', 7, 200, 2],
  ['silent ones never', 5, 2000, 0],
  ['unknown ones never', 9, 2000, 0],
])('of two dying fish one hears %s: kind %i, %i ms apart', (_, kind, gap, times) => {
  fill({ Fish_Table: { 3: { score: 199, sound: [1] }, 5: { score: 50, sound: [] }, 7: { score: 200, sound: [1] } } });
  const played = vi.spyOn(Sound.prototype, 'initData');
  clock.now += 5000;
  SoundMgr.playFishDeathSound(kind);
  clock.now += gap;
  SoundMgr.playFishDeathSound(kind);
  expect(played).toHaveBeenCalledTimes(times);
  played.mockRestore();
});
