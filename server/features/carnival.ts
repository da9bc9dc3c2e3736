/*
 * Runs the carnival week: players sign in and do tasks for tickets, draw cards with them, fill
 * albums and compete for points. Requests arrive at JnhInfoReq, which fetches the player's state
 * and hands it to the answer for the request's type. Draws and card packs both go through addCard,
 * which keeps cards, points and the ranking board in step. When the run closes, unclaimed rewards
 * and leftover tickets go out by mail, and later the places are paid from the board.
 */
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { type T_HdjnhPix, T_HdjnhPix_Table, T_HdjnhRank_Table, T_HdjnhTask_Table } from '../../src/config/events';
import { shelfOf, T_Shop_Table } from '../../src/config/general';
import type { Pair } from '../../src/config/table';
import { Board, rivalsBetween } from '../boards';
import { pick, toRewards } from '../calendar';
import { dayNumber } from '../clock';
import { dismiss, type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { dressIn, type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { sendLeft, sendMail } from '../mails';
import type { Given, Offer } from '../offers';
import { boughtOf } from '../packs';
import { leadersOf, payPlaces } from '../places';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { countOf, countTasks, dueOf, noCounts, type TaskCounts, takeReward } from '../taskCounts';
import { worded } from '../words';

const { key: KEY, red: RED } = EVENTS.carnival;
const RANK = 8;
const NAME = '捕鱼嘉年华';
const TICKET = 60028;
/** What a ticket is worth when the week is over. */
const COINS_A_TICKET = 1e7;
const TICKETS_MAIL = 32;
/**
 * The type of the table rows for signing in. They share a table with the cards but belong to no
 * album.
 */
const DAYS = 1;
/** The albums with the points of a card. */
const ALBUMS: Readonly<Record<number, number>> = { 2: 1, 3: 3, 4: 10 };
/**
 * Whole-number keys come in ascending order, so this is [2, 3, 4]. The chances of a machine, the
 * ids of the album prizes and those of the card packs all count on these positions.
 */
const ALBUM_IDS = Object.keys(ALBUMS).map(Number);
/** For all albums, then for each of them. */
const [ALL, FIRST_PRIZE] = [32, 33];
/** What a draw costs, and the chances of the albums. */
const MACHINES: Readonly<Record<number, { price: number; chances: readonly number[] }>> = {
  1: { price: 15, chances: [70, 25, 5] },
  2: { price: 40, chances: [40, 45, 15] },
};

/**
 * What one player has done in the current run.
 */
interface Carnival {
  /**
   * Days signed so far, and at the same time the index of the next day's row.
   */
  signed: number;
  /** The day of the last one. */
  signedOn: number;
  /**
   * Ids without duplicates: a second copy is paid out instead of being added.
   */
  cards: number[];
  /**
   * Ids of cards and of album prizes alike, as both are claimed in the same way.
   */
  claimed: number[];
  /**
   * Grows with copies, too, so it can't be worked out from the cards.
   */
  points: number;
  tasks: TaskCounts;
}
/**
 * A signedOn of -1 matches no day, so the first sign is open at once.
 */
const fresh = (): Carnival => ({ signed: 0, signedOn: -1, cards: [], claimed: [], points: 0, tasks: noCounts() });

const cardsOf = (album: number): readonly T_HdjnhPix[] => T_HdjnhPix_Table.getVoByType(album) ?? [];
/**
 * An album without rows would count as full, since every() is true for an empty list.
 */
const isFull = ({ cards }: Carnival, albums: readonly number[]): boolean =>
  albums.every((album) => cardsOf(album).every(({ id }) => cards.includes(id)));
/**
 * Names the albums that each prize asks for: 32 needs 2, 3 and 4 together, 33 needs 2, 34 needs 3
 * and 35 needs 4.
 */
const PRIZES: Readonly<Record<number, readonly number[]>> = {
  [ALL]: ALBUM_IDS,
  ...Object.fromEntries(ALBUM_IDS.map((album, i) => [FIRST_PRIZE + i, [album]])),
};
/** How each card and prize stands: 0 not there, 1 to claim, -1 claimed. */
const albumOf = (state: Carnival): { id: number; state: number }[] => {
  const ids = ALBUM_IDS.flatMap((album) => cardsOf(album).map(({ id }) => id));
  const has = (id: number): boolean => (PRIZES[id] ? isFull(state, PRIZES[id]) : state.cards.includes(id));
  return [...ids, ...Object.keys(PRIZES).map(Number)].map((id) => ({
    id,
    state: state.claimed.includes(id) ? -1 : Number(has(id)),
  }));
};
/**
 * Includes single cards: each one kept can be claimed once for its own award.
 */
const fullOf = (state: Carnival): number[] => albumOf(state).flatMap((one) => (one.state === 1 ? one.id : []));
const awardOf = (id: number): Pair[] => T_HdjnhPix_Table.getVoById(id)?.award ?? [];

const carnival: EventRow<Carnival> = {
  ...listed('carnival'),
  params: (run) => [{ key: KEY, value: dressIn(run, [3, 1, 2], 'newYear') }],
  // Mails the unclaimed awards first, then turns tickets into coins: 10 of them bring 10 × 1e7 =
  // 1e8. Without tickets the second mail is left out.
  close(player, state) {
    const left = [
      ...fullOf(state).flatMap(awardOf),
      ...T_HdjnhTask_Table.getAllVo().flatMap((row) => (takeReward(state.tasks, row) ? row.award : [])),
    ];
    sendLeft(player, NAME, '收集', toRewards(left));
    const tickets = amountOf(player, TICKET);
    if (!tickets || !take(player, TICKET, tickets)) return;
    const count = tickets * COINS_A_TICKET;
    sendMail(player, TICKETS_MAIL, [`${tickets}`, '抽奖券', '金币', worded(count)], [{ itemId: PropEnum.GOLD, count }]);
  },
  settledAt: 3,
  // The board is declared further down and is built from this very object. It may be read only
  // inside the function, because reading it while the object is being made would throw.
  settle: ({ no }) => payPlaces(board, no, T_HdjnhRank_Table.getAllVo(), '收集'),
};
export const events = [carnival];
// Signing in each day is good for 54 points: that alone wins no place.
const board = new Board(
  'carnival',
  carnival,
  rivalsBetween('carnival rivals', { best: 500, last: 70 }, T_HdjnhRank_Table.getAllVo),
);
/**
 * Undefined means that there is nothing to play just now, and callers have to check for it.
 */
const stateFor = (player: PlayerData): Carnival | undefined => stateOf(player, carnival, fresh);
const runs = (): boolean => !!runOf(carnival);

countTasks(
  () => (runs() ? T_HdjnhTask_Table.getAllVo() : []),
  (player) => stateFor(player)?.tasks,
  (player) => tellDue(player),
);

// ── Cards ────────────────────────────────────────────────────────────────────

/** A card comes into the album; one that is there already turns into its coins. */
const addCard = (player: PlayerData, state: Carnival, { id, type, award }: T_HdjnhPix): Given => {
  // The award's first pair holds the coins. The 0 of a new card doubles as the sign that it was
  // new, both in the next line and for the client.
  const coins = state.cards.includes(id) ? award[0][1] : 0;
  if (coins) giveAll(player, toRewards(award));
  else state.cards.push(id);
  // Copies score like new cards, so drawing still pays when the albums are full.
  state.points += ALBUMS[type];
  board.enter(player, state.points);
  game.save(player);
  return { itemId: id, count: coins, expried: ALBUMS[type] };
};
/**
 * Empty outside a run as well, which keeps the card packs from being sold then.
 */
const missing = (player: PlayerData, album: number): T_HdjnhPix[] => {
  const state = stateFor(player);
  return state ? cardsOf(album).filter(({ id }) => !state.cards.includes(id)) : [];
};

/**
 * Pack ids follow the albums: 99 belongs to album 2, 100 to album 3 and 101 to album 4.
 */
const [CARD_PACK, FIRST_CARD_PACK] = [304, 99];
const PACKS = [303, CARD_PACK].flatMap(shelfOf).map(({ id }) => id);
const tellPacks = (session: Session): void => tell(session, 7, packsOf(session.player));
const packsOf = (player: PlayerData) =>
  boughtOf(player, PACKS).map(({ itemId, count }) => ({ id: itemId, state: count }));
export const offers: Record<number, Offer> = Object.fromEntries(
  PACKS.map((id): [number, Offer] => {
    if (T_Shop_Table.getVoById(id)?.type !== CARD_PACK) return [id, { may: runs, bought: tellPacks }];
    const album = ALBUM_IDS[id - FIRST_CARD_PACK];
    return [
      id,
      {
        // The hands below rely on this check: without a state or a missing card they would have
        // nothing to pick from.
        may: (player) => missing(player, album).length > 0,
        hands: (player) => [
          addCard(
            player,
            stateFor(player)!,
            pick(missing(player, album), () => 1),
          ),
        ],
        bought: tellPacks,
      },
    ];
  }),
);

// ── Answers ──────────────────────────────────────────────────────────────────

const signOf = ({ signed, signedOn }: Carnival) => ({
  id: signed,
  state: signed < cardsOf(DAYS).length && signedOn !== dayNumber() ? 1 : -1,
});
/**
 * Lights the dots of the window: a sign that is open today, something to claim in the album,
 * enough tickets for the cheaper machine, or a finished task.
 */
export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    1: signOf(state).state === 1,
    2: fullOf(state).length > 0,
    3: amountOf(player, TICKET) >= MACHINES[1].price,
    4: !!dueOf(state.tasks, T_HdjnhTask_Table.getAllVo()),
  });
};
export const ranks = {
  [RANK]: ({ player }: Session) => leadersOf(board, player, T_HdjnhRank_Table.getAllVo()),
};

