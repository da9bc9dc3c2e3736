import { PropEnum } from '../../src/config/enums/items';
import type { Handlers } from '../connection';
import { discharge, tellCharge } from '../room/charge';
import type { Gear } from '../room/gear';
import { shotCost } from '../room/guns';
import { watch } from '../room/news';
import { PAYBACK } from '../room/odds';
import type { Swimmer } from '../room/Pond';
import type { Seat } from '../room/Seat';
import { effectOf, land } from '../room/shots';

/** Seconds until all uses of a skill are back, and the least worth of its targets. */
const RAIN = { pause: 20, least: 50, isKill: false };
const KILL = { pause: 40, least: 951, isKill: true };

interface Skill {
  kind: typeof RAIN;
  /** How many shots it costs; 0 for who doesn't have it. */
  power(gear: Gear): number | undefined;
  /** Its place in the list of uses. */
  uses: number;
  /** Milliseconds after which it strikes, if the player's own screen doesn't tell before. */
  lands: number;
}
const SKILLS: Readonly<Record<number, Skill>> = {
  1: { kind: RAIN, power: ({ frPow }) => frPow, uses: 0, lands: 6000 },
  2: { kind: KILL, power: ({ ksPow }) => ksPow, uses: 1, lands: 8000 },
  4: { kind: RAIN, power: ({ gbFrSkillPow }) => gbFrSkillPow, uses: 2, lands: 1800 },
  5: { kind: KILL, power: ({ gbKsSkillPow }) => gbKsSkillPow, uses: 3, lands: 8000 },
};
const MOST_TARGETS = 3;
/** The screen counts a little longer than a skill's pause. */
const EARLY = 500;

const [DONE, REFUSED, TOO_DEAR] = [0, 1, 2];
const LANDED: ReadonlySet<number> = new Set([11, 12]);

interface Strike {
  fish: Swimmer;
  /** What it cost, and the price of a shot at that time. */
  bet: number;
  price: number;
  isKill: boolean;
}
/** Strikes on their way, and for each skill when its uses were begun. */
const flying = new WeakMap<Seat, Strike[]>();
const begun = new WeakMap<Seat, Map<number, { at: number; used: number }>>();

/** The surest that a strike can be: what it has bet beyond that makes the win larger. */
const SURE = 0.8;
const hit = (seat: Seat, strike: Strike): void => {
  const strikes = flying.get(seat) ?? [];
  if (!strikes.includes(strike)) return;
  flying.set(
    seat,
    strikes.filter((other) => other !== strike),
  );
  const { room, player } = seat;
  const { fish, bet, price, isKill } = strike;
  const credit = (count: number): void =>
    room.tell('RoomItemAdd', { uid: player.id, items: [{ itemId: PropEnum.GOLD, count }] });
  if (!room.pond.fish.has(fish.uid)) {
    seat.coins += bet;
    credit(bet);
  } else {
    const worth = fish.kind.score * price;
    const chance = Math.min(SURE, (PAYBACK * bet) / worth);
    if (Math.random() < chance) {
      const coins = Math.max(worth, Math.floor((PAYBACK * bet) / SURE / price) * price);
      const effect = isKill ? 0 : effectOf(fish.kind, 1);
      land(seat, fish, { price, coins, effect, isSoonKill: isKill ? 2 : 0 });
      // The screen flies these coins without counting them.
      if (isKill) credit(coins);
    }
  }
  room.keep(seat);
};

watch({
  // What he has paid for strikes before he is gone.
  left(seat) {
    for (const strike of flying.get(seat) ?? []) hit(seat, strike);
  },
});

const isReady = (seat: Seat, type: number, { uses, kind: { pause } }: Skill): boolean => {
  const all = begun.get(seat) ?? new Map<number, { at: number; used: number }>();
  begun.set(seat, all);
  const set = all.get(type);
  if (!set || Date.now() - set.at > pause * 1000 - EARLY) all.set(type, { at: Date.now(), used: 1 });
  else if (set.used < seat.gear.skillMaxNum[uses]) set.used++;
  else return false;
  return true;
};

export const handlers: Handlers = {
  UseKillSoonReq({ seat, player }, { type, fids, subId }) {
    if (!seat) return;
    if (LANDED.has(type)) {
      const strike = flying.get(seat)?.find(({ fish }) => fids.includes(fish.uid));
      if (strike) hit(seat, strike);
      return;
    }
    const refuse = (code: number): void => {
      seat.connection?.send('UseKillSoonRes', { code, type, userid: player.id, subId });
    };
    if (!(type in SKILLS)) return refuse(REFUSED);
    const skill = SKILLS[type];
    const power = skill.power(seat.gear) ?? 0;
    const targets = fids.slice(0, MOST_TARGETS).flatMap((uid) => seat.room.pond.fish.get(uid) ?? []);
    const fits = targets.length > 0 && targets.every(({ kind }) => kind.score >= skill.kind.least);
    const price = shotCost(seat.gunId) + seat.gunAdd;
    const count = power * price;
    if (!count || !fits) return refuse(REFUSED);
    if (seat.coins < count) return refuse(TOO_DEAR);
    if (!isReady(seat, type, skill)) return refuse(REFUSED);

    seat.coins -= count;
    seat.room.keep(seat);
    seat.room.tell('UseKillSoonRes', {
      code: DONE,
      type,
      userid: player.id,
      fuids: targets.map(({ uid }) => uid),
      cost: { itemId: PropEnum.GOLD, count },
      subId,
    });
    for (const fish of targets) {
      const strike = { fish, price, bet: Math.floor(count / targets.length), isKill: skill.kind.isKill };
      flying.set(seat, [...(flying.get(seat) ?? []), strike]);
      seat.room.after(skill.lands, () => hit(seat, strike));
    }
  },

  YDNSKillGhsyProReq({ seat }) {
    if (seat) tellCharge(seat);
  },
  /** A divine weapon lets go what it has gathered. */
  YdnKillReq({ seat, player }) {
    const coin = seat ? discharge(seat) : 0;
    if (!seat || !coin) return;
    seat.coins += coin;
    seat.room.keep(seat);
    const cost = shotCost(seat.gunId);
    seat.room.tell('YdnKillRes', { userId: player.id, state: 1, coin, cost, gbId: player.weaponId });
    tellCharge(seat);
  },
};
