import { expect, test } from 'vitest';
import { InRoomStatus } from '../../config/enums/status';
import type { UserModel } from '../model/UserModel';
import { packFor } from './UnLockRoomCheck';

/**
 * The zero gift and the three first packs; with these bought, a row gets past the checks for them
 * unless it says otherwise.
 */
const ALL_BOUGHT = [803, 27, 60, 61];
const player = ({ gun = 20, vip = 0, paid = 0, bought = ALL_BOUGHT } = {}): UserModel =>
  ({
    getMaxGunID: () => gun,
    getVipLevel: () => vip,
    getTatolChargeRMB: () => paid,
    getZeroGiftId: () => 803,
    getLbBoughtById: (id: number) => bought.includes(id),
    subLbBought: (ids: number[]) => ids.filter((id) => !bought.includes(id)),
  }) as unknown as UserModel;

// Each row gives player, room, status and expected pack; -1 means no special status. The sums 117
// and 201 are the last that still belong to their step, and 202 is the first beyond.
test.each([
  [
    'a small gun that has no first pack gets it, whatever is missing',
    { gun: 14, bought: [] },
    3,
    InRoomStatus.NO_COIN,
    803,
  ],
  ['a card without enough coins offers weapon packs', {}, 4, InRoomStatus.NO_COIN, 216],
  ["a link without enough coins offers the room's own pack", {}, 4, -1, 28],
  ['room 2 offers the first packs until they are bought', { bought: [803, 27] }, 2, -1, 1],
  ['room 2 offers the gun when they are', {}, 2, -1, 283],
  ['energy, paid up to 117', { vip: 2, paid: 117 }, 3001, -1, 113],
  ['energy, paid up to 201', { vip: 2, paid: 201 }, 3001, -1, 112],
  ['energy, paid more', { vip: 2, paid: 202 }, 3001, -1, 111],
  ['energy from VIP 3 on', { vip: 3 }, 3001, -1, 31],
  ['a room that no pack opens', {}, 8001, -1, undefined],
])('%s', (_what, who, room, status, pack) => expect(packFor(player(who), room, status)).toBe(pack));
