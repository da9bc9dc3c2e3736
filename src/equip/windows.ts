import { CollectionPage } from './CollectionPage';
import { EquipMediator, EquipView, type PageRow } from './EquipView';
import { ForgePage } from './forge/ForgePage';
import { isOpen } from './gates';
import { ARTIFACTS, BLESSINGS, GUNS, type Kind, SECRETARIES, TREASURES, WEAPONS, WINGS } from './pieces';
import { TalentPage } from './talents/TalentPage';

const collection = (name: string, kind: Kind): PageRow => ({
  name,
  make: (itemId) => new CollectionPage(kind, itemId),
});
const TALENT_RULES = `获取方式：
神兵升星：1星=3天赋点
炮台升星：1星=1天赋点
翅膀升星：1星=1天赋点
炮倍升级：5000万~9亿倍每一级=1天赋点
                 10亿~100亿倍每一级=2天赋点
天赋说明
1、消耗天赋点和材料可升级天赋获得天赋加成；
2、前置天赋等级达到5级可解锁下一天赋；
3、天赋页最终天赋达到5级可解锁下一天赋页；
4、累计天赋达到一定数值可激活天赋共鸣；
5、已使用天赋点不可重置，请谨慎使用；`;
const ARTIFACT_RULES = `1.用于展示神器，宝器，可查看预览神器宝器的功能效果。
2.合成碎片可进行升级，让功能更加强大。
3.神器宝器效果可与炮翅神兵等被动效果叠加生效。`;

const PAGES: readonly PageRow[] = [
  collection('炮台', GUNS),
  collection('翅膀', WINGS),
  { name: '锻造', make: () => new ForgePage() },
  collection('神兵', WEAPONS),
  { name: '天赋', make: () => new TalentPage(), rules: TALENT_RULES },
];

const ARTIFACT_PAGES: readonly PageRow[] = [
  collection('神器', ARTIFACTS),
  collection('宝器', TREASURES),
  collection('五福', BLESSINGS),
].map((page) => ({ ...page, rules: ARTIFACT_RULES }));

export const equipment = (tab = 0, itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView(PAGES, tab, itemId, isOpen));
export const superWeapons = (tab = 0, itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView(ARTIFACT_PAGES, tab, itemId), 'SuperWeaponMediator');
export const secretaries = (itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView([collection('秘书', SECRETARIES)], 0, itemId), 'MiShuMediator');
