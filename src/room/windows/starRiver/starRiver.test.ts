/*
 * Plays a draw with its treasure through a room, the panel and a fake server, and checks that the
 * prize reaches the purse once. One case runs to the end and the other loses its panel midway;
 * both must give the same sum and the same two messages. The director, the user and the payouts
 * outlive a case, so they are set up before it and cleared after it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { find, pass, step, tap } from '../../../../test/stage';
import { openClient, Scene } from '../../../../test/stage/session';
import type { FakeServer } from '../../../../test/stage/socket';
import { RequesetRoomState } from '../../../config/enums/status';
import { loadTables, parseTables } from '../../../config/tables';
import { CONFIG } from '../../../core/CONFIG';
import * as touches from '../../../core/config/touches';
import { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { forgetPayouts } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { MsgActionDefine as Id } from '../../../proto';
import { RoomMediator } from '../../classic/RoomMediator';
import { RoomView } from '../../classic/RoomView';
import { LuckyXhbzMediator, LuckyXhbzView } from './LuckyXhbzView';

const ME = 7;
const PURSE = 1_000_000;
let server: FakeServer;
/**
 * -1 stands for a missing roomer, which can't be mistaken for an empty purse.
 */
const coins = (): number => Director.getModelByKey(RoomModel).getRoomerById(ME)?.getCoins() ?? -1;
const sent = (id: number): object[] =>
  server.lines.flatMap((line) => line.sent.filter((packet) => packet.id === id).map(({ message }) => message));

beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  const openLuckyXhbz = () => void Director.pushView(new LuckyXhbzMediator(new LuckyXhbzView()));
  Object.assign(CONFIG, touches, { ratioW: 1, ratioH: 1, openLuckyXhbz, openWanGunGift: () => {} });
  NetManager.settled = true;
  const player = um();
  player.setUserId(ME);
  player.setRoomType(RequesetRoomState.ROOM2);
  player.setCurSkinId(20000);
  player.setCoins(PURSE);
  const roomer = new Roomer(ME, 0, '', 1, PURSE, 0, [], [], 0, 20000, 0, 1, 0, '', 0, 1);
  Director.getModelByKey(RoomModel).addRoomer(roomer);
});
// Time runs on after the room is replaced, and open payouts are forgotten, so that they don't
// reach the next case.
afterEach(() => {
  Director.repleaceView(new Scene());
  step(10_000, 100);
  forgetPayouts();
});

// Three seconds fall within the large wheel's turn of 4000 ms, long before the script would pay.
test.each([
  ['played to its end', 150, 0],
  ['left in the middle', 3, 1],
])('a draw with its treasure, %s, pays once', async (_how, seconds, leaves) => {
  const room = new RoomView();
  Director.repleaceView(new RoomMediator(room));
  server.last.say(Id.LotteryConditonAccumulate, { integral: 5e9, killNum: 5, todayDrawTimes: 0 });
  step(1000);
  tap(room.getRoomUI().lotteryGroup);
  await pass(1);
  tap(find('startBtn'));
  expect(sent(Id.DrawLotteryReq)).toEqual([{ gear: 0 }]);
  // Prize 4 with multiplier 7, the chest at this level; the last ball, 0, picks 1e8 from the
  // prizes.
  const xhbzRst = JSON.stringify([4, 7, [1, 0, 0, 0], [1e8, 2, 3, 4, 5]]);
  server.last.say(Id.DrawLotteryRes, { userId: ME, state: 1, xhbzRst });
  await pass(seconds);
  if (leaves) Director.popViewByName('LuckyXhbzMediator');
  await pass(30);
  expect(coins()).toBe(PURSE + 5e9 + 1e8);
  // The list must have exactly two entries: the start, then the end with 5e9 + 1e8 = 5.1e9.
  expect(sent(Id.UserRoomStateReq)).toMatchObject([{ isStart: 1 }, { coins: 5.1e9 }]);
});
