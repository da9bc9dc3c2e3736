/*
 * Works out the coins for a day's first login and splits them for the answer: one part up to the
 * VIP level's promise, the other what goes beyond it.
 */
import { PropEnum } from '../../src/config/enums/items';
import { T_VipLevel_Table } from '../../src/config/general';
import { game } from '../game';
import { amountOf, dailyOf, give, type PlayerData } from '../player';
import { Power, powerOf } from '../powers';
import { seatOf } from '../room/rooms';

/** The day's first login fills a low purse up to what the VIP level promises; artifacts promise more. */
export const login = (player: PlayerData) => {
  const daily = dailyOf(player);
  // A seated player isn't marked, so a later login that day can still fill the purse.
  if (daily.toppedUp || seatOf(player.id)) return {};
  daily.toppedUp = 1;
  const promised = T_VipLevel_Table.getVoByKey(player.vipLevel)?.autoMoney ?? 0;
  const missing = promised + powerOf(player, Power.HigherTopUp) - amountOf(player, PropEnum.GOLD);
  const factor = (1 + powerOf(player, Power.TopUp)) * (1 + powerOf(player, Power.Gathering));
  // With 1000 missing and a TopUp of 0.5 alone, 1500 coins are given; a purse above the promise
  // gets 0.
  const coins = Math.round(Math.max(0, missing) * factor);
  const vipAutoMoney = Math.min(coins, promised);
  give(player, PropEnum.GOLD, coins);
  game.save(player);
  return { vipAutoMoney, sqAutoMoney: coins - vipAutoMoney };
};
