import type { Reward } from '../src/config/table';
import { AppMsg } from '../src/proto';
import { nowSeconds } from './clock';
import { game } from './game';
import { give, noted, type PlayerData } from './player';

/** A gift in a mail; `days` above 0 make it end so long after it was taken. */
export type Gift = Reward & { days?: number };
interface Mail {
  id: number;
  template: number;
  params: string[];
  time: number;
  gifts: Gift[];
  isRead: boolean;
}
interface Box {
  lastId: number;
  mails: Mail[];
}
/** Beyond so many, read mails go first, the oldest before the others. */
const MOST = 100;

const boxOf = noted<Box>('mails', () => ({ lastId: 0, mails: [] }));
const messageOf = ({ id, template, params, time, gifts, isRead }: Mail): AppMsg.MailMessage =>
  new AppMsg.MailMessage({
    mailId: id,
    mailTemplateId: template,
    isRead: Number(isRead),
    params,
    time,
    getItems: gifts.map(({ itemId, count, days = 0 }) => new AppMsg.GetItem({ itemId, count, expried: days })),
  });

/** The mails that came after one; those already read have nothing to give. */
export const mailsOf = (player: PlayerData, after = 0): AppMsg.MailMessage[] =>
  boxOf(player)
    .mails.filter(({ id }) => id > after)
    .map(messageOf);

/** Writes to a player, who hears of it at once when he is here. `template` is a record of the mail texts; 1 is free text. */
export const sendMail = (player: PlayerData, template: number, params: string[], gifts: Gift[] = []): void => {
  const box = boxOf(player);
  const mail = { id: ++box.lastId, template, params, time: nowSeconds(), gifts, isRead: false };
  box.mails.push(mail);
  if (box.mails.length > MOST) {
    const oldest = box.mails.find(({ isRead }) => isRead) ?? box.mails[0];
    // What it had to give isn't lost with it.
    readMail(player, oldest.id);
    box.mails.splice(box.mails.indexOf(oldest), 1);
  }
  game.save(player);
  game.tell(player, 'MailRes', { mails: [messageOf(mail)] });
};

const LEFT = 47;
/**
 * Sends on what a player has earned in a part of an event and not taken, if there is anything. Its tickets come as they are:
 * the next run takes them, where they bring more than the coins for those left in the bag.
 */
export const sendLeft = (player: PlayerData, event: string, part: string, gifts: Gift[]): void => {
  if (gifts.length) sendMail(player, LEFT, [event, part], gifts);
};

/**
 * Reading a mail takes its gifts, once however often it is read; false when there was never such a mail. One that made room
 * for others counts as read: clients may still list it.
 */
export const readMail = (player: PlayerData, mailId: number): boolean => {
  const { mails, lastId } = boxOf(player);
  const mail = mails.find(({ id }) => id === mailId);
  if (mail && !mail.isRead) {
    mail.isRead = true;
    for (const { itemId, count, days } of mail.gifts) give(player, itemId, count, days);
    game.save(player);
  }
  return mailId > 0 && mailId <= lastId;
};
