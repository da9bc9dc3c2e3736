/*
 * Opens the windows of the themed events on request. The entries go one of three ways: some pass a
 * key to `openEvent`, `openHDGetPropView` imports its module and shows a card directly, and the
 * rest give `panel` an async loader. Such a loader imports its view module when it runs, so
 * loading this file does not load the views, and returns a factory that wraps a new view in a new
 * mediator. `satisfies` checks the entries against `Launchers` and still keeps their exact keys.
 */
import type { Launchers } from '../core/config/Launchers';
import { HDModel } from '../core/model/HDModel';
import { Director } from '../core/screens/Director';
import { panel } from '../core/screens/panel';
import { callLater } from '../engine/ticker';
import type { AppMsg } from '../proto';
import { openEvent } from './openEvent';

/** The clothes of the carnival. */
const FAIRS = ['together', 'togethernew', 'togetherxn'];

/** How the events open that have a theme of their own. */
export const themed = {
  openFsbk: () => openEvent('vault'),
  openGongXiFaCai: panel(async () => {
    const { GXFCMeditator, GXFCView } = await import('./lantern/GXFCView');
    return () => new GXFCMeditator(new GXFCView());
  }, 'gxfcGift'),
  // Goes past `panel`, so there is no mediator here; the caller gets nothing back, and the card
  // comes once the import has resolved.
  openHDGetPropView: (got) => {
    import('./carnival/HdTogetherView').then(({ showCard }) => showCard(got));
  },
  openHdTogetherView: panel(
    async () => {
      const { HdTogetherMediator, HdTogetherView, showBought } = await import('./carnival/HdTogetherView');
      return (tab?: number, purchase?: AppMsg.ChargeLogReq, isPack?: boolean) => {
        // A purchase is shown over the window, also when it stands there already.
        if (purchase) callLater(() => showBought(purchase, !!isPack));
        // The purchase waits in `callLater` until this factory has returned its mediator.
        return new HdTogetherMediator(new HdTogetherView(tab));
      };
    },
    () => FAIRS[Director.getModelByKey(HDModel).getHDSkin()] ?? FAIRS[0],
  ),
  openHGHD: () => openEvent('returning'),
  openHGHDTips: panel(async () => {
    const { HGHDTipsMediator, HGHDTipsView } = await import('./returning/HGHDTipsView');
    return (kind: number) => new HGHDTipsMediator(new HGHDTipsView(kind));
  }, 'hghd'),
  openJBPView: panel(async () => {
    const { JbpMediator, JbpView } = await import('./bowl/JbpView');
    return () => new JbpMediator(new JbpView());
  }, 'jbp'),
  openQlyx: panel(
    async () => {
      // The argument after this loader is a function and not a string, so `HDModel` is asked when
      // that function is called and not while this module loads.
      const { QlyxMediator, QlyxView } = await import('./bounty/QlyxView');
      return () => new QlyxMediator(new QlyxView());
    },
    () => Director.getModelByKey(HDModel).getACResById(6, 'qlyx'),
  ),
  openTjhfGiftView: panel(async () => {
    const { TjhfGiftMediator, TjhfGiftView } = await import('./catalogue/TjhfGiftView');
    return () => new TjhfGiftMediator(new TjhfGiftView());
  }, 'tjhfgift'),
  openTttaChooseView: panel(async () => {
    const { TttaChooseMediator, TttaChooseView } = await import('./tower/TttaChooseView');
    return (stones: number, refresh: () => void) => new TttaChooseMediator(new TttaChooseView(stones, refresh));
  }),
  openTttaView: panel(async () => {
    const { TttaMediator, TttaView } = await import('./tower/TttaView');
    return () => new TttaMediator(new TttaView());
  }, 'ttta'),
  openKingTask: panel(async () => {
    const { KingRoadMediator, KingRoadView } = await import('./king/KingRoadView');
    return (isGuided?: boolean) => new KingRoadMediator(new KingRoadView(isGuided));
  }, 'kingroad'),
  openZZGift: () => openEvent('wishes'),
} satisfies Partial<Launchers>;
