/*
 * Draws ten thousand times from each of five prize tables and compares the shares with the
 * weights, then plays the wheel, the climbs and the stones through to their ends. The table-driven
 * test calls the handlers directly with a made-up session; its cases share one guest, whose notes
 * are put back before each draw. The later tests make guests of their own and talk to the server
 * through a client, two of them moving the clock on by a week.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { T_Fish_Table } from '../../src/config/fish';
import { DAY, skip } from '../clock';
import type { Handlers, Session } from '../connection';
import { beginNow, closeRuns } from '../events';
import { game } from '../game';
import { amountOf, give, type PlayerData } from '../player';
import { drops } from '../room/drops';
import type { Swimmer } from '../room/Pond';
import { seatOf } from '../room/rooms';
import { enter, newGuest, testServer } from '../testServer';

const DRAWS = 10_000;
const server = testServer();
let player: PlayerData;
beforeAll(async () => {
  ({ player } = await newGuest(server.host));
});

interface Draw {
  name: string;
  event?: string;
  ticket?: number;
  /** What the player has done already. */
  notes?: object;
  /** The features read tables as they load, so they come after the server. */
  bring(): Promise<{ handlers: Handlers }>;
  /** What must be chosen or asked before, and the draw itself. */
  before: [name: string, body: object][];
  draw: [name: string, body: object];
  /** The prize that an answer names. */
  prize(answer: never): number;
  /** In percent. */
  chances: Record<number, number>;
}
/** Enough gifts were taken for the dice and the wheel. */
const LUCKY = { fortune: { day: '', today: 0, last: 0, days: 7, gifts: 10 } };
const select = (confId: number): [string, object] => ['GunWingDrawSelectReq', { confId, index: 0 }];

