import { Director } from '../../core/screens/Director';
import type { AppMsg } from '../../proto';
import { HitNoticeView } from './HitNoticeView';

const MOST_WAITING = 20;

/** Notices of great catches, one after the other. */
export class HitNoticeManager {
  static readonly instance = new HitNoticeManager();
  private waiting: AppMsg.HitNotice[] = [];
  private view?: HitNoticeView;

  showNotice(notice: AppMsg.HitNotice): void {
    if (this.waiting.length < MOST_WAITING) this.waiting.push(notice);
    if (!this.view?.parent) this.next();
  }
  private next(): void {
    const notice = this.waiting.shift();
    if (!notice) return;
    this.view ??= new HitNoticeView();
    Director.getGameLayer().addChild(this.view);
    this.view.show(notice, () => this.next());
  }
  destroy(): void {
    this.waiting = [];
    this.view?.destroy();
    this.view = undefined;
  }
}
