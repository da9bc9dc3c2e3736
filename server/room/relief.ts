import { PropEnum } from '../../src/config/enums/items';
import { BankruptStauts } from '../../src/config/enums/pond';
import { RequesetRoomState } from '../../src/config/enums/status';
import { T_VipLevel_Table } from '../../src/config/general';
import { nowSeconds } from '../clock';
import { amountOf, dailyOf } from '../player';
import { Power, powerOf } from '../powers';
import { isOwed } from './owed';
import { stakesOf } from './rounds';
import { rules } from './rules';
import type { Seat } from './Seat';
import { WARHEAD_IDS } from './warheads';

/** Seconds until relief can be claimed: longer each time. */
const WAIT = 30;
const NONE = -1;

const rightsOf = ({ player }: Seat) => T_VipLevel_Table.getVoByKey(player.vipLevel);
const hasRelief = (seat: Seat): boolean =>
  seat.playsForGold && (dailyOf(seat.player).relief ?? 0) < (rightsOf(seat)?.bankrupt ?? 0);
/** Takes today's next relief. */
const pay = (seat: Seat): number => {
  const daily = dailyOf(seat.player);
  const coins = Math.round((rightsOf(seat)?.bankruptMoney ?? 0) * (1 + powerOf(seat.player, Power.Relief)));
  daily.relief = (daily.relief ?? 0) + 1;
  seat.coins += coins;
  return coins;
};

/** What a player still has that would bring coins at once. */
export const valuables = ({ player }: Seat): { itemId: number; count: number }[] =>
  WARHEAD_IDS.flatMap((itemId) => {
    const count = amountOf(player, itemId);
    return count ? { itemId, count } : [];
  });

/** Where nobody goes bankrupt, he is asked whether he turns them into coins, and the others hear nothing. */
export const isOffered = (seat: Seat): boolean =>
  seat.room.type === RequesetRoomState.NoBankruptRoom && valuables(seat).length > 0;

const OFFER = 1;
const GRANTED = 2;
/** Where nobody goes bankrupt, help comes by itself. False elsewhere, and when all of it has been used up. */
export const help = (seat: Seat): boolean => {
  if (seat.room.type !== RequesetRoomState.NoBankruptRoom) return false;
  const items = valuables(seat);
  if (items.length) seat.connection?.send('UnbankruptRes', { type: OFFER, items });
  else if (hasRelief(seat)) {
    const count = pay(seat);
    seat.connection?.send('UnbankruptRes', { type: GRANTED, items: [{ itemId: PropEnum.GOLD, count }] });
    // Shots that still fly may cost all of it before the room looks again.
    checkPurse(seat);
  } else return false;
  return true;
};

export const bankruptcyOf = ({ player, reliefAt }: Seat) => ({
  state: BankruptStauts.BANKRUPT,
  userId: player.id,
  canReliefTime: reliefAt,
});
export const tellBroke = (seat: Seat): void => seat.room.tell('Bankrupt', bankruptcyOf(seat));
/** Nothing is left, and nothing may still come: not while a strike flies, a beam burns or a game is played for coins. */
export const hasNothing = (seat: Seat): boolean =>
  seat.coins <= 0 && !isOwed(seat) && !stakesOf(seat.player).some(({ purse }) => purse === seat.purse);
/** Notices when a purse runs empty, and when it fills again. */
export const checkPurse = (seat: Seat): void => {
  // Without the item of a room a player may still be rich.
  if (rules.get(seat.room.type)?.purse) return;
  const isBroke = hasNothing(seat);
  if (isBroke === seat.broke || seat.isBot || !seat.ready) return;
  seat.broke = isBroke;
  if (isBroke) {
    if (help(seat)) return;
    seat.reliefAt = hasRelief(seat) ? nowSeconds() + WAIT * (1 + (dailyOf(seat.player).relief ?? 0)) : NONE;
    tellBroke(seat);
  } else seat.room.tell('Bankrupt', { state: BankruptStauts.STATE_RESUME, userId: seat.player.id });
};

/** Pays a relief that is due, once however often it is asked for. */
export const claim = (seat: Seat): void => {
  if (!seat.broke || !hasNothing(seat) || seat.reliefAt === NONE || nowSeconds() < seat.reliefAt || !hasRelief(seat))
    return;
  const coins = pay(seat);
  seat.broke = false;
  seat.room.keep(seat);
  seat.room.tell('Bankrupt', { state: BankruptStauts.GET_SUCC, userId: seat.player.id, coins });
};
