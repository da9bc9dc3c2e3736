/** What the page tells the client about its build. `index.html` carries it as JSON. */
export interface BuildSettings {
  /** Channel id. */
  appType: number;
  resVer: string;
  /** "release", "debug" or "local". */
  buildKind: string;
  /** A host of its own; without one the page's own address serves. */
  serverHost: string;
  /** Where that host answers plain requests. */
  httpPort: number;
  resUrl: string;
  /** Marks requests to customer service. */
  signWord: string;
}

const LOCAL: BuildSettings = {
  appType: 0,
  resVer: '2.0.2',
  buildKind: 'local',
  serverHost: '',
  httpPort: 18443,
  resUrl: 'resource/',
  signWord: '',
};

let settings: BuildSettings | undefined;
export const buildSettings = (): BuildSettings => {
  if (settings) return settings;
  const text = globalThis.document?.getElementById('build')?.textContent;
  settings = { ...LOCAL, ...(text && (JSON.parse(text) as Partial<BuildSettings>)) };
  return settings;
};

/** The page's own address, as far as the client builds others from it. */
export const pageAddress = (): { secure: boolean; host: string } => {
  const { protocol, host } = globalThis.location ?? { protocol: 'http:', host: 'localhost' };
  return { secure: protocol === 'https:', host };
};

/** Hears every error that nobody caught, with the arguments of the page's own hook. */
export const onPageError = (listener: (...args: unknown[]) => void): void => {
  globalThis.addEventListener?.('error', ({ message, error }) => listener(message, error));
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => listener(String(reason), reason));
};

const splash = (): HTMLElement | null => document.getElementById('bgimgbg');

/** Fades out what stood on the page while the client loaded. */
export const removeSplash = (): void => splash()?.classList.add('gone');
/** What the splash says when the client can't go on, over whatever is there; its button starts anew. */
export const tellOnSplash = (text: string): void => {
  splash()?.classList.remove('gone');
  const line = document.getElementById('splashText');
  if (line) line.textContent = text;
  document.getElementById('splashAgain')?.removeAttribute('hidden');
};
/** What stands behind the question mark of the page's address. */
export const pageQuery = (): string => (globalThis.location?.search ?? '').slice(1);
/** Hears when the page goes out of sight and when it comes back. */
export const onPageHidden = (listener: (hidden: boolean) => void): void => {
  document.addEventListener('visibilitychange', () => listener(document.hidden));
};
/** Nobody sees the page now. */
export const isPageHidden = (): boolean => globalThis.document?.hidden ?? false;
