/*
 * Runs a whole room with two seated players against a fake server and checks what the player sees,
 * what is sent and how many coins are shown. Before each test a new session, view and mediator are
 * made and put on screen; some tests then replace the view with one of their own. Server messages
 * go in through `say`, fish through `swim` or an AddFish message, and time moves by the
 * synchronous `step` or the awaited `pass`. Coins and items often land late, so many tests check
 * once while a win is on its way and again after it has arrived.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, givePictures, pass, press, release, shows, step, tap, tapAt, texts } from '../../../test/stage';
import { leavePond, sitDown } from '../../../test/stage/pond';
import { Scene } from '../../../test/stage/session';
import type { FakeServer } from '../../../test/stage/socket';
import { PATHS } from '../../config/data/paths';
import { PropEnum } from '../../config/enums/items';
import { AddFishType, BankruptStauts, FunctionKillType } from '../../config/enums/pond';
import { CommonEnum, RequesetRoomState } from '../../config/enums/status';
import { T_Fish_Table } from '../../config/fish';
import { T_Roomtask_Table, T_Task_Table } from '../../config/rooms';
import { CONFIG } from '../../core/CONFIG';
import { Announcement } from '../../core/effects/Announcement';
import { WeakGuideTips, WON_WARHEAD } from '../../core/guide/WeakGuideTips';
import { DjsObj } from '../../core/model/DjsObj';
import { OnHookModel, SkillAutoRelease } from '../../core/model/OnHookModel';
import { RoomModel } from '../../core/model/RoomModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { bossBody } from '../../core/res/bossArt';
import { loadGroup } from '../../core/res/loading';
import { Director } from '../../core/screens/Director';
import { SimpleMediator } from '../../core/screens/SimpleMediator';
import { um } from '../../core/session/player';
import { syncItem } from '../../core/session/rewards';
import { rcvPondFishes } from '../../core/session/seats';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { HandEnum, HandUtils } from '../../core/ui/HandUtils';
import { startLoading } from '../../core/ui/UIUtil';
import { TimeUtil } from '../../core/util/TimeUtil';
import { Group, stage } from '../../engine/display';
import { isLoaded, useResourceList } from '../../engine/resources';
import type { Label } from '../../engine/text';
import { AppMsg, MsgActionDefine as Id } from '../../proto';
import { middle } from '../shows/Spotlight';
import { RoomMediator } from './RoomMediator';
import { RoomView } from './RoomView';

const ME = 7;
const OTHER = 8;
const PURSE = 1_000_000;
const CHEAP = 30;
const GOLD = 10001;
const CRYSTAL_OF_GUNS = 70001;
/** The kind of task that asks for a better gun. */
const REACH_GUN = 2;

let server: FakeServer;
let room: RoomView;
let desk: RoomMediator;

/**
 * -1 stands for somebody who is not seated, so that a player who left can be told from one with 0
 * coins.
 */
const coins = (id = ME): number => Director.getModelByKey(RoomModel).getRoomerById(id)?.getCoins() ?? -1;
const sent = (id: number): object[] =>
  server.lines.flatMap((line) => line.sent.filter((packet) => packet.id === id).map(({ message }) => message));
const say = (id: number, message: object): void => server.last.say(id, message);
/**
 * The test picks the uid itself, so that later messages can name the same fish.
 */
const swim = (uid: number, kind = CHEAP): void =>
  room.arrivals.addUnitFish(AddFishType.FISH, [uid], kind, PATHS[0].id, 640, 300);
/**
 * `more` is spread last and so replaces the defaults: with getItems in it, the gold made from
 * `count` is not sent at all.
 */
const caught = (fishId: number, count: number, userId = ME, more: object = {}): void =>
  say(Id.FishingHitRes, {
    status: 0,
    fishingHit: [{ userId, fishId, voId: CHEAP, bulletCost: 10, getItems: [{ itemId: GOLD, count }], ...more }],
  });

beforeEach(async () => {
  server = await sitDown([ME, OTHER], PURSE);
  room = new RoomView();
  desk = new RoomMediator(room);
  Director.repleaceView(desk);
});
afterEach(leavePond);

test('a shot is told, a hit is asked about, and what it brings lands once', () => {
  swim(57);
  step(400);
  // Aiming at the fish's own lock point makes the bullet meet it, so that a hit request follows
  // within the next second and a half.
  const at = room.getFishList()[0].getActor().lockPoint();
  press(at);
  step(60);
  release(at);
  step(1500);
  expect(sent(Id.FishingGunReq)).toHaveLength(1);
  expect(sent(Id.FishingHitReq)).toMatchObject([{ fishId: 57 }]);
  const before = coins();
  expect(before).toBeLessThan(PURSE);
  caught(57, 500);
  // A total that comes while the coins fly holds them already.
  say(Id.UserBalanceRes, { userId: ME, coins: before + 500 });
  // The total already holds the 500 that are still flying, so the shown coins must stay at
  // `before`. Taking the total as it is and then landing the coins would end at before + 1000.
  expect([coins(), room.getFishList()]).toEqual([before, []]);
  step(6000);
  expect(coins()).toBe(before + 500);
});

test('nothing lies over what time in the pond has brought', () => {
  // Counted before both calls, so a window that either of them leaves open would show up as a
  // difference.
  const open = Director.windows.length;
  startLoading();
  say(Id.GetTomorrowRes, { type: 3 });
  expect(Director.windows.length).toBe(open);
});

