/*
 * Runs the whole pack tool as a process of its own on a tiny project in a temporary folder, and
 * judges it by the list, pages and report it writes. The folder is emptied and its sources written
 * anew before each test, so no cache carries over from one to the next. Tests then change a source
 * by replacing text in it and build again, to see which files change or which message stops the
 * build.
 */
import { execFile } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { afterAll, beforeEach, expect, test } from 'vitest';
import type { ClipSheet, ResourceEntry, ResourceList } from '../../src/engine/resourceList';

const run = promisify(execFile);
const home = mkdtempSync(join(tmpdir(), 'pack-'));
afterAll(() => rmSync(home, { recursive: true }));

const SOURCES = {
  'resource/art/things.mjs': `
    const disc = (colour) => (ctx) => { ctx.fillStyle = colour; ctx.fillRect(20, 10, 30, 40); };
    export const pictures = {
      red: { size: [100, 100], draw: disc('#ff0000') },
      crimson: { like: 'red' },
      sky: { size: [700, 700], opaque: true, draw: (ctx) => ctx.fillRect(0, 0, 700, 700) },
    };
    export const sheets = {
      fish: { clips: { swim: {
        frames: 4, size: [60, 40], origin: [30, 20], events: { 4: 'splash' },
        draw: (ctx, phase) => { ctx.fillStyle = '#00ff00'; ctx.fillRect(5 + phase * 40, 8, 10, 12); },
      } } },
    };`,
  'resource/groups/start.mjs': `export const groups = { first: ['red', 'src/login'], more: ['fish', 'castle', '@first'] };`,
  'src/login/Login.ts': `picture('sky_jpg'); picture('moon_png'); new Clip('wave');`,
};

beforeEach(() => {
  rmSync(home, { recursive: true });
  for (const [name, text] of Object.entries(SOURCES)) write(name, text);
});
const write = (name: string, text: string): void => {
  mkdirSync(join(home, name, '..'), { recursive: true });
  writeFileSync(join(home, name), text);
};
/**
 * A failed run rejects with what the tool wrote to its error output, which is what the tests of
 * messages match. The place separates the output of builds that share the same sources.
 */
const build = (place = 'build'): Promise<{ stdout: string }> =>
  run(process.execPath, [resolve('tools/pack.mjs')], {
    env: { ...process.env, PACK_ROOT: home, PACK_HOME: join(home, place) },
  });
const listIn = (place = 'build'): ResourceList =>
  JSON.parse(readFileSync(join(home, place, 'pack/default.res.json'), 'utf8'));

/** The pixels that the game would show for a picture, at a point of its whole size. */
async function colourAt({ resources }: ResourceList, entry: ResourceEntry, x: number, y: number): Promise<number[]> {
  if (entry.type !== 'frame') throw new Error('not on a page');
  const page = resources[entry.page];
  if (page.type !== 'image') throw new Error('no page');
  const canvas = createCanvas(...page.size);
  const ctx = canvas.getContext('2d');
  ctx.drawImage(await loadImage(join(home, 'build/pack', page.url)), 0, 0);
  const [left, top] = entry.trim ?? [0, 0];
  // A frame holds only the part left after trimming, so the trimmed edge is taken off: point (35,
  // 30) of "red", trimmed by 20 and 10, lies 15 and 20 into its place on the page.
  return [...ctx.getImageData(entry.at[0] + x - left, entry.at[1] + y - top, 1, 1).data];
}

