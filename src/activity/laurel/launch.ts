/*
 * Imports the window's code inside the loader, so that loading this module doesn't pull it in.
 */
import { panel } from '../../core/screens/panel';

export const open = panel(async () => {
  const { YgslMediator, YgslView } = await import('./YgslView');
  return () => new YgslMediator(new YgslView());
}, 'ygsl');
