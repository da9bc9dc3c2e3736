import { version } from '../../resource/version.json';
import { silentFor } from './line';

/** What a channel has given to its builds. A page can't hide any of it: it finds slips, and proves nothing to the server. */
export interface ChannelSettings {
  appId: string;
  /** Signs what travels through the page's address and the channel's payment. */
  key: string;
  offerId: string;
  productCode: string;
  businessId: string;
  /** Where the pictures of shares lie. */
  shareRoot: string;
  /** Counts the devices that open the page. */
  statistics: string;
  /** Hosts that the page may leave for. */
  hosts: readonly string[];
}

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
  channel: ChannelSettings;
}
const NO_CHANNEL: ChannelSettings = {
  appId: '',
  key: '',
  offerId: '',
  productCode: '',
  businessId: '',
  shareRoot: '',
  statistics: '',
  hosts: [],
};

const LOCAL: BuildSettings = {
  appType: 0,
  resVer: version,
  buildKind: 'local',
  serverHost: '',
  httpPort: 18443,
  resUrl: 'resource/',
  signWord: '',
  channel: NO_CHANNEL,
};

let settings: BuildSettings | undefined;
export const buildSettings = (): BuildSettings => {
  if (settings) return settings;
  const text = globalThis.document?.getElementById('build')?.textContent;
  const known = text ? (JSON.parse(text) as Partial<BuildSettings>) : {};
  settings = { ...LOCAL, ...known, channel: { ...NO_CHANNEL, ...known.channel } };
  return settings;
};
/** For stand-ins of channels, which make up their own. */
export const setChannel = (channel: Partial<ChannelSettings>): void => {
  settings = { ...buildSettings(), channel: { ...NO_CHANNEL, ...channel } };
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

let isLeaving = false;
/** Fades out what stood on the page while the client loaded, once the stage behind it has been drawn. */
export const removeSplash = (): void => {
  isLeaving = true;
  const fade = (): void => {
    if (isLeaving) splash()?.classList.add('gone');
  };
  // A hidden page draws no frames.
  if (isPageHidden()) fade();
  else requestAnimationFrame(() => requestAnimationFrame(fade));
};
/** Nobody sees the stage: what is loading needs the time more than its frames. */
export const isCovered = (): boolean => !isLeaving && !!splash();
const showSplash = (): DOMTokenList | undefined => {
  isLeaving = false;
  const classes = splash()?.classList;
  classes?.remove('gone');
  return classes;
};
/** The client can't go on: over whatever is there the splash offers to start anew. */
export const offerNewStart = (): void => {
  showSplash()?.add('silent');
};
const LOOK = 1000;
/** The same while nothing has come over the line for so long, until the answer is called. */
export const watchLine = (patience: number): (() => void) => {
  const classes = splash()?.classList;
  let wasGone = false;
  const look = (): void => {
    const isSilent = silentFor() > patience;
    if (isSilent === classes?.contains('silent')) return;
    if (isSilent) {
      wasGone = isLeaving;
      offerNewStart();
      return;
    }
    classes?.remove('silent');
    if (wasGone) removeSplash();
  };
  classes?.add('watched');
  const timer = setInterval(look, LOOK);
  return () => {
    clearInterval(timer);
    classes?.remove('silent');
  };
};
/** Why somebody may not play. It stays: to load the page anew wouldn't help. */
export const refuseOnSplash = (text: string): void => {
  showSplash()?.add('refused', 'watched');
  const line = document.getElementById('splashText');
  if (line) line.textContent = text;
};

/** Loads the page anew, and with it the version that the server has now. */
export const reloadPage = (): void => globalThis.location?.reload();

/** A page may have a cover of its own over the client, and offer to take it away. */
export const closePageCover = (): void => {
  (globalThis as { closeLoadingView?: () => void }).closeLoadingView?.();
};

/** The number with which the page has asked for the pack's list already. */
export const listMark = (): number => (globalThis as { listMark?: number }).listMark ?? Math.random();

let query: string | undefined;
/** What stands behind the question mark of the page's address. */
export const pageQuery = (): string => query ?? (globalThis.location?.search ?? '').slice(1);
/** For stand-ins of channels, which open the page with a player in its address. */
export const setPageQuery = (text: string): void => {
  query = text;
};
/** Whether the page comes from the machine that it is looked at. */
export const isOwnMachine = (): boolean =>
  /^(localhost|127\.[\d.]+|\[::1\])$/.test(globalThis.location?.hostname ?? '');
/** An address that may be left for: nothing unless it is safe and one of these hosts. */
export const safeAddress = (text: string | null, hosts: readonly string[]): string => {
  try {
    const { protocol, host, href } = new URL(text ?? '');
    return protocol === 'https:' && hosts.includes(host) ? href : '';
  } catch {
    return '';
  }
};
export const leaveFor = (url: string): void => globalThis.location?.assign(url);

/** What scripts of the surrounding page offer under a name. */
export const pageObject = <T>(name: string): T | undefined => {
  const found = (globalThis as unknown as Record<string, T | undefined>)[name];
  if (!found) console.warn(`This page offers no ${name}`);
  return found;
};
export const offerOnPage = (objects: Readonly<Record<string, object>>): void => {
  Object.assign(globalThis, objects);
};
/** Hears when the page goes out of sight and when it comes back. */
export const onPageHidden = (listener: (hidden: boolean) => void): void => {
  document.addEventListener('visibilitychange', () => listener(document.hidden));
};
/** An entry of the page's own in its history: the back key meets it first. */
interface Guard {
  /** Nothing lies before the page: its tab was opened for it. */
  isFirst: boolean;
}
const guardHere = (): Guard | null => history.state as Guard | null;
let isGoing = false;
let isFirst = false;
/** Hears the back key, which then leads nowhere by itself. Browsers grant that only to a page that was touched. */
export const onPageBack = (listener: () => void): void => {
  isFirst = guardHere()?.isFirst ?? history.length === 1;
  const guard = (): void => {
    if (!guardHere()) history.pushState({ isFirst } satisfies Guard, '');
  };
  window.addEventListener('pointerup', guard);
  window.addEventListener('popstate', () => {
    const wasGoing = isGoing;
    isGoing = false;
    if (wasGoing || guardHere()) return;
    guard();
    listener();
  });
};
/** Back to where the player came from. A first page can't close itself: it lets the next back key through, and `stays`. */
export const leavePage = (stays: () => void): void => {
  isGoing = isFirst;
  history.go(isFirst ? -1 : -2);
  if (isFirst) stays();
};
/** Nobody sees the page now. */
export const isPageHidden = (): boolean => globalThis.document?.hidden ?? false;
