import { launchers as activity } from './activity/launchers';
import { launchers as bag } from './bag/launchers';
import { CONFIG } from './core/CONFIG';
import type { Launchers } from './core/config/Launchers';
import { AutoFFPopUtils } from './core/guide/AutoFFPopUtils';
import { isPassedOver } from './core/guide/offers';
import { Log } from './core/Log';
import { Director } from './core/screens/Director';
import { getEquipUnQueue } from './core/session/GlobalManager';
import { CareTipsMediator, CareTipsView } from './core/ui/CareTipsView';
import { popTips } from './core/ui/tips';
import { launchers as equip } from './equip/launchers';
import { launchers as hall } from './hall/launchers';
import { launchers as login } from './login/launchers';
import { launchers as mail } from './mail/launchers';
import { launchers as minigame } from './minigame/launchers';
import { launchers as room } from './room/launchers';
import { launchers as shop } from './shop/launchers';

/** Panels that are still being built: whoever waits for one to open goes on. What a feature brings wins over this. */
const NOT_YET = ['openJPSL'] as const satisfies readonly (keyof Launchers)[];

const notYet =
  (name: string) =>
  (...args: unknown[]): void => {
    Log.warn(`${name} is not open yet`);
    AutoFFPopUtils.isHandPoBing = false;
    if (!isPassedOver()) popTips('即将开放，敬请期待~');
    for (const arg of args) if (typeof arg === 'function') arg();
  };
const later = Object.fromEntries(NOT_YET.map((name) => [name, notYet(name)])) as Pick<
  Launchers,
  (typeof NOT_YET)[number]
>;

const WELFARE: Readonly<Record<number, 'openWelfaceThree' | 'openWelfaceTask' | 'openWelfaceMonth'>> = {
  1: 'openWelfaceThree',
  2: 'openWelfaceTask',
  3: 'openWelfaceMonth',
};
/** What belongs to no feature. */
const shared = {
  openCareTipsView: (runs) => Director.pushView(new CareTipsMediator(new CareTipsView(runs))),
  openWelfaceView: (kind = 1) => {
    const name = WELFARE[kind];
    if (name) CONFIG[name]();
  },
  openVerShow: (callback) => CONFIG.openVerShowBig(callback),
  openWanGunGift: () => CONFIG.openZeroGunGift(),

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
} satisfies Partial<Launchers>;

/** How each panel is opened: whoever opens one names it and nothing more. */
export const launchers: Launchers = {
  ...later,
  ...shared,
  ...activity,
  ...bag,
  ...equip,
  ...hall,
  ...login,
  ...mail,
  ...minigame,
  ...room,
  ...shop,
};
