import { PLATFORM_ID } from '../../core/session/BaseSdk';
import { setMiniGame } from '../../engine/miniGame';
import { setChannel } from '../../engine/page';
import { platform, type Runtime, setPlatform } from '../../engine/platform';
import { setShell } from '../../engine/shell';
import { TrialRuntime } from './miniGame';
import { openByChannel } from './page';
import { TrialShell } from './shell';

const SHELLS: ReadonlySet<number> = new Set([
  PLATFORM_ID.KELOR,
  PLATFORM_ID.GW,
  PLATFORM_ID.HW,
  PLATFORM_ID.QUICK,
  PLATFORM_ID.HWQUICK,
]);
const RUNTIMES: Readonly<Record<number, Runtime>> = { [PLATFORM_ID.EQ]: 'qq', [PLATFORM_ID.EW]: 'wx' };

/** Puts stand-ins where a channel's platform would be: they show what the game asks, and let somebody answer. */
export const standIn = (code: number): void => {
  setChannel({
    appId: '1001',
    key: '0123456789abcdef0123456789abcdef',
    offerId: '1000000001',
    productCode: '0'.repeat(32),
    businessId: 'f'.repeat(32),
    hosts: ['channel.example'],
  });
  if (SHELLS.has(code)) setShell(new TrialShell());
  const runtime = RUNTIMES[code];
  if (runtime) setPlatform({ ...platform(), runtime, system: 'Android' });
  setMiniGame(new TrialRuntime());
  openByChannel(code);
};
