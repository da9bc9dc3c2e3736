import { stage } from '../../src/engine/display';
import { handClock } from '../../src/engine/handClock';
import type { ResourceList } from '../../src/engine/resourceList';
import { loadGroup, useResourceList } from '../../src/engine/resources';
import { TrialRoom } from '../../src/stage/TrialRoom';
import { draw, drawn, rest } from './_pictures';

const PACK = '/build/pack/';
const FRAME = 1000 / 60;
const list = (await (await fetch(`${PACK}default.res.json`)).json()) as ResourceList;
useResourceList(list, PACK);
for (const name of ['fishing', 'fishes', 'strikes']) await new Promise((done) => loadGroup(name, { done }));

/** Four seats at full rate, and sixty fish. */
const clock = handClock();
await TrialRoom.prepare();
const room = new TrialRoom(60);
stage.addChild(room);
room.initView();
room.crowded = true;
room.fire.setAutoGunFire(true);

export interface RoomTimes {
  /** Milliseconds of script, frame by frame. */
  frames: number[];
  /** Bytes that a second of play leaves behind. */
  garbage: number;
  /** Most calls to the graphics card in one frame. */
  draws: number;
}
const page = window as unknown as { gc(): void; run: (seconds: number) => RoomTimes };
const heap = (): number => (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize;

page.run = (seconds) => {
  const frames = new Float64Array(seconds * 60);
  let draws = 0;
  page.gc();
  const before = heap();
  for (let i = 0; i < frames.length; i++) {
    if (i % 10 === 0) rest();
    const calls = drawn.calls;
    const start = performance.now();
    clock.pass(FRAME, FRAME);
    draw(stage);
    frames[i] = performance.now() - start;
    draws = Math.max(draws, drawn.calls - calls);
  }
  return { garbage: (heap() - before) / seconds, frames: [...frames], draws };
};
