import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import type { Payout } from '../../core/session/payouts';
import { isMe } from '../../core/ui/me';
import { AppMsg, MsgActionDefine } from '../../proto';
import type { PointsAction } from '../actors/PointsAction';
import type { ShowRoom } from '../shows/ShowRoom';

/** A fish that a seat's area skill strikes. */
export interface Strike {
  /** 1 fire rain, 2 and 3 kill-soon; 4 and 5 the same of a divine weapon. */
  type: number;
  action: PointsAction;
  /** Which of the struck fish it is. */
  index: number;
  roomer: Roomer;
  room: ShowRoom;
  /** How many shots the skill has cost. */
  share: number;
}
/** A divine weapon goes off by itself. */
export interface SuperKillShow {
  weaponId: number;
  roomer: Roomer;
  room: ShowRoom;
  coins: number;
  cost: number;
  pay: Payout;
}
const LANDS = { rain: 11, kill: 12 };

/** The server pays when the own strike has landed. */
export const playStrike = ({ type, action, roomer }: Strike): void => {
  action.getActor().playHitEffect();
  if (isMe(roomer.getUserId()) && type !== 4) {
    const fids = [action.getActor().getUniqId()];
    const landed = type === 1 ? LANDS.rain : LANDS.kill;
    const report = new AppMsg.UseKillSoonReq({ type: landed, fids, gunAdd: roomer.getGunAddCost() });
    NetManager.send(report, MsgActionDefine.UseKillSoonReq);
  }
  _Notification_.send(NotifyEnum.KILL_ANI_COM, { type });
};
export const playSuperKill = ({ pay }: SuperKillShow): void => pay.book();
/** The room closes. */
export const clearStrikes = (): void => {};
