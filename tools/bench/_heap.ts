import type { Player } from '../../test/journey/browser';

/** What lives on the page's heap after a thorough cleaning, in MB. */
export const heapOf = async (player: Player): Promise<number> => {
  const session = await player.page.context().newCDPSession(player.page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / 1e6;
};
