import type { Connection, Content, MessageOf } from './connection';
import { game } from './game';
import type { PlayerData } from './player';

/** Ends a player's lines, all but the one that stays, and tells why. */
export const sendAway = (player: PlayerData, why: Content<MessageOf<'CommonStatus'>>, stays?: Connection): void => {
  for (const line of [...game.connectionsOf(player.id)]) {
    if (line === stays) continue;
    line.send('CommonStatus', why);
    game.leave(line);
    line.close();
  }
};
