/*
 * Opens and closes what unfolds over the hall: the corner menu, two drawers that scale up from
 * nothing, two fold-outs and the gift pack bar. A drawer's click handler toggles its own drawer
 * and then calls checkOtherDrawerClose with its key, which shuts the fold-outs and scaled drawers
 * under other keys. The corner menu stands outside that round and closes through its own listener
 * on the stage. For the menu and the scaled drawers the visible flag is the state, and it stays
 * true until a closing tween has ended.
 */
import { DrawerType } from '../core/entries/ButtonDrawer';
import type { EntryName } from '../core/entries/entries';
import { FoldOut } from '../core/entries/FoldOut';
import { MathUtils } from '../core/util/MathUtils';
import { type FederatedPointerEvent, type Group, stage } from '../engine/display';
import { ease, removeTweens, sized, tween } from '../engine/tween';
import type { ActivityBar } from './ActivityBar';
import type { GiftPakBarView } from './GiftPakBarView';
import type { MainViewUI } from './MainViewUI';

const FOLD = 200;
const HIDDEN = -200;
const OPEN = 13;
const TOUCH_END = 'pointerupcapture';

/** What folds out over the hall: of the drawers one at a time. */
export class HallDrawers {
  private readonly find: FoldOut;
  private readonly gbTehui: FoldOut;

  constructor(
    private readonly ui: MainViewUI,
    private readonly bar: ActivityBar,
    private readonly gifts: GiftPakBarView,
  ) {
    this.find = new FoldOut('find', ui.findGroup, DrawerType.TreasureCoin, 4, true);
    this.gbTehui = new FoldOut('gbth', ui.gbTehuiGroup, DrawerType.GBTehuiCoin, 3, true);
  }

  // ── The panel behind the corner button ─────────────────────────────────────

  onButtonMoreClick(): void {
    const { moreGroup, moreBtn, nrightGroup } = this.ui;
    // Still true while the menu slides away, so a click at that moment restarts the closing and
    // doesn't reopen it.
    if (moreGroup.visible) {
      this.hideMorePanel();
      return;
    }
    for (const part of [moreGroup, moreBtn, this.gifts]) removeTweens(part);
    moreBtn.angle = 0;
    moreGroup.visible = true;
    moreGroup.y = HIDDEN;
    // The column under the menu is hidden now and comes back in the callback of hideMorePanel.
    nrightGroup.visible = false;
    tween(moreBtn).to({ angle: 180 }, FOLD);
    tween(moreGroup).to({ y: OPEN }, FOLD, ease.backOut);
    stage.on(TOUCH_END, this.touched, this);
  }
  /** The menu covers a column of buttons, so it goes with any touch beside it; its own button folds it by itself. */
  private touched(touch: FederatedPointerEvent): void {
    const { moreGroup, moreBtn } = this.ui;
    const path = touch.composedPath();
    if (!path.includes(moreGroup) && !path.includes(moreBtn)) this.hideMorePanel();
  }
  hideMorePanel(instant = false): void {
    const { moreGroup, moreBtn, nrightGroup } = this.ui;
    // Removed before the visibility check, so the listener goes even when the menu is already
    // hidden.
    stage.off(TOUCH_END, this.touched, this);
    if (!moreGroup.visible) return;
    for (const part of [moreGroup, moreBtn]) removeTweens(part);
    // An instant close still runs through the tween, with length 0, so the same callback sets the
    // final state.
    const ms = instant ? 0 : FOLD;
    // The turn back starts from 180 even if the opening turn was cut short.
    moreBtn.angle = 180;
    tween(moreBtn).to({ angle: 0 }, ms);
    tween(moreGroup)
      .to({ y: HIDDEN }, ms)
      .call(() => {
        moreGroup.visible = false;
        nrightGroup.visible = true;
      });
  }

  // ── Drawers ────────────────────────────────────────────────────────────────

  onSelectWelfaceClick(): void {
    this.toggle(this.ui.giftGroup, 'welface');
  }
  onSelectYangChengClick(): void {
    this.toggle(this.ui.ycGroup, 'yangcheng');
  }
  checkFindBtnClick(): void {
    this.toggleFoldOut(this.find, 'FindButton');
  }
  checkGBTehuiButton(): void {
    this.toggleFoldOut(this.gbTehui, 'GBTehuiButton');
  }
  checkGifgPakClick(): void {
    const btn = this.bar.button('GPkButton');
    // Having a parent is what counts as open for the gift bar: open() adds it to one and close()
    // takes it off.
    if (this.gifts.parent) this.gifts.close();
    else if (btn) {
      // The host is moved to the button's current place at every opening, since the button may
      // have shifted in the bar.
      const [x, y] = MathUtils.localToGlobal(btn, 0, 30);
      this.ui.gPkGroup.position.set(x + 10, y);
      this.gifts.open(this.ui.gPkGroup);
    }
    this.checkOtherDrawerClose('giftpak');
  }
  closeGPKBar(): void {
    if (this.gifts.parent) this.gifts.close();
  }
  /** Closes whatever else is open. */
  checkOtherDrawerClose(except = ''): void {
    // The caller has just toggled its own drawer, so its key is spared here; with no key given,
    // all four are closed.
    for (const fold of [this.find, this.gbTehui]) if (fold.isShown && fold.key !== except) fold.close();
    if (except !== 'welface') shrink(this.ui.giftGroup);
    if (except !== 'yangcheng') shrink(this.ui.ycGroup);
  }
  /** Nothing stays open over what comes now. */
  closePanel(): void {
    this.hideMorePanel(true);
    shrink(this.ui.giftGroup, 0);
    shrink(this.ui.ycGroup, 0);
  }
  returnHome(): void {
    this.find.close(0);
  }
  destroy(): void {
    // The tweens and the listener act on groups of the hall, so they must end before those groups
    // do.
    stage.off(TOUCH_END, this.touched, this);
    const { moreGroup, moreBtn, giftGroup, ycGroup } = this.ui;
    for (const part of [moreGroup, moreBtn, giftGroup, ycGroup, this.gifts]) removeTweens(part);
    this.find.destroy();
    this.gbTehui.destroy();
  }

  private toggle(group: Group, key: string): void {
    // A group that is still shrinking is visible, so a tap then restarts the shrinking.
    if (group.visible) shrink(group);
    else {
      removeTweens(group);
      group.visible = true;
      group.scale.set(0);
      tween(group).to(sized(1), FOLD);
    }
    this.checkOtherDrawerClose(key);
  }
  private toggleFoldOut(fold: FoldOut, entry: EntryName): void {
    const btn = this.bar.button(entry);
    if (btn) {
      const [x, y] = MathUtils.localToGlobal(btn, 0, 30);
      fold.host.position.set(x, y - 35);
      fold.toggle();
    }
    // Runs even when the bar has no such button, so a click still clears the other drawers.
    this.checkOtherDrawerClose(fold.key);
  }
}

/**
 * Scales a group to nothing and hides it once the tween ends. Hidden groups are left alone, which
 * lets callers pass them without checking; a length of 0 is for closing without a visible
 * animation.
 */
const shrink = (group: Group, ms = FOLD): void => {
  if (!group.visible) return;
  removeTweens(group);
  tween(group)
    .to(sized(0), ms)
    .call(() => {
      group.visible = false;
    });
};
