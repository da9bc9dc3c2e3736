/*
 * Serves the fish book: sends it to the screen, pays finished steps as stars, and pays pages once
 * enough stars are gathered. Both step requests go through claim, which pays one step of one fish
 * and raises its step count. Pages add those counts up over all fish and move the book's page
 * forward. An order for operators enters catches by hand.
 */
import { isStepDone, type Logged, stepAward } from '../../src/config/collection';
import type { Reward } from '../../src/config/table';
import { tellBonuses } from '../bonuses';
import { bookOf, enter, entriesOf, isCollected, recordOf, rules } from '../collection';
import type { Handlers } from '../connection';
import { game } from '../game';
import { playerOrder } from '../orders';
import { giveAll, type PlayerData } from '../player';
import { shotCost } from '../room/guns';

const REFUSED = 1;
/** So many are entered at once: meanwhile nobody can play. */
const MOST = 10_000;

export const orders = {
  图鉴: playerOrder('图鉴 玩家ID 鱼ID [次数]：记入图鉴，下次进入大厅或渔场时可见', (player, fishId, times = 1) => {
    if (!isCollected(fishId)) return '图鉴里没有这种鱼';
    const bet = shotCost(player.gunId);
    for (let i = 0; i < Math.min(MOST, times); i++) enter(player, fishId, bet, 2000 * bet);
    game.save(player);
    return `${fishId} 已捕获 ${recordOf(player, fishId).totalKillTimes} 次`;
  }),
};

/** Pays the next step of a fish, when it is done. */
const claim = (player: PlayerData, fishId: number): Reward[] | undefined => {
  // Pays at most one step per call, even when several are done; callers ask again for the next.
  const record = recordOf(player, fishId);
  if (!isStepDone(rules(), fishId, record)) return undefined;
  const [itemId, count] = stepAward(rules(), fishId, record.curTaskId);
  bookOf(player).fish[fishId].steps++;
  const items = [{ itemId, count }];
  giveAll(player, items);
  game.save(player);
  return items;
};
/**
 * A star is a paid step: fish with 3 and 5 steps paid make 8 stars.
 */
const starsOf = (player: PlayerData): number =>
  Object.values(bookOf(player).fish).reduce((sum, { steps }) => sum + steps, 0);

/** No step asks for more catches. */
const ASKED = 50;
/** Screens may count each entry as one catch: as many as a step asks for are told one by one, the dearest first. */
const singly = (log: readonly Logged[]): Logged[] => {
  // The allowance is shared by the whole log. If the dearest entry stands for 3 catches and the
  // next for 60, the first becomes two singles and a rest of 1, leaving 48; the second becomes 48
  // singles and a rest of 12. The sum stays 63, and the result has at most 50 entries more than
  // the log.
  let left = ASKED;
  // Sorting works in place, so a copy is sorted and the kept log stays in its order.
  const byBet = [...log].sort(([, one], [, other]) => other - one);
  return byBet.flatMap(([fishId, bet, multiple, times = 1]) => {
    const single = Math.min(left, times - 1);
    left -= single;
    return [...Array<Logged>(single).fill([fishId, bet, multiple]), [fishId, bet, multiple, times - single]];
  });
};

export const handlers: Handlers = {
  CollectInitPush(session) {
    const { player } = session;
    const fishInfo = entriesOf(player).map(({ fishId, steps, log }) => ({
      fishId,
      gotAwdId: steps,
      killLog: JSON.stringify(singly(log)),
    }));
    session.send('CollectInitPush', { cfgJson: '{}', fishInfo, pbIdx: bookOf(player).page });
  },
  GetBCOneTaskReq(session, { fishId }) {
    const items = claim(session.player, fishId);
    session.send('GetBCOneTaskRes', { errCode: items ? 0 : REFUSED, items });
  },
  GetManyFishTaskReq(session, { fishIds }) {
    // The Set drops repeated fish, so one request pays one step per fish however often it is
    // named.
    const awardList = [...new Set(fishIds)].map((fishId) => {
      const items = claim(session.player, fishId);
      return { fishId, items, success: !!items };
    });
    session.send('GetManyFishTaskRes', { awardList });
  },
  /** The screen asks for the highest page that was reached: those before it are paid as well. */
  GetBCTotalPbAwardReq(session, { pbIdx }) {
    const { player } = session;
    const book = bookOf(player);
    const stars = starsOf(player);
    const due = (rules().totalPbAward ?? []).filter(
      (page) => page.pbIdx > book.page && page.pbIdx <= pbIdx && page.totalStar <= stars,
    );
    if (due.length) {
      // The last page due becomes the new mark, which relies on the table listing pages by rising
      // pbIdx. With the mark at 1, a request for 3 and stars enough for 2, page 2 is paid and the
      // mark becomes 2.
      book.page = due[due.length - 1].pbIdx;
      giveAll(
        player,
        due.map(({ propId, propNum }) => ({ itemId: propId, count: propNum })),
      );
      game.save(player);
      tellBonuses(session);
    }
    // Sent even when nothing was due: the lists are then empty and pbIdx is the old mark.
    session.send('GetBCTotalPbAwardRes', {
      pbIdx: book.page,
      propIds: due.map(({ propId }) => propId),
      propNums: due.map(({ propNum }) => propNum),
    });
  },
};
