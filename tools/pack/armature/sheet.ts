// Draws key poses of armatures to build/sheets, as the game would show them:
// npx tsx tools/pack/armature/sheet.ts dragon levelUp:levelUp [scale=0.5] [water=#2A1C86]
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { BONE, bend, COLUMNS, lay, ribbonOf, SLOT, solve, worldOf } from '../../../src/engine/armature/pose';
import { type Clip, type PictureData, type Rig, readArmatures, type SlotData } from '../../../src/engine/armature/read';
import { buildArmature } from './index.mjs';

const HOME = 'resource/armatures';
const CELL = [380, 250];
const ACROSS = 5;

interface Cast {
  pictures: readonly PictureData[];
  canvases: ReadonlyMap<string, Canvas>;
}

/** A picture in a colour of its own. */
const dyed = new Map<string, Canvas>();
/**
 * Multiplying leaves white parts in the full colour and dark parts dark. White would change
 * nothing, so the picture itself comes back; other results are kept by name and colour.
 */
const dye = (name: string, picture: Canvas, colour: number): Canvas => {
  if (colour === 0xffffff) return picture;
  const key = `${name}#${colour}`;
  const known = dyed.get(key);
  if (known) return known;
  const canvas = createCanvas(picture.width, picture.height);
  const ctx = canvas.getContext('2d');
  ctx.drawImage(picture, 0, 0);
  ctx.globalCompositeOperation = 'multiply';
  ctx.fillStyle = `#${colour.toString(16).padStart(6, '0')}`;
  ctx.fillRect(0, 0, picture.width, picture.height);
  // The filled rectangle also coloured the clear parts; this keeps colour only where the picture
  // has some, as strongly as it had.
  ctx.globalCompositeOperation = 'destination-in';
  ctx.drawImage(picture, 0, 0);
  dyed.set(key, canvas);
  return canvas;
};

const drawSlot = (
  ctx: SKRSContext2D,
  rig: Rig,
  slot: SlotData,
  world: Float32Array,
  box: PictureData['box'],
  canvas: Canvas,
): void => {
  ctx.save();
  if (slot.bones.length === 1) {
    // Each matrix takes six numbers, and one lies ahead of those of the bones: bone 2 starts at (2
    // + 1) * 6 = 18.
    const [a, b, c, d, x, y] = world.subarray((slot.bones[0] + 1) * 6);
    ctx.transform(a, b, c, d, x, y);
    ctx.drawImage(canvas, box[0], box[1], box[2] - box[0], box[3] - box[1]);
    ctx.restore();
    return;
  }
  // Each column holds four numbers, the upper point and then the lower one, so six numbers from a
  // column on reach the next column's upper point.
  const v = new Float32Array(COLUMNS * 4);
  bend(ribbonOf(rig, slot.bones, box), world, v);
  const wide = canvas.width / (COLUMNS - 1);
  for (let i = 0; i < COLUMNS - 1; i++) {
    const [x, y, lowX, lowY, nextX, nextY] = v.subarray(i * 4);
    ctx.save();
    // Three corners settle the strip: upper left, upper right and lower left. The fourth follows
    // from them, so a bend is only approached, the closer the more columns there are.
    ctx.transform((nextX - x) / wide, (nextY - y) / wide, (lowX - x) / canvas.height, (lowY - y) / canvas.height, x, y);
    // Each strip is drawn 0.7 pixels too wide, so that no gap shows between neighbours.
    ctx.drawImage(canvas, i * wide, 0, wide + 0.7, canvas.height, 0, 0, wide + 0.7, canvas.height);
    ctx.restore();
  }
  ctx.restore();
};

const draw = (ctx: SKRSContext2D, { pictures, canvases }: Cast, rig: Rig, clip: Clip, time: number): void => {
  // A copy, since the clips are laid into it and the rest pose must serve the next cell unchanged.
  // The clip beneath goes first and repeats on its own length: at 2.5 with a length of 2 it stands
  // at 0.5.
  const [pose, world] = [rig.rest.slice(), worldOf(rig.parents.length)];
  if (clip.over) lay(clip.over, time % clip.over.length, pose);
  lay(clip, time, pose);
  solve(rig, pose, world);
  rig.slots.forEach((slot, i) => {
    // The pose holds the values of all bones first, then those of the slots.
    const [alpha, flash, frame] = pose.subarray(rig.parents.length * BONE + i * SLOT);
    if (alpha < 0.004) return;
    ctx.save();
    ctx.globalAlpha = Math.min(1, alpha);
    if (slot.additive) ctx.globalCompositeOperation = 'lighter';
    // Without a picture there is nothing to paint, so a dashed outline shows where the slot's box
    // lies and how its bone turns it.
    if (!slot.pictures.length) {
      const [a, b, c, d, x, y] = world.subarray((slot.bones[0] + 1) * 6);
      const [left, top, right, bottom] = slot.box;
      ctx.transform(a, b, c, d, x, y);
      ctx.strokeStyle = '#FFFFFF';
      ctx.setLineDash([6, 5]);
      ctx.strokeRect(left, top, right - left, bottom - top);
      ctx.restore();
      return;
    }
    // The frame may fall between or beyond the pictures: with three of them, 2.6 rounds to 3 and
    // is held at 2.
    const { name, shape, box } =
      pictures[slot.pictures[Math.min(slot.pictures.length - 1, Math.max(0, Math.round(frame)))]];
    drawSlot(ctx, rig, slot, world, box, dye(name, canvases.get(name) as Canvas, slot.tint));
    if (shape && flash > 0.01) {
      // A canvas ignores an alpha above 1 and would keep the one set before: 0.8 with a flash of 2
      // must become 1, not stay at 0.8.
      ctx.globalAlpha = Math.min(1, alpha * flash);
      drawSlot(ctx, rig, slot, world, box, dye(shape, canvases.get(shape) as Canvas, slot.light));
    }
    ctx.restore();
  });
};

