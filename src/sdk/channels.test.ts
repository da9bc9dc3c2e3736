import { beforeEach, expect, test, vi } from 'vitest';
import { find, givePictures, shows, step, tap, texts } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import type { FakeServer } from '../../test/stage/socket';
import { T_Shop_Table } from '../config/general';
import { CONFIG } from '../core/CONFIG';
import { type BaseSdk, PLATFORM_ID as P } from '../core/session/BaseSdk';
import * as GlobalManager from '../core/session/GlobalManager';
import { QDModel } from '../core/session/QDModel';
import { setFetcher } from '../engine/http';
import { miniGame } from '../engine/miniGame';
import { setPageQuery } from '../engine/page';
import { setPlatform } from '../engine/platform';
import { shell } from '../engine/shell';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { adapterOf } from './adapters';
import { EQFile } from './EQFile';
import { offeredHost, settle } from './host';
import { standIn } from './trial';
import { asked, press } from './trial/board';
import { TrialRuntime } from './trial/miniGame';
import { TrialShell } from './trial/shell';

const NO = '7-0123456789abcdef';
/**
 * The amount in a price or award stands after the underscore: '10012_30' costs 30.
 */
const good = (id: number, type: number, price: string, award = '') => {
  return { id, type, price, award, name: `good ${id}`, dayLimit: 0, productId: `p${id}` };
};
/**
 * Good 1 costs 98, yet only 30 are missing. The two numbers differ so that a test can see which of
 * them is charged.
 */
const order = { shopid: 1, buyDqNum: 30, yhItem: 0 };
let server: FakeServer;
let reports: string[];
/** The page as far as channels see it: what its splash says, and who hears that the player is back. */
const splash = {
  textContent: '',
  classList: { add: () => {}, remove: () => {}, contains: () => false },
  removeAttribute: () => {},
};
let comeBack: () => void;

beforeEach(async () => {
  await givePictures({ cui_window_png: [200, 200] });
  server = openClient([{ userName: '小丑', userid: 7, lsk: '7.key.1', phoneid: '' }], {
    Shop_Table: [good(1, 3, '10012_98'), good(9, 1, '10012_6', '10002_60'), good(125, 6, '10012_30')],
  });
  // The goods can be looked up only after parsing, so this follows each new client with a table.
  T_Shop_Table.parse();
  Object.assign(CONFIG, {
    PLATFORM_UID: '',
    msgToken: 'NoToken',
    msgName: '',
    msgQdToken: '',
    msgSignTs: '',
    msgLv: 0,
  });
  GlobalManager.um().setUserId(7);
  asked.length = 0;
  reports = [];
  // Stands in for HTTP: keeps the body of each request and confirms any payment.
  setFetcher(async (_url, options) => {
    reports.push(String(options?.body));
    return new Response('{"isPaid":true}');
  });
  splash.textContent = '';
  vi.stubGlobal('document', {
    hidden: false,
    getElementById: () => splash,
    // Keeps the listener added last, whatever event it was meant for; comeBack calls it by hand.
    addEventListener: (_event: string, listener: () => void) => {
      comeBack = listener;
    },
  });
  setPageQuery('');
  setPlatform({ runtime: 'web', system: 'Android', agent: 'Android' });
});

const open = async (code: number, query = ''): Promise<BaseSdk> => {
  setPageQuery(query);
  standIn(code);
  const qd = await adapterOf(code);
  QDModel.init(qd);
  return qd;
};
/** As a tap on the login screen's button does. */
const logIn = (qd: BaseSdk): void => {
  const next = (): void => GlobalManager.login2hall();
  if (qd.isLogin) qd.startGame(next);
  else qd.login(next);
};
/**
 * The latest message with this id, or undefined if none was sent.
 */
const sent = (id: number): object | undefined => server.last.sent.findLast((one) => one.id === id)?.message;
/**
 * Waits a moment of real time, so that promises started by a pressed button can finish before the
 * records are read.
 */
const settled = (): Promise<void> => new Promise((done) => setTimeout(done, 5));
/**
 * The latest text shown under a title; an empty one means that nothing was asked there.
 */
const note = (title: string): string => asked.findLast((one) => one.title === title)?.text ?? '';

