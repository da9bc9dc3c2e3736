/*
 * Drives equipment, forging, talents, the bag and signing in through a running test server, and
 * checks both the messages that come back and the player's record, which the tests read and change
 * directly in the same process. Several tests share one guest, made once before them all, so
 * coins, guns and bag carry over from one test to the next in file order. Tests that need a fresh
 * bag or a room of their own make another guest. Where a refusal has no answer, the test sends the
 * request and then listens for silence.
 */
import { beforeAll, expect, test } from 'vitest';
import { BagItemType, PropEnum } from '../../src/config/enums/items';
import { T_GunShow_Table, T_SQShow_Table } from '../../src/config/equipment';
import { T_Item_Table } from '../../src/config/general';
import { DEFAULT_SKIN } from '../../src/config/guns';
import { talentUses } from '../../src/config/talents';
import type { AppMsg } from '../../src/proto';
import { buyerOf } from '../bonuses';
import { Client } from '../client';
import { nowSeconds } from '../clock';
import { skipDays } from '../days';
import { amountOf, give, type PlayerData, take } from '../player';
import { enter, newGuest, testServer } from '../testServer';

const server = testServer();
let client: Client;
let player: PlayerData;
beforeAll(async () => {
  ({ client, player } = await newGuest(server.host));
});

/**
 * Replaces the whole entry instead of adding to it, so the count given is the count held
 * afterwards. Without `more` the piece has no end (`expried` 0) and level 0.
 */
const hold = (itemId: number, count: number, more: object = {}): void => {
  player.items[itemId] = { count, expried: 0, lv: 0, ...more };
};
const GUN = 20_004;
const [ARTIFACT, BLESSING] = [81_002, 181_001];
const [POINTS_STONE, FIRST_TALENT, SECOND_TALENT] = [PropEnum.FORGE_STONE, 90_100, 90_101];

test('a piece is built and raised for its fragments, and not without', async () => {
  const { chip, lv } = T_GunShow_Table.getVoByKey(GUN) as { chip: number; lv: number[] };
  // Waits for the counts and not for `UpgradeGWBMsg`, because the handler sends the counts after a
  // refusal too, while the echo comes only after a success. The level is then read from the record
  // itself.
  const raise = async (): Promise<number | undefined> => {
    client.send('UpgradeGWBMsg', { id: GUN, type: BagItemType.BATTERY });
    await client.next('MajorParameterChange');
    return player.items[GUN]?.lv;
  };
  // No fragments are held yet, so nothing can be taken and the gun does not come into the bag.
  expect(await raise()).toBeUndefined();
  hold(chip, lv[0] + lv[1]);
  // Building costs `lv[0]` and gives level 1, the next star costs `lv[1]` and gives level 2. That
  // uses up the fragments, so the third try leaves the level at 2.
  expect([await raise(), await raise(), await raise()]).toEqual([1, 2, 2]);
  expect(amountOf(player, chip)).toBe(0);
  // A piece that would have ended begins anew, for good.
  hold(chip, lv[1]);
  // The cost goes by the level held, so level 1 costs `lv[1]`. But a piece with an end date starts
  // again at level 1, not 2, and its `expried` becomes 0.
  hold(GUN, 1, { expried: 4e9, lv: 1 });
  expect([await raise(), player.items[GUN].expried]).toEqual([1, 0]);
});

