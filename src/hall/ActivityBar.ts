import { RequesetRoomState as Room } from '../config/enums/status';
import { CONFIG } from '../core/CONFIG';
import { EntryBar, type EntryPlace, type Spot } from '../core/entries/EntryBar';
import { withEvents } from '../core/entries/eventButtons';
import { KingTaskModel } from '../core/model/tasks';
import { UserModel } from '../core/model/UserModel';
import { WorldBoss1Model } from '../core/model/WorldBoss1Model';
import { Director } from '../core/screens/Director';
import { checkUserGunId, getMinGunByRoomType } from '../core/session/guns';
import type { Group } from '../engine/display';
import { inSight, STEP } from './places';

const isKingTask = (): boolean => {
  const player = Director.getModelByKey(UserModel);
  const tasks = Director.getModelByKey(KingTaskModel);
  tasks.setKingTaskLastTime(player.getKingTaskTime());
  return tasks.isKingTask() && player.getMaxGunID() >= CONFIG.unlockTaskKing;
};

/** It may have been told to whoever played here before. */
const isWorldBoss = (): boolean =>
  Director.getModelByKey(WorldBoss1Model).isHere() && checkUserGunId(getMinGunByRoomType(Room.WorldB1Room_Classic));

/** It comes and goes by the hour: in the last place in sight it moves none that a finger knows. */
const worldBossAt = (place: number): EntryPlace => [
  'WorldBossButton',
  () => place === Math.min(5, inSight() - 1) && isWorldBoss(),
];

/** Which buttons the hall's bars show, in their order. */
export const BARS = {
  right: withEvents('hallRight', {
    10: ['ActivityButton'],
    20: ['GPkButton'],
    30: ['FindButton'],
    40: ['MSGiftButton'],
    50: ['YJGiftButton'],
    35: worldBossAt(3),
    45: worldBossAt(4),
    55: worldBossAt(5),
    60: ['GBTehuiButton', () => checkUserGunId(14)],
  }),
  left: withEvents('hallLeft', {
    90: ['ACzsbhButton', () => CONFIG.zsbzbtnActive],
    100: ['YiJiButton', (_events, before) => before < 6],
  }),
  left1: withEvents('hallLeft1', {
    10: ['KingTaskButton', isKingTask],
    90: ['ACqlxgButton', () => CONFIG.qlyxbtnActive && checkUserGunId(23)],
  }),
  up: [['MonthCButton']],
} satisfies Record<string, readonly EntryPlace[]>;
export type BarName = keyof typeof BARS;

const ENTRY = { x: 50, y: 45 };
/** One below the other. */
const inColumn: Spot = (at) => ({ x: ENTRY.x, y: STEP * at + ENTRY.y });
/** From the right end to the left. */
export const inLine: Spot = (at) => ({ x: -75 * at - 25, y: 30 });

/** The event buttons of one of the hall's bars. */
export class ActivityBar extends EntryBar {
  constructor(bar: BarName, list: Group, spot = inColumn) {
    super(BARS[bar], list, spot);
  }
}
