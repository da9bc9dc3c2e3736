/*
 * Plays strikes on one faked fish and checks what the server and the rest of the program hear of
 * them, and whether the fish is let go. Messages, end notifications and the state of the fish are
 * collected in three variables that `beforeEach` resets. The room and the action offer just the
 * methods that the strikes call.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshStage, pass, stage } from '../../../test/stage';
import { Roomer } from '../../core/model/Roomer';
import { UserModel } from '../../core/model/UserModel';
import { NotifyEnum } from '../../core/NotifyEnum';
import { NetManager } from '../../core/net/NetManager';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Group } from '../../engine/display';
import type { PointsAction } from '../actors/PointsAction';
import { getGunPointByPos } from '../actors/seats';
import type { ShowRoom } from '../shows/ShowRoom';
import { clearStrikes, playStrike } from './strikes';

const ME = 7;
const FISH = 41;
let sent: unknown[];
let ended: unknown[];
let swims: boolean;

const layer = new Group();
const hud = Object.assign(new Group(), { getGunPointByPos });
/**
 * Both layers are the same group, so one count of its children shows whether anything was left
 * behind.
 */
const room = Object.assign(new Group(), {
  getIsFlip: () => false,
  getRoomUI: () => hud,
  getEffectLayer: () => layer,
  getActLayer: () => layer,
}) as unknown as ShowRoom;
/**
 * The fish is never frozen and always alive, so a strike that holds it does call `pause`, and
 * letting go calls `resume`.
 */
const action = {
  getActor: () => ({ getUniqId: () => FISH, lockPoint: () => ({ x: 600, y: 300 }), playHitEffect: () => {} }),
  getActionAlive: () => true,
  getFrozen: () => false,
  pause: () => (swims = false),
  resume: () => (swims = true),
} as unknown as PointsAction;
const strike = (type: number, userId: number): void => {
  const roomer = new Roomer(userId, 0, '', 1, 0, 0, [], [], 0, 0, 0, 1, 0, '', 0, 1);
  playStrike({ type, action, index: 0, roomer, room, share: 50 });
};

beforeEach(() => {
  Director.initFramework(freshStage());
  Director.registerModel(UserModel, new UserModel());
  Director.getModelByKey(UserModel).setUserId(ME);
  stage.addChild(room, layer);
  sent = [];
  ended = [];
  swims = true;
  vi.spyOn(NetManager, 'send').mockImplementation((message) => sent.push(message));
  _Notification_.removebByType(NotifyEnum.KILL_ANI_COM);
  _Notification_.subscrib(NotifyEnum.KILL_ANI_COM, (end) => ended.push(end));
});

test.each([
  [1, 11, true],
  [2, 12, false],
  [4, 11, true],
  [5, 12, false],
])('strike %d lands once for the server, also without art', async (type, report, free) => {
  strike(type, ME);
  // The second strike comes from another seat. It plays here too, but must neither report to the
  // server nor announce its end, so the lists below hold one entry each.
  strike(type, ME + 1);
  // Read before anything is awaited: types 2 and 5 hold their fish as their first step, types 1
  // and 4 leave it swimming.
  expect(swims).toBe(free);
  await pass(4);
  expect(sent).toMatchObject([{ type: report, fids: [FISH] }]);
  expect([ended, swims, layer.children.length]).toEqual([[{ type }], true, 0]);
});

test('a room that closes lets the fish go and says no more', async () => {
  strike(5, ME);
  // Clearing breaks off the script while the fish is held. The wait afterwards gives a leftover
  // step the time to show itself by a message, which must not come.
  clearStrikes();
  await pass(3);
  expect([sent, ended, swims]).toEqual([[], [], true]);
});
