/*
 * Drives the built game in a real browser through its ways in: agreements, guest, phone account,
 * second device, channel, customer service and a panel that fails to load. Each test has a server
 * of its own, started before it and stopped after it. Player finds things by their names on the
 * stage, serverSays() waits for a line that the server prints, and tellServer() types an order to
 * it. The first test is one long story in which later steps rely on the names and accounts of
 * earlier ones.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { killGame, Player, serverSays, startGame, stopGame, tellServer } from './browser';

// A second try needs a server that doesn't know the names and phones of the first.
beforeEach(() => startGame());
afterEach(stopGame);

const PHONE = '13800000001';
const OTHER = '13800000002';
const SECRET = 'abcd1234';
/**
 * The server prints the code that a phone would receive; the bracketed four digits are what gets
 * typed. The phone is part of the pattern so that the second account can't pick up the first one's
 * code.
 */
const codeFor = (phone: string): Promise<string> => serverSays(new RegExp(`${phone}: (\\d{4})`));
/**
 * Fields are filled one after another, in the order in which the object lists them.
 */
const fill = async (player: Player, fields: Record<string, string>): Promise<void> => {
  for (const [name, text] of Object.entries(fields)) await player.type(name, text);
};
/** Everything that this device keeps in the open. */
const stored = (player: Player): Promise<string> => player.page.evaluate(() => JSON.stringify({ ...localStorage }));

test('from the agreements to an account that outlives the device and the server', async () => {
  const player = await Player.open();
  // Nobody plays before he has agreed.
  await player.tap('fqBtn');
  await player.tap('okOneBtn');
  await player.gone('okOneBtn');
  await player.page.mouse.click(640, 400);
  await player.tap('xy2Btn');
  await player.see('txtGroup', '个人信息');
  await player.tap('foot tyBtn');
  await player.gone('txtGroup');
  await player.tap('tyBtn');
  await player.see('selectBmp');

  // A guest looks at himself.
  await player.tap('btnLogin');
  await player.toHall();
  await player.tap('roleAvaGroup');
  // The number in a guest's name is the server's choice, so the name is kept here and compared
  // after the reload, in the account list and on the other device.
  const { text: guest } = await player.see('nameLabel', /^游客\d+$/);
  await player.tap('changeHeadBtn');
  await player.tap('listGroup 3');
  await player.tap('sureBtn');
  await player.gone('sureBtn');

  // A phone makes him known everywhere.
  await player.tap('bindBtn');
  await player.type('phoneEdit', PHONE);
  await player.tap('btnSendCode');
  await fill(player, { codeEdit: await codeFor(PHONE), passWordEdit: SECRET, passwordEdit1: SECRET });
  await player.shot('login-bind');
  await player.tap('btnSure');
  await player.gone('btnSendCode');
  await player.see('scrolGroup', 'x2000亿');
  const kept = await stored(player);
  expect(kept).toContain('lsk');
  // The stored text is JSON within JSON, so inner quotes appear as \". The pattern hits the
  // password itself, or an lsk whose value starts with anything but a backslash: lsk\":\"x fails
  // the test, while lsk\":\"\" passes.
  expect(kept).not.toMatch(new RegExp(`${SECRET}|lsk\\\\":\\\\"[^\\\\]`));

  // Settings last.
  await player.page.reload();
  await player.see('accountLab', guest);
  await player.tap('btnLogin');
  // Who comes again is shown what is new, and more of its kind.
  await player.see('t1Btn');
  await player.clear(5);
  await player.unfold('moreBtn', 'settingBtn');
  await player.tap('settingBtn');
  await player.tap('groupMus');
  await player.gone('music_sel');
  await player.tap('changeBtn');

  // A second account on the same device.
  await player.tap('btnChange');
  await player.tap('createBtn');
  await fill(player, { nameEdit: '珊瑚船长', phoneEdit: OTHER });
  await player.tap('btnSendCode');
  await fill(player, { codeEdit: await codeFor(OTHER), passWordEdit: SECRET, passwordEdit1: SECRET });
  await player.tap('btnSure');
  await player.toHall();
  await player.see('user_name', '珊瑚船长');

  // The line breaks, and the way back leads to the same place.
  await killGame();
  await player.tap('okOneBtn');
  await player.see('user_name', '珊瑚船长');
  await player.page.reload();
  await player.tap('btnChange');
  // Both accounts are on this device now; the entry must carry the guest's name before it is
  // tapped.
  await player.see('listGroup 1', guest);
  await player.tap('listGroup 1');
  await player.see('accountLab', guest);
  await player.tap('btnLogin');
  await player.see('user_name', guest);
  // Killing the server leaves connection errors in the browser's log. These are expected here; any
  // other error still fails the test.
  expect(player.errors.filter((error) => !/WebSocket|ERR_CONNECTION/.test(error))).toEqual([]);
  await player.close();

  // Another device knows nobody yet, but he knows his phone.
  const other = await Player.open();
  await other.tap('tyBtn');
  await other.tap('btnNickLogin');
  await fill(other, { login_user: PHONE, login_pwd: SECRET });
  await other.tap('btnStart');
  await other.see('user_name', guest);
  expect(other.errors).toEqual([]);
});

