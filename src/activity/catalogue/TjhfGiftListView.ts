/*
 * Shows a window with one card for each fish kind, in two rows that grow to the right, where a tap
 * claims a level that is waiting. Building the window makes the cards first and then asks the
 * server for the state of all kinds, so the cards look locked until the reply reaches answer. A
 * claim goes out through the Order that the owner passes in, and its reply comes back through the
 * same answer. From there the cards, the red marker and the hall's number of draws are brought up
 * to date.
 */
import { type T_TjhfKinds, T_TjhfKinds_Table } from '../../config/draws';
import { CONFIG } from '../../core/CONFIG';
import { TweenTools } from '../../core/effects/TweenTools';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { answered, askAndWait, type Order } from '../../core/session/orders';
import { Language } from '../../core/text/Language';
import { openConfirm } from '../../core/ui/dialogs';
import { PopUp } from '../../core/ui/PopUp';
import { popTips } from '../../core/ui/tips';
import { UIWrap } from '../../core/ui/UIWrap';
import { group, picture, scroller, skinned } from '../../engine/skin';
import { removeTweens, sized, tween } from '../../engine/tween';
import { type AppMsg, MsgActionDefine as Id } from '../../proto';
import type { BoxHall } from './BoxHall';
import { THEME } from './TjhfUI';

const TOP_LEVEL = 4;
const CLAIM = 2;
/**
 * Serves both as the request type and as the mark in the reply that tells a full list from a
 * single claim.
 */
const ALL_KINDS = 1;
const DONE = 1;
const BAR = 150;
/**
 * The pitch of the grid. The card skin is 12 smaller both ways, which leaves a gap of 12 between
 * neighbours.
 */
const [ACROSS, DOWN] = [216, 232];
const { words, bar, barOn, carved, progress, fill } = wearing(THEME);

/**
 * The lock, the progress bar and the claim button share the bottom of the card. setData shows
 * exactly one of them: the button if a level waits, else the bar if the kind is known, else the
 * lock.
 */
const ItemSkin = group({ width: ACROSS - 12, height: DOWN - 12, middle: true }, bar(ALL)).with({
  selectBmp: barOn(ALL),
  iconBmp: picture('', { centerX: 0, centerY: -10 }),
  nameLab: words('', { centerX: 0, y: 10, size: 22, bold: true }),
  lvGroup: group({ x: 10, y: 38, width: 48, height: 48 }).with({ lvBmp: picture('', { width: 48, height: 48 }) }),
  unlockBmp: picture('cui_lock_png', { centerX: 0, bottom: 14, width: 44, height: 44 }),
  overBmp: carved('已满级', 22, { centerX: 0, bottom: 44 }),
  proGroup: group({ centerX: 0, bottom: 14, width: BAR, height: 24 }).with({
    barGroup: progress({ left: 0, right: 0, top: 0, height: 24 }).with({ proBmp: fill(BAR) }),
    proLab: carved('', 20, { centerX: 0, centerY: 0 }),
  }),
  select1Bmp: group({ centerX: 0, bottom: 12, width: 130, height: 32, middle: true }).with({
    getLab: gold('点击领取', { centerX: 0, centerY: 0, size: 26 }),
  }),
});
/** A kind of fish: each of its levels brings draws. */
class TjhfListItemView extends skinned(ItemSkin) {
  /**
   * True while a level waits to be claimed. The tap handler and the list's red marker both read
   * it, so setData must keep it current.
   */
  isGet = false;
  private readonly press = new UIWrap(this);

  constructor(
    readonly data: T_TjhfKinds,
    claim: () => void,
  ) {
    super();
    this.nameLab.text = Language.getText(data.name);
    this.iconBmp.key = `fishkind_${data.fishkind}_png`;
    this.iconBmp.scale.set(1.05);
    // isGet is read at the time of the tap, so one handler serves every state and a tap on a card
    // with nothing to claim does nothing.
    this.press.onClick = () => this.isGet && claim();
    this.setData();
  }
  /**
   * Draws the whole card from one server entry. Called without an argument it gives the locked
   * card with no progress, which the constructor and startAnew rely on.
   */
  setData({ count = 0, expried = 0, fromSq = 0 }: Partial<AppMsg.GetItem> = {}): void {
    const level = Number(count);
    const isKnown = level > 0 || Number(expried) > 0;
    const isFull = level >= TOP_LEVEL;
    this.isGet = !!fromSq;
    this.unlockBmp.visible = !isKnown && !this.isGet;
    this.lvGroup.visible = level > 0;
    this.lvBmp.key = level ? `tjhf_f${level}_png` : '';
    this.overBmp.visible = isFull;
    this.proGroup.visible = isKnown && !this.isGet;
    // Level 1 reads entry 0 and level 3 entry 2; the top level 4 is held at entry 2 as well. Level
    // 0 would read entry -1, which does not exist, so the need falls back to 1 and the division
    // below never meets a missing value.
    const need = this.data.level[Math.min(level, TOP_LEVEL - 1) - 1] ?? 1;
    // A full card shows need/need whatever the server counts, and below that the count is capped
    // so that the bar can't outgrow its frame.
    const done = isFull ? need : Math.min(need, Number(expried));
    this.proLab.text = `${done}/${need}`;
    this.proBmp.visible = done > 0;
    // At least 36 wide, so a small share still shows as a bar: 1 of 10 would be 15 and becomes 36,
    // while 5 of 10 gives 75.
    this.proBmp.width = Math.max(36, (BAR * done) / need);
    this.iconBmp.tint = isKnown || this.isGet ? 0xffffff : 0x4a5878;
    this.glow(this.isGet);
  }
  private glow(on: boolean): void {
    const marks = [this.selectBmp, this.select1Bmp];
    for (const mark of marks) {
      // The old tweens go first, because setData may run again while the card glows and a second
      // loop would then fight the first.
      removeTweens(mark);
      mark.visible = on;
    }
    if (!on) return;
    TweenTools.alpha(this.selectBmp, 500, 0.7, 1);
    tween(this.select1Bmp, { loop: true }).to(sized(0.9), 800).to(sized(1), 800);
  }
  override destroy(): void {
    // The list destroys its cards itself before its own teardown, so a second call has to be
    // harmless.
    if (this.destroyed) return;
    this.glow(false);
    this.press.destroy();
    super.destroy({ children: true });
  }
}

