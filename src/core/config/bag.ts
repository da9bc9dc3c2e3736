import { DRAGON_BALLS, PropEnum } from '../../config/enums/items';
import { T_Item_Table } from '../../config/general';
import { AddModel } from '../model/AddModel';
import { Director } from '../screens/Director';
import { um } from '../session/player';
import { syncItemByRoomid } from '../session/rewards';
import type { Item } from '../util/Item';
import { MathUtils } from '../util/MathUtils';
import { DAY, TimeUtil } from '../util/TimeUtil';
import { isEquip } from './rules';
import { values } from './values';

/** An entry of a reward list, from the server or from a table. */
export interface Reward {
  itemId: number;
  count: number;
  expried?: number;
  expriedSec?: number;
}
export type Amount = string | number;
/** What the currency counters redraw; what is empty stays as it is. */
export interface Purses {
  coins?: Amount;
  gems?: Amount;
  tickets?: Amount;
  fishticket?: Amount;
  stones?: Amount;
}

// ── What the player holds ────────────────────────────────────────────────────

export const getPropItem = (itemId: number, player = um()): Item | null => player.getItemById(Number(itemId));
export const getPropNum = (itemId: number, player = um()): number => getPropItem(itemId, player)?.count ?? 0;

/** Bound gold warheads count with the others. */
export const getWarHeadNum = (itemId: number): number =>
  itemId === PropEnum.GOLD_WARHEAD || itemId === PropEnum.BIND_GOLD_WARHEAD
    ? getPropNum(PropEnum.GOLD_WARHEAD) + getPropNum(PropEnum.BIND_GOLD_WARHEAD)
    : getPropNum(itemId);
const WARHEADS = [
  PropEnum.BRONZE_WARHEAD,
  PropEnum.SILVER_WARHEAD,
  PropEnum.GOLD_WARHEAD,
  PropEnum.BIND_GOLD_WARHEAD,
  PropEnum.NUCLEAR_WARHEAD,
];
export const hasWar = (): boolean => WARHEADS.some((id) => getPropNum(id) > 0);
export const hasLZ = (): boolean => DRAGON_BALLS.some((id) => getPropNum(id) > 0);
export const gunAddPropCount = (player = um()): number =>
  values.propItems.reduce((sum, id) => sum + getPropNum(id, player), 0);
/** Seconds that the auto-fire card still has. */
export const getAutoTime = (): number => {
  const card = getPropItem(PropEnum.AUTOGUN_CARD);
  return card ? card.expried - TimeUtil.getCurrTime() : 0;
};
/** What one energy warhead is worth. */
export const energyWar = (): number => values.nuclearWar * (1 + Director.getModelByKey(AddModel).totalPetAdd() / 100);

export const getHBObj = (
  coins?: Amount,
  gems?: Amount,
  tickets?: Amount,
  fishticket?: Amount,
  stones?: Amount,
): Purses => ({ coins, gems, tickets, fishticket, stones });
export const getAllHB = (): Purses => {
  const player = um();
  return getHBObj(
    `${player.getCoins()}`,
    `${player.getMoney()}`,
    `${player.getTicket()}`,
    `${player.getFishTicket()}`,
    `${player.getStone()}`,
  );
};
/** Gems that a cost in forge stones still needs: 0 when the stones do, -1 when nothing does. */
export const deductGem = (cost: number): number => {
  const missing = cost - getPropNum(PropEnum.FORGE_STONE);
  if (missing <= 0) return 0;
  return missing <= um().getMoney() ? missing : -1;
};

const lowest = (ids: readonly number[]): number => Math.min(...ids.map((id) => getPropItem(id)?.lv ?? 0));
export const getAllGBLv = (): number => lowest([91001, 91002, 91003, 91004]);
export const getZSAllGBLv = (): number => lowest([91005, 91006, 91007, 91008]);
export const getAllSQLv = (): number => lowest([81001, 81002]);
export const getAllBaoLv = (): number => lowest([91101, 91102, 91103, 91104, 91105, 91106]);

/** Cards for the collection book among other rewards. */
export const getShoujiCard = <T extends { itemId: number }>(items: readonly T[]): T[] =>
  items.filter(({ itemId }) => Number(itemId) === PropEnum.FISH_CARD);

// ── Equipment that ends ──────────────────────────────────────────────────────

/** Whole days left, the last one begun. */
export const getDayByExpried = (expiry: number): number =>
  Math.max(0, Math.ceil(MathUtils.roundToPrecision((expiry - TimeUtil.getCurrTime()) / DAY, 3)));

/** Credits the own player; a room hears of the gold and counts it at the seat. */
const sync = (items: readonly Reward[]): void => syncItemByRoomid(um().getUserId(), items, false, true);
const typeOf = (itemId: number): number => T_Item_Table.getVoByKey(itemId)?.type ?? 0;

/** Credits rewards whose equipment lasts for days: a piece that is owned lasts longer, or for ever. */
export const resetRealEquipTime = (items: readonly Reward[]): void => {
  for (const reward of items) {
    const days = reward.expried ?? 0;
    if (isEquip(typeOf(reward.itemId))) {
      const owned = getPropItem(reward.itemId);
      if (owned) {
        if (owned.expried <= 0 || days <= 0) {
          owned.expried = 0;
          continue;
        }
        owned.expried += days * DAY;
        reward.expried = owned.expried;
      } else if (days > 0) reward.expried = TimeUtil.getCurrTime() + days * DAY;
    }
    sync([reward]);
  }
};
export const resetOnlyRealEquipTime = (items: readonly Reward[]): void => {
  for (const reward of items) {
    const days = reward.expried ?? 0;
    if (days > 0 && isEquip(typeOf(reward.itemId))) reward.expried = TimeUtil.getCurrTime() + days * DAY;
  }
  sync(items);
};
/** Works out when equipment that lasts for seconds will end; without seconds it stays as the server sent it. */
export const addEquipExpried = (items: readonly Reward[]): void => {
  for (const reward of items) {
    const seconds = reward.expriedSec ?? 0;
    if (seconds <= 0 || !isEquip(typeOf(reward.itemId))) continue;
    const owned = getPropItem(reward.itemId);
    if (!owned) reward.expried = TimeUtil.getCurrTime() + seconds;
    else if (owned.expried > 0) reward.expried = owned.expried + seconds;
  }
};
