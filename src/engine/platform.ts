export type Runtime = 'web' | 'native' | 'qq' | 'wx' | 'oppo' | 'vivo' | 'my' | 'mi' | 'bd';

/** Files that a mini-game runtime keeps from one start to the next. */
export interface KeptFiles {
  list(folder: string): Promise<string[]>;
  remove(path: string): Promise<void>;
}

/** What the client runs on. */
export interface Platform {
  runtime: Runtime;
  /** "iOS", "Android", "Windows PC", "Mac OS" or nothing. */
  system: string;
  /** The browser's own description; empty outside a page. */
  agent: string;
  /** A browser looks after its own. */
  files?: KeptFiles;
}

const SYSTEMS: readonly (readonly [mark: RegExp, system: string])[] = [
  [/iPhone|iPad|iPod/, 'iOS'],
  [/Android/, 'Android'],
  [/Windows/, 'Windows PC'],
  [/Mac OS/, 'Mac OS'],
];
const HAND_HELD = /Android|iPhone|SymbianOS|Windows Phone|iPad|iPod/;

/** An iPad calls itself a Mac, but no Mac has a screen to touch. */
const agentOf = ({ userAgent, maxTouchPoints }: Navigator): string =>
  maxTouchPoints > 1 ? userAgent.replace('Macintosh', 'iPad') : userAgent;
const ofPage = (): Platform => {
  const agent = agentOf(navigator);
  return { runtime: 'web', system: SYSTEMS.find(([mark]) => mark.test(agent))?.[1] ?? '', agent };
};
let current: Platform | undefined;

export const platform = (): Platform => (current ??= ofPage());
/** For shells and mini-game runtimes, which know better than the page; without one the page tells again. */
export const setPlatform = (known?: Platform): void => {
  current = known;
};
/** Whether the game goes on while its page is hidden: on a computer it does. */
export const isComputer = ({ runtime, system, agent } = platform()): boolean =>
  runtime === 'web' ? !HAND_HELD.test(agent) : /Mac OS|Windows PC/.test(system);
