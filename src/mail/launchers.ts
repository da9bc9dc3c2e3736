import type { Launchers } from '../core/config/Launchers';

/** How the panels of this feature open. */
export const launchers = {} satisfies Partial<Launchers>;
