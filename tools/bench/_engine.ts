/*
 * Measures the engine's own clips, tweens and frame callbacks on a crowd of pictures. A made-up
 * resource list is loaded first, then the crowd is built, and each measured frame advances the
 * ticker by hand and draws the stage.
 */
import { Clip } from '../../src/engine/clip';
import { type Container, Group, Picture, stage } from '../../src/engine/display';
import '../../src/engine/looks';
import type { ClipSheet } from '../../src/engine/resourceList';
import { loadGroup, useResourceList } from '../../src/engine/resources';
import { onFrame, ticker } from '../../src/engine/ticker';
import { ease, tween } from '../../src/engine/tween';
import { CROWD, draw, FRAMES, measured, page, pictures, type Run, SIDE, swim } from './_pictures';

/**
 * The frames lie side by side in one row, so frame 2 starts at `2 * SIDE`.
 */
const sheet: ClipSheet = {
  clips: {
    fish: { rate: 12, frames: Array.from({ length: FRAMES }, (_, i) => [i * SIDE, 0, SIDE, SIDE, 0, 0] as const) },
  },
};
const whole = page();
const resources = {
  fish_json: { type: 'json', url: 'fish.json' },
  fish_png: { type: 'image', url: 'fish.png', size: [FRAMES * SIDE, SIDE] },
} as const;
// Both loaders ignore what they are asked for and answer from memory, so no file or network is
// timed.
useResourceList({ resources, groups: { fish: ['fish_json', 'fish_png'] } }, '', {
  fetch: async () => new Response(JSON.stringify(sheet)),
  picture: async () => whole,
});
// The clips below are made from this group, so it has to be loaded before them.
await new Promise((done) => loadGroup('fish', { done }));

/** A busy pond: a third are clips, a third flies on tweens, and the rest swims as the frames come. */
const textures = pictures(whole);
const sea = stage.addChild(new Group());
const swimmers: Container[] = [];
for (let i = 0; i < CROWD; i++) {
  const one = sea.addChild(i % 3 === 1 ? new Clip('fish') : new Picture(textures[i % FRAMES]));
  if (one instanceof Clip) one.play(1 + (i % FRAMES));
  if (i % 3 !== 2) {
    swimmers.push(one);
    continue;
  }
  // Each leg lasts `700 + i`, so the tweens drift apart instead of all turning in the same frame.
  tween(one, { loop: true })
    .to({ x: 900, y: 300 }, 700 + i, ease.sineInOut)
    .to({ x: 0, y: 0 }, 700 + i, ease.sineInOut);
}
let time = 0;
onFrame((ms) => {
  time += ms / 1000;
  for (let i = 0; i < swimmers.length; i++) swim(swimmers[i], time + i);
});
/**
 * A fixed step gives each frame the same share of movement, however long the last one took.
 */
const frame = (): void => {
  ticker.step(1000 / 60);
  draw(stage);
};
Object.assign(window, { run: measured(frame) satisfies Run });
