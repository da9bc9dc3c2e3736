import { expect, test, vi } from 'vitest';
import { step } from '../../../test/stage';
import { openClient } from '../../../test/stage/session';
import { MsgActionDefine as Id } from '../../proto';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { Order } from './orders';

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
  expect([order.end(), order.end()]).toEqual([true, false]);
  expect(totals).toHaveBeenCalledTimes(3);
  ask();
  order.end();
  expect(totals).toHaveBeenCalledTimes(3);
});
