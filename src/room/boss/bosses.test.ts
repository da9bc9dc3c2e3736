/*
 * Runs the bosses and kill shows on a fresh stage and checks what they tell the room. Time is
 * moved by hand, and notifications are gathered in one list that each test reads back by id. Most
 * cases run without art, where shows are short but must still end and pay; one test serves a small
 * armature of its own to follow loading. The remaining cases check the reading of results and the
 * shares of a combo.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { freshStage, stage, step } from '../../../test/stage';
import { buildArmature } from '../../../tools/pack/armature/index.mjs';
import { PropEnum } from '../../config/enums/items';
import { T_Fish_Table } from '../../config/fish';
import { loadTables, parseTables } from '../../config/tables';
import { CONFIG } from '../../core/CONFIG';
import * as bag from '../../core/config/bag';
import { registerModels } from '../../core/model';
import { Roomer } from '../../core/model/Roomer';
import { NotifyEnum } from '../../core/NotifyEnum';
import { _Notification_ } from '../../core/notify';
import { Director } from '../../core/screens/Director';
import { Texture } from '../../engine/display';
import { loadGroup, useResourceList } from '../../engine/resources';
import { AppMsg } from '../../proto';
import { FishBase } from '../actors/FishBase';
import { BossExit, type SuperKill } from './BossBody';
import { BossFishManager } from './BossFishManager';
import type { BossWB1Fish } from './BossWB1Fish';
import { BOSSES } from './bosses';
import { bossOf } from './bossOf';
import { comboStep } from './ComboBoss';
import { GameBossJwhRen_New, GameBossYdn_New } from './KillShow';
import { readResult } from './NeZhaBoss';
import { COMBO_BOSSES } from './superBosses';

let told: [NotifyEnum, Record<string, unknown>][];
const heard = (id: NotifyEnum) => told.filter(([one]) => one === id).map(([, data]) => data);

beforeAll(async () => {
  await loadTables();
  parseTables();
  Object.assign(CONFIG, bag);
});
beforeEach(() => {
  Director.initFramework(freshStage());
  registerModels();
  told = [];
  // Listeners of the test before would push into the new list as well, and everything would be
  // counted twice.
  _Notification_.removeAll();
  for (const id of [NotifyEnum.SHOW_BAO_FU, NotifyEnum.SHOW_BAO_FU_DB, NotifyEnum.CLEAR_LUCKY_GAME]) {
    _Notification_.subscrib(id, (data: unknown) => told.push([id, data as Record<string, unknown>]));
  }
});

const pay = { renew: () => {}, book: () => {}, add: () => {} };
/**
 * A kill that has all that payment needs, a roomer and a pay. The pay is one shared object, so a
 * test can look for it in what was handed over.
 */
const kill = (result: string, effect = 4): SuperKill & { roomer: Roomer; pay: typeof pay } => ({
  userId: 7,
  items: [{ itemId: PropEnum.GOLD, count: 300_000 }],
  effect,
  bulletCost: 100,
  result,
  roomer: new Roomer(7, 0, '', 1, 0, 0, [], [], 0, 0, 0, 1, 100, '', 0, 1),
  pay,
});
const kindOf = (art: string) => Object.values(T_Fish_Table.getAllVo()).find((fish) => fish.resRunUrl === art)!;

test('every boss leaves and dies, and says so once', () => {
  for (const art of Object.keys(BOSSES)) {
    for (const exit of [BossExit.LEAVES, BossExit.KILLED]) {
      const ends: string[] = [];
      // The art is set again after the spread because the table may have no fish for it; the id is
      // then undefined, but the art still leads to its body.
      const boss = bossOf({ ...kindOf(art), resRunUrl: art }, (reason) => ends.push(reason))!;
      stage.addChild(boss);
      step(100);
      boss.fishDead(exit);
      step(8000, 50);
      // Art and exit stand on both sides only so that a failure names its case.
      expect([art, exit, ends.length]).toEqual([art, exit, 1]);
      boss.removeFromParent();
    }
  }
});

test('a boss that is quicker than its art comes again with what there is, unless it has died meanwhile', async () => {
  const art = buildArmature('b1', {
    bones: { root: {} },
    slots: { root: { draw: (ctx: CanvasRenderingContext2D) => ctx.fillRect(0, 0, 9, 9) } },
    animations: { idle: { length: 1, times: 0, moves: [] }, die: { length: 1, moves: [] } },
  });
  const frames = Object.fromEntries(art.textures.map(({ name }) => [name, [0, 0, 1, 1]]));
  let arrive = (): void => {};
  // One promise holds back every answer until arrive is called, so the test decides when the art
  // comes.
  const line = new Promise<void>((done) => {
    arrive = done;
  });
  const asked: string[] = [];
  // Notes the order in which things are asked for, which is checked at the end.
  const come = (url: string): Promise<void> => {
    asked.push(url);
    return line;
  };
  const pond = Array.from({ length: 9 }, (_, i) => `fish${i}`);
  useResourceList(
    {
      resources: {
        b1_ske_dbbin: { type: 'binary', url: 'bones' },
        b1_tex_json: { type: 'json', url: 'sheet' },
        b1_tex_png: { type: 'image', url: 'picture', size: [1, 1] },
        b1_bj1_png: { type: 'image', url: 'refused', size: [1, 1] },
        ...Object.fromEntries(pond.map((url) => [url, { type: 'image', url, size: [1, 1] } as const])),
      },
      groups: { pond },
    },
    '',
    {
      fetch: (url) =>
        come(url).then(() => new Response(url === 'bones' ? art.bytes.slice() : JSON.stringify({ frames }))),
      // One picture is refused for good. The boss must count as having its art even so, or the
      // wait further down would not end.
      picture: (url) => come(url).then(() => (url === 'refused' ? Promise.reject(new Error(url)) : Texture.WHITE)),
    },
  );
  // Nine pictures are queued before any fish asks for its boss, so there is something to overtake.
  loadGroup('pond');
  const [lives, dies] = [1, 2].map(() => stage.addChild(new FishBase(kindOf('bigzhangyu').id)));
  const gone = vi.fn();
  for (const fish of [lives, dies]) fish.home = gone;
  const early = BossFishManager.getBoss();
  // Dies while the art is still held back: it must go home without it, and must not get a body
  // when the art arrives.
  dies.playDead();
  step(5000, 50);
  expect([early?.hasArt, gone.mock.calls]).toEqual([false, [[dies]]]);
  arrive();
  // Real timeouts let the promises of the loader run on; moving the stage's time would not.
  while (!BossFishManager.getBoss()?.hasArt) await new Promise((done) => setTimeout(done));
  // Exactly one body on the layer of the fish that still lives.
  expect(lives.getFISH_LAYER().children).toEqual([BossFishManager.getBoss()]);
  // He overtakes the small fry.
  expect(asked.indexOf('picture')).toBeLessThan(asked.indexOf('fish6'));
  lives.playDead();
  step(5000, 50);
  expect(gone.mock.calls).toEqual([[dies], [lives]]);
  // Takes the small armature out of the list again, so that later tests do not find it.
  useResourceList({ resources: {}, groups: {} }, '');
});

