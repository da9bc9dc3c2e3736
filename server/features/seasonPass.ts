/*
 * Keeps a season's pass: a level, the experience towards the next one, and how far each of two
 * reward tracks is claimed. Finished tasks give experience through takeTask and gain, while bought
 * levels are added directly; either way waitingIn derives the open awards from the level and the
 * two marks. Claims enter through the BtpsGetAward handler, which picks a function from TAKE and
 * saves when it succeeds. When the season closes, unclaimed awards go out by mail.
 */
import { CommonEnum } from '../../src/config/enums/status';
import { T_Btpslv_Table, T_Btpstask_Table } from '../../src/config/events';
import type { Pair, Reward } from '../../src/config/table';
import { toRewards } from '../calendar';
import { dayNumber } from '../clock';
import type { Handlers, Session } from '../connection';
import { type EventRow, listed, runOf, stateOf } from '../events';
import { game } from '../game';
import { sendLeft } from '../mails';
import { Deed } from '../news';
import type { Offer } from '../offers';
import { giveAll, type PlayerData } from '../player';
import type { PopUps } from '../popUps';
import { Power, raised } from '../powers';
import { countOf, countTasks, dueOf, noCounts, type TaskCounts, takeReward } from '../taskCounts';

const PREMIUM = 119;
/** Entries that sell levels. */
const LEVELS: Readonly<Record<number, number>> = { 120: 1, 121: 3, 122: 5 };
const TOP = 50;
const FIRST_NEED = 1000;
const [FREE, PAID, TASK, ALL] = [1, 2, 3, 4];
const [DONE, EARLIER_FIRST, REFUSED] = [0, 2, 1];
const [CAP, PREMIUM_CAP] = [15_000, 30_000];
/** Owning the premium pass is a task of every week. */
const OWN_PASS = 20;

/**
 * In exp is only what counts towards the next level, as gain takes off the price of those reached.
 * free and paid hold the highest level claimed on each track; week, counted from 0, is the one
 * that weekExp belongs to.
 */
interface Pass {
  lv: number;
  exp: number;
  free: number;
  paid: number;
  isHas: boolean;
  week: number;
  weekExp: number;
  tasks: TaskCounts;
}
const fresh = (): Pass => ({
  lv: 0,
  exp: 0,
  free: 0,
  paid: 0,
  isHas: false,
  week: 0,
  weekExp: 0,
  tasks: noCounts(),
});
const hasAward = ([itemId]: readonly number[]): boolean => itemId > 0;
/** What waits on both tracks. */
const waitingIn = ({ lv, free, paid, isHas }: Pass): Pair[] =>
  T_Btpslv_Table.getAllVo()
    .filter(({ id }) => id <= lv)
    .flatMap(({ id, muAward, tsAward }) => [
      ...(id > free ? [muAward as Pair] : []),
      ...(isHas && id > paid ? tsAward : []),
    ])
    .filter(hasAward);

/** Runs that were over when the first season began. */
const BEFORE = 720;
/** Four weeks, and the next season follows at once. */
const season: EventRow<Pass> = {
  ...listed('seasonPass'),
  close(player, pass) {
    const left = toRewards(waitingIn(pass));
    sendLeft(player, '天元突破', '等级', left);
  },
};
export const events = [season];
/**
 * Whole weeks since the run began, counted from 0; start is in seconds, hence the factor 1000.
 * Nine days after the start, floor(9 / 7) gives 1.
 */
const weekNow = (): number => Math.floor((dayNumber() - dayNumber((runOf(season)?.start ?? 0) * 1000)) / 7);
/**
 * The weekly count is reset on the first access in a new week, not by a timer, so weekExp should
 * be read through here. The assertion expects a season to be running.
 */
const passOf = (player: PlayerData): Pass => {
  const pass = stateOf(player, season, fresh)!;
  const week = weekNow();
  if (pass.week !== week) Object.assign(pass, { week, weekExp: 0 });
  return pass;
};
/** Praises the premium pass. */
const POP_UP = 1030;
export const popUps: PopUps = (player) => (runOf(season) && !passOf(player).isHas ? [POP_UP] : []);

const rowsOf = (week: number) => T_Btpstask_Table.getVoByWeek(week) ?? [];
/**
 * Rows of week 0 apply throughout the season; the others are numbered from 1, while weekNow starts
 * at 0.
 */
const rowsNow = () => [...rowsOf(0), ...rowsOf(weekNow() + 1)];

const needOf = (lv: number): number => T_Btpslv_Table.getVoByKey(lv)?.levelUpExp ?? FIRST_NEED;
/**
 * A level without a row costs 1000. From such a level with 900, a gain of 300 makes 1200: one
 * level up, and 200 stay. At level 50 the loop stops and further experience just piles up.
 */
const gain = (pass: Pass, exp: number): void => {
  pass.exp += exp;
  while (pass.lv < TOP && pass.exp >= needOf(pass.lv)) {
    pass.exp -= needOf(pass.lv);
    pass.lv++;
  }
};

countTasks(
  rowsNow,
  (player) => passOf(player).tasks,
  (player, { type }) => type !== Deed.LOG_IN_DAYS && tellRed(player),
);
const tellRed = (player: PlayerData): void => {
  game.tell(player, 'CommonStatus', { code: CommonEnum.TYPASS_RED });
};
/** The hall shows a dot while something waits. */
const tellHall = (session: Session): void => {
  const pass = passOf(session.player);
  if (dueOf(pass.tasks, rowsNow()) || waitingIn(pass).length)
    session.send('CommonStatus', { code: CommonEnum.TYPASS_RED });
};

