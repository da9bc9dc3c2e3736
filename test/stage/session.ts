/*
 * Builds a client that is logged out of nothing real: its screens are empty scenes and its server
 * is an object the test plays by hand. `openClient` prepares tables, framework, models and session
 * in that order, then connects and opens the line, so a caller gets back a server it can speak
 * through at once.
 */
import { fill } from '../../src/config/table';
import { App } from '../../src/core/App';
import { CONFIG } from '../../src/core/CONFIG';
import * as bag from '../../src/core/config/bag';
import * as guns from '../../src/core/config/guns';
import { registerModels } from '../../src/core/model';
import { type AccountRecord, CacheModel } from '../../src/core/model/CacheModel';
import { NetManager } from '../../src/core/net/NetManager';
import { Director } from '../../src/core/screens/Director';
import { MediatorBase } from '../../src/core/screens/MediatorBase';
import { ViewBase } from '../../src/core/screens/ViewBase';
import * as GlobalManager from '../../src/core/session/GlobalManager';
import { QDModel } from '../../src/core/session/QDModel';
import { forgetText } from '../../src/engine/storage';
import { LocalSdk } from '../../src/sdk/LocalSdk';
import { freshStage } from '.';
import { FakeServer } from './socket';

/** An empty screen to open panels on. */
export class Scene extends MediatorBase {
  constructor(name = 'scene') {
    super(new ViewBase(), name);
  }
  /**
   * Does not call the base class, so leaving a scene tears nothing down.
   */
  override destroy(): void {}
}

/** A client with a session, connected to a server that the test plays, on a device that knows these accounts. */
export const openClient = (
  accounts: readonly AccountRecord[] = [],
  tables: Parameters<typeof fill>[0] = {},
): FakeServer => {
  forgetText('catchKey');
  // Its constructor installs the socket maker, so it must exist before `initNet` connects.
  const server = new FakeServer();
  App.SERVER_IP = 'hall:1';
  // Tables given by the caller win, even over the empty `Item_Table`.
  fill({ Item_Table: {}, ...tables });
  Object.assign(CONFIG, bag, guns, { checkNewGunPopup: () => {} });
  Director.initFramework(freshStage());
  registerModels();
  QDModel.init(new LocalSdk());
  Object.assign(GlobalManager.scenes, { login: () => new Scene('login'), hall: () => new Scene('hall') });
  GlobalManager.openSession();
  GlobalManager.reLogin();
  // In seconds, not milliseconds: 1767225600. Tests start from the same moment on any day.
  GlobalManager.setServerTime(Date.UTC(2026, 0, 1) / 1000);
  // Added back to front, so the first account given is the last one recorded.
  for (const account of accounts.toReversed()) Director.getModelByKey(CacheModel).addRecord(account);
  NetManager.initNet(App.SERVER_IP, 0);
  // `last` throws if `initNet` has not connected by now.
  server.last.open();
  return server;
};
