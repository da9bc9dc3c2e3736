import { readdirSync } from 'node:fs';
import type { WebSocket } from 'ws';
import { Connection, type Handlers, type Session } from '../../server/connection';
import { mailsOf, readMail } from '../../server/mails';
import { copyWorth, doublesOf, type Held, isEquipment, type PlayerData } from '../../server/player';
import { moneyIn } from '../../server/worth';
import { PropEnum } from '../../src/config/enums/items';
import { type MessageName, MsgActionDefine } from '../../src/proto';
import { typeOf } from '../../src/proto/envelope';

/** These trade, play for what the dice have paid already, or end a visit. */
const NO_GIFTS: ReadonlySet<string> = new Set([
  ...['account', 'channels', 'chat', 'debug', 'hall', 'login', 'profile', 'rooms', 'service', 'worldBoss'],
  ...['bag', 'exchange', 'shards', 'shots', 'skills', 'strikes'],
  ...['alchemy', 'bonusGames', 'claws', 'dragonBalls', 'dragonChests', 'goldCards', 'skillGames'],
]);
const FOR_MONEY: ReadonlySet<string> = new Set(['QuickPay', 'FakeItemChargeReq']);
/** What events are played with; nothing else may be spent while somebody collects. */
const isOfEvent = (itemId: number): boolean => itemId > 60_000 && itemId < 70_000;
const isKept = (itemId: number): boolean => isOfEvent(itemId) || isEquipment(itemId);

/** Requests choose by small numbers, or by some that their feature has told. */
const SMALL = Array.from({ length: 13 }, (_, i) => i);
/** What else a request says: a kind, a week, one or ten at once. */
const OTHERS = [0, 1, 2, 3, 4, 7, 10];
const [LEAST, GREATEST, MOST] = [SMALL.length, 1e6, 150];
/** Nothing free comes so often in a row. */
const PATIENCE = 200;

const messageOf = (name: string, fields = {}): Record<string, unknown> => {
  const Type = typeOf(MsgActionDefine[name as MessageName]);
  return Type ? new Type(fields) : {};
};
interface Request {
  source: string;
  name: string;
  answer(session: Session, message: object): unknown;
  /** Its numbers. */
  fields: readonly string[];
}

const HOME = new URL('../../server/features/', import.meta.url);
/** All that a client may ask for without paying, feature by feature. */
const allRequests = async (): Promise<Request[]> => {
  const files = readdirSync(HOME).filter((name) => name.endsWith('.ts') && !name.includes('.test.'));
  const all = files.map(async (file): Promise<Request[]> => {
    const source = file.replace('.ts', '');
    if (NO_GIFTS.has(source)) return [];
    const { handlers = {} } = (await import(new URL(file, HOME).href)) as { handlers?: Handlers };
    return Object.entries(handlers).flatMap(([name, answer]) => {
      const sample = messageOf(name);
      const fields: string[] = [];
      // Defaults stand on the prototype.
      for (const field in sample) if (typeof sample[field] === 'number') fields.push(field);
      return FOR_MONEY.has(name) ? [] : { source, name, answer: answer as Request['answer'], fields };
    });
  });
  return (await Promise.all(all)).flat();
};

const numbersIn = (value: unknown, found: Set<number>): void => {
  if (typeof value === 'number') {
    if (value >= LEAST && value < GREATEST && found.size < MOST) found.add(value);
  } else if (value && typeof value === 'object') for (const one of Object.values(value)) numbersIn(one, found);
};

/** A line without a network. It remembers the numbers that each feature tells: what is listed can be asked for. */
class Line extends Connection {
  readonly told = new Map<string, Set<number>>();
  /** Whose answers come now. */
  source = '';

  constructor() {
    const socket = { readyState: 1, OPEN: 1, CLOSED: 3, bufferedAmount: 0 };
    const deaf = { send() {}, ping() {}, close() {}, terminate() {} };
    super({ ...socket, ...deaf } as unknown as WebSocket, '/ws', 'localhost', true, '');
  }
  override send(_name: string, message: object = {}): void {
    const found = this.told.get(this.source) ?? new Set();
    this.told.set(this.source, found);
    numbersIn(message, found);
  }
  override sendBytes(): void {}
}

