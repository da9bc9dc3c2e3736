/*
 * Runs an event around two vaults: draws cost tickets, bring prizes and board points, and light
 * lamps by chance, beside daily and weekly tasks and a pack shop. A draw request charges the
 * tickets, changes the player's stored season in place and ends in `pay`, which gives, saves and
 * answers. Lit lamps are then claimed one by one, until the last one gives the chosen prize and
 * starts its vault over. Rewards still waiting when a run or a task period closes are sent by
 * mail.
 */
import { EVENTS } from '../../src/config/eventList';
import {
  T_Fsbk_Base_Table,
  T_Fsbk_Jaward_Table,
  T_Fsbk_Rank_Table,
  T_Fsbk_Shop_Table,
  T_Fsbk_Task_Table,
  VAULT_CHANCES,
} from '../../src/config/events';
import type { Pair } from '../../src/config/table';
import { Board, rivalsBetween } from '../boards';
import { pick, toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { type Due, dotsOf, tellDue } from '../due';
import { type EventRow, listed, type Run, runOf, stateOf, turnOf } from '../events';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { sendLeft } from '../mails';
import { Deed, happened } from '../news';
import { boughtOf, idsOf, packOffers, rowOf } from '../packs';
import { leadersOf, payPlaces } from '../places';
import { amountOf, giveAll, type PlayerData, take } from '../player';
import { Power } from '../powers';
import { carry } from '../room/drops';
import { countOf, countTasks, dueOf, noCounts, type TaskCounts, takeReward } from '../taskCounts';

const { key: KEY, red: RED } = EVENTS.vault;
const RANK = 21;
const NAME = '神器宝库';
/**
 * The turn is added to the first number, so turn 0 is season 31 and turn 17, the last, is season
 * 48.
 */
const [FIRST_SEASON, SEASONS] = [31, 18];
const [DRAWN, CLAIMED] = [1, 2];
/**
 * These share the `type` field of the info request with the vaults, whose numbers are 1 and 2, so
 * they have to stay clear of those.
 */
const [TASKS, SHOP] = [3, 4];
/**
 * Each number is at once the length of a period in days, the key into the task table and the
 * `type` that a task reward request sends.
 */
const [DAILY, WEEKLY] = [1, 7];
const LAMPS = 10;

/** What each vault takes for a draw, what that is worth on the board, and how often a lamp lights up. */
const VAULTS: Readonly<Record<number, { ticket: number; points: number; luck: number }>> = {
  1: { ticket: 60074, points: 10, luck: 1 / 4 },
  2: { ticket: 60073, points: 3, luck: 1 / 8 },
};

interface Vault {
  /**
   * Count of lit lamps, 0 to `LAMPS`; the lamps are numbered from 0, so those below this count are
   * lit.
   */
  light: number;
  /** The prize that the player wants; 0 is none yet. */
  prize: number;
  /** Lamps whose reward was taken. */
  taken: number[];
}
interface Season {
  vaults: Record<number, Vault>;
  /**
   * Sum over both vaults for the whole run; starting a vault over leaves it as it is.
   */
  points: number;
}
/**
 * A function and not a constant, so that no two vaults share one `taken` list.
 */
const empty = (): Vault => ({ light: 0, prize: 0, taken: [] });
const fresh = (): Season => ({ vaults: { 1: empty(), 2: empty() }, points: 0 });

const seasonOf = (run: Run): number => FIRST_SEASON + turnOf(run, SEASONS);
/**
 * The default run is looked up at each call, which lets handlers leave it out; `close` has to pass
 * the run that is ending. Without a run the first season stands in.
 */
const trackOf = (type: number, run = runOf(season)) =>
  T_Fsbk_Jaward_Table.getTypeWithSession(type, run ? seasonOf(run) : FIRST_SEASON)!;

/** What a lit lamp has to give; the last one gives the grand prize. */
const lampAward = ({ light, prize, taken }: Vault, lamps: readonly number[][], lamp: number): Pair | undefined => {
  // With `light` at 3, lamps 0, 1 and 2 can give something and lamp 3 cannot; a lamp in `taken`
  // gives nothing again.
  if (lamp >= light || taken.includes(lamp)) return undefined;
  // Lamp 9 takes its award from the player's choice and not from the track, so without a choice it
  // has nothing to give.
  if (lamp === LAMPS - 1) return prize ? [prize, 1] : undefined;
  const [itemId, count] = lamps[lamp] ?? [];
  return itemId && count ? [itemId, count] : undefined;
};

/**
 * The list passed in decides which lamps count, because their numbers are its positions. A list
 * cut off before the last lamp therefore leaves the grand prize out.
 */
const allLit = (vault: Vault, lamps: readonly number[][]): Pair[] =>
  lamps.flatMap((_, lamp): Pair[] => {
    const award = lampAward(vault, lamps, lamp);
    return award ? [award] : [];
  });

/**
 * `settle` names `board`, which is declared further down and itself needs `season`; this works
 * because `board` is read only when a run is settled.
 */
const season: EventRow<Season> = {
  ...listed('vault'),
  params: (run) => [{ key: KEY, value: seasonOf(run) }],
  // The rewards come from the track of the closing run, since the next run may have another
  // season's track.
  close(player, { vaults }, run) {
    const left = Object.entries(vaults).flatMap(([type, vault]) => allLit(vault, trackOf(Number(type), run).award));
    sendLeft(player, NAME, '点亮', toRewards(left));
  },
  settle: (run) => payPlaces(board, run.no, T_Fsbk_Rank_Table.getAllVo(), '封神'),
};
const board = new Board(
  'vault',
  season,
  rivalsBetween('vault rivals', { best: 2400, last: 400 }, T_Fsbk_Rank_Table.getAllVo),
);
const stateFor = (player: PlayerData): Season | undefined => stateOf(player, season, fresh);
const runs = (): boolean => !!runOf(season);

// ── Bounties ─────────────────────────────────────────────────────────────────

const tasksOf = T_Fsbk_Task_Table.getVoByDay;
/**
 * Length and interval are the same, so one period follows straight on the other, whether or not
 * the vaults are open.
 */
const taskRow = (days: number): EventRow<TaskCounts> => ({
  name: `vaultTasks${days}`,
  days,
  every: days,
  close(player, counts) {
    // The same check that pays a claimed task picks the rows here, so a task that was already
    // claimed isn't mailed as well.
    const left = tasksOf(days).filter((row) => takeReward(counts, row));
    sendLeft(player, '封神悬赏', '任务', toRewards(left.map(({ award }) => award)));
  },
});
const taskRows: Readonly<Record<number, EventRow<TaskCounts>>> = { [DAILY]: taskRow(DAILY), [WEEKLY]: taskRow(WEEKLY) };
/**
 * The assertion rests on the task periods following each other without a gap.
 */
const countsOf = (player: PlayerData, days: number): TaskCounts => stateOf(player, taskRows[days], noCounts)!;
// Progress counts only while the vaults run; outside a run the second function returns undefined,
// though the task periods go on.
for (const days of [DAILY, WEEKLY]) {
  countTasks(
    () => tasksOf(days),
    (player) => (runs() ? countsOf(player, days) : undefined),
    (player) => tellDue(player),
  );
}
export const events = [season, ...Object.values(taskRows)];

// ── The shop ─────────────────────────────────────────────────────────────────

const PACKS = T_Fsbk_Shop_Table.getAllVo();
/**
 * The order of the table matters: its first row is taken as the free pack.
 */
const [FREE] = PACKS;
/** Screens know the free pack by its number for coins, also where it was taken as energy. */
const tellPacks = (session: Session): void => {
  const { shopidc, shopidp } = FREE;
  const list = boughtOf(session.player, idsOf(PACKS));
  session.send('ActFsbkShopInfoRes', {
    list: list.map((one) => (one.itemId === shopidp ? { ...one, itemId: shopidc } : one)),
  });
};
export const offers = packOffers(PACKS.map(rowOf), { per: 'day', may: runs, bought: tellPacks });

// ── Answers ──────────────────────────────────────────────────────────────────

export const due: Due = (player) => {
  // Task periods and packs exist between runs too, so without this line dots 3 and 4 could show
  // while the event is closed.
  if (!runs()) return [];
  // The dots carry the same numbers as the `type` of the info request: the two vaults, the tasks,
  // the shop.
  return dotsOf(RED, {
    1: amountOf(player, VAULTS[1].ticket) > 0,
    2: amountOf(player, VAULTS[2].ticket) > 0,
    3: [DAILY, WEEKLY].some((days) => dueOf(countsOf(player, days), tasksOf(days))),
    4: !boughtOf(player, idsOf([FREE])).length,
  });
};
export const ranks = {
  [RANK]: ({ player }: Session) => leadersOf(board, player, T_Fsbk_Rank_Table.getAllVo()),
};

/** Bosses of the two dearest rooms carry what opens a vault. */
const BOSS_LUCK = 1 / 3;
/**
 * Each entry ties a room type to the vault whose ticket its bosses carry; the remaining fields go
 * on to `carry` unchanged.
 */
const CARRIED = [
  { type: 3003, vault: 1, likelier: Power.LikelyGodStones, oneMore: [Power.OneMoreGodStone] },
  { type: 7, vault: 2, likelier: Power.LikelyDragonCrystals, oneMore: [Power.OneMoreDragonCrystal] },
];
for (const { type, vault, ...powers } of CARRIED) {
  carry({
    itemId: () => VAULTS[vault].ticket,
    // Worked out for each enemy, so the tickets start and stop dropping with the run without
    // registering anything anew.
    chance: ({ room }, { kind }) => (kind.isBoss && room.type === type && runs() ? BOSS_LUCK : 0),
    ...powers,
  });
}

const tellVault = (session: Session, type: number, { light, prize, taken }: Vault): void =>
  session.send('ActFsbkDrawInfoRes', {
    type,
    itemNum: amountOf(session.player, VAULTS[type].ticket),
    light,
    bigAward: prize,
    awardList: taken,
  });
const tellTasks = (session: Session): void => {
  // The two names depend on the order of the mapped array, daily first.
  const [dayTask, weekTask] = [DAILY, WEEKLY].map((days) => {
    const counts = countsOf(session.player, days);
    return tasksOf(days).map(({ id }) => ({ id, state: countOf(counts, id) }));
  });
  session.send('ActFsbkTaskInfoRes', { dayTask, weekTask });
};
/**
 * Callers change the vault, lamp or task state first, because the save in here is what stores it.
 * The dots come last, as they depend on what the player holds by then.
 */
const pay = (session: Session, won: readonly Pair[], type: number): void => {
  const addItem = toRewards(won);
  giveAll(session.player, addItem);
  game.save(session.player);
  session.send('ActFsbkAwardRes', { type, addItem });
  tellDue(session.player);
};

export const handlers: Handlers = {
  // Types 3 and 4 find no vault under their number and so reach the later branches; any other type
  // gets no answer.
  ActFsbkInfoReq(session, { type }) {
    const vault = stateFor(session.player)?.vaults[type];
    if (vault) tellVault(session, type, vault);
    else if (type === TASKS) tellTasks(session);
    else if (type === SHOP) tellPacks(session);
  },
  /** Whoever has chosen keeps to it until he has won it. */
  ActFsbkSelectAwardReq(session, { type, id }) {
    const vault = stateFor(session.player)?.vaults[type];
    if (!vault) return;
    // A refused choice isn't reported as such: the answer below shows the prize that still stands.
    if (!vault.prize && trackOf(type).bigaward.includes(id)) {
      vault.prize = id;
      game.save(session.player);
    }
    tellVault(session, type, vault);
  },
  ActFsbkDrawReq(session, { type, num }) {
    const { player } = session;
    const state = stateFor(player);
    const vault = state?.vaults[type];
    // `take` has to stay the last condition because it charges the player; a missing prize or a
    // count other than 1 or 10 must fail before it.
    if (!vault?.prize || ![1, 10].includes(num) || !take(player, VAULTS[type].ticket, num)) return refuse(session);
    const { points, luck } = VAULTS[type];
    const pool = T_Fsbk_Base_Table.getVoByType(type)!.award;
    // Weights and prizes are matched by position, so `VAULT_CHANCES` has to keep the order of the
    // pool.
    const won = Array.from({ length: num }, () => pick(pool, (_, i) => VAULT_CHANCES[type][i]));
    // One roll for each draw, whatever it brought: ten draws at 1/4 light 2.5 lamps on average.
    const lit = won.filter(() => Math.random() < luck).length;
    // Light beyond the last lamp is lost: 9 lit and 3 more make 10.
    vault.light = Math.min(LAMPS, vault.light + lit);
    // Ten draws add 100 points in vault 1 and 30 in vault 2.
    state!.points += points * num;
    // The board is given the new total, not the gain.
    board.enter(player, state!.points);
    pay(session, won, DRAWN);
    tellVault(session, type, vault);
    happened(player, Deed.DRAW_VAULT, 0, num);
  },
  ActFsbkDrawAwardReq(session, { type, id }) {
    const state = stateFor(session.player);
    const vault = state?.vaults[type];
    if (!vault) return;
    const lamps = trackOf(type).award;
    const award = lampAward(vault, lamps, id);
    if (award && id === LAMPS - 1) {
      // The vault begins anew: what its other lamps still hold comes along.
      state!.vaults[type] = empty();
      // `vault` still points to the old object, so its unclaimed lamps can be read after the
      // reset. Cutting the list at `id` keeps the grand prize from being paid twice, and the reset
      // comes first so that the save in `pay` includes it.
      pay(session, [award, ...allLit(vault, lamps.slice(0, id))], CLAIMED);
    } else if (award) {
      // Marked before `pay`, so that prize and mark are saved together.
      vault.taken.push(id);
      pay(session, [award], CLAIMED);
    }
    // Read from the state again, since the last lamp puts a new object in the place of `vault`.
    tellVault(session, type, state!.vaults[type]);
  },
  ActFsbkTaskGetRewardReq(session, { type, id }) {
    const { player } = session;
    const row = tasksOf(type).find((task) => task.id === id);
    // Task periods outlast the event, hence the check for a run; `takeReward` comes last so that
    // it is reached only when the reward can be paid.
    if (row && runs() && takeReward(countsOf(player, type), row)) pay(session, [row.award], CLAIMED);
    tellTasks(session);
  },
  ActFsbkGetFreeGiftReq(session) {
    const { player, seat } = session;
    // The pack's energy number is used only in a seat that pays in energy; in other seats and
    // outside a room it is the one for coins.
    const addItem = handOverFree(player, seat?.purse === 'energys' ? FREE.shopidp : FREE.shopidc);
    session.send('ActFsbkAwardRes', { type: CLAIMED, addItem });
    tellPacks(session);
    tellDue(player);
  },
};
