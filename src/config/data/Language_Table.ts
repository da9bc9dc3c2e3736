/*
 * Merges the plain texts, the series and the texts derived from the item drafts into one list
 * sorted by id.
 */
import type { T_Language } from '../general';
import { drafts } from './items';
import { toTexts } from './items/draft';
import { amounts } from './texts/amounts';
import { fish } from './texts/fish';
import { items } from './texts/items';
import { messages } from './texts/messages';
import { series } from './texts/series';

const texts = [...[messages, items, fish].flatMap((list) => Object.entries(list)), ...series].map(
  ([key, value]): T_Language => {
    // Object keys arrive as strings, and the lookup in amounts and the sort both need numbers.
    const id = Number(key);
    const valuePz = amounts.get(id);
    return valuePz ? { id, value, valuePz } : { id, value };
  },
);

export const Language_Table: T_Language[] = [...texts, ...drafts.flatMap(toTexts)].sort((a, b) => a.id - b.id);
