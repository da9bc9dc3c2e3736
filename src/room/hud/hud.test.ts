/*
 * Plays a whole room against a fake server and checks that the HUD's parts neither cover each
 * other nor catch presses meant as shots. enter() seats the player, builds the room and reports
 * the task as done; the tests then send server messages or presses and move time on with step() or
 * pass(). Stage, player and CONFIG are shared, so each test enters anew and the teardown leaves
 * the pond.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, givePictures, pass, press, release, step, tap } from '../../../test/stage';
import { leavePond, sitDown } from '../../../test/stage/pond';
import type { FakeServer } from '../../../test/stage/socket';
import { FunctionKillType } from '../../config/enums/pond';
import { RequesetRoomState } from '../../config/enums/status';
import { T_Task_Table } from '../../config/rooms';
import { CONFIG } from '../../core/CONFIG';
import { BossFightModel } from '../../core/model/BossFightModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { um } from '../../core/session/player';
import { stage } from '../../engine/display';
import { shown } from '../../engine/stage';
import { MsgActionDefine as Id } from '../../proto';
import { RoomMediator } from '../classic/RoomMediator';
import { RoomView } from '../classic/RoomView';
import type { BaseRoomUI } from './BaseRoomUI';

const ME = 7;
const OTHER = 8;
const PURSE = 1_000_000;
const HOUR = 3_600_000;
/**
 * Stage heights, each with its value for shown.pixel; the phone's stage is the lowest and leaves
 * the least room.
 */
const SCREENS = {
  desktop: { height: 720, pixel: 1 },
  tablet: { height: 960, pixel: 1.2 },
  /** Its browser shows the address. */
  phone: { height: 576, pixel: 1.8 },
};
/**
 * Replaced by each enter(), so a test may speak through it only after awaiting that.
 */
let server: FakeServer;

/** A pond in which the own task is done, seen from this seat. */
const enter = async (screen: keyof typeof SCREENS, seat: number): Promise<BaseRoomUI> => {
  // The own id is slipped in at the wanted seat: seat 2 gives [8, 9, 7, 10].
  server = await sitDown([OTHER, 9, 10].toSpliced(seat, 0, ME), PURSE);
  const { height, pixel } = SCREENS[screen];
  // Set before RoomView is built, because HUD code reads the height when it places things.
  stage.height = height;
  shown.pixel = pixel;
  const player = um();
  player.setUserId(ME);
  player.setRoomType(RequesetRoomState.ROOM2);
  // TopButtons shows the camps' fight from this level on and only while the model is Open; the
  // tests that look for its board need both.
  player.setVipLevel(CONFIG.unlockEnergy);
  Object.assign(Director.getModelByKey(BossFightModel), { Open: true, LiveTime: HOUR });
  CONFIG.openWanGunGift = () => {};
  const room = new RoomView();
  Director.repleaceView(new RoomMediator(room));
  const [task] = T_Task_Table.getAllVo();
  // Progress equal to the target is what makes the task count as done.
  server.last.say(Id.LeftTaskMsg, { taskInfo: { taskId: task.id, curParameterValue: task.target } });
  step(1000);
  return room.getRoomUI();
};
beforeEach(() => givePictures({ room_taskf1_png: [150, 46] }));
afterEach(() => {
  shown.pixel = 1;
  leavePond();
});

/**
 * Three screens times four seats make twelve cases, from desktop with seat 0 to phone with seat 3.
 */
const PLACES = (['desktop', 'tablet', 'phone'] as const).flatMap((screen) =>
  [0, 1, 2, 3].map((seat) => [screen, seat] as const),
);
test.each(PLACES)('on a %s nothing lies on the task of seat %i', async (screen, seat) => {
  await enter(screen, seat);
  // The neighbour at the upper left speaks; who sits above sees the table upside down.
  server.last.say(Id.SendEmojiMessage, { type: 3, sendPos: seat < 2 ? 2 : 1, msg: '$5&' });
  const card = find('doneBmp').parent!.getBounds();
  expect(find('msgLab').parent!.getBounds().left).toBeGreaterThan(card.right);
  // The first offer hangs there as well.
  tap(find('doneBmp'));
});

test('the first offer comes after the first shot of somebody new, and opens once it is meant', async () => {
  // Has to precede enter(), so that the room is built for somebody new.
  CONFIG.isFirstEnterRoom = true;
  const { gunUnlock } = await enter('phone', 0);
  CONFIG.openZeroGunGift = vi.fn();
  const gift = gunUnlock.gift!;
  expect(gift.visible).toBe(false);
  // A finger that fires on where it will hang means no offer.
  const { x, y } = gift.toGlobal({ x: gift.width / 2, y: gift.height / 2 });
  // Six presses on one spot: the fourth is held for 5000, the others for 50, and the gaps after
  // them grow from 0 to 2000.
  for (let shots = 0; shots < 6; shots++) {
    press({ x, y });
    step(shots === 3 ? 5000 : 50);
    release({ x, y });
    step(400 * shots);
  }
  expect(CONFIG.openZeroGunGift).not.toHaveBeenCalled();
  step(5000);
  tap(gift);
  expect(CONFIG.openZeroGunGift).toHaveBeenCalledOnce();
});

test('a line that breaks before his first shot brings no offer into its way', async () => {
  CONFIG.isFirstEnterRoom = true;
  await enter('phone', 0);
  // The flag is up just while the second room is built, which plays the return after a broken
  // line.
  NetManager.reconning = true;
  const room = new RoomView();
  Director.repleaceView(new RoomMediator(room));
  NetManager.reconning = false;
  step(5000);
  expect(room.getRoomUI().gunUnlock.gift?.visible).toBe(false);
  // Leaving must end the player's newness even without a shot. The teardown leaves once more, so
  // leavePond() has to bear a second call.
  leavePond();
  expect(CONFIG.isFirstEnterRoom).toBe(false);
});

test.each([
  ['the own', ME],
  ["another's", OTHER],
])('while %s win is counted over the pond all that would lie on it makes room', async (_whose, userId) => {
  const { messageGroup, posEff_8: own, posEff_11: neighbour } = await enter('desktop', 0);
  const board = find('BossFightProcessView');
  // A function, since renderable must be read afresh after time has passed. The own place comes
  // last and stays drawn throughout.
  const seen = (): boolean[] => [board, messageGroup, neighbour, own].map(({ renderable }) => renderable);
  server.last.say(Id.FunctionFishHitRes, { userId, fishFunctionType: FunctionKillType.LUCKY_ZW, param: '[]' });
  expect(seen()).toEqual([false, false, false, true]);
  await pass(30);
  expect(seen()).toEqual([true, true, true, true]);
});

test("whoever fires on as the news of the camps' fight comes back isn't led there", async () => {
  await enter('desktop', 0);
  CONFIG.openBossFight = vi.fn();
  const board = find('BossFightProcessView');
  const at = board.toGlobal({ x: board.width / 2, y: board.height / 2 });
  server.last.say(Id.FunctionFishHitRes, { userId: ME, fishFunctionType: FunctionKillType.LUCKY_ZW, param: '[]' });
  // The presses go on across the board's absence and its return, which the test above expects
  // within pass(30).
  for (let shots = 0; shots < 30; shots++) {
    press(at);
    release(at);
    await pass(1);
  }
  // Checked together: no calls would prove little if the board had not come back.
  expect([board.renderable, vi.mocked(CONFIG.openBossFight).mock.calls.length]).toEqual([true, 0]);
  step(2000);
  tap(board);
  expect(CONFIG.openBossFight).toHaveBeenCalledOnce();
});
