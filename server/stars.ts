/*
 * Adds up a player's stars from his items alone: whatever is not over is looked up by id in three
 * tables, and its level decides what it adds to each sum.
 */
import { T_FlyShow_Table, T_GBShow_Table, T_GunShow_Table } from '../src/config/equipment';
import { DEFAULT_SKIN } from '../src/config/guns';
import { isOver, type PlayerData } from './player';

export interface Stars {
  guns: number;
  wings: number;
  weapons: number;
}

/** What a star counts by the piece's quality. */
const worthOf = (quality: number): number => (quality < 2 ? 1 : quality === 2 ? 2 : 4);
const [FIRST_LEVEL, FURTHER_LEVEL] = [5, 9];

/** The stars of everything that a player owns, worn or not: they resonate. */
export const starsOf = ({ items }: Pick<PlayerData, 'items'>): Stars => {
  const stars = { guns: 0, wings: 0, weapons: 0 };
  for (const [key, held] of Object.entries(items)) {
    const id = Number(key);
    if (isOver(held) || id === DEFAULT_SKIN) continue;
    // Something kept with lv 0 still counts as level 1.
    const level = Math.max(1, held.lv);
    const [gun, wing] = [T_GunShow_Table.getVoByKey(id), T_FlyShow_Table.getVoByKey(id)];
    if (gun) stars.guns += level * worthOf(gun.bgcolor);
    if (wing) stars.wings += level * worthOf(wing.bgcolor);
    // Quality plays no part here: level 3 gives 5 + 2 * 9 = 23.
    if (T_GBShow_Table.getVoByKey(id)) stars.weapons += FIRST_LEVEL + (level - 1) * FURTHER_LEVEL;
  }
  return stars;
};
