import type { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { myId } from '../../../core/ui/me';
import type { AppMsg } from '../../../proto';
import { HIGH, standAt } from '../plates/column';
import { RoomMiShuAni } from '../RoomMiShuAni';
import { placeOf, type ShowRoom } from '../ShowRoom';
import { news } from '../Spotlight';
import { CallTipEffect } from './CallTipEffect';
import { SkillEffect } from './SkillEffect';

let banner: SkillEffect | undefined;
let secretary: RoomMiShuAni | undefined;
const horns = new Map<number, CallTipEffect>();

/** Tells which skill the player has just begun: "rage", "lock", "clone" or "froze". */
export const playSkillBanner = (room: ShowRoom, skill: string): void => {
  const own = Director.getModelByKey(RoomModel).getRoomerById(myId());
  if (!own) return;
  banner ??= new SkillEffect();
  if (!banner.parent) standAt(banner, placeOf(room, own), HIGH, 280);
  news.stand(room.getTipsLayer().addChild(banner));
  banner.addSkillEffect(skill);
};
/** A horn calls a boss; when its show ends the boss comes. */
export const playCallTip = (room: ShowRoom, roomer: Roomer, itemId: number, fish: AppMsg.AddFish): void => {
  const place = placeOf(room, roomer);
  const { seat } = place;
  const horn = horns.get(seat) ?? new CallTipEffect();
  horns.set(seat, horn);
  standAt(horn, place, HIGH, 240);
  room.getTipsLayer().addChild(horn);
  horn.setData(itemId, fish);
};
/** The player's secretary greets him, and flies into her button. */
export const playSecretary = (button: () => readonly [x: number, y: number]): void => {
  if (!um().getMSId()) return;
  secretary ??= new RoomMiShuAni();
  secretary.show(um().getMSId(), Director.getUILayer(), button);
};
/** The room closes. */
export const clearSkillBanners = (): void => {
  banner?.destroy();
  banner = undefined;
  secretary?.destroy();
  for (const horn of horns.values()) horn.destroy();
  horns.clear();
};
