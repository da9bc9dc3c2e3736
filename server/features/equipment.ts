import { BagItemType, PropEnum } from '../../src/config/enums/items';
import {
  T_FlyShow_Table,
  T_GBShow_Table,
  T_GunShow_Table,
  T_Msshow_Table,
  T_SQShow_Table,
} from '../../src/config/equipment';
import { T_Item_Table } from '../../src/config/general';
import { tellBonuses } from '../bonuses';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { amountOf, give, holdings, take } from '../player';

/** From this gun on crystals can be turned into stones: nothing is left to forge. */
const LAST_GUN = 60;
const CRYSTALS = [70001, 70002, 70003, 70004, 70005];
const STONES_EACH = 1;
/** Their levels have a message of their own. */
const ARTIFACTS: ReadonlySet<number> = new Set([BagItemType.SUPER_WEAPON, BagItemType.WUFU]);

const TABLES = [T_GunShow_Table, T_FlyShow_Table, T_GBShow_Table, T_SQShow_Table, T_Msshow_Table];
/** What raises a piece: its fragment, and how many for each star. */
const stepsOf = (id: number): { chip: number; lv: number[] } | undefined => {
  for (const table of TABLES) {
    const piece = table.getVoByKey(id);
    if (piece?.chip) return piece;
  }
  return undefined;
};

/** Builds a piece or adds a star; a piece that would have ended is the player's for good. */
const raise = (session: Session, id: number): boolean => {
  const { player, seat } = session;
  const steps = stepsOf(id);
  const held = player.items[id];
  const level = held ? Math.max(1, held.lv) : 0;
  const cost = steps?.lv[level];
  if (!steps || !cost || !take(player, steps.chip, cost)) return false;
  player.items[id] = { count: held?.count ?? 1, expried: 0, lv: held && !held.expried ? level + 1 : 1 };
  seat?.refit();
  game.save(player);
  tellBonuses(session);
  return true;
};
const tellTotals = (session: Session, id: number): void => {
  const chip = stepsOf(id)?.chip ?? 0;
  session.send('MajorParameterChange', holdings(session.player, [id, chip]));
};

export const handlers: Handlers = {
  /** The answer has no word for a refusal: then only the true counts come. */
  UpgradeGWBMsg(session, { id, type }) {
    const isRight = T_Item_Table.getVoByKey(id)?.type === type && !ARTIFACTS.has(type);
    if (isRight && raise(session, id)) session.send('UpgradeGWBMsg', { id, type });
    tellTotals(session, id);
  },
  SWUpgradeReq(session, { equipid }) {
    const isRight = ARTIFACTS.has(T_Item_Table.getVoByKey(equipid)?.type ?? 0);
    const state = isRight && raise(session, equipid) ? 0 : 1;
    session.send('SWUpgradeRes', { state, equipid, lv: session.player.items[equipid]?.lv });
    tellTotals(session, equipid);
  },
  ForgeRonglianMsg(session) {
    const { player } = session;
    const crystals = player.maxGunId < LAST_GUN ? [] : CRYSTALS.filter((itemId) => amountOf(player, itemId) > 0);
    const count = crystals.reduce((sum, itemId) => sum + amountOf(player, itemId) * STONES_EACH, 0);
    for (const itemId of crystals) take(player, itemId, amountOf(player, itemId));
    if (count) give(player, PropEnum.FORGE_STONE, count);
    game.save(player);
    const items = count ? [{ itemId: PropEnum.FORGE_STONE, count }] : [];
    session.send('ForgeRonglianMsg', { items } as object);
    session.send('MajorParameterChange', holdings(player, [...CRYSTALS, PropEnum.FORGE_STONE]));
  },
};
