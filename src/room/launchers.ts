import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';

/** How the panels of this feature open. */
export const launchers = {
  openOnHood: panel(async () => {
    const { OnHookCtr, OnHookView } = await import('./windows/onhook/OnHookView');
    return () => new OnHookCtr(new OnHookView());
  }, 'onhook'),
} satisfies Partial<Launchers>;
