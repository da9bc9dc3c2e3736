/*
 * Plays the energy room against a faked server: each test taps the real view, checks the requests
 * that went out, and says the answers itself. The setup gives the player and his roomer in the
 * room the same purse, and the helpers below drive the furnace through filling, opening, resuming
 * and taking. Amounts are checked on the roomer's coins. Several tests leave a request without an
 * answer on purpose, to show that a run is neither lost nor paid twice.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { find, pass, shows, step, tap } from '../../../../test/stage';
import { openClient, Scene } from '../../../../test/stage/session';
import type { FakeServer } from '../../../../test/stage/socket';
import { PropEnum } from '../../../config/enums/items';
import { BankruptStauts } from '../../../config/enums/pond';
import { RequesetRoomState } from '../../../config/enums/status';
import { OTHER_DOTS } from '../../../config/eventList';
import { loadTables, parseTables } from '../../../config/tables';
import { CONFIG } from '../../../core/CONFIG';
import * as touches from '../../../core/config/touches';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { RedPointModel } from '../../../core/model/RedPointModel';
import { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { forgetPayouts } from '../../../core/session/payouts';
import { um } from '../../../core/session/player';
import { syncItem } from '../../../core/session/rewards';
import { RedTipsUitls } from '../../../core/ui/RedTipsUitls';
import { MsgActionDefine as Id } from '../../../proto';
import { EnergyRoomMediator } from './EnergyRoomMediator';
import { EnergyRoomView } from './EnergyRoomView';

const ME = 7;
const PURSE = 1_000_000;
/**
 * What one warhead is worth in energy; the tests that convert expect exactly this on top of the
 * purse.
 */
const WARHEAD = 2e10;
const { NUCLEAR_WARHEAD, FORGE_STONE } = PropEnum;

let server: FakeServer;
let room: EnergyRoomView;

/**
 * Reads the roomer's coins in the room model, not the player's own. A roomer who isn't there gives
 * -1, which no expected amount can equal.
 */
const energy = (): number => Director.getModelByKey(RoomModel).getRoomerById(ME)?.getCoins() ?? -1;
const say = (id: number, message: object): void => server.last.say(id, message);
/**
 * Gathers the requests of one id over all lines the server has had, while say speaks on the last
 * one only. Expectations therefore list the whole history of a test, not just what is new since
 * the last check.
 */
const sent = (id: number): object[] =>
  server.lines.flatMap((line) => line.sent.filter((packet) => packet.id === id).map(({ message }) => message));
/**
 * The integral of 1000 is the base of the amounts expected below. With iscontinue at 1 the server
 * tells that a run was left, and the client then asks for it with gear 0.
 */
const fill = (killNum: number, iscontinue = 0): void =>
  say(Id.LotteryConditonAccumulate, { integral: 1000, killNum, todayDrawTimes: 100, iscontinue });
const open = async (): Promise<void> => {
  tap(room.getRoomUI().furnace.lotteryGroup);
  await pass(1);
};
/**
 * Filling comes before opening, with the clock run on in between; tests call this again to come
 * back to a furnace that has closed.
 */
const openFull = async (): Promise<void> => {
  fill(10);
  step(1000);
  await open();
};
/** A run that was left, or whose answer was lost, stands at so many smelts. */
const resume = async (count: number): Promise<void> => {
  // State 0 with end 0 answers the question of how a run stands: it is still open, so the player
  // may go on or take what he has.
  say(Id.PetLotteryRes, { state: 0, count, items: [], end: 0 });
  await pass(1);
};
/** The player has what he takes out after so many smelts. */
const take = async (count: number): Promise<void> => {
  // State 3 with end 1 answers the wish to take the winnings. The amount is checked after okBtn,
  // since the result has to be confirmed first.
  say(Id.PetLotteryRes, { state: 3, count, items: [], end: 1 });
  await pass(3);
  tap(find('okBtn'));
};

