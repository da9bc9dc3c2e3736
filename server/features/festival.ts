import { T_Year_Base_Table, T_Year_ExShop_Table, T_Year_Shop_Table } from '../../src/config/activities';
import { DRAW_ODDS, type Festival, festivals, POOL, SHARES } from '../../src/config/festivals';
import type { Lasting } from '../../src/config/seasons';
import type { Pair } from '../../src/config/table';
import { pick, toRewards } from '../calendar';
import { type Handlers, refuse, type Session } from '../connection';
import { tellDue } from '../due';
import { bandsOf, board, feast, festivalNow, NOS, type No, noNow, opensFor, openTo, runNow } from '../festival';
import { game } from '../game';
import { handOverFree } from '../handOver';
import { Deed, happened } from '../news';
import type { Offer } from '../offers';
import { exchange } from '../packs';
import { leadersOf } from '../places';
import { giveAll, type PlayerData, take } from '../player';
import { Power } from '../powers';
import { countBought } from '../purchases';
import { carry } from '../room/drops';
import { invite } from '../room/visits';
import { lazy, sumOf } from '../sums';
import { coinsIn } from '../worth';

const RANK = 15;
/** Tickets are so much of what the boss pays; with big guns every second catch has one. */
const PART = 0.25;
const LUCK = 0.5;
const ROOMS: ReadonlySet<number> = new Set([3, 4, 6, 7, 3001]);

export const events = [feast];
export const ranks = { [RANK]: ({ player }: Session) => leadersOf(board, player, bandsOf(noNow())) };

const bossNow = (): number => (runNow() ? festivalNow().boss : 0);
invite({ rooms: ROOMS, kindId: bossNow });

const worthOf = (itemId: number, count: number): number => coinsIn([{ itemId, count }]);
/** What a draw brings by its odds. All dresses are alike in that, and a treasure counts as the best it is exchanged for. */
const drawWorth = lazy(() => {
  const treasure = Math.max(
    ...T_Year_ExShop_Table.getAllVo().map(({ award1, price }) => {
      const [itemId, count] = award1.split('_').map(Number);
      return worthOf(itemId, count) / price;
    }),
  );
  const prizes = T_Year_Base_Table.getVoByKey(1)!.yhAward1.map(([itemId, count]) =>
    itemId === festivals[0].treasure ? treasure * count : worthOf(itemId, count),
  );
  return sumOf(prizes.map((worth, i) => worth * DRAW_ODDS[i])) / sumOf(DRAW_ODDS);
});
carry({
  itemId: () => festivalNow().ticket,
  // Who can't open the window has no use for them.
  chance: ({ room, player }, { kind }, _price, coins) =>
    ROOMS.has(room.type) && opensFor(player) && kind.id === bossNow()
      ? Math.min(LUCK, (PART * coins) / drawWorth())
      : 0,
  more: Power.MoreFestivalTickets,
  worth: drawWorth,
});

// ── The shop ─────────────────────────────────────────────────────────────────

const freeOf = ({ firstPack }: Festival): number => firstPack - 1;
const tellShop = (session: Session): void => {
  const { player } = session;
  const state = openTo(player);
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
/** A dress sells its own goods only. */
const isTurn =
  (no: No) =>
  (player: PlayerData): boolean =>
    !!runNow() && noNow() === no && opensFor(player);
export const offers: Record<number, Offer> = Object.fromEntries(
  NOS.flatMap((no): [number, Offer][] => [
    [freeOf(festivals[no - 1]), { times: 1, per: 'day', may: isTurn(no) }],
    ...T_Year_Shop_Table.getAllVo().map((row): [number, Offer] => [
      row[`shopid${no}`],
      { times: row.times, per: feast, may: isTurn(no), bought: tellShop },
    ]),
  ]),
);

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

// ── Answers ──────────────────────────────────────────────────────────────────

const range = (low: number, high: number): number => Math.round(low + Math.random() * (high - low));

export const handlers: Handlers = {
  YearFireReq(session, { num }) {
    const { player } = session;
    const state = openTo(player);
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
  YearExchangeReq: tellShop,
  YearExReq(session, { exId, poolNum }) {
    const { player } = session;
    const state = openTo(player);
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
    const addItem = opensFor(session.player) ? handOverFree(session.player, freeOf(festivalNow())) : [];
    session.send('YearKFreeShop', { state: Number(!addItem.length), addItem });
    tellShop(session);
  },
};