test('the gift for time in the pond is there again after midnight, also behind an open window', () => {
  const window = Object.assign(new SimpleMediator(new Group(), 'event'), { destroy: () => {} });
  // The window in front listens for the same message as the room behind it. The request below
  // proves that the room hears it all the same.
  window.hear(Id.DayResetMsg, () => {});
  Director.pushView(window);
  const before = sent(Id.GetTomorrowReq).length;
  say(Id.DayResetMsg, {});
  say(Id.ClientParamRes, {});
  expect(sent(Id.GetTomorrowReq).length).toBeGreaterThan(before);
});

test('the last gift of a day, seen over midnight, makes room for the next', async () => {
  const told: number[] = [];
  desk.subscrib(NotifyEnum.FRESH_TOMORROW, (kind: number) => told.push(kind));
  say(Id.GetTomorrowRes, { type: 3, isEnd: 1, getItem: [{ itemId: PropEnum.FORGE_STONE, count: 5 }] });
  // The new day's state arrives while the last gift of the old one is still on show, before the
  // tap that closes it. The expected list is exact, so a repeated or reversed notification fails.
  say(Id.GetTomorrowRes, { type: 0, isEnd: 0 });
  await pass(3);
  tapAt(640, 600);
  await pass(1);
  expect(told).toEqual([0, 9]);
});

// `seen` holds the running number of openings at three moments: while the finger is down, after it
// is lifted, and after the same message came again. [0, 1, 1] is therefore one opening in total.
test.each([
  ['comes once in a visit, and not under a finger that fires', 0, [0, 1, 1]],
  ['has been seen by who is back on his line', 1, [0, 0, 0]],
])('the gift for time in the pond %s', async (_what, reConnect, seen) => {
  const open = vi.fn();
  Object.assign(CONFIG, { reConnect, openTomorrowGift: () => loadGroup('gift', undefined, open) });
  // An empty `gift` group lets loadGroup finish without files, so `open` is called as soon as the
  // room really asks for the gift.
  useResourceList({ resources: {}, groups: { gift: [] } }, '');
  room.getMyRoomer()?.setGunRate(3);
  const told: number[] = [];
  const look = async (): Promise<void> => {
    await pass(3);
    told.push(open.mock.calls.length);
  };
  press({ x: 640, y: 300 });
  say(Id.GetTomorrowRes, { type: 0, leftCount: 3 });
  await look();
  release({ x: 640, y: 300 });
  await look();
  say(Id.GetTomorrowRes, { type: 0, leftCount: 3 });
  await look();
  // Put back before the assertion, because CONFIG is shared and a failing expect would skip what
  // follows it.
  CONFIG.reConnect = 0;
  expect(told).toEqual(seen);
});

test('free time of auto fire stands still while a skill fires', () => {
  CONFIG.autoCD = 60;
  say(Id.FreeAutoShootRes, { state: 1 });
  // A little over two seconds, so two whole ones are taken off: 60 - 2 = 58. The three seconds
  // under the running skill then take off nothing.
  step(2100);
  expect(CONFIG.autoCD).toBe(58);
  say(Id.UseItemRes, { userId: ME, itemId: PropEnum.LOCK, state: 1 });
  step(3000);
  expect(CONFIG.autoCD).toBe(58);
});

test('a caught forge stone shows how far the next gun is', () => {
  swim(57);
  step(17);
  expect(shows(find('updateGunCost'))).toBe(false);
  // The getItems given here replace the default gold, so the catch brings one forge stone and no
  // coins. The hint is up half a second later and gone after four more seconds.
  caught(57, 0, ME, { getItems: [{ itemId: PropEnum.FORGE_STONE, count: 1 }] });
  step(500);
  expect(shows(find('updateGunCost'))).toBe(true);
  step(4000);
  expect(shows(find('updateGunCost'))).toBe(false);
});

test('what brings the next gun stays under the finger until it is claimed', () => {
  um().setCurGunID(1);
  syncItem(ME, [{ itemId: PropEnum.FORGE_STONE, count: 1, expried: 0 }]);
  // Twenty seconds are far more than the hint for a stone that is not enough stays up, so what is
  // still shown here waits for the tap.
  step(20_000);
  expect(shows(find('numLab'))).toBe(true);
  tap(find('send'));
  expect(sent(Id.UpgradeOrForgeReq)).toHaveLength(1);
  // The server has not answered the request in this test; the tap alone has to make the hint go.
  step(4000);
  expect(shows(find('numLab'))).toBe(false);
});

test('the key lights up once all is there that the next gun is forged from', () => {
  // Room type and gun are set before a new view is built, because the one from beforeEach was made
  // for other values.
  um().setRoomType(RequesetRoomState.ROOM6);
  um().setCurGunID(15);
  room = new RoomView();
  Director.repleaceView(new RoomMediator(room));
  step(500);
  const key = (): string => room.getRoomUI().unLockBmp.key;
  syncItem(ME, [{ itemId: PropEnum.FORGE_STONE, count: 100, expried: 0 }]);
  // A hundred forge stones alone must not light the key at gun 15. It changes its picture with the
  // second material, without time passing in between.
  expect(key()).toBe('unlockGunBtn_png');
  syncItem(ME, [{ itemId: CRYSTAL_OF_GUNS, count: 100, expried: 0 }]);
  expect(key()).toBe('unlockGunBtn1_png');
});

