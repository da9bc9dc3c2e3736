/*
 * Maps the names of this feature's panels to functions that open them. Most wrap a loader that
 * imports the view and its mediator on first need and returns a function, which takes the caller's
 * arguments and builds the pair. Celebrating a VIP level is the exception, as it also notifies the
 * rest of the game.
 */
import type { ShopIndex } from '../config/enums/items';
import type { T_Ex } from '../config/general';
import type { Launchers } from '../core/config/Launchers';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { panel } from '../core/screens/panel';

const openVipLvUp = panel(async () => {
  const { VipLvUpView, VipUpMediator } = await import('./vip/VipLvUpView');
  return (level: number) => new VipUpMediator(new VipLvUpView(level));
}, 'viplvupui');

/** How the panels of this feature open. */
export const launchers = {
  openShop: panel(async () => {
    const [{ ShopMediator }, { ShopView }] = await Promise.all([import('./ShopMediator'), import('./ShopView')]);
    return (tab: ShopIndex) => new ShopMediator(new ShopView(tab));
  }, 'shop'),
  openEXView: panel(async () => {
    const { ExMediator, ExView } = await import('./exchange/ExView');
    return () => new ExMediator(new ExView());
  }, 'exui'),
  openExConfirm: panel(async () => {
    const { ExConfirmMediator, ExConfirmView } = await import('./exchange/ExConfirmView');
    // The flag is turned round: openExConfirm(good) passes true to the view, and
    // openExConfirm(good, true) passes false.
    return (good: T_Ex, isPlain = false) => new ExConfirmMediator(new ExConfirmView(good, !isPlain));
  }),
  openEnergyShop: panel(async () => {
    const { EnergyShopMediator, EnergyShopView } = await import('./EnergyShopView');
    return () => new EnergyShopMediator(new EnergyShopView());
  }, 'energyShop'),
  openVIPView: panel(async () => {
    const { VipMediator, VipView } = await import('./vip/VipView');
    // With -1 the view picks the level by itself, from the player's own.
    return (level = -1) => new VipMediator(new VipView(level));
  }, 'vipui'),
  openVipLvUpView: (level) => {
    // A level of -1 neither opens the panel nor sends VIP_UP.
    if (level === -1) return;
    openVipLvUp(level);
    _Notification_.send(NotifyEnum.VIP_UP, level);
  },
  openUnbankruptPop: panel(async () => {
    const { UnbankruptPopMediator, UnbankruptPopView } = await import('./vip/UnbankruptPopView');
    return (amount: number) => new UnbankruptPopMediator(new UnbankruptPopView(amount));
  }),
} satisfies Partial<Launchers>;
