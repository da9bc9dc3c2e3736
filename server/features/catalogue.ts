/*
 * Keeps a catalogue of great catches: they raise levels, levels bring draws, and draws bring
 * prizes and the credit that opens boxes. Everything about a player lives in one book, which the
 * watcher of catches, the handlers and the order all change and then save. A lesson of fixed steps
 * comes first, and no free draw is possible before it is over. The lesson in turn waits until the
 * window has come up once, which a level falling due can bring about.
 */
import { LEAST } from '../../src/config/catalogue';
import {
  T_TjhfAward_Table,
  type T_TjhfKinds,
  T_TjhfKinds_Table,
  type T_TjhfLottery,
  T_TjhfLottery_Table,
} from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import { CommonEnum } from '../../src/config/enums/status';
import { pick, toRewards } from '../calendar';
import { dayNumber } from '../clock';
import type { Handlers, Session } from '../connection';
import { game } from '../game';
import { playerOrder } from '../orders';
import { give, giveAll, noted, type PlayerData, totals } from '../player';
import { botName } from '../room/Bots';
import { watch } from '../room/news';

const [DONE, REFUSED] = [1, 0];
const [STATE, STEP, DRAW, CLAIM] = [1, 2, 3, 4];
const FROM_HALL = 0;
/**
 * Prizes that aren't items to give: they change the book instead.
 */
const [DOUBLE, CREDIT] = [1, 2];
const DRAWN = 2;
const TOP = 4;
const WINNERS = 12;

/** The first draws are a lesson: where a player goes on, and what he has by then. The last of its coins come with step 11. */
const LESSON: Readonly<Record<number, { draws: number; credit: number; isDouble: number; must: number }>> = {
  1: { draws: 5, credit: 0, isDouble: 0, must: 0 },
  2: { draws: 5, credit: 0, isDouble: 0, must: 0 },
  3: { draws: 5, credit: 0, isDouble: 0, must: 0 },
  5: { draws: 4, credit: 40, isDouble: 0, must: 1 },
  7: { draws: 3, credit: 40, isDouble: 1, must: 2 },
  9: { draws: 2, credit: 90, isDouble: 0, must: 3 },
  11: { draws: 1, credit: 90, isDouble: 0, must: 1 },
  100: { draws: 0, credit: 90, isDouble: 0, must: 3 },
};
/**
 * Passing step 11 pays the lesson's coins, and free draws begin at step 100.
 */
const [PAID_AT, OVER] = [11, 100];
const LESSON_COINS = 1e11;

interface Kind {
  level: number;
  /**
   * All catches since the levels were last reset; raising a level doesn't use them up.
   */
  caught: number;
}
interface Catalogue {
  step: number;
  draws: number;
  /**
   * Filled by draws and the lesson, spent on boxes.
   */
  credit: number;
  /**
   * 0 or 1, as it is sent to the client.
   */
  isDouble: number;
  /** Draws since the last sure one: the fourth brings credit. */
  must: number;
  /**
   * The one box that can be claimed next.
   */
  box: number;
  kinds: Record<number, Kind>;
  /** A level became due since the window last came up, and on which day that was: no lesson without it. */
  isNew: boolean;
  /**
   * -1 until the window has come up for the first time.
   */
  shownOn: number;
}
/**
 * A new book stands at the first step of the lesson and so already holds 5 draws. The spread
 * copies the row, which keeps LESSON itself unchanged.
 */
const bookOf = noted<Catalogue>('catalogue', () => ({
  step: 1,
  ...LESSON[1],
  box: 1,
  kinds: {},
  isNew: false,
  shownOn: -1,
}));

// ── Levels ───────────────────────────────────────────────────────────────────

const kindOf = ({ kinds }: Catalogue, { id }: T_TjhfKinds): Kind => (kinds[id] ??= { level: 0, caught: 0 });
/** So many catches in all make the level after this one. */
const goalOf = ({ level }: T_TjhfKinds, reached: number): number =>
  level.slice(0, reached).reduce((sum, more) => sum + more, 1);
/**
 * With steps of 1 and 4 the goals are 1, 2 and 6 catches in all. At the top level nothing is due
 * any more.
 */
const isDue = (book: Catalogue, row: T_TjhfKinds): boolean => {
  const { level, caught } = kindOf(book, row);
  return level < TOP && caught >= goalOf(row, level);
};
const infoOf = (book: Catalogue, row: T_TjhfKinds) => {
  const { level, caught } = kindOf(book, row);
  // Progress counts from the catches that made the current level. At level 2 with steps of 1 and
  // 4, that is 2 catches, so a third one shows as 1 of 4.
  const before = level ? goalOf(row, level - 1) : 0;
  // At level 0 the index is -1, which finds nothing and falls back to the single catch that the
  // first level takes. The top level goes on showing the last step as full.
  const need = row.level[Math.min(level, TOP - 1) - 1] ?? 1;
  const expried = level === TOP ? need : Math.min(need, Math.max(0, caught - before));
  return { itemId: row.id, count: level, expried, fromSq: Number(isDue(book, row)) };
};