test.each([
  ['auto play used by itself', true, false],
  ['the player tapped', false, true],
])('why a strike was refused is told when %s: %s', (_who, isAuto, told) => {
  swim(57);
  step(400);
  say(Id.UseItemRes, { userId: ME, itemId: PropEnum.LOCK, state: 1 });
  // A fixed score keeps the outcome from depending on the fish's own data.
  vi.spyOn(room.getFishList()[0].getActor(), 'getFishScore').mockReturnValue(1000);
  _Notification_.send(NotifyEnum.KILL_SOON, { skillType: 2, isAuto });
  expect(sent(Id.UseKillSoonReq)).toHaveLength(1);
  // Both cases get the same refusal. Only the isAuto of the request made before differs, so the
  // room has to remember who asked until the answer comes.
  say(Id.UseKillSoonRes, { userid: ME, type: 2, code: 2, subId: 0 });
  expect(texts().includes('金币不足无法释放该技能~')).toBe(told);
});

// The last column is what must have been sent when the horn is used while the other player's game
// waits. toMatchObject compares the length of arrays, so the empty list does demand that no
// request went out.
test.each([
  ['chests keep no horn', FunctionKillType.BOX_START, [{ itemId: PropEnum.CALL }]],
  ['wheel keeps horns', FunctionKillType.LUCKY_WHEEL_1, []],
])("another player's %s waiting", (_what, fishFunctionType, used) => {
  swim(57);
  step(400);
  syncItem(ME, [{ itemId: PropEnum.CALL, count: 1, expried: 0 }]);
  say(Id.FunctionFishHitRes, { userId: OTHER, fishFunctionType, param: '2' });
  _Notification_.send(NotifyEnum.USE_CALLFISH, { propid: PropEnum.CALL, index: 1 });
  expect(sent(Id.UseItemReq)).toMatchObject(used);
});

test("another player's guns rest until his last game is over, chests included", () => {
  const { BOX_START, LUCKY_WHEEL_1 } = FunctionKillType;
  const wins = (fishFunctionType: number): void =>
    say(Id.FunctionFishHitRes, { userId: OTHER, fishFunctionType, param: '2' });
  // The second player of sitDown has seat 1; this message names the seat and not the user.
  const ends = (roomState: number): void => say(Id.UserRoomStateRes, { seatId: 1, roomState, endRate: 75 });
  // Tells whether he is shooting now: bullets from before get two seconds to land, the balance is
  // set back to PURSE, and coins missing after one more second must come from new shots.
  const fires = (): boolean => {
    // What flies already still hits.
    step(2000);
    say(Id.UserBalanceRes, { userId: OTHER, coins: PURSE });
    step(1000);
    return coins(OTHER) < PURSE;
  };
  swim(57);
  step(400);
  // The lock and its target make the other player's gun fire by itself, as nobody taps for him.
  say(Id.UseItemRes, { userId: OTHER, itemId: PropEnum.LOCK, state: 1 });
  say(Id.UseLockItem, { userId: OTHER, fishId: 57, gunIndex: 0 });
  expect(fires()).toBe(true);
  // Two games are open at once. Ending the wheel leaves the chest game open, so the gun still
  // rests, and it wakes with the second end.
  wins(LUCKY_WHEEL_1);
  wins(BOX_START);
  expect(fires()).toBe(false);
  ends(LUCKY_WHEEL_1);
  expect(fires()).toBe(false);
  ends(BOX_START);
  expect(fires()).toBe(true);
});

test('what others tell of an own show neither wakes the gun in the next game nor pays again', () => {
  const { LUCKY_WHEEL_1, LUCKY_BAOJIAN, LUCKY_LX } = FunctionKillType;
  say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType: LUCKY_WHEEL_1, param: '[]' });
  // Neither state is that of the wheel the player is in, and both carry 100 gold for his own seat.
  // The gun must stay paused and the purse must not grow by 100 or 200.
  for (const roomState of [LUCKY_BAOJIAN, LUCKY_LX]) {
    say(Id.UserRoomStateRes, { seatId: 0, roomState, endRate: 75, items: [{ itemId: GOLD, count: 100 }] });
  }
  expect([room.getMyRoomer()?.getPauseFire(), coins()]).toEqual([true, PURSE]);
});

test('the music of bosses goes on until the last of them has gone', () => {
  const boss = 2;
  const own = SoundMgr.music;
  // Ends one boss as the server does: the countdown reaches 0, the fish is removed, and the music
  // gets time to change.
  const leaves = (fishUid: number): void => {
    say(Id.BossCountDownMsg, { type: 1, fishId: boss, countDown: 0 });
    say(Id.FishRemoveMsg, { fishUid });
    step(1500);
  };
  swim(57, boss);
  swim(58, boss);
  const theirs = SoundMgr.music;
  expect(theirs).not.toBe(own);
  leaves(57);
  expect(SoundMgr.music).toBe(theirs);
  // A bonus game has put on its own music while boss 58 is still there, so its end must lead back
  // to the music of bosses and not to that of the room.
  SoundMgr.playBGM('game');
  _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false, isGameOver: true });
  expect(SoundMgr.music).toBe(theirs);
  leaves(58);
  expect(SoundMgr.music).toBe(own);
});

test('a boss that leaves while a bonus game plays leaves the game its music', () => {
  const own = SoundMgr.music;
  // Makes the room believe that a bonus game is running without starting one.
  const playing = vi.spyOn(desk.games, 'playing', 'get').mockReturnValue(true);
  SoundMgr.playBGM('game');
  _Notification_.send(NotifyEnum.CHANGE_BG_SOUND, { isBoss: false });
  step(3000);
  expect(SoundMgr.music).toBe('game');
  playing.mockRestore();
  // No second notification is sent: the wish for the room's music has to outlast the game and be
  // met once the game is over.
  step(1500);
  expect(SoundMgr.music).toBe(own);
});

