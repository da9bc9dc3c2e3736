/*
 * Runs a daily gift in stages: the player opens a stage's cards, chooses one, waits the minutes it
 * asks for and claims it, which leads to the next stage. GetTomorrowReq takes these steps in that
 * order, and a step out of turn changes nothing. Progress is the state of a one-day event, while
 * the row of full days is kept in the player's notes because it has to outlast the day.
 */
import { T_Tomorrow_Table } from '../../src/config/welfare';
import type { AppMsg } from '../../src/proto';
import { toRewards } from '../calendar';
import { dayNumber, nowSeconds } from '../clock';
import type { Content, Handlers } from '../connection';
import { type EventRow, stateOf } from '../events';
import { game } from '../game';
import { playerOrder } from '../orders';
import { give, giveAll, isOwned, type PlayerData } from '../player';

const [BOX, CHOOSE, CLAIM] = [1, 2, 3];
const [OPEN, WAITING, READY, PASSED] = [0, 2, 3, 4];
/** Over until midnight, running, and the answer to the day's last claim. */
const [OVER, RUNNING, LAST] = [-1, 0, 1];
/** So many full days in a row also bring these wings, once: a second pair would be paid out in coins. */
const [WINGS, ROW] = [80001, 7];

interface Gift {
  claimed: number;
  isDrawn: boolean;
  /** The card that was chosen, and when it is ready. */
  chosen?: { index: number; ready: number };
}
const day: EventRow<Gift> = { name: 'onlineGift', days: 1, every: 1 };
export const events = [day];
const giftOf = (player: PlayerData): Gift => stateOf(player, day, (): Gift => ({ claimed: 0, isDrawn: false }))!;

/** Each stage deals the cards of one type, from 1 on. */
const cardsOf = ({ claimed }: Gift) => T_Tomorrow_Table.getAllVo().filter(({ type }) => type === claimed + 1);
/**
 * Takes the highest type in the table as the number of stages: with types up to 2 and one stage
 * claimed, 1 is left.
 */
const stagesLeft = ({ claimed }: Gift): number =>
  Math.max(...T_Tomorrow_Table.getAllVo().map(({ type }) => type)) - claimed;

/**
 * What the client is shown; the list of cards stays empty until the stage has been opened.
 */
const stateNow = (gift: Gift): Content<AppMsg.GetTomorrowRes> => {
  const { chosen, isDrawn } = gift;
  const mark = (index: number): number => {
    if (!chosen) return OPEN;
    if (chosen.index !== index) return PASSED;
    return chosen.ready > nowSeconds() ? WAITING : READY;
  };
  const leftCount = stagesLeft(gift);
  return {
    isEnd: leftCount ? RUNNING : OVER,
    cd: chosen?.ready ?? 0,
    leftCount,
    item: (isDrawn ? cardsOf(gift) : []).map(({ time, award }, index) => ({
      ...toRewards(award)[0],
      getCd: time,
      showType: mark(index),
    })),
  };
};

/**
 * With no card chosen the ready time counts as infinite, so the answer is false.
 */
export const isGiftReady = (player: PlayerData): boolean =>
  (giftOf(player).chosen?.ready ?? Number.POSITIVE_INFINITY) <= nowSeconds();

/** A day counts once all its stages are claimed. */
const finishDay = (player: PlayerData): boolean => {
  const today = dayNumber();
  const last = player.notes.onlineGiftDays as { day: number; count: number } | undefined;
  // A row of 6 that ended yesterday becomes 7 today; after a day left out it starts again at 1.
  const count = last?.day === today - 1 ? last.count + 1 : 1;
  player.notes.onlineGiftDays = { day: today, count };
  // Also true at 14, 21 and so on, which is why the caller checks whether the wings are owned.
  return count % ROW === 0;
};
/**
 * Needs a chosen card that is ready, which the handler has checked.
 */
const claim = (player: PlayerData, gift: Gift) => {
  // Read before claimed goes up, since cardsOf would then deal the next stage's cards.
  const won = toRewards(cardsOf(gift)[gift.chosen!.index].award);
  giveAll(player, won);
  gift.claimed++;
  gift.isDrawn = false;
  gift.chosen = undefined;
  // Looks at the stage after the one just claimed; without cards there, the day is done.
  const isLast = !cardsOf(gift).length;
  if (isLast && finishDay(player) && !isOwned(player, WINGS)) {
    give(player, WINGS, 1);
    won.push({ itemId: WINGS, count: 1 });
  }
  // The spread comes first so that isEnd can be replaced: the last claim answers 1 here, and later
  // requests that day get -1.
  return { ...stateNow(gift), isEnd: isLast ? LAST : RUNNING, getItem: won };
};

export const orders = {
  在线礼: playerOrder('在线礼 玩家ID：他选中的在线礼包马上可以领取', (player) => {
    const { chosen } = giftOf(player);
    if (!chosen) return '他还没有选择奖励';
    // Only ends the wait; the player still has to claim the card himself.
    chosen.ready = nowSeconds();
    game.save(player);
    return '重新打开窗口后可以领取';
  }),
};

export const handlers: Handlers = {
  /** What can't be done now is answered with how things stand. */
  GetTomorrowReq(session, { type, index }) {
    const { player } = session;
    const gift = giftOf(player);
    const { chosen, isDrawn } = gift;
    const cards = cardsOf(gift);
    // The test for cards keeps a day whose stages are all claimed from being opened again.
    if (type === BOX && !isDrawn && cards.length) gift.isDrawn = true;
    else if (type === CHOOSE && isDrawn && !chosen && cards[index]) {
      // The table gives minutes: a time of 7 makes the card ready 420 seconds from now.
      gift.chosen = { index, ready: nowSeconds() + cards[index].time * 60 };
    } else if (type === CLAIM && chosen?.index === index && chosen.ready <= nowSeconds()) {
      const answer = claim(player, gift);
      game.save(player);
      session.send('GetTomorrowRes', { type, ...answer });
      return;
    } else {
      // Type 0 tells the client that its request wasn't carried out; nothing has changed, so
      // nothing is saved.
      session.send('GetTomorrowRes', { type: 0, ...stateNow(gift) });
      return;
    }
    game.save(player);
    session.send('GetTomorrowRes', { type, ...stateNow(gift) });
  },
};
