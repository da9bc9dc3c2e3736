import { T_Ft_Shop_Table } from '../../src/config/draws';
import type { Handlers, Session } from '../connection';
import { type Due, tellDue } from '../due';
import { type EventRow, runOf } from '../events';
import { handOverFree } from '../handOver';
import type { Offer } from '../offers';
import type { PlayerData } from '../player';
import { purchasesOf } from '../purchases';

const KEY = 28;
const [FREE, RED, SHOP] = [319, 35, 4];
const GIFT = 2;

/** The laurel festival: two weeks in four. */
const laurel: EventRow = { name: 'laurel', days: 14, every: 28, params: () => [{ key: KEY, value: 1 }] };
export const events = [laurel];
const runs = (): boolean => !!runOf(laurel);

const packs = [FREE, ...T_Ft_Shop_Table.getAllVo().map(({ shopid }) => shopid)];
const boughtOf = (player: PlayerData) =>
  purchasesOf(player).flatMap(({ id, count }) => (packs.includes(id) ? { itemId: id, count } : []));
const tellPacks = (session: Session): void => session.send('ActYgslShopInfoRes', { list: boughtOf(session.player) });

export const offers: Record<number, Offer> = Object.fromEntries(
  [{ shopid: FREE, times: 1 }, ...T_Ft_Shop_Table.getAllVo()].map(({ shopid, times }) => [
    shopid,
    { times: times || Number.POSITIVE_INFINITY, per: 'day', may: runs, bought: tellPacks },
  ]),
);

export const due: Due = (player) =>
  runs() && !boughtOf(player).some(({ itemId }) => itemId === FREE) ? [[RED, SHOP]] : [];

export const handlers: Handlers = {
  ActYgslInfoReq(session, { type }) {
    if (type === SHOP) tellPacks(session);
  },
  ActYgslGetFreeGiftReq(session) {
    const addItem = handOverFree(session.player, FREE);
    if (!addItem.length) return;
    session.send('ActYgslAwardRes', { type: GIFT, addItem });
    tellPacks(session);
    tellDue(session.player);
  },
};
