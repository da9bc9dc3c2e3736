/*
 * Pays rewards for the gun levels a player has reached, on a free track and on a second one opened
 * by a purchase. For each track only the last level paid is kept; what waits is worked out anew
 * from the best gun, these two marks and the purchase. The dot and the claim both rest on that one
 * calculation, so they agree.
 */
import { T_UpGunTY_Table } from '../../src/config/draws';
import { Goods } from '../../src/config/enums/goods';
import { OTHER_DOTS } from '../../src/config/eventList';
import type { Pair } from '../../src/config/table';
import { toRewards } from '../calendar';
import type { Handlers, Session } from '../connection';
import { type Due, tellDue } from '../due';
import type { EventRow } from '../events';
import { game } from '../game';
import { Deed, hearNews } from '../news';
import type { Offer } from '../offers';
import { giveAll, noted, type PlayerData } from '../player';
import { countBought } from '../purchases';

const PREMIUM = Goods.GUN_FUND;
const RED = OTHER_DOTS.gunFund;
const EVERYTHING = 3;
const [TAKEN, NOTHING] = [0, 1];

/**
 * Ids of the last level paid on each track; 0 means none yet.
 */
interface Fund {
  free: number;
  paid: number;
}
const fundOf = noted<Fund>('gunFund', () => ({ free: 0, paid: 0 }));
/** It never ends. */
export const gunFund: EventRow = { name: 'gunFund', days: 7, every: 7 };
export const events = [gunFund];

/**
 * Relies on rows sorted by gun, lowest first. Below the first row's gun the level is 0, and
 * nothing waits.
 */
const reachedBy = ({ maxGunId }: PlayerData): number =>
  T_UpGunTY_Table.getAllVo().findLast(({ gunId }) => gunId <= maxGunId)?.id ?? 0;
const isPaidBy = (player: PlayerData): boolean => countBought(player, PREMIUM) > 0;

/** What waits on both tracks. */
const waitingFor = (player: PlayerData): Pair[] => {
  // With level 3 reached, free at 3 and paid at 0, a buyer gets three rewards, all from the second
  // track.
  const { free, paid } = fundOf(player);
  const reached = reachedBy(player);
  const isPaid = isPaidBy(player);
  return T_UpGunTY_Table.getAllVo()
    .filter(({ id }) => id <= reached)
    .flatMap(({ id, muAward, tsAward }) => [...(id > free ? [muAward] : []), ...(isPaid && id > paid ? [tsAward] : [])])
    .filter(([itemId]) => itemId > 0);
};
const tell = (session: Session): void => {
  const { player } = session;
  const { free, paid } = fundOf(player);
  session.send('UpGunInfo', {
    curLv: reachedBy(player),
    muAwardId: free,
    tsAwardId: paid,
    isHas: Number(isPaidBy(player)),
  });
};

export const offers: Record<number, Offer> = {
  // It only opens the second track.
  [PREMIUM]: { times: 1, per: 'ever', gives: () => [], bought: tell },
};
export const due: Due = (player) => (waitingFor(player).length ? [[RED, 0]] : []);
hearNews((player, deed) => {
  if (deed === Deed.REACH_GUN) tellDue(player);
});

export const handlers: Handlers = {
  UpGunInfo: tell,
  UpGunGetAward(session, { type }) {
    const { player } = session;
    // Worked out before the marks move, since afterwards nothing would be waiting.
    const won = toRewards(waitingFor(player));
    if (type !== EVERYTHING || !won.length) {
      session.send('UpGunGetAward', { type, state: NOTHING });
      return;
    }
    const fund = fundOf(player);
    fund.free = reachedBy(player);
    // Without the purchase this mark stays behind, which lets a later buyer collect every level
    // from there on.
    if (isPaidBy(player)) fund.paid = fund.free;
    giveAll(player, won);
    game.save(player);
    session.send('UpGunGetAward', { type, state: TAKEN, endId: fund.free, addItem: won });
    // Nothing waits any more, so the dot has to be worked out again.
    tellDue(player);
  },
};
