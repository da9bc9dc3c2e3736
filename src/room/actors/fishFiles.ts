/*
 * Turns fish ids into the list of files their art needs, by skeleton or by frames.
 */
import { T_Fish_Table } from '../../config/fish';
import { clipFiles, dbFiles } from '../../core/res/ResUtils';
import { FishAtlasManager } from './FishAtlasManager';
import { skeletonOf, swimsByBones } from './Swimmer';
import { membersOf } from './shoal';

const filesOf = (art: string): string[] =>
  swimsByBones(art) ? dbFiles(skeletonOf(art)) : clipFiles(FishAtlasManager.sheetOf(art));
/** What these fish are drawn with, those of their shoals included. */
export const fishFiles = (fishIds: readonly number[]): string[] => {
  const arts = fishIds.flatMap((id) => {
    const kind = T_Fish_Table.getVoByKey(id);
    if (!kind) return [];
    // The text 'null' marks a shoal, which has no art of its own and is replaced by its members'
    // art.
    return kind.resRunUrl === 'null' ? membersOf(kind.groupId).map((one) => one.kind.resRunUrl) : [kind.resRunUrl];
  });
  // Fish that share their art are merged before the files are looked up.
  return [...new Set(arts)].flatMap(filesOf);
};
