import { Announcement } from '../../../core/effects/Announcement';
import { Director } from '../../../core/screens/Director';
import { middle, Rank } from '../Spotlight';

const ANIMATIONS = ['ef_taskStart', 'ef_taskComplete', 'ef_taskFail', 'ef_boosMiss'];
/** Later the card tells enough. */
const FRESH = 6000;
/** Its turn has come, and its files are on their way. */
let isComing = false;
const banner = new Announcement(
  'ef_task',
  () => Director.getGameLayer(),
  (display) => {
    isComing = false;
    middle.take(display);
  },
);
const play = (animation: string): void => {
  isComing = true;
  middle.hold(banner, () => isComing);
  banner.play(animation);
};

/** 0 a task begins, 1 it is done, 2 it has failed, 3 a boss got away. */
export const playTaskAnimaion = (kind: number): void => {
  const animation = ANIMATIONS[kind];
  if (animation) middle.turn(Rank.TASK, FRESH)((isFresh) => isFresh && play(animation));
};
export const clearTaskAnimaion = (): void => {
  isComing = false;
  banner.clear();
};

/** The time of the task that the guide will explain as soon as the room is ready; 0 when there is none. */
export const taskGuide = { guideForTaskTime: 0 };
