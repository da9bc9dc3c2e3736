/*
 * Gives a player a few gifts of coins a day, and now and then a turn of the wheel or a throw of
 * the dice that multiplies one. Gifts feed both: the first of a day counts towards the wheel, and
 * each one counts towards the dice. The state is kept in the player's notes and read through
 * `stateOf`, which starts a new day when needed. Info, claims and the red dot all ask `isOpen`, so
 * they agree on what can be played.
 */
import { PropEnum } from '../../src/config/enums/items';
import { OTHER_DOTS } from '../../src/config/eventList';
import { pick } from '../calendar';
import { dateOf, nowSeconds } from '../clock';
import type { Handlers } from '../connection';
import { type Due, tellDue } from '../due';
import { game } from '../game';
import { playerOrder } from '../orders';
import { give, noted, type PlayerData } from '../player';

const RED = [OTHER_DOTS.fortune, 1] as const;
const [WHEEL, DICE, GIFT] = [0, 1, 2];
/** A gift in coins, how many there are a day and how many minutes lie between two. */
const BASE = 2e8;
/**
 * The dice are thus ready after two full days of gifts, the wheel after seven days with at least
 * one.
 */
const DAILY = 5;
const PAUSE = 30;
/** What opens the wheel, in days with a gift, and the dice, in gifts. */
const DAYS = 7;
const GIFTS = 10;
/** What they multiply the gift by, with its chance in percent. */
const CHANCES: Readonly<Record<number, readonly (readonly [bet: number, chance: number])[]>> = {
  [WHEEL]: [
    [1, 5],
    [2, 10],
    [3, 10],
    [4, 10],
    [5, 10],
    [6, 20],
    [10, 15],
    [20, 10],
    [40, 5],
    [100, 5],
  ],
  [DICE]: [
    [2, 15],
    [3, 20],
    [4, 20],
    [5, 20],
    [6, 20],
    [10, 5],
  ],
};

interface Fortune {
  day: string;
  /** Gifts of that day, and the last one's time. */
  today: number;
  /**
   * In seconds. It is only looked at once there was a gift today, so a new day starts without a
   * pause.
   */
  last: number;
  /** Since the wheel and the dice were played. */
  days: number;
  /**
   * It may grow past what the dice need. Playing them sets it to 0, and the surplus is lost.
   */
  gifts: number;
}
const fortuneOf = noted<Fortune>('fortune', () => ({ day: '', today: 0, last: 0, days: 0, gifts: 0 }));
const stateOf = (player: PlayerData): Fortune => {
  const state = fortuneOf(player);
  // Only the day's own count starts again. The progress towards wheel and dice is carried over,
  // even across days without a gift.
  if (state.day !== dateOf()) Object.assign(state, { day: dateOf(), today: 0 });
  return state;
};
const isOpen = (state: Fortune, type: number): boolean => {
  if (type === WHEEL) return state.days >= DAYS;
  if (type === DICE) return state.gifts >= GIFTS;
  // 30 minutes are 1800 seconds, and the gift opens at that very second.
  return type === GIFT && state.today < DAILY && (!state.today || nowSeconds() >= state.last + PAUSE * 60);
};
const told = ({ today, last, days, gifts }: Fortune) => ({
  baseGold: BASE,
  dayNum: today,
  dayLimit: DAILY,
  lastTime: last,
  limitTime: PAUSE,
  wheelMax: DAYS,
  wheelPro: Math.min(days, DAYS),
  diceMax: GIFTS,
  dicePro: Math.min(gifts, GIFTS),
});
export const due: Due = (player) =>
  [WHEEL, DICE, GIFT].some((type) => isOpen(stateOf(player), type)) ? [[...RED]] : [];

export const orders = {
  开运: playerOrder('开运 玩家ID：他的转盘和骰子都可以玩', (player) => {
    // Sets just the progress, so the day's gifts and their pause stay as they are.
    Object.assign(stateOf(player), { days: DAYS, gifts: GIFTS });
    game.save(player);
    return '重新打开开运福利即可看到';
  }),
};

export const handlers: Handlers = {
  HyflInfoReq(session) {
    session.send('HyflInfoRes', told(stateOf(session.player)));
  },
  HyflGetAwardReq(session, { type }) {
    const { player } = session;
    const state = stateOf(player);
    // A play that isn't open gets the true state back, which sets a stale panel right.
    if (!isOpen(state, type)) {
      session.send('HyflInfoRes', told(state));
      return;
    }
    // The chances of each table add up to 100. On average the wheel pays 13.15 gifts and the dice
    // 4.4, that is 2.63e9 and 8.8e8 coins.
    const [bet] = type === GIFT ? [1] : pick(CHANCES[type], ([, chance]) => chance);
    if (type === WHEEL) state.days = 0;
    else if (type === DICE) state.gifts = 0;
    else {
      // Has to come before `today` is raised, or no day would ever count.
      if (!state.today) state.days++;
      state.today++;
      state.gifts++;
      state.last = nowSeconds();
    }
    const award = { itemId: PropEnum.GOLD, count: BASE * bet };
    give(player, award.itemId, award.count);
    game.save(player);
    session.send('HyflGetAwardRes', { type, bet, addItem: [award], info: told(state) });
    tellDue(player);
  },
};
