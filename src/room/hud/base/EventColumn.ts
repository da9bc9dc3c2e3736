/*
 * Places event buttons in a scrolling column and shows by two arrows whether more lie above or
 * below. The entry bar decides which buttons are there, and refresh has to follow a change so that
 * the arrows fit the new number. Scrolling updates the arrows as well.
 */
import { EntryBar, type EntryPlace } from '../../../core/entries/EntryBar';
import type { EntryName } from '../../../core/entries/entries';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { HandEnum, HandUtils } from '../../../core/ui/HandUtils';
import type { Container, Group } from '../../../engine/display';
import { eventColumn, RoomButtonSkin } from '../barSkins';

const STEP = 80;

/** The events at a side of the pond; those that it has no room for are scrolled to. */
export class EventColumn {
  private readonly skin: RoomButtonSkin;
  private readonly bar: EntryBar;

  constructor(places: readonly EntryPlace[], holder: Group, x: number, y: number, rows: number) {
    this.skin = new RoomButtonSkin(eventColumn(rows));
    this.skin.position.set(x, y);
    // Index 0 puts the column behind whatever else the holder has.
    holder.addChildAt(this.skin, 0);
    this.bar = new EntryBar(places, this.skin.btnGroup, (at) => ({ x: 57, y: STEP * at + 45 }), 1);
    this.skin.btnScroller.on('scroll', this.onScroll, this);
  }
  /** An event has come or gone. */
  refresh(): void {
    this.bar.activityStatus();
    this.showArrows();
  }
  button(entry: EntryName): Container | undefined {
    return this.bar.button(entry);
  }
  destroy(): void {
    this.bar.destroy();
  }

  private onScroll(): void {
    // The drawer and the pointing hand belong to a button's old place, which scrolling has just
    // changed.
    _Notification_.send(NotifyEnum.HIDE_DRAWER, '');
    HandUtils.clearHand(HandEnum.ONLINE_GIFT);
    this.showArrows();
  }
  private showArrows(): void {
    const { btnScroller, btnGroup, _arrow1, _arrow2 } = this.skin;
    // How far the column can scroll. Five buttons in a height of 320 give 80 * 5 + 3 - 320 = 83;
    // three give -77, so at rest neither arrow shows.
    const beyond = STEP * btnGroup.children.length + 3 - btnScroller.height;
    _arrow1.visible = btnScroller.scrollV > 0;
    _arrow2.visible = btnScroller.scrollV < beyond;
  }
}
