import type { AppMsg } from '../../proto';
import { MessageDispatcher } from '../net/MessageDispatcher';
import type { MediatorBase } from '../screens/MediatorBase';

/** What lasts from one login to the next. */
const fresh = () => ({
  /** Who waits for the login. */
  successBack: undefined as ((ok: boolean) => void) | undefined,
  /** What waits for the hall's connection. */
  unsent: [] as (() => void)[],
  loginTimer: -1,
  heartTimer: -1,
  /** The room server that the player was sent to. */
  roomInfoMsg: undefined as AppMsg.RoomInfoRes | undefined,
  /** The connection leads to a room, not to the hall. */
  atRoom: false,
  /** Ended equipment that has to be announced. */
  equipUnQueue: [] as AppMsg.EquipItem[],
  /** The player has asked to leave the room: a line that breaks leads him to the hall. */
  leaving: false,
  /** Why he is led back to the hall: he reads it there. */
  reason: '',
  /** The room that a change was asked for. */
  tRoomId: 0,
  /** When the app went to the background, on the engine's clock. */
  outTime: 0,
});
export const session = fresh();
export const freshSession = (): void => {
  Object.assign(session, fresh());
};

/** Tells whoever waits for the login how it went, once. */
export const loginOver = (ok: boolean): void => {
  const done = session.successBack;
  session.successBack = undefined;
  done?.(ok);
};

/** The screens that a session leads to; start-up fills them in. */
export interface Scenes {
  login(first: boolean): MediatorBase;
  hall(): MediatorBase;
  room(roomType: number): MediatorBase;
  /** What all ponds are made of comes behind the login. */
  bringRooms?(): Promise<void>;
}
export const scenes = {} as Scenes;

/** What the session hears of the server at any time, by message id. A new login begins with the same. */
export const pushes = new Map<number, (message: never) => void>();
export const hearPushes = (): void => {
  for (const [id, handler] of pushes) MessageDispatcher.register(id, handler);
};
