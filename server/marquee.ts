import { packed } from './connection';
import { game } from './game';

/** What runs through the marquee, by the record of its words. */
export enum News {
  VIP_DRAW = 8,
  BOSS_CAUGHT = 9,
  EXCHANGE = 10,
  BOX = 11,
  VIP_LEVEL = 19,
  MAINTENANCE = 27,
  CORES = 48,
}

/** Lets the hall and all rooms read what has happened, with the VIP level of whom it is about; `values` fill the words. */
export const spread = (news: News, vip: number, ...values: readonly (string | number)[]): void => {
  const line = packed('BroadcastMessage', { broadType: news, params: [vip, ...values].map(String) });
  for (const connection of game.everybody()) {
    if (!connection.seat || connection.seat.ready) connection.sendBytes(line);
  }
};
