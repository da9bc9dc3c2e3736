import type { T_Gb_Wzxl } from '../activities';
import { numbered, pairs } from './rewards';

/** Three packs load the bar; full, it gives the dress's weapon. */
export const Gb_Wzxl_Table: T_Gb_Wzxl[] = numbered(
  [91005, 91006, 91007].map((bigaward) => ({
    shopidc: [301, 302, 303],
    shopidp: [466, 467, 468],
    times: [3, 3, 3],
    jf_award: [10, 10, 10],
    rate: [30, 60, 90],
    award: pairs([70005, 50], [70005, 100], [70005, 150]),
    bigaward,
  })),
);
