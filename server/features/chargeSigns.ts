/*
 * Pays out the awards of bought packs one entry per day. A sign request finds the pack's row,
 * checks that it was bought and is still open today, and hands out the entry that the pack's day
 * count points at. That count and the date beside it are kept in the player's notes; the red dot
 * and the list sent to the screen are worked out from them and from the purchases. After a payment
 * the player is saved, the award told and the dot refreshed.
 */
import { EVENTS } from '../../src/config/eventList';
import { T_Firstcharge_Table } from '../../src/config/welfare';
import { toRewards } from '../calendar';
import { dateOf } from '../clock';
import type { Handlers, Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, listed } from '../events';
import { game } from '../game';
import type { Offer } from '../offers';
import { giveAll, noted, type PlayerData } from '../player';
import type { PopUps } from '../popUps';
import { countBought } from '../purchases';

const { key: KEY, red: RED } = EVENTS.chargeSigns;
const NOW = 1;

/** How many of its days a pack has paid, and when it last did. */
interface Signed {
  days: number;
  last: string;
}
const allSigned = noted<Record<number, Signed>>('chargeSigns', () => ({}));
/**
 * Reading creates the entry, and the object returned is the stored one, so changing it changes the
 * note.
 */
const signedOf = (player: PlayerData, shopId: number): Signed => (allSigned(player)[shopId] ??= { days: 0, last: '' });
const isBought = (player: PlayerData, shopId: number): boolean => countBought(player, shopId) > 0;
/**
 * True as well for a pack that is used up: with three awards, days = 3 gives true on every date,
 * while days = 1 gives true just on the date in last.
 */
const isSigned = (player: PlayerData, { shopid, award }: { shopid: number; award: readonly unknown[] }): boolean => {
  const { days, last } = signedOf(player, shopid);
  return days >= award.length || last === dateOf();
};
/**
 * A pack that was never bought has days = 0, so one unbought pack with awards keeps the event
 * open.
 */
const isOver = (player: PlayerData): boolean =>
  T_Firstcharge_Table.getAllVo().every(({ shopid, award }) => signedOf(player, shopid).days >= award.length);

/** Always there, until a player has had all of it. */
const always: EventRow = {
  ...listed('chargeSigns'),
  params: (_run, player) => [{ key: KEY, value: Number(!isOver(player)) }],
};
export const events = [always];

/** Opens its window while something of it is for sale. */
const POP_UP = 1019;
export const popUps: PopUps = (player) =>
  T_Firstcharge_Table.getAllVo().some(({ shopid }) => !isBought(player, shopid)) ? [POP_UP] : [];

export const due: Due = (player) =>
  T_Firstcharge_Table.getAllVo().some((row) => isBought(player, row.shopid) && !isSigned(player, row))
    ? [[RED, 1]]
    : [];

const tell = (session: Session): void => {
  const { player } = session;
  const rows = T_Firstcharge_Table.getAllVo();
  session.send('ActFirstChargeInfoRes', {
    list: rows.flatMap(({ shopid }) =>
      isBought(player, shopid) ? { itemId: shopid, count: signedOf(player, shopid).days } : [],
    ),
    isSignList: rows.map((row) => Number(isSigned(player, row))),
  });
};

export const offers: Record<number, Offer> = Object.fromEntries(
  [304, 305, 306].map((shopId): [number, Offer] => [shopId, { times: 1, per: 'ever', bought: tell }]),
);

export const handlers: Handlers = {
  ActFirstChargeInfoReq: tell,
  ActFirstChargeSignReq(session, { shopId }) {
    const { player } = session;
    const row = T_Firstcharge_Table.getAllVo().find(({ shopid }) => shopid === shopId);
    if (row && isBought(player, shopId) && !isSigned(player, row)) {
      const signed = signedOf(player, shopId);
      // Read before the count goes up: with days = 0 this pays award[0], and the next date pays
      // award[1].
      const addItem = toRewards(row.award[signed.days]);
      signed.days++;
      signed.last = dateOf();
      giveAll(player, addItem);
      game.save(player);
      session.send('ActFirstChargeAwardRes', { type: NOW, addItem });
      tellDue(player);
    }
    // Runs after a refusal too, so the screen gets the current state either way.
    tell(session);
  },
};
