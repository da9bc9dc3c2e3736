/*
 * Checks that a faulty armature declaration stops the build with an error that names the file and,
 * where the faulty name occurs in it, the line. Each case spoils one part of a sound declaration
 * and matches the start of the message.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { buildArmature } from './index.mjs';

/**
 * Read only to find lines: `shoulder` and `claw` stand on its third line, while `late` and `idle`
 * are nowhere in it, so those cases expect no number.
 */
const source = `export const armatures = {
  crab: {
    bones: { root: {}, claw: { parent: 'shoulder' } },
  },
};`;
const home = mkdtempSync(join(tmpdir(), 'crab-'));
const file = join(home, 'crab.mjs');
afterAll(() => rmSync(home, { recursive: true }));
const draw = (ctx: CanvasRenderingContext2D): void => ctx.fillRect(0, 0, 9, 9);
const crab = {
  bones: { root: {}, claw: { parent: 'root' } },
  slots: { claw: { draw } },
  animations: { snap: { length: 1, moves: [] as object[] } },
};

test.each([
  ['a bone that hangs on nothing', { bones: { root: {}, claw: { parent: 'shoulder' } } }, ':3: .* no bone "shoulder"'],
  [
    'a move of something that is not there',
    { animations: { snap: { length: 1, moves: [{ claw: { colour: 1 } }] } } },
    ':3: .* no "claw.colour"',
  ],
  [
    'an event after the end',
    { animations: { snap: { length: 1, events: { late: 2 }, moves: [] } } },
    ': .* ends before its event "late"',
  ],
  [
    'a base that is missing',
    { animations: { snap: { length: 1, over: 'idle', moves: [] } } },
    ': .* which is no animation',
  ],
])('%s stops the build and is found', (_, wrong, message) => {
  // What is compiled is the object, not this text.
  writeFileSync(file, source);
  expect(() => buildArmature('crab', { ...crab, ...wrong }, file)).toThrow(new RegExp(`^${file}${message}`));
});
