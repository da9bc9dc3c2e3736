/*
 * Plays climbs against a pretended server. The helper opens the tower and returns two functions,
 * one for each half of an answer, so that a test can send them in either order or leave one out.
 * Time is moved by hand, which lets the show or the wait for an answer run out.
 */
import { expect, test, vi } from 'vitest';
import { find, step, tap } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { Ttt_Tower_Table } from '../../config/data/Ttt_Tower_Table';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { Item } from '../../core/util/Item';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { launchers } from '../launchers';

const [KEY, CARD] = [60080, 40001];

/** The tower with two keys; `tell` says where the player stands, `pay` what a climb has brought. */
const openTower = async () => {
  const server = openClient([], {
    Ttt_Tower_Table,
    Ttt_Shop_Table: [],
    Ttt_Rank_Table: [],
    Item_Table: [KEY, CARD].map((id) => ({ id, type: 4, bgcolor: 1 })),
  });
  Director.repleaceView(Director.curView!);
  um().addItem(new Item(KEY, 2));
  launchers.openTttaView();
  // Opening takes a while, so the test goes on only when the climb button can be found.
  await vi.waitFor(() => find('oneBtn'));
  step(600);
  // The keys told fall as the level rises: 2 at level 0, 1 at level 1.
  const tell = (level: number): void =>
    server.last.say(
      Id.ActTttInfoPtRes,
      new AppMsg.ActTttInfoPtRes({ level, sucRate: 60, itemNum: 2 - level, configId: [1, 2, 3, 4, 5, 6, 7] }),
    );
  const getItems = [{ itemId: CARD, count: 5 }] as never;
  const pay = (): void => server.last.say(Id.ActTttRewardRes, new AppMsg.ActTttRewardRes({ type: 1, getItems }));
  return { tell, pay };
};
/**
 * An item the player never had counts as zero.
 */
const held = (itemId: number): number => um().getItemById(itemId)?.count ?? 0;

test.each(['first', 'last'])('a climb waits until the tower stands, and is paid: its prizes come %s', async (place) => {
  const { tell, pay } = await openTower();
  tap(find('oneBtn'));
  // The first tap came before the standing was known, so it was refused and no key is gone.
  expect(held(KEY)).toBe(2);
  tell(0);
  tap(find('oneBtn'));
  expect(held(KEY)).toBe(1);
  if (place === 'first') pay();
  tell(1);
  if (place === 'last') pay();
  // Long enough for the leap to end and the prizes to be booked.
  step(5000);
  expect(held(CARD)).toBe(5);
});

test('half of an answer is left to the totals, and the next climb goes on from there', async () => {
  const { tell, pay } = await openTower();
  // Three climbs follow, and the helper gives only two keys.
  um().addItem(new Item(KEY, 1));
  tell(0);
  tap(find('oneBtn'));
  pay();
  // Only the prizes came, so the wait runs out and the climb is given up.
  step(5100);
  tap(find('oneBtn'));
  tell(1);
  // The early prizes were dropped with the first climb and do not pay for this one.
  expect(held(CARD)).toBe(0);
  step(5100);
  tap(find('oneBtn'));
  // It has led nowhere, so nothing more is awaited.
  tell(1);
  tap(find('closeBtn'));
  step(500);
  expect(Director.isOpenView('TttaMediator')).toBe(false);
});
