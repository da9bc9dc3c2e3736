import { Armature } from './armature/Armature';
import { Clip } from './clip';
import type { Container } from './display';
import { pauseOwner, resumeOwner } from './ticker';
import { pauseTweens, resumeTweens } from './tween';

/**
 * Time stands still for a view and all that it holds: animations, tweens, and the timers and frame callbacks that they own.
 * They go on where they were when the answer is called.
 */
export const freeze = (view: Container): (() => void) => {
  const thaws: (() => void)[] = [];
  const halt = (part: Container): void => {
    pauseTweens(part);
    pauseOwner(part);
    thaws.push(() => {
      resumeTweens(part);
      resumeOwner(part);
    });
    if (part instanceof Armature) {
      const { timeScale } = part;
      part.timeScale = 0;
      thaws.push(() => {
        part.timeScale = timeScale;
      });
    } else if (part instanceof Clip) {
      const { rate } = part;
      part.rate = 0;
      thaws.push(() => {
        part.rate = rate;
      });
    }
    for (const child of part.children) halt(child);
  };
  halt(view);
  return () => {
    for (const thaw of thaws.splice(0)) thaw();
  };
};
