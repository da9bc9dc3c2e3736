/*
 * Holds the client's own sources to the declared armatures, then checks the wording and line
 * numbers of complaints on a small made-up client.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { brokenReliance, declarations } from './reliance.mjs';

test('every animation, event and slot that the client relies on is there', async () => {
  const all = await declarations(new URL('../../../resource/armatures/', import.meta.url));
  expect(brokenReliance('src', all)).toEqual([]);
});

test('what is missing is named with file and line', () => {
  const folder = mkdtempSync(join(tmpdir(), 'reliance-'));
  const view = `
relyOn('chest', { animations: ['open'], events: ['coins', 'smoke'], slots: ['prize'] });
relyOn('ghost', { animations: ['boo'] });`;
  writeFileSync(join(folder, 'View.ts'), view);
  // Has "open" and "coins", so these stay unnamed; "ghost" gives one complaint, without a further
  // one for "boo".
  const chest = { slots: { lid: {} }, animations: { open: { length: 1, events: { coins: 0.5 }, moves: [] } } };
  expect(brokenReliance(folder, { chest })).toEqual([
    `${folder}/View.ts:2: armature "chest" has no event "smoke"`,
    `${folder}/View.ts:2: armature "chest" has no slot "prize"`,
    `${folder}/View.ts:3: there is no armature "ghost"`,
  ]);
});
