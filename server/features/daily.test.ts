/*
 * Tests what a player can collect day by day: tasks and chests, the newcomer's gift, gift codes,
 * the three-day and monthly sign-ins, and achievements. The tests share one server and move its
 * clock forward with skipDays, so each makes a new guest and those that need a certain date skip
 * to it first. Many requests are sent twice on purpose, to show that a reward is paid once. Since
 * messages are handled in turn, a later question that gets an answer serves to wait for the sends
 * before it.
 */
import { expect, test, vi } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { now } from '../clock';
import { skipDays } from '../days';
import { Deed, happened } from '../news';
import { amountOf, newPlayer } from '../player';
import { newGuest, testServer } from '../testServer';
import { login as signs } from './signIns';

const server = testServer();

test('tasks bring points, points open chests, and each pays once a day', async () => {
  // The week's points begin anew on Mondays.
  while (new Date(now()).getDay() !== 1) skipDays(1);
  const { client, player } = await newGuest(server.host);
  const take = (type: number, id: number) => client.send('GiftTaskAwardGetReq', { type, id });
  const state = async () => {
    const answer = await client.ask('GiftTaskListReq', {}, 'GiftTaskListRes');
    const due = answer.giftTaskInfo.filter(({ taskStatus }) => taskStatus === 1);
    // Day points, week points, and the IDs of the tasks that can be taken now.
    return [answer.dayLiveness, answer.weekLiveness, due.map(({ taskId }) => taskId)];
  };
  // Task 1 is due for a new guest from the start; the 500 catches below add tasks 3 and 7.
  expect(await state()).toEqual([0, 0, [1]]);
  happened(player, Deed.CATCH, 0, 500);
  expect(await state()).toEqual([0, 0, [1, 3, 7]]);
  // A tap takes what was tapped; nothing takes all of it.
  take(0, 0);
  await client.next('GiftTaskListRes');
  expect(await state()).toEqual([0, 0, [1, 3, 7]]);
  // The three tasks together bring 45 points, for the day and for the week alike.
  for (const id of [1, 3, 7]) take(1, id);
  expect(await state()).toEqual([45, 45, []]);
  const cards = amountOf(player, 40001);
  take(2, 101);
  take(2, 101);
  take(1, 1);
  // What was taken already only brings the list again.
  await client.next('GiftTaskListRes');
  await client.next('GiftTaskListRes');
  // The chest was asked for twice, yet its 5 cards came once.
  expect(amountOf(player, 40001) - cards).toBe(5);
  skipDays(1);
  expect((await state())[0]).toBe(0);
});

test('what greets a newcomer doubles nothing that he wears', async () => {
  const { client, player } = await newGuest(server.host);
  const locks = amountOf(player, PropEnum.LOCK);
  await client.ask('GetNewPlayerGift', {}, 'GetNewPlayerGift');
  // The worn skin is still held once, while the locks of the gift are added on top.
  expect([amountOf(player, player.skinId), amountOf(player, PropEnum.LOCK) - locks]).toEqual([1, 5]);
});

test('each of the first three days has a gift, once', async () => {
  const { client, player } = await newGuest(server.host);
  const take = async (code: string) => {
    const before = amountOf(player, PropEnum.GOLD);
    const { status } = await client.ask('CodeGiftReq', { code }, 'CodeGiftRes');
    return [status, amountOf(player, PropEnum.GOLD) - before];
  };
  // The second day's code is refused on the first day and pays no gold.
  expect(await take('prize72')).toEqual([1, 0]);
  for (const [code, coins] of [
    ['prize71', 1e7],
    ['prize72', 3e7],
    ['prize73', 6e7],
  ] as const) {
    expect(await take(code)).toEqual([0, coins]);
    expect(await take(code)).toEqual([1, 0]);
    skipDays(1);
  }
  // By now three days have been skipped, so the last code has run out.
  expect(await take('prize73')).toEqual([1, 0]);
});

