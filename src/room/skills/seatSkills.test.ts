/*
 * Checks three skill buttons of a seat against a faked connection: the secretary, the bonus card
 * and the divine weapon. What a button would send lands in `sent`, and no server answers, so the
 * tests call `effectStatus`, `playEF` or `drawProgress` themselves where an answer or a state is
 * needed. Time moves only by `step`, which makes the limits of each skill exact enough to test
 * from both sides.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, press, release, stage, step, tap, texts } from '../../../test/stage';
import { fill } from '../../config/table';
import { CONFIG } from '../../core/CONFIG';
import * as bag from '../../core/config/bag';
import * as guns from '../../core/config/guns';
import { HistoryModel } from '../../core/model/HistoryModel';
import { Roomer } from '../../core/model/Roomer';
import { RoomModel } from '../../core/model/RoomModel';
import { UserModel } from '../../core/model/UserModel';
import { NetManager } from '../../core/net/NetManager';
import { Director } from '../../core/screens/Director';
import { closeLoading } from '../../core/ui/UIUtil';
import { toStage } from '../../engine/display';
import { MiShuSkillBtn } from '../hud/skills/MiShuSkillBtn';
import { SanDanBtn } from '../hud/skills/SanDanBtn';
import { YdnSkillBtn } from '../hud/skills/YdnSkillBtn';

const ME = 7;
const CARD = 2040026;
let sent: object[];

beforeEach(() => {
  Object.assign(CONFIG, bag, guns);
  fill({
    Item_Table: { [CARD]: { id: CARD, type: 1 } },
    Gun_Table: [
      { id: 1, bulletNum: 100 },
      { id: 2, bulletNum: 10_000_000 },
    ],
    Msshow_Table: [],
  });
  Director.initFramework(freshStage());
  for (const Model of [UserModel, RoomModel, HistoryModel]) Director.registerModel(Model, new Model());
  const player = Director.getModelByKey(UserModel);
  player.setUserId(ME);
  player.setMSId(171001);
  player.setCurGunID(2);
  player.updateItem(CARD, 2, 0);
  const seat = new Roomer(ME, 0, '', 2, 0, 0, [], [], 0, 0, 0, 1, 0, '', 0, 1);
  // The 3 and the 2 are the seconds of help and of rest that the first test steps through.
  seat.setMSSkill(50, 3, 2);
  Director.getModelByKey(RoomModel).addRoomer(seat);
  // A new list for each test; the fake `send` looks the variable up at each call, so it fills the
  // current one.
  sent = [];
  vi.spyOn(NetManager, 'send').mockImplementation((message) => sent.push(message));
  closeLoading();
});

test('the secretary helps for her time, says when it is over, and rests', () => {
  const button = stage.addChild(new MiShuSkillBtn());
  button.useSkill();
  expect(sent).toMatchObject([{ type: 11, changeValue: 171001 }]);
  button.effectStatus(true);
  // After 2.1 of 3 seconds 0.9 are left, shown rounded up as `1s`.
  step(2100);
  expect([texts(button), button.isUseing]).toEqual([['1s'], true]);
  // Now 3.1 seconds have passed: the button has to report the end by itself, with a `changeValue`
  // of 0, and begin its rest.
  step(1000);
  expect(sent.slice(1)).toMatchObject([{ type: 11, changeValue: 0 }]);
  expect([texts(button), button.isUseing, button.isCD]).toEqual([[], false, true]);
  step(2100);
  expect(button.isCD).toBe(false);
});

test('a bonus card is asked for by a tap, and ends by itself', () => {
  const button = stage.addChild(new SanDanBtn());
  button.position.set(200, 200);
  const tapIt = (): void => {
    // The point is worked out from the button's place at each tap, and the press is held for 100
    // milliseconds before the release.
    const at = toStage(button, { x: 40, y: 40 });
    press(at);
    step(100);
    release(at);
    closeLoading();
  };
  const seat = Director.getModelByKey(RoomModel).getRoomerById(ME)!;
  // At gun rate 1 a tap must send nothing; the same tap at rate 2 asks for the card.
  seat.setGunRate(1);
  tapIt();
  expect(sent).toEqual([]);
  seat.setGunRate(2);
  tapIt();
  expect(sent).toMatchObject([{ type: 8, changeValue: CARD }]);
  button.playEF(CARD);
  expect(texts(button)).toEqual(['1']);
  // The two steps enclose the end of the card: at 29 seconds nothing more has been sent, at 30.2
  // seconds the message that ends it has.
  step(29_000, 100);
  expect(sent).toHaveLength(1);
  step(1200, 100);
  expect(sent.slice(1)).toMatchObject([{ type: 8, changeValue: 0 }]);
});

test('a divine weapon strikes when it is full', () => {
  const button = stage.addChild(new YdnSkillBtn());
  button.position.set(200, 200);
  // The test wires the tap to `useSkill` itself.
  button.on('pointertap', () => button.useSkill());
  button.eventMode = 'static';
  // Just short of full, 99.9 percent must read `99%` and not round up to 100, and the tap must
  // stay without effect.
  button.drawProgress({ progress: 0.999 });
  tap(button);
  expect([texts(button), sent]).toEqual([['99%'], []]);
  button.drawProgress({ progress: 1 });
  tap(button);
  // The cost is the `bulletNum` of gun 2, the gun the player was given in `beforeEach`.
  expect(sent).toMatchObject([{ cost: 10_000_000 }]);
});
