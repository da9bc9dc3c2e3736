/*
 * Plays the catalogue by calling its handlers directly and reading what the session heard. Catches
 * are reported to the room's watchers with a made-up seat, so no room is needed. Most tests open
 * the window by an order first, because the lesson doesn't move before it has come up. Expected
 * credits and draws follow from the lesson's table plus what was claimed or earned on the way.
 */
import { expect, test } from 'vitest';
import { T_TjhfLottery_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { T_Fish_Table } from '../../src/config/fish';
import { carryOut } from '../orders';
import { amountOf, type PlayerData } from '../player';
import { report } from '../room/news';
import type { Swimmer } from '../room/Pond';
import type { Seat } from '../room/Seat';
import { atDesk, newGuest, testServer } from '../testServer';

const [STATE, STEP, DRAW, CLAIM] = [1, 2, 3, 4];
/**
 * Spelled as in the answer, including setp for the step.
 */
interface State {
  setp: number;
  exp: number;
  lotteryTime: number;
  boxId: number;
  mustTime: number;
}
const server = testServer();

/** A god is caught, with one of the dearest guns or a small one. */
const [DEAR, SMALL] = [2e10, 1e7];
/**
 * The seat has just the fields needed here, hence the cast. The price decides whether the catch is
 * great enough to count.
 */
const catchGod = (player: PlayerData, price: number): void => {
  const seat = { player, purse: 'coins', isBot: false, room: { type: 7, tell() {} } } as unknown as Seat;
  const kind = Object.values(T_Fish_Table.getAllVo()).find(({ name }) => name === 2346)!;
  report(seat, (watcher) => watcher.caught?.(seat, { kind } as Swimmer, 0, price));
};
const guest = async (isOpened = true) => {
  const { player } = await newGuest(server.host);
  const { handlers } = await import('./catalogue');
  if (isOpened) carryOut(`图录 ${player.id}`);
  const { session, heard } = atDesk(player);
  const ask = <T>(answer: string, type: number, id = 0): T => {
    handlers.TjhfReq?.(session, { type, id });
    return heard<T>(answer);
  };
  const kinds = (type: number, id = 0) => {
    handlers.TjhfKindsReq?.(session, { type, id });
    return heard<{ code: number; infos: { itemId: number; count: number; fromSq: number }[] }>('TjhfKindsRes');
  };
  return { player, ask, kinds, state: () => ask<State>('TjhfInfoRes', STATE) };
};

test('the lesson pays its coins once, and a gift that was claimed in it stays paid', async () => {
  const { player, ask, state } = await guest();
  const coins = amountOf(player, PropEnum.GOLD);
  // Step 1 is where the book begins, so it changes nothing. At step 5 the credit is 40, which pays
  // for the first box.
  for (const step of [1, 2, 3, 5]) ask('', STEP, step);
  expect(ask<{ code: number; nextId: number }>('TjhfBoxAwardRes', CLAIM, 1)).toMatchObject({ code: 1, nextId: 2 });
  expect(ask('TjhfBoxAwardRes', CLAIM, 1)).toMatchObject({ code: 0 });
  // The second 11 and the 5 after it are ignored, as the lesson only goes forward; otherwise the
  // coins would be paid twice.
  for (const step of [7, 9, 11, 11, 5, 100, 11]) ask('', STEP, step);
  expect(amountOf(player, PropEnum.GOLD) - coins).toBe(1e11);
  // The box cost 28, and the later steps carry that gap along: 40 - 28 = 12 after the claim, 62 at
  // step 9 and still 62 at the end.
  expect(state()).toMatchObject({ setp: 100, exp: 90 - 28, lotteryTime: 0, mustTime: 3 });
  expect(ask('TjhfLotteryRes', DRAW)).toMatchObject({ code: 0 });
});

test('nobody is taught before the window came up, and that takes a great catch', async () => {
  const { player, ask, state } = await guest(false);
  const { handlers } = await import('./catalogue');
  // Enters the hall and then asks for step 11 right away. It gives the step reached and the coins
  // gained, which are 1 and 0 as long as the window hasn't come up.
  const cheat = () => {
    const coins = amountOf(player, PropEnum.GOLD);
    handlers.ClientParamReq?.(atDesk(player).session, { type: 0 } as never);
    ask('', STEP, 11);
    return [state().setp, amountOf(player, PropEnum.GOLD) - coins];
  };
  expect(cheat()).toEqual([1, 0]);
  catchGod(player, SMALL);
  expect(cheat()).toEqual([1, 0]);
  catchGod(player, DEAR);
  expect(cheat()).toEqual([11, 1e11]);
});

test('catches make levels, levels bring draws, also before the lesson is over', async () => {
  const { player, ask, kinds, state } = await guest();
  ask('', STEP, 11);
  expect(kinds(2, 1).code).toBe(0);
  // Six catches are enough for three levels at once, but each level still takes a request of its
  // own.
  for (let i = 0; i < 6; i++) catchGod(player, DEAR);
  // One makes the first level, one more the second, four more the third.
  for (const draws of [1, 2, 6]) {
    expect(kinds(2, 1).code).toBe(1);
    expect(state().lotteryTime).toBe(draws);
  }
  expect(kinds(2, 1).code).toBe(0);
  ask('', STEP, 100);
  // Step 11 granted one draw and the end grants none: 0 + 6 - 1 = 5, so the five from levels are
  // kept.
  expect(state().lotteryTime).toBe(5);
});

test('prizes come as often as their chances say, and every third draw brings credit', async () => {
  const { player, ask } = await guest();
  ask('', STEP, 100);
  const book = player.notes.catalogue as { draws: number; must: number };
  const groups: Record<number, number> = {};
  const draws = 10_000;
  for (let i = 0; i < draws; i++) {
    // Refills the one draw and keeps must away from 3, so that each prize comes by chance alone.
    // The book is changed in place, without going through the lesson or levels.
    Object.assign(book, { draws: 1, must: 0 });
    const { itemid } = T_TjhfLottery_Table.getVoByKey(ask<{ awardId: number }>('TjhfLotteryRes', DRAW).awardId)!;
    groups[itemid] = (groups[itemid] ?? 0) + 1;
  }
  // Only groups with a single item are compared, as their item count is the group's count. The
  // weights add up to 99, so 25 means 25/99. At 10,000 draws the standard deviation for that is
  // about 0.0043, and the margin is some five times as wide.
  for (const [itemId, chance] of [
    [2, 10],
    [10001, 25],
    [50002, 20],
    [50004, 3],
    [1, 5],
  ])
    expect(Math.abs(groups[itemId] / draws - chance / 99)).toBeLessThan(0.022);
  for (let i = 0; i < 100; i++) {
    // With must at 3 the credit is certain, so a single other prize fails the test.
    Object.assign(book, { draws: 1, must: 3 });
    const { awardId } = ask<{ awardId: number }>('TjhfLotteryRes', DRAW);
    expect(T_TjhfLottery_Table.getVoByKey(awardId)?.itemid).toBe(2);
  }
});
