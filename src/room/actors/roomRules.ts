/*
 * Answers two questions about a room from its tables and the session: which tune it plays, and
 * whether a kind of fish belongs there. A fish belongs if its own table row names the room type,
 * or if the room model lists it.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_FishKinds_Table } from '../../config/fish';
import { RoomModel } from '../../core/model/RoomModel';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';

const MUSIC: Readonly<Record<number, string>> = {
  [Room.HALL]: 'bgm_lobby',
  [Room.DjsRoom]: 'bgm_match',
  [Room.WorldB1Room_Classic]: 'bgm_tssl',
  [Room.WorldB1Room_Energy]: 'bgm_tssl',
};
/** Ponds choose one of two tunes anew each time. */
export const getMusicByRoomType = (roomType: number): string =>
  MUSIC[roomType] ?? (Math.random() < 0.5 ? 'bgm_scene1' : 'bgm_scene2');

/** Whether a kind of fish belongs to the player's room. */
export const checkFishInRoom = (fishId: number): boolean => {
  const kind = T_FishKinds_Table.getVoByKey(fishId);
  if (!kind) return false;
  // Split so that whole ids are compared: '11,2' holds a 1 but doesn't name room 1.
  const rooms = kind.containRoomId.split(',');
  return (
    rooms.includes(`${um().getRoomType()}`) || Director.getModelByKey(RoomModel).getFishAllVoids().includes(fishId)
  );
};
