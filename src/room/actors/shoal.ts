import { type T_Fish, T_Fish_Table, T_FishGroup_Table } from '../../config/fish';
import { Log } from '../../core/Log';

/** One fish of a shoal that swims as one, and the disk beneath it. */
export interface Member {
  kind: T_Fish;
  x: number;
  y: number;
  disk: number;
  diskScale: number;
  diskX: number;
  diskY: number;
}

export const membersOf = (groupId: number): Member[] => {
  const group = T_FishGroup_Table.getVoByKey(groupId);
  if (!group) Log.error('没有这个组合鱼！');
  return (group?.pos ?? '').split('|').flatMap((text) => {
    const [[id, disk, diskScale, diskX, diskY] = [], [x, y] = []] = text
      .split('_')
      .map((part) => part.split(',').map(Number));
    const kind = T_Fish_Table.getVoByKey(id);
    return kind ? [{ kind, x, y, disk, diskScale, diskX, diskY }] : [];
  });
};
/** The art that a catch is shown with: a shoal has none of its own, and looks like its members. */
export const faceOf = ({ resRunUrl, groupId }: T_Fish): string =>
  resRunUrl === 'null' ? (membersOf(groupId)[0]?.kind.resRunUrl ?? '') : resRunUrl;
