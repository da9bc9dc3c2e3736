/*
 * Lays out four warhead buttons in a bar that unfolds sideways, and decides what a press on them
 * does. A tap sends USE_WARHEAD and a long press opens the sell panel; both go through useWar. The
 * cooldown is started separately by reload, and isReloading looks at all four buttons. The bar
 * takes touches only once it has unfolded and loses them as soon as it starts to fold up.
 */
import { PropEnum } from '../../../config/enums/items';
import { T_Item_Table } from '../../../config/general';
import { T_Gun_Table } from '../../../config/guns';
import { CONFIG } from '../../../core/CONFIG';
import { ALL } from '../../../core/kit';
import { NotifyEnum } from '../../../core/NotifyEnum';
import { _Notification_ } from '../../../core/notify';
import { Director } from '../../../core/screens/Director';
import { um } from '../../../core/session/player';
import { Language } from '../../../core/text/Language';
import { SellView } from '../../../core/ui/SellView';
import { popTips } from '../../../core/ui/tips';
import { type Container, Picture } from '../../../engine/display';
import { group, picture, skinned } from '../../../engine/skin';
import { removeTweens, sized, tween } from '../../../engine/tween';
import { NewProgresButton } from './NewProgresButton';

const { GOLD_WARHEAD, BIND_GOLD_WARHEAD, SILVER_WARHEAD, BRONZE_WARHEAD, NUCLEAR_WARHEAD } = PropEnum;
const PITCH = 82;
/**
 * Slots stand 82 apart: the third, with i = 2, is at x = 52 + 164 = 216.
 */
const slot = (i: number) => group({ x: 52 + PITCH * i, y: 46 });
const WarGroup = group(
  { width: 350, height: 92 },
  picture('room_drawBarBg_png', { borders: 40, ...ALL, top: 4, bottom: 4 }),
).with({
  goldBulletGroup: slot(0),
  silverBulletGroup: slot(1),
  bronzeBulletGroup: slot(2),
  nuclearBulletGroup: slot(3),
});
const NOT_ENOUGH = 42;
const RELOADS = 5;
/** Who holds so many of a kind is told that they can be thrown. */
const MANY = 5;

/** The four kinds of warheads: a tap throws one, a long press asks how many. */
export class WarView extends skinned(WarGroup) {
  /**
   * These fields are filled after the skin has built its groups, so each button can be put
   * straight into its slot.
   */
  private readonly gold = this.button('goldWarBtn', GOLD_WARHEAD, this.goldBulletGroup);
  private readonly silver = this.button('silverWarBtn', SILVER_WARHEAD, this.silverBulletGroup);
  private readonly bronze = this.button('tongWarBtn', BRONZE_WARHEAD, this.bronzeBulletGroup);
  private readonly nuclear = this.button('nuclearWarBtn', NUCLEAR_WARHEAD, this.nuclearBulletGroup);
  private hint?: Picture;
  private opened = false;
  private sellView?: SellView;

  private get buttons(): NewProgresButton[] {
    return [this.gold, this.silver, this.bronze, this.nuclear];
  }
  private button(art: string, itemId: number, into: Container): NewProgresButton {
    const button = new NewProgresButton(art);
    button.setSkillId(itemId);
    button.setButtonClickFun((long) => this.useWar(itemId, long));
    button.setTypeWar();
    button.setTimeTotal(RELOADS);
    // The price has to be set before setNum, which uses it to choose between price and count. A
    // missing table entry gives 0, which means not for sale.
    button.setGemCost(T_Item_Table.getVoByKey(itemId)?.worth ?? 0);
    button.setNum(`${CONFIG.getWarHeadNum(itemId)}`);
    button.pivot.set(button.width / 2, button.height / 2);
    return into.addChild(button);
  }

  getGoldBtn(): NewProgresButton {
    return this.gold;
  }
  getSilverBtn(): NewProgresButton {
    return this.silver;
  }
  getBronzeBtn(): NewProgresButton {
    return this.bronze;
  }
  getNuclearBtn(): NewProgresButton {
    return this.nuclear;
  }
  /** The bag has changed. */
  freshCounts(): void {
    // Each button knows its own item id, so counts can't be mixed up by order.
    for (const button of this.buttons) button.setNum(`${CONFIG.getWarHeadNum(button.getSkillId())}`);
  }