test.each([
  ['QUICK', 'gameShell', new TrialShell(), shell],
  ['UCXYX', 'miniGame', new TrialRuntime(), miniGame],
] as const)('%s plays only where the page offers its %s', (name, offer, host, taken) => {
  // Without the offer the channel is turned down, while the local one needs none.
  expect([settle(P[name], offeredHost(P[name])), settle(P.LOCAL, offeredHost(P.LOCAL))]).toEqual([false, true]);
  vi.stubGlobal(offer, host);
  expect(settle(P[name], offeredHost(P[name]))).toBe(true);
  expect(taken()).toBe(host);
});

/**
 * The server's order names good 125, which costs just the 30 that are missing.
 */
const bill = { shopId: 125, prepayId: NO, buyDqNum: 30, starCurrency: 300 };
/** What the server answers to an order. */
const answerTo = (ask: number): void => {
  // The mini-game gets a reply of another type than its request, WXPrePay gets none, and the
  // others are answered under the id they asked with.
  if (ask === Id.UCXCXPayReq) server.last.say(Id.UCXCXPayRes, new AppMsg.UCXCXPayRes({ shopId: 125, orderId: NO }));
  else if (ask !== Id.WXPrePay) server.last.say(ask, new AppMsg.QQXcxPay(bill));
};
/** Who may be charged is named to them by the runtime or the shell itself. */
const UNNUMBERED: readonly number[] = [P.KELOR, P.HW, P.EW];

// Each row holds the channel, the fields its login message must contain, the message that asks for
// an order, and the title of the platform's payment call. An ask of 0 means that the server isn't
// asked for an order.
test.each<[name: keyof typeof P, login: object, ask: number, call: string]>([
  ['KELOR', { platformUId: 'tester', platformId: 1 }, 0, 'payQD'],
  ['HW', { platformUId: 'tester', flag1: 'one', sdkTs: '1700000000' }, Id.HWPrePay, 'payQD'],
  ['QUICK', { platformId: P.MI, sdkName: 'tester' }, Id.QuickPay, 'payQD'],
  ['HWQUICK', { platformId: P.MI }, Id.QuickPay, 'payQD'],
  ['EQ', { platformUId: '0', token: 'tester' }, Id.QQXcxPay, 'pay'],
  ['EW', { platformId: 0xffffffff, token: 'tester' }, Id.WXPrePay, 'pay'],
  ['UCXYX', { platformUId: '-1', platformId: 34 }, Id.UCXCXPayReq, 'pay'],
  ['KW', { platformUId: 'tester', openId: 'open-tester' }, Id.QuickSelfPay, 'QGManager.pay'],
  ['PAXO', { platformUId: '0', token: 'tester' }, Id.PAXOPay, 'PxSDK.pay'],
  ['QE', { platformUId: '0', token: 'tester' }, Id.PAXOPay, 'PxSDK.pay'],
  ['RUV', { platformUId: 'tester', token: 'NoToken' }, Id.RUVPay, 'ruv.chooseRUVPay'],
  ['YUPE', { platformUId: 'tester', sdkTs: '1700000000' }, Id.GOH5PAY, 'ropvale.payV3'],
])('%s: a login, and an order that is paid or not', async (name, login, ask, call) => {
  const code = P[name];
  const qd = await open(code);
  // Such a channel gets a first login that leads nowhere. logIn then goes on with startGame if
  // that one set isLogin, and with login if it didn't.
  if (qd.isH5) qd.login(() => {});
  logIn(qd);
  expect(sent(name === 'HWQUICK' ? Id.LoginQDReqTT : Id.LoginQDReq)).toMatchObject(login);

  // The request must name good 1 as ordered; the reply then brings good 125, and the adapter has
  // to go by that one.
  const buy = (): void => {
    qd.getShop(order);
    if (!ask) return;
    expect(sent(ask)).toMatchObject({ shopId: 1 });
    answerTo(ask);
  };
  // The sum is looked for in the platform's call, except for UCXYX, whose call carries a token and
  // an order id but no price.
  buy();
  // What is charged is what is missing, not the price of the good.
  if (name !== 'UCXYX') expect(note(call)).toMatch(/30/);
  press('付款');
  await settled();
  const [report] = reports.map((text) => JSON.parse(text));
  // Channels in UNNUMBERED report the player and some payment number; for the rest the report must
  // carry the server's order number.
  expect(report).toMatchObject(UNNUMBERED.includes(code) ? { player: 7, payment: expect.any(Number) } : { order: NO });
  // A new session hears its answers anew.
  qd.clearEvent();
  buy();
  press('取消');
  await settled();
  // Still the one report of the paid order: the cancelled one adds none.
  expect(reports.length).toBe(1);
});

