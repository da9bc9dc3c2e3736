import { CONFIG } from './core/CONFIG';
import type { Launchers } from './core/config/Launchers';
import { Log } from './core/Log';
import { HDModel } from './core/model/HDModel';
import { KFModel } from './core/model/KFModel';
import { NotifyEnum } from './core/NotifyEnum';
import { _Notification_ } from './core/notify';
import { Director } from './core/screens/Director';
import type { MediatorBase } from './core/screens/MediatorBase';
import { checkAward, getEquipUnQueue } from './core/session/GlobalManager';
import { QDModel } from './core/session/QDModel';
import { CareTipsMediator, CareTipsView } from './core/ui/CareTipsView';
import { openConfirm } from './core/ui/dialogs';
import { popTips } from './core/ui/tips';
import * as UIUtil from './core/ui/UIUtil';
import type { AppMsg } from './proto';

// ── Ways to open a panel ─────────────────────────────────────────────────────

/** Brings a panel's code and puts the panel on the stack. */
const panel =
  <A extends unknown[]>(bring: () => Promise<(...args: A) => MediatorBase>) =>
  (...args: A): void => {
    UIUtil.startLoading();
    bring()
      // The panel may put up an overlay of its own, which has to stay.
      .finally(() => UIUtil.closeLoading())
      .then((make) => Director.pushView(make(...args)))
      .catch((error) => {
        console.error(error);
        popTips('下载失败,请检查网络是否正确');
      });
  };

/** Panels that are still being built. Whoever waits for one to open goes on. */
const NOT_YET = [
  'openAchieve',
  'openACTTypassPopView',
  'openBHLong',
  'openBoss11',
  'openBossFight',
  'openBossFightRank',
  'openBossFightResult',
  'openBossPop',
  'openCxlb',
  'openEmailView',
  'openEnergyShop',
  'openEssence',
  'openEXView',
  'openFirstGift',
  'openFsbk',
  'openGbChoose',
  'openGBGift1View',
  'openGBGiftView',
  'openGiftCenter',
  'openGMUpLv',
  'openGongMingAlert',
  'openGongXiFaCai',
  'openGqjs',
  'openGSView',
  'openHdlb',
  'openHdShow',
  'openHGHD',
  'openHsbsd',
  'openHsdsl',
  'openHYFLView',
  'openJBPView',
  'openJPSL',
  'openJqlb',
  'openJxhl',
  'openKingTask',
  'openLsxl',
  'openMaterialGift',
  'openMiShu',
  'openMonthGift',
  'openMSGift',
  'openNengHeChooseView',
  'openNengLiangDuiHuan',
  'openNhGiftView',
  'openNwanGift',
  'openOnHood',
  'openQLZLView',
  'openRoomFirstGift',
  'openRoomGift',
  'openShop',
  'openShouji',
  'openSHoujiPopup',
  'openSLBRank',
  'openSuperWeapon',
  'openTjhfGiftView',
  'openTomorrowGift',
  'openTttaView',
  'openTytpView',
  'openVerShowBig',
  'openVIPView',
  'openWelfaceMonth',
  'openWelfaceSign',
  'openWelfaceTask',
  'openWelfaceThree',
  'openWorldBoss1Rank',
  'openXsdy',
  'openYdnjl',
  'openYdnkz',
  'openYgsl',
  'openYh',
  'openYijiView',
  'openYJGift',
  'openYxzl',
  'openZeroBuyView',
  'openZeroGunGift',
  'openZN4ActivityView',
  'openZNActivityView',
  'openZqhl',
  'openZs',
  'openZSGift',
  'openZSKB',
  'openZZGift',
  'openActivityCenter',
  'openAutoMView',
  'openDropChipView',
  'openExConfirm',
  'openFGiftActivity',
  'openGetSuperWeapon',
  'openGqjsChoose',
  'openHDGetPropView',
  'openHGHDTips',
  'openTttaChooseView',
  'openUnbankruptPop',
  'openVipTitle',
  'openYKZhaoCai',
  'openEquip',
] as const satisfies readonly (keyof Launchers)[];

const notYet =
  (name: string) =>
  (...args: unknown[]): void => {
    Log.warn(`${name} is not open yet`);
    popTips('即将开放，敬请期待~');
    for (const arg of args) if (typeof arg === 'function') arg();
  };
