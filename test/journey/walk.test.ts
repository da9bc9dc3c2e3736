import { afterAll, beforeAll, expect, test } from 'vitest';
import { AppMsg } from '../../src/proto';
import { decode } from '../../src/proto/envelope';
import { countedOf, killGame, Player, startGame, stopGame, tellServer } from './browser';

const GOLD = 10_001;
/** A fish that pays plainly, by the message of its catch. */
const PLAIN_FISH = 514;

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

/** Fires until the purse has moved, or what is asked has come. */
const shoot = async (isDone?: () => boolean): Promise<void> => {
  const { page } = guest;
  const before = await guest.purse();
  await page.mouse.move(700, 300);
  await page.mouse.down();
  while (isDone ? !isDone() : (await guest.purse()) === before) await page.waitForTimeout(60);
  await page.waitForTimeout(1500);
  await page.mouse.up();
};
/** The last shots may fly for long before they meet a fish, and shows hold back what was won: then the purse is right. */
const purseBecomes = (counted: () => number | Promise<number>): Promise<void> =>
  expect.poll(async () => (await guest.purse()) - (await counted()), { timeout: 120_000, interval: 500 }).toBe(0);
let guest: Player;
let ledger: Ledger;
let id: number;

beforeAll(async () => {
  await startGame();
  guest = await Player.open('/', { old: true });
  ledger = new Ledger(guest);
  await guest.tap('tyBtn');
  await guest.countCoins();
  await guest.tap('btnLogin');
  await guest.see('shrinkBtn');
  id = await guest.ownId();
});
afterAll(stopGame);

test('a newcomer catches what the server pays, leaves the pond and buys coins', async () => {
  const gift = await guest.purse();
  tellServer(`空塘 ${id} 200`);
  tellServer(`鱼 ${id} ${PLAIN_FISH} 20`);
  tellServer(`必中 ${id} 0 ${PLAIN_FISH}`);
  await shoot(() => ledger.paidTo(id) > 0);
  await purseBecomes(() => gift - ledger.cost + ledger.paidTo(id));
  const caught = await guest.purse();

  await guest.toHall();
  await guest.tap('shopBtn');
  await guest.tap('listGroup 0 sureGroup');
  await guest.tap('getBtn');
  await guest.see('tipsLab', '继续');
  await guest.clear();
  const { text } = await guest.see('labelGoldNum');
  expect([Number(text) > caught, text]).toEqual([true, `${await countedOf(id, GOLD)}`]);
});

/** Taps until a part says something else; windows that come up by themselves may catch a tap. */
const change = async (part: string, ...taps: readonly string[]): Promise<void> => {
  const { text } = await guest.see(part);
  const isSame = async (): Promise<boolean> => (await guest.find(part))?.text === text;
  for (let tries = 0; tries < 20 && (await isSame()); tries++) {
    await guest.clear(1);
    for (const name of taps) {
      const found = await guest.find(name);
      if (found) await guest.page.mouse.click(found.x, found.y, { delay: 40 });
      await guest.page.waitForTimeout(700);
    }
  }
  expect(await isSame()).toBe(false);
};

/** Goes on with a button until a part shows, past all that comes up by itself. */
const goOn = async (button: string, part: string): Promise<void> => {
  for (let tries = 0; tries < 20 && !(await guest.find(part)); tries++) {
    await guest.clear();
    const found = await guest.find(button);
    if (found) await guest.page.mouse.click(found.x, found.y, { delay: 40 });
  }
  await guest.see(part);
};
const dive = (): Promise<void> => goOn('start_btn', 'shrinkBtn');

test('the same guest comes again and plays in a dearer pond, with another gun, frozen fish and a locked one', async () => {
  tellServer(`等级 ${id} 10 2`);
  await guest.page.reload();
  await guest.see('btnLogin');
  await guest.countCoins();
  await goOn('btnLogin', 'start_btn');
  await dive();
  const seat = (await guest.find('gemLab_num_0')) ? 0 : 1;
  await change(`rageLab_num_${seat}`, `addRateBtn_${seat}`, 'listGroup 1');
  await change('frozen_skill numGroup', 'frozen_skill');
  await change('lock_skill numGroup', 'lock_skill');
  await shoot();
  await purseBecomes(() => countedOf(id, GOLD));
});

test('he plays for energy as well, and finds all he had when his line breaks', async () => {
  const ENERGY = 10_005;
  await dive();
  tellServer(`等级 ${id} 33 6`);
  tellServer(`给 ${id} ${ENERGY} 900000000000`);
  tellServer(`去 ${id} 3001`);
  await guest.see('energyBtn');
  await guest.clear();
  await shoot();
  await purseBecomes(() => countedOf(id, ENERGY));
  const coins = await countedOf(id, GOLD);
  expect(guest.errors).toEqual([]);
  await killGame();
  // A busy machine's server may come back so late that the client has given up.
  await goOn('btnLogin', 'start_btn');
  await guest.see('labelGoldNum', `${coins}`);
});
