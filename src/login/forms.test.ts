/*
 * Drives the account and profile forms from outside: it opens a panel on a test stage, writes into
 * fields by name, taps a button and looks at the texts shown and the messages sent to a fake
 * server. Two tables cover most forms, one for input that is refused with a tip and one for input
 * that is sent. The tests after them follow longer courses, in which the server answers through
 * `server.last.say` and the cache, the player's values or the next message are checked. Each test
 * starts with a new client from beforeEach.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find, middleOf, pass, step, tap, tapAt, texts, write } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import type { FakeServer } from '../../test/stage/socket';
import { PropEnum } from '../config/enums/items';
import { fill } from '../config/table';
import { CacheModel } from '../core/model/CacheModel';
import { Director } from '../core/screens/Director';
import * as GlobalManager from '../core/session/GlobalManager';
import { DAY, TimeUtil } from '../core/util/TimeUtil';
import type { stage } from '../engine/display';
import { setFetcher } from '../engine/http';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { AccountLoginMediator } from './account/AccountLoginMediator';
import { AccountLoginView, type Mode } from './account/AccountLoginView';
import { BindActivityView, BindMediator } from './profile/BindActivityView';
import { ChangeNameMediator, ChangeNameView } from './profile/ChangeNameView';
import { RealVerifiMediator, RealVerifiView } from './profile/RealVerifiView';
import { UNBindMediator, UNBindView } from './profile/UNBindView';
import { UserInfoMediator } from './profile/UserInfoMediator';
import { UserInfoView } from './profile/UserInfoView';
import { KFMediator, KFView } from './service/KFView';

const PHONE = '13800000001';
/**
 * The one account this device remembers at the start. Tests tell a known account from an unknown
 * one by its id 7.
 */
const ME = { userName: '小丑', userid: 7, lsk: 'key.1', phoneid: PHONE };

/**
 * Returns a function, so that the panel is built when a test opens it and not while the table is
 * set up.
 */
const account = (mode: Mode) => () => new AccountLoginMediator(new AccountLoginView(mode));
/**
 * Joins a way to open a panel with the button to tap. Some panels appear twice, because their code
 * button is tested as well as their main one.
 */
const FORMS = {
  login: { open: account('login'), button: 'btnStart' },
  create: { open: account('create'), button: 'btnSure' },
  reset: { open: account('forget'), button: 'btnSure' },
  find: { open: account('forgetAccount'), button: 'btnQuery' },
  findCode: { open: account('forgetAccount'), button: 'btnSendAccCode' },
  move: { open: () => new UNBindMediator(new UNBindView(PHONE)), button: 'btnSure' },
  moveCode: { open: () => new UNBindMediator(new UNBindView(PHONE)), button: 'btnSendNewCode' },
  bind: { open: () => new BindMediator(new BindActivityView()), button: 'btnSure' },
  real: { open: () => new RealVerifiMediator(new RealVerifiView()), button: 'btnStart' },
  rename: { open: () => new ChangeNameMediator(new ChangeNameView()), button: 'btnSure' },
};
type Form = keyof typeof FORMS;

let server: FakeServer;
/**
 * Spreads the messages into plain objects, so that they can be compared by their fields.
 */
const sent = () => server.last.sent.map(({ id, message }) => [id, { ...message }] as const);
/**
 * Opens the form, lets 400 ms pass for the panel to come up, fills the named fields and taps the
 * button. It returns the point and not the button, so that a test can tap the same spot again
 * whatever lies there by then.
 */
const submit = (form: Form, fields: Record<string, string>) => {
  const { open, button } = FORMS[form];
  Director.pushView(open());
  step(400);
  for (const [name, text] of Object.entries(fields)) write(find(name), text);
  const at = middleOf(find(button));
  tapAt(at.x, at.y);
  return at;
};

beforeEach(() => {
  // Both tables start empty; a test that needs a reward fills its own.
  server = openClient([ME], { BindActivity_Table: [], RealActivity_Table: [] });
  // One card lets the rename rows get as far as the check of the name; the test without a card
  // sets it back to 0.
  GlobalManager.um().updateItem(PropEnum.RENAME_CARD, 1);
});

/**
 * Has no repeated password on purpose. Rows that fail on an earlier check can use it as it is, and
 * rows that should be sent add passwordEdit1.
 */
const made = { nameEdit: '珊瑚船长', phoneEdit: PHONE, codeEdit: '0123', passWordEdit: 'abcd1234' };
/**
 * The new phone differs from PHONE, the one the panel is opened with; a row that puts PHONE here
 * gets the tip that it is already bound.
 */
