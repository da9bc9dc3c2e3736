/*
 * Plays the match room against a fake server. Before each test the player is seated, given a
 * standing and shown the room; the tests then let the server speak through server.last and look at
 * the texts on the stage, the messages sent or the coins held. leavePond ends each test, so that
 * the next starts from a pond of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { find, pass, step, texts } from '../../../../test/stage';
import { leavePond, sitDown } from '../../../../test/stage/pond';
import type { FakeServer } from '../../../../test/stage/socket';
import { RequesetRoomState } from '../../../config/enums/status';
import { CenterEvent } from '../../../core/CenterEvent';
import { DjsObj } from '../../../core/model/DjsObj';
import { RoomModel } from '../../../core/model/RoomModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_, EventCenter } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { MsgActionDefine as Id } from '../../../proto';
import { DjsRoomMediator } from './DjsRoomMediator';
import { DjsRoomView } from './DjsRoomView';
import { DjsMediator, DjsView } from './DjsView';

const ME = 7;
let server: FakeServer;

beforeEach(async () => {
  server = await sitDown([ME], 1000);
  um().setRoomType(RequesetRoomState.DjsRoom);
  Director.getModelByKey(RoomModel).getRoomerById(ME)!.setDjsObj(new DjsObj('0,0,5,0,1,0,0'));
  Director.repleaceView(new DjsRoomMediator(new DjsRoomView()));
  step(500);
});
afterEach(leavePond);

test('the purse over the result holds what the server has paid for it', async () => {
  server.last.say(Id.MatchResultRes, { bullet: 0, score: 2000, curScore: 2000, power: 0, rank: 1 });
  await pass(1);
  const held = (): string => texts(find('purses'))[0];
  expect(held()).toBe('10万');
  // The 5000 coins of the balance read 50万. The change that follows carries -1 coins, which must
  // not overwrite them.
  server.last.say(Id.UserBalanceRes, { userId: ME, coins: 5000 });
  server.last.say(Id.MajorParameterChange, { userId: ME, coins: -1, gems: 3 });
  expect(held()).toBe('50万');
});

test('a result that is looked at over midnight offers another run for what the new day asks', async () => {
  server.last.say(Id.MatchResultRes, { bullet: 0, score: 2000, curScore: 2000, power: 0, rank: 1 });
  await pass(1);
  // The fee and the bonus are read together, since both have to follow the new day without the
  // result being opened again.
  const offer = (): string[] => [...texts(find('fee')), ...texts(find('nextLab'))];
  expect(offer()).toEqual(['300亿', '下局加成：2%']);
  server.last.say(Id.DayResetMsg, {});
  expect(offer()).toEqual(['免费', '下局加成：0%']);
});

test('the open board begins the new day with the first prize to be won, and asks who leads', () => {
  Director.getModelByKey(RoomModel).getRoomerById(ME)!.setDjsObj(new DjsObj('1700,1,0,0,1,2,1'));
  Director.pushView(new DjsMediator(new DjsView()));
  const { sent } = server.last;
  // Pairs the last text at the side with the number of rankings asked for so far: one on opening,
  // a second after the reset.
  const seen = () => [texts(find('side')).at(-1), sent.filter(({ id }) => id === Id.DjsRankReq).length];
  expect(seen()).toEqual(['已获得', 1]);
  server.last.say(Id.DayResetMsg, {});
  expect(seen()).toEqual(['x300亿', 2]);
});

test('a result that comes twice holds up nobody at midnight', async () => {
  const heard = vi.fn();
  const result = { bullet: 0, score: 2000, curScore: 2000, power: 0, rank: 1 };
  for (let times = 0; times < 2; times++) server.last.say(Id.MatchResultRes, result);
  // Added after both results, this listener still has to be called, and once only, when the day
  // turns.
  EventCenter.addMsg(CenterEvent.NEW_DAY, heard);
  server.last.say(Id.DayResetMsg, {});
  expect(heard).toHaveBeenCalledOnce();
});

test('rage begins without a word about rates, which nobody touched', () => {
  server.last.say(Id.SkillBuff, { userid: ME, list: [] });
  expect(texts()).not.toContain('比赛不可以切换炮倍哦~');
});

test('a refused entry gives its fee back, whether it names the player or nobody', () => {
  const PURSE = 1e12;
  const isPaid = (): boolean => um().getCoins() < PURSE;
  // The purse is filled once, before the loop, so the second round also relies on the refund of
  // the first.
  um().setCoins(PURSE);
  for (const userId of [ME, 0]) {
    _Notification_.send(NotifyEnum.SIGN_UP_DJS);
    // Player 8 is somebody else, whose refusal must leave the own fee paid; the same answer with
    // the own id or 0 must return it.
    server.last.say(Id.MatchSignUpRes, { userId: 8, state: 1 });
    expect(isPaid()).toBe(true);
    server.last.say(Id.MatchSignUpRes, { userId, state: 1 });
    expect(isPaid()).toBe(false);
  }
});
