import type { Container } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';
import type { Wait } from '../motion/script';
import { UIWrap } from './UIWrap';

/** Writes on a label how many seconds are left. */
export const ticksOn =
  (label: { text: string }, write = (left: number) => `${left}`) =>
  (left: number): void => {
    label.text = write(left);
  };
/** What is tapped first; nothing when the seconds are over before. `tell` hears how many are left. */
export const choose =
  <T>(options: ReadonlyMap<Container, T>, seconds: number, tell: (left: number) => void): Wait<T | undefined> =>
  (go) => {
    let left = seconds;
    const stop = (): void => {
      clearTimer(timer);
      for (const button of buttons) button.destroy();
    };
    const end = (chosen?: T): void => {
      stop();
      go(chosen);
    };
    const buttons = [...options].map(([view, value]) => Object.assign(new UIWrap(view), { onClick: () => end(value) }));
    const timer = setRepeater(() => {
      tell(--left);
      if (left <= 0) end();
    }, 1000);
    tell(left);
    return stop;
  };
