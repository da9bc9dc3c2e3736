import type { FederatedPointerEvent } from 'pixi.js';
import { BONUSES } from '../../server/room/bonus';
import { PropEnum } from '../../src/config/enums/items';
import { NotifyEnum } from '../../src/core/NotifyEnum';
import { MessageDispatcher } from '../../src/core/net/MessageDispatcher';
import { _Notification_ } from '../../src/core/notify';
import { stage } from '../../src/engine/display';
import { handClock } from '../../src/engine/handClock';
import type { ResourceList } from '../../src/engine/resourceList';
import { loadGroup, useResourceList } from '../../src/engine/resources';
import { AppMsg, MsgActionDefine as Id } from '../../src/proto';
import { fishIsScreen } from '../../src/room/actors/targets';
import { GAMES } from '../../src/room/games/games';
import { TrialRoom } from '../../src/stage/TrialRoom';
import { openTrialDesk } from '../../src/stage/trialDesk';
import { draw, drawn, rest } from './_pictures';

const PACK = '/build/pack/';
const FRAME = 1000 / 60;
const BOSS = 216;
/** What a bonus game pays, in shots of this price. */
const [RATE, PRICE] = [2000, 100_000];
const list = (await (await fetch(`${PACK}default.res.json`)).json()) as ResourceList;
useResourceList(list, PACK);
for (const name of ['fishing', 'fishes', 'strikes']) await new Promise((done) => loadGroup(name, { done }));

/** Four seats at full rate, and sixty fish. */
const clock = handClock();
await TrialRoom.prepare();
const room = new TrialRoom(60);
stage.addChild(room);
room.initView();
room.crowded = true;
room.fire.setAutoGunFire(true);
openTrialDesk(room);

export interface RoomTimes {
  /** Milliseconds of script, frame by frame. */
  frames: number[];
  /** Bytes that a second of play leaves behind. */
  garbage: number;
  /** Most calls to the graphics card in one frame. */
  draws: number;
}
const page = window as unknown as {
  gc(): void;
  run: (seconds: number) => RoomTimes;
  /** Frames from a touch to its shot. */
  touch: () => number;
  /** A great boss comes, and falls after some seconds. */
  boss: () => void;
  /** The own gun rages at a fish; answers whether its beam lies across the pond by now. */
  beam: () => boolean;
  calm: () => void;
  /** All bonus games that the server draws whole. */
  games: readonly number[];
  /** A caught fish brings one of them; its art comes first. */
  play: (type: number) => Promise<void>;
};
const heap = (): number => (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize;

page.run = (seconds) => {
  const frames = new Float64Array(seconds * 60);
  let draws = 0;
  page.gc();
  const before = heap();
  for (let i = 0; i < frames.length; i++) {
    if (i % 10 === 0) rest();
    const calls = drawn.calls;
    const start = performance.now();
    clock.pass(FRAME, FRAME);
    draw(stage);
    frames[i] = performance.now() - start;
    draws = Math.max(draws, drawn.calls - calls);
  }
  return { garbage: (heap() - before) / seconds, frames: [...frames], draws };
};

page.touch = () => {
  room.fire.setAutoGunFire(false);
  clock.pass(1000, FRAME);
  let [frames, shots] = [0, 0];
  const count = (): void => void shots++;
  const water = room.getChildByLabel('bgLayer');
  const at = { global: { x: 640, y: 300 } } as FederatedPointerEvent;
  _Notification_.subscrib(NotifyEnum.GUN_SEND, count);
  water?.emit('pointerdown', at);
  for (; !shots && frames < 60; frames++) clock.pass(FRAME, FRAME);
  water?.emit('pointerup', at);
  _Notification_.unsubscrib(NotifyEnum.GUN_SEND, count);
  room.fire.setAutoGunFire(true);
  return frames;
};
page.beam = () => {
  const me = room.getMyRoomer();
  const fish = room.getFishList().find((action) => fishIsScreen(action.getActor()));
  if (!me || !fish) return false;
  me.setSuperLaserSkill(1);
  me.setIsRage(true);
  room.locks.setRage(true);
  room.locks.updateLockedObj(me.getRoomPos(), me.getUserId(), fish.getActor().getUniqId(), 0);
  return me.isPlayingLaser();
};
page.calm = () => {
  room.getMyRoomer()?.setIsRage(false);
  room.locks.cleanBuff();
};
page.games = BONUSES.filter(({ type, gameId }) => type === gameId && GAMES.has(type)).map(({ type }) => type);
page.play = async (type) => {
  const { view, group } = GAMES.get(type)!;
  await Promise.all([view(), new Promise((done) => loadGroup(group, { done }))]);
  const param = JSON.stringify(BONUSES.find((one) => one.type === type)?.bonus.draw(RATE, PRICE).param);
  const getItems = [new AppMsg.GetItem({ itemId: PropEnum.GOLD, count: RATE * PRICE })];
  const userId = room.getMyRoomer()?.getUserId();
  const caught = new AppMsg.FunctionFishHitRes({ userId, fishFunctionType: type, param, getItems });
  MessageDispatcher.dispatch(Id.FunctionFishHitRes, caught);
};
page.boss = () => room.showBoss(BOSS, 1000);
