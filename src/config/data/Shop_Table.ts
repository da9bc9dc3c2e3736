/*
 * Joins the goods of five lists, converts each with `toShop` and sorts the result by id. The sort
 * works on the new array that `map` returns, so the source lists keep their order.
 */
import type { T_Shop } from '../general';
import { eventPacks } from './shop/events';
import { forgePacks } from './shop/forge';
import { giftPacks } from './shop/gifts';
import { toShop } from './shop/good';
import { roomPacks } from './shop/rooms';
import { shelves } from './shop/shelves';

export const Shop_Table: T_Shop[] = [...shelves, ...giftPacks, ...roomPacks, ...forgePacks, ...eventPacks]
  .map(toShop)
  .sort((a, b) => a.id - b.id);