// Without its art a show is short; it must pay all the same.
test.each([...Object.keys(COMBO_BOSSES), 'nezha'])('the kill of a frozen %s is paid once, whatever was told', (art) => {
  // A sound result, one that is no JSON and an empty one: the payment may not depend on what can
  // be read.
  for (const result of ['[[10,20,30],[-1,-1,7]]', 'damaged', '']) {
    told = [];
    const ends: string[] = [];
    const boss = bossOf(kindOf(art), (reason) => ends.push(reason))!;
    stage.addChild(boss);
    boss.stopFrameRate(true);
    step(100);
    // Has to come before the death, which reads the kill; without it the boss only falls and pays
    // nothing.
    boss.actParams(kill(result));
    boss.fishDead(BossExit.KILLED);
    step(60_000, 50);
    // One entry in each list means one dead call and one award.
    expect([ends, heard(NotifyEnum.SHOW_BAO_FU_DB).map((handed) => handed.pay)]).toEqual([['runaway'], [pay]]);
    boss.removeFromParent();
  }
});

// The first row is a plain sum, 100 + 2888 + 50 = 3038. A damaged result comes to 0 and is still
// handed over once.
test.each([
  ['[100,2888,50]', GameBossJwhRen_New, NotifyEnum.SHOW_BAO_FU_DB, 3038],
  ['[[2,3,4],[0,2,1],[100]]', GameBossYdn_New, NotifyEnum.SHOW_BAO_FU, 500],
  ['damaged', GameBossYdn_New, NotifyEnum.SHOW_BAO_FU, 0],
])('a kill show of %s adds up, hands over and ends', (result, Show, id, rate) => {
  const show = stage.addChild(new Show(kill(result)));
  step(60_000, 50);
  expect(heard(id).map((handed) => handed.rate)).toEqual([rate]);
  expect(heard(NotifyEnum.CLEAR_LUCKY_GAME)).toHaveLength(1);
  show.destroy();
});

// The last row is never a group: [7] begins with no -1 and gives 0 awakenings, as an empty row
// does, and the 7 is not counted as a rate.
test.each([
  [
    '[[10,20,30],[5,5,5,5],[-1,-1,7]]',
    [
      [10, 20, 30],
      [5, 5, 5, 5],
    ],
    2,
  ],
  ['[[1,2,3],[7]]', [[1, 2, 3]], 0],
  ['[[1,2,3],[]]', [[1, 2, 3]], 0],
  ['{}', [], 0],
])('%s is read as groups and awakenings', (text, groups, awakenings) => {
  expect(readResult(text)).toEqual({ groups, awakenings });
});

test('the world boss plays what its room says, and tells how it ended', () => {
  const ends: string[] = [];
  const boss = bossOf(kindOf('wb1Boss'), (reason) => ends.push(reason)) as BossWB1Fish;
  stage.addChild(boss);
  _Notification_.subscrib(NotifyEnum.WORLDB1_MOVIE_END, ({ hitName }) => ends.push(hitName));
  _Notification_.subscrib(NotifyEnum.WORLDB1_END, (gone) => ends.push(gone ? 'gone' : 'changed'));
  boss.setPhase(2);
  boss.playMovie('1bian2');
  step(100);
  boss.playMovie('hit', new AppMsg.WorldBoss1Notice({ hitName: 'a great hit' }));
  step(100);
  boss.playMovie('hitDead', new AppMsg.WorldBoss1Notice({ hitName: 'the last hit' }));
  step(100);
  // The dead call and both notifications write into one list, so their order is checked too: the
  // end of the body comes before the name of the last hit.
  expect(ends).toEqual(['changed', 'a great hit', '2_die', 'the last hit']);
});

test('a combo is told in shares of its whole', () => {
  // Shares of 25, 35 and 40 percent, which add up to the whole 4500. With 3 in place of 4, the
  // first two steps, 40 and 60 percent, already reach it.
  expect([1, 2, 3].map((at) => comboStep(4500, 4, at))).toEqual([1125, 1575, 1800]);
  expect([1, 2, 3].map((at) => comboStep(4500, 3, at))).toEqual([1800, 2700, 300]);
});
