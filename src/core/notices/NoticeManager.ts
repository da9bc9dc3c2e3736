import { T_Email_Template_Table } from '../../config/general';
import { type Container, Group } from '../../engine/display';
import { crop } from '../../engine/looks';
import { CenterEvent } from '../CenterEvent';
import { Log } from '../Log';
import { _NotificationMulit_ } from '../notify';
import { CachePool } from '../res/CachePool';
import { NoticeItem, STRIP } from './NoticeItem';

const POOL = 'notice_item';
const MOST_WAITING = 11;

/** The marquee of the hall and the rooms: what players everywhere have won runs through a strip. */
export class NoticeManager {
  private static strip?: Container;
  private static bossFightBg?: Container;
  private static normalBg?: Container;
  private static readonly lines = new Group();
  private static msgArrs: (readonly string[])[] = [];
  private static items: NoticeItem[] = [];

  /** The strip lies in a parent that shows only while a line runs. */
  static initNotice(layer: Container, bossFightBg?: Container, normalBg?: Container): void {
    Object.assign(NoticeManager, { strip: layer, bossFightBg, normalBg });
    _NotificationMulit_.subscrib(CenterEvent.GAME_ENTER_FRAME, NoticeManager.update, NoticeManager);
    layer.addChild(NoticeManager.lines);
    crop(layer, { x: 0, y: 0, width: STRIP, height: 50 });
    NoticeManager.show(false);
  }
  /** The template's number, the player's VIP level, then the template's values. */
  static addMessage(texts: readonly string[]): void {
    if (!Array.isArray(T_Email_Template_Table.getVoByKey(Number(texts[0]))?.template)) {
      Log.warn(`server to client template id:${texts[0]}`);
      return;
    }
    if (NoticeManager.msgArrs.length >= MOST_WAITING) return;
    NoticeManager.msgArrs.push(texts);
    if (!NoticeManager.items.length) NoticeManager.next();
  }
  static clear(): void {
    NoticeManager.msgArrs = [];
    NoticeManager.show(false);
    for (const item of NoticeManager.items.splice(0)) NoticeManager.putAway(item);
    NoticeManager.lines.removeFromParent();
    NoticeManager.strip = NoticeManager.bossFightBg = NoticeManager.normalBg = undefined;
  }

  private static show(on: boolean): void {
    const bar = NoticeManager.strip?.parent;
    if (bar) bar.visible = on;
  }
  private static next(): void {
    const texts = NoticeManager.strip && NoticeManager.msgArrs.shift();
    if (!texts) return;
    NoticeManager.show(true);
    const item = CachePool.getObj<NoticeItem>(POOL) ?? new NoticeItem();
    item.x = STRIP;
    item.setData(texts);
    NoticeManager.items.push(NoticeManager.lines.addChild(item));
  }
  private static putAway(item: NoticeItem): void {
    item.removeFromParent();
    CachePool.addObj(POOL, item);
  }
  private static readonly update = (): void => {
    const { items, bossFightBg, normalBg } = NoticeManager;
    if (!items.length) return;
    for (let i = items.length - 1; i >= 0; i--) {
      const item = items[i];
      const step = item.update();
      if (bossFightBg && normalBg) {
        bossFightBg.visible = item.getIsSurper();
        normalBg.visible = !item.getIsSurper();
      }
      if (step === 1) NoticeManager.next();
      if (step !== 2) continue;
      items.splice(i, 1);
      NoticeManager.putAway(item);
    }
    // What came while the last line was leaving still has its turn.
    if (!items.length) NoticeManager.next();
    if (!items.length) NoticeManager.show(false);
  };
}