  /** Who has fired one needs no lesson. */
  isTried = false;
  /** One flies at a time, of whatever kind. */
  get isReloading(): boolean {
    return this.buttons.some((button) => !button.isClick());
  }
  reload(itemId: number): void {
    this.isTried = true;
    // Bound gold warheads have no button of their own and cool down on the gold one.
    const kind = itemId === BIND_GOLD_WARHEAD ? GOLD_WARHEAD : itemId;
    this.buttons.find((button) => button.getSkillId() === kind)?.startBtnTick();
  }

  /** Unfolds beside its key, or folds up again. */
  toggle(into: Container): void {
    if (this.parent) {
      this.close();
      return;
    }
    into.addChild(this);
    // The counts must be fresh before the bar opens, because openTips reads them from the buttons.
    this.freshCounts();
    this.unfold(1, () => this.setEnable(true));
  }
  close(): void {
    if (!this.parent) return;
    // Touches are shut off before the animation, so nothing can be thrown from a bar that is
    // folding up.
    this.setEnable(false);
    this.unfold(0, () => this.removeFromParent());
  }
  private unfold(to: 0 | 1, then: () => void): void {
    // Also drops the waiting callback: a close during unfolding keeps setEnable(true) from running
    // afterwards.
    removeTweens(this);
    this.scaleX = 1 - to;
    tween<Container>(this).to({ scaleX: to }, 200).call(then);
  }

  setEnable(on: boolean): void {
    // With passive the hit area inside each button still takes touches; none shuts out the
    // children as well.
    for (const button of this.buttons) button.eventMode = on ? 'passive' : 'none';
    if (on) this.openTips();
    else this.closeTips();
  }
  /** Once in a room's visit. */
  openTips(): void {
    // Needs at least 5 of one kind, not 5 in all: counts of 4, 4, 0 and 0 show no hint. The flag
    // stays set, so later openings of this bar skip it.
    if (this.opened || !this.buttons.some((button) => button.getNum() >= MANY)) return;
    this.opened = true;
    this.hint = this.addChild(new Picture('roomui_warfont_png'));
    this.hint.pivot.x = 150;
    this.hint.position.set(220, 88);
    const breath = tween<Container>(this.hint);
    // Seven steps of 1000 ms, so the hint breathes for seven seconds and then goes.
    for (const size of [0.95, 1, 0.95, 1, 0.95, 1, 0.95]) breath.to(sized(size), 1000);
    breath.call(() => this.closeTips());
  }
  closeTips(): void {
    if (!this.hint) return;
    // The tween has to stop before its target is destroyed, or it would go on scaling a dead
    // picture.
    removeTweens(this.hint);
    this.hint.destroy();
    this.hint = undefined;
  }

  useWar(itemId: number, long: boolean): void {
    // Checked first, for taps and long presses alike. The gun's strength below matters for
    // throwing alone, so the sell panel opens with a weaker gun too.
    if (CONFIG.getWarHeadNum(itemId) <= 0) {
      popTips(Language.getText(NOT_ENOUGH));
    } else if (long) {
      // Gold covers two items, the bound kind listed first; the other buttons stand for one each.
      const items = itemId === GOLD_WARHEAD ? [BIND_GOLD_WARHEAD, GOLD_WARHEAD] : [itemId];
      // One panel is kept and given new items; a new one is made if there is none or the old one
      // has been destroyed.
      if (!this.sellView || this.sellView.destroyed) this.sellView = new SellView(items, false);
      else this.sellView.setData(items);
      Director.getUILayer().addChild(this.sellView);
    } else if ((T_Gun_Table.getVoByKey(um().getMaxGunID())?.bulletNum ?? 0) < CONFIG.unlockWar) {
      popTips(`炮倍达到${CONFIG.unlockWar}才能使用弹头`);
    } else {
      // Asks for a single one and starts no cooldown; that waits for reload.
      _Notification_.send(NotifyEnum.USE_WARHEAD, { itemid: itemId, num: 1 });
    }
  }
  closeUseWarPanel(): void {
    if (this.sellView?.parent) this.sellView.onClosttButtonClick();
  }

  override destroy(): void {
    this.closeTips();
    // The panel sits in the UI layer and not in this bar, so destroying the children would leave
    // it behind.
    this.sellView?.destroy();
    // Comes before super.destroy: destory returns at once on a destroyed button, and its timers
    // and cached armature would then be left uncleared.
    for (const button of this.buttons) button.destory();
    super.destroy({ children: true });
  }
}
