import { type T_ACDuanwu, T_ACDuanwu_Table, T_ACDuanwuRank_Table } from '../../src/config/draws';
import { PropEnum } from '../../src/config/enums/items';
import type { AppMsg } from '../../src/proto';
import { Board, rivalsBetween } from '../boards';
import { pick } from '../calendar';
import { nowSeconds } from '../clock';
import { type Content, type Handlers, refuse, type Session } from '../connection';
import { type EventRow, runOf, stateOf } from '../events';
import { game } from '../game';
import { seesHidden } from '../hiddenPanels';
import { sendMail } from '../mails';
import { Deed, happened } from '../news';
import { giveAll, type PlayerData, take } from '../player';
import { botName } from '../room/Bots';

const PRICE = 5e9;
const COUNTS: readonly number[] = [1, 10, 30, 100];
const [INFO, RANK, DRAW] = [1, 2, 3];
const PLACE_MAIL = 49;
/** What stands on a cell instead of an item. */
const [GOLD_CARD, SILVER_CARD, LUCK] = [1, 2, 3];
/** The chance of each cell. */
const CHANCES = [2, 16, 14, 12, 14, 8, 5, 14, 0.3, 3, 0.15, 12];
/** What two cards bring of the hoard, by how many of them are golden. */
const SHARES = [0.05, 0.1, 0.3];
/** The hoard begins with so much, and every draw adds to it. */
const [SEED, SHARE_OF_DRAW] = [1e11, 1e9];
/** All others who hope for luck: together they reach the highest step late in a run. */
const CROWD = 32e6;
/** With so much luck in all, the prizes of the places are so many times as high. */
const STEPS: readonly [luck: number, times: number][] = [
  [30e6, 8],
  [25e6, 5],
  [20e6, 4],
  [15e6, 3],
  [10e6, 2],
  [0, 1],
];

interface Toad {
  card: number;
  luck: number;
}
interface Hoard {
  coins: number;
  winner: string;
  won: number;
}
/** A week of draws at the toad's hoard. */
export const goldenToad: EventRow<Toad> = {
  name: 'goldenToad',
  days: 7,
  every: 7,
  settle(run) {
    const times = timesOf(CROWD);
    const places = T_ACDuanwuRank_Table.getAllVo();
    board.places(run.no).forEach(([playerId], i) => {
      const award = places.find(({ rank }) => i < rank)?.award;
      const player = award && game.player(playerId);
      const gift = award && { itemId: award.itemId, count: award.count * times };
      if (player && gift) sendMail(player, PLACE_MAIL, [`${i + 1}`, '福气', `${i + 1}`], [gift]);
    });
  },
};
export const events = [goldenToad];
const board = new Board(
  'luck',
  goldenToad,
  rivalsBetween('luck rivals', { best: 100_000, last: 1000 }, T_ACDuanwuRank_Table.getAllVo),
);
const toadOf = (player: PlayerData): Toad | undefined => stateOf(player, goldenToad, () => ({ card: 0, luck: 0 }));
const hoard = (): Hoard =>
  game.shared<Hoard>('hoard', () => ({ coins: SEED, winner: botName(), won: Math.round(SEED * SHARES[0]) }));
const timesOf = (luck: number): number => STEPS.find(([from]) => luck >= from)?.[1] ?? 1;
const allLuck = (): number => {
  const run = runOf(goldenToad);
  return run ? Math.floor((CROWD * (nowSeconds() - run.start)) / (run.end - run.start)) : 0;
};

/** One cell; who has found a card finds no second one in the same turn. */
const drawCell = (hasCard: boolean): T_ACDuanwu =>
  pick(T_ACDuanwu_Table.getAllVo(), ({ awardid }, i) => (hasCard && awardid <= SILVER_CARD ? 0 : CHANCES[i]));

/** A card waits for its partner; two bring their share of the hoard. */
const pair = (player: PlayerData, toad: Toad, card: number): number => {
  if (!toad.card) {
    toad.card = card;
    return 0;
  }
  const golden = [toad.card, card].filter((one) => one === GOLD_CARD).length;
  const pool = hoard();
  const share = Math.floor(pool.coins * SHARES[golden]);
  toad.card = 0;
  Object.assign(pool, { coins: pool.coins - share, winner: player.name, won: share });
  giveAll(player, [{ itemId: PropEnum.GOLD, count: share }]);
  return share;
};

const infoOf = ({ card, luck }: Toad): Content<AppMsg.ACGoodsRes> => {
  const { coins, winner, won } = hoard();
  return { cards: card, allScore: allLuck(), score: luck, curPlayer: winner, curAward: won, bigAward: coins };
};
/** Who leads, and how much luck each further place asks for. */
const ranksFor = (player: PlayerData): Content<AppMsg.RankDataMessage>[] => {
  const places = board.places();
  const own = board.listFor(player, 0);
  return [
    ...T_ACDuanwuRank_Table.getAllVo().map(({ rank }) => {
      const [, entry] = places[rank - 1] ?? [];
      return { rank, rankValue: entry?.value ?? 1, name: entry?.name ?? '' };
    }),
    ...own,
  ];
};

const draw = (session: Session, toad: Toad, count: number): void => {
  const { player } = session;
  const cells: T_ACDuanwu[] = [];
  for (let i = 0; i < count; i++) cells.push(drawCell(cells.some(({ awardid }) => awardid <= SILVER_CARD)));
  hoard().coins += SHARE_OF_DRAW * count;
  const card = cells.find(({ awardid }) => awardid <= SILVER_CARD)?.awardid;
  const getAward = card ? pair(player, toad, card) : 0;
  const luck = cells.reduce((sum, cell) => (cell.awardid === LUCK ? sum + cell.count : sum), 0);
  if (luck) board.enter(player, (toad.luck += luck));
  giveAll(
    player,
    cells.flatMap(({ awardid, count: amount }) => (awardid > LUCK ? { itemId: awardid, count: amount } : [])),
  );
  happened(player, Deed.JOIN_ACTIVITY, 7, count);
  game.save(player);
  game.keepShared('hoard');
  const { coins, winner, won } = hoard();
  const awardList = cells.map(({ id }) => id);
  session.send('ACGoodsStartRes', {
    rate: count,
    bigAward: coins,
    getAward,
    awardList,
    curPlayer: winner,
    curAward: won,
  });
};

export const handlers: Handlers = {
  ACGoodsReq(session, { type, rateValue }) {
    const { player } = session;
    const toad = seesHidden(player) ? toadOf(player) : undefined;
    if (!toad) return;
    if (type === INFO) session.send('ACGoodsRes', infoOf(toad));
    if (type === RANK) session.send('GetRankDataRes', { ranklist: ranksFor(player) });
    if (type !== DRAW) return;
    if (COUNTS.includes(rateValue) && take(player, PropEnum.GOLD, PRICE * rateValue)) draw(session, toad, rateValue);
    else refuse(session);
  },
};