test('a channel that names nobody sends the key of the last login, and sells nothing', async () => {
  const qd = await open(P.HQ);
  logIn(qd);
  // The key is the lsk of the account that beforeEach stored, sent because the channel supplies no
  // user of its own.
  expect(sent(Id.LoginQDReq)).toMatchObject({ platformId: 10_000, platformUId: '', token: 'NoToken', lsk: '7.key.1' });
  const before = server.last.sent.length;
  qd.getShop(order);
  // Counting all messages shows that buying sends nothing whatsoever, not just no order.
  expect(server.last.sent.length).toBe(before);
});

test('the shop of a phone maker is asked about a payment until the server knows it', async () => {
  const qd = await open(P.HW);
  qd.login();
  qd.getShop(order);
  server.last.say(Id.HWPrePay, new AppMsg.QQXcxPay(bill));
  press('付款');
  await settled();
  const asks = () => server.last.sent.filter(({ id }) => id === Id.HuaweiPay).length;
  // The first question goes out as soon as the payment is through.
  expect([asks(), sent(Id.HuaweiPay)]).toEqual([1, expect.objectContaining({ productId: '125', token: 'trial' })]);
  step(4100);
  // Two more questions within 4.1 seconds make three. After the server's answer the same span adds
  // none, so the asking has really stopped.
  expect(asks()).toBe(3);
  server.last.say(Id.HuaweiPay, new AppMsg.HuaweiPay());
  step(4100);
  expect(asks()).toBe(3);
  // Payments of earlier visits are looked for, but not for a new role.
  qd.asyncData('1');
  expect(note('dataQD')).toBe('');
  qd.asyncData('2');
  expect(note('dataQD')).toBe('queryPurchases');
});

// Each row holds the discount switch, the missing amount, the sum shown and the saving. Two
// percent off 6 would be 5.88 and off 98 would be 96.04; the view is expected to show 5.9 and 96.
test.each([
  [1, 30, '¥ 29.4', '已优惠:¥0.6'],
  [1, 6, '¥ 5.9', '已优惠:¥0.1'],
  [1, 98, '¥ 96', '已优惠:¥2'],
  [0, 30, '¥ 30', undefined],
])('the official site: discount %i on ¥%i', async (discount, yuan, price, saved) => {
  // Makes packs 126, 150 and 218, one for each amount, so that the view finds a price for every
  // row. The client is opened again because the one from beforeEach lacks them.
  const packs = [6, 30, 98].map((price) => good(120 + price, 6, `10012_${price}`));
  server = openClient([], { Shop_Table: [good(1, 3, '10012_98'), ...packs] });
  T_Shop_Table.parse();
  GlobalManager.um().setGD(discount);
  // The 'zf=-1' leads to the single YINLIANPAY message, in which params '2' stands for the first
  // way.
  const qd = await open(P.GW, 'zf=-1');
  logIn(qd);
  expect(sent(Id.LoginReq)).toMatchObject({ platformId: 2, flag1: 'one', flag2: 'two' });
  qd.getShop({ ...order, buyDqNum: yuan });
  step(400);
  expect(texts()).toContain(price);
  expect(texts().find((text) => text.startsWith('已优惠'))).toBe(saved);
  // The reduction's flag follows the switch, and the second way stays hidden in every row.
  expect([shows(find('flag1Bmp')), shows(find('item2'))]).toEqual([discount === 1, false]);
  tap(find('confirmBtn'));
  expect(sent(Id.YINLIANPAY)).toMatchObject({ shopId: 1, buyDqNum: yuan, params: '2' });
  const params = JSON.stringify({ orderId: NO });
  server.last.say(Id.YINLIANPAY, new AppMsg.GWMessage({ shopId: 125, params }));
  // The server's params reach the shell unchanged, and no text is left on the stage, so the view
  // has closed.
  expect([note('payQD'), texts()]).toEqual([params, []]);
  // What tickets cover needs no choice.
  qd.getShop({ ...order, buyDqNum: 0 });
  expect([sent(Id.GWMessage), texts()]).toEqual([expect.objectContaining({ shopId: 1 }), []]);
  qd.stopCheckPay(1, 80);
  expect(note('dataQD')).toContain('"shopPrice":78');
});

