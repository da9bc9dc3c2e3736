import { PropEnum } from '../../config/enums/items';
import { type T_Gun, T_Gun_Table } from '../../config/guns';
import { T_RoomType_Table } from '../../config/rooms';
import { CONFIG } from '../CONFIG';
import { um } from './player';

const NO_GUNS: readonly [number, number] = [0, 0];
const ENERGY_GUNS_FROM = 33;
/** How many shots a purse of energy must hold for a gun to be offered. */
const SHOTS = 200;

const gunsOf = (roomType: number): readonly [lowest: number, highest: number] =>
  T_RoomType_Table.getVoByKey(roomType)?.gunInterval ?? NO_GUNS;

export const getMinGunByRoomType = (roomType: number): number => gunsOf(roomType)[0];
export const getMaxGunByRoomType = (roomType: number): number => gunsOf(roomType)[1];
export const verifyRoomGunRate = (roomType: number, gunId: number): boolean => gunId >= getMinGunByRoomType(roomType);
export const getMaxGunRate = (): number => T_Gun_Table.getVoByKey(um().getMaxGunID())?.bulletNum ?? 0;
/** Much opens with a certain gun. */
export const checkUserGunId = (gunId: number): boolean => um().getMaxGunID() >= gunId;

/** The highest gun that the player's energy can feed; the room's own when there is none. */
const energyGun = (highest: number): number => {
  const energy = um().getItemById(PropEnum.ENERGY)?.count || um().getEnergys();
  return (
    T_Gun_Table.getAllVo()
      .slice(1)
      .findLast(({ bulletNum }) => bulletNum < energy / SHOTS)?.id ?? highest
  );
};
/** The guns that a room offers. */
export const getGunListByRoomId = (roomType: number): T_Gun[] => {
  if (CONFIG.isMatch(roomType)) return [];
  const [lowest, highest] = gunsOf(roomType);
  const [from, to] = CONFIG.isNengheRoom(roomType) ? [ENERGY_GUNS_FROM, energyGun(highest)] : [lowest, highest];
  return T_Gun_Table.getAllVo().filter(({ id }) => id >= from && id <= to);
};
