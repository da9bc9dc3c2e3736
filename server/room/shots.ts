import { PropEnum } from '../../src/config/enums/items';
import type { T_Fish } from '../../src/config/fish';
import { T_Gun_Table } from '../../src/config/guns';
import type { AppMsg } from '../../src/proto';
import { packed } from '../connection';
import { game } from '../game';
import { give } from '../player';
import { charge } from './charge';
import { games } from './games';
import { gunsOf } from './guns';
import { report } from './news';
import { isCatch, luckyRate, meanRate } from './odds';
import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

const REFUSED = 1;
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
/** How the catch is shown: plainly, as a banner, as a critical hit, or as the boss's own show. */
export const effectOf = ({ cp, score }: T_Fish, rate: number): number => {
  if (cp === BOSS_PLATE) return 5;
  if (cp > BOSS_PLATE) return 11 + BANNERS.slice(2).filter((least) => score >= least).length;
  return rate > 1 ? 4 + rate : BANNERS.filter((least) => score >= least).length;
};

/** The next shot of a seat takes its fish, with this effect: for those who look at shows. */
export const sure = new Map<number, { effect?: number }>();

interface Win {
  /** The price of the shot that took it. */
  price: number;
  coins: number;
  effect: number;
  items?: { itemId: number; count: number }[];
  /** 2 when an area skill took it. */
  isSoonKill?: number;
}
/** Takes a fish out for a player and pays him. */
export const land = (seat: Seat, fish: Swimmer, { price, coins, effect, items = [], isSoonKill = 0 }: Win): void => {
  const { room, player } = seat;
  seat.coins += coins;
  room.pond.remove(fish);
  const caught = { userId: player.id, fishId: fish.uid, voId: fish.kind.id, bulletCost: price, effect, isSoonKill };
  const getItems = [{ itemId: PropEnum.GOLD, count: coins }, ...items];
  room.tell('FishingHitRes', { status: 0, fishingHit: [{ ...caught, getItems }] });
  report(seat, (watcher) => watcher.caught?.(seat, fish, coins));
  if (fish.kind.isBoss) announce(seat, fish, coins);
};
/** Lets all rooms hear of a boss that somebody has caught. */
const announce = ({ player, purse }: Seat, { kind }: Swimmer, coinNum: number): void => {
  const isCoin = Number(purse === 'coins');
  const notice = packed('HitNotice', {
    fishid: kind.id,
    userName: player.name,
    userVip: player.vipLevel,
    coinNum,
    isCoin,
  });
  for (const connection of game.everybody()) if (connection.seat?.ready) connection.sendBytes(notice);
};

/** Every so many shots' worth of fish, one carries a forge stone. */
const STONE = 900;
const drops = ({ isBot, player }: Seat, { kind }: Swimmer): { itemId: number; count: number }[] => {
  if (isBot || Math.random() * STONE >= kind.score) return [];
  give(player, PropEnum.FORGE_STONE, 1);
  return [{ itemId: PropEnum.FORGE_STONE, count: 1 }];
};

/** Charges a shot that has reached its fish, and throws the dice. */
export const strike = (seat: Seat, fish: Swimmer, price: number): void => {
  const paid = Math.min(price, seat.coins);
  seat.coins -= paid;
  seat.idle = 0;
  const { score, multiMax, functionType } = fish.kind;
  const game = games.get(functionType);
  const worth = game?.worth?.(seat.room, fish) ?? score * meanRate(game ? 1 : multiMax);
  const wish = sure.get(seat.player.id);
  if (isCatch(worth, (paid / price) * charge(seat, paid)) || wish) {
    sure.delete(seat.player.id);
    const rate = luckyRate(multiMax);
    if (game) game.pay(seat, fish, price);
    else {
      const effect = wish?.effect ?? effectOf(fish.kind, rate);
      land(seat, fish, { price, effect, coins: score * rate * price, items: drops(seat, fish) });
    }
    if (score >= BANNERS[0]) seat.room.keep(seat);
  }
  seat.room.keepSoon(seat);
};

/** Gives back what the client has taken for a shot already. */
export const refund = (seat: Seat, fishId: number, bulletCost: number): void =>
  seat.connection?.send('FishingHitRes', {
    status: REFUSED,
    fishingHit: [{ userId: seat.player.id, fishId, bulletCost: Math.min(bulletCost, seat.coins) }],
  });
