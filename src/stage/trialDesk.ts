import { MessageDispatcher } from '../core/net/MessageDispatcher';
import { _Notification_ } from '../core/notify';
import { Director } from '../core/screens/Director';
import type { BaseRoomMediator } from '../room/base/BaseRoomMediator';
import { Catches } from '../room/base/control/Catches';
import type { Duty } from '../room/base/control/Duty';
import { Games } from '../room/base/control/Games';
import { Notices } from '../room/base/control/Notices';
import { Payouts } from '../room/base/control/Payouts';
import type { RoomBase } from '../room/base/RoomBase';

/** As much of a room's controller as its bonus games need: they begin with the server's word, and pay; and what else is wanted. */
export const openTrialDesk = (room: RoomBase, more: readonly (new (desk: BaseRoomMediator) => Duty)[] = []): void => {
  const desk = {
    getView: () => room,
    getModel: Director.getModelByKey,
    subscrib: _Notification_.subscrib,
    hear: MessageDispatcher.register,
  } as unknown as BaseRoomMediator;
  const duties = {
    catches: new Catches(desk),
    games: new Games(desk),
    payouts: new Payouts(desk),
    notices: new Notices(desk),
  };
  Object.assign(desk, duties);
  for (const duty of [...Object.values(duties), ...more.map((One) => new One(desk))]) {
    duty.listen();
    duty.start();
  }
};
