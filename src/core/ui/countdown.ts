import type { Container } from '../../engine/display';
import { clearTimer, setRepeater } from '../../engine/ticker';
import { TimeUtil } from '../util/TimeUtil';

/** Each label counts one time down. */
const running = new WeakMap<Container, () => void>();

/**
 * Writes the seconds that are left until `end`, a server time in seconds, while the label stands on the stage. `over` runs
 * once. What it returns stops it.
 */
export const countdown = (
  label: Container & { text: string | number },
  end: number,
  write: (seconds: number) => string,
  over?: () => void,
): (() => void) => {
  running.get(label)?.();
  let timer = -1;
  const rest = (): void => {
    clearTimer(timer);
    timer = -1;
  };
  const stop = (): void => {
    rest();
    label.off('onStage', begin);
    label.off('offStage', rest);
    if (running.get(label) === stop) running.delete(label);
  };
  const tell = (): void => {
    const left = Math.max(0, Math.ceil(end - TimeUtil.getCurrTime()));
    label.text = write(left);
    if (left) return;
    stop();
    over?.();
  };
  const begin = (): void => {
    if (timer === -1) timer = setRepeater(tell, 1000);
    tell();
  };
  running.set(label, stop);
  label.on('onStage', begin);
  label.on('offStage', rest);
  if (label.staged) begin();
  else label.text = write(Math.max(0, Math.ceil(end - TimeUtil.getCurrTime())));
  return stop;
};
