import { T_BG2Award_Table, T_BG2Rank_Table } from '../../src/config/awards';
import { PropEnum } from '../../src/config/enums/items';
import { RequesetRoomState as Type } from '../../src/config/enums/status';
import type { Reward } from '../../src/config/table';
import { nextLeast, promise } from '../assured';
import { bracketBoard } from '../brackets';
import { pick, pickAt } from '../calendar';
import type { Handlers } from '../connection';
import { between } from '../dice';
import { game } from '../game';
import { Deed, happened } from '../news';
import type { Offer } from '../offers';
import { giveAll, type PlayerData, take } from '../player';
import { FINDS } from '../room/finds';
import { spreadPrizes } from './bag';

const MOST = 3000;
const [DONE, FAILED] = [0, 1];
/** The best chests of a day count. */
const COUNTED = 3;

/** How often each prize comes, in percent, and each of its tiers, the best first. */
const PRIZES: Readonly<Record<number, number>> = {
  [PropEnum.GOLD]: 30,
  [PropEnum.RAGE]: 30,
  [PropEnum.CLONE]: 30,
  [PropEnum.BRONZE_WARHEAD]: 9,
  [PropEnum.SILVER_WARHEAD]: 1,
};
const TIERS = [1, 2, 4, 8, 15, 20, 25, 25];
const SECOND = 0.25;

/** A chest comes with twice its worth of coins at the least. */
const CHEST_PLAY = 3 * FINDS[PropEnum.CHEST];
/** What the best of so many chests have together, on average. */
const bestOf = (chests: number): number =>
  chests < COUNTED ? (chests * MOST) / 2 : MOST * (COUNTED - (COUNTED * (COUNTED + 1)) / 2 / (chests + 1));
const board = bracketBoard({
  name: 'dragonChests',
  title: '龙晶排行榜',
  days: 1,
  rows: () => T_BG2Rank_Table.getAllVo(),
  scored: (play) => bestOf(play / CHEST_PLAY),
});
export const events = [board.event];
export const ranks = { 3: board.rank };

/** Keeps a chest among the day's best, when it is one of them. */
const count = (player: PlayerData, crystals: number): void => {
  const known = JSON.parse(board.scoreOf(player).other ?? '[]') as number[];
  const best = [...known, crystals].sort((one, other) => other - one).slice(0, COUNTED);
  const place = board.placeOf(player);
  board.enter(
    player,
    best.reduce((sum, one) => sum + one),
    JSON.stringify(best),
  );
  const rank = board.placeOf(player);
  if (rank === place) return;
  game.tell(player, 'DragonRankChange', { rank });
};

/** One prize, now and then a second one of another kind. */
const drawPrizes = (): Reward[] => {
  const rows = T_BG2Award_Table.getAllVo().filter(({ award }) => award in PRIZES);
  const first = pick(rows, ({ award }) => PRIZES[award]);
  const others = rows.filter((row) => row !== first);
  const won = Math.random() < SECOND ? [first, pick(others, ({ award }) => PRIZES[award])] : [first];
  return won.flatMap((row) => {
    const amount = row.count[pickAt(TIERS)];
    // The last tier of warheads and cards is empty.
    return amount ? { itemId: row.award, count: amount } : [];
  });
};

export const handlers: Handlers = {
  SimpleRoomMessage: board.tellIn(Type.ROOM3),
  OpenDragonBoxReq(session) {
    const { player } = session;
    if (!take(player, PropEnum.CHEST, 1)) {
      session.send('OpenDragonBoxRes', { status: FAILED });
      return;
    }
    const crystals = between(nextLeast(player, 'chests'), MOST);
    const prizes = drawPrizes();
    const getItems = [{ itemId: PropEnum.CRYSTAL, count: crystals }, ...prizes];
    giveAll(player, getItems);
    happened(player, Deed.USE_ITEM, PropEnum.CHEST);
    count(player, crystals);
    game.save(player);
    spreadPrizes(player, PropEnum.CHEST, prizes);
    session.send('OpenDragonBoxRes', { status: DONE, getItems, rank: board.placeOf(player) });
  },
};

/** The packs of the first room and of this one promise good chests. */
const [small, large] = [promise('chests', 800, 50), promise('chests', 1200, 100)];
export const offers: Record<number, Offer> = { 42: small, 43: large, 153: small, 154: large };
