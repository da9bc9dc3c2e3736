import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState, WorldBossState as State } from '../../src/config/enums/status';
import { T_WorldB1Rank_Table, T_Worldb_Conf_Table } from '../../src/config/events';
import { T_Gun_Table } from '../../src/config/guns';
import type { AppMsg } from '../../src/proto';
import { now, nowSeconds } from '../clock';
import { type Content, type Handlers, packed, type Session } from '../connection';
import { uniform } from '../dice';
import { game } from '../game';
import { isTryout } from '../local';
import { sendMail } from '../mails';
import { order, playerOrder } from '../orders';
import { give, type PlayerData } from '../player';
import { botName } from '../room/Bots';
import { report, watch } from '../room/news';
import { PAYBACK } from '../room/odds';
import { isFor, mayEnter, reserve, seatOf, seatsIn } from '../room/rooms';
import { rules } from '../room/rules';
import type { Seat } from '../room/Seat';
import { refund, sure } from '../room/shots';
import { lazy } from '../sums';
import { worded } from '../words';

const { WorldB1Room_Classic: CLASSIC, WorldB1Room_Energy: ENERGY } = RequesetRoomState;
const BOSS = 900_001;
/** The times of a fight, in seconds. */
const ANNOUNCED = 60;
const LASTS = 15 * 60;
const AFTER = 60;
/** In these hours one is announced, on the full and on the half hour; who tries the game out has them all day. */
const HOURS: ReadonlySet<number> = new Set([15, 16, 20, 21, 22]);
const isDue = (): boolean => {
  const date = new Date(now());
  return date.getMinutes() % 30 === 0 && (isTryout() || HOURS.has(date.getHours()));
};
const [WOUND, DEFEAT] = [1, 2];
const [WON, LOST] = [38, 39];
const PLACES = 10;
/** Who fights elsewhere: their damage makes a place dear. */
const RIVALS = 12;
const MOST_HITS = 30;
/** Theirs that are told in a fight: each covers a part of every pond for a while. */
const WOUNDS = 3;

interface Hit {
  name: string;
  value: number;
  state: number;
}
/** Who has struck how hard. It outlives the server, until its places are paid. */
interface Fight {
  by: Record<number, { name: string; vip: number; value: number }>;
  isPaid: boolean;
  /** When it began. */
  at?: number;
}
/** The boss of one kind of room: everybody on the server strikes at the same. */
class WorldBoss {
  state = State.OFF;
  /** When this state ends; without a fight it waits for the clock. */
  until = 0;
  hp = 0;
  hits: Hit[] = [];

  constructor(
    readonly roomType: number,
    private readonly isEnergy: boolean,
  ) {
    // The server went down in the middle of a fight: it is over.
    if (!this.fight.isPaid) this.pay();
  }

  private get fight(): Fight {
    return game.shared(`worldBoss ${this.roomType}`, () => ({ by: {}, isPaid: true }));
  }
  /** When its fight began, or the last one; 0 before the first. */
  get began(): number {
    return this.fight.at ?? 0;
  }
  private keep(): void {
    game.keepShared(`worldBoss ${this.roomType}`);
  }

  private get conf() {
    return T_Worldb_Conf_Table.getAllVo().find(({ roomVoId }) => roomVoId === this.roomType)!;
  }
  get full(): number {
    return 2 * this.conf.bloodEach * this.conf.bloodCount;
  }
  message(): Content<AppMsg.WorldBoss1Message> {
    const hpNum = this.state === State.ON ? this.hp : this.full;
    return { status: this.state, time: Math.max(0, this.until - nowSeconds()), hpNum, etime: this.until };
  }
  /** Everybody in its rooms hears; the door in the hall leads to the room for coins, and tells of that fight. */
  private tell(): void {
    for (const session of game.everybody()) {
      const isHere = session.seat
        ? session.seat.room.type === this.roomType
        : this.roomType === CLASSIC && isAtDoor(session);
      if (isHere) session.send('WorldBoss1Message', this.message());
    }
  }
  enter(state: State, lasts = 0): void {
    this.state = state;
    this.until = nowSeconds() + lasts;
    if (state === State.ON) {
      this.hp = this.full;
      this.hits = [];
      Object.assign(this.fight, { by: {}, isPaid: false, at: nowSeconds() });
      for (let rival = 1; rival <= RIVALS; rival++) {
        this.fight.by[rival] = { name: botName(), vip: rival % 6, value: this.conf.bloodEach * uniform(1, 12) };
      }
      this.keep();
    }
    this.tell();
  }

