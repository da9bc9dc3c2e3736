/*
 * Plays the sky tower event from the player's side, with odds measured over many tries and
 * bounties sent through a real client. The first test calls the handlers directly and reads the
 * last climb answer after each try, so 10,000 tries need no round trips. The second writes cards
 * and counts straight into the player's notes, then lets the requests work on them. Both need the
 * event begun beforehand and the hidden window shown, or the requests find no state to work on.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { T_Ttt_Tower_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { DAY, skip } from '../clock';
import { beginNow, closeRuns } from '../events';
import { game } from '../game';
import { showHidden } from '../hiddenPanels';
import { amountOf, give } from '../player';
import { atDesk, newGuest, testServer } from '../testServer';

const KEY = 60080;
const server = testServer();
const event = () => game.events.find(({ name }) => name === 'skyTower')!;
beforeAll(() => beginNow(event()));

test('floors are won as often as the rate says, and each pays its own prize', async () => {
  const { player } = await newGuest(server.host);
  showHidden(player, true);
  const { handlers } = await import('./skyTower');
  const { session, heard } = atDesk(player);
  const state = () => heard<{ level: number; sucRate: number; configId: number[] }>('ActTttInfoPtRes');
  const tries = 10_000;
  give(player, KEY, tries);
  handlers.ActTttInfoReq?.(session, { type: 1 });
  let [expected, spread] = [0, 0];
  let paid = 0;
  for (let i = 0; i < tries; i++) {
    const { level, sucRate, configId } = state();
    const { award } = T_Ttt_Tower_Table.getVoByKey(configId[0])!;
    const before = amountOf(player, award[0]);
    expected += sucRate / 100;
    // Each try adds its own variance p(1 - p), because the rate changes with floor and failures.
    // At 60 percent that is 0.24.
    spread += (sucRate / 100) * (1 - sucRate / 100);
    handlers.ActTttPtReq?.(session, { itemNum: 1 });
    // A failed try leaves level and prize as they were, so both sides are 0; a won one must add
    // exactly award[1].
    if (amountOf(player, award[0]) - before === (state().level - level) * award[1]) paid++;
  }
  expect(paid).toBe(tries);
  expect(amountOf(player, KEY)).toBe(0);
  // The root of the summed variances is one standard deviation, so five of them leave chance
  // almost no room to fail the test.
  expect(Math.abs(state().level - expected)).toBeLessThan(5 * Math.sqrt(spread));
  const { level } = state();
  // No key is left, so this try must be refused and the last climb answer still stands.
  handlers.ActTttPtReq?.(session, { itemNum: 1 });
  expect(state().level).toBe(level);
});

test('bounties pay their keys once to who has the window, new ones cost stones, and the end takes what is left', async () => {
  const { client, player } = await newGuest(server.host);
  client.send('ActTttInfoReq', { type: 2 });
  expect(await client.hears('ActTttInfoTaskRes')).toBe(false);
  showHidden(player, true);
  await client.ask('ActTttInfoReq', { type: 2 }, 'ActTttInfoTaskRes');
  // This is the object that the server itself works on, so what is written here counts without a
  // reload.
  const { state } = (player.notes.events as Record<string, { state: never }>).skyTower as {
    state: { cards: number[]; counts: { done: Record<number, number> } };
  };
  state.cards = [1, 2, 16];
  state.counts.done = { 1: 200, 16: 10 };
  const stones = amountOf(player, PropEnum.FORGE_STONE);
  // The second claim of 1 is refused as already taken, and 2 has no progress. Bounties 1 and 16
  // together make the 11 keys awaited below.
  for (const taskId of [1, 1, 2, 16]) client.send('ActTttTaskRewardReq', { taskId });
  client.send('ActTttLockTaskReq', { taskId: 2, lock: true });
  await vi.waitFor(() => expect(amountOf(player, KEY)).toBe(11));
  // Three refreshes are free, the fourth isn't; what is locked stays.
  give(player, PropEnum.FORGE_STONE, 10);
  for (let i = 0; i < 4; i++) client.send('ActTttRefreshTaskReq', {});
  await vi.waitFor(() => expect(amountOf(player, PropEnum.FORGE_STONE)).toBe(stones));
  expect(state.cards[1]).toBe(2);
  skip(20 * DAY);
  closeRuns(player);
  expect(amountOf(player, KEY)).toBe(0);
});
