import type { ShopIndex } from '../config/enums/items';
import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';

/** How the panels of this feature open. */
export const launchers = {
  openShop: panel(async () => {
    const [{ ShopMediator }, { ShopView }] = await Promise.all([import('./ShopMediator'), import('./ShopView')]);
    return (tab: ShopIndex) => new ShopMediator(new ShopView(tab));
  }, 'shop'),
} satisfies Partial<Launchers>;