const tell = (player: PlayerData, code: CommonEnum): void => {
  game.tell(player, 'CommonStatus', { code });
};
/**
 * Clears the mark for a new level and notes the day, which also unlocks the lesson.
 */
const comeUp = (player: PlayerData): void => {
  Object.assign(bookOf(player), { isNew: false, shownOn: dayNumber() });
  game.save(player);
  tell(player, CommonEnum.TJHF_FIRST);
};
watch({
  caught({ player }, { kind }, _coins, price) {
    const row = T_TjhfKinds_Table.getAllVo().find(({ name }) => name === kind.name);
    if (!row || kind.score * price < LEAST) return;
    const book = bookOf(player);
    // Asked before the count goes up, so that the player is told only by the catch that makes the
    // level due and not by those after it.
    const wasDue = isDue(book, row);
    kindOf(book, row).caught++;
    game.saveSoon(player);
    if (wasDue || !isDue(book, row)) return;
    book.isNew = true;
    tell(player, CommonEnum.TJHF_RED);
  },
});

const raise = (session: Session, id: number): void => {
  const { player } = session;
  const book = bookOf(player);
  const rows = T_TjhfKinds_Table.getAllVo();
  const row = rows.find((kind) => kind.id === id);
  if (!row || !isDue(book, row)) {
    session.send('TjhfKindsRes', { code: REFUSED });
    return;
  }
  // One level for each request, even if the catches would do for more.
  const level = ++kindOf(book, row).level;
  // Level 1 brings no draws, as its index is -1. Level 2 brings the first step's number, level 3
  // the second's.
  book.draws += row.level[level - 2] ?? 0;
  session.send('TjhfKindsRes', { code: DONE, type: 2, infos: [infoOf(book, row)] });
  // Once all kinds are at the top, the catalogue starts over and surplus catches go, too. The
  // answer above is sent first, so it still shows the level just reached.
  if (rows.every((kind) => kindOf(book, kind).level === TOP)) {
    book.kinds = {};
    tell(player, CommonEnum.TJHF_RESET);
  }
  game.save(player);
};

/** Clients book every prize by themselves but coins. Rooms keep their own count. */
const tellCoins = (session: Session): void => {
  if (!session.seat) session.send('MajorParameterChange', totals(session.player));
};

// ── Draws ────────────────────────────────────────────────────────────────────

/** Out of a hundred, for all prizes of a group. */
const CHANCES: readonly (readonly [chance: number, items: readonly number[]])[] = [
  [10, [CREDIT]],
  [25, [PropEnum.GOLD]],
  [20, [40004, 40005, 40011, 40002]],
  [20, [50002]],
  [3, [50004]],
  [8, [20064, 20066]],
  [8, [80006, 80008]],
  [5, [DOUBLE]],
];
const drawOne = ({ must }: Catalogue): T_TjhfLottery => {
  // When must is 3 the draw is certain to bring credit. Otherwise a group is picked by weight, and
  // below one of its prizes, each equally likely.
  const [, items] = must === 3 ? CHANCES[0] : pick(CHANCES, ([chance]) => chance);
  return pick(
    T_TjhfLottery_Table.getVoByType(DRAWN).filter(({ itemid }) => items.includes(itemid)),
    () => 1,
  );
};
const draw = (session: Session): void => {
  const { player } = session;
  const book = bookOf(player);
  if (book.step < OVER || book.draws < 1) {
    session.send('TjhfLotteryRes', { code: REFUSED });
    return;
  }
  const { id, itemid, count, day } = drawOne(book);
  book.draws--;
  // Runs 1, 2, 3 and back to 1, so every third draw is a sure one. The lesson ends at 3, which
  // makes the first free draw bring credit.
  book.must = (book.must % 3) + 1;
  // Uses the doubling left by the draw before, so it must come ahead of the line that sets it
  // anew. A doubling lasts for one draw, whatever that brings.
  if (itemid === CREDIT) book.credit += count * (book.isDouble ? 2 : 1);
  else if (itemid !== DOUBLE) give(player, itemid, count, day);
  book.isDouble = Number(itemid === DOUBLE);
  game.save(player);
  session.send('TjhfLotteryRes', { code: DONE, awardId: id, item: { itemId: itemid, count, expried: day } });
  if (itemid === PropEnum.GOLD) tellCoins(session);
};

/**
 * One list for all players, filled with bots at first. The weight 1 / target makes dear boxes
 * rarer: a target of 50 comes half as often as one of 25.
 */
