/*
 * Plays each pond's own game once with the line intact and once with it broken, and checks that
 * the client's purse and bag equal the server's. A case moves the player to the room, hands him
 * exactly what the play costs, opens its window, starts it and waits for the result. All cases
 * share one player, so his coins and items carry over from one to the next; each case therefore
 * compares with a reading taken just before its play.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { game } from '../../server/game';
import { carryOut } from '../../server/orders';
import { seatOf } from '../../server/room/rooms';
import { DRAGON_BALLS, PropEnum } from '../../src/config/enums/items';
import { CONFIG } from '../../src/core/CONFIG';
import { NotifyEnum } from '../../src/core/NotifyEnum';
import { _Notification_ } from '../../src/core/notify';
import { Director } from '../../src/core/screens/Director';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { um } from '../../src/core/session/player';
import { LjlMediator, LjlView } from '../../src/room/windows/alchemy/LjlView';
import { JPSLCtr, JPSLView } from '../../src/room/windows/goldCards/JPSLView';
import { find, shows, tap, tapAt } from '../stage';
import { arrive, hear, live, openTable, own, seated, until } from './table';

let close: () => Promise<void>;
let id: number;
beforeAll(async () => {
  // They come with the first tap; here nobody waits for files.
  await Promise.all([
    import('../../src/room/windows/claws/Boss1View'),
    import('../../src/room/windows/balls/Boss2View'),
    import('../../src/room/windows/chests/Boss3View'),
  ]);
  close = await openTable();
  id = await arrive();
  carryOut(`等级 ${id} 30 5`);
  carryOut(`给 ${id} ${PropEnum.GOLD} 1000000000000`);
  await hear();
  GlobalManager.gotoRoom(1, false, true);
  await seated(1);
});
afterAll(() => close());

const openHost = (): void => _Notification_.send(NotifyEnum.OPEN_BOSS_VIEW);
const { CLAW, CHEST, GOLD_CARD, LZ_COUNT, PILL } = PropEnum;
/** What each pond's own play is played with, how it opens, and the key that begins it. */
const PLAYS: readonly [room: number, cost: readonly number[], count: number, open: () => void, start: string][] = [
  [1, [CLAW], 1, openHost, 'startBtn'],
  [2, DRAGON_BALLS, 1, openHost, 'bigBtn'],
  [2, [LZ_COUNT], 10, openHost, 'eggGroup'],
  [3, [CHEST], 1, openHost, 'startBtn'],
  [4, [GOLD_CARD], 3, () => Director.pushView(new JPSLCtr(new JPSLView())), 'startBtn'],
  [5, [PILL], 3, () => Director.pushView(new LjlMediator(new LjlView())), 'startBtn'],
];
/**
 * find() throws for a name that isn't on the stage. until() doesn't catch anything, so without
 * this the first look at a window still opening would end the test.
 */
const isThere = (name: string): boolean => {
  try {
    return shows(find(name));
  } catch {
    return false;
  }
};
/** What the player sees of his purse and his bag, and what the server knows. */
const seen = (): number[] => {
  // The ids come from the server's bag, in the order in which known() reads the counts. Position
  // by position, both arrays speak of the same item.
  const held = Object.keys(game.player(id)!.items).map(Number);
  // The -1 stands for a missing seat, as in known(), and can't be mistaken for an empty purse.
  return [own()?.getCoins() ?? -1, ...held.map((itemId) => CONFIG.getPropNum(itemId))];
};
const known = (): number[] => {
  const { items } = game.player(id)!;
  return [seatOf(id)?.coins ?? -1, ...Object.values(items).map(({ count }) => count)];
};

// Six plays, each with breaks false and true, make twelve cases. The flag goes last because the
// test takes the tuple apart by position.
test.each(PLAYS.flatMap((play) => [[...play, false] as const, [...play, true] as const]))(
  'the own play of room %i pays what the server has paid',
  async (room, cost, count, open, start, breaks) => {
    carryOut(`去 ${id} ${room}`);
    await seated(room);
    for (const itemId of cost) carryOut(`给 ${id} ${itemId} ${count}`);
    await hear();
    await live(2000);
    // Read after the cost has been handed over, so the comparison at the end covers what the play
    // takes and pays, not the gift.
    const before = known();
    open();
    await until(() => isThere(start), 'the window');
    await live(1500);
    tap(find(start));
    // The entry itself must be gone, not just stand at a count of zero. As exactly the cost was
    // given, this shows that the server has taken payment.
    await until(() => cost.every((itemId) => !game.player(id)!.items[itemId]), 'what it costs');
    // The line breaks only after the payment, so the result must reach the player through his next
    // login.
    if (breaks) carryOut(`断线 ${id}`);
    // Results wait for a tap; where the window has gone with the line, it would be a shot.
    for (let second = 0; second < 40; second++) {
      await live(1000);
      // Taps fall in the odd seconds, 20 of them in the 40 seconds.
      if (!breaks && second % 2) tapAt(640, 700);
    }
    await until(() => own() && um().getIsLogin(), 'the seat');
    await hear();
    // If nothing had been booked, both sides would still agree; the play must have left a trace.
    expect(known()).not.toEqual(before);
    expect(seen()).toEqual(known());
    Director.popView();
  },
);
