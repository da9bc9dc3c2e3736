import { beforeEach, expect, test } from 'vitest';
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
  for (const [asked, loaded] of [
    ['resource/assets/bullet/a.png?v=3', 'resource/assets/f5cd6044.png'],
    ['resource/default.res.json?v=1', 'resource/default.res.json'],
    ['https://cdn.example/resource/assets/bullet/a.png', 'https://cdn.example/resource/assets/bullet/a.png'],
  ]) {
    expect(versions.getVirtualUrl(asked)).toBe(loaded);
  }
  expect(versions.getRemoveList(['f5cd6044.png', 'cd60.png', '77aa.png'])).toEqual(['77aa.png']);
});

test('a damaged list changes nothing', async () => {
  await versions.init(answer('oops'));
  expect(versions.getVirtualUrl('resource/assets/bullet/a.png')).toBe('resource/assets/bullet/a.png');
});
