import { T_Gun_Table } from '../../src/config/guns';
import { T_RoomType_Table } from '../../src/config/rooms';

/** The guns that fire in a kind of room. */
export const gunsOf = (roomType: number): [lowest: number, highest: number] =>
  T_RoomType_Table.getVoByKey(roomType)?.gunInterval ?? [1, 1];
/** What a gun's plain shot costs. */
export const shotCost = (gunId: number): number => T_Gun_Table.getVoByKey(gunId)?.bulletNum ?? 0;