const tell = (
  session: Session,
  type: number,
  idState: { id: number; state: number }[],
  won: readonly Pair[] = [],
): void => session.send('JnhInfoRes', { type, idState, items: toRewards(won) });
/**
 * The caller must mark the reward as claimed in the state beforehand, so that the save here keeps
 * the mark together with the items.
 */
const pay = (session: Session, type: number, id: number, won: readonly Pair[]): void => {
  const items = toRewards(won);
  giveAll(session.player, items);
  game.save(session.player);
  session.send('JnhStateRes', { type, id, state: -1, items });
};

type Answer = (session: Session, state: Carnival, id: number) => void;
const ANSWERS: Readonly<Record<number, Answer>> = {
  1: (session, state) => tell(session, 1, [signOf(state)]),
  2(session, state) {
    // Settled before anything changes: the row is read at the old index, and only then do the
    // count and the day move on. On the first day row 0 is paid, signed becomes 1, and the answer
    // already says -1. If the sign isn't open, the same answer goes out without items.
    const isOpen = signOf(state).state === 1;
    const award = isOpen ? cardsOf(DAYS)[state.signed].award : [];
    if (isOpen) {
      state.signed++;
      state.signedOn = dayNumber();
      giveAll(session.player, toRewards(award));
      game.save(session.player);
    }
    tell(session, 2, [signOf(state)], award);
  },
  3: (session, state) => tell(session, 3, albumOf(state)),
  4(session, state, id) {
    // A claim that isn't due gets the album as it stands, which puts the client's view right
    // again.
    if (!fullOf(state).includes(id)) {
      tell(session, 3, albumOf(state));
      return;
    }
    state.claimed.push(id);
    pay(session, 4, id, awardOf(id));
  },
  5(session, state, id) {
    const machine = MACHINES[id];
    // Tickets are taken before the draw, and an unknown machine is refused without taking any.
    if (!machine || !take(session.player, TICKET, machine.price)) return refuse(session);
    // The position in ALBUM_IDS picks the weight: on machine 1 album 2 has 70, album 3 has 25 and
    // album 4 has 5. Within the album all cards are equally likely.
    const album = pick(ALBUM_IDS, (_, i) => machine.chances[i]);
    const { itemId, count, expried } = addCard(
      session.player,
      state,
      pick(cardsOf(album), () => 1),
    );
    // The state here is the coins paid for a copy, or 0 for a new card, and the score is the
    // points it brought.
    session.send('JnhStateRes', { type: 5, id: itemId, state: count, score: expried });
    tellDue(session.player);
  },
  6: (session, { tasks }) =>
    tell(
      session,
      6,
      T_HdjnhTask_Table.getAllVo().map(({ id }) => ({ id, state: countOf(tasks, id) })),
    ),
  7: tellPacks,
  8(session, state, id) {
    const row = T_HdjnhTask_Table.getVoByKey(id);
    // takeReward is check and booking in one, so it has to come before the payment and must not be
    // called just to look.
    if (row && takeReward(state.tasks, row)) pay(session, 8, id, row.award);
    else refuse(session);
  },
};
export const handlers: Handlers = {
  JnhInfoReq(session, { type, id }) {
    const state = stateFor(session.player);
    // A type without an entry is passed over in silence.
    if (state) ANSWERS[type]?.(session, state, id);
    else dismiss(session);
  },
};