test('a browser that forgets and the back key take nobody away without a question', async () => {
  const player = await Player.open();
  const { page } = player;
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.toHall();
  const { text: guest } = await player.see('user_name', /^游客\d+$/);
  // Both stores of the page are emptied, and yet the same guest must come back below, so he has to
  // be recognised without them.
  await page.evaluate(async () => {
    localStorage.clear();
    // deleteDatabase() only files a request. A database that the page still holds open is deleted
    // once its connections close, which the reload brings about.
    for (const { name = '' } of await indexedDB.databases()) indexedDB.deleteDatabase(name);
  });
  await page.reload();
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.see('user_name', guest);

  // Going back must raise the question and stay in the game; only the tap on its button leads on
  // to the blank page.
  await page.goBack();
  await player.see('showTips', '是否要退出游戏');
  await player.tap('okOneBtn');
  await page.waitForURL('about:blank');
  expect(player.errors).toEqual([]);
});

test('customer service answers', async () => {
  // A phone's size in landscape, with touch, because the text field is tested with a finger and a
  // phone's keyboard.
  const player = await Player.open('/', { width: 812, height: 375, touch: true });
  const { page } = player;
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.toHall();
  const { text } = await player.see('user_name', /^游客\d+$/);
  await player.unfold('moreBtn', 'helpBtn');
  await player.tap('helpBtn');
  await player.see('listGroup', 'Q:');
  await player.tap('btnGroup 1');
  // A finger on the field's edge opens it, as soon as the talk is there.
  const { x, y, width } = await player.see('talkEdit');
  // A tap before the field is ready has no effect, so it is repeated every 400 ms until a textarea
  // has the focus.
  while (await page.evaluate(() => document.activeElement?.tagName !== 'TEXTAREA')) {
    // x is the field's middle. With a width of 200 the finger lands 98 to the left of it, 2 inside
    // the edge.
    await page.touchscreen.tap(x - width * 0.49, y);
    await page.waitForTimeout(400);
  }
  // The keyboard may not have ended the last word as he sends.
  const keyboard = await page.context().newCDPSession(page);
  // This leaves the text as an open composition, and nothing commits it before the send button is
  // tapped. The message must arrive whole all the same.
  await keyboard.send('Input.imeSetComposition', { text: '怎么解锁更高的炮倍？', selectionStart: 0, selectionEnd: 0 });
  const send = await player.see('btnSure');
  await page.touchscreen.tap(send.x, send.y);
  await player.see('msgGroup', '怎么解锁更高的炮倍？');
  // The server prints the question with a number, the player's name and the text. The name keeps
  // other players' questions out, and the number addresses the reply.
  const id = await serverSays(new RegExp(`客服 (\\d+) ${text}：怎么解锁`));
  tellServer(`回复 ${id} 收集钻石就可以啦`);
  await player.see('msgGroup', '收集钻石就可以啦');
  await player.shot('login-service');
  expect(player.errors).toEqual([]);
});

test('a channel brings its player, and the goods that he pays there', async () => {
  const player = await Player.open('/?as=9999');
  await player.tap('tyBtn');
  await player.tap('btnLogin');
  await player.see('shrinkBtn');
  // A string is evaluated in the page's global scope, where getShop and CONFIG live; the test
  // itself can't import them from there.
  await player.page.evaluate('getShop(125)');
  // The pay button is an ordinary element of the page, so it is found by its role and not by a
  // name on the stage.
  await player.page.getByRole('button', { name: '付款' }).click();
  // The goods count as delivered when the client's own bag shows 30 of them; otherwise the wait
  // runs out and fails.
  await player.page.waitForFunction('CONFIG.getPropNum(10012) === 30');
  expect(player.errors).toEqual([]);
});

test('a panel whose script did not come opens at the next tap', async () => {
  const player = await Player.open();
  await player.tap('tyBtn');
  const scripts = /assets\/Notice/;
  await player.page.route(scripts, (route) => route.abort());
  // Listening starts before the tap and is awaited after it. Begun later, it could miss a request
  // that fails at once.
  const failed = player.page.waitForEvent('requestfailed');
  await player.tap('btnNotice');
  await failed;
  // Takes the block away under the same pattern, so that the next tap can load the script.
  await player.page.unroute(scripts);
  await player.tap('btnNotice');
  await player.see('closeBtn');
});
