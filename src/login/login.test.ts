/*
 * Plays the login screen from the outside: parts are found and tapped on a staged game, and the
 * texts shown and the messages sent to a fake server are compared. The hook sets up the pictures,
 * the fetch stub and a client with two known accounts. A login test then sets the agreement flag
 * where it needs it, calls open, taps, and speaks for the server through its latest connection.
 * Two further tests check the notice parser and the end of the play time.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, givePictures, shows, stage, step, tap, tapAt, texts } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import type { FakeServer } from '../../test/stage/socket';
import { CONFIG } from '../core/CONFIG';
import { CacheModel } from '../core/model/CacheModel';
import { Director } from '../core/screens/Director';
import * as GlobalManager from '../core/session/GlobalManager';
import { QDModel } from '../core/session/QDModel';
import { setFetcher } from '../engine/http';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { RealVerifiTips } from '../spare/RealVerifiTips';
import { LoginMediator } from './LoginMediator';
import { LoginView } from './LoginView';
import { parseNotices } from './service/NoticeView';

const CLOWN = { userName: '小丑', userid: 7, lsk: 'key.7', phoneid: '' };
const CAPTAIN = { userName: '珊瑚船长', userid: 9, lsk: 'key.9', phoneid: '' };
const cache = (): CacheModel => Director.getModelByKey(CacheModel);
let server: FakeServer;

const open = (first = true): void => {
  GlobalManager.showScene(new LoginMediator(new LoginView(first)));
  step(400);
};
/**
 * Spreads the message into a plain object for the comparison. If nothing was sent it gives id 0
 * and an empty object, so the expectation fails instead of the helper throwing.
 */
const lastSent = () => {
  const { id, message } = server.last.sent.at(-1) ?? { id: 0, message: {} };
  return [id, { ...message }];
};

beforeEach(async () => {
  await givePictures({ login_switch_png: [92, 104] });
  // A request for lastAccount goes with its body to the remembered mock, which a test can script
  // and question; other addresses get a plain text. The mock is declared further down, but the
  // stub first runs when the module has loaded.
  setFetcher(async (url, options) =>
    `${url}`.endsWith('lastAccount') ? remembered(options?.body) : new Response('维护中'),
  );
  server = openClient([CLOWN, CAPTAIN]);
});

test('nobody plays before he has agreed; then one tap takes the known account in', () => {
  open();
  tap(find('fqBtn'));
  expect(texts()).toContain('您需要同意《用户协议》和《隐私保护政策》才能继续游戏哦~');
  tap(find('okOneBtn'));
  // Nothing below can be reached: a tap anywhere asks again.
  tapAt(stage.width / 2, stage.height - 180);
  step(400);
  expect(server.last.sent).toEqual([]);
  tap(find('tyBtn'));
  expect([shows(find('selectBmp')), cache().getAgreeXY()]).toEqual([true, 1]);
  tap(find('btnLogin'));
  const known = { userId: 7, account: '小丑', lsk: 'key.7', password: '' };
  expect(lastSent()).toEqual([Id.LoginReq, expect.objectContaining(known)]);
});

test('a login that ran by itself and failed leaves a screen to try again', () => {
  cache().setAgreeXY(1);
  QDModel.qd.pLogin = true;
  open();
  expect(texts()).toEqual([]);
  server.last.say(Id.LoginRes, new AppMsg.LoginRes({ state: 4 }));
  expect(texts()).toEqual(expect.arrayContaining(['状态异常，登陆失败', '小丑']));
  tap(find('btnLogin'));
  server.last.open();
  expect(lastSent()).toEqual([Id.LoginReq, expect.objectContaining({ userId: 7, lsk: 'key.7' })]);
});

/** The server's answer to the question who was here last. */
const remembered = vi.fn<(asked?: unknown) => Response>(() => new Response(''));
/**
 * setImmediate fires after the waiting promise callbacks, so a stubbed reply has been taken in
 * before the test looks.
 */
const answered = (): Promise<void> => new Promise((done) => setImmediate(done));

