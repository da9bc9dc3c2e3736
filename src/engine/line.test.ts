/*
 * Feeds a download from a stream with chosen pauses under fake timers, to show that the limit
 * applies to the silence between pieces and not to the whole duration.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { download, LineBroken, silentFor } from './line';

const MINUTE = 60_000;

/** A file that comes in pieces, each after its pause. */
const slowly = (pauses: readonly number[], signal?: AbortSignal | null): Response =>
  new Response(
    new ReadableStream({
      async start(out) {
        signal?.addEventListener('abort', () => out.error(new Error('given up')));
        for (const pause of pauses) {
          await new Promise((done) => setTimeout(done, pause));
          // A stream that has been given up throws on enqueue and close, so both are skipped after
          // an abort.
          if (!signal?.aborted) out.enqueue(new TextEncoder().encode('ab'));
        }
        if (!signal?.aborted) out.close();
      },
    }),
  );

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a slow file may take its time, a silent one has failed', async () => {
  vi.useFakeTimers();
  const ask = (...pauses: number[]): Promise<string> => {
    vi.stubGlobal('fetch', async (_url: string, { signal }: RequestInit) => slowly(pauses, signal));
    return download('a').then((answer) => answer.text());
  };
  const slow = ask(MINUTE / 2, MINUTE / 2, MINUTE / 2, MINUTE / 2);
  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  expect(await slow).toBe('abababab');
  expect(silentFor()).toBeLessThan(1000);
  // The expectation is attached before time moves on; otherwise the rejection would come while
  // nobody handles it.
  const silent = expect(ask(MINUTE / 2, 2 * MINUTE)).rejects.toBeInstanceOf(LineBroken);
  await vi.advanceTimersByTimeAsync(3 * MINUTE);
  await silent;
});
