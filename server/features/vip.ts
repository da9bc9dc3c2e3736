/*
 * Answers a turn of the VIP wheel: it uses up a turn, rolls a place by weight, lets the player's
 * powers raise the prize, then gives, saves and announces it. The weights and the rows of the
 * wheel table are matched by position, so both need the same order.
 */
import { PropEnum } from '../../src/config/enums/items';
import { T_Wheel_Table } from '../../src/config/offers';
import type { Handlers } from '../connection';
import { game } from '../game';
import { News, spread } from '../marquee';
import { giveAll } from '../player';
import { Power, raised } from '../powers';
import { takeWheelTurn } from '../vip';
import { nameOf, shownCount } from '../words';
import { isDear } from '../worth';

const NONE_LEFT = 0xffffffff;
/** How often each place of the wheel comes: the dearer, the rarer. */
const CHANCES = [1, 6, 18, 4, 18, 10, 8, 14, 14, 7];

export const handlers: Handlers = {
  VipWheelReq(session) {
    const { player, seat } = session;
    if (!takeWheelTurn(player)) {
      session.send('VipWheelRes', { state: NONE_LEFT });
      return;
    }
    // The weights add up to 100. A roll of 6.5 leaves 5.5 after the first place and -0.5 after the
    // second, so index 1 wins and the client hears `wheelId` 2.
    let left = Math.random() * CHANCES.reduce((sum, chance) => sum + chance, 0);
    // Should no place be found, the -1 becomes the first place instead of a missing row.
    const place = Math.max(
      0,
      CHANCES.findIndex((chance) => (left -= chance) < 0),
    );
    const { itemId, count } = T_Wheel_Table.getAllVo()[place];
    const addItems = raised(player, Power.Wheel, [{ itemId, count }]);
    giveAll(player, addItems);
    game.save(player);
    session.send('VipWheelRes', { state: 1, wheelId: place + 1, addItems });
    for (const prize of addItems.filter(isDear)) {
      spread(News.VIP_DRAW, player.vipLevel, player.name, nameOf(prize.itemId), shownCount(prize.itemId, prize.count));
    }
    // In a room nobody else tells the seat of its coins.
    if (seat?.playsForGold && itemId === PropEnum.GOLD) {
      seat.room.tell('RoomItemAdd', { uid: player.id, items: addItems });
    }
  },
};