test.each([
  [ME, true],
  [OTHER, false],
])('a fish caught by %i cries as that catch', (userId, own) => {
  const cried = vi.spyOn(SoundMgr, 'playFishDeathSound');
  swim(57);
  caught(57, 500, userId);
  // The exact list of calls also rules out that the fish cries twice.
  expect(cried.mock.calls).toEqual([[CHEAP, own]]);
  cried.mockRestore();
});

test('a bomb scatters its win over the pond and brings it once', async () => {
  const sounds = vi.spyOn(SoundMgr, 'playSound');
  for (const uid of [57, 58]) swim(uid);
  const getItems = [{ itemId: GOLD, count: 500 }];
  // The first fish carries the whole win and the second an empty list, so both have to go while
  // 500 is paid once.
  const fishingHit = [
    { userId: ME, fishId: 57, getItems },
    { userId: ME, fishId: 58, getItems: [] },
  ];
  say(Id.RandomFishHitRes, { userId: ME, fishId: 57, fishFunctionType: 4, fishingHitback: [{ fishingHit }] });
  step(600);
  // Part of the show comes by dynamic import, so loading has to settle between the two steps;
  // otherwise no time would pass for it once it is there.
  await vi.dynamicImportSettled();
  step(600);
  expect(sounds.mock.calls.flat()).toContain('boss_coins1');
  // After 1.2 seconds the coins are heard but both fish are still in the pond. They go, and the
  // win counts, later in the show.
  expect(room.getFishList()).toHaveLength(2);
  step(8000);
  expect([coins(), room.getFishList()]).toEqual([PURSE + 500, []]);
  sounds.mockRestore();
});

test('a refused hit gives the price back', () => {
  say(Id.FishingHitRes, { status: 1, fishingHit: [{ userId: ME, bulletCost: 100 }] });
  // No shot was fired in this test, so the returned price lies on top of the purse: 1,000,000 +
  // 100.
  expect(coins()).toBe(PURSE + 100);
});

test('who runs out of coins has at once what still flies to him', () => {
  swim(57);
  step(17);
  caught(57, 500);
  // Spends the whole purse while 500 are in the air. The shown amount would be 0, so the 500 count
  // at once, and they must not be added again when the coins land.
  room.hits.reduceRoomerCoins(room.getMyRoomer()!, coins());
  expect(coins()).toBe(500);
  step(8000);
  expect(coins()).toBe(500);
  // A shot that costs more than is shown takes the rest from there as well.
  swim(58);
  step(17);
  caught(58, 5000);
  room.hits.reduceRoomerCoins(room.getMyRoomer()!, 700);
  // 500 shown + 5000 in the air - 700 for the shot = 4800.
  expect(coins()).toBe(4800);
  // And so does a total that leaves nothing to shoot with.
  swim(59);
  step(17);
  caught(59, 5000);
  say(Id.UserBalanceRes, { userId: ME, coins: 5000 });
  // The total of 5000 holds the 5000 still flying, which would leave 0 to show, so they count
  // right away. Adding them to the total would give 10,000.
  expect(coins()).toBe(5000);
});

test('somebody sits down, plays and leaves without touching the others', () => {
  const guest = 9;
  const hasBase = (): boolean => shows(find('zuoGroup_3'));
  expect(hasBase()).toBe(false);
  say(Id.IntoRoomRes, {
    playerInfo: [{ userId: guest, position: 3, nickName: '海星', gunId: 1, coins: 900, batterySkinId: 20000 }],
  });
  // The newcomer has his 900, and the other two keep their purses. His base appears only with him
  // and goes with him below.
  expect([coins(guest), coins(), coins(OTHER), hasBase()]).toEqual([900, PURSE, PURSE, true]);
  say(Id.FishingGunRes, { userId: guest, gun: { angle: 30, gunIndex: 0, bulletId: 1 } });
  step(17);
  expect(room.getBulletList()).toHaveLength(1);
  say(Id.QuitRoom, { userId: guest, position: 3 });
  expect([coins(guest), coins(OTHER), hasBase()]).toEqual([-1, PURSE, false]);
});

test.each([
  ['the own', '海星', false],
  ["another's", '海马', true],
])('the card of %s catch never tells the win before its show does', (_whose, userName, atOnce) => {
  // The message carries a name and no user id, so the name decides here whose catch it is.
  um().setUserName('海星');
  // Occupies the middle of the screen as a running show would. Taking the group off the stage
  // frees the place, and the player's own card may follow.
  const show = middle.take(stage.addChild(new Group()));
  say(Id.HitNotice, { fishid: 7, userName, userVip: 1, coinNum: 500, isCoin: 1 });
  step(1000);
  expect(texts().includes(userName)).toBe(atOnce);
  show.removeFromParent();
  step(1000);
  expect(texts()).toContain(userName);
});

test('nobody stays in a pond that has stopped answering', () => {
  // The server gives no answer to the wish to leave. Nothing happens for 4 seconds, and by 5.5
  // seconds a new connection has been opened.
  _Notification_.send(NotifyEnum.CLICK_EXIT_ROOM);
  const { length } = server.lines;
  step(4000);
  expect(server.lines).toHaveLength(length);
  step(1500);
  expect(server.lines).toHaveLength(length + 1);
});

