/*
 * Plays the scripts of the channels' pages and the addresses that open the game. `openByChannel`
 * offers the script objects and then, for a channel listed in `WAYS`, completes the address and
 * signs it with the build's key. It reads the channel settings, so `setChannel` has to run before
 * it, as in `standIn`.
 */
import { PLATFORM_ID } from '../../core/session/BaseSdk';
import { MD5 } from '../../core/util/MD5';
import { buildSettings, offerOnPage, pageQuery, setPageQuery } from '../../engine/page';
import type { QGManager } from '../KWSdk';
import type { PxSDK } from '../QESdk';
import type { Ruv } from '../RuvSdk';
import type { Ropvale } from '../YUPESdk';
import { param, user } from './address';
import { tell } from './board';
import { offerPayment } from './payment';

type Values = Readonly<Record<string, string>>;
const nothing = (): void => {};

// ── Scripts of the channels' pages ───────────────────────────────────────────

const pxSDK: PxSDK = {
  pay: (...order) => offerPayment('PxSDK.pay', order, { paid: nothing, cancelled: nothing, failed: nothing }),
  roleReport: (...role) => tell('PxSDK.roleReport', role),
  reLogin: () => tell('PxSDK.reLogin'),
};
const ruv: Ruv = {
  chooseRUVPay(order) {
    // One callback serves all three ends, so it tells the game that the payment is over, not how
    // it went.
    const complete = order.complete as () => void;
    offerPayment('ruv.chooseRUVPay', order, { paid: complete, cancelled: complete, failed: complete });
  },
  closeRUVPay: () => tell('ruv.closeRUVPay'),
  postGameInfo: (role) => tell('ruv.postGameInfo', role),
};
const ropvale: Ropvale = {
  payV3(...order) {
    // The callback is the tenth argument; in the JSON text of the order it turns into null.
    const done = order[9];
    offerPayment('ropvale.payV3', order, { paid: done, cancelled: done, failed: done });
  },
  goWallow: () => tell('ropvale.goWallow'),
};

let model: string | null = null;
/**
 * `pay` looks this up when the payment succeeds, so a callback set after `pay` still counts.
 */
let onPaid = nothing;
const qgManager: QGManager = {
  init: (productCode) => tell('QGManager.init', productCode.length === 32 ? 'ok' : 'bad product code'),
  login(done) {
    // Set before `done` runs, so `getModel` already answers inside the callback.
    model = 'trial';
    done({ username: user(), uid: user(), token: `token-of-${user()}`, openId: `open-${user()}` });
  },
  getModel: () => model,
  setPaySuccess(done) {
    onPaid = done;
  },
  pay: (order) => offerPayment('QGManager.pay', order, { paid: () => onPaid(), cancelled: nothing, failed: nothing }),
};

// ── The addresses by which the channels open the page ────────────────────────

interface Way {
  /** What the address says, as long as it says nothing else itself. */
  says: () => Values;
  signed: (values: Values, key: string) => string;
}
const time = '1700000000';
const byToken: Way = {
  // A function because the settings and the address are read at opening, not when the module
  // loads.
  says: () => ({ appid: buildSettings().channel.appId, time, token: user() }),
  // App 1001 and the default user give `appid=1001&time=1700000000&token=tester`, with the key
  // joined on directly.
  signed: ({ appid, time: at, token }, key) => `appid=${appid}&time=${at}&token=${token}${key}`,
};
const WAYS: Readonly<Record<number, Way>> = {
  [PLATFORM_ID.PAXO]: byToken,
  [PLATFORM_ID.QE]: byToken,
  [PLATFORM_ID.RUV]: {
    says: () => ({ channel: 'trial', appid: buildSettings().channel.appId, time, uid: user(), openid: '' }),
    signed: ({ channel, appid, time: at, uid }, key) => `channel=${channel}&appid=${appid}&time=${at}&uid=${uid}${key}`,
  },
  [PLATFORM_ID.YUPE]: {
    says: () => ({ userId: user(), time, username: user(), isAdult: '1' }),
    // Bare values without names or separators, time first: `1700000000tester`, then the key.
    signed: ({ userId, time: at }, key) => at + userId + key,
  },
};

/** Opens the page as its channel does, and offers what that offers. An address with a sign of its own keeps it. */
export const openByChannel = (code: number): void => {
  offerOnPage({ PxSDK: pxSDK, ruv, ropvale, QGManager: qgManager });
  const way = WAYS[code];
  if (!way) return;
  // A value in the address beats the default and is what gets signed, so `?uid=7` yields a sign
  // for 7.
  const values = Object.fromEntries(Object.entries(way.says()).map(([name, text]) => [name, param(name, text)]));
  const sign = MD5.hex_md5(way.signed(values, buildSettings().channel.key));
  const added = Object.entries({ ...values, sign }).map(([name, text]) => `${name}=${encodeURIComponent(text)}`);
  // Appended last, since `param` takes the first of two equal names. Encoding comes after signing:
  // the sign covers the raw values. `filter` avoids a leading `&` on an empty query.
  setPageQuery([pageQuery(), ...added].filter(Boolean).join('&'));
};
