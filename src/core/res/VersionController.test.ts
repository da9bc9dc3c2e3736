/*
 * Checks how a resource address becomes its published file name, and which cached files go when
 * the version changes. Each test feeds init its list through a fake fetch.
 */
import { beforeEach, expect, test } from 'vitest';
import { setPlatform } from '../../engine/platform';
import { VersionController } from './VersionController';

let versions: VersionController;
const answer =
  (body: string): typeof fetch =>
  async () =>
    new Response(body);
beforeEach(() => {
  versions = new VersionController('resource/', '9');
});

test('files are asked for by their published names', async () => {
  expect(versions.getVirtualUrl('resource/default.res.json?v=1')).toBe('resource/default.res.json?v=1');
  await versions.init(answer('{"bullet/a.png":"f5cd6044"}'));
  // The first gives the key bullet/a.png without root, assets/ and query, and becomes hash plus
  // extension. The second isn't listed and loses only its query; the third lies outside the root.
  for (const [asked, loaded] of [
    ['resource/assets/bullet/a.png?v=3', 'resource/assets/f5cd6044.png'],
    ['resource/default.res.json?v=1', 'resource/default.res.json'],
    ['https://cdn.example/resource/assets/bullet/a.png', 'https://cdn.example/resource/assets/bullet/a.png'],
  ]) {
    expect(versions.getVirtualUrl(asked)).toBe(loaded);
  }
});

test('the first start of a version clears away what only older ones used', async () => {
  // cd60.png stays because names are searched for within the joined hashes, and f5cd6044 contains
  // cd60.
  const kept = ['f5cd6044.png', '77aa.png', 'cd60.png', '88bb.mp3'];
  const removed: string[] = [];
  const files = { list: async () => kept, remove: async (path: string) => void removed.push(path) };
  setPlatform({ runtime: 'wx', system: '', agent: '', files });
  // The second start finds 10 stored and returns before cleaning, so each file is removed once.
  for (let start = 0; start < 2; start++) {
    await new VersionController('resource/', '10').init(answer('{"bullet/a.png":"f5cd6044"}'));
    // init doesn't wait for the cleaning, so this lets its pending promises finish.
    await new Promise(setImmediate);
  }
  setPlatform();
  expect(removed).toEqual(['cache_crc32/assets/77aa.png', 'cache_crc32/assets/88bb.mp3']);
});

test('a damaged list changes nothing', async () => {
  await versions.init(answer('oops'));
  expect(versions.getVirtualUrl('resource/assets/bullet/a.png')).toBe('resource/assets/bullet/a.png');
});
