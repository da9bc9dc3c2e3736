/*
 * Opens three panels through async loaders that import the view module on demand. Each loader
 * resolves to a factory that wraps a new view in its mediator, passing a room type along where the
 * view takes one, and `satisfies` checks the names against Launchers.
 */
import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';

/** How the panels of this feature open. */
export const launchers = {
  openFishKinds: panel(async () => {
    const { FishKindsMediator, FishKindsView } = await import('../core/ui/FishKindsView');
    return (roomType?: number) => new FishKindsMediator(new FishKindsView(roomType));
  }),
  openBossFight: panel(async () => {
    const { BossFightMediator, BossFightView } = await import('./BossFightView');
    return () => new BossFightMediator(new BossFightView());
  }, 'hall5ui'),
  openDropChipView: panel(async () => {
    const { DropChipMediator, DropChipView } = await import('./DropChipView');
    return (roomType: number) => new DropChipMediator(new DropChipView(roomType));
  }),
} satisfies Partial<Launchers>;
