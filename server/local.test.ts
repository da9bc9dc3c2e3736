/*
 * Feeds callerOf with made-up requests, one for each row, and compares whether the caller counts
 * as local and which address stands for him.
 */
import type { IncomingMessage } from 'node:http';
import { expect, test, vi } from 'vitest';
import { callerOf } from './local';

// Proxies are read once, when local.ts is loaded, so this has to run before the imports.
vi.hoisted(() => {
  process.env.PROXIES = '10.0.0.5, 10.0.1.0/24,fd00::/8';
});
const HOME = '::ffff:127.0.0.1';
const AWAY = '192.168.1.20';

test.each([
  ['the own browser', HOME, {}, true, HOME],
  ['another device', AWAY, {}, false, AWAY],
  ['the own browser behind the page of a developer', HOME, { 'x-forwarded-for': '::1' }, true, '::1'],
  ['another device behind it, which writes the own name', HOME, { 'x-forwarded-for': AWAY }, false, AWAY],
  ['the same, which names the own machine first', HOME, { 'x-forwarded-for': `::1, ${AWAY}` }, false, AWAY],
  ['another device that names the own machine', AWAY, { 'x-forwarded-for': '::1' }, false, AWAY],
  ['a player behind a proxy', '::ffff:10.0.0.5', { 'x-forwarded-for': AWAY }, false, AWAY],
  [
    'behind several, with others written before him',
    HOME,
    { 'x-forwarded-for': `::1, 10.0.0.6, ${AWAY}, fd00::7, 10.0.1.9` },
    false,
    AWAY,
  ],
  ['behind a proxy that nobody has named', '10.0.0.6', { 'x-forwarded-for': AWAY }, false, '10.0.0.6'],
  ['one whose proxy hides him', '10.0.0.5', { 'x-forwarded-for': 'unknown' }, false, 'unknown'],
  ['one of the many addresses of a home', '2001:db8:7::5:9', {}, false, '2001:db8:7:0'],
  ['another of them, written out', '2001:db8:7:0:1:2:3:4', {}, false, '2001:db8:7:0'],
  ['one from another network of a home', '2001:db8:7:42ff::1', {}, false, '2001:db8:7:4200'],
  ['a foreign page in the own browser', HOME, { origin: 'https://elsewhere.example' }, false, HOME],
])('%s', (_who, remoteAddress, headers, local, address) => {
  // This one is read at each call, so setting it here is early enough.
  vi.stubEnv('TRYOUTS', '1');
  const request = { socket: { remoteAddress }, headers: { host: 'localhost:8080', ...headers } };
  expect(callerOf(request as IncomingMessage)).toEqual({ local, address });
});
