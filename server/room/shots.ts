import { type T_Fish, T_Fishboss_Table } from '../../src/config/fish';
import { T_Gun_Table } from '../../src/config/guns';
import type { Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import { cardOf } from '../collection';
import { announce } from './announce';
import { charge } from './charge';
import { drops, worthCarried } from './drops';
import './finds';
import { meanOf, wishFor } from './fitted';
import { gameOf, games } from './games';
import { grow, shotsIn } from './growth';
import { gunsOf } from './guns';
import { report, reportCatch } from './news';
import { bossRate, isCatch, type Luck, luckyRate, markOf, meanBossRate, meanRate, PLAIN_LUCK } from './odds';
import type { Swimmer } from './Pond';
import { begin } from './playing';
import { pots } from './pots';
import { purseItem, type Seat } from './Seat';

const REFUSED = 1;
const STRUCK = 2;
/** A shot may still fly when the skill that strengthened it is over. */
export const LATE = 3000;
/** The client's way to say that no secretary helps. */
const NO_SECRETARY = 4_294_967_295;

/**
 * What a hit is charged: a bullet keeps the price of the gun that fired it, and what makes a shot dearer its catch pays
 * as well. Nothing when no gun of this player in this room has that price.
 */
export const priceOf = (seat: Seat, { cost, isRage, msAdd }: AppMsg.FishingHitReq): number | undefined => {
  const { gear, room, player } = seat;
  const [lowest, highest] = gunsOf(room.type);
  const gun = T_Gun_Table.getAllVo().find(({ bulletNum }) => bulletNum === Number(cost));
  if (!gun || gun.id < lowest || gun.id > Math.min(highest, Math.max(player.maxGunId, seat.gunId))) return undefined;
  const rage = isRage && seat.sinceRage < LATE ? gear.costAdd : 100;
  const help = msAdd !== NO_SECRETARY && seat.sinceHelp < LATE ? gear.msSkillAdd || 100 : 100;
  return Math.floor((Math.floor(((gun.bulletNum + seat.gunAdd) * rage) / 100) * help) / 100);
};

// ── Catches ──────────────────────────────────────────────────────────────────

/** From so many shots on, a catch is celebrated over the whole room. */
const BANNERS = [150, 200, 400, 1000];
const BOSS_PLATE = 2;
/** Great bosses whose show counts in combos, of three or four. */
const COMBOS: ReadonlySet<number> = new Set([11, 17, 20]);
/** These have a show of their own, though their plate is a common one. */
const SHOWN: ReadonlySet<string> = new Set(['bosslsc', 'mylgyc', 'jz', 'qlyhl', 'hmchj']);
/** How the catch is shown: plainly, as a banner, as a critical hit, or as the fish's own show in some steps. */
export const effectOf = ({ cp, score, resRunUrl }: T_Fish, rate: number): number => {
  const banners = BANNERS.filter((least) => score * rate >= least).length;
  if (cp === BOSS_PLATE) return 5;
  if (COMBOS.has(cp)) return Math.random() < 0.5 ? 13 : 14;
  const isBoss = cp > BOSS_PLATE && T_Fishboss_Table.getAllVo().some((boss) => boss.resRunUrl === resRunUrl);
  if (isBoss || SHOWN.has(resRunUrl)) {
    return 10 + Math.max(1, banners);
  }
  return rate > 1 ? 4 + rate : banners;
};

/** The next shot of a seat takes its fish, or the first of a kind, with this effect: for those who look at shows. */
export const sure = new Map<number, { effect?: number; kindId?: number }>();

interface Win {
  /** The price of the shot that took it. */
  price: number;
  coins: number;
  effect: number;
  items?: Reward[];
  luck?: Luck;
}
/** Takes a fish out for a player and pays him. */
export const land = (seat: Seat, fish: Swimmer, { price, coins, effect, items = [], luck = PLAIN_LUCK }: Win): void => {
  const { room, player } = seat;
  seat.coins += coins;
  room.pond.remove(fish);
  const isSoonKill = fish.isStruck ? STRUCK : 0;
  const caught = { userId: player.id, fishId: fish.uid, voId: fish.kind.id, bulletCost: price, effect, isSoonKill };
  const won = { itemId: purseItem(seat), count: coins, fromSq: isChest(fish.kind) ? 0 : markOf(luck) };
  const getItems = [won, ...items, ...cardOf(seat, fish, price, coins)];
  room.tell('FishingHitRes', { status: 0, fishingHit: [{ ...caught, getItems }] });
  reportCatch(seat, fish, coins, price, luck);
  // What lies in a chest is told once it is open.
  if (fish.kind.isBoss && !isChest(fish.kind)) announce(seat, fish, coins);
};
/** Bosses that leave a chest: its four digits tell how many shots are in it, and the effect holds them above this number. */
const BOXES = { gameId: 8, effect: 10_000 };
const PILLARS = { gameId: 9, effect: 20_000 };
const CHESTS: Readonly<Record<number, typeof BOXES>> = {
  203: BOXES,
  282: BOXES,
  283: BOXES,
  201: PILLARS,
  280: PILLARS,
  281: PILLARS,
};
const isChest = ({ id }: T_Fish): boolean => id in CHESTS;
const inChest = (shots: number): number => Math.min(9999, Math.max(100, Math.round(shots)));
const meanInChest = (score: number, factor: number): number => meanOf((wish) => inChest(wish * factor))(score);
const leaveChest = (seat: Seat, fish: Swimmer, price: number): void => {
  const { gameId, effect } = CHESTS[fish.kind.id];
  const luck = bossRate(seat.bossLuck);
  const endRate = inChest(wishFor(fish.kind.score) * luck.factor);
  const coins = endRate * price;
  land(seat, fish, { price, effect: effect + endRate, coins, items: drops(seat, fish, price, coins), luck });
  begin(seat, { gameId, bossVoId: fish.kind.id, endRate, items: [{ itemId: purseItem(seat), count: coins }] });
};
/** What grows is never paid several times over: it pays what it shows. */
const mostOf = ({ kind, value }: Swimmer): number => (value === undefined ? kind.multiMax : 1);
/** How many shots of this price a fish pays, over many catches. */
export const paidBy = ({ room, bossLuck }: Seat, fish: Swimmer, price: number): number => {
  const { score, isBoss } = fish.kind;
  if (isChest(fish.kind)) return meanBossRate(bossLuck, (factor) => meanInChest(score, factor));
  const game = gameOf(fish);
  const plain = game ? (game.worth?.(room, fish) ?? score) : shotsIn(fish, price) * meanRate(mostOf(fish));
  return isBoss ? plain * meanBossRate(bossLuck) : plain;
};
/** How many shots of this price it is worth, with all that it brings. */
export const worthOf = (seat: Seat, fish: Swimmer, price: number): number => {
  const paid = paidBy(seat, fish, price);
  const coins = paid * price;
  if (gameOf(fish)?.isBare) return paid;
  const saved = games.has(fish.kind.functionType) ? pots.reduce((sum, pot) => sum + pot(seat, coins), 0) : 0;
  return paid + (worthCarried(seat, fish, price, coins) + saved) / price;
};
/** Pays for a fish that is caught, in the way of its kind; a strike may bring it some `times` over. */
export const win = (
  seat: Seat,
  fish: Swimmer,
  shot: number,
  { effect, times = 1 }: { effect?: number; times?: number } = {},
): void => {
  const { score, isBoss } = fish.kind;
  const price = Math.floor(shot * times);
  const game = gameOf(fish);
  if (game) game.pay(seat, fish, price);
  else if (isChest(fish.kind)) leaveChest(seat, fish, price);
  else {
    const rate = luckyRate(mostOf(fish));
    const shots = shotsIn(fish, shot);
    const shown = effect ?? effectOf({ ...fish.kind, score: shots }, rate);
    const luck = isBoss ? bossRate(seat.bossLuck) : PLAIN_LUCK;
    const coins = Math.round(shots * rate * price * luck.factor);
    land(seat, fish, { price, effect: shown, coins, items: drops(seat, fish, price, coins), luck });
  }
  if (score >= BANNERS[0]) seat.room.keep(seat);
};

/** Charges a shot that has reached its fish, and throws the dice. */
export const strike = (seat: Seat, fish: Swimmer, price: number): void => {
  const paid = Math.min(price, seat.coins);
  seat.coins -= paid;
  seat.idle = 0;
  report(seat, (watcher) => watcher.paid?.(seat, paid));
  grow(fish, price);
  const asked = sure.get(seat.player.id);
  const wish = asked?.kindId && asked.kindId !== fish.kind.id ? undefined : asked;
  if (isCatch(worthOf(seat, fish, price), (paid / price) * charge(seat, paid)) || wish) {
    sure.delete(seat.player.id);
    win(seat, fish, price, { effect: wish?.effect });
  }
  seat.room.keepSoon(seat);
};

/** Gives back what the client has taken for a shot already. */
export const refund = (seat: Seat, fishId: number, bulletCost: number): void =>
  seat.connection?.send('FishingHitRes', {
    status: REFUSED,
    fishingHit: [{ userId: seat.player.id, fishId, bulletCost: Math.min(bulletCost, seat.coins) }],
  });
