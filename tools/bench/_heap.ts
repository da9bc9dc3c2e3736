import type { Player } from '../../test/journey/browser';

/** Compiled code that nothing runs any more goes only after several cleanings. */
const CLEANINGS = 8;

/** What lives on the page's heap after a thorough cleaning, in MB. */
export const heapOf = async (player: Player): Promise<number> => {
  const session = await player.page.context().newCDPSession(player.page);
  for (let i = 0; i < CLEANINGS; i++) await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / 1e6;
};