/** What of a player's goods is as good as coins. */
const wealthOf = (player: PlayerData): number => {
  const { coins, energys, coupon, items } = player;
  const held = Object.entries(items).map(([id, { count }]) => ({ itemId: Number(id), count }));
  const won = doublesOf(player).map(({ into }) => into);
  const tickets = { itemId: PropEnum.FISH_TICKIT, count: coupon };
  // Nobody keeps a second copy.
  const copies = held
    .filter(({ itemId, count }) => count > 1 && isEquipment(itemId))
    .reduce((sum, { itemId, count }) => sum + (count - 1) * copyWorth(itemId), 0);
  return coins + energys + copies + moneyIn([tickets, ...won, ...held.filter(({ itemId }) => !isOfEvent(itemId))]);
};

/** Takes away all that could be spent, and answers how it is given back. */
const emptyPockets = (player: PlayerData): (() => void) => {
  const { coins, energys, gems, coupon } = player;
  const items = Object.entries(player.items).filter(([id]) => !isKept(Number(id)));
  for (const [id] of items) delete player.items[Number(id)];
  Object.assign(player, { coins: 0, energys: 0, gems: 0, coupon: 0 });
  return () => {
    player.coins += coins;
    player.energys += energys;
    player.gems += gems;
    player.coupon += coupon;
    for (const [id, held] of items) {
      const found: Held | undefined = player.items[Number(id)];
      player.items[Number(id)] = { ...held, count: held.count + (found?.count ?? 0) };
    }
  };
};

/** Takes whatever costs nothing, by asking for all that can be asked for, and writes down where it came from. */
export class Collector {
  readonly line = new Line();
  /** In coins, by feature, or by the mail that brought it. */
  readonly gains = new Map<string, number>();
  /** What has brought something is asked for again at each visit. */
  private readonly known = new Map<string, () => number>();

  private constructor(
    readonly player: PlayerData,
    private readonly requests: readonly Request[],
  ) {}
  static async of(player: PlayerData): Promise<Collector> {
    return new Collector(player, await allRequests());
  }
  get session(): Session {
    return this.line as Connection as Session;
  }

  /** With empty pockets: what he gets now is free. `isThorough` looks for what he doesn't know yet. */
  collect(isThorough: boolean): void {
    const giveBack = emptyPockets(this.player);
    for (const { mailId, mailTemplateId, params, isRead } of mailsOf(this.player)) {
      const from = params.find((text) => /\D/.test(text)) ?? mailTemplateId;
      if (!isRead) this.gain(`mail of ${from}`, () => readMail(this.player, mailId));
    }
    for (const again of [...this.known.values()]) this.repeat(again);
    if (isThorough) for (const request of this.requests) this.tryOut(request);
    giveBack();
  }
  /** Writes down what comes of something; the answer is how much. */
  gain(source: string, act: () => void): number {
    const before = wealthOf(this.player);
    act();
    const gained = wealthOf(this.player) - before;
    if (gained > 0) this.gains.set(source, (this.gains.get(source) ?? 0) + gained);
    return gained;
  }
  /** As long as it brings something. */
  private repeat(ask: () => number): boolean {
    let times = 0;
    while (times < PATIENCE && ask() > 0) times++;
    return times > 0;
  }
  private tryOut(request: Request): void {
    const { fields, source } = request;
    const numbers = [...SMALL, ...(this.line.told.get(source) ?? [])];
    this.try(request, {});
    for (const field of fields) {
      for (const other of fields.length > 1 ? OTHERS : [0]) {
        const same = Object.fromEntries(fields.map((name) => [name, other]));
        for (const number of numbers) this.try(request, { ...same, [field]: number });
      }
    }
  }
  private try({ name, source, answer }: Request, fields: object): void {
    const ask = (): number => {
      this.line.source = source;
      return this.gain(source, () => answer(this.session, messageOf(name, fields)));
    };
    if (this.repeat(ask)) this.known.set(name + JSON.stringify(fields), ask);
  }
}
