/*
 * Draws the page where balls are counted, recycled and spent, and sends the player's touches out
 * through BallActions; it asks the server for nothing itself. Counts, points and the egg's resting
 * pose come from CONFIG in setProp, which the owner calls again when the bag changes. The prize
 * cells and their tier bubbles are filled once from the award table. While openEgg plays the
 * hammer's act, the stop field keeps setProp from touching the egg.
 */
import { T_BG3Award_Table } from '../../../config/awards';
import { DRAGON_BALLS, PropEnum } from '../../../config/enums/items';
import { RoomGuideEnum as Step } from '../../../config/enums/status';
import { CONFIG } from '../../../core/CONFIG';
import type { Reward } from '../../../core/config/bag';
import { ActivityBtnBase } from '../../../core/entries/ActivityBtnBase';
import { button, carved, gold, plate, well, words } from '../../../core/kit';
import { Act, run } from '../../../core/motion/script';
import { SoundMgr } from '../../../core/sound/SoundMgr';
import { UIBase } from '../../../core/UIBase';
import { HandUtils } from '../../../core/ui/HandUtils';
import { ItemUI } from '../../../core/ui/ItemUI';
import { popTips } from '../../../core/ui/tips';
import { DARKENS } from '../../../core/ui/UIWrap';
import { Rectangle } from '../../../engine/display';
import { group, own, picture, skinned } from '../../../engine/skin';
import { bring } from '../scene';
import { TierBubble } from '../TierBubble';
import { PLACES } from './Boss2SelectView';

/** What the player can do with his balls. */
export interface BallActions {
  /** A ball was touched. */
  touch(index: number): void;
  choose(): void;
  call(): void;
  smash(): void;
  exchange(): void;
}

export const EGG_PRICE = 10;
const MOST_SHOWN = 9999;
/** Points for balls that were handed in, as the screen tells them, and how many eggs they open. */
export const pointsShown = (): [points: number, eggs: number] => {
  // Points are cut at 9999 before the eggs are counted: 37 points give 3 eggs, 12000 show as 9999
  // and 999 eggs.
  const points = Math.min(MOST_SHOWN, CONFIG.getPropNum(PropEnum.LZ_COUNT));
  return [points, Math.floor(points / EGG_PRICE)];
};
/** The ring lies here; the picker's balls shine in the same places. */
export const RING = { x: 590, y: 322 };
const EGG = { x: 200, y: 520 };
const SPOT = 120;
const COUNT_DOWN = 46;
const PRIZE = 92;

const Boss2CallSkin = group({ width: 1280, height: 720 }).with({
  lzGroup: group(RING),
  eggGroup: group(EGG),
  points: well({ x: 66, y: 548, width: 268, height: 92 }).with({
    recoveryTitle: words('回收积分', { x: 18, y: 14, size: 22 }),
    recoveryCountLab: gold('', { x: 122, y: 11, size: 26 }),
    eggTitle: words('可砸金蛋', { x: 18, y: 50, size: 22 }),
    propTotalNumLab: gold('', { x: 122, y: 47, size: 26 }),
    infoBtn: plate({ x: 226, centerY: 0, width: 70, height: 70, color: 'blue' }).with({
      infoLab: gold('?', { centerX: 0, centerY: -2, size: 30 }),
    }),
  }),
  smallBtn: button('回收龙珠', { x: 478, y: 606, width: 210, height: 78, color: 'blue', size: 32 }),
  bigBtn: button('召唤神龙', { x: 712, y: 606, width: 236, height: 88, size: 38 }),
  pays: well({ x: 396, y: 517, width: 388, height: 42 }).with({
    payTitle: words('回收1颗', { x: 16, centerY: 0, size: 21 }),
    payBmp: picture(`goodsicon_${PropEnum.GOLD}_png`, { x: 102, centerY: 0, width: 34, height: 34 }),
    recoveryCoinLab: gold('', { x: 140, centerY: 0, size: 23 }),
    scoreTitle: words('积分', { x: 252, centerY: 0, size: 21 }),
    recoveryScoreLab: gold('1-300', { x: 300, centerY: 0, size: 23 }),
  }),
  prizes: well({ x: 968, y: 160, width: 250, height: 292 }).with({
    prizeTitle: carved('召唤大奖', 28, { centerX: 0, y: 14 }),
    awardGroup: group({ x: 28, y: 62 }),
    prizeHint: words('按住查看奖励档次', { centerX: 0, bottom: 10, size: 22 }),
  }),
  spECBtn: button('万能龙珠兑换', { x: 1093, y: 506, width: 250, height: 70, color: 'violet', size: 27 }),
  redBmp: picture('alertPoint_png', { x: 1198, y: 468 }),
  shopBtnGroup: group({ x: 1093, y: 598 }),
  bubble: own(() => new TierBubble()),
});

/** The seven balls, the egg that their points open, and what the dragon brings. */
export class Boss2CallView extends skinned(Boss2CallSkin, UIBase) {
  /**
   * Made before the constructor's body runs, which hangs label i into the square of ball i; at
   * (60, 106) it sits below the ball's middle.
   */
  private readonly countLabs = PLACES.map(() =>
    gold('', { x: SPOT / 2, y: SPOT / 2 + COUNT_DOWN, middle: true, size: 27 })({}),
  );
  private readonly egg = bring('boss3_egg', this.eggGroup);
  private readonly shop = new ActivityBtnBase('RoomGiftButton', 1);
  /**
   * Set while the egg opens; setProp reads it as a sign to leave the animation alone.
   */
  private stop?: () => void;

