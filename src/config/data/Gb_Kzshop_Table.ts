/*
 * Leaves the row building to `twins`, given three entries of 1.
 */
import type { T_Gb_Kzshop } from '../activities';
import { twins } from './packs';

export const Gb_Kzshop_Table: T_Gb_Kzshop[] = twins(298, 150, [1, 1, 1]);
