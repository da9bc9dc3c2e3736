import { AutoFFPopUtils } from '../guide/AutoFFPopUtils';

/** The queues of pop-ups that go on when a panel closes. */
export type Queue = 'next' | 'roomNext' | 'bankupNext' | 'hallNext';

export const goOn = (queues: readonly Queue[]): void => {
  for (const queue of queues) AutoFFPopUtils[queue]();
};
