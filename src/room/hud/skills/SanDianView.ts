/*
 * Shows the kinds of bonus cards in a panel that unfolds, waits five seconds and folds up again.
 * Each cell reads its count and mark from CONFIG in fresh. A choice is sent as CHANGE_SANDAN and
 * not stored here, and the panel leaves at once. The closing timer belongs to the view, so
 * clearOwner drops it before any new phase begins.
 */
import { CONFIG } from '../../../core/CONFIG';
import { FilterEnmu } from '../../../core/effects/FilterEnmu';
import { ALL, cross, words } from '../../../core/kit';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { popTips } from '../../../core/ui/tips';
import { UIWrap } from '../../../core/ui/UIWrap';
import type { Container } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { clearOwner, setTimer } from '../../../engine/ticker';
import { removeTweens, sized, tween } from '../../../engine/tween';
import { heldCards, strongEnough } from './SanDanBtn';
import { SanDanItem } from './skillSkins';

const SIZE = { width: 350, height: 255 };
const SanDianSkin = group(SIZE).with({
  root: group({ x: 175, y: 255, ...SIZE }, picture('cui_tips_png', { borders: 24, ...ALL })).with({
    titleLab: words('炮倍加成卡', { centerX: 0, top: 18, size: 24, bold: true }),
    closeBtn: cross,
  }),
});
const STAYS = 5000;

/** One kind of card. */
class SanDanItemView extends skinned(SanDanItem) {
  constructor(readonly cardId: number) {
    super();
    this.eventMode = 'static';
    // Icon, number and mark take no touches of their own, so a tap anywhere on them belongs to the
    // cell.
    this.interactiveChildren = false;
    this.iconBmp.key = `goodsicon_${cardId}_png`;
  }
  fresh(): void {
    this.numLab.text = heldCards(this.cardId);
    this.selectBmp.visible = CONFIG.gunAddSkillid === this.cardId;
    this.iconBmp.filters = CONFIG.getPropNum(this.cardId) > 0 ? null : FilterEnmu.getFilter(FilterEnmu.DARK);
  }
}

/** The bonus cards to choose from, above their button. */
export class SanDianView extends skinned(SanDianSkin) {
  private readonly cells: SanDanItemView[];

  constructor() {
    super();
    // The pivot is the middle of the bottom edge, so the view is placed by that point and the root
    // grows upwards from it.
    this.pivot.set(175, 255);
    this.root.pivot.set(175, 255);
    this.cells = CONFIG.propItems.map((cardId, i) => {
      const cell = this.root.addChild(new SanDanItemView(cardId));
      // Four cells to a row: the sixth, with i = 5, stands at x = 80 * 1 + 18 = 98 and y = 90 * 1
      // + 60 = 150.
      cell.position.set(80 * (i % 4) + 18, 90 * Math.floor(i / 4) + 60);
      cell.on('pointertap', () => this.choose(cardId));
      return cell;
    });
    new UIWrap(this.closeBtn).onClick = () => this.closeAni();
  }

  playAni(): void {
    this.freshStatus();
    // Opening it again while it is shown starts the five seconds anew instead of closing at the
    // old time.
    clearOwner(this);
    this.unfold(1);
    setTimer(() => this.closeAni(), STAYS, this);
  }
  closeAni(): void {
    clearOwner(this);
    this.unfold(0, () => this.removeFromParent());
  }
  freshStatus(): void {
    for (const cell of this.cells) cell.fresh();
  }
  /** A weaker gun can't use them: none is chosen any more. */
  checkMaxRate(): void {
    if (!strongEnough()) {
      popTips(`需达到${CONFIG.expandGunRate(CONFIG.gunAddLimit)}倍炮才可使用`);
      // Choosing 0 also takes the panel off the screen.
      this.choose(0);
    }
    this.freshStatus();
  }
  override destroy(): void {
    clearOwner(this);
    removeTweens(this.root);
    super.destroy({ children: true });
  }

  private choose(cardId: number): void {
    _Notification_.send(NotifyEnum.CHANGE_SANDAN, cardId);
    clearOwner(this);
    this.removeFromParent();
  }
  private unfold(to: 0 | 1, then?: () => void): void {
    // Drops the running tween with its callback; otherwise a fold that was interrupted could still
    // remove the reopened panel.
    removeTweens(this.root);
    // Starts from the opposite end: 0 when unfolding to 1, and 1 when folding to 0.
    this.root.scale.set(1 - to);
    const move = tween<Container>(this.root).to(sized(to), 200);
    if (then) move.call(then);
  }
}