test('copies of what one has for good become fragments, more days of it coins, and all of it is told once', async () => {
  const TREASURE = 91_101;
  for (const id of [ARTIFACT, TREASURE, GUN]) hold(id, 1);
  // The bag and the coins are shared with other tests, so the balances are noted first and only
  // the differences are checked.
  const [chips, before] = [[ARTIFACT, TREASURE].map((id) => T_SQShow_Table.getVoByKey(id)!.chip), player.coins];
  const fragments = chips.map((id) => amountOf(player, id));
  give(player, ARTIFACT, 1);
  give(player, TREASURE, 2);
  // What comes more than once is still one piece of news.
  for (const days of [2, 5]) give(player, GUN, 1, days);
  // Each day is worth a thousandth of the gun's `recoins`. The gifts of 2 and 5 days add up to 7,
  // which is also the 7 * 86,400 seconds expected below.
  const coins = (T_Item_Table.getVoByKey(GUN)!.recoins * 7) / 1000;
  const { items, citems } = await client.ask('AutoConvertProp', {}, 'AutoConvertProp');
  // Both gifts of days were paid in coins, yet they have to come as one entry.
  expect(citems.filter(({ itemId }) => itemId === PropEnum.GOLD)).toHaveLength(1);
  expect(items.slice(0, 3).map(({ itemId, expriedSec }) => [itemId, expriedSec])).toEqual([
    [ARTIFACT, 0],
    [TREASURE, 0],
    [GUN, 7 * 86_400],
  ]);
  // One spare copy is worth 10 fragments, so the two copies of the treasure bring 20.
  expect(citems.slice(0, 3).map(({ itemId, count }) => [itemId, Number(count)])).toEqual([
    [chips[0], 10],
    [chips[1], 20],
    [PropEnum.GOLD, coins],
  ]);
  expect(chips.map((id, i) => amountOf(player, id) - fragments[i])).toEqual([10, 20]);
  // The spare copies raise neither the count nor the end date: one artifact stays, and the gun is
  // still held for good.
  expect([player.coins - before, amountOf(player, ARTIFACT), player.items[GUN].expried]).toEqual([coins, 1, 0]);
});

test('a second copy is worth something, also of what nobody sells', async () => {
  const [FRAME, PLAIN_GUN] = [71_001, 20_078];
  for (const id of [FRAME, PLAIN_GUN]) hold(id, 1);
  const before = player.coins;
  for (const id of [FRAME, PLAIN_GUN]) give(player, id, 1);
  const { citems } = await client.ask('AutoConvertProp', {}, 'AutoConvertProp');
  const coins = [10 * T_Item_Table.getVoByKey(25_003)!.recoins, T_Item_Table.getVoByKey(FRAME)!.recoins];
  // Coins for two different pieces stay two entries, unlike the coins for one gun given twice.
  // Their sum is what the player gains.
  expect(citems.slice(0, 2).map(({ count }) => Number(count))).toEqual(coins);
  expect([player.coins - before, amountOf(player, FRAME)]).toEqual([coins[0] + coins[1], 1]);
});

test('blessings rise as artifacts do', async () => {
  // The fragment of this blessing has the id 185,001, which is its own id plus 4000.
  hold(BLESSING + 4000, 200);
  const { state } = await client.ask('SWUpgradeReq', { equipid: BLESSING }, 'SWUpgradeRes');
  expect([state, player.items[BLESSING]?.lv]).toEqual([0, 1]);
  // The handler sends the counts after its answer. They are read here so that this message is not
  // left over for a later test on the shared client.
  await client.next('MajorParameterChange');
});

test('a forged gun brings the pack of its milestone, and tells it', async () => {
  const [CRYSTAL, FISH_TICKETS] = [70_001, PropEnum.FISH_TICKIT];
  player.maxGunId = 16;
  // Forging sixteen is no gamble with so many failures behind.
  player.notes.forgeBonus = 100;
  hold(PropEnum.FORGE_STONE, 1e6);
  hold(CRYSTAL, 1e6);
  const before = player.coupon;
  // One stone id comes first, then the same crystal id four times, one entry for each crystal put
  // in.
  const itemId = [PropEnum.FORGE_STONE, ...Array(4).fill(CRYSTAL)];
  const { afterGunId, items } = await client.ask(
    'UpgradeOrForgeReq',
    { type: 2, mode: 1, itemId },
    'UpgradeOrForgeRes',
  );
  // Fish tickets are kept in `player.coupon`, so the 500 of the pack are looked for there and,
  // below, in the list of the answer.
  expect([afterGunId, player.coupon - before]).toEqual([17, 500]);
  expect(items.map(({ itemId, count }) => [itemId, Number(count)])).toContainEqual([FISH_TICKETS, 500]);
});

