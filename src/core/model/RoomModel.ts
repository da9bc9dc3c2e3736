/*
 * Keeps the state of a room: its players, its living fish, and the fish ids whose art is needed.
 * `addFishVOIds` sorts out those ids, while players and fish are added and removed one at a time.
 * `clearRoom` drops players and fish but keeps the ids; `destroy` drops these as well, and neither
 * touches `single` or `fishesAt`. The list getters return the arrays in use, not copies.
 */
import { T_Fish_Table } from '../../config/fish';
import type { AppMsg } from '../../proto';
import { Log } from '../Log';
import { ModelBase } from '../screens/ModelBase';
import type { Roomer } from './Roomer';

const SEATS = 4;

/** The room: who sits there, which fish it has, and which swim already. */
export class RoomModel extends ModelBase {
  /** Asked for without company. */
  single = false;
  private allIds: number[] = [];
  /** One fish for each art: what is loaded. */
  private realIds: number[] = [];
  private roomers: Roomer[] = [];
  private fishList: AppMsg.AddFish[] = [];
  /** When the server told of them. */
  fishesAt = 0;

  override init(): void {
    this.destroy();
  }
  override destroy(): void {
    // New arrays instead of emptied ones, so a list handed out earlier keeps its contents but no
    // longer follows the room.
    this.roomers = [];
    this.fishList = [];
    this.allIds = [];
    this.realIds = [];
  }
  clearRoom(): void {
    Log.debug('clearRoom');
    this.roomers = [];
    this.fishList = [];
  }

  addFishVOIds(fishIds: readonly number[]): number[] {
    this.allIds = [];
    this.realIds = [];
    const seen = new Set<string>();
    for (const id of fishIds) {
      const art = T_Fish_Table.getVoByKey(id)?.resRunUrl;
      // Fish without a table row or art, or with the text 'null' as art, enter neither list.
      if (!art || art === 'null') continue;
      this.allIds.push(id);
      // The first id with a given art stands for the rest: ids 1, 2, 3 with arts a, a, b give
      // `allIds` [1, 2, 3] and `realIds` [1, 3].
      if (!seen.has(art)) this.realIds.push(id);
      seen.add(art);
    }
    return this.realIds;
  }
  getFishRealVoids(): number[] {
    return this.realIds;
  }
  getFishAllVoids(): number[] {
    return this.allIds;
  }

  addRoomer(roomer: Roomer): void {
    // A fifth player is not seated, only logged.
    if (this.roomers.length < SEATS) this.roomers.push(roomer);
    else Log.error('房间人数已满!');
  }
  removeRoomer(roomer: Roomer): void {
    // Matched by user id, so a different object for the same player works too; an unknown player
    // is ignored.
    const at = this.roomers.findIndex((one) => one.getUserId() === roomer.getUserId());
    if (at >= 0) this.roomers.splice(at, 1);
  }
  getRoomerById(userId: number): Roomer | null {
    return this.roomers.find((one) => one.getUserId() === userId) ?? null;
  }
  getRoomerByPos(pos: number): Roomer | null {
    return this.roomers.find((one) => one.getRoomPos() === pos) ?? null;
  }
  getRoomerList(): Roomer[] {
    return this.roomers;
  }

  addRoomLiveFish(fish: AppMsg.AddFish): void {
    this.fishList.push(fish);
  }
  /** Whoever still holds the record sees by its `fishId` that the fish is gone. */
  removeRoomLiveFish(uid: number): boolean {
    // Only the first entry of `uniId` is compared, and a fish with an empty list never matches.
    const at = this.fishList.findIndex(({ uniId }) => uniId[0]?.id === uid);
    if (at < 0) return false;
    this.fishList.splice(at, 1)[0].fishId = -1;
    return true;
  }
  isPathExist(pathId: number): boolean {
    return this.fishList.some((fish) => fish.pathId === pathId);
  }
  getFishList(): AppMsg.AddFish[] {
    return this.fishList;
  }
}