test('a damaged word of the shell changes nothing', async () => {
  const qd = await open(P.QUICK, 'sub=32');
  // The address makes the shell report 32, the number for which QuickSdk switches autoLogin on.
  expect([qd.getCannelID(), qd.autoLogin]).toEqual([P.YYB, true]);
  const { shell } = await import('../engine/shell');
  const app = shell() as unknown as { listeners: Map<string, (text: string) => void> };
  // Each listener gets an empty text, broken JSON, a null and a bare number. None of them may
  // throw or log anybody in.
  for (const say of app.listeners.values()) for (const text of ['', '{', 'null', '7']) say(text);
  expect(qd.isLogin).toBe(false);
});

// ── Mini-games ───────────────────────────────────────────────────────────────

const settles = () => server.last.sent.filter(({ id }) => id === Id.WXXcxPay).map(({ message }) => ({ ...message }));

test('a payment is asked for ten times, then by the player; the goods end it', async () => {
  const qd = await open(P.EW, 'chid=77&channel=ad&userid=5');
  qd.asyncData('1');
  // The address is spread over three places: chid becomes the channel, userid the inviting
  // player's cardUserId, and channel the end of the scene.
  expect([qd.getCannelID(), sent(Id.QQInvInfo), sent(Id.GameModel)]).toMatchObject([
    77,
    { cardUserId: 5 },
    { scene: '1001_ad' },
  ]);

  qd.getShop(order);
  expect(sent(Id.WXPrePay)).toMatchObject({ shopId: 1, buyDqNum: 30 });
  // The runtime counts in tenths of what is missing, so 30 become 300, while the report further
  // down still says 30.
  expect(JSON.parse(note('pay')).buyQuantity).toBe(300);
  press('付款');
  await settled();
  expect(JSON.parse(reports[0]).buyDqNum).toBe(30);
  step(19_000);
  // Ten questions in 19 seconds fit one at once and nine more at two-second intervals.
  expect(settles()).toHaveLength(10);
  step(1100);
  // Past 20 seconds no eleventh question follows; the player is shown a text instead, and each
  // further question needs a tap.
  expect([settles().length, texts().includes('充值已完成，如未到账请联系游戏客服！')]).toEqual([10, true]);
  tap(find('okBtn'));
  expect(settles()).toHaveLength(11);
  // The arrival of the goods ends it: another 4.1 seconds bring no question.
  qd.stopCheckPay(1, 0);
  step(4100);
  expect(settles()).toHaveLength(11);
});

test('what was not paid is given up once, however long that takes', async () => {
  const qd = await open(P.EW);
  qd.getShop(order);
  press('取消');
  // Giving up goes out as the same message, with 0xffffffff in place of a good and the amount of
  // the order.
  expect(settles()).toMatchObject([{ shopId: 0xffffffff, buyDqNum: 30 }]);
  qd.getShop(order);
  // The connection is dropped before the payment fails, so giving up cannot reach the server at
  // once.
  server.last.drop();
  press('失败');
  // 25 seconds is longer than the 20 after which a paid order shows its text.
  step(25_000);
  // Nothing was paid, so nobody is sent to customer service.
  expect(texts().join()).not.toContain('充值已完成');
});

