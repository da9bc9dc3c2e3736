/*
 * Tests the order in which `Turns` lets waiting shows play.
 */
import { expect, test } from 'vitest';
import { Turns } from './Turns';

test('the newest of the waiting comes next, but those of one line in the order in which they came', () => {
  const played: string[] = [];
  const turns = new Turns(() => played.length > 0);
  const asked: [show: string, line?: string][] = [['first'], ['old'], ['axe 1', 'axe'], ['new'], ['axe 2', 'axe']];
  for (const [show, line] of asked) turns.ask(() => played.push(show), 0, line);
  // "axe 2" is the newest, but its line begins with "axe 1". The last call finds nobody waiting
  // and does nothing.
  for (let i = 0; i < asked.length; i++) turns.next();
  expect(played).toEqual(['first', 'axe 1', 'axe 2', 'new', 'old']);
});
