/*
 * Simulated hours of pond life, long runs of shots and thousands of bonus games are held against
 * the shares and limits that the odds promise. Time moves only when step is called, so an hour
 * passes without waiting. Arrivals are tested by stepping a Pond and its Arrivals in turn, with
 * callbacks noting what came, was washed away or escaped. Payouts are measured on seats in a Room,
 * or straight from the dice and bonus draws. Apart from one fixed sequence of dice, luck is real,
 * so the bounds leave room for chance.
 */
import { beforeAll, expect, test } from 'vitest';
import { FunctionKillType } from '../../src/config/enums/pond';
import {
  T_FlyShow_Table,
  T_GBShow_Table,
  T_GunShow_Table,
  T_SQShow_Table,
  T_TFLevel_Table,
} from '../../src/config/equipment';
import type { T_Fish } from '../../src/config/fish';
import { T_RoleLevel_Table } from '../../src/config/general';
import { T_Gun_Table } from '../../src/config/guns';
import { loadTables } from '../../src/config/tables';
import { newPlayer, type PlayerData } from '../player';
import { Arrivals } from './Arrivals';
import { BONUSES } from './bonus';
import { type Crowd, crowdOf, isHeralded, isStanding, kindsOf, reachOf } from './kinds';
import { drawn, isCatch, luckyRate, meanRate, PAYBACK } from './odds';
import { isInSight, Pond, type Swimmer } from './Pond';
import { end, playingOf } from './playing';
import { Room } from './Room';
import { paidBy, strike, win } from './shots';
import { invite } from './visits';

// Runs after the lists of test.each have been built, so those may hold functions and constants but
// must not read table rows.
beforeAll(loadTables);

test('whatever may swim in a room finds a way that hides it at first', () => {
  const pond = new Pond({ came: () => {}, left: () => {}, thawed: () => {} });
  const isLost = (kind: T_Fish): boolean => !(kind.isBoss ? pond.bossWay(kind) : pond.wayFor(kind, [0, 50_000]));
  const lost = [1, 4, 5, 6, 7, 3001, 5001, 5002, 5003].flatMap((type) => kindsOf(type).filter(isLost));
  // Comparing names instead of a count makes a failure list the fish that found no way.
  expect(lost.map(({ resRunUrl }) => resRunUrl)).toEqual([]);
});
test('a boss that was announced and not caught gets away while the screens still have it', () => {
  const escaped: number[] = [];
  const pond = new Pond({ came: () => {}, left: () => {}, escapes: ({ uid }) => escaped.push(uid), thawed: () => {} });
  const [boss, plain] = [true, false].map((isBoss) => kindsOf(1).find((kind) => isHeralded(kind) === isBoss)!);
  const way = pond.bossWay(boss)!;
  // With kind.id as uid, the escaped uids can be compared with kinds. 2100 ms of the way remain:
  // after one step 2050 are left and nothing may happen, after the second 2000 are left and the
  // boss has to go, while the plain fish swims on.
  for (const kind of [boss, plain]) pond.put(kind, way, { uid: kind.id, age: way.during - 2100 });
  pond.step(50);
  expect(escaped).toEqual([]);
  pond.step(50);
  expect([escaped, [...pond.fish.values()].map((fish) => fish.kind)]).toEqual([[boss.id], [plain]]);
});
test.each([1, 4, 7])('an hour in room %i is never empty, leaves room to aim, and brings bosses and tides', (type) => {
  const came: Swimmer[] = [];
  const surprises: Swimmer[] = [];
  let tides = 0;
  let now = 0;
  // Counted in quarter seconds like now. Fish that come in the same step as a wave, or in the very
  // first step, are no surprises, since now isn't greater than washed there.
  let washed = 0;
  const pond = new Pond({
    came: (fish) => {
      came.push(fish);
      // Only the wave hides who is there at once.
      if (isInSight(fish) && !isStanding(fish.kind) && now > washed) surprises.push(fish);
    },
    left: () => {},
    thawed: () => {},
  });
  const arrivals = new Arrivals(pond, kindsOf(type), { comes: () => tides++, takes: () => (washed = now) });
  const seen: number[] = [];
  let crowded = 0;
  let [empty, emptiest] = [0, 0];
  for (let second = 0; second < 3600; second++) {
    for (let step = 0; step < 4; step++, now++) {
      pond.step(250);
      arrivals.step(250);
    }
    // The pond starts without fish, so its first minute counts neither as empty nor as crowded.
    if (second < 60) continue;
    const there = [...pond.fish.values()].filter((fish) => isInSight(fish));
    // Length of the current run of seconds with fewer than four fish in sight; one better second
    // sets it back to 0. This stands before the check for a tide, so a tide may not leave the
    // screen empty either.
    empty = there.length < 4 ? empty + 1 : 0;
    emptiest = Math.max(emptiest, empty);
    if (arrivals.isTide) continue;
    seen.push(there.length);
    if (there.filter(({ kind }) => reachOf(kind) > 150).length > 6) crowded++;
  }
  expect(emptiest).toBeLessThan(5);
  expect(crowded / seen.length).toBeLessThan(0.02);
  // The default order would compare numbers as text. Once sorted, the index at 3% picks a low but
  // not the lowest value: of 3000 samples, up to 90 may lie below 8. The last one is the maximum.
  seen.sort((one, other) => one - other);
  expect(surprises).toEqual([]);
  expect(seen[Math.floor(seen.length * 0.03)]).toBeGreaterThanOrEqual(8);
  expect(seen.at(-1)).toBeLessThanOrEqual(50);
  expect(tides).toBeGreaterThan(6);
  const count = (crowd: Crowd) => came.filter(({ kind }) => crowdOf(kind) === crowd).length;
  expect(count('boss')).toBeGreaterThan(15);
  expect(count('dear')).toBeGreaterThan(300);
});