const moved = { codeEdit: '1234', phoneEdit: '13900000002', codeNewEdit: '0123' };
const bound = { phoneEdit: PHONE, codeEdit: '0123', passWordEdit: 'abcd1234', passwordEdit1: 'abcd1234' };
/**
 * Nine of these characters are one too many: the limit is 16, and each counts as two.
 */
const TEN = '一二三四五六七八九十';

// The rows lean on the order of the checks. An untouched login form is judged by its prompt, whose
// punctuation makes it a format fault and not an empty name. 小丑 passes as a name, so the tip is
// about the phone. abcdefg is one character short, and that is reported although the repeat is
// missing too. Among the identity numbers one is two digits short, one has 13 as its month, and
// one belongs to a minor and gets the longer text.
test.each<[Form, Record<string, string>, string]>([
  ['login', {}, '账号格式错误'],
  ['login', { login_user: '小丑', login_pwd: 'abc123' }, '密码格式错误'],
  ['create', { nameEdit: 'a' }, '昵称最少需要2位汉字'],
  ['create', { nameEdit: TEN.slice(0, 9) }, '昵称不能超过8位汉字'],
  ['create', { nameEdit: 'ab_c' }, '昵称长度在8~16之间，只能包含字母、数字、中文'],
  ['create', { nameEdit: '小丑' }, '请输入你要绑定的手机号'],
  ['create', { ...made, codeEdit: '123' }, '请输入正确的验证码'],
  ['reset', { ...made, passWordEdit: 'abcdefg' }, '请输入8-16位数字或字母的密码'],
  ['reset', { ...made, passwordEdit1: 'abcd1235' }, '两次输入的密码不同'],
  ['find', {}, '请输入你绑定的手机号'],
  ['find', { phoneAccEdit: PHONE, codeAccEdit: '12' }, '请输入正确的验证码'],
  ['findCode', {}, '请输入你绑定的手机号'],
  ['move', { ...moved, phoneEdit: PHONE }, '新的手机号已绑定'],
  ['moveCode', { phoneEdit: PHONE }, '新的手机号已绑定'],
  ['move', { ...moved, codeNewEdit: '123' }, '请输入正确的验证码'],
  ['bind', { phoneEdit: '138' }, '请输入正确的手机号'],
  ['bind', { phoneEdit: PHONE, codeEdit: '12' }, '请输入4位数字验证码'],
  ['bind', { ...bound, passwordEdit1: 'abcd1235' }, '两次输入密码不同'],
  ['real', { realCode: '11010519491231002x' }, '请输入正确的名字'],
  ['real', { realName: '张三', realCode: '1101051949123100' }, '请输入正确的身份证'],
  ['real', { realName: '张三', realCode: '110105200513010000' }, '请输入正确的身份证'],
  [
    'real',
    { realName: '张三', realCode: '110105201501010000' },
    '您为未满18周岁未成年人\n现根据相关规定,无法向您提供服务。',
  ],
  ['rename', { nameEditText: 'ab_c' }, '昵称只能包含中文、数字或字母'],
])('%s with %j says "%s" and sends nothing', (form, fields, why) => {
  submit(form, fields);
  expect(texts()).toContain(why);
  // A tip alone isn't enough: a form that warned and still sent its request would fail here.
  expect(sent()).toEqual([]);
});

// Expected fields are a part of the message, so others may be there too. The code shows the two
// ways it travels: creating sends the text 0123, while looking up and binding send the number 123.
// The small x that ends an identity number goes out as a capital.
test.each<[Form, Record<string, string>, number, object]>([
  [
    'login',
    { login_user: '小丑', login_pwd: 'abcdefg' },
    Id.LoginReq,
    { account: '小丑', password: 'abcdefg', lsk: '' },
  ],
  ['create', { ...made, passwordEdit1: 'abcd1234' }, Id.AccountReq, { type: 2, code: '0123', username: '珊瑚船长' }],
  ['reset', { ...made, passwordEdit1: 'abcd1234' }, Id.AccountReq, { type: 1, psw: 'abcd1234' }],
  ['find', { phoneAccEdit: PHONE, codeAccEdit: '0123' }, Id.VerifyBackAccountReq, { phone: PHONE, code: 123 }],
  ['move', moved, Id.UnBindPhoneReq, { phone: PHONE, code: '1234', newphone: '13900000002', newcode: '0123' }],
  ['bind', bound, Id.VerifyReq, { phone: PHONE, code: 123, password: 'abcd1234' }],
  ['real', { realName: '张三', realCode: '11010519491231002x' }, Id.RealVerifiReq, { code: '11010519491231002X' }],
  ['rename', { nameEditText: '新的名字' }, Id.ChangeUserNameReq, { name: '新的名字' }],
])('%s with %j is sent, once', (form, fields, id, message) => {
  // The first tap has sent the request by now, so this one must not lead to a second.
  const at = submit(form, fields);
  // A second tap, wherever it goes now.
  tapAt(at.x, at.y);
  // Compares the whole list, so a repeated message fails as surely as a wrong one.
  expect(sent()).toEqual([[id, expect.objectContaining(message)]]);
});

