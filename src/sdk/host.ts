import { PLATFORM_ID as P } from '../core/session/BaseSdk';
import { type MiniGame, setMiniGame } from '../engine/miniGame';
import { pageObject } from '../engine/page';
import { type Platform, platform, type Runtime, setPlatform } from '../engine/platform';
import { type Shell, setShell } from '../engine/shell';

/** Channels whose builds run in an app around the page. */
const SHELLS: ReadonlySet<number> = new Set([P.KELOR, P.GW, P.HW, P.QUICK, P.HWQUICK]);
/** Channels whose builds are mini-games, and the runtime of each. */
const RUNTIMES: Readonly<Record<number, Runtime>> = { [P.EQ]: 'qq', [P.EW]: 'wx', [P.UCXYX]: 'web', [P.NEWUC]: 'web' };

/** What a build runs in. */
export interface Host {
  shell?: Shell;
  miniGame?: MiniGame;
}

/** What the page offers of it. */
export const offeredHost = (channel: number): Host => ({
  shell: SHELLS.has(channel) ? pageObject<Shell>('gameShell') : undefined,
  miniGame: channel in RUNTIMES ? pageObject<MiniGame>('miniGame') : undefined,
});
/** Puts the game into its host; false when the channel needs one that isn't there. */
export const settle = (channel: number, { shell, miniGame }: Host): boolean => {
  if (miniGame) setMiniGame(miniGame);
  if (SHELLS.has(channel)) {
    if (shell) setShell(shell);
    return !!shell;
  }
  const runtime = RUNTIMES[channel];
  if (runtime && miniGame) setPlatform({ ...platform(), runtime, ...toldBy(miniGame) });
  return !runtime || !!miniGame;
};
const toldBy = (miniGame: MiniGame): Pick<Platform, 'system' | 'files'> => {
  const { files } = miniGame;
  return {
    system: miniGame.deviceInfoNow().system ?? platform().system,
    files: {
      list: async (folder: string) => files.list(`${files.root}/${folder}`),
      remove: async (path: string) => files.remove(`${files.root}/${path}`),
    },
  };
};
