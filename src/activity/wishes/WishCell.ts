/*
 * Shows one prize of the wish board and keeps its two changing values, the stock left and the
 * index of the chosen reward. Whatever changes them ends in fresh, which derives the whole look
 * from the record and these two, so no part is updated alone. WishPage makes the cells, runs win
 * where its light stops, and hands in the callback for a tap on a grand prize.
 */
import type { T_GunWingDraw } from '../../config/draws';
import { DBFactory } from '../../core/armature/DBFactory';
import { gold } from '../../core/kit';
import { wearing } from '../../core/kitThemes';
import { after, moved, type Script } from '../../core/motion/script';
import { SoundMgr } from '../../core/sound/SoundMgr';
import { fitIcon } from '../../core/ui/fitIcon';
import { IconLongPress } from '../../core/ui/LongPress';
import { UIWrap } from '../../core/ui/UIWrap';
import { TimeUtil } from '../../core/util/TimeUtil';
import type { Container } from '../../engine/display';
import { group, picture, skinned } from '../../engine/skin';
import { ease, removeTweens, sized, tween } from '../../engine/tween';
import { passingLight } from '../parts/PassingLight';

/**
 * A cell is placed by its middle, so WishPage adds half of this size to the corner it reckons
 * with.
 */
export const WISH = { width: 160, height: 146 };
/**
 * In seconds; the third entry of a reward counts days.
 */
const DAY = 86_400;
const ICON = 68;
/** Grand prizes by their tier, and what is plain. */
const GROUNDS = ['zz_qy_cbg3_png', 'zz_qy_cbg1_png', 'zz_qy_cbg2_png', 'zz_qy_cbg4_png'];
/** The light goes out and comes back so often; then the cell swells, and the next draw waits a little. */
const [BLINKS, SWELL, PAUSE] = [Array(6).fill(200), 150, 150];

const { carved } = wearing('wish');
const middle = { x: WISH.width / 2, y: 62, middle: true };
const CellSkin = group(WISH).with({
  selectBmp: passingLight('wish', { left: 8, right: 8, top: -6, bottom: -2 }),
  dbGroup: group({ x: middle.x, y: middle.y, scale: 0.8 }),
  bgBmp: picture('', { ...middle, width: 128, height: 126 }),
  iconBmp: picture('', middle),
  addBmp: gold('+', { centerX: 0, y: 30, size: 56 }),
  numLab: gold('', { centerX: 0, y: 90, size: 22 }),
  changeImg: gold('更换', { right: 4, y: 0, size: 21 }),
  lastLab: carved('', 22, { centerX: 0, y: 119 }),
});

/** A prize of the round: how often it is still there, and which grand prize the player wants. */
export class ZZGiftLotteryItem extends skinned(CellSkin) {
  private readonly press = new UIWrap(this);
  private readonly tip = new IconLongPress(this);
  /**
   * Stays undefined for a plain prize, whose type is 0.
   */
  private readonly glow?: ReturnType<typeof DBFactory.instance.buildArmature>;

  constructor(
    readonly record: T_GunWingDraw,
    private stock: number,
    private choice: number,
    choose: () => void,
  ) {
    super();
    this.middle = true;
    if (record.type) {
      this.glow = this.dbGroup.addChild(DBFactory.instance.buildArmature('zzqy', 'zzqy', 'zzqy'));
      this.glow.blendMode = 'add';
      this.glow.play('idle', 0);
    }
    this.bgBmp.key = GROUNDS[record.type];
    // The stock is read at the tap, so a cell that has run out since it was made no longer lets
    // the player choose.
    this.press.onClick = () => record.type && this.stock > 0 && choose();
    this.fresh();
  }
  /** A grand prize that nobody has chosen yet. */
  isSelect(): boolean {
    return this.choice < 0;
  }
  setSelectData(index: number): void {
    this.choice = index;
    this.fresh();
  }
  minusTimes(count: number): void {
    // Stops at 0, so a landing too many cannot show a negative rest.
    this.stock = Math.max(0, this.stock - count);
    this.fresh();
  }
  private fresh(): void {
    const { record, stock } = this;
    // A choice of -1 finds no reward, and the empty array then gives item 0 and 0 days: the cell
    // shows the plus sign and asks for a choice. A reward of 7 days becomes 604,800 seconds for
    // the time text.
    const [itemId = 0, , days = 0] = record.reward[this.choice] ?? [];
    fitIcon(this.iconBmp, itemId, ICON);
    this.tip.setTips(itemId);
    this.addBmp.visible = !itemId;
    const lasting = record.type && itemId ? '永久' : '';
    this.numLab.text = days ? `(${TimeUtil.getOnlyDHMS(days * DAY)})` : lasting;
    this.changeImg.visible = record.type > 0 && itemId > 0 && stock > 0;
    // The missing item is asked for first: an unchosen prize calls for a choice even at stock 0.
    this.lastLab.text = itemId ? (stock > 0 ? `剩余${stock}次` : '已抽完') : '选择大奖';
    this.bgBmp.alpha = this.iconBmp.alpha = stock > 0 ? 1 : 0.45;
    this.dbGroup.visible = stock > 0;
  }

  /** The light has stopped here: one is gone. */
  *win(): Script {
    SoundMgr.playSound('turntable_reward');
    yield this.selectBmp.blink(...BLINKS);
    yield moved(tween<Container>(this).to(sized(1.1), SWELL, ease.backOut));
    // The swelling ends at 1.1 and is set back at once, without a tween. The count drops only now,
    // so that the number does not give the result away while the light still blinks.
    this.scale.set(1);
    this.minusTimes(1);
    this.selectBmp.shine(false);
    yield after(PAUSE);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // popIn and win tween the cell itself; a tween left running would go on writing to a destroyed
    // object.
    removeTweens(this);
    this.press.destroy();
    this.tip.destroy();
    DBFactory.instance.simpleDestory(this.glow);
    super.destroy({ children: true });
  }
}
