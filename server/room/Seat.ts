import type { AppMsg } from '../../src/proto';
import type { Session } from '../connection';
import { type PlayerData, playerInfo } from '../player';
import type { Room } from './Room';

/** A player's place in a room. It stays his for a while when his line breaks. */
export class Seat {
  /** Proves the player to the room: it stands in the address that only he was given. */
  readonly ticket = crypto.randomUUID();
  connection?: Session;
  /** His screen shows the room: from now on he hears of everything. */
  ready = false;
  /** When the line was last there. */
  seen = Date.now();

  constructor(
    readonly room: Room,
    readonly position: number,
    readonly player: PlayerData,
  ) {}

  info(): AppMsg.PlayerInfo {
    return Object.assign(playerInfo(this.player), { position: this.position, skillMaxNum: [1, 1, 1, 1] });
  }
}
