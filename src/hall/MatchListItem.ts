/*
 * Builds one match card: a picture side that stays in view and a panel that opens beside it with
 * details, rewards and the key to start. A tap runs toggle, then resetData, which switches the
 * panel and itemW, and last selectBack, so that the owner can lay out its row anew. The panel is
 * filled at each opening from the match and state given at construction. Starting leaves the match
 * in CONFIG and sends a notification.
 */
import { RequesetRoomState as Room } from '../config/enums/status';
import type { T_Match } from '../config/rooms';
import { CONFIG } from '../core/CONFIG';
import { FilterEnmu } from '../core/effects/FilterEnmu';
import { ALL, button, gold, ink, words } from '../core/kit';
import { NotifyEnum } from '../core/NotifyEnum';
import { _Notification_ } from '../core/notify';
import { IconUtil } from '../core/res/IconUtil';
import { DARKENS, UIWrap } from '../core/ui/UIWrap';
import type { Picture } from '../engine/display';
import { column, group, picture, skinned } from '../engine/skin';

/**
 * Width closed, width open, height. The panel starts at 289 - 24 = 265 and is 800 - 289 + 14 = 525
 * wide, so it ends at 790, within WIDE.
 */
const [NARROW, WIDE, HIGH] = [289, 800, 426];
/**
 * Any other state counts as open; a card built without a state can't be started.
 */
const CLOSED = -1;
/** From this id on a match isn't a daily one. */
const SPECIAL = 2300;
/**
 * Match id to the number in its picture's key: 2203 gives hall3_card2_png. An id not listed gets
 * an empty key.
 */
const CARDS: Readonly<Record<number, number>> = { 2201: 5, 2202: 1, 2203: 2, 2204: 4, 2205: 6 };
const prize = (text: string, y: number) =>
  group({ x: 44, y, width: 220, height: 60 }, words(text, { y: 16, size: 21 }));

const MatchListItemSkin = group({ width: NARROW, height: HIGH }).with({
  rightGroup: group({ x: NARROW - 24, width: WIDE - NARROW + 14, height: HIGH, visible: false }).with({
    board: picture('hall_panel_png', { borders: 30, ...ALL }),
    titleLab: gold('', { x: 44, y: 24, size: 28 }),
    details: column({ x: 44, y: 74, gap: 10 }).with({
      detail1Lab: words('', { size: 22 }),
      detail2Lab: words('', { size: 22 }),
      detail3Lab: words('', { size: 22 }),
    }),
    highGroup: prize('最高奖励', 184).with({
      highIcon: picture('', { x: 100, y: 0, width: 56, height: 56 }),
      highLab: gold('', { x: 164, y: 14, size: 24 }),
    }),
    firstGroup: group(
      { x: 44, y: 250, width: 430, height: 56 },
      picture('cui_sheet_png', { borders: 16, ...ALL }),
    ).with({
      firstLab: ink({ x: 16, centerY: 0, size: 22 }),
      firstIcon: picture('', { x: 260, y: 6, width: 44, height: 44 }),
      firstCountLab: ink({ x: 310, centerY: 0, size: 22 }),
    }),
    dayGroup: group({ x: 44, y: 318, width: 430, height: 84 }).with({
      tipLab: words('', { x: 0, centerY: 0, size: 21 }),
      startBtn: button('开始比赛', { right: 0, centerY: 0, width: 190, height: 72 }),
    }),
  }),
  leftGroup: group({ width: NARROW, height: HIGH }).with({
    bgBmp: picture('', { width: NARROW, height: HIGH }),
    topIcon: picture('', { x: 46, y: 345, width: 48, height: 48 }),
    topLab: gold('', { x: 104, y: 354, size: 28 }),
  }),
});

const setIcon = (holder: Picture, itemId: number): void =>
  IconUtil.getPropIconAsync(itemId, (texture) => {
    // The texture comes by callback, when the card may be gone already; without a texture the
    // holder keeps what it had.
    if (texture && !holder.destroyed) holder.texture = texture;
  });

