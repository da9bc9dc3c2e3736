/*
 * Sells packs in three sizes and counts purchases for each until the size is full, which earns
 * extra weapon pieces. `savedOf` is the way to the stored progress: on the first call of a new day
 * it hands over what full sizes still hold and then moves to the current rows. The login, the
 * offers, the tier list and the claims all go through it, so none of them works with yesterday's
 * rows.
 */
import { EVENTS } from '../../src/config/eventList';
import { T_HDGB_Table } from '../../src/config/events';
import { dayNumber } from '../clock';
import { type Handlers, refuse, type Session } from '../connection';
import { type EventRow, listed, runOf } from '../events';
import { game } from '../game';
import type { Offer } from '../offers';
import { boughtOf, packOffers } from '../packs';
import { give, holdings, noted, type PlayerData, totals } from '../player';
import type { PopUps } from '../popUps';
import { canBuy } from '../purchases';

const PACKS = [216, 217, 218, 219, 234, 235, 236, 237];
const [LIST, TIERS, CLAIM] = [1, 2, 3];
const SIZES = 3;

/** Every week another weapon's pieces. */
const weaponPacks: EventRow = {
  ...listed('weaponPacks'),
  params: () => [EVENTS.weaponPacks, EVENTS.weaponTiers].map(({ key }) => ({ key, value: 1 })),
};
export const events = [weaponPacks];
const FROM_GUN = 15;
/** Of each window the first pack that is left. */
export const popUps: PopUps = (player) =>
  player.maxGunId < FROM_GUN
    ? []
    : [PACKS, sizes.map(({ ids }) => ids[0])].flatMap((all) => all.find((id) => canBuy(player, id)) ?? []);

/** How far a player is with each size; it outlives the day and the week. */
interface Saved {
  /**
   * Purchases of each size since its last extra, by position 0 to 2.
   */
  progress: number[];
  day: number;
  /**
   * Kept with the progress, so that a full size still brings the pieces it was bought for after
   * the week changes.
   */
  rows: number[];
}
/**
 * Run 5 with 12 rows starts at 15 % 12 = 3 and takes rows 3, 4 and 5. The slice doesn't wrap
 * around, so the number of rows has to be a multiple of `SIZES`.
 */
const rowsNow = (): number[] => {
  const all = T_HDGB_Table.getAllVo().map(({ id }) => id);
  const from = ((runOf(weaponPacks)?.no ?? 0) * SIZES) % all.length;
  return all.slice(from, from + SIZES);
};
const extraOf = (row: number) =>
  (T_HDGB_Table.getVoByKey(row)?.limitAward ?? []).map(([itemId, count]) => ({ itemId, count }));
const isFull = (saved: Saved, size: number): boolean =>
  saved.progress[size] >= (T_HDGB_Table.getVoByKey(saved.rows[size])?.limit ?? 0);

/** Takes what a full size brings. */
const takeExtra = (player: PlayerData, saved: Saved, size: number) => {
  // Back to 0 before anything is given, which makes the size no longer full and opens it for sale
  // again.
  saved.progress[size] = 0;
  const extra = extraOf(saved.rows[size]);
  for (const { itemId, count } of extra) give(player, itemId, count);
  game.save(player);
  return extra;
};
const allSaved = noted<Saved>('weaponPacks', () => ({ progress: [0, 0, 0], day: dayNumber(), rows: rowsNow() }));
/** With a new day comes what was left from the last. */
const savedOf = (player: PlayerData): Saved => {
  const saved = allSaved(player);
  if (saved.day === dayNumber()) return saved;
  saved.day = dayNumber();
  // Has to run before `rows` is replaced, since both the limit and the extra are read from the old
  // rows. A size that isn't full keeps its count: 2 of 3 today is still 2 tomorrow.
  const left = saved.progress.flatMap((_, size) => (isFull(saved, size) ? size : []));
  for (const size of left) takeExtra(player, saved, size);
  saved.rows = rowsNow();
  if (left.length) {
    // No request asked for these pieces, so each open connection is told of the new amounts, with
    // other fields when it sits in a room.
    for (const connection of game.connectionsOf(player.id)) {
      connection.send('MajorParameterChange', connection.seat ? holdings(player) : totals(player));
    }
  }
  return saved;
};
export const login = (player: PlayerData) => {
  savedOf(player);
  return {};
};

/**
 * Ids and limits come from the first three rows and serve every week; the week's own rows decide
 * the extra.
 */
const sizes = T_HDGB_Table.getAllVo()
  .slice(0, SIZES)
  .map(({ lbIdsc, lbIdsp, limit }) => ({ ids: [...lbIdsc, ...lbIdsp], times: limit }));
export const offers: Record<number, Offer> = {
  ...packOffers(
    PACKS.map((id) => ({ ids: [id], times: 1 })),
    { per: 'day' },
  ),
  ...Object.assign(
    {},
    ...sizes.map((row, size) =>
      packOffers([row], {
        per: 'day',
        // A full size can't be bought until its extra is claimed or a new day hands it over.
        may: (player) => !isFull(savedOf(player), size),
        bought({ player }) {
          savedOf(player).progress[size]++;
          game.save(player);
        },
      }),
    ),
  ),
};

const tellTiers = (session: Session): void => {
  const { player } = session;
  const { progress, rows } = savedOf(player);
  // The row id goes out as `itemId` and comes back as `shopid` in a claim.
  const list = rows.map((itemId, size) => ({
    itemId,
    count: boughtOf(player, sizes[size].ids).reduce((sum, { count }) => sum + count, 0),
    expried: progress[size],
  }));
  session.send('GBGiftRes', { type: TIERS, list });
};

export const handlers: Handlers = {
  GBGiftReq(session, { type, shopid }) {
    const { player } = session;
    if (type === LIST) session.send('GBGiftRes', { type, list: boughtOf(player, PACKS, true) });
    if (type === TIERS) tellTiers(session);
    if (type !== CLAIM) return;
    const saved = savedOf(player);
    // Gives -1 for a row that isn't among the player's current ones, which ends in a refusal.
    const size = saved.rows.indexOf(shopid);
    // `takeExtra` runs before the message is sent, so the pieces are given and saved by the time
    // the client hears of them.
    if (size >= 0 && isFull(saved, size)) session.send('GBGiftRes', { type, list: takeExtra(player, saved, size) });
    else refuse(session);
  },
};
