import { readFileSync } from 'node:fs';
import type { Player } from '../../test/journey/browser';

/** Runs in the page before its scripts: keeps in mind which pictures were decoded, as long as they live. */
export const COUNT_DECODED = `{
  const make = createImageBitmap;
  const made = new Set();
  globalThis.createImageBitmap = async (...all) => {
    const picture = await make(...all);
    made.add(new WeakRef(picture));
    return picture;
  };
  globalThis.decoded = () => {
    let bytes = 0;
    for (const one of made) {
      const picture = one.deref();
      if (!picture?.width) made.delete(one);
      else bytes += picture.width * picture.height * 4;
    }
    return bytes / 1e6;
  };
}`;
/** MB of pictures that lie decoded beside their copy on the graphics card. */
export const decodedOf = (player: Player): Promise<number> => player.page.evaluate('decoded()');

interface Steered {
  _connection: { toImpl(page: unknown): { delegate: { _mainFrameSession: { _client: Session } } } };
}
interface Session {
  send(method: string): Promise<unknown>;
}
/**
 * Whoever steers a page has its browser keep all that comes over the line, up to 200 MB in the page's process. No player's
 * browser does: from here on it keeps nothing.
 */
export const keepNoAnswers = async ({ page }: Player): Promise<void> => {
  const { _connection } = page as unknown as Steered;
  await _connection.toImpl(page).delegate._mainFrameSession._client.send('Network.disable');
};

/** MB that the page's process holds for itself; only Linux tells. */
export const processOf = async (player: Player): Promise<number> => {
  const session = await player.page.context().browser()?.newBrowserCDPSession();
  const { processInfo = [] } = (await session?.send('SystemInfo.getProcessInfo')) ?? {};
  await session?.detach();
  const held = processInfo.filter(({ type }) => type === 'renderer').map(({ id }) => privateOf(id));
  return Math.max(0, ...held);
};
const privateOf = (id: number): number => {
  try {
    const lines = readFileSync(`/proc/${id}/smaps_rollup`, 'utf8').matchAll(/^Private_\w+: +(\d+) kB/gm);
    return [...lines].reduce((sum, [, size]) => sum + Number(size), 0) / 1000;
  } catch {
    return 0;
  }
};
