/*
 * Draws the furnace's key and the leaf that unfolds from it with progress, energy and a ready
 * message. A tap on the key only toggles the leaf; a tap on the leaf runs the callback given to
 * the constructor. It keeps no count of its own: fresh() reads the shared LotteryEnergyModel, so
 * it has to be called after that model changes.
 */
import { CONFIG } from '../../../core/CONFIG';
import { ALL, gold, words } from '../../../core/kit';
import { LotteryEnergyModel } from '../../../core/model/lotteries';
import { loadedClips } from '../../../core/motion/art';
import { Director } from '../../../core/screens/Director';
import { UIBase } from '../../../core/UIBase';
import { Clip } from '../../../engine/clip';
import { group, picture, skinned } from '../../../engine/skin';
import { Leaf } from '../../hud/Leaf';

const HINT = 'ef_circleHint';
/**
 * Both the well and its fill take their length from this: the well is drawn 190 wide at scale 0.5,
 * which gives 95 on screen.
 */
const BAR = 95;
const LuckySButtonSkin = group({ width: 92, height: 96 }).with({
  lotteryGroup: group({ y: 4, width: 206, height: 84, visible: false }).with({
    bgBmp: picture('roomui_smeltbg_png', ALL),
    jiangjinyu_txt: words('捕获奖金鱼', { x: 28, y: 11, size: 18 }),
    lottery_tips: gold('可以熔炼啦!', { x: 28, y: 14, size: 24 }),
    bounsTxt: gold('', { x: 28, y: 46, size: 20 }),
    progressGroup: group(
      { x: 28, y: 36, width: BAR, height: 12 },
      // So low its corners would run into each other.
      picture('cui_well_png', { borders: 10, width: 2 * BAR, height: 24, scale: 0.5 }),
    ).with({
      fishProgress: picture('loading_bar_png', { height: 12 }),
    }),
    fishCountTxt: words('', { x: 130, y: 29, size: 21 }),
  }),
  lotteryBtn: group({ x: 46, y: 48, width: 84, height: 84, middle: true }).with({
    lotteryBtnBmp: picture('smeltBtn_png', { centerX: 0, centerY: 0 }),
    hintGroup: group({ x: 42, y: 42 }),
  }),
});

/** The furnace's key: how far it is, and a light when it is ready. */
export class LuckySButton extends skinned(LuckySButtonSkin, UIBase) {
  private readonly leaf = new Leaf(this.lotteryGroup);

  constructor(open: () => void) {
    super();
    this.bindUIClick(this.lotteryBtn, () => this.leaf.toggle());
    this.lotteryGroup.eventMode = 'static';
    this.lotteryGroup.on('pointertap', open);
  }

  /** Shows the furnace as it stands. */
  fresh(): void {
    const furnace = Director.getModelByKey(LotteryEnergyModel);
    const [kills, most] = [furnace.getKillNum(), furnace.getMaxKill()];
    // Ready and not ready are exclusive: the tip takes the place of the caption, bar and count,
    // while the energy amount stays in both.
    const isReady = kills >= most;
    this.lottery_tips.visible = isReady;
    this.jiangjinyu_txt.visible = this.progressGroup.visible = this.fishCountTxt.visible = !isReady;
    this.fishProgress.visible = kills > 0;
    // With 3 of 10 caught the bar is 28.5 wide; 12 of 10 is capped at 95. At 0 the width is held
    // at 1, and the line above hides the bar.
    this.fishProgress.width = Math.max(1, BAR * Math.min(1, kills / most));
    this.fishCountTxt.text = `${kills}/${most}`;
    this.bounsTxt.text = CONFIG.reconvertHB(furnace.getScore());
    this.bgBmp.key = isReady ? 'roomui_smeltbg1_png' : 'roomui_smeltbg_png';
    this.lotteryBtnBmp.key = isReady ? 'smeltBtn1_png' : 'smeltBtn_png';
    this.setHint(isReady);
    // This runs on each refresh while the furnace is ready, so a leaf folded by hand opens again
    // at the next one.
    if (isReady) this.leaf.open();
  }
  private setHint(shown: boolean): void {
    const [hint] = this.hintGroup.children;
    // The child of hintGroup is itself the record of whether the light is on, so repeated
    // refreshes neither stack lights nor restart one.
    if (shown === Boolean(hint)) return;
    if (!shown) {
      hint.destroy();
      return;
    }
    const light = this.hintGroup.addChild(new Clip());
    light.pivot.set(41.5);
    light.play('play');
    // The light may be put out before its art has loaded, hence the check for destroyed before it
    // is filled.
    loadedClips(HINT)(() => light.destroyed || light.fill(HINT));
  }
  override destroy(): void {
    this.leaf.destroy();
    super.destroy();
  }
}
