/*
 * Wraps the runtime of mini-games for the messenger builds. init sets up the share menu, reads how
 * the game was launched and hooks the return to the app, so it has to run before a share can be
 * judged. The launch data lands in App for other code to read; the device data arrives later by
 * callback, and until then the sizes are 0 and the model is undefined. The name button, the film
 * and the banner are each kept in a field so that a later call can destroy them.
 */
import { App } from '../core/App';
import { Log } from '../core/Log';
import { getUserId } from '../core/session/GlobalManager';
import { popTips } from '../core/ui/tips';
import { getTimer } from '../engine/clock';
import {
  type BannerAd,
  type DeviceInfo,
  type Launch,
  type MiniGame,
  miniGame,
  type ShareMessage,
  type VideoAd,
} from '../engine/miniGame';
import { buildSettings } from '../engine/page';
import { ShareVO } from './ShareVO';

const SHARE_WAYS = ['qq', 'qzone', 'wechatFriends', 'wechatMoment'];
const SHARE_TITLE = '百分百赢大奖！干就行了，奥利给！！！';
/** Nobody chooses a friend faster. */
const QUICKEST_SHARE = 2500;
const UPDATE = '更新提示';

/** Hears how a film ended: seen to its end or not, and whether it showed at all. */
type OnVideo = (isSeen: boolean, how: 'normal' | 'error') => void;

/** What the game asks of the runtime in a messenger: the login, shares, advertisements, the device. */
export abstract class MessengerAPI {
  protected readonly runtime: MiniGame = miniGame();
  private readonly shared = new ShareVO();
  private sharedAt = 0;
  private isShared = false;
  private device?: DeviceInfo;
  private nameButton?: { destroy(): void };
  private film?: VideoAd;
  private strip?: BannerAd;
  /** The pictures in the menu and in shares from the game. */
  protected readonly menuPicture: string = 'qq/share.jpg';

  init(): void {
    const { runtime } = this;
    runtime.showShareMenu(SHARE_WAYS);
    runtime.updateShareMenu();
    // A function, so that the query is built when the player shares; at init the user id may not
    // be known yet.
    runtime.onShareMenu(() => this.message(this.menuPicture));
    this.onAppOpen();
  }
  protected onAppOpen(): void {
    // Subclasses may extend opened: it runs from init, not from the constructor, so their own
    // fields are already set.
    this.opened(this.runtime.launch());
    this.runtime.onShow(() => this.judgeShare());
    this.runtime.deviceInfo((info) => {
      this.device = info;
    });
  }
  /** Remembers where the player comes from, and through whose share. */
  protected opened({ scene, query }: Launch): void {
    App.scene = scene;
    // Only a query with a userid is kept; a subclass that needs other parts must read them from
    // the launch itself.
    App.query = query?.userid ? query : undefined;
  }

  login(onCode: (code: string) => void): void {
    this.runtime.login(
      (code) => {
        // onCode runs only with a code that isn't empty, so the login behind it never starts
        // without one.
        if (code) onCode(code);
        else popTips('登录失败！');
      },
      () => {},
    );
  }
  /** Unknown until the runtime has told it. */
  getModel(): string | undefined {
    const { brand, model } = this.device ?? {};
    // Brand and model are joined by two colons; without a model there is no text at all, and
    // MessengerSdk then sends no report.
    return model && `${brand}::${model}`;
  }
  getWindowsSize(): [width: number, height: number] {
    const { windowWidth = 0, windowHeight = 0 } = this.device ?? {};
    return [windowWidth, windowHeight];
  }

  // ── Shares ─────────────────────────────────────────────────────────────────

  private message(picture: string): ShareMessage {
    return { title: SHARE_TITLE, imageUrl: buildSettings().channel.shareRoot + picture, query: this.getShareVO() };
  }
  /** Whoever opens the game through a share tells who has sent it. */
  getShareVO(): string | undefined {
    const userId = getUserId();
    // Before the user id is known, a share goes out without a query and names no sender.
    if (!userId) return undefined;
    this.shared.setQuery('userid', userId);
    return this.shared.query;
  }
  share(onResult?: (ok: boolean) => void): void {
    // Both fields are reset before the share opens: an older success can't count for it, and the
    // time away is measured from here.
    this.isShared = false;
    this.sharedAt = getTimer();
    // onResult passes on what the runtime says, while getShareSuc goes by the time away alone.
    this.runtime.share(this.message('qq/share.jpg'), (ok) => onResult?.(ok));
  }
  getShareSuc(): boolean {
    return this.isShared;
  }
  private judgeShare(): void {
    // Shared at 10000 and back at 12500 gives 2500, which isn't above the limit and fails; 12501
    // passes.
    this.isShared = getTimer() - this.sharedAt > QUICKEST_SHARE;
    if (!this.isShared) popTips('请分享给不同的好友或群~');
  }

