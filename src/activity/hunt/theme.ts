import type { Theme } from '../../core/kitThemes';

export const THEME: Theme = 'daily';
/** What treasures are paid with. */
export const BALL = 60_053;
/** How a page puts up its own tabs. */
export type ShowTabs = (names: readonly string[], chosen: number, choose: (tab: number) => void) => void;
