/*
 * Checks what a seat is told through LeftTaskMsg: prizes waiting in other windows go before
 * achievements, and a seat that never asked for its tasks is told nothing. The first test is one
 * long sequence in which every step changes what the card shows next.
 */
import { expect, test } from 'vitest';
import { skipDays } from '../days';
import { Deed, happened } from '../news';
import { stepRooms } from '../room/rooms';
import { enter, newGuest, testServer } from '../testServer';

const [KING, GIFT, ACHIEVEMENT] = [41, 42, 43];
const server = testServer();

test('prizes that wait in other windows come to the card before achievements, until they are taken or looked for', async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  Object.assign(player, { gunId: 10, maxGunId: 10 });
  const { room } = await enter(guest, 2);
  // Gives no id for an achievement, so the test doesn't depend on which one comes up.
  const card = async () => {
    const { taskOpen, taskInfo } = await room.next('LeftTaskMsg');
    return taskOpen === ACHIEVEMENT ? [taskOpen] : [taskOpen, taskInfo?.taskId];
  };
  room.send('RoomTaskStart', { type: 1 });
  expect(await card()).toEqual([ACHIEVEMENT]);
  happened(player, Deed.USE_ITEM, 40_014, 10);
  expect(await card()).toEqual([GIFT, 8]);
  // The king's prize goes first, even when the card already shows a gift.
  happened(player, Deed.FIRE_TODAY, 0, 500);
  expect(await card()).toEqual([KING, 3]);
  await room.ask('KingTaskRwdReq', { kingTaskId: 3 }, 'KingTaskRwdRes');
  // The card is looked at again only after the request is handled, in the room's own time, so the
  // room has to be stepped.
  stepRooms(100);
  expect(await card()).toEqual([GIFT, 8]);
  // Sending the message back means the card was taken: it leads to a prize once, though this one
  // is still unclaimed.
  room.send('LeftTaskMsg', { taskOpen: GIFT });
  expect(await card()).toEqual([ACHIEVEMENT]);
});

test('a room that hangs up no card hears nothing of its prizes, over midnight either', async () => {
  const guest = await newGuest(server.host);
  const { player } = guest;
  Object.assign(player, { gunId: 30, maxGunId: 30, energys: 1e12 });
  const { room } = await enter(guest, 3001);
  happened(player, Deed.USE_ITEM, 40_014, 10);
  skipDays(1);
  for (let shots = 0; shots < 20; shots++) happened(player, Deed.FIRE, 1e6);
  expect(await room.hears('LeftTaskMsg')).toBe(false);
});
