import { ButtonDrawer, DrawerType } from '../core/entries/ButtonDrawer';
import type { EntryName } from '../core/entries/entries';
import { MathUtils } from '../core/util/MathUtils';
import type { Container, Group } from '../engine/display';
import { ease, removeTweens, tween } from '../engine/tween';
import type { ActivityBar } from './ActivityBar';
import type { GiftPakBarView } from './GiftPakBarView';
import type { MainViewUI } from './MainViewUI';

const FOLD = 200;
const HIDDEN = -200;
const OPEN = 13;

/** A strip of event buttons that folds out beside the button which opens it. */
class FoldOut {
  private drawer?: ButtonDrawer;
  /** True once it has grown. */
  isShown = false;

  constructor(
    readonly key: string,
    readonly entry: EntryName,
    private readonly host: Group,
    private readonly type: DrawerType,
    private readonly perLine: number,
  ) {}

  toggle(btn: Container): void {
    if (this.isShown) {
      this.close();
      return;
    }
    this.drawer ??= new ButtonDrawer(this.type, this.perLine, false, true);
    const { drawer, host } = this;
    const [x, y] = MathUtils.localToGlobal(btn, 0, 30);
    host.addChild(drawer);
    host.position.set(x, y - 35);
    removeTweens(drawer);
    drawer.scale.x = 0;
    tween<ButtonDrawer>(drawer)
      .to({ scaleX: 1 }, FOLD)
      .call(() => {
        this.isShown = true;
      });
  }
  close(ms = FOLD): void {
    const { drawer } = this;
    if (!drawer) return;
    removeTweens(drawer);
    const end = (): void => {
      drawer.removeFromParent();
      this.isShown = false;
    };
    if (ms) tween<ButtonDrawer>(drawer).to({ scaleX: 0 }, ms).call(end);
    else end();
  }
  destroy(): void {
    if (this.drawer) removeTweens(this.drawer);
    this.drawer?.destory();
  }
}

/** What folds out over the hall: of the drawers one at a time. */
export class HallDrawers {
  private readonly find: FoldOut;
  private readonly gbTehui: FoldOut;

  constructor(
    private readonly ui: MainViewUI,
    private readonly bar: ActivityBar,
    private readonly gifts: GiftPakBarView,
  ) {
    this.find = new FoldOut('find', 'FindButton', ui.findGroup, DrawerType.TreasureCoin, 4);
    this.gbTehui = new FoldOut('gbth', 'GBTehuiButton', ui.gbTehuiGroup, DrawerType.GBTehuiCoin, 3);
  }

  // ── The panel behind the corner button ─────────────────────────────────────

  onButtonMoreClick(): void {
    const { moreGroup, moreBtn, nrightGroup } = this.ui;
    if (moreGroup.visible) {
      this.hideMorePanel();
      return;
    }
    for (const part of [moreGroup, moreBtn, this.gifts]) removeTweens(part);
    moreBtn.angle = 0;
    moreGroup.visible = true;
    moreGroup.y = HIDDEN;
    nrightGroup.visible = false;
    tween(moreBtn).to({ angle: 180 }, FOLD);
    tween(moreGroup).to({ y: OPEN }, FOLD, ease.backOut);
  }
  hideMorePanel(instant = false): void {
    const { moreGroup, moreBtn, nrightGroup } = this.ui;
    if (!moreGroup.visible) return;
    for (const part of [moreGroup, moreBtn]) removeTweens(part);
    const ms = instant ? 0 : FOLD;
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
    this.toggleFoldOut(this.find);
  }
  checkGBTehuiButton(): void {
    this.toggleFoldOut(this.gbTehui);
  }
  checkGifgPakClick(): void {
    const btn = this.bar.button('GPkButton');
    if (this.gifts.parent) this.gifts.close();
    else if (btn) {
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
    const { moreGroup, moreBtn, giftGroup, ycGroup } = this.ui;
    for (const part of [moreGroup, moreBtn, giftGroup, ycGroup, this.gifts]) removeTweens(part);
    this.find.destroy();
    this.gbTehui.destroy();
  }

  private toggle(group: Group, key: string): void {
    if (group.visible) shrink(group);
    else {
      removeTweens(group);
      group.visible = true;
      group.scale.set(0);
      tween(group).to({ scaleX: 1, scaleY: 1 }, FOLD);
    }
    this.checkOtherDrawerClose(key);
  }
  private toggleFoldOut(fold: FoldOut): void {
    const btn = this.bar.button(fold.entry);
    if (btn) fold.toggle(btn);
    this.checkOtherDrawerClose(fold.key);
  }
}

const shrink = (group: Group, ms = FOLD): void => {
  if (!group.visible) return;
  removeTweens(group);
  tween(group)
    .to({ scaleX: 0, scaleY: 0 }, ms)
    .call(() => {
      group.visible = false;
    });
};
