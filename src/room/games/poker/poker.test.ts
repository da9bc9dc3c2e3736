/*
 * Tests that the card games at the seats pay the right prize once, with the payout show replaced
 * by a record of what it was given. Seats and purses are fakes, and time is moved on by hand. The
 * cases cover a close by the server, a second game at a busy seat, and a game that nobody closes.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, pass, stage } from '../../../../test/stage';
import { fill } from '../../../config/table';
import { registerModels } from '../../../core/model';
import type { Roomer } from '../../../core/model/Roomer';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import type { RoomBase } from '../../base/RoomBase';
import type { Win } from '../../shows/Win';
import { PokerTables } from './PokerTables';

/** What has been paid: the seat, and the amount on its plate. */
const paid: [seat: number, coins: number][] = [];
// The mock is hoisted above the imports, which works because the list is touched only when a
// payout is made. It books the payment itself, as the replaced show no longer can.
vi.mock('../../shows/wins/payout', () => ({
  caipanPopup: ({ roomer, items, pay }: Win) => {
    paid.push([roomer.getRoomPos(), items[0].count]);
    pay.book();
  },
}));

const OWN = 9;
const booked = vi.fn();
/** By how much the purses differ from what the deals have told. */
let added = 0;
/**
 * The user is numbered like his seat unless told otherwise, so seats 1 and 2 belong to others and
 * their cards are watched, not dealt.
 */
const sit = (seat: number, userId = seat) =>
  ({ getRoomPos: () => seat, getUserId: () => userId, setPauseFire: () => {} }) as unknown as Roomer;
let tables: PokerTables;
const deal = (roomer: Roomer, count: number): void =>
  tables.start({
    cards: [214, 314, 108],
    hand: 5,
    roomer,
    items: [{ itemId: 10001, count }],
    pay: { renew: () => {}, book: booked, add: (coins) => void (added += coins) },
    fishId: 140,
  });
const close = (roomer: Roomer, count: number): void => tables.end(roomer, [{ itemId: 10001, count }]);

beforeEach(() => {
  Director.initFramework(freshStage());
  fill({ Pog_Table: [] });
  registerModels();
  um().setUserId(OWN);
  // Emptied in place, since the mock holds on to this very array.
  paid.length = 0;
  booked.mockClear();
  added = 0;
  tables = new PokerTables({} as RoomBase, (_roomer, shown) => stage.addChild(shown));
});

test('each seat gets the prize of its own cards, once', async () => {
  const [one, other] = [sit(1), sit(2)];
  deal(one, 100);
  deal(other, 200);
  await pass(3);
  expect(paid).toEqual([]);
  close(other, 200);
  await pass(5);
  expect(paid).toEqual([[2, 200]]);
  close(one, 101);
  // A repeated close must not count twice: the cards are still turning, so the seat's game is
  // found again.
  close(one, 101);
  await pass(5);
  expect(paid).toEqual([
    [2, 200],
    [1, 101],
  ]);
  // Only the 101 told against the 100 dealt changes a purse; the 200 was right from the start.
  expect([booked.mock.calls.length, added]).toEqual([2, 1]);
});
test('a second fish of the same seat brings home what the first has won', () => {
  deal(sit(1), 100);
  deal(sit(1), 300);
  // Nothing has to pass in between: starting a game finishes the one before it at the same seat.
  expect(paid).toEqual([[1, 100]]);
  tables.clear();
  // Clearing books the second game without a show, hence two bookings but one plate.
  expect([paid.length, booked.mock.calls.length]).toEqual([1, 2]);
});
test('the own cards turn and pay by themselves when neither the player nor the server says a word', async () => {
  // Loaded beforehand, so that the import inside the game doesn't have to be waited for while time
  // is moved by hand.
  await import('./PogGameView');
  deal(sit(0, OWN), 100);
  // Ten seconds to choose, the turning and fifteen seconds of patience have to fit in; 60 rounds
  // are the limit.
  for (let i = 0; i < 60 && !paid.length; i++) await pass(1);
  expect(paid).toEqual([[0, 100]]);
});
