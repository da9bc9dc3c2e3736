import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { carryOut } from '../../server/orders';
import { PropEnum } from '../../src/config/enums/items';
import { CONFIG } from '../../src/core/CONFIG';
import { NetManager } from '../../src/core/net/NetManager';
import { AppMsg, MsgActionDefine as Id } from '../../src/proto';
import { find, shows, tap, texts } from '../stage';
import { arrive, hear, live, openTable, own, table, until } from './table';

let close: () => Promise<void>;
let id: number;
beforeAll(async () => {
  close = await openTable();
  id = await arrive();
}, 120_000);
afterAll(() => close());

const order = async (text: string): Promise<void> => {
  carryOut(text);
  await hear();
};

test('two camps fight a god, and the next one comes', async () => {
  const CORES = 20;
  await order(`给 ${id} ${PropEnum.ENERGY_WARHEAD} ${CORES}`);
  const result = vi.spyOn(CONFIG, 'openBossFightResult');
  NetManager.send(new AppMsg.BossFightSelectGroupReq({ group: 1 }), Id.BossFightSelectGroupReq);
  await until(own, 'the way to the gods');
  await until(() => table.room.getFishList().length, 'a god');
  expect(own()?.getCoins()).toBe(CORES);
  await live(1000);
  tap(find('btnGroup'));
  await live(600);
  await until(() => own()?.getCoins() === CORES - 1, 'a core in the laser');
  await order('众神');
  await until(() => result.mock.calls.length || shows(find('runGroup')), 'the end of the fight');
  if (shows(find('runGroup'))) {
    await live(2000);
    tap(find('runSureBtn'));
  }
  await until(() => table.room.getFishList().length, 'the next god');
  expect(shows(find('btnGroup'))).toBe(true);
  expect(texts(find('bossGroup'))[0]).toContain('Boss·');
}, 60_000);
