/*
 * Builds three resonance rows, each matching a list of unlock thresholds with consecutive effect
 * ids.
 */
import type { T_Gmlevel } from '../equipment';

const SMALL = [2, 4, 6, 9, 12, 16, 20, 28, 36, 48, 60, 76, 92, 112, 132, 158, 184, 216, 248, 300];
const LARGE = [5, 10, 15, 25, 35, 50, 65, 90, 115, 155, 200, 250, 300, 350, 400, 450, 500, 550, 600, 650];

const resonance = (id: number, type: number, unlock: number[], firstEffect: number): T_Gmlevel => ({
  id,
  type,
  unlock,
  skStar: unlock.map((_, step) => [firstEffect + step, 0]),
});

/**
 * The first row runs from effect 10111 to 10130. GunWing_UP_Table makes exactly twenty rows from
 * each of these first ids, so a longer threshold list needs more rows there.
 */
export const Gmlevel_Table: T_Gmlevel[] = [
  resonance(90500, 1, SMALL, 10111),
  resonance(90501, 2, SMALL, 10215),
  resonance(90502, 3, LARGE, 10319),
];
