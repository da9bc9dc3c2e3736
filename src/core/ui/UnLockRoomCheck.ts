import { InRoomStatus } from '../../config/enums/status';
import { CONFIG } from '../CONFIG';
import { offer } from '../guide/offers';
import { UserModel } from '../model/UserModel';
import { Director } from '../screens/Director';
import { Singleton } from '../util/Singleton';
import { popTips } from './tips';

const ZERO_GUN = 283;
const ROOM_FIRST = 1;
const FOR_COINS = 216;
const FIRST_PACKS = [27, 60, 61];
/** Which pack helps into which room. */
const BY_ROOM: Readonly<Record<number, number>> = { 3: ZERO_GUN, 4: 28, 5: 28, 6: 68, 7: 68, 3002: 215, 3003: 215 };
/** Up to how much was ever paid, and the pack that is the next step up from there. */
const BY_CHARGE: readonly (readonly [most: number, pack: number])[] = [
  [117, 113],
  [201, 112],
  [Number.POSITIVE_INFINITY, 111],
];

const zeroGun = (): void => CONFIG.openZeroGunGift();
const material = (id: number): void => CONFIG.openMaterialGift(id);
const paged = (id: number): void => CONFIG.openZSGift(id);
const PANELS: Readonly<Record<number, (id: number) => void>> = {
  [ZERO_GUN]: zeroGun,
  300: zeroGun,
  803: zeroGun,
  [ROOM_FIRST]: () => CONFIG.openRoomFirstGift(),
  28: material,
  68: material,
  111: paged,
  112: paged,
  113: paged,
  215: paged,
  [FOR_COINS]: (id) => CONFIG.openGBGiftView(id),
};

/** Which gift pack helps a player into a room that is closed to him; none for rooms that no pack opens. */
export const packFor = (player: UserModel, roomType: number, status = -1): number | undefined => {
  const zeroGift = player.getZeroGiftId();
  if (player.getMaxGunID() < CONFIG.zeroGunRate && !player.getLbBoughtById(zeroGift)) return zeroGift;
  if (status === InRoomStatus.NO_COIN) return FOR_COINS;
  if (roomType === 2) return player.subLbBought(FIRST_PACKS).length ? ROOM_FIRST : ZERO_GUN;
  if (roomType !== 3001) return BY_ROOM[roomType];
  if (player.getVipLevel() >= CONFIG.unlockEnergy) return 31;
  return BY_CHARGE.find(([most]) => player.getTatolChargeRMB() <= most)?.[1];
};

/** Answers who may not enter a room yet: with the reason, and a pack that helps. */
export class UnLockRoomCheck extends Singleton {
  private giftId?: number;

  check(roomType: number, text: string, status = -1): void {
    this.giftId = packFor(Director.getModelByKey(UserModel), roomType, status);
    this.openGift();
    popTips(text);
  }
  openGift(): void {
    const id = this.giftId;
    if (id !== undefined) offer(() => (PANELS[id] ?? ((pack) => CONFIG.openGiftCenter(0, pack)))(id));
  }
}
