/*
 * Steps the engine's ticker by hand and measures what a crowd of clips costs. The phases share the
 * same clips and build on one another: first all of them swim by tweens, then they play without
 * tweens, then a mix of both runs long enough to show what stays on the heap. Each phase begins
 * with frames that don't count.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { ImageSource, Texture } from 'pixi.js';
import { Clip } from '../../src/engine/clip';
import { Group, stage } from '../../src/engine/display';
import type { ClipSheet } from '../../src/engine/resourceList';
import { loadGroup, useResourceList } from '../../src/engine/resources';
import { setTimer, ticker } from '../../src/engine/ticker';
import { ease, removeTweens, tween } from '../../src/engine/tween';

const CROWD = 1000;
const FRAMES = 10_000;
const FRAME = 1000 / 60;

setFlagsFromString('--expose_gc');
/**
 * The flag shows only in contexts made after it was set, so gc is fetched from a new one.
 */
const collect = runInNewContext('gc') as () => void;
const heap = (): number => {
  collect();
  return process.memoryUsage().heapUsed;
};

/** Sixteen frames on a sheet of its own. */
const loadSheet = async (): Promise<void> => {
  // Sixteen frames of 60 pixels side by side fill the 960 pixels that the picture below is given.
  const frames = Array.from({ length: 16 }, (_, i) => [i * 60, 0, 60, 60, -30, -30] as const);
  const sheet: ClipSheet = { clips: { coin: { rate: 24, frames, events: { 8: 'half' } } } };
  const resources = {
    coin_json: { type: 'json', url: 'coin.json' },
    coin_png: { type: 'image', url: 'coin.png', size: [960, 60] },
  } as const;
  // Sheet and texture are made here in memory, so no file or network takes part.
  useResourceList({ resources, groups: { coin: ['coin_json', 'coin_png'] } }, '', {
    fetch: async () => new Response(JSON.stringify(sheet)),
    picture: async () => new Texture({ source: new ImageSource({ width: 960, height: 60 }) }),
  });
  await new Promise((done) => loadGroup('coin', { done }));
};

/** Milliseconds a frame. */
const time = (frames: number, each = (): void => {}): number => {
  const start = performance.now();
  for (let i = 0; i < frames; i++) {
    each();
    ticker.step(FRAME);
  }
  return (performance.now() - start) / frames;
};

/** What moving and playing a crowd costs a frame, and what long play leaves on the heap. */
export async function bench(): Promise<Record<string, string | number>> {
  await loadSheet();
  const sea = stage.addChild(new Group());
  const clips = Array.from({ length: CROWD }, () => sea.addChild(new Clip('coin')));

  const swim = (clip: Clip): void => {
    tween(clip, { loop: true }).to({ x: 900, y: 300 }, 700, ease.sineInOut).to({ x: 0, y: 0 }, 700, ease.quadOut);
  };
  clips.forEach(swim);
  time(500);
  const tweens = time(500);
  // The tweens must go first, or the next figure would hold their cost too.
  clips.forEach(removeTweens);
  for (const clip of clips) clip.play();
  time(500);
  const playing = time(500);

  // A busy pond: coins fly, pay and come back all the time.
  clips.slice(0, 200).forEach(swim);
  let next = 0;
  const pay = (clip: Clip): void => clip.play(1, 1, () => clip.play());
  const busy = (): void => {
    // Clips 200 to 999 take turns, one a frame, so a coin comes round again after 800 frames, long
    // after its flight of 320 ms. The first 200 keep swimming.
    const coin = clips[200 + (next++ % 800)];
    tween(coin).to({ x: 500, y: 0 }, 300, ease.backOut).wait(20).call(pay, undefined, coin);
    setTimer(() => coin.stop(3), 250, coin);
  };
  // In 2000 frames each of the 800 coins has had at least two turns before the heap is first read.
  time(2000, busy);
  const before = heap();
  time(FRAMES, busy);
  const grown = (heap() - before) / 2 ** 20;

  sea.destroy({ children: true });
  return {
    'tweens/1000': `${tweens.toFixed(3)} ms`,
    'clips/1000': `${playing.toFixed(3)} ms`,
    'heap/tweens+clips': `${grown.toFixed(2)} MB`,
  };
}
