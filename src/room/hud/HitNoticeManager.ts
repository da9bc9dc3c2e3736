import { Director } from '../../core/screens/Director';
import type { AppMsg } from '../../proto';
import { HitNoticeView } from './HitNoticeView';

const MOST_WAITING = 20;

/** Notices of great catches, one after the other. */
export class HitNoticeManager {
  static readonly instance = new HitNoticeManager();
  private waiting: [notice: AppMsg.HitNotice, deed: string][] = [];
  private view?: HitNoticeView;

  /** `deed` says what was done to a boss that nobody catches. */
  showNotice(notice: AppMsg.HitNotice, deed = ''): void {
    if (deed || this.waiting.length < MOST_WAITING) this.waiting.push([notice, deed]);
    if (!this.view?.parent) this.next();
  }
  private next(): void {
    const next = this.waiting.shift();
    if (!next) return;
    this.view ??= new HitNoticeView();
    Director.getGameLayer().addChild(this.view);
    this.view.show(...next, () => this.next());
  }
  destroy(): void {
    this.waiting = [];
    this.view?.destroy();
    this.view = undefined;
  }
}
