/*
 * Checks what HttpManager posts, when its callbacks run, and how HttpAPI escapes a query. The
 * fetcher set here records each request and leaves it open until the test calls its answer, while
 * time moves only by the hand clock. So a test decides whether an answer comes before or after the
 * patience has run out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../../engine/display';
import { handClock } from '../../engine/handClock';
import { setFetcher } from '../../engine/http';
import { Director } from '../screens/Director';
import { HttpAPI } from './HttpAPI';
import { HttpManager } from './HttpManager';

interface Asked {
  url: string;
  body: unknown;
  answer: (text: string, status?: number) => Promise<void>;
}
let asked: Asked[];
let clock: ReturnType<typeof handClock>;
const [done, failed] = [vi.fn(), vi.fn()];

beforeEach(() => {
  vi.clearAllMocks();
  asked = [];
  clock = handClock();
  Director.initFramework(stage);
  setFetcher(
    (url, options) =>
      new Promise((resolve) => {
        const answer = async (text: string, status = 200): Promise<void> => {
          resolve(new Response(text, { status }));
          // Gives the promise chain behind the response its turn, so that callbacks have run once
          // the awaited answer returns.
          await new Promise((next) => setImmediate(next));
        };
        asked.push({ url: `${url}`, body: options?.body, answer });
      }),
  );
});
// The instance outlives a test, and with it its fields and callbacks.
afterEach(() => HttpManager.getInstance().destroy());

test('fields stay for later requests, until everything is put away', async () => {
  const manager = HttpManager.getInstance();
  manager.registEvent(done, failed);
  manager.addParam('a', 1);
  manager.send('one', 'host');
  await asked[0].answer('yes');
  manager.addParam('b', 2);
  manager.send('two', 'host');
  // Request two is still open here: its answer finds no callback, and three starts with no fields.
  manager.destroy();
  await asked[1].answer('too late');
  manager.send('three', 'host');
  expect(asked.map(({ url, body }) => [url, body])).toEqual([
    ['http://host/one', '{"a":1}'],
    ['http://host/two', '{"a":1,"b":2}'],
    ['http://host/three', '{}'],
  ]);
  expect([done.mock.calls, failed.mock.calls]).toEqual([[['yes']], []]);
});

test('a request fails once: by an error or when nobody answers', async () => {
  const manager = HttpManager.getInstance();
  manager.registEvent(done, failed);
  manager.send('slow', 'host');
  // Just past the 3000 ms of PATIENCE.
  clock.pass(3100);
  expect(failed).toHaveBeenCalledOnce();
  await asked[0].answer('too late');
  manager.send('broken', 'host');
  await asked[1].answer('sorry', 500);
  // The error has already ended this request, so its patience must not add a third failure.
  clock.pass(3100);
  expect([done.mock.calls.length, failed.mock.calls.length]).toEqual([0, 2]);
});

test('values of a query cannot change it', () => {
  HttpAPI.HttpGET('http://host/', { a: '1&b=2#x', 名: '海+螺' });
  expect(asked[0].url).toBe('http://host/?a=1%26b%3D2%23x&%E5%90%8D=%E6%B5%B7%2B%E8%9E%BA');
});
