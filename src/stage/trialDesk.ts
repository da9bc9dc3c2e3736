import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { _Notification_ } from '../core/notify';
import type { BaseRoomMediator } from '../room/base/BaseRoomMediator';
import { Games } from '../room/base/control/Games';
import { Notices } from '../room/base/control/Notices';
import { Payouts } from '../room/base/control/Payouts';
import type { RoomBase } from '../room/base/RoomBase';

/** As much of a room's controller as its bonus games need: they begin with the server's word, and pay. */
export const openTrialDesk = (room: RoomBase): void => {
  const desk = {
    getView: () => room,
    subscrib: _Notification_.subscrib,
    hear: MessageDispatcher.register,
  } as unknown as BaseRoomMediator;
  const duties = { games: new Games(desk), payouts: new Payouts(desk), notices: new Notices(desk) };
  Object.assign(desk, duties);
  for (const duty of Object.values(duties)) {
    duty.listen();
    duty.start();
  }
};