test('no tide washes away what a player has called', () => {
  const called: number[] = [];
  const lost: number[] = [];
  const pond = new Pond({ came: () => {}, left: () => {}, thawed: () => {} });
  const takes = (uid: number): void => void (called.includes(uid) && lost.push(uid));
  const arrivals = new Arrivals(pond, kindsOf(4), { comes: () => {}, takes });
  for (let second = 0; second < 600; second++) {
    for (const part of [pond, arrivals]) part.step(1000);
    // Tries every 15th second, 40 times in all, and skips those that fall into a tide.
    const fish = second % 15 || arrivals.isTide ? undefined : arrivals.callTreasure(2000);
    if (fish) called.push(fish.uid);
  }
  // More than 20 calls must have worked, or an empty list of losses would prove nothing.
  expect([called.length > 20, lost]).toEqual([true, []]);
});

test("each event's fish comes every minute, holds no boss back, and leaves other rooms alone", () => {
  const HOUR = 3600;
  const came = (type: number): number[] => {
    const kinds: number[] = [];
    const pond = new Pond({ came: ({ kind }) => kinds.push(kind.id), left: () => {}, thawed: () => {} });
    const arrivals = new Arrivals(pond, kindsOf(type), { comes: () => {}, takes: () => {} }, type);
    for (let step = 0; step < HOUR * 4; step++) {
      pond.step(250);
      arrivals.step(250);
    }
    return kinds;
  };
  const guests = [143, 136, 0];
  // The callbacks look into guests whenever they are asked, so changing the array later changes
  // what these visits name.
  for (const place of guests.keys()) invite({ rooms: new Set([3]), kindId: () => guests[place] });
  const [host, other] = [came(3), came(2)];
  // Must wait until both hours are over: earlier, the host would get no guests. Afterwards it
  // keeps these visits from naming a fish in later tests.
  guests.fill(0);
  const count = (kinds: readonly number[], ...ids: number[]) => kinds.filter((id) => ids.includes(id)).length;
  const bosses = kindsOf(3).flatMap(({ id, isBoss }) => (isBoss ? id : []));
  for (const guest of [143, 136]) {
    expect(count(host, guest)).toBeGreaterThan(40);
    expect(count(other, guest)).toBeLessThan(20);
  }
  // Achievements ask for them wherever they may swim.
  expect(count(other, 136, 143, 144)).toBeGreaterThan(2);
  expect(count(host, ...bosses)).toBeGreaterThan(20);
  // 144 was not invited, so it has to stay rare even in the room that has guests.
  expect(count(host, 144)).toBeLessThan(20);
});

