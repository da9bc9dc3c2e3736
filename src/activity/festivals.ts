/*
 * Opens the windows of the festivals, the furnace and the season of bosses. An opener pairs a
 * loader, which imports its view when it runs, with a group name or with a function that picks the
 * name from the player's current skin. The loader hands back a maker of the mediator around a
 * fresh view, so arguments such as the tab reach the view through it.
 */
import type { Launchers } from '../core/config/Launchers';
import { HDModel } from '../core/model/HDModel';
import { Director } from '../core/screens/Director';
import { panel } from '../core/screens/panel';

/** The dresses of the year festival. */
const YEAR = ['zngift', 'zn1gift', 'zn2gift', 'zn4gift'];
/**
 * Skins count from 1: skin 4 reads index 3, 'zn4gift'. Skin 0 reads index -1, finds nothing and
 * falls back to the first.
 */
const openYearFestival = panel(
  async () => {
    const { ZNActivityMediator, ZNActivityView } = await import('./festival/ZNActivityView');
    return (tab?: number) => new ZNActivityMediator(new ZNActivityView(tab));
  },
  () => YEAR[Director.getModelByKey(HDModel).getZNSkin() - 1] ?? YEAR[0],
);

const openFurnace = panel(
  async () => {
    const { ZSBKMediator, ZSBKView } = await import('./furnace/ZSBKView');
    // `_after` stands here for the signature alone; the last function given to `panel` is the one
    // that calls it.
    return (tab: number, _after?: () => void) => new ZSBKMediator(new ZSBKView(tab));
  },
  'zsbk',
  (_tab, after) => after?.(),
);

/** The dresses of the season of bosses. */
const SEASONS = ['hsdsl', 'zsdsl', 'nwdsl', 'bosssl'];
/**
 * Skin 2 gives 'zsdsl'; 0 or anything above 4 falls back to the last name, not to the first as the
 * year festival does.
 */
const seasonGroup = (): string => SEASONS[Director.getModelByKey(HDModel).getHSDSLSkin() - 1] ?? 'bosssl';
const openPrivilege = panel(async () => {
  const { PrivilegeMediator, PrivilegeView } = await import('./season/PrivilegeView');
  return () => new PrivilegeMediator(new PrivilegeView());
}, seasonGroup);

/** How festivals and the season of bosses open. */
export const festivals = {
  openBoss11: openPrivilege,
  openHsbsd: openPrivilege,
  openYh: openPrivilege,
  openZs: openPrivilege,
  openHsdsl: panel(async () => {
    const { HsdslMediator, HsdslView } = await import('./season/HsdslView');
    return () => new HsdslMediator(new HsdslView());
  }, seasonGroup),
  openSLBRank: panel(async () => {
    const { SLBRankMediator, SLBRankView } = await import('./hunters/SLBRankView');
    return (tab?: number) => new SLBRankMediator(new SLBRankView(tab));
  }, 'slbRank'),
  openTotalWin: panel(async () => {
    const { TotalWinMediator, TotalWinView } = await import('./totalWin/TotalWinView');
    return () => new TotalWinMediator(new TotalWinView());
  }, 'totalWin'),
  openZN4ActivityView: openYearFestival,
  openZNActivityView: openYearFestival,
  /** What waits for the window comes up over the one that is open already. */
  openZSKB: (tab, _animate, after) => {
    // With the window open already, the tab asked for is not applied.
    if (Director.isOpenView('ZSBKMediator')) after?.();
    else openFurnace(tab, after);
  },
} satisfies Partial<Launchers>;