test('a first task slides in, is done when the server says so, and pays', () => {
  const [task] = T_Task_Table.getAllVo();
  // Speaks in steps still missing: tell(1) puts the task one short of its target, tell(0) reaches
  // it.
  const tell = (missing: number): void =>
    say(Id.RoomTaskStartRes, { taskId: task.id, taskStatus: Number(task.target) - missing });
  tell(1);
  step(400);
  press({ x: 640, y: 200 });
  step(60);
  release({ x: 640, y: 200 });
  // The last shot is still on its way, and may be given back.
  expect(shows(find('doneBmp'))).toBe(false);
  tell(0);
  expect(shows(find('doneBmp'))).toBe(true);
  tap(find('descLab'));
  expect(sent(Id.GetRoomTaskAwardReq)).toEqual([{ taskId: task.id }]);
  const before = coins();
  say(Id.GetRoomTaskAwardRes, { getItems: [{ itemId: GOLD, count: 700 }] });
  // The mark goes with the answer, while the 700 coins still have to fly and are counted later.
  expect(shows(find('doneBmp'))).toBe(false);
  step(6000);
  expect(coins()).toBe(before + 700);
});

test('a task counts the shots that fly or were paid, and never ahead of the server for long', () => {
  const task = T_Task_Table.getAllVo()[0];
  const tell = (taskStatus: number): void => say(Id.RoomTaskStartRes, { taskId: task.id, taskStatus });
  // parseInt stops at the first character that is no digit, so what follows the count in the label
  // does not matter.
  const reached = (): number => Number.parseInt(find<Label>('proLab').text, 10);
  const shoot = (): void => {
    press({ x: 640, y: 300 });
    step(17);
    release({ x: 640, y: 300 });
    step(17);
  };
  tell(0);
  shoot();
  // The bullet still in the air counts already, so one shot after 0 reads 1. Its hit must not
  // count it a second time below.
  expect(reached()).toBe(1);
  swim(57);
  step(1500);
  expect([sent(Id.FishingHitReq).length, reached()]).toEqual([1, 1]);
  say(Id.FishingHitRes, { status: 1, fishingHit: [{ userId: ME, bulletCost: 100 }] });
  // The refusal gives the shot back, and the count falls from 1 to 0.
  expect(reached()).toBe(0);
  // Two reports in a row, the later one lower: the display has to follow the server down from 3 to
  // 2.
  tell(3);
  tell(2);
  expect(reached()).toBe(2);
  const target = Number(task.target);
  tell(target - 1);
  shoot();
  // The shot that would finish the task is held back while it flies. It counts once it has hit, so
  // the target shows up only below.
  expect(reached()).toBe(target - 1);
  swim(58);
  step(1500);
  expect(reached()).toBe(target);
});

test('a task is announced as done once, though its last shot was given back before', async () => {
  const banners = vi.spyOn(Announcement.prototype, 'play');
  const task = T_Task_Table.getAllVo()[0];
  const tell = (missing: number): void =>
    say(Id.RoomTaskStartRes, { taskId: task.id, taskStatus: Number(task.target) - missing });
  tell(1);
  await pass(5);
  // Done, one short again, and done again, as when a shot is given back. The second completion
  // must stay without a banner.
  tell(0);
  tell(1);
  await pass(3);
  tell(0);
  await pass(3);
  expect(banners.mock.calls.flat()).toEqual(['ef_taskStart', 'ef_taskComplete']);
  banners.mockRestore();
});

test('the finger leaves the next gun as soon as its task is done, however that came', () => {
  // The non-null assertion relies on the table having a task of this type for room 0.
  const task = T_Task_Table.getAllVo().find(({ roomid, type }) => roomid === 0 && type === REACH_GUN)!;
  const tell = (taskStatus: number): void => say(Id.RoomTaskStartRes, { taskId: task.id, taskStatus });
  tell(0);
  say(Id.CommonStatus, { code: CommonEnum.FINGER, msg: '2' });
  step(500);
  expect(HandUtils.points(HandEnum.UPGRADE_GUN)).toBe(true);
  tell(Number(task.target));
  // Checked without a step in between: the finger has to go within the handling of the message,
  // not in a later frame.
  expect(HandUtils.points(HandEnum.UPGRADE_GUN)).toBe(false);
});

// Some servers name the prize with the catch as well.
test.each([
  ['catch and show are told', ['catch', 'show'], true],
  ['he has left the view by then', ['catch', 'show'], false],
  ['his show is never told', ['catch'], true],
  ['his show alone is told', ['show'], true],
])('a boss with a show of his own pays once when %s', (_what, messages, swims) => {
  const [voId, fishFunctionType] = [228, 51];
  // Taken before the win, so that the three cards are checked as a gain over what the bag held
  // already.
  const held = CONFIG.getPropNum(PropEnum.RAGE);
  const getItems = [
    { itemId: GOLD, count: 500 },
    { itemId: PropEnum.RAGE, count: 3 },
  ];
  if (swims) swim(57, voId);
  step(400);
  // The count of 0 is never sent, because getItems in the last argument replaces it.
  if (messages.includes('catch')) caught(57, 0, ME, { voId, getItems });
  if (messages.includes('show')) {
    say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType, param: '[[1,2,3],[7]]', getItems });
  }
  // A minute gives the show time to end, and the case where no show is told time to pay as well.
  // With both messages the result must still be 500 and 3, not 1000 and 6.
  step(60_000, 50);
  expect([coins(), CONFIG.getPropNum(PropEnum.RAGE)]).toEqual([PURSE + 500, held + 3]);
});