  // ── The device ─────────────────────────────────────────────────────────────

  /** The user's name comes only by a button of the runtime, which lies over a part of the screen. */
  getUserInfo(
    remove: boolean,
    x: number,
    y: number,
    width: number,
    height: number,
    onName: (name: string) => void,
  ): void {
    // The old button goes first, so that two never lie over the screen; with remove set, nothing
    // more happens.
    this.nameButton?.destroy();
    this.nameButton = undefined;
    if (remove) return;
    // Asked for directly, because the callback that fills device may not have come yet. The place
    // is given in fractions of the screen: x = 0.25 on a width of 400 puts the button at 100.
    const { screenWidth = 0, screenHeight = 0 } = this.runtime.deviceInfoNow();
    const place = {
      left: x * screenWidth,
      top: y * screenHeight,
      width: width * screenWidth,
      height: height * screenHeight,
    };
    this.nameButton = this.runtime.userButton(place, (nickName) => {
      // After a refusal the button stays, so the player can tap it again.
      if (nickName === undefined) {
        popTips('获取用户授权失败');
        return;
      }
      onName(nickName);
      this.nameButton?.destroy();
      this.nameButton = undefined;
    });
  }
  /** A new version is offered as soon as the runtime has it. */
  updateApp(): void {
    const { runtime } = this;
    // Neither the restart nor the exit happens before the player has agreed to it.
    runtime.onUpdate({
      checked: (hasNew) => Log.info(`update: ${hasNew}`),
      ready: () =>
        runtime.ask({ title: UPDATE, text: '新版本已经准备好，是否重启应用？' }, (isConfirmed) => {
          if (isConfirmed) runtime.update();
        }),
      failed: () =>
        runtime.ask({ title: UPDATE, text: '新版本下载失败' }, (isConfirmed) => {
          if (isConfirmed) runtime.exit();
        }),
    });
  }
  getStorage(key: string): string | null {
    return this.runtime.storage.getItem(key);
  }
  setStorage(key: string, value: string): void {
    this.runtime.storage.setItem(key, value);
  }
  removeStorage(key: string): void {
    this.runtime.storage.removeItem(key);
  }
  clearStorage(): void {
    this.runtime.storage.clear();
  }
  vibrateShort(): void {
    this.runtime.vibrate();
  }
  enterOtherGame<A extends unknown[]>(
    { appId, path = '' }: { appId: string; path?: string },
    onDone?: (...args: A) => void,
    owner?: unknown,
    ...args: A
  ): void {
    // owner becomes this inside onDone, and args become its arguments.
    this.runtime.openProgram(appId, path, () => onDone?.apply(owner, args));
  }

  // ── Advertisements ─────────────────────────────────────────────────────────

  showVideoAdvertisement(adUnitId: string, onResult: OnVideo): void {
    // One film at a time: the earlier one is destroyed before the next is made.
    this.film?.destroy();
    const film = this.runtime.video(adUnitId);
    this.film = film;
    film.listen({
      loaded: () => Log.info('video loaded'),
      failed: () => onResult(false, 'error'),
      // A runtime that doesn't say how the film ended counts as having shown it to the end.
      closed: (isEnded = true) => onResult(isEnded, 'normal'),
    });
    // A film that isn't loaded yet may refuse to show, so it is loaded and shown once more. A
    // second refusal is only logged here; onResult hears from the listeners alone.
    film.show().catch(() =>
      film
        .load()
        .then(() => film.show())
        .catch(() => Log.info('no video')),
    );
  }
  showBannerAdvertisement<T>(
    adUnitId: string,
    width = 0,
    onLoad?: (argument: T) => void,
    owner?: unknown,
    argument?: T,
  ): BannerAd | undefined {
    if (!adUnitId) return undefined;
    const [windowWidth] = this.getWindowsSize();
    // A width of 0 means that of the window, which is itself 0 until the device data has arrived.
    const strip = this.runtime.banner(adUnitId, { left: 0, top: 0, width: width || windowWidth, height: 0 });
    this.strip = strip;
    strip.listen({
      loaded: () => onLoad?.call(owner, argument as T),
      failed: (error) => Log.info('no banner', error),
    });
    strip.show();
    return strip;
  }
  closeBannerAdvertisement(): void {
    // With the field emptied afterwards, closing twice does nothing the second time.
    this.strip?.destroy();
    this.strip = undefined;
  }
}
