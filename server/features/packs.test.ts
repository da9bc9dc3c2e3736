/*
 * Buys packs through a real client on a test server and checks what is paid, what arrives and what
 * is refused. Most tests set the player's money directly, begin an event where one is needed, send
 * QuickPay and wait for ChargeLogReq as the sign of a sale. A refusal shows as silence, so hears
 * must come back false, often backed by an unchanged amount of money. Days are skipped to reach
 * refunds, new daily limits and the end of events.
 */
import { expect, test } from 'vitest';
import { T_Shop_Table } from '../../src/config/general';
import { packOf, paid } from '../../src/config/packs';
import { Client } from '../client';
import { skipDays } from '../days';
import { beginNow, closeRuns, paramsOf, stateOf } from '../events';
import { game } from '../game';
import { mailsOf } from '../mails';
import { amountOf, give } from '../player';
import { countPurchase, isSoldOut } from '../purchases';
import { enter, newGuest, testServer } from '../testServer';

const server = testServer();
/**
 * The item that packs are paid with here, and the one a refund brings back.
 */
const MONEY = 10_012;

test('luck decides how many shards come, four times a week', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  for (let bought = 1; bought <= 4; bought++) {
    const had = amountOf(player, 95_009);
    client.send('QuickPay', { shopId: 807 });
    const { rndItems } = await client.next('ChargeLogReq');
    const { idState } = await client.next('SBGiftInfoRes');
    // The state sent after a sale is the number of purchases this week, so it runs from 1 to 4.
    expect(Number(idState.find(({ id }) => id === 807)?.state)).toBe(bought);
    const got = amountOf(player, 95_009) - had;
    // The record gives 50 shards, and luck multiplies them by 1, 2 or 4. The draw is random, so
    // the test accepts each of the three and compares the message with the bag.
    expect([50, 100, 200]).toContain(got);
    expect(rndItems.find(({ itemId }) => itemId === 95_009)?.count).toBe(got);
  }
  const left = amountOf(player, MONEY);
  client.send('QuickPay', { shopId: 807 });
  expect(await client.hears('SBGiftInfoRes')).toBe(false);
  // Four sales at 328 leave 3688, enough for a fifth. The refusal therefore comes from the weekly
  // limit and not from lack of money.
  expect([left, amountOf(player, MONEY)]).toEqual([5000 - 4 * 328, 5000 - 4 * 328]);
});
// Each row names a room, the pack to buy and the two states expected. Their order is that of the
// room's packs: 43 is the second of room 3, 264 the first of room 4.
test.each([
  [3, 43, [0, 1]],
  [4, 264, [1, 0]],
])("of room %i's packs, %i can't be bought twice", async (roomid, shopId, [sState, bState]) => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId });
  await client.next('ChargeLogReq');
  expect(await client.ask('RoomGiftStateReq', { roomid }, 'RoomGiftStateRes')).toMatchObject({ sState, bState });
});
test('what was paid for a pack comes back on the fifth day, once, with what a voucher paid of it', async () => {
  const { client, player, lsk } = await newGuest(server.host);
  const [VOUCHER, WORTH] = [30_011, 50];
  // Money and voucher together make exactly the price: 598 + 50 = 648. Both must be at 0 after the
  // sale.
  player.items[MONEY] = { count: 648 - WORTH, expried: 0, lv: 0 };
  give(player, VOUCHER, 1);
  client.send('QuickPay', { shopId: 406, yhItem: VOUCHER });
  await client.next('ChargeLogReq');
  expect([player.items[91_004]?.count, amountOf(player, MONEY), amountOf(player, VOUCHER)]).toEqual([1, 0, 0]);
  // Refilled so that the two refusals below can't be put down to an empty purse.
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  for (const again of ['QuickPay', 'FakeItemChargeReq'] as const) {
    client.send(again, { shopId: 406, chargedRmb: 406, num: 1 } as object);
    expect(await client.hears('ChargeLogReq')).toBe(false);
  }
  expect(amountOf(player, MONEY)).toBe(5000);
  const refunds = () => mailsOf(player).filter(({ mailTemplateId }) => mailTemplateId === 50);
  // The refund is due five days after the sale, so after four there must be no mail yet.
  skipDays(4);
  expect(refunds()).toEqual([]);
  // He sits there as the day begins, and comes back once more.
  skipDays(1);
  // A second login on the same day must not send the mail again, since a refund leaves the waiting
  // list when it is paid.
  const back = await Client.connect(server.host);
  await back.ask('LoginReq', { userId: player.id, lsk, isFromQuit: 1 }, 'LoginRes');
  // One mail with 648, the whole price, although only 598 was paid in money.
  expect(refunds().map(({ getItems }) => getItems)).toMatchObject([[{ itemId: MONEY, count: 648 }]]);
});
test.each([
  ['a discounted pack takes only the share of the gun', 131, 1.5],
  ['the free gift of the furnace takes what raises gifts', 240, 1.2],
  ['energy of the furnace stays as it is', 241, 1],
  ['energy with gold cards stays as it is', 601, 1],
  ['the pack for a first gun stays as it is', 803, 1],
])('%s', (_, shopId, share) => {
  // The numbers differ so that each expected share tells which bonus was used: gun is a fraction,
  // 1 + 0.5 = 1.5, and gifts a percentage, 1 + 20 / 100 = 1.2. A share of 1 means that none
  // applies.
  const buyer = { total: 100, gun: 0.5, gifts: 20 };
  const [itemId, count] = packOf(shopId)!.money!;
  expect(paid(shopId, buyer)).toContainEqual({ itemId, count: share * count, time: 0 });
});
test('a pack in five sizes is sold once for either currency, and only while its event runs', async () => {
  const event = game.events.find(({ name }) => name === 'tierPacks')!;
  beginNow(event);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  const price = packOf(332)?.price[1] ?? 0;
  client.send('QuickPay', { shopId: 332 });
  await client.next('ChargeLogReq');
  // 332 and 438 are the same pack under two ids, one for each currency. Buying the first must
  // close both.
  for (const shopId of [332, 438]) {
    client.send('QuickPay', { shopId });
    expect(await client.hears('ChargeLogReq')).toBe(false);
  }
  // Seven days on, the event is over. 333 was never bought, so only the end of the run can refuse
  // it.
  skipDays(7);
  client.send('QuickPay', { shopId: 333 });
  expect(await client.hears('ChargeLogReq')).toBe(false);
  expect(amountOf(player, MONEY)).toBe(5000 - price);
});
test('goods of an event are sold only while it runs', async () => {
  const { player } = await newGuest(server.host);
  // A high gun and VIP level keep those two conditions from hiding a pack that is still on sale
  // after its event.
  Object.assign(player, { maxGunId: 63, vipLevel: 12 });
  const sold = [...game.offers].flatMap(([shopId, { per }]) => {
    const good = T_Shop_Table.getVoById(shopId);
    // Skipped are offers not tied to an event, events whose runs follow each other without a gap,
    // as these have no time outside, and ids without a row in the shop table.
    if (typeof per !== 'object' || per.every === per.days || !good) return [];
    beginNow(per);
    // Moves the start back by the full length of the run, so that it has just ended. What can
    // still be bought then is collected by its id, and the list must stay empty.
    per.from! -= per.days;
    return isSoldOut(player, good, 1) ? [] : shopId;
  });
  expect(sold).toEqual([]);
});
test.each([290, 803, 44, 111, 215, 307, 308, 404])(
  'pack %i is sold and paid once, however often it is asked for',
  async (shopId) => {
    const { client, player } = await newGuest(server.host);
    player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
    client.send('QuickPay', { shopId });
    await client.next('ChargeLogReq');
    const left = amountOf(player, MONEY);
    client.send('QuickPay', { shopId });
    // Only waits for a possible second sale; the answer is left unchecked because the money below
    // decides.
    await client.hears('ChargeLogReq');
    expect(amountOf(player, MONEY)).toBe(left);
    expect(left).toBeLessThan(5000);
  },
);
// Each row gives the event, its turn, the pack bought and those refused afterwards. 213 holds
// everything, so it closes all of 210 to 213, while 211 closes itself and 213. Among the dressed
// packs, one is refused once the player owns its gun or wing for ever. 453 is the energy twin of
// 285: 285 + 168.
test.each([
  ['limited', 1, 211, [211, 213]],
  ['limited', 1, 213, [210, 211, 212, 213]],
  ['limited', 0, 202, [202, 204]],
  ['showpieces', 0, 285, [285, 453]],
])('of %s %i, pack %i shuts out %j', async (name, no, first, others) => {
  beginNow(game.events.find((event) => event.name === name)!, no);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  client.send('QuickPay', { shopId: first });
  await client.next('ChargeLogReq');
  const left = amountOf(player, MONEY);
  for (const shopId of others) {
    client.send('QuickPay', { shopId });
    expect(await client.hears('ChargeLogReq')).toBe(false);
  }
  expect([left < 5000, amountOf(player, MONEY)]).toEqual([true, left]);
});
test("packs without a button show themselves day by day until they are bought, in place of the day's offer", async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  // Asks for the pop-ups as the hall does and keeps the first, since the limited packs must come
  // before the day's offer.
  const offered = async (): Promise<number | undefined> => {
    client.send('ClientParamReq', { type: 0 });
    return (await client.next('ShopPushMsg')).shopIds[0];
  };
  skipDays(1);
  beginNow(game.events.find(({ name }) => name === 'limited')!, 1);
  // 202 is the number of the window here, not the pack on sale: in this turn 210 to 213 are sold,
  // yet the same window opens.
  expect(await offered()).toBe(202);
  skipDays(3);
  expect(await offered()).toBe(202);
  // The pack with everything closes the other three as well, so nothing remains to show on the
  // next day.
  client.send('QuickPay', { shopId: 213 });
  await client.next('ChargeLogReq');
  skipDays(1);
  expect(await offered()).not.toBe(202);
});
test('a grand prize is chosen first, comes with its pack, and is asked for anew at the next festival', async () => {
  const festival = game.events.find(({ name }) => name === 'festival')!;
  beginNow(festival);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  const buy = async (): Promise<boolean> => {
    client.send('QuickPay', { shopId: 340 });
    return client.hears('ChargeLogReq');
  };
  // Without a chosen prize the pack can't be bought, even with enough money.
  expect(await buy()).toBe(false);
  const [wing, gun] = [80_018, 20_060];
  // Chooses twice on purpose. The wing comes first and must stand, so the gun is absent after the
  // sale. An expried of 0 marks the wing as owned for ever.
  for (const zxId of [wing, gun]) await client.ask('YearZxShopReq', { shopId: 487, zxId }, 'YearZxShopRes');
  expect([await buy(), player.items[wing]?.expried, player.items[gun]]).toEqual([true, 0, undefined]);
  expect(await buy()).toBe(false);
  // By now the earlier choice no longer counts, so the purchase is refused again. The money shows
  // a single payment: 5000 - 198 = 4802.
  skipDays(14);
  expect([await buy(), amountOf(player, MONEY)]).toEqual([false, 5000 - 198]);
});
test('nine packs fill the bar: its weapon comes once, and what was left along it comes by mail', async () => {
  const event = game.events.find(({ name }) => name === 'weaponBar')!;
  beginNow(event, 0);
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  // Eight packs, one short of a full bar, so the request for the weapon that follows must fail.
  // The 303 after it is the ninth.
  for (const shopId of [301, 466, 301, 302, 302, 467, 303, 303]) {
    client.send('QuickPay', { shopId });
    await client.next('ChargeLogReq');
  }
  client.send('ActNswzExchangeReq', {});
  await client.next('CommonErr');
  client.send('QuickPay', { shopId: 303 });
  await client.next('ChargeLogReq');
  client.send('QuickPay', { shopId: 301 });
  expect(await client.hears('ChargeLogReq')).toBe(false);
  const { addItem } = await client.ask('ActNswzExchangeReq', {}, 'ActNswzAwardRes');
  expect(addItem.map(({ itemId }) => itemId)).toEqual([91_005]);
  await client.ask('ActNswzBarAwardReq', { index: 1 }, 'ActNswzAwardRes');
  // Both rewards were just taken. Asking again must give an error and add nothing, which the
  // counts of 1 and 100 below confirm.
  for (const [request, body] of [
    ['ActNswzExchangeReq', {}],
    ['ActNswzBarAwardReq', { index: 1 }],
  ] as const) {
    client.send(request, body);
    await client.next('CommonErr');
  }
  expect([player.items[91_005]?.count, amountOf(player, 70_005)]).toEqual([1, 100]);
  skipDays(7);
  // Closing the run mails the steps nobody took. Step 1 with its 100 was claimed, so 50 and 150
  // remain, in the order of the bar.
  closeRuns(player);
  const left = mailsOf(player).filter(({ mailTemplateId }) => mailTemplateId === 47);
  expect(left.flatMap(({ getItems }) => getItems.map(({ itemId, count }) => [itemId, Number(count)]))).toEqual([
    [70_005, 50],
    [70_005, 150],
  ]);
});
test('the bar leaves the hall once everything of it is taken', async () => {
  const event = game.events.find(({ name }) => name === 'weaponBar')!;
  beginNow(event, 0);
  const { player } = await newGuest(server.host);
  const isOffered = (): boolean => paramsOf(player).some(({ key }) => key === 23);
  expect(isOffered()).toBe(true);
  const state = stateOf(player, event, () => ({}));
  // Changes the stored state in place, as paramsOf reads the same object. The steps are listed out
  // of order because only their presence matters, and the weapon must be taken too.
  Object.assign(state as object, { points: 90, taken: [0, 2, 1], hasWeapon: true });
  expect(isOffered()).toBe(false);
});
test('a treasure is paid once, keeps the best of its draws, and is in the bag after a broken visit', async () => {
  const { client, player, lsk } = await newGuest(server.host);
  player.items[60_053] = { count: 5, expried: 0, lv: 0 };
  const ask = (itemid: number) => client.ask('EveryFAwardReq', { id: 90, itemid }, 'EveryFAwardRes');
  const first = await ask(0);
  // Five less a price of 2 leaves 3, with four more draws to come.
  expect([first.code, first.resetcard, amountOf(player, 60_053)]).toEqual([1, 4, 3]);
  // Totals would take the price off a second time, unless the treasure goes on unpaid.
  expect(await client.hears('MajorParameterChange')).toBe(false);
  // Asking with 0 again resumes the open treasure: the same items come back and nothing is paid.
  // Now the totals may be sent.
  expect((await ask(0)).items).toEqual(first.items);
  expect(await client.hears('MajorParameterChange')).toBe(true);
  let best = Number(first.items[1].curcount);
  // The four redraws count down from 3 to 0. After each, curcount must be the highest draw so far,
  // so a worse one never lowers the prize.
  for (let left = 3; left >= 0; left--) {
    const { resetcard, items } = await ask(40_004);
    best = Math.max(best, Number(items[0].newcount));
    expect([resetcard, Number(items[0].curcount)]).toEqual([left, best]);
  }
  expect((await ask(40_004)).code).toBe(0);
  const had = amountOf(player, 40_004);
  const claim = () => client.ask('EveryGetAwardReq', { shopid: 90 }, 'EveryGetAwardRes');
  expect([(await claim()).state, (await claim()).state, amountOf(player, 40_004) - had]).toEqual([1, 0, best]);
  // The claim closed the first treasure, so this 0 starts and pays for a second: 3 - 2 = 1. The
  // repeated request below resumes it without another payment.
  const again = await ask(0);
  expect([(await ask(0)).code, amountOf(player, 60_053)]).toEqual([1, 1]);
  // The second and last of the day is still open.
  const { everyitems, giftid } = await client.ask('EveryGiftReq', { type: 1 }, 'EveryGiftRes');
  expect([everyitems[0].times, giftid]).toEqual([1, 90]);
  // The second treasure is left unclaimed. Logging in again must put its prize in the bag, on top
  // of the best of the first.
  const back = await Client.connect(server.host);
  await back.ask('LoginReq', { userId: player.id, lsk, isFromQuit: 1 }, 'LoginRes');
  expect(amountOf(player, 40_004) - had).toBe(best + Number(again.items[1].curcount));
});
test('the three packs of a price are sold in order, each once a day', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  const buy = (shopId: number): Promise<boolean> => {
    client.send('QuickPay', { shopId });
    return client.hears('ChargeLogReq');
  };
  // The order is 72, 73, 74. So 73 fails at first, 72 sells once, 74 fails while 73 is missing,
  // and then both sell.
  const day = [await buy(73), await buy(72), await buy(72), await buy(74), await buy(73), await buy(74)];
  expect(day).toEqual([false, true, false, false, true, true]);
  skipDays(1);
  // The next day starts again at 72. Four sales in all at 1 each leave 4996.
  expect([await buy(74), await buy(72), amountOf(player, MONEY)]).toEqual([false, true, 4996]);
});
test('only who bought a pack is heard on it, and only with the last word', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 5000, expried: 0, lv: 0 };
  const say = async (content: string) =>
    (await client.ask('GiftSendBarrageReq', { shopId: 307, content }, 'GiftSendBarrageRes')).result;
  expect(await say('先说一句')).toBe(1);
  client.send('QuickPay', { shopId: 307 });
  await client.next('ChargeLogReq');
  // A result of 1 is a refusal, 0 an acceptance. Blank text and 31 characters are refused; the
  // last two are accepted, and the later replaces the earlier.
  expect([
    await say('  '),
    await say('长'.repeat(31)),
    await say('不错'),
    await say('<b>很\n好</b>\u2028\u001b'),
  ]).toEqual([1, 1, 0, 0]);
  const { list } = await client.ask('GiftBarrageReq', { shopId: 307 }, 'GiftBarrageRes');
  // The line break has become a space, the line separator and the escape character are gone, and
  // the tags stay as plain text.
  expect(list.map(({ content }) => content)).toEqual(['<b>很 好</b>']);
});

