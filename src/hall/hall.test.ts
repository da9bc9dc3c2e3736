/*
 * Plays through the hall on a test stage with a fake server in place of the real one. Most tests
 * log in with enter, tap parts found by name or send a server message with say, step the clock,
 * and then compare what was sent, opened or shown. The server and the list of opened windows are
 * shared, and renewed before each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { find, givePictures, shows, stage, step, tap, tapAt, texts } from '../../test/stage';
import { openClient } from '../../test/stage/session';
import type { FakeServer } from '../../test/stage/socket';
import { RequesetRoomState as Room } from '../config/enums/status';
import { T_Match_Table } from '../config/rooms';
import { loadTables } from '../config/tables';
import { CONFIG } from '../core/CONFIG';
import * as touches from '../core/config/touches';
import { AutoFFPopUtils } from '../core/guide/AutoFFPopUtils';
import { placeOf } from '../core/guide/GuideForBase';
import { isPassedOver } from '../core/guide/offers';
import { HistoryModel } from '../core/model/HistoryModel';
import { Director } from '../core/screens/Director';
import * as GlobalManager from '../core/session/GlobalManager';
import { initRoomCards } from '../core/session/rooms';
import type { Label } from '../engine/text';
import { AppMsg, MsgActionDefine as Id } from '../proto';
import { NewPlayerGiftView, NewPlayerMediator } from '../spare/NewPlayerGiftView';
import { runsOf } from './BossFightListView';
import { FishMainMediator } from './FishMainMediator';
import { FishMainView } from './FishMainView';
import type { DjsListItemView } from './MatchListItem';
import { MatchView } from './MatchView';

/**
 * One entry for each recorded call: the name, then the arguments it was given.
 */
const opened: unknown[] = [];
const opens =
  (name: string) =>
  (...args: unknown[]): void => {
    opened.push([name, ...args]);
  };
let server: FakeServer;
/**
 * Reads the connection anew at each call, so an earlier result doesn't grow with later messages.
 */
const sent = (): number[] => server.last.sent.map(({ id }) => id);
const say = (id: number, message: object): void => server.last.say(id, message);

beforeAll(async () => {
  const keys = [
    'hall_welface_png',
    'hall_yc_png',
    'hall_top_more_png',
    'hall_notice_png',
    'main_btn_wb1_png',
    'main_btn_treasurehunt_png',
  ];
  await givePictures(Object.fromEntries(keys.map((key) => [key, [80, 80]] as const)));
});
beforeEach(() => {
  opened.length = 0;
  server = openClient();
  // Later sources win: the recorders below replace the functions of the same name from touches.
  Object.assign(CONFIG, touches, {
    openVerShow: (then: () => void) => then(),
    openZeroGunGift: opens('zeroGun'),
    openNotice: opens('notices'),
    openMonthGift: opens('month'),
    // Not there yet.
    openXsdy: () => isPassedOver(),
    openWjbz: opens('endless'),
  });
  initRoomCards();
  GlobalManager.scenes.hall = () => new FishMainMediator(new FishMainView());
});

/**
 * Logs in and leaves the hall standing. The tests use 0 and 1 for newcomers and -1 for a player
 * past the guide; more overrides the default player, who has gun 1 and 500 coins.
 */
const enter = async (newbieGuideId: number, more: object = {}): Promise<void> => {
  await loadTables();
  GlobalManager.login2hall();
  const playerInfo = new AppMsg.PlayerInfo({ userId: 7, nickName: '小丑', coins: 500, maxGunId: 1, ...more });
  say(
    Id.LoginRes,
    new AppMsg.LoginRes({ state: 1, isReal: 1, newbieGuideId, systemTime: 1_000_000, playerInfo, zeroGiftId: 803 }),
  );
  step(600);
};

test.each([
  ['takes his gift', true],
  ['gets no answer', false],
])('a newcomer %s, is free of the guide and asked into a room, once', async (_what, answers) => {
  await enter(0);
  expect(sent()).toContain(Id.GetNewPlayerGift);
  if (answers) say(Id.GetNewPlayerGift, {});
  // Long enough for the guide to go on without an answer. The answer after it comes second or
  // late, and must not set off another round.
  step(4000);
  say(Id.GetNewPlayerGift, {});
  // Other traffic is left out. Matching an array also compares its length, so a repeated request
  // would fail here.
  const own = server.last.sent.filter(({ id }) => id === Id.GuideReq || id === Id.AutoInRoomMsg);
  expect(own).toMatchObject([
    { id: Id.GuideReq, message: { guideId: 999 } },
    { id: Id.GuideReq, message: { guideId: 4_294_967_295 } },
    { id: Id.AutoInRoomMsg },
  ]);
  say(Id.AutoInRoomMsg, new AppMsg.AutoInRoomMsg({ roomVoId: 1 }));
  expect(server.last.sent.at(-1)).toMatchObject({ id: Id.RoomFishVoIdReq, message: { roomid: 1 } });
});

