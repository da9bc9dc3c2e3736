/** The renderer reads the navigator while its modules load: this comes before any import of it. */
export const navigator = { userAgent: 'node', gpu: null, platform: 'node', maxTouchPoints: 0 };
if (!('navigator' in globalThis))
  Object.defineProperty(globalThis, 'navigator', { value: navigator, configurable: true });
