import { SMALL_BOSSES } from '../../config/bossShows';
import { T_Fish_Table, T_Fishboss_Table, T_FishKinds_Table, T_FishSuperboss_Table } from '../../config/fish';
import { T_RoomType_Table } from '../../config/rooms';
import { isBossRoom, playsForEnergy } from '../config/rules';
import { dbFiles } from './ResUtils';

const rowsOf = (art: string) => [...T_Fishboss_Table.getAllVo()].filter(({ resRunUrl }) => resRunUrl === art);
/** Some swim as ordinary fish: what stands in their row pays out their coins. */
const paysOut = (art: string, db: string): boolean => SMALL_BOSSES[art]?.act === db;
/** What a boss of this art is drawn with. */
export const bossRes = (art: string): string[] =>
  rowsOf(art).flatMap(({ type, db, bgCount, dbef }) => {
    if (type === 2) return paysOut(art, db) ? [] : dbFiles(db);
    if (type !== 1) return [];
    return [...(dbef === 1 ? dbFiles(db) : []), ...Array.from({ length: bgCount }, (_, i) => `${db}_bj${i + 1}_png`)];
  });
/** The show of its death. */
const bossEnds = (art: string): string[] =>
  rowsOf(art).flatMap(({ type, db, act, actef }) => {
    if (type === 2) return paysOut(art, db) ? dbFiles(db) : [];
    return type === 1 && act === 1 ? [...dbFiles(`act_${db}`), ...(actef === 1 ? dbFiles(`actef_${db}`) : [])] : [];
  });

/** The same for a super boss: "animation:picture,picture". */
export const superBossRes = (art: string): string[] =>
  [...T_FishSuperboss_Table.getAllVo()]
    .filter(({ resRunUrl }) => resRunUrl === art)
    .flatMap(({ dbfire, dbspan, dbshow, dbdie }) => [
      ...(dbfire ? dbFiles(dbfire) : []),
      ...[dbspan, dbshow, dbdie].filter(Boolean).flatMap((shown) => {
        const [db, pictures = ''] = shown.split(':');
        return [
          ...dbFiles(db),
          ...pictures
            .split(',')
            .filter(Boolean)
            .map((key) => `${key}_png`),
        ];
      }),
    ]);
const superBossBase = ['font18_png', 'font18_fnt', 'superBoss_png', 'superBoss_fnt', ...dbFiles('doubleHit')];

/** All that a boss needs while it lives. */
export const bossBody = (art: string): string[] => {
  const great = superBossRes(art);
  return [...bossRes(art), ...great, ...(great.length ? superBossBase : [])];
};

const artsOf = (fishIds: readonly number[]): string[] =>
  fishIds.map((id) => T_Fish_Table.getVoByKey(id)?.resRunUrl ?? 'null').filter((art) => art !== 'null');

/** What a room needs for its first shot. Only where everything is about one boss it is there from the beginning. */
export const getRoomGroupByServer = (fishIds: readonly number[], roomType: number): string[] => [
  ...(T_RoomType_Table.getVoByKey(roomType)?.bgRes ?? []).map((id) => `background_${id}_png`),
  'fishing',
  'fishes',
  ...(isBossRoom(roomType) ? ['wb1', 'energyConvert', ...artsOf(fishIds).flatMap(bossBody)] : []),
  ...(!isBossRoom(roomType) && playsForEnergy(roomType) ? ['energyConvert'] : []),
];
/** What follows once it is open: its bosses, then what they bring. */
export const getRoomEnds = (fishIds: readonly number[]): string[] => {
  const arts = artsOf(fishIds);
  return ['zqbosscome', ...arts.flatMap(bossBody), ...arts.flatMap(bossEnds)];
};
/** The same by what may swim there at all. */
export const getRoomGroup = (roomType: number): string[] =>
  getRoomGroupByServer(
    Object.values(T_FishKinds_Table.getAllVo())
      .filter(({ containRoomId }) => containRoomId.split(',').includes(`${roomType}`))
      .map(({ id }) => id),
    roomType,
  );
