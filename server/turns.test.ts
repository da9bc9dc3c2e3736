/*
 * Checks the three ways in which work takes turns by address: short jobs between looks at the
 * network, a desk with limited places, and requests that wait to begin. Each test lets a crowd ask
 * first and then looks how soon a newcomer is served.
 */
import { EventEmitter } from 'node:events';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { expect, test, vi } from 'vitest';
import { Desk, inTurn, takingTurns } from './turns';

test('whoever asks for more than the server can do keeps nobody else waiting, and all is done in its order', async () => {
  // Time moves only when a job adds its 5 ms, so each slice of 8 ms holds exactly two jobs.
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
  // Crowd 0 and 1 run at once, the rest waits. The next slices do crowd 2 and newcomer 0, then
  // crowd 3 and newcomer 1, which is sixth.
  expect(done.indexOf('newcomer 1')).toBeLessThan(10);
  const [ofCrowd, ofNewcomer] = ['crowd', 'newcomer'].map((who) => done.filter((one) => one.startsWith(who)));
  expect([ofCrowd, ofNewcomer]).toEqual([crowd.map((what) => `crowd ${what}`), ['newcomer 0', 'newcomer 1']]);
});

test('where one thing is done at a time, a crowd at one address waits in its own queue', async () => {
  const desk = new Desk(1);
  const done: string[] = [];
  let atOnce = 0;
  const ask = (address: string): Promise<void> =>
    desk.do(address, async () => {
      atOnce++;
      await new Promise((turn) => setImmediate(turn));
      expect(atOnce--).toBe(1);
      done.push(address);
      if (address === 'broken') throw new Error('broken');
    });
  const asked = ['crowd', 'crowd', 'crowd', 'broken', 'newcomer'].map(ask);
  expect((await Promise.allSettled(asked)).map(({ status }) => status[0])).toEqual(['f', 'f', 'f', 'r', 'f']);
  // The first runs at once; after each turn the crowd's queue goes behind the others. The failure
  // still passes the place on.
  expect(done).toEqual(['crowd', 'crowd', 'broken', 'newcomer', 'crowd']);
  expect(desk.waiting).toBe(0);
});

test('who asks on many sockets keeps no newcomer waiting, and nothing waits for him when he hangs up', async () => {
  const begun: string[] = [];
  const listen = takingTurns(({ headers }) => void begun.push(String(headers['x-forwarded-for'])));
  const ask = (address: string): EventEmitter => {
    // As the response has its socket already, the request is queued before `listen` returns, and a
    // close sent right afterwards finds its listener.
    const socket = { remoteAddress: '127.0.0.1' };
    const response = Object.assign(new EventEmitter(), { socket });
    const request = { socket, headers: { 'x-forwarded-for': address } };
    listen(request as unknown as IncomingMessage, response as unknown as ServerResponse);
    return response;
  };
  const crowd = Array.from({ length: 1000 }, () => ask('10.0.0.1'));
  for (const response of crowd.slice(500)) response.emit('close');
  ask('10.0.0.2');
  // 500 of the crowd are still there, and the newcomer makes 501.
  await vi.waitFor(() => expect(begun.length).toBe(501));
  expect(begun.indexOf('10.0.0.2')).toBeLessThan(5);
});
