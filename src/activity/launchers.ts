/*
 * Gives each launcher name of the activity windows a function that opens its window. A launcher
 * pairs an asynchronous loader, which imports the view's module when it runs and returns a
 * builder, with a resource group and at times a follow-up step. Windows that sell packs go through
 * a shared helper that adds their common mediator. Events with several dresses read the current
 * one from the event model at the time of opening, for the group as well as for the view. A few
 * launchers check a condition first and go another way if it fails.
 */
import { CONFIG } from '../core/CONFIG';
import type { Launchers } from '../core/config/Launchers';
import { isPassedOver } from '../core/guide/offers';
import type { Theme } from '../core/kitThemes';
import { HDModel } from '../core/model/HDModel';
import { Director } from '../core/screens/Director';
import { PanelMediator } from '../core/screens/PanelMediator';
import { panel } from '../core/screens/panel';
import { um } from '../core/session/player';
import { draws } from './draws';
import { festivals } from './festivals';
import { openEvent } from './openEvent';
import type { PackWindow } from './packs/PackWindow';
import type { FigureLook } from './parts/Figure';
import { themed } from './themed';

/** The looks of the gods who descend. */
const GODS = ['ydnjl', 'ydnjl2', 'ydnjl3', 'ydnjl4'];

/** A window that sells packs: what makes it, by the arguments of its launcher, and the name that keeps it from opening twice. */
const packs = <A extends unknown[]>(
  name: string,
  group: string | (() => string),
  bring: () => Promise<(...args: A) => PackWindow>,
  then?: (...args: A) => void,
): ((...args: A) => void) =>
  panel(
    async () => {
      // Loads the shared mediator and the window's own module side by side; neither needs the
      // other to start.
      const [{ PackMediator }, make] = await Promise.all([import('./packs/PackWindow'), bring()]);
      // The name goes to the mediator, while the launcher's arguments go untouched to the function
      // that makes the view.
      return (...args: A) => new PackMediator(make(...args), name);
    },
    group,
    then,
  );

/** Two dresses of the treasure chain have a look of their own. */
const WJBZ_LOOKS: Readonly<Record<number, string>> = { 3: 'wjbz3', 4: 'wjbz4' };
/** The activity center as ever, at the dragon boats, and at New Year. */
const CENTERS = ['look_center', 'look_center1', 'look_center2'];

/**
 * A function and not a constant, so that the model is looked up when a window opens and not while
 * this module loads.
 */
const events = (): HDModel => Director.getModelByKey(HDModel);
/** Each dress of an event has a group: the first bears the event's name, others their number as well. */
const dressed = (name: string, dress: () => number) => (): string => (dress() > 1 ? `${name}${dress()}` : name);

/** The three dresses of the packs in five sizes. */
const tiers = (art: string, theme: Theme, look: () => Partial<FigureLook>): (() => void) =>
  packs('TierPackMediator', art, async () => {
    const { TierPackView } = await import('./packs/TierPackView');
    // The look is asked for each time a window is built, so it follows the state of that moment.
    // Its fields are spread after the art and would win over it. The launchers made here share one
    // mediator name although their groups differ.
    return () => new TierPackView({ theme, title: '三重礼包', event: 'tierPacks' }, { art, ...look() });
  });
/**
 * The entrance and resting animations handed to the figure; the names must exist in the art they
 * are used with.
 */
const FIRST = { enters: 'span_01', rests: 'idle_01' };
/**
 * Taken by openHdlb alone, when the player's current room type counts as an energy room; otherwise
 * it uses the first pair.
 */
const SECOND = { enters: 'span_02', rests: 'idle_02' };

/**
 * The group and the view are chosen by the same skin value and must stay in step: 1 takes
 * limitGift with LimitGiftView, other values take limit1Gift with LimitStallsView.
 */
const limited = packs(
  'LimtGiftMediator',
  () => (Director.getModelByKey(HDModel).getXSLBSkin() === 1 ? 'limitGift' : 'limit1Gift'),
  async () => {
    // Both views are loaded, since the choice between them falls later, in the builder.
    const [{ LimitGiftView }, { LimitStallsView }] = await Promise.all([
      import('./packs/LimitGiftView'),
      import('./packs/LimitStallsView'),
    ]);
    return () => (events().getXSLBSkin() === 1 ? new LimitGiftView() : new LimitStallsView());
  },
);

