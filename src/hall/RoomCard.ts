/*
 * Draws the card of one room and hands a tap on it to the owner's callback with the room type. The
 * pictures are chosen once by that type, while fresh sets the line of conditions and the dimming,
 * and can be called again when the player's means have changed.
 */
import { InRoomStatus } from '../config/enums/status';
import { T_Gun_Table } from '../config/guns';
import { T_RoomType_Table } from '../config/rooms';
import { CONFIG } from '../core/CONFIG';
import { words } from '../core/kit';
import { checkRoom } from '../core/session/GlobalManager';
import { UIWrap } from '../core/ui/UIWrap';
import { group, picture, skinned } from '../engine/skin';

const DARKENS = 2;
/**
 * The inner card is laid out at 400 by 620 and shrunk; the outer group has the resulting size, 328
 * by 508.4.
 */
const SCALE = 0.82;

const RoomCardSkin = group({ width: 400 * SCALE, height: 620 * SCALE }).with({
  card: group({ width: 400, height: 620, scale: SCALE }).with({
    roomBmp: picture(),
    lifeBmp: picture('', { centerX: 0, y: 70 }),
    titleBmp: picture('', { centerX: 0, y: 434 }),
    conditionLab: words('', { centerX: 0, y: 521, size: 22, color: 0xfff3c4 }),
  }),
});

/** A classic room: a tap leads into it, or tells what is missing. */
export class RoomCard extends skinned(RoomCardSkin) {
  private readonly wrap = new UIWrap(this, false, DARKENS);

  constructor(
    readonly roomType: number,
    onTap: (roomType: number) => void,
  ) {
    super();
    this.roomBmp.key = `hall_room_${roomType}_png`;
    this.lifeBmp.key = `hall_life_${roomType}_png`;
    this.titleBmp.key = `hall_title_${roomType}_png`;
    // A locked card calls this too: the owner decides what follows.
    this.wrap.onClick = () => onTap(roomType);
    this.fresh();
  }
  fresh(): void {
    const room = T_RoomType_Table.getVoByKey(this.roomType);
    if (!room) return;
    // The low end of the room's gun range; a gun without a row counts as 0.
    const least = T_Gun_Table.getVoByKey(room.gunInterval[0])?.bulletNum ?? 0;
    const open = checkRoom(room) === InRoomStatus.OK;
    // Brings its own leading space, so a room that asks for no coins adds nothing to the line.
    const coins = room.minCoins ? ` ${CONFIG.reconvertHB(room.minCoins)}金币` : '';
    this.conditionLab.text = open ? '点击进入' : `需要${CONFIG.expandGunRate(least)}倍炮${coins}`;
    // Short words can be read on a phone too.
    this.conditionLab.size = room.minCoins && !open ? 22 : 28;
    this.card.alpha = open ? 1 : 0.82;
  }
  override destroy(): void {
    this.wrap.destroy();
    this.removeFromParent();
  }
}