/**
 * The scroller is two rows high (464) and shows a little less than five columns of 216; further
 * kinds lie to the right.
 */
const ListSkin = panel(
  '捕获图鉴',
  1150,
  590,
  {
    scroller: scroller({ x: 40, y: 78, width: 1070, height: DOWN * 2 }).with({ listGroup: group() }),
    closeBtn: cross,
  },
  THEME,
);
/** The kinds of the catalogue, where their levels are claimed. */
export class TjhfGiftListView extends skinned(ListSkin, PopUp) {
  private readonly items: readonly TjhfListItemView[];

  constructor(
    private readonly order: Order,
    private readonly hall: BoxHall,
  ) {
    super();
    this.items = T_TjhfKinds_Table.getAllBySort().map((kind, i) => {
      const claim = (): void => {
        // Sends the claim without changing the card. The level moves when the reply comes through
        // answer.
        order.ask([], { type: CLAIM, id: kind.id }, Id.TjhfKindsReq);
      };
      const item = this.listGroup.addChild(new TjhfListItemView(kind, claim));
      // Fills column by column and points at the middle of the cell: card 0 lands at (108, 116),
      // card 1 at (108, 348), card 2 at (324, 116).
      item.position.set(ACROSS * (Math.floor(i / 2) + 0.5), DOWN * ((i % 2) + 0.5));
      return item;
    });
    askAndWait({ type: ALL_KINDS, id: 0 }, Id.TjhfKindsReq);
  }
  /** Tells of all kinds, or of the one whose level was claimed. */
  answer({ code, type, infos }: AppMsg.TjhfKindsRes): void {
    answered();
    // The whole list comes unordered, maybe while a box waits for its prize.
    if (type !== ALL_KINDS && this.order.isOpen) this.order.end();
    if (code !== DONE) {
      popTips('领取次数失败~');
      return;
    }
    // An entry whose id has no card is passed over.
    for (const info of infos) this.itemOf(info)?.setData(info);
    this.checkRed();
    // The reply to a claim carries the raised kind as its first entry. It is handled after the
    // cards, so the card already shows the new level when the tip appears.
    if (type !== ALL_KINDS) this.raised(infos[0]);
  }
  private raised(info: AppMsg.GetItem): void {
    const kind = this.itemOf(info)?.data;
    if (!kind) return;
    popTips(`${Language.getText(kind.name)}图鉴升级成功~`);
    // The entry at count - 2 is the one that was the need before the level rose: reaching level 3
    // adds level[1]. For level 1 there is no entry and nothing is added.
    this.hall.draws += kind.level[Number(info.count) - 2] ?? 0;
    this.hall.freshTimes();
  }
  private itemOf({ itemId }: AppMsg.GetItem): TjhfListItemView | undefined {
    return this.items.find(({ data }) => data.id === itemId);
  }
  private checkRed(): void {
    // One claimable kind is enough to set the flag. It is written before the hall is told to
    // check.
    CONFIG.tjhfRed = this.items.some(({ isGet }) => isGet);
    this.hall.checkRed();
  }
  /** All is unlocked: the catalogue begins anew. */
  startAnew(): void {
    // Handed to the dialog as a callback, so the cards keep their old state until it is called.
    const reset = (): void => {
      for (const item of this.items) item.setData();
      this.checkRed();
    };
    openConfirm(null, reset, null, '恭喜解锁全部奖励，图鉴已重置~', 'center', false).setOkBtnLabel('知道了');
  }
  override destroy(): void {
    for (const item of this.items) item.destroy();
    super.destroy();
  }
}
