import { afterAll, beforeAll, expect, test } from 'vitest';
import { AppMsg } from '../../src/proto';
import { decode } from '../../src/proto/envelope';
import { countedOf, killGame, Player, startGame, stopGame, tellServer } from './browser';

beforeAll(() => startGame(), 120_000);
afterAll(stopGame);

const GOLD = 10_001;

/** Reads what goes over the wire: what a player's hits have cost him, and what the server has paid for them. */
class Ledger {
  private readonly hits: AppMsg.FishingHitReq[] = [];
  private readonly answers: AppMsg.FishingHitRes[] = [];

  constructor({ page }: Player) {
    page.on('websocket', (socket) => {
      socket.on('framesent', ({ payload }) => {
        const message = decode(payload as Buffer)?.message;
        if (message instanceof AppMsg.FishingHitReq) this.hits.push(message);
      });
      socket.on('framereceived', ({ payload }) => {
        const message = decode(payload as Buffer)?.message;
        if (message instanceof AppMsg.FishingHitRes) this.answers.push(message);
      });
    });
  }
  get cost(): number {
    return this.hits.reduce((sum, { cost }) => sum + Number(cost), 0);
  }
  paidTo(id: number): number {
    const own = this.answers.flatMap(({ status, fishingHit }) =>
      fishingHit.filter(({ userId }) => userId === id).map((hit) => ({ ...hit, isRefused: status > 0 })),
    );
    const coins = own.map(({ isRefused, bulletCost, getItems }) =>
      isRefused ? bulletCost : (getItems.find(({ itemId }) => itemId === GOLD)?.count ?? 0),
    );
    return coins.reduce<number>((sum, count) => sum + Number(count), 0);
  }
}

const login = async (player: Player): Promise<number> => {
  await player.tap('tyBtn');
  await player.countCoins();
  await player.tap('btnLogin');
  await player.see('shrinkBtn');
  return player.ownId();
};
/** Fires until the purse has moved, and tells what is in it when all is quiet. */
const shoot = async (player: Player): Promise<number> => {
  const before = await player.purse();
  await player.page.mouse.move(700, 300);
  await player.page.mouse.down();
  while ((await player.purse()) === before) await player.page.waitForTimeout(60);
  await player.page.waitForTimeout(1500);
  await player.page.mouse.up();
  return player.purseAtRest();
};
const own = async (player: Player): Promise<0 | 1> => ((await player.find('gemLab_num_0')) ? 0 : 1);

test('a guest fishes, buys, tries a dearer pond, loses his line, and has what the server counts', async () => {
  const player = await Player.open();
  const ledger = new Ledger(player);

  // A newcomer is led into a pond at once. A catch is worth what the server pays.
  const id = await login(player);
  const gift = await player.purse();
  tellServer(`必中 ${id}`);
  const caught = await shoot(player);
  expect(ledger.paidTo(id)).toBeGreaterThan(0);
  expect(caught).toBe(gift - ledger.cost + ledger.paidTo(id));
  await player.toHall();

  await player.tap('shopBtn');
  await player.tap('listGroup 0 sureGroup');
  await player.tap('getBtn');
  await player.page.waitForTimeout(3000);
  await player.shot('walk-buy');
  await player.clear();
  const rich = Number((await player.see('labelGoldNum')).text);
  expect([rich > caught, rich]).toEqual([true, await countedOf(id, GOLD)]);

  // The same account again, with a gun for the next pond.
  tellServer(`等级 ${id} 10 2`);
  await player.page.reload();
  await player.see('btnLogin');
  await player.countCoins();
  await player.tap('btnLogin');
  await player.see('start_btn');
  await player.page.waitForTimeout(3000);
  await player.shot('walk-again');
  await player.clear();
  await player.tap('start_btn');
  await player.see('shrinkBtn');
  await player.clear();
  const seat = await own(player);
  const { text: rate } = await player.see(`rageLab_num_${seat}`);
  await player.tap(`addRateBtn_${seat}`);
  await player.tap('listGroup 1');
  await player.see(`rageLab_num_${seat}`, new RegExp(`^(?!${rate}$)`));
  for (const skill of ['frozen_skill', 'lock_skill']) {
    const { text: held } = await player.see(`${skill} numGroup`);
    await player.tap(skill);
    await player.see(`${skill} numGroup`, new RegExp(`^(?!${held}$)`));
  }
  const purse = await shoot(player);
  expect(purse).toBe(await countedOf(id, GOLD));
  expect(player.errors).toEqual([]);

  await killGame();
  await player.see('start_btn');
  await player.see('labelGoldNum', `${purse}`);
}, 240_000);

test('a player goes to a pond where energy is played for, and has what the server counts', async () => {
  const ENERGY = 10_005;
  const player = await Player.open();
  const id = await login(player);
  tellServer(`等级 ${id} 33 6`);
  tellServer(`给 ${id} ${ENERGY} 900000000000`);
  tellServer(`去 ${id} 3001`);
  await player.see('energyBtn');
  expect(await shoot(player)).toBe(await countedOf(id, ENERGY));
  expect(player.errors).toEqual([]);
}, 180_000);
