/*
 * Checks against a running test server that a mail's gifts are given exactly once, whether it is
 * read twice or pushed out by newer mails.
 */
import { expect, test } from 'vitest';
import { PropEnum } from '../../src/config/enums/items';
import { sendMail } from '../mails';
import { amountOf } from '../player';
import { newGuest, testServer } from '../testServer';

const server = testServer();

test('a mail arrives at once, and its gifts are given once however often it is read', async () => {
  const { client, player } = await newGuest(server.host);
  const order = `邮件 ${player.id} ${PropEnum.LOCK} 5`;
  await fetch(`http://${server.host}/order`, { method: 'POST', body: JSON.stringify({ order }) });
  // The client hasn't asked for its mails, so this is the server's own message.
  const [{ mailId, getItems }] = (await client.next('MailRes')).mails;
  expect(getItems[0]).toMatchObject({ itemId: PropEnum.LOCK, count: 5 });

  const before = amountOf(player, PropEnum.LOCK);
  // The second tap must be answered as well, or `ask` would wait in vain; only the gift mustn't
  // come again.
  for (let tap = 0; tap < 2; tap++) await client.ask('MailReadMessage', { mailId }, 'MailReadMessage');
  expect(amountOf(player, PropEnum.LOCK)).toBe(before + 5);
  expect((await client.ask('MailReq', { maxId: 0 }, 'MailRes')).mails[0].isRead).toBe(1);
});

test('a mail that made room for others has given its gifts, and can still be read where it is listed', async () => {
  const { client, player } = await newGuest(server.host);
  const before = amountOf(player, PropEnum.LOCK);
  // This sends 101 mails, one more than fit, so the first is dropped and its lock is booked at
  // that moment.
  for (let i = 0; i <= 100; i++) sendMail(player, 1, [''], [{ itemId: PropEnum.LOCK, count: 1 }]);
  const [{ mailId }] = (await client.next('MailRes')).mails;
  await client.ask('MailReadMessage', { mailId }, 'MailReadMessage');
  // The single lock is from the dropped mail: reading it adds none, and the other hundred still
  // hold theirs.
  expect(amountOf(player, PropEnum.LOCK)).toBe(before + 1);
});
