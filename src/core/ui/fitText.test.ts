/*
 * Checks that `fitNumber` measures its final number again when the font arrives after the call,
 * with fetch and picture replaced by local answers.
 */
import { expect, test, vi } from 'vitest';
import { Rect } from '../../engine/display';
import { useResourceList } from '../../engine/resources';
import { BitmapLabel } from '../../engine/text';
import { fitNumber } from './fitText';

test('a number whose font comes late has room for all that it will count to', async () => {
  const glyphs = Object.fromEntries([...'0123456789'].map((digit) => [digit, [0, 0, 50, 60, 0, 0, 50]]));
  const resources = {
    f_fnt: { type: 'font', url: 'f' },
    f_png: { type: 'image', url: 'p', size: [50, 60] },
  } as const;
  useResourceList({ resources, groups: {} }, '', {
    fetch: async () => new Response(JSON.stringify({ line: 60, base: 50, glyphs })),
    picture: async () => new Rect().texture,
  });
  const label = new BitmapLabel('f_fnt');
  fitNumber(label, '12345678', 200);
  label.text = '1';
  await vi.waitFor(() => expect(label.width).toBe(50));
  label.text = '12345678';
  // Eight digits of 50 are 400 wide, so the scale is 200 / 400 = 0.5. Measured by the "1" that
  // showed when the font came, it would have stayed 1.
  expect(label.width * label.scale.x).toBe(200);
});
