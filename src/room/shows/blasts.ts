/*
 * Each use of a warhead takes a WarEffect from the idle pile, or makes one, keeps it in `flying`
 * while it plays, and gets it back through removeBobmHexEffect, which play receives as its last
 * argument.
 */
import { RoomModel } from '../../core/model/RoomModel';
import { Director } from '../../core/screens/Director';
import type { AppMsg } from '../../proto';
import type { ShowRoom } from './ShowRoom';
import { WarEffect } from './WarEffect';

const flying = new Set<WarEffect>();
let idle: WarEffect[] = [];

export const removeBobmHexEffect = (blast: WarEffect): void => {
  blast.destory();
  flying.delete(blast);
  idle.push(blast);
};
/** Lets a warhead fly and go off; then `onBlast` pays what it brought. */
export const bobmHexEffect = (
  onBlast: (message: AppMsg.UseWarheadRes, room: ShowRoom) => void,
  blastOwner: unknown,
  message: AppMsg.UseWarheadRes,
  room: ShowRoom,
): void => {
  const blast = idle.pop() ?? new WarEffect();
  flying.add(blast);
  const seat = Director.getModelByKey(RoomModel).getRoomerById(message.userId)?.getRoomPos() ?? 0;
  blast.play(onBlast, blastOwner, message, room, seat, removeBobmHexEffect);
};
/** The room closes. */
export const clearBobmHexEffect = (): void => {
  // Idle blasts have had their destory already when they were parked, so it has to bear a second
  // call.
  for (const blast of [...flying, ...idle]) blast.destory();
  flying.clear();
  idle = [];
};
