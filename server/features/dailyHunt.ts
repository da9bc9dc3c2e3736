import { type T_Every1, T_Every1_Table, T_Every2_Table } from '../../src/config/offers';
import type { Reward } from '../../src/config/table';
import { dateOf } from '../clock';
import type { Handlers, Session } from '../connection';
import { between } from '../dice';
import { game } from '../game';
import type { Offer } from '../offers';
import { boughtOf, exchange } from '../packs';
import { giveAll, holdings, type PlayerData, totals } from '../player';
import type { PopUps } from '../popUps';

const BALL = 60_053;
const [TREASURES, CHAINS] = [1, 2];
const [DONE, REFUSED] = [1, 0];

/** A treasure that was paid and not claimed: the best of all draws counts. */
interface Opened {
  id: number;
  /** How many draws are left. */
  cards: number;
  best: Reward[];
}
interface Hunt {
  day: string;
  bought: Record<number, number>;
  opened?: Opened;
}
const huntOf = ({ notes }: PlayerData): Hunt => {
  const saved = notes.dailyHunt as Hunt | undefined;
  if (saved?.day === dateOf()) return saved;
  const hunt: Hunt = { day: dateOf(), bought: {}, opened: saved?.opened };
  notes.dailyHunt = hunt;
  return hunt;
};

/** The first treasure opens the hunt. */
export const popUps: PopUps = () =>
  T_Every1_Table.getAllVo()
    .slice(0, 1)
    .map(({ id }) => id);

const itemsOf = ({ award }: T_Every1): number[] => award.split(',').map((entry) => Number(entry.split('_')[0]));
const drawn = ({ minsection, maxsection }: T_Every1, place: number): number =>
  between(minsection[place], maxsection[place]);

const payOpened = (player: PlayerData): Reward[] => {
  const hunt = huntOf(player);
  const won = hunt.opened?.best ?? [];
  hunt.opened = undefined;
  giveAll(player, won);
  game.save(player);
  return won;
};
/** What a broken visit left open is in the bag at the next. */
export const login = (player: PlayerData) => {
  payOpened(player);
  return {};
};

/** Takes the price and draws; one that is open already goes on. */
const openTreasure = (player: PlayerData, treasure: T_Every1): Opened | undefined => {
  const hunt = huntOf(player);
  const { id, limitOrder, price, resetTimes } = treasure;
  if (hunt.opened?.id === id) return hunt.opened;
  if (!exchange(player, hunt.bought, { id, price, times: limitOrder }, BALL)) return undefined;
  payOpened(player);
  hunt.opened = {
    id,
    cards: resetTimes,
    best: itemsOf(treasure).map((itemId, place) => ({ itemId, count: drawn(treasure, place) })),
  };
  return hunt.opened;
};

// ── A price a day, in three steps ────────────────────────────────────────────

const stepOf = (player: PlayerData, steps: readonly number[]): number =>
  boughtOf(player, steps).filter(({ count }) => count > 0).length;
/** The pack that was bought from stays chosen while it has steps left. */
const tellChains = (session: Session, bought = 0): void => {
  const everyitems = T_Every2_Table.getAllVo().map(({ id, shopid }) => ({ id, times: stepOf(session.player, shopid) }));
  const next = everyitems[bought].times < 3 ? bought : everyitems.findIndex(({ times }) => times < 3);
  session.send('EveryGiftRes', { type: CHAINS, everyitems, giftid: Math.max(0, next) });
};
export const offers: Record<number, Offer> = Object.fromEntries(
  T_Every2_Table.getAllVo().flatMap(({ shopid }, pack) =>
    shopid.map((id, step): [number, Offer] => {
      const bought = (session: Session): void => tellChains(session, pack);
      return [id, { times: 1, per: 'day', may: (player) => stepOf(player, shopid) === step, bought }];
    }),
  ),
);

// ── Answers ──────────────────────────────────────────────────────────────────

export const handlers: Handlers = {
  EveryGiftReq(session, { type }) {
    if (type === CHAINS) tellChains(session);
    if (type !== TREASURES) return;
    const { bought, opened } = huntOf(session.player);
    const all = T_Every1_Table.getAllVo();
    // One that is open counts once it is claimed: whoever missed the answer goes on with it.
    const timesOf = (id: number): number => Math.max(0, (bought[id] ?? 0) - Number(id === opened?.id));
    const everyitems = all.map(({ id }) => ({ id, times: timesOf(id) }));
    const next = all.find(({ id, limitOrder }) => timesOf(id) < limitOrder) ?? all[0];
    session.send('EveryGiftRes', { type, everyitems, giftid: next.id });
  },
  EveryFAwardReq(session, { id, itemid }) {
    const { player } = session;
    const treasure = T_Every1_Table.getVoByKey(id);
    const before = huntOf(player).opened;
    const opened = treasure && (itemid ? before : openTreasure(player, treasure));
    const place = treasure ? itemsOf(treasure).indexOf(itemid) : -1;
    if (!treasure || opened?.id !== id || (itemid && (place < 0 || opened.cards <= 0))) {
      session.send('EveryFAwardRes', { code: REFUSED, id });
      return;
    }
    const told = ({ itemId, count }: Reward, i: number, newcount = count) => ({
      id: itemId,
      curcount: count,
      newcount,
      maxcount: treasure.maxsection[i],
    });
    let items = opened.best.map((reward, i) => told(reward, i));
    if (itemid) {
      const best = opened.best[place];
      const count = drawn(treasure, place);
      opened.cards--;
      best.count = Math.max(best.count, count);
      items = [told(best, place, count)];
    }
    game.save(player);
    session.send('EveryFAwardRes', { code: DONE, id, resetcard: opened.cards, items });
    // Clients book the price themselves. One that was open already goes on unpaid, or has just been paid out.
    if (!itemid && before) session.send('MajorParameterChange', session.seat ? holdings(player) : totals(player));
  },
  EveryGetAwardReq(session, { shopid }) {
    const { player } = session;
    const rndItems = huntOf(player).opened?.id === shopid ? payOpened(player) : [];
    session.send('EveryGetAwardRes', { state: rndItems.length ? DONE : REFUSED, shopid, rndItems });
  },
};
