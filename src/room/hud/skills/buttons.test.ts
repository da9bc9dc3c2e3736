/*
 * Tests the skill buttons of the room on a fresh stage, with small tables and one seat that
 * belongs to the player. Time moves only through step, and fingers are played by press, release
 * and cancel, so pauses and long presses can be checked exactly. Area skills are judged by the
 * KILL_SOON requests gathered in asked, the other buttons by their texts, click callbacks and the
 * models they change.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { cancel, freshStage, press, release, shows, stage, step, texts } from '../../../../test/stage';
import { PropEnum } from '../../../config/enums/items';
import { fill } from '../../../config/table';
import { CenterEvent } from '../../../core/CenterEvent';
import { CONFIG } from '../../../core/CONFIG';
import * as bag from '../../../core/config/bag';
import * as guns from '../../../core/config/guns';
import { GongMingModel } from '../../../core/model/GongMingModel';
import { HistoryModel } from '../../../core/model/HistoryModel';
import { OnHookModel } from '../../../core/model/OnHookModel';
import { Roomer } from '../../../core/model/Roomer';
import { RoomModel } from '../../../core/model/RoomModel';
import { UserModel } from '../../../core/model/UserModel';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { NetManager } from '../../../core/net/NetManager';
import { _Notification_, EventCenter } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { toStage } from '../../../engine/display';
import { KillSoonBtn } from './killButtons';
import { NewProgresButton } from './NewProgresButton';
import { FireRainBtn } from './rainButtons';
import { SanDanBtn } from './SanDanBtn';

const ME = 7;
let seat: Roomer;
let asked: unknown[];

beforeEach(() => {
  // CONFIG gets the bag and gun functions merged in, since the buttons and tests call them through
  // it.
  Object.assign(CONFIG, bag, guns);
  fill({
    Item_Table: { 50002: { id: 50002, type: 6 } },
    Gun_Table: [{ id: 1, bulletNum: 100 }],
    Gmlevel_Table: [{ id: 1, type: 2, unlock: [2, 4, 6, 9] }],
  });
  Director.initFramework(freshStage());
  for (const Model of [UserModel, RoomModel, HistoryModel, GongMingModel, OnHookModel]) {
    Director.registerModel(Model, new Model());
  }
  Director.getModelByKey(UserModel).setUserId(ME);
  seat = new Roomer(ME, 0, '', 1, 1000, 0, [], [], 0, 0, 0, 1, 0, '', 0, 1);
  // For the first skill the 2 here and the 1 of talentUses add up to 3, the count that comes back
  // in the area skill test.
  seat.setSkillMaxNum([2, 1, 1, 1]);
  seat.talentUses = [1, 1, 0, 0];
  Director.getModelByKey(RoomModel).addRoomer(seat);
  asked = [];
  // Listeners of an earlier test are dropped first, so that each request lands only in the present
  // list.
  _Notification_.removebByType(NotifyEnum.KILL_SOON);
  _Notification_.subscrib(NotifyEnum.KILL_SOON, (request) => asked.push(request));
});

test('an area skill pauses after each use, and all its uses come back together', () => {
  const rain = stage.addChild(new FireRainBtn());
  rain.setUseCount(3);
  // Plays one granted use in order: the request, the cooldown that answers it, then one use less.
  const use = (): void => {
    rain.autoUseSkill();
    rain.setCDStatus(true, true);
    rain.reduceUseCount();
  };
  use();
  // Straight after a use the next is refused, and it must leave no request behind: asked holds
  // three further down, not four.
  expect(rain.autoUseSkill()).toBe(false);
  for (let i = 0; i < 2; i++) {
    step(700);
    use();
  }
  expect([asked, texts(rain)]).toEqual([Array(3).fill({ skillType: 1, isAuto: true }), ['x0']]);
  // A count told while the skill rests is not shown. After 18 seconds the label still says x0, and
  // one second later it says x3, not x5.
  rain.setUseCount(5);
  step(18_000);
  expect(texts(rain)).toEqual(['x0']);
  step(1000);
  expect(texts(rain)).toEqual(['x3']);
});

test('a refused request gives the skill back at once', () => {
  const rain = stage.addChild(new FireRainBtn());
  rain.setUseCount(3);
  rain.setCDStatus(true, true);
  // Ending the cooldown by hand stands for the refusal, after which a new count shows without any
  // waiting.
  rain.setCDStatus(false);
  rain.setUseCount(2);
  expect(texts(rain)).toEqual(['x2']);
});

// The unlock list is 2, 4, 6, 9. Level 4 is its second entry and gives 2, level 9 the fourth and
// gives 4, while 3 isn't in the list and gives 0.
test.each([
  [3, 0],
  [4, 2],
  [9, 4],
])('wings at resonance %d strike at level %d', (level, index) => {
  // The level has to be set before the button is made, because the constructor already reads it.
  Director.getModelByKey(GongMingModel).WingGmLevel = level;
  expect(new KillSoonBtn(false).getSoonIndex()).toBe(index);
});

test('a strike costs its power in shots, those of a bonus card too', () => {
  const kill = new KillSoonBtn(true);
  seat.setSoonKillPow(5);
  // A power of 5 at 100 a shot costs 500, so 500 held is enough and 499 is not. The check also
  // stores the cost that the description below prints, as 50000 after conversion.
  expect([500, 499].map((held) => kill.checkUseEnableByEnergy(held, 1))).toEqual([true, false]);
  expect(kill.getMsgDesc().map(({ text }) => text)).toEqual(['使用', ' 雷斩 ', '将消耗', ' 50000能量 ']);
});

test('a tap uses a card, a long press goes on using it, and a held warhead asks how many', () => {
  const clicks: boolean[] = [];
  // Holds a finger on the button for the given time. The point is turned into stage coordinates,
  // as press and release expect them.
  const hold = (button: NewProgresButton, ms: number): void => {
    const at = toStage(button, { x: 48, y: 48 });
    press(at);
    step(ms);
    release(at);
  };
  const card = stage.addChild(new NewProgresButton('lock', true));
  card.setSkillId(PropEnum.LOCK);
  card.setTimeTotal(1);
  card.setButtonClickFun((long) => clicks.push(long));
  // 700 ms still counts as a tap and 900 ms as a long press. On this card the long press calls no
  // click but turns continued use on, and the next short tap only turns it off again.
  hold(card, 700);
  expect(clicks).toEqual([false]);
  hold(card, 900);
  expect([clicks.length, card.continueUse()]).toEqual([1, true]);
  hold(card, 100);
  expect([clicks.length, card.continueUse()]).toEqual([1, false]);
  // While the card is ticking a tap does nothing, so the number of clicks stays at one.
  card.startBtnTick();
  hold(card, 100);
  expect(clicks).toHaveLength(1);
  card.destory();

  const warhead = stage.addChild(new NewProgresButton('war'));
  warhead.setSkillId(PropEnum.SILVER_WARHEAD);
  warhead.setButtonClickFun((long) => clicks.push(long));
  // Without continued use a long press does reach the callback, with true, which tells it from a
  // tap.
  hold(warhead, 900);
  expect(clicks).toEqual([false, true]);
});

test('a card that is used up shows what one costs', () => {
  const card = stage.addChild(new NewProgresButton('lock'));
  card.setGemCost(50);
  // At zero the label gives the gem cost instead of the count, and a count above 9999 is cut to
  // 9999.
  card.setNum('0');
  expect(texts(card)).toEqual(['50']);
  card.setNum('12345');
  expect(texts(card)).toEqual(['9999']);
});

test('a card is called free while there is one', () => {
  const card = stage.addChild(new NewProgresButton('lock'));
  card.setFree(true);
  const badge = (count: string): boolean => {
    card.setNum(count);
    return shows(card.freeImg);
  };
  // The second zero checks that the badge goes away again once the last card is gone.
  expect(['0', '3', '0'].map(badge)).toEqual([false, true, false]);
});

test('a card runs as long as its seat lets it, and counts as used only when it was granted', () => {
  const hook = Director.getModelByKey(OnHookModel);
  const again: number[] = [];
  _Notification_.removebByType(NotifyEnum.CONTINUE_SKLL);
  _Notification_.subscrib(NotifyEnum.CONTINUE_SKLL, ({ time }: { time: number }) => again.push(time));
  const card = stage.addChild(new NewProgresButton('clone', true));
  card.setSkillId(PropEnum.CLONE);
  card.setTimeTotal(20);
  card.showEffect();
  hook.setUseStatus(true);
  hook._cur3Num = 5;
  // A quarter more life turns the 20 seconds into 25, which is why the card is still busy after
  // 25,000 ms and can be clicked 600 ms later.
  seat.setItemLiveAdd(0.25);
  card.startBtnTick();
  card.stopBtnTick();
  // Started and stopped without a grant, the card leaves the count at 5. splice empties the list
  // as it reads it, so the last check sees only the times of the second run.
  expect([hook._cur3Num, again.splice(0)]).toEqual([5, [50, 1000]]);
  card.startBtnTick();
  // Only this grant makes the run count as a use, taking the on-hook count from 5 to 4.
  card.grant();
  step(25_000, 100);
  expect(card.isClick()).toBe(false);
  step(600, 100);
  expect([card.isClick(), hook._cur3Num, again]).toEqual([true, 4, [50]]);
});

// Each row ends the rest in its own way: the first lets 21 seconds pass, more than the 20 of the
// card, and the second taps again.
test.each([
  ['after it', () => step(21_000, 100)],
  ['by a tap', (tapIt: () => void) => tapIt()],
])('a gun whose rage rests fires again %s, also when another one was put on', (_, wake) => {
  const rage = stage.addChild(new NewProgresButton('rage', true));
  rage.setSkillId(PropEnum.RAGE);
  rage.setTimeTotal(20);
  rage.grant();
  const tapIt = (): void => {
    const at = toStage(rage, { x: 48, y: 48 });
    press(at);
    release(at);
  };
  seat.setSuperPauseRage(1);
  tapIt();
  expect(seat.getSuperPauseIng()).toBe(true);
  // Stands for another gun being put on while the first one rests. The pause must still end,
  // though the seat no longer has the ability that began it.
  seat.setSuperPauseRage(0);
  wake(tapIt);
  expect(seat.getSuperPauseIng()).toBe(false);
});

test('who comes back while a bonus card runs sees how many he has, of this kind and of others', () => {
  const [runs, other] = CONFIG.propItems;
  const player = Director.getModelByKey(UserModel);
  for (const cardId of [runs, other]) player.updateItem(cardId, 2);
  const card = stage.addChild(new SanDanBtn());
  card.playEF(runs);
  // Two of each were given. The running card counts as one less, so its kind shows 1 while the
  // other kind keeps 2.
  expect([runs, other].map((cardId) => CONFIG.getPropNum(cardId))).toEqual([1, 2]);
  // The totals had been told without it.
  player.updateItem(runs, 2);
  EventCenter.sendMsg(CenterEvent.UPDATE_ALLHB);
  expect(texts(card)).toEqual(['2']);
});

test('a finger that the phone takes away uses no bonus card', () => {
  const [cardId] = CONFIG.propItems;
  Director.getModelByKey(UserModel).updateItem(cardId, 2);
  const card = stage.addChild(new SanDanBtn());
  const told: unknown[] = [];
  // Messages are caught here instead of being sent, so their number tells how many cards were
  // used.
  vi.spyOn(NetManager, 'send').mockImplementation((message) => told.push(message));
  CONFIG.gunAddLimit = 1;
  // Both presses start on the card, but only one message may come of them. The release counts even
  // though it happens away from the card.
  for (const end of [() => cancel(), () => release({ x: 0, y: 0 })]) {
    press(toStage(card, { x: 40, y: 40 }));
    end();
  }
  expect(told).toHaveLength(1);
});
