import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';

/** The queues of pop-ups that go on when a panel closes. */
export type Queue = 'next' | 'roomNext' | 'bankupNext' | 'hallNext';

/** After a panel that was opened by hand nothing else comes by itself. */
export const goOn = (queues: readonly Queue[]): void => {
  if (queues.length && AutoFFPopUtils.isHandPoBing) {
    AutoFFPopUtils.isHandPoBing = false;
    return;
  }
  for (const queue of queues) AutoFFPopUtils[queue]();
};