test('talents grow behind one another, for points and stones', async () => {
  player.maxGunId = 25;
  hold(POINTS_STONE, 60);
  const rise = async (vo: number): Promise<number> => (await client.ask('TFLvUpReq', { vo }, 'TFLvUpRes')).status;
  // The calls run one after the other. The second talent is refused with 0 as long as the first
  // has no level, then the first rises twice.
  expect([await rise(SECOND_TALENT), await rise(FIRST_TALENT), await rise(FIRST_TALENT)]).toEqual([0, 1, 1]);
  // Two levels have used up all 60 stones, so the third try is refused and the count stays at 0.
  expect([await rise(FIRST_TALENT), amountOf(player, POINTS_STONE)]).toEqual([0, 0]);
  const { list } = await client.ask('TFInfoReq', {}, 'TFInfoRes');
  expect(list).toMatchObject([{ id: FIRST_TALENT, lv: 2 }]);
  // Together they let the wings strike more often.
  expect([talentUses([2]), talentUses([10, 110])]).toEqual([
    [0, 0, 0, 0],
    [1, 1, 1, 0],
  ]);
});

test('new equipment is told once, each piece with the stars that it brings', async () => {
  hold(20_002, 1);
  hold(20_051, 1);
  // The guns were written straight into the bag without `give`, and still have to be told as new.
  const { items } = await client.ask('AutoConvertProp', {}, 'AutoConvertProp');
  const [plain, dear] = [20_002, 20_051].map((id) => items.find(({ itemId }) => itemId === id)!);
  expect([plain.isNew, plain.newStar - plain.oldStar]).toEqual([1, 1]);
  // The stars run on through the list: the first gun adds 1, and the second starts from that sum
  // and adds 4.
  expect([dear.isNew, dear.newStar - dear.oldStar, dear.oldStar]).toEqual([1, 4, plain.newStar]);
  client.send('AutoConvertProp');
  expect(await client.hears('AutoConvertProp')).toBe(false);
});

test('wings that are won in a pond strike there at once', async () => {
  const guest = await newGuest(server.host);
  const { room } = await enter(guest);
  // The wings come after the guest has sat down, so their strength has to reach a seat that is
  // already taken.
  for (const id of [80_001, 80_002]) give(guest.player, id, 1);
  room.send('AutoConvertProp');
  expect((await room.next('SkillBuff')).ksPow).toBeGreaterThan(0);
});

test('equipment that has ended tells once what its kind has lost', async () => {
  const LENT = [20_052, 20_053];
  for (const id of LENT) hold(id, 1);
  // Both guns have to be told as owned first, so that their end is a loss from a known number of
  // stars.
  await client.ask('AutoConvertProp', {}, 'AutoConvertProp');
  // `expried` counts seconds, so 1 lies far in the past, while 0 would mean that the gun has no
  // end.
  for (const id of LENT) hold(id, 1, { expried: 1 });
  const { expired } = await client.ask('ExpriedItemReq', {}, 'ExpriedItemRes');
  const [first, second] = expired;
  // Each gun brought 4 stars. The first entry carries the loss of both, 8, and the second starts
  // from 0.
  expect(first.oldStar - first.newStar).toBe(8);
  expect([first.isLvUp, second.oldStar]).toEqual([-1, 0]);
  // Whoever gets it again has something new.
  hold(LENT[0], 1);
  const { items } = await client.ask('AutoConvertProp', {}, 'AutoConvertProp');
  // The match covers the whole list, so the returned gun must be the only news. It brings its 4
  // stars back.
  expect(items).toMatchObject([{ itemId: LENT[0], newStar: first.newStar + 4 }]);
});

test('a gun and wings that end in a pond are gone for its whole table', async () => {
  const [LENT, WINGS] = [20_052, 80_001];
  const { client: guest, player: owner } = await newGuest(server.host);
  const { room } = await enter({ client: guest });
  const { room: neighbour } = await enter(await newGuest(server.host));
  // Gun and wings are put on after the owner has entered, and both are long over, so it takes the
  // request below to remove them at the table.
  Object.assign(owner, { skinId: LENT, wingId: WINGS });
  for (const id of [LENT, WINGS]) owner.items[id] = { count: 1, expried: 1, lv: 0 };
  room.send('ExpriedItemReq');
  // Two messages come in a fixed order: the gun falls back to the default skin, then the wings to
  // 0.
  const seen = [await neighbour.next('ChangeGunRes'), await neighbour.next('ChangeGunRes')];
  expect(seen.map(({ userId, skinId, state }) => [userId, skinId, state])).toEqual([
    [owner.id, DEFAULT_SKIN, 1],
    [owner.id, 0, 1],
  ]);
});

