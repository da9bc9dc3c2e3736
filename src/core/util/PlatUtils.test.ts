/*
 * Checks the platform flags twice: as derived from a stubbed browser navigator, and as set by a
 * shell's explicit details.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setPlatform } from '../../engine/platform';
import { PlatUtils } from './PlatUtils';

afterEach(() => {
  // The stub has to go first, so that the reset after it no longer sees the fake navigator.
  vi.unstubAllGlobals();
  setPlatform();
});

// Two rows share the Macintosh text; only the five touch points turn the second into an iPad.
test.each([
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36', ['isPC']],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', ['isPC']],
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8)', ['isAndroid']],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', ['isIos']],
  ['Mozilla/5.0 (iPad; CPU OS 17_0 like Mac OS X)', ['isIos', 'isiPad']],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', ['isIos', 'isiPad'], 5],
])('the browser "%s"', (userAgent, wanted, maxTouchPoints = 0) => {
  vi.stubGlobal('navigator', { userAgent, maxTouchPoints });
  setPlatform();
  const names = ['isPC', 'isIos', 'isiPad', 'isAndroid'] as const;
  // The filter keeps the order of names, so each wanted list must follow it.
  expect(names.filter((name) => PlatUtils[name])).toEqual(wanted);
  expect([PlatUtils.isWeb, PlatUtils.isWX]).toEqual([true, false]);
});

test('a shell knows its system better than the page', () => {
  setPlatform({ runtime: 'wx', system: 'Windows PC', agent: 'iPhone' });
  expect([PlatUtils.isPC, PlatUtils.isWX, PlatUtils.isWeb, PlatUtils.isiPad]).toEqual([true, true, false, false]);
});