/** A points match: a tap on its card shows what it asks and what it pays. */
export class DjsListItemView extends skinned(MatchListItemSkin) {
  /**
   * The owner spaces its row by this, so it must change before selectBack runs.
   */
  itemW = NARROW;
  /** Runs after it has grown or shrunk. */
  selectBack?: (isDaily: boolean) => void;
  private isSelected = false;
  private readonly wraps: readonly UIWrap[];

  constructor(
    private readonly match: T_Match,
    private readonly state = CLOSED,
  ) {
    super();
    // Half of 289 + 10 and half of 426: the position given to a card is its middle while closed.
    // The pivot stays the same when the panel opens, so the card grows to the right.
    this.pivot.set(149.5, 213);
    this.bgBmp.key = CARDS[match.id] ? `hall3_card${CARDS[match.id]}_png` : '';
    const { item = 0, count = 0 } = match.highAward ?? {};
    if (item) {
      setIcon(this.topIcon, item);
      this.topLab.text = `x${CONFIG.reconvertCount(item, count)}`;
    }
    this.wraps = [new UIWrap(this.leftGroup, ...DARKENS), new UIWrap(this.startBtn, false, 1, [190, 72])];
    this.wraps[0].onClick = () => this.toggle();
    this.wraps[1].onClick = () => this.start();
  }
  private toggle(): void {
    this.resetData(!this.isSelected);
    this.selectBack?.(this.match.id < SPECIAL);
  }
  resetData(selected: boolean): void {
    this.isSelected = selected;
    this.rightGroup.visible = selected;
    this.itemW = selected ? WIDE : NARROW;
    this.width = this.itemW + 10;
    if (selected) this.setInfo();
  }

  private setInfo(): void {
    const { match, state } = this;
    this.titleLab.text = match.title;
    // A detail that is missing empties its label.
    for (const [i, label] of [this.detail1Lab, this.detail2Lab, this.detail3Lab].entries()) {
      label.text = match.detailed[i] ?? '';
    }
    const isDaily = match.id < SPECIAL;
    const isOpen = state !== CLOSED;
    this.dayGroup.visible = isDaily;
    this.startBtn.filters = isOpen ? [] : FilterEnmu.getFilter(FilterEnmu.GRAY);
    // The grey filter changes only the look; this is what keeps a tap from starting a closed
    // match.
    this.startBtn.eventMode = isOpen ? 'static' : 'none';
    this.tipLab.text = isOpen ? '比赛结束5分钟内颁奖' : '每日9:00开始';
    this.firstGroup.visible = isDaily && match.basicsReward !== 0;
    this.firstLab.text = `首次超过${match.basicsScore}分`;
    this.firstCountLab.text = `x${CONFIG.reconvertItemHB(match.basicsReward, match.basicCount)}`;
    if (match.basicsReward) setIcon(this.firstIcon, match.basicsReward);
    const { item, count } = match.highAward ?? {};
    this.highGroup.visible = !!item;
    // A match without a top award ends here, so whatever concerns every match has to stand above.
    if (!item) return;
    setIcon(this.highIcon, item);
    this.highLab.text = `x${CONFIG.reconvertCount(item, count ?? 0)}`;
  }
  private start(): void {
    // Set before sending, so that a receiver finds the match in CONFIG; the message itself carries
    // just the room type and isSingle.
    CONFIG.subMatchId = this.match.id;
    CONFIG.tMatch = this.match;
    _Notification_.send(NotifyEnum.SELECT_MATCH, { roomType: Room.DjsRoom, isSingle: false });
  }
  override destroy(): void {
    // A second call does nothing. The wraps go before the children they were made for.
    if (this.destroyed) return;
    for (const wrap of this.wraps) wrap.destroy();
    super.destroy({ children: true });
  }
}