test('a share names its sender once, and counts when the player was away for long enough', async () => {
  const qd = await open(P.EQ);
  const openWelfaceView = vi.fn();
  Object.assign(CONFIG, { openWelfaceView });
  // One absence is too short and one long enough. The first must neither open the view nor count,
  // so both numbers go from 0 to 1 only after the second.
  for (const away of [1000, 3000]) {
    qd.clickAD(1);
    step(away);
    comeBack();
    qd.checkAD();
    expect([openWelfaceView.mock.calls.length, qd.getAD()]).toEqual(away > 2500 ? [1, 1] : [0, 0]);
  }
  // Two shares were made, yet the user id stands in the query once.
  expect(JSON.parse(note('share')).query).toBe('userid=7');
});

test('files of the cache come once, leave nothing when they are refused, and go with their version', async () => {
  await open(P.EQ);
  const { files } = miniGame();
  const fetched = vi.fn(async (url: string) => new Response(null, { status: url.includes('gone') ? 404 : 200 }));
  vi.stubGlobal('fetch', fetched);
  // The three loads start together, so the second asks for a file that is still on its way and is
  // told 'loading' instead of fetching it again.
  const loads = ['a/b.mp3', 'a/b.mp3', 'gone.mp3'].map((url) => EQFile.loadFile(url));
  expect(await Promise.all(loads)).toEqual(['ok', 'loading', 'error']);
  expect([files.exists('trial/a/b.mp3'), files.exists('trial/gone.mp3')]).toEqual([true, false]);
  // Loading the file once more succeeds from the cache: there are still two fetches, one for each
  // address.
  expect([await EQFile.loadFile('a/b.mp3'), fetched.mock.calls.length]).toEqual(['ok', 2]);
  // The '://', '?' and '=' of an address become slashes, so its query turns into folders and
  // different versions don't overwrite each other.
  expect(EQFile.getRealPath('https://host.example/a?v=1')).toBe('trial/https/host.example/a/v/1');

  // The outer folder is made first, because the inner one lies in it.
  for (const folder of ['trial/resource', 'trial/resource/deep']) files.makeFolder(folder);
  await files.download('x', 'trial/resource/deep/x.png');
  files.cache = { 'resource/deep/x.png': 1 };
  EQFile.checkVersion('2');
  // The nested folder is gone with its file, while the cache keeps the entry and sets it to 0.
  expect([files.list('trial/resource'), files.cache]).toEqual([[], { 'resource/deep/x.png': 0 }]);
});

test('a refused login of a mini-game can be tried again', async () => {
  const qd = await open(P.NEWUC, 'login=fail');
  logIn(qd);
  press('失败');
  // The refusal alone must not reach the server; a login is sent only after the player agrees to
  // retry and the second attempt succeeds.
  expect(sent(Id.LoginQDReq)).toBeUndefined();
  press('确定');
  press('登录');
  expect(sent(Id.LoginQDReq)).toMatchObject({ token: 'tester' });
});

// ── Pages of channels ────────────────────────────────────────────────────────

const LOADING = '正在潜入深海…';

test.each([
  ['a forged sign', P.PAXO, 'sign=x', '非法访问~'],
  ['another user than the signed one', P.YUPE, 'sign=0&userId=9', '非法访问~'],
  ['a minor', P.YUPE, 'isAdult=-1', '您为未满18周岁未成年人'],
  ['somebody of no known age', P.YUPE, 'isAdult=', ''],
  ['a way back that is not safe', P.RUV, 'sign=x&reurl=http://channel.example/', '非法访问~'],
  ['a way back to a stranger', P.RUV, 'sign=x&reurl=https://elsewhere.example/', '非法访问~'],
  ['a way back to the channel', P.RUV, 'sign=x&reurl=https://channel.example/', LOADING],
])('%s gets no further than the splash', async (_who, code, query, says) => {
  const leave = vi.fn();
  vi.stubGlobal('location', { assign: leave });
  const qd = await open(code, query);
  const next = vi.fn();
  // Set before the login, so that an untouched splash can be told from one that was emptied on
  // purpose.
  splash.textContent = LOADING;
  qd.login(next);
  expect(next).not.toHaveBeenCalled();
  // Only the first line is compared, as the message for minors has two.
  expect(splash.textContent.split('\n')[0]).toBe(says);
  // The page may be left only for the channel's own address; in the other rows nothing is called.
  expect(leave.mock.calls.flat()).toEqual(
    query.endsWith('https://channel.example/') ? ['https://channel.example/'] : [],
  );
});
