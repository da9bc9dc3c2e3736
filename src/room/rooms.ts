/*
 * Picks the view and controller for a room type. Special rooms are looked up in a table first, and
 * whatever isn't listed there becomes an energy room or a classic one, depending on CONFIG.
 */
import { RequesetRoomState as Room } from '../config/enums/status';
import { CONFIG } from '../core/CONFIG';
import type { BaseRoomMediator } from './base/BaseRoomMediator';
import { RoomMediator } from './classic/RoomMediator';
import { RoomView } from './classic/RoomView';
import { NengHeRoomMediator } from './variants/bossCall/NengHeRoomMediator';
import { NengHeRoomView } from './variants/bossCall/NengHeRoomView';
import { BossFightRoomMediator } from './variants/bossFight/BossFightRoomMediator';
import { BossFightRoomView } from './variants/bossFight/BossFightRoomView';
import { EnergyRoomMediator } from './variants/energy/EnergyRoomMediator';
import { EnergyRoomView } from './variants/energy/EnergyRoomView';
import { DjsRoomMediator } from './variants/match/DjsRoomMediator';
import { DjsRoomView } from './variants/match/DjsRoomView';
import { WB1ERoomMediator, WB1RoomMediator } from './variants/worldBoss/rooms';

/**
 * The values are functions, so a room is built only when asked for, and anew each time. World boss
 * rooms reuse the classic and energy views under controllers of their own.
 */
const VARIANTS: Readonly<Record<number, () => BaseRoomMediator>> = {
  [Room.WorldB1Room_Classic]: () => new WB1RoomMediator(new RoomView()),
  [Room.WorldB1Room_Energy]: () => new WB1ERoomMediator(new EnergyRoomView()),
  [Room.BossNengHeCall_Normal]: () => new NengHeRoomMediator(new NengHeRoomView()),
  [Room.DjsRoom]: () => new DjsRoomMediator(new DjsRoomView()),
  [Room.BossFightRoom_Normal]: () => new BossFightRoomMediator(new BossFightRoomView()),
};
/** A pond of this kind, with its controller. */
export const roomOf = (roomType: number): BaseRoomMediator => {
  // The record's type promises a value for any number, so the compiler wouldn't warn about an
  // unlisted type; this test is what catches it. It also comes before the energy question, so a
  // listed room is never replaced by a plain one.
  if (VARIANTS[roomType]) return VARIANTS[roomType]();
  return CONFIG.playsForEnergy(roomType)
    ? new EnergyRoomMediator(new EnergyRoomView())
    : new RoomMediator(new RoomView());
};
