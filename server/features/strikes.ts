import { talentUses } from '../../src/config/talents';
import type { Handlers } from '../connection';
import { playerOrder } from '../orders';
import { Power, powerOf, talentsOf } from '../powers';
import { discharge, fillCharge, tellCharge } from '../room/charge';
import type { Gear } from '../room/gear';
import { grow } from '../room/growth';
import { shotCost } from '../room/guns';
import { KILL_SOON } from '../room/kinds';
import { report, watch } from '../room/news';
import { PAYBACK } from '../room/odds';
import { type Debt, owe, settle } from '../room/owed';
import type { Swimmer } from '../room/Pond';
import { seatOf } from '../room/rooms';
import { rules } from '../room/rules';
import { purseItem, type Seat } from '../room/Seat';
import { win, worthOf } from '../room/shots';

/** Seconds until all uses of a skill are back, and the least worth of its targets. */
const RAIN = { pause: 20, least: 50 };
const KILL = { pause: 40, least: KILL_SOON };

interface Skill {
  kind: typeof RAIN;
  /** What tells the player's screen how long it rests. */
  rest: 'frSkill' | 'ksSkill' | 'gbFrSkill' | 'gbksSkill';
  /** How many shots it costs; 0 for who doesn't have it. */
  power(gear: Gear): number | undefined;
  /** Its place in the list of uses. */
  uses: number;
  /** Milliseconds after which it strikes, if the player's own screen doesn't tell before. */
  lands: number;
}
const SKILLS: Readonly<Record<number, Skill>> = {
  1: { kind: RAIN, rest: 'frSkill', power: ({ frPow }) => frPow, uses: 0, lands: 6000 },
  2: { kind: KILL, rest: 'ksSkill', power: ({ ksPow }) => ksPow, uses: 1, lands: 8000 },
  4: { kind: RAIN, rest: 'gbFrSkill', power: ({ gbFrSkillPow }) => gbFrSkillPow, uses: 2, lands: 1800 },
  5: { kind: KILL, rest: 'gbksSkill', power: ({ gbKsSkillPow }) => gbKsSkillPow, uses: 3, lands: 8000 },
};
const MOST_TARGETS = 3;
/** The screen counts a little longer than a skill's pause. */
const EARLY = 500;

const [DONE, REFUSED, TOO_DEAR] = [0, 1, 2];
/** What a screen tells of: a star of the rain, or a killing strike. */
const [STAR_LANDED, BLOW_LANDED] = [11, 12];

interface Strike {
  fish: Swimmer;
  /** The fish waits for the blow, here as on the screens. */
  holds: boolean;
  /** What it cost, and the price of a shot at that time. */
  bet: number;
  price: number;
  debt: Debt;
}
/** Strikes on their way, and for each skill when its uses were begun. */
const flying = new WeakMap<Seat, Strike[]>();
interface Uses {
  at: number;
  used: number;
  pause: number;
}
const begun = new WeakMap<Seat, Map<number, Uses>>();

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
  const { fish, bet, price, holds, debt } = strike;
  if (holds) fish.held = 0;
  if (!settle(seat, debt)) return;
  if (!room.pond.fish.has(fish.uid)) {
    // Somebody else was faster: the strike costs nothing.
    seat.coins += bet;
    room.tell('RoomItemAdd', { uid: player.id, items: [{ itemId: purseItem(seat), count: bet }] });
  } else {
    report(seat, (watcher) => watcher.paid?.(seat, bet));
    const odds = (PAYBACK * bet) / (worthOf(seat, fish, price) * price);
    if (Math.random() < Math.min(SURE, odds)) {
      fish.isStruck = holds;
      win(seat, fish, price, { times: Math.max(1, odds / SURE) });
    }
  }
  room.keep(seat);
};

watch({
  // What he has paid for strikes before he is gone.
  lands(seat) {
    for (const strike of flying.get(seat) ?? []) hit(seat, strike);
  },
});

/** After a lucky use a skill is fresh again at once. The screen has to know before: it counts from the tap on. */
const BLINK = 1;
const dealRest = (seat: Seat, { rest, kind }: Skill): void => {
  const pause = Math.random() < powerOf(seat.player, Power.FreshSkills) ? BLINK : kind.pause;
  if (pause === (seat.gear[rest] ?? kind.pause)) return;
  seat.gear[rest] = pause;
  seat.room.tell('SkillBuff', { userid: seat.player.id, ...seat.gear });
};
const usesOf = ({ gear, player }: Seat, uses: number): number =>
  gear.skillMaxNum[uses] + talentUses(Object.values(talentsOf(player)))[uses];
const isReady = (seat: Seat, type: number, skill: Skill): boolean => {
  const { uses, rest, kind } = skill;
  const all = begun.get(seat) ?? new Map<number, Uses>();
  begun.set(seat, all);
  const set = all.get(type);
  if (!set || Date.now() - set.at > set.pause * 1000 - EARLY) {
    all.set(type, { at: Date.now(), used: 1, pause: seat.gear[rest] ?? kind.pause });
    dealRest(seat, skill);
  } else if (set.used < usesOf(seat, uses)) set.used++;
  else return false;
  return true;
};

export const handlers: Handlers = {
  UseKillSoonReq({ seat, player }, { type, fids, subId }) {
    if (!seat) return;
    if (type === STAR_LANDED || type === BLOW_LANDED) {
      // Several may be on their way to one fish.
      const isIt = ({ fish, holds }: Strike): boolean => holds === (type === BLOW_LANDED) && fids.includes(fish.uid);
      const strike = flying.get(seat)?.find(isIt);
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
    // Where shots have rules of their own, fish don't pay by the usual ones.
    const isPlain = !rules.get(seat.room.type)?.hit;
    const fits = isPlain && targets.length > 0 && targets.every(({ kind }) => kind.score >= skill.kind.least);
    const price = shotCost(seat.gunId) + seat.gunAdd;
    const count = power * price;
    if (!count || !fits) return refuse(REFUSED);
    if (seat.coins < count) return refuse(TOO_DEAR);
    if (!isReady(seat, type, skill)) return refuse(REFUSED);

    const bet = Math.floor(count / targets.length);
    seat.coins -= count;
    const strikes = targets.map(
      (fish): Strike => ({ fish, price, bet, holds: skill.kind === KILL, debt: owe(seat, bet) }),
    );
    flying.set(seat, [...(flying.get(seat) ?? []), ...strikes]);
    seat.room.keep(seat);
    seat.room.tell('UseKillSoonRes', {
      code: DONE,
      type,
      userid: player.id,
      fuids: targets.map(({ uid }) => uid),
      rateNum: skill.kind === RAIN ? count : 0,
      cost: { itemId: purseItem(seat), count },
      subId,
    });
    for (const strike of strikes) {
      if (strike.holds) strike.fish.held = skill.lands;
      else grow(strike.fish, count / targets.length);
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

export const orders = {
  神兵: playerOrder('神兵 玩家ID：充满他的神兵（先用“穿戴”换上 91005 至 91008，在六、七号房或能量房）', (player) => {
    const seat = seatOf(player.id);
    if (!seat) return '玩家不在房间里';
    fillCharge(seat);
    return `${player.name} 的神兵已充满`;
  }),
};
