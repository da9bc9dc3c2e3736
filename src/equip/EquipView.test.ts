/*
 * Plays the equipment window and the secretary window on a fake server and checks the worn mark
 * through `ChangeGunRes` messages. The gun and the secretary are put in the bag first, once the
 * tables are parsed and the scene stands.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, texts } from '../../test/stage';
import { openClient, Scene } from '../../test/stage/session';
import type { FakeServer } from '../../test/stage/socket';
import { ChangeGunState as Change } from '../config/enums/items';
import { loadTables, parseTables } from '../config/tables';
import { CONFIG } from '../core/CONFIG';
import { Director } from '../core/screens/Director';
import { showScene } from '../core/session/GlobalManager';
import { um } from '../core/session/player';
import { MsgActionDefine as Id } from '../proto';
import { launchers } from './launchers';

const [GUN, SECRETARY] = [20_002, 171_001];
let server: FakeServer;
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, launchers);
  showScene(new Scene());
  for (const id of [GUN, SECRETARY]) um().updateItem(id, 1);
});

test('the secretary over the equipment shows that she is worn, and the equipment still does when she has closed', async () => {
  // Looks the view up at each call, because `curView` is the secretary window first and the
  // equipment after `popView`.
  const isWorn = (): boolean => find('wornGroup', Director.curView?.getView()).visible;
  const wear = (type: Change, skinId: number): void => server.last.say(Id.ChangeGunRes, { type, skinId, state: 1 });
  launchers.openEquip(0, GUN);
  await vi.waitFor(() => find('wornGroup'));
  launchers.openMiShu();
  await vi.waitFor(() => expect(texts()).toContain('Lv.1'));
  wear(Change.CHANGE_MS, SECRETARY);
  expect(isWorn()).toBe(true);

  Director.popView();
  // The secretary's message must not mark the gun as worn.
  expect(isWorn()).toBe(false);
  // Reaches the equipment only if its own subscription outlived the closing of the window above
  // it.
  wear(Change.CHANGE_SKIN, GUN);
  expect(isWorn()).toBe(true);
});