// The tables are loaded before they are parsed, and the player and his roomer stand ready before
// the view is made and shown. The roomer must carry the id ME, or energy() finds nobody.
beforeEach(async () => {
  server = openClient();
  await loadTables();
  parseTables();
  Object.assign(CONFIG, touches, { ratioW: 1, ratioH: 1 });
  NetManager.settled = true;
  const player = um();
  player.setUserId(ME);
  player.setRoomType(RequesetRoomState.EnergyRoom_Normal);
  player.setCurSkinId(20000);
  player.setCoins(PURSE);
  const roomer = new Roomer(ME, 0, '', 1, PURSE, 0, [], [], 0, 20000, 0, 1, 0, '', 0, 1);
  Director.getModelByKey(RoomModel).addRoomer(roomer);
  room = new EnergyRoomView();
  Director.repleaceView(new EnergyRoomMediator(room));
});
// The room is replaced by an empty scene before the clock runs on, so that what is still pending
// runs out without it. Pay-outs are forgotten last, so the next test starts with none.
afterEach(() => {
  Director.repleaceView(new Scene());
  step(10_000, 100);
  forgetPayouts();
});

test('a warhead becomes energy once, when its show has ended', async () => {
  syncItem(ME, [{ itemId: NUCLEAR_WARHEAD, count: 2 }]);
  tap(room.getRoomUI().energyBtn);
  await pass(1);
  tap(find('convertBtn'));
  expect(sent(Id.ExchangePetScoreReq)).toEqual([{ type: 1 }]);
  // The warhead is gone from the count as soon as the request is sent, before any answer; the
  // energy follows only after the show.
  expect(CONFIG.getPropNum(NUCLEAR_WARHEAD)).toBe(1);
  say(Id.ExchangePetScoreRes, { state: 1 });
  await pass(8);
  expect(energy()).toBe(PURSE + WARHEAD);
});

test('who runs out of energy is helped by his warheads, if he wants it', async () => {
  const broke = () => say(Id.Bankrupt, { state: BankruptStauts.BANKRUPT, userId: ME, canReliefTime: -1 });
  syncItem(ME, [{ itemId: NUCLEAR_WARHEAD, count: 1 }]);
  um().setVipLevel(0);
  um().setHasExchangePetScore(0);
  Director.getModelByKey(HistoryModel).getCache(ME);
  Director.getModelByKey(HistoryModel).setAutoConvert(true);
  // With automatic conversion on, going broke sends the request without a tap.
  broke();
  expect(sent(Id.ExchangePetScoreReq)).toEqual([{ type: 1 }]);
  say(Id.ExchangePetScoreRes, { state: 1 });
  await pass(8);
  expect([energy(), CONFIG.getPropNum(NUCLEAR_WARHEAD)]).toEqual([PURSE + WARHEAD, 0]);
  // He has another, but the day's limit is reached.
  syncItem(ME, [{ itemId: NUCLEAR_WARHEAD, count: 1 }]);
  um().setHasExchangePetScore(1e12);
  broke();
  // The spent limit of 1e12 leaves the second warhead unused, so this time the player stays
  // bankrupt.
  expect(room.getMyRoomer()!.getBankrupt()).toBe(true);
});

test('a smelt that fails ends the run and pays what is left', async () => {
  fill(10);
  step(1000);
  tap(room.getRoomUI().furnace.lotteryGroup);
  await pass(1);
  tap(find('banLeftBtn'));
  expect(sent(Id.DrawLotteryReq)).toEqual([{ gear: 2 }]);
  // What is told of the furnace meanwhile doesn't touch the run.
  fill(0);
  say(Id.PetLotteryRes, { state: 2, count: 4, items: [{ itemId: FORGE_STONE, count: 1 }], end: 1 });
  await pass(10);
  // The stone is already counted while the result is on show, but the energy waits for okBtn. A
  // failed smelt leaves 500 here, half of the integral of 1000.
  expect(find('titleBmp')).toMatchObject({ key: 'luckyS_title1_png' });
  expect(CONFIG.getPropNum(FORGE_STONE)).toBe(1);
  expect(energy()).toBe(PURSE);
  tap(find('okBtn'));
  expect(energy()).toBe(PURSE + 500);
});

test('a run that was left goes on, and can be ended with what it has won', async () => {
  fill(10, 1);
  await pass(1);
  expect(sent(Id.DrawLotteryReq)).toEqual([{ gear: 0 }]);
  await resume(2);
  expect(shows(find('goBtn'))).toBe(true);
  // Two taps on backBtn must send gear 3 only once, or the same winnings would be asked for twice.
  for (let i = 0; i < 2; i++) tap(find('backBtn'));
  expect(sent(Id.DrawLotteryReq)).toEqual([{ gear: 0 }, { gear: 3 }]);
  await take(2);
  expect(energy()).toBe(PURSE + 1000);
});