test.each<Draw>([
  {
    name: 'wishes',
    event: 'wishes',
    ticket: 62001,
    bring: () => import('./wishes'),
    before: [1, 4, 8].map(select),
    draw: ['GunWingDrawReq', { isFree: 0, drawType: 1 }],
    prize: ({ confId }: { confId: number[] }) => confId[0],
    chances: { 1: 5, 2: 30, 3: 30, 4: 2, 5: 20, 6: 12, 7: 20, 8: 1, 9: 30, 10: 30 },
  },
  {
    name: 'wheel',
    event: 'wheel',
    ticket: 60055,
    bring: () => import('./wheel'),
    before: [80005, 20063].map((param) => ['QlzlReq', { type: 3, param }]),
    draw: ['QlzlReq', { type: 2, param: 1 }],
    prize: ({ results }: { results: number[] }) => results[0],
    chances: { 1: 16, 2: 16, 3: 3, 4: 16, 5: 16, 6: 3, 7: 12, 8: 16, 9: 3 },
  },
  {
    name: 'ruins',
    event: 'ruins',
    ticket: 60044,
    bring: () => import('./ruins'),
    before: [['ClimbTowerInfoReq', {}]],
    draw: ['ClimbTowerReq', { userNum: 1 }],
    // 0 is a prize like the others here, so it has a key of its own in the counts.
    prize: ({ climbs }: { climbs: { value: number }[] }) => climbs[0].value,
    chances: { 0: 5, 1: 10, 2: 10, 3: 10, 4: 15, 5: 15, 6: 20, 7: 15 },
  },
  {
    name: 'fortune wheel',
    notes: LUCKY,
    bring: () => import('./fortune'),
    before: [],
    draw: ['HyflGetAwardReq', { type: 0 }],
    prize: ({ bet }: { bet: number }) => bet,
    chances: { 1: 5, 2: 10, 3: 10, 4: 10, 5: 10, 6: 20, 10: 15, 20: 10, 40: 5, 100: 5 },
  },
  {
    name: 'fortune dice',
    notes: LUCKY,
    bring: () => import('./fortune'),
    before: [],
    draw: ['HyflGetAwardReq', { type: 1 }],
    prize: ({ bet }: { bet: number }) => bet,
    chances: { 2: 15, 3: 20, 4: 20, 5: 20, 6: 20, 10: 5 },
  },
])(
  '$name: prizes come as often as their weights say',
  async ({ event, ticket, notes, bring, before, draw, prize, chances }) => {
    // The row is looked up before bring() loads the feature, so it has to be among the game's
    // events by then.
    if (event) beginNow(game.events.find(({ name }) => name === event)!, 0);
    // Cases without notes pass undefined, which changes nothing. Both fortune cases can share
    // LUCKY, since their draws work on clones of it.
    Object.assign(player.notes, notes);
    const { handlers } = (await bring()) as { handlers: Record<string, (session: Session, body: object) => void> };
    const send = vi.fn();
    // Calls the handler without a connection and returns the body of the last message it sent;
    // earlier ones of the same call are ignored.
    const ask = ([name, body]: [string, object]): never => {
      handlers[name]({ player, send } as unknown as Session, body);
      return send.mock.lastCall?.[1] as never;
    };
    for (const step of before) ask(step);
    // Taken after the choices were made. Each draw starts from a fresh clone, so no count, streak
    // or used-up prize of one draw can shift the odds of the next.
    const states = structuredClone(player.notes);
    const won: Record<number, number> = {};
    for (let i = 0; i < DRAWS; i++) {
      player.notes = structuredClone(states);
      if (ticket) give(player, ticket, 10);
      const one = prize(ask(draw));
      won[one] = (won[one] ?? 0) + 1;
      // Forgets the last answer too: a draw that sends nothing then breaks in prize() instead of
      // counting the previous prize again.
      send.mockClear();
    }
    // The weights need not add up to 100: those of the wishes make 180 and those of the wheel 101,
    // so each is divided by the sum.
    const all = Object.values(chances).reduce((sum, chance) => sum + chance, 0);
    // Number-like keys are listed in ascending order, whatever was drawn first. This fails both
    // for a prize that never came and for one that isn't in the table.
    expect(Object.keys(won)).toEqual(Object.keys(chances));
    for (const [one, chance] of Object.entries(chances)) {
      const share = chance / all;
      // The standard deviation of a binomial count. The rarest wish has a share of 1/180: about 56
      // of 10,000 draws are expected with a spread of about 7.4, so anything within 37 passes.
      // Five spreads are wide enough that chance alone hardly ever fails the test.
      const spread = Math.sqrt(DRAWS * share * (1 - share));
      expect(Math.abs(won[Number(one)] - DRAWS * share), `prize ${one}`).toBeLessThan(5 * spread);
    }
  },
);

test('the wheel ends with the artifact, hands out all that is left and gives back what was not turned', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, 60055, 99);
  for (const param of [80005, 20063]) await client.ask('QlzlReq', { type: 3, param }, 'QlzlSelectRes');
  let turns = 0;
  let last: number[] = [];
  // Prize 9 ends the wheel. The last answer may hold fewer than three results, so the turns are
  // counted by results and not by requests.
  while (!last.includes(9)) {
    const { code, results } = await client.ask('QlzlReq', { type: 2, param: 3 }, 'QlzlLotteryRes');
    expect(code).toBe(1);
    last = results;
    turns += results.length;
  }
  expect(amountOf(player, 60055)).toBe(99 - turns);
  // The first two are the prizes chosen above, one of each; the others come from the rest of the
  // wheel.
  expect([80005, 20063, 81002, 50001, 40008].map((id) => amountOf(player, id))).toEqual([1, 1, 1, 5, 25]);
  expect((await client.ask('QlzlReq', { type: 2, param: 1 }, 'QlzlLotteryRes')).code).toBe(0);
});