  step(): void {
    if (this.state === State.OFF) {
      if (isDue()) this.enter(State.COMING, ANNOUNCED);
      return;
    }
    if (this.state === State.ON) this.suffer();
    if (nowSeconds() < this.until) return;
    if (this.state === State.COMING) this.enter(State.ON, LASTS);
    else if (this.state === State.ON) this.fall(botName(), 0);
    else this.enter(State.OFF);
  }
  /** The server's own players elsewhere bring it down in time. */
  private suffer(): void {
    const left = Math.max(1, this.until - nowSeconds());
    this.hp = Math.max(1, this.hp - (this.hp / left) * uniform(0.5, 1.5));
    for (const { connection } of seatsIn(this.roomType)) {
      connection?.send('WorldBoss1Hit', { hpNum: Math.round(this.hp) });
    }
    if (Math.random() < WOUNDS / LASTS) this.announce(WOUND, botName(), 1, this.conf.award[0], 0);
  }

  /** A shot that costs something may wound it, and pays by that alone what it should. */
  strike(seat: Seat, cost: number): void {
    const { player } = seat;
    seat.coins -= cost;
    const { by } = this.fight;
    by[player.id] ??= { name: player.name, vip: player.vipLevel, value: 0 };
    by[player.id].value += cost;
    this.keep();
    this.hp = Math.max(1, this.hp - cost);
    const [wound, defeat] = this.conf.award;
    const isSure = sure.delete(player.id);
    if (isSure ? this.hp > this.conf.bloodEach : Math.random() < (PAYBACK * cost) / wound / 2) {
      this.hp = Math.max(1, this.hp - this.conf.bloodEach);
      seat.coins += wound;
      this.announce(WOUND, player.name, player.vipLevel, wound, player.id);
    } else if (isSure || Math.random() < (PAYBACK * cost) / defeat / 2) {
      seat.coins += defeat;
      this.fall(player.name, player.vipLevel, defeat, player.id);
    }
    seat.room.keepSoon(seat);
  }
  private announce(type: number, hitName: string, hitVip: number, hitCoin: number, userid: number): void {
    this.hits = [...this.hits, { name: hitName, value: hitVip, state: Number(type === DEFEAT) }].slice(-MOST_HITS);
    const hitNum = Math.round(this.hp);
    const notice = { type, hitName, hitVip, hitCoin, userid, hitNum, isEnergy: Number(this.isEnergy) };
    const bytes = packed('WorldBoss1Notice', notice);
    for (const session of game.everybody()) {
      if (session.seat?.ready && isFor(session.player, this.roomType)) session.sendBytes(bytes);
    }
  }
  fall(name: string, vip: number, coins = this.conf.award[1], id = 0): void {
    this.hp = 0;
    this.announce(DEFEAT, name, vip, coins, id);
    this.pay();
    this.enter(State.OVER, AFTER);
  }

  // ── The board ──────────────────────────────────────────────────────────────

  places(): [id: number, entry: { name: string; vip: number; value: number }][] {
    return Object.entries(this.fight.by)
      .map(([id, entry]): [number, typeof entry] => [Number(id), entry])
      .sort(([, one], [, other]) => other.value - one.value);
  }
  private pay(): void {
    this.fight.isPaid = true;
    this.keep();
    const item = this.isEnergy ? PropEnum.ENERGY : PropEnum.GOLD;
    for (const [place, [id]] of this.places().entries()) {
      const player = id > RIVALS ? game.player(id) : undefined;
      if (!player) continue;
      const prize = T_WorldB1Rank_Table.getVoByKey(place + 1);
      const count = (place < PLACES && prize && (this.isEnergy ? prize.eaward : prize.caward)) || 0;
      if (count) give(player, item, count);
      const [mode, purse] = this.isEnergy ? ['能量', '能量'] : ['经典', '金币'];
      const { roleLevel } = this.entryOf(player);
      const won = [mode, `${place + 1}`, purse, worded(count), worded(count), `${roleLevel}`];
      sendMail(player, count ? WON : LOST, count ? won : [mode]);
    }
  }
  entryOf({ id, name, vipLevel }: PlayerData): Content<AppMsg.RankDataMessage> {
    const place = this.places().findIndex(([other]) => other === id);
    const rankValue = Math.round(this.fight.by[id]?.value ?? 0);
    return { userId: id, name, vipLevel, rank: place + 1, rankValue, roleLevel: 1 };
  }
  board(): Content<AppMsg.RankDataMessage>[] {
    return this.places()
      .slice(0, PLACES)
      .map(([userId, { name, vip, value }], place) => ({
        userId,
        name,
        vipLevel: vip,
        rank: place + 1,
        rankValue: Math.round(value),
        roleLevel: 1,
      }));
  }
}

