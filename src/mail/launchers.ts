/*
 * Loads the mediator and the view side by side when the panel is wanted, and answers a maker for
 * the pair.
 */
import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';

/** How the panels of this feature open. */
export const launchers = {
  openEmailView: panel(async () => {
    const [{ EmailMediator }, { EmailView }] = await Promise.all([import('./EmailMediator'), import('./EmailView')]);
    return () => new EmailMediator(new EmailView());
  }, 'emailui'),
} satisfies Partial<Launchers>;