test('bonus games in the same place wait for each other, and the gun rests until the last own one is over', () => {
  const { manager } = desk.games;
  const begun: string[] = [];
  // start only notes its param, so a game never ends by itself and `over` decides when the next
  // one may begin.
  vi.spyOn(manager, 'start').mockImplementation((_gid, { param }) => begun.push(param));
  const win = (param: string, fishFunctionType: number): void =>
    say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType, param, getItems: [{ itemId: GOLD, count: 100 }] });
  const over = (resGroups: string): void => {
    _Notification_.send(NotifyEnum.CLEAR_LUCKY_GAME, { gid: 0, resGroups, other: false, rate: 0 });
    // Its win is seen first.
    step(1000);
  };
  const rests = (): boolean => room.getMyRoomer()!.getPauseFire();
  // What fills the pond has a line of its own.
  win('dragon', FunctionKillType.LUCKY_ZW);
  win('empress', FunctionKillType.LUCKY_WZT);
  // The second one waits for the first, yet the gun does not rest for either of them.
  expect([begun, rests()]).toEqual([['dragon'], false]);
  over('luckyZW');
  // splice returns what has begun so far and empties the list, so the next check starts from
  // nothing.
  expect(begun.splice(0)).toEqual(['dragon', 'empress']);
  win('first', FunctionKillType.LUCKY_FFBX);
  win('second', FunctionKillType.LUCKY_FFBX);
  win('other', FunctionKillType.LUCKY_ZS);
  // `empress` has not been ended, and still `first` begins at once, so these games wait in another
  // line than those above. `second` and `other` wait behind `first`.
  expect([begun, rests()]).toEqual([['first'], true]);
  over('luckyBox');
  // A game is waiting after each of the first two ends, so the gun stays at rest. It wakes after
  // the third, when none is left.
  expect([begun.at(-1), rests()]).toEqual(['second', true]);
  over('luckyBox');
  expect([begun.at(-1), rests()]).toEqual(['other', true]);
  over('luckyZS');
  expect(rests()).toBe(false);
});

test("another seat's laser leaves the own one its view, its aim and its shot", async () => {
  const type = FunctionKillType.LASER;
  say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType: type });
  await pass(3);
  say(Id.FunctionFishHitRes, { userId: OTHER, fishFunctionType: type });
  await pass(3);
  say(Id.SpecialSkillRes, { type, userid: OTHER, angle: 30, coins: 0 });
  say(Id.SpecialSkillRes, { type, userid: OTHER, coins: 300 });
  await pass(3);
  // The other player's 300 reach him alone. The empty request list shows that his shot did not
  // fire the own laser, which is still waiting.
  expect([sent(Id.SpecialSkillReq), coins(OTHER), coins()]).toEqual([[], PURSE + 300, PURSE]);
  swim(57);
  step(17);
  const at = room.getFishList()[0].getActor().lockPoint();
  press(at);
  release(at);
  tap(find('laserFire'));
  await pass(1);
  // One tap sends two requests with the same target, first step 1 and then step 2. The `step` in
  // the callback is a number and hides the helper of that name.
  expect(sent(Id.SpecialSkillReq)).toMatchObject([1, 2].map((step) => ({ type, ids: [57], step })));
  say(Id.SpecialSkillRes, { type, userid: ME, coins: 500 });
  await pass(3);
  expect([coins(), room.getMyRoomer()!.getLaser()]).toEqual([PURSE + 500, false]);
});

test('fish that were told before the pond stood have swum on since', () => {
  const fish = { type: AddFishType.FISH, fishId: CHEAP, pathId: PATHS[0].id, aliveTime: 2000, speed: 1 };
  Director.getModelByKey(RoomModel).addFishVOIds([CHEAP]);
  // Told while the pond is not filled from it yet: the fish is 2000 old now and has to age by the
  // 700 that pass before fill.
  rcvPondFishes(new AppMsg.PondFishes({ fishes: [new AppMsg.AddFish({ ...fish, uniId: [{ id: 1, count: 1 }] })] }));
  step(700);
  desk.pond.fill();
  // A fish on the same path that starts at age 2000 + 700 = 2700. If waiting time were lost, the
  // first one would lie behind it.
  room.arrivals.addUnitFish(AddFishType.FISH, [2], CHEAP, fish.pathId, 0, 0, 2700, -1, false, 0, 1);
  const [told, alike] = room.getFishList().map((action) => action.getActor().position);
  expect(told).toMatchObject({ x: alike.x, y: alike.y });
});

test('who is bankrupt waits for his relief, takes it and plays on', () => {
  // The relief is due 3 seconds from now. The tap after 2.5 seconds must send no claim, the one
  // after 4 seconds does.
  say(Id.Bankrupt, { userId: ME, state: BankruptStauts.BANKRUPT, canReliefTime: TimeUtil.getCurrTime() + 3 });
  expect(coins()).toBe(0);
  step(2500, 100);
  tap(find('timeTxt'));
  expect(sent(Id.Bankrupt)).not.toContainEqual({ state: 7 });
  step(1500, 100);
  tap(find('timeTxt'));
  expect(sent(Id.Bankrupt)).toContainEqual({ state: 7 });
  say(Id.Bankrupt, { userId: ME, state: BankruptStauts.GET_SUCC, coins: 9000 });
  step(4000);
  expect([coins(), shows(find('goldLab_num_0'))]).toEqual([9000, true]);
  // find throws for what is not there, so this proves that the countdown has been removed and not
  // merely hidden.
  expect(() => find('timeTxt')).toThrow();
});