test('bought coins are promised more as long as the gun lasts that raises them', async () => {
  const { client: guest, player: owner } = await newGuest(server.host);
  give(owner, 20_074, 1, 7);
  await guest.ask('AutoConvertProp', {}, 'AutoConvertProp');
  const promised = buyerOf(owner).total;
  owner.items[20_074].expried = nowSeconds();
  // The end date alone changes nothing: the promised total stands until the client has been told
  // otherwise.
  expect(buyerOf(owner).total).toBe(promised);
  guest.send('ExpriedItemReq');
  const raises = async (): Promise<number> => (await guest.next('AddShopMessage')).coinAdd.length;
  // `next` also hands out messages that came earlier, in their order: before the gun, with it, and
  // after its end.
  expect([await raises(), await raises(), await raises()]).toEqual([0, 1, 0]);
});

test('a gun that has ended raises nothing after midnight, though its owner stays in his pond', async () => {
  const guest = await newGuest(server.host);
  give(guest.player, 20_074, 1, 7);
  await guest.client.ask('AutoConvertProp', {}, 'AutoConvertProp');
  const { room } = await enter(guest);
  guest.player.items[20_074].expried = nowSeconds();
  skipDays(1);
  // The guest asks for nothing here, so the change of day has to send this by itself.
  expect((await room.next('AddShopMessage')).coinAdd).toEqual([]);
  expect(buyerOf(guest.player).total).toBe(0);
  // Some more days for it are no news, but count at once.
  give(guest.player, 20_074, 1, 7);
  room.send('AutoConvertProp');
  expect((await room.next('AddShopMessage')).coinAdd).toHaveLength(1);
});

test('what is used from the bag is gone, and paid', async () => {
  hold(PropEnum.CLIP_GOLD_WARHEAD, 25);
  const made = await client.ask('UseItemReq', { itemId: PropEnum.CLIP_GOLD_WARHEAD }, 'UseItemRes');
  // Ten fragments make one warhead. Of 25, 20 are used, which is the number in `userId`, 2
  // warheads are made, and 5 fragments stay.
  expect([made.state, made.userId, made.tickets]).toEqual([1, 20, 2]);
  expect([PropEnum.CLIP_GOLD_WARHEAD, PropEnum.GOLD_WARHEAD].map((id) => amountOf(player, id))).toEqual([5, 2]);
  // Equipment has a worth, but nobody sells it by this door.
  client.send('UseItemReq', { itemId: GUN, itemSubId: 1 });
  expect(await client.hears('UseItemRes')).toBe(false);
  // This is the one gun that an earlier test left in the shared bag, so the test can't run alone.
  expect(player.items[GUN].count).toBe(1);
});

test('what is used up is named, in the room as well, until a login brings the whole bag', async () => {
  const [CHIPS, VOUCHER] = [PropEnum.CLIP_GOLD_WARHEAD, 30_012];
  const { client: guest, player: user, lsk } = await newGuest(server.host);
  for (const id of [CHIPS, VOUCHER]) user.items[id] = { count: 10, expried: 0, lv: 0 };
  const left = ({ item }: AppMsg.MajorParameterChange): number[] =>
    item.filter(({ totalCount }) => !totalCount).map(({ itemId }) => itemId);
  guest.send('UseItemReq', { itemId: CHIPS });
  take(user, VOUCHER, 10);
  // ENERGY is listed because the guest has none of it, not because it was used. The voucher is
  // emptied as well, but is not named.
  expect(left(await guest.next('MajorParameterChange'))).toEqual([CHIPS, PropEnum.ENERGY]);
  const { address, room } = await enter({ client: guest });
  room.close();
  // A new connection to the same room still has to hear that the fragments are gone.
  const back = await Client.connect(address);
  await back.ask('IntoRoomReq', { reConnect: 1 }, 'IntoRoomRes');
  expect(left(await back.ask('SynCoinItem', {}, 'MajorParameterChange'))).toEqual([CHIPS, PropEnum.ENERGY]);
  back.close();
  const hall = await Client.connect(server.host);
  const { itemInfo } = await hall.ask('LoginReq', { userId: user.id, lsk, isFromQuit: 1 }, 'LoginRes');
  expect(itemInfo.map(({ itemId }) => itemId)).not.toContain(CHIPS);
  // The login has just sent the bag without the fragments, so their zero is not repeated.
  expect(left(await hall.ask('SynCoinItem', {}, 'MajorParameterChange'))).toEqual([PropEnum.ENERGY]);
});

