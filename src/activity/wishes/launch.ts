/*
 * Loads the window's module on opening and pairs it with its mediator.
 */
import { panel } from '../../core/screens/panel';

export const open = panel(async () => {
  const { ZZGiftMediator, ZZGiftView } = await import('./ZZGiftView');
  return () => new ZZGiftMediator(new ZZGiftView());
}, 'zzgift');
