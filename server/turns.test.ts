import { expect, test, vi } from 'vitest';
import { inTurn } from './turns';

test('whoever asks for more than the server can do keeps nobody else waiting, and all is done in its order', async () => {
  let time = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => time);
  const done: string[] = [];
  const ask = (address: string, what: number): void =>
    inTurn(address, () => {
      time += 5;
      done.push(`${address} ${what}`);
    });
  const crowd = Array.from({ length: 100 }, (_, i) => i);
  for (const what of crowd) ask('crowd', what);
  for (const what of [0, 1]) ask('newcomer', what);
  await vi.waitFor(() => expect(done.length).toBe(102));
  expect(done.indexOf('newcomer 1')).toBeLessThan(10);
  const [ofCrowd, ofNewcomer] = ['crowd', 'newcomer'].map((who) => done.filter((one) => one.startsWith(who)));
  expect([ofCrowd, ofNewcomer]).toEqual([crowd.map((what) => `crowd ${what}`), ['newcomer 0', 'newcomer 1']]);
});
