import { T_GunShow_Table } from '../../src/config/equipment';
import { DEFAULT_SKIN } from '../../src/config/guns';
import { between, random, shuffled, uniform } from '../dice';
import { newPlayer, type PlayerData } from '../player';
import { gunsOf, shotCost } from './guns';
import { drawn } from './odds';
import { isInSight, type Point, placeOf, type Swimmer } from './Pond';
import { playingOf } from './playing';
import type { Room } from './Room';
import type { Seat } from './Seat';
import { strike } from './shots';

const MOST = 3;
const STAY = [3 * 60_000, 15 * 60_000] as const;
const NEXT = [3000, 20_000] as const;
const SHOT = 210;
/** Design pixels that a shot flies in a millisecond. */
const SPEED = 1;
/** A boss is shown first. */
const SHOW = 10_200;
/** Where the shots of each seat begin. */
const MUZZLES: Point[] = [
  [400, 529],
  [880, 529],
  [400, 165],
  [880, 165],
];

const FIRST = ['深海', '蓝鲸', '小', '老', '快乐', '海边', '月光', '无敌', '幸运', '南湾', '星', '大'];
const LAST = ['渔夫', '船长', '阿明', '水手', '贝壳', '浪花', '鱼丸', '舵手', '海星', '灯塔', '小七', '潮汐'];
/** Below the first id of people. */
const LAST_ID = 99_999;
let lastId = 1000;

export const botName = (): string => `${drawn(FIRST)}${drawn(LAST)}`;
/** What others see of one. */
const botFace = (): { name: string; vip: number; head: string } => ({
  name: botName(),
  vip: Math.floor(Math.random() ** 2 * 5),
  head: `${between(1, 6)}`,
});
/** Everybody that there may be, each name once. */
export const botFaces = () =>
  shuffled(FIRST.flatMap((first) => LAST.map((last) => `${first}${last}`))).map((name) => ({ ...botFace(), name }));

const newBot = (roomType: number): PlayerData => {
  lastId = lastId < LAST_ID ? lastId + 1 : 1001;
  const { name, vip, head } = botFace();
  const player = newPlayer(lastId, name, '');
  const [lowest, highest] = gunsOf(roomType);
  player.gunId = player.maxGunId = Math.min(highest, lowest + random(6));
  const price = shotCost(player.gunId);
  player.coins = player.energys = Math.round(price * uniform(600, 9000));
  player.vipLevel = vip;
  player.roleLevel = between(1, 30);
  player.head = head;
  return player;
};

/** Plain guns where shots are cheap. */
const finestGun = (roomType: number): number => Math.min(5, 1 + roomType);
/** Each seat is told from the others by its gun. */
const lookFor = ({ type, seats }: Room): number | undefined => {
  // Whoever is new wears the default one. Some guns share their looks.
  const skins = [DEFAULT_SKIN, ...seats.map((seat) => seat?.player.skinId ?? 0)];
  const worn = new Set(skins.map((id) => T_GunShow_Table.getVoByKey(id)?.resUrl));
  const guns = Object.values(T_GunShow_Table.getAllVo());
  return drawn(guns.filter(({ bgcolor, resUrl }) => bgcolor <= finestGun(type) && !worn.has(resUrl)))?.id;
};

interface Bot {
  seat: Seat;
  stay: number;
  /** Until the next shot. */
  wait: number;
  target?: Swimmer;
  /** Shots that it still has for its target. */
  patience: number;
  /** On their way to the target. */
  flying: { fish: Swimmer; ms: number }[];
}

/** The server's own players: they fill a table while people are few, and play by the same dice. */
export class Bots {
  private bots: Bot[] = [];
  private untilNext = 0;

  constructor(
    private readonly room: Room,
    /** So many play with the people here, or instead of them. */
    private readonly most = MOST,
  ) {
    for (let i = 1; i < most; i++) this.invite();
  }

  step(ms: number): void {
    this.bots = this.bots.filter(({ seat }) => this.room.seats[seat.position] === seat);
    this.untilNext -= ms;
    if (this.untilNext <= 0) {
      this.untilNext = uniform(...NEXT);
      if (this.bots.length + this.room.people.length < this.most) this.invite();
    }
    for (const bot of this.bots) this.play(bot, ms);
  }
  private invite(): void {
    const player = newBot(this.room.type);
    player.skinId = lookFor(this.room) ?? player.skinId;
    const seat = this.room.sit(player, true);
    if (seat) this.bots.push({ seat, stay: uniform(...STAY), wait: uniform(500, 3000), patience: 0, flying: [] });
  }
  /** Somebody wants to sit down. */
  makeRoom(): void {
    const bot = this.bots.pop();
    if (bot) this.room.leave(bot.seat);
  }

  private play(bot: Bot, ms: number): void {
    const { seat } = bot;
    const price = shotCost(seat.gunId);
    bot.stay -= ms;
    for (const shot of bot.flying) {
      shot.ms -= ms;
      if (shot.ms <= 0 && this.room.pond.fish.has(shot.fish.uid)) strike(seat, shot.fish, price);
    }
    bot.flying = bot.flying.filter((shot) => shot.ms > 0);
    if (bot.stay <= 0 || seat.coins < price) {
      this.room.leave(seat);
      return;
    }
    // Who plays for a prize has no hand free for his gun.
    if (playingOf(seat).length) return;
    bot.wait -= ms;
    if (bot.wait <= 0) this.shoot(bot);
  }
  private shoot(bot: Bot): void {
    const { pond } = this.room;
    if (bot.patience-- <= 0 || !bot.target || !pond.fish.has(bot.target.uid) || !isInSight(bot.target, 300)) {
      bot.patience = between(3, 14);
      bot.target = drawn([...pond.fish.values()].filter(isWorthy), ({ kind }) => kind.score ** 0.4);
      bot.wait = uniform(300, 2600);
      return;
    }
    bot.wait += SHOT;
    const [x, y] = MUZZLES[bot.seat.position];
    const { target } = bot;
    const wayTo = (later: number): Point => {
      const [fishX, fishY] = placeOf(target, pond.frozen > 0 ? 0 : later);
      return [fishX - x, fishY - y];
    };
    const flight = (later: number): number => Math.hypot(...wayTo(later)) / SPEED;
    const ms = flight(flight(0));
    const [dx, dy] = wayTo(ms);
    const angle = Math.round((Math.atan2(dx, -dy) * 180) / Math.PI + 360) % 360;
    bot.flying.push({ fish: target, ms });
    this.room.tell('FishingGunRes', { userId: bot.seat.player.id, gun: { angle, gunIndex: 0 }, robotFishId: 0 });
  }
}

/** What waits may still be on its way into the pond. */
const isWorthy = (fish: Swimmer): boolean =>
  fish.held <= 0 && isInSight(fish) && isInSight(fish, 900) && (!fish.kind.isBoss || fish.age > SHOW);
