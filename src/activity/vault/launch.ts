/*
 * Gives `panel` a loader that imports the window on demand and answers with a maker of its
 * mediator.
 */
import { panel } from '../../core/screens/panel';

export const open = panel(async () => {
  const { FsbkMediator, FsbkView } = await import('./FsbkView');
  return () => new FsbkMediator(new FsbkView());
}, 'fsbk');
