import { T_Fish_Table } from '../../config/fish';
import { dbFiles } from '../../core/res/ResUtils';
import { FishAtlasManager } from './FishAtlasManager';
import { skeletonOf, swimsByBones } from './Swimmer';
import { membersOf } from './shoal';

const filesOf = (art: string): string[] => {
  if (swimsByBones(art)) return dbFiles(skeletonOf(art));
  const sheet = FishAtlasManager.sheetOf(art);
  return [`${sheet}_json`, `${sheet}_png`];
};
/** What these fish are drawn with, those of their shoals included. */
export const fishFiles = (fishIds: readonly number[]): string[] => {
  const arts = fishIds.flatMap((id) => {
    const kind = T_Fish_Table.getVoByKey(id);
    if (!kind) return [];
    return kind.resRunUrl === 'null' ? membersOf(kind.groupId).map((one) => one.kind.resRunUrl) : [kind.resRunUrl];
  });
  return [...new Set(arts)].flatMap(filesOf);
};
