import {
  T_Year_Base_Table,
  T_Year_Btps_Table,
  T_Year_ExShop_Table,
  T_Year_Rank_Table,
  T_Year_Shop_Table,
  type T_Year_Task,
  T_Year_Task_Table,
} from '../../src/config/activities';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { DRAW_ODDS, type Festival, festivals, POOL, SHARES } from '../../src/config/festivals';
import type { Lasting } from '../../src/config/seasons';
import type { Pair, Reward } from '../../src/config/table';
import type { AppMsg } from '../../src/proto';
import { Board, rivalsUpTo } from '../boards';
import { pick, toRewards } from '../calendar';
import { dateOf, dayNumber } from '../clock';
import { type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { sendLeft, sendMail } from '../mails';
import { Deed, happened, hearNews } from '../news';
import type { Offer } from '../offers';
import { exchange } from '../packs';
import { leadersOf, payPlaces } from '../places';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { Power } from '../powers';
import { countBought } from '../purchases';
import { carry } from '../room/drops';
import { invite } from '../room/visits';
import {
  countOf,
  countTasks,
  DUE,
  noCounts,
  standingOf,
  type TaskCounts,
  type TaskRow,
  takeReward,
} from '../taskCounts';
import { worded } from '../words';

const { key: KEY, red: RED } = EVENTS.festival;
const RANK = 15;
const BEST_RIVAL = 4_000_000;
const COINS_A_TICKET = 1e9;
const TICKET_MAIL = 40;
const HUNT_PASS = 356;
/** In every second catch there is a ticket, in rooms with big guns. */
const LUCK = 0.5;
const ROOMS: ReadonlySet<number> = new Set([3, 4, 6, 7, 3001]);
const NAMES = ['欢庆新春', '驯兽营地', '扶摇仙境', '国庆盛典'];

type No = 1 | 2 | 3 | 4;
type Span = 'day' | 'week' | 'run';
interface Feast {
  exchanged: Record<number, number>;
  /** Tasks that begin anew each day, each week, or not before the festival's end. */
  tasks: Record<Span, TaskCounts>;
  day: string;
  week: number;
  /** The pass: levels, kills for the next, what was taken of both tracks. */
  level: number;
  kills: number;
  free: number;
  paid: number;
  hasPass: boolean;
  score: number;
}
const fresh = (): Feast => ({
  exchanged: {},
  tasks: { day: noCounts(), week: noCounts(), run: noCounts() },
  day: '',
  week: 0,
  level: 0,
  kills: 0,
  free: 0,
  paid: 0,
  hasPass: false,
  score: 0,
});

// ── What runs ────────────────────────────────────────────────────────────────

const noOf = (run: Run): No => (turnOf(run, festivals.length) + 1) as No;
const bandsOf = (no: No) => T_Year_Rank_Table.getAllVo().map((row) => ({ rank: row.rank, award: row[`award${no}`] }));
/** Levels that are reached and not taken. */
const waitingIn = (state: Feast, no: No): Pair[] =>
  T_Year_Btps_Table.getAllVo()
    .filter(({ id }) => id <= state.level)
    .flatMap((row) => [
      ...(row.id > state.free ? row[`muAward${no}`].slice(0, 1) : []),
      ...(state.hasPass && row.id > state.paid ? row[`tsAward${no}`].slice(0, 1) : []),
    ]);

/** Two weeks in one dress, then in the next. */
export const feast: EventRow<Feast> = {
  ...listed('festival'),
  params: (run) => [{ key: KEY, value: noOf(run), subState: 1 }],
  close(player, state, run) {
    const no = noOf(run);
    const { ticket, treasure, score } = festivals[no - 1];
    const left = toRewards([...waitingIn(state, no), ...takeTasks(state, no, 'week'), ...takeTasks(state, no, 'run')]);
    const isTicket = ({ itemId }: Reward): boolean => itemId === ticket;
    // The next dress has tickets of its own: those that nobody took turn into coins with the others.
    giveAll(player, left.filter(isTicket));
    sendLeft(
      player,
      NAMES[no - 1],
      '悬赏',
      left.filter((reward) => !isTicket(reward)),
    );
    const tickets = amountOf(player, ticket);
    if (tickets && take(player, ticket, tickets)) {
      const count = tickets * COINS_A_TICKET;
      const gifts = [{ itemId: PropEnum.GOLD, count }];
      sendMail(player, TICKET_MAIL, [NAMES[no - 1], `${tickets}个活动道具`, '金币', worded(count)], gifts);
    }
    for (const itemId of [treasure, score]) take(player, itemId, amountOf(player, itemId));
  },
  settle: (run) => payPlaces(board, run.no, bandsOf(noOf(run)), NAMES[noOf(run) - 1]),
};
export const events = [feast];
const board = new Board('festival', feast, rivalsUpTo('festival rivals', BEST_RIVAL));

const runNow = (): Run | undefined => runOf(feast);
const noNow = (): No => noOf(runNow() ?? { no: 0, start: 0, end: 0 });
const festivalNow = (): Festival => festivals[noNow() - 1];
const weekNow = (): number => Math.floor(dayNumber() / 7);
const stateFor = (player: PlayerData): Feast | undefined => {
  const state = stateOf(player, feast, fresh);
  if (!state) return undefined;
  const [day, week] = [dateOf(), weekNow()];
  if (state.day !== day) Object.assign(state, { day, tasks: { ...state.tasks, day: noCounts() } });
  if (state.week !== week) {
    const left = takeTasks(state, noNow(), 'week');
    Object.assign(state, { week, tasks: { ...state.tasks, week: noCounts() } });
    sendLeft(player, NAMES[noNow() - 1], '福利', toRewards(left));
  }
  return state;
};

// ── What the boss carries, and what killing it earns ─────────────────────────

const BOSSES: ReadonlySet<number> = new Set(festivals.map(({ boss }) => boss));
invite(() => (runNow() ? { kindId: festivalNow().boss, rooms: ROOMS, absent: BOSSES } : undefined));
carry({
  itemId: () => festivalNow().ticket,
  chance: ({ room }, { kind }) => (runNow() && ROOMS.has(room.type) && kind.id === festivalNow().boss ? LUCK : 0),
  more: Power.MoreFestivalTickets,
  // What isn't used comes back as coins: with a small gun that would be more than the catch.
  worth: () => COINS_A_TICKET,
});
hearNews((player, deed, object) => {
  if (deed !== Deed.CATCH_KIND || object !== festivalNow().boss) return;
  const state = stateFor(player);
  if (!state) return;
  state.kills++;
  const next = T_Year_Btps_Table.getVoByKey(state.level + 1);
  if (next && state.kills >= next.target) {
    state.level++;
    state.kills = 0;
  }
  game.saveSoon(player);
  tellDue(player);
});

// ── Tasks ────────────────────────────────────────────────────────────────────

const BOSS = -1;
/** What each task counts, by its id; the titles say the same in words. */
const COUNTS: readonly [ids: readonly [from: number, to: number], span: Span, type: Deed, typeId?: number][] = [
  [[1, 1], 'day', Deed.LOG_IN],
  [[2, 2], 'day', Deed.FIRE, 1],
  [[3, 3], 'day', Deed.FIRE, 10],
  [[4, 4], 'day', Deed.USE_ITEM, PropEnum.LOCK],
  [[5, 5], 'day', Deed.USE_ITEM, PropEnum.RAGE],
  [[6, 6], 'day', Deed.WIN_ENERGY],
  [[7, 7], 'day', Deed.USE_ITEM, PropEnum.NUCLEAR_WARHEAD],
  [[8, 12], 'run', Deed.LOG_IN_DAYS],
  [[16, 21], 'run', Deed.FIRE, 50],
  [[22, 26], 'run', Deed.WIN_ENERGY],
  [[27, 36], 'run', Deed.CATCH_KIND, BOSS],
  [[37, 43], 'week', Deed.PAY],
  [[44, 49], 'week', Deed.DRAW_FESTIVAL],
  [[53, 54], 'run', Deed.SHARE_JACKPOT],
];
const tasks = [1, 2, 3, 4, 5].flatMap((tab) => T_Year_Task_Table.getVoByTab(tab) ?? []);
const rowsOf = (span: Span): (TaskRow & { isBoss: boolean })[] =>
  COUNTS.filter(([, own]) => own === span).flatMap(([[from, to], , type, typeId]) =>
    tasks
      .filter(({ id }) => id >= from && id <= to)
      .map(({ id, target }) => ({ id, target, type, typeId, isBoss: typeId === BOSS })),
  );
for (const span of ['day', 'week', 'run'] as const) {
  const rows = rowsOf(span);
  countTasks(
    () => rows.map((row) => (row.isBoss ? { ...row, typeId: festivalNow().boss } : row)),
    (player) => stateFor(player)?.tasks[span],
    (player) => tellDue(player),
  );
}
const spanOf = (id: number): Span => COUNTS.find(([[from, to]]) => id >= from && id <= to)?.[1] ?? 'run';
/** Gun, wing and frame of the festival: owning them is done at once. */
const [FIRST_OWN, LAST_OWN] = [50, 52];
const owned = (player: PlayerData, id: number): boolean => {
  const { gun, wing, frame } = festivalNow();
  return amountOf(player, [gun, wing, frame][id - FIRST_OWN]) > 0;
};
const countsOf = (player: PlayerData, state: Feast, id: number): TaskCounts => {
  const counts = state.tasks[spanOf(id)];
  if (id >= FIRST_OWN && id <= LAST_OWN && owned(player, id)) counts.done[id] = 1;
  return counts;
};
const hasTasks = (no = noNow()): boolean => [2, 3].includes(no);
const awardOf = (task: T_Year_Task, no: No): Pair => task[no === 3 ? 'award3' : 'award2'][0];
/** What tasks have earned and nobody claimed. Those of a day are over with it. */
const takeTasks = ({ tasks: counts }: Feast, no: No, span: 'week' | 'run'): Pair[] =>
  tasks.flatMap((row) =>
    hasTasks(no) && spanOf(row.id) === span && takeReward(counts[span], row) ? [awardOf(row, no)] : [],
  );

// ── The shop ─────────────────────────────────────────────────────────────────

const freeOf = ({ firstPack }: Festival): number => firstPack - 1;
const tellShop = (session: Session): void => {
  const { player } = session;
  const state = stateFor(player);
  if (!state) return;
  session.send('YearExchangeRes', {
    items: T_Year_ExShop_Table.getAllVo().flatMap(({ id, times }) =>
      times && state.exchanged[id] ? { itemId: id, count: state.exchanged[id] } : [],
    ),
    isFreeGet: !countBought(player, freeOf(festivalNow())),
    shopIds: T_Year_Shop_Table.getAllVo().map((row) => {
      const id = row[`shopid${noNow()}`];
      return { id, state: countBought(player, id) };
    }),
  });
};
const tellPass = (session: Session): void => {
  const state = stateFor(session.player);
  if (!state) return;
  const { level, kills, free, paid, hasPass } = state;
  session.send('YearZlInfoRes', {
    curLv: level,
    curExp: kills,
    muAwardId: free,
    tsAwardId: paid,
    isHas: Number(hasPass),
  });
};
/** A dress sells its own goods only. */
const isTurn = (no: No) => (): boolean => !!runNow() && noNow() === no;
const NOS: readonly No[] = [1, 2, 3, 4];
export const offers: Record<number, Offer> = {
  [HUNT_PASS]: {
    times: 1,
    per: feast,
    may: () => !!runNow(),
    bought(session) {
      const state = stateFor(session.player);
      if (state) state.hasPass = true;
      game.save(session.player);
      tellPass(session);
      tellDue(session.player);
    },
  },
  ...Object.fromEntries(
    NOS.flatMap((no) => [
      [freeOf(festivals[no - 1]), { times: 1, per: 'day', may: isTurn(no) }] as const,
      ...T_Year_Shop_Table.getAllVo().map(
        (row) => [row[`shopid${no}`], { times: row.times, per: feast, may: isTurn(no), bought: tellShop }] as const,
      ),
    ]),
  ),
};

// ── The jackpot ──────────────────────────────────────────────────────────────

const holder = () => game.shared<{ name: string; value: number }>('jackpot', () => ({ name: '', value: 0 }));
/** A screen shows the greater currency. */
const SHOWN = 100;
const shareOf = (player: PlayerData, pool: number): { tier: number; energy: number } => {
  const share = pick(SHARES, ({ chance }) => chance);
  const held = Math.min(POOL.most, Math.max(POOL.least, pool || 0));
  const energy = share.energy ?? Math.floor(held * (share.part ?? 0));
  if (share === SHARES[0]) {
    Object.assign(holder(), { name: player.name, value: energy * SHOWN });
    game.keepShared('jackpot');
  }
  return { tier: SHARES.indexOf(share), energy };
};

export const due: Due = (player) => {
  const state = stateFor(player);
  if (!state) return [];
  return dotsOf(RED, {
    2: hasTasks() && tasks.some((row) => standingOf(countsOf(player, state, row.id), row) === DUE),
    3: waitingIn(state, noNow()).length > 0,
  });
};
export const ranks = { [RANK]: ({ player }: Session) => leadersOf(board, player, bandsOf(noNow())) };

// ── Answers ──────────────────────────────────────────────────────────────────

const range = (low: number, high: number): number => Math.round(low + Math.random() * (high - low));
const [ONE_FREE, ONE_PAID] = [1, 2];
const [DONE, REFUSED, EARLIER_FIRST] = [0, 1, 2];

/** Levels are taken in their order, so that one number tells what was. */
const takeLevels = (state: Feast, type: number, id: number): { code: number; won: Pair[] } => {
  const no = noNow();
  if (type !== ONE_FREE && type !== ONE_PAID) {
    const won = waitingIn(state, no);
    state.free = state.level;
    if (state.hasPass) state.paid = state.level;
    return { code: won.length ? DONE : REFUSED, won };
  }
  const mark = type === ONE_FREE ? 'free' : 'paid';
  const row = T_Year_Btps_Table.getVoByKey(id);
  if (!row || id <= state[mark] || id > state.level || (type === ONE_PAID && !state.hasPass)) {
    return { code: REFUSED, won: [] };
  }
  if (id !== state[mark] + 1) return { code: EARLIER_FIRST, won: [] };
  state[mark] = id;
  return { code: DONE, won: (type === ONE_FREE ? row[`muAward${no}`] : row[`tsAward${no}`]).slice(0, 1) };
};

export const handlers: Handlers = {
  YearFireReq(session, { num }) {
    const { player } = session;
    const state = stateFor(player);
    const { ticket, score } = festivalNow();
    if (!state || ![1, 10].includes(num) || !take(player, ticket, num)) return refuse(session);
    const base = T_Year_Base_Table.getVoByKey(1)!;
    const pool: readonly Lasting[] = base[`yhAward${noNow()}`];
    const [low, high] = base.yhScore;
    const prizes = Array.from({ length: num }, () => pick(pool, (_, i) => DRAW_ODDS[i]));
    const scores = prizes.map(() => range(low, high));
    giveAll(
      player,
      toRewards([...prizes.map(([id, count]): Pair => [id, count]), ...scores.map((n): Pair => [score, n])]),
    );
    state.score += scores.reduce((sum, n) => sum + n, 0);
    board.enter(player, state.score);
    happened(player, Deed.DRAW_FESTIVAL, 0, num);
    game.save(player);
    session.send('YearFireRes', { awards: prizes.map((prize) => pool.indexOf(prize)), scores });
    tellDue(player);
  },
  YearTaskReq(session) {
    const { player } = session;
    const state = stateFor(player);
    if (!state) return;
    const taskInfo = tasks.map(({ id }) => ({ itemId: id, count: countOf(countsOf(player, state, id), id) }));
    session.send('YearTaskRes', { taskInfo });
  },
  YearTaskAwardReq(session, message) {
    const { player } = session;
    const { num } = message as AppMsg.YearFireReq;
    const state = stateFor(player);
    const task = tasks.find(({ id }) => id === num);
    if (!state || !task || !hasTasks() || !takeReward(countsOf(player, state, num), task)) return;
    giveAll(player, toRewards([awardOf(task, noNow())]));
    game.save(player);
    session.send('YearTaskAwardRes', { taskInfo: [{ itemId: num, count: -1 }] });
    tellDue(player);
  },
  YearExchangeReq: tellShop,
  YearExReq(session, { exId, poolNum }) {
    const { player } = session;
    const state = stateFor(player);
    const product = T_Year_ExShop_Table.getVoByKey(exId);
    const { treasure, jackpot } = festivalNow();
    if (!state || !product || !exchange(player, state.exchanged, product, treasure)) return refuse(session);
    const [itemId, count] = product[`award${noNow()}`].split('_').map(Number);
    if (itemId === jackpot) {
      const { tier, energy } = shareOf(player, Number(poolNum));
      player.energys += energy;
      happened(player, Deed.SHARE_JACKPOT);
      session.send('YearExRes', { itemId, totalCount: energy, expried: tier });
    } else {
      giveAll(player, [{ itemId, count }]);
      session.send('YearExRes', { itemId, totalCount: count });
    }
    game.save(player);
    tellDue(player);
  },
  YearJJInfoReq(session) {
    session.send('YearJJInfoRes', holder());
  },
  YearKFreeShop(session) {
    const addItem = handOverFree(session.player, freeOf(festivalNow()));
    session.send('YearKFreeShop', { state: Number(!addItem.length), addItem });
    tellShop(session);
  },
  YearZlInfoReq: tellPass,
  YearZlAwardReq(session, { type, id }) {
    const { player } = session;
    const state = stateFor(player);
    if (!state) return;
    const { code, won } = takeLevels(state, type, id);
    giveAll(player, toRewards(won));
    game.save(player);
    session.send('YearZlAwardRes', {
      type,
      typeId: id,
      state: code,
      endId: type === ONE_PAID ? state.paid : state.free,
      addItem: toRewards(won),
    });
    tellPass(session);
    tellDue(player);
  },
};
