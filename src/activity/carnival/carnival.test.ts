/*
 * Plays the draw window against a fake server: taps and server messages go in, and tickets, coins,
 * tab dots and visible texts are checked. Each test starts with the window open on the vault tab.
 * Time moves only where step() is called, so a test can stop in the middle of an animation and
 * change the scene there.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, step, tap, tapAt, texts } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { loadTables, parseTables } from '../../config/tables';
import { after } from '../../core/motion/script';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { gains } from '../../core/ui/gains';
import { Item } from '../../core/util/Item';
import { Picture } from '../../engine/display';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';
import { Figure } from '../parts/Figure';
import { Ask } from './asks';
import { PRICES, TICKET } from './MachinePage';

/**
 * Positions in the tab bar, counted from 0.
 */
const [ALBUMS, VAULT, BOARD] = [1, 2, 5];
const CARD = 20;
let server: FakeServer;
// The tabs can be tapped only once the window has been built, hence the wait before the first
// answer and the switch to the vault.
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  Director.repleaceView(Director.curView!);
  launchers.openHdTogetherView();
  await vi.waitFor(() => find('tabGroup'));
  step(600);
  server.last.say(Id.JnhInfoRes, new AppMsg.JnhInfoRes({ type: Ask.Days }));
  tap(tab(VAULT));
});

const tab = (at: number) => find('tabGroup').children[0].children[at];
/**
 * Gives the positions of the tabs with a visible dot, in the order of the list above, so results
 * can be compared as plain arrays.
 */
const lit = (): number[] =>
  [ALBUMS, VAULT, BOARD].filter((at) =>
    tab(at).children.some((part) => part instanceof Picture && part.key === 'alertPoint_png' && part.visible),
  );
const say = (told: Partial<AppMsg.JnhStateRes>): void => server.last.say(Id.JnhStateRes, new AppMsg.JnhStateRes(told));
const tickets = (): number => um().getItemById(TICKET)?.count ?? 0;
/** What was won lies over the window until it was looked at. */
const looked = () =>
  vi.waitFor(() => {
    // The failing expectation makes waitFor try again, so the tap repeats until the prize display
    // is gone.
    tapAt(640, 360);
    step(500);
    expect(gains.isGainShowIng).toBe(false);
  });
/**
 * Tickets arrive as the reward of an errand, the way the server would grant them, and the display
 * is dismissed before the test goes on.
 */
const win = async (count: number): Promise<void> => {
  say({ type: Ask.Task, id: 1, state: -1, items: [new AppMsg.GetItem({ itemId: TICKET, count })] });
  await looked();
};

// One ticket short of the price lights nothing; the last one lights the vault. The draw then uses
// up all tickets, which clears the vault's dot and lights the other two. Opening the board puts
// out its own dot only.
test('tickets light the vault, its cards the albums and the board, until each was seen', async () => {
  await win(PRICES[0] - 1);
  expect(lit()).toEqual([]);
  await win(1);
  expect([tickets(), lit()]).toEqual([PRICES[0], [VAULT]]);
  tap(find('oneBtn'));
  say({ type: Ask.Draw, id: CARD, state: 0, score: 3 });
  step(20_000);
  tap(find('closeBtn', find('info1Lab').parent!));
  step(1000);
  expect([tickets(), lit()]).toEqual([0, [ALBUMS, BOARD]]);
  tap(tab(BOARD));
  expect(lit()).toEqual([ALBUMS]);
});

test('a card that one has becomes coins, also when the scene changes before it is seen; a refusal costs nothing', () => {
  um().addItem(new Item(TICKET, PRICES[0]));
  const coins = um().getCoins();
  tap(find('oneBtn'));
  server.last.say(Id.CommonErr, new AppMsg.CommonErr());
  expect(tickets()).toBe(PRICES[0]);
  tap(find('oneBtn'));
  // The state of 700 is the amount of coins expected in place of the card. The scene is replaced
  // after only 100 ms, so the coins must be booked without the display having run to its end.
  say({ type: Ask.Draw, id: CARD, state: 700, score: 3 });
  step(100);
  Director.repleaceView(Director.curView!);
  expect([tickets(), um().getCoins() - coins, gains.isGainShowIng]).toEqual([0, 700, false]);
});

test('whoever closes the window in the middle of a draw still sees his card', () => {
  um().addItem(new Item(TICKET, PRICES[0]));
  // The figure's act is stretched to 5000 ms while only 1000 pass, so the card window can't come
  // from the animation finishing; closing has to bring it.
  vi.spyOn(Figure.prototype, 'act').mockReturnValueOnce(after(5000));
  tap(find('oneBtn'));
  say({ type: Ask.Draw, id: CARD, score: 3 });
  tap(find('closeBtn'));
  step(1000);
  expect([Director.depth, texts()]).toEqual([2, expect.arrayContaining(['我知道了'])]);
});
