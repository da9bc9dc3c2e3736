/*
 * Maps each opening call of the equipment feature to its panel. Most views are imported inside the
 * function that `panel` receives, so loading this module doesn't load them; the two pop-ups of
 * ConvertModel are imported directly. Opening the equipment passes the gate check first.
 */
import type { T_Item } from '../config/general';
import type { Launchers } from '../core/config/Launchers';
import { ConvertModel } from '../core/model/ConvertModel';
import { panel } from '../core/screens/panel';
import type { AppMsg } from '../proto';
import { AutoCView } from './gain/AutoCView';
import { GetPropView } from './gain/GetPropView';
import { isOpen } from './gates';

// ConvertModel gets factories and not views, so nothing is built until it calls them. They are set
// when this module is first imported, which must happen before the model needs a view.
ConvertModel.makeConversionView = () => new AutoCView();
ConvertModel.makeEquipView = () => new GetPropView();

const openEquipment = panel(async () => (await import('./windows')).equipment, 'flygun');

/** How the panels of this feature open. */
export const launchers = {
  openEquip: (tab?: number, itemId?: number) => {
    // Without a tab, `isOpen` checks tab 0, which has no gate, so the window opens. For a closed
    // tab, `isOpen` has already told the player why.
    if (isOpen(tab)) openEquipment(tab, itemId);
  },
  openSuperWeapon: panel(async () => (await import('./windows')).superWeapons, 'flygun'),
  openMiShu: panel(async () => (await import('./windows')).secretaries, 'flygun'),
  initUnPropView: panel(async () => {
    const { UnPropMediator, UnPropView } = await import('./gain/UnPropView');
    return (item: AppMsg.EquipItem, isLast: boolean) => new UnPropMediator(new UnPropView(item, isLast));
  }),
  openGetSuperWeapon: panel(async () => {
    const { GetSWMediator, GetSWView } = await import('./gain/GetSWView');
    return (item: T_Item) => new GetSWMediator(new GetSWView(item));
  }),
  openAutoMView: panel(async () => {
    const { AutoMMediator, AutoMView } = await import('./gain/AutoMView');
    return () => new AutoMMediator(new AutoMView());
  }),
  openGongMingAlert: panel(async () => {
    const { GongMediator, GongMView } = await import('./resonance/GongMView');
    return (kind: number, stars: number, equipmentId: number) =>
      new GongMediator(new GongMView(kind, stars, equipmentId));
  }, 'gongMAlert'),
  openGMUpLv: panel(async () => {
    const { GMUpLvMediator, GMUpLvView } = await import('./resonance/GMUpLvView');
    return (kind: number, isUp: boolean, gained: number, oldStars: number, newStars: number) =>
      new GMUpLvMediator(new GMUpLvView(kind, isUp, gained, oldStars, newStars));
  }, 'gmup'),
} satisfies Partial<Launchers>;
