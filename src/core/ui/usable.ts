import type { Container } from '../../engine/display';
import { colours } from '../../engine/looks';

const GREY = [0.35, 0.55, 0.35, 0, -55];
/** A stronger grey than elsewhere: white captions stay white on it, so that small screens show them, too. */
const OFF = colours([...GREY, ...GREY, ...GREY, 0, 0, 0, 1, 0]);

/** A button that can't be pressed now is grey and takes no touch, unless it answers why. */
export const setUsable = (button: Container, on: boolean, answers = false): void => {
  button.filters = on ? null : OFF;
  button.eventMode = on || answers ? 'static' : 'none';
};
export const isUsable = ({ filters }: Container): boolean => !filters?.includes(OFF[0]);
