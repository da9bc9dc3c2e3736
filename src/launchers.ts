/*
 * Gathers the openers of all features into one table that the compiler checks against the whole of
 * Launchers, so a name left out is a type error. The spreads run in order, which means that a
 * later feature would override an earlier one or `shared` under the same name.
 */
import { launchers as activity } from './activity/launchers';
import { launchers as bag } from './bag/launchers';
import { CONFIG } from './core/CONFIG';
import type { Launchers } from './core/config/Launchers';
import { Director } from './core/screens/Director';
import { getEquipUnQueue } from './core/session/GlobalManager';
import { CareTipsMediator, CareTipsView } from './core/ui/CareTipsView';
import { launchers as equip } from './equip/launchers';
import { launchers as hall } from './hall/launchers';
import { launchers as login } from './login/launchers';
import { launchers as mail } from './mail/launchers';
import { launchers as minigame } from './minigame/launchers';
import { launchers as room } from './room/launchers';
import { launchers as shop } from './shop/launchers';

/**
 * Keeps names rather than functions, so CONFIG is consulted at the time of the call. A kind
 * outside 1 to 3 finds no name and opens nothing.
 */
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
    // `pop` takes the piece at the end of the queue. The flag passed on tells whether it was the
    // last: true for a queue of one, false for a queue of three.
    const queue = getEquipUnQueue();
    const item = queue.pop();
    if (item) {
      CONFIG.initUnPropView(item, queue.length === 0);
      return;
    }
    // Cleared before it is called, so a callback that sets a new one does not have it wiped, and
    // the same one cannot run twice.
    const waiting = CONFIG.gunCallBack;
    CONFIG.gunCallBack = undefined;
    waiting?.();
  },
} satisfies Partial<Launchers>;

/** How each panel is opened: whoever opens one names it and nothing more. */
export const launchers: Launchers = {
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
