/*
 * Lists a player's mails, answers when one is read, and offers an order that sends one by hand.
 */
import { T_Item_Table } from '../../src/config/general';
import type { Handlers } from '../connection';
import { mailsOf, readMail, sendMail } from '../mails';
import { playerOrder } from '../orders';
import { holdings, totals } from '../player';

const FREE_TEXT = 1;

export const handlers: Handlers = {
  MailReq(session, { maxId }) {
    session.send('MailRes', { mails: mailsOf(session.player, maxId) });
  },
  /** Answered again when the first answer was lost: the totals tell what it gave. */
  MailReadMessage(session, { mailId }) {
    const { player, seat } = session;
    // A mail that `readMail` doesn't find gets no answer at all.
    if (!readMail(player, mailId)) return;
    session.send('MailReadMessage', { mailId });
    session.send('MajorParameterChange', seat ? holdings(player) : totals(player));
  },
};

export const orders = {
  邮件: playerOrder('邮件 玩家ID [物品ID 数量]：给他写一封信', (player, itemId = 0, count = 1) => {
    // An item id of 0, the default, means a letter without gifts and skips the check. Otherwise
    // the item must exist and the count be above 0; left out, it is 1.
    if (itemId && !(T_Item_Table.getVoByKey(itemId) && count > 0)) return '没有这种物品';
    sendMail(player, FREE_TEXT, ['这是一封来自潮汐猎手的问候。'], itemId ? [{ itemId, count }] : []);
    return `${player.name} 收到了一封信`;
  }),
};
