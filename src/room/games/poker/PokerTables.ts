import type { Reward } from '../../../core/config/bag';
import type { Roomer } from '../../../core/model/Roomer';
import { loadedGroup } from '../../../core/motion/art';
import { after, brought, first, got, run, type Script, Word } from '../../../core/motion/script';
import { NetManager } from '../../../core/net/NetManager';
import { Director } from '../../../core/screens/Director';
import { keptOpen, type Payout } from '../../../core/session/payouts';
import { isMe } from '../../../core/ui/me';
import { type Container, Group } from '../../../engine/display';
import { releaseGroup } from '../../../engine/resources';
import { AppMsg, MsgActionDefine as Id } from '../../../proto';
import { winningsOf } from '../../base/control/winnings';
import type { RoomBase } from '../../base/RoomBase';
import { middle } from '../../shows/Spotlight';
import { caipanPopup } from '../../shows/wins/payout';
import { cardOf } from './cards';
import { Pog1TipsView } from './Pog1TipsView';

/** A fish that deals cards. */
export interface PokerStart {
  /** As the server writes them. */
  cards: readonly number[];
  /** What the cards make. */
  hand: number;
  roomer: Roomer;
  items: readonly Reward[];
  pay: Payout;
  fishId: number;
}

const GROUP = 'poggame';
/** The server says when a game is over; it may have said so to a line that was dead. */
const PATIENCE = 15_000;
const LONGEST = 60_000;

interface Table {
  start: PokerStart;
  /** The server has said that it is over. */
  told: Word<void>;
  leave(): void;
}

/** The card games of a pond, one at each seat: their players turn the cards, all others see them over the seat. */
export class PokerTables {
  private readonly tables = new Map<number, Table>();

  constructor(
    private readonly room: RoomBase,
    private readonly atSeat: (roomer: Roomer, shown: Container) => void,
  ) {}

  start(start: PokerStart): void {
    const { roomer, pay } = start;
    const seat = roomer.getRoomPos();
    const isOwn = isMe(roomer.getUserId());
    this.finish(seat);
    roomer.setPauseFire(true);
    const place = new Group();
    if (isOwn) middle.take(Director.getUILayer().addChild(place));
    else this.atSeat(roomer, place);
    const letGo = keptOpen(() => pay);
    const told = new Word<void>();
    let stop = (): void => {};
    const leave = (): void => {
      letGo();
      stop();
      place.off('destroyed', end);
      place.destroy({ children: true });
      if (isOwn) releaseGroup(GROUP);
      roomer.setPauseFire(false);
    };
    const end = (): void => this.finish(seat);
    this.tables.set(seat, { start, told, leave });
    // Who plays leaves, and his seat is cleared.
    place.once('destroyed', end);
    stop = run(isOwn ? this.deal(place, start, told) : this.watch(place, start, told), end);
  }
  private *deal(place: Group, { cards, hand, roomer }: PokerStart, told: Word<void>): Script {
    const code = brought(import('./PogGameView'));
    yield loadedGroup(GROUP);
    const made = yield* got(code);
    if (made) yield* place.addChild(new made.PogGameView()).play(cards.map(cardOf), hand);
    roomer.setPauseFire(false);
    NetManager.send(new AppMsg.PogPaiEndReq(), Id.PogPaiEndReq);
    yield first(told.heard, after(PATIENCE));
  }
  private *watch(place: Group, { cards, hand }: PokerStart, told: Word<void>): Script {
    yield* place.addChild(new Pog1TipsView()).play(cards.map(cardOf), hand, first(told.heard, after(LONGEST)));
  }

  /** The server has closed the game of a seat, and tells what it has won after all. */
  end(roomer: Roomer, won: readonly Reward[]): void {
    const table = this.tables.get(roomer.getRoomPos());
    if (!table) return;
    Object.assign(table.start, winningsOf(roomer.getUserId(), won, table.start));
    table.told.give();
  }
  /** The cards go, and what they have won flies to the seat. */
  private finish(seat: number): void {
    const table = this.tables.get(seat);
    if (!table) return;
    this.tables.delete(seat);
    table.leave();
    const { roomer, items, pay, fishId } = table.start;
    caipanPopup({ room: this.room, roomer, items, pay, plateKey: `f_${fishId}` });
  }
  clear(): void {
    for (const [seat, { start, leave }] of [...this.tables]) {
      this.tables.delete(seat);
      leave();
      start.pay.book();
    }
  }
}