/** Whether a connection shows the hall, with the door to this fight. */
const isAtDoor = ({ seat, player }: Session): boolean => !seat && isFor(player, CLASSIC);

/** They remember their last fight: the store is open when they are first asked for. */
const all = lazy(() => [new WorldBoss(CLASSIC, false), new WorldBoss(ENERGY, true)]);
const bossIn = (roomType: number): WorldBoss | undefined => all().find((boss) => boss.roomType === roomType);
setInterval(() => {
  for (const boss of all()) boss.step();
}, 1000).unref();

for (const roomType of [CLASSIC, ENERGY]) {
  rules.set(roomType, {
    isStill: true,
    isOpen: () => [State.COMING, State.ON].includes(bossIn(roomType)!.state),
    hit(seat, { fishId, cost: claimed }) {
      const boss = bossIn(roomType)!;
      const cost = T_Gun_Table.getAllVo().find(({ bulletNum }) => bulletNum === Number(claimed));
      const may = cost && cost.id <= Math.max(seat.gunId, seat.player.maxGunId) && seat.coins >= cost.bulletNum;
      if (may && boss.state === State.ON && fishId === BOSS && seat.trigger.arrive(true)) {
        boss.strike(seat, cost.bulletNum);
        report(seat, (watcher) => watcher.fired?.(seat, cost.bulletNum));
      } else refund(seat, fishId, cost?.bulletNum ?? 0);
    },
  });
}
watch({
  arrived({ connection, room }) {
    const boss = bossIn(room.type);
    if (boss) connection?.send('WorldBoss1Message', boss.message());
  },
});

export const handlers: Handlers = {
  /** The hall stands: at the login it didn't listen yet. */
  ClientParamReq(session) {
    if (isAtDoor(session)) session.send('WorldBoss1Message', bossIn(CLASSIC)!.message());
  },
  WorldBoss1Record(session) {
    const [classic, energy] = all();
    session.send('WorldBoss1Record', {
      hitAwardlistc: { ranklist: classic.board() },
      hitAwardliste: { ranklist: energy.board() },
      cHitlist: classic.hits,
      eHitlist: energy.hits,
      myC: classic.entryOf(session.player),
      myE: energy.entryOf(session.player),
      time: classic.began * 1000,
    });
  },
};

export const orders = {
  世界首领: order('世界首领 [血量]：一分钟后到来；战斗中则改变它的血量，0 则倒下', (rest) => {
    const hp = Number(rest);
    for (const boss of all()) {
      const isOn = boss.state === State.ON;
      if (!rest && !isOn) boss.enter(State.COMING, ANNOUNCED);
      else if (isOn && hp > 0) boss.hp = hp;
      else if (isOn && rest) boss.fall(botName(), 0);
    }
    return '好';
  }),
  去: playerOrder('去 玩家ID 房间：把坐在房间里的他带到另一种房间，如 4001、4002、5001 至 5003', (player, roomId) => {
    const seat = seatOf(player.id);
    if (!seat || !mayEnter(player, roomId)) return '玩家不在房间里，或不能进这个房间';
    seat.room.leave(seat);
    reserve(player, roomId, { not: seat.room });
    game.tell(player, 'ChangeRoom', { roomId, status: 0 });
    return `${player.name} 去 ${roomId}`;
  }),
};
