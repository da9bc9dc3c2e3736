import type { BaseSdk } from '../core/session/BaseSdk';
import { LocalSdk } from './LocalSdk';

/** Channels with an adapter of their own; all others play with the game's own accounts. */
const ADAPTERS: Readonly<Record<number, new () => BaseSdk>> = {};

export const adapterOf = (platformId: number): BaseSdk => new (ADAPTERS[platformId] ?? LocalSdk)();
