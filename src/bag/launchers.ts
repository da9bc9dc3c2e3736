/*
 * Opens the bag and the choice from a box as panels; the mediators and views are imported inside
 * the loaders, so their code is fetched only when a loader runs.
 */
import type { T_Item } from '../config/general';
import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';

/** How the panels of this feature open. */
export const launchers = {
  openBag: panel(async () => {
    const [{ BagMediator }, { BagView }] = await Promise.all([import('./BagMediator'), import('./BagView')]);
    return () => new BagMediator(new BagView());
  }, 'bag'),
  openGbChoose: panel(async () => {
    const { GbChooseMediator, GbChooseView } = await import('./GbChooseView');
    return (box: T_Item) => new GbChooseMediator(new GbChooseView(box));
  }, 'gbchoose'),
} satisfies Partial<Launchers>;
