import { BagItemType, PropEnum } from '../../src/config/enums/items';
import { T_Gmlevel_Table } from '../../src/config/equipment';
import { T_Item_Table } from '../../src/config/general';
import { tellBonuses } from '../bonuses';
import { nowSeconds } from '../clock';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { copyWorth, doublesOf, give, giveAll, isEquipment, noted, type PlayerData, take } from '../player';
import { type Stars, starsOf } from '../stars';

/** Which stars a kind adds to, and its table of resonance. */
const RESONANCE: Readonly<Record<number, { stars: keyof Stars; table: number }>> = {
  [BagItemType.BATTERY]: { stars: 'guns', table: 1 },
  [BagItemType.WING]: { stars: 'wings', table: 2 },
  [BagItemType.GB]: { stars: 'weapons', table: 3 },
};
const ALSO: ReadonlySet<number> = new Set([BagItemType.SUPER_WEAPON, BagItemType.BAO]);
const typeOf = (itemId: number): number => T_Item_Table.getVoByKey(itemId)?.type ?? 0;

interface Known {
  /** Equipment that the player has been told of. */
  items: number[];
  stars: Stars;
}
const ownedBy = ({ items }: PlayerData): number[] =>
  Object.keys(items)
    .map(Number)
    .filter((itemId) => isEquipment(itemId) || ALSO.has(typeOf(itemId)));
const knownTo = noted<Known>('known', (player) => ({ items: ownedBy(player), stars: starsOf(player) }));

const levelOf = (table: number, stars: number): number =>
  (T_Gmlevel_Table.getDataByType(table)?.unlock ?? []).filter((threshold) => threshold <= stars).length;
/** Equipment that has come since it was last told of, with what each piece did for its kind's resonance. */
const freshOf = (player: PlayerData) => {
  const known = knownTo(player);
  const owned = ownedBy(player);
  const items = { ...player.items };
  const fresh = owned
    .filter((itemId) => !known.items.includes(itemId))
    // The last one goes first: what came together has come one after the other.
    .toReversed()
    .map((itemId) => {
      const { expried } = items[itemId];
      const after = starsOf({ items });
      delete items[itemId];
      const before = starsOf({ items });
      const resonance = RESONANCE[typeOf(itemId)];
      const [oldStar, newStar] = resonance ? [before[resonance.stars], after[resonance.stars]] : [0, 0];
      const isLvUp = resonance ? levelOf(resonance.table, newStar) - levelOf(resonance.table, oldStar) : 0;
      const expriedSec = expried ? Math.max(1, expried - nowSeconds()) : 0;
      return { itemId, count: 1, expriedSec, isNew: 1, oldStar, newStar, isLvUp };
    });
  player.notes.known = { items: owned, stars: starsOf(player) } satisfies Known;
  return fresh.toReversed();
};

/** Equipment that has ended. The first of each kind tells what its resonance lost with all of them. */
export const endingsOf = (player: PlayerData, ended: readonly number[]) => {
  const known = knownTo(player);
  const stars = starsOf(player);
  // Whoever gets it again is told of it anew.
  known.items = known.items.filter((itemId) => !ended.includes(itemId));
  return ended.map((itemId) => {
    const resonance = RESONANCE[typeOf(itemId)];
    if (!resonance || known.stars[resonance.stars] <= stars[resonance.stars]) return { itemId };
    const { stars: kind, table } = resonance;
    const [oldStar, newStar] = [known.stars[kind], stars[kind]];
    known.stars[kind] = newStar;
    return { itemId, oldStar, newStar, isLvUp: levelOf(table, newStar) < levelOf(table, oldStar) ? -1 : 0 };
  });
};

/** Further copies of equipment become coins, or what they were taken for when they came. */
const convert = (player: PlayerData) => {
  const doubles = doublesOf(player).splice(0);
  giveAll(
    player,
    doubles.map(({ into }) => into),
  );
  return [...doubles, ...sellCopies(player)];
};
const sellCopies = (player: PlayerData) =>
  Object.entries(player.items).flatMap(([id, { count }]) => {
    const itemId = Number(id);
    const coins = (count - 1) * copyWorth(itemId);
    if (count < 2 || !coins || !isEquipment(itemId)) return [];
    take(player, itemId, count - 1);
    give(player, PropEnum.GOLD, coins);
    return { from: { itemId, count: count - 1 }, into: { itemId: PropEnum.GOLD, count: coins } };
  });

const tellGains = (session: Session): void => {
  const { player, seat } = session;
  const converted = convert(player);
  const fresh = freshOf(player);
  // Some more days for what had ended are no news, but raise bought coins again.
  tellBonuses(session);
  if (!converted.length && !fresh.length) return;
  seat?.refit();
  game.save(player);
  session.send('AutoConvertProp', {
    items: [...converted.map(({ from }) => from), ...fresh],
    citems: [...converted.map(({ into }) => into), ...fresh],
  });
};

/** What a player owns at his login is no news; what became of doubles is. */
export const greet = (session: Session): void => {
  knownTo(session.player);
  if (doublesOf(session.player).length) tellGains(session);
};

export const handlers: Handlers = {
  AutoConvertProp: tellGains,
};