test('a long task unfolds with each step, and stays open until its reward is taken', () => {
  const task = T_Roomtask_Table.getAllVo()[0];
  const tell = (taskValue: number): void => say(Id.GetRoomTaskRes, { taskId: task.id, taskValue });
  // One short of the target the task opens and folds itself up again within about six seconds. At
  // the target the same time passes, and it must still be there to be tapped.
  tell(task.target - 1);
  step(300);
  expect(shows(find('taskGroup'))).toBe(true);
  step(6000, 100);
  expect(shows(find('taskGroup'))).toBe(false);
  tell(task.target);
  step(6000, 100);
  tap(find('taskTips'));
  expect(sent(Id.GetRoomTaskRewardReq)).toEqual([{ taskId: task.id }]);
});

test('the star river tells how full it is before any news of it', () => {
  expect(find<Label>('poolLab').text).toBe('0 / 5');
});

test('a won warhead is pointed out beside its key, until the room closes', () => {
  _Notification_.send(NotifyEnum.WEAKGUIDE_TIPS, WON_WARHEAD);
  const hint = WeakGuideTips.instance!;
  const key = find('openWarHeadBtn').getBounds();
  // The hint hangs in the shared UI layer and not in the room, so closing the room does not take
  // it along by itself.
  expect(hint.parent).toBe(Director.getUILayer());
  // It has to stand to the right of the key's middle and within its height.
  expect([hint.x > key.x + key.width / 2, hint.y > key.y, hint.y < key.y + key.height]).toEqual([true, true, true]);
  Director.repleaceView(new Scene());
  expect(hint.parent).toBeNull();
});

test('a closed room hears nothing any more, and opens again', () => {
  // Object.entries of a numeric enum also yields the pairs from number to name; the test for a
  // number leaves these out.
  const heard = (): string[] =>
    Object.entries(NotifyEnum).flatMap(([name, id]) =>
      typeof id === 'number' && _Notification_.isHeard(id) ? name : [],
    );
  // Closes the room from beforeEach first, so that `before` holds what is heard without a room.
  // What a second room adds has to be gone after it closes.
  Director.repleaceView(new Scene());
  const before = heard();
  room = new RoomView();
  Director.repleaceView(new RoomMediator(room));
  swim(1);
  step(500);
  Director.repleaceView(new Scene());
  expect(heard()).toEqual(before);
});

test('a boss that leaves before it has entered never comes', () => {
  const boss = 604;
  Director.getModelByKey(RoomModel).addFishVOIds([boss]);
  const enter = (id: number): void =>
    say(Id.AddFish, { type: AddFishType.FISH, fishId: boss, pathId: 900_001, uniId: [{ id }], speed: 1 });
  enter(1);
  // Two of the same kind are on their way, so the removal has to drop the one with uid 1 and leave
  // the other.
  enter(2);
  step(1000);
  say(Id.FishRemoveMsg, { fishUid: 1 });
  step(4000);
  expect(room.getFishList().map((action) => action.getActor().getUniqId())).toEqual([2]);
});

test('the art of a boss is brought while he is announced', async () => {
  const boss = 604;
  Director.getModelByKey(RoomModel).addFishVOIds([boss]);
  const body = 'act_mylgyc_ske_dbbin';
  const resources = { [body]: { type: 'binary', url: body } } as const;
  useResourceList({ resources, groups: {} }, '', { fetch: async () => new Response('bones'), picture: vi.fn() });
  say(Id.AddFish, { type: AddFishType.FISH, fishId: boss, pathId: 900_001, uniId: [{ id: 1 }], speed: 1 });
  await vi.waitFor(() => expect(isLoaded(body)).toBe(true));
  // The file is loaded while the pond is still empty, so loading must have begun with the
  // announcement and not with his entry.
  expect(room.getFishList()).toEqual([]);
  await givePictures({});
});

test.each([604, 7])('shots pass boss %i until his pictures come; where none do, they meet his shadow', async (kind) => {
  let fail = (): void => {};
  // Stays open until `fail` is called, which keeps the pictures on their way for as long as the
  // test needs. The executor runs at once, so `fail` is set before the next line.
  const line = new Promise<never>((_, refuse) => {
    fail = () => refuse(new Error('refused'));
  });
  const [file] = bossBody(T_Fish_Table.getVoByKey(kind)?.resRunUrl ?? '');
  const resources = { [file]: { type: 'binary', url: file } } as const;
  useResourceList({ resources, groups: {} }, '', { fetch: () => line, picture: () => line });
  // A set, because many shots may hit the same fish and only which ones were met matters.
  const met = () => new Set(sent(Id.FishingHitReq).map((hit) => (hit as AppMsg.FishingHitReq).fishId));
  room.arrivals.addWarHeadBossFish(AddFishType.FISH, kind, [1], 900_001);
  const boss = room.getFishList()[0].getActor();
  const burst = vi.spyOn(room.getBulletLayer(), 'addBulletNet');
  step(9000);
  press(boss);
  step(1000);
  say(Id.ChangeAutoLock, { mode: 1, userid: ME });
  say(Id.UseItemRes, { userId: ME, itemId: PropEnum.LOCK, state: 1 });
  step(3000);
  // Neither the finger on him nor the lock makes a bullet burst or costs a coin while his pictures
  // are awaited.
  expect([burst.mock.calls, coins()]).toEqual([[], PURSE]);
  // The gun turns to the first one that can be seen.
  swim(57);
  step(1500);
  expect(met()).toEqual(new Set([57]));
  say(Id.LockItemEnd, { userId: ME, itemId: PropEnum.LOCK });
  say(Id.FishRemoveMsg, { fishUid: 57 });
  fail();
  // Once loading has failed he no longer counts as awaited, and he can be hit under his uid 1
  // although he has no picture.
  await vi.waitFor(() => expect(boss.isAwaited).toBe(false));
  step(10_000);
  expect(met()).toEqual(new Set([57, 1]));
  await givePictures({});
});