  constructor(actions: BallActions) {
    super();
    bring('boss3_lz', this.lzGroup).play('boss3_lz', 0);
    for (const [i, { x, y }] of PLACES.entries()) {
      // PLACES holds middles, so half a square is taken off: the ball at (0, -190) gets its corner
      // at (-60, -250). Columns lie 170 apart and the balls within a column 160, so squares of 120
      // don't overlap.
      const spot = this.lzGroup.addChild(group({ x: x - SPOT / 2, y: y - SPOT / 2, width: SPOT, height: SPOT })({}));
      spot.label = `hit${i + 1}Bmp`;
      // The group holds just a small label, so the rectangle makes the whole square answer a
      // touch.
      spot.hitArea = new Rectangle(0, 0, SPOT, SPOT);
      spot.addChild(this.countLabs[i]);
      this.bindUIClick(spot, () => actions.touch(i), this, ...DARKENS);
    }
    // The area reaches 250 up and 30 down, so most of it lies above the point where the egg's
    // group is placed.
    this.eggGroup.hitArea = new Rectangle(-110, -250, 220, 280);
    this.bindUIClick(this.eggGroup, () => this.smash(actions), this, ...DARKENS);
    this.bindUIClick(this.smallBtn, () => actions.choose());
    this.bindUIClick(this.bigBtn, () => actions.call());
    this.bindUIClick(this.spECBtn, () => actions.exchange());
    this.shopBtnGroup.addChild(this.shop);
    this.showPrizes();
    this.setProp();
    this.showLZGuide();
  }
  private showPrizes(): void {
    const [recycled, called, smashed] = [1, 2, 3].map((id) => T_BG3Award_Table.getVoByKey(id));
    // A table without this record leaves the label empty instead of failing; the other two records
    // are treated alike.
    const [coins] = recycled?.award ?? [];
    if (coins) this.recoveryCoinLab.text = CONFIG.reconvertItemHB(coins.itemId, coins.count);
    // A tier without an item of its own takes the first one: items [7] with counts [10, 20] give
    // 10 and then 20 of item 7.
    const tiersOf = ({ itemId, count }: { itemId: number[]; count: number[] }): Reward[] =>
      count.map((amount, tier) => ({ itemId: itemId[tier] ?? itemId[0], count: amount }));
    for (const [i, { itemId, count }] of (called?.award ?? []).entries()) {
      const cell = new ItemUI(0);
      cell.setData(itemId, count);
      cell.setSize(PRIZE);
      cell.cancelIlp();
      // Two to a row, 102 across and 100 down: the fourth cell, i = 3, lands at (102, 100).
      cell.position.set((i % 2) * (PRIZE + 10), Math.floor(i / 2) * (PRIZE + 8));
      this.awardGroup.addChild(cell);
      // The tiers are read with the award's index, so info must run in the same order as award.
      if (called) this.bubble.explain(cell, tiersOf(called.info[i]));
    }
    if (smashed) this.bubble.explain(this.infoBtn, tiersOf(smashed.info[0]));
  }

  /** What the player holds has changed. */
  setProp(): void {
    const [points, eggs] = pointsShown();
    for (const [i, label] of this.countLabs.entries()) label.text = `x${CONFIG.getPropNum(DRAGON_BALLS[i])}`;
    this.recoveryCountLab.text = `${points}`;
    this.propTotalNumLab.text = `${eggs}次`;
    this.redBmp.visible = CONFIG.getPropNum(PropEnum.ANY_BALL) > 0;
    const rests = eggs ? 'boss3_egg_wait' : 'boss3_egg_idle';
    // A pose that is already playing isn't started again, so a change in the bag doesn't make the
    // egg jump.
    if (!this.stop && this.egg.animation !== rests) this.egg.play(rests, 0);
  }
  private smash(actions: BallActions): void {
    // Reads the true count, not the capped one: with 7 points the tip tells of 3 more, and from 10
    // on the action goes out.
    const missing = EGG_PRICE - CONFIG.getPropNum(PropEnum.LZ_COUNT);
    if (missing > 0) popTips(`还差${missing}次回收才可以砸蛋~`);
    else actions.smash();
  }
  /** The hammer falls; `opened` shows what was in it. */
  openEgg(opened: () => void): void {
    // Taken out first, because the generator below is a plain function with a this of its own.
    const { egg } = this;
    SoundMgr.playSound('lyjg_ui_egg');
    this.stop = run(
      (function* () {
        yield new Act(egg, 'boss3_egg_open').end;
      })(),
      () => {
        // Must be cleared before setProp, which would otherwise skip the egg and leave it in its
        // opened pose.
        this.stop = undefined;
        this.setProp();
        opened();
      },
    );
  }

  /** The finger goes on from the room's card to the key of its step. */
  showLZGuide(): void {
    // The numbers shift the hand from its key. With any other value of lzGuide no hand is shown
    // here.
    const { smallBtn, eggGroup, bigBtn } = this;
    if (CONFIG.lzGuide === Step.LZ_STEP1) HandUtils.showHand(smallBtn, 40, -30);
    else if (CONFIG.lzGuide === Step.LZ_STEP2) HandUtils.showHand(eggGroup, -40, -150);
    else if (CONFIG.lzGuide === Step.LZ_STEP3) HandUtils.showHand(bigBtn, 60, -25);
  }
  override destroy(): void {
    if (this.destroyed) return;
    // An opening egg is stopped before its armature goes. The guard above makes a second destroy
    // harmless, since the owner destroys this page by hand.
    this.stop?.();
    this.shop.destroy();
    super.destroy();
  }
}
