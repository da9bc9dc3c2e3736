/*
 * Answers what is left in the exchange, and sells goods for fish tickets or for cards. A sale for
 * tickets passes its checks first, and only then takes the price, gives the good, counts it and
 * saves, so a refused one moves no goods or tickets. The limits are counted with the player: in
 * the daily record under `ex` and the good's id, in `notes.exchangedOnce`, and for cards in
 * `energyGoods`.
 */
import { BagItemType, PropEnum } from '../../src/config/enums/items';
import { T_Energyex_Table, T_Ex_Table, T_Item_Table } from '../../src/config/general';
import type { Handlers } from '../connection';
import { game } from '../game';
import { News, spread } from '../marquee';
import { exchange } from '../packs';
import { useCode } from '../phoneCodes';
import { dailyOf, give, noted, take, totals } from '../player';
import { nameOf, shownCount } from '../words';
import { isDear } from '../worth';

const CARD = 10_013;
const ONCE = 29;
/** What the exchange has of each good in a day, where that is limited. */
const STOCK = 10;
const [DONE, TOO_FEW, NO_PHONE, BAD_CODE, SOLD_OUT, HAD_IT] = [1, 2, 3, 5, 6, 7];

/**
 * Both the list and the sale go through this, so a good that is not listed can't be bought by its
 * id either.
 */
const listed = () => T_Ex_Table.getAllVo().filter(({ isItem, sort }) => isItem && sort !== -1);
/** Vouchers are as good as money: they need a code that goes to the player's phone. */
const needsCode = (itemId: number): boolean => {
  const type = T_Item_Table.getVoByKey(itemId)?.type;
  return type === BagItemType.YH_TICKET || type === BagItemType.DK_TICKET;
};

/** How often a player has had each of the goods for cards. */
const energyGoods = noted<Record<number, number>>('energyGoods', () => ({}));

export const handlers: Handlers = {
  ExInfoReq(session) {
    const daily = dailyOf(session.player);
    // A player who has had 3 of a good sees 7. Goods with `isItem` 1 may be had more than ten
    // times, so the count is kept from falling below 0.
    const kucun = listed().map(({ id }) => ({ itemId: id, count: Math.max(0, STOCK - (daily[`ex${id}`] ?? 0)) }));
    session.send('ExInfoRes', { kucun, canEx1: session.player.notes.exchangedOnce ? 0 : 1 });
  },
  ExchangeHFReq(session, { exId, code }) {
    const { player } = session;
    const good = listed().find(({ id }) => id === exId);
    const daily = dailyOf(player);
    const had = daily[`ex${exId}`] ?? 0;
    const refuse = (state: number): void => session.send('ExchangeHFRes', { state, exid: exId });
    // An unknown good has to be refused first, since the checks below read its price and kind.
    if (!good || player.vipLevel < good.vip) return refuse(0);
    if (exId === ONCE && player.notes.exchangedOnce) return refuse(HAD_IT);
    if (good.isItem !== 1 && had >= STOCK) return refuse(SOLD_OUT);
    if (player.coupon < good.price) return refuse(TOO_FEW);
    if (needsCode(good.itemId)) {
      if (!player.phone) return refuse(NO_PHONE);
      // The code is tried last, so it is not touched when stock, tickets or phone already refuse
      // the sale.
      if (!useCode(player.id, [player.phone, code])) return refuse(BAD_CODE);
    }
    take(player, PropEnum.FISH_TICKIT, good.price);
    give(player, good.itemId, good.count);
    daily[`ex${exId}`] = had + 1;
    if (exId === ONCE) player.notes.exchangedOnce = true;
    game.save(player);
    session.send('MajorParameterChange', totals(player));
    // Vouchers are dear by what they cost.
    if (isDear({ itemId: PropEnum.FISH_TICKIT, count: good.price })) {
      spread(
        News.EXCHANGE,
        player.vipLevel,
        player.name,
        `${nameOf(good.itemId)}x${shownCount(good.itemId, good.count)}`,
      );
    }
    // Keeps the first three and the last four digits: 12345678901 becomes 123****8901.
    const phone = player.phone.replace(/^(\d{3})\d+(\d{4})$/, '$1****$2');
    session.send('ExchangeHFRes', {
      state: DONE,
      exid: exId,
      phone,
      getItem: { itemId: good.itemId, count: good.count },
    });
  },

  /** The client has taken the cards already: an answer without items gives them back. */
  EnergyShopReq(session, { id }) {
    const { player } = session;
    const good = T_Energyex_Table.getVoByKey(id);
    const price = good ? T_Energyex_Table.priceCount(good) : 0;
    // `exchange` runs only for a known good, so the price of 0 for an unknown one is not used.
    if (!good || !exchange(player, energyGoods(player), { id, price, times: good.limit }, CARD)) {
      session.send('EnergyShopRes', { id });
      return;
    }
    give(player, good.itemId, good.count);
    game.save(player);
    session.send('EnergyShopRes', { id, items: [{ itemId: good.itemId, count: good.count }] });
  },
};
