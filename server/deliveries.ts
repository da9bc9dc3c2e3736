import type { AppMsg } from '../src/proto';
import type { Connection, Content, Session } from './connection';
import { game } from './game';
import { noted, type PlayerData } from './player';

type Result = Content<AppMsg.ChargeLogReq>;
interface Waiting {
  /** What was ordered, to know the same order again. */
  order: string;
  result: Result;
}
const waitingOf = noted<Waiting[]>('results', () => []);
/** Goods are handed over by then: of the oldest only word is lost. */
const MOST = 50;
/** Over which connection a result is on its way. */
const ways = new WeakMap<Waiting, Connection>();

const send = (session: Session, waiting: Waiting): void => {
  ways.set(waiting, session);
  session.send('ChargeLogReq', waiting.result);
  session.whenGot(() => {
    const { player } = session;
    if (!player) return;
    const all = waitingOf(player);
    const at = all.indexOf(waiting);
    if (at < 0) return;
    all.splice(at, 1);
    game.saveSoon(player);
  });
};

/** Tells of a purchase until the client has surely heard of it. */
export const deliver = (session: Session, order: string, result: Result): void => {
  const { player } = session;
  const waiting = { order, result };
  player.notes.results = [...waitingOf(player), waiting].slice(-MOST);
  game.save(player);
  send(session, waiting);
};
/** What comes right behind a purchase: who is told anew has missed both, and hears of them at once. */
export const addToResult = (player: PlayerData, shopId: number, rndItems: Result['rndItems']): void => {
  const last = waitingOf(player).findLast(({ result }) => result.shopId === shopId);
  if (last) last.result = { ...last.result, rndItems };
};
/** Sends what was lost with another connection. */
export const deliverLost = (session: Session): void => {
  for (const waiting of waitingOf(session.player)) if (ways.get(waiting) !== session) send(session, waiting);
};
/** The result of the same order hasn't arrived: whoever sends it again doesn't want it twice. */
export const isRepeated = (player: PlayerData, order: string): boolean =>
  waitingOf(player).some((waiting) => waiting.order === order);
