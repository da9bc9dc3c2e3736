import {
  T_BossComing_Table,
  type T_Fish,
  T_Fish_Table,
  T_FishKinds_Table,
  T_FishRect_Table,
} from '../../src/config/fish';
import { games } from './games';

/** Function types whose catch is a plain payout. */
const PLAIN: ReadonlySet<number> = new Set([0, 1, 2, 6, 7, 8, 10, 11, 12, 13, 24]);
const CLASSIC: ReadonlySet<number> = new Set([1, 2, 3, 4, 5, 6, 7, 8001]);
/** What tasks ask for swims in the classic rooms, though the list of kinds names none. */
const WANTED = [
  133, 134, 136, 143, 144, 146, 147, 148, 149, 150, 208, 210, 219, 220, 222, 224, 226, 230, 607, 608, 609,
];

/** What swims elsewhere comes here, too: the festivals' bosses, and one that a task is about. */
const GUESTS: Readonly<Record<number, readonly number[]>> = { 5: [231], 3001: [136, 143, 144] };

/** Whether a kind is a body that stands in the middle of the pond, instead of a picture that swims. */
export const isStanding = ({ isBoss, resRunUrl }: T_Fish): boolean =>
  isBoss === 1 && T_FishRect_Table.getVoByKey(resRunUrl) === undefined;

/** What may swim in a room: all that its players can be shown. */
export const kindsOf = (roomType: number): T_Fish[] =>
  Object.values(T_FishKinds_Table.getAllVo())
    .filter(({ containRoomId }) => containRoomId.split(',').includes(`${roomType}`))
    .map(({ id }) => id)
    .concat(CLASSIC.has(roomType) ? WANTED : [], GUESTS[roomType] ?? [])
    .flatMap((id) => T_Fish_Table.getVoByKey(id) ?? [])
    .filter((kind) => PLAIN.has(kind.functionType) || games.has(kind.functionType));

/** Whether its coming is announced to the room. */
export const isHeralded = ({ id, isBoss }: T_Fish): boolean =>
  isBoss === 1 && T_BossComing_Table.getVoByKey(id) !== undefined;

/** From this worth on, killing strikes are for a boss. */
export const KILL_SOON = 951;
export const isKillSoon = ({ isBoss, score }: T_Fish): boolean => isBoss === 1 && score >= KILL_SOON;

/** How far a fish reaches from its middle. */
export const reachOf = ({ showWH, scale, dis }: T_Fish): number =>
  (Math.max(...showWH.split('_').map(Number)) * (scale || 1)) / 2 || dis;

/** From this reach on fish keep apart and in number, so that there is room to aim. */
const LARGE = 100;
export const isLarge = (kind: T_Fish): boolean => reachOf(kind) >= LARGE;

/** The kinds of a room by how they come. */
export type Crowd = 'small' | 'fair' | 'dear' | 'special' | 'boss';
const SMALL = 10;
const FAIR = 40;
export const crowdOf = ({ isBoss, functionType, score }: T_Fish): Crowd => {
  if (isBoss) return 'boss';
  if (games.has(functionType)) return 'special';
  if (score <= SMALL) return 'small';
  return score <= FAIR ? 'fair' : 'dear';
};
