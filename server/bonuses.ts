import { VIP_COINS } from '../src/config/data/texts/perks';
import {
  type StarsAndEffects,
  T_FlyShow_Table,
  T_GBShow_Table,
  T_GunShow_Table,
  T_Msshow_Table,
  T_SQShow_Table,
} from '../src/config/equipment';
import { T_Gun_Table } from '../src/config/guns';
import type { Buyer } from '../src/config/packs';
import type { Reward } from '../src/config/table';
import { dayNumber, startOf } from './clock';
import type { Session } from './connection';
import type { PlayerData } from './player';
import { best, Power } from './powers';

/** Effects by their numbers in the tables: what a star adds to bought coins and to bought energy. */
const [COINS, ENERGY] = [13, 14];
/** Each is a percent more on bought coins: the collection book pays them. */
const BOOK_CARD = 63_001;
/** Where a bonus comes from, as the client lists it. */
enum Source {
  Gun = 2,
  Wing = 9,
  Artifact = 14,
  Weapon = 17,
  Vip = 20,
  Treasure = 21,
  Book = 100,
  Secretary = 2022,
}

const bestOf = (piece: StarsAndEffects, effect: number, level: number): number =>
  piece.efStar.reduce((sum, stars) => sum + best(stars, effect, level), 0);

const gainOf = (itemId: number, effect: number, level: number): [Source, number] | undefined => {
  const [gun, wing, secretary] = [T_GunShow_Table, T_FlyShow_Table, T_Msshow_Table].map((table) =>
    table.getVoByKey(itemId),
  );
  if (gun) return [Source.Gun, bestOf(gun, effect, level)];
  if (wing) return [Source.Wing, bestOf(wing, effect, level)];
  if (secretary) return [Source.Secretary, bestOf(secretary, effect, level)];
  const weapon = T_GBShow_Table.getVoByKey(itemId);
  if (weapon) return [Source.Weapon, best(weapon.efStar, effect, level)];
  const treasure = T_SQShow_Table.getVoByKey(itemId);
  return treasure && [treasure.type === 2 ? Source.Treasure : Source.Artifact, best(treasure.efStar, effect, level)];
};

/** What the player's collection adds, in percent, by where it comes from. */
const bonusesOf = ({ items, vipLevel }: PlayerData, effect: number): Reward[] => {
  const sums = new Map<number, number>();
  const midnight = startOf(dayNumber());
  for (const [key, { lv, expried }] of Object.entries(items)) {
    // What ends while its owner is here counts until he is told anew, at midnight at the latest: shops promise it until then.
    const gain = expried && expried <= midnight ? undefined : gainOf(Number(key), effect, Math.max(1, lv));
    if (gain?.[1]) sums.set(gain[0], (sums.get(gain[0]) ?? 0) + gain[1] * 100);
  }
  if (effect === COINS && VIP_COINS[vipLevel]) sums.set(Source.Vip, VIP_COINS[vipLevel]);
  if (effect === COINS && items[BOOK_CARD]) sums.set(Source.Book, items[BOOK_CARD].count);
  return [...sums].map(([itemId, percent]) => ({ itemId, count: Math.round(percent) }));
};

/** What the collection adds to energy, in percent. */
export const energyBonusOf = (player: PlayerData): number =>
  bonusesOf(player, ENERGY).reduce((sum, { count }) => sum + count, 0);

const giftBonusOf = (player: PlayerData): number =>
  bonusesOf(player, Power.FreeGifts).reduce((sum, { count }) => sum + count, 0);

/** The player as a good's payment wants to know him. */
export const buyerOf = (player: PlayerData, isFirst = false): Buyer => {
  const gun = T_Gun_Table.getVoByKey(player.maxGunId);
  const collected = bonusesOf(player, COINS).reduce((sum, { count }) => sum + count, 0);
  return {
    total: collected + Math.round(100 * (gun?.gm_coin ?? 0)),
    gun: gun?.base_add ?? 0,
    gifts: giftBonusOf(player),
    isFirst,
  };
};

/** Keeps the client's prices true; to be called when equipment, stars or the VIP level have changed. */
export const tellBonuses = (session: Session): void => {
  const { player } = session;
  session.send('AddShopMessage', {
    coinAdd: bonusesOf(player, COINS),
    petAdd: bonusesOf(player, ENERGY),
    mfGiftAdd: bonusesOf(player, Power.FreeGifts),
  });
};
