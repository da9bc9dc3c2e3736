/*
 * Tells how each window of the room is opened, without loading its code beforehand. Each entry
 * hands panel an async loader that imports the window's module and resolves to a factory; the
 * factory makes the view and gives it to its controller. The closing satisfies checks names and
 * signatures against Launchers but keeps the precise type of each entry, and Partial allows this
 * object to cover only some of them.
 */
import type { Launchers } from '../core/config/Launchers';
import { panel } from '../core/screens/panel';
import type { Container } from '../engine/display';

/** How the panels of this feature open. */
export const launchers = {
  openBHLong: panel(async () => {
    // The import stands inside the function so that the module is fetched when the loader runs. A
    // static import of the view would pull it in together with this file.
    const { TaskBHLongView, TaslBHLongMediator } = await import('./windows/longTask/TaskBHLongView');
    return () => new TaslBHLongMediator(new TaskBHLongView());
  }, 'bhLong'),
  openGunUpLv: panel(async () => {
    const { GunUpLvMediator, GunUpLvView } = await import('./windows/GunUpLvView');
    return () => new GunUpLvMediator(new GunUpLvView());
  }),
  openOnHood: panel(async () => {
    const { OnHookCtr, OnHookView } = await import('./windows/onhook/OnHookView');
    return () => new OnHookCtr(new OnHookView());
  }, 'onhook'),
  openJPSL: panel(async () => {
    const { JPSLCtr, JPSLView } = await import('./windows/goldCards/JPSLView');
    // Arguments of the opening call arrive at the factory, not at the loader, so the tab can
    // differ each time while the module stays the same.
    return (tab: number) => new JPSLCtr(new JPSLView(tab));
  }, 'jpsl'),
  openLuckyXhbz: panel(async () => {
    const { LuckyXhbzMediator, LuckyXhbzView } = await import('./windows/starRiver/LuckyXhbzView');
    return () => new LuckyXhbzMediator(new LuckyXhbzView());
  }, 'xhbz'),
  openNengHeChooseView: panel(async () => {
    const { NengHeChooseMediator, NengHeChooseView } = await import('./variants/bossCall/NengHeChooseView');
    return () => new NengHeChooseMediator(new NengHeChooseView());
  }, 'neHeChoose'),
  openWorldBoss1Rank: panel(async () => {
    const { WorldB1RankMediator, WorldB1RankView } = await import('./variants/worldBoss/WorldB1RankView');
    return () => new WorldB1RankMediator(new WorldB1RankView());
  }, 'wb1Rank'),
  openBossFightRank: panel(async () => {
    const { BossFightRankMediator, BossFightRankView } = await import('./variants/bossFight/BossFightRankView');
    return () => new BossFightRankMediator(new BossFightRankView());
  }, 'bfrank'),
  openBossFightResult: panel(async () => {
    const { BossFightResultMediator, BossFightResultView } = await import('./variants/bossFight/BossFightResultView');
    // The caller passes in the layer, and the view gets it in its constructor. Container is
    // imported as a type only, so this adds no runtime dependency.
    return (shakeLayer: Container) => new BossFightResultMediator(new BossFightResultView(shakeLayer));
  }, 'bfresult'),
} satisfies Partial<Launchers>;