const later = Object.fromEntries(NOT_YET.map((name) => [name, notYet(name)])) as Pick<
  Launchers,
  (typeof NOT_YET)[number]
>;

// ── The table ────────────────────────────────────────────────────────────────

const WELFARE: Readonly<Record<number, 'openWelfaceThree' | 'openWelfaceTask' | 'openWelfaceMonth'>> = {
  1: 'openWelfaceThree',
  2: 'openWelfaceTask',
  3: 'openWelfaceMonth',
};
const ADULTS_ONLY =
  '尊敬的玩家您好\n\n       现由于国家相关法律法规要求,玩家需成年后方可进行游戏。请检查输入信息或尝试重新完善用户信息，谢谢您的配合。';

/** How each panel is opened: whoever opens one names it and nothing more. */
export const launchers: Launchers = {
  ...later,

  openCareTipsView: (runs) => Director.pushView(new CareTipsMediator(new CareTipsView(runs))),
  openNotice: panel(async () => {
    const { NoticeMediator, NoticeView } = await import('./login/service/NoticeView');
    return () => new NoticeMediator(new NoticeView());
  }),
  openKFView: () => {
    Director.getModelByKey(KFModel).getCache(`${QDModel.getUID()}`, openService);
  },
  openSetting: panel(async () => {
    const { SettingMediator, SettingView } = await import('./login/profile/SettingView');
    return (inRoom: boolean) => new SettingMediator(new SettingView(inRoom));
  }),
  openRealVerifi: panel(async () => {
    const { RealVerifiMediator, RealVerifiView } = await import('./login/profile/RealVerifiView');
    return (userId: number) => new RealVerifiMediator(new RealVerifiView(userId));
  }),
  openRealVerifiConfirm: (userId) => {
    UIUtil.closeLoading();
    const dialog = openConfirm(null, () => CONFIG.openRealVerifi(userId), null, ADULTS_ONLY, 'left', false);
    dialog.setTipsSize(22);
  },
  openBindActivity: panel(async () => {
    const { BindActivityView, BindMediator } = await import('./login/profile/BindActivityView');
    return () => new BindMediator(new BindActivityView());
  }),

  openWelfaceView: (kind = 1) => {
    const name = WELFARE[kind];
    if (name) CONFIG[name]();
  },
  openVerShow: (callback) => CONFIG.openVerShowBig(callback),
  openWanGunGift: () => CONFIG.openZeroGunGift(),
  openNewXsflView: () => {},
  openLimitGiftView: () => {
    const skin = Director.getModelByKey(HDModel).getXSLBSkin();
    if (skin === 1 || skin === 2) notYet('openLimitGiftView')();
  },
  openNswz: () => {
    if (Director.getModelByKey(HDModel).getNSWZSkin()) notYet('openNswz')();
  },
  openWjbz: notYet('openWjbz'),
  openVipLvUpView: (level) => {
    if (level === -1) return;
    _Notification_.send(NotifyEnum.VIP_UP, level);
    popTips(`恭喜您升级到VIP${level}~`);
  },

  // What was bought is shown, whatever becomes of the panel that would show it.
  openEveryGiftView: (_tab, _subId, isBought, after) => {
    if (isBought) popTips('购买成功~');
    else notYet('openEveryGiftView')(after);
  },
  openHdTogetherView: (_tab, award) => {
    if (award) checkAward(award as AppMsg.ChargeLogReq);
    else notYet('openHdTogetherView')();
  },
  openEnergyGame: (_gameId, purchase) => {
    if (purchase) checkAward(purchase as AppMsg.ChargeLogReq);
    else notYet('openEnergyGame')();
  },
  openBarrageInput: (_shopId, after) => after?.(),

  /** Announces ended equipment piece by piece; then what waited for it may go on. */
  openUnPropByQueue: () => {
    const queue = getEquipUnQueue();
    const item = queue.pop();
    if (item) {
      CONFIG.initUnPropView(item as never, queue.length === 0);
      return;
    }
    const waiting = CONFIG.gunCallBack;
    CONFIG.gunCallBack = undefined;
    waiting?.();
  },
  initUnPropView: () => {
    popTips('有装备已经到期~');
    CONFIG.openUnPropByQueue();
  },
};

const openService = panel(async () => {
  const { KFMediator, KFView } = await import('./login/service/KFView');
  return () => new KFMediator(new KFView());
});
