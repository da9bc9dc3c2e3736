/*
 * Gives out two gifts a day on request, each marked as taken by its own note in the player's daily
 * record. Those notes also decide what the state request reports and whether the player is shown
 * that something is due. Players who don't see the hidden panels get neither an answer nor a
 * notice.
 */
import { PropEnum } from '../../src/config/enums/items';
import { EVENTS } from '../../src/config/eventList';
import { type Handlers, refuse } from '../connection';
import { type Due, tellDue } from '../due';
import { game } from '../game';
import { seesHidden } from '../hiddenPanels';
import { dailyOf, giveAll, type PlayerData } from '../player';

const [STATE, FREE, DAILY] = [0, 1, 2];
const RED = EVENTS.newYearGift.red;
/** What each request brings, once a day. */
const GIFTS: Readonly<Record<number, { note: string; itemId: number; count: number }>> = {
  [FREE]: { note: 'newYearFree', itemId: PropEnum.RAGE, count: 5 },
  [DAILY]: { note: 'newYear', itemId: PropEnum.GOLD, count: 1e8 },
};
/**
 * Throws for a type that has no gift, so callers check that first.
 */
const waits = (player: PlayerData, type: number): boolean => !dailyOf(player)[GIFTS[type].note];

export const due: Due = (player) =>
  seesHidden(player) && (waits(player, FREE) || waits(player, DAILY)) ? [[RED, 0]] : [];

export const handlers: Handlers = {
  GetGQLimitReq(session, { type }) {
    const { player } = session;
    if (!seesHidden(player)) return;
    if (type === STATE) {
      const { itemId, count } = GIFTS[DAILY];
      // A 1 means that the gift can still be taken, not that it was.
      const [isFreeGet, isGet] = [FREE, DAILY].map((gift) => Number(waits(player, gift)));
      session.send('GetGQLimitRes', { type, isFreeGet, isGet, list: [{ itemId, count }] });
      return;
    }
    const gift = GIFTS[type];
    if (!gift || !waits(player, type)) return refuse(session);
    const { note, itemId, count } = gift;
    dailyOf(player)[note] = 1;
    giveAll(player, [{ itemId, count }]);
    game.save(player);
    session.send('GetGQLimitRes', { type, list: [{ itemId, count }] });
    // Sent after the note is set; the notice stays until both gifts are taken.
    tellDue(player);
  },
};