test('a tap anywhere takes the gift, once, and leads into the first room', async () => {
  await enter(1);
  Director.pushView(new NewPlayerMediator(new NewPlayerGiftView()));
  step(600);
  // Emptied after the login, so that just the messages caused by the taps are compared.
  server.last.sent.length = 0;
  tapAt(40, 40);
  tapAt(40, 40);
  expect(sent()).toEqual([Id.GetNewPlayerGift]);
  say(Id.GetNewPlayerGift, {});
  step(600);
  expect(sent().slice(1)).toEqual([Id.GuideReq, Id.GuideReq, Id.AutoInRoomMsg]);
});

test('an open card leads in after its show, a locked one says why and offers help', async () => {
  await enter(-1);
  // Goes down by position, not by name: another layer in the card strip would break this path.
  // With gun 1 the first room is open and the second locked.
  const [first, second] = find('classicItemGroup').children[0].children[0].children[0].children;
  tap(second);
  expect(texts().some((text) => text.includes('炮倍需要大于'))).toBe(true);
  expect(opened).toEqual([['zeroGun']]);
  tap(first);
  // The second tap must not lead to a second request.
  tap(first);
  // Nothing may be sent at 700, and exactly one request by 900: entering waits for the card's
  // show.
  step(700);
  expect(sent()).not.toContain(Id.RoomFishVoIdReq);
  step(200);
  expect(sent().filter((id) => id === Id.RoomFishVoIdReq)).toHaveLength(1);
});

test('the longest name ends before the VIP level', async () => {
  // W is among the widest letters, so sixteen of them try the room for the name; 32 must stay free
  // before the VIP button.
  await enter(-1, { nickName: 'W'.repeat(16) });
  const name = find<Label>('user_name');
  expect(name.x + name.textWidth).toBeLessThanOrEqual(find('vipBtn').x - 32);
});

test('the hint at the exchange leaves it in sight', async () => {
  await enter(-1, { matchGuide: 2 });
  step(700);
  expect(texts()).toContain('点击图标, 进入\n[ 渔票页面 ]');
  const bubble = find('talkGroup');
  // The lower edge of the bubble has to lie above the top of the button it speaks of.
  expect(bubble.y + bubble.height).toBeLessThan(placeOf(find('exchangeBtn')).y);
});

test('the start button asks for the best room, and leads there', async () => {
  await enter(-1);
  tap(find('start_btn'));
  expect(sent().at(-1)).toBe(Id.AutoInRoomMsg);
  say(Id.AutoInRoomMsg, new AppMsg.AutoInRoomMsg({ roomVoId: 1 }));
  expect(server.last.sent.at(-1)).toMatchObject({ id: Id.RoomFishVoIdReq, message: { roomid: 1 } });
});

// Both sides of the limit: gun 33 shows the door, 32 doesn't.
test.each([
  [33, true],
  [32, false],
])('with gun %i the door to the world boss shows while it is told: %s', async (maxGunId, shown) => {
  await enter(-1, { maxGunId });
  // The end lies 60 seconds after the login's system time, and enter has already stepped 600
  // milliseconds, so the countdown reads 00:59.
  const tell = (status: number): void =>
    say(Id.WorldBoss1Message, new AppMsg.WorldBoss1Message({ status, time: 60, etime: 1_000_060 }));
  tell(2);
  expect(texts(find('nrightGroup')).includes('00:59')).toBe(shown);
  if (shown) tap(find('WorldBossButton'));
  const asked = server.last.sent.filter(({ id }) => id === Id.RoomFishVoIdReq).map(({ message }) => message);
  // With the smaller gun nothing is tapped, and the empty array demands that no room was asked
  // for.
  expect(asked).toMatchObject(shown ? [{ roomid: 4001 }] : []);
  tell(3);
  expect(texts(find('nrightGroup'))).not.toContain('00:59');
});