const tell = (session: Session): void => {
  const pass = passOf(session.player);
  // Run 723 shows as season 3, and the number never falls below 1.
  session.send('BtpsInfo', {
    curLv: pass.lv,
    curExp: pass.exp,
    muAwardId: pass.free,
    tsAwardId: pass.paid,
    isHas: Number(pass.isHas),
    curWeekNum: pass.week,
    weekExp: pass.weekExp,
    taskInfo: rowsNow().map(({ id }) => ({ itemId: id, count: countOf(pass.tasks, id) })),
    seasonNum: Math.max(1, (runOf(season)?.no ?? 0) - BEFORE),
  });
};

export const offers: Record<number, Offer> = {
  [PREMIUM]: {
    times: 1,
    per: season,
    bought(session) {
      const pass = passOf(session.player);
      // The paid mark is still 0 here, so a pass bought at level 10 opens the paid awards of
      // levels 1 to 10 at once.
      pass.isHas = true;
      // Later weeks are filled in now as well: the pass is bought once a season, and their tasks
      // would otherwise miss it.
      for (const { id, type, target } of [1, 2, 3, 4].flatMap(rowsOf)) {
        if (type === OWN_PASS) pass.tasks.done[id] = target;
      }
      game.save(session.player);
      tell(session);
    },
  },
  ...Object.fromEntries(
    Object.entries(LEVELS).map(([shopId, levels]): [string, Offer] => [
      shopId,
      {
        // Beyond the top they still bring their coins.
        times: Number.POSITIVE_INFINITY,
        bought(session) {
          const pass = passOf(session.player);
          pass.lv = Math.min(TOP, pass.lv + levels);
          game.save(session.player);
          tell(session);
        },
      },
    ]),
  ),
};

// ── Claims ───────────────────────────────────────────────────────────────────

/** Pays what levels list, and tells what equipment has added to it. */
const payLevels = (player: PlayerData, awards: readonly Pair[]): Reward[] => {
  const won = toRewards(awards);
  // The comparison by index below relies on raised keeping the order of won. If 100 become 110,
  // the player gets 110 and the answer lists the extra 10.
  const more = raised(player, Power.Pass, won);
  giveAll(player, more);
  return more.flatMap(({ itemId, count }, i) => (count > won[i].count ? { itemId, count: count - won[i].count } : []));
};
interface Claimed {
  state: number;
  addItem?: Reward[];
}
/** Every level that waits, on both tracks: for buyers of the pass. */
const takeLevels = (player: PlayerData): Claimed => {
  const pass = passOf(player);
  // Read before the marks move: afterwards nothing would be waiting.
  const waiting = waitingIn(pass);
  if (!pass.isHas || !waiting.length) return { state: REFUSED };
  pass.free = pass.paid = pass.lv;
  return { state: DONE, addItem: payLevels(player, waiting) };
};
const takeLevel = (player: PlayerData, type: number, level: number): Claimed => {
  const pass = passOf(player);
  const mark = type === FREE ? 'free' : 'paid';
  if (level <= pass[mark] || level > pass.lv || (type === PAID && !pass.isHas)) return { state: REFUSED };
  const awardsOf = (id: number): Pair[] => {
    const row = T_Btpslv_Table.getVoByKey(id);
    return (type === FREE ? [row?.muAward as Pair] : (row?.tsAward ?? [])).filter(hasAward);
  };
  // Levels without an award on this track don't block. With the mark at 3, level 6 can be claimed
  // if 4 and 5 list nothing, and the mark then jumps to 6.
  for (let id = pass[mark] + 1; id < level; id++) if (awardsOf(id).length) return { state: EARLIER_FIRST };
  const awards = awardsOf(level);
  if (!awards.length) return { state: REFUSED };
  pass[mark] = level;
  return { state: DONE, addItem: payLevels(player, awards) };
};
const takeTask = (player: PlayerData, id: number): Claimed => {
  const pass = passOf(player);
  const row = rowsNow().find((task) => task.id === id);
  if (!row || !takeReward(pass.tasks, row)) return { state: REFUSED };
  // Only tasks of a numbered week fall under the cap. Without the pass, at 14,800 of 15,000, a
  // task worth 500 gives 200, and the other 300 are not kept for later.
  const room = (pass.isHas ? PREMIUM_CAP : CAP) - pass.weekExp;
  const exp = row.weekNum ? Math.max(0, Math.min(row.giveExp, room)) : row.giveExp;
  if (row.weekNum) pass.weekExp += exp;
  gain(pass, exp);
  return { state: DONE };
};
const TAKE: Readonly<Record<number, (player: PlayerData, id: number) => Claimed>> = {
  [FREE]: (player, level) => takeLevel(player, FREE, level),
  [PAID]: (player, level) => takeLevel(player, PAID, level),
  [TASK]: takeTask,
  [ALL]: takeLevels,
};

export const handlers: Handlers = {
  BtpsInfo: tell,
  ClientParamReq: tellHall,
  BtpsGetAward(session, { type, typeId, endId }) {
    const { player } = session;
    const pass = passOf(player);
    // Taken before the claim, which moves the marks. With free at 5, paid at 2 and level 8, taking
    // all reports levels 3 to 8.
    const from = Math.min(pass.free, pass.paid) + 1;
    const { state, addItem } = TAKE[type]?.(player, typeId) ?? { state: REFUSED };
    if (state === DONE) game.save(player);
    session.send('BtpsGetAward', {
      type,
      typeId: type === ALL ? from : typeId,
      endId: type === ALL ? pass.lv : endId,
      state,
      addItem,
      curExp: pass.exp,
      curLv: pass.lv,
    });
  },
};