test('climbs count on the board, in the boxes and for the sweep; a free one comes every quarter of a day', async () => {
  const { client, player } = await newGuest(server.host);
  give(player, 60044, 400);
  const climb = (userNum: number) => client.ask('ClimbTowerReq', { userNum }, 'ClimbTowerRes');
  const info = () => client.ask('ClimbTowerInfoReq', {}, 'ClimbTowerInfoRes');
  // The calls run in the order of the list: the energy is read first, then a climb without tickets
  // works once and brings nothing the second time.
  expect([(await info()).sdEnergy, (await climb(0)).climbs.length, (await climb(0)).climbs.length]).toEqual([70, 1, 0]);
  let sweeps = 0;
  // 40 requests of 10 use up the 400 tickets; with the free climb that makes the 401 expected
  // below.
  for (let i = 0; i < 40; i++) if ((await climb(10)).awards.length) sweeps++;
  const { rankValue, sdEnergy, countRwd } = await info();
  expect([countRwd, amountOf(player, 60044)]).toEqual([401, 0]);
  expect(sweeps).toBeGreaterThan(0);
  // The energy starts at 70, grows by 10 for each point of rankValue and wraps at 100: a rankValue
  // of 5 gives 120, shown as 20.
  expect(sdEnergy).toBe((70 + 10 * rankValue) % 100);
  const claim = async () =>
    (await client.ask('ClimbTowerCountRwdReq', { rwdId: 1 }, 'ClimbTowerCountRwdRes')).awards.length;
  expect(await claim()).toBe(2);
  // The box was emptied by the claim above, so this second request must stay without an answer.
  client.send('ClimbTowerCountRwdReq', { rwdId: 1 });
  expect(await client.hears('ClimbTowerCountRwdRes')).toBe(false);
});

test('a wing makes more keys of stones, and a gun more coins of those that are left', async () => {
  const { client, player } = await newGuest(server.host);
  const [stone, gun, wing] = [60047, 20070, 80012];
  // This player has opened the ruins, unlike the guest of the next test.
  await client.ask('ClimbTowerInfoReq', {}, 'ClimbTowerInfoRes');
  give(player, stone, 200);
  const make = async () => (await client.ask('PixCombineReq', { itemId: stone }, 'PixCombineRes')).succNum;
  expect([await make(), await make()]).toEqual([10, 0]);
  for (const itemId of [gun, wing]) player.items[itemId] = { count: 1, expried: 0, lv: 3 };
  Object.assign(player, { skinId: gun, wingId: wing, coins: 0 });
  expect((await client.ask('ClimbTowerInfoReq', {}, 'ClimbTowerInfoRes')).exLimitAdd).toBe(15);
  // 15 keys at six stones each have taken 90 of the 200 stones, which leaves 110. With the gun on,
  // each of these brings 1e8 coins and 30 percent more.
  expect([await make(), amountOf(player, stone)]).toEqual([5, 110]);
  skip(7 * DAY);
  closeRuns(player);
  expect([player.coins, amountOf(player, stone)]).toEqual([110 * 1e8 * 1.3, 0]);
});

test('stones of who never saw the ruins turn into coins, and a look takes nothing from the first climb', async () => {
  const [guest, looker] = [await newGuest(server.host), await newGuest(server.host)];
  const power = async () => (await looker.client.ask('ClimbTowerInfoReq', {}, 'ClimbTowerInfoRes')).sdEnergy;
  expect(await power()).toBe(70);
  const { player } = guest;
  // He needs a seat for the drop, but he never asks for the ruins himself.
  await enter(guest);
  const anubis = { kind: T_Fish_Table.getVoByKey(216) } as Swimmer;
  drops(seatOf(player.id)!, anubis, 0, 0);
  // Read before the week passes, so that the difference below holds just the coins made of stones:
  // 1e8 for each, as he wears no gun that adds to it.
  const [stones, coins] = [amountOf(player, 60047), player.coins];
  skip(7 * DAY);
  closeRuns(player);
  expect([stones > 0, amountOf(player, 60047), player.coins - coins]).toEqual([true, 0, stones * 1e8]);
  expect(await power()).toBe(70);
});
