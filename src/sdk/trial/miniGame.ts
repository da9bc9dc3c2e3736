/*
 * Plays a mini-game runtime inside an ordinary page: many calls of the game become notes on the
 * board, whose buttons run the callbacks that came with the call. Questions with a usual outcome,
 * such as a plain login, orientation or device data, are answered before the call returns. The
 * page's address steers login, launch data and updates through `param`, so other outcomes can be
 * tried without touching code. Payments go through `offerPayment`, and files exist merely as paths
 * in memory.
 */
import type {
  AudioPlayer,
  BannerAd,
  Box,
  DeviceInfo,
  Launch,
  MiniGame,
  Question,
  RuntimeFiles,
  ShareMessage,
  VideoAd,
} from '../../engine/miniGame';
import { onPageHidden } from '../../engine/page';
import { forgetText, readText, writeText } from '../../engine/storage';
import { param, user } from './address';
import { tell } from './board';
import { offerPayment } from './payment';

/**
 * `pay` hands DONE to `done` and the other two to `failed`, where the code tells a cancelled order
 * (2) from a failed one (3).
 */
const [DONE, CANCELLED, FAILED] = [1, 2, 3];
const KEPT = 'trial.';

/** A disk that forgets everything with the page. */
class TrialFiles implements RuntimeFiles {
  readonly root = 'trial';
  cache: Record<string, number> = {};
  readonly paths = new Map<string, 'file' | 'folder'>([['trial', 'folder']]);

  exists(path: string): boolean {
    return this.paths.has(path);
  }
  isFolder(path: string): boolean {
    return this.paths.get(path) === 'folder';
  }
  /**
   * Gives direct children only. With `trial/a/b.png` and `trial/a/c/d.png` on record, `trial/a`
   * lists `b.png`; `c` shows up only if `makeFolder` recorded it. The slash that ends `home` keeps
   * `trial/ab` out.
   */
  list(folder: string): string[] {
    const home = `${folder}/`;
    const below = [...this.paths.keys()].filter((path) => path.startsWith(home)).map((path) => path.slice(home.length));
    return below.filter((name) => !name.includes('/'));
  }
  makeFolder(path: string): void {
    this.paths.set(path, 'folder');
  }
  remove(path: string): void {
    this.paths.delete(path);
  }
  /**
   * Fetches for the status and records the path; the body isn't kept. A broken connection rejects
   * before anything is recorded, but an error status does not, so the caller has to look at the
   * number.
   */
  async download(url: string, path: string): Promise<number> {
    const { status } = await fetch(url);
    this.paths.set(path, 'file');
    return status;
  }
}

/** Stands in for the runtime of mini-games, whichever its maker. */
export class TrialRuntime implements MiniGame {
  readonly files = new TrialFiles();
  readonly storage = {
    getItem: (key: string) => readText(KEPT + key) || null,
    setItem: (key: string, value: string) => void writeText(KEPT + key, value),
    removeItem: (key: string) => forgetText(KEPT + key),
    clear: () => tell('clearStorage'),
  };
  private readonly device: DeviceInfo = {
    brand: 'trial',
    model: 'runtime',
    platform: 'android',
    system: 'Android 14',
    screenWidth: 1280,
    screenHeight: 720,
    windowWidth: 1280,
    windowHeight: 720,
  };

  login(done: (code?: string) => void, failed: () => void): void {
    // `?login=fail` tries a platform that knows nobody.
    if (param('login', '') === 'fail') tell('login', '', { 失败: failed, 登录: () => done(user()) });
    else done(user());
  }
  pay(
    order: Readonly<Record<string, string | number>>,
    done: (code?: number) => void,
    failed: (code?: number) => void,
  ): void {
    offerPayment('pay', order, {
      paid: () => done(DONE),
      cancelled: () => failed(CANCELLED),
      failed: () => failed(FAILED),
    });
  }

  showShareMenu(ways: readonly string[]): void {
    tell('showShareMenu', ways);
  }
  updateShareMenu(): void {}
  onShareMenu(): void {}
  share(message: ShareMessage, done: (ok: boolean) => void): void {
    tell('share', message, { 分享: () => done(true), 取消: () => done(false) });
  }

  /** What the address says of the way in: `?userid=100001&chid=7&channel=ad`. */
  launch(): Launch {
    // Empty values drop out, and with none left `query` is undefined instead of an empty object.
    // `?userid=100001&chid=7` gives a query of those two names.
    const entries = ['userid', 'chid', 'channel'].map((name) => [name, param(name, '')]).filter(([, text]) => text);
    return { scene: 1001, query: entries.length ? Object.fromEntries(entries) : undefined };
  }
  onShow(listener: () => void): void {
    // Calls the listener when the page comes back, not when it hides. Without a document there is
    // nothing to watch.
    if (globalThis.document) onPageHidden((isHidden) => isHidden || listener());
  }
  keepScreenOn(): void {}
  orient(options: Readonly<Record<string, number>>, done: (ok: boolean) => void): void {
    tell('orient', options);
    done(true);
  }
  deviceInfo(done: (info: DeviceInfo) => void): void {
    done(this.device);
  }
  deviceInfoNow(): DeviceInfo {
    return this.device;
  }
  /**
   * The cancel label is itself the key of the answer, so `press` has to be given the question's
   * own label, or 取消 if it has none.
   */
  ask({ title, text, cancel = '取消' }: Question, done: (isConfirmed: boolean) => void): void {
    tell(title, text, { 确定: () => done(true), [cancel]: () => done(false) });
  }
  exit(): void {
    tell('exit');
  }
  vibrate(): void {
    tell('vibrate');
  }
  openProgram(appId: string, path: string, done: () => void): void {
    tell('openProgram', appId + path, { 打开: done });
  }
  userButton(_place: Box, onTap: (nickName?: string) => void): { destroy(): void } {
    tell('userButton', '', { 允许: () => onTap(user()), 拒绝: () => onTap() });
    return { destroy() {} };
  }

  /** `?update=ready` and `?update=failed` try a new version. */
  onUpdate(on: { checked(hasNew: boolean): void; ready(): void; failed(): void }): void {
    const update = param('update', '');
    // `checked` comes before either end. A value other than the two known ones reports a new
    // version and goes no further.
    on.checked(update !== '');
    if (update === 'ready') on.ready();
    if (update === 'failed') on.failed();
  }
  update(): void {
    tell('update');
  }

  video(adUnitId: string): VideoAd {
    // Does nothing until `listen` puts the game's callback here. The buttons read the variable
    // when pressed, so `listen` may come after `show`.
    let closed = (_isEnded?: boolean): void => {};
    return {
      listen: (on) => {
        closed = on.closed;
      },
      load: () => Promise.resolve(),
      // Resolves once the note is up, not when the video ends; the end arrives through `closed`,
      // with true for a video watched through.
      show: async () => tell('video', adUnitId, { 看完: () => closed(true), 关闭: () => closed(false) }),
      destroy() {},
    };
  }
  banner(adUnitId: string): BannerAd {
    // `loaded` fires inside `listen` itself, so whatever it uses must be ready by then.
    return { listen: (on) => on.loaded(), show: () => tell('banner', adUnitId), destroy() {} };
  }
  audio(): AudioPlayer {
    return { source: '', autoplay: false, play: () => tell('audio'), destroy() {} };
  }
}