// Goes round the button: the event is emitted on the field itself and has to run the same login.
test('Enter in the password field logs in', () => {
  Director.pushView(FORMS.login.open());
  step(400);
  write(find('login_user'), '小丑');
  write(find('login_pwd'), 'abcdefg');
  find('login_pwd').emit('enter');
  expect(sent()).toEqual([[Id.LoginReq, expect.objectContaining({ account: '小丑', password: 'abcdefg' })]]);
});

test('no card, no new name', () => {
  // Takes away the card that beforeEach gave.
  GlobalManager.um().updateItem(PropEnum.RENAME_CARD, 0);
  submit('rename', { nameEditText: '新的名字' });
  expect(texts()).toContain('改名卡道具不足');
});

// The first tap starts the count at 60s. After 1050 ms it reads 59s, and a tap brings a tip but no
// message. Another 60,000 ms make 61,050 since the first, and the next tap sends again. Two
// messages in the end prove that the tap in between sent nothing.
test('a code can be asked for again after 61 seconds', () => {
  submit('findCode', { phoneAccEdit: PHONE });
  expect(texts()).toContain('60s');
  step(1050);
  expect(texts()).toContain('59s');
  tap(find('btnSendAccCode'));
  expect(texts()).toContain('验证码已发送，请稍后再试');
  step(60_000, 250);
  tap(find('btnSendAccCode'));
  expect(sent()).toEqual(Array(2).fill([Id.GetVerifyCodeReq, expect.objectContaining({ phone: PHONE })]));
});

test('a new account is remembered and enters; an answer also reaches a panel that was opened again', () => {
  // Opened and closed once beforehand: closing unregisters the handlers, and the second panel has
  // to register its own for the answer to arrive.
  Director.pushView(FORMS.create.open());
  step(400);
  tap(find('closeBtn'));
  step(400);
  submit('create', { ...made, passwordEdit1: 'abcd1234' });
  const answer = { type: 2, code: 1, useid: 9, username: '珊瑚船长', phone: PHONE, lsk: 'key.9' };
  server.last.say(Id.AccountRes, new AppMsg.AccountRes(answer));
  expect(
    Director.getModelByKey(CacheModel)
      .getRecord()
      .map(({ userid }) => userid),
  ).toEqual([9, 7]);
  // The login that follows goes by the new id and key, without the password that was typed.
  expect(sent().at(-1)).toEqual([Id.LoginReq, expect.objectContaining({ userId: 9, lsk: 'key.9', password: '' })]);
});

// A reset renews a record but doesn't add one. With id 7 the stored key becomes key.new; with id 9
// the list still holds the one old record with key.1. No login may follow in either case.
test.each([
  ['that this device knows gets its new key', ME.userid, 'key.new'],
  ['that it has never seen stays unknown', 9, ME.lsk],
])('an account with a new password %s', (_what, useid, lsk) => {
  submit('reset', { ...made, passwordEdit1: 'abcd1234' });
  const answer = { type: 1, code: 1, useid, username: '珊瑚船长', phone: PHONE, lsk: 'key.new' };
  server.last.say(Id.AccountRes, new AppMsg.AccountRes(answer));
  expect(texts()).toContain('密码重置成功');
  // Matching an array also fixes its length, so a record added for id 9 would fail here.
  expect(Director.getModelByKey(CacheModel).getRecord()).toMatchObject([{ userid: ME.userid, lsk }]);
  expect(sent().some(([id]) => id === Id.LoginReq)).toBe(false);
});

