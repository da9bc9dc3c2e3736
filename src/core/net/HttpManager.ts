/*
 * Posts the collected fields as JSON and keeps one request under way at a time. Callbacks and
 * fields live on the shared instance, so whoever registers last hears the next answer, even one to
 * an earlier send. A new send, an answer, a failure and destroy all end the current request
 * through clearTimeout.
 */
import { http } from '../../engine/http';
import * as UIUtil from '../ui/UIUtil';

const PATIENCE = 3000;

/** Posts a few fields and covers the screen until the answer is there. */
export class HttpManager {
  private static made?: HttpManager;
  /** Where requests go that name no host. */
  static defaultHost = '';
  private _params: Record<string, unknown> = {};
  private _succCallback?: ((text: string) => void) | null;
  private _failCallback?: (() => void) | null;
  private letGo?: () => void;

  static getInstance(): HttpManager {
    HttpManager.made ??= new HttpManager();
    return HttpManager.made;
  }

  registEvent(succCallback?: ((text: string) => void) | null, failCallback?: (() => void) | null): void {
    this._succCallback = succCallback;
    this._failCallback = failCallback;
  }
  /** Fields stay for every later request. */
  addParam(key: string, value: unknown): void {
    this._params[key] = value;
  }
  send(path: string, host = ''): void {
    this.clearTimeout();
    UIUtil.startLoading();
    this.letGo = http('POST', `http://${host || HttpManager.defaultHost}/${path}`, {
      body: JSON.stringify(this._params),
      timeout: PATIENCE,
      done: (text) => {
        // Cleared before the callback, which may itself send: clearing afterwards would close the
        // new request's loading screen and let that request go.
        this.clearTimeout();
        this._succCallback?.(text);
      },
      failed: () => {
        this.clearTimeout();
        this._failCallback?.();
      },
    });
  }
  destroy(): void {
    this.clearTimeout();
    this._params = {};
    this._succCallback = this._failCallback = undefined;
  }

  private clearTimeout(): void {
    UIUtil.closeLoading();
    this.letGo?.();
    this.letGo = undefined;
  }
}
