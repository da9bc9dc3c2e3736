/*
 * Runs the Keeper against a disk that is only a callback, so that a test can let writing fail or
 * succeed. What is told goes into a list, whose order shows who waited for the disk and who
 * didn't.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Keeper } from './keeper';
import type { PlayerData } from './player';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a full disk holds up only what it has not taken, and that is told once it is kept', async () => {
  // The Keeper ends its turns with setImmediate, which has to run really; only the pause of 5000
  // ms before it tries again is moved by hand.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const disk = new Set<unknown>();
  let isFull = true;
  const keeper = new Keeper(async (change) => {
    if (isFull) throw new Error('no space');
    disk.add(change);
  });
  const [buyer, other] = [{ id: 1 }, { id: 2 }] as PlayerData[];
  const heard: string[] = [];
  const tell = (player: PlayerData, text: string): void =>
    keeper.afterSaving({ ear: player, player, run: () => heard.push(text) });

  keeper.changeWeightily(buyer);
  tell(buyer, 'what he bought');
  tell(other, 'a shot');
  expect(await keeper.isKept(other)).toBe(false);
  // A later turn, in which nothing weighty changed: this overtakes the purchase that still waits.
  tell(buyer, 'a fish');
  await vi.waitFor(() => expect(heard).toEqual(['a shot', 'a fish']));

  isFull = false;
  await vi.advanceTimersByTimeAsync(5000);
  expect([heard.at(-1), disk.has(buyer), keeper.isFailing]).toEqual(['what he bought', true, false]);
  expect(await keeper.isKept(other)).toBe(true);
});

test('what comes after the end is neither kept nor told, and what came before is both', async () => {
  const disk: unknown[] = [];
  const keeper = new Keeper(async (change) => disk.push(change));
  const player = { id: 1 } as PlayerData;
  const heard: string[] = [];
  const buy = (what: string): void => {
    keeper.changeWeightily(player);
    keeper.afterSaving({ ear: player, player, run: () => heard.push(what) });
  };
  buy('a gun');
  // It ends the turn before it marks the Keeper as closed, so the gun is still written and the
  // wing isn't.
  const isOver = keeper.close();
  buy('a wing');
  expect(await keeper.isKept(player)).toBe(false);
  await isOver;
  expect([heard, disk, keeper.isFailing]).toEqual([['a gun'], [player], true]);
});
