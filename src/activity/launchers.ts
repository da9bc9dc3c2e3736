import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';

/** How the panels of this feature open. */
export const launchers = {
  openActivityCenter: panel(async () => {
    const { ActivityCenterMediator, ActivityCenterView } = await import('./center/ActivityCenterView');
    return (id?: number) => new ActivityCenterMediator(new ActivityCenterView(id));
  }, 'look_center'),
  openFirstGift: panel(async () => {
    const { FirstActiveView, FirstMediator } = await import('./packs/FirstActiveView');
    return () => new FirstMediator(new FirstActiveView());
  }, 'firstBuy'),
  openYgsl: panel(async () => {
    const { YgslMediator, YgslView } = await import('./laurel/YgslView');
    return () => new YgslMediator(new YgslView());
  }, 'ygsl'),
} satisfies Partial<Launchers>;
