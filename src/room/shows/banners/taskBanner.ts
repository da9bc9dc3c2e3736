import { Announcement } from '../../../core/effects/Announcement';
import { Director } from '../../../core/screens/Director';
import { middle, Rank } from '../Spotlight';

const ANIMATIONS = ['ef_taskStart', 'ef_taskComplete', 'ef_taskFail', 'ef_boosMiss'];
const banner = new Announcement(
  'ef_task',
  () => Director.getGameLayer(),
  (display) => middle.take(display),
);

/** 0 a task begins, 1 it is done, 2 it has failed, 3 a boss got away. What `isPast` by then is told no more. */
export const playTaskAnimaion = (kind: number, isPast = (): boolean => false): void => {
  const animation = ANIMATIONS[kind];
  if (!animation) return;
  const play = (): void => {
    if (!isPast()) banner.play(animation);
  };
  // Nobody else waits for his turn while its files are on their way.
  banner.bring(() => middle.turn(Rank.TASK)(play));
};
export const clearTaskAnimaion = (): void => banner.clear();

/** The time of the task that the guide will explain as soon as the room is ready; 0 when there is none. */
export const taskGuide = { guideForTaskTime: 0 };