test.each([
  ['whose key opens no more', 'key.7'],
  ['whose key is lost', ''],
])('an account %s stays, and its player chooses who goes on', async (_what, lsk) => {
  cache().removeRecord(CLOWN);
  cache().addRecord({ ...CLOWN, lsk });
  cache().setAgreeXY(1);
  open();
  // The first round finds 小丑 already filled in on the password form and pops it to get back. The
  // second takes the other button, which ends in a login with id 0 and an empty account and key.
  for (const answer of ['okBtn', CONFIG.CANNEL_STR]) {
    tap(find('btnLogin'));
    await answered();
    // Without a key no login is tried, so there is no answer to play. With one, a connection still
    // at readyState 0 is opened before the server speaks.
    if (lsk) {
      if (!server.last.readyState) server.last.open();
      server.last.say(Id.LoginRes, new AppMsg.LoginRes({ state: 5 }));
    }
    expect(texts()).toContain('“小丑”的登录信息已过期，\n请用密码重新登录，没有密码请联系客服。');
    tap(find(answer));
    step(400);
    if (answer !== 'okBtn') continue;
    expect(find<{ text: string } & typeof stage>('login_user').text).toBe('小丑');
    Director.popView();
    step(400);
  }
  server.last.open();
  expect(lastSent()).toEqual([Id.LoginReq, expect.objectContaining({ userId: 0, account: '', lsk: '' })]);
  expect(cache().getRecord()).toHaveLength(2);
});

test('a page that has forgotten everything asks the server who was here', async () => {
  for (const account of [CLOWN, CAPTAIN]) cache().removeRecord(account);
  cache().setAgreeXY(1);
  remembered.mockImplementation(() => new Response('', { status: 502 }));
  open();
  tap(find('btnLogin'));
  // Nobody new takes the place of an account that may be there.
  await vi.waitFor(() => expect(texts()).toContain('维护中'));
  expect(server.last.sent).toEqual([]);
  tap(find('okOneBtn'));
  remembered.mockImplementation(() => Response.json(CAPTAIN));
  tap(find('btnLogin'));
  await vi.waitFor(() => expect(server.last.sent).toHaveLength(1));
  expect(lastSent()).toEqual([Id.LoginReq, expect.objectContaining({ userId: 9, account: '珊瑚船长', lsk: 'key.9' })]);
});

test('the accounts of the device can be changed and forgotten, but for the last', () => {
  cache().setAgreeXY(1);
  open();
  tap(find('btnChange'));
  step(400);
  const rows = () => find('listGroup').children;
  tap(find('infoGroup', rows()[1]));
  expect(find<{ text: string } & typeof stage>('accountLab').text).toBe('珊瑚船长');
  tap(find('btnChange'));
  step(400);
  // Choosing the captain has moved him to the first row, so closing row 0 forgets id 9 and leaves
  // 小丑.
  tap(find('closeBtn', rows()[0]));
  tap(find('okBtn'));
  step(400);
  expect(cache().getRecord()).toEqual([CLOWN]);
  expect(remembered).toHaveBeenLastCalledWith('{"forgotten":9}');
  expect([rows().length, shows(find('closeBtn', rows()[0]))]).toEqual([1, false]);
});

// Titles stand in the first line, parted by |||, and the run of t behind them is dropped. Texts
// follow the rows of # and go to titles by position: 二 belongs to 乙, and a title with no text left
// gets an empty one.
test.each([
  [
    'two notices',
    '甲|||乙tttttttttt\r\n##########\r\n一\r\n##########\r\n二',
    [
      ['甲', '一\r\n'],
      ['乙', '二'],
    ],
  ],
  [
    'a title without a text',
    '甲|||乙tttttttttt\n##########\n一',
    [
      ['甲', '一'],
      ['乙', ''],
    ],
  ],
])('%s', (_name, file, notices) => {
  expect(parseNotices(file)).toEqual(notices.map(([title, body]) => ({ title, body })));
});

test('an hour of play ends on the login screen', () => {
  const tips = RealVerifiTips.getInstance();
  tips.showTips('1');
  // The first notice has run out after 61,500. The second is watched in two steps: at 6,500 it
  // shows 0s, and 1,000 later it is gone.
  step(61_500, 250);
  expect([tips.staged, Director.curView?.getName()]).toEqual([false, 'login']);
  GlobalManager.showScene(GlobalManager.scenes.hall());
  tips.showTips('2');
  step(6500, 250);
  expect(texts()).toContain('(0s后关闭)');
  step(1000, 250);
  expect([tips.staged, Director.curView?.getName()]).toEqual([false, 'login']);
  expect(texts()).toContain('您今天的游戏时长结束，无法再登陆游戏。');
});
