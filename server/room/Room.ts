import { PropEnum } from '../../src/config/enums/items';
import { T_Gun_Table } from '../../src/config/guns';
import { T_RoomType_Table } from '../../src/config/rooms';
import { AppMsg } from '../../src/proto';
import type { MessageName, MessageOf, Session } from '../connection';
import { game } from '../game';
import type { PlayerData } from '../player';
import { isCatch } from './odds';
import { kindsOf, Pond } from './Pond';
import { Seat } from './Seat';

const SEATS = 4;
const STEP = 250;
/** So long a seat waits for a player whose line broke: a phone may have slept. */
const KEPT = 200_000;
const REFUSED = 1;

/** One table with its pond. */
export class Room {
  readonly seats: (Seat | undefined)[] = Array(SEATS).fill(undefined);
  readonly kinds;
  readonly pond: Pond;
  private readonly timer: NodeJS.Timeout;

  constructor(
    readonly id: number,
    readonly type: number,
    private readonly onEmpty: () => void,
  ) {
    this.kinds = kindsOf(type);
    this.pond = new Pond(this.kinds, (fish) => this.tell('AddFish', Pond.message(fish)));
    this.pond.fill();
    this.timer = setInterval(() => this.step(), STEP);
    this.timer.unref();
  }

  private step(): void {
    this.pond.step(STEP);
    for (const seat of this.seats) {
      if (seat?.connection) seat.seen = Date.now();
      else if (seat && Date.now() - seat.seen > KEPT) this.leave(seat);
    }
  }

  // ── Who sits here ──────────────────────────────────────────────────────────

  get free(): number {
    return this.seats.indexOf(undefined);
  }
  sit(player: PlayerData): Seat {
    const seat = new Seat(this, this.free, player);
    this.seats[seat.position] = seat;
    return seat;
  }
  enter(seat: Seat, session: Session, reConnect: number): void {
    seat.connection = session;
    seat.ready = false;
    session.seat = seat;
    const playerInfo = this.seats.flatMap((one) => one?.info() ?? []);
    session.send('IntoRoomRes', { flag: 1, playerInfo, reConnect, autoCd: 0 });
  }
  /** The player sees the room now. */
  arrive(seat: Seat): void {
    if (seat.ready) return;
    seat.ready = true;
    this.tellOthers(seat, 'IntoRoomRes', { flag: 1, playerInfo: [seat.info()] });
  }
  leave(seat: Seat): void {
    const { position, player } = seat;
    this.tell('QuitRoom', { position, userId: player.id });
    if (this.seats[position] === seat) this.seats[position] = undefined;
    if (seat.connection) seat.connection.seat = undefined;
    game.save(player);
    if (this.seats.some((one) => one)) return;
    clearInterval(this.timer);
    this.onEmpty();
  }

  tell<N extends MessageName>(name: N, message: Partial<MessageOf<N>>): void {
    for (const seat of this.seats) if (seat?.ready) seat.connection?.send(name, message);
  }
  tellOthers<N extends MessageName>(from: Seat, name: N, message: Partial<MessageOf<N>>): void {
    for (const seat of this.seats) if (seat?.ready && seat !== from) seat.connection?.send(name, message);
  }

  // ── Shots ──────────────────────────────────────────────────────────────────

  /** What a shot here may cost this player, as his guns go. */
  private isPrice({ player }: Seat, cost: number): boolean {
    const [lowest, highest] = T_RoomType_Table.getVoByKey(this.type)?.gunInterval ?? [1, 1];
    return T_Gun_Table.getAllVo().some(({ id, bulletNum }) => {
      return bulletNum === cost && id <= Math.max(lowest, Math.min(highest, player.maxGunId));
    });
  }

  hit(seat: Seat, fishId: number, cost: number): void {
    const { player } = seat;
    const fish = this.pond.fish.get(fishId);
    const refuse = (bulletCost: number): void => {
      const hit = new AppMsg.FishingHit({ userId: player.id, fishId, bulletCost });
      seat.connection?.send('FishingHitRes', { status: REFUSED, fishingHit: [hit] });
    };
    if (!fish) {
      refuse(cost);
      return;
    }
    if (!this.isPrice(seat, cost) || player.coins <= 0) {
      refuse(0);
      return;
    }
    const paid = Math.min(cost, player.coins);
    player.coins -= paid;
    game.save(player);
    if (!isCatch(fish.kind.score, paid / cost)) return;
    this.pond.fish.delete(fishId);
    const coins = fish.kind.score * cost;
    player.coins += coins;
    const getItems = [new AppMsg.GetItem({ itemId: PropEnum.GOLD, count: coins })];
    const caught = { userId: player.id, fishId, voId: fish.kind.id, getItems, effect: 0, bulletCost: cost };
    this.tell('FishingHitRes', { status: 0, fishingHit: [new AppMsg.FishingHit(caught)] });
  }
}