test('a run that ended unseen shows its result, and pays it once', async () => {
  fill(10, 1);
  await pass(1);
  // State 0 with end 1 says the run is over already, so the result comes up without gear 3 being
  // sent.
  say(Id.PetLotteryRes, { state: 0, count: 2, items: [], end: 1 });
  await pass(3);
  tap(find('okBtn'));
  expect(energy()).toBe(PURSE + 1000);
});

test('a smelt whose answer is lost closes the furnace, and the next opening asks how it went', async () => {
  await openFull();
  tap(find('banLeftBtn'));
  // No answer is given to gear 2; once the wait is over the furnace has to be opened again, and
  // each opening asks with gear 0 instead of smelting anew.
  await pass(7);
  await openFull();
  // Also for who has closed it before he was told.
  tap(find('closeBtn'));
  await openFull();
  expect(sent(Id.DrawLotteryReq)).toEqual([{ gear: 2 }, { gear: 0 }, { gear: 0 }]);
  // The furnace is told anew with an integral of 1500, and the pay-out must follow this figure:
  // 1500, not the 1000 of the first filling.
  say(Id.LotteryConditonAccumulate, { integral: 1500, killNum: 10, todayDrawTimes: 100, iscontinue: 0 });
  await resume(1);
  expect(shows(find('goBtn'))).toBe(true);
  tap(find('backBtn'));
  await take(1);
  expect(energy()).toBe(PURSE + 1500);
});

test('a run that is told of while its furnace loads goes on where it was left', async () => {
  fill(10);
  step(1000);
  tap(room.getRoomUI().furnace.lotteryGroup);
  // The news of the left run comes between the tap and the end of loading. Only gear 0 may go out.
  fill(10, 1);
  await pass(1);
  expect(sent(Id.DrawLotteryReq)).toEqual([{ gear: 0 }]);
});

test('what a run has won stays in the furnace when the answer to taking it is lost', async () => {
  await openFull();
  tap(find('allLeftBtn'));
  say(Id.PetLotteryRes, { state: 1, count: 1, items: [{ itemId: FORGE_STONE, count: 1 }], end: 0 });
  await pass(10);
  // Gear 3 goes unanswered here, so nothing is paid yet. The later resume and take must bring the
  // full 2000, twice the integral of 1000.
  tap(find('backBtn'));
  await pass(7);
  tap(room.getRoomUI().furnace.lotteryBtn);
  step(1000);
  await open();
  await resume(1);
  tap(find('backBtn'));
  await take(1);
  expect(energy()).toBe(PURSE + 2000);
});

test('an end that was heard too late is neither taken again nor paid twice', async () => {
  fill(10, 1);
  await pass(1);
  await resume(2);
  tap(find('backBtn'));
  await pass(7);
  fill(10, 1);
  await pass(1);
  // This answer belongs to the request that was given up before. It may close the question, but it
  // must not pay, so the purse stays as it was.
  say(Id.PetLotteryRes, { state: 3, count: 2, items: [], end: 1 });
  await pass(1);
  expect(shows(find('backBtn'))).toBe(false);
  expect(energy()).toBe(PURSE);
  // What was missed stands in the totals.
  const asked = sent(Id.SynCoinItem).length;
  // A count of 0 with end 1 means there is no run to go on with. The client then asks for the
  // totals once more, hence one request above the number taken just before.
  say(Id.PetLotteryRes, { state: 0, count: 0, items: [], end: 1 });
  expect(sent(Id.SynCoinItem)).toHaveLength(asked + 1);
});

// The dot is set in the model, yet the shop key must stay unmarked in this room after the refresh.
test("free packs of the hall's shop mark nothing where only energy is sold", () => {
  Director.getModelByKey(RedPointModel).setRed(OTHER_DOTS.shop, 1);
  RedTipsUitls.refresh(RedTipsUitls.SHOP);
  expect(RedTipsUitls.hasKey(RedTipsUitls.SHOP)).toBe(false);
});
