/*
 * Imports the window's code only when the panel calls for it, then returns a maker of view and
 * mediator.
 */
import { panel } from '../../core/screens/panel';

export const open = panel(async () => {
  const { YiJiMediator, YiJiView } = await import('./YiJiView');
  return () => new YiJiMediator(new YiJiView());
}, 'yijigift');
