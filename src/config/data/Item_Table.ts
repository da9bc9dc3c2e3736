/*
 * Sorts the array that map has just created, leaving drafts in its order.
 */
import type { T_Item } from '../general';
import { drafts } from './items';
import { toItem } from './items/draft';

export const Item_Table: T_Item[] = drafts.map(toItem).sort((a, b) => a.id - b.id);
