/*
 * Lists five energy games, each with six packs whose shop ids follow from the first one: 501 gives
 * 501 to 506. All games share the BASE amounts, matched to the packs by index.
 */
import type { T_EnergyGame } from '../general';
import { numbered } from './rewards';

/** What a pack of each tier is worth, whatever the game. */
const BASE = [7e11, 1.7e12, 2.45e12, 3.8e12, 8.2e12, 1.62e13];

/**
 * First packs lie ten apart, leaving room for six tiers without overlap.
 */
const games: [aname: string, res: string, sort: number, firstPack: number, state: number][] = [
  ['格子玩法', 'enfmdz', 1, 501, 1],
  ['骰子玩法', 'enxxsc', 2, 511, 1],
  ['海鲜派对', 'foodParty', 3, 521, 1],
  ['转转台', '', -1, 531, 0],
  ['战斗玩法', '', -1, 541, 0],
];

export const Enegrygame_Table: T_EnergyGame[] = numbered(
  games.map(([aname, res, sort, firstPack, state]) => ({
    aname,
    res,
    sort,
    shopIds: BASE.map((_, tier) => firstPack + tier),
    state,
    baseEnergy: BASE,
  })),
);
