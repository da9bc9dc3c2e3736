/*
 * Picks a room by two tests, the gun the player owns and the purse that the season plays for. It
 * works from the hall alone and either enters a room or shows one tip.
 */
import { RequesetRoomState as Room } from '../../config/enums/status';
import { T_FishKinds_Table } from '../../config/fish';
import { T_RoomType_Table } from '../../config/rooms';
import { gotoRoom } from '../../core/session/GlobalManager';
import { um } from '../../core/session/player';
import { popTips } from '../../core/ui/tips';

const [COIN_ROOMS, ENERGY_ROOMS] = [
  [Room.ROOM6, Room.ROOM5],
  [Room.EnergyRoom_High, Room.EnergyRoom_Normal],
];

/** Leads from the hall to the best room in which a boss swims, or says what is missing. */
export const hunt = (boss: number, forEnergy: boolean): void => {
  const player = um();
  if (player.getRoomType() !== Room.HALL) {
    popTips('已经在房间中');
    return;
  }
  // An unknown boss has no rooms, so the loop is skipped and the first tip stands.
  const home = T_FishKinds_Table.getVoByKey(boss)?.containRoomId.split(',').map(Number) ?? [];
  const purse = forEnergy ? player.getEnergys() : player.getCoins();
  let missing = '炮倍不足';
  for (const roomType of (forEnergy ? ENERGY_ROOMS : COIN_ROOMS).filter((id) => home.includes(id))) {
    const room = T_RoomType_Table.getVoByKey(roomType);
    if (!room) continue;
    const hasGun = player.getMaxGunID() >= room.gunInterval[0];
    if (hasGun && purse >= room.minCoins) {
      gotoRoom(roomType, forEnergy, true);
      return;
    }
    // The last room tried decides the tip: a gun too weak for the better room but fit for the next
    // one ends with the tip about coins.
    missing = hasGun ? '金币不足' : '炮倍不足';
  }
  popTips(missing);
};
