/*
 * Counts the ChangeRoom requests that reach the test server, to show that a small coin counter
 * bars a dear room only where that counter shows coins.
 */
import { expect, test } from 'vitest';
import { openClient } from '../../../test/stage/session';
import { RequesetRoomState as Room } from '../../config/enums/status';
import { MsgActionDefine as Id } from '../../proto';
import { CONFIG } from '../CONFIG';
import * as rules from '../config/rules';
import * as GlobalManager from './GlobalManager';

test.each([
  [Room.ROOM3, 0],
  [Room.EnergyRoom_Normal, 1],
])('from pond %i, whose counter holds little, %i ways lead on to a dear pond of coins', (from, ways) => {
  const server = openClient([], {
    Gun_Table: [],
    RoomType_Table: { [Room.ROOM4]: { id: Room.ROOM4, gunInterval: [19, 37], minCoins: 3e10, maxCoins: 0 } },
  });
  Object.assign(CONFIG, rules, { openMaterialGift: () => {} });
  const player = GlobalManager.um();
  player.setMaxGunID(30);
  player.setRoomType(from);
  player.setCoins(1e9);
  // From ROOM3, 1e9 coins fall short of 3e10 and nothing is sent. From the energy room only the
  // gun is checked, and 30 passes the 19 required.
  GlobalManager.gotoRoom(Room.ROOM4);
  expect(server.last.sent.filter(({ id }) => id === Id.ChangeRoom)).toHaveLength(ways);
});
