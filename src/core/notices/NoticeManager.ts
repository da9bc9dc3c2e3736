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
/** A planned stop of the server. */
const MAINTENANCE = '27';

/** What players everywhere have won runs through a strip, line after line. */
export class Marquee {
  private strip?: Container;
  private bossFightBg?: Container;
  private normalBg?: Container;
  private readonly lines = new Group();
  private waiting: (readonly string[])[] = [];
  private items: NoticeItem[] = [];

  /** The strip lies in a parent that shows only while a line runs. */
  initNotice(layer: Container, bossFightBg?: Container, normalBg?: Container): void {
    Object.assign(this, { strip: layer, bossFightBg, normalBg });
    _NotificationMulit_.subscrib(CenterEvent.GAME_ENTER_FRAME, this.update, this);
    layer.addChild(this.lines);
    crop(layer, { x: 0, y: 0, width: STRIP, height: 50 });
    this.show(this.items.length > 0);
  }
  /** The template's number, the player's VIP level, then the template's values. */
  addMessage(texts: readonly string[]): void {
    if (!Array.isArray(T_Email_Template_Table.getVoByKey(Number(texts[0]))?.template)) {
      Log.warn(`server to client template id:${texts[0]}`);
      return;
    }
    // Nobody may miss when the server stops: that goes first, with its newest times.
    if (texts[0] === MAINTENANCE) this.waiting = [texts, ...this.waiting.filter(([id]) => id !== MAINTENANCE)];
    else this.waiting.push(texts);
    this.waiting.splice(MOST_WAITING);
    if (!this.items.length) this.next();
  }
  clear(): void {
    _NotificationMulit_.unsubscrib(CenterEvent.GAME_ENTER_FRAME, this.update, this);
    this.waiting = [];
    this.show(false);
    for (const item of this.items.splice(0)) this.putAway(item);
    this.lines.removeFromParent();
    this.strip = this.bossFightBg = this.normalBg = undefined;
  }

  private show(on: boolean): void {
    const bar = this.strip?.parent;
    if (bar) bar.visible = on;
  }
  private next(): void {
    const texts = this.strip && this.waiting.shift();
    if (!texts) return;
    this.show(true);
    const item = CachePool.getObj<NoticeItem>(POOL) ?? new NoticeItem();
    item.x = STRIP;
    item.setData(texts);
    this.items.push(this.lines.addChild(item));
  }
  private putAway(item: NoticeItem): void {
    item.removeFromParent();
    CachePool.addObj(POOL, item);
  }
  private update(): void {
    const { items, bossFightBg, normalBg } = this;
    // A win is counted where it runs: it goes on after that.
    if (!items.length || this.strip?.parent?.renderable === false) return;
    for (let i = items.length - 1; i >= 0; i--) {
      const item = items[i];
      const step = item.update();
      if (bossFightBg && normalBg) {
        bossFightBg.visible = item.getIsSurper();
        normalBg.visible = !item.getIsSurper();
      }
      if (step === 1) this.next();
      if (step !== 2) continue;
      items.splice(i, 1);
      this.putAway(item);
    }
    // What came while the last line was leaving still has its turn.
    if (!items.length) this.next();
    if (!items.length) this.show(false);
  }
}
/** The marquee of the hall and the rooms. */
export const NoticeManager = new Marquee();