test('who has the pack for his gun is shown the supplies of the first pond, while there are any', async () => {
  const { client, player } = await newGuest(server.host);
  player.items[MONEY] = { count: 50_000, expried: 0, lv: 0 };
  const { room } = await enter({ client });
  const helps: number[][] = [];
  // Purchases add up over the rounds: with none 28 is offered, after 28 comes 42, and after 153
  // and 154 nothing is left.
  for (const bought of [[], [28], [153, 154]]) {
    for (const shopId of bought) {
      room.send('QuickPay', { shopId });
      await room.next('ChargeLogReq');
    }
    helps.push((await room.ask('Bankrupt', { state: -1 }, 'ShopPushMsg')).delayShopids);
  }
  expect(helps).toEqual([[28], [42], []]);
});
test('where energy is played for, more of it leads on to the shop for gold cards', async () => {
  const { client, player } = await newGuest(server.host);
  Object.assign(player, { maxGunId: 54 });
  const { room } = await enter({ client }, 3001);
  expect((await room.ask('Bankrupt', { state: -1 }, 'ShopPushMsg')).delayShopids).toEqual([1013, 601]);
});
test.each([
  ['forge', [34, 35, 38, 36]],
  ['weapon', [216, 217, 218, 219, 234, 235, 236, 237]],
  ['weapon tier', [220, 222, 224]],
])('the hall offers %s packs until all of the day are bought', async (_name, shopIds) => {
  const { player } = await newGuest(server.host);
  player.maxGunId = 30;
  const isOffered = (): boolean => game.popUps.flatMap((due) => due(player)).some((id) => shopIds.includes(id));
  // Sells out one pack after another through the purchase counts, without paying. Whether the
  // offer stands is noted before each, so it must last until the final pack is gone.
  const left = shopIds.map((id) => {
    const wasOffered = isOffered();
    const good = T_Shop_Table.getVoById(id)!;
    // Loops because a pack may be sold more than once a day.
    while (!isSoldOut(player, good, 1)) countPurchase(player, good, 1);
    return wasOffered;
  });
  expect([left.every(Boolean), isOffered()]).toEqual([true, false]);
});