test('drawings come out as pictures, clips and groups, and what is not drawn as a plate', async () => {
  await build();
  const list = listIn();
  const { resources, groups } = list;
  // The folder src/login stands for the keys its source mentions. Of these only "sky" is drawn, so
  // "moon" and "wave" are absent here and turn up in the report below.
  expect(groups.first).toEqual(['red_png', 'sky_jpg']);
  expect(groups.more).toEqual(['fish_png', 'fish_json', 'castle_png', 'first']);
  expect(resources.red_png).toMatchObject({
    at: [expect.any(Number), expect.any(Number), 30, 40],
    trim: [20, 10, 100, 100],
  });
  expect(resources.crimson_png).toEqual(resources.red_png);
  expect(resources.sky_jpg).toMatchObject({ type: 'image', size: [700, 700] });
  const [red, green, , alpha] = await colourAt(list, resources.red_png, 35, 30);
  expect([red > 240, green < 15, alpha]).toEqual([true, true, 255]);
  expect(Object.keys(resources)).toEqual(expect.arrayContaining(['castle_png', 'moon_png']));
  const report = readFileSync(join(home, 'build/pack-report.txt'), 'utf8');
  const missing = [...report.matchAll(/(\S+) {2}src\/login\/Login\.ts:1/g)].map(([, key]) => key);
  expect(missing).toEqual(['moon_png', 'wave_json']);

  const sheet = resources.fish_json;
  if (sheet.type !== 'json') throw new Error('no sheet');
  const { clips }: ClipSheet = JSON.parse(readFileSync(join(home, 'build/pack', sheet.url), 'utf8'));
  // The phase grows by a quarter, so the left edge is at 5, 15, 25 and 35 before the origin's 30
  // is taken off; the top is 8 - 20 = -12.
  expect(clips.swim.frames.map(([, , ...place]) => place)).toEqual([
    [10, 12, -25, -12],
    [10, 12, -15, -12],
    [10, 12, -5, -12],
    [10, 12, 5, -12],
  ]);
});

test('two builds from nothing are the same, and a change touches only its own files', async () => {
  await Promise.all([build('one'), build('two')]);
  const files = (place: string): string[] =>
    (readdirSync(join(home, place, 'pack'), { recursive: true }) as string[]).sort();
  expect(files('one')).toEqual(files('two'));
  expect(listIn('one')).toEqual(listIn('two'));

  write('resource/art/things.mjs', SOURCES['resource/art/things.mjs'].replace('#00ff00', '#0000ff'));
  await build('one');
  // The second build still holds the old colour and so serves as the state before.
  const [before, after] = [listIn('two').resources, listIn('one').resources];
  const changed = Object.keys(after).filter((key) => JSON.stringify(after[key]) !== JSON.stringify(before[key]));
  // A new colour leaves places and sizes as they were, so the clips and frames stay equal and only
  // the page that carries the fish gets a new entry.
  expect(changed).toEqual(['page_more_0']);
});

// Each row gives a name, the text to replace, its replacement and the message expected. Only the
// first match is replaced, so the text must be met first at the intended spot.
test.each([
  ['a key that is taken', 'red: { size', 'fish: { size', /things\.mjs:\d+: the key "fish_png" is taken by resource/],
  ['an event on a frame that is not there', '4: ', '5: ', /things\.mjs:9: "fish": clip "swim" has no frame 5/],
  ['a likeness of nothing', "like: 'red'", "like: 'rad'", /things\.mjs:5: "crimson" is like "rad", which isn't drawn/],
  ['a drawing that breaks', 'ctx.fillRect(0, 0, 700', 'ctx.fillRekt(0, 0, 700', /things\.mjs:6: "sky": ctx\.fillRekt/],
  ['a drawing left to chance', 'phase * 40', 'Math.random()', /things\.mjs:11: "fish": Math\.random/],
])('%s stops the build with file and line', async (_, right, wrong, message) => {
  write('resource/art/things.mjs', SOURCES['resource/art/things.mjs'].replace(right, wrong));
  await expect(build()).rejects.toThrow(message);
});

/** A drawing that ends its worker as a system does that is short of memory, so often. */
const deadly = (times: number): string =>
  SOURCES['resource/art/things.mjs']
    .replace('const disc', "import { appendFileSync, readFileSync } from 'node:fs'; const disc")
    .replace(
      'ctx.fillRect(0, 0, 700, 700)',
      `{ appendFileSync('${home}/ends', '.'); if (readFileSync('${home}/ends').length <= ${times}) process.kill(process.pid, 'SIGKILL'); }`,
    );

test('what a worker leaves when the system ends him is done by another, unless it ends everybody', async () => {
  write('resource/art/things.mjs', deadly(2));
  await build();
  expect(listIn().resources.sky_jpg).toMatchObject({ type: 'image' });
  // The dots of the first build, at least three, still count, so at most six more attempts die;
  // the build has to give up within these.
  write('resource/art/things.mjs', deadly(9));
  await expect(build()).rejects.toThrow(/a worker ended in the middle of its work/);
});
