import { type BaseSdk, PLATFORM_ID } from '../core/session/BaseSdk';
import { isOwnMachine, pageQuery } from '../engine/page';
import { LocalSdk } from './LocalSdk';

type Adapter = new () => BaseSdk;

/** Channels with an adapter of their own, which only their builds load; all others play with the game's own accounts. */
const ADAPTERS: Readonly<Record<number, () => Promise<Adapter>>> = {
  [PLATFORM_ID.KELOR]: async () => (await import('./KelorSdk')).KelorSdk,
  [PLATFORM_ID.GW]: async () => (await import('./GWSdk')).GWSdk,
  [PLATFORM_ID.EW]: async () => (await import('./EWSdk')).EWSdk,
  [PLATFORM_ID.EQ]: async () => (await import('./EQSdk')).EQSdk,
  [PLATFORM_ID.RUV]: async () => (await import('./RuvSdk')).RuvSdk,
  [PLATFORM_ID.HW]: async () => (await import('./HWSdk')).HWSdk,
  [PLATFORM_ID.UCXYX]: async () => (await import('./UCSdk')).UCSdk,
  [PLATFORM_ID.PAXO]: async () => (await import('./PaxoSdk')).PaxoSdk,
  [PLATFORM_ID.QE]: async () => (await import('./QESdk')).QESdk,
  [PLATFORM_ID.YUPE]: async () => (await import('./YUPESdk')).YUPESdk,
  [PLATFORM_ID.NEWUC]: async () => (await import('./UCSdk')).UCSdk,
  [PLATFORM_ID.KW]: async () => (await import('./KWSdk')).KWSdk,
  [PLATFORM_ID.HQ]: async () => (await import('./HQSdk')).HQSdk,
  [PLATFORM_ID.HWQUICK]: async () => (await import('./QuickSdk')).HWQuickSdk,
  [PLATFORM_ID.QUICK]: async () => (await import('./QuickSdk')).QuickSdk,
};

/**
 * A number without an entry gets LocalSdk. A module that fails to load rejects instead and isn't
 * replaced.
 */
export const adapterOf = async (platformId: number): Promise<BaseSdk> => {
  const Adapter = (await ADAPTERS[platformId]?.()) ?? LocalSdk;
  return new Adapter();
};

/** On the own machine `?as=9999` tries that channel, with a stand-in for its platform. */
export const triedChannel = async (): Promise<number | undefined> => {
  // The name must open the query or follow an '&', so 'alias=5' doesn't match while 'x=1&as=5'
  // gives '5'.
  const [, code] = /(?:^|&)as=(\d+)/.exec(pageQuery()) ?? [];
  if (!code || !isOwnMachine()) return undefined;
  const { standIn } = await import('./trial');
  standIn(Number(code));
  return Number(code);
};
