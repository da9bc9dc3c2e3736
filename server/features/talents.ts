/*
 * Raises talents for points and items, and tells the client the levels held and the points left.
 * No balance of points is stored: it is worked out anew from the items owned, the best gun and the
 * levels held, so a higher level is itself what spends them. A rise is checked as a whole before
 * anything is taken.
 */
import { BagItemType } from '../../src/config/enums/items';
import { T_TFLevel_Table } from '../../src/config/equipment';
import { T_Item_Table } from '../../src/config/general';
import { canRise } from '../../src/config/talents';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { Deed, happened } from '../news';
import { amountOf, type PlayerData, take } from '../player';
import { talentsOf } from '../powers';

const POINT = 90_003;
/** Each gun from the first on earns a point, dear ones two. */
const [FIRST_GUN, DEAR_GUN] = [23, 37];
const RAISED = 1;
/** Points of each star, by kind. */
const POINTS: Readonly<Record<number, number>> = {
  [BagItemType.BATTERY]: 1,
  [BagItemType.WING]: 1,
  [BagItemType.GB]: 3,
};

/**
 * A cost has one entry for each level, so the first `level` entries are what was paid so far. Only
 * points are summed: entries with 1 and 2 points make 3 at level 2, whatever other items they
 * name.
 */
const pointsIn = (talent: number, level: number): number =>
  (T_TFLevel_Table.getVoByKey(talent)?.cost ?? [])
    .slice(0, level)
    .flat()
    .reduce((sum, [itemId, count]) => (itemId === POINT ? sum + count : sum), 0);
/** Stars and forged guns earn points; what the talents have taken is gone. */
const pointsOf = (player: PlayerData): number => {
  // The guns are the starting sum: a maxGunId of 40 gives 18 + 4 = 22 points before any star is
  // counted.
  const earned = Object.entries(player.items).reduce(
    (sum, [id, { lv, expried }]) => {
      const type = T_Item_Table.getVoByKey(id)?.type ?? 0;
      // A divine weapon comes with its first star.
      const stars = Math.max(type === BagItemType.GB && !expried ? 1 : 0, lv);
      return sum + (POINTS[type] ?? 0) * stars;
    },
    Math.max(0, player.maxGunId + 1 - FIRST_GUN) + Math.max(0, player.maxGunId + 1 - DEAR_GUN),
  );
  const spent = Object.entries(talentsOf(player)).reduce((sum, [id, lv]) => sum + pointsIn(Number(id), lv), 0);
  // Levels are kept even if they cost more than is earned now; the balance then reads 0, not less.
  return Math.max(0, earned - spent);
};

const mayRise = (player: PlayerData, id: number): boolean => {
  const talent = T_TFLevel_Table.getVoByKey(id);
  const levels = talentsOf(player);
  // The level held is also the index of the next cost: level 0 looks at the first entry. Past the
  // last entry there is none, which is how the top level is known.
  return talent?.cost[levels[id] ?? 0] !== undefined && canRise(talent, (other) => levels[other] ?? 0);
};
const tell = (session: Session): void => {
  const list = Object.entries(talentsOf(session.player)).map(([id, lv]) => ({ id: Number(id), lv }));
  session.send('TFInfoRes', { tf: pointsOf(session.player), list });
};

export const handlers: Handlers = {
  TFInfoReq: tell,
  TFLvUpReq(session, { vo }) {
    const { player, seat } = session;
    const levels = talentsOf(player);
    const cost = T_TFLevel_Table.getVoByKey(vo)?.cost[levels[vo] ?? 0] ?? [];
    const has = ([itemId, count]: readonly [number, number]): boolean =>
      (itemId === POINT ? pointsOf(player) : amountOf(player, itemId)) >= count;
    // An unknown talent or one at its top has an empty cost, which `every` lets through, so
    // mayRise must be asked too.
    if (!mayRise(player, vo) || !cost.every(has)) {
      session.send('TFLvUpRes', { vo, status: 0 });
      return;
    }
    // Points are no items to take: the level raised below makes pointsOf count them as spent.
    for (const [itemId, count] of cost) if (itemId !== POINT) take(player, itemId, count);
    levels[vo] = (levels[vo] ?? 0) + 1;
    happened(player, Deed.RAISE_TALENT);
    seat?.refit();
    game.save(player);
    session.send('TFLvUpRes', { vo, status: RAISED });
  },
};
