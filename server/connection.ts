import type { WebSocket } from 'ws';
import type { MessageName, MessageOf } from '../src/proto';
import { decode, encode } from '../src/proto/envelope';
import { game } from './game';
import { idOf, nameOf } from './ids';
import type { PlayerData } from './player';
import type { Seat } from './room/Seat';
import { inTurn } from './turns';

export type { MessageName, MessageOf };

/** What a sender writes of a message: the fields that matter. */
export type Content<T> = T extends (infer U)[]
  ? Content<U>[]
  : T extends object
    ? { [K in keyof T]?: Content<T[K]> }
    : T;

/** The bytes of a message, for one or for many. */
export const packed = <N extends MessageName>(name: N, message: Content<MessageOf<N>>): Uint8Array | undefined =>
  encode(idOf(name), message);

/** What somebody logged in may send. */
export type Handlers = {
  [N in MessageName]?: (from: Session, message: MessageOf<N>) => void | Promise<void>;
};
/** What anybody may send. */
export type OpenHandlers = {
  [N in MessageName]?: (from: Connection, message: MessageOf<N>) => void | Promise<void>;
};
/** A message that a client has sent. */
export interface Message {
  name: MessageName;
  message: object;
}
/** A connection with its player. */
export type Session = Connection & { player: PlayerData };

/** Messages a second that a connection may send for long, and at once. */
const RATE = 120;
const BURST = 400;
/** Messages that are real work count as so many. */
const WORK: Readonly<Partial<Record<MessageName, number>>> = {
  LoginReq: 30,
  LoginQDReq: 30,
  LoginQDReqTT: 30,
  AccountReq: 30,
  VerifyReq: 30,
  GetVerifyCodeReq: 30,
  RoomInfoReq: 20,
  ChangeRoom: 20,
  QuickPay: 20,
  GetRankDataReq: 5,
};
/** A ping or pong that nobody needs counts as so many, too: browsers send none. */
const NEEDLESS = 20;
/** Long messages count as several. */
const PIECE = 256;
const MOST_UNSENT = 1024 * 1024;
/** So far behind, it is no game any more. */
const FLOOD = -4000;

/** One client. What it sends concerns its own player only. */
export class Connection {
  player?: PlayerData;
  /** Its place in a room, when it is a room's connection. */
  seat?: Seat;
  /** It has answered the last ping; browsers do that by themselves. */
  alive = true;
  /** Milliseconds without a player. */
  waited = 0;
  private budget = BURST;
  private counted = Date.now();
  /** What waits until the client has got all that was sent before a mark. Whoever doesn't read can't know the mark. */
  private readonly awaited: { mark: string; run: () => void }[] = [];
  /** The mark of a ping that waits for its answer. */
  private asked?: string;

  constructor(
    private readonly socket: WebSocket,
    /** The way that the client took: rooms hand out tickets in it. */
    readonly path: string,
    /** The name under which the client found this server. */
    readonly host: string,
    readonly local: boolean,
    readonly address: string,
  ) {}

  send<N extends MessageName>(name: N, message: Content<MessageOf<N>> = {} as Content<MessageOf<N>>): void {
    if (this.socket.readyState === this.socket.OPEN) this.sendBytes(packed(name, message));
  }
  /** Sends what was packed once for many. */
  sendBytes(bytes: Uint8Array | undefined): void {
    if (!bytes) return;
    this.say(() => {
      if (this.socket.readyState === this.socket.OPEN) this.socket.send(bytes);
      this.endUnread();
    });
  }
  /** Who doesn't read any more comes back when he does. */
  private endUnread(): void {
    if (this.socket.bufferedAmount > MOST_UNSENT) this.end();
  }
  private say(run: () => void): void {
    game.afterSaving(this, run, this.player);
  }
  get isGone(): boolean {
    return this.socket.readyState === this.socket.CLOSED;
  }
  /** Asks whether the client still reads. */
  ping(): void {
    this.alive = false;
    this.mark(() => {
      this.alive = true;
    });
  }
  /** Runs once the client has surely got all that it was sent until now, and after all that it has asked before that. */
  whenGot(run: () => void): void {
    this.say(() => this.mark(() => inTurn(this.address, run)));
  }
  private mark(run: () => void): void {
    if (this.socket.readyState !== this.socket.OPEN) return;
    const mark = crypto.randomUUID();
    this.awaited.push({ mark, run });
    this.socket.ping(mark);
  }
  /** The client answers a ping. Of several it may answer only the last. */
  hearPong(answer: string): void {
    const heard = this.awaited.splice(0, this.awaited.findIndex(({ mark }) => mark === answer) + 1);
    for (const { run } of heard) run();
    if (!heard.length) this.spend(NEEDLESS);
  }
  /** The client pings. Of those that come at once only the last is answered. */
  hearPing(mark: string): void {
    if (this.asked === undefined) setImmediate(() => inTurn(this.address, () => this.answerPing()));
    else this.spend(NEEDLESS);
    this.asked = mark;
  }
  private answerPing(): void {
    this.socket.pong(Buffer.from(this.asked ?? '', 'latin1'));
    this.asked = undefined;
    this.endUnread();
  }
  /** Ends the line after the last word. */
  close(): void {
    this.say(() => this.socket.close());
  }
  end(): void {
    this.socket.terminate();
  }

  /** Counts a message as it comes; false when it is one too many. */
  takes({ length }: Uint8Array): boolean {
    return this.spend(1 + length / PIECE);
  }
  private spend(messages: number): boolean {
    // The line has ended, but much may have come at once.
    if (this.budget < FLOOD) return false;
    const now = Date.now();
    this.budget = Math.min(BURST, this.budget + (Math.max(0, now - this.counted) * RATE) / 1000) - messages;
    this.counted = now;
    if (this.budget < FLOOD) this.end();
    return this.budget >= 0;
  }
  /** Reads a message; nothing when it is broken or unknown, or when those before it were too much work. */
  read(bytes: Uint8Array): Message | undefined {
    if (this.budget < 0) return undefined;
    try {
      const packet = decode(bytes);
      const name = packet && nameOf(packet.id);
      if (!name) return undefined;
      this.budget -= WORK[name] ?? 0;
      return { name, message: packet.message };
    } catch {
      return undefined;
    }
  }
}

const [NOT_ENOUGH, LIMIT_REACHED] = [11, 111];
/** Says that a player can't pay for what he asked, or may not have it: windows that wait go on. */
export const refuse = (to: Connection): void => to.send('CommonErr', { errId: NOT_ENOUGH });
/** Says that he has had all there is for him, or that it isn't sold any more. */
export const refuseMore = (to: Connection): void => to.send('CommonErr', { errId: LIMIT_REACHED });
/** What he asks for is done already, or ended while its window was open: whoever waits goes on without a word. */
export const dismiss = (to: Connection): void => to.send('CommonErr');