test('who writes to the service may leave a way to answer him', async () => {
  const letters: string[] = [];
  // Answers every request alike but keeps the bodies of those to the one address the letters go
  // to. The Response is made anew each time, since a body can be read only once.
  setFetcher(async (url, options) => {
    if (`${url}`.endsWith('gmroastjson')) letters.push(`${options?.body}`);
    return Response.json({ errno: 0 });
  });
  Director.pushView(new KFMediator(new KFView()));
  step(400);
  // Lets the promises that hang on a faked answer settle before the test goes on.
  const answered = () => new Promise((done) => setImmediate(done));
  await answered();
  tap(find<typeof stage>('btnGroup').children[1]);
  await answered();
  write(find('talkEdit'), '我进不了游戏');
  write(find('adressEdit'), PHONE);
  tap(find('btnSure'));
  // The way to answer is put in brackets behind the text, within the same letter.
  expect(letters).toEqual([expect.stringContaining(`我进不了游戏【${PHONE}】`)]);
});

test('found accounts are listed; one tap takes a name to the login', () => {
  submit('find', { phoneAccEdit: PHONE, codeAccEdit: '0123' });
  // An answer without accounts comes first. It shows the empty part, and going back from there
  // must still find the phone in its field.
  server.last.say(Id.VerifyBackAccountRes, new AppMsg.VerifyBackAccountRes());
  expect(texts()).toContain('验证码错误，或该手机号没有绑定账号');
  tap(find('accountClose'));
  expect(find<{ text: string } & typeof stage>('phoneAccEdit').text).toBe(PHONE);
  // Local midnight in seconds. The row reads the date in local time as well, so the expected text
  // holds in any time zone.
  const createTime = new Date(2026, 0, 5).getTime() / 1000;
  const list = [new AppMsg.BackAccountInfo({ account: '珊瑚船长', vip: 3, createTime })];
  server.last.say(Id.VerifyBackAccountRes, new AppMsg.VerifyBackAccountRes({ list }));
  expect(texts()).toEqual(expect.arrayContaining(['珊瑚船长', '3', '2026-1-5']));
  // From here the name goes by notification to the mediator and on to the view, which switches to
  // the login form.
  tap(find('btnLogin'));
  expect(find<{ text: string } & typeof stage>('login_user').text).toBe('珊瑚船长');
});

test('the verified player is rewarded once, however often the server says so', () => {
  submit('real', { realName: '张三', realCode: '11010519491231002x' });
  // Spied on after the form was sent, so the calls counted are those that the two answers cause.
  const verified = vi.spyOn(GlobalManager.um(), 'setIsReal');
  for (let i = 0; i < 2; i++) server.last.say(Id.RealVerifiRes, new AppMsg.RealVerifiRes({ code: 1 }));
  expect(verified).toHaveBeenCalledExactlyOnceWith(1);
});

// The player has 1000 and earns 500. The server's total of 1500 arrives while the reward is still
// on screen, and the coins must stay at 1000 until it is tapped away. They end at 1500; adding the
// reward to the new total would make 2000.
test('the reward of a verification counts once, though a total that holds it comes before it is read', async () => {
  fill({ RealActivity_Table: [{ id: 1, itemId: PropEnum.GOLD, count: 500 }] });
  const player = GlobalManager.um();
  player.setCoins(1000);
  submit('real', { realName: '张三', realCode: '11010519491231002x' });
  server.last.say(Id.RealVerifiRes, new AppMsg.RealVerifiRes({ code: 1 }));
  await pass(1);
  const total = new AppMsg.MajorParameterChange({ userId: player.getUserId(), coins: 1500 });
  server.last.say(Id.MajorParameterChange, total);
  expect([player.getCoins(), texts()]).toEqual([1000, ['点击屏幕继续']]);
  for (let taps = 0; taps < 2; taps++) tapAt(640, 600);
  expect([player.getCoins(), texts()]).toEqual([1500, []]);
});

// Here -1 stands for a card without end and 0 for none, the one case in which the button to get
// one shows. Whole days are counted, so two and a half read as 2天; the half also keeps the time
// the test takes from changing the result.
test.each([
  [-1, '永久', false],
  [0, '暂未获得', true],
  [2.5 * DAY, '2天', false],
])('a month card with the end %d reads %s in the profile', (seconds, text, isOffered) => {
  fill({ RoleLevel_Table: [], Gun_Table: [], GunShow_Table: [] });
  // A positive value is an end time, so it is added to the present; -1 and 0 go in as they are.
  GlobalManager.um().setMonthEndTime(seconds > 0 ? TimeUtil.getCurrTime() + seconds : seconds);
  Director.pushView(new UserInfoMediator(new UserInfoView()));
  expect(find('monthLabel')).toMatchObject({ text });
  expect(find('monthBtn').visible).toBe(isOffered);
});
