/*
 * Opens the returning event's window, importing its code on demand.
 */
import { panel } from '../../core/screens/panel';

export const open = panel(async () => {
  const { HGHDMediator, HGHDView } = await import('./HGHDView');
  return () => new HGHDMediator(new HGHDView());
}, 'hghd');
