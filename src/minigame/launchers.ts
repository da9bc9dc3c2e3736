import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';
import type { AppMsg } from '../proto';
import type { EGCenterView } from './energy/EGCenterView';

/** The centre that is open: what is bought from it is played there. */
let center: EGCenterView | undefined;
const openCenter = panel(async () => {
  const { EGCenterMediator, EGCenterView } = await import('./energy/EGCenterView');
  return (game: number, purchase?: AppMsg.ChargeLogReq) => {
    const view = new EGCenterView(game, purchase);
    const mediator = new EGCenterMediator(view);
    // Two may be on their way at once; the second isn't shown, and what it brings is played in the first.
    if (center && purchase) center.take(purchase);
    center ??= view;
    mediator.whenClosed(() => {
      if (center === view) center = undefined;
    });
    return mediator;
  };
}, 'look_center');

/** How the panels of this feature open. */
export const launchers = {
  openEnergyGame: (game: number, purchase?: AppMsg.ChargeLogReq) => {
    if (!center) openCenter(game, purchase);
    else if (purchase) center.take(purchase);
  },
  openSmallGame: panel(async () => {
    const { SmallGameMediator, SmallGameView } = await import('./skill/SmallGameView');
    return () => new SmallGameMediator(new SmallGameView(), 'SmallGameMediator');
  }, 'smallGames'),
  openFindTreasure: panel(async () => {
    const [{ SkillMediator }, { TreasureGame }] = await Promise.all([
      import('./skill/SkillGame'),
      import('./skill/TreasureGame'),
    ]);
    return () => new SkillMediator(new TreasureGame(), 'FindTreasureMediator');
  }, 'findTreasure'),
  openShootingGold: panel(async () => {
    const [{ SkillMediator }, { ShootingGame }] = await Promise.all([
      import('./skill/SkillGame'),
      import('./skill/ShootingGame'),
    ]);
    return () => new SkillMediator(new ShootingGame(), 'ShootingMediator');
  }, 'shootingGold'),
} satisfies Partial<Launchers>;
