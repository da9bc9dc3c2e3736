/*
 * Runs the ruins event, in which a player draws prizes floor by floor, paying with keys or using
 * the free climb of each quarter day. Ways up add to the total that ranks him and to a power that
 * pays a sweep whenever it is full. Stones dropped by one kind of fish are made into keys, up to a
 * daily limit, and those left over become coins when the event closes. All of it works on one
 * `Ruins` state per player, which `stateFor` supplies; requests check it, change it, save and then
 * answer.
 */
import { T_ClimbTower_Table, T_ClimbTowerEx_Table, T_ClimbTowerTank_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import type { Pair } from '../../src/config/table';
import { together } from '../../src/config/together';
import { Board, type Ranks, rivalsBetween } from '../boards';
import { pick, toRewards } from '../calendar';
import { dateOf, now } from '../clock';
import type { Handlers, Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, listed, runOf, stateOf, timesOf } from '../events';
import { game } from '../game';
import { Deed, happened } from '../news';
import type { Given, Offer } from '../offers';
import { playerOrder } from '../orders';
import { leadersOf, payPlaces } from '../places';
import { amountOf, give, giveAll, type PlayerData, take } from '../player';
import { Power, powerOf, raised } from '../powers';
import { hand } from '../prizes';
import { carry } from '../room/drops';

const RANK = 16;
const RED = [EVENTS.ruins.red, 1] as const;
const [KEYS, STONE] = [60044, 60047];
const STONES = 6;
/** Keys that stones make in a day; a wing allows more. */
const MADE = 10;
const mostMade = (player: PlayerData): number => MADE + powerOf(player, Power.MoreKeys);
/** What a stone is worth in a climb, which takes six, and when the event ends. */
const STONE_WORTH = 1.3e9;
const STONE_COINS = 1e8;
const ANUBIS = 216;
const TOP = 9;
/** Power: what fills it, what a floor adds, and what a first climb begins with. */
const FULL = 100;
const FLOOR = 10;
const WELCOME = 70;
/** Four times a day a climb is free. */
const FREE_HOURS = 6;
const GOODS = [167, 168, 169, 170, 171];
/** By the counted boxes. */
const BOXES: readonly Pair[][] = [
  [
    [PropEnum.RAGE, 30],
    [50001, 1],
  ],
  [
    [PropEnum.CLONE, 30],
    [50004, 1],
  ],
  [
    [PropEnum.BCALL, 30],
    [50004, 3],
  ],
  [
    [PropEnum.BCALL, 30],
    [50008, 5],
  ],
  [
    [PropEnum.CALL, 30],
    [50008, 10],
  ],
  [
    [PropEnum.CALL, 30],
    [50008, 30],
  ],
];

interface Ruins {
  floor: number;
  energy: number;
  /** All floors climbed, and how often. */
  total: number;
  climbs: number;
  taken: number[];
  /** When the last free climb was. */
  freeIn: string;
  /** Keys made of stones, and on which day. */
  made: number;
  madeOn: string;
}
const fresh = (player: PlayerData) => (): Ruins => {
  // Until his first climb sets `knowsRuins`, a player begins with 70, so three floors up already
  // fill the power. After that a new state begins at 0.
  const energy = player.notes.knowsRuins ? 0 : WELCOME;
  return { floor: 1, energy, total: 0, climbs: 0, taken: [], freeIn: '', made: 0, madeOn: '' };
};
const ruins: EventRow<Ruins> = {
  ...listed('ruins'),
  close(player) {
    const stones = amountOf(player, STONE);
    // The stones are taken for the coins that replace them, so none are carried into another run.
    // 12 stones bring 1.2e9 coins before `raised` adds its share.
    take(player, STONE, stones);
    giveAll(player, raised(player, Power.RuinsCoins, [{ itemId: PropEnum.GOLD, count: stones * STONE_COINS }]));
  },
  settledAt: 3,
  settle: ({ no }) => payPlaces(board, no, T_ClimbTowerTank_Table.getAllVo(), '探宝遗迹'),
};
export const events = [ruins];
const runs = (): boolean => !!runOf(ruins);
const board = new Board(
  'ruins',
  ruins,
  rivalsBetween('ruins rivals', { best: 700, last: 10 }, T_ClimbTowerTank_Table.getAllVo),
);
export const ranks: Ranks = {
  [RANK]: ({ player }) => leadersOf(board, player, T_ClimbTowerTank_Table.getAllVo()),
};
const stateFor = (player: PlayerData): Ruins | undefined => stateOf(player, ruins, fresh(player));

carry({
  itemId: () => STONE,
  chance: (_, { kind }) => Number(runs() && kind.id === ANUBIS),
  most: 3,
  worth: () => STONE_WORTH,
  // What he doesn't use turns into coins at the end, whether he has been to the ruins or not.
  told: ({ player }) => void stateFor(player),
});

/** Names the quarter of the day, in which one climb is free. */
const quarter = (): string => `${dateOf()} ${Math.floor(new Date(now()).getHours() / FREE_HOURS)}`;
/**
 * Seconds until the next free climb, or 0 if one is free now. After a free climb at 13:30 the next
 * quarter begins at 18:00, which gives 16200.
 */
const freeIn = (state: Ruins): number => {
  if (state.freeIn !== quarter()) return 0;
  const next = new Date(now());
  // In the last quarter this sets hour 24, which `Date` carries over to midnight of the next day.
  next.setHours((Math.floor(next.getHours() / FREE_HOURS) + 1) * FREE_HOURS, 0, 0, 0);
  return Math.ceil((next.getTime() - now()) / 1000);
};
/**
 * A count from another day reads as 0, so nothing has to be reset at midnight.
 */
const madeToday = ({ made, madeOn }: Ruins): number => (madeOn === dateOf() ? made : 0);

const tell = (session: Session): void => {
  const state = stateFor(session.player);
  const run = runOf(ruins);
  if (!state || !run) return;
  session.send('ClimbTowerInfoRes', {
    curFloor: state.floor,
    sdEnergy: state.energy,
    freeTimes: freeIn(state),
    countRwd: state.climbs,
    countRwdGets: state.taken,
    ...timesOf(run, 1000),
    rankValue: state.total,
    exLimit: madeToday(state),
    exLimitAdd: mostMade(session.player),
  });
};
export const offers: Record<number, Offer> = Object.fromEntries(GOODS.map((id) => [id, { may: runs, bought: tell }]));
/**
 * Only keys light the dot; a free climb that waits does not.
 */
export const due: Due = (player) => (runs() && amountOf(player, KEYS) > 0 ? [[...RED]] : []);

// ── Climbing ─────────────────────────────────────────────────────────────────

/** One prize of the floor; it may lead up or down, and from the highest floor everybody begins anew. */
const climb = (player: PlayerData, state: Ruins): { key: number; value: number } => {
  const { floor } = state;
  const { count, change } = T_ClimbTower_Table.getVoByKey(floor)!;
  // `change` holds the weight of each cell at the same index. The index is kept because the answer
  // names the prize by it.
  const cells = count.map((cell, at) => ({ cell, at }));
  const { cell, at } = pick(cells, (_, i) => change[i]);
  const [itemId, amount, days, floors] = cell;
  // The client reads the prize from its table: a further copy is converted when it asks for that.
  give(player, itemId, amount, Math.max(0, days));
  state.climbs++;
  // `floors` may be negative or 0. The top floor ignores it and leads back to 1.
  state.floor = floor === TOP ? 1 : floor + floors;
  // Only ways up count: two floors add 20 power and 2 to the total, while a way down takes nothing
  // off either.
  if (floors > 0) {
    state.energy += FLOOR * floors;
    state.total += floors;
  }
  // `key` is the floor the prize was drawn on, not the one it leads to; the handler recognises a
  // climb from the top by it.
  return { key: floor, value: at };
};
/** Full power sweeps half of a floor. */
const sweep = (player: PlayerData, floor: number): Given[] => {
  const { count, change } = T_ClimbTower_Table.getVoByKey(floor)!;
  const left = count.map((cell, at) => ({ cell, chance: change[at] }));
  const won = Array.from({ length: Math.floor(count.length / 2) }, () => {
    const one = pick(left, ({ chance }) => chance);
    // A cell that was won leaves the draw, so no cell pays twice in one sweep. A floor of nine
    // cells pays four.
    left.splice(left.indexOf(one), 1);
    return one.cell;
  });
  return won.map(([itemId, amount, days]) => hand(player, itemId, amount, Math.max(0, days)));
};

export const orders = {
  遗迹: playerOrder('遗迹 玩家ID 楼层：让他站在这一层，下次探险就会扫荡', (player, floor = 1) => {
    const state = stateFor(player);
    if (!state || !T_ClimbTower_Table.getVoByKey(floor)) return '没有这一层';
    // The power is already full, so the next climb sweeps even if its prize leads nowhere.
    Object.assign(state, { floor, energy: FULL });
    game.save(player);
    return '重新打开探宝遗迹即可看到';
  }),
};

export const handlers: Handlers = {
  ClimbTowerInfoReq: tell,
  ClimbTowerReq(session, { userNum }) {
    const { player } = session;
    const state = stateFor(player);
    const isFree = userNum === 0;
    // Keys are taken last, and only for 1 or 10 climbs; any other number costs nothing and is
    // answered without climbs.
    const may = state && (isFree ? !freeIn(state) : [1, 10].includes(userNum) && take(player, KEYS, userNum));
    if (!may) {
      session.send('ClimbTowerRes', { userNum });
      return;
    }
    // Has to be noted before the answer, whose `freeCountDown` is reckoned from it.
    if (isFree) state.freeIn = quarter();
    player.notes.knowsRuins = true;
    // A free climb comes with 0 and still counts as one. Ten climbs run one after the other on the
    // same state, each from the floor the last one led to.
    const climbs = Array.from({ length: Math.max(1, userNum) }, () => climb(player, state));
    // After a climb from the top the state already stands on floor 1, so the sweep below is told
    // to use the top floor instead.
    const last = climbs.at(-1)?.key === TOP;
    const awards: Given[] = [];
    // Every full 100 pays one sweep and the rest stays: 210 gives two sweeps and leaves 10.
    for (; state.energy >= FULL; state.energy -= FULL) awards.push(...sweep(player, last ? TOP : state.floor));
    board.enter(player, state.total);
    game.save(player);
    happened(player, Deed.CLIMB_RUINS, 0, climbs.length);
    session.send('ClimbTowerRes', {
      userNum,
      climbs,
      isReset: Number(last),
      awards: together(awards),
      freeCountDown: freeIn(state),
    });
    tellDue(player);
  },
  ClimbTowerCountRwdReq(session, { rwdId }) {
    const { player } = session;
    const state = stateFor(player);
    const box = T_ClimbTowerEx_Table.getVoByKey(rwdId);
    // A box that is unknown, not reached or already taken pays nothing; the client gets the
    // present state instead.
    if (!state || !box || state.climbs < box.times || state.taken.includes(rwdId)) {
      tell(session);
      return;
    }
    state.taken.push(rwdId);
    // Box ids run from 1 and match the order of `BOXES`.
    const awards = toRewards(BOXES[rwdId - 1]);
    giveAll(player, awards);
    game.save(player);
    session.send('ClimbTowerCountRwdRes', { rwdId, awards });
  },
  PixCombineReq(session, { itemId }) {
    if (itemId !== STONE) return;
    const { player } = session;
    const state = stateFor(player);
    const open = state ? Math.max(0, mostMade(player) - madeToday(state)) : 0;
    // With 10 allowed, 4 made today and 50 stones, min(6, 8) gives 6 keys for 36 stones.
    const succNum = Math.min(open, Math.floor(amountOf(player, STONE) / STONES));
    if (state && succNum > 0 && take(player, STONE, succNum * STONES)) {
      // Builds on `madeToday`, not on `made`, so that a count from an earlier day is not carried
      // into this one.
      Object.assign(state, { made: madeToday(state) + succNum, madeOn: dateOf() });
      give(player, KEYS, succNum);
      game.save(player);
    }
    session.send('PixCombineRes', { itemId, succNum });
  },
};
