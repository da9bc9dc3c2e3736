import type { AppMsg } from '../../proto';

/** Tells what others have caught. */
export class HitNoticeManager {
  static readonly instance = new HitNoticeManager();

  showNotice(_notice: AppMsg.HitNotice): void {}
  /** The room closes. */
  destroy(): void {}
}
