import type { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import type { AppMsg } from '../../proto';
import type { ShowRoom } from '../shows/ShowRoom';

/** Tells which skill the player has just begun: "rage", "lock", "clone" or "froze". */
export const playSkillBanner = (_room: ShowRoom, _skill: string): void => {};
/** A horn calls a boss; when its show ends the boss comes. */
export const playCallTip = (_room: ShowRoom, _roomer: Roomer, _itemId: number, fish: AppMsg.AddFish): void =>
  _Notification_.send(NotifyEnum.USE_HULU, { isBoss: true, fish });
/** The room closes. */
export const clearSkillBanners = (): void => {};
