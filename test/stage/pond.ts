import { loadTables, parseTables } from '../../src/config/tables';
import { CONFIG } from '../../src/core/CONFIG';
import * as touches from '../../src/core/config/touches';
import { Roomer } from '../../src/core/model/Roomer';
import { RoomModel } from '../../src/core/model/RoomModel';
import { NetManager } from '../../src/core/net/NetManager';
import { Director } from '../../src/core/screens/Director';
import { forgetPayouts } from '../../src/core/session/payouts';
import { um } from '../../src/core/session/player';
import { step } from '.';
import { openClient, Scene } from './session';
import type { FakeServer } from './socket';

/** A client about to enter the first pond: its own player and his neighbours sit there, each with this purse. */
export const sitDown = async (ids: readonly number[], purse: number): Promise<FakeServer> => {
  const server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, touches, { ratioW: 1, ratioH: 1 });
  NetManager.settled = true;
  const player = um();
  player.setUserId(ids[0]);
  player.setRoomType(1);
  player.setCurSkinId(20000);
  player.setCoins(purse);
  for (const [seat, id] of ids.entries()) {
    const roomer = new Roomer(id, seat, '', 1, purse, 0, [], [], 0, 20000, 0, 1, 0, '', 0, 1);
    Director.getModelByKey(RoomModel).addRoomer(roomer);
  }
  return server;
};
/** Whatever a closed room has left running shows itself here. */
export const leavePond = (): void => {
  Director.repleaceView(new Scene());
  step(10_000, 100);
  forgetPayouts();
};
