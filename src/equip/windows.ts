/*
 * Puts together the windows for equipment, super weapons and secretaries from lists of page rows.
 * Each of the exported functions makes a new EquipView over its list, with a tab and an item to
 * start from, and wraps it in an EquipMediator.
 */
import { CollectionPage } from './CollectionPage';
import { ARTIFACT_WINDOW, EquipMediator, EquipView, type PageRow } from './EquipView';
import { ForgePage } from './forge/ForgePage';
import * as gates from './gates';
import { ARTIFACTS, BLESSINGS, GUNS, type Kind, SECRETARIES, TREASURES, WEAPONS, WINGS } from './pieces';
import { TalentPage } from './talents/TalentPage';

const collection = (name: string, kind: Kind, ground?: string): PageRow => ({
  name,
  ground,
  // A function, so the page is made when the view calls for it, with the item id of that moment.
  make: (itemId) => new CollectionPage(kind, itemId),
});
const TALENT_RULES = `获取方式：
神兵升星：1星=3天赋点
炮台升星：1星=1天赋点
翅膀升星：1星=1天赋点
炮倍升级：50亿~900亿倍每一级=1天赋点
                 1000亿~1万亿倍每一级=2天赋点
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
  collection('炮台', GUNS, 'flygun_bg1_png'),
  collection('翅膀', WINGS, 'flygun_bg1_png'),
  { name: '锻造', ground: 'flygun_bg11_png', make: () => new ForgePage() },
  collection('神兵', WEAPONS, 'flygun_bg6_png'),
  { name: '天赋', ground: 'flygun_TalentBg_png', make: () => new TalentPage(), rules: TALENT_RULES },
];

/**
 * These rows share one text of rules, so it is added to all of them at the end.
 */
const ARTIFACT_PAGES: readonly PageRow[] = [
  collection('神器', ARTIFACTS),
  collection('宝器', TREASURES, 'zq_sq_1bgbg_png'),
  collection('五福', BLESSINGS, 'zq_sq_3bgbg_png'),
].map((page) => ({ ...page, rules: ARTIFACT_RULES }));

/**
 * Only this window hands gates to its view.
 */
export const equipment = (tab = 0, itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView(PAGES, tab, itemId, gates));
export const superWeapons = (tab = 0, itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView(ARTIFACT_PAGES, tab, itemId), ARTIFACT_WINDOW);
export const secretaries = (itemId = 0): EquipMediator =>
  new EquipMediator(new EquipView([collection('秘书', SECRETARIES, 'flygun_bg1_png')], 0, itemId), 'MiShuMediator');
