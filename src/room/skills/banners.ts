import type { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { Director } from '../../core/screens/Director';
import { myId } from '../../core/ui/me';
import type { AppMsg } from '../../proto';
import { placeOf, type ShowRoom } from '../shows/ShowRoom';
import { CallTipEffect } from './CallTipEffect';
import { SkillEffect } from './SkillEffect';

let banner: SkillEffect | undefined;
const horns = new Map<number, CallTipEffect>();

/** Tells which skill the player has just begun: "rage", "lock", "clone" or "froze". */
export const playSkillBanner = (room: ShowRoom, skill: string): void => {
  const own = Director.getModelByKey(RoomModel).getRoomerById(myId());
  if (!own) return;
  const { x, y } = placeOf(room, own);
  banner ??= new SkillEffect();
  banner.position.set(x, y(280));
  room.getTipsLayer().addChild(banner);
  banner.addSkillEffect(skill);
};
/** A horn calls a boss; when its show ends the boss comes. */
export const playCallTip = (room: ShowRoom, roomer: Roomer, itemId: number, fish: AppMsg.AddFish): void => {
  const { seat, x, y } = placeOf(room, roomer);
  const horn = horns.get(seat) ?? new CallTipEffect();
  horns.set(seat, horn);
  horn.position.set(x, y(240));
  room.getTipsLayer().addChild(horn);
  horn.setData(itemId, fish);
};
/** The room closes. */
export const clearSkillBanners = (): void => {
  banner?.destroy();
  banner = undefined;
  for (const horn of horns.values()) horn.destroy();
  horns.clear();
};
