import { PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { CONFIG } from '../CONFIG';
import type { Reward } from '../config/bag';
import { isEquip, isTicket } from '../config/rules';
import { RoomModel } from '../model/RoomModel';
import type { UserModel } from '../model/UserModel';
import { NotifyEnum } from '../NotifyEnum';
import { NetManager } from '../net/NetManager';
import { _Notification_ } from '../notify';
import { Director } from '../screens/Director';
import { isMe } from '../ui/me';
import { RedTipsUitls } from '../ui/RedTipsUitls';
import { um } from './player';

const send = (id: NotifyEnum, data?: unknown): void => _Notification_.send(id, data);
const sum = (items: readonly Reward[], wanted: PropEnum): number =>
  items.reduce((total, { itemId, count }) => (itemId === wanted ? total + count : total), 0);

/** Chests and passes that some red dot waits for. */
const RED_DOTS: Readonly<Record<number, string>> = {
  60001: RedTipsUitls.BOSSEC,
  60015: RedTipsUitls.BOSSEC,
  60030: RedTipsUitls.BOSSEC,
  60010: RedTipsUitls.REBATE,
  60016: RedTipsUitls.REBATE,
};
/** What lies in a purse, not in the bag. Cards are counted by their own collection. */
const NOT_IN_BAG: ReadonlySet<number> = new Set([
  PropEnum.GOLD,
  PropEnum.GEM,
  PropEnum.FISH_TICKIT,
  PropEnum.FISH_CARD,
]);

// ── The own player ───────────────────────────────────────────────────────────

/** Puts one item into the bag, beside what is held of it. */
export const syncSingleBagItem = ({ itemId, count, expried = 0 }: Reward, player: UserModel): void => {
  const type = T_Item_Table.getVoByKey(itemId)?.type;
  if (type === undefined) return;
  if (isTicket(type)) {
    player.addTicketItem(itemId, count, expried);
    return;
  }
  const held = player.getItemById(itemId);
  player.updateItem(itemId, (held?.count ?? 0) + count, isEquip(type) ? expried : 0, held?.lv);
};

/**
 * Credits the own player, and answers whether forge stones were among it. Without `addCoins` the gold is on its way: the
 * coins that fly bring it. Nothing is credited while totals are expected from the server.
 */
export const syncBagItem = (items?: readonly Reward[] | null, addCoins = true): boolean | undefined => {
  if (!items) return undefined;
  if (!NetManager.settled) return false;
  const player = um();
  const userId = player.getUserId();
  const seat = Director.getModelByKey(RoomModel).getRoomerById(userId);

  const bagged = items.filter(({ itemId }) => !NOT_IN_BAG.has(itemId));
  for (const item of bagged) {
    syncSingleBagItem(item, player);
    const dot = RED_DOTS[item.itemId];
    if (dot) send(NotifyEnum.FRESH_REDALERT, dot);
    if (item.itemId === PropEnum.TICKET) send(NotifyEnum.UPDATE_TICKET, { userId });
  }

  const gold = sum(items, PropEnum.GOLD);
  if (addCoins && gold > 0) {
    player.setCoins(player.getCoins() + gold);
    seat?.setCoins(player.getCoins());
    send(NotifyEnum.UPDATE_ROOM_UI_COINS, { userId });
  }
  const gems = sum(items, PropEnum.GEM);
  if (gems > 0) {
    player.setMoney(player.getMoney() + gems);
    seat?.setMoney(player.getMoney());
    send(NotifyEnum.UPDATE_ROOM_UI_MONEY, { userId });
  }
  const fishTickets = sum(items, PropEnum.FISH_TICKIT);
  if (fishTickets > 0) {
    player.setFishTicket(player.getFishTicket() + fishTickets);
    send(NotifyEnum.UPDATE_FiSH_TICKET, { userId });
  }
  if (bagged.length) {
    send(NotifyEnum.UPDATE_MAIN_DATA);
    send(NotifyEnum.CHECK_UNLOCKGUNUI_LOADED);
  }
  const stones = sum(items, PropEnum.FORGE_STONE) > 0;
  if (stones) send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId });
  return stones;
};

/** Takes a price from the own purses, as the server does. */
export const spend = (cost: readonly Reward[]): void => {
  if (!cost.length || !NetManager.settled) return;
  const player = um();
  const userId = player.getUserId();
  for (const { itemId, count } of cost) {
    if (itemId === PropEnum.GOLD) {
      player.reduceCoins(count);
      Director.getModelByKey(RoomModel).getRoomerById(userId)?.setCoins(player.getCoins());
      send(NotifyEnum.UPDATE_ROOM_UI_COINS, { userId });
    } else if (itemId === PropEnum.GEM) player.reduceGems(count);
    else player.removeItem(itemId, Math.min(count, player.getItemById(itemId)?.count ?? 0));
  }
  send(NotifyEnum.UPDATE_ROOM_UI_STONE, { userId });
  send(NotifyEnum.UPDATE_ROOM_UI_MONEY, { userId });
  send(NotifyEnum.UPDATE_MAIN_DATA);
};

// ── Everybody ────────────────────────────────────────────────────────────────

/** Another seat has only its counters. */
export const syncOtherBagItem = (items: readonly Reward[], userId: number, addCoins = true): void => {
  const seat = Director.getModelByKey(RoomModel).getRoomerById(userId);
  if (!seat || !NetManager.settled) return;
  const gold = sum(items, PropEnum.GOLD);
  if (addCoins && gold > 0) seat.setCoins(seat.getCoins() + gold);
  const gems = sum(items, PropEnum.GEM);
  if (gems > 0) seat.setMoney(seat.getMoney() + gems);
};

/** Credits a player of the room. With `notify` the room is told of the gold, and adds it to the seat's counter. */
export const syncItem = (userId: number, items: readonly Reward[], addCoins = true, notify = false): void => {
  if (!NetManager.settled) return;
  if (isMe(userId)) syncBagItem(items, addCoins);
  else syncOtherBagItem(items, userId, addCoins);
  if (!notify) return;
  for (const { itemId, count } of items) {
    if (itemId === PropEnum.GOLD) send(NotifyEnum.ADD_COINS, { userId, count });
  }
};
/** The same from anywhere: in the hall there is only the own player, and nobody else who would count the gold. */
export const syncItemByRoomid = (userId: number, items: readonly Reward[], addCoins = true, notify = false): void => {
  if (um().getRoomType()) syncItem(userId, items, addCoins, notify);
  else syncBagItem(items);
};

/** Some rooms play for another currency, which their coin counters show: it takes the gold's place, for good. */
const asGold = (items: readonly Reward[], currency: PropEnum): Reward[] => {
  const others = items.filter(({ itemId }) => itemId !== PropEnum.GOLD);
  for (const item of others) if (item.itemId === currency) item.itemId = PropEnum.GOLD;
  return others;
};
export const syncItemByEnergy = (userId: number, items: readonly Reward[], addCoins = true, notify = false): void => {
  const roomType = um().getRoomType();
  const forEnergy = CONFIG.playsForEnergy(roomType);
  syncItemByRoomid(
    userId,
    forEnergy ? asGold(items, PropEnum.ENERGY) : items,
    addCoins,
    notify && !CONFIG.isBossFightNormal(roomType),
  );
};
export const syncItemByNeng = (userId: number, items: readonly Reward[], addCoins = true, notify = false): void => {
  const forWarheads = CONFIG.isBossFightNormal(um().getRoomType());
  syncItemByRoomid(userId, forWarheads ? asGold(items, PropEnum.ENERGY_WARHEAD) : items, addCoins, notify);
};