/**
 * The builder and the follow-up step receive the same arguments. That is why the callback stands
 * in the builder's list unused: it shapes the argument types and is called by the last function.
 */
const hunt = packs(
  'EveryGiftMediator',
  'everyGift',
  async () => {
    const { EveryGiftView } = await import('./hunt/EveryGiftView');
    return (page: number, isPaid: boolean, _after?: () => void) => new EveryGiftView(page, isPaid);
  },
  (_page, _isPaid, after) => after?.(),
);
/**
 * Carries its callback through the arguments as hunt does. No group is named here, so undefined
 * holds the place before the follow-up step.
 */
const comment = panel(
  async () => {
    // The input box lives in the module of the pack window, the same one that openNwanGift
    // imports.
    const { NwanGiftBarrageInputView } = await import('./packs/NwanGiftView');
    return (shopId: number, _after?: () => void) =>
      new PanelMediator(new NwanGiftBarrageInputView(shopId), 'BarrageInputMediator');
  },
  undefined,
  (_shopId, after) => after?.(),
);
/**
 * Dress 1 uses the group nswz, dress 2 nswz2, dress 3 nswz3. The view takes no dress from here. A
 * dress of 0 does not get this far, as openNswz turns it away.
 */
const charged = packs(
  'NswzMediator',
  dressed('nswz', () => events().getNSWZSkin()),
  async () => {
    const { NswzView } = await import('./packs/NswzView');
    return () => new NswzView();
  },
);

