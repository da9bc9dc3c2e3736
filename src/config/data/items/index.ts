/*
 * Joins the item lists of the neighbouring modules into one, in the order in which they are
 * spread.
 */
import { basics } from './basics';
import type { Draft } from './draft';
import { gunFragments, guns } from './guns';
import { props } from './props';
import { treasures } from './treasures';
import { wingFragments, wings } from './wings';

export const drafts: Draft[] = [
  ...basics,
  ...guns,
  ...gunFragments,
  ...props,
  ...wings,
  ...wingFragments,
  ...treasures,
];
