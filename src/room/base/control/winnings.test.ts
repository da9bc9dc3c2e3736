/*
 * Checks that a prize told twice is counted once: the later message corrects the earlier one
 * instead of adding to it. Each test hands the first result of winningsOf to the second call, then
 * compares purse and bag, or the cards dropped.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { sitDown } from '../../../../test/stage/pond';
import { PropEnum } from '../../../config/enums/items';
import { getPropNum } from '../../../core/config/bag';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { um } from '../../../core/session/player';
import { type Winnings, winningsOf } from './winnings';

const [ME, PURSE] = [7, 1000];
const coins = (count: number) => ({ itemId: 10001, count });
const stones = (count: number) => ({ itemId: 40014, count });
beforeEach(async () => void (await sitDown([ME], PURSE)));

// The last column holds the coins gained and the stones in the bag. For fewer coins, 40 - 100
// takes 60 off the open payout of 100, which leaves 40.
test.each([
  ['the same', [coins(100), stones(1)], [coins(100), stones(1)], [100, 1]],
  ['more', [stones(1)], [coins(300), stones(3)], [300, 3]],
  ['another of a kind', [stones(1)], [stones(1), stones(1)], [0, 2]],
  ['fewer coins', [coins(100)], [coins(40)], [40, 0]],
])('a prize that is told anew, with %s, comes to what was told last', (_, first, last, held) => {
  let won: Winnings | undefined;
  for (const told of [first, last]) won = winningsOf(ME, told, won);
  won?.pay.book();
  expect([um().getCoins() - PURSE, getPropNum(stones(0).itemId)]).toEqual(held);
});

test('the cards of a prize that is told anew, and lands twice, drop once', () => {
  const dropped = vi.fn();
  _Notification_.subscrib(NotifyEnum.DROP_CARD, dropped);
  const told = [coins(100), { itemId: PropEnum.FISH_CARD, count: 1 }];
  const won = winningsOf(ME, told);
  won.pay.book();
  // The card is already among the goods of the first telling, so this one has none left to drop.
  winningsOf(ME, [coins(300), told[1]], won).pay.book();
  expect(dropped).toHaveBeenCalledOnce();
});