test('fish tickets buy what the good says, once where it is given once', async () => {
  player.coupon = 100_000;
  const before = player.coins;
  const exchange = async (exId: number): Promise<number> =>
    (await client.ask('ExchangeHFReq', { exId }, 'ExchangeHFRes')).state;
  // The good costs 20,000 tickets and brings 3e9 coins. The exchange has to come first in the
  // array, since the balances after it are read from left to right.
  expect([await exchange(16), player.coins - before, player.coupon]).toEqual([1, 3e9, 80_000]);
  // Vouchers need the phone.
  expect(await exchange(29)).toBe(3);
  player.coupon = 0;
  // The price is checked before phone and code, so an empty balance is answered with 2.
  expect(await exchange(16)).toBe(2);
});

test('nobody forges a gun that his room has no place for', async () => {
  const guest = await newGuest(server.host);
  // The gun is set before entering, so the guest sits in a room that fits it but not the next one.
  guest.player.maxGunId = 40;
  const { room } = await enter(guest);
  const { state } = await room.ask(
    'UpgradeOrForgeReq',
    { type: 2, itemId: [PropEnum.FORGE_STONE] },
    'UpgradeOrForgeRes',
  );
  expect([state, guest.player.maxGunId]).toEqual([5, 40]);
});

test('what a gun adds to signing in, and a VIP level to the first login of a day, is paid', async () => {
  const guest = await newGuest(server.host);
  const { player: one } = guest;
  const sign = async () =>
    (await guest.client.ask('GiftSignReq', {}, 'GiftSignRes')).addItems.map(({ count }) => Number(count));
  const [plain] = await sign();
  give(one, 20_001, 1);
  Object.assign(one, { skinId: 20_001 });
  // With the count of signings set back, both signings bring the same prize, and only the gun
  // makes the difference of 2 percent.
  one.notes.signed = 0;
  skipDays(1);
  const [more] = await sign();
  expect(more / plain).toBeCloseTo(1.02);

  Object.assign(one, { coins: 4e9, vipLevel: 2 });
  skipDays(1);
  const again = await Client.connect(server.host);
  const answer = await again.ask('LoginReq', { userId: one.id, lsk: guest.lsk }, 'LoginRes');
  // The level adds 6e9 to the 4e9 held. The answer has to show the balance of 1e10 after that
  // payment.
  expect([Number(answer.vipAutoMoney), one.coins, Number(answer.playerInfo?.coins)]).toEqual([6e9, 1e10, 1e10]);
  // A second login on the same day pays nothing. It uses the `lsk` that the login before it
  // returned.
  const third = await again.ask('LoginReq', { userId: one.id, lsk: answer.lsk }, 'LoginRes');
  expect(Number(third.vipAutoMoney)).toBe(0);

  // A secretary of the third level fills up a fifth more, and gathers a tenth more of that.
  one.items[171_001] = { count: 1, expried: 0, lv: 3 };
  Object.assign(one, { coins: 4e9, secretaryId: 171_001 });
  skipDays(1);
  const fourth = await Client.connect(server.host);
  await fourth.ask('LoginReq', { userId: one.id, lsk: third.lsk }, 'LoginRes');
  // The two shares multiply: 6e9 * 1.2 * 1.1 is 7.92e9, which makes 11.92e9 with the coins held.
  expect(one.coins).toBe(4e9 + 6e9 * 1.2 * 1.1);
});