/** How the panels of this feature open. */
export const launchers = {
  ...draws,
  ...festivals,
  ...themed,
  openGiftCenter: packs('GiftCenterMediator', 'giftActivity', async () => {
    // The launchers spread in above come first, so an entry written out here would replace one of
    // theirs with the same name.
    const { GiftCenterView } = await import('./packs/GiftCenterView');
    // Left out, the tab becomes 0 and the pack -1, so the view gets a number for both; the close
    // callback may be absent or null.
    return (tab = 0, packId = -1, onClose?: (() => void) | null) => new GiftCenterView(tab, packId, onClose);
  }),
  openRoomFirstGift: packs('RoomFirstMediator', 'roomfirst', async () => {
    // The pack id is optional and handed on as it is, so the view has to cope with undefined.
    const { RoomFirstActiveView } = await import('./packs/RoomFirstActiveView');
    return (packId?: number) => new RoomFirstActiveView(packId);
  }),
  openEssence: packs('EssenceMediator', 'essence', async () => {
    const { EssenceView } = await import('./packs/EssenceView');
    return () => new EssenceView();
  }),
  openMaterialGift: packs('MaterialGiftMediator', 'materialGift', async () => {
    const { MaterialGiftView } = await import('./packs/MaterialGiftView');
    return (packId?: number) => new MaterialGiftView(packId);
  }),
  openZeroGunGift: packs('ZeroGiftCtr', 'wangift', async () => {
    const { ZeroGiftView } = await import('./packs/ZeroGiftView');
    return () => new ZeroGiftView();
  }),
  openXsdy: packs('XsdyMediator', 'xsdy', async () => {
    const { XsdyView } = await import('./packs/XsdyView');
    return () => new XsdyView();
  }),
  openZSGift: packs('ZSGiftMediator', 'zsGift', async () => {
    const { ZSGiftView } = await import('./packs/ZSGiftView');
    return (packId?: number) => new ZSGiftView(packId);
  }),
  openYJGift: packs('YJGiftMediator', 'yjGift', async () => {
    // ShardPackView serves two launchers. This one fixes the item and passes no pack id.
    const { ShardPackView } = await import('./packs/ShardPackView');
    return () => new ShardPackView(91009);
  }),
  openMSGift: packs('MSGiftMediator', 'msGift', async () => {
    // The same view with another item and an optional pack id. Its own mediator name and group
    // keep it apart from openYJGift.
    const { ShardPackView } = await import('./packs/ShardPackView');
    return (packId?: number) => new ShardPackView(171001, packId);
  }),
  openGBGiftView: packs('GBGiftMediator', 'gbGift', async () => {
    const { WeaponPackView } = await import('./packs/WeaponPackView');
    return (packId?: number) => new WeaponPackView(packId);
  }),
  openGBGift1View: packs('GBGift1Mediator', 'gbGift1', async () => {
    const { WeaponTierView } = await import('./packs/WeaponTierView');
    return (packId?: number) => new WeaponTierView(packId);
  }),
  openLsxl: packs('LsxlMediator', 'lsxl', async () => {
    const { LsxlView } = await import('./packs/LsxlView');
    return () => new LsxlView();
  }),
  openGqjs: packs('GqjsMediator', 'gqjs', async () => {
    const { GqjsView } = await import('./packs/GqjsView');
    return () => new GqjsView();
  }),
  openGqjsChoose: panel(async () => {
    const { GqjsChooseView } = await import('./packs/GqjsChooseView');
    // The second argument belongs to the launcher's signature; the view is built from the card
    // alone.
    return (card: number, _kind: number) => new PanelMediator(new GqjsChooseView(card), 'GqjsChooseMediator');
  }),
  /** What was bought comes up over the window. */
  openEveryGiftView: (page, _id, isPaid = false, after) => {
    // The name must be the one that hunt gives its mediator. If the window is open, no second one
    // is made and the callback runs at once; otherwise hunt takes it along as its follow-up step.
    // The id is not used.
    if (Director.isOpenView('EveryGiftMediator')) after?.();
    else hunt(page, isPaid, after);
  },
  openNwanGift: packs('NwanGiftMediator', 'nwanGift', async () => {
    const { NwanGiftView } = await import('./packs/NwanGiftView');
    return () => new NwanGiftView();
  }),
  /** Only for who has seen that others speak of it. */
  openBarrageInput: (shopId = -1, after) => {
    // The callback is served on both paths, so a caller that waits for it goes on even when no
    // input box is opened.
    if (CONFIG.giftNWan) comment(shopId, after);
    else after?.();
  },
  openNswz: () => {
    // A dress of 0 opens no window and takes the passed-over path instead; any other value goes on
    // to the pack window.
    if (Director.getModelByKey(HDModel).getNSWZSkin()) charged();
    else isPassedOver();
  },
  openLimitGiftView: () => {
    // The same gate for the limited packs: 0 is turned away here, and limited then sorts the rest
    // into 1 and all others.
    if (Director.getModelByKey(HDModel).getXSLBSkin()) limited();
    else isPassedOver();
  },
  openJqlb: tiers('jqlb', 'maple', () => FIRST),
  openCxlb: tiers('cxlb', 'fairy', () => ({})),
  openHdlb: tiers('hdlb', 'snow', () => (CONFIG.isEnergy(um().getRoomType()) ? SECOND : FIRST)),
  openRoomGift: packs('RoomGiftMediator', 'roomGift', async () => {
    const { RoomGiftView } = await import('./packs/RoomGiftView');
    // The room type is required, unlike the optional pack ids of the launchers above.
    return (roomType: number) => new RoomGiftView(roomType);
  }),
  openYdnkz: packs(
    'YdnkzMediator',
    dressed('ydnkz', () => Math.min(events().getYDNKZShow(), 3)),
    async () => {
      // The group's number is capped at 3: a show value of 5 loads ydnkz3, 2 loads ydnkz2, and 1
      // or less loads plain ydnkz. The cap touches the group alone; the view is not told of it.
      const { YdnkzView } = await import('./packs/YdnkzView');
      return () => new YdnkzView();
    },
  ),
  openZeroBuyView: packs('ZeroBuyMediator', 'zeroBuy', async () => {
    const { ZeroBuyView } = await import('./packs/ZeroBuyView');
    return () => new ZeroBuyView();
  }),
  openWjbz: packs(
    'WjbzMediator',
    () => WJBZ_LOOKS[events().getWJBZSkin()] ?? 'wjbz',
    async () => {
      // Skins 3 and 4 have groups of their own in WJBZ_LOOKS; any other value finds nothing there
      // and falls back to wjbz.
      const { WjbzView } = await import('./packs/WjbzView');
      return () => new WjbzView();
    },
  ),
  openVerShowBig: panel(async () => {
    // From here on most launchers use panel directly, because their modules bring a mediator of
    // their own next to the view. The spelling of such names follows the exports and must match
    // them exactly.
    const { VerSHowBigMediator, VerShowBigView } = await import('./posters/VerShowBigView');
    return (onClose?: () => void) => new VerSHowBigMediator(new VerShowBigView(onClose));
  }, 'verShowBig'),
  openVipTitle: panel(async () => {
    const { VipTitleMediator, VipTitleView } = await import('./posters/VipTitleView');
    return () => new VipTitleMediator(new VipTitleView());
  }, 'vipTitle'),
  openAchieve: panel(async () => {
    const { AchieveMediator, AchieveView } = await import('./daily/AchieveView');
    return () => new AchieveMediator(new AchieveView());
  }, 'achieve'),
  openActivityCenter: panel(
    async () => {
      // The skin is the index into CENTERS: 1 gives look_center1, and a value outside the list,
      // such as 3, falls back to the first group.
      const { ActivityCenterMediator, ActivityCenterView } = await import('./center/ActivityCenterView');
      return (id?: number) => new ActivityCenterMediator(new ActivityCenterView(id));
    },
    () => CENTERS[events().getACSkin()] ?? CENTERS[0],
  ),
  openBossPop: panel(async () => {
    const { BossPopMediator, BossPopView } = await import('./posters/BossPopView');
    return () => new BossPopMediator(new BossPopView());
  }, 'bossPop'),
  openGSView: panel(async () => {
    const { GSMediator, GSView } = await import('./steps/GSView');
    // Both texts go to the view in the order of the launcher's arguments; as both are strings, the
    // compiler would not notice a swap.
    return (from: string, to: string) => new GSMediator(new GSView(from, to));
  }, 'jiegs'),
  openFirstGift: panel(async () => {
    const { FirstActiveView, FirstMediator } = await import('./packs/FirstActiveView');
    return () => new FirstMediator(new FirstActiveView());
  }, 'firstBuy'),
  openACTTypassPopView: panel(async () => {
    // The group bypass is shared with openTytpView, so a change to it touches both windows.
    const { ACTypassPopMediator, ACTypassPopView } = await import('./pass/ACTypassPopView');
    return () => new ACTypassPopMediator(new ACTypassPopView());
  }, 'bypass'),
  openFGiftActivity: panel(async () => {
    // The group walfaceThree serves this window, openNewXsflView and openWelfaceThree; renaming it
    // means changing all three.
    const { FGiftMediator, FGiftView } = await import('./daily/FGiftView');
    return (day: number) => new FGiftMediator(new FGiftView(day));
  }, 'walfaceThree'),
  openNengLiangDuiHuan: panel(async () => {
    const { DuiHuanNlMediator, DuiHuanNlView } = await import('./daily/DuiHuanNlView');
    return () => new DuiHuanNlMediator(new DuiHuanNlView());
  }, 'Nldh'),
  openNewXsflView: panel(async () => {
    const { NewXsflMediator, NewXsflView } = await import('./daily/NewXsflView');
    return () => new NewXsflMediator(new NewXsflView());
  }, 'walfaceThree'),
  openHdShow: panel(async () => {
    const { HdMediator, HdShowView } = await import('./posters/HdShowView');
    // Without a state the view receives undefined and has to choose for itself.
    return (state?: number) => new HdMediator(new HdShowView(state));
  }, 'hdshow'),
  openJxhl: panel(async () => {
    const { JxhlMediator, JxhlView } = await import('./daily/JxhlView');
    return () => new JxhlMediator(new JxhlView());
  }, 'jxhl'),
  openMonthGift: panel(async () => {
    // The mediator's name is spelled like this in its module as well; the import depends on it.
    const { MohthNewCtr, MonthNewView } = await import('./daily/MonthNewView');
    return () => new MohthNewCtr(new MonthNewView());
  }, 'monthNew'),
  openNhGiftView: panel(async () => {
    const { NhGiftMediator, NhGiftView } = await import('./packs/NhGiftView');
    return () => new NhGiftMediator(new NhGiftView());
  }, 'neHeChoose'),
  openShouji: panel(async () => {
    const { ShoujiMediator, ShoujiView } = await import('./book/ShoujiView');
    return () => new ShoujiMediator(new ShoujiView());
  }, 'shouji'),
  openSHoujiPopup: panel(async () => {
    const { ShoujiPopupMediator, ShoujiPopupView } = await import('./book/ShoujiPopupView');
    // The fish's id is required here, whereas the book itself opens without arguments.
    return (fishId: number) => new ShoujiPopupMediator(new ShoujiPopupView(fishId));
  }, 'shoujipopup'),
  openTytpView: panel(async () => {
    const { ACTypassMediator, ACTypassView } = await import('./pass/ACTypassView');
    return () => new ACTypassMediator(new ACTypassView());
  }, 'bypass'),
  openTomorrowGift: panel(async () => {
    const { TomorrowMediator, TomorrowRootView } = await import('./daily/TomorrowRootView');
    return () => new TomorrowMediator(new TomorrowRootView());
  }, 'zqonline'),
  openYKZhaoCai: panel(async () => {
    // Shares the group monthNew with openMonthGift, though the view and the mediator are its own.
    const { MonthZhaoCaiCtr, MonthZhaoCaiView } = await import('./daily/MonthZhaoCaiView');
    return () => new MonthZhaoCaiCtr(new MonthZhaoCaiView());
  }, 'monthNew'),
  openWelfaceMonth: panel(async () => {
    const { WelfaceMonthMediator, WelfaceMonthView } = await import('./daily/WelfaceMonthView');
    return () => new WelfaceMonthMediator(new WelfaceMonthView());
  }, 'walfaceMonth'),
  openWelfaceSign: panel(async () => {
    const { WelfaceSignMediator, WelfaceSignView } = await import('./daily/WelfaceSignView');
    return () => new WelfaceSignMediator(new WelfaceSignView());
  }, 'walfaceSign'),
  openWelfaceTask: panel(async () => {
    const { WelfaceTaskMediator, WelfaceTaskView } = await import('./daily/WelfaceTaskView');
    return () => new WelfaceTaskMediator(new WelfaceTaskView());
  }, 'walfaceTask'),
  openWelfaceThree: panel(async () => {
    const { WelfaceThreeMediator, WelfaceThreeView } = await import('./daily/WelfaceThreeView');
    return () => new WelfaceThreeMediator(new WelfaceThreeView());
  }, 'walfaceThree'),
  openYxzl: panel(
    async () => {
      // The module is the same for all dresses; the group alone changes, so dress 2 loads yxzl2
      // and dress 1 loads yxzl.
      const { YxzlMediator, YxzlView } = await import('./daily/YxzlView');
      return () => new YxzlMediator(new YxzlView());
    },
    dressed('yxzl', () => events().getYXZLSkin()),
  ),
  openZqhl: panel(
    async () => {
      // Chosen by dress in the same way: 3 loads zqhl3, while 0 and 1 both load zqhl.
      const { ZqhlMediator, ZqhlView } = await import('./daily/ZqhlView');
      return () => new ZqhlMediator(new ZqhlView());
    },
    dressed('zqhl', () => events().getZQHLSkin()),
  ),
  openYdnjl: panel(
    async () => {
      // Skins count from 1 and GODS from 0, hence the step back by one in the group: skin 4 gives
      // ydnjl4. Skin 0 looks at index -1, finds nothing and takes the first look.
      const { YdnjlMediator, YdnjlView } = await import('./descent/YdnjlView');
      return () => new YdnjlMediator(new YdnjlView());
    },
    () => GODS[Director.getModelByKey(HDModel).getYDNJLSkin() - 1] ?? GODS[0],
  ),
  openEvent,
  // A fixed entry to the general event launcher. The satisfies clause below checks the names and
  // signatures against Launchers, and also gives the untyped parameters of the inline launchers
  // their types, while the object keeps its own narrower type.
  openYgsl: () => openEvent('laurel'),
} satisfies Partial<Launchers>;
