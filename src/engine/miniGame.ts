/** What a runtime tells of the device. */
export interface DeviceInfo {
  brand?: string;
  model?: string;
  platform?: string;
  system?: string;
  screenWidth: number;
  screenHeight: number;
  windowWidth: number;
  windowHeight: number;
}
export interface ShareMessage {
  title: string;
  imageUrl: string;
  /** Comes with everybody who opens the game through it. */
  query?: string;
}
/** How the game was opened. */
export interface Launch {
  scene: number;
  query?: Readonly<Record<string, string>>;
}
export interface Question {
  title: string;
  text: string;
  cancel?: string;
}
export interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}
interface Passing {
  destroy(): void;
}
/** Shows a film; its one listener hears how that ended. */
export interface VideoAd extends Passing {
  listen(on: { loaded(): void; failed(): void; closed(isEnded?: boolean): void }): void;
  load(): Promise<void>;
  show(): Promise<void>;
}
export interface BannerAd extends Passing {
  listen(on: { loaded(): void; failed(error: unknown): void }): void;
  show(): void;
}
export interface AudioPlayer extends Passing {
  source: string;
  autoplay: boolean;
  onEnd?: () => void;
  play(): void;
}
/** The runtime's own disk; paths begin with `root`. */
export interface RuntimeFiles {
  root: string;
  /** What its loader believes to be there, by path. */
  cache?: Record<string, number>;
  exists(path: string): boolean;
  isFolder(path: string): boolean;
  list(folder: string): string[];
  makeFolder(path: string): void;
  remove(path: string): void;
  /** Answers with the status of the request. */
  download(url: string, path: string): Promise<number>;
}

/** The app that a mini-game runs in, as far as the game needs it. Each kind of build puts its own in place. */
export interface MiniGame {
  /** Asks for a code that stands for the user. */
  login(done: (code?: string) => void, failed: () => void): void;
  /** Both are told with the runtime's own code. */
  pay(
    order: Readonly<Record<string, string | number>>,
    done: (code?: number) => void,
    failed: (code?: number) => void,
  ): void;

  /** Offers these ways to share in the app's menu. */
  showShareMenu(ways: readonly string[]): void;
  /** Lets shares tell to which group they went. */
  updateShareMenu(): void;
  onShareMenu(message: () => ShareMessage): void;
  share(message: ShareMessage, done: (ok: boolean) => void): void;

  launch(): Launch;
  /** Hears when the game is in front again. */
  onShow(listener: () => void): void;
  keepScreenOn(): void;
  orient(options: Readonly<Record<string, number>>, done: (ok: boolean) => void): void;
  deviceInfo(done: (info: DeviceInfo) => void, failed?: () => void): void;
  deviceInfoNow(): Partial<DeviceInfo>;
  ask(question: Question, done: (isConfirmed: boolean) => void): void;
  exit(): void;
  vibrate(): void;
  openProgram(appId: string, path: string, done: () => void): void;
  /** A button of the app, which alone may ask for the user's name. */
  userButton(place: Box, onTap: (nickName?: string) => void): Passing;

  onUpdate(on: { checked(hasNew: boolean): void; ready(): void; failed(): void }): void;
  /** Begins anew with the new version. */
  update(): void;

  storage: Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>;
  files: RuntimeFiles;
  video(adUnitId: string): VideoAd;
  banner(adUnitId: string, place: Box): BannerAd;
  audio(): AudioPlayer;
}

let current: MiniGame | undefined;
export const setMiniGame = (runtime: MiniGame): void => {
  current = runtime;
};
export const miniGame = (): MiniGame => {
  if (!current) throw new Error('This build needs the runtime of a mini-game');
  return current;
};