/** Half of the moments follow the clock, half the movement, so that neither the crouch nor the strike is missed. */
const keyTimes = ({ length, times, rows, mixed, places, values, steps }: Clip, count: number): number[] => {
  // Even steps that leave out the end: a length of 2 in five cells gives 0, 0.4, 0.8, 1.2 and 1.6.
  if (times === 0) return Array.from({ length: count }, (_, i) => (i / count) * length);
  const change = [0];
  for (let row = 1; row <= rows; row++) {
    let sum = 0;
    for (let i = 0; i < mixed; i++) {
      const [from, to] = [values[(row - 1) * places.length + i], values[row * places.length + i]];
      // The limit keeps one channel's leap from outweighing all others. The root below flattens
      // further: sums of 100 and 25 count as 10 and 5.
      sum += Math.min(30, Math.abs(to - from) * steps[i]);
    }
    change.push(change[row - 1] + Math.sqrt(sum));
  }
  // Both shares run from 0 to 1 when something moves. With four rows and all change in the third,
  // this gives 0, 0.125, 0.25, 0.875 and 1, so five cells show rows 0, 2, 3, 3 and 4. A clip
  // without movement divides by 1 instead of 0.
  const done = change.map((sum, row) => (sum / (change[rows] || 1) + row / rows) / 2);
  return Array.from({ length: count }, (_, i) => {
    // The small allowance keeps rounding from pushing a cell on to the next row. At least two
    // cells are needed, or this divides by zero.
    const row = done.findIndex((each) => each >= i / (count - 1) - 1e-6);
    return ((row < 0 ? rows : row) / rows) * length;
  });
};

const wanted = process.argv.slice(2).filter((word) => !word.includes('='));
const options = Object.fromEntries(
  process.argv
    .slice(2)
    .filter((word) => word.includes('='))
    .map((word) => word.split('=')),
);
/**
 * The folder is read from the working directory but imported relative to this module, so the tool
 * must be started at the root of the repository.
 */
const files = readdirSync(HOME).filter((name) => name.endsWith('.mjs'));
const all = Object.assign(
  {},
  ...(await Promise.all(files.map(async (name) => (await import(`../../../${HOME}/${name}`)).armatures))),
);
mkdirSync('build/sheets', { recursive: true });

for (const word of wanted) {
  const [name, only] = word.split(':');
  // The armature goes through its bytes and the engine's reader, so the sheet shows poses as
  // decoded, not as declared.
  const { bytes, textures } = buildArmature(name, all[name]);
  const file = readArmatures(bytes.slice().buffer);
  const canvases = new Map(textures.map((texture: { name: string; canvas: Canvas }) => [texture.name, texture.canvas]));
  const clips = file.rigs.flatMap((rig) =>
    [...rig.clips.values()].filter((clip) => !only || clip.name === only).map((clip) => ({ rig, clip })),
  );
  const [wide, high] = CELL;
  // Used for the sheet's height as well as for the cells and the step to the next clip, so that
  // the three agree.
  const rowsOf = (clip: Clip): number => (clip.times === 0 && !only ? 1 : 2);
  const sheet = createCanvas(wide * ACROSS, high * clips.reduce((sum, { clip }) => sum + rowsOf(clip), 0));
  const ctx = sheet.getContext('2d');
  ctx.font = '15px "Noto Sans SC Bold"';
  let top = 0;
  for (const { rig, clip } of clips) {
    const [l, t, r, b] = rig.box;
    // The box fills at most two thirds of the cell, which leaves room for movement: 760 by 200
    // gives the smaller of 0.33 and 0.83.
    const scale = Number(options.scale ?? Math.min(1.2, wide / (r - l) / 1.5, high / (b - t) / 1.5));
    // Below zero, so that an event at time 0 still counts for the first cell.
    let before = -1;
    keyTimes(clip, ACROSS * rowsOf(clip)).forEach((time, i) => {
      ctx.save();
      ctx.translate((i % ACROSS) * wide, top + Math.floor(i / ACROSS) * high);
      ctx.beginPath();
      ctx.rect(0, 0, wide, high);
      ctx.clip();
      const water = ctx.createLinearGradient(0, 0, 0, high);
      water.addColorStop(0, options.water ?? '#1696B8');
      water.addColorStop(1, options.water ?? '#0E4C8C');
      ctx.fillStyle = water;
      ctx.fillRect(0, 0, wide, high);
      ctx.save();
      ctx.translate(wide / 2 - ((l + r) / 2) * scale, high / 2 - ((t + b) / 2) * scale);
      ctx.scale(scale, scale);
      draw(ctx, { pictures: file.pictures, canvases }, rig, clip, time);
      ctx.restore();
      // Events since the cell before, up to and including this moment: with cells at 0 and 0.5,
      // one at 0.3 is named in the second.
      const passed = clip.moments.filter(({ at }) => at <= time && at > before).map(({ event }) => event.name);
      before = time;
      ctx.fillStyle = passed.length ? '#FFE38A' : '#FFFFFFB0';
      ctx.fillText([i ? '' : clip.name, time.toFixed(2), ...passed].join('  '), 8, 20);
      ctx.restore();
    });
    top += high * rowsOf(clip);
  }
  writeFileSync(`build/sheets/${name}.png`, sheet.toBuffer('image/png'));
  console.log(`build/sheets/${name}.png`);
}
