import { RequesetRoomState as Room } from './enums/status';
import type { T_Endless } from './events';
import type { Pair } from './table';

const FOR_ENERGY: ReadonlySet<number> = new Set([
  Room.EnergyRoom_Normal,
  Room.EnergyRoom_Middle,
  Room.EnergyRoom_High,
  Room.WorldB1Room_Energy,
]);
/** What a link of the treasure chain holds where a player is: all of it, one amount of a box, or a pack to buy. */
export const paidIn = (
  { awardc, awardp }: T_Endless,
  room: number,
): { all: Pair[]; isBox: boolean; shopId?: number } => {
  const held = FOR_ENERGY.has(room) ? awardp : awardc;
  const all = held.filter((one): one is Pair => one.length === 2);
  return { all, isBox: all.length > 2, shopId: all.length ? undefined : held[0][0] };
};