const winners = () =>
  game.shared('catalogueWinners', () => {
    const boxes = T_TjhfAward_Table.getAllVo();
    const fresh = (): { value: number; name: string } => ({
      value: pick(boxes, ({ target }) => 1 / target).target,
      name: botName(),
    });
    return { list: Array.from({ length: WINNERS }, fresh) };
  });
const claim = (session: Session, id: number): void => {
  const { player } = session;
  const book = bookOf(player);
  const box = T_TjhfAward_Table.getVoByKey(id);
  // Boxes go strictly in order, so asking twice for the same one fails on its id.
  if (!box || id !== book.box || book.credit < box.target) {
    session.send('TjhfBoxAwardRes', { code: REFUSED });
    return;
  }
  const items = toRewards(box.award);
  giveAll(player, items);
  book.credit -= box.target;
  // After the last box comes the first again: with five boxes, 5 % 5 + 1 = 1. Credit beyond the
  // target is kept.
  book.box = (id % T_TjhfAward_Table.getAllVo().length) + 1;
  const { list } = winners();
  list.unshift({ value: box.target, name: player.name });
  // The newest is in front, so cutting the list drops the oldest.
  list.length = WINNERS;
  game.keepShared('catalogueWinners');
  game.save(player);
  session.send('TjhfBoxAwardRes', { code: DONE, items, nextId: book.box });
};

/** The lesson has come further; boxes claimed on the way stay paid, and draws that levels brought are kept. */
const goOn = (session: Session, step: number): void => {
  const { player } = session;
  const book = bookOf(player);
  const next = LESSON[step];
  // Unknown steps, repeated ones and steps back change nothing.
  if (!next || step <= book.step || book.shownOn < 0) return;
  const before = LESSON[book.step];
  // Steps may be skipped, so crossing 11 is what pays, not landing on it. It happens once, as the
  // step never goes down.
  if (book.step < PAID_AT && step >= PAID_AT) {
    give(player, PropEnum.GOLD, LESSON_COINS);
    tellCoins(session);
  }
  // Carries over how far the book differs from its step's row. With 12 credit at step 5, where the
  // row says 40, going to step 9 gives 90 + 12 - 40 = 62.
  const credit = next.credit + book.credit - before.credit;
  const draws = next.draws + book.draws - before.draws;
  // The corrected credit and draws come last, so they win over those of the row.
  Object.assign(book, next, { step, credit, draws });
  game.save(player);
};

export const orders = {
  图录: playerOrder('图录 玩家ID [次数]：打开众神图录；增加抽奖次数时跳过引导', (player, draws = 0) => {
    const book = bookOf(player);
    // Draws can't be used during the lesson, so adding some moves the player straight to its end.
    // This sets the draws to 0 first, without the coins of step 11.
    if (draws && book.step < OVER) Object.assign(book, LESSON[OVER], { step: OVER });
    book.draws += draws;
    comeUp(player);
    return `剩余 ${book.draws} 次`;
  }),
};

export const handlers: Handlers = {
  /** It comes up by itself in the hall: for a new level, and once a day while draws are left. */
  ClientParamReq({ player }, { type }) {
    if (type !== FROM_HALL) return;
    const book = bookOf(player);
    // Every new book holds the lesson's draws, so draws alone don't show that a player has begun.
    // It takes a later step or a counted catch.
    const hasBegun = book.step > 1 || Object.values(book.kinds).some(({ caught }) => caught);
    const isWaiting = hasBegun && book.draws > 0;
    if (T_TjhfKinds_Table.getAllVo().some((row) => isDue(book, row))) tell(player, CommonEnum.TJHF_RED);
    // A new level brings the window up even if it was already shown today; waiting draws do so
    // once a day.
    if (!book.isNew && (!isWaiting || book.shownOn === dayNumber())) return;
    comeUp(player);
  },
  TjhfReq(session, { type, id }) {
    const book = bookOf(session.player);
    // A step gets no answer of its own; the client asks for the state to see where it stands.
    if (type === STEP) goOn(session, id);
    else if (type === DRAW) draw(session);
    else if (type === CLAIM) claim(session, id);
    else if (type === STATE)
      session.send('TjhfInfoRes', {
        setp: book.step,
        isDouble: book.isDouble,
        mustTime: book.must,
        exp: book.credit,
        lotteryTime: book.draws,
        boxId: book.box,
        desc: winners().list,
      });
  },
  TjhfKindsReq(session, { type, id }) {
    // Type 2 raises one kind; any other type lists them all.
    if (type === 2) {
      raise(session, id);
      return;
    }
    const book = bookOf(session.player);
    const infos = T_TjhfKinds_Table.getAllVo().map((row) => infoOf(book, row));
    session.send('TjhfKindsRes', { code: DONE, type: 1, infos });
  },
};
