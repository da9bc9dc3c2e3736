/*
 * Shows a page with a row of match cards in a scroller, and a float that drives in with them. The
 * constructor picks the matches from the table, makes a card for each, places them and starts the
 * show. While it runs, isPlaying holds back the way home and the cards take no taps; arrived frees
 * both. Later a daily card that opens or closes has the row laid out again and is scrolled into
 * sight.
 */
import { RequesetRoomState as Room } from '../config/enums/status';
import { T_Match_Table } from '../config/rooms';
import { DBFactory } from '../core/armature/DBFactory';
import { words } from '../core/kit';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { um } from '../core/session/GlobalManager';
import { UIBase } from '../core/UIBase';
import { playWarAction } from '../core/ui/popIn';
import { TitleUI } from '../core/ui/TitleUI';
import { TimeUtil } from '../core/util/TimeUtil';
import { stage } from '../engine/display';
import { buildSettings } from '../engine/page';
import { group, late, picture, scroller, skinned } from '../engine/skin';
import { removeTweens, tween } from '../engine/tween';
import { DjsListItemView } from './MatchListItem';

const HIGH = 426;
/**
 * Where the first card's pivot stands: its left edge is at 154 - 149.5 = 4.5.
 */
const FIRST = 154;
/** So much of the list shows beside an open card. */
const EDGE = 10;
const SCROLL = 250;
const CAR = 'hall3_car';
/** On a developer's machine a match can be tried at any hour. */
const isOpen = (): boolean => {
  // The clock counts seconds, Date wants milliseconds. Hours are those of the device's time zone:
  // 9:00 is open, 20:59 still is, 21:00 isn't.
  const hour = new Date(TimeUtil.getCurrTime() * 1000).getHours();
  return buildSettings().buildKind === 'local' || (hour >= 9 && hour < 21);
};

const MatchListUI = late(() => {
  // Centres the cards: on a stage 720 high this is 147. The list begins 12 above and is 24 higher
  // than a card, which leaves 12 free on both sides.
  const top = (stage.height - HIGH) / 2;
  return group().with({
    bg: picture('hall_bg_png'),
    carGroup: group({ x: 600, y: top + HIGH + 70 }),
    listScroller: scroller({ left: 200, right: 0, top: top - 12, height: HIGH + 24 }).with({ matchListGroup: group() }),
    btnGroup: group(
      { x: 50, y: top + 30, width: 170, height: 72, middle: true },
      picture('cui_btn_gold_png', {
        borders: 30,
        left: 0,
        right: 0,
        top: 0,
        bottom: 0,
      }),
    ).with({ tab1Lab: words('积分赛', { centerX: 0, centerY: -3, size: 30, bold: true, color: 0xa0580a }) }),
  });
});

/** The points matches of the day: their cards drive in on a float. */
export class MatchView extends skinned(MatchListUI, UIBase) {
  private readonly title = this.addChild(new TitleUI());
  private readonly car = this.carGroup.addChild(DBFactory.instance.creatArmature(CAR, CAR, CAR));
  private readonly cards: readonly DjsListItemView[];
  private isPlaying = false;

  constructor() {
    super();
    this.coverByBg();
    this.car.x = 730;
    this.title.initData('hall3ui_title_png', () => {
      if (!this.isPlaying) _Notification_.send(NotifyEnum.RETURN_HOME);
    });
    // The card takes -1 as closed and anything else as open.
    const state = isOpen() ? 1 : -1;
    this.cards = T_Match_Table.getVoListByRoomId(Room.DjsRoom)
      .filter(({ show }) => show === um().getMatching())
      .map((match) => new DjsListItemView(match, state));
    for (const card of this.cards) {
      card.selectBack = (isDaily) => {
        if (!isDaily) return;
        // The row comes first, since showWhole reads the card's x.
        this.placeCards();
        this.showWhole(card);
      };
      this.matchListGroup.addChild(card);
    }
    this.placeCards();
    this.playAni();
  }
  /** An open card pushes the next ones on. */
  private placeCards(): void {
    // Closed cards stand 299 apart: 154, 453, 752. With the first one open the second moves to 154
    // + 810 = 964.
    let x = FIRST;
    for (const card of this.cards) {
      card.position.set(x, HIGH / 2 + 12);
      x += card.itemW + 10;
    }
  }
  /** What has opened beyond an edge comes into sight: its button to start is at the far end. */
  private showWhole({ x, pivot, itemW }: DjsListItemView): void {
    const { listScroller } = this;
    const left = x - pivot.x - EDGE;
    // Scrolls just far enough for the right end, but not past the left one. With the third card
    // open at 752 and a list 1080 wide, left is 592.5 and the right end asks for 332.5, so a list
    // at 0 goes to 332.5. A card already in full sight moves nothing.
    const scrollH = Math.min(left, Math.max(listScroller.scrollH, left + itemW + 2 * EDGE - listScroller.width));
    // Otherwise the slide of an earlier tap would pull at scrollH too.
    removeTweens(listScroller);
    tween(listScroller).to({ scrollH }, SCROLL);
  }

  playAni(): void {
    this.isPlaying = true;
    for (const card of this.cards) card.interactiveChildren = false;
    this.car.play('hall3_car_loop', 0);
    // Running tweens are dropped and the start places set again, so the show can be replayed.
    for (const part of [this.btnGroup, this.carGroup]) removeTweens(part);
    this.btnGroup.x = 50;
    tween(this.btnGroup).to({ x: 110 }, 300);
    const rest = stage.width - 1220;
    this.carGroup.x = 600;
    tween(this.carGroup)
      .to({ x: rest }, 300)
      .to({ x: rest + 10 }, 200)
      .to({ x: rest }, 300)
      .call(() => this.arrived());
    this.title.show();
    playWarAction(this.cards);
  }
  private arrived(): void {
    this.isPlaying = false;
    for (const card of this.cards) card.interactiveChildren = true;
    this.car.play('hall3_car_idle', 0);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // A tween left running would go on writing to parts that are destroyed.
    for (const part of [this.btnGroup, this.carGroup, this.listScroller]) removeTweens(part);
    for (const card of this.cards) card.destroy();
    this.title.destory();
    DBFactory.instance.destory(this.car);
    super.destroy();
  }
}
