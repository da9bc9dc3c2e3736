import { PropEnum } from '../../src/config/enums/items';
import type { T_Fish } from '../../src/config/fish';
import { T_Gun_Table } from '../../src/config/guns';
import { T_RoomType_Table } from '../../src/config/rooms';
import type { AppMsg } from '../../src/proto';
import { give } from '../player';
import { games } from './games';
import { report } from './news';
import { isCatch, luckyRate, meanRate } from './odds';
import type { Swimmer } from './Pond';
import type { Seat } from './Seat';

const REFUSED = 1;
/** A rage shot costs so many shots, and pays as many. */
export const RAGE = 2;
/** A rage shot may still fly when the rage is over. */
const LATE = 3000;
/** The client's way to say that no secretary helps. */
const NO_SECRETARY = 4_294_967_295;

/**
 * What a hit is charged: a bullet keeps the price of the gun that fired it. Nothing when no gun of this player in this
 * room has that price.
 */
export const priceOf = (seat: Seat, { cost, isRage, gunAdd, msAdd }: AppMsg.FishingHitReq): number | undefined => {
  const [, highest] = T_RoomType_Table.getVoByKey(seat.room.type)?.gunInterval ?? [1, 1];
  const gun = T_Gun_Table.getAllVo().find(({ bulletNum }) => bulletNum === Number(cost));
  const isOwn = gun && gun.id <= Math.min(highest, Math.max(seat.player.maxGunId, seat.gunId));
  if (!isOwn || Number(gunAdd) !== seat.gunAdd || (msAdd && msAdd !== NO_SECRETARY)) return undefined;
  return (gun.bulletNum + seat.gunAdd) * (isRage && seat.sinceRage < LATE ? RAGE : 1);
};

// ── Catches ──────────────────────────────────────────────────────────────────

/** From so many shots on, a catch is celebrated over the whole room. */
const BANNERS = [150, 200, 400, 1000];
const BOSS_PLATE = 2;
/** How the catch is shown: plainly, as a banner, as a critical hit, or as the boss's own show. */
const effectOf = ({ cp, score }: T_Fish, rate: number): number => {
  if (cp === BOSS_PLATE) return 5;
  if (cp > BOSS_PLATE) return 11 + BANNERS.slice(2).filter((least) => score >= least).length;
  return rate > 1 ? 4 + rate : BANNERS.filter((least) => score >= least).length;
};

/** The next shot of a seat takes its fish, with this effect: for those who look at shows. */
export const sure = new Map<number, { effect?: number }>();

/** Takes a fish out for a player and pays him. */
export const land = (
  seat: Seat,
  fish: Swimmer,
  price: number,
  items: { itemId: number; count: number }[] = [],
  rate = 1,
  effect?: number,
): void => {
  const { room } = seat;
  const coins = fish.kind.score * rate * price;
  seat.coins += coins;
  room.pond.remove(fish);
  room.tell('FishingHitRes', {
    status: 0,
    fishingHit: [
      {
        userId: seat.player.id,
        fishId: fish.uid,
        voId: fish.kind.id,
        getItems: [{ itemId: PropEnum.GOLD, count: coins }, ...items],
        effect: effect ?? effectOf(fish.kind, rate),
        bulletCost: price,
      },
    ],
  });
  report('caught', seat, fish, coins);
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
  if (wish || isCatch(worth, paid / price)) {
    sure.delete(seat.player.id);
    if (game) game.pay(seat, fish, price);
    else land(seat, fish, price, drops(seat, fish), luckyRate(multiMax), wish?.effect);
  }
  seat.room.keep(seat);
};

/** Gives back what the client has taken for a shot already. */
export const refund = (seat: Seat, fishId: number, bulletCost: number): void =>
  seat.connection?.send('FishingHitRes', {
    status: REFUSED,
    fishingHit: [{ userId: seat.player.id, fishId, bulletCost: Math.min(bulletCost, seat.coins) }],
  });