test('every fish pays back the same steady share of the bets', () => {
  const SHOTS = 100_000;
  // Evenly spread dice show the share itself, not luck.
  let at = 0;
  // Adding the golden ratio's fraction spreads the values evenly: 0.618, 0.236, 0.854 and so on.
  // The sum goes on through all scores; only its fraction is returned.
  const dice = (): number => (at += 0.618_033_988_749_895) % 1;
  for (const score of [2, 15, 160, 675]) {
    let paid = 0;
    for (let shot = 0; shot < SHOTS; shot++) if (isCatch(score, 1, dice)) paid += score;
    // For 675 the tolerance is 1000 coins in 100,000 shots, less than two catches, which random
    // dice would often miss.
    expect(Math.abs(paid / SHOTS - PAYBACK)).toBeLessThan(0.01);
  }
  let rates = 0;
  for (let shot = 0; shot < SHOTS; shot++) rates += luckyRate(5);
  expect(rates / SHOTS).toBeCloseTo(meanRate(5), 1);
  // Who can pay half a shot catches half as often.
  expect(isCatch(2, 0.5, () => 0.3)).toBe(false);
  // A score of 2 is caught with about half of PAYBACK at full pay and a quarter of it at half pay;
  // 0.3 lies between the two.
  expect(isCatch(2, 1, () => 0.3)).toBe(true);
});

test('bonus games pay what the dice allow for, in whole numbers', () => {
  const GAMES = 5000;
  // Types that share a game with another are left out, so each game is drawn once, under its own
  // id.
  const unfair = BONUSES.filter(({ type, gameId }) => type === gameId).flatMap(({ type, bonus }) => {
    const outcomes = Array.from({ length: GAMES }, () => bonus.draw(1000, 100));
    const told = JSON.stringify(outcomes.map(({ rate, param }) => [rate, param]));
    // JSON writes NaN and Infinity as null, so a dot or null betrays any number that isn't whole.
    // The match keeps some text around it to show where it was.
    expect(/.{0,40}(\.|null).{0,20}/.exec(told)?.[0]).toBeUndefined();
    const share = outcomes.reduce((sum, { rate }) => sum + rate, 0) / GAMES / bonus.mean(1000);
    return Math.abs(share - 1) < 0.1 ? [] : { type, share };
  });
  expect(unfair).toEqual([]);
});

test('the devourer takes small fish in sight out of the pond, and names them', () => {
  const pond = new Pond({ came: () => {}, left: () => {}, thawed: () => {} });
  const kinds = kindsOf(4);
  const put = (crowd: Crowd, from: [number, number]): number => {
    const kind = kinds.find((one) => crowdOf(one) === crowd)!;
    // At age 0 a fish is at the start of its way, so from alone decides whether it is in sight.
    const way = { id: 0, start: from, room: 0, points: [{ x: 0, y: 0, r: 0, d: 1000, e: 0 }], during: 1000 };
    return pond.put(kind, way, { age: 0 }).uid;
  };
  const [small, hidden, dear] = [put('small', [640, 360]), put('small', [-900, 360]), put('dear', [640, 360])];
  const { bonus } = BONUSES.find(({ type }) => type === FunctionKillType.Lucky_TSTX)!;
  // Without the pond as third argument the draw would find no shoal. The pond is never stepped, so
  // whatever is gone afterwards was taken by the draw itself.
  expect(bonus.draw(1000, 100, pond).param).toMatchObject({ f_iFishID_20_u4: [small] });
  expect([...pond.fish.keys()]).toEqual([hidden, dear]);
});

test('level prizes delight, but no purse grows of them for ever', () => {
  const shot = T_Gun_Table.getVoByKey(1)!.bulletNum;
  let [purse, reached] = [0, 0];
  const purses = Object.values(T_RoleLevel_Table.getAllVo()).map(({ levelUpExp, levelUpAward }) => {
    // levelUpExp is a running total, so reached turns it into the step for one level. Were PAYBACK
    // 0.8, a step of 800 would take 1000 shots and cost the price of 200 on average.
    const bets = ((levelUpExp - reached) / PAYBACK) * shot;
    reached = levelUpExp;
    purse += Number(/10001_(\d+)/.exec(levelUpAward)?.[1] ?? 0) - bets * (1 - PAYBACK);
    return purse;
  });
  expect(purses[10]).toBeGreaterThan(0);
  expect(purses[40]).toBeLessThan(0);
  // No level after the first 40 may lift the purse above its earlier peak.
  expect(Math.max(...purses)).toBe(Math.max(...purses.slice(0, 40)));
});

