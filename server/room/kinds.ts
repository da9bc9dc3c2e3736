import { FunctionKillType } from '../../src/config/enums/pond';
import { type T_Fish, T_Fish_Table, T_FishKinds_Table, T_FishRect_Table } from '../../src/config/fish';
import { games } from './games';

/** Function types whose catch is a plain payout; the last four wait for their bonus games. */
const PLAIN: ReadonlySet<number> = new Set([0, 1, 2, 6, 7, 12, 10, 11, 23, 24]);
/** Games that the rooms can't show yet: only orders bring such fish. */
const AWAITED: ReadonlySet<number> = new Set([FunctionKillType.LASER]);
/** Plates beyond this are shows of bosses that bring their own art. */
const LAST_PLATE = 2;
/** Members of a shoal that swims as one are drawn one by one. */
const SHOAL = 'null';

/** What may swim in a room: all that its players can be shown. */
export const kindsOf = (roomType: number): T_Fish[] =>
  Object.values(T_FishKinds_Table.getAllVo())
    .filter(({ containRoomId }) => containRoomId.split(',').includes(`${roomType}`))
    .flatMap(({ id }) => T_Fish_Table.getVoByKey(id) ?? [])
    .filter(({ resRunUrl, functionType, cp }) => {
      const isDrawn = resRunUrl === SHOAL || T_FishRect_Table.getVoByKey(resRunUrl) !== undefined;
      return (
        isDrawn &&
        cp <= LAST_PLATE &&
        (PLAIN.has(functionType) || (games.has(functionType) && !AWAITED.has(functionType)))
      );
    });

/** How far a fish reaches from its middle. */
export const reachOf = ({ showWH, scale, dis }: T_Fish): number =>
  (Math.max(...showWH.split('_').map(Number)) * (scale || 1)) / 2 || dis;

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