test('three days are signed one after the other, the third opens a chest', async () => {
  const { client, player } = await newGuest(server.host);
  const coins = () => amountOf(player, PropEnum.GOLD);
  const popUps = async () => {
    client.send('ClientParamReq', { type: 0 });
    return (await client.next('ShopPushMsg')).shopIds;
  };
  expect(await popUps()).toEqual([1003]);
  const paid = [];
  for (let day = 0; day < 4; day++) {
    const before = coins();
    // Signed twice on the same day; the sums checked below leave room for one payment.
    client.send('GiftSignReq', {});
    client.send('GiftSignReq', {});
    await client.ask('GiftTaskListReq', {}, 'GiftTaskListRes');
    paid.push(coins() - before);
    skipDays(1);
  }
  // The fourth day pays what the first did, so the round starts again after the chest.
  expect([paid[0], paid[1], paid[3]]).toEqual([3e9, 5e9, 3e9]);
  // The chest holds one of three amounts, so the test accepts whichever was drawn.
  expect([3e10, 5e10, 1e11]).toContain(paid[2]);
  // One offer follows, once a day.
  expect(await popUps()).toEqual([1003, 10001, 1007, expect.any(Number)]);
  // The offer at the end, whose number varies, is gone when asked again on the same day.
  expect(await popUps()).toEqual([1003, 10001, 1007]);
});

test('a month pays a reward a day, and gems buy back one missed day', async () => {
  const { client, player } = await newGuest(server.host);
  const times = () => signs(player).monthSignActiveInfo.cumulativeSignTimes;
  const sign = (type: number) => client.ask('GiftMonthSignReq', { type }, 'GiftMonthSignRes');
  const refused = async (type: number) => (await client.ask('GiftMonthSignReq', { type }, 'CommonErr')).errId;
  // Moves on until exactly three missed days can be made up, so the counts below are fixed.
  while (signs(player).monthSignActiveInfo.remainMakeUpTimes !== 3) skipDays(1);
  expect((await sign(1)).addItems).toMatchObject([{ itemId: 40001, count: 10 }]);
  const { gems } = player;
  // One gem short of the price of 30. Type 1 is refused because today is signed already, type 2
  // because the gems do not suffice, and the two error IDs tell these apart.
  player.gems = 29;
  expect([await refused(1), await refused(2)]).toEqual([0, 11]);
  player.gems = gems;
  expect(await sign(2)).toMatchObject({ reSignTimes: 2, isReSign: 1 });
  // A second day cannot be bought back at once, although two are still left.
  expect(await refused(2)).toBe(0);
  // 30 gems were spent once, and two signs count: today's and the one made up.
  expect([gems - player.gems, times()]).toEqual([30, 2]);
});

// The expected numbers fit 30 rewards: 28 days lack 2, the 29 days of a leap year lack 1, and 31
// days lack none.
test.each([
  ['2027-02-01', 2],
  ['2028-02-01', 1],
  ['2028-03-01', 0],
])('what the month of %s is too short for can be made up: %i rewards', (date, lacking) => {
  // The server's clock runs ahead by the days skipped in earlier tests. Setting Date back by the
  // same amount makes now() land on the wanted noon.
  const skipped = now() - Date.now();
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${date}T12:00`).getTime() - skipped });
  const { remainMakeUpTimes } = signs(newPlayer(1, '', '')).monthSignActiveInfo;
  // Real time returns before the check, so a failing check cannot leave the false date to later
  // tests.
  vi.useRealTimers();
  expect(remainMakeUpTimes).toBe(lacking);
});

test('an achievement pays step by step, and its points open milestones', async () => {
  const { client, player } = await newGuest(server.host);
  const info = async () => {
    const { taskInfo } = await client.ask('AchieveInfoReq', { cjid: 1, cjtype: 1 }, 'AchieveInfoRes');
    return taskInfo[0];
  };
  happened(player, Deed.LOG_IN_DAYS);
  expect(await info()).toMatchObject({ itemId: 10101, expried: 1, count: 2, fromSq: 1 });
  client.send('AchieveReq', { type: 2, param: 10101 });
  client.send('AchieveReq', { type: 2, param: 10101 });
  client.send('AchieveReq', { type: 2, param: 10101 });
  expect(await info()).toMatchObject({ expried: 3, fromSq: 0 });
  expect(amountOf(player, 60083)).toBe(3);
  client.send('AchieveTopAwardReq', { id: 1 });
  // The points are set by hand instead of being earned.
  player.items[60083].count = 100;
  const coins = player.coins;
  await client.ask('AchieveTopAwardReq', { id: 1 }, 'AchieveTopAwardRes');
  client.send('AchieveTopAwardReq', { id: 1 });
  // Its answer comes after the repeated claim was handled, so the coins below show that the
  // milestone paid 1e9 once.
  await info();
  expect(player.coins - coins).toBe(1e9);
});