/** All pieces and talents at their best. */
const geared = (player: PlayerData): void => {
  const pieces = [T_GunShow_Table, T_FlyShow_Table, T_GBShow_Table].flatMap((table) => Object.values(table.getAllVo()));
  const treasures = [...T_SQShow_Table.getVoByNewBaos(), ...T_SQShow_Table.getVoByBaos()];
  for (const { id } of [...pieces, ...treasures]) player.items[id] = { count: 1, expried: 0, lv: 9 };
  // flatMap unwraps one level, so the double brackets leave the pairs that fromEntries needs.
  player.notes.talents = Object.fromEntries(
    T_TFLevel_Table.getAllVo().flatMap(({ id, type }) => (type < 4 ? [[id, 10]] : [])),
  );
  Object.assign(player, { skinId: 20_065, wingId: 80_007, weaponId: 91_005, maxGunId: 60 });
};

test.each([
  ['a plain player', () => {}, 0, PAYBACK],
  // Bosses are rarer the more they pay: of all their luck a little stays.
  ['who has everything', geared, 1, PAYBACK + 0.005],
])('a long evening of %s comes out at his share', (_, equip, isBoss, share) => {
  const SHOTS = 300_000;
  const PRICE = 100_000;
  const room = new Room(1, 1);
  // Enough for every bet even if nothing is ever won, so the purse can't run dry midway.
  const start = PRICE * SHOTS;
  const player = Object.assign(newPlayer(1, '', ''), { coins: start });
  equip(player);
  const seat = room.sit(player, true)!;
  let [bets, shots] = [0, 0];
  let fish: Swimmer | undefined;
  while (shots < SHOTS) {
    if (!fish || shots % 20 === 0) room.step(250);
    // Dear ones are so rare that a few make an evening.
    fish = drawn([...room.pond.fish.values()].filter(({ kind }) => kind.score < 25).slice(0, 12));
    // An empty pond fills again: only shots that are paid for even out the luck.
    if (!fish) continue;
    shots++;
    // A copy, because the kind may be shared: setting isBoss on it directly could change other
    // fish and later tests.
    fish.kind = { ...fish.kind, isBoss };
    strike(seat, fish, PRICE);
    bets += PRICE;
  }
  // Adding the bets back to the change of the purse leaves what was paid out: 10 less after bets
  // of 100 gives 0.9.
  expect(Math.abs((seat.coins - start + bets) / bets - share)).toBeLessThan(0.03);
});

test.each([
  ['a plain player', () => {}],
  ['who has everything', geared],
])('the chests of bosses hold what the dice allow for: %s', (_, equip) => {
  const [CATCHES, PRICE] = [20_000, 100];
  const room = new Room(1, 4);
  const player = newPlayer(1, '', '');
  equip(player);
  const seat = room.sit(player, true)!;
  const kind = kindsOf(4).find(({ id }) => id === 201)!;
  // Another boss may stand where this one wants to.
  const put = (): Swimmer => {
    room.pond.clear();
    return room.pond.put(kind, room.pond.bossWay(kind)!);
  };
  // Taken after equipping, so the expected worth includes whatever the gear adds.
  const worth = paidBy(seat, put(), PRICE);
  player.coins = 0;
  for (let i = 0; i < CATCHES; i++) {
    win(seat, put(), PRICE);
    // Ends what the catch has opened before the next one, so that its prize is in the purse when
    // the coins are counted.
    for (const game of playingOf(seat)) end(seat, game);
  }
  // The coins are brought down to bets per catch; divided by the expected worth, 1 would be a
  // perfect match.
  expect(Math.abs(player.coins / PRICE / CATCHES / worth - 1)).toBeLessThan(0.04);
});
