/*
 * Maps launcher names to functions that open games of chance. Most load their view and mediator by
 * a dynamic import inside panel, then return a function that builds the view and wraps it in its
 * mediator.
 */
import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';
import { openEvent } from './openEvent';

/** How wheels, climbs and other games of chance open. */
export const draws = {
  openHYFLView: panel(async () => {
    const { HyflMediator, HyflView } = await import('./fortune/HyflView');
    return () => new HyflMediator(new HyflView());
  }, 'hyfl'),
  openQLZLView: panel(async () => {
    const { QlzlMediator, QlzlView } = await import('./wheel/QlzlView');
    // The returned function takes the arguments of the opening, so both strings reach the view's
    // constructor.
    return (from: string, to: string) => new QlzlMediator(new QlzlView(from, to));
  }, 'qlzlGift'),
  openRedPak: panel(async () => {
    const { RedPakActivityView, RedPakMediator } = await import('./packets/RedPakActivityView');
    return () => new RedPakMediator(new RedPakActivityView());
  }, 'redpak'),
  openRedPakEc: panel(async () => {
    const { RedPakEcSelectMediator, RedPakEcSelectView } = await import('./packets/RedPakEcSelectView');
    return () => new RedPakEcSelectMediator(new RedPakEcSelectView());
  }, 'redpak'),
  // This one has no import of its own and hands a key to openEvent.
  openYijiView: () => openEvent('ruins'),
} satisfies Partial<Launchers>;
