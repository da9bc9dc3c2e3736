import { PropEnum } from '../../config/enums/items';
import { InRoomStatus, RequesetRoomState as Room } from '../../config/enums/status';
import { T_Gun_Table } from '../../config/guns';
import { isTooRich, type T_RoomType, T_RoomType_Table } from '../../config/rooms';
import { CONFIG } from '../CONFIG';
import { NotifyEnum } from '../NotifyEnum';
import { _Notification_ } from '../notify';
import { openUnlockRoomConfirm } from '../ui/dialogs';
import { changeRoom, startBossRoom } from './bossRoom';
import { sendIntoRoom } from './entry';
import { coinsHere } from './payouts';
import { um } from './player';
import { session } from './session';

const CLASSIC = 1;
const ENERGY = 2;

// ── Who may enter ────────────────────────────────────────────────────────────

/** The cards of the hall's classic page, from left to right. */
export const initRoomCards = (): void => {
  CONFIG.HALL_CLICSS_RK = [1, 2, 3, 8001, 4, 5, 6, 7].map((id) => ({ id, r: `zqhall_r${id}` }));
};

export const checkRoom = (room: Pick<T_RoomType, 'id' | 'minCoins' | 'maxCoins' | 'gunInterval'>): InRoomStatus => {
  const player = um();
  const isWeak = player.getMaxGunID() < room.gunInterval[0];
  const forEnergy = CONFIG.playsForEnergy(room.id);
  // Where the counter holds something else, only the server knows the player's coins.
  if (!forEnergy && coinsHere() !== PropEnum.GOLD) return isWeak ? InRoomStatus.NO_RATE : InRoomStatus.OK;
  const purse = forEnergy ? player.getEnergys() : player.getCoins();
  if (isTooRich(room, purse, player.getMaxGunID())) return InRoomStatus.TOO_COIN;
  if (isWeak) return InRoomStatus.NO_RATE;
  return purse >= room.minCoins ? InRoomStatus.OK : InRoomStatus.NO_COIN;
};

/** The highest room of a family that lets the player in; who finds no energy room looks among the classic ones. */
export const getCanGoRoomId = (energy: boolean): number => {
  const open = T_RoomType_Table.getRoomIdsByType(energy ? ENERGY : CLASSIC).findLast((id) => {
    const room = T_RoomType_Table.getVoByKey(id);
    return room && checkRoom(room) === InRoomStatus.OK;
  });
  return open ?? (energy ? getCanGoRoomId(false) : 0);
};

// ── Ways in ──────────────────────────────────────────────────────────────────

/** Tells what the player's gun or purse lacks for a room; false where it lacks nothing. */
export const lacksFor = (roomType: number, energy: boolean): boolean => {
  const room = T_RoomType_Table.getVoByKey(roomType);
  const status = room ? checkRoom(room) : InRoomStatus.OK;
  if (room && status === InRoomStatus.NO_RATE) {
    const multiple = T_Gun_Table.getVoByKey(room.gunInterval[0])?.bulletNum ?? 0;
    openUnlockRoomConfirm(roomType, `炮倍需要大于${CONFIG.expandGunRate(multiple)}才可进入`);
  } else if (room && status === InRoomStatus.NO_COIN) {
    const least = CONFIG.reconvertHB(room.minCoins);
    openUnlockRoomConfirm(roomType, `${energy ? '能量' : '金币'}需要大于${least}才可进入`);
  } else return false;
  return true;
};

/** Enters a room, or tells what is missing. Inside a room the server is asked first. */
export const gotoRoom = (
  roomType: number,
  isEnergy = false,
  direct = false,
  single = false,
  isSpecialNormal = false,
): boolean => {
  const needsVip = roomType === Room.EnergyRoom_Middle || roomType === Room.EnergyRoom_High;
  if (isEnergy && !isSpecialNormal && needsVip && um().getVipLevel() < CONFIG.unlockEnergy) {
    openUnlockRoomConfirm(roomType, `VIP${CONFIG.unlockEnergy}开启众神战场中级场`);
    return false;
  }
  if (lacksFor(roomType, isEnergy || isSpecialNormal)) return false;
  if (direct) sendIntoRoom(roomType, single);
  else {
    session.tRoomId = roomType;
    changeRoom();
  }
  return true;
};

/** Back to where the player last was, or to the best room that is open. */
export const quickStart = (): void => {
  const last = CONFIG.CACHE_ROOMID;
  const room = last === -1 ? undefined : (T_RoomType_Table.getVoByKey(last) ?? T_RoomType_Table.getVoByKey(1));
  const fits = room && checkRoom(room) === InRoomStatus.OK;
  const roomType = fits ? last : getCanGoRoomId(last > 5);
  if (roomType > 0) {
    _Notification_.send(NotifyEnum.OPEN_MAINVIEW_LOADING_AND_INTO_ROOM, { roomType, isSingle: false });
  }
};

export const gotoBossRoom = (roomType: number, direct = false): void => {
  if (direct) sendIntoRoom(roomType, false);
  else startBossRoom(roomType);
};

const COLORS: Readonly<Record<string, number>> = { 金币: 0xffc02f, 能量: 0xca0ef9 };
const FLOORS: Readonly<Record<number, readonly [least: number, purse: string]>> = {
  [Room.ROOM3]: [100_000_000, '金币'],
  [Room.ROOM4]: [450_000_000, '金币'],
  [Room.ROOM5]: [750_000_000, '金币'],
  [Room.ROOM6]: [1_500_000_000, '金币'],
  [Room.ROOM7]: [1_500_000_000, '金币'],
  [Room.EnergyRoom_Middle]: [2_000_000_000, '能量'],
  [Room.EnergyRoom_High]: [4_600_000_000, '能量'],
};
/** Advises a player whose purse has become small for the room. */
export const checkRoomCoins = (): void => {
  const floor = FLOORS[um().getRoomType()];
  const coins = um().getCoins();
  if (!floor || coins <= 0 || coins >= floor[0]) return;
  CONFIG.openCareTipsView([
    { text: '您携带' },
    { text: floor[1], color: COLORS[floor[1]] },
    { text: '数量过低，为了更好的游戏体验建议您前往较低炮倍房间游戏或使用弹头及游戏玩法道具哦~' },
  ]);
};