test('the drawer for treasures holds the draws that run', async () => {
  await enter(-1);
  say(Id.ActivityCenter, new AppMsg.ActivityCenter({ info: [new AppMsg.ACItem({ id: 13 })] }));
  say(Id.ClientParamRes, new AppMsg.ClientParamRes());
  tap(find('FindButton'));
  step(300);
  const [drawer] = find('findGroup').children;
  // Keeps the children whose label ends in Button; other parts of the drawer don't count.
  const names = drawer.children.map(({ label }) => label).filter((label) => label?.endsWith('Button'));
  expect(names).toEqual(['QlzlButton']);
});

test('pop-ups come one by one; what is not there yet gives its turn to the next', async () => {
  await enter(-1);
  Director.getModelByKey(HistoryModel).setVerShow('91009');
  AutoFFPopUtils.isHandPoBing = AutoFFPopUtils.isRoomNext = true;
  say(Id.ShopPushMsg, new AppMsg.ShopPushMsg({ type: 2, shopIds: [60, 26, 1013, 1008], expireTime: [9000, 0, 0, 0] }));
  expect(opened).toEqual([['month']]);
  AutoFFPopUtils.next();
  step(50);
  // The stub of openXsdy records nothing and passes its turn on, so one call of next gets as far
  // as the endless offer.
  expect(opened).toEqual([['month'], ['endless']]);
});

test('one drawer at a time, and none over what is opened', async () => {
  await enter(-1);
  tap(find('welfaceBtn'));
  step(300);
  tap(find('ycBtn'));
  step(300);
  // Opening the second drawer has closed the first.
  expect([shows(find('giftGroup')), shows(find('ycGroup'))]).toEqual([false, true]);
  tap(find('moreBtn'));
  step(300);
  tap(find('noticeBtn'));
  step(300);
  // The notice closes the menu it was opened from as well.
  expect([opened, shows(find('ycGroup')), shows(find('moreGroup'))]).toEqual([[['notices']], false, false]);
});

test('the menu in the corner gives the column below it back with a touch anywhere', async () => {
  await enter(-1);
  const moreGroup = find('moreGroup');
  const column = find('nrightGroup');
  // The menu first, then the column: one of them shows at a time.
  const seen = (): boolean[] => [shows(moreGroup), shows(column)];
  tap(find('moreBtn'));
  step(300);
  expect(seen()).toEqual([true, false]);
  tapAt(640, 420);
  step(300);
  expect(seen()).toEqual([false, true]);
  tap(find('moreBtn'));
  step(300);
  // A second press on the button has to close the menu, not close it and open it again.
  tap(find('moreBtn'));
  step(300);
  expect(seen()).toEqual([false, true]);
});

test('a match that opens beyond the edge comes into sight with its key to start', async () => {
  await enter(-1);
  // Noon by local time, within the hours from 9 to 21 in any time zone; a closed match would
  // ignore the tap on its start button. It must be set before the page is made, as the cards get
  // their state in its constructor.
  GlobalManager.setServerTime(new Date(2026, 0, 1, 12).getTime() / 1000);
  const page = stage.addChild(new MatchView());
  // Outlasts the float's ride of 300 + 200 + 300, during which the cards take no taps.
  step(2000);
  // The third card, whose panel reaches beyond the edge when it opens. Comparing it with row 2 of
  // the table holds as long as the page leaves out none of the first three rows.
  const card = page.matchListGroup.children[2] as DjsListItemView;
  tap(card.leftGroup);
  // Outlasts the slide of 250 that brings the start button into sight.
  step(500);
  tap(card.startBtn);
  expect(CONFIG.subMatchId).toBe(T_Match_Table.getVoListByRoomId(Room.DjsRoom)[2].id);
});

test('the falls of the camps stand in runs, the last one first', () => {
  // The bossId is the index, 0 to 3. Only neighbours of the same group join: 0 and 1 form a run, 2
  // stands alone, and 3 starts a new run although its group is 1 again. The runs are turned round,
  // the order within a run isn't.
  const falls = [1, 1, 2, 1].map((group, bossId) => new AppMsg.BossFightHistoryInfo({ group, bossId }));
  expect(runsOf(falls).map((run) => run.map(({ bossId }) => bossId))).toEqual([[3], [2], [0, 1]]);
});
