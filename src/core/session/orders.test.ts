/*
 * Checks when an order asks for the totals anew, by counting SYNC_MAJOR while the clock is moved
 * by hand. The first test covers an answer that is too late, the second payments that overlap with
 * totals on their way.
 */
import { expect, test, vi } from 'vitest';
import { step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { PropEnum } from '../../config/enums/items';
import { MsgActionDefine as Id } from '../../proto';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Order } from './orders';
import { synProp } from './player';

test('where an answer comes so late that the next has been asked for, the totals are asked for after both', () => {
  openClient();
  const totals = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, totals);
  const order = new Order();
  const ask = (): boolean => order.ask([], {}, Id.DragonTicketLottery);
  ask();
  step(5100);
  ask();
  expect(totals).toHaveBeenCalledTimes(1);
  // The first answer may belong to the request given up, so doubt remains; the second, which
  // nobody awaits, ends it. Both ask for the totals.
  expect([order.end(), order.end()]).toEqual([true, false]);
  expect(totals).toHaveBeenCalledTimes(3);
  ask();
  order.end();
  expect(totals).toHaveBeenCalledTimes(3);
});

test('totals that come without what was paid since, or after a refusal, are asked for again once nobody pays', () => {
  openClient();
  const totals = vi.fn();
  _Notification_.subscrib(NotifyEnum.SYNC_MAJOR, totals);
  const pay = (refused = false): void => {
    const order = new Order();
    order.ask([{ itemId: PropEnum.GEM, count: 1 }], {}, Id.DragonTicketLottery);
    step(600);
    order.end(refused);
    step(600);
  };
  pay();
  step(600);
  expect(totals).not.toHaveBeenCalled();
  synProp();
  pay();
  // They have come by now, and the next ones wait until he has paid.
  NetManager.totalsAsked = 0;
  pay();
  // The wait of 1000 ms starts anew after each payment, and only 600 have passed since the last.
  expect(totals).not.toHaveBeenCalled();
  step(600);
  expect(totals).toHaveBeenCalledTimes(1);
  pay(true);
  step(600);
  expect(totals).toHaveBeenCalledTimes(2);
});