test('a bonus game ends though its last picture never comes', async () => {
  const resources = { luckyW_get_tex_png: { type: 'image', url: '', size: [9, 9] } } as const;
  // The promise neither resolves nor rejects, so the game gets no sign of failure and has to end
  // by time alone.
  const never = () => new Promise<never>(() => {});
  useResourceList({ resources, groups: {} }, '', { fetch: never, picture: never });
  const fishFunctionType = FunctionKillType.LUCKY_ROLL_1;
  say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType, param: '[12,2]', getItems: [{ itemId: GOLD, count: 9 }] });
  const over = (): unknown => sent(Id.UserRoomStateRes).length;
  await pass(14);
  expect(over()).toBe(0);
  await pass(16);
  // Exactly one report, so the late end must not be told twice.
  expect(over()).toBe(1);
  await givePictures({});
});

test('auto play uses the cards that it may, and stops after the last of them', () => {
  const cards = { itemId: PropEnum.RAGE, count: 5, expried: 0 };
  syncItem(ME, [cards]);
  room.arrivals.addUnitFish(AddFishType.FISH, [1], CHEAP, PATHS[0].id, 640, 300);
  step(400);
  const auto = Director.getModelByKey(OnHookModel);
  // Five cards are held but the limit is 2, so the stop below comes from the limit and not from an
  // empty bag.
  auto._cur2Num = 2;
  expect(auto.start()).toBe(true);
  step(500);
  expect([shows(find('tipLab')), sent(Id.UseItemReq)]).toEqual([true, [{ itemId: PropEnum.RAGE }]]);
  const grant = (): void => say(Id.UseItemRes, { userId: ME, itemId: PropEnum.RAGE, state: 1 });
  grant();
  swim(2);
  step(20_500, 100);
  grant();
  swim(3);
  step(21_000, 100);
  expect([auto.getUseing(), sent(Id.UseItemReq).length]).toEqual([false, 2]);
  expect(() => find('tipLab')).toThrow();
});

test('auto play uses free cards first, and goes on after it was refused one', () => {
  for (const itemId of [PropEnum.RAGE, PropEnum.FREE_RAGE]) syncItem(ME, [{ itemId, count: 60, expried: 0 }]);
  const auto = Director.getModelByKey(OnHookModel);
  auto.asyncData();
  auto.setSkillAutoRelease(SkillAutoRelease.NoRelease);
  auto.start();
  step(500);
  // The pond is empty, and no card is spent on it. The first fish brings one request, for the free
  // card, though 60 of both kinds are held.
  expect(sent(Id.UseItemReq)).toEqual([]);
  swim(1);
  step(4000, 100);
  expect(sent(Id.UseItemReq)).toEqual([{ itemId: PropEnum.FREE_RAGE }]);
});

test('a card is taken once, however often its player hears that it runs', () => {
  const match = new DjsObj('0,0,0,0,0,0,0,2,2');
  room.getMyRoomer()?.setDjsObj(match);
  for (const itemId of [PropEnum.FREE_RAGE, PropEnum.FREE_CLONE])
    for (let i = 0; i < 2; i++) say(Id.UseItemRes, { userId: ME, itemId, state: 1 });
  // Each of the two cards is reported twice and still counted once: [1, 1] and not [2, 2].
  expect(Object.values(match.skills)).toEqual([1, 1]);
});

test('a warhead closes the window that asked how many, and the next one waits until it is loaded', () => {
  syncItem(ME, [{ itemId: PropEnum.SILVER_WARHEAD, count: 9, expried: 0 }]);
  const { warheads } = room.getRoomUI();
  const fire = (): void => _Notification_.send(NotifyEnum.USE_WARHEAD, { itemid: PropEnum.SILVER_WARHEAD, num: 3 });
  warheads?.useWar(PropEnum.SILVER_WARHEAD, true);
  step(500);
  fire();
  fire();
  // Two orders in a row give one request, and the window that asks for the number stays open until
  // the server has agreed.
  expect([sent(Id.UseWarheadReq).length, shows(find('sendBtn'))]).toEqual([1, true]);
  say(Id.UseWarheadRes, { userId: ME, itemId: PropEnum.SILVER_WARHEAD, addCoins: 5, effect: 2 });
  step(5400, 100);
  expect(() => find('sendBtn')).toThrow();
  // By now the next warhead is loaded, so this order goes out and makes the second request.
  fire();
  expect(sent(Id.UseWarheadReq).length).toBe(2);
});

test('a lesson dims the pond, does what it explains at the next tap, and is reported', () => {
  say(Id.GuideSecRes, { guideSecIndex: 1 });
  const open = (): boolean => texts().includes('点击图标, 使用\n[ 弹头 ]');
  // It begins in calm water.
  step(2600, 100);
  tapAt(640, 300);
  step(600);
  // The first tap brings the dimmed page with its prompt, but the sentence about the warhead must
  // not be there yet. It takes the next tap to open it.
  expect([open(), texts().includes('点击任意处继续')]).toEqual([false, true]);
  tapAt(640, 300);
  step(1500);
  expect(open()).toBe(true);
  tapAt(640, 300);
  // The third tap fires one warhead for the player and reports the lesson under the index it was
  // sent with.
  expect(sent(Id.UseWarheadReq)).toMatchObject([{ itemId: PropEnum.BRONZE_WARHEAD, num: 1 }]);
  expect(sent(Id.GuideSecReq)).toMatchObject([{ guideSecIndex: 1 }]);
  expect(open()).toBe(false);
});
