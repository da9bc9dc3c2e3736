/*
 * Lays out the stage on which the coin tower is played and keeps its dragon, lights and smoke
 * alive. The skin's named parts become fields that GSView and Tower write to and show or hide,
 * while the floors, pools and coins are put into its empty groups by Tower. What moves here by
 * itself starts in the constructor; the smoke waits for puff. The dragon comes from the armature
 * factory and has to be given back to it in destroy.
 */
import { PropEnum } from '../../config/enums/items';
import { DBFactory } from '../../core/armature/DBFactory';
import { ALL, gold } from '../../core/kit';
import { cross, panel, wearing } from '../../core/kitThemes';
import { UIBase } from '../../core/UIBase';
import { Clip } from '../../engine/clip';
import { group, own, picture, rect, skinned } from '../../engine/skin';
import { light } from './pieces';

const { words, well, button, carved } = wearing('center');
const face = (side: 'yb' | 'hl') =>
  own(
    () => {
      const clip = new Clip('jiegsmc', 'mc');
      clip.stop(side);
      return clip;
    },
    { x: 14, y: 10, scale: 0.6 },
  );
/**
 * Negative insets let the glow stand out beyond the button it surrounds.
 */
const AROUND = { left: -14, right: -14, top: -12, bottom: -8 };
const choice = { y: 530, width: 230, height: 88 };
/**
 * Both glows start hidden; Tower lights one of them at a time while a choice is open.
 */
const lit = picture('jiegs_guang_png', { ...AROUND, visible: false });
/**
 * The names are used by GSView and Tower, so renaming a part means changing them too.
 * `buttomGroup` and `selectGroup` share the strip near y 530: GSView hides the first before Tower
 * shows the second.
 */
const GSSkin = panel(
  '节节高升',
  1150,
  600,
  {
    towerBg: well({ x: 24, y: 78, width: 482, height: 498 }),
    dbGroup: group({ x: 366, y: 168 }),
    timeLab: words('', { x: 46, y: 542, size: 20 }),
    leftGroup: group({ x: 30, y: 0 }),
    poolGroup: group(),
    propGroup: group(
      { x: 982, y: 92 },
      picture(`goodsicon_${PropEnum.FORGE_STONE}_png`, { width: 44, height: 44 }),
    ).with({ propLab: gold('', { x: 50, y: 8, size: 24 }) }),
    sumGroup: group({ x: 522, y: 440, width: 604, height: 44 }, well(ALL)).with({
      rateLab: gold('', { x: 24, centerY: 0, size: 28 }),
      baseLab: gold('', { centerX: 0, centerY: 0, size: 28 }),
    }),
    lightGroup: group(),
    maskBg: rect({ color: 0x050b24, alpha: 0.45, x: 14, y: 14, width: 1122, height: 572, visible: false }),
    coinGroup: group(),
    buttomGroup: group().with({
      reduBtn: button('-', { x: 576, y: 530, width: 84, height: 72, size: 48 }),
      costGroup: group(
        { x: 632, y: 506 },
        picture(`goodsicon_${PropEnum.FORGE_STONE}_png`, { width: 44, height: 44 }),
      ).with({ costLab: gold('', { x: 48, y: 6, size: 28 }) }),
      addBtn: button('+', { x: 790, y: 530, width: 84, height: 72, size: 44 }),
      startBtn: button('开始', { x: 986, y: 530, width: 240, height: 84 }),
    }),
    selectGroup: group({ visible: false }).with({
      leftBtn: group({ ...choice, x: 642, middle: true }).with({
        leftGuang: lit,
        leftPlate: button('元宝', ALL),
        yb: face('yb'),
      }),
      flagBmp: carved('二选一', 26, { x: 762, y: 486 }),
      cdGroup: group({ x: 800, y: 550, width: 60, height: 60, middle: true }).with({
        cdLab: gold('', { centerX: 0, centerY: 0, size: 44 }),
      }),
      rightBtn: group({ ...choice, x: 958, middle: true }).with({
        rightGuang: lit,
        rightPlate: button('红龙', ALL),
        hl: face('hl'),
      }),
    }),
    flyGroup: group(),
    resultGroup: group({ x: 575, y: 300 }),
    helpBtn: group({ right: 84, top: 18, width: 52, height: 52, middle: true }, picture('cui_helpBtn_png', ALL)),
    closeBtn: cross,
  },
  'center',
);

const DRAGON = 'jjhd_long';
/** Lights that always play: their middles and frames a second. */
const DECORATION = [
  ['shan', 814, 110, 12],
  ['lizi1', 814, 150, 10],
] as const;

/** The tower's stage: a dragon and lights live on it. */
export class GSUI extends skinned(GSSkin, UIBase) {
  /**
   * Built once the skin's groups exist, because field initialisers run after the base constructor.
   */
  private readonly dragon = this.dbGroup.addChild(DBFactory.instance.buildArmature(DRAGON, DRAGON, DRAGON));
  private readonly smoke: Clip;

  constructor() {
    super();
    this.dragon.scale.set(0.58);
    this.dragon.play('idle', 0);
    for (const [name, x, y, rate] of DECORATION) {
      const clip = this.lightGroup.addChild(light(name, x, y));
      clip.rate = rate;
      clip.play('play');
    }
    // One hidden clip serves for every puff, instead of a new one at each change of stake.
    this.smoke = Object.assign(this.lightGroup.addChild(light('lizi', 200, 330)), { visible: false });
    // Lights and flying pieces lie over buttons and must let taps through.
    this.lightGroup.eventMode = this.flyGroup.eventMode = 'none';
    // As a child of `buttomGroup` the shine vanishes with the start button during a game.
    const shine = this.buttomGroup.addChild(light('btn', this.startBtn.x, this.startBtn.y - 4));
    shine.eventMode = 'none';
    shine.rate = 5;
    shine.play('play');
  }
  /** Smoke hides how the floors turn over. */
  puff(): void {
    // Plays once and hides itself at the end, so no last frame stays over the tower.
    const { smoke } = this;
    smoke.visible = true;
    smoke.play('play', 1, () => {
      smoke.visible = false;
    });
  }
  override destroy(): void {
    super.destroy();
    // Goes back under the same name it was built with.
    DBFactory.instance.destory(this.dragon, DRAGON);
  }
}
