import { CONFIG } from '../core/CONFIG';
import { CollectionPage } from './CollectionPage';
import { EquipMediator, EquipView, isOpenFor, type PageRow } from './EquipView';
import { ForgePage } from './forge/ForgePage';
import { ARTIFACTS, BLESSINGS, GUNS, type Kind, SECRETARIES, TREASURES, WEAPONS, WINGS } from './pieces';
import { TalentPage } from './talents/TalentPage';

const collection = (name: string, kind: Kind): PageRow => ({
  name,
  make: (itemId) => new CollectionPage(kind, itemId),
});
const PAGES: readonly PageRow[] = [
  collection('炮台', GUNS),
  collection('翅膀', WINGS),
  { name: '锻造', make: () => new ForgePage(), gate: { gun: CONFIG.baseGunRate, text: '倍炮开启锻造~' } },
  collection('神兵', WEAPONS),
  { name: '天赋', make: () => new TalentPage(), gate: { gun: CONFIG.baseTFRate, text: '倍炮开启天赋~' } },
];

const ARTIFACT_PAGES: readonly PageRow[] = [
  collection('神器', ARTIFACTS),
  collection('宝器', TREASURES),
  collection('五福', BLESSINGS),
];

export const canOpen = (tab = 0): boolean => PAGES[tab] !== undefined && isOpenFor(PAGES[tab]);
export const equipment = (tab = 0, itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView(PAGES, canOpen(tab) ? tab : 0, itemId));
export const superWeapons = (tab = 0, itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView(ARTIFACT_PAGES, tab, itemId), 'SuperWeaponMediator');
export const secretaries = (itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView([collection('秘书', SECRETARIES)], 0, itemId), 'MiShuMediator');
