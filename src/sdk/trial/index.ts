import { setChannel } from '../../engine/page';
import { settle } from '../host';
import { TrialRuntime } from './miniGame';
import { openByChannel } from './page';
import { TrialShell } from './shell';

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
  settle(code, { shell: new TrialShell(), miniGame: new TrialRuntime() });
  openByChannel(code);
};
